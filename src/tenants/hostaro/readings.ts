import { type Input, type Inputs, number, text, when } from '../../kit/fields';
import { type Entries, entries } from '../../kit/part';
import type { Column, Row, Table } from '../../kit/table';
import { type Records, recordsWithout } from '../../kit/upload';

export const ALL = 'Todos los campos son obligatorios';

/** What is no longer asked was not found after all, whatever had been typed there. */
const unasked = (inputs: Record<string, Input>, values: Record<string, string>) =>
  Object.fromEntries(
    Object.values(inputs)
      .filter(({ asked }) => asked?.(values) === false)
      .map(({ column }) => [column, null]),
  );

/** An answer that says what else is asked; no column keeps it. */
export const steering = (input: Input): Input<never> => ({ ...input, column: '' as never, readonly: true });

/** What the company has lent the customer there. */
export const lent = {
  comodatos: text('Equipo en comodato:', 'comodatos'),
  cantidad_comodato: when(({ comodatos }) => Boolean(comodatos), number('Cantidad en comodato:', 'cantidad_comodato')),
};

interface Readings<T extends Table> {
  required: Inputs<T>;
  optional?: Inputs<T>;
  /** The element id of their list. */
  id: string;
  says?: string;
  sets?: () => Partial<Row<T>>;
}

/** What is noted of one device, area or vehicle after the other. */
export function readings<T extends Table>(
  name: string,
  table: T,
  { required, optional, id, says = 'Datos guardados correctamente', sets }: Readings<T>,
): Entries {
  const inputs = { ...required, ...optional };
  const kept = Object.entries(inputs).filter(([, { readonly }]) => !readonly);
  const headings = kept.map(([, { label, column }]) => [label.replace(/:$/, ''), column]);
  return entries(
    name,
    table,
    inputs,
    { id, texts: Object.fromEntries(headings) as Record<string, Column<T>> },
    {
      requires: kept.map(([id]) => id).filter((id) => id in required),
      missing: ALL,
      sets: ({ values }) => ({ ...unasked(inputs, values), ...sets?.() }) as Partial<Row<T>>,
      says,
    },
  );
}

/** The servers know the rows by the report that they come with. */
export const sent = <T extends Table>(table: T): Records =>
  recordsWithout(table, ...(['id_cedula', 'id_dato'] as Column<T>[]));
