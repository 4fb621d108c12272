/*
 * Notes the client's name and an arrival photo, starts a report with them and then lets the user
 * choose between the two inspections. What is known from the arrival is carried along until the
 * choice, when each type takes what its own table has a column for.
 */
import { inputs, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button, heading } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { refuse } from '../../kit/report/checks';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import { highVoltage } from './alta';
import { mediumVoltage } from './media';

/**
 * The high voltage table has no column for the client's name, so only the photo is passed on.
 */
export const fnGenerarAltaTensionEnergia = chooseType(highVoltage, ({ foto_entrada }) => ({ foto_entrada }));
/**
 * The medium voltage table has columns for both the photo and the name, so all that is known goes
 * in unchanged.
 */
export const fnGenerarMediaTension = chooseType(mediumVoltage, (known) => known);

export const interfazPrincipalEnergia = typeMenu(
  'Tipo de inspección',
  heading('¿Qué vas a realizar?'),
  button('Alta tensión', fnGenerarAltaTensionEnergia),
  button('Media tensión', fnGenerarMediaTension),
);

export const fnBuscarClienteEnergia: Operation = async (page) => {
  // The position has a default like the others but is not checked below, so an arrival without one
  // still starts a report.
  const { nombreCliente: nombre_cliente = '', imagenC: foto_entrada = '', geolocation = '' } = page.values;
  // Collects the ids that are still open, so that with only the photo lacking the refusal names
  // just imagenC. Nothing has been started at that point.
  const open = ['nombreCliente', 'imagenC'].filter((id) => !page.values[id]);
  if (open.length) return refuse(page, open, 'Debes de llenar todos los campos!', '');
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
