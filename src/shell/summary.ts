/*
 * Shows how many programmed visits each customer had in a month, and one customer's visits in
 * detail. On `excel` the month and year fields make `summary` ask the server, and its answer gives
 * the totals and a row per customer. A row's button opens `verVisita` with the customer, month and
 * year, which that page passes on in its own question.
 */
import { html } from 'lit-html';
import { months } from '../kit/data/dates';
import { choice, inputs, starting } from '../kit/entries/fields';
import { fetched } from '../kit/page/fetched';
import { icon, icons } from '../kit/page/icons';
import { beside, opening, page } from '../kit/page/page';
import { go } from '../kit/page/router';
import { asker, visitsAt } from '../kit/programme/visits';
import { store } from '../platform/store';
import { counts, programme, visitList, withLooks } from './programme';

/**
 * Keys the texts by consecutive numbers: `numbered(1, months)` puts the first month under 1.
 */
const numbered = (first: number, texts: string[]) =>
  Object.fromEntries(texts.map((text, index) => [first + index, text]));

/**
 * 41 entries from 2000, so the last year on offer is 2040.
 */
const years = numbered(
  2000,
  Array.from({ length: 41 }, (_, index) => String(2000 + index)),
);

const summary = fetched(
  async (page) => {
    const { month = '', year = '' } = page.values;
    const question = { IdUsuario: store.read('id_usuario'), id_empresa: store.read('id_empresa') };
    // The server knows which month it is.
    const chosen = ['month', 'year'].some(page.isChanged) && { mes: month, anio: year };
    // Changing either field sends both. With neither changed `chosen` is false, and spreading that
    // adds nothing, so the question names no month.
    const customers = await visitsAt('main', '/ZRT2/app/RutasResumenZRT_dev.php', { ...question, ...chosen });
    return { month, year, customers };
  },
  ({ month, year, customers }) => {
    // A count that a customer lacks adds 0, and `Number` keeps counts that come as text from being
    // strung together.
    const total = (count: string) => String(customers.reduce((sum, customer) => sum + Number(customer[count] ?? 0), 0));
    return html`
      ${counts(months[Number(month) - 1]!, total('programadas'), total('realizadas'), total('faltantes'))}
      <ul class="lines" id="rutas">
        ${customers.map(
          ({ nombreCliente = '', programadas, realizadas }) => html`
            <li>
              <button type="button" class="row" @click=${() => go('verVisita', { cliente: nombreCliente, mes: month, anio: year })}>
                <span>${nombreCliente}<small>${realizadas} de ${programadas} realizadas</small></span>
                ${icon(icons.chevron)}
              </button>
            </li>`,
        )}
      </ul>`;
  },
);

const month = inputs(
  starting(
    (page) => summary.ask(page),
    {
      month: choice('Mes:', '', numbered(1, months), ''),
      year: choice('Año:', '', years, ''),
    },
    'opens',
  ),
);

/** The programmed visits by month and customer. */
export const excel = page(
  'Programa de visitas',
  opening((page) => {
    // `getMonth` counts from 0, while the field's keys begin at 1: January is shown as 1.
    const today = new Date();
    page.show('month', today.getMonth() + 1);
    page.show('year', today.getFullYear());
  }),
  beside(month),
  ...(programme.blocks ?? []),
  summary,
);

/** One customer's programmed visits of a month. */
export const verVisita = page(
  'Visitas del mes',
  fetched(
    async (page) => {
      // The page's parameters are spread last, so they win over a member of the same name from
      // `asker`.
      const visits = await visitsAt('main', '/ZRT2/app/DetallesRutas.php', { ...asker(), ...page.about });
      // An empty name is filled as well as a missing one, before `withLooks` gets the visits.
      for (const visit of visits) visit.nombreCliente ||= page.about.cliente ?? '';
      return withLooks(page, visits);
    },
    (visits) => visitList(visits),
  ),
);
