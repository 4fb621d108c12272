import { html, nothing } from 'lit-html';
import { locates, sayNoPosition } from '../kit/inputs/place';
import { known } from '../kit/lists/answers';
import { run } from '../kit/page/button';
import { fetched } from '../kit/page/fetched';
import { type Drawing, type OpenPage, page } from '../kit/page/page';
import { type Chosen, handOver, type Visit } from '../kit/programme/programme';
import type { HomeEntry } from '../kit/report/tenant';
import { store } from '../platform/store';
import { signedInTenant } from '../tenants';
import { open } from './panel';
import { own, takes } from './programme';

const startButton = (visit: Visit, page: OpenPage): Drawing => html`
  <button type="button" class="primary wide" @click=${() => run(page, () => own.start?.(visit, page))}>
    Iniciar visita
  </button>`;

/** Where the programme starts no report, the worker begins one as always, and looks for this customer there. */
const startAnew = (arrival: HomeEntry['open']): Drawing => html`
  <p class="none">Para registrar esta visita, busca a este cliente en una nueva cédula.</p>
  <button type="button" class="primary wide" @click=${() => open({ open: arrival })}>Nueva Cédula</button>`;

const done = html`<p class="none">Esta visita ya se realizó.</p>`;

const none = ({ values }: OpenPage) =>
  html`<p class="none">${values.id_cliente ? 'No hay visitas programadas.' : 'Elige una visita en el programa.'}</p>`;

const { start: arrival } = await signedInTenant();

/** What is known of the chosen visit, and the way into its report. */
const visitPage = page(
  'Detalles de Visitas',
  takes(...handOver),
  locates(sayNoPosition),
  fetched(
    async ({ values }) => {
      const visits = values.id_cliente ? await own.details(values as Chosen) : [];
      const isChosen = (visit: Visit) => visit.orden_servicio === store.read('orden_servicio');
      return (
        visits
          .sort((one, other) => Number(isChosen(other)) - Number(isChosen(one)))
          // The list has said whether it was done; not every server says so here.
          .map((visit) => (isChosen(visit) ? { realizada: store.read('realizada'), ...visit } : visit))
      );
    },
    (visits, page) => html`
      <div id="visitsContainer">
        ${visits.map((visit) => [
          known(visit, own.shows),
          visit.realizada === '1'
            ? done
            : own.start
              ? startButton(visit, page)
              : arrival
                ? startAnew(arrival)
                : nothing,
        ])}
        ${visits.length ? nothing : none(page)}
      </div>`,
  ),
);

export { visitPage as 'calendar-page' };
