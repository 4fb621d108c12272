/*
 * Sets up the safety and hygiene inspection by passing its three tables, type and upload to the
 * shared `inspection` builder, then exports what comes back under this tenant's names.
 */
import { inspection } from '../../families/kitchens/inspection';
import { answersTable, evidenceTable, inspectionTable } from '../../families/kitchens/tables';
import { kolmar } from './company';
import { upload } from './upload';

const tables = {
  header: inspectionTable('datos_generales_hse'),
  answers: answersTable('checklist_seguridad_higiene', 'integer'),
  evidence: evidenceTable('foto_evidencia_seguridad_higiene'),
};

/**
 * The same tables are spread in for the pages and listed for the upload, so what is filled in and
 * what is sent cannot drift apart.
 */
export const {
  type: inspeccion,
  choose: generarInspeccionKolmar,
  sections: recorridoKOLMAR5,
  generalPage: datosgeneralesKOLMAR5,
  saveGeneral: guardarDatosGeneralesHSE,
  conditionsPage: formKOLMAR16,
  maintenancePage: formKOLMAR17,
  evidencePage: formKOLMAR18,
  saveEvidence: guardarEvidenciaHSE,
  closing: cierreKOLMAR5,
  saveClosing: guardarCierreInspeccionKOLMAR,
  exit: yaMeVoyInspeccionKolmar,
  finish: fnTerminarInspeccionKolmar,
} = inspection(kolmar, {
  type: 'checklist_inspeccion',
  list: 'checklist_inspeccion',
  ...tables,
  upload: upload('Inspeccion', Object.values(tables)),
});
