/*
 * Puts together the report of the day: its menu, the checks that stand before the closing, and
 * what is uploaded. Each section of the menu leads to a page, and most carry a mark worked out
 * from what the report has stored. "Cierre" does not open the closing page directly but goes
 * through finishCedule, which holds the checks and moves on to cierrePELMOE1 once they are met. A
 * single list of tables serves both the report type and its upload.
 */
import {
  mdiAccount,
  mdiAccountSwitch,
  mdiBroom,
  mdiClipboardCheck,
  mdiHandshake,
  mdiPackageVariantClosed,
  mdiSignatureFreehand,
  mdiSprayBottle,
  mdiVacuum,
} from '@mdi/js';
import { master, usualUpload } from '../../kit/data/upload';
import { type Page, page } from '../../kit/page/page';
import { go, goHome } from '../../kit/page/router';
import { lacksSection, whenComplete } from '../../kit/report/checks';
import { exists, section, some, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { acuerdos } from './agreements';
import { checkedWhereNeeded, formPELMOE12, someAvailable } from './availability';
import { cierrePELMOE1 } from './closing';
import { datosgeneralesPELMOE1 } from './general';
import { formPELMOE9, handedOver } from './handover';
import { machineTickets, recorridoPELMOE1 } from './machinery';
import { ordered, recorridoPELMOE2 } from './materials';
import {
  formPelmoSupervisoresActiviadesDiarias,
  recorridoProgramaLimpieza,
  worked,
  workedOnWeekday,
} from './programme';
import { formPELMOE15, surveyed } from './survey';
import {
  checklist,
  correcciones,
  cuestionario,
  datos_generales_pelmo2,
  diarias,
  encuesta_pelmo2,
  entrada_materiales,
  entrega_turno,
  especiales,
  ProgramLimpComent,
  solicitud_material,
  TicketsLimpieza,
  tickets,
} from './tables';
import { formPELMOE14, lacksAttention, requested } from './tickets';

/** What must be done before the closing, in this order. */
export const finishCedule = whenComplete(
  [
    [
      formPelmoSupervisoresActiviadesDiarias,
      lacksSection(
        workedOnWeekday,
        'No han realizado las actividades marcadas en el programa de limpieza diarias, complete la información para continuar al cierre de su cédula.',
      ),
    ],
    [
      formPELMOE12,
      lacksSection(
        checkedWhereNeeded,
        'Complete la información en el módulo de Maquinaria en la sección check list para continuar al cierre de su cédula.',
      ),
    ],
    [formPELMOE14, lacksAttention],
    [
      formPELMOE9,
      lacksSection(
        handedOver,
        'Complete la información en el módulo de Entrega turno para continuar al cierre de su cédula.',
      ),
    ],
  ],
  () => go(cierrePELMOE1),
);

/**
 * A mark here and a check in finishCedule may differ for the same section. "Programa de limpieza"
 * uses worked, which needs a ticked daily routine, while the closing uses workedOnWeekday, which
 * also passes at weekends: on a Sunday with nothing ticked the section stays unmarked, yet this
 * check does not hold up the closing. The back set after the spread replaces the one that page()
 * may bring.
 */
export const menuPELMO2: Page = {
  ...page(
    'Reporte del día',
    tour({
      img1: section('Datos generales', datosgeneralesPELMOE1, mdiAccount, exists(datos_generales_pelmo2)),
      img2: section('Programa de limpieza', recorridoProgramaLimpieza, mdiBroom, worked),
      img3: section('Limpieza correctiva', formPELMOE14, mdiSprayBottle, requested),
      img4: section('Maquinaria', recorridoPELMOE1, mdiVacuum, some(machineTickets.done, someAvailable)),
      img5: section('Materiales', recorridoPELMOE2, mdiPackageVariantClosed, ordered),
      img6: section('Entrega de turno', formPELMOE9, mdiAccountSwitch, handedOver),
      img7: section('Acuerdos', acuerdos, mdiHandshake),
      img8: section('Encuesta a cliente', formPELMOE15, mdiClipboardCheck, surveyed),
      img9: section('Cierre', finishCedule, mdiSignatureFreehand),
    }),
  ),
  back: goHome,
};

/**
 * Read by usualUpload as soon as the module loads, so it has to stand above that call; a table
 * added here reaches both the upload's parameters and the report type.
 */
const tables: ReportType['tables'] = [
  datos_generales_pelmo2,
  diarias,
  especiales,
  cuestionario,
  ProgramLimpComent,
  checklist,
  tickets,
  correcciones,
  TicketsLimpieza,
  solicitud_material,
  entrada_materiales,
  entrega_turno,
  encuesta_pelmo2,
];
const type = 'reporte_general';
const { path, parameters } = usualUpload('pelmo2', type, tables);
/**
 * Takes datosCedulaGeneral out of the usual parameters, because the upload below sends master
 * under the key datos_cedula_general instead; all the other sections go on unchanged.
 */
const { datosCedulaGeneral, ...sections } = parameters;

export const daily: ReportType = {
  type,
  title: 'Reporte del día',
  tables,
  tour: menuPELMO2,
  deletionErrors: {
    correcciones: 'Error al eliminar correciones',
    solicitud_material: 'Error al eliminar solicitud de materiales',
    entrada_materiales: 'Error al eliminar entrada de materiales',
    encuesta_pelmo2: 'Error al eliminar encuesta',
    cedulas_general: 'Error al eliminar cedulas generales',
  },
  upload: {
    path,
    parameters: { datos_cedula_general: master, ...sections },
    says: 'Se envió la información de su reporte!',
  },
};
