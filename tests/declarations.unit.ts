/*
 * Loads the declarations of the companies once, while the tests are being collected, and reduces
 * them to plain records of types, tables, catalogues and pages. The tests walk these records and
 * gather the names of whatever does not fit into a list that has to be empty, so a failure prints
 * the offenders themselves. Two tests go further and run server code: one uploads filled reports
 * from a database, the other asks for the lists that a role downloads. The store gets a user and a
 * role before the tests, and the last test writes a role of its own.
 */
import { getTableColumns, is } from 'drizzle-orm';
import { SQLiteTable } from 'drizzle-orm/sqlite-core';
import { beforeAll, expect, test } from 'vitest';
import { answer } from '../server/answers';
import { refusal } from '../server/refusal';
import { cedulas_general } from '../src/kit/data/report';
import { nameOf, type Table } from '../src/kit/data/table';
import { body, usualUpload } from '../src/kit/data/upload';
import type { Fields } from '../src/kit/entries/fields';
import { type AnyBlock, type Page, within } from '../src/kit/page/page';
import { db } from '../src/platform/database';
import { store } from '../src/platform/store';
import { createDatabase } from '../src/shell/schema';
import { tenants } from '../src/tenants';

/*
 * What the companies declare fits together, and fits the servers. Each test lists what does not.
 */

/** Tables that keep a report's rows when it goes, or never hold any. */
const KEPT = /^(ced_equipos|entrenamiento|ObservacionesPedido|problematicaTXN|datos_tienda_zona|.*_resguardo)$/;

/**
 * Awaited at the top level because test.each needs the finished list while tests are collected,
 * before a beforeAll could run.
 */
const companies = await Promise.all(
  Object.entries(tenants).map(async ([folder, { load }]) => {
    const { tenant } = await load();
    // Types and catalogues are gathered from the company and its roles, so a type that only a role
    // has is checked as well; tables and pages come from the company alone.
    const roles = [tenant, ...Object.values(tenant.roles ?? {})];
    return {
      folder,
      types: [...new Set(roles.flatMap(({ types = [] }) => types))],
      tables: tenant.tables ?? [],
      catalogues: roles.map(({ catalogues = [] }) => catalogues),
      pages: tenant.pages.flatMap((module) => Object.entries<Page>(module as never)).filter(([, page]) => page?.blocks),
    };
  }),
);
const tablesOf = ({ types, tables }: Pick<(typeof companies)[0], 'types' | 'tables'>) => [
  ...new Set([...types.flatMap((type) => type.tables), ...tables]),
];

beforeAll(() => store.write({ id_usuario: 7, rol: 'vendedor-Q' }));

/** A row of the report, with something in every column. */
async function fill(table: Table, report: number) {
  // The key is left to the database, so one table can be filled for several reports.
  const columns = Object.entries(getTableColumns(table)).filter(([, column]) => !column.primary);
  // '[]' is text that is not empty and also parses as JSON. The two ids stand last because later
  // keys win over the filler.
  const row = { ...Object.fromEntries(columns.map(([name]) => [name, '[]'])), id_usuario: 7, id_cedula: report };
  await db.insert(table).values(row as never);
}

test.each(companies)('the servers take the uploads of $folder', async (company) => {
  await createDatabase(tablesOf(company));
  const refused: (string | undefined)[] = [];
  // A type that declares no upload gets the usual one, built from the folder, its name and its
  // tables.
  for (const { type, tables, upload = usualUpload(company.folder, type, tables) } of company.types) {
    const [report] = await db.insert(cedulas_general).values({ id_usuario: 7, tipo_cedula: type }).returning();
    // The Set keeps a table that both lists name from being filled twice for one report.
    for (const table of new Set([...tables, ...company.tables])) await fill(table, report!.id_cedula);
    // body resolves to a function; the text of what that one returns is an encoded form, which is
    // taken apart into its fields here.
    const form = new URLSearchParams(await (await body(upload, report!))().text());
    refused.push(refusal(Object.fromEntries(form), upload.path));
  }
  expect(refused.filter(Boolean)).toEqual([]);
});

const isForm = (block: AnyBlock): block is Fields => 'inputs' in block && 'table' in block;

test('every form writes into a table that its company declares', () => {
  const undeclared = companies.flatMap((company) => {
    // The report's own table is added by hand, as neither the types nor the company need to list
    // it.
    const declared = [cedulas_general, ...tablesOf(company)].map(nameOf);
    const forms = company.pages.flatMap(([, { blocks }]) => within(blocks).filter(isForm));
    return forms.map(({ table }) => nameOf(table)).filter((name) => !declared.includes(name));
  });
  expect(undeclared).toEqual([]);
});

