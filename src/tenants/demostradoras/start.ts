import { choice, inputs } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { remember, remembered } from '../../kit/programme/programme';
import { refreshed } from '../../kit/report/refreshes';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import { asistencia } from './asistencia';
import { canjes } from './canjes';
import { exhibiciones } from './exhibiciones';
import { zones } from './stores';
import { reporteVenta } from './ventas';

export const fnGenerarAsistenciademost = chooseType(asistencia, remembered);
export const fnGenerarAsistenciademostVent = chooseType(reporteVenta, remembered);
export const fnGenerarAsistenciaCanjes = chooseType(canjes, remembered);
export const fnGenerarExhibiciones = chooseType(exhibiciones, remembered);

export const interfazprincipaldemost = typeMenu(
  '¿Qué vas a reportar?',
  button('Asistencia', fnGenerarAsistenciademost),
  button('Venta', fnGenerarAsistenciademostVent),
  button('Canjes', fnGenerarAsistenciaCanjes),
  button('Exhibiciones', fnGenerarExhibiciones),
);

/** Until its store is chosen, the zone stands for the customer. */
export const fnBuscarClienteDemost: Operation = async ({ values }) => {
  const { imagenC: foto_inicio, id_zona, geolocation = '' } = values;
  if (!foto_inicio) return say('warning', 'La fotografía es requerida para este proceso', 'Falta un campo');
  if (!id_zona) return say('warning', 'El nombre de la zona es requerida para este proceso', 'Falta un campo');
  remember({ foto_inicio, id_zona });
  await startReport({
    id_cliente: id_zona,
    nombre_cliente: '',
    horario_programado: '2000-01-01 00:00:00',
    geolocalizacion_entrada: geolocation,
  });
  await replace(interfazprincipaldemost);
};
export const yallegueDemost = page(
  'Ya llegué',
  refreshed,
  inputs({ id_zona: choice('Zona:', undefined, zones), imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', fnBuscarClienteDemost),
);
