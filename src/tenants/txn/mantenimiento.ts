/*
 * Defines the maintenance report, with a section before the work and one after it. Both put their
 * photos into the same evidence table, where `fase` tells them apart: "antes" for the first,
 * "pieza" or "cambio" for the second. The saves write that value, and the lists, messages, section
 * marks and cards select by it, so a changed value must change in all of them. `report` joins the
 * sections with the general data and the closing.
 */
import { mdiCogs, mdiWrench } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { decoded, escaped } from '../../kit/data/text';
import { code, entry, fields, longText, oneOf, save, shown, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { goHome } from '../../kit/page/router';
import { exists, section } from '../../kit/report/tour';
import { contact } from './contact';
import { report } from './report';
import { posted } from './sections';
import { maintenance } from './server';
import { evidencia_mantenimiento_txn, mantenimiento_txn } from './tables';

/**
 * Gives lists and cards the same choice of rows and columns; only the heading of the description
 * differs. `fase` is one value or several, as in ['pieza', 'cambio'].
 */
const lines = (heading: string, fase: string | string[]) => ({
  where: { fase },
  photo: 'foto_decripcion' as const,
  texts: { [heading]: 'descripcion', 'Fecha:': 'fecha_regristro' } as const,
});

/**
 * The order is only shown here, not typed. The rest describes the forklift itself and is kept with
 * the report, while `before` goes to the evidence table.
 */
const equipment = fields(mantenimiento_txn, {
  ordenServicio: shown('Órden de servicio:', 'orden_servicio'),
  marca: text('Marca:', 'marca'),
  modelo: code('Modelo:', 'modelo'),
  numeroSerie: code('Numero de serie del equipo:', 'numero_serie'),
  odometro: text('Horómetro:', 'odometro'),
  imagenC1: photo('Foto del Equipo:', 'foto_equipo'),
});
const before = entry(evidencia_mantenimiento_txn, {
  descripcion: longText('Observaciones:', 'descripcion'),
  imagenC: photo('Foto:', 'foto_decripcion'),
});
/**
 * Carries two photos, which the map keeps apart: `foto_equipo` is the forklift's `imagenC1`, and
 * `foto_observacion` is the evidence's `imagenC`.
 */
export const antes = posted(
  maintenance,
  'antes',
  'Antes',
  [equipment, before],
  {
    orden: 'ordenServicio',
    marca: 'marca',
    modelo: 'modelo',
    serie: 'numeroSerie',
    odometro: 'odometro',
    descripcion: 'descripcion',
    foto_equipo: 'imagenC1',
    foto_observacion: 'imagenC',
  },
  { fase: 'antes' },
);
export const guardarMantenimientoTXN = save([before, equipment], {
  requires: 'all',
  // The worker isn't asked for the phase on this page, so it is set here. Without it the row would
  // be missing from the list below and the section would not count as done.
  sets: () => ({ fase: 'antes', fecha_regristro: dateTime() }),
  beside: antes.tell,
});
export const antesTXN2 = page(
  'Antes',
  equipment,
  before,
  button('Guardar Antes', guardarMantenimientoTXN),
  heading('Evidencias'),
  list(evidencia_mantenimiento_txn, { id: 'tabla_mantenimiento', ...lines('Observación:', 'antes') }),
);

/**
 * Here the worker chooses the phase, so the save below doesn't set one. The stored values must
 * remain those that `lines` and `exists` select by.
 */
const after = entry(evidencia_mantenimiento_txn, {
  fase: oneOf('¿Qué muestra la foto?', 'fase', {
    piezaChk: ['Pieza', 'pieza'],
    cambioChk: ['Cambio', 'cambio'],
  }),
  cambio: longText('Descripción:', 'descripcion'),
  imagenC: photo('Foto:', 'foto_decripcion'),
});
/**
 * `escaped` names `observacion` because its field `cambio` is stored escaped, unlike the
 * description in `antes`.
 */
export const despues = posted(
  maintenance,
  'despues',
  'Despues',
  [after],
  { observacion: 'cambio', fase: 'fase', foto: 'imagenC' },
  { inWords: ['fase'], escaped: ['observacion'], fase: ['pieza', 'cambio'] },
);
export const guardarDespuesMantenimientoTXN = save(after, {
  requires: 'all',
  // The description is stored escaped, so whatever shows these rows must pass it through
  // `decoded`, as the list and the `replaced` cards do. The "antes" rows are stored as typed and
  // shown without it.
  sets: ({ values }) => ({ descripcion: escaped(values.cambio), fecha_regristro: dateTime() }),
  beside: despues.tell,
});
export const despuesTXN1 = page(
  'Después',
  after,
  button('Guardar Después', guardarDespuesMantenimientoTXN),
  heading('Evidencias'),
  list(evidencia_mantenimiento_txn, {
    id: 'tabla_cambio',
    ...lines('Descripción:', ['pieza', 'cambio']),
    words: { descripcion: decoded },
  }),
);

/** The customer reads beside each photo which of the two it shows. */
const replaced = cards(evidencia_mantenimiento_txn, 'Despues', {
  id: 'despues',
  ...lines('Descripción:', ['pieza', 'cambio']),
  by: 'fase',
  words: { descripcion: (text, { fase }) => `${fase === 'pieza' ? 'Pieza:' : 'Cambio:'} ${decoded(text)}` },
});

/**
 * The spread comes first, so that `words` is added to the choice or takes the place of one it
 * already has.
 */
const serviceKind = {
  ...oneOf('Tipo de Servicio:', 'tipo_servicio', { servicioC: ['Correctivo', 1], servicioP: ['Preventivo', 2] }),
  // The kind arrives as text, so it is compared with '1' although the choice is declared with the
  // number 1. Any other value gets the second word.
  words: (kind: string) => (kind === '1' ? 'Corecctivo' : 'Preventivo'),
};

/**
 * `open` gives `tipoServicio` the value '2', which is "Preventivo" in `serviceKind`. A single
 * evidence row is enough to mark a section: one with the phase "pieza" marks `despues` and leaves
 * `antes` as it was.
 */
export const {
  general: datosgeneralesTXN2,
  saveGeneral: guardarDatosGMantenimientoTXN,
  problems: prMante,
  closing: cierreTXN2,
  saveClosing: guardarCierreMantenimientoTXN,
  exit: yamevoymantenimientoTXN,
  finish: terminarMantenimientooTXN,
  tour: recorridoTXN2,
  type: mantenimiento,
} = report({
  type: 'mantenimiento',
  title: 'Mantenimiento',
  server: maintenance,
  detail: mantenimiento_txn,
  evidence: evidencia_mantenimiento_txn,
  general: { ...contact, tipoServicio: serviceKind },
  open: { tipoServicio: '2' },
  sections: {
    antes: section('Antes', antesTXN2, mdiWrench, exists(evidencia_mantenimiento_txn, { fase: 'antes' })),
    despues: section(
      'Después',
      despuesTXN1,
      mdiCogs,
      exists(evidencia_mantenimiento_txn, { fase: ['pieza', 'cambio'] }),
    ),
  },
  told: [antes, despues],
  looksOver: [
    cards(evidencia_mantenimiento_txn, 'Antes', { id: 'antes', ...lines('Observaciones:', 'antes') }),
    replaced,
  ],
  low: 2,
  back: goHome,
  leavesOpen: true,
});
