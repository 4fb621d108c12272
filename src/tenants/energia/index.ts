/*
 * Gathers the start page, both report types, their pages and the material list into one tenant.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as alta from './alta';
import * as media from './media';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yaLlegueEnergia,
  types: [alta.highVoltage, media.mediumVoltage],
  pages: [start, alta, media],
  catalogues: ['lista_product'],
};
