/*
 * Lists the machine tickets of all sites for a span of days, shows one in full, and closes it. The
 * list is fetched by days and then narrowed by site on the phone. Opening a ticket passes on only
 * its id_cedula, and the detail page fetches the rest. The end of a closing, `ticketClosed`, is
 * shared with the customers' cleaning tickets.
 */
import { html } from 'lit-html';
import { inputDay } from '../../kit/data/dates';
import { asTexts, comparable, joined } from '../../kit/data/text';
import { day, inputs, text } from '../../kit/entries/fields';
import { factsOf } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import type { Message } from '../../kit/page/dialogs';
import { fetched } from '../../kit/page/fetched';
import { icon, icons } from '../../kit/page/icons';
import { sendOnce } from '../../kit/page/outgoing';
import { beside, type OpenPage, type Operation, opening, page } from '../../kit/page/page';
import { go, goHome } from '../../kit/page/router';
import { post, query } from '../../platform/servers';

const SCRIPTS = '/ZRT2/app/pelmo2';

/** A machine's ticket as the company keeps it. */
export type Ticket = Record<string, string>;

/** What is told of one, by its labels. */
export const told = {
  Sitio: 'sitio',
  Folio: 'folio',
  Máquina: 'nombre_maquina',
  Serie: 'no_serie',
  Tipo: 'tipo_ticket',
  Comentarios: 'comentarios',
  Fecha: 'fecha_registro',
  Fotografía: 'foto_ticket',
};

/**
 * Only id_cedula travels to the page; a ticket without one is opened with an empty id.
 */
const viewTicket = ({ id_cedula = '' }: Ticket) => go('verTicketMaquinaria', { id_cedula });

/** The tickets of all sites between two days; the page shows those of the sites that the worker asks for. */
const ofAll = fetched<Ticket[]>(
  async ({ values: { desde = '', hasta = '' } }) => {
    // With either day missing the server isn't asked, and the drawing below tells the worker to
    // enter a span.
    if (!desde || !hasta) return [];
    // The server takes the span as one text: the dashes within each day become slashes, and ' - '
    // joins the two days.
    const rangoFecha = [desde, hasta].map((day) => day.replaceAll('-', '/')).join(' - ');
    return asTexts(await query('main', `${SCRIPTS}/getTicketsMaquinaria.php`, { rangoFecha }));
  },
  (tickets, { values: { sitio = '', desde, hasta } }) => {
    if (!desde || !hasta) return html`<p class="none">Debe ingresar un rango de fechas</p>`;
    // An empty site matches every ticket, since any text includes the empty one. `comparable` is
    // applied to both sides, so they are compared in the same form.
    const wanted = comparable(sitio);
    const found = tickets.filter((ticket) => comparable(ticket.sitio ?? '').includes(wanted));
    // The wording depends on whether a site was typed: a site without matches, or no tickets at
    // all.
    if (!found.length) return html`<p class="none">${wanted ? 'Sitio NO Encontrado' : 'No hay tickets'}</p>`;
    return html`
      <ul class="lines">
        ${found.map(
          (ticket) => html`
            <li>
              <button type="button" class="row" @click=${() => viewTicket(ticket)}>
                <span>${ticket.sitio}<small>${joined(ticket.folio, ticket.nombre_maquina)}</small></span>
                ${icon(icons.chevron)}
              </button>
            </li>`,
        )}
      </ul>`;
  },
);

/**
 * Cuts off the two digits of the day and puts 01 in their place, so a day ending in -17 becomes
 * one ending in -01.
 */
const firstOfMonth = () => `${inputDay().slice(0, -2)}01`;

/**
 * Either day asks the server again. The site input lacks this, because it only narrows what has
 * already been fetched.
 */
const asks = { opens: (page: OpenPage) => ofAll.ask(page) };

export const ticketsMaquinaria = page(
  'Tickets Maquinaria',
  opening((page: OpenPage) => {
    // Both days are set on opening, so the list begins with the current month up to today.
    page.show('desde', firstOfMonth());
    page.show('hasta', inputDay());
  }),
  beside(inputs({ desde: { ...day('Desde:'), ...asks }, hasta: { ...day('Hasta:'), ...asks } })),
  inputs({ sitio: text('Sitio:') }),
  ofAll,
);

/** Only what the server has told of can be closed. */
const ticket = fetched<Ticket | undefined>(
  async ({ about: { id_cedula = '' } }) =>
    asTexts(await query('main', `${SCRIPTS}/getDataTicketMaquinaria.php`, { id_cedula }))[0],
  (ticket, page) =>
    ticket?.id_ticket
      ? [factsOf(ticket, told), page.draw(button('Cerrar ticket', closeTicket(ticket.id_ticket)))]
      : html`<p class="none">No hay datos para mostrar</p>`,
);

/** Whoever has gone on to something else meanwhile stays there. */
export async function ticketClosed({ signal }: OpenPage): Promise<Message> {
  // The flag is read after the server has answered, so it tells whether the page was left during
  // the wait. The message is returned either way.
  if (!signal.aborted) await goHome();
  return ['success', 'Se ha cerrado el ticket', 'Ticket Actualizado'];
}

/**
 * Closing goes by id_ticket, which comes from the fetched row, not by the id_cedula in the page's
 * address.
 */
export const closeTicket =
  (id_ticket: string): Operation =>
  (page) => {
    // A post that fails throws before ticketClosed, so the worker stays on the ticket and isn't
    // told that it was closed.
    const close = async () => {
      await post('main', `${SCRIPTS}/cerrarTicketMaquinaria.php`, { id_ticket });
      return ticketClosed(page);
    };
    return sendOnce(`ticket de maquinaria ${id_ticket}`, close, 'Cerrando');
  };

/**
 * A row without id_ticket, or no row at all, gives the text for no data and no button to close.
 */
export const verTicketMaquinaria = page('Reporte ticket de maquinaria', ticket);
