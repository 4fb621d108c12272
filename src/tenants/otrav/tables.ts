/*
 * Creates both tables of the technical report with the shared makers for visits and for
 * questionnaires.
 */
import { questionnaireTable } from '../../families/questions/questionnaire';
import { visitTable } from '../../families/visits/tables';

export const otrav_informeTecnico_datosGenerales = visitTable('otrav_informeTecnico_datosGenerales');
export const otrav_informeTecnico_detectorAspiracion = questionnaireTable('otrav_informeTecnico_detectorAspiracion');
