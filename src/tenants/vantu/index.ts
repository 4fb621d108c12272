import type { Tenant } from '../../kit/report/tenant';
import * as carta from './cartaVantu';
import * as levantamiento from './levantamiento';
import * as mantenimiento from './mantenimiento';
import * as start from './start';

export const tenant: Tenant = {
  start: start.yallegueVantu,
  types: [levantamiento.levantamiento, mantenimiento.mantenimiento, carta.carta],
  pages: [start, levantamiento, mantenimiento, carta],
  programme: { start: start.startFromProgramVantu },
};
