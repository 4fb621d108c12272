/*
 * Puts the repair visit together from pieces defined elsewhere. `oneMachine` makes a tour for each
 * kind of machine out of one set of pages, the menu offers those kinds, and `visitType` joins
 * tours and menu under one type. Each definition uses the ones above it, so their order matters.
 */
import { button, heading, ways } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { whose } from '../../kit/report/start';
import { chooseAnew } from './choice';
import { cierreMaxorel1 } from './closing';
import { foundBeforeRepair } from './found';
import { ofRepair } from './general';
import { kindButtons, oneMachine } from './one-machine';
import { visitType } from './visit-type';

/**
 * `chooseAnew` gets no arrival data and no `tipo_cedula` here, so going back empties what the
 * sections filled in and leaves the report's type alone.
 */
const tours = oneMachine({
  general: ofRepair,
  found: foundBeforeRepair,
  asksParts: true,
  closing: cierreMaxorel1,
  anew: chooseAnew({}, 'menuMaxorel'),
});
export const recorridoServ1 = tours.Frio;
export const recorridoServ2 = tours.Caliente;
export const recorridoServ3 = tours.Rational;

export const menuMaxorel = page(
  'Tipo de equipo',
  whose,
  ways(
    heading('¿Qué equipo vas a revisar?'),
    ...kindButtons(tours),
    button('Otros formularios', () => replace('otrosFormularios')),
  ),
);

export const correctivo = visitType({
  type: 'Correctivo',
  title: 'MANTENIMIENTO CORRECTIVO',
  tours,
  menu: menuMaxorel,
});

/** The way back from a form that is no repair: the visit began as one. */
export const repairAnew = chooseAnew({ tipo_servicio: correctivo.type }, 'menuMaxorel', correctivo.type);
