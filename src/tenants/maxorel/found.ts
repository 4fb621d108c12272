/*
 * Builds the section on how a machine was found: its page, the mark that it is done and the
 * messages on what it lacks. `foundIn` makes it twice for a kind of visit, once for cold and hot
 * machines and once for combi ovens. Fields, saving and messages are shared between the kinds of
 * visit, and the photos are told apart by `tipo`. An oven's answers are spread over
 * `diagnostico_maxorel` and the visit's row, and one operation saves both.
 */
import { atOnce, fields, longText, save, text, tick } from '../../kit/entries/fields';
import { button, heading } from '../../kit/page/button';
import { type Page, page } from '../../kit/page/page';
import { type Lack, lacksRows, lacksSection, lacksValue } from '../../kit/report/checks';
import { every, exists, filled, type Mark, nextSection, some } from '../../kit/report/tour';
import { condition, otherConditions } from './condition';
import { lacksPhoto, MAINTAINED, photographs } from './photos';
import { diagnostico_maxorel, fotos_diagnostico, visita_maxorel } from './tables';

/** The photos that are taken before a machine is maintained. */
export const BEFORE = 'mantenimiento_previo';

/**
 * One section as a tour takes it. `done` and `lacks` are worked out separately from what is
 * stored, so a field that becomes compulsory has to be added to each of them and to the rules for
 * saving.
 */
export interface Found {
  page: Page;
  done: Mark;
  lacks: Lack[];
}

/**
 * Stored in the visit's row for ovens too, which is why it stands apart from the fields of either
 * kind.
 */
const reported = { falla: longText('Falla reportada:', 'falla_reportada') } as const;

const CHOOSE = 'Todos los campos son requeridos.';
const DESCRIBE = 'Debes indicar en que condiciones se encontró el equipo.';
const SAVED = 'Datos Guardados correctamente';

const MODULE = "en el módulo 'Cómo encontro el equipo'";
const NOT_CHOSEN = `Por favor seleccione una opción de como encontro el equipo ${MODULE}`;

// Cold and hot machines

const found = fields(visita_maxorel, {
  ...reported,
  como_encontro: condition('¿Cómo encontró el equipo?', 'como_encontro'),
  otras_condiciones: otherConditions('como_encontro', 'otras_condiciones'),
  volt: text('Voltaje:', 'voltaje'),
  amp: text('Amperaje:', 'amp'),
  wc: text('W.C.:', 'wc'),
  tierra_fisica: text('Tierra física:', 'tierra_fisica'),
});

const saveFound = save(found, {
  requires: {
    otras_condiciones: DESCRIBE,
    como_encontro: CHOOSE,
    volt: 'Escribe el voltaje.',
    amp: 'Escribe el amperaje.',
    wc: 'Escribe el W.C.',
    tierra_fisica: 'Escribe la tierra física.',
  },
  says: SAVED,
  next: nextSection,
});

/**
 * These keys are columns of the stored row, while `saveFound` goes by field ids: `voltaje` here is
 * `volt` there.
 */
const foundLacks = [
  lacksPhoto(`Por favor tome una fotografía ${MODULE}`),
  lacksValue(visita_maxorel, {
    como_encontro: NOT_CHOSEN,
    voltaje: `Por favor llene el campo 'Voltaje' ${MODULE}`,
    amp: `Por favor llene el campo 'Amperaje' ${MODULE}`,
    wc: `Por favor llene el campo 'W.C' ${MODULE}`,
    tierra_fisica: `Por favor llene el campo 'Tierra física' ${MODULE}`,
  }),
];

// Combi ovens

const CHOSEN = 'Como-select';
/**
 * The id is a constant because `otherConditions` looks the choice up by it: the text is asked for
 * when `values['Como-select']` is '3'. With two different ids it would not appear. The choice and
 * its text also live in different tables.
 */
const state = { [CHOSEN]: condition('¿Cómo encontró el equipo?', 'diagnostico') } as const;
const others = { otras_condiciones: otherConditions(CHOSEN, 'otras_condiciones') } as const;
const details = {
  falla_en: text('Falla en:', 'falla_en'),
  sw: text('Software instalado:', 'sw'),
} as const;
/** What was downloaded from the oven; both are stored, ticked or not, as soon as one is. */
const downloads = {
  'viaticos-1': tick('Información de servicio', 'usbInfo'),
  'viaticos-2': tick('Datos HACCP', 'usbHa'),
} as const;
/**
 * Grouped by table for saving. The page draws the same inputs in smaller groups, because the order
 * of its questions goes back and forth between the two tables.
 */
