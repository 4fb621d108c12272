/*
 * Takes a customer visit from arrival to closing. The arrival page finds or names a customer and
 * asks for the contact; its button checks the name, starts a report and writes the first row of
 * datos_visita with it. The tour then shows that row and leads to the closing page.
 */
import { mdiAccount, mdiExitRun } from '@mdi/js';
import { addRow } from '../../kit/data/rows';
import { alike, email, fields, inputs, phone, shown, text, when } from '../../kit/entries/fields';
import { BY_NAME, customerSearch } from '../../kit/inputs/customer';
import { arrivalPosition, closingPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { button } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { refuse } from '../../kit/report/checks';
import { clock, close } from '../../kit/report/closing';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { exists, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { datos_visita } from './tables';

/**
 * Each key is at once the input's id and a column of datos_visita, which lets buscarClienteKH copy
 * the values by key alone. A key that is no column would break that copy.
 */
const contact = {
  nombre_contacto: text('Contacto:', 'nombre_contacto'),
  puesto_contacto: text('Puesto:', 'puesto_contacto'),
  telefono_contacto: phone('Teléfono:', 'telefono_contacto'),
  correo_contacto: email('Correo:', 'correo_contacto'),
};

export const datosgeneralesKH1 = page(
  'Datos generales',
  fields(
    datos_visita,
    alike(shown, {
      nombre_cliente: 'Cliente:',
      nombre_contacto: 'Contacto:',
      puesto_contacto: 'Puesto:',
      telefono_contacto: 'Teléfono:',
      correo_contacto: 'Correo:',
    }),
  ),
);

export const terminarVisitaKH = close([]);
export const cierreKH1 = page('Cierre con Cliente', clock, closingPosition, button('Salida', terminarVisitaKH));

/**
 * The arrival has already written a row of datos_visita, so the exists check of the first section
 * is met from the start.
 */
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

const [SEARCHED, DESCRIBED] = ['Clientes_desc_KH', 'Clientes_KH'] as const;
export const customerLists = [SEARCHED, DESCRIBED];
const CUSTOMER = 'autocomplete-dropdown-ajax';

const visited = customerSearch(CUSTOMER, 'Cliente:', {
  ...catalogued(SEARCHED, DESCRIBED, 'IdCte'),
  fills: { IdCliente: 'IdCliente' },
  proposes: { nombre_contacto: 'NombreContacto', telefono_contacto: 'Telefono', correo_contacto: 'Correo' },
  placeholder: 'Seleccionar Cliente...',
  unlisted: BY_NAME,
  besides: Object.keys(contact),
});

/** A customer who is in no list is visited under the name that was typed. */
export const buscarClienteKH: Operation = async (page) => {
  if (!(await visited.isMeant(page))) return;
  const { values } = page;
  // The search box holds the name itself. id_cliente falls back to an empty string when no listed
  // customer has filled it in.
  const { [CUSTOMER]: nombre_cliente, IdCliente: id_cliente = '', geolocation = '' } = values;
  const missing = 'El nombre del cliente es requerido, por favor colocalo para poder iniciar.';
  // A name of nothing but spaces is refused as well. One that passes is stored as it was typed,
  // without trimming.
  if (!nombre_cliente?.trim()) return refuse(page, CUSTOMER, missing);
  // A contact field left blank is stored as an empty string. The columns come from `contact`, so
  // an input added there is copied here too.
  const met = Object.fromEntries(Object.keys(contact).map((column) => [column, values[column] ?? '']));
  await startReport(
    recorridoKH1,
    { tipo_cedula: visita.type, id_cliente, nombre_cliente, geolocalizacion_entrada: geolocation },
    (tx, report) => addRow(tx, datos_visita, report, { nombre_cliente, ...met }),
  );
};
export const yallegueKH = page(
  'Ya llegué',
  refreshed,
  visited,
  // Whoever is met belongs to the customer: choosing one fills in who that is.
  inputs(when(({ [CUSTOMER]: name }) => Boolean(name), contact)),
  arrivalPosition,
  button('Ya llegué', buscarClienteKH),
);
