/*
 * Builds the survey and the release checklists with the shared kitchen builders and hands out
 * their pages and operations under this tenant's names. One set of tables, one upload and one
 * `choose` go into both builders, so the two differ in type, list, company settings and, for the
 * release, the areas passed to it.
 */
import { release } from '../../families/kitchens/areas';
import { releaseChecklist, surveyChecklist } from '../../families/kitchens/checklist';
import { answersTable, checklistTable, evidenceTable } from '../../families/kitchens/tables';
import { choosing, kolmar, neverRated } from './company';
import { upload } from './upload';

/** Both checklists keep what they ask in the same tables, and go to the same server. */
const tables = {
  header: checklistTable('datos_generales_kolmar'),
  answers: answersTable('checklist_kolmar', 'integer'),
  evidence: evidenceTable('evidencias_kolmar'),
};
/** Both ask the same general data: they stay when the worker changes from one to the other. */
const choose = choosing(tables.header);
/**
 * Each table becomes a parameter of `guardarCheckList.php`: `checklist_kolmar` travels as
 * `checklistKolmar`. Renaming a table therefore renames what the server receives.
 */
const kept = { ...tables, upload: upload('CheckList', Object.values(tables)) };

/**
 * `choose` is spread in after `kolmar`, so it replaces the company's own, which shares no tables.
 */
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
} = surveyChecklist({ ...kolmar, choose }, { type: 'checklist_levantamiento', list: 'check_levantamiento', ...kept });

/**
 * Leaves `extraccion` out of the areas that this release has; the rest object is new, so the
 * shared `release` stays whole.
 */
const { extraccion, ...released } = release;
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
  },
  evidencePage: evidenciasLiberacionKolmar,
  closing: cierreKOLMAR4,
  saveClosing: guardarCierreLiberacionKOLMAR,
  exit: yamevoyLiberacionKolmar,
} = releaseChecklist(
  { ...neverRated, choose },
  { type: 'checklist_liberacion', list: 'checklist_liberacion', ...kept },
  released,
);
