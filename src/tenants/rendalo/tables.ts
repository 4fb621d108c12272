import { visitTable } from '../../families/visits/tables';
import { questionnaireTable } from '../../kit/questions/questionnaire';

export const rendalo_auditoria_datosGenerales = visitTable('rendalo_auditoria_datosGenerales');
export const rendalo_auditoria_factorCritico = questionnaireTable('rendalo_auditoria_factorCritico');
export const rendalo_auditoria_riesgosInminentes = questionnaireTable('rendalo_auditoria_riesgosInminentes');
