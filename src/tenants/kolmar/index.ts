import { mdiVideoAccount } from '@mdi/js';
import type { Tenant } from '../../kit/tenant';
import * as checklists from './checklists';
import * as entrega from './entrega';
import * as inspeccion from './inspeccion';
import * as juntas from './juntas';
import * as minuta from './minuta';
import * as start from './start';
import * as tecnico from './tecnico';

export const tenant: Tenant = {
  start: start.yallegueKOLMAR,
  types: [
    tecnico.tecnico,
    minuta.minuta,
    checklists.levantamiento,
    checklists.liberacion,
    inspeccion.inspeccion,
    entrega.entrega,
  ],
  pages: [start, tecnico, minuta, checklists, inspeccion, entrega, juntas],
  tables: [juntas.datos_ciber_juntas, juntas.notas_ciber_juntas],
  catalogues: ['clientes_desc_KOLMAR', 'Clientes_KOLMAR'],
  programme: { start: start.startFromProgramKOLMAR },
  home: [{ id: 'ciber_juntas', text: 'Ciber Juntas', picture: mdiVideoAccount, open: juntas.recorridoCiberJuntas }],
};
