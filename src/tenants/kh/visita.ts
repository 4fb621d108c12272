import { mdiAccount, mdiExitRun } from '@mdi/js';
import { button } from '../../kit/button';
import { clock, close } from '../../kit/closing';
import { say } from '../../kit/dialogs';
import { email, fields, inputs, phone, save, shown, suggested, text } from '../../kit/fields';
import { type Operation, page } from '../../kit/page';
import { arrivalPosition, locates } from '../../kit/place';
import type { ReportType } from '../../kit/report';
import { replace } from '../../kit/router';
import { addRow } from '../../kit/rows';
import { startReport } from '../../kit/start';
import { integer, key, table, text as words } from '../../kit/table';
import { exists, section, tour } from '../../kit/tour';
import { db } from '../../platform/database';

const datos_visita = table('datos_visita', {
  id_dato: key(),
  id_cedula: integer(),
  nombre_cliente: words(),
  nombre_contacto: words(),
  puesto_contacto: words(),
  telefono_contacto: words(),
  correo_contacto: words(),
});

const contact = {
  nombre_contacto: text('Contacto:', 'nombre_contacto'),
  puesto_contacto: text('Puesto:', 'puesto_contacto'),
  telefono_contacto: phone('Teléfono:', 'telefono_contacto'),
  correo_contacto: email('Correo:', 'correo_contacto'),
};

const general = fields(datos_visita, contact);
export const guardarDatosKH = save(general);
export const datosgeneralesKH1 = page(
  'Datos generales',
  fields(datos_visita, { nombre_cliente: shown('Cliente:', 'nombre_cliente') }),
  general,
  button('Guardar', guardarDatosKH),
);

export const terminarVisitaKH = close([]);
export const cierreKH1 = page(
  'Cierre con Cliente',
  clock,
  locates(() => say('error', 'Error en la Localización')),
  button('Salida', terminarVisitaKH),
);

export const recorridoKH1 = page(
  'Visita',
  tour({
    img1: section('Datos generales', datosgeneralesKH1, mdiAccount, exists(datos_visita)),
    cierre: section('Cierre', cierreKH1, mdiExitRun),
  }),
);

export const visita: ReportType = {
  type: 'Visita',
  title: 'Visita',
  list: 'visita',
  tables: [datos_visita],
  tour: recorridoKH1,
};

/** Whom the phone's workers have visited before. */
const visited = async () => {
  const visits = await db.selectDistinct({ name: datos_visita.nombre_cliente }).from(datos_visita);
  return visits.flatMap(({ name }) => name ?? []);
};

export const buscarClienteKH: Operation = async ({ values }) => {
  const { nombre_cliente, geolocation = '' } = values;
  const missing = 'El nombre del cliente es requerido, por favor colocalo para poder iniciar.';
  if (!nombre_cliente) return say('warning', missing, 'Falta un campo');
  const met = Object.fromEntries(Object.keys(contact).map((column) => [column, values[column] ?? '']));
  await startReport(
    { tipo_cedula: visita.type, id_cliente: '', nombre_cliente, geolocalizacion_entrada: geolocation },
    (tx, report) => addRow(tx, datos_visita, report, { nombre_cliente, ...met }),
  );
  await replace(recorridoKH1);
};
export const yallegueKH = page(
  'Ya llegué',
  inputs({ nombre_cliente: suggested('Cliente:', 'nombre_cliente', visited), ...contact }),
  arrivalPosition,
  button('Ya llegué', buscarClienteKH),
);
