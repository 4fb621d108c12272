import { button, heading } from '../../kit/button';
import { say } from '../../kit/dialogs';
import { inputs } from '../../kit/fields';
import { type Operation, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { arrivalPosition } from '../../kit/place';
import { refreshed } from '../../kit/refreshes';
import { replace } from '../../kit/router';
import { chooseType, startReport, typeMenu } from '../../kit/start';
import { store } from '../../platform/store';
import { water } from './agua';
import { machinery } from './maquinaria';
import { chemicals } from './quimicos';

const arrived = () => ({ foto_entrada: store.read('foto_llegada') });
export const generarCedulaParametricosQuimicos = chooseType(chemicals, arrived);
export const generarCedulaMaquinaria = chooseType(machinery, arrived);
export const generarCedulaEquiposCalidadAgua = chooseType(water, arrived);

export const menuServiciosNautek = typeMenu(
  'Servicios',
  heading('¿Qué vas a realizar?'),
  button('Parámetros químicos', generarCedulaParametricosQuimicos),
  button('Maquinaria', generarCedulaMaquinaria),
  button('Equipos de calidad de agua', generarCedulaEquiposCalidadAgua),
);

/** Nobody chooses the customer from a list: the general data name them. */
export const startService: Operation = async ({ values: { imagenC, geolocation = '' } }) => {
  if (!imagenC) return say('warning', 'La fotografía es requerida para continuar con el proceso', 'Falta un campo');
  store.write({ foto_llegada: imagenC });
  await startReport({
    id_cliente: '0',
    nombre_cliente: '',
    geolocalizacion_entrada: geolocation,
    horario_programado: '2000-01-01 00:00:00',
  });
  await replace(menuServiciosNautek);
};
export const yaLlegueNautek = page(
  'Ya llegué',
  refreshed,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', startService),
);
