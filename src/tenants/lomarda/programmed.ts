/*
 * Takes a visit chosen in the programme to its confirmation page by way of the store, and starts
 * the report for a driver or a seller from there. The visit is written as JSON under one key
 * before the page opens, read back by the page and by the start operations, and forgotten after
 * the start. The key holds one visit at a time, so a later choice replaces an earlier one.
 */
import { addRow } from '../../kit/data/rows';
import { arrivalPosition } from '../../kit/inputs/place';
import { known } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { type Block, type Operation, onlyIf, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import type { Visit } from '../../kit/programme/programme';
import { store } from '../../platform/store';
import { start } from './begin';
import { delivers, sells } from './division';
import { entrega } from './entrega';
import { datos_generales, datos_ventas, numero_visita } from './tables';
import { seguimiento } from './venta';

/** Where the programme leaves a visit for the arrival. */
const HANDED_OVER = 'visitaLM';
/**
 * With nothing handed over this gives an empty object, and the callers fall back to empty names
 * instead of failing on the parse.
 */
const handedOver = (): Visit => JSON.parse(store.read(HANDED_OVER) || '{}');

export function startFromProgramLomarda(visit: Visit) {
  // Must be written before the page changes, because the page reads the visit as it loads.
  store.write({ [HANDED_OVER]: JSON.stringify(visit) });
  return replace(yallegueLM2);
}

export const fnIniciarEntregaLomarda: Operation = async (page) => {
  // Read before the start, while the visit is still in the store.
  const { nombre_comercial = '', contacto, documento, comanda } = handedOver();
  // The server knows the customers of a route by their names.
  await start(entrega, page, nombre_comercial, nombre_comercial, (tx, report) =>
    addRow(tx, datos_generales, report, {
      nombre_cliente: nombre_comercial,
      nombre_contacto: contacto,
      foto_entrada: '',
      orden: documento,
      comanda,
    }),
  );
  // Comes after the awaited start: if that throws, this line is not reached and the visit remains
  // for another try.
  store.forget(HANDED_OVER);
};

export const fnIniciarSeguimientoLomarda: Operation = async (page) => {
  const visit = handedOver();
  const { id_cliente = '', nombre_cliente = '' } = visit;
  // The report is named by nombre_cliente alone; the business name only goes into the row of
  // datos_ventas.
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
    // Links the report to its place in the calendar, in the same transaction as the sales row.
    await addRow(tx, numero_visita, report, {
      numero_visita: visit.numero_visita,
      id_visita_calendario: visit.id_visita_calendario,
    });
  });
  // Forgotten only once the rows above have taken over what they need from the visit.
  store.forget(HANDED_OVER);
};

/** What is told of a visit before it starts: the order to deliver, or whom to see. */
export const told = (): Record<string, string> =>
  delivers()
    ? {
        Cliente: 'nombre_comercial',
        Documento: 'documento',
        Comanda: 'comanda',
        Facturas: 'facturas',
        Kilos: 'kilos',
        Contacto: 'contacto',
        Dirección: 'direccion',
      }
    : {
        Negocio: 'nombre_negocio',
        Contacto: 'nombre_cliente',
        Teléfono: 'telefono',
        Correo: 'correo',
        Ubicación: 'ubicacion',
        'Visita número': 'numero_visita',
      };
/** The programme has told the rest a moment ago. */
const programmed: Block<Visit> = {
  load: handedOver,
  // The second argument is what load returned, so the page draws from the visit that was handed
  // over. Only the name by which each division knows the customer is shown.
  draw: (_, visit) => known(visit, { Cliente: delivers() ? 'nombre_comercial' : 'nombre_negocio' }),
};
/**
 * The two conditions exclude each other, so one "Entrada" button is shown, and it starts the
 * report that belongs to the user's division.
 */
export const yallegueLM2 = page(
  'Confirmación de inicio de visita',
  programmed,
  arrivalPosition,
  onlyIf(delivers, button('Entrada', fnIniciarEntregaLomarda)),
  onlyIf(sells, button('Entrada', fnIniciarSeguimientoLomarda)),
);
