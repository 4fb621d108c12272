import { visitTable } from '../visits/tables';

export const rendalo_auditoria_datosGenerales = visitTable('rendalo_auditoria_datosGenerales');
