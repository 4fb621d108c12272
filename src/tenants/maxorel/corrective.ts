import { button, heading } from '../../kit/button';
import { page } from '../../kit/page';
import type { ReportType } from '../../kit/report';
import { go, replace } from '../../kit/router';
import { readRow } from '../../kit/rows';
import { foundBeforeRepair } from './found';
import { datosgeneralesServ1 } from './general';
import { kindButtons, oneMachine } from './one-machine';
import { partsLacks } from './slip';
import {
  checklist_maxorel,
  diagnostico_maxorel,
  encuesta_serv,
  fotos_check,
  fotos_diagnostico,
  fotos_posteriores,
  papeleta,
  refacciones,
  visita_maxorel,
} from './tables';
import { visitUpload } from './upload';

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

/** The tour of a visit to a kind of machine; where it is not known yet, the choice of one. */
export const tourOf = (type_equipo: string | null | undefined) =>
  tours[type_equipo as keyof typeof tours] ?? menuMaxorel;

const TYPE = 'Correctivo';
const tables: ReportType['tables'] = [
  visita_maxorel,
  checklist_maxorel,
  fotos_check,
  fotos_diagnostico,
  diagnostico_maxorel,
  papeleta,
  refacciones,
  encuesta_serv,
  fotos_posteriores,
];

export const correctivo: ReportType = {
  type: TYPE,
  title: 'Mantenimiento correctivo',
  named: ['no_orden', 'cliente', 'sucursal_cliente'],
  tables,
  upload: visitUpload(TYPE, tables),
  tour: menuMaxorel,
  resume: async ({ id_cedula }) => go(tourOf((await readRow(visita_maxorel, id_cedula, ['type_equipo']))?.type_equipo)),
};