test('no two forms of a page share an input', () => {
  const shared = companies.flatMap(({ pages }) =>
    pages.flatMap(([route, { blocks }]) => {
      // A form object that turns up twice on a page counts once; only different forms can clash.
      const ids = [...new Set(within(blocks).filter(isForm))].flatMap(({ inputs }) => Object.keys(inputs));
      // Keeps second and later occurrences: in marca, lote, marca the last has index 2 but is
      // first found at 0, so it is reported.
      return ids.filter((id, index) => ids.indexOf(id) < index).map((id) => `${route}: ${id}`);
    }),
  );
  expect(shared).toEqual([]);
});

/** What pages note beside their inputs and columns, and ask further things by. */
const NOTED = /^(id_cliente|Nombre|autocomplete-dropdown-ajax|showTextArea|trampa)$/;

test('what only some answers ask for looks at answers that there are', () => {
  const unknown = companies.flatMap((company) => {
    const blocks = company.pages.flatMap(([, { blocks }]) => within(blocks));
    const inputs = blocks.flatMap(({ inputs = {} }) => Object.entries(inputs));
    const columns = tablesOf(company).flatMap((table) => Object.keys(getTableColumns(table)));
    const known = new Set([...inputs.map(([id]) => id), ...columns]);
    const read = new Set<string>();
    // A condition can stop early: one such as a === 'Si' && b reads b only in the pass that
    // answers 'Si'. Hence several passes.
    for (const answer of ['', '1', 'Si', 'No']) {
      // Notes the id that is asked for and answers it. add returns the Set, which is truthy, so
      // the expression yields the answer, even the empty one.
      const values = new Proxy<Record<string, string>>({}, { get: (_, id) => read.add(String(id)) && answer });
      for (const [, { asked }] of inputs) asked?.(values);
      for (const { asked } of blocks) asked?.({ values, about: {} } as never);
    }
    return [...read].filter((id) => !known.has(id) && !NOTED.test(id)).map((id) => `${company.folder}: ${id}`);
  });
  expect(unknown).toEqual([]);
});

test('every table with a report’s key belongs to a type, and goes with the report', () => {
  const modules = Object.values(import.meta.glob<object>('../src/{families,tenants}/*/tables.ts', { eager: true }));
  const all = [...modules.flatMap<unknown>(Object.values), ...companies.flatMap(({ tables }) => tables)];
  const owned = companies.flatMap(({ types }) => types.flatMap(({ tables }) => tables.map(nameOf)));
  // is() has to come first: the modules' exports are of unknown kind, and getTableColumns needs a
  // table.
  const left = all
    .filter((table): table is Table => is(table, SQLiteTable) && 'id_cedula' in getTableColumns(table))
    .map(nameOf)
    .filter((name) => !owned.includes(name) && !KEPT.test(name));
  expect(left).toEqual([]);
});

test('every page of a company can be opened', () => {
  const modules = Object.entries(import.meta.glob<Record<string, Page>>('../src/tenants/*/**/*.ts', { eager: true }));
  const forgotten = companies.flatMap(({ folder, pages }) => {
    // Pages are compared as objects, so one that is opened under another name still counts as
    // opened.
    const opened = new Set(pages.map(([, page]) => page));
    return modules
      .filter(([path]) => path.includes(`/tenants/${folder}/`))
      .flatMap(([path, module]) =>
        Object.entries(module).flatMap(([name, page]) =>
          page?.title && page.blocks && !opened.has(page) ? `${path}: ${name}` : [],
        ),
      );
  });
  expect(forgotten).toEqual([]);
});

test('no two pages of a company have one route', () => {
  const hidden = companies.flatMap(({ pages }) => {
    // A Map keeps the last page of a repeated route. Given a with P1 and then a with P2, it holds
    // P2; P1 differs from that, so its route is reported.
    const opened = new Map(pages);
    return pages.filter(([route, page]) => opened.get(route) !== page).map(([route]) => route);
  });
  expect(hidden).toEqual([]);
});

test.each(['vendedor-Q', 'vendedor-J', 'supervisor'])('every list that a %s downloads has a stand-in', async (rol) => {
  // Written before the catalogues are read, since those that are functions are called only then.
  store.write({ rol });
  const lists = companies.flatMap(({ folder, catalogues }) =>
    catalogues
      .flatMap((names) => (typeof names === 'function' ? names() : names))
      .map((name) => `/ZRT2/app/ARCHIVOSJSONS/${folder}/${name}.json`),
  );
  const answers = await Promise.all(lists.map(async (path) => [path, await answer({}, path)] as const));
  expect(answers.filter(([, list]) => !list).map(([path]) => path)).toEqual([]);
});
