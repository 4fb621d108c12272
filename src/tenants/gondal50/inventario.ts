/*
 * Records stock counts, each with a witness photo, and defines the inventory visit around them. A
 * saved count leads to the visit's closing, while a button on the same page leads to its tour. The
 * page and the visit refer to each other: the visit takes the page as its section, and the page's
 * operations look up the visit only when they run.
 */
import { dateTime, inputDay } from '../../kit/data/dates';
import { textsIn } from '../../kit/data/text';
import { masterAlone, storedRows } from '../../kit/data/upload';
import { entry, save } from '../../kit/entries/fields';
import { choice, choiceFrom, type Options } from '../../kit/inputs/choices';
import { amount, code, day, longText, noted, text } from '../../kit/inputs/inputs';
import { locates } from '../../kit/inputs/place';
import { list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { type Operation, page, viewing } from '../../kit/page/page';
import { back, pagesBelow, replace } from '../../kit/page/router';
import { refreshed } from '../../kit/report/refreshes';
import { exists } from '../../kit/report/tour';
import { toldApart } from './lists';
import { stamped } from './stamps';
import { gondal_datos_generales_inventario, gondal_inventario } from './tables';
import { upload, visit } from './visit';

/**
 * Returns a loader instead of the options, so the list is read when the field asks for it. Where
 * apellido is empty, trim removes the space left after nombre.
 */
const people = (list: string) => async (): Promise<Options> =>
  toldApart(
    (await textsIn<'id' | 'nombre' | 'apellido'>(list)).map(({ id, nombre, apellido }) => ({
      code: id,
      text: `${nombre} ${apellido}`.trim(),
      number: id,
    })),
  );
const chains = async () => (await textsIn<'cliente'>('cadenaGondal50')).map(({ cliente }) => cliente);

/**
 * The product's name, the manager and the comment are not among the fields required on saving. The
 * last two fields have no label: they keep the date and place of the photo in columns of their
 * own.
 */
const count = entry(gondal_inventario, {
  tienda: choiceFrom('Tienda:', 'tienda', chains),
  supervisor: choiceFrom('Supervisor:', 'supervisor', people('supervisores')),
  promotor: choiceFrom('Promotor:', 'promotor', people('promotores')),
  sku: code('SKU:', 'sku'),
  nombre: text('Nombre del producto:', 'nombre'),
  inventario: amount('Inventario en sistema:', 'inventario'),
  inventarioFisico: amount('Inventario físico:', 'inventario_fisico'),
  accion: choice('Acción:', 'accion', ['Ajuste de inventario', 'Resurtido', 'Devolución', 'Reporte a gerencia']),
  motivo: choice('Motivo:', 'motivo', ['Merma', 'Robo', 'Error de captura', 'Producto dañado', 'Venta no registrada']),
  fecha: day('Fecha del inventario:', 'fecha_inventario'),
  gerente: text('Gerente de la tienda:', 'gerente'),
  comentario: longText('Comentario:', 'comentario'),
  imagenC1: stamped('Foto testigo:', 'foto_testigo', 1),
  fechaCapturaimagenC1: noted('fecha_captura'),
  geolocationimagenC1: noted('geolocation_foto'),
});

const guardarInventario: Operation = save(count, {
  titled: 'Falta un campo',
  requires: {
    tienda: 'El campo tienda es requerido para continuar con el proceso',
    supervisor: 'El campo supervisor es requerido para continuar con el proceso',
    promotor: 'El campo promotor es requerido para continuar con el proceso',
    sku: 'El campo sku es requerido para continuar con el proceso',
    inventario: 'El campo inventario es requerido para continuar con el proceso',
    inventarioFisico: 'El campo inventario fisico es requerido para continuar con el proceso',
    accion: 'El campo accion es requerido para continuar con el proceso',
    motivo: 'El campo motivo  es requerido para continuar con el proceso',
    fecha: 'El campo fecha es requerido para continuar con el proceso',
    imagenC1: 'El campo fotográfico  es requerido para continuar con el proceso',
  },
  // The page shows a plain day in this field; on saving, the value of dateTime() is set in its
  // place.
  sets: () => ({ fecha: dateTime() }),
  // The function delays the reading of inventory, which is declared further down. Read directly,
  // it would throw while the module loads, since the constant has no value yet.
  next: () => replace(inventory.close),
});

/** The tour lies below already, unless the worker comes from the list of open reports. */
const seeTour: Operation = () => {
  const { tour } = inventory.type;
  // Going back avoids a second tour on top of the first. Where there is none below, the tour takes
  // the place of this page.
  return pagesBelow().includes(tour) ? back() : replace(tour);
};

/**
 * The day is filled in whenever the page comes into view, so the required fecha has a value
 * without the worker choosing one. The list shows the rows of the same table that the form saves
 * to.
 */
export const reporteInventarioGondal50 = page(
  'Inventario',
  refreshed,
  viewing((page) => page.show('fecha', inputDay())),
  count,
  locates(),
  button('Guardar inventario', guardarInventario),
  list(gondal_inventario, {
    id: 'inventarios',
    photo: 'foto_testigo',
    texts: { SKU: 'sku', Producto: 'nombre', Sistema: 'inventario', Físico: 'inventario_fisico' },
  }),
  button('Ver recorrido', seeTour, 'secondary'),
);

/**
 * Has to stay below the page, which it takes as a value on load. The section counts as done once
 * the table holds a single row for the report, however many products were counted.
 */
export const inventory = visit({
  type: 'inventario',
  title: 'Inventario',
  name: 'InventarioGondal50',
  tour: 'recorridoInventarioGondal50',
  general: gondal_datos_generales_inventario,
  details: [gondal_inventario],
  section: {
    label: 'Inventario',
    page: reporteInventarioGondal50,
    done: exists(gondal_inventario),
    missing:
      'No se encontró evidencia  en Inventario, debes de tener por lo menos un registro para continuar con el cierre.',
  },
  // A report taken up again opens on the count and not on the tour, which is why the button to the
  // tour can't rely on finding one below.
  resume: () => reporteInventarioGondal50,
  upload: upload('guardarInventario', {
    datos_reporte_inventario: storedRows(gondal_inventario),
    datos_generales_inventario: storedRows(gondal_datos_generales_inventario),
    datos_cedula_general: masterAlone,
  }),
});
