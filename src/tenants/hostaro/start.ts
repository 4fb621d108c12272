/*
 * Handles the arrival at a customer and the start of a report. The arrival page collects customer,
 * service and photo, and its operation starts the report in one of two ways. If the service is
 * already known, the report's first row is written at once and its tour opens. Otherwise the type
 * menu opens, and the button chosen there supplies that row. Both ways go through the same mapping
 * from arrival to row, so a report begins with the same columns.
 */
import { branches } from '../../families/treatments/branches';
import { addRow } from '../../kit/data/rows';
import { asTheyAre, comparable } from '../../kit/data/text';
import { choice, inputs, shown, when } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import type { Visit } from '../../kit/programme/programme';
import { refreshed } from '../../kit/report/refreshes';
import { chooseType, startReport, typeMenu } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { fumigacion } from './fumigacion';
import { maquinaria } from './maquinaria';
import { plaguicidas } from './plaguicidas';
import { roedores } from './roedores';
import { datos_tienda_zona } from './tables';
import { transportes } from './transportes';
import { dispositivosUV } from './uv';

/**
 * The service choice and the search for a category's type both run over this array, but the menu's
 * buttons are written out separately: a new report has to be added to both.
 */
export const types = [fumigacion, roedores, dispositivosUV, plaguicidas, maquinaria, transportes];

/** What a report's first row takes from the arrival. */
const firstRow = (type: ReportType, visit: Visit) =>
  type === fumigacion
    ? {
        foto_entrada: visit.imagenC,
        sucursal: visit.sucursal,
        direccion: visit.direccion,
        persona_recibe: visit.personaRecibe,
        documento_ingresar: visit.documentoIngresar,
        alcance_servicio: visit.alcance,
      }
    : {
        foto_entrada: visit.imagenC,
        nombre_cliente: visit.nombre_comercial || visit.nombre_cliente,
        tienda: visit.sucursal,
        zona: visit.zona,
      };

/**
 * Passes the mapping as a function, since the visit is known only once a button is used, long
 * after this line has run.
 */
const generate = (type: ReportType) => chooseType(type, (visit) => firstRow(type, visit));
export const fnGenerarFumigacionHostaro = generate(fumigacion);
export const fnGenerarMonitoreoRoedorHostaro = generate(roedores);
export const fnGenerarDispositivosUVHostaro = generate(dispositivosUV);
export const generarServiciosPlaguicidasHostaro = generate(plaguicidas);
export const generarServiciosMantMaqHostaro = generate(maquinaria);
export const generarTratamientoTransportesHsx = generate(transportes);

export const interfazprincipalhostaro = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  button(fumigacion.title, fnGenerarFumigacionHostaro),
  button(maquinaria.title, generarServiciosMantMaqHostaro),
  button(transportes.title, generarTratamientoTransportesHsx),
  heading('Monitoreo'),
  button('Roedores y otras plagas', fnGenerarMonitoreoRoedorHostaro, 'secondary'),
  button('Dispositivos UV', fnGenerarDispositivosUVHostaro, 'secondary'),
  button('Servicios y/o plaguicidas', generarServiciosPlaguicidasHostaro, 'secondary'),
);

/** By the categories of the company's list, as short as the menu says them. */
const services = Object.fromEntries(types.map(({ title }) => [title, title.replace('Monitoreo de ', '')]));

/**
 * Both the id of the search element and the one revealed when the customer is missing, so the two
 * must agree.
 */
const SEARCH = 'autocomplete-dropdown-ajax';

/** What the servers take for a visit that nobody has programmed. */
const UNPROGRAMMED = '2023-01-01 00:00:00';

/** A visit whose category is a report's title begins with it; for any other one the worker chooses next. */
export const fnBuscarClienteHostaro: Operation = async ({ values, reveal }) => {
  // Missing texts become empty ones here, but imagenC keeps its undefined, which the check below
  // treats like an empty photo.
  const { imagenC, nombre_cliente = '', category, geolocation = '' } = values;
  // Nothing is written until customer and photo are both there. The missing elements are revealed
  // with the customer first: with neither given, the list is the search and then imagenC.
  if (!imagenC || !nombre_cliente) {
    await say('error', 'Debes de llenar todos los campos!');
    return reveal([...(nombre_cliente ? [] : [SEARCH]), ...(imagenC ? [] : ['imagenC'])]);
  }
  // A category is matched with the full titles and not with the shortened labels: 'Monitoreo de
  // Servicios y/o Plaguicidas' is found although the choice shows 'Servicios y/o Plaguicidas'. A
  // missing category is compared as an empty text, finds no type and leads to the menu.
  const type = types.find(({ title }) => comparable(title) === comparable(category ?? ''));
  await startReport(
    type?.tour ?? interfazprincipalhostaro,
    {
      tipo_cedula: type?.type,
      id_cliente: '',
      nombre_cliente,
      horario_programado: UNPROGRAMMED,
      geolocalizacion_entrada: geolocation,
    },
    values,
    async (tx, report) => {
      // Written in either case, even when the type is still open.
      await addRow(tx, datos_tienda_zona, report, {});
      // The header or detail is the first of a type's tables, so its order in the report type
      // decides where this row lands. Without a type there is no table yet, and the menu's
      // operation brings the row later.
      if (type) await addRow(tx, type.tables[0], report, firstRow(type, values));
    },
  );
};

/**
 * The names filled by the search are those that the first row reads from the visit; dropping one
 * leaves its column without a value. Branch, address and service appear once a customer is chosen,
 * and the customer's category is proposed as the service.
 */
export const yallegueHostaro = page(
  'Ya llegué',
  refreshed,
  customerSearch(SEARCH, 'Cliente:', {
    ...branches,
    fills: asTheyAre(
      'nombre_cliente',
      'nombre_comercial',
      'sucursal',
      'zona',
      'direccion',
      'personaRecibe',
      'documentoIngresar',
      'alcance',
    ),
    proposes: asTheyAre('category'),
    placeholder: 'Seleccionar Cliente...',
  }),
  inputs({
    ...when(({ nombre_cliente }) => Boolean(nombre_cliente), {
      sucursal: shown('Sucursal:'),
      direccion: shown('Dirección:'),
      category: choice('Servicio:', undefined, services, 'Elegir al llegar'),
    }),
    imagenC: photo('Fotografía de llegada:'),
  }),
  arrivalPosition,
  button('Ya llegué', fnBuscarClienteHostaro),
);
