/*
 * Puts the maintenance report together: the tour of its sections, the conditions for opening them,
 * the closing pages and the data for the server. General data and machines can be entered from the
 * start, while the review, the spare parts and the photos after the service wait for a first
 * machine. The closing waits for the general data, and saving it leads to the exit page. For the
 * upload the machines are read one after the other, each with its answers and parts nested in it.
 */
import { mdiClipboardCheck, mdiCogs, mdiSignatureFreehand, mdiStore, mdiWrench, mdiWrenchCheck } from '@mdi/js';
import { getTableColumns } from 'drizzle-orm';
import { fotos_cuestionarios } from '../../families/questions/questionnaire';
import { cedulas_general } from '../../kit/data/report';
import { hasRows, readRows } from '../../kit/data/rows';
import type { Column, Row, Table } from '../../kit/data/table';
import { masterAlone, type Records, storedRows } from '../../kit/data/upload';
import { fields, save, text } from '../../kit/entries/fields';
import { locates, sayNoPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { stampedPhoto } from '../../kit/inputs/stamped-photo';
import { button } from '../../kit/page/button';
import { type Page, page } from '../../kit/page/page';
import { go, replace } from '../../kit/page/router';
import { lacksRows, lacksSection, whenComplete } from '../../kit/report/checks';
import { exitPage, finish, unrated } from '../../kit/report/closing';
import { everyRow, exists, type Mark, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { holdsAnswers } from './checklist';
import { datosGenerales, generalDone } from './general';
import { agregaEquiposAntes, agregaEquiposDespues } from './machines';
import { refaccionesEquipos, withPhotos } from './parts';
import { checkListEquipos } from './questions';
import {
  volmiroDemo_servicioMantenimiento_checkListEquipos as answers,
  volmiroDemo_servicioMantenimiento_agregarEquipo as equipment,
  volmiroDemo_servicioMantenimiento_datos_generales as general,
  volmiroDemo_servicioMantenimiento_refaccionesEquipos as spareParts,
} from './tables';

// The end

export const terminarMantenimiento = finish(general, 'foto_salida');
export const demoVolmiro_servicioMantenimiento_yaMeVoyMantenimiento = exitPage(terminarMantenimiento);

const NAME = 'Nombre de quién recibe el servicio:';
const received = fields(general, {
  NombreFirma: text(NAME, 'nombre_evalua'),
  puesto: text('Puesto:', 'puesto'),
  signate: signature('Firma:', 'firma_cliente'),
  ...stampedPhoto('Fotografía del punto de venta:', '', {
    photo: 'foto_punto_venta',
    taken: 'fecha_foto_punto_venta',
    where: 'geolocation_foto_punto_venta',
  }),
});
/**
 * Uses the same input name as the form above, so that a name typed once is stored in two tables.
 */
const receiver = fields(cedulas_general, { NombreFirma: text(NAME, 'nombre_evalua'), ...unrated });

/**
 * Saves both forms with one button, though the page draws just the first: the second takes its
 * name from the shared input. The keys of requires are names of inputs, not of columns, hence
 * signate and not firma_cliente.
 */
export const guardarCierre = save([received, receiver], {
  requires: {
    NombreFirma: 'El nombre del supervisor es obligatorio para continuar con el proceso',
    puesto: 'El puesto es obligatorio para continuar con el proceso',
    signate: 'La firma es obligatoria para continuar con el proceso',
    imagenC: 'La fotografia del punto del venta es obligatoria para continuar con el proceso.',
  },
  titled: '',
  says: 'Guardado correctamente',
  next: () => replace(demoVolmiro_servicioMantenimiento_yaMeVoyMantenimiento),
});
export const demoVolmiro_servicioMantenimiento_cierreMantenimiento = page(
  'Cierre',
  received,
  locates(sayNoPosition),
  button('Guardar cierre', guardarCierre),
);

// The tour

/** Which rows are about machines that are still in the report. */
async function ofMachines(report: number) {
  const machines = await readRows(equipment, report, ['id_dato']);
  // Serves as a filter on the tables of answers and parts. With machines 12 and 15 in the report,
  // a row that still refers to a deleted machine 13 doesn't count for a mark.
  return { id_dato_agregarEquipo: machines.map(({ id_dato }) => id_dato) };
}
/** No part is a fact, too, and no answer is none. */
const supplied: Mark = async (report) => hasRows(spareParts, report, await ofMachines(report));
/**
 * A row alone proves nothing here, because "Guardar" stores a checklist for each machine, answered
 * or not. So the contents decide, and one machine with answers is enough for the mark.
 */
const reviewed: Mark = async (report) =>
  (await readRows(answers, report, ['jsonCheckListUnicos', 'jsonCheckListGeneral'], await ofMachines(report))).some(
    holdsAnswers,
  );

const WITHOUT_MACHINES = 'Por favor agrege los equipos antes de continuar con este modulo.';
/**
 * Wraps a page so that it opens once the report has a row of equipment. Until then the message
 * stands in the way, paired with the page on which a machine can be added.
 */
const onMachines = (opened: Page) =>
  whenComplete([[agregaEquiposAntes, lacksRows(equipment, WITHOUT_MACHINES)]], () => go(opened));

const GENERAL_MISSING =
  'Falta información en Datos Generales, termina de registrar la información del cliente para continuar con el cierre.';
/**
 * Checks the general data and nothing else: a report without reviewed machines or photos after the
 * service can still be closed from here.
 */
export const comprobarModulosParaCierre = whenComplete(
  [[datosGenerales, lacksSection(generalDone, GENERAL_MISSING)]],
  () => go(demoVolmiro_servicioMantenimiento_cierreMantenimiento),
);

/**
 * The mark of the machines after the service asks first whether there is a machine, then whether
 * each row has its photo's date. With two machines and one of them photographed, it isn't set. The
 * closing has no mark of its own.
 */
export const demoVolmiro_servicioMantenimiento_recorridoMantenimiento = page(
  'Mantenimiento',
  tour({
    img1: section('Datos generales', datosGenerales, mdiStore, generalDone),
    img2: section('Equipos antes del servicio', agregaEquiposAntes, mdiWrench, exists(equipment)),
    img3: section('Revisión de equipos', onMachines(checkListEquipos), mdiClipboardCheck, reviewed),
    img4: section('Refacciones', onMachines(refaccionesEquipos), mdiCogs, supplied),
    img5: section(
      'Equipos después del servicio',
      onMachines(agregaEquiposDespues),
      mdiWrenchCheck,
      async (report) =>
        (await exists(equipment)(report)) && (await everyRow(equipment, ['fecha_foto_despues'])(report)),
    ),
    img6: section('Cierre', comprobarModulosParaCierre, mdiSignatureFreehand),
  }),
);

// What the server gets

const all = <T extends Table>(table: T) => Object.keys(getTableColumns(table)) as Column<T>[];

/** The machines, each with its answers and its spare parts. */
const machines: Records = async function* (report) {
  // Yields one machine at a time, so that the photos of all of them needn't be held in memory
  // together.
  for await (const machine of storedRows(equipment)(report)) {
    const { id_dato: id_dato_agregarEquipo } = machine as Row<typeof equipment>;
    // The machine's id_dato becomes the filter for the rows that refer to it: machine 12 gets
    // those whose id_dato_agregarEquipo is 12.
    const own = { id_dato_agregarEquipo };
    const fitted = await readRows(spareParts, report.id_cedula, all(spareParts), own);
    // The stored list of parts has keys in place of photos, which mean nothing outside this
    // database. withPhotos swaps them in the copy that is sent; the row itself stays as it is.
    yield {
      ...machine,
      checkListEquiposPage: await readRows(answers, report.id_cedula, all(answers), own),
      refaccionesEquiposPage: await Promise.all(
        fitted.map(async ({ jsonRefaccionesAtendidas, ...row }) => ({
          ...row,
          jsonRefaccionesAtendidas: await withPhotos(jsonRefaccionesAtendidas),
        })),
      ),
    };
  }
};

/**
 * Answers, parts and the photos of parts are named among the tables but have no parameter of their
 * own in the upload: they travel inside datos_equipos.
 */
export const mantenimiento: ReportType = {
  type: 'volmiro_mantenimento',
  title: 'Mantenimiento',
  list: 'mantenimiento',
  tables: [general, equipment, answers, spareParts, fotos_cuestionarios],
  tour: demoVolmiro_servicioMantenimiento_recorridoMantenimiento,
  sentAs: 'Mantenimiento',
  upload: {
    path: '/ZRT2/app/volmiro/demo/guardarServicioMantenimiento.php',
    parameters: {
      datos_generales: storedRows(general),
      datos_equipos: machines,
      datos_cedula_general: masterAlone,
    },
  },
};
