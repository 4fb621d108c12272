/*
 * Records products that are written off, from the division they belong to up to the customer's
 * signature. The tour has three sections: general data, products and closing. The first two carry
 * marks that read stored rows, not what is merely typed. The division has no column of its own: it
 * is kept in the report's nombre_cliente, so reading it passes through divisionOf. Captions, texts
 * and words are shared by the product list and the closing's cards, and the upload sends the
 * report with both tables.
 */
import { mdiAccount, mdiPackageVariantRemove, mdiSignatureFreehand } from '@mdi/js';
import { date, dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { readRow, readRows } from '../../kit/data/rows';
import { master, recordsWithout } from '../../kit/data/upload';
import { choice, code, email, entry, fields, number, oneOf, save, seenAs, shown, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { cards, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { clock, close } from '../../kit/report/closing';
import { type Mark, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { datos_productos, productos } from './tables';

// General data

const divisions = ['Almacén', 'Comercial', 'Lavandería', 'Logística', 'Servicio Técnico'];

/** Until a division is chosen, the report is named by its arrival. */
const divisionOf = (name: string | null | undefined) => (divisions.includes(name ?? '') ? name! : '');

/**
 * Stored in nombre_cliente, which holds another name until a choice is made.
 */
const division = choice('División:', 'nombre_cliente', divisions);
const general = fields(cedulas_general, {
  division: seenAs(division, divisionOf),
  fecha: shown('Fecha:', 'fecha_entrada'),
});
/**
 * Asking only for a filled field would not do, because the name given at arrival also fills it.
 * divisionOf turns anything outside the list into an empty string: "Comercial" passes, while an
 * arrival name or null is refused with the message on the division.
 */
export const guardarDatosQuenmors = save(general, {
  refuses: ({ values }) => !divisionOf(values.division) && ['division', 'Debes de llenar todos los campos'],
  next: nextSection,
});
export const datosgeneralesQuenmors = page('Datos generales', general, button('Guardar', guardarDatosQuenmors));

/**
 * Applies the same test to the stored row. A report without a row counts as not chosen.
 */
const divisionChosen: Mark = async (report) =>
  divisionOf((await readRow(cedulas_general, report, ['nombre_cliente']))?.nombre_cliente) !== '';

// Products

const uses = { destruccion: ['Destrucción', 1], baja: ['Baja', 0] } as const;
/**
 * Has to agree with the codes in uses: "1" reads as "Destrucción", and any other code as "Baja".
 */
const words = { aplica: (code: string) => (code === '1' ? 'Destrucción' : 'Baja') };
const reasons = ['Caducado', 'Dañado', 'Defecto de fabricación', 'Descontinuado', 'Merma', 'Otro'];

const product = entry(productos, {
  codigo_producto: code('Código:', 'codigo_producto'),
  descripcion_producto: text('Descripción:', 'descripcion_producto'),
  cantidad_producto: number('Cantidad:', 'cantidad_producto'),
  aplica: oneOf('Aplica:', 'aplica', uses),
  motivo: choice('Motivo:', 'motivo', reasons),
  imagenC: photo('Foto (antes):', 'evidencia_foto_antes'),
  imagenC2: photo('Foto (después):', 'evidencia_foto_despues'),
});
/**
 * The photo after can be lacking when a product is added, so it is split off here; the six inputs
 * that remain are required. An input added to product becomes required by itself.
 */
const { imagenC2, ...required } = product.inputs;
export const guardarProductoQuenmors = save(product, {
  requires: Object.keys(required) as (keyof typeof required)[],
  // The date of the photo after doubles as a sign that the photo exists: it stays empty without
  // one, and productsDone looks at nothing else. A product saved with only the first photo
  // therefore leaves the section unmarked.
  sets: ({ values }) => ({ fecha: date(), fecha_foto_despues: values.imagenC2 ? dateTime() : '' }),
});

/**
 * The keys are column names of productos, and photos is taken from them, so the cards show before
 * and after in this order.
 */
const captions = { evidencia_foto_antes: 'Foto (antes):', evidencia_foto_despues: 'Foto (Despues):' };
const photos = Object.keys(captions) as (keyof typeof captions)[];
const texts = {
  Código: 'codigo_producto',
  Descripción: 'descripcion_producto',
  Cantidad: 'cantidad_producto',
  Motivo: 'motivo',
  Aplica: 'aplica',
  Fecha: 'fecha',
} as const;

/**
 * The list shows the photo before as its picture. The photo after is given along with its date
 * column, the one on which productsDone depends.
 */
export const template1 = page(
  'Productos',
  product,
  button('Agregar producto', guardarProductoQuenmors),
  heading('Productos registrados'),
  list(productos, {
    id: 'tabla_productos',
    photo: 'evidencia_foto_antes',
    later: { 'Foto (después)': ['evidencia_foto_despues', 'fecha_foto_despues'] },
    texts,
    words,
  }),
);

/** One product has all that is asked, the photo after included. */
const productsDone: Mark = async (report) =>
  (await readRows(productos, report, ['fecha_foto_despues'])).some(({ fecha_foto_despues }) => fecha_foto_despues);

// Closing and exit

export const terminarBajaQuenmors = close([]);
export const yamevoyQuenmors = page('Ya me voy', clock, arrivalPosition, button('Terminar', terminarBajaQuenmors));

/**
 * The closing is split over two tables: the signer's name belongs to the report, while position,
 * mail and signature go to datos_productos. guardarCierreQuenmors saves both blocks in one
 * operation, so its demand for all fields spans the four inputs.
 */
const signer = fields(cedulas_general, { NombreFirma: text('Nombre y firma', 'nombre_evalua', 'Nombre y firma') });
const signed = fields(datos_productos, {
  puesto: text('Puesto', 'puesto', 'Ingrese puesto'),
  correo: email('Correo Electronico', 'correo', 'Ingrese correo electronico'),
  signate: signature('Firma', 'firma_cliente'),
});
export const guardarCierreQuenmors = save([signer, signed], {
  requires: 'all',
  missing: 'Todos los campos son obligatorios',
  says: 'Guardado correctamente',
  // Wrapped in a function so that the page changes when the save calls it, not while the module
  // loads.
  next: () => replace(yamevoyQuenmors),
});

/**
 * Here the division is only shown, again through divisionOf: if none was chosen, the arrival name
 * does not pass for one.
 */
export const cierreQuenmors = page(
  'Cierre con Cliente',
  tabs({
    Cliente: [
      heading('Datos Generales'),
      fields(cedulas_general, {
        division: shown('División:', 'nombre_cliente', divisionOf),
        fecha: shown('Fecha:', 'fecha_entrada'),
      }),
    ],
    Recorrido: [
      cards(productos, 'Revisión del Producto', { id: 'revisionProducto', photo: photos, captions, texts, words }),
    ],
    Cierre: [closingPosition, signer, signed, button('Terminar servicio', guardarCierreQuenmors)],
  }),
);

export const recorridoQuenmors1 = page(
  'Baja de productos',
  tour({
    img1: section('Datos generales', datosgeneralesQuenmors, mdiAccount, divisionChosen),
    img2: section('Productos', template1, mdiPackageVariantRemove, productsDone),
    img3: section('Cierre con cliente', cierreQuenmors, mdiSignatureFreehand),
  }),
);

/**
 * The row keys and the report number are left out of what is sent for both tables.
 * fecha_foto_despues is left out as well, as it serves the marks and the list on the phone.
 */
export const baja: ReportType = {
  type: 'baja',
  title: 'Bajas de productos',
  tables: [datos_productos, productos],
  tour: recorridoQuenmors1,
  deletionErrors: { productos: 'Error al eliminar baja de producto ' },
  upload: {
    path: '/ZRT2/app/guardarBajaQuenmors.php',
    parameters: {
      datosCedulaGeneral: master,
      productos: recordsWithout(productos, 'id_producto', 'id_cedula', 'fecha_foto_despues'),
      datosProductos: recordsWithout(datos_productos, 'id_producto', 'id_cedula'),
    },
  },
};
