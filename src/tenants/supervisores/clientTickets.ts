/*
 * Raises cleaning tickets for the worker's own site and closes them again. A new request is stored
 * on the phone with estado 1, then handed to `requests`, which posts it and moves it to estado 2
 * once the server has answered with a ticket name. The list of the site's tickets comes from the
 * server, and pressing an open one leads to the closing page with its id and name. Closing is
 * posted straight from that page and isn't stored for later, so it needs a connection.
 */
import { eq } from 'drizzle-orm';
import { html } from 'lit-html';
import { date, written } from '../../kit/data/dates';
import { changeRow, readRow, readRows } from '../../kit/data/rows';
import { asTexts } from '../../kit/data/text';
import { entry, inputs, longText, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { sentAlone } from '../../kit/lists/waiting';
import { button, heading } from '../../kit/page/button';
import { type Message, say } from '../../kit/page/dialogs';
import { forgetDrafts } from '../../kit/page/drafts';
import { fetched } from '../../kit/page/fetched';
import { fromLists } from '../../kit/page/from-lists';
import { icon, icons } from '../../kit/page/icons';
import { sendOnce } from '../../kit/page/outgoing';
import { type AnyBlock, type Operation, type Page, page, viewing } from '../../kit/page/page';
import { addressOf, go } from '../../kit/page/router';
import { refuse, tooShort } from '../../kit/report/checks';
import type { Kept } from '../../kit/report/tenant';
import { db, transaction } from '../../platform/database';
import { online } from '../../platform/network';
import { post, query } from '../../platform/servers';
import { store } from '../../platform/store';
import { ticketClosed } from './machineTickets';
import { ownSite } from './site';
import { tickets_limpieza_cliente } from './tables';

/*
 * What customers ask for at once. It belongs to the site, not to a report.
 */
const SCRIPTS = '/ZRT2/app/pelmo2';
/**
 * The same object filters the waiting rows and fills new ones, so a fresh request is bound to turn
 * up in the waiting list.
 */
const WAITING = { estado: 1 };
const SENT = { estado: 2 };

/**
 * These rows are read under report 0, as they are when one is sent.
 */
export const waitingRequests = () => readRows(tickets_limpieza_cliente, 0, ['id_dato'], WAITING);
/**
 * Only rows that reached estado 2 count as sent here, so a request still at estado 1 doesn't
 * match. The day is the one on which the request was raised.
 */
export const sentRequests: Kept = {
  table: tickets_limpieza_cliente,
  sent: eq(tickets_limpieza_cliente.estado, SENT.estado),
  day: tickets_limpieza_cliente.fecha_levanta,
};

/**
 * Without an own site this gives an empty text instead of undefined, so callers can send or show
 * it as a string.
 */
const siteNumber = async () => (await ownSite())?.id_sitio ?? '';

/**
 * A ticket with a fecha_cierre is written as closed and its button is disabled, so only open ones
 * lead to the closing page. fnViewTicket is declared further down, which works because it is first
 * used on a click.
 */
const ofSite = fetched(
  async () =>
    asTexts(await query('main', `${SCRIPTS}/mostrarTicketCliente.php`, { id_sitio: await siteNumber(), cerrar: 'No' })),
  (tickets) => html`
    <ul class="lines" id="lista_tickets">
      ${tickets.map(
        ({ id_ticket = '', nomenclatura = '', nombre_sitio, fecha_levanta = '', fecha_cierre }) => html`
          <li>
            <button type="button" class="row" ?disabled=${fecha_cierre} @click=${() => fnViewTicket({ id_ticket, nomenclatura })}>
              <span>
                Ticket: ${nomenclatura}
                <small>sitio: ${nombre_sitio}</small>
                <small>${fecha_cierre ? `Cerrado - ${written(fecha_cierre)}` : `Abierto - ${written(fecha_levanta)}`}</small>
              </span>
              <small>Ver Ticket</small>
              ${icon(icons.chevron)}
            </button>
          </li>`,
      )}
    </ul>
    ${tickets.length ? '' : html`<p class="none" id="sin_tickets">Sin tickets</p>`}`,
);

/** What was raised or closed meanwhile changes them. */
const current: AnyBlock = {
  ...ofSite,
  // Replaces the load of `ofSite` so that the list is asked for again. The request isn't returned,
  // so awaiting this load doesn't wait for the server.
  load(page) {
    ofSite.ask(page);
  },
};

const OFFLINE =
  'No cuentas con conexión a internet, pero tu solicitud quedará en espera para poder enviarlo nuevamente';
const LOST = 'Se ha perdido la comunicación con el servidor, intenta más tarde';

/** Each request is handed over at once. Whatever goes wrong, it goes on waiting on the phone. */
const requests = sentAlone(tickets_limpieza_cliente, async (id_dato) => {
  if (!online()) return ['warning', OFFLINE, 'Lo siento'];
  // The photo is read here, for the one row being sent.
  const columns = ['solicitud', 'observaciones', 'fotografia_antes', 'fecha_levanta', 'id_sitio'] as const;
  const request = await readRow(tickets_limpieza_cliente, 0, columns, { id_dato });
  const { solicitud, observaciones, fotografia_antes, ...raised } = request!;
  // The user is read when the request is sent, not when it is raised, since the row doesn't hold
  // it.
  const id_usuario_levanta = store.read('id_usuario');
  const ticket = { solicitud, observaciones, fotografia_antes, id_usuario_levanta, ...raised };
  const form = { datos_tickets: JSON.stringify([ticket]) };
  // A failed post becomes undefined, which keeps it apart from an empty reply: that one goes on to
  // the check of the name.
  const reply = await post('main', `${SCRIPTS}/guardarTicketCliente.php`, form).catch(() => undefined);
  if (reply === undefined) return ['warning', LOST, '¡Upss!'];
  // The parts of a reply are split by `._.`, and the first is the ticket's name. `TKC7._.x` gives
  // `TKC7`; a reply without the separator is taken whole and refused unless it contains TKC.
  const [name = ''] = reply.split('._.');
  if (!name.includes('TKC')) return ['warning', 'Algo salio mal al enviar la información', 'Lo siento'];
  // Every return above leaves estado at 1, which is what keeps the row among the waiting ones. It
  // may change only after the name was checked.
  await changeRow(db, tickets_limpieza_cliente, id_dato, SENT);
  return ['success', `Se levanto el ticket # ${name} correctamente`, 'OK'];
});

const request = entry(tickets_limpieza_cliente, {
  solicitud: text('Solicitud:', 'solicitud'),
  observaciones: longText('Observaciones:', 'observaciones'),
  imagenC: photo('Fotografía:', 'fotografia_antes'),
});
export const fnGetUpTicket = save(request, {
  requires: 'all',
  titled: 'Alto',
  missing: 'Necesitas llenar todos los campos',
  // id_sitio isn't an input: the page puts it among its values when viewed, and it is copied from
  // there.
  sets: ({ values }) => ({ ...WAITING, fecha_levanta: date(), id_sitio: values.id_sitio }),
  says: '',
  // The row just saved is taken to be the last of the waiting ones, so this relies on rows being
  // read in the order they were stored. Sending isn't awaited.
  async next() {
    requests.send((await waitingRequests()).at(-1)!.id_dato);
  },
});

export const ticketsLimpiezaClientesPelmo2 = page(
  'Tickets de limpieza',
  fromLists(
    viewing(async (page) => page.show('id_sitio', await siteNumber())),
    request,
    button('Levantar Ticket', fnGetUpTicket),
  ),
  heading('En espera'),
  requests.waiting('Levantar Ticket', {
    id: 'body_tickets',
    newestFirst: true,
    where: WAITING,
    photo: 'fotografia_antes',
    texts: { Solicitud: 'solicitud', Observaciones: 'observaciones', Fecha: 'fecha_levanta' },
  }),
  heading('Tickets del sitio'),
  current,
);

// Closing one

const fnViewTicket = (ticket: { id_ticket: string; nomenclatura: string }) => go('cerrarTicketClientePelmo2', ticket);

const lacking = tooShort({
  comentario_general: [1, 'Debes de llenar el campo de comentario general'],
  imagenC: [1, 'Debes de tomar la fotografía'],
});
export const fnCloseTicketClientPelmo2: Operation = async (page) => {
  // Nothing is stored for a closing without connection, so it is refused before the inputs are
  // checked.
  if (!online())
    return say('warning', 'Asegurate de tener conexión a internet para poder cerrar el ticket', 'Lo siento');
  const lacks = lacking(page);
  if (lacks) return refuse(page, ...lacks, 'Alto');
  const { comentario_general = '', imagenC = '' } = page.values;
  const { id_ticket = '' } = page.about;
  // The values are gathered before sending, so later typing doesn't change what goes out. The
  // photo is imagenC on the page and fotografia_despues for the server.
  const form = {
    id_ticket,
    id_usuario_atiende: store.read('id_usuario'),
    fecha_cierre: date(),
    comentario_general,
    fotografia_despues: imagenC,
  };
  const close = async (): Promise<Message> => {
    const reply = await post('main', `${SCRIPTS}/cerrarTicketLimpiezaCliente.php`, form);
    // The first part must be exactly `OK`; any other reply leaves the ticket page and its drafts
    // as they are.
    if (reply.split('._.')[0] !== 'OK')
      return ['warning', 'Se ha producido un error, por favor intentalo más tarde', 'Error'];
    // The address includes what the page is about, so only the drafts of this ticket's page are
    // forgotten. They go before ticketClosed, which may leave the page.
    const pagina = addressOf(cerrarTicketClientePelmo2, page.about);
    await transaction((tx) => forgetDrafts(tx, page.report, { pagina }));
    return ticketClosed(page);
  };
  // The key carries the ticket's id, so closing one ticket isn't confused with closing another.
  await sendOnce(`ticket ${id_ticket}`, close, 'Cerrando');
};

export const cerrarTicketClientePelmo2: Page = page(
  'Cerrar ticket',
  heading(({ about }) => about.nomenclatura ?? ''),
  inputs({ comentario_general: longText('Comentario general:'), imagenC: photo('Fotografía después:') }),
  button('Cerrar ticket', fnCloseTicketClientPelmo2),
);
