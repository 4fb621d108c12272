import { hasRows } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { type AnyForm, atOnce, type Fields, missingNames, type SaveRules, save } from '../../kit/entries/fields';
import { button, lines } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type Operation, onlyIf } from '../../kit/page/page';
import { tabs } from '../../kit/page/tabs';

/** What is said when a review is saved for the first time, and later. */
interface Said {
  first: string;
  again: string;
  title?: string;
}

/** Stores each entry by itself once the report has a row of the form's table: half a review is none. */
const onceStored = <T extends Table, Id extends string>(form: Fields<T, Id>): Fields<T, Id> => {
  const each = atOnce(form);
  return { ...each, atOnce: async (page) => (await hasRows(form.table, page.report)) && each.atOnce!(page) };
};

/** What is said where the answers leave nothing of a part to fill. */
const unlessAsked = (...forms: Fields[]): AnyBlock =>
  onlyIf(
    ({ asks }) => !forms.some(({ inputs }) => Object.keys(inputs).some(asks)),
    lines('Con tus respuestas, aquí no hay nada que llenar.'),
  );

/** A review whose parts stand in tabs and are saved as one, from whichever is in view. */
export function review(
  parts: Record<string, Fields | Fields[]>,
  forms: [Fields] | [Fields, AnyForm],
  requires: SaveRules<Table, string>['requires'],
  { first, again, title = '' }: Said,
): { block: AnyBlock; save: Operation } {
  const rules = { requires, missing: missingNames, tells: (text: string) => say('success', text, title) };
  const [begin, change] = [first, again].map((says) => save(forms, { ...rules, says }));
  const guardar: Operation = async (page) => ((await hasRows(forms[0].table, page.report)) ? change! : begin!)(page);
  const named = Object.entries(parts).map(([name, part]) => [
    name,
    [...[part].flat().map(onceStored), unlessAsked(...[part].flat()), button('Guardar', guardar)],
  ]);
  return { block: tabs(Object.fromEntries(named)), save: guardar };
}
