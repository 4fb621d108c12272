/*
 * Sets up the technical report by giving the shared builder its tables, settings and upload, and
 * exports the resulting pages and saves under this tenant's names.
 */
import { technicalTables } from '../../families/kitchens/tables';
import { technicalReport } from '../../families/kitchens/technical';
import { goHome } from '../../kit/page/router';
import { kolmar } from './company';
import { upload } from './upload';

/**
 * Made once and used twice, for the pages and for the upload. A table added to `technicalTables`
 * is thus sent as well, under its name in camel case.
 */
const tables = technicalTables();

export const {
  type: tecnico,
  choose: generarReporteTecnico,
  sections: recorridoKOLMAR1,
  generalPage: datosgeneralesKOLMAR1,
  saveGeneral: guardarDatosReporteTecnicoKOLMAR,
  machinesPage: formKOLMAR3,
  saveMachine: guardarEquipoKOLMAR,
  maintenancePage: formKOLMAR2,
  saveMaintenance: guardarActividadesKOLMAR,
  reviewPage: antesKOLMAR1,
  saveReadings: guardarRevisionKolmar,
  savePart: guardarRefaccionKOLMAR,
  afterPage: despuesKOLMAR1,
  saveAfter: guardarEquipoDespuesKOLMAR,
  closing: cierreKOLMAR1,
  saveClosing: guardarCierreReporteKOLMAR,
  exit: yamevoyTecnicoKOLMAR,
  finish: terminarTecnicoKOLMAR,
} = technicalReport(kolmar, {
  type: 'reporteTecnico',
  tables,
  low: 3,
  back: goHome,
  upload: upload('ReporteTecnico', Object.values(tables)),
});
