import { nameOf } from '../src/kit/data/table';
import type { Fields } from '../src/kit/entries/fields';
import type { AnyBlock, Page } from '../src/kit/page/page';
import { tenants } from '../src/tenants';

const loaded = await Promise.all(
  Object.entries(tenants).map(async ([folder, entry]) => ({ folder, ...entry, ...(await entry.load()).tenant })),
);

/** Who can sign in: one worker of each company, under its folder's name. */
export const companies = loaded.map(({ folder, id, name }) => ({ folder, id, name }));

const isPage = (exported: unknown): exported is Page => exported instanceof Object && 'blocks' in exported;
const isForm = (block: AnyBlock): block is Fields => 'inputs' in block && 'table' in block;

/** The inputs of the companies' forms, by the table and the column that each fills. */
const inputs = new Map(
  loaded
    .flatMap(({ pages }) => pages.flatMap<unknown>(Object.values))
    .filter(isPage)
    .flatMap(({ blocks }) => blocks.filter(isForm))
    .flatMap(({ table, inputs }) =>
      Object.values(inputs).map((input) => [`${nameOf(table)}.${input.column}`, input] as const),
    ),
);

/** The label under which a value was filled, and the value as the worker chose it. */
export function wordsOf(table: string, column: string, value: string): [label: string, words: string] | undefined {
  const input = inputs.get(`${table}.${column}`);
  return input && [input.label, input.words?.(value) ?? value];
}
