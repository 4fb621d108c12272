import { button } from '../../kit/button';
import { asInputDay } from '../../kit/dates';
import { fields, save, shown, text } from '../../kit/fields';
import { page } from '../../kit/page';
import { cedulas_general } from '../../kit/report';
import { datos_generales_pelmo2 } from './tables';

export const client = fields(datos_generales_pelmo2, { cliente: shown('Sitio:', 'cliente') });
export const day = fields(cedulas_general, { Fecha: shown('Fecha:', 'fecha_entrada', asInputDay) });

const shiftManager = fields(datos_generales_pelmo2, {
  encargado_turno: text('Encargado de turno:', 'encargado_turno'),
  turno: text('Turno:', 'turno'),
});
export const fnGuardarDatosGeneralesPelmo2 = save(shiftManager);
export const datosgeneralesPELMOE1 = page(
  'Datos generales',
  client,
  day,
  shiftManager,
  button('Guardar', fnGuardarDatosGeneralesPelmo2),
);
