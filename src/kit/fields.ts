import { nothing } from 'lit-html';
import type { Transaction } from '../platform/database';
import { ask, note, say } from './dialogs';
import type { Input } from './inputs';
import type { AnyBlock, Block, Drawing, OpenPage, Operation } from './page';
import { addRow, changeRow, type Held, hasRows, keyOf, now, readRow, removeRows, storeRow } from './rows';
import type { Column, Row, Table } from './table';

/** Whoever writes a form finds its inputs here too. */
export * from './inputs';
export * from './older';

export type Inputs<T extends Table> = Record<string, Input<Column<T>>>;

/** What inputs offer, by element id. */
type Offered = Record<string, unknown>;

/** Which row a save writes into, and what of it stands there already. */
interface Place<T extends Table> {
  held?: Held<T>;
  unchanged?: Set<string>;
}

/** Inputs over the columns of one table, by element id. What is entered is a draft until a save writes it. */
export interface Fields<T extends Table = Table, Id extends string = string> extends Block<Offered> {
  table: T;
  inputs: Record<Id, Input<Column<T>>>;
  /** Each save adds a row, instead of writing into one that is there, and empties the inputs. */
  adds: boolean;
  /** What the row in hand holds, as long as the page has several. */
  held?(page: OpenPage): Held<T>;
  write(tx: Transaction, report: number, row: Partial<Row<T>>, place?: Place<T>): unknown;
}

/** Which row: what it holds, some of it perhaps known only when the page is asked. */
type Of<T extends Table> = Held<T> | ((page: OpenPage) => Held<T>);

const loadAll = async (inputs: Record<string, Input>, page: OpenPage): Promise<Offered> =>
  Object.fromEntries(await Promise.all(Object.entries(inputs).map(async ([id, { load }]) => [id, await load?.(page)])));

/** A form that is made while the page is drawn is known to it from then on, too. */
function drawAll(this: AnyBlock, page: OpenPage, offered: Offered): Drawing {
  page.knows(this);
  return Object.entries(this.inputs!).map(([id, input]) =>
    input.asked?.(page.values) === false ? nothing : input.draw(id, page, offered?.[id]),
  );
}

/** Puts what a row holds into its inputs. */
export function showRow(page: OpenPage, inputs: Record<string, Input>, row: Record<string, unknown> = {}) {
  for (const [id, { column, empty }] of Object.entries(inputs)) {
    if (!page.shows(id)) page.show(id, row[column] === empty ? '' : row[column], true);
  }
}

/** What distinguishes the row in hand, where that can change while the page is open. */
function inHand<T extends Table>(of: Of<T>): Pick<Fields<T>, 'held' | 'row'> {
  const held = (page: OpenPage) => now(typeof of === 'function' ? of(page) : of) as Held<T>;
  const changes = typeof of === 'function' || Object.values(of).some((value) => typeof value === 'function');
  return { held, ...(changes && { row: (page) => JSON.stringify(held(page)) }) };
}

function known<T extends Table>(of: Of<T>): Held<T> {
  if (typeof of === 'function') throw new Error('Only its page knows which row this is: pass the place on');
  return of;
}

/** Inputs over the report's single row of a table, or over the one that holds some values: they show what it holds. */
export const fields = <T extends Table, const I extends Inputs<T>>(
  table: T,
  inputs: I,
  of: Of<T> = {},
): Fields<T, keyof I & string> => {
  const { held, row } = inHand(of);
  return {
    table,
    inputs,
    adds: false,
    held,
    ...(row && { row }),
    write(tx, report, row, { held = known(of), unchanged } = {}) {
      const changed = Object.entries(row).filter(([column]) => !unchanged?.has(column));
      return storeRow(tx, table, report, Object.fromEntries(changed) as Partial<Row<T>>, held, row);
    },
    async load(page) {
      const read = Object.entries(inputs).filter(([id]) => !page.shows(id));
      const columns = read.map(([, { column }]) => column);
      const place = held!(page);
      const row = columns.length ? await readRow(table, page.report, columns, place) : {};
      // The worker may have gone on to another row meanwhile.
      if (JSON.stringify(held!(page)) === JSON.stringify(place)) showRow(page, inputs, row);
      return loadAll(inputs, page);
    },
    draw: drawAll,
  };
};

