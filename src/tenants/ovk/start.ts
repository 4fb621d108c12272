/*
 * Starts a report: the arrival page takes an optional ticket, and the menu that follows gives the
 * report its type. Visits and calls go through `recorrido3`, support and supervision through
 * `chooseType`, and sales through the operations of `ventas`. What the arrival recorded is read
 * back with `visitOf` and copied into the header row of the chosen type. The menu can be used
 * again for the same report, so a choice has to put right what an earlier one left behind.
 */
import { arrival, startSale } from '../../families/sales/arrival';
import { addRow, storeRow } from '../../kit/data/rows';
import { textsIn } from '../../kit/data/text';
import { inputs, shown, when } from '../../kit/entries/fields';
import { search } from '../../kit/inputs/search';
import { button, heading } from '../../kit/page/button';
import { ask } from '../../kit/page/dialogs';
import { awaitDrafts } from '../../kit/page/drafts';
import { takesLists } from '../../kit/page/from-lists';
import { type AnyBlock, type Operation, type Page, within } from '../../kit/page/page';
import { addressOf, go } from '../../kit/page/router';
import type { Visit } from '../../kit/programme/programme';
import { type Begin, chooseType, giveType, typeMenu, visitOf } from '../../kit/report/start';
import { store } from '../../platform/store';
import { almacenOVK } from './almacen';
import { apoyo } from './apoyo';
import { entrenamientoOVK } from './capacitacion';
import { equipoOVK } from './equipo';
import { imagenOVK } from './imagen';
import { unasked } from './mode';
import { pedidoOVK } from './pedido';
import { supervision } from './supervision';
import { apoyo_quenmors, datosOVK, tickets_emergentes } from './tables';
import { generarApoyoVenta, generarTrabajoProyectos, generarVisitaVenta } from './ventas';
import { visita, visitaTicket } from './visita';
import { recorded } from './visited';

/**
 * The arrival's photo goes to `foto_entrada` here; `recorrido3` stores the same picture as
 * `foto_inicio`, the column that `datosOVK` has for it.
 */
const arrived = (visit: Visit) => ({ ...recorded(visit), foto_entrada: visit.imagenC });
/** Support and supervision are to the same people. */
const same = { shared: [apoyo_quenmors], unsigned: { firma_cliente: null, fecha_cliente: null } };
export const generarApoyoOVK = chooseType(apoyo, arrived, same);
export const fnGenerarReporteSupervision = chooseType(supervision, arrived, same);

/** What a save waits for on a page. */
const kept = ({ blocks }: Page) =>
  within(blocks).flatMap(({ write, inputs = {} }) =>
    write ? Object.keys(inputs).filter((id) => !inputs[id]!.names) : [],
  );

/** A customer is visited or called, for a ticket or without one. Choosing the other way changes the report's. */
const recorrido3 =
  (tipo_visita: 'Llamada' | 'Visita'): Operation =>
  async ({ report }) => {
    const visit = await visitOf(report);
    const { id_ticket, id_sucursal, nombre_sucursal } = visit;
    // The ticket was settled on arrival, so it decides the type here, and visit or call does not.
    const type = id_ticket ? visitaTicket : visita;
    // Adds the rows the report starts with. The ticket's row goes in by the same transaction, so a
    // ticket visit cannot be left with its header alone.
    const begin: Begin = async (tx) => {
      await addRow(tx, datosOVK, report, { ...recorded(visit), foto_inicio: visit.imagenC });
      if (id_ticket) await addRow(tx, tickets_emergentes, report, { id_ticket, id_sucursal, nombre_sucursal });
    };
    const isThere = tipo_visita === 'Visita';
    // Passed as `always` and kept apart from `begin`, because it has to hold for a later change
    // between visit and call as well.
    const way: Begin = async (tx) => {
      // For a call `isThere && unasked` is false and spreads to nothing, so answers already given
      // stay. For a visit the four `pregunta_` columns become null, which clears a "No" from an
      // earlier call.
      await storeRow(tx, datosOVK, report, { tipo_visita, ...(isThere && unasked) });
      // Nothing on the telephone leads to the customer's warehouse. At their site all is asked, whatever they had to say before.
      const asked = isThere ? [equipoOVK, imagenOVK, entrenamientoOVK, pedidoOVK, almacenOVK] : [almacenOVK];
      // A visit passes five pages with true, a call the warehouse alone with false. Each is
      // awaited because they share the one transaction, which must not end before them.
      for (const page of asked) await awaitDrafts(tx, report, { pagina: addressOf(page), campos: kept(page) }, isThere);
    };
    // Without a type given there is no tour to open, and the worker stays on the menu.
    if (await giveType(report, type, begin, { always: way })) await go(type.tour, {}, { report });
  };
export const llamarCliente = recorrido3('Llamada');
export const visitarCliente = recorrido3('Visita');

const supervise = button('Reporte de supervisión', fnGenerarReporteSupervision, 'primary', 'reporte');
/** Only the listed workers supervise. */
const forSupervisors: AnyBlock = {
  open: takesLists,
  load: async () => {
    // A list that cannot be read counts as empty: the menu still opens, but without the
    // supervision button.
    const supervisors = await textsIn<'id_usuario'>('visita_supervision').catch(() => []);
    return supervisors.some(({ id_usuario }) => id_usuario === store.read('id_usuario'));
  },
  draw: (page, listed) =>
    listed ? [heading('Supervisión').draw(page, undefined), supervise.draw(page, undefined)] : [],
};

export const menuVentas = typeMenu(
  'Tipo de cédula',
  heading('Cliente'),
  button('Visita a cliente', visitarCliente),
  button('Llamada a cliente', llamarCliente),
  button('Apoyo en campo', generarApoyoOVK),
  heading('Ventas'),
  button('Visita de venta', generarVisitaVenta),
  button('Trabajo en proyectos', generarTrabajoProyectos),
  button('Apoyo a un compañero', generarApoyoVenta),
  forSupervisors,
);

/**
 * What is typed is `numero_ticket`; the other three values are filled from a ticket chosen in the
 * list. A typed number with an empty `id_ticket` is therefore one that the list did not supply.
 */
const tickets = search('numero_ticket', 'Ticket:', {
  entries: () => textsIn('tickets'),
  by: () => 'id_ticket',
  apart: ['nombre_sucursal'],
  fills: { id_ticket: 'id_ticket', id_sucursal: 'id_sucursal', nombre_sucursal: 'nombre_sucursal' },
  placeholder: 'Ingresa el número de ticket',
});

const begin = startSale('/ZRT2/app/guardardatosVenta.php', menuVentas);
/**
 * An empty ticket field starts at once. A number that matched nothing is asked about first: a
 * refusal leads back to the field, and consent starts the report without a ticket, as `id_ticket`
 * stays empty.
 */
export const inicio_sales: Operation = async (page) => {
  const { numero_ticket, id_ticket } = page.values;
  const unknown = `El ticket «${numero_ticket}» no está en la lista de este teléfono. ¿Quieres iniciar la visita sin ticket?`;
  if (numero_ticket && !id_ticket && !(await ask(unknown, 'Aviso', 'Iniciar'))) return page.reveal(['numero_ticket']);
  return begin(page);
};
export const yallegueOVK = arrival(
  inicio_sales,
  tickets,
  inputs({ nombre_sucursal: when(({ id_ticket }) => Boolean(id_ticket), shown('Sucursal del ticket:')) }),
);
