import { known } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { date } from '../../kit/dates';
import { inputs, shown, whenAll } from '../../kit/fields';
import { type Block, type OpenPage, type Operation, onlyIf, page } from '../../kit/page';
import { arrivalPosition } from '../../kit/place';
import type { Visit } from '../../kit/programme';
import { cedulas_general, type ReportType, workerName } from '../../kit/report';
import { go, replace } from '../../kit/router';
import { addRow, readRow } from '../../kit/rows';
import { search } from '../../kit/search';
import { type Begin, giveType, startReport } from '../../kit/start';
import { store } from '../../platform/store';
import { delivers, sells } from './division';
import { domicilio } from './domicilio';
import { entrega } from './entrega';
import { prospect, prospects } from './prospects';
import { ruta } from './ruta';
import {
  datos_generales,
  datos_lm,
  datos_ventas,
  fotos_lm,
  lomarda_entregadomicilio_orden,
  numero_visita,
  prodcutos_lm,
  visitas_lm,
} from './tables';
import { postventa, prospecto, recuperacion, seguimiento } from './venta';

/** Starts a report of a known type, and opens it in place of the arrival. */
async function start(
  { type, tour }: ReportType,
  { values: { geolocation = '' } }: OpenPage,
  id_cliente: string | null,
  nombre_cliente: string,
  begin: Begin,
) {
  const arrival = { tipo_cedula: type, id_cliente, nombre_cliente, geolocalizacion_entrada: geolocation };
  await startReport(arrival, begin);
  await replace(tour);
}

export const fnGenerarRutaLomarda: Operation = (page) =>
  start(ruta, page, '100001', `Ruta | ${date().split('-').reverse().join('-')}`, (tx, report) =>
    addRow(tx, datos_lm, report, { nombre_completo: workerName() }),
  );

export const inicioEntregaDomicilio: Operation = (page) =>
  start(domicilio, page, '0', 'NO SE HAN CAPTURADO DATOS', (tx, report) =>
    addRow(tx, lomarda_entregadomicilio_orden, report, {}),
  );

export const fnProspectoLomarda: Operation = (page) =>
  start(prospecto, page, null, 'Nuevo Prospecto', async (tx, report) => {
    await addRow(tx, datos_ventas, report, {});
    await addRow(tx, visitas_lm, report, {});
  });

// A visit to a known prospect

const SEARCH = 'cliente';

/** Starts a visit to the chosen prospect, whose kind is chosen next. */
export const buscarClienteLM: Operation = async ({ values }) => {
  const { id_cliente = '', geolocation = '' } = values;
  await startReport({ id_cliente, nombre_cliente: values[SEARCH] ?? '', geolocalizacion_entrada: geolocation });
  await replace(menuLM);
};

const chooseType =
  (type: ReportType, begin: (known: Awaited<ReturnType<typeof prospect>>) => Begin): Operation =>
  async ({ report }) => {
    const visited = await readRow(cedulas_general, report, ['id_cliente']);
    await giveType(report, type, begin(await prospect(visited?.id_cliente ?? null)));
    await replace(type.tour);
  };

/** The visit begins with all that is known: the worker corrects it and adds to it. */
export const generarVentaLM = chooseType(postventa, ({ data, firstVisit, products, photos }) => async (tx, report) => {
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
  });
  await addRow(tx, visitas_lm, report, {
    proveedor_actual: firstVisit?.proveedor_actual,
    problematica: firstVisit?.problematica,
    potencia_correcta: firstVisit?.potencia_correcta,
    ubicacion_correcta: firstVisit?.ubicacion_correcta,
  });
  for (const { producto, precio, kilos, observaciones, foto_producto, fecha_registro } of products) {
    const known = { producto, precio, kilos, observaciones, foto_producto, fecha_registro, enviado: 1 };
    await addRow(tx, prodcutos_lm, report, known);
  }
  for (const { foto, comentarios, fecha_evidencia, fase, apartado } of photos) {
    await addRow(tx, fotos_lm, report, { foto, comentarios, fecha_evidencia, fase, apartado, enviado: 1 });
  }
});
export const generarRecuperacionLM = chooseType(
  recuperacion,
  () => (tx, report) => addRow(tx, datos_ventas, report, {}),
);

