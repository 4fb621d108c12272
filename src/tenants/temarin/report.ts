/*
 * Defines the report on the day's routines, from the tour through its sections to the upload. The
 * marks of the tour and the checks before the closing rest on the same conditions, which are
 * worked out from the stored rows, so the pages need not tell the tour of their changes. The
 * closing is reached through `finishCedule`, which sends on only when the general data and enough
 * activities are there. The upload takes the stored tables as they are and adds one record that is
 * counted on the way.
 */
import { mdiBroom, mdiClipboardCheck, mdiSignatureFreehand, mdiStore } from '@mdi/js';
import { closing, leave, leavePage, saveReceiver } from '../../families/visits/closing';
import { readRows } from '../../kit/data/rows';
import { masterByPhone, type Records, storedRows } from '../../kit/data/upload';
import { page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { lacksSection, whenComplete } from '../../kit/report/checks';
import { every, type Mark, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { store } from '../../platform/store';
import { demoGrupoTemarin_reporteGeneralRutinas_actividadesDiarias, progress } from './activities';
import { demoGrupoTemarin_reporteGeneralRutinas_datosGenerales } from './general';
import { isPlanned } from './planned';
import { datosGenerales, dictamen, evidenciaActividades, rutinaDiaria } from './tables';
import { demoGrupoTemarin_reporteGeneralRutinas_dictamen, judged } from './verdicts';

export const finalizarServicio = leave(datosGenerales);
export const demoGrupoTemarin_reporteGeneralRutinas_yaMeVoy = leavePage(finalizarServicio);

/**
 * The worker goes from the closing to the leaving, but the definitions run the other way: each
 * constant needs the one before it as an argument.
 */
export const guardarCierre = saveReceiver(datosGenerales, demoGrupoTemarin_reporteGeneralRutinas_yaMeVoy);
export const demoGrupoTemarin_reporteGeneralRutinas_cierre = closing(datosGenerales, guardarCierre);

/**
 * With 5 activities 3 must be started, with 2 both, and with none the condition holds at once. A
 * report without general data has no activities yet, which is why `isPlanned` is asked along with
 * it.
 */
const enough: Mark = async (report) => (await progress(report)).enough;

/** What must be done before the closing, in this order. */
export const finishCedule = whenComplete(
  [
    [
      demoGrupoTemarin_reporteGeneralRutinas_datosGenerales,
      lacksSection(
        isPlanned,
        'Por favor complete la información del módulo Datos Generales para continuar al cierre de su cédula.',
      ),
    ],
    [
      demoGrupoTemarin_reporteGeneralRutinas_actividadesDiarias,
      lacksSection(
        enough,
        'por favor complete la información del módulo Actividades Diarias para continuar al cierre de su cédula.',
      ),
    ],
  ],
  () => go(demoGrupoTemarin_reporteGeneralRutinas_cierre),
);

/**
 * The last section has an operation in place of a page, so a tap on it runs the checks first.
 * `judged` only marks the third section: `finishCedule` doesn't ask for it.
 */
export const demoGrupoTemarin_reporteGeneralRutinas_recorrido = page(
  'Rutinas del día',
  tour({
    img1: section('Datos generales', demoGrupoTemarin_reporteGeneralRutinas_datosGenerales, mdiStore, isPlanned),
    img2: {
      ...section(
        'Actividades diarias',
        demoGrupoTemarin_reporteGeneralRutinas_actividadesDiarias,
        mdiBroom,
        every(isPlanned, enough),
      ),
      async says(report) {
        const { started, all } = await progress(report);
        // With 2 of 5 started it says "2 de 5 iniciadas". Without activities it says nothing
        // rather than "0 de 0".
        return all ? `${started} de ${all} iniciadas` : '';
      },
    },
    img3: section(
      'Dictamen de áreas',
      demoGrupoTemarin_reporteGeneralRutinas_dictamen,
      mdiClipboardCheck,
      every(isPlanned, judged),
    ),
    img4: section('Cierre', finishCedule, mdiSignatureFreehand),
  }),
);

/** How many of the day's routines something was done for. */
const compliance: Records = async function* ({ id_cedula, id_cliente, fecha_entrada }) {
  const routines = await readRows(rutinaDiaria, id_cedula, ['id_programa']);
  const evidence = await readRows(evidenciaActividades, id_cedula, ['id_programa']);
  // What counts is evidence, not the start: a started activity without any is missing, and one
  // whose start was taken back still counts if it has some. Routines 1, 2 and 3 with evidence for
  // 1, 1 and 3 give 3 assigned, 2 done and 1 missing.
  const done = new Set(evidence.map(({ id_programa }) => id_programa));
  const conteo_realizadas = routines.filter(({ id_programa }) => done.has(id_programa)).length;
  // Exactly one record comes out, with zeros when the day has no routines. `id_cliente` serves as
  // the site because saving the general data puts the station's number there.
  yield {
    conteo_asignadas: routines.length,
    conteo_realizadas,
    conteo_faltante: routines.length - conteo_realizadas,
    id_usuario: store.read('id_usuario'),
    id_sitio: id_cliente,
    fecha: fecha_entrada,
  };
};

export const rutinas: ReportType = {
  type: 'grupoTemarin_reporteGeneralRutinas',
  title: 'Reporte actividades',
  tables: [datosGenerales, rutinaDiaria, dictamen, evidenciaActividades],
  tour: demoGrupoTemarin_reporteGeneralRutinas_recorrido,
  upload: {
    path: '/ZRT2/app/grupoTemarin/guardarReporteGeneralRutina.php',
    parameters: {
      datos_cedula_general: masterByPhone,
      datos_generales: storedRows(datosGenerales),
      datos_dictamen: storedRows(dictamen),
      datos_evidencias: storedRows(evidenciaActividades),
      datos_rutinaDiaria: storedRows(rutinaDiaria),
      datos_cumplimiento_rutina: compliance,
    },
  },
};
