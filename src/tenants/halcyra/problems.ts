/*
 * Takes down a problem with a unit, queues it as a row in `levantar_tickets_halcyra` and tries to
 * send it. The row is written before any sending, so a failed request loses nothing. During a
 * visit a second row in `tickets_halcyra` points to the queued one through `id_dato`, until the
 * server's code replaces that link. Two pages share all of this and differ in how the customer is
 * found: by search from the home screen, or from the visit itself.
 */
import { and, eq, isNotNull, ne, notInArray } from 'drizzle-orm';
import { platformDateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { addRow, readRow, readRows, removeRow } from '../../kit/data/rows';
import { comparable, joined, textsIn } from '../../kit/data/text';
import { choice, entry, longText, noted } from '../../kit/entries/fields';
import { fromList } from '../../kit/inputs/from-list';
import { photo } from '../../kit/inputs/photo';
import { type Entry, search } from '../../kit/inputs/search';
import { facts } from '../../kit/lists/answers';
import { sentAlone } from '../../kit/lists/waiting';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type OpenPage, type Operation, type Page, page, viewing } from '../../kit/page/page';
import { usedUp } from '../../kit/page/values';
import { refuse } from '../../kit/report/checks';
import type { Kept } from '../../kit/report/tenant';
import { db, type Transaction, transaction } from '../../platform/database';
import { online } from '../../platform/network';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';
import { datos_generales_halcyra, levantar_tickets_halcyra, tickets_halcyra } from './tables';
import { RAISED } from './tickets';

/*
 * Problems with a customer's equipment. A ticket is raised on the server at once; where that fails it waits on the phone until the
 * technician sends it.
 */

const WAITING = { estado: 1 };
export const waitingTickets = () => readRows(levantar_tickets_halcyra, 0, ['id_dato'], WAITING);
/** Earlier versions kept those that were raised: they stay as long as a report names them by it. */
export const raisedTickets: Kept = {
  table: levantar_tickets_halcyra,
  sent: and(
    ne(levantar_tickets_halcyra.estado, WAITING.estado),
    notInArray(
      levantar_tickets_halcyra.id_dato,
      db.select({ key: tickets_halcyra.id_dato }).from(tickets_halcyra).where(isNotNull(tickets_halcyra.id_dato)),
    ),
  ),
  day: levantar_tickets_halcyra.fecha_levanta,
};

const LOST = 'Se ha perdido la comunicación con el servidor, intenta más tarde';

/** Each ticket is raised at once. The report of the visit on which that was done gets its code as soon as there is one. */
const tickets = sentAlone(levantar_tickets_halcyra, async (id_dato) => {
  // Returns before anything is read or changed, so the ticket stays in the queue for another try.
  if (!online()) return ['warning', 'No cuentas con conexión a internet para realizar este proceso', 'Lo siento'];
  const [waiting] = await db
    .select()
    .from(levantar_tickets_halcyra)
    .where(eq(levantar_tickets_halcyra.id_dato, id_dato));
  // The phone's own key is left out of what is sent, and `usuario` goes under the name
  // `id_usuario`.
  const { id_dato: _, usuario: id_usuario, estado, ...ticket } = waiting!;
  const form = { datos_tickets: JSON.stringify([{ ...ticket, id_usuario, estado }]) };
  // A request that fails becomes undefined and is told apart from a reply that came but holds no
  // code, which is dealt with below.
  const reply = await post('main', '/ZRT2/app/halcyra/guardarTicket_7_5_64.php', form).catch(() => undefined);
  if (reply === undefined) return ['warning', LOST, '¡Upss!'];
  // The code is what stands before the first separator: a reply of "TKT15 ._.ok" gives "TKT15".
  const code = reply.split('._.')[0]!.trim();
  // Without a code the queued row is untouched, still has `estado` 1 and so remains listed for
  // sending.
  if (!code.includes('TKT')) return ['warning', 'Algo salio mal al enviar la información', 'Lo siento'];
  // Both steps belong in one transaction. Setting `id_dato` to null cuts the link before the
  // queued row goes; were the row removed alone, `removeOrphans` would take the report's ticket
  // for an abandoned one and delete it. For a problem reported outside a visit the update finds no
  // row, and just the queue is cleared.
  await transaction(async (tx) => {
    const raised = { id_ticket: code, id_dato: null };
    await tx.update(tickets_halcyra).set(raised).where(eq(tickets_halcyra.id_dato, id_dato));
    await removeRow(levantar_tickets_halcyra, id_dato, tx);
  });
  return ['success', `Se levanto el ticket # ${code} correctamente`, 'OK'];
});

