/*
 * Puts together the customer visit report. Each section is built first, either from fields given
 * here or by a shared builder that receives its table, and yields page blocks and usually a mark
 * that says when it is done. The header and the line tables are then handed to report() with the
 * sections, the upload and the summary for the closing, and the pages and operations it returns
 * are exported under this tenant's names. All of this runs when the module loads, so a section
 * must be declared above the report() call that uses it.
 */
import { mdiCartOutline, mdiHandWash, mdiImageText, mdiSchool, mdiWarehouse } from '@mdi/js';
import { lookedOver, statement } from '../../families/supplies/closing';
import { equipmentSearch } from '../../families/supplies/products';
import { imageSection, trainingSection, warehouseSection } from '../../families/supplies/sections';
import { notDeleted } from '../../families/supplies/tables';
import { ALL, isBad, state } from '../../families/supplies/words';
import { dateTime } from '../../kit/data/dates';
import { recordsWithout, usualUpload } from '../../kit/data/upload';
import { amount, choice, code, longText, naming, noted, oneOf, text, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { answers } from '../../kit/lists/answers';
import { page } from '../../kit/page/page';
import { entries } from '../../kit/report/part';
import { every, everyRow, exists, section } from '../../kit/report/tour';
import { duringAndAfter } from './equipment';
import { equipment, listToCome } from './lists';
import { orderPage } from './pedido';
import { report } from './report';
import * as tables from './tables';

const { visitaSorvana, equiposSQ: equipos, pedidosSQ } = tables;

/**
 * The keys are the codes that are stored, so a text may be reworded but a code must keep its
 * meaning. A stored 0 stands for no reason: it has no key here, and the list below shows it as an
 * empty text.
 */
const reasons: Record<string, string> = {
  1: 'Daño del equipo por uso normal',
  2: 'Equipo dañado por descuido',
  3: 'Mantenimiento correctivo',
  4: 'Cambio de equipos (Despachadores de Jabón, Toallero o Higiénico)',
  5: 'Envío de Rack de 10 o 20 Litros y Rack para atomizadores',
};

/**
 * The keys of the first object are the input ids, and requires and sets refer to those; the column
 * names are the arguments inside. So the id motivos feeds the column motivo. codigoEquipo is left
 * out of requires on purpose of the fallback in sets: equipment without a code can still be
 * entered.
 */
const reviewed = entries(
  equipos,
  {
    descripcionEquipo: naming(noted('descripcion')),
    codigoEquipo: code('Código:', 'equipo'),
    estado: oneOf('Estado del equipo:', 'estado', state),
    motivos: when(isBad, choice('Motivo:', 'motivo', reasons)),
    cantidad: amount('Cantidad:', 'cantidad'),
    ubicacion: text('Ubicación:', 'ubicacion'),
    comentarios: longText('Comentarios:', 'comentarios'),
    imagenC: photo('Foto del antes:', 'foto'),
  },
  {
    id: 'tabla_equipo',
    photo: 'foto',
    later: duringAndAfter,
    texts: {
      Equipo: 'descripcion',
      Código: 'equipo',
      Estado: 'estado',
      Motivo: 'motivo',
      Cantidad: 'cantidad',
      Ubicación: 'ubicacion',
      Comentarios: 'comentarios',
      Fecha: 'fecha',
    },
    words: { motivo: (code) => reasons[code] ?? '' },
  },
  {
    requires: ['descripcionEquipo', 'estado', 'motivos', 'cantidad', 'ubicacion', 'comentarios', 'imagenC'],
    missing: ALL,
    // The || also passes over an empty code, which ?? would keep: with codigoEquipo '' and the
    // name 'Toallero', equipo becomes 'Toallero'. For motivo, a bad state with reason '3' stores
    // 3; if the state is then corrected, 0 is stored even though '3' may still be among the
    // values.
    sets: ({ values }) => ({
      // What no list holds is known by its name.
      equipo: values.codigoEquipo || values.descripcionEquipo,
      // A reason chosen before the state was corrected is none.
      motivo: isBad(values) ? Number(values.motivos) : 0,
      fecha: dateTime(),
    }),
  },
);
export const equipoSQ = page('Equipos', equipmentSearch(equipment), listToCome, ...reviewed.blocks);
/**
 * Shared by the section's mark and by worked below, so both judge the work photos by the same two
 * columns.
 */
const workPhotographed = everyRow(equipos, ['fecha_foto_durante', 'fecha_foto_despues']);

const images = imageSection(tables.imagenSQ, { Fecha: 'fecha' });
export const imagenSQ = page('Imagen', ...images.blocks);

const trainings = trainingSection(tables.entrenaSQ);
export const entrenamientoSQ = page('Entrenamiento', ...trainings.blocks);

const warehouse = warehouseSection(visitaSorvana, tables.almacenSQ, {
  requires: 'all',
  missing: ALL,
  // An answered permite makes this false, which refuses nothing; an empty one gives the input to
  // point at and the message to show.
  refuses: ({ values }) => !values.permite && ['permite', ALL],
});
export const almacenSQ = page('Fotografías del Almacén', ...warehouse.blocks);

/**
 * The order page gets the visit's header as well, because the general observations belong to the
 * visit and not to a single product.
 */
export const {
  order: pedidoSQ,
  saveProduct: guardaPedidoSQ,
  saveObservations: guardaObservaGeneralSQ,
} = orderPage(visitaSorvana);

/**
 * The header is left out, since report() takes it separately. A new line table added here reaches
 * the deletion messages, the report's tables and the upload together.
 */
const lines = [equipos, tables.imagenSQ, tables.entrenaSQ, tables.almacenSQ, pedidosSQ];
const upload = usualUpload('sorvana', 'visitaSorvana', [visitaSorvana, ...lines]);

/**
 * The order inside the spreads matters. pedidosSQ replaces the message that notDeleted makes for
 * it, and the visitaSorvana parameter replaces the usual one, so that the header's records are
 * built without id_visita. Equipos needs two marks, its own and the work photos, while Pedido is
 * done as soon as pedidosSQ has a row.
 */
export const {
  general: datosgeneralesSQ1,
  saveGeneral: guardarDatosGSQ,
  closing: cierreSQ,
  saveClosing: guardarCierreSQ,
  exit: yamevoySQ,
  finish: terminarServicioSQ,
  tour: recorridoSQ1,
  type: visita,
} = report({
  type: 'visitaSorvana',
  title: 'Visita a cliente',
  sentAs: 'Visita Servicio',
  deletionErrors: {
    ...notDeleted('SQ', lines),
    visitaSorvana: 'Error al eliminar datos SQ ',
    pedidosSQ: 'Error al eliminar pedidosOVK de Ventas SQ',
  },
  header: visitaSorvana,
  tables: lines,
  upload: {
    ...upload,
    parameters: { ...upload.parameters, visitaSorvana: recordsWithout(visitaSorvana, 'id_visita') },
  },
  sections: {
    img2: section('Equipos', equipoSQ, mdiHandWash, every(reviewed.done, workPhotographed)),
    img3: section('Imagen', imagenSQ, mdiImageText, images.done),
    img4: section('Entrenamiento', entrenamientoSQ, mdiSchool, trainings.done),
    img5: section('Almacén', almacenSQ, mdiWarehouse, warehouse.done),
    img6: section('Pedido', pedidoSQ, mdiCartOutline, exists(pedidosSQ)),
  },
  worked: { photographed: workPhotographed, module: 'EQUIPO' },
  readByCustomer: { telefono: '' },
  lookedOver: [
    ...lookedOver({
      equipment: equipos,
      images: tables.imagenSQ,
      trainings: tables.entrenaSQ,
      warehouse: tables.almacenSQ,
      orders: pedidosSQ,
    }),
    answers(
      'Observaciones Generales (del pedido)',
      { table: visitaSorvana, inputs: { observaciones_generales: longText('Comentario:', 'observaciones_generales') } },
      'Sin Comentario General',
    ),
  ],
  asked: statement,
});
