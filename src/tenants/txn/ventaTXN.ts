/*
 * Builds the pages, saves and tour of a sales visit: the prospect's answers, the forklifts, the
 * asset numbers and two phases of photos. Blocks of inputs are bound to their tables once and then
 * shared by the page, the save and the description for the server. The prospect and the asset
 * numbers live in the report's row of ventaTXN, while forklifts and photos have rows of their own,
 * as many as the worker adds. Not everything is told to the server from here: the asset numbers
 * and the "despues" photos have no Posted.
 */
import { mdiCamera, mdiCameraFlip, mdiForklift, mdiTag, mdiTextBoxSearch } from '@mdi/js';
import { readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { day, entry, fields, longText, oneOf, save, text, when } from '../../kit/entries/fields';
import { answers } from '../../kit/lists/answers';
import { list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { complete, exists, filled, section } from '../../kit/report/tour';
import { report } from './report';
import { posted } from './sections';
import { sale } from './server';
import { datos_equipo_txn, evidencia_venta_txn, ventaTXN } from './tables';
import { assets, conclusion, forklift, make, photos, postedPhotos, registered, visited } from './visit';

/**
 * The page's values are texts, so conditions compare with '0' and '1' although the columns are
 * integers. Choosing RENTADOS stores 0 and brings up the contract's end date, while PROPIOS stores
 * 1 and leaves it out. The next visit's date and the presents depend on a "SI" in the same way.
 * Here numeroActivo is how many forklifts the customer has; the input of that id in assets is an
 * asset number.
 */
const prospect = fields(ventaTXN, {
  objetivo: longText('Objetivo de la visita:', 'objetivo_prospeccion'),
  necesidad: longText('Necesidad del cliente:', 'necesidad_prospeccion'),
  marca: make('¿Que marca de montacarga tiene?:', 'marca_montacargas_prospeccion'),
  numeroActivo: text('¿Cuantos montacargas tiene?:', 'numero_montacargas_prospeccion'),
  pregunta1: oneOf('Los montacarga son:', 'status_montacarga_prospeccion', {
    tipo1: ['PROPIOS', 1],
    tipo0: ['RENTADOS', 0],
  }),
  'demo-calendar-modal': when(
    ({ pregunta1 }) => pregunta1 === '0',
    day('¿Cuando vence el contrato?:', 'venc_contrato'),
  ),
  marcall: text('¿Que marca de llantas usan?:', 'marca_llantas_prospeccion'),
  llantas: text('¿Que tipo de llantas son?:', 'tipo_llantas_prospeccion'),
  medidas: text('¿Cuales son las medidas?:', 'mediadas_prospeccion'),
  pregunta2: oneOf('Se resolvio el problema:', 'resolvio_prospeccion', { tipo11: ['SI', 1], tipo01: ['NO', 0] }),
  porque: longText('¿Por que?:', 'por_que_prospeccion'),
  pregunta3: oneOf('¿Se requiere una siguiente visita?:', 'vista_prospeccion', {
    tipo110: ['SI', 1],
    tipo010: ['NO', 0],
  }),
  'demo-calendar-modal1': when(({ pregunta3 }) => pregunta3 === '1', day('¿Cuando?:', 'cuando_prospeccion')),
  pregunta4: oneOf('¿Se llevó el cliente un presente (materíal pop)?:', 'presente_prospeccion', {
    tipo1101: ['SI', 1],
    tipo0101: ['NO', 0],
  }),
  cuales: when(({ pregunta4 }) => pregunta4 === '1', text('¿Cuales?:', 'cuales_prospeccion')),
  competencia: text('Competencia:', 'copetencia_prospeccion'),
  sugerencia: longText('Sugerencias del cliente:', 'sugerencia_prospeccion'),
  comentarios: longText('Comentarios:', 'comentarios_prospeccion'),
});
/**
 * The map leads from the server's names to input ids, and some differ: numero reads numeroActivo,
 * cuandoc the contract's date and cuando the next visit's. The optional list uses the server's
 * names, so it says cuandoc and not demo-calendar-modal.
 */
export const prospeccion = posted(
  sale,
  'prospeccion',
  'Prospeccion',
  [prospect],
  {
    objetivo: 'objetivo',
    necesidad: 'necesidad',
    marca: 'marca',
    numero: 'numeroActivo',
    pregunta1: 'pregunta1',
    cuandoc: 'demo-calendar-modal',
    marcall: 'marcall',
    llantas: 'llantas',
    medidas: 'medidas',
    pregunta2: 'pregunta2',
    porque: 'porque',
    pregunta3: 'pregunta3',
    cuando: 'demo-calendar-modal1',
    pregunta4: 'pregunta4',
    cuales: 'cuales',
    competencia: 'competencia',
    sugerencia: 'sugerencia',
    comentarios: 'comentarios',
  },
  { optional: ['pregunta1', 'cuandoc', 'pregunta2', 'pregunta3', 'cuando', 'pregunta4', 'cuales'] },
);
/**
 * This list uses input ids, unlike the optional one above, and the two complement each other: of
 * 18 inputs, 11 are required and 7 optional. The yes-or-no questions and what depends on them may
 * stay open, so "all" from registered has to be replaced. An input that becomes required must move
 * in both lists.
 */
export const guardarProspeccionTXN = save(prospect, {
  ...registered,
  requires: [
    'objetivo',
    'necesidad',
    'marca',
    'numeroActivo',
    'marcall',
    'llantas',
    'medidas',
    'porque',
    'competencia',
    'sugerencia',
    'comentarios',
  ],
  // Dates and presents outlast another answer, as in what the server is told.
  sets: ({ values }) => ({
    venc_contrato: values['demo-calendar-modal'] ?? '',
    cuando_prospeccion: values['demo-calendar-modal1'] ?? '',
    cuales_prospeccion: values.cuales ?? '',
  }),
  beside: prospeccion.tell,
});
export const formTXN3 = page('Prospección', prospect, button('Guardar', guardarProspeccionTXN));

/**
 * Saved on this device's row only, with no tell beside it. The inputs are the ones that a service
 * uses, so a change to assets reaches both kinds of visit.
 */
const values = fields(ventaTXN, assets);
export const guardarValoresVentaTXN = save(values, registered);
export const formTXN4 = page('Valores del activo', values, button('Guardar', guardarValoresVentaTXN));

/**
 * With entry a save adds a forklift, where fields would write to the report's single row. The
 * table has its own key, id_equipo, for that reason.
 */
const equipment = entry(datos_equipo_txn, forklift);
export const datosDelEquipo = posted(sale, 'datosDelEquipo', 'Datos del Equipo', [equipment], {
  marca: 'marca',
  tipoMotor: 'tipoMotor',
  marcaMotor: 'marcaMotor',
  modelo: 'modelo',
  serie: 'serie',
  aditamentos: 'aditamentos',
});
export const guardarEquipoVentaTXN = save(equipment, { ...registered, beside: datosDelEquipo.tell });

/** The first one may have gaps, as the customer's list has them: it is sent, but is nothing that the worker has added. */
const isWhole = (lift: Partial<Row<typeof datos_equipo_txn>>) =>
  Object.values(forklift).every(({ column }) => lift[column]);
/**
 * The lines of the list are derived from the forklift's inputs, label to column, as in "Marca:" to
 * marca. An input added to forklift thus appears here by itself, and isWhole demands it too.
 */
const added = list(datos_equipo_txn, {
  id: 'tabla_equipos',
  texts: Object.fromEntries(Object.values(forklift).map(({ label, column }) => [label, column])),
});
export const formTXN5 = page('Datos del equipo', equipment, button('Agregar equipo', guardarEquipoVentaTXN), {
  ...added,
  // Filtering on load hides a row with any gap: one with a make and a model but no serie stays in
  // the table, yet is not listed. A list without a load counts as empty.
  load: async (page) => ((await added.load?.(page)) ?? []).filter(isWhole),
});

export const evidenciaDeCierre = postedPhotos(
  sale,
  'evidenciaDeCierre',
  'Evidencia de Cierre',
  evidencia_venta_txn,
  'antes',
);
/**
 * The closing evidence is kept under the phase "antes", with its comment in comentario_antes.
 * Whoever looks for it in the table must ask for that phase and not for a closing one.
 */
const before = photos(ventaTXN, evidencia_venta_txn, 'antes', 'Evidencia de cierre', 'tabla_ventas', evidenciaDeCierre);
export const guardarVentasAntesTXN = before.save;
export const guardarConclusion = conclusion(ventaTXN);
export const antesTXN3 = page('Evidencia de cierre', ...before.blocks, guardarConclusion);

/**
 * No Posted is given, so saving these photos tells the server nothing at that moment.
 */
const after = photos(ventaTXN, evidencia_venta_txn, 'despues', 'Evidencia Después', 'tabla_ventas');
export const guardarVentasDespuesTXN = after.save;
export const despuesTXN3 = page('Después', ...after.blocks);

/**
 * The prospect is judged by its objective alone, which is enough because its save requires it. The
 * forklift section needs at least one whole row: a first forklift with gaps does not fulfil it,
 * and neither do two that are each incomplete. Only the columns that isWhole looks at are read for
 * this. The sections' order is their own and differs from that of told.
 */
export const {
  general: datosgeneralesTXN3,
  saveGeneral: guardarDatosVentaTXN,
  problems: prVenta,
  closing: cierreTXN3,
  saveClosing: guardarCierreVentaTXN,
  exit: yamevoyventaTXN,
  finish: terminarVentaTXN,
  tour: recorridoTXN3,
  type: venta,
} = report({
  type: 'ventaTXN',
  title: 'Venta',
  list: 'ventas',
  server: sale,
  detail: ventaTXN,
  evidence: evidencia_venta_txn,
  equipment: datos_equipo_txn,
  general: visited,
  sections: {
    prospeccion: section('Prospección', formTXN3, mdiTextBoxSearch, filled(ventaTXN, 'objetivo_prospeccion')),
    equipo: section('Datos del equipo', formTXN5, mdiForklift, async (report) =>
      (
        await readRows(
          datos_equipo_txn,
          report,
          Object.values(forklift).map(({ column }) => column),
        )
      ).some(isWhole),
    ),
    valores: section('Valores del activo', formTXN4, mdiTag, complete(values)),
    despues: section('Después', despuesTXN3, mdiCameraFlip, exists(evidencia_venta_txn, { fase: 'despues' })),
    antes: section('Evidencia de cierre', antesTXN3, mdiCamera, exists(evidencia_venta_txn, { fase: 'antes' })),
  },
  told: [prospeccion, datosDelEquipo, evidenciaDeCierre],
  looksOver: [
    before.cards('Evidencia Cierre'),
    answers('Prospección', prospect, 'Sin evidencias', {
      pregunta1: '0',
      pregunta2: '0',
      pregunta3: '0',
      pregunta4: '0',
    }),
  ],
  signer: 'Nombre y firma a quien se visito',
  low: 3,
});
