import { html, nothing } from 'lit-html';
import { dayOf, written } from '../kit/data/dates';
import { figures } from '../kit/lists/answers';
import { reason } from '../kit/page/dialogs';
import { eachOf } from '../kit/page/fetched';
import { icon, icons } from '../kit/page/icons';
import type { Drawing, OpenPage } from '../kit/page/page';
import { clientSelected, type Look, type Programme, type Visit } from '../kit/programme/programme';
import { detailsOf, monthFrom, visitsFrom } from '../kit/programme/visits';
import { signedInTenant } from '../tenants';
import { orKept } from './kept-visits';

/** The programme of every company that declares nothing else. */
const usual = {
  month: monthFrom('product', '/app/RutasVantu.php'),
  visits: visitsFrom('product', '/app/getVisitas.php', '/app/getVisitas_dev.php'),
  details: detailsOf,
  look: ({ realizada }: Visit): Look => ({ colour: realizada === '1' ? '#4caf50' : '#e91e63', open: true }),
  shows: {
    Cliente: 'nombre_comercial',
    'Orden de servicio': 'orden_servicio',
    Servicio: 'tipo_servicio',
    Horario: 'horario_programado',
    Dirección: 'direccion',
    Contacto: 'contacto',
    Teléfono: 'telefono',
    Descripción: 'descripcion',
  },
} satisfies Programme;

const declared: Programme & Required<Pick<Programme, keyof typeof usual>> = {
  ...usual,
  ...(await signedInTenant()).programme,
};

/** The programme as the signed-in worker's company has it. */
export const programme = declared.kept ? { ...declared, ...orKept(declared.kept, declared) } : declared;

interface Listed {
  visit: Visit;
  look: Look;
}

/** Visits as they look: as everywhere, until a server has told how their orders stand. */
export const withLooks = (page: OpenPage, visits: Visit[]): Listed[] =>
  visits.map((visit) => {
    const listed: Listed = { visit, look: usual.look(visit) };
    const found = async () => Object.assign(listed, { look: await programme.look(visit) });
    found().then(page.redraw, (error) => console.warn(reason(error)));
    return listed;
  });

/** The visits of one day, or of all days between two. Orders that are no visit yet join them when they come. */
export async function* visitsOn(page: OpenPage, first: Date, last?: Date) {
  const { orders } = programme;
  let visits: Visit[] = [];
  // As long as there may be orders, nobody can say that there is nothing.
  for await (visits of eachOf(programme.visits(first, last)))
    if (visits.length || !orders) yield withLooks(page, visits);
  if (!orders) return;
  const known = new Set(visits.map(({ orden_servicio }) => orden_servicio));
  const others = await orders(first, last).catch((error) => {
    console.warn(reason(error));
    return [];
  });
  const isNew = ({ orden_servicio }: Visit) => !orden_servicio || !known.has(orden_servicio);
  yield withLooks(page, [...visits, ...others.filter(isNew)]);
}

/** Visits of which one can be chosen; those of the day that is in view need no date. */
export const visitList = (visits: Listed[], inView?: Date): Drawing => html`
  <ul class="lines" id="calendar-items">
    ${visits.map(
      ({ visit, look }) => html`
        <li class="visit">
          <i .style=${`background: ${look.colour}`}></i>
          <button type="button" class="row" ?disabled=${!look.open} @click=${() => clientSelected(visit, programme.customer)}>
            <span>${visit.nombreCliente}<small>${visit.orden_servicio}</small></span>
            ${Number(dayOf(visit.fecha ?? '')) === Number(inView) ? nothing : html`<time>${written(visit.fecha ?? '')}</time>`}
            ${visit.realizada === '1' ? icon(icons.success) : nothing}
          </button>
        </li>`,
    )}
  </ul>
  ${visits.length ? nothing : html`<p class="none" id="text_nohay">No hay visitas programadas.</p>`}`;

/** How many visits a month has; of some companies' nobody knows how many are done. */
export const counts = (month: string, programmed: string, done: string, missing: string): Drawing => html`
  <h2 id="table-title">RESUMEN TOTAL - ${month.toUpperCase()}</h2>
  ${figures([
    ['Total programadas', programmed, 'TotalC'],
    ...(done ? [['Total realizadas', done, 'RelizadasC'] as const] : []),
    ['Visitas faltantes', missing, 'FaltantesC'],
  ])}`;
