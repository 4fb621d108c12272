import { html, nothing } from 'lit-html';
import { sheet } from '../kit/answers';
import { run } from '../kit/button';
import { fetched } from '../kit/fetched';
import { type Drawing, type OpenPage, page } from '../kit/page';
import { locates, sayNoPosition } from '../kit/place';
import { type Chosen, handOver, type Visit } from '../kit/programme';
import { own, takes } from './programme';

const startButton = (visit: Visit, page: OpenPage): Drawing => html`
  <button type="button" class="primary wide" @click=${() => run(page, () => own.start?.(visit, page))}>
    Iniciar visita
  </button>`;

/** What is known of the chosen visit, and the way into its report. */
const visitPage = page(
  'Detalles de Visitas',
  takes(...handOver),
  locates(sayNoPosition),
  fetched(
    async ({ values }) => (values.id_cliente ? own.details(values as Chosen) : []),
    (visits, page) => html`
      <div id="visitsContainer">
        ${visits.map((visit) => {
          const told = Object.entries(own.shows).flatMap<[string, string]>(([label, name]) =>
            visit[name] ? [[label, visit[name]]] : [],
          );
          return [sheet(told), visit.realizada === '1' || !own.start ? nothing : startButton(visit, page)];
        })}
        ${visits.length ? nothing : html`<p class="none">Elige una visita en el programa.</p>`}
      </div>`,
  ),
);

export { visitPage as 'calendar-page' };