/** Inputs over one of several rows that were read together, as the lines of a list. */
export const fieldsOf = <T extends Table, const I extends Inputs<T>>(
  table: T,
  row: Partial<Row<T>>,
  inputs: I,
): Fields<T, keyof I & string> => ({
  table,
  inputs,
  adds: false,
  write: (tx, _, values) => changeRow(tx, table, Number(row[keyOf(table).name as Column<T>]), values),
  load(page) {
    showRow(page, inputs, row);
    return loadAll(inputs, page);
  },
  draw: drawAll,
});

/** What the report holds in the columns of a form, by element id. */
export async function stored({ table, inputs }: Pick<Fields, 'table' | 'inputs'>, report: number) {
  const columns = Object.values(inputs).map(({ column }) => column);
  const row: Record<string, unknown> = (await readRow(table, report, columns as never[])) ?? {};
  return Object.fromEntries(Object.entries(inputs).map(([id, { column }]) => [id, String(row[column] ?? '')]));
}

/** The same inputs, which begin with what is known otherwise as long as nothing is stored in them. */
export const proposing = <T extends Table, Id extends string>(
  form: Fields<T, Id>,
  known: (page: OpenPage) => Promise<{ [I in Id]?: unknown }>,
): Fields<T, Id> => ({
  ...form,
  async load(page) {
    const offered = await form.load?.(page);
    for (const [id, value] of Object.entries(await known(page))) if (!page.values[id]) page.show(id, value);
    return offered ?? {};
  },
});

/** Inputs that are kept in a way of their own: what they hold is written by their element ids. */
export const kept = (
  table: Table,
  inputs: Record<string, Input>,
  write: (tx: Transaction, report: number, values: Record<string, string>) => unknown,
): Fields => ({
  table,
  inputs: Object.fromEntries(Object.entries(inputs).map(([id, input]) => [id, { ...input, column: id, empty: '' }])),
  adds: false,
  write: (tx, report, values) => write(tx, report, values as Record<string, string>),
  load: (page) => loadAll(inputs, page),
  draw: drawAll,
});

/** Inputs that one text of the report's single row of a table keeps together: a JSON object by their element ids. */
export const packed = <T extends Table>(table: T, column: Column<T>, inputs: Record<string, Input>): Fields => {
  const form = kept(table, inputs, (tx, report, values) =>
    storeRow(tx, table, report, { [column]: JSON.stringify(values) } as Partial<Row<T>>),
  );
  return {
    ...form,
    async load(page) {
      const row = await readRow(table, page.report, [column]);
      const values: Offered = JSON.parse(String(row?.[column] ?? '{}'));
      for (const id in inputs) page.show(id, values[id]);
      return (await form.load?.(page)) ?? {};
    },
  };
};

/** Inputs that no column keeps: what an operation reads from the page. */
export const inputs = (inputs: Record<string, Input>): Block<Offered> => ({
  inputs,
  load: (page) => loadAll(inputs, page),
  draw: drawAll,
});

/** Inputs for a new row of a table, which may belong to whatever the page has in hand. It is begun once one of them is filled. */
export const entry = <T extends Table, const I extends Inputs<T>>(
  table: T,
  inputs: I,
  of: Of<T> = {},
): Fields<T, keyof I & string> => ({
  table,
  inputs,
  adds: true,
  ...inHand(of),
  write: (tx, report, row, { held = known(of) } = {}) => addRow(tx, table, report, { ...row, ...now(held) }),
  load: (page) => loadAll(inputs, page),
  draw: drawAll,
});

/** What is refused: the inputs that it is about, and the text to say. */
type Refusal = readonly [ids: string | string[], text: string];

