/*
 * Checks the rules of a visit's parts slip against a database that is created once for the whole
 * run. Each test that needs a visit inserts one under a new number, hands that number to the
 * function under test, and compares the complaint, the rows to be sent or the columns left behind.
 * Rows are not cleaned up between tests, so that number is what keeps the tests apart. The last
 * test needs no database and only counts questions.
 */
import { eq } from 'drizzle-orm';
import { beforeAll, expect, test } from 'vitest';
import { cedulas_general } from '../src/kit/data/report';
import { readRow, readRows } from '../src/kit/data/rows';
import type { Records } from '../src/kit/data/upload';
import { db, transaction } from '../src/platform/database';
import { createDatabase } from '../src/shell/schema';
import { others } from '../src/tenants/maxorel/checklists/machines';
import { orderLacks } from '../src/tenants/maxorel/slips/lines';
import { settleVisitSlip, slipMissing } from '../src/tenants/maxorel/slips/section';
import { datos_eq, papeleta, refacciones, visita_maxorel } from '../src/tenants/maxorel/tables';
import { visitUpload } from '../src/tenants/maxorel/upload';

beforeAll(() => createDatabase([visita_maxorel, datos_eq, papeleta, refacciones]));

/**
 * Shared by the tests and not reset, so the first visit is 1, the next 2, and no two visits have
 * the same key.
 */
let reports = 0;
async function visit(row: object, lines: object[] = []) {
  const id_cedula = ++reports;
  await db.insert(visita_maxorel).values({ id_cedula, ...row });
  // The 0 stands before the spread, so a line belongs to the visit itself unless it names a
  // machine of its own.
  for (const line of lines) await db.insert(papeleta).values({ id_cedula, id_equipo: 0, ...line });
  return id_cedula;
}

/**
 * A complete line. Cases spoil it by spreading it and overwriting one field, such as cantidad with
 * an empty text.
 */
const line = { numero_parte: 'CP-1', descripcion: 'Compresor', prioridad: 1, motivo_pr: 'Ruido', cantidad: '1' };

// Each case gives the visit's columns, its slip lines and a piece of the first complaint;
// undefined means that nothing may be lacking.
test.each([
  ['unanswered', {}, [], 'Por favor llena los campos obligatorios'],
  ['needed, without lines', { papeleta: 'Sí' }, [], 'porque marcaste la papeleta como: Sí.'],
  ['with a line that was begun as pending', { papeleta: 'Sí' }, [line, { ...line, cantidad: '' }], "'Cantidad'"],
  ['without observations', { papeleta: 'Sí' }, [line], "'Observaciones'"],
  ['pending, whatever its lines', { papeleta: 'Pendiente' }, [{}], "'Refacciones Instaladas'"],
  ['not needed, parts announced', { papeleta: 'No', refacciones: 'Sí' }, [], "en la sección 'Refacciones'"],
  ['not needed after all', { papeleta: 'No', refacciones: 'No', viaticos: 'No' }, [{}], undefined],
])('a slip %s', async (_, row, lines, lack) => {
  const report = await visit(row, lines);
  const found: (string | undefined)[] = [];
  // The checks run one after another in the order slipMissing gives them. A case that lacks
  // several things therefore expects the text of the earliest check that fails.
  for (const lacks of slipMissing(true)) found.push(await lacks(report));
  const [first] = found.filter(Boolean);
  if (lack) expect(first).toContain(lack);
  else expect(first).toBeUndefined();
});

test('an order names the machine whose part it does not know', async () => {
  const report = await visit({});
  // The index goes into the name, so the four machines are Horno 0 to Horno 3: the first is
  // pending ('3'), the others need a slip ('1').
  const machines = ['3', '1', '1', '1'].map((papeleta, index) => ({
    id_cedula: report,
    papeleta,
    nombre: `Horno ${index}`,
  }));
  // The key is returned as id_equipo so that it can be spread straight into a slip line.
  const [pending, known, unknown, unnamed] = await db
    .insert(datos_eq)
    .values(machines)
    .returning({ id_equipo: datos_eq.id_datos });
  // Horno 0 gets a blank line, Horno 1 a complete one, Horno 2 one without its part number, and
  // Horno 3 none.
  const lines = [pending, { ...line, ...known }, { ...line, ...unknown, numero_parte: '' }];
  for (const line of lines) await db.insert(papeleta).values({ ...line, id_cedula: report });
  // Horno 0 is passed over although its line is blank, because it is pending. Horno 1 is complete,
  // so Horno 2 is the first to be named.
  expect(await orderLacks(report)).toBe("Horno 2: Por favor llena el campo 'Número de parte' en el módulo 'Papeleta'");
  expect(await orderLacks(report, unnamed!.id_equipo)).toContain('Horno 3: Por favor llena los campos');
  expect(await orderLacks(report, known!.id_equipo)).toBeUndefined();
});

