import { html } from 'lit-html';
import { sheet } from '../../kit/answers';
import { type Block, page } from '../../kit/page';
import { refreshed } from '../../kit/refreshes';
import { search } from '../../kit/search';
import { type Customer, customers, hasNumber, records, rulesOf } from './rules';

/** The chosen customer's rules; the lists may have several of one customer. */
const rules: Block<Customer[]> = {
  load: () => records().catch(() => []),
  draw: ({ values: { id_cliente } }, all) =>
    id_cliente
      ? all
          .filter(hasNumber(id_cliente))
          .map((customer) => [
            html`<h2>${customer.CardCode} · ${customer.CardName}</h2>`,
            rulesOf(customer).map(([heading, rules]) => html`<h3>${heading}</h3>${sheet(rules)}`),
          ])
      : '',
};

export const reglas_negocio = page(
  'Reglas de negocio',
  refreshed,
  search('autocomplete-dropdown-ajax', 'Cliente:', { ...customers, fills: { id_cliente: 'CardCode' } }),
  rules,
);
