/*
 * Builds the arrival page and the operation that starts a visit; the key otrav_informe_tecnico is
 * the type of informeTecnico.
 */
import { arrival, startVisit } from '../../families/visits/arrival';
import { informeTecnico } from './informe';

export const iniciarRecorrido = startVisit([informeTecnico]);
export const yallegue = arrival(
  { list: 'datos_clientes', visited: 'datos_cliente', id: 'id_cliente', name: 'nombre_cliente', shared: true },
  { otrav_informe_tecnico: 'Sin programar' },
  iniciarRecorrido,
);