export const menuLM = page(
  'Tipo de visita',
  heading('¿Qué vas a realizar?'),
  button('Postventa', generarVentaLM),
  button('Recuperación', generarRecuperacionLM),
);

const chosen = ({ id_cliente }: Record<string, string>) => Boolean(id_cliente);
export const yallegueLM = page(
  'Confirmación de inicio de ruta',
  arrivalPosition,
  onlyIf(delivers, button('Inicio de Ruta', fnGenerarRutaLomarda)),
  onlyIf(
    sells,
    button('Cliente Nuevo', fnProspectoLomarda),
    search(SEARCH, 'Cliente', {
      entries: prospects,
      by: () => 'busca',
      offers: ({ prospecto }) => String(prospecto),
      record: async ({ id }) => (await prospect(String(id))).data,
      fills: { id_cliente: 'id', negocio: 'negocio', contacto: 'nombre_contacto', ubicacion: 'ubicacion' },
      placeholder: 'Escribe el cliente o su numero',
    }),
    inputs(
      whenAll(chosen, {
        negocio: shown('Negocio:'),
        contacto: shown('Contacto:'),
        ubicacion: shown('Ubicación:'),
      }),
    ),
    button('PostVenta', buscarClienteLM),
  ),
  button('Entrega a Domicilio', inicioEntregaDomicilio, 'secondary'),
);

// A programmed visit

/** Where the programme leaves a visit for the arrival. */
const HANDED_OVER = 'visitaLM';
const handedOver = (): Visit => JSON.parse(store.read(HANDED_OVER) || '{}');

export function startFromProgramLomarda(visit: Visit) {
  store.write({ [HANDED_OVER]: JSON.stringify(visit) });
  return go(yallegueLM2);
}

export const fnIniciarEntregaLomarda: Operation = async (page) => {
  const { id_cliente = '', nombre_comercial = '', contacto, documento, comanda } = handedOver();
  await start(entrega, page, id_cliente, nombre_comercial, (tx, report) =>
    addRow(tx, datos_generales, report, {
      nombre_cliente: nombre_comercial,
      nombre_contacto: contacto,
      orden: documento,
      comanda,
    }),
  );
  store.forget(HANDED_OVER);
};

export const fnIniciarSeguimientoLomarda: Operation = async (page) => {
  const visit = handedOver();
  const { id_cliente = '', nombre_cliente = '' } = visit;
  await start(seguimiento, page, id_cliente, nombre_cliente, async (tx, report) => {
    await addRow(tx, datos_ventas, report, {
      id_cliente,
      nombre: nombre_cliente,
      telefono: visit.telefono,
      correo: visit.correo,
      medio_conocido: visit.medio_conocido,
      potencia_kg: visit.potencia_kg,
      negocio: visit.nombre_negocio,
      ubicacion: visit.ubicacion,
      medio_contacto: visit.medio_contacto,
      otro_medio: visit.otro_medio ?? '',
      foto_entrada: '',
    });
    await addRow(tx, numero_visita, report, {
      numero_visita: visit.numero_visita,
      id_visita_calendario: visit.id_visita_calendario,
    });
  });
  store.forget(HANDED_OVER);
};

/** What is told of a visit before it starts: an order to deliver, or whom to see. */
export const shows = {
  Cliente: 'nombre_comercial',
  Documento: 'documento',
  Comanda: 'comanda',
  Facturas: 'facturas',
  Kilos: 'kilos',
  Contacto: 'contacto',
  Dirección: 'direccion',
  Prospecto: 'nombre_prospecto',
  Negocio: 'nombre_negocio',
  Teléfono: 'telefono',
  Visita: 'numero_visita',
};
const programmed: Block<Visit> = { load: handedOver, draw: (_, visit) => known(visit, shows) };
export const yallegueLM2 = page(
  'Confirmación de inicio de visita',
  programmed,
  arrivalPosition,
  onlyIf(delivers, button('Entrada', fnIniciarEntregaLomarda)),
  onlyIf(sells, button('Entrada', fnIniciarSeguimientoLomarda)),
);
