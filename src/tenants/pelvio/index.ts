/*
 * Joins the arrival page, the visit's report type and the two page modules into one tenant.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as checklist from './checklist';
import * as visita from './visita';

export const tenant: Tenant = { start: visita.yalleguePelvio, types: [visita.visita], pages: [visita, checklist] };
