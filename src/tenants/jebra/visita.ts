import {
  mdiAccount,
  mdiAlertCircle,
  mdiCheckDecagram,
  mdiCogs,
  mdiListStatus,
  mdiSignatureFreehand,
  mdiStethoscope,
} from '@mdi/js';
import { evaluation } from '../../kit/closing';
import { alike, fields, text } from '../../kit/fields';
import { page } from '../../kit/page';
import { part } from '../../kit/part';
import { cedulas_general, type ReportType } from '../../kit/report';
import { stars } from '../../kit/stars';
import { section, tour } from '../../kit/tour';
import { closingPages } from '../supplies/closing';
import { photographed } from './photos';
import { fotosJebra, visitaJebra } from './tables';

const data = alike(text, {
  orden_servicio: 'Orden de Servicio:',
  numero_reporte: 'Numero de reporte Jebra:',
  estatus_reporte: 'Estatus del Reporte:',
  servicio_a: 'Servicio a:',
  direccion: 'Dirección:',
  ciudad: 'Ciudad:',
  estado: 'Estado:',
  clave_tienda: 'Clave tienda:',
  contacto: 'Contacto:',
  reporta: 'Reporta:',
  prioridad: 'Prioridad:',
});
const general = part(visitaJebra, data);
export const datosgeneralesJebra1 = page('Datos Generales', ...general.blocks);

const problem = photographed('Problema', mdiAlertCircle);
const diagnosis = photographed('Diagnostico', mdiStethoscope);
const solution = photographed('Solucion', mdiCheckDecagram);
const standing = photographed('Estatus', mdiListStatus);
const spares = photographed('Refacciones', mdiCogs);
export const formJebra1 = problem.page;
export const formJebra2 = diagnosis.page;
export const formJebra3 = solution.page;
export const formJebra4 = standing.page;
export const formJebra5 = spares.page;

export const {
  closing: cierreJebra1,
  saveClosing: guardarCierreJebra1,
  exit: yamevoyJebra1,
  finish: terminarVisitaJebra,
} = closingPages(
  visitaJebra,
  { table: visitaJebra, inputs: data },
  [problem, diagnosis, solution, standing, spares].map(({ lookedOver }) => lookedOver),
  {
    evaluated: fields(cedulas_general, {
      ...evaluation.inputs,
      comentario_cliente: text('Comentarios adicionales del servicio', 'comentario_cliente'),
    }),
    inputs: alike(stars, {
      atencion: '¿Cómo califica la atención de nuestro tecnico?',
      calidad: '¿Cómo califica la calidad de nuestro trabajo?',
      tiempo: '¿Cómo califica nuestro tiempo de atención?',
    }),
    requires: {},
  },
);

export const recorridoJebra1 = page(
  'Visita',
  tour({
    img1: section('Datos Generales', datosgeneralesJebra1, mdiAccount, general.done),
    img2: problem.section,
    img3: diagnosis.section,
    img4: solution.section,
    img5: standing.section,
    img6: spares.section,
    cierre: section('Cierre con Cliente', cierreJebra1, mdiSignatureFreehand),
  }),
);

export const visita: ReportType = {
  type: 'visitaJebra',
  title: 'Visita',
  tables: [visitaJebra, fotosJebra],
  tour: recorridoJebra1,
};
