import { inputs, shown, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued, search } from '../../kit/inputs/search';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { refreshed } from '../../kit/report/refreshes';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import { store } from '../../platform/store';
import { fumigation } from './fumigacion';
import { survey } from './levantamiento';
import { sanitation } from './sanitizacion';

const arrived = () => ({ foto_entrada: store.read('foto_llegada'), direccion: store.read('direccion') });
const received = () => ({
  ...arrived(),
  sucursal: store.read('sucursal'),
  persona_recibe: store.read('personaRecibe'),
  documento_ingresar: store.read('documentoIngresar'),
});

export const generarLevantamiento = chooseType(survey, () => ({
  ...arrived(),
  nombre_cliente: store.read('nombreCliente'),
}));
export const generarFumigacion = chooseType(fumigation, () => ({
  ...received(),
  alcance_servicio: store.read('alcance'),
}));
export const generarSanitizacion = chooseType(sanitation, received);

export const menuJV = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  button('Levantamiento', generarLevantamiento),
  button('Fumigación', generarFumigacion),
  button('Sanitización', generarSanitizacion),
);

/** What the first rows take from the arrival: the keys that hold it until the type is chosen, and its inputs. */
const kept = {
  foto_llegada: 'imagenC',
  nombreCliente: 'nombre_cliente',
  direccion: 'direccion',
  sucursal: 'sucursal',
  personaRecibe: 'persona_recibe',
  documentoIngresar: 'documento_ingresar',
  alcance: 'alcance',
};

export const buscarCliente: Operation = async ({ values }) => {
  const { imagenC, id_cliente, nombre_cliente = '', horario_programado, geolocation = '' } = values;
  if (!id_cliente) return say('warning', 'Selecciona un cliente de la lista', 'Falta un campo');
  if (!imagenC) return say('warning', 'La fotografía es requerida para este proceso', 'Falta un campo');
  store.write(Object.fromEntries(Object.entries(kept).map(([key, id]) => [key, values[id] ?? ''])));
  await startReport({ id_cliente, nombre_cliente, horario_programado, geolocalizacion_entrada: geolocation });
  await replace(menuJV);
};

const chosen = ({ id_cliente }: Record<string, string>) => Boolean(id_cliente);
export const yallegue = page(
  'Ya llegué',
  refreshed,
  search('autocomplete-dropdown-ajax', 'Cliente:', {
    ...catalogued('clientes_desc', 'Clientes', 'IdCte'),
    fills: {
      id_cliente: 'IdCte',
      nombre_cliente: 'Nombre',
      horario_programado: 'HorarioProgramado',
      direccion: 'Direccion',
      persona_recibe: 'PersonaRecibe',
      sucursal: 'Sucursal',
      documento_ingresar: 'DocumentoIngresar',
      codigo_postal: 'Codigo_postal',
      alcance: 'Alcance',
    },
    placeholder: 'Seleccionar Cliente...',
  }),
  inputs({
    sucursal: when(chosen, shown('Sucursal:')),
    direccion: when(chosen, shown('Dirección:')),
    imagenC: photo('Fotografía de llegada:'),
  }),
  arrivalPosition,
  button('Ya llegué', buscarCliente),
);
