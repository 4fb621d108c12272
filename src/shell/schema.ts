import { and, isNull, sql } from 'drizzle-orm';
import { getTableConfig } from 'drizzle-orm/sqlite-core';
import { byWorker, cedulas_general, company } from '../kit/data/report';
import type { Table } from '../kit/data/table';
import { Actualizaciones } from '../kit/report/refreshes';
import { ofEveryReport } from '../kit/report/removal';
import { transaction } from '../platform/database';

/**
 * On each phone, and anew after its storage was cleared, the reports' keys begin anywhere between these: a worker's server never
 * gets two reports under one number. Earlier versions counted below, and some servers count no further than 32 bits go.
 */
const FIRST_KEYS = [2 ** 30, 2 ** 31 - 2 ** 20] as const;

function firstKey() {
  const [lowest, highest] = FIRST_KEYS;
  return lowest + Math.floor(Math.random() * (highest - lowest));
}

/** Creates what is missing: tables, their look-up by report, and columns that a newer version has added. */
export const createDatabase = (tables: Table[]) =>
  transaction(async (tx) => {
    const existing = await tx.all<[table: string, column: string]>(
      sql`SELECT t.name, c.name FROM sqlite_master t JOIN pragma_table_info(t.name) c WHERE t.type = 'table'`,
    );
    const known = new Set(existing.map((names) => names.join()));
    const statements = [...ofEveryReport, Actualizaciones, ...tables].flatMap((table) => {
      const { name, columns } = getTableConfig(table);
      const declared = columns.map((column) => ({
        name: column.name,
        sql: `"${column.name}" ${column.getSQLType()}${column.primary ? ' PRIMARY KEY AUTOINCREMENT' : ''}`,
      }));
      if (!existing.some(([there]) => there === name)) {
        const created = [`CREATE TABLE "${name}" (${declared.map((column) => column.sql).join(', ')})`];
        if (table === cedulas_general) created.push(`INSERT INTO sqlite_sequence (name, seq) VALUES ('${name}', 0)`);
        const lookedUp = columns.some((column) => column.name === 'id_cedula' && !column.primary);
        return lookedUp ? [...created, `CREATE INDEX "${name}_cedula" ON "${name}" (id_cedula)`] : created;
      }
      return declared
        .filter((column) => !known.has(`${name},${column.name}`))
        .map((column) => `ALTER TABLE "${name}" ADD COLUMN ${column.sql}`);
    });
    if (statements.length) await tx.run(sql.raw(statements.join(';')));
    const { name } = getTableConfig(cedulas_general);
    await tx.run(sql`UPDATE sqlite_sequence SET seq = ${firstKey()} WHERE name = ${name} AND seq < ${FIRST_KEYS[0]}`);
    // Earlier versions did not note it.
    await tx
      .update(cedulas_general)
      .set({ empresa: company() })
      .where(and(byWorker(), isNull(cedulas_general.empresa)));
  });
