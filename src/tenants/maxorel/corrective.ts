import { button, heading } from '../../kit/button';
import { page } from '../../kit/page';
import { replace } from '../../kit/router';
import { foundBeforeRepair } from './found';
import { datosgeneralesServ1 } from './general';
import { kindButtons, oneMachine } from './one-machine';
import { partsLacks } from './slip';
import { visitType } from './visit-type';

const tours = oneMachine({ general: datosgeneralesServ1, found: foundBeforeRepair, lacks: partsLacks });
export const recorridoServ1 = tours.Frio;
export const recorridoServ2 = tours.Caliente;
export const recorridoServ3 = tours.Rational;

export const menuMaxorel = page(
  'Tipo de equipo',
  heading('¿Qué equipo vas a revisar?'),
  ...kindButtons(tours),
  button('Otros formularios', () => replace('otrosFormularios'), 'secondary'),
);

export const correctivo = visitType({
  type: 'Correctivo',
  title: 'Mantenimiento correctivo',
  tours,
  menu: menuMaxorel,
});
