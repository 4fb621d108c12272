import type { Tenant } from '../../kit/tenant';
import * as after from './after';
import * as checklist from './checklist';
import * as closing from './closing';
import * as corrective from './corrective';
import * as delivery from './delivery';
import * as exit from './exit';
import * as found from './found';
import * as general from './general';
import * as reprogram from './reprogram';
import * as slip from './slip';
import * as start from './start';
import * as survey from './survey';
import { visita_maxorel } from './tables';

export const tenant: Tenant = {
  start: start.yallegueMaxorel,
  types: [corrective.correctivo],
  pages: [start, corrective, general, found, checklist, delivery, slip, after, survey, closing, exit, reprogram],
  catalogues: ['clientes_desc_maxorel', 'Clientes_maxorel', 'getPartesServ', 'getPartesServ_desc'],
  programme: { start: start.startFromProgramServ, shows: start.shows },
  workSlips: visita_maxorel,
};
