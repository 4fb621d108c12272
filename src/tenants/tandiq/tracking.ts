/*
 * Shows how far the projects' documents have come: one page with the total and four stages, and a
 * page for each stage with its steps. Every page fetches its own answer when it is shown. For a
 * stage, the answer is first brought into steps with text in every field, then each step is judged
 * once, and both the bar and the tiles are drawn from that judgement. A step counts as finished
 * exactly when its judgement has an address, so the percentage always agrees with the links.
 */
import { mdiFileClock, mdiFilePdfBox } from '@mdi/js';
import { html, nothing } from 'lit-html';
import { asTexts, said } from '../../kit/data/text';
import { worth } from '../../kit/inputs/inputs';
import { figures } from '../../kit/lists/answers';
import { fetched } from '../../kit/page/fetched';
import { icon, icons } from '../../kit/page/icons';
import { type Drawing, type Page, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { withoutGaps } from '../../platform/parse-list';
import { linkTo, query } from '../../platform/servers';

/** How many steps a track has. */
const STEPS = 7;

interface Step {
  fecha: string;
  agente: string;
  /** "2" a document of the server's, "3" one that stands elsewhere, "0" a report still to come. */
  boton: string;
  /**
   * Read in two ways: with "2" it is a relative path, of which the part after './' is used, and
   * with "3" a full web address.
   */
  liga: string;
}

/** A step of which the server says nothing yet is one all the same: no record, but a place in the track. */
const stepsIn = (answer: unknown): Step[] =>
  [withoutGaps(answer) ?? []].flat().map((step: Partial<Step> | null) => ({
    fecha: said(step?.fecha),
    agente: said(step?.agente),
    boton: said(step?.boton),
    liga: said(step?.liga),
  }));

/**
 * Neither rounds nor limits the number, which is shown as it comes: callers have to pass one from
 * 0 to 100.
 */
const bar = (id: string, percent: number): Drawing => html`
  <div id=${id} class="progress"><progress max="100" value=${percent}></progress><b>${percent}%</b></div>`;

interface Standing {
  text: string;
  colour: string;
  /** Where the step's document stands, once there is one. */
  address?: string;
}

/** How a step's document stands. An address of another kind than a web page's is none. */
function standingOf({ boton, liga }: Step, elsewhere: boolean): Standing {
  // "2" counts in every track. "3" and "0" mean something only where `elsewhere` is set, and
  // otherwise end at the last return as pending.
  if (boton === '2') {
    // './docs/a.pdf' and '../docs/a.pdf' both give '/pages_tandiq/docs/a.pdf'. Without './' there
    // is no second piece, and the path ends at the folder.
    const address = linkTo('product', `/pages_tandiq/${liga.split('./')[1] ?? ''}`);
    return { text: 'PDF', colour: 'rgb(208 3 3)', address };
  }
  if (elsewhere && boton === '3' && /^https?:\/\//.test(liga)) {
    return { text: 'PDF', colour: 'rgb(3 161 208)', address: liga };
  }
  if (elsewhere && boton === '0') return { text: 'Reporte Pendiente', colour: 'rgb(208 154 3)' };
  // Everything else ends here, such as a step without a record or a "3" whose link is no web
  // address. It has no address, so it doesn't count as finished.
  return { text: 'Pendiente', colour: 'rgb(208 188 3)' };
}

const tile = ({ text, colour, address }: Standing): Drawing => {
  const label = [icon(address ? mdiFilePdfBox : mdiFileClock), text];
  // A string assigned to an element's style property replaces its whole inline style, so the
  // colour travels as one custom property.
  const style = `--colour: ${colour}`;
  return address
    ? html`<a class="standing" .style=${style} href=${address} target="_blank" rel="noopener">${label}</a>`
    : html`<span class="standing" .style=${style}>${label}</span>`;
};

/** One track's steps; those of the middle tracks may have their documents elsewhere. */
const track = (number: number, title: string, elsewhere = false): Page =>
  page(
    title,
    fetched(
      async () => stepsIn(await query('product', '/app/trackingDetalleTnq.php', { track: String(number) })),
      (steps) => {
        const standings = steps.map((step) => standingOf(step, elsewhere));
        // The share is of the fixed number of steps, not of those that were sent: 3 finished ones
        // give 300 / 7, rounded to 43%, even if the answer holds only these three.
        const finished = standings.filter(({ address }) => address).length;
        return html`
          ${bar(`barra-global${number}`, Math.round((finished * 100) / STEPS))}
          <ul class="lines">
            ${steps.map(
              ({ fecha, agente }, index) => html`
                <li>
                  <span class="text">
                    <span id="usuario-P${index}">${agente}</span>
                    <small id="fecha-P${index}">${fecha}</small>
                  </span>
                  <span id="boton-P${index}">${tile(standings[index]!)}</span>
                </li>`,
            )}
          </ul>
          ${steps.length ? nothing : html`<p class="none">No hay datos para mostrar</p>`}`;
      },
    ),
  );

/**
 * The order matters: the position gives the number on the button, the field `etapa1` to `etapa4`
 * in the overview and the key in `tracking`, and has to agree with the track's own number.
 */
const stages = [
  track(1, 'Etapa 1: Documentación'),
  track(2, 'Etapa 2: Permisos', true),
  track(3, 'Etapa 3: Construcción', true),
  track(4, 'Etapa 4: Entrega'),
];

/**
 * The server's number for a stage is the position in this list: 0, 1 or 2. With another one the
 * button gets neither class nor text.
 */
const states = [
  ['dont', 'Sin iniciar'],
  ['current', 'En curso'],
  ['is-done', 'Terminada'],
] as const;

/**
 * Stands in for the total bar when the answer has no record. The buttons of the stages are drawn
 * beneath it all the same.
 */
const none = [
  figures([
    ['Total', 0, 'TotalC'],
    ['Realizadas', 0, 'RelizadasC'],
    ['Faltantes', 0, 'FaltantesC'],
  ]),
  html`<ul class="lines" id="rutas"><li>No hay datos para mostrar</li></ul>`,
];

/** How far the projects' documents are, stage by stage. */
const services = page(
  'Seguimiento de proyectos',
  fetched(
    async () => asTexts(await query('product', '/app/trackingDocumentalTnq.php', {})).at(-1),
    (overview) => html`
      ${overview ? bar('barra-global', worth(overview.progreso) || 0) : none}
      <nav class="tour">
        ${stages.map((stage, index) => {
          const id = `etapa${index + 1}`;
          const [state, text] = states[worth(overview?.[id])] ?? ['', ''];
          return html`
            <button type="button" id=${id} class=${state === 'is-done' ? 'is-done done' : state} @click=${() => go(stage)}>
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
