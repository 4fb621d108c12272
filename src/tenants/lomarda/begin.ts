import { dateTime } from '../../kit/data/dates';
import type { OpenPage } from '../../kit/page/page';
import { type Begin, startReport } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';

/** Starts a report of a known type, and opens it in place of the arrival. */
export async function start(
  { type, tour }: ReportType,
  { values: { geolocation = '' } }: OpenPage,
  id_cliente: string | null,
  nombre_cliente: string,
  begin: Begin,
  now = dateTime(),
) {
  const times = { fecha_entrada: now, horario_programado: now };
  const arrival = { tipo_cedula: type, id_cliente, nombre_cliente, geolocalizacion_entrada: geolocation, ...times };
  await startReport(tour, arrival, begin);
}
