/*
 * Lists the orders of the site and receives the material of an approved one in a report of its
 * own. A tap on an order runs fnValidacionPedidoPelmo2, which turns away delivered and unapproved
 * orders, then takes up the open receipt or begins one and goes to the receiving page. That page
 * finds its order through the id_pedido stored in datos_entrada_materiales, adds up the list's
 * lines by material and closes the report on "Terminar". Orders are read from the list each time,
 * while the receipt lives in the database.
 */
import { and, eq } from 'drizzle-orm';
import { html } from 'lit-html';
import { dateTime, written } from '../../kit/data/dates';
import { cedulas_general, openOf, status } from '../../kit/data/report';
import { addRow, readRow, storeRow } from '../../kit/data/rows';
import { joined } from '../../kit/data/text';
import { master, recordsWithout } from '../../kit/data/upload';
import { type Fields, fields, longText, oneOf, save, shown, text, worth } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { button, heading, run } from '../../kit/page/button';
import { say, sayFirst } from '../../kit/page/dialogs';
import { fromLists } from '../../kit/page/from-lists';
import { icon, icons } from '../../kit/page/icons';
import { type Block, fitting, group, type OpenPage, type Operation, page } from '../../kit/page/page';
import { go, goHome } from '../../kit/page/router';
import { openReport } from '../../kit/report/closing';
import { type Begin, beginReport } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { db } from '../../platform/database';
import { arrived, materialsIn } from './arrivals';
import { isTesting, ofOwnSite, shift, site } from './site';
import { datos_entrada_materiales, entrada_materiales } from './tables';

/*
 * What arrives of an approved order is a report of its own.
 */

/** One material of an order, as the list has it. */
interface OrderLine {
  id_sitio: string;
  id_pedido: string;
  id_pedidoDetalle?: string;
  fecha_pedido?: string;
  codigo_material: string;
  nombre_material: string;
  /**
   * Quantities are text in the list, so they go through sumOf before they are compared; as text,
   * '10' would come before '9'.
   */
  cantidad_aprobada: string;
  cantidad_entregada: string;
  /** 0 as long as the order is not approved. */
  estado_validacion: string;
  /** 2 and 3 for an order that was delivered in full. */
  estado_entrega: string;
}

/** The site's orders, line by line. */
const orderLines = async (): Promise<OrderLine[]> =>
  ofOwnSite(await materialsIn<keyof OrderLine>('materiales_aprobacion_pedido'));

const given = fields(datos_entrada_materiales, {
  nombre_recibe: text('Nombre de quien recibe:', 'nombre_recibe'),
  material_completo: oneOf('¿El pedido llegó completo?', 'estado_completo', { radio1: ['Si', 2], radio2: ['No', 1] }),
  comentario_general: longText('Comentario general:', 'comentario_general'),
  imagenC: photo('Fotografía del material:', 'foto_entrada_material'),
});
const ALL = 'Todos los campos son obligatorios';
/** Nobody leaves a site with it: no time and no place of an exit are noted. */
const fnEntradaMaterialesPelmo2 = (arrived: Fields) =>
  save([openReport, given, arrived], {
    requires: { nombre_recibe: ALL, material_completo: ALL, imagenC: 'La fotografia es obligatoria' },
    sets: () => ({ estatus: status.closed }),
    // The time of entry is noted when the form is saved, not when the receipt was begun.
    also: (tx, report) => storeRow(tx, datos_entrada_materiales, report, { fecha_entrada: dateTime() }),
    // Resolves to true once the message has been dealt with, so it announces the sending and
    // offers no way to decline.
    async confirms() {
      await sayFirst('success', 'Para poder continuar de click en el botón de OK, esto enviará la información ', 'Ok');
      return true;
    },
    says: '',
    next: goHome,
  });

/**
 * What worth cannot turn into a number counts as 0, so one unreadable quantity does not make the
 * whole sum NaN.
 */
const sumOf = (quantities: string[]) => quantities.reduce((sum, quantity) => sum + (worth(quantity) || 0), 0);

/** What the order still expects. */
async function expected({ report }: OpenPage) {
  const header = await readRow(datos_entrada_materiales, report, ['id_pedido']);
  const id_pedido = header?.id_pedido ?? '';
  const lines = (await orderLines()).filter((line) => line.id_pedido === id_pedido);
  // One entry per material code, in the order of first appearance; where lines of the same code
  // differ in name, the last name stays.
  const materials = new Map(lines.map((line) => [line.codigo_material, line.nombre_material]));
  return {
    id_pedido,
    // What was ordered twice arrives together.
    expected: [...materials].map(([codigo_material, nombre_material]) => {
      const ordered = lines.filter((line) => line.codigo_material === codigo_material);
      const approved = sumOf(ordered.map((line) => line.cantidad_aprobada));
      const delivered = sumOf(ordered.map((line) => line.cantidad_entregada));
      const says = joined(codigo_material, `Aprobado: ${approved}`, `Entregado: ${delivered}`);
      // Two lines of one code, approved 5 and 3 and delivered 5 and 0, give 8 approved and 5
      // delivered, so the material is not complete. Equal sums are enough, and more than approved
      // counts as complete too.
      return { codigo_material, nombre_material, says, complete: delivered >= approved };
    }),
  };
}

