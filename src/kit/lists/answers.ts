import { html, nothing } from 'lit-html';
import { type Fields, legible, stored } from '../entries/fields';
import type { Block, Drawing } from '../page/page';

/** Answers by their labels; a photo is shown as such. An answer's element may have an id. */
export const facts = (answers: (readonly [label: string, value: Drawing, id?: string])[]): Drawing =>
  answers.length
    ? html`<dl class="facts">
        ${answers.map(
          ([label, value, id]) => html`
            <dt>${label}</dt>
            <dd id=${id ?? nothing}>${typeof value === 'string' ? legible(value, label) : value}</dd>`,
        )}
      </dl>`
    : nothing;

/** A few figures side by side, by their labels; each element may have an id. */
export const figures = (all: (readonly [label: string, value: string | number, id?: string])[]): Drawing =>
  html`<dl class="counts">
    ${all.map(([label, value, id]) => html`<div><dt>${label}</dt><dd id=${id ?? nothing}>${value}</dd></div>`)}
  </dl>`;

/** What a record says under some labels: the value of that name, or what is made of the record. */
export type Labels = Record<string, string | ((record: Record<string, string>) => string | undefined)>;

/** What a record holds, by its labels; what it lacks is left out. */
export const factsOf = (record: Record<string, string>, labels: Labels): Drawing =>
  facts(
    Object.entries(labels).flatMap(([label, said]) => {
      const value = typeof said === 'string' ? record[said] : said(record);
      return value ? [[label, value] as const] : [];
    }),
  );

/**
 * What the worker has answered in a form, to be looked over, each answer under its input's element id; `none` is said where that
 * is nothing, and `open` is how questions left open are read.
 */
export const answers = (
  title: string,
  form: Pick<Fields, 'table' | 'inputs'>,
  none = 'Sin registros',
  open: Record<string, string> = {},
): Block<Drawing> => ({
  async load({ report }) {
    const values = await stored(form, report);
    if (Object.values(values).some(Boolean)) for (const id in open) values[id] ||= open[id]!;
    const answered = Object.entries(form.inputs).filter(
      ([id, { label, asked }]) => label && values[id] && asked?.(values) !== false,
    );
    if (!answered.length) return html`<p class="none">${none}</p>`;
    return facts(
      answered.map(([id, { label, words }]) => [label, words ? html`${words(values[id]!)}` : values[id]!, id] as const),
    );
  },
  draw: (_, answered) => html`<h2>${title}</h2>${answered}`,
});