test('only what belongs to an answer is sent, and what the server calls a machine is kept for its pending slip', async () => {
  const report = await visit({ papeleta: 'Pendiente', estatus_ced: 3 });
  const machines = ['3', '1', '2'].map((papeleta) => ({ id_cedula: report, papeleta, refacciones: 'No' }));
  machines[1]!.refacciones = 'Sí';
  const [pending, needed] = await db.insert(datos_eq).values(machines).returning({ id: datos_eq.id_datos });
  // Each of the three machines gets a line and a part, so whatever is absent from the upload was
  // held back by its answer.
  for (const { id_datos: id_equipo } of await readRows(datos_eq, report, ['id_datos'])) {
    await db.insert(papeleta).values({ id_cedula: report, id_equipo });
    await db.insert(refacciones).values({ id_cedula: report, id_equipo });
  }

  const { parameters, keeps } = visitUpload('Preventivo', [visita_maxorel, papeleta, refacciones]);
  const [master] = await db.insert(cedulas_general).values({ id_cedula: report }).returning();
  const sent = async (parameter: string) => {
    const machines: unknown[] = [];
    for await (const row of (parameters[parameter] as Records)(master!)) machines.push(row);
    return machines;
  };
  // One of three lines goes: the pending and the unneeded machine are left out.
  expect(await sent('papeleta')).toMatchObject([{ Valor: 0, id_equipo: needed!.id }]);
  expect(await sent('refacciones')).toMatchObject([{ Valor: 0, id_equipo: needed!.id }]);

  // Some servers give the machines no numbers.
  const numbers = JSON.stringify([null, { id_dato: 8 }, { id_equipo_app: pending!.id, id_dato: 9 }]);
  await transaction(async (tx) => keeps!(tx, report, ['57', numbers]));
  // A reply that is not JSON must neither throw nor wipe out the 9 kept by the call before.
  await transaction(async (tx) => keeps!(tx, report, ['57', '<html>']));
  expect(await readRow(visita_maxorel, report, ['id_servidor'])).toEqual({ id_servidor: '57' });
  const kept = await readRows(datos_eq, report, ['id_servidor', 'id_servidor2']);
  expect(kept).toEqual(['9', null, null].map((id_servidor2) => ({ id_servidor: '57', id_servidor2 })));

  // Nobody is asked to complete the slip of a visit that was reprogrammed.
  await db.update(visita_maxorel).set({ estatus_ced: 4 }).where(eq(visita_maxorel.id_cedula, report));
  expect(await sent('papeleta')).toHaveLength(2);
});

// One 3 outweighs a 1, and one 1 outweighs a 2: [1, 3] gives 'Pendiente' and 3, [2, 1] gives 'Sí'
// and 1.
test.each([
  ['needed, and pending elsewhere', [1, 3], { papeleta: 'Pendiente', estatus_ced: 3 }],
  ['needed by one machine', [2, 1], { papeleta: 'Sí', estatus_ced: 1 }],
  ['not needed', [2, null], { papeleta: 'No', estatus_ced: 2 }],
  ['not spoken of any more', [null], { papeleta: null, estatus_ced: null }],
])('the slip of a visit to several machines: %s', async (_, answers, expected) => {
  // The visit starts out as pending, so the last case shows that the old answer is cleared to
  // null, not merely left alone.
  const report = await visit({ papeleta: 'Pendiente', estatus_ced: 3 });
  const rows = answers.map((papeleta) => ({
    id_cedula: report,
    papeleta: papeleta === null ? null : String(papeleta),
  }));
  await db.insert(datos_eq).values(rows);
  await transaction((tx) => settleVisitSlip(tx, report));
  expect(await readRow(visita_maxorel, report, ['papeleta', 'estatus_ced'])).toEqual(expected);
});

test('the server knows how many questions there are of each kind of machine', () => {
  const counts = [
    29, 27, 27, 23, 22, 12, 14, 12, 33, 25, 22, 12, 13, 11, 13, 14, 20, 25, 34, 20, 23, 23, 23, 36, 25, 30, 21, 25,
  ];
  // Counts are compared by position, so the order of the kinds matters as much as their sizes.
  expect(Object.values(others).map(({ asked }) => asked.length)).toEqual(counts);
});
