import { hasRows, readRow, readRows } from '../../kit/data/rows';
import { joined } from '../../kit/data/text';
import { choiceFrom, type Fields, naming } from '../../kit/entries/fields';
import type { list } from '../../kit/lists/list';
import { lines } from '../../kit/page/button';
import { borradores, forgetDrafts } from '../../kit/page/drafts';
import { type AnyBlock, fitting, group, type OpenPage, type Page, type Save } from '../../kit/page/page';
import { addressOf } from '../../kit/page/router';
import { db, type Transaction } from '../../platform/database';
import { CHOOSE } from './company';
import type { TechnicalTables } from './tables';

/*
 * What is noted down on a machine belongs to its row. Workers know it by its name, and by all that is known of it where several
 * have the same.
 */

/** The registered machines, the last one first. Where several have one name, all that is known tells them apart. */
async function registered({ machines }: TechnicalTables, report: number, tx = db) {
  const rows = await readRows(machines, report, ['id_dato', 'equipo', 'marca', 'modelo', 'no_serie'], {}, tx);
  return rows.reverse().map(({ id_dato, equipo, marca, modelo, no_serie }) => {
    const isAlone = rows.filter((other) => other.equipo === equipo).length === 1;
    const known = joined(equipo, marca, modelo, no_serie);
    return { id_dato, equipo, known, told: isAlone ? (equipo ?? '') : known };
  });
}

type Registered = Awaited<ReturnType<typeof registered>>;

/** The machine that was chosen by these words. Another of its name may have gone since, or have come: then it was the first. */
const meant = (all: Registered, chosen: string) =>
  all.find(({ told }) => told === chosen) ??
  all.find(({ known }) => known === chosen) ??
  all.findLast(({ equipo }) => equipo === chosen);

export function whichMachine(tables: TechnicalTables) {
  const named = async ({ report, values: { equipo: chosen }, enter }: OpenPage) => {
    const all = await registered(tables, report);
    if (chosen) enter('equipo', meant(all, chosen)?.told ?? '');
    return all.map(({ told }) => told);
  };
  return naming(choiceFrom('Equipo:', 'equipo', named, CHOOSE));
}

/** A page on which something is noted down on the machine that is chosen there, and what saves it. */
export type Notes = readonly [page: Page, save: Save];

/** Forgets what was entered for a machine that is about to go; with the last one also what was for none yet. */
export async function forgetNotes(
  tx: Transaction,
  tables: TechnicalTables,
  report: number,
  machine: number,
  notes: Notes[],
) {
  const all = await registered(tables, report, tx);
  for (const [page, { forms }] of notes) {
    const pagina = addressOf(page);
    const draft = await readRow(borradores, report, ['valor'], { pagina, campo: 'equipo' }, tx);
    if (all.length > 1 && meant(all, draft?.valor ?? '')?.id_dato !== machine) continue;
    await forgetDrafts(tx, report, { pagina, campos: forms.flatMap(({ inputs = {} }) => Object.keys(inputs)) });
  }
}

/** What is noted down on machines, beside what a report holds without any. */
export function onceRegistered({ machines }: TechnicalTables, ...blocks: AnyBlock[]): AnyBlock {
  const [noted, none] = [group(...blocks), lines('Para tomar lecturas, registra primero los equipos.')];
  return fitting(async ({ report }) => ((await hasRows(machines, report)) ? noted : none));
}

const NOT_CHOSEN = 'Selecciona el equipo';
export const machineChosen = { requires: { equipo: NOT_CHOSEN } };

type OfMachine = TechnicalTables['photos' | 'readings' | 'activities' | 'components'];

/** An entry on the machine that was chosen in it. */
export const onMachine = <T extends OfMachine, Id extends string>(
  tables: TechnicalTables,
  form: Fields<T, Id>,
): Fields<T, Id> => ({
  ...form,
  async write(tx, report, row, place) {
    const chosen = (await registered(tables, report, tx)).find(({ told }) => told === row.equipo);
    if (!chosen) throw new Error(NOT_CHOSEN);
    return form.write(tx, report, { ...row, id_equipo: chosen.id_dato, equipo: chosen.equipo }, place);
  },
});

/** Rows as they are listed and looked over, each with its machine. */
export const byMachine = (
  tables: TechnicalTables,
  show: (lines: { texts: { Equipo: 'id_equipo' }; words: { id_equipo(key: string): string } }) => AnyBlock,
): AnyBlock =>
  fitting(async ({ report }) => {
    const all = await registered(tables, report);
    const words = { id_equipo: (key: string) => all.find(({ id_dato }) => String(id_dato) === key)?.told ?? '' };
    return show({ texts: { Equipo: 'id_equipo' }, words });
  });

type Phase = 'antes' | 'despues';
type PhotoLines = Parameters<typeof list<TechnicalTables['photos']>>[1];

/** The photos of a phase. */
export const photographed = (
  tables: TechnicalTables,
  fase: Phase,
  show: (lines: Omit<PhotoLines, 'id'>) => AnyBlock,
): AnyBlock =>
  byMachine(tables, ({ texts, words }) =>
    show({ where: { fase }, photo: 'foto', texts: { ...texts, Fecha: 'fecha_regristro' }, words }),
  );
