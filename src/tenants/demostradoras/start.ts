/*
 * Registers a promoter's arrival in a zone and lets them choose what to report. The arrival page
 * collects the photo and the zone, its button checks both and starts the report, and the menu that
 * follows offers the four types. Whichever is chosen receives the same two values for its first
 * row.
 */
import { choice, inputs } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import { asistencia } from './asistencia';
import { canjes } from './canjes';
import { exhibiciones } from './exhibiciones';
import { zones } from './stores';
import { reporteVenta } from './ventas';

/** Every kind of report begins with the photo and the zone of the arrival. */
const arrived = (known: Record<string, string>) => known;

/**
 * The values need no renaming here, since the operation below already names them foto_inicio and
 * id_zona, like the columns of the visit tables.
 */
export const fnGenerarAsistenciademost = chooseType(asistencia, arrived);
export const fnGenerarAsistenciademostVent = chooseType(reporteVenta, arrived);
export const fnGenerarAsistenciaCanjes = chooseType(canjes, arrived);
export const fnGenerarExhibiciones = chooseType(exhibiciones, arrived);

export const interfazprincipaldemost = typeMenu(
  '¿Qué vas a reportar?',
  button('Asistencia', fnGenerarAsistenciademost),
  button('Venta', fnGenerarAsistenciademostVent),
  button('Canjes', fnGenerarAsistenciaCanjes),
  button('Exhibiciones', fnGenerarExhibiciones),
);

/** Until its store is chosen, the zone stands for the customer. */
export const fnBuscarClienteDemost: Operation = async (page) => {
  // The photo input's id becomes the column's name at this point.
  const { imagenC: foto_inicio, id_zona, geolocation = '' } = page.values;
  // Photo and zone are checked in turn, so one message is given at a time and no report starts
  // without both.
  if (!foto_inicio) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
  if (!id_zona) return refuse(page, 'id_zona', 'El nombre de la zona es requerida para este proceso');
  await startReport(
    interfazprincipaldemost,
    {
      id_cliente: id_zona,
      nombre_cliente: '',
      horario_programado: '2000-01-01 00:00:00',
      geolocalizacion_entrada: geolocation,
    },
    { foto_inicio, id_zona },
  );
};
/**
 * id_zona must stay a key of zones: storeSearch later looks it up, so that '2' gives 'Centro' and
 * the list datos_tiendas_centro.
 */
export const yallegueDemost = page(
  'Ya llegué',
  refreshed,
  inputs({ id_zona: choice('Zona:', undefined, zones), imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', fnBuscarClienteDemost),
);
