import { album } from '../../kit/album';
import { button, link } from '../../kit/button';
import { lacksRows, lacksValue } from '../../kit/checks';
import { fields, longText, oneOrNone, save, saveAll, text } from '../../kit/fields';
import { page } from '../../kit/page';
import { back } from '../../kit/router';
import { every, exists, filled } from '../../kit/tour';
import { condition, otherConditions } from './condition';
import { diagnostico_maxorel, fotos_diagnostico, visita_maxorel } from './tables';
import { servHistoricoLava } from './washes';

/** The photos of a corrective visit among the others of the table. */
const of = { tipo: 'Correctivo' };
const photos = album(fotos_diagnostico, {
  id: 'tabla_diagnostico',
  label: 'Fotos del equipo:',
  photo: 'foto',
  taken: 'fecha',
  of,
});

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
  next: back,
});

export const formServ1 = page('Cómo encontré el equipo', photos, found, button('Guardar', guardarDiagnosticoServ));

export const foundDone = every(
  filled(visita_maxorel, 'como_encontro', 'voltaje', 'amp', 'wc', 'tierra_fisica', 'falla_reportada'),
  exists(fotos_diagnostico, of),
);

export const foundLacks = [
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

export const guardarDiagnosticoRational = saveAll([oven, visit], {
  requires: { otras_condiciones: DESCRIBE, como_encontro: CHOOSE, sw: 'Escribe el software instalado.' },
  refuses: ({ values }) =>
    !values.usbInfo && !values.usbHa && `Por favor seleccione una opción de 'Descarga de datos vía USB' ${MODULE}`,
  says: SAVED,
  next: back,
});

export const formServ20 = page(
  'Cómo encontré el equipo',
  photos,
  fields(visita_maxorel, reported),
  fields(diagnostico_maxorel, state),
  fields(visita_maxorel, others),
  fields(diagnostico_maxorel, details),
  button('Guardar', guardarDiagnosticoRational),
  link('Historial de lavados', servHistoricoLava),
);

export const ovenFoundDone = every(filled(diagnostico_maxorel, 'sw', 'diagnostico'), exists(fotos_diagnostico, of));

const EMPTY = `Por favor llene los campos y tome una fotografía ${MODULE}`;
export const ovenFoundLacks = [
  lacksRows(diagnostico_maxorel, EMPTY),
  lacksRows(fotos_diagnostico, EMPTY),
  lacksValue(diagnostico_maxorel, {
    diagnostico: NOT_CHOSEN,
    sw: `Por favor llene el campo 'Software instalado' ${MODULE}`,
  }),
];
