/*
 * Sets up this tenant's sales visits by handing its own settings to salesVisits and exporting the
 * operations, pages and report types that come back under the tenant's names. One set of tables,
 * made here first, serves the whole module. Two extra sections join the shared ones: a TPM
 * checklist and the pictures of machines.
 */
import { mdiCogs, mdiImageSearch } from '@mdi/js';
import { salesVisits } from '../../families/sales';
import { salesTables } from '../../families/sales/tables';
import { exists, section } from '../../kit/report/tour';
import { checklistTPM, tpms } from './tpm/checklist';
import { Verimgs } from './tpm/pictures';

/**
 * Made once and passed on below, so that proyectos_ovk is the very table the operations of
 * salesVisits are given. A second call here could part the two.
 */
const tables = salesTables();
export const { projects: proyectos_ovk } = tables;

/**
 * The key on the left is what salesVisits calls a thing, the one on the right what this module
 * exports, so either side can be renamed only together with its users.
 */
export const {
  chooseVisit: generarVisitaVenta,
  chooseProjects: generarTrabajoProyectos,
  chooseSupport: generarApoyoVenta,
  projectWork: datosgeneralesOVK4,
  finishProjects: terminarProyectosOVK,
  newProject: proyectosOVK,
  saveProject: guardarProyectoOVK,
  sections: recorridoOVK2,
  general: datosgeneralesOVK6,
  saveGeneral: guardarDatosGVentasOVK,
  moreContacts: contactosOVK,
  saveContact: guardarDcliente,
  commercialActivity: datosProyectoVentasOVK,
  saveActivity: guardarActividadComercial,
  meeting: visitaProyectoOVK,
  saveMinute: guardarVentasOVK,
  closing: cierreOVK2,
  saveClosing: guardarCierredeVentasOVK,
  exit: yamevoyOVKVentas,
  finish: terminarVentasOVK,
  accompanied: recorridoOVK4,
  companionSupport: apoyoVentaOVK,
  saveSupport: guardarDatosApoyoOVK,
  removeAbandoned: sincronizaSales,
  refreshProjects,
  projectsTold,
  types: salesTypes,
} = salesVisits({
  tables,
  folder: 'ovk',
  lists: 'Gestion-SE-OVK',
  script: 'OVK-Gestion.php',
  supportPath: '/ZRT2/app/guardarDatosVentasOVK.php',
  ways: { V1: ['Visita presencial', 'Visita presencial'], V2: ['Llamada virtual', 'Llamada virtual'] },
  open: 'ventas_cedulas',
  photographed: false,
  more: {
    sections: {
      tpm: section('Checklist TPM', checklistTPM, mdiCogs, exists(tpms, { valor: 1 })),
      fotos: section('Imágenes de máquinas', Verimgs, mdiImageSearch),
    },
    tables: [tpms],
  },
});
