import type { Tenant } from '../../kit/tenant';
import * as corrective from './corrective';
import * as general from './general';
import * as start from './start';
import { visita_maxorel } from './tables';

export const tenant: Tenant = {
  start: start.yallegueMaxorel,
  types: [corrective.correctivo],
  pages: [start, corrective, general],
  catalogues: ['clientes_desc_maxorel', 'Clientes_maxorel'],
  programme: { start: start.startFromProgramServ, shows: start.shows },
  workSlips: visita_maxorel,
};
