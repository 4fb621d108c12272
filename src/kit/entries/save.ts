import type { Transaction } from '../../platform/database';
import { hasRows, keyOf, type Listed, readRows, removeRows, type Where, whichOf } from '../data/rows';
import type { Table } from '../data/table';
import { attempt } from '../page/button';
import { askToLose, note, reason, say } from '../page/dialogs';
import type { OpenPage, Save } from '../page/page';

import type { Fields } from './fields';
import { type AnyForm, plan, refusals, type SaveRules } from './plan';

export type { Save } from '../page/page';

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
  saving: SaveRules<T, A | B | C> = {},
): Save => {
  const all = ('inputs' in forms ? [forms] : forms) as AnyForm[];
  const rules = saving as SaveRules<Table, string>;
  return Object.assign((page: OpenPage) => tapped(page, all, rules), {
    forms: all,
    begun: (page: OpenPage) => all.length === 1 && all[0]!.adds && page.isBegun(all[0]!),
    inPassing: (page: OpenPage) => tapped(page, all, { ...rules, tells: note, next: undefined }),
    lacks: (page: OpenPage) => [...refusedFor(page, all, rules), ...(rules.closingNeeds?.(page) ?? [])],
  });
};

/** The same with a title of its own for when it fails. */
export const failing = (title: string, guardar: Save): Save =>
  Object.assign(
    (page: OpenPage) => Promise.resolve(guardar(page)).catch((error) => say('error', reason(error), title)),
    guardar,
  );

/**
 * The same without a button, as soon as something was entered: each entry by itself, or by the rules of a save the form as a
 * whole. It waits without a word until nothing is missing; what was emptied is empty at once.
 */
export const atOnce = <T extends Table, Id extends string>(
  form: Fields<T, Id>,
  saving?: SaveRules<T, Id>,
): Fields<T, Id> => ({
  ...form,
  async atOnce(page) {
    const rules = saving as SaveRules<Table, string> | undefined;
    const ids = Object.keys(form.inputs);
    // As it is now: the worker may be at another machine, or have taken an answer back, before it is written.
    const held = form.held?.(page);
    const entered = ids.filter((id) => page.isChanged(id) && page.asks(id));
    const isWrong = (id: string) => Boolean(page.values[id] && form.inputs[id as Id].refuses?.(page.values[id]));
    // Whether it is the first time is known before it is stored.
    const says = await textOf(page, rules?.says ?? '');
    let said = '';
    const stored = await page.store(() => {
      const due = ids.filter((id) => (page.asks(id) ? page.isChanged(id) : page.stored(id) || entered.includes(id)));
      const lacks = rules && refusals(page, [form], rules).length > 0;
      const emptied = due.filter((id) => !page.asks(id) || (!page.values[id] && page.stored(id)));
      const only = lacks ? emptied : rules ? due : due.filter((id) => !page.asks(id) || !isWrong(id));
      if (!only.length) return;
      if (!rules || lacks) return plan(page, [form], { held, only });
      said = says;
      return plan(page, [form], { held, set: rules.sets?.(page), also: rules.also });
    });
    if (!stored || !rules) return;
    // Nothing waits for what follows: it may lead to another page.
    attempt(page, async () => {
      if (said) (rules.tells ?? note)(said);
      await (rules.next ? rules.next(page) : page.renew());
    });
  },
});

const SAVED = 'Se guardaron los datos correctamente';
const textOf = (page: OpenPage, says: NonNullable<SaveRules<Table, string>['says']>) =>
  typeof says === 'function' ? says(page) : says;
const success = (text: string) => say('success', text);

/** Answers whether it has stored. */
async function tapped(page: OpenPage, forms: AnyForm[], saving: SaveRules<Table, string>): Promise<boolean> {
  const { next, tells = success } = saving;
  // Known before it is stored: the first time may have words of its own.
  let text = '';
  const isStored = await page.save(async () => {
    const counted = forms.filter((form) => !form.adds || forms.length === 1 || page.isBegun(form));
    const withdrawn = await allowed(page, counted, saving);
    if (!withdrawn) return false;
    text = await textOf(page, saving.says ?? SAVED);
    saving.beside?.(page);
    return page.store(() =>
      plan(page, counted, {
        set: forms[0] === counted[0] ? saving.sets?.(page) : undefined,
        async also(tx, report, machine) {
          for (const list of withdrawn) await emptyList(tx, report, list);
          await saving.also?.(tx, report, machine);
        },
      }),
    );
  });
  if (!isStored) return false;
  const open = saving.closingNeeds?.(page) ?? [];
  page.accept(forms.flatMap(({ inputs }) => Object.keys(inputs).filter((id) => !open.includes(id))));
  if (text) tells(text);
  await (next ? next(page) : page.renew());
  return true;
}

/** All inputs that a save is refused for. */
const refusedFor = (...asked: Parameters<typeof refusals>) => refusals(...asked).flatMap(([ids]) => ids);

/** The rows that go with this save, once nothing keeps it from being made and the worker agrees. */
async function allowed(page: OpenPage, forms: AnyForm[], saving: SaveRules<Table, string>) {
  const title = typeof saving.titled === 'function' ? saving.titled(page) : (saving.titled ?? 'Aviso');
  const [refused] = refusals(page, forms, saving);
  if (refused) {
    await say('warning', refused[1], title);
    page.reveal(() => refusedFor(page, forms, saving));
    return;
  }
  if (saving.next && !(await storeBegun(page, forms))) return;
  if (saving.confirms && !(await saving.confirms(page))) return;
  // One more row of a list answers nothing.
  const withdrawn = forms.every(({ adds }) => adds) ? [] : await withdrawnRows(page);
  if (!withdrawn.length || (await askToLose(WITHDRAWN, title, 'Continuar'))) return withdrawn;
}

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
  for (const other of page.saves) {
    if (!own.some(({ adds }) => adds) && other.begun(page) && !(await other.inPassing(page))) return false;
  }
  return true;
}

interface Withdrawn extends Listed {
  where: Where<Table>;
}

async function emptyList(tx: Transaction, report: number, { table, where, leaves }: Withdrawn) {
  const key = keyOf(table).name;
  const rows = leaves ? await readRows(table, report, [key], where, tx) : [];
  for (const row of rows) await leaves!(tx, report, Number(row[key]));
  await removeRows(tx, table, report, where);
}

/** The lists that an answer has taken back, as far as there is something in them. */
async function withdrawnRows(page: OpenPage): Promise<Withdrawn[]> {
  const lists = page.withdrawn().map(({ where = {}, ...list }) => ({ ...list, where: whichOf(where, page) }));
  const held = await Promise.all(lists.map(({ table, where }) => hasRows(table, page.report, where)));
  return lists.filter((_, index) => held[index]);
}
