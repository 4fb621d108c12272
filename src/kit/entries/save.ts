import type { Transaction } from '../../platform/database';
import { hasRows, removeRows, type Where } from '../data/rows';
import type { Row, Table } from '../data/table';
import type { Input } from '../inputs/inputs';
import { placeUnderWay } from '../inputs/place';
import { ask, note, say } from '../page/dialogs';
import type { OpenPage, Operation } from '../page/page';
import type { Fields } from './fields';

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
  titled?: string | ((page: OpenPage) => string);
  /** What is asked before anything is written; the worker may change their mind. */
  confirms?: (page: OpenPage) => Promise<boolean>;
  /** Columns that no input fills, as the time of saving. */
  sets?: (page: OpenPage) => Partial<Row<T>>;
  /** What else the same transaction writes. */
  also?: (tx: Transaction, report: number) => unknown;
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
    if (!quiet) await placeUnderWay(page);
    const asks = (id: string) => inputs[id]!.asked?.(page.values) !== false && page.asks(id);
    const counted = forms.filter((form) => !form.adds || forms.length === 1 || isBegun(page, form));
    const refused = refusal(page, counted, asks);
    const title = typeof titled === 'function' ? titled(page) : titled;
    if (refused) {
      if (quiet) return false;
      await say('warning', refused[1], title);
      page.reveal([refused[0]].flat());
      return false;
    }

    const set = sets?.(page);
    const told = typeof says === 'function' ? says(page) : says;
    if (!quiet) {
      if (next && !(await storeBegun(page, counted))) return false;
      if (confirms && !(await confirms(page))) return false;
    }
    const withdrawn = quiet ? [] : await withdrawnRows(page);
    if (withdrawn.length && !(await ask(WITHDRAWN, title, 'Continuar'))) return false;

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
    const said = await told;
    if (said) tells(said);
    if (next) await next(page);
    else await page.renew();
    return true;
  };
}

const success = (text: string) => say('success', text);

/** What is said of data that a report has once: that they were saved first, and updated from then on. */
export const savedOrUpdated =
  <T extends Table>(
    table: T,
    [first, again]: readonly [string, string] = [
      'Se guardaron los datos correctamente',
      'Se actualizaron los datos correctamente',
    ],
    where?: Where<T>,
  ) =>
  async ({ report }: OpenPage) =>
    (await hasRows(table, report, where)) ? again : first;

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
