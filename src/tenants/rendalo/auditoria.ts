/*
 * Puts together the audit report from the shared parts for visits and questionnaires, all working
 * on one general data table. The worker goes through branch data, questionnaires and closing; the
 * closing leads on to the page for leaving. The upload sends the general data together with the
 * finished answers of the two questionnaires.
 */
import { mdiClipboardCheck, mdiSignatureFreehand, mdiStore } from '@mdi/js';
import { remindsToFinish } from '../../families/questions/page';
import { finishedAnswers, fotos_cuestionarios } from '../../families/questions/questionnaire';
import { closing, leave, leavePage, saveReceiver } from '../../families/visits/closing';
import { branchData, visitUpload } from '../../families/visits/site';
import { page } from '../../kit/page/page';
import { filled, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { criticalFactors, cuestionarioLista, imminentRisks } from './questionnaires';
import { rendalo_auditoria_datosGenerales } from './tables';

export const datosGenerales = branchData(rendalo_auditoria_datosGenerales);

/**
 * From here each constant is needed by a later one: the operation by the leaving page, that page
 * by the save of the receiver, and that save by the closing page. The order cannot be changed, as
 * a constant cannot be read before it is set.
 */
export const finalizarServicio = leave(rendalo_auditoria_datosGenerales);
export const rendalo_auditoria_yaMeVoy = leavePage(finalizarServicio);

export const guardarCierre = saveReceiver(rendalo_auditoria_datosGenerales, rendalo_auditoria_yaMeVoy);
/**
 * Both questionnaires are handed over for the reminder; a third one would have to be added here,
 * to the tables and to the upload.
 */
export const rendalo_auditoria_cierre = closing(
  rendalo_auditoria_datosGenerales,
  guardarCierre,
  remindsToFinish(criticalFactors, imminentRisks),
);

/**
 * Only the branch data has a mark at this level. The questionnaires carry theirs in their own
 * list.
 */
export const rendalo_auditoria_recorrido = page(
  'Auditoría',
  tour({
    img1: section('Datos generales', datosGenerales, mdiStore, filled(rendalo_auditoria_datosGenerales, 'formData')),
    img2: section('Cuestionarios', cuestionarioLista, mdiClipboardCheck),
    img3: section('Cierre', rendalo_auditoria_cierre, mdiSignatureFreehand),
  }),
);

export const auditoria: ReportType = {
  type: 'rendalo_auditoria',
  title: 'Auditorias',
  tables: [rendalo_auditoria_datosGenerales, criticalFactors.table, imminentRisks.table, fotos_cuestionarios],
  tour: rendalo_auditoria_recorrido,
  upload: visitUpload('/ZRT2/app/rendalo/guardarReporteAuditoria.php', rendalo_auditoria_datosGenerales, {
    factorCritico: finishedAnswers(criticalFactors),
    riesgosInminentes: finishedAnswers(imminentRisks),
  }),
};
