/*
 * Shows the worker's open reports under a heading for each report type, with a button to resume
 * and one to delete each. Loading reads the open reports of all the tenant's types in one go,
 * splits them by type and finds the names to show; drawing only lays out that result. A confirmed
 * deletion asks the page to reload.
 */
import { html, nothing } from 'lit-html';
import { run } from '../kit/button';
import { icon, icons } from '../kit/icons';
import { type Block, page } from '../kit/page';
import type { MasterRow, ReportType } from '../kit/report';
import { go } from '../kit/router';
import { workOn } from '../kit/start';
import { signedInTenant } from '../tenants';
import { EliminarReg } from './delete';
import { openReports, readDetails } from './open-reports';

interface Section {
  type: ReportType;
  reports: { report: MasterRow; names: string[] }[];
}

/** What names the open reports: columns of their detail rows where the type says so, else the customer. */
async function named({ tables: [detail], named = [] }: ReportType, reports: MasterRow[]): Promise<Section['reports']> {
  // A type without `named` columns needs no detail rows: the empty map sends its reports to the
  // customer's name below.
  const rows = named.length ? await readDetails(detail, reports, named) : new Map<number, string[]>();
  // `??` falls back only where the map has no entry for the report; `||` also replaces an empty
  // customer name.
  return reports.map((report) => ({
    report,
    names: rows.get(report.id_cedula) ?? [report.nombre_cliente || 'Sin nombre'],
  }));
}

async function sections(): Promise<Section[]> {
  const { types } = await signedInTenant();
  const open = await openReports(types);
  const ofType = (type: ReportType) => open.filter((report) => report.tipo_cedula === type.type);
  // The sections keep the order of `types`, and a type without reports still gets one, with an
  // empty array. One failed read fails the whole load.
  return Promise.all(types.map(async (type) => ({ type, reports: await named(type, ofType(type)) })));
}

async function resume(type: ReportType, report: MasterRow) {
  // The report is set before the type's own `resume` or its tour takes over.
  workOn(report.id_cedula);
  await (type.resume ? type.resume(report) : go(type.tour));
}

const reports: Block<Section[]> = {
  load: sections,
  // Of the names A, B and C, the first two are bold and C is plain; a single name is plain.
  draw: (page, sections) => html`
    <div id="continuar-container">
      ${sections.map(
        ({ type, reports }) => html`
          <h2>${type.title}</h2>
          <ul class="lines" id=${type.list ?? type.type}>
            ${reports.map(
              ({ report, names }) => html`
                <li id="conc${report.id_cedula}">
                  <button type="button" class="row" @click=${() => run(page, () => resume(type, report))}>
                    <span>${names.slice(0, -1).map((name) => html`<b>${name}</b> `)}${names.at(-1)}<small>${report.fecha_entrada}</small></span>
                  </button>
                  <button
                    type="button"
                    class="delete"
                    aria-label="Eliminar ${report.nombre_cliente}"
                    @click=${() => run(page, async () => (await EliminarReg(report.id_cedula, type.type)) && page.reload())}
                  >${icon(icons.delete)}</button>
                </li>`,
            )}
          </ul>
          ${reports.length ? nothing : html`<p class="none">Sin cédulas abiertas</p>`}`,
      )}
    </div>`,
};

/** The worker's open reports by type, each to go on with or to discard. */
export const continuarc = page('Continuar cédula', reports);
