import { inputs, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button, heading } from '../../kit/page/button';
import { type Operation, opening, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import { carta } from './cartaVantu';
import { levantamiento } from './levantamiento';
import { mantenimiento } from './mantenimiento';

/** What a report's first row takes from the arrival. */
const arrived = ({ foto_entrada, nombre_cliente }: Visit) => ({ foto_entrada, nombre_cliente });
/** A programmed visit also brings its service order. */
const arrivedWithOrder = (visit: Visit) => ({ ...arrived(visit), orden_servicio: visit.orden_servicio || null });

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

export const buscarClienteVantu: Operation = async (page) => {
  const { values, about } = page;
  const { imagenC: foto_entrada, 'cliente-Vantu': nombre_cliente, geolocation = '' } = values;
  if (!foto_entrada) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
  if (!nombre_cliente) return refuse(page, 'cliente-Vantu', 'El nombre del cliente es requerida para este proceso');
  const { horario_programado, orden_servicio = '' } = about;
  await startReport(
    menuVantu,
    {
      id_cliente: 'N/A',
      nombre_cliente,
      geolocalizacion_entrada: geolocation,
      ...(horario_programado && { horario_programado }),
    },
    { foto_entrada, nombre_cliente, orden_servicio },
  );
};

const arrival = [
  inputs({
    'cliente-Vantu': text('Nombre del cliente:'),
    imagenC: photo('Fotografía de llegada:'),
  }),
  arrivalPosition,
  button('Ya llegué', buscarClienteVantu),
];
export const yallegueVantu = page('Ya llegué', ...arrival);

/** The arrival at a programmed visit: customer and order are known. */
export const yallegueVantu2 = page(
  'Ya llegué',
  opening((page) => page.show('cliente-Vantu', page.about.nombre_cliente)),
  heading(({ about: { orden_servicio } }) => (orden_servicio ? `Orden de servicio ${orden_servicio}` : '')),
  ...arrival,
);

export const startFromProgramVantu = (visit: Visit) =>
  replace(
    yallegueVantu2,
    renamed(visit, {
      nombre_cliente: 'nombre_comercial',
      orden_servicio: 'orden_servicio',
      horario_programado: 'horario_programado',
    }),
  );
