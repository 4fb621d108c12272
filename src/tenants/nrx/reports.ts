/*
 * Defines the two reports of the tenant, a cleaning and a survey, from photo forms that differ
 * mainly in the table they fill. Each form becomes a section that is marked by the rows in its
 * table, and visit adds the general data and the closing around the sections. On upload, the
 * evidence rows are renamed for the server, while the columns that say where a photo was taken
 * pass through under the table's own names.
 */
import { mdiBroom, mdiCameraBurst, mdiCheckDecagram, mdiClipboardCheck } from '@mdi/js';
import { master, records } from '../../kit/data/upload';
import { choice, entry, longText, staying, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { evidences } from '../../kit/lists/evidences';
import { exists, section } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { duranteNRX, finalNRX, ini_levaNRX, levantamiento_NRX, limpieza_NRX, validaNRX } from './tables';
import { visit, visited } from './visit';

/** What is said of a photo stays for the next one. */
const observed = {
  observaciones_text: staying(longText('Observaciones:', 'observaciones')),
  imagenC: photo('Fotografía:', 'foto'),
};
/**
 * The location stays for the next photo as the remarks do; the photo itself is not wrapped in
 * staying.
 */
const located = { ubicacion: staying(text('Ubicación:', 'ubicacion')), ...observed };
/**
 * The const assertion keeps 'ubicacion' as a literal type; without it the value would widen to
 * string and no longer be known as a column name.
 */
const where = { Ubicación: 'ubicacion' } as const;
/**
 * Passed to all four forms, whose tables each have a page column. It is a text because that column
 * is one.
 */
const first = { page: '1' };

const properties = ['Oficina', 'Casa', 'Local comercial', 'Bodega', 'Planta'];
/**
 * The table for this form has no ubicacion column: the location is kept in no_tarimas and the kind
 * of property in tipo_tarima. The caption therefore points to no_tarimas, and the upload sends
 * both under these column names, so "Casa" goes out as tipo_tarima.
 */
export const formNRX1 = evidences(
  'Validación',
  entry(validaNRX, {
    tipo_inmueble: choice('Tipo de inmueble:', 'tipo_tarima', properties),
    ubicacion: staying(text('Ubicación:', 'no_tarimas')),
    ...observed,
  }),
  { Ubicación: 'no_tarimas' },
  first,
  'tabla_evidenciasNRX',
);
export const formNRX2 = evidences('Durante el servicio', entry(duranteNRX, located), where, first, 'tabla_duranteNRX');
export const formNRX3 = evidences('Final del servicio', entry(finalNRX, located), where, first, 'tabla_finalNRX');
export const formNRX1L = evidences(
  'Inicio del levantamiento',
  entry(ini_levaNRX, located),
  where,
  first,
  'tabla_ini_levaNRX',
);

/**
 * Without renames, saving the general data leaves the customer's name in cedulas_general as the
 * arrival set it. The worker's input has the id 'atencion' here, the same word as the column
 * behind it.
 */
export const {
  recorrido: recorridoNRX1,
  datosGenerales: datosgeneralesNRX,
  cierre: cierreNRX1,
  yamevoy: yamevoyLimpiezaNRX,
} = visit(limpieza_NRX, 'Servicio de limpieza', { worker: ['atencion', 'Quién realiza el servicio:'] }, [
  section('Validación', formNRX1, mdiClipboardCheck, exists(validaNRX)),
  section('Durante el servicio', formNRX2, mdiBroom, exists(duranteNRX)),
  section('Final del servicio', formNRX3, mdiCheckDecagram, exists(finalNRX)),
]);
/**
 * With renames, a corrected customer name is written to cedulas_general as well as to the survey's
 * own table. The worker's input has another id than in the cleaning, yet it is stored in the same
 * column, atencion.
 */
export const {
  recorrido: recorridoNRX2,
  datosGenerales: datosgeneralesNRX2,
  cierre: cierreNRX2,
  yamevoy: yamevoyLevantamientoNRX,
} = visit(
  levantamiento_NRX,
  'Levantamiento de limpieza',
  { worker: ['nombreUsuario', 'Quién realiza el levantamiento:'], renames: true },
  [section('Inicio del levantamiento', formNRX1L, mdiCameraBurst, exists(ini_levaNRX))],
);

/** Photos by the names that the server has for them, and where they were taken by the table's own. */
const evidence = (table: typeof finalNRX | typeof validaNRX) =>
  records(table, ({ id_evidencia, id_cedula, observaciones, foto, fecha, page, ...where }, Valor) => ({
    Valor,
    id_evidencia,
    id_cedula,
    observacion: observaciones,
    foto,
    fecha_registro: fecha,
    ...where,
    page,
  }));

/**
 * The visit table has to come first in tables, because the arrival adds its row to tables[0]. The
 * evidence tables follow in the order of the tour.
 */
export const cleaning: ReportType = {
  type: 'limpiezaNRX',
  title: 'Servicio de limpieza',
  tables: [limpieza_NRX, validaNRX, duranteNRX, finalNRX],
  tour: recorridoNRX1,
  upload: {
    server: 'product',
    path: '/app/guardarLimpiezaNRX.php',
    parameters: {
      datosCedulaGeneral: master,
      datlimpiezaNRX: visited(limpieza_NRX),
      datinilimpNRX: evidence(validaNRX),
      datdurantelimpNRX: evidence(duranteNRX),
      datfinlimpNRX: evidence(finalNRX),
    },
  },
};

/**
 * As with the cleaning, the arrival relies on the visit table being the first one. Each evidence
 * table needs its own parameter below: being listed in tables does not put it in the upload's
 * parameters.
 */
export const survey: ReportType = {
  type: 'levantamientoNRX',
  title: 'Levantamiento de limpieza',
  tables: [levantamiento_NRX, ini_levaNRX],
  tour: recorridoNRX2,
  upload: {
    server: 'product',
    path: '/app/guardarLevantamientoNRX.php',
    parameters: {
      datosCedulaGeneral: master,
      datlevantamientoNRX: visited(levantamiento_NRX),
      datinilevaNRX: evidence(ini_levaNRX),
    },
  },
};
