import { inputs, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import { store } from '../../platform/store';
import { highVoltage } from './alta';
import { mediumVoltage } from './media';

const arrived = () => ({ foto_entrada: store.read('foto_llegada') });
export const fnGenerarAltaTensionEnergia = chooseType(highVoltage, arrived);
export const fnGenerarMediaTension = chooseType(mediumVoltage, () => ({
  ...arrived(),
  nombre_cliente: store.read('nombreCliente'),
}));

export const interfazPrincipalEnergia = typeMenu(
  'Tipo de inspección',
  heading('¿Qué vas a realizar?'),
  button('Alta tensión', fnGenerarAltaTensionEnergia),
  button('Media tensión', fnGenerarMediaTension),
);

export const fnBuscarClienteEnergia: Operation = async ({ values }) => {
  const { nombreCliente, imagenC: foto_llegada, geolocation = '' } = values;
  if (!nombreCliente || !foto_llegada) return say('error', 'Debes de llenar todos los campos!');
  store.write({ nombreCliente, foto_llegada });
  await startReport({
    id_cliente: '',
    nombre_cliente: nombreCliente,
    geolocalizacion_entrada: geolocation,
    horario_programado: '2023-01-01 00:00:00',
  });
  await replace(interfazPrincipalEnergia);
};
export const yaLlegueEnergia = page(
  'Ya llegué',
  inputs({ nombreCliente: text('Nombre del cliente:'), imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', fnBuscarClienteEnergia),
);
