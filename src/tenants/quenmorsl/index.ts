/*
 * Gathers the pages, report types and catalogues of this tenant into one object. `catalogues` and
 * `panel` are functions because they depend on the worker's role and division, which are read from
 * the store when they are called, not when the module loads.
 */
import { mdiScaleBalance } from '@mdi/js';
import type { Tenant } from '../../kit/report/tenant';
import { store } from '../../platform/store';
import * as closing from './closing';
import { customerLists } from './customers';
import * as llamadas from './llamadas';
import * as logistica from './logistica';
import * as reglas from './reglas';
import * as servicio from './servicio';
import * as start from './start';

const rules = { id: 'reglas', text: 'Reglas de negocio', picture: mdiScaleBalance, open: reglas.reglas_negocio };

export const tenant: Tenant = {
  start: start.yallegueQuenmorsL,
  types: [logistica.logistica, servicio.servicioTecnico],
  pages: [start, logistica, servicio, llamadas, closing, reglas],
  // A firm without customer lists gives undefined, which leaves just the call lists.
  catalogues: () => [...(customerLists() ?? []), ...llamadas.callLists],
  /** The rules are those of deliveries, or of services. */
  panel: () => (['1', '2'].includes(store.read('division')) ? [rules] : []),
};
