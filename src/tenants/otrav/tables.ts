import { visitTable } from '../../families/visits/tables';
import { questionnaireTable } from '../../kit/questions/questionnaire';

export const otrav_informeTecnico_datosGenerales = visitTable('otrav_informeTecnico_datosGenerales');
export const otrav_informeTecnico_detectorAspiracion = questionnaireTable('otrav_informeTecnico_detectorAspiracion');