export const recibirPedidoPelmo2 = page(
  'Recepción de materiales',
  fields(datos_entrada_materiales, {
    id_pedido: shown('Pedido:', 'id_pedido'),
    fecha_pedido: shown('Fecha del pedido:', 'fecha_pedido'),
  }),
  heading('Cantidad recibida'),
  fromLists(
    fitting(async (page) => {
      // The same received is drawn in the group and handed to the button, so what gets saved are
      // the very fields on the page.
      const received = await arrived(page, await expected(page));
      return group(received, given, button('Terminar', fnEntradaMaterialesPelmo2(received)));
    }),
  ),
);

export const receipt: ReportType = {
  type: 'Materiales',
  title: 'Recepción de materiales',
  list: 'entrada_material',
  namedBy: ['nombre_cliente', 'id_pedido'],
  deletionErrors: { cedulas_general: 'Error al eliminar cedulas_general materiales' },
  tables: [datos_entrada_materiales, entrada_materiales],
  tour: recibirPedidoPelmo2,
  upload: {
    // A getter, so isTesting is asked whenever the path is read and not once when the module
    // loads.
    get path() {
      return `/ZRT2/app/pelmo2/guardarReporteGeneralEntradaMaterial${isTesting() ? '' : '_7_5_39'}.php`;
    },
    says: 'Se envió la información de su reporte!',
    parameters: {
      datos_cedula_general: master,
      datos_entrada_materiales: recordsWithout(datos_entrada_materiales, 'id_cedula'),
      entrada_materiales: recordsWithout(entrada_materiales, 'id_entrada', 'id_cedula'),
    },
  },
};

// The orders

const isApproved = ({ estado_validacion }: OrderLine) => Number(estado_validacion) !== 0;
/**
 * The state is text and includes compares strictly, so without Number a '2' would never match.
 */
const isDelivered = ({ estado_entrega }: OrderLine) => [2, 3].includes(Number(estado_entrega));

/** The worker's receipt of an order that is still open. */
const openReceipt = async (id_pedido: string) =>
  (
    await db
      .select({ id_cedula: cedulas_general.id_cedula })
      .from(cedulas_general)
      .where(and(openOf(receipt.type), eq(cedulas_general.id_cliente, id_pedido)))
  )[0];

export const fnValidacionPedidoPelmo2 =
  (order: OrderLine): Operation =>
  async () => {
    // Delivery is looked at before approval, so an order delivered in full gets this message
    // whatever its estado_validacion says.
    if (isDelivered(order))
      return say('warning', 'Ya no puedes ingresar este pedido porque ya ha sido entregado al 100 %', 'Aviso');
    if (!isApproved(order))
      return say('warning', 'No puedes realizar el ingreso del material porque no se ha aprobado', 'Lo siento');
    const id_pedido = String(order.id_pedido);
    const nombre_sitio = `${site()} | Materiales | ${shift()}`;
    // id_cliente holds the order's number here. openReceipt searches by that column together with
    // the type, so both must stay as they are for an open receipt to be found again.
    const arrival = {
      tipo_cedula: receipt.type,
      id_cliente: id_pedido,
      nombre_usuario: nombre_sitio,
      nombre_cliente: nombre_sitio,
      geolocalizacion_entrada: null,
      horario_programado: null,
    };
    // Adds the row from which expected() later reads id_pedido; without it the receiving page
    // could not tell which order's lines to show.
    const begin: Begin = (tx, report) =>
      addRow(tx, datos_entrada_materiales, report, {
        id_pedido,
        nombre_sitio,
        id_sitio: String(order.id_sitio),
        id_pedidoDetalle: order.id_pedidoDetalle,
        fecha_pedido: order.fecha_pedido,
      });
    // A new report is begun only if no open receipt exists for the order, so a second tap on a
    // half-filled one returns to it instead of starting another.
    const report = (await openReceipt(id_pedido))?.id_cedula ?? (await beginReport(arrival, begin));
    return go(recibirPedidoPelmo2, {}, { report });
  };

/** Each by one of its lines: they all say what holds for the order. */
const orders: Block<OrderLine[]> = {
  // The Map keeps the last line of each order at the place of its first. That line supplies the
  // date and state shown and is what the tap passes on.
  load: async () => [...new Map((await orderLines()).map((line) => [line.id_pedido, line])).values()],
  // The state follows the same precedence as the checks on a tap: estado_entrega 3 reads
  // "Entregado" in any case, otherwise estado_validacion 0 reads "Sin aprobar" and any other
  // number "Aprobado".
  draw: (page, orders) => html`
    <ul class="lines">
      ${orders.map((order) => {
        const state = isDelivered(order) ? 'Entregado' : isApproved(order) ? 'Aprobado' : 'Sin aprobar';
        return html`
          <li>
            <button type="button" class="row" @click=${() => run(page, fnValidacionPedidoPelmo2(order))}>
              <span>Pedido ${order.id_pedido}<small>${joined(written(order.fecha_pedido ?? ''), state)}</small></span>
              ${icon(icons.chevron)}
            </button>
          </li>`;
      })}
    </ul>
    ${orders.length ? '' : html`<p class="none">Sin pedidos</p>`}`,
};
export const historialPedidosPelmo2 = page('Historial de pedidos', fromLists(orders));
