import type { Table } from '../data/table';
import { entry, fields, type Inputs, missingNames, type SaveRules, save } from '../entries/fields';
import { list } from '../lists/list';
import { button, heading } from '../page/button';
import type { AnyBlock, Operation } from '../page/page';
import { answered, exists, type Mark } from './tour';

/** A part of a report: what its page shows, what its button does, and when it is done. */
export interface Part {
  blocks: AnyBlock[];
  save: Operation;
  done: Mark;
}

/** What is asked once in a report. The button says what is still missing. */
export function part<T extends Table>(
  table: T,
  required: Inputs<T>,
  optional: Inputs<T> = {},
  saving: SaveRules<T, string> = {},
): Part {
  const form = fields(table, { ...required, ...optional });
  const guardar = save(form, { requires: Object.keys(required), missing: missingNames, ...saving });
  return {
    blocks: [form, button('Guardar', guardar)],
    save: guardar,
    done: answered({ table, inputs: required }),
  };
}

/** A part whose inputs and list can stand apart. */
export interface Entries extends Part {
  asked: AnyBlock[];
  listed: AnyBlock[];
}

/** What is noted down as often as there is a case for it: inputs and a list. */
export function entries<T extends Table>(
  table: T,
  inputs: Inputs<T>,
  lines: Parameters<typeof list<T>>[1],
  saving: SaveRules<T, string> = {},
): Entries {
  const form = entry(table, inputs);
  const guardar = save(form, { requires: 'all', ...saving });
  const asked = [form, button('Guardar datos', guardar)];
  const listed = [heading('Registros guardados'), list(table, lines)];
  return { asked, listed, blocks: [...asked, ...listed], save: guardar, done: exists(table, lines.where) };
}
