import { releaseChecklist, surveyChecklist } from '../kitchens/checklist';
import { answersTable, checklistTable, evidenceTable } from '../kitchens/tables';
import { kolmar, neverRated } from './company';
import { upload } from './upload';

/** Both checklists keep what they ask in the same tables, and go to the same server. */
const tables = {
  header: checklistTable('datos_generales_kolmar'),
  answers: answersTable('checklist_kolmar'),
  evidence: evidenceTable('evidencias_kolmar'),
};
const kept = { ...tables, upload: upload('CheckList', Object.values(tables)) };

export const {
  type: levantamiento,
  choose: generarLevantamientoKolmar,
  sections: recorridoKOLMAR2,
  generalPage: datosgeneralesKOLMAR2,
  saveGeneral: guardarDatosGeneralesKolmar,
  areaPages: { cargaDescarga: formKOLMAR5, areaProyecto: formKOLMAR6, instalaciones: formKOLMAR7 },
  evidencePage: formKOLMAR14,
  saveEvidence: guardarEvidenciaKolmar,
  closing: cierreKOLMAR2,
  saveClosing: guardarCierreLevantamientoKOLMAR,
  exit: yamevoyLevantaKolmar,
  finish: terminarLevantaKOLMAR,
} = surveyChecklist(kolmar, { type: 'checklist_levantamiento', list: 'check_levantamiento', ...kept });

export const {
  type: liberacion,
  choose: generarLiberacionKolmar,
  sections: recorridoKOLMAR4,
  generalPage: datosgeneralesKOLMAR4,
  areaPages: {
    cargaDescarga: formKOLMAR8,
    areaProyecto: formKOLMAR9,
    drenes: formKOLMAR10,
    hidraulica: formKOLMAR11,
    electrico: formKOLMAR12,
    gas: formKOLMAR13,
    extraccion: formKOLMAR15,
  },
  evidencePage: evidenciasLiberacionKolmar,
  closing: cierreKOLMAR4,
  saveClosing: guardarCierreLiberacionKOLMAR,
  exit: yamevoyLiberacionKolmar,
} = releaseChecklist(neverRated, { type: 'checklist_liberacion', list: 'checklist_liberacion', ...kept });
