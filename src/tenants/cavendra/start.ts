/*
 * Sets up the arrival at a branch and the start of either review, of pawns or of sales. The
 * arrival page offers the branches found for the signed-in user and hands over to
 * iniciarRecorrido, which therefore has to be defined first.
 */
import { arrival, startVisit } from '../../families/visits/arrival';
import { recordsIn, said } from '../../kit/data/text';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';
import { revisionEmpenos } from './empenos';
import { revisionVentas } from './ventas';

interface Zone {
  id_usuario: unknown;
  datos_sucursal: unknown;
}

/** The branches of the signed-in reviewer's zone. */
async function branches() {
  const zones = recordsIn<Zone>(await getJSON('usuarios_zonas'));
  const own = zones.filter(({ id_usuario }) => said(id_usuario) === store.read('id_usuario'));
  // The first of the user's zones that has branches wins, and later ones are not merged in: zones
  // with 0, 4 and 3 branches give the 4. Without such a zone the list is empty.
  return own.map((zone) => recordsIn<Record<string, unknown>>(zone.datos_sucursal)).find(({ length }) => length) ?? [];
}

export const iniciarRecorrido = startVisit([revisionEmpenos, revisionVentas], undefined, {
  visita: 'Seleccione el tipo de visita para continuar',
  imagenC: 'La fotografía es requerida para continuar con el proceso',
  formData: 'La sucursal es requerida para continuar con el proceso',
});
export const yaLlegue = arrival(
  { list: branches, visited: 'datos_sucursal', id: 'id_sucursal', name: 'nombre_sucursal', asksKind: true },
  { [revisionEmpenos.type]: 'Revisión de empeños', [revisionVentas.type]: 'Revisión de ventas' },
  iniciarRecorrido,
);