/**
 * An entry of the equipment list. `id_cliente` may be absent, in which case the unit is offered to
 * whichever customer is chosen.
 */
interface Unit {
  id_equipo: string;
  id_cliente?: string;
  modelo: string;
  codigo: string;
}
const units = () => textsIn<keyof Unit>('listaEquipos');

const saidOf = ({ modelo, codigo }: Unit) => joined(modelo, codigo);
/** By what a unit is chosen, where the list has no number of it. */
const choiceOf = (unit: Unit) => unit.id_equipo || saidOf(unit);

/** A customer's units, where the list says whose they are. */
const ofCustomer = (customer?: string) => (unit: Unit) => !unit.id_cliente || unit.id_cliente === customer;

/**
 * Finds the unit again by the same value the options were built with. If two units share that
 * value the last one counts, and a list that cannot be loaded gives undefined, so the ticket can
 * still be saved without a unit.
 */
const chosenUnit = async ({ modelo_equipo, id_cliente }: OpenPage['values']) =>
  (await units().catch(() => [])).filter(ofCustomer(id_cliente)).findLast((unit) => choiceOf(unit) === modelo_equipo);

/** A unit of another customer is no longer chosen. */
const unit = fromList({
  ...choice('Equipo:', 'id_equipo', {}),
  load: units,
  // The options depend on the customer, so the choice is built anew at each drawing. A value that
  // is not among the customer's units is hidden by drawing with empty values; the page keeps it,
  // which is why `chosenUnit` applies the same filter on saving.
  draw(id, page, listed) {
    const own = (listed as Unit[]).filter(ofCustomer(page.values.id_cliente));
    const options = own.map((unit) => [choiceOf(unit), saidOf(unit)] as const);
    const values = own.some((unit) => choiceOf(unit) === page.values[id]) ? page.values : {};
    return choice('Equipo:', 'id_equipo', options).draw(id, { ...page, values });
  },
});

const levels = ['Alta', 'Media', 'Baja'];
/**
 * Input ids and columns differ in places: the input `modelo_equipo` belongs to the column
 * `id_equipo` and holds the value from `choiceOf`, not a model. The save below therefore looks the
 * unit up and builds its row by hand.
 */
const problem = entry(levantar_tickets_halcyra, {
  id_cliente: noted('id_cliente'),
  nombre_cliente: noted('nombre_local'),
  modelo_equipo: unit,
  criticidad: choice('Criticidad:', 'criticidad', levels),
  descripcion_ticket: longText('Descripción del problema:', 'descripcion'),
  imagenC: photo('Fotografía:', 'fotografia_evidencia'),
});

const fnGuardarTicketHalcyra: Operation = async (page) => {
  const { report, values } = page;
  // The id is what counts here, since the unit is looked up by it and the ticket is stored with
  // it; a name alone is not enough.
  if (!values.id_cliente) return refuse(page, 'id_cliente', 'Por favor selecciona un cliente de la lista', 'Alto');
  // During a visit the customer is there by itself.
  if (!page.isBegun(problem)) return refuse(page, 'descripcion_ticket', 'Describe el problema del equipo', 'Alto');
  // A unit that the list gives without a number, such as model "M" with code "7", is stored with
  // `id_equipo` "0" and its model and code filled. With no unit found, `id_equipo` is "0" too and
  // the other two are empty.
  const unit = await chosenUnit(values);
  const codigo_equipo = unit?.codigo ?? '';
  const { criticidad = '', descripcion_ticket = '' } = values;
  const ticket = {
    id_cliente: values.id_cliente,
    nombre_local: values.nombre_cliente ?? '',
    id_equipo: unit?.id_equipo || '0',
    modelo_equipo: unit?.modelo ?? '',
    codigo_equipo,
    criticidad,
    descripcion: descripcion_ticket,
    fotografia_evidencia: values.imagenC ?? '',
    fecha_levanta: platformDateTime(),
    usuario: store.read('id_usuario'),
    ...WAITING,
  };
  // Filled in by `write` and read by `tickets.send`, so the store has to be awaited before
  // anything is sent.
  let id_dato = 0;
  async function write(tx: Transaction) {
    const [kept] = await tx
      .insert(levantar_tickets_halcyra)
      .values(ticket)
      .returning({ key: levantar_tickets_halcyra.id_dato });
    id_dato = kept!.key;
    // `id_ticket` stays empty until the server has given a code; until then `id_dato` is the one
    // way to find this row and complete it.
    const named = { id_dato, id_ticket: '', descripcion_ticket, criticidad, codigo_equipo, estado: 0, seccion: RAISED };
    // From the home screen there is no report, and the queued row is then all that is written.
    if (report) await addRow(tx, tickets_halcyra, report, named);
  }
  // The used inputs and the new rows are handed over in a single store. That way the form is not
  // emptied without the ticket, nor left filled to be saved a second time.
  await page.store(() => ({ ...usedUp(Object.keys(problem.inputs), values), write }));
  await page.reload();
  if (online()) return tickets.send(id_dato);
  const waits =
    'No cuentas con conexión a internet, pero tu solicitud quedará en espera para poder enviarlo nuevamente';
  say('info', waits, 'Lo siento');
};

