import { inputs, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, opening, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { startsAt } from '../../kit/programme/programme';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import { store } from '../../platform/store';
import { carta } from './cartaVantu';
import { levantamiento } from './levantamiento';
import { mantenimiento } from './mantenimiento';

const arrived = () => ({ foto_entrada: store.read('foto_llegada'), nombre_cliente: store.read('nombreCliente') });
/** A programmed visit also brings its service order. */
const arrivedWithOrder = () => ({ ...arrived(), orden_servicio: store.read('ordenServicio') || null });

export const generarLevantamientoVantu = chooseType(levantamiento, arrivedWithOrder);
export const generarMantenimientoVantu = chooseType(mantenimiento, arrivedWithOrder);
/** The letter keeps an answer of the customer's in the order's column. */
export const generarCartaVantu = chooseType(carta, arrived);

export const menuVantu = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  button('Levantamiento', generarLevantamientoVantu),
  button('Mantenimiento', generarMantenimientoVantu),
  button('Carta de interés', generarCartaVantu),
);

export const buscarClienteVantu: Operation = async ({ values }) => {
  const { imagenC: foto_llegada, 'cliente-Vantu': nombreCliente, geolocation = '' } = values;
  if (!foto_llegada) return say('warning', 'La fotografía es requerida para este proceso', 'Falta un campo');
  if (!nombreCliente) return say('warning', 'El nombre del cliente es requerida para este proceso', 'Falta un campo');
  store.write({ nombreCliente, foto_llegada });
  const horario_programado = store.read('horarioProgramado');
  await startReport({
    id_cliente: 'N/A',
    nombre_cliente: nombreCliente,
    geolocalizacion_entrada: geolocation,
    ...(horario_programado && { horario_programado }),
  });
  await replace(menuVantu);
};

const arrival = [
  inputs({
    'cliente-Vantu': text('Nombre del cliente:'),
    imagenC: photo('Fotografía de llegada:'),
  }),
  arrivalPosition,
  button('Ya llegué', buscarClienteVantu),
];
export const yallegueVantu = page(
  'Ya llegué',
  opening(() => store.forget('ordenServicio', 'tipoServicio', 'descripcion', 'horarioProgramado')),
  ...arrival,
);

/** The arrival at a programmed visit: customer and order are known. */
export const yallegueVantu2 = page(
  'Ya llegué',
  opening((page) => page.show('cliente-Vantu', store.read('nombreCliente'))),
  heading(() => `Orden de servicio ${store.read('ordenServicio')}`),
  ...arrival,
);

export const startFromProgramVantu = startsAt(yallegueVantu2, ['descripcion'], {
  nombreCliente: 'nombre_comercial',
  tipoServicio: 'tipo_servicio',
  ordenServicio: 'orden_servicio',
  horarioProgramado: 'horario_programado',
});
