/*
 * Gives the kit one tenant: its start page, report type, page modules and the customer catalogue.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as auditoria from './auditoria';
import * as charola from './charola';
import * as general from './general';
import * as lavado from './lavado';

export const tenant: Tenant = {
  start: auditoria.yallegueVesmara,
  types: [auditoria.audit],
  pages: [auditoria, general, charola, lavado],
  catalogues: ['clientes_desc'],
};
