/*
 * Offers the ways to begin a report on arrival, according to what the worker's division does, and
 * creates the first rows of each. Routes, home deliveries and new prospects start at once with
 * their type known. A visit to a known prospect takes longer: the search fills in the client, the
 * report starts without a type, and the menu then gives it one. Between those two steps the client
 * travels in the cedulas_general row, from which the menu's operations read it back.
 */
import { date, platformDateTime } from '../../kit/data/dates';
import { cedulas_general, workerName } from '../../kit/data/report';
import { addRow, readRow } from '../../kit/data/rows';
import { said } from '../../kit/data/text';
import { inputs, shown, when } from '../../kit/entries/fields';
import { arrivalPosition } from '../../kit/inputs/place';
import { search } from '../../kit/inputs/search';
import { button, heading } from '../../kit/page/button';
import { type Operation, onlyIf, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { type Begin, giveType, startReport, typeMenu } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { start } from './begin';
import { delivers, sells } from './division';
import { domicilio } from './domicilio';
import { prospect, prospects } from './prospects';
import { ruta } from './ruta';
import { datos_lm, datos_ventas, fotos_lm, lomarda_entregadomicilio_orden, prodcutos_lm, visitas_lm } from './tables';
import { postventa, prospecto, recuperacion } from './venta';

/**
 * The title turns the date around: 2030-04-09 would read "Ruta | 09-04-2030". The row starts with
 * the worker's name, in the column that the departure page asks for.
 */
export const fnGenerarRutaLomarda: Operation = (page) =>
  start(ruta, page, '100001', `Ruta | ${date().split('-').reverse().join('-')}`, (tx, report) =>
    addRow(tx, datos_lm, report, { nombre_completo: workerName() }),
  );

export const inicioEntregaDomicilio: Operation = (page) =>
  start(
    domicilio,
    page,
    '0',
    'NO SE HAN CAPTURADO DATOS',
    (tx, report) => addRow(tx, lomarda_entregadomicilio_orden, report, {}),
    platformDateTime(),
  );

/**
 * Both rows are made empty within the same transaction, for the prospect's page and the first
 * visit's page to fill.
 */
export const fnProspectoLomarda: Operation = (page) =>
  start(prospecto, page, null, 'Nuevo Prospecto', async (tx, report) => {
    await addRow(tx, datos_ventas, report, {});
    await addRow(tx, visitas_lm, report, {});
  });

// A visit to a known prospect

const SEARCH = 'cliente';
const visited = search(SEARCH, 'Cliente', {
  entries: prospects,
  by: () => 'prospecto',
  alsoBy: 'busca',
  numbered: true,
  // An answer without data becomes {} and so counts as no record. One key, as in { id: 7 }, gives
  // undefined too; from two keys on the data is handed over.
  async record({ id, prospecto }) {
    const { data = {} } = await prospect(said(id), prospecto);
    // The number alone is no record: that may still be on its way.
    return Object.keys(data).length > 1 ? data : undefined;
  },
  fills: { id_cliente: 'id', negocio: 'negocio', contacto: 'nombre_contacto', ubicacion: 'ubicacion' },
  placeholder: 'Escribe el cliente o su numero',
});

/** Starts a visit to the chosen prospect, whose kind is chosen next. */
export const buscarClienteLM: Operation = async (page) => {
  const { values } = page;
  const { id_cliente = '', geolocation = '' } = values;
  // Text typed without choosing a client must not start a visit, so this check comes before
  // startReport.
  if (!visited.isChosen(page)) return refuse(page, SEARCH, 'Busca y elige al cliente que vas a visitar');
  await startReport(menuLM, { id_cliente, nombre_cliente: values[SEARCH] ?? '', geolocalizacion_entrada: geolocation });
};

/**
 * Builds the operation behind a menu button. `begin` gets what is known of the prospect and
 * returns the step that writes the first rows; the tour opens only if giveType agrees.
 */
const chooseVisit =
  (type: ReportType, begin: (known: Awaited<ReturnType<typeof prospect>>) => Begin): Operation =>
  async ({ report }) => {
    // This `visited` is the stored row and hides the search of the same name above.
    const visited = await readRow(cedulas_general, report, ['id_cliente', 'nombre_cliente']);
    const known = await prospect(visited?.id_cliente ?? null, visited?.nombre_cliente);
    if (await giveType(report, type, begin(known))) await replace(type.tour, {}, { report });
  };

/** The visit begins with all that is known: the worker corrects it and adds to it. */
export const generarVentaLM = chooseVisit(postventa, ({ data, firstVisit, products, photos }) => async (tx, report) => {
  // Several names differ between the prospect and the table: medio_conocio goes to medio_conocido,
  // potencial to potencia_kg. The guard on `data` keeps an unknown prospect from getting the text
  // "undefined" as its id.
  await addRow(tx, datos_ventas, report, {
    id_cliente: data && String(data.id),
    nombre: data?.nombre_contacto,
    telefono: data?.telefono,
    correo: data?.correo,
    medio_conocido: data?.medio_conocio,
    otro_medio: data?.otro_medio ?? '',
    potencia_kg: data?.potencial,
    negocio: data?.negocio,
    ubicacion: data?.ubicacion,
    medio_contacto: data?.medio_contacto,
    foto_entrada: '',
  });
  await addRow(tx, visitas_lm, report, {
    proveedor_actual: firstVisit?.proveedor_actual,
    problematica: firstVisit?.problematica,
    potencia_correcta: firstVisit?.potencia_correcta,
    ubicacion_correcta: firstVisit?.ubicacion_correcta,
  });
  // Columns are picked by name, so whatever else a known product brings stays out of the row.
  for (const { producto, precio, kilos, observaciones, foto_producto, fecha_registro } of products) {
    const known = { producto, precio, kilos, observaciones, foto_producto, fecha_registro, enviado: 1 };
    await addRow(tx, prodcutos_lm, report, known);
  }
  // `fase` is kept as it came, because the tour and the lists of photos select by it.
  for (const { foto, comentarios, fecha_evidencia, fase, apartado } of photos) {
    await addRow(tx, fotos_lm, report, { foto, comentarios, fecha_evidencia, fase, apartado, enviado: 1 });
  }
});
/**
 * What is known of the prospect is not used here. The recovery tour has no first visit section, so
 * no visitas_lm row is made.
 */
export const generarRecuperacionLM = chooseVisit(
  recuperacion,
  () => (tx, report) => addRow(tx, datos_ventas, report, {}),
);

/**
 * Must stand below the operations it names, which are constants. buscarClienteLM may name it
 * earlier, since it reads it only when pressed.
 */
export const menuLM = typeMenu(
  'Tipo de visita',
  heading('¿Qué vas a realizar?'),
  button('Postventa', generarVentaLM),
  button('Recuperación', generarRecuperacionLM),
);

/**
 * Keeps the client's details hidden until the search has filled id_cliente; an empty text counts
 * as none.
 */
const chosen = ({ id_cliente }: Record<string, string>) => Boolean(id_cliente);
export const yallegueLM = page(
  'Confirmación de inicio de ruta',
  arrivalPosition,
  onlyIf(delivers, button('Inicio de Ruta', fnGenerarRutaLomarda)),
  onlyIf(
    sells,
    visited,
    inputs(
      when(chosen, {
        negocio: shown('Negocio:'),
        contacto: shown('Contacto:'),
        ubicacion: shown('Ubicación:'),
      }),
    ),
    button('PostVenta', buscarClienteLM),
    button('Cliente Nuevo', fnProspectoLomarda, 'secondary'),
  ),
  button('Entrega a Domicilio', inicioEntregaDomicilio, 'secondary'),
);
