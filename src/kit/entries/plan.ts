import type { Transaction } from '../../platform/database';
import type { Row, Table } from '../data/table';
import type { Input } from '../inputs/inputs';
import type { OpenPage, Operation } from '../page/page';
import type { Left, Storing } from '../page/values';
import type { Fields } from './fields';

/*
 * What a save does, worked out before anything is asked, stored or shown.
 */

/** A reason not to save: the inputs that it is about, and the text to say. */
type Refusal = readonly [ids: string | string[], text: string];
type Refuses = (page: OpenPage) => Refusal | false | undefined;

export interface SaveRules<T extends Table, Id extends string> {
  /** The inputs that must hold something, in order; each may have its own words for when it does not. */
  requires?: 'all' | NoInfer<Id>[] | { [I in NoInfer<Id>]?: string };
  /** What is said otherwise when one does not. */
  missing?: string | ((labels: string[]) => string);
  /** Any other reason not to save, or several in order. */
  refuses?: Refuses | Refuses[];
  /** What may stay open here, but not at the report's closing: whoever that sends here finds it marked, too. */
  closingNeeds?: (page: OpenPage) => string[];
  /** The title of a refusal. */
  titled?: string | ((page: OpenPage) => string);
  /** What is asked before anything is written; the worker may change their mind. */
  confirms?: (page: OpenPage) => Promise<boolean>;
  /** Columns that no input fills, as the time of saving. */
  sets?: (page: OpenPage) => Partial<Row<T>>;
  /** What else the same transaction writes. */
  also?: (tx: Transaction, report: number, machine: number) => unknown;
  /** What is said then. */
  says?: string | ((page: OpenPage) => string | Promise<string>);
  /** How it is said; without this, in a dialog. */
  tells?: (text: string) => unknown;
  /** What the same tap does with the same values: telling a server, say. Neither waits for the other. */
  beside?: Operation;
  /** Where the page goes from here; without it the page stays and shows what is stored now. */
  next?: Operation;
}

/** Names the inputs that must still be filled. */
export const missingNames = (labels: string[]): string =>
  `Debes llenar estos campos para poder guardar: ${labels.map((label) => label.replace(/:$/, '')).join(', ')}`;

export type AnyForm<Id extends string = string> = Pick<
  Fields<Table, Id>,
  'table' | 'inputs' | 'adds' | 'held' | 'write'
>;

/** All reasons why these forms cannot be stored as they are; the first is said. */
export function refusals(
  page: Pick<OpenPage, 'values' | 'asks'>,
  forms: Pick<AnyForm, 'inputs'>[],
  { requires = [], missing = 'Debes llenar todos los campos', refuses = [] }: SaveRules<Table, string>,
): Refusal[] {
  const inputs: Record<string, Input> = Object.assign({}, ...forms.map((form) => form.inputs));
  const all = Object.keys(inputs).filter((id) => !inputs[id]!.readonly && page.asks(id));
  const words: Record<string, string | undefined> = requires === 'all' || Array.isArray(requires) ? {} : requires;
  const required = requires === 'all' ? all : Array.isArray(requires) ? requires : Object.keys(requires);
  const empty = required.filter((id) => !page.values[id]?.trim() && page.asks(id));
  const refused: Refusal[] = [];
  if (empty.length) {
    const told = typeof missing === 'function' ? missing(empty.map((id) => inputs[id]?.label ?? '')) : missing;
    refused.push([empty, words[empty[0]!] ?? told]);
  }
  for (const id of all) {
    const text = page.values[id] && inputs[id]!.refuses?.(page.values[id]);
    if (text) refused.push([id, text]);
  }
  for (const refuse of [refuses].flat()) {
    const reason = refuse(page as OpenPage);
    if (reason) refused.push(reason);
  }
  return refused;
}

interface Writing {
  /** The columns that are set in the first form's table. */
  set?: object;
  /** Which inputs, where it is not all of them. */
  only?: string[];
  /** Which row, where that was settled before. */
  held?: ReturnType<NonNullable<AnyForm['held']>>;
  also?: SaveRules<Table, string>['also'];
}

/**
 * What a save writes, and what it leaves. An entry's inputs are empty for the next row, but for those that stay. What no answer
 * asks for any more is stored as empty; the input goes on holding it, for when it is asked for again.
 */
export function plan(
  page: Pick<OpenPage, 'values' | 'asks' | 'stored' | 'hasStoredPhoto' | 'report' | 'machine'>,
  forms: AnyForm[],
  { set, only, held, also }: Writing,
): Storing {
  const leaves: Record<string, Left> = {};
  const values: Storing['values'] = {};
  const rows = forms.map((form, index) => {
    const row: Record<string, unknown> = {};
    const unchanged = new Set<string>();
    for (const [id, { column, empty, readonly, stays, clean, storedAs }] of Object.entries(form.inputs)) {
      const asked = page.asks(id);
      const value = page.values[id] ?? '';
      if (only && !only.includes(id)) continue;
      values[id] = value;
      if (readonly && !form.adds) continue;
      if (form.adds) {
        const goesOn = typeof stays === 'function' ? stays(value) : stays;
        leaves[id] = { row: '', input: goesOn ? value : '', stays: true };
      } else if (!asked) leaves[id] = { row: '', input: value };
      if (readonly) continue;
      const entered = clean?.(value) ?? value;
      // Blanks alone are nothing.
      row[column] = (asked && value.trim() && (storedAs?.(entered) ?? entered)) || empty;
      if (asked && page.hasStoredPhoto(id)) unchanged.add(column);
    }
    const place = { held: held ?? form.held?.(page as OpenPage), unchanged };
    return [form, { ...row, ...(!index && set) }, place] as const;
  });
  return {
    values,
    leaves,
    async write(tx) {
      for (const [form, row, place] of rows) await form.write(tx, page.report, row, place);
      await also?.(tx, page.report, page.machine);
    },
  };
}
