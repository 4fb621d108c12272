/*
 * Assembles what the shared kit needs to run this tenant: its visit types, pages, catalogues,
 * panel entries and programme. Hardly any logic lives here; the work is done in the imported
 * modules, and the functions below only pass calls on to them. Pages are handed over as whole
 * modules, so a new export of a listed module comes along by itself, while a new module has to be
 * added to the list.
 */
import { mdiPackageVariant } from '@mdi/js';
import { moveProgram } from '../../kit/programme/programme';
import type { Tenant } from '../../kit/report/tenant';
import * as after from './after';
import * as audits from './audits';
import * as checklist from './checklist';
import * as closing from './closing';
import * as corrective from './corrective';
import { states } from './counted';
import * as delivery from './delivery';
import * as exit from './exit';
import * as found from './found';
import * as general from './general';
import { keepManual } from './manual';
import * as older from './older';
import * as otherForms from './other-forms';
import { actualizarProductosServ, partLists } from './parts';
import * as phases from './phases';
import * as canteen from './preventive/canteen';
import * as preventiveClosing from './preventive/closing';
import * as evidence from './preventive/evidence';
import * as generalReport from './preventive/general-report';
import * as machines from './preventive/machines';
import * as supermarket from './preventive/supermarket';
import * as preventive from './preventive/type';
import { programme } from './programme';
import * as prospect from './prospect';
import * as reprogram from './reprogram';
import * as slipLines from './slips/lines';
import * as pendingSlips from './slips/pending';
import * as slip from './slips/section';
import * as start from './start';
import * as survey from './survey';
import * as viewer from './viewer';
import * as washes from './washes';

/**
 * The older forms and the audits are spread from their own records, so one added there becomes a
 * type without a change here.
 */
export const tenant: Tenant = {
  start: moveProgram,
  types: [corrective.correctivo, preventive.preventivo, ...Object.values(older.forms), ...Object.values(audits.audits)],
  pages: [
    start,
    corrective,
    preventive,
    supermarket,
    canteen,
    machines,
    evidence,
    generalReport,
    preventiveClosing,
    prospect,
    viewer,
    general,
    found,
    checklist,
    phases,
    delivery,
    slip,
    slipLines,
    pendingSlips,
    after,
    survey,
    closing,
    exit,
    reprogram,
    washes,
    older,
    otherForms,
    audits,
  ],
  // A function, because the names of the part lists depend on the mode at the time of the call:
  // 'getPartesServ' becomes 'getPartesServ_dev' while testing.
  catalogues: () => ['clientes_desc_maxorel', 'Clientes_maxorel', ...partLists()],
  async refresh() {
    // Not awaited, so a slow download does not hold up the refresh. `keepManual` catches its own
    // failure and logs it, and opening the manual tries again.
    keepManual();
  },
  panel: [
    pendingSlips.pendingSlipsEntry,
    {
      id: 'actulizarProductos',
      text: 'Actualizar Productos',
      picture: mdiPackageVariant,
      open: actualizarProductosServ,
    },
  ],
  programme,
  pendingTitle: 'Continuar OS',
  // The server takes a visit once.
  hidden: ['regresar_cedula'],
  reminds: pendingSlips.remindOfSlips,
  // The caller says only whose visits it wants; the code for a pending one is this tenant's own
  // and is filled in here.
  waits: (whose) => pendingSlips.visitsWithSlip(states.pending, whose),
};
