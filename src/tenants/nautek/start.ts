import { getTableColumns } from 'drizzle-orm';
import { button, heading } from '../../kit/button';
import { say } from '../../kit/dialogs';
import { inputs } from '../../kit/fields';
import { type Operation, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { arrivalPosition } from '../../kit/place';
import { refreshed } from '../../kit/refreshes';
import { cedulas_general, type ReportType } from '../../kit/report';
import { go, replace } from '../../kit/router';
import { addRow, storeRow } from '../../kit/rows';
import { giveType, startReport, typeMenu } from '../../kit/start';
import type { Table } from '../../kit/table';
import { store } from '../../platform/store';
import { water } from './agua';
import { machinery } from './maquinaria';
import { chemicals } from './quimicos';
import { reporte_analisis_agua, reporte_parametricos_quimicos } from './tables';

/** The time for which the server takes a visit that nobody has programmed: pool equipment has one of its own. */
const UNPROGRAMMED = '2000-01-01 00:00:00';
const EQUIPMENT = '2023-01-01 00:00:00';

/** The server gets the readings of every report, as empty texts where nothing was measured. */
const unread = (readings: Table) =>
  Object.fromEntries(
    Object.keys(getTableColumns(readings))
      .filter((column) => !column.startsWith('id_'))
      .map((column) => [column, '']),
  );

const chooseType =
  (type: ReportType, readings?: Table, horario_programado = UNPROGRAMMED): Operation =>
  async ({ report }) => {
    await giveType(report, type, async (tx) => {
      await storeRow(tx, cedulas_general, report, { horario_programado });
      await addRow(tx, type.tables[0], report, { foto_entrada: store.read('foto_llegada') });
      if (readings) await addRow(tx, readings, report, unread(readings));
    });
    await go(type.tour);
  };
export const generarCedulaParametricosQuimicos = chooseType(chemicals, reporte_parametricos_quimicos);
export const generarCedulaMaquinaria = chooseType(machinery);
export const generarCedulaEquiposCalidadAgua = chooseType(water, reporte_analisis_agua, EQUIPMENT);

export const menuServiciosNautek = typeMenu(
  'Servicios',
  heading('¿Qué vas a realizar?'),
  button('Parámetros químicos', generarCedulaParametricosQuimicos),
  button('Maquinaria', generarCedulaMaquinaria),
  button('Equipos de calidad de agua', generarCedulaEquiposCalidadAgua),
);

/** Nobody chooses the customer from a list: the general data name them. */
export const startService: Operation = async ({ values: { imagenC, geolocation = '' } }) => {
  if (!imagenC) return say('warning', 'La fotografía es requerida para continuar con el proceso', 'Falta un campo');
  store.write({ foto_llegada: imagenC });
  await startReport({
    id_cliente: '0',
    nombre_cliente: '',
    geolocalizacion_entrada: geolocation,
    horario_programado: UNPROGRAMMED,
  });
  await replace(menuServiciosNautek);
};
export const yaLlegueNautek = page(
  'Ya llegué',
  refreshed,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', startService),
);
