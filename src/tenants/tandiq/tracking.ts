import { html, nothing } from 'lit-html';
import { fetched } from '../../kit/fetched';
import { icon, icons } from '../../kit/icons';
import { type Drawing, type Page, page } from '../../kit/page';
import { go } from '../../kit/router';
import { addressOf, query } from '../../platform/servers';

/** How many steps a track has. */
const STEPS = 7;

interface Step {
  fecha: string;
  agente: string;
  /** "2" a document of the server's, "3" one that stands elsewhere, "0" a report still to come. */
  boton: string | number;
  liga: string;
}

const bar = (id: string, percent: number): Drawing => html`
  <div class="progress"><progress id=${id} max="100" value=${percent}></progress><b>${percent}%</b></div>`;

/** Where a step's document stands. An address of another kind than a web page's is none. */
function documentOf({ boton, liga }: Step, elsewhere: boolean): string | undefined {
  if (String(boton) === '2') return addressOf('product', `/pages_tandiq/${liga.split('./')[1] ?? ''}`);
  return elsewhere && String(boton) === '3' && /^https?:\/\//.test(liga) ? liga : undefined;
}

/** One track's steps; those of the middle tracks may have their documents elsewhere. */
const track = (number: number, title: string, elsewhere = false): Page =>
  page(
    title,
    fetched(
      async () => (await query<Step[]>('product', '/app/trackingDetalleTnq.php', { track: String(number) })) ?? [],
      (steps) => {
        const finished = steps.filter((step) => documentOf(step, elsewhere)).length;
        return html`
          ${bar(`barra-global${number}`, Math.round((finished * 100) / STEPS))}
          <ul class="lines">
            ${steps.map((step, index) => {
              const address = documentOf(step, elsewhere);
              const pending = elsewhere && String(step.boton) === '0' ? 'Reporte Pendiente' : 'Pendiente';
              return html`
                <li>
                  <dl>
                    <dt id="fecha-P${index}">${step.fecha}</dt>
                    <dd id="usuario-P${index}">${step.agente}</dd>
                  </dl>
                  <span id="boton-P${index}">
                    ${address ? html`<a href=${address} target="_blank" rel="noopener">PDF</a>` : pending}
                  </span>
                </li>`;
            })}
          </ul>
          ${steps.length ? nothing : html`<p class="none">No hay datos para mostrar</p>`}`;
      },
    ),
  );

const stages = [
  track(1, 'Etapa 1: Documentación'),
  track(2, 'Etapa 2: Permisos', true),
  track(3, 'Etapa 3: Construcción', true),
  track(4, 'Etapa 4: Entrega'),
];

type Overview = { progreso: number } & Record<`etapa${number}`, number | string>;
const states = [
  ['dont', 'Sin iniciar'],
  ['current', 'En curso'],
  ['is-done', 'Terminada'],
] as const;

/** How far the projects' documents are, stage by stage. */
const services = page(
  'Seguimiento de proyectos',
  fetched(
    async () => (await query<Overview[]>('product', '/app/trackingDocumentalTnq.php', {}))?.at(-1),
    (overview) => html`
      ${overview ? bar('barra-global', overview.progreso) : html`<p class="none">No hay datos para mostrar</p>`}
      <nav class="tour">
        ${stages.map((stage, index) => {
          const id = `etapa${index + 1}` as const;
          const [state, text] = states[Number(overview?.[id] ?? 0)] ?? ['', ''];
          return html`
            <button type="button" id=${id} class=${state === 'is-done' ? 'done' : state} @click=${() => go(stage)}>
              <span>${index + 1}</span> <span>${stage.title}<small>${text}</small></span>
              ${icon(state === 'is-done' ? icons.success : icons.chevron)}
            </button>`;
        })}
      </nav>`,
  ),
);

export const tracking: Record<string, Page> = {
  'tracking-servicios': services,
  ...Object.fromEntries(stages.map((stage, index) => [`tracking-${index + 1}`, stage])),
};
