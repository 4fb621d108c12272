import { filled } from '../../kit/report/tour';
import { datosGenerales } from './tables';

/** The general data are saved, and the day's routines are in the report. */
export const isPlanned = filled(datosGenerales, 'fecha_visita');

/** Why a page that works on them shows none. */
export const saysWhyEmpty = async (report: number) =>
  (await isPlanned(report)) ? 'No hay actividades para hoy.' : 'Guarda primero los datos generales.';
