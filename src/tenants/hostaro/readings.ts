import type { Column, Row, Table } from '../../kit/data/table';
import { type Records, recordsWithout } from '../../kit/data/upload';
import {
  choice,
  entry,
  type Fields,
  type Input,
  type Inputs,
  number,
  save,
  text,
  when,
} from '../../kit/entries/fields';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import type { Part } from '../../kit/report/part';
import { exists } from '../../kit/report/tour';

export const ALL = 'Todos los campos son obligatorios';

/** An answer that says what else is asked; no column keeps it. */
export const steering = (input: Input): Input<never> => ({ ...input, column: '' as never, readonly: true });

/** What was found; the servers get an empty text where it was nothing. */
export const kind: typeof choice = (...described) => ({ ...choice(...described), empty: '' });

/** What the company has lent the customer there. */
export const lent = {
  comodatos: text('Equipo en comodato:', 'comodatos'),
  cantidad_comodato: when(({ comodatos }) => Boolean(comodatos), number('Cantidad en comodato:', 'cantidad_comodato')),
};

interface Readings<T extends Table> {
  /** In the order in which their list tells them, too. */
  inputs: Inputs<T>;
  /** What may stay empty: some of them, by element id, or all. */
  optional?: string[] | 'all';
  /** The element id of their list. */
  id: string;
  /** What a line says of a stored value, by column. */
  words?: { [C in Column<T>]?: (stored: string, row: Partial<Row<T>>) => string };
  /** How the entry begins. */
  begins?: (form: Fields<T, string>) => Fields<T, string>;
  says?: string;
  sets?: () => Partial<Row<T>>;
}

/** What is noted of one device, area or vehicle after the other. */
export function readings<T extends Table>(
  table: T,
  {
    inputs,
    optional = [],
    id,
    words,
    begins = (form) => form,
    says = 'Datos guardados correctamente',
    sets,
  }: Readings<T>,
): Part {
  const form = begins(entry(table, inputs));
  const kept = Object.values(form.inputs).filter(({ readonly }) => !readonly);
  const guardar = save(form, {
    requires:
      optional === 'all' ? [] : Object.keys(inputs).filter((id) => !inputs[id]!.readonly && !optional.includes(id)),
    missing: ALL,
    sets,
    says,
  });
  return {
    blocks: [
      form,
      button('Guardar datos', guardar),
      heading('Registros guardados'),
      list(table, {
        id,
        words,
        numbered: true,
        texts: Object.fromEntries(kept.map(({ label, column }) => [label.replace(/:$/, ''), column])) as Record<
          string,
          Column<T>
        >,
      }),
    ],
    save: guardar,
    done: exists(table),
  };
}

/** The servers know the rows by the report that they come with. */
export const sent = <T extends Table>(table: T): Records =>
  recordsWithout(table, ...(['id_cedula', 'id_dato'] as Column<T>[]));