const oven = fields(diagnostico_maxorel, { ...state, ...details, ...downloads });
const visit = fields(visita_maxorel, { ...reported, ...others });

const NOT_DOWNLOADED = `Por favor seleccione una opción de 'Descarga de datos vía USB' ${MODULE}`;
const saveOven = save([oven, visit], {
  requires: { otras_condiciones: DESCRIBE, [CHOSEN]: CHOOSE, sw: 'Escribe el software instalado.' },
  // Refuses when neither box is ticked, and marks both. An unticked box may hold a stored 0, so
  // the test is for '1' and not for an empty value. With one box at '1', `every` is false and so
  // is the result, which refuses nothing.
  refuses({ values }) {
    const ids = Object.keys(downloads);
    return ids.every((id) => values[id] !== '1') && [ids, NOT_DOWNLOADED];
  },
  says: SAVED,
  next: nextSection,
});

const EMPTY = `Por favor llene los campos y tome una fotografía ${MODULE}`;
/**
 * Goes from the whole to the parts: a photo, a row at all, its columns, and last the downloads.
 * That last check applies the rule of `saveOven` to the stored row, where one of the two columns
 * at 1 is enough.
 */
const ovenLacks = [
  lacksPhoto(EMPTY),
  lacksRows(diagnostico_maxorel, EMPTY),
  lacksValue(diagnostico_maxorel, {
    diagnostico: NOT_CHOSEN,
    sw: `Por favor llene el campo 'Software instalado' ${MODULE}`,
  }),
  lacksSection(
    some(exists(diagnostico_maxorel, { usbInfo: 1 }), exists(diagnostico_maxorel, { usbHa: 1 })),
    NOT_DOWNLOADED,
  ),
];

/** How a machine was found in a kind of visit, whose photos `tipo` keeps apart from others. */
function foundIn(tipo: string, told?: typeof MAINTAINED): { machine: Found; oven: Found } {
  const photos = photographs(tipo, 'Fotos del equipo:', told);
  // Counts photos of this `tipo` alone, so those taken for another kind of visit do not complete
  // the section.
  const photographed = exists(fotos_diagnostico, { tipo });
  return {
    machine: {
      page: page('Cómo encontré el equipo', photos, atOnce(found), button('Guardar', saveFound)),
      done: every(
        filled(visita_maxorel, 'como_encontro', 'voltaje', 'amp', 'wc', 'tierra_fisica', 'falla_reportada'),
        photographed,
      ),
      lacks: foundLacks,
    },
    oven: {
      page: page(
        'Cómo encontré el equipo',
        photos,
        atOnce(fields(visita_maxorel, reported)),
        atOnce(fields(diagnostico_maxorel, state)),
        atOnce(fields(visita_maxorel, others)),
        atOnce(fields(diagnostico_maxorel, details)),
        heading('Descarga de datos vía USB'),
        atOnce(fields(diagnostico_maxorel, downloads), {}),
        button('Guardar', saveOven),
      ),
      done: every(filled(diagnostico_maxorel, 'sw', 'diagnostico'), photographed),
      lacks: ovenLacks,
    },
  };
}

/**
 * Made once and shared: the pages exported below are the same objects that the repair tours
 * receive through `foundBeforeRepair`.
 */
export const foundBeforeRepair = foundIn('Correctivo');
export const formServ1 = foundBeforeRepair.machine.page;
export const formServ20 = foundBeforeRepair.oven.page;

/**
 * Differs from the section before a repair in two things, the `tipo` of its photos and the
 * `MAINTAINED` handed to `photographs`. A change to the fields or their checks therefore reaches
 * both kinds of visit.
 */
export const foundBeforeMaintenance = foundIn(BEFORE, MAINTAINED);
export const diagnosticoPMPGLM1EquipoCaliente = foundBeforeMaintenance.machine.page;
export const diagnosticoPrevioPMPGLM1EquipoRational = foundBeforeMaintenance.oven.page;
