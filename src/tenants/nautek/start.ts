import { and, eq } from 'drizzle-orm';
import { cedulas_general, openOf } from '../../kit/data/report';
import { addRow, readRow, storeRow } from '../../kit/data/rows';
import { type Fields, inputs } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button, heading, tapTime } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import {
  type Begin,
  beginReport,
  giveType,
  placeArrival,
  startReport,
  typeMenu,
  visitOf,
} from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { db } from '../../platform/database';
import { analysis, water } from './agua';
import { machinery } from './maquinaria';
import { chemicals, readings } from './quimicos';

/** The time for which the server takes a visit that nobody has programmed: pool equipment has one of its own. */
const UNPROGRAMMED = '2000-01-01 00:00:00';
const EQUIPMENT = '2023-01-01 00:00:00';

/** Nobody chooses the customer from a list: the general data name them. */
const nobody = { id_cliente: '0', nombre_cliente: '' };

/** The server gets the readings of every report, as empty texts where nothing was measured. */
const unread = ({ inputs }: Pick<Fields, 'inputs'>) =>
  Object.fromEntries(Object.values(inputs).map(({ column }) => [column, '']));

/** Each service of a visit is a report of its own, with the same arrival. Choosing one again goes on with it. */
const chooseService =
  (type: ReportType, readings?: Pick<Fields, 'table' | 'inputs'>, horario_programado = UNPROGRAMMED): Operation =>
  async ({ report }) => {
    const begin: Begin = async (tx, id_cedula, { foto_entrada }) => {
      await storeRow(tx, cedulas_general, id_cedula, { horario_programado });
      await addRow(tx, type.tables[0], id_cedula, { foto_entrada });
      if (readings) await addRow(tx, readings.table, id_cedula, unread(readings));
    };
    const { tipo_cedula, ...arrival } = (await readRow(cedulas_general, report, [
      'tipo_cedula',
      'fecha_entrada',
      'geolocalizacion_entrada',
    ]))!;
    const [begun] = await db
      .select({ id_cedula: cedulas_general.id_cedula })
      .from(cedulas_general)
      .where(and(openOf(type.type), eq(cedulas_general.fecha_entrada, arrival.fecha_entrada!)));
    const service = async () => {
      if (begun) return begun.id_cedula;
      if (tipo_cedula) {
        const known = await visitOf(report);
        const other = await beginReport({ ...nobody, ...arrival, tipo_cedula: type.type }, known, begin);
        // The phone may still be looking for the place of the arrival, which is that of each service.
        if (!arrival.geolocalizacion_entrada) placeArrival().catch(console.warn);
        return other;
      }
      await giveType(report, type, begin);
      return report;
    };
    await go(type.tour, {}, { report: await service() });
  };
export const generarCedulaParametricosQuimicos = chooseService(chemicals, readings);
export const generarCedulaMaquinaria = chooseService(machinery);
export const generarCedulaEquiposCalidadAgua = chooseService(water, analysis, EQUIPMENT);

export const menuServiciosNautek = typeMenu(
  'Servicios',
  heading('¿Qué vas a realizar?'),
  button('Parámetros químicos', generarCedulaParametricosQuimicos),
  button('Maquinaria', generarCedulaMaquinaria),
  button('Equipos de calidad de agua', generarCedulaEquiposCalidadAgua),
);

export const startService: Operation = async (page) => {
  const { imagenC, geolocation = '', fecha_entrada = tapTime() } = page.values;
  // The service begins with the first tap, even when the photo was still to be taken.
  page.note('fecha_entrada', fecha_entrada);
  if (!imagenC) return refuse(page, 'imagenC', 'La fotografía es requerida para continuar con el proceso');
  await startReport(
    menuServiciosNautek,
    { ...nobody, fecha_entrada, geolocalizacion_entrada: geolocation, horario_programado: UNPROGRAMMED },
    { foto_entrada: imagenC },
  );
};
export const yaLlegueNautek = page(
  'Ya llegué',
  refreshed,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', startService),
);
