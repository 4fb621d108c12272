import { button, heading } from '../../kit/button';
import { page } from '../../kit/page';
import { arrival, startSale } from '../sales/arrival';
import { generarApoyoVenta, generarTrabajoProyectos, generarVisitaVenta } from './ventas';

export const menuVentas = page(
  'Tipo de cédula',
  heading('Ventas'),
  button('Visita de venta', generarVisitaVenta),
  button('Trabajo en proyectos', generarTrabajoProyectos),
  button('Apoyo a un compañero', generarApoyoVenta),
);

export const inicio_sales = startSale('/ZRT2/app/guardardatosVenta.php', menuVentas);
export const yallegueOVK = arrival(inicio_sales);
