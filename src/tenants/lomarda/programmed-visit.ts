/*
 * Takes a visit chosen in the programme to its confirmation page and starts the matching report
 * from there. The visit travels with the page as page.about, so the start operations read from it
 * and need no storage of their own. Drivers start an entrega and sellers a seguimiento, each with
 * its first rows added in the transaction that start hands over.
 */
import { addRow } from '../../kit/data/rows';
import { arrivalPosition } from '../../kit/inputs/place';
import { factsOf, type Labels } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { type Block, type Operation, onlyIf, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import type { Visit } from '../../kit/programme/programme';
import { start } from './begin';
import { delivers, sells } from './division';
import { entrega } from './entrega';
import { datos_generales, datos_ventas, numero_visita } from './tables';
import { seguimiento } from './venta';

/** What the details leave open is named as in the list of visits. */
const businessOf = ({ nombre_negocio, nombre_comercial = '' }: Visit) => nombre_negocio || nombre_comercial;

/**
 * The business name is settled before the page opens: an empty nombre_negocio gives way to
 * nombre_comercial, and both the page and the seller's start then read the same name.
 */
export const startFromProgramLomarda = (visit: Visit) =>
  replace(yallegueLM2, { ...visit, nombre_negocio: businessOf(visit) });

/**
 * The order number and comanda are copied into the report's first row, so the delivery no longer
 * depends on the programme. The entrance photo begins as an empty text.
 */
export const fnIniciarEntregaLomarda: Operation = (page) => {
  const { nombre_comercial = '', contacto, documento, comanda } = page.about;
  // The server knows the customers of a route by their names.
  return start(entrega, page, nombre_comercial, nombre_comercial, (tx, report) =>
    addRow(tx, datos_generales, report, {
      nombre_cliente: nombre_comercial,
      nombre_contacto: contacto,
      foto_entrada: '',
      orden: documento,
      comanda,
    }),
  );
};

/**
 * A visit without a customer name is called by its business in the report, but the row below keeps
 * nombre as it came, possibly empty.
 */
export const fnIniciarSeguimientoLomarda: Operation = (page) => {
  const visit = page.about;
  const { id_cliente = '', nombre_cliente = '', nombre_negocio = '' } = visit;
  return start(seguimiento, page, id_cliente, nombre_cliente || nombre_negocio, async (tx, report) => {
    await addRow(tx, datos_ventas, report, {
      id_cliente,
      nombre: nombre_cliente,
      telefono: visit.telefono,
      correo: visit.correo,
      medio_conocido: visit.medio_conocido,
      potencia_kg: visit.potencia_kg,
      negocio: nombre_negocio,
      ubicacion: visit.ubicacion,
      medio_contacto: visit.medio_contacto,
      otro_medio: visit.otro_medio ?? '',
      foto_entrada: '',
    });
    // Ties the report to the calendar's visit. It shares the transaction with the row above, so
    // that one does not stay without the other.
    await addRow(tx, numero_visita, report, {
      numero_visita: visit.numero_visita,
      id_visita_calendario: visit.id_visita_calendario,
    });
  });
};

/** What is told of a visit before it starts: the order to deliver, or whom to see. */
export const told = (): Labels =>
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
        Negocio: businessOf,
        Contacto: 'nombre_cliente',
        Teléfono: 'telefono',
        Correo: 'correo',
        Ubicación: 'ubicacion',
        'Visita número': 'numero_visita',
      };
/** The programme has told the rest a moment ago. */
const programmed: Block = {
  draw: ({ about }) => factsOf(about, { Cliente: delivers() ? 'nombre_comercial' : 'nombre_negocio' }),
};
/**
 * sells is the negation of delivers, so exactly one of the two buttons appears, and both can bear
 * the same text.
 */
export const yallegueLM2 = page(
  'Confirmación de inicio de visita',
  programmed,
  arrivalPosition,
  onlyIf(delivers, button('Entrada', fnIniciarEntregaLomarda)),
  onlyIf(sells, button('Entrada', fnIniciarSeguimientoLomarda)),
);
