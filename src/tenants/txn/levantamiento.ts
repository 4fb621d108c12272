/*
 * Defines the survey of a forklift, with a section for its review and one for its data. In each,
 * the fields are declared first, `posted` maps them to a message for the survey server, and `save`
 * tells that message beside the stored values. `report` takes the finished pieces at the end and
 * returns the general data, closing, tour and type. Both messages also go to it in `told`, so a
 * change to their fields concerns the save and the whole report.
 */
import { mdiClipboardSearch, mdiForklift } from '@mdi/js';
import { html } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { choice, code, entry, fields, longText, oneOf, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { goHome } from '../../kit/page/router';
import { complete, section } from '../../kit/report/tour';
import { contact } from './contact';
import { report } from './report';
import { posted } from './sections';
import { survey } from './server';
import { evidencia_levantamiento_txn, levantamiento_txn } from './tables';

/**
 * These answers belong to the report's `levantamiento_txn` data, unlike `observation`, which goes
 * to the evidence table listed below the form. The place and the repair are stored as the numbers
 * 1 and 2; for `reparado`, 2 means no.
 */
const review = fields(levantamiento_txn, {
  comentariosEquipo: longText('Comentarios de Revisión del Equipo:', 'comentario_equipo'),
  lugarReparacion: choice(
    'Lugar de Reparación:',
    'lugar_reparacion',
    { 1: 'Reparación en Sitio', 2: 'Reperación en Planta' },
    'Seleccione una opción',
  ),
  reparado: oneOf('¿El equipo se reparó en esta visita?', 'reparo_visita', {
    reparadoSi: ['Si', 1],
    reparadoNo: ['No', 2],
  }),
});
const observation = entry(evidencia_levantamiento_txn, {
  observaciones: longText('Observaciones:', 'observacion'),
  imagenC: photo('Foto Revisión:', 'foto_observacion'),
});
/**
 * In the map, the name in the message stands left and the form field right, so `foto` takes
 * `imagenC`. `inWords` names `reparado` because its stored 1 or 2 stands for "Si" or "No".
 */
export const revisionDelEquipo = posted(
  survey,
  'revisionDelEquipo',
  'Revision del Equipo',
  [review, observation],
  {
    comentariosEquipo: 'comentariosEquipo',
    lugarReparacion: 'lugarReparacion',
    reparado: 'reparado',
    observaciones: 'observaciones',
    foto: 'imagenC',
  },
  { inWords: ['reparado'] },
);
/**
 * One button saves both forms and all their fields are required, so an observation can't be saved
 * while the review is incomplete.
 */
export const guardarLevantamientoTXN = save([observation, review], {
  requires: 'all',
  // A function, so that the time is read at each save and not once when the module loads. The
  // lists show it under "Fecha:".
  sets: () => ({ fecha_regristro: dateTime() }),
  beside: revisionDelEquipo.tell,
});
/**
 * Shared by the list on this page and the cards in `looksOver`, so both show the same columns. `as
 * const` keeps the column names as literal types.
 */
const observations = {
  photo: 'foto_observacion',
  texts: { 'Observaciones:': 'observacion', 'Fecha:': 'fecha_regristro' },
} as const;
export const antesTXN1 = page(
  'Revisión del Equipo',
  review,
  observation,
  button('Guardar Revisión', guardarLevantamientoTXN),
  heading('Revisión del Equipo'),
  list(evidencia_levantamiento_txn, { id: 'tabla_levantamiento', ...observations }),
);

/**
 * For a programmed visit, `begin` may already have filled the make, model, serial number and motor
 * type. The nozzle, fuel, mast and hour meter are left to the worker.
 */
const equipment = fields(levantamiento_txn, {
  ordenServicio: code('Orden de servicio:', 'orden_servicio'),
  marca: text('Marca:', 'marca'),
  modelo: code('Modelo:', 'modelo'),
  numeroSerie: code('Número de serie:', 'numero_serie'),
  tipoMotor: text('Tipo de motor:', 'tipo_motor'),
  tipoBoquilla: text('Tipo de boquilla:', 'tipo_boquilla'),
  tipoCombustible: text('Tipo de combustible:', 'tipo_combustible'),
  tipoMastil: text('Tipo de mástil:', 'tipo_mastil'),
  odometro: text('Horómetro:', 'odometro'),
});
/**
 * The message has shorter names than the form: `serie` takes `numeroSerie`, and `motor` takes
 * `tipoMotor`.
 */
export const datosDelEquipo = posted(survey, 'datosDelEquipo', 'Datos del Equipo', [equipment], {
  marca: 'marca',
  modelo: 'modelo',
  serie: 'numeroSerie',
  motor: 'tipoMotor',
  boquilla: 'tipoBoquilla',
  combustible: 'tipoCombustible',
  mastil: 'tipoMastil',
  odometro: 'odometro',
});
export const guardarEquipoTXN = save(equipment, {
  requires: 'all',
  missing: 'Favor de llenar todos los campos.',
  beside: datosDelEquipo.tell,
});
export const formTXN2 = page('Datos del equipo', equipment, button('Guardar', guardarEquipoTXN));

/**
 * `report` returns the same names for every type, so they are renamed here to stay distinct from
 * those of the maintenance, such as `datosgeneralesTXN2`. The first section's mark looks at
 * `review` alone and the second's at `equipment`; observations don't count towards either.
 */
export const {
  general: datosgeneralesTXN1,
  saveGeneral: guardarDatosLevantamientoTXN,
  problems: prLevan,
  closing: cierreTXN1,
  saveClosing: guardarCierreLevantamientoTXN,
  exit: yamevoylevantamientoTXN,
  finish: terminarLevantamientoTXN,
  tour: recorridoTXN1,
  type: levantamiento,
} = report({
  type: 'levantamiento',
  title: 'Levantamiento',
  server: survey,
  detail: levantamiento_txn,
  evidence: evidencia_levantamiento_txn,
  general: contact,
  sections: {
    antes: section('Revisión del equipo', antesTXN1, mdiClipboardSearch, complete(review)),
    equipo: section('Datos del equipo', formTXN2, mdiForklift, complete(equipment)),
  },
  told: [revisionDelEquipo, datosDelEquipo],
  looksOver: [
    cards(evidencia_levantamiento_txn, 'Revisión del Equipo', { id: 'revisionEquipo', ...observations }),
    // Nothing is quoted on the phone yet.
    { draw: () => html`<h2>Cotización</h2><p class="none">Sin evidencias</p>` },
  ],
  low: 2,
  back: goHome,
  leavesOpen: true,
});
