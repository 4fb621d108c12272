import { inputs, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import { highVoltage } from './alta';
import { mediumVoltage } from './media';

export const fnGenerarAltaTensionEnergia = chooseType(highVoltage, ({ foto_entrada }) => ({ foto_entrada }));
export const fnGenerarMediaTension = chooseType(mediumVoltage, (known) => known);

export const interfazPrincipalEnergia = typeMenu(
  'Tipo de inspección',
  heading('¿Qué vas a realizar?'),
  button('Alta tensión', fnGenerarAltaTensionEnergia),
  button('Media tensión', fnGenerarMediaTension),
);

export const fnBuscarClienteEnergia: Operation = async (page) => {
  const { nombreCliente: nombre_cliente, imagenC: foto_entrada, geolocation = '' } = page.values;
  if (!nombre_cliente || !foto_entrada) {
    await say('warning', 'Debes de llenar todos los campos!');
    return page.reveal(['nombreCliente', 'imagenC'].filter((id) => !page.values[id]));
  }
  await startReport(
    interfazPrincipalEnergia,
    {
      id_cliente: '',
      nombre_cliente,
      geolocalizacion_entrada: geolocation,
      horario_programado: '2023-01-01 00:00:00',
    },
    { foto_entrada, nombre_cliente },
  );
};
export const yaLlegueEnergia = page(
  'Ya llegué',
  inputs({ nombreCliente: text('Nombre del cliente:'), imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', fnBuscarClienteEnergia),
);
