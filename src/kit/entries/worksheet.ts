import { html, nothing } from 'lit-html';
import { comparable } from '../data/text';
import { choice } from '../inputs/choices';
import { sought } from '../inputs/inputs';
import { type AnyBlock, type Block, beside, type Drawing, type OpenPage } from '../page/page';
import { inputs } from './fields';

interface Worksheet<Line extends object> {
  /** The list's element id. */
  id: string;
  /** What there is to fill: rows of the report, or what a downloaded list has. */
  lines(page: OpenPage): Promise<Line[]>;
  /** What a line says, its name first; by any of it the line is found. */
  says(line: Line): [name: unknown, ...more: unknown[]];
  /** What is to be filled in it: a form that stores at once, or that the page's button knows. */
  fills(line: Line): AnyBlock;
  /** By what the lines can be sorted, where their own order is not all that a worker needs. */
  sorts?: Record<string, keyof Line>;
  /** What else can be done with a line. */
  tool?(line: Line, page: OpenPage): Drawing;
}

interface Filled<Line> {
  line: Line;
  said: string[];
  text: string;
  form: AnyBlock;
}

/** As many lines are found without a search. */
const FEW = 8;

/** How many lines are drawn at first, and how many more each time that the worker asks for them. */
const DRAWN = 60;

/** The input that holds what is searched for in a worksheet. */
export const searchOf = (id: string) => `buscar_${id}`;

/** Lines one below the other, each with what is to be filled in it: a quantity, or a choice. */
export function worksheet<Line extends object>({
  id,
  lines,
  says,
  fills,
  sorts = {},
  tool,
}: Worksheet<Line>): Block<Filled<Line>[]> {
  const words = searchOf(id);
  const order = `orden_${id}`;
  const more = `hasta_${id}`;
  const labels = Object.keys(sorts);
  const options = Object.fromEntries(labels.map((label) => [label, label]));
  const tools = beside(
    inputs({ [words]: sought('Buscar:') }),
    ...(labels.length ? [inputs({ [order]: choice('Ordenar por:', undefined, options, 'Sin ordenar') })] : []),
  );

  const sorted = (all: Filled<Line>[], by?: keyof Line) =>
    by
      ? [...all].sort((one, other) =>
          String(one.line[by]).localeCompare(String(other.line[by]), 'es', { numeric: true }),
        )
      : all;

  return {
    blocks: [tools],
    async load(page) {
      await page.load(tools);
      const all = (await lines(page)).map((line) => {
        const said = says(line)
          .filter((text) => text !== '' && text != null)
          .map(String);
        return { line, said, text: comparable(said.join(' ')), form: fills(line) };
      });
      await Promise.all(all.map(({ form }) => page.load(form)));
      return all;
    },
    draw(page, all) {
      const text = comparable(page.values[words] ?? '');
      const drawn = Number(page.values[more] || DRAWN);
      const found = sorted(all, sorts[page.values[order] ?? '']).filter((line) => line.text.includes(text));
      return html`
        ${all.length > FEW || text ? page.draw(tools) : nothing}
        <ul class="lines" id=${id}>
          ${found.slice(0, drawn).map(
            ({ line, said: [name, ...others], form }) => html`
              <li>
                <span class="text">${name}<small>${others.join(' · ')}</small></span>
                ${page.draw(form)} ${tool?.(line, page) ?? nothing}
              </li>`,
          )}
        </ul>
        ${
          found.length > drawn
            ? html`<button type="button" @click=${() => page.note(more, String(drawn + DRAWN))}>Mostrar más</button>`
            : nothing
        }
        ${found.length ? nothing : html`<p class="none">${all.length ? 'Sin resultados' : 'Sin registros'}</p>`}`;
    },
  };
}
