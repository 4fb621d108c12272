import { mdiFileEye } from '@mdi/js';
import { html } from 'lit-html';
import { months, written } from '../kit/data/dates';
import { asTexts, decoded } from '../kit/data/text';
import { choice, inputs, starting, when } from '../kit/entries/fields';
import { fetched } from '../kit/page/fetched';
import { icon } from '../kit/page/icons';
import { beside, type OpenPage, type Operation, opening, page } from '../kit/page/page';
import { go } from '../kit/page/router';
import { query } from '../platform/servers';
import { store } from '../platform/store';
import { signedInTenant } from '../tenants';

/** What the server lists of a report; older ones may lack something. */
type Listed = 'TipoCed' | 'Cliente' | 'FechaCaptura' | 'IdCte' | 'IdCedula';

const ofType = async (type: string) => (await signedInTenant()).types.find((declared) => declared.type === type);

/** Shows a sent report in the viewer of its type. */
export async function verpdf(IdCte: string, IdCedula: string, TipoCed: string) {
  return go((await ofType(TipoCed))?.viewer ?? 'visualizar', { IdCte, IdCedula, TipoCed });
}

/** Asks for all the worker's sent reports, or for those of the chosen month. */
async function sentReports({ values: { mes_pdfs, year } }: OpenPage) {
  const reply = await query('main', mes_pdfs ? '/ZRT2/app/historialzrtrange.php' : '/ZRT2/app/historialzrt.php', {
    IdUsuario: store.read('id_usuario'),
    ...(mes_pdfs && { mes_pdfs, year_pdfs: year! }),
    id_empresa: store.read('id_empresa'),
    db_development: '',
  });
  return Promise.all(
    asTexts<Listed>(reply).map(async (report) => ({
      ...report,
      name: (await ofType(report.TipoCed))?.sentAs ?? report.TipoCed,
    })),
  );
}

const reports = fetched(sentReports, (reports) =>
  reports.length
    ? html`
        <ul class="lines" id="cedul">
          ${reports.map(
            ({ name, Cliente = '', FechaCaptura = '', IdCte, IdCedula, TipoCed }) => html`
              <li>
                <button type="button" class="row" @click=${() => verpdf(IdCte, IdCedula, TipoCed)}>
                  <span>${decoded(Cliente)}<small>${name} · ${written(FechaCaptura.split(' ')[0]!)}</small></span> ${icon(mdiFileEye)}
                </button>
              </li>`,
          )}
        </ul>`
    : html`<p class="none" id="cedul">No hay datos para mostrar</p>`,
);

/** Fills the list anew, as the chosen month asks. */
export const cargar: Operation = (page) => reports.ask(page);

const thisYear = new Date().getFullYear();
const years = [0, 1, 2, 3, 4].map((ago) => String(thisYear - ago));

const month = inputs(
  starting(
    cargar,
    {
      mes_pdfs: choice('Mes:', '', Object.fromEntries(months.map((name, index) => [index + 1, name])), 'Todos'),
      year: when(({ mes_pdfs }) => Boolean(mes_pdfs), choice('Año:', '', years, '')),
    },
    'opens',
  ),
);

/** The worker's reports that the server has, all of them or one month's. */
export const pdfs = page(
  'Historial de visitas',
  opening((page) => page.show('year', thisYear)),
  beside(month),
  reports,
);
