/*
 * Shows the reports still being filled, grouped under the titles of their types, and lets the
 * worker resume or discard each. Loading reads all open reports at once, splits them by type to
 * find their names, and merges types that share a title into one section. A tap on a row goes to
 * the page its type chooses; the delete button asks through EliminarReg and reloads the list only
 * when the report is gone.
 */
import { getTableColumns } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { written } from '../../kit/data/dates';
import type { MasterRow } from '../../kit/data/report';
import { run } from '../../kit/page/button';
import { icon, icons } from '../../kit/page/icons';
import { type Block, type OpenPage, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import type { ReportType } from '../../kit/report/type';
import { signedInTenant } from '../../tenants';
import { EliminarReg } from './delete';
import { openReports, readDetails } from './open-reports';

interface Open {
  type: ReportType;
  report: MasterRow;
  /**
   * From general to particular: the last one is drawn as the main name, those before it in bold.
   * Empty when just the arrival identifies the report.
   */
  names: string[];
}

/** The open reports of a type, or of several under one title. */
interface Section {
  title: string;
  id: string;
  reports: Open[];
}

/**
 * What names the open reports: columns of their master and detail rows where the type says so, else the customer. One without a
 * name yet is known by its arrival.
 */
async function withNames(type: ReportType, reports: MasterRow[]): Promise<Open[]> {
  const {
    tables: [detail],
    namedBy,
  } = type;
  // Undefined when the type has no namedBy, and empty when none of its columns is in the detail
  // table; either way the detail rows are not read.
  const own = namedBy?.filter((column) => column in getTableColumns(detail));
  const rows = own?.length && reports.length ? await readDetails(detail, reports, own) : new Map<number, string[]>();
  const ofMaster = (namedBy ?? []).filter((column) => !own?.includes(column)) as (keyof MasterRow)[];
  return reports.map((report) => {
    const { id_cedula, nombre_cliente, fecha_entrada } = report;
    // An empty namedBy turns the customer off as a name, while a missing one allows it. A
    // nombre_cliente equal to fecha_entrada does not count as a customer.
    const customer = namedBy?.length !== 0 && nombre_cliente !== fecha_entrada && nombre_cliente;
    // Null columns vanish here, because flatMap flattens the empty array away.
    const known = ofMaster.flatMap((column) => report[column] ?? []).map(String);
    // Master values come before detail values, whatever their order in namedBy.
    const names = [...known, ...(rows.get(id_cedula) ?? [])];
    return { type, report, names: names.length || !customer ? names : [customer] };
  });
}

async function sections(): Promise<Section[]> {
  const { types } = await signedInTenant();
  const open = await openReports(types);
  const ofType = (type: ReportType) => open.filter((report) => report.tipo_cedula === type.type);
  const listed = (await Promise.all(types.map((type) => withNames(type, ofType(type))))).flat();
  // Keeps the first type of each title: of types titled A, B, A the first two remain, and the
  // section takes its id from the first A.
  const first = types.filter(({ title }, index) => types.findIndex((type) => type.title === title) === index);
  // The sort moves titles without open reports to the end; being stable, it otherwise keeps the
  // order of the types.
  return first
    .map(({ title, list, type }) => ({
      title,
      id: list ?? type,
      reports: listed.filter((report) => report.type.title === title),
    }))
    .sort((one, other) => Number(other.reports.length > 0) - Number(one.reports.length > 0));
}

/**
 * A type without resume, or whose resume answers null or undefined, continues at its tour.
 */
const resume = async (type: ReportType, report: MasterRow) =>
  go((await type.resume?.(report)) ?? type.tour, {}, { report: report.id_cedula });

async function discard({ type, report, names }: Open, page: OpenPage) {
  // The confirmation shows this text, so it holds the title, all names and the arrival to tell
  // similar reports apart.
  const named = [type.title, ...names, written(report.fecha_entrada ?? '')].join(' | ');
  if (await EliminarReg(report.id_cedula, type.type, named)) await page.reload();
}

const reports: Block<Section[]> = {
  load: sections,
  draw: (page, sections) => html`
    <div id="continuar-container">
      ${sections.map(({ title, id, reports }) =>
        reports.length
          ? html`
          <h2>${title}</h2>
          <ul class="lines" id=${id}>
            ${reports.map(({ type, report, names }) => {
              const arrived = written(report.fecha_entrada ?? '');
              return html`
                <li id="conc${report.id_cedula}">
                  <button type="button" class="row" @click=${() => run(page, () => resume(type, report))}>
                    <span>${names.slice(0, -1).map((name) => html`<b>${name}</b> `)}${names.length ? html`${names.at(-1)}<small>${arrived}</small>` : arrived}</span>
                    ${icon(icons.chevron)}
                  </button>
                  ${
                    type.discardsItself
                      ? nothing
                      : html`<button
                          type="button"
                          class="delete"
                          aria-label="Eliminar ${names.at(-1) ?? arrived}"
                          @click=${() => run(page, () => discard({ type, report, names }, page))}
                        >${icon(icons.delete)}</button>`
                  }
                </li>`;
            })}
          </ul>`
          : html`<p class="none" id=${id}>${title}: sin cédulas abiertas</p>`,
      )}
    </div>`,
};

/**
 * Awaited at the top level, so modules that import this one wait for the tenant, and the title
 * stays fixed once the module has loaded.
 */
const { pendingTitle = 'Continuar Cédulas' } = await signedInTenant();

/** The worker's open reports by type, each to go on with or to discard. */
export const continuarc = page(pendingTitle, reports);
