/*
 * Shows the business rules of the customer picked in the search field. The search fills
 * id_cliente, and the block below filters the loaded records by it and draws a heading with its
 * facts for each group of rules.
 */
import { html } from 'lit-html';
import { search } from '../../kit/inputs/search';
import { facts } from '../../kit/lists/answers';
import { type Block, page } from '../../kit/page/page';
import { refreshed } from '../../kit/report/refreshes';
import { type Customer, customerRecords, customers, hasNumber, rulesOf } from './customers';

/** The chosen customer's rules; the lists may have several of one customer. */
const rules: Block<Customer[]> = {
  // A failed load counts as an empty list, so the page still opens, only without rules.
  load: () => customerRecords().catch(() => []),
  draw: ({ values: { id_cliente = '' } }, all) =>
    all
      .filter(hasNumber(id_cliente))
      .flatMap(rulesOf)
      .map(([heading, rules]) => html`<h2>${heading}</h2>${facts(rules)}`),
};

export const reglas_negocio = page(
  'Reglas de negocio',
  refreshed,
  search('autocomplete-dropdown-ajax', 'Cliente:', { ...customers, fills: { id_cliente: 'CardCode' } }),
  rules,
);
