/*
 * Builds the arrival page and the menu behind it, which offers two report types. The arrival
 * button runs buscarClienteQuenmors, which starts a report from the time and the position on the
 * page and passes menuQuenmors along for the choice of type.
 */
import { dateTime } from '../../kit/data/dates';
import { arrivalPosition } from '../../kit/inputs/place';
import { button, heading } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { refreshed } from '../../kit/report/refreshes';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import { baja } from './baja';
import { conteoInventario } from './conteo';

export const generarBajaQuenmors = chooseType(baja, () => ({}));
export const generarInventarioQuenmors = chooseType(conteoInventario, () => ({}));

export const menuQuenmors = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  button('Baja de productos', generarBajaQuenmors),
  button('Conteo de inventario', generarInventarioQuenmors),
);

/** There is no customer: the time of the arrival names the report. */
export const buscarClienteQuenmors: Operation = async ({ values: { geolocation = '' } }) => {
  // Read once, so that the name, the entry and the scheduled time of the report are the same.
  const now = dateTime();
  await startReport(menuQuenmors, {
    id_cliente: null,
    nombre_cliente: now,
    fecha_entrada: now,
    horario_programado: now,
    geolocalizacion_entrada: geolocation,
  });
};

export const yallegueQuenmors = page(
  'Ya llegué',
  refreshed,
  arrivalPosition,
  button('Ya llegué', buscarClienteQuenmors),
);
