import { mdiSend } from '@mdi/js';
import { html } from 'lit-html';
import { date } from '../../kit/data/dates';
import { changeRow, readRow, readRows } from '../../kit/data/rows';
import { entry, inputs, longText, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button, heading, lineButton } from '../../kit/page/button';
import { reason, say, sayFirst } from '../../kit/page/dialogs';
import { forgetDrafts } from '../../kit/page/drafts';
import { fetched } from '../../kit/page/fetched';
import { fromLists } from '../../kit/page/from-lists';
import { icon, icons } from '../../kit/page/icons';
import { type OpenPage, type Operation, type Page, page, viewing } from '../../kit/page/page';
import { addressOf, go, goHome } from '../../kit/page/router';
import { asVisits } from '../../kit/programme/visits';
import { refuse } from '../../kit/report/checks';
import { db, transaction } from '../../platform/database';
import { online } from '../../platform/network';
import { post, query } from '../../platform/servers';
import { store } from '../../platform/store';
import { ownSite } from './site';
import { tickets_limpieza_cliente } from './tables';

/*
 * What customers ask for at once. It belongs to the site, not to a report.
 */
const SCRIPTS = '/ZRT2/app/pelmo2';
const WAITING = { estado: 1 };

const siteNumber = async () => String((await ownSite())?.id_sitio ?? '');

const ofSite = fetched(
  async () =>
    asVisits(
      await query('main', `${SCRIPTS}/mostrarTicketCliente.php`, { id_sitio: await siteNumber(), cerrar: 'No' }),
    ),
  (tickets) => html`
    <ul class="lines" id="lista_tickets">
      ${tickets.map(
        ({ id_ticket = '', nomenclatura = '', nombre_sitio, fecha_levanta, fecha_cierre }) => html`
          <li>
            <button type="button" class="row" ?disabled=${fecha_cierre} @click=${() => fnViewTicket({ id_ticket, nomenclatura })}>
              <span>
                Ticket: ${nomenclatura}
                <small>sitio: ${nombre_sitio}</small>
                <small>${fecha_cierre ? `Cerrado - ${fecha_cierre}` : `Abierto - ${fecha_levanta}`}</small>
              </span>
              <small>Ver Ticket</small>
              ${icon(icons.chevron)}
            </button>
          </li>`,
      )}
    </ul>
    ${tickets.length ? '' : html`<p class="none" id="sin_tickets">Sin tickets</p>`}`,
);

/** Hands a request over to the server. Whatever goes wrong, it goes on waiting on the phone. */
const raise =
  (key: number): Operation =>
  async (page) => {
    const warn = (text: string, title = 'Lo siento') => say('warning', text, title);
    if (!online())
      return warn(
        'No cuentas con conexión a internet, pero tu solicitud quedará en espera para poder enviarlo nuevamente',
      );
    const request = await readRow(
      tickets_limpieza_cliente,
      page.report,
      ['solicitud', 'observaciones', 'fotografia_antes', 'fecha_levanta', 'id_sitio'],
      { id_dato: key },
    );
    const { solicitud, observaciones, fotografia_antes, ...raised } = request!;
    const ticket = {
      solicitud,
      observaciones,
      fotografia_antes,
      id_usuario_levanta: store.read('id_usuario'),
      ...raised,
    };
    const form = { datos_tickets: JSON.stringify([ticket]) };
    const reply = await post('main', `${SCRIPTS}/guardarTicketCliente.php`, form).catch(() => undefined);
    if (reply === undefined) return warn('Se ha perdido la comunicación con el servidor, intenta más tarde', '¡Upss!');
    const [name = ''] = reply.split('._.');
    if (!name.includes('TKC')) return warn('Algo salio mal al enviar la información');
    await changeRow(db, tickets_limpieza_cliente, key, { estado: 2 });
    say('success', `Se levanto el ticket # ${name} correctamente`, 'OK');
    ofSite.ask(page);
  };

const raiseLast: Operation = async (page) => {
  const waiting = await readRows(tickets_limpieza_cliente, page.report, ['id_dato'], WAITING);
  await raise(waiting.at(-1)!.id_dato)(page);
  await page.reload();
};

const request = entry(tickets_limpieza_cliente, {
  solicitud: text('Solicitud:', 'solicitud'),
  observaciones: longText('Observaciones:', 'observaciones'),
  imagenC: photo('Fotografía:', 'fotografia_antes'),
});
export const fnGetUpTicket = save(request, {
  requires: 'all',
  titled: 'Alto',
  missing: 'Necesitas llenar todos los campos',
  sets: ({ values }) => ({ ...WAITING, fecha_levanta: date(), id_sitio: values.id_sitio }),
  says: '',
  next: raiseLast,
});

const send = (key: number, page: OpenPage) =>
  lineButton(page, 'Levantar Ticket', mdiSend, async () => {
    await raise(key)(page);
    await page.reload();
  });

export const ticketsLimpiezaClientesPelmo2 = page(
  'Tickets de limpieza',
  fromLists(
    viewing(async (page) => page.show('id_sitio', await siteNumber())),
    request,
    button('Levantar Ticket', fnGetUpTicket),
  ),
  heading('En espera'),
  list(tickets_limpieza_cliente, {
    id: 'body_tickets',
    newestFirst: true,
    where: WAITING,
    photo: 'fotografia_antes',
    texts: { Solicitud: 'solicitud', Observaciones: 'observaciones', Fecha: 'fecha_levanta' },
    tool: ({ id_dato }, page) => send(id_dato!, page),
  }),
  heading('Tickets del sitio'),
  ofSite,
);

// Closing one

const fnViewTicket = (ticket: { id_ticket: string; nomenclatura: string }) => go('cerrarTicketClientePelmo2', ticket);

export const fnCloseTicketClientPelmo2: Operation = async (page) => {
  const { comentario_general, imagenC } = page.values;
  if (!online())
    return say('warning', 'Asegurate de tener conexión a internet para poder cerrar el ticket', 'Lo siento');
  if (!comentario_general)
    return refuse(page, 'comentario_general', 'Debes de llenar el campo de comentario general', 'Alto');
  if (!imagenC) return refuse(page, 'imagenC', 'Debes de tomar la fotografía', 'Alto');
  const form = {
    id_ticket: page.about.id_ticket ?? '',
    id_usuario_atiende: store.read('id_usuario'),
    fecha_cierre: date(),
    comentario_general,
    fotografia_despues: imagenC,
  };
  let reply: string;
  try {
    reply = await post('main', `${SCRIPTS}/cerrarTicketLimpiezaCliente.php`, form);
  } catch (error) {
    return say('error', reason(error), 'Error');
  }
  if (reply.split('._.')[0] !== 'OK')
    return say('warning', 'Se ha producido un error, por favor intentalo más tarde', 'Error');
  const pagina = addressOf(cerrarTicketClientePelmo2, page.about);
  await transaction((tx) => forgetDrafts(tx, page.report, { pagina }));
  await sayFirst('success', 'Se ha cerrado el ticket', 'Ticket Actualizado');
  return goHome();
};

export const cerrarTicketClientePelmo2: Page = page(
  'Cerrar ticket',
  heading(({ about }) => about.nomenclatura ?? ''),
  inputs({ comentario_general: longText('Comentario general:'), imagenC: photo('Fotografía después:') }),
  button('Cerrar ticket', fnCloseTicketClientPelmo2),
);
