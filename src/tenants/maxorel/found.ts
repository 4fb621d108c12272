import { album } from '../../kit/album';
import { button } from '../../kit/button';
import { type Lack, lacksRows, lacksSection, lacksValue } from '../../kit/checks';
import { fields, longText, oneOrNone, save, saveAll, savedEach, text } from '../../kit/fields';
import { type Page, page } from '../../kit/page';
import { every, exists, filled, type Mark, nextSection, some } from '../../kit/tour';
import { condition, otherConditions } from './condition';
import { diagnostico_maxorel, fotos_diagnostico, visita_maxorel } from './tables';

/** The photos that are taken before a machine is maintained. */
export const BEFORE = 'mantenimiento_previo';

export interface Found {
  page: Page;
  done: Mark;
  lacks: Lack[];
}

const reported = { falla: longText('Falla reportada:', 'falla_reportada') } as const;
const others = { otras_condiciones: otherConditions('como_encontro', 'otras_condiciones') } as const;

const CHOOSE = 'Todos los campos son requeridos.';
const DESCRIBE = 'Debes indicar en que condiciones se encontró el equipo.';
const SAVED = 'Datos Guardados correctamente';

const MODULE = "en el módulo 'Cómo encontro el equipo'";
const NOT_CHOSEN = `Por favor seleccione una opción de como encontro el equipo ${MODULE}`;

// Cold and hot machines

const found = fields(visita_maxorel, {
  ...reported,
  como_encontro: condition('¿Cómo encontró el equipo?', 'como_encontro'),
  ...others,
  volt: text('Voltaje:', 'voltaje'),
  amp: text('Amperaje:', 'amp'),
  wc: text('W.C.:', 'wc'),
  tierra_fisica: text('Tierra física:', 'tierra_fisica'),
});

export const guardarDiagnosticoServ = save(found, {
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

const foundLacks = [
  lacksRows(fotos_diagnostico, `Por favor tome una fotografía ${MODULE}`),
  lacksValue(visita_maxorel, {
    como_encontro: NOT_CHOSEN,
    voltaje: `Por favor llene el campo 'Voltaje' ${MODULE}`,
    amp: `Por favor llene el campo 'Amperaje' ${MODULE}`,
    wc: `Por favor llene el campo 'W.C' ${MODULE}`,
    tierra_fisica: `Por favor llene el campo 'Tierra física' ${MODULE}`,
  }),
];

// Combi ovens

const state = { como_encontro: condition('¿Cómo encontró el equipo?', 'diagnostico') } as const;
const details = {
  falla_en: text('Falla en:', 'falla_en'),
  sw: text('Software instalado:', 'sw'),
  usbInfo: oneOrNone('Descarga de datos vía USB:', 'usbInfo', { 'usbInfo-1': ['Información de servicio', 1] }),
  usbHa: oneOrNone('', 'usbHa', { 'usbHa-1': ['Datos HACCP', 1] }),
} as const;
const oven = fields(diagnostico_maxorel, { ...state, ...details });
const visit = fields(visita_maxorel, { ...reported, ...others });

const NOT_DOWNLOADED = `Por favor seleccione una opción de 'Descarga de datos vía USB' ${MODULE}`;
export const guardarDiagnosticoRational = saveAll([oven, visit], {
  requires: { otras_condiciones: DESCRIBE, como_encontro: CHOOSE, sw: 'Escribe el software instalado.' },
  refuses: ({ values }) => !values.usbInfo && !values.usbHa && NOT_DOWNLOADED,
  says: SAVED,
  next: nextSection,
});

const EMPTY = `Por favor llene los campos y tome una fotografía ${MODULE}`;
const ovenLacks = [
  lacksRows(diagnostico_maxorel, EMPTY),
  lacksRows(fotos_diagnostico, EMPTY),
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
function foundIn(tipo: string): { machine: Found; oven: Found } {
  const of = { tipo };
  const photos = album(fotos_diagnostico, {
    id: 'tabla_diagnostico',
    label: 'Fotos del equipo:',
    photo: 'foto',
    taken: 'fecha',
    of,
  });
  const photographed = exists(fotos_diagnostico, of);
  return {
    machine: {
      page: page('Cómo encontré el equipo', photos, savedEach(found), button('Guardar', guardarDiagnosticoServ)),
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
        savedEach(fields(visita_maxorel, reported)),
        savedEach(fields(diagnostico_maxorel, state)),
        savedEach(fields(visita_maxorel, others)),
        savedEach(fields(diagnostico_maxorel, details)),
        button('Guardar', guardarDiagnosticoRational),
      ),
      done: every(filled(diagnostico_maxorel, 'sw', 'diagnostico'), photographed),
      lacks: ovenLacks,
    },
  };
}

export const foundBeforeRepair = foundIn('Correctivo');
export const formServ1 = foundBeforeRepair.machine.page;
export const formServ20 = foundBeforeRepair.oven.page;

export const foundBeforeMaintenance = foundIn(BEFORE);
export const diagnosticoPMPGLM1EquipoCaliente = foundBeforeMaintenance.machine.page;
export const diagnosticoPrevioPMPGLM1EquipoRational = foundBeforeMaintenance.oven.page;
