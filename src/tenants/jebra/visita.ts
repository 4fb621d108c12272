/*
 * Builds the visit report: general data, five photo sections from problem to spare parts, and a
 * closing in which the customer rates the service. The customer gives three separate marks, and
 * the overall rating is worked out from them rather than asked. The marks are stored in the
 * report's own table, the overall rating and comment in the general one. The closing takes the
 * sections built above it, so they must be defined first.
 */
import {
  mdiAccount,
  mdiAlertCircle,
  mdiCheckDecagram,
  mdiCogs,
  mdiListStatus,
  mdiSignatureFreehand,
  mdiStethoscope,
} from '@mdi/js';
import { evidencia_servicio_txn, servicioTXN } from '../../families/service/tables';
import { cedulas_general } from '../../kit/data/report';
import { alike, code, fields, noted, text } from '../../kit/entries/fields';
import { stars } from '../../kit/inputs/stars';
import { heading } from '../../kit/page/button';
import { type OpenPage, page } from '../../kit/page/page';
import { receiver } from '../../kit/report/closing';
import { part } from '../../kit/report/part';
import { nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closing, signatureLabelled } from './closing';
import { photographed } from './photos';
import { visitaJebra } from './tables';

/**
 * Used whole in the closing, where the customer looks it over, and split in two for the page that
 * the technician fills.
 */
const data = {
  ...alike(code, { orden_servicio: 'Orden de Servicio:', numero_reporte: 'Numero de reporte Jebra:' }),
  ...alike(text, {
    estatus_reporte: 'Estatus del Reporte:',
    servicio_a: 'Servicio a:',
    direccion: 'Dirección:',
    ciudad: 'Ciudad:',
    estado: 'Estado:',
  }),
  clave_tienda: code('Clave tienda:', 'clave_tienda'),
  ...alike(text, { contacto: 'Contacto:', reporta: 'Reporta:', prioridad: 'Prioridad:' }),
};
/** What is not known at the site holds up nothing that is. */
const { orden_servicio, numero_reporte, ...known } = data;
const general = part(visitaJebra, { orden_servicio, numero_reporte }, known, { next: nextSection });
export const datosgeneralesJebra1 = page('Datos Generales', ...general.blocks);

/**
 * Each title doubles as the stored `fase` of its photos, so the five must differ from one another;
 * two alike would show each other's photos.
 */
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

/** The visit's rating is the rounded mean of these. */
const marks = alike((label, column: 'atencion' | 'calidad' | 'tiempo') => ({ ...stars(label, column), starts: rate }), {
  atencion: '¿Cómo califica la atención de nuestro tecnico?',
  calidad: '¿Cómo califica la calidad de nuestro trabajo?',
  tiempo: '¿Cómo califica nuestro tiempo de atención?',
});
/**
 * A function declaration is hoisted, so `marks` can name it above, and it reads `marks` only when
 * called.
 */
function rate(page: OpenPage) {
  // A mark not yet given becomes NaN or 0, and `|| []` makes `flatMap` drop it, so it does not
  // pull the mean down.
  const given = Object.keys(marks).flatMap((id) => Number(page.values[id]) || []);
  // Marks of 5, 4 and 4 give 13 / 3 = 4.33, entered as '4'. With only 5 and 4 given the mean is
  // 4.5, and `Math.round` makes it '5'.
  page.enter('eval', String(Math.round(given.reduce((sum, mark) => sum + mark, 0) / given.length)));
}

const rating = fields(visitaJebra, marks);
/**
 * `eval` has no stars of its own: `rate` enters its value, and this form ties it to the column
 * `calificacion`.
 */
const comment = fields(cedulas_general, {
  eval: noted('calificacion'),
  comentario_cliente: text('Comentarios adicionales del servicio', 'comentario_cliente'),
});
const signature = signatureLabelled('Firma del cliente');

/**
 * `forms` has room for one form on `cedulas_general`, so the receiver's inputs and the comment's
 * are merged into one. `requires` names the three marks instead of `eval`, which follows from
 * them.
 */
export const cierreJebra1 = closing({
  general: { table: visitaJebra, inputs: data },
  lookedOver: [problem, diagnosis, solution, standing, spares].map(({ lookedOver }) => lookedOver),
  asked: [heading('Nombre y firma de quién recibe el servicio'), receiver, rating, comment, signature],
  forms: [signature, fields(cedulas_general, { ...receiver.inputs, ...comment.inputs }), rating],
  requires: ['NombreFirma', 'atencion', 'calidad', 'tiempo', 'signate'],
});

/**
 * The tour's order is that of the work, from the general data to the customer's signature.
 */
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

/**
 * These are the tables that the report's pages write to beside `cedulas_general`: the service's
 * row, its photos and the visit's own data.
 */
export const visita: ReportType = {
  type: 'visitaJebra',
  title: 'Visita',
  tables: [servicioTXN, evidencia_servicio_txn, visitaJebra],
  tour: recorridoJebra1,
};
