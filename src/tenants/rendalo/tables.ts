/*
 * Declares the audit's tables: one for the visit's general data and one for the answers of each
 * questionnaire.
 */
import { questionnaireTable } from '../../families/questions/questionnaire';
import { visitTable } from '../../families/visits/tables';

export const rendalo_auditoria_datosGenerales = visitTable('rendalo_auditoria_datosGenerales');
export const rendalo_auditoria_factorCritico = questionnaireTable('rendalo_auditoria_factorCritico');
export const rendalo_auditoria_riesgosInminentes = questionnaireTable('rendalo_auditoria_riesgosInminentes');
