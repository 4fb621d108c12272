/*
 * Builds the arrival page, where a branch is picked from the catalogue and an audit is started
 * without a schedule.
 */
import { arrival, startVisit } from '../../families/visits/arrival';
import { auditoria } from './auditoria';

export const iniciarRecorrido = startVisit([auditoria]);
export const yaLlegue = arrival(
  { list: 'sucursales', visited: 'datos_sucursal', id: 'id_sucursal', name: 'nombre_sucursal' },
  { rendalo_auditoria: 'Sin programar' },
  iniciarRecorrido,
);