export interface Saving<T extends Table, Id extends string> {
  /** The inputs that must hold something, in order; each may have its own words for when it does not. */
  requires?: 'all' | NoInfer<Id>[] | { [I in NoInfer<Id>]?: string };
  /** What is said otherwise when one does not. */
  missing?: string | ((labels: string[]) => string);
  /** Any other reason not to save, as the text to say; the input that it is about may stand before it. */
  refuses?: (page: OpenPage) => string | Refusal | false | undefined;
  /** The title of a refusal. */
  titled?: string;
  /** What is asked before anything is written; the worker may change their mind. */
  confirms?: (page: OpenPage) => Promise<boolean>;
  /** Columns that no input fills, as the time of saving. */
  sets?: (page: OpenPage) => Partial<Row<T>>;
  /** What else the same transaction writes. */
  also?: (tx: Transaction, report: number) => unknown;
  /** What is said then. */
  says?: string | ((page: OpenPage) => string);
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

type Forms<T extends Table, A extends string, B extends string, C extends string> =
  | Fields<T, A>
  | readonly [Fields<T, A>]
  | readonly [Fields<T, A>, AnyForm<B>]
  | readonly [Fields<T, A>, AnyForm<B>, AnyForm<C>];

/**
 * What a button does: stores one form, or up to three of them, all or nothing. Of several, an entry counts only when it was
 * begun. The columns that are set belong to the first one's table.
 */
export const save = <T extends Table, A extends string, B extends string = never, C extends string = never>(
  forms: Forms<T, A, B, C>,
  saving: Saving<T, A | B | C> = {},
): Save => {
  const all = ('inputs' in forms ? [forms] : forms) as AnyForm[];
  const store = storing(all, saving as Saving<T, string>);
  return Object.assign((page: OpenPage) => store(page), {
    forms: all,
    /** Stores a line that was begun before the page is left by another button. */
    begun: (page: OpenPage) => all.length === 1 && all[0]!.adds && isBegun(page, all[0]!),
    inPassing: (page: OpenPage) => store(page, { tells: note, next: () => {} }),
  });
};

/** A save says what it stores, so that its page knows that even where it shows something else. */
export interface Save extends Operation {
  forms: AnyForm[];
  begun(page: OpenPage): boolean;
  inPassing(page: OpenPage): Promise<boolean>;
}

/**
 * The same without a button, as soon as something was entered: each entry by itself, or by the rules of a save the form as a
 * whole. It waits without a word until nothing is missing.
 */
export const atOnce = <T extends Table, Id extends string>(
  form: Fields<T, Id>,
  saving?: Saving<T, Id>,
): Fields<T, Id> => {
  const each: Saving<T, string> = { next: (page) => page.redraw() };
  const store = storing([form], { says: '', ...((saving as Saving<T, string>) ?? each) });
  const quietly = { quiet: true, each: !saving, tells: saving?.tells ?? note };
  return {
    ...form,
    atOnce: (page) => Object.keys(form.inputs).some(page.isChanged) && store(page, quietly),
  };
};

const isBegun = (page: OpenPage, { inputs }: AnyForm) =>
  Object.keys(inputs).some((id) => page.isChanged(id) && page.values[id] && page.asks(id));

interface Manner {
  /** Nobody tapped for it: what is missing is not said. */
  quiet?: boolean;
  /** Only what was entered. */
  each?: boolean;
  tells?: (text: string) => unknown;
  next?: Operation;
}

/** Answers whether it has stored. */
function storing<T extends Table>(forms: AnyForm[], saving: Saving<T, string>) {
  const {
    requires = [],
    missing = 'Debes llenar todos los campos',
    titled = 'Aviso',
    refuses,
    confirms,
    sets,
    also,
    says = 'Se guardaron los datos correctamente',
    beside,
  } = saving;
  const inputs: Record<string, Input> = Object.assign({}, ...forms.map((form) => form.inputs));
  const words: Record<string, string | undefined> = requires === 'all' || Array.isArray(requires) ? {} : requires;

  const complaint = (empty: string[]) =>
    words[empty[0]!] ?? (typeof missing === 'function' ? missing(empty.map((id) => inputs[id]!.label)) : missing);

  function refusal(page: OpenPage, counted: AnyForm[], asks: (id: string) => boolean): Refusal | undefined {
    const all = counted.flatMap((form) => Object.keys(form.inputs)).filter((id) => !inputs[id]!.readonly);
    const required = requires === 'all' ? all : Array.isArray(requires) ? requires : Object.keys(requires);
    const empty = required.filter((id) => !page.values[id]?.trim() && asks(id));
    if (empty.length) return [empty, complaint(empty)];
    for (const id of all) {
      const text = asks(id) && page.values[id] && inputs[id]!.refuses?.(page.values[id]);
      if (text) return [id, text];
    }
    const reason = refuses?.(page);
    return typeof reason === 'string' ? [[], reason] : reason || undefined;
  }

  return async (page: OpenPage, manner: Manner = {}): Promise<boolean> => {
    const { quiet, each, tells = saving.tells ?? success, next = saving.next } = manner;
    const asks = (id: string) => inputs[id]!.asked?.(page.values) !== false && page.asks(id);
    const counted = forms.filter((form) => !form.adds || forms.length === 1 || isBegun(page, form));
    const refused = refusal(page, counted, asks);
    if (refused) {
      if (quiet) return false;
      await say('warning', refused[1], titled);
      page.reveal([refused[0]].flat());
      return false;
    }

    const set = sets?.(page);
    const said = typeof says === 'function' ? says(page) : says;
    if (!quiet) {
      if (next && !(await storeBegun(page, counted))) return false;
      if (confirms && !(await confirms(page))) return false;
    }
    const withdrawn = quiet ? [] : await withdrawnRows(page);
    if (withdrawn.length && !(await ask(WITHDRAWN, titled, 'Continuar'))) return false;

    beside?.(page);
    const rows = counted.map((form) => {
      const due = Object.entries(form.inputs).filter(
        ([id, { readonly }]) => !readonly && (!each || page.isChanged(id) || (page.values[id] && !asks(id))),
      );
      const row = due.map(([id, { column, empty, clean }]) => {
        const value = page.values[id] ?? '';
        return [column, (asks(id) && (clean?.(value) ?? value)) || empty];
      });
      const unchanged = new Set(
        due.filter(([id]) => page.shows(id) && asks(id)).map(([, { column }]) => column as string),
      );
      return [
        form,
        { ...Object.fromEntries(row), ...(form === forms[0] && set) },
        { held: form.held?.(page), unchanged },
      ] as const;
    });
    // What was begun in an entry that no answer asks for any more goes with the save.
    const beyond = quiet ? [] : page.saves().flatMap((other) => other.forms.filter(({ adds }) => adds));
    const settled = [
      ...forms.filter((form) => counted.includes(form) || !Object.keys(form.inputs).some(asks)),
      ...beyond.filter((form) => !forms.includes(form) && !Object.keys(form.inputs).some(page.asks)),
    ];
    const ids = settled
      .flatMap((form) => Object.keys(form.inputs))
      .filter((id) => !each || page.isChanged(id) || !asks(id));
    await page.store(ids, async (tx) => {
      for (const [form, row, place] of rows) await form.write(tx, page.report, row, place);
      for (const { table, where } of withdrawn) await removeRows(tx, table, page.report, where);
      await also?.(tx, page.report);
    });
    for (const { adds, inputs } of settled) {
      for (const [id, { readonly, stays }] of Object.entries(inputs)) {
        const keeps = adds ? (typeof stays === 'function' ? stays(page) : stays) : readonly || asks(id);
        if (!keeps) page.show(id, '');
      }
    }
    if (said) tells(said);
    if (next) await next(page);
    else await page.renew();
    return true;
  };
}

const success = (text: string) => say('success', text);

const WITHDRAWN = 'Con esta respuesta se eliminan los registros que agregaste antes.';

/** A button that leads on stores the lines that were begun beside it, too; one that lacks something keeps the page. */
async function storeBegun(page: OpenPage, own: AnyForm[]): Promise<boolean> {
  for (const other of page.saves()) {
    if (!own.some(({ adds }) => adds) && other.begun(page) && !(await other.inPassing(page))) return false;
  }
  return true;
}

/** The lists that an answer has taken back, as far as there is something in them. */
async function withdrawnRows(page: OpenPage) {
  const lists = page.withdrawn();
  const held = await Promise.all(lists.map(({ table, where }) => hasRows(table, page.report, where)));
  return lists.filter((_, index) => held[index]);
}