/** No report names a ticket that was taken out of the queue. */
const removeOrphans = () => {
  // A subquery and not a result: it runs as part of the delete, which therefore compares with the
  // queue as it is at that moment.
  const left = db.select({ key: levantar_tickets_halcyra.id_dato }).from(levantar_tickets_halcyra);
  // The test for null is essential. In SQL, NOT IN over an empty set is true even for null, so
  // with an empty queue the delete would otherwise also take tickets that already have their code
  // and those assigned to a visit.
  return db
    .delete(tickets_halcyra)
    .where(and(isNotNull(tickets_halcyra.id_dato), notInArray(tickets_halcyra.id_dato, left)));
};

/**
 * `customer` must put `id_cliente` and `nombre_cliente` into the page's values, because the choice
 * of units and the save both read them there.
 */
const ticketPage = (title: string, customer: AnyBlock): Page =>
  page(
    title,
    viewing(removeOrphans),
    customer,
    problem,
    button('Levantar ticket', fnGuardarTicketHalcyra),
    heading('Tickets por enviar'),
    tickets.waiting('Levantar Ticket', {
      id: 'body_tickets',
      where: WAITING,
      newestFirst: true,
      photo: 'fotografia_evidencia',
      texts: { Local: 'nombre_local', Equipo: 'modelo_equipo', Problema: 'descripcion' },
    }),
  );

/** The list has a customer's site once for each of its orders. */
async function sites(): Promise<Entry[]> {
  const orders = await textsIn<'IdCliente' | 'razon_social' | 'nombre_local' | 'direccion'>('clientes');
  // Missing names become empty texts, so that a customer without `nombre_local` is labelled with
  // `razon_social` alone and not with the word "undefined".
  const entries = orders.map(({ IdCliente: id, razon_social = '', nombre_local = '', direccion }) => ({
    id,
    nombre_local,
    direccion,
    name: `${razon_social} ${nombre_local}`.trim(),
  }));
  // Entries that agree in id, both names and address after `comparable` fall together, and the
  // last of them is kept. Two orders for one site give one entry; the same customer at another
  // address keeps a second.
  return [...new Map(entries.map((site) => [comparable(Object.values(site).join()), site])).values()];
}
export const levantar_ticket_halcyra = ticketPage(
  'Reportar problema',
  search('nombre_cliente', 'Cliente:', {
    entries: sites,
    fills: { nombre_cliente: 'nombre_local', id_cliente: 'id' },
    apart: ['direccion'],
    placeholder: 'Seleccionar Cliente...',
  }),
);

/**
 * Takes the place of the search during a visit. The id comes from the visit's own row and the name
 * from the general data, so a corrected `local` is the one shown and stored with the ticket. Both
 * go under the ids that the search fills, which lets the same save serve both pages.
 */
const visited: AnyBlock = {
  async load(page) {
    const visit = await readRow(cedulas_general, page.report, ['id_cliente']);
    const site = await readRow(datos_generales_halcyra, page.report, ['local']);
    page.show('id_cliente', visit?.id_cliente);
    page.show('nombre_cliente', site?.local);
  },
  draw: ({ values }) => facts([['Local:', values.nombre_cliente ?? '']]),
};

/** The same during a visit. */
export const levantarTicketVisita = ticketPage('Levantar ticket', visited);
