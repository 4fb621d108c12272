/*
 * Builds a sales report in which sold products and written comments are saved as rows and later
 * uploaded with the visit. The product form is put together from four groups of inputs, and the
 * quantities typed there feed both the figures drawn on the page and the totals stored with the
 * row, so the two agree. The call to report at the end takes the product page, the comments page,
 * the tables and the store update, and gives back the remaining pages and operations exported from
 * here.
 */
import { mdiCashRegister, mdiCommentText } from '@mdi/js';
import { eq } from 'drizzle-orm';
import { inputDay } from '../../kit/data/dates';
import { readRow } from '../../kit/data/rows';
import { master, records, recordsWithout } from '../../kit/data/upload';
import {
  alike,
  amount,
  code,
  day,
  entry,
  fields,
  longText,
  missingNames,
  noted,
  number,
  proposing,
  save,
  staying,
  text,
  worth,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { scanned } from '../../kit/inputs/scan';
import { figures } from '../../kit/lists/answers';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { type AnyBlock, beside, type OpenPage, page } from '../../kit/page/page';
import { entries } from '../../kit/report/part';
import { exists, section } from '../../kit/report/tour';
import type { Transaction } from '../../platform/database';
import { arrivalDay, report, withoutPhoto } from './report';
import { datos_comentarios, datos_venta_demostradora as ventas, visitaDemostVent } from './tables';

/** A product has a day of its own: a report may stay open from Friday to Sunday. */
const today = async () => ({ fecha: inputDay() });

const product = entry(ventas, {
  upc: scanned(code('Código de barras:', 'upc')),
  descripcion_producto: text('Producto:', 'descripcion_producto'),
});
/**
 * The proposal is handed over as a function, so inputDay is read when today is called and not once
 * when the module loads. Only the date is marked as staying; the price belongs to one product.
 */
const price = proposing(
  entry(ventas, { precio: amount('Precio:', 'precio'), fecha: staying(day('Fecha:', 'fecha')) }),
  today,
);
/**
 * The input ids equal the column names, and totals adds up whatever ids stand here. A further
 * quantity in this group would therefore count as inventory without a change to the sum.
 */
const stock = entry(ventas, alike(number, { inventario_inicial: 'Inventario inicial:', resurtido: 'Resurtido:' }));
/**
 * The same holds for the days: each input in this group is counted as sold by totals.
 */
const sold = entry(
  ventas,
  alike(number, { venta_viernes: 'Viernes:', venta_sabado: 'Sábado:', venta_domingo: 'Domingo:' }),
);

/**
 * Adds the typed values of all the inputs in a group, found by their ids. The fallback to 0
 * matters because a single NaN would turn the whole sum into NaN; an input without a usable number
 * simply adds nothing.
 */
const sum = (values: OpenPage['values'], inputs: object) =>
  Object.keys(inputs).reduce((sum, id) => sum + (worth(values[id]) || 0), 0);

/** What follows from the quantities. */
function totals({ values }: OpenPage) {
  const inventory = sum(values, stock.inputs);
  const sales = sum(values, sold.inputs);
  // Weighed products have decimals, whose sums would have a tail of digits.
  const inFull = (sum: number) => String(Number(sum.toFixed(6)));
  // With 20 in stock at first, 5 restocked and sales of 8 and 4, the inventory is 25, the sales 12
  // and the rest 13. The difference is taken before rounding, and it is negative when more was
  // sold than was in stock. Rounding turns 0.1 + 0.2 into "0.3", as Number drops the zeros that
  // toFixed appends.
  return {
    inventario_total: inFull(inventory),
    ttl_venta: inFull(sales),
    inventario_final: inFull(inventory - sales),
  };
}
/**
 * Works from the values on the page, not from stored rows, so it shows the totals that a save at
 * this moment would store.
 */
const counted: AnyBlock = {
  draw(page) {
    const { inventario_total, ttl_venta, inventario_final } = totals(page);
    return figures([
      ['Inventario total', inventario_total],
      ['Venta total', ttl_venta],
      ['Inventario final', inventario_final],
    ]);
  },
};

/**
 * Joins the groups into one entry, so that a product becomes a single row although the page draws
 * each group as a block of its own. Ids must differ between the groups: in a spread the later
 * input replaces an earlier one with the same id.
 */
const line = entry(ventas, { ...product.inputs, ...price.inputs, ...stock.inputs, ...sold.inputs });
/**
 * Saturday and Sunday are not required, so a product can be saved with only its Friday sales.
 */
export const guardarVentaDemostradora = save(line, {
  requires: ['upc', 'descripcion_producto', 'precio', 'fecha', 'inventario_inicial', 'resurtido', 'venta_viernes'],
  missing: missingNames,
  // The totals are worked out afresh from the page when saving. The store is no input of the line,
  // so it has to be added here from the page's values.
  sets: (page) => ({ ...totals(page), tienda: page.values.tienda }),
  says: 'Datos guardados correctamente',
});
/**
 * The first block brings the visit's store into the page's values, where the save looks for it.
 * The button saves the joined line, not the separate groups, which works because both use the same
 * input ids.
 */
export const reporteVentademost = page(
  'Productos vendidos',
  fields(visitaDemostVent, { tienda: noted('tienda') }),
  product,
  beside(price),
  beside(stock),
  heading('Venta'),
  beside(sold),
  counted,
  button('Guardar producto', guardarVentaDemostradora),
  list(ventas, {
    id: 'proyectos_content',
    newestFirst: true,
    texts: {
      Producto: 'descripcion_producto',
      Código: 'upc',
      Precio: 'precio',
      Fecha: 'fecha',
      Inicial: 'inventario_inicial',
      Resurtido: 'resurtido',
      Total: 'inventario_total',
      Vie: 'venta_viernes',
      Sáb: 'venta_sabado',
      Dom: 'venta_domingo',
      Vendido: 'ttl_venta',
      Final: 'inventario_final',
    },
  }),
);

/** Products may be noted before it is known where they were sold. */
async function nameStore(tx: Transaction, report: number) {
  // Reads through the transaction it is given, so a store written earlier in that transaction is
  // already seen.
  const visit = await readRow(visitaDemostVent, report, ['tienda'], {}, tx);
  // Sets the store on all products of the report, also on those that had one, so that a corrected
  // store reaches the earlier rows.
  await tx.update(ventas).set({ tienda: visit?.tienda }).where(eq(ventas.id_cedula, report));
}

/**
 * The photo's input id, imagenC1, differs from its column, fotografia; the list below the form
 * goes by the column. The four texts are required by name, while the photo is left to
 * withoutPhoto.
 */
const comments = entries(
  datos_comentarios,
  {
    ...alike(longText, {
      comentario_producto: 'Comentario del producto:',
      comentario_tienda: 'Comentario de la tienda:',
      comentario_precio: 'Comentario del precio:',
      comentario_promociones: 'Comentario de las promociones:',
    }),
    imagenC1: photo('Fotografía:', 'fotografia'),
  },
  {
    id: 'proyectos_content',
    newestFirst: true,
    photo: 'fotografia',
    texts: {
      Producto: 'comentario_producto',
      Tienda: 'comentario_tienda',
      Precio: 'comentario_precio',
      Promociones: 'comentario_promociones',
    },
  },
  {
    requires: ['comentario_producto', 'comentario_tienda', 'comentario_precio', 'comentario_promociones'],
    missing: missingNames,
    refuses: withoutPhoto,
    says: 'Datos guardados correctamente',
  },
);
export const fnGuardarDatosComentariosDemostradora = comments.save;
export const reporteComentarios = page('Comentarios', ...comments.blocks);

/**
 * The upload's visit record is spelled out because some names differ: foto_inicio goes out as
 * foto_entrada, Cadena as cadena and det as detalle. A column renamed in the table must be
 * followed there, while the parameter names belong to the server.
 */
export const {
  general: datosGenVenta,
  saveGeneral: guardarDatosDemostVents,
  closing: cierreReporteVenta,
  saveClosing: fnGuardarCierreReporteVentaDemostradora,
  exit: yaMeVoyReporteVentaDemostradora,
  finish: fnTerminarReporteVentaDemostradora,
  tour: menuVentasDemost,
  type: reporteVenta,
} = report({
  type: 'rerportVenta',
  title: 'Reporte de venta',
  list: 'reportVentas',
  visit: visitaDemostVent,
  signedAt: 'fecha_firma',
  asked: {
    fecha: day('Fecha:', 'fecha'),
    nombre_encargado: text('Nombre del encargado:', 'nombre_encargado'),
    cadena: text('Cadena:', 'Cadena'),
    det: text('Detalle:', 'det'),
    ciudad: text('Ciudad:', 'ciudad'),
  },
  known: arrivalDay,
  also: nameStore,
  tables: [ventas, datos_comentarios],
  sections: {
    img2: section('Productos vendidos', reporteVentademost, mdiCashRegister, exists(ventas)),
    img3: section('Comentarios', reporteComentarios, mdiCommentText, comments.done),
  },
  upload: {
    server: 'product',
    path: '/app/demostradoras/guardar_reporte_venta.php',
    parameters: {
      datosCedulaGeneral: master,
      datos_visita_venta: records(visitaDemostVent, (visit, Valor) => ({
        Valor,
        foto_entrada: visit.foto_inicio,
        id_cliente: visit.id_cliente,
        nombre_demostradora: visit.nombre_demostradora,
        tienda: visit.tienda,
        nombre_encargado: visit.nombre_encargado,
        cadena: visit.Cadena,
        detalle: visit.det,
        ciudad: visit.ciudad,
        firma_cliente: visit.firma_cliente,
        fecha_firma: visit.fecha_firma,
        fecha: visit.fecha,
        foto_salida: visit.foto_salida,
        puesto: visit.puesto,
      })),
      datos_venta: recordsWithout(ventas, 'id_dato', 'id_cedula'),
      datos_comentarios: recordsWithout(datos_comentarios, 'id_dato', 'id_cedula'),
    },
  },
  deletionErrors: {
    visitaDemostVent: 'Error al eliminar los datos de visita',
    datos_venta_demostradora: 'Error al eliminar los datos de ventas',
    datos_comentarios: 'Error al eliminar los datos los comentarios',
  },
});
