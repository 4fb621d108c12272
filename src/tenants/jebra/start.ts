import { button } from '../../kit/button';
import { inputs, shown, when } from '../../kit/fields';
import { type Operation, page } from '../../kit/page';
import { arrivalPosition } from '../../kit/place';
import { remember, remembered } from '../../kit/programme';
import { refreshed } from '../../kit/refreshes';
import { replace } from '../../kit/router';
import { catalogued, search } from '../../kit/search';
import { chooseType, startReport, typeMenu } from '../../kit/start';
import { store } from '../../platform/store';
import { checklist } from './checklist';
import { visita } from './visita';

/** The customers of the worker's branch, which the role names after its "-". */
const branches: Record<string, string> = { CA: 'Sorvana_CA', CE: 'Sorvana' };
const branch = () => branches[store.read('rol').split('-')[1] ?? ''];
export const customerLists = () => (branch() ? [`Clientes_desc_${branch()}`, `Clientes_${branch()}`] : []);
const customers = () => catalogued(`Clientes_desc_${branch()}`, `Clientes_${branch()}`, 'IdCte');

export const generarVisitaJebra = chooseType(visita, () => {
  const { nombre_cliente: servicio_a, contacto } = remembered();
  return { servicio_a, contacto };
});
export const generarChecklistJebra = chooseType(checklist, () => ({ tienda: remembered().nombre_cliente }));
export const menuJebra = typeMenu(
  '¿Qué vas a realizar?',
  button('Visita', generarVisitaJebra),
  button('Checklist', generarChecklistJebra),
);

/** A customer who is in no list is visited under the name that was typed, if any. */
export const buscarClienteJebra: Operation = async ({ values }) => {
  const {
    'autocomplete-dropdown-ajax': nombre_cliente = '',
    id_cliente = '',
    contacto = '',
    geolocation = '',
  } = values;
  await startReport({ id_cliente, nombre_cliente, geolocalizacion_entrada: geolocation });
  remember({ nombre_cliente, contacto });
  await replace(menuJebra);
};
export const yallegueJebra = page(
  'Ya llegué',
  refreshed,
  search('autocomplete-dropdown-ajax', 'Cliente:', {
    entries: () => customers().entries(),
    record: (entry) => customers().record(entry),
    fills: { id_cliente: 'IdCliente', contacto: 'NombreContacto', telefono: 'Telefono' },
    placeholder: 'Seleccionar Cliente...',
  }),
  inputs({
    contacto: when(({ contacto }) => Boolean(contacto), shown('Contacto:')),
    telefono: when(({ telefono }) => Boolean(telefono), shown('Teléfono:')),
  }),
  arrivalPosition,
  button('Ya llegué', buscarClienteJebra),
);
