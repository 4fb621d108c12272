import { dateTime } from '../../kit/data/dates';
import { workerName } from '../../kit/data/report';
import { placesOf, readRows, type Where } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { decoded } from '../../kit/data/text';
import { type AnyForm, type Fields, stored } from '../../kit/entries/fields';
import type { Operation } from '../../kit/page/page';
import { online } from '../../platform/network';
import { aloud, known, type Named, tell } from './server';

type Values = Record<string, string>;

/** A section that the server is told of as it is saved, and shows from then on. */
export interface Posted {
  path: string;
  inputs: Fields['inputs'];
  /** What the server calls each input. */
  names: Record<string, string>;
  tell: Operation;
  /** How many lines the report holds of it. */
  lines(report: number): Promise<number>;
  /** Tells of some lines that the report holds of it already, without a word to the worker, and stops after each. */
  follow(report: number, idCedulaServer: string, cliente: string, from: number, to?: number): AsyncGenerator<void>;
}

interface Telling<Name extends string> {
  /** The names whose values the server takes as the worker reads them, not as they are stored. */
  inWords?: Name[];
  /** Those without which the section is complete. */
  optional?: Name[];
  /** Those that the phone keeps escaped. */
  escaped?: Name[];
  /** Which of the rows are the section's. */
  fase?: string | string[];
}

type IdsOf<Form> = Form extends { inputs: infer I } ? keyof I & string : never;

/** The section's forms are the report's own row, its rows of another table, or both. */
export function posted<Form extends AnyForm, Name extends string>(
  { folder, visit }: Named,
  script: string,
  modulo: string,
  forms: Form[],
  names: Record<Name, IdsOf<Form>>,
  { inWords = [], optional = [], escaped = [], fase }: Telling<NoInfer<Name>> = {},
): Posted {
  const path = `${folder}/${script}`;
  const inputs: Fields['inputs'] = Object.assign({}, ...forms.map((form) => form.inputs));
  const all = Object.entries(names) as [Name, string][];

  /** What is posted of it, or nothing as long as something is missing. */
  function form(values: Values, idCedulaServer: string, cliente: string, fecha_registro = dateTime()) {
    if (all.some(([name, id]) => !values[id] && !optional.includes(name))) return;
    const sent = all.map(([name, id]) => {
      const value = values[id] ?? '';
      return [name, inWords.includes(name) ? inputs[id]!.words!(value) : value];
    });
    return {
      idCedulaServer,
      cliente,
      usuario: workerName(),
      recorrido: visit,
      modulo,
      ...Object.fromEntries(sent),
      ...('imagenC' in inputs && { fecha_registro }),
    };
  }

  return {
    path,
    inputs,
    names,
    async tell({ report, values }) {
      if (!online()) return;
      // The save empties some of them meanwhile.
      const entered = { ...values };
      const { idCedulaServer, cliente } = await known(report);
      // What is told of a report without a number there would be filed with every other one's.
      const told = idCedulaServer && form(entered, idCedulaServer, cliente);
      return told && aloud(tell('product', path, told));
    },
    async lines(report) {
      const lines = forms.find(({ adds }) => adds);
      return lines ? (await placesOf(lines.table, report, ofPhase(fase))).length : 1;
    },
    async *follow(report, number, cliente, from, to) {
      for (const { values, taken } of (await storedLines(forms, report, fase)).slice(from, to)) {
        for (const name of escaped) values[names[name]] = decoded(values[names[name]] ?? '');
        const told = form(values, number, cliente, taken);
        if (told) await tell('product', path, told);
        yield;
      }
    },
  };
}

const ofPhase = (fase?: string | string[]): Where<Table> => (fase ? ({ fase } as object) : {});

/** What the report holds of a section, by element id: once, or once for each of its lines. */
async function storedLines(forms: AnyForm[], report: number, fase?: string | string[]) {
  const own: Values = Object.assign(
    {},
    ...(await Promise.all(forms.filter(({ adds }) => !adds).map((form) => stored(form, report)))),
  );
  const lines = forms.find(({ adds }) => adds);
  if (!lines) return [{ values: own, taken: undefined }];
  const columns = Object.values(lines.inputs).map(({ column }) => column);
  if ('imagenC' in lines.inputs) columns.push('fecha_regristro');
  const rows: Record<string, unknown>[] = await readRows(lines.table, report, columns as never[], ofPhase(fase));
  return rows.map((row) => ({
    values: {
      ...own,
      ...Object.fromEntries(Object.entries(lines.inputs).map(([id, { column }]) => [id, String(row[column] ?? '')])),
    },
    taken: row.fecha_regristro as string | undefined,
  }));
}
