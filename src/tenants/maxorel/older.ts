import { button } from '../../kit/button';
import { fields, fieldsWhere, type Saving, save, shown, text } from '../../kit/fields';
import { page } from '../../kit/page';
import { cedulas_general } from '../../kit/report';
import { replace } from '../../kit/router';
import { machine } from '../../kit/start';
import { nextSection } from '../../kit/tour';
import { cierreMaxorel1 } from './closing';
import { equipment, naming, service, site } from './general';
import { allTogether, hours, saveHours } from './hours';
import { datos_eq, datos_generales_serv, visita_maxorel } from './tables';

/*
 * What the older preventive forms have of their own: general data in another table, and a page for nothing but the hours.
 */

const saving = {
  requires: 'all',
  missing: 'Todos los campos son requeridos',
  says: 'Guardado correctamente',
} as const satisfies Saving<typeof datos_generales_serv, string>;

const visited = naming(fields(datos_generales_serv, { ...site, ...service }));
export const guardarDatoscheckMaxorel = save(visited, saving);
export const datosgeneralesServ4 = page('Datos generales', visited, button('Guardar', guardarDatoscheckMaxorel));

const visitedMachine = naming(
  fields(datos_generales_serv, { ...site, ...equipment, ml: text('ML:', 'ml'), ...service }),
);
export const guardarDatoscheckMaxorel5 = save(visitedMachine, saving);
export const datosgeneralesServ5 = page(
  'Datos generales',
  visitedMachine,
  button('Guardar', guardarDatoscheckMaxorel5),
);

/** The machine in hand of a visit to several. */
const oneOfSeveral = fieldsWhere(
  datos_eq,
  { id_datos: machine },
  {
    ...equipment,
    equipo: text('Equipo:', 'nombre'),
    ml: text('ML:', 'ml'),
    volt: text('Voltaje:', 'volts'),
    amp: text('Amperaje:', 'amp'),
    wc: text('W.C.:', 'wc'),
    tierra: text('Tierra física:', 'tierra'),
  },
);
export const guardarDatoscheckMaxorel4 = save(oneOfSeveral, {
  requires: 'all',
  missing: ([label]) => `Ingresa el campo ${label!.replace(':', '')}`,
  says: 'Se guardo los datos correctamente',
  next: nextSection,
});
export const datosgeneralesServEquipo = page(
  'Datos del equipo',
  fields(cedulas_general, { fecha_entrada: shown('Fecha de llegada:', 'fecha_entrada') }),
  oneOfSeveral,
  button('Guardar', guardarDatoscheckMaxorel4),
);

const spent = fields(visita_maxorel, hours);
export const guardarCotiza3 = saveHours(spent, () => replace(cierreMaxorel1));
export const formServ37 = page('Horas', spent, allTogether, button('Guardar', guardarCotiza3));
