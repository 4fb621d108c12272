import { html, nothing } from 'lit-html';
import { locates, sayNoPosition } from '../kit/inputs/place';
import { factsOf } from '../kit/lists/answers';
import { run } from '../kit/page/button';
import { eachOf, fetched } from '../kit/page/fetched';
import { type Drawing, type OpenPage, page } from '../kit/page/page';
import type { Chosen, Visit } from '../kit/programme/programme';
import type { HomeEntry } from '../kit/report/tenant';
import { signedInTenant } from '../tenants';
import { openEntry } from './panel';
import { programme } from './programme';

const startButton = (visit: Visit, page: OpenPage): Drawing => html`
  <button type="button" class="primary wide" @click=${() => run(page, () => programme.start?.(visit, page))}>
    Iniciar visita
  </button>`;

/** Where the programme starts no report, the worker begins one as always, and looks for this customer there. */
const startAnew = (arrival: HomeEntry['open']): Drawing => html`
  <p class="none">Para registrar esta visita, busca a este cliente en una nueva cédula.</p>
  <button type="button" class="primary wide" @click=${() => openEntry({ open: arrival })}>Nueva Cédula</button>`;

const done = html`<p class="none">Esta visita ya se realizó.</p>`;

const { start: arrival } = await signedInTenant();

/** What is known of the chosen visit, and the way into its report. */
const visitPage = page(
  'Detalles de Visitas',
  locates(sayNoPosition),
  fetched(
    async function* ({ about }) {
      const isChosen = ({ orden_servicio = '' }: Visit) => orden_servicio === about.orden_servicio;
      for await (const visits of eachOf(programme.details(about as Chosen))) {
        const [chosen, another] = visits.length > 1 ? visits.filter(isChosen) : visits;
        // The list has said so of one that was done; not every server does here. Of several without a number it may have meant any.
        if (chosen && !another && about.realizada === '1') chosen.realizada = '1';
        // Nor does every server name the customer once more.
        for (const visit of visits) visit.nombre_comercial ||= about.nombreCliente ?? '';
        yield visits.sort((one, other) => Number(isChosen(other)) - Number(isChosen(one)));
      }
    },
    (visits, page) => html`
      <div id="visitsContainer">
        ${visits.map((visit) => [
          factsOf(visit, programme.shows),
          visit.realizada === '1'
            ? done
            : programme.start
              ? startButton(visit, page)
              : arrival
                ? startAnew(arrival)
                : nothing,
        ])}
        ${visits.length ? nothing : html`<p class="none">No hay visitas programadas.</p>`}
      </div>`,
  ),
);

export { visitPage as 'calendar-page' };
