/*
 * Answers requests about a company's collection visits, stock, delivery rules and service calls.
 * Debtors feed both the programme and the customer list, and the same function gives both their
 * address and payment rules. The delivery customers are a separate set, from which the search
 * lists, the shorter records and the calls are derived. Most of this is computed once, when the
 * module loads; the visits are worked out at each request, and control reports go to the store in
 * received.ts.
 */
import { date } from '../src/kit/data/dates';
import { type Answers, keep, senderOf } from './received';
import { type Customer, programmeOf } from './visits';

const LISTS = '/ZRT2/app/ARCHIVOSJSONS';

// What lies in the company's warehouses

const products = [
  ['LR-101', 500101, 'Detergente alcalino 20 L', 24, 'Lavandería', 812.5],
  ['LR-102', 500102, 'Suavizante concentrado 20 L', 10, 'Lavandería', 640],
  ['N/A', 0, 'Blanqueador clorado 20 L', 0, 'Lavandería', 390],
  ['LR-201', 500201, 'Lavaloza automática 19 L', 36, 'Cocina', 955],
  ['LR-202', 500202, 'Abrillantador 19 L', 18, 'Cocina', 1020],
  ['LR-202', 500203, 'Abrillantador 4 L', 42, 'Cocina', 248],
  ['N/A', 0, 'Jabón en espuma 1 L', 120, 'Higiene', 96],
].map(([CodigoLORU, CodigoSAP, Descripcion, Existencia, Familia, Precio]) => ({
  CodigoLORU,
  CodigoSAP,
  Descripcion,
  Existencia,
  Familia,
  Precio,
  Autocomplete: `${CodigoSAP} ${CodigoLORU} ${Descripcion}`,
}));

// Whom the drivers visit to collect

const debtors: Customer[] = [
  ['Hotel Mirador del Lago', 'Paseo del Lago 210', 'Cecilia Arreola'],
  ['Lavandería La Burbuja', 'Av. Hidalgo 88', 'Óscar Pineda'],
  ['Comedor Industrial Norte', 'Calle 12 #340', 'Beatriz Luján'],
];
const rules = (address: string, contact: string) => {
  // Splits at the last space, as the first group is greedy: 'Calle 12 #340' gives 'Calle 12' and
  // '#340'. An address needs at least one space, otherwise there is no match to take apart.
  const [, calle, no_calle] = /^(.*) (\S+)$/.exec(address)!;
  return {
    calle,
    no_calle,
    bloque: 'Centro',
    ciudad: 'Toluca',
    estado: 'Estado de México',
    cp: '50000',
    pais: 'México',
    revision_martes: '09:00 a 13:00',
    pago_viernes: '10:00 a 14:00',
    contrarecibo: 'Si',
    orden_compra: 'Si',
    proceso_pago: `Entregar la factura sellada a ${contact}`,
  };
};
const customers = debtors.map(([Nombre, address, contact], index) => ({
  numero_cliente: 700 + index,
  IdCliente: 9100 + index,
  Nombre,
  ...rules(address, contact),
}));
/**
 * Every customer gets these same two invoices. The amounts are text with a comma for thousands, so
 * a reader must remove it before calculating.
 */
const invoices = [
  { factura: 'F-2201', importe: '12,480.00', movimiento: 'Cobro' },
  { factura: 'F-2238', importe: '3,150.50', movimiento: 'Revisión' },
];

const programme = programmeOf(debtors);
const DETAILS = '/ZRT2/app/DetallesRutas2dev.php';

/** What the drivers are told of their visits: the invoices come behind them. */
export const quenmorsVisits: Answers = {
  ...programme,
  [DETAILS](form, path) {
    const visits = programme[path]!(form, path);
    const known = Array.isArray(visits)
      ? visits.map((visit) => ({ ...visit, ...rules(visit.direccion, visit.contacto) }))
      : null;
    // The answer is one text of two JSON parts with ._. between them, visits first. Without an
    // array of visits the first part is null, yet the invoices still follow, so a reader can
    // always split in two.
    return [known, invoices].map((part) => JSON.stringify(part)).join('._.');
  },
};

// Whom the company delivers to

const delivered = [
  ['C-3001', 'Grupo Hotelero Tres Ríos SA de CV', 'Leonor', 'Quintana'],
  ['C-3002', 'Cocinas del Bajío SA de CV', 'Rubén', 'Olmedo'],
  ['C-3003', 'Hospital Santa Elena AC', 'Dra. Irene', 'Casas'],
].map(([CardCode, CardName, FirstName, LastName], index) => {
  const known = {
    FirstName,
    LastName,
    Position: 'Encargado de almacén',
    Tel1: `442 210 55${10 + index}`,
    Street: 'Av. Constituyentes',
    StreetNo: String(120 + index),
    Block: 'El Marqués',
    City: 'Querétaro',
    ZipCode: '76047',
    State: 'Querétaro',
    U_Copias_OC: 2,
    U_Copias_FB: 1,
    U_EA: 'Y',
    U_Folio: 'N',
    U_CR: 'Y',
    U_Cofia: 'Y',
    U_Calzado: 'Y',
  };
  // Repeats each field under a second name for services, such as StreetServTec beside Street.
  // Fields added in the returned object after this step, such as U_RecepL, have no such twin.
  const ofService = Object.entries(known).map(([name, value]) => [`${name}ServTec`, value]);
  return {
    CardCode,
    CardName,
    ...known,
    ...Object.fromEntries(ofService),
    U_RecepL: 'Y',
    U_RecepMi: 'Y',
    U_HorariosLV: '8:00 a 14:00',
    U_PEntrega: 'N',
    U_CEntrega: 'Y',
    U_U_DesOtros: 'Chaleco naranja',
  };
});
/** MRW keeps no more of a customer than where they are. */
const located = delivered.map(({ CardCode, CardName, Street, StreetNo, Block, ZipCode, State, City }) => ({
  CardCode,
  CardName,
  Street,
  StreetNo,
  Block,
  ZipCode,
  State,
  City,
}));
const searched = delivered.map(({ CardCode, CardName }) => ({ CardCode, Buscador: `${CardCode} ${CardName}` }));

/**
 * Each call belongs to the delivery customer at the same index, so there may be no more calls than
 * customers. The commercial name is the legal one without its ending: 'Hospital Santa Elena AC'
 * would become 'Hospital Santa Elena'. createDate is set when the module loads and stays the same
 * afterwards.
 */
const calls = [
  ['81001', '5501', 'Lavaloza no enjuaga', 'Abierta'],
  ['81002', '5502', 'Dosificador sin presión', 'Abierta'],
].map(([DocNum, callID, NameProblem, NameStatus], index) => ({
  DocNum,
  callID,
  NameStatus,
  NameProblem,
  createDate: date(),
  customer: delivered[index]!.CardCode,
  custmrName: delivered[index]!.CardName,
  status: '-3',
  problemTyp: '4',
  comentario: 'El cliente pide visita por la mañana',
  nomComercial: delivered[index]!.CardName!.replace(/ (SA de CV|AC)$/, ''),
}));

/**
 * Wraps finished content in functions, as the table of answers requires. The content is evaluated
 * before this call, so each request gets the same object, and nothing computed in it changes while
 * the server runs.
 */
const lists = (folder: string, content: Record<string, unknown>): Answers =>
  Object.fromEntries(
    Object.entries(content).map(([name, list]) => [`${LISTS}/${folder}/${name}.json`, () => list as object]),
  );

/**
 * The first stock list holds the three laundry products, the third the other four, and the second
 * and fourth all seven. Collections refer to a customer by IdCliente, from 9100, whereas the
 * search list uses numero_cliente, from 700; the full customer records hold both and link them.
 */
export const quenmors: Answers = {
  ...lists('quenmors', {
    codigos_quenmors: products.slice(0, 3),
    codigos_quenmors2: products,
    codigos_quenmors3: products.slice(3),
    codigos_quenmors4: products,
  }),
  ...lists('quenmors2', {
    clientes_desc_Quenmors2: customers.map(({ numero_cliente, Nombre }) => ({ id: numero_cliente, name: Nombre })),
    'Clientes_Quenmors2-1': customers,
    cobranza_quenmors2: customers.flatMap(({ IdCliente }) =>
      invoices.map(({ factura, importe, movimiento }) => ({
        IdCliente,
        fecha: date().split('-').reverse().join('/'),
        no_documentos: factura,
        importe,
        movimiento_realizado: movimiento,
      })),
    ),
  }),
  ...lists('quenmorsl', {
    'getReglas[L]_quenmors': searched,
    'getReglas[L]_desc_quenmors': delivered,
    // Not everybody who gets goods has rules for services.
    'getReglas[ST]_desc_quenmors': delivered.filter(({ CardCode }) => CardCode !== 'C-3002'),
    'getReglas[L-ST]_des_Mrw': searched,
    'getReglas[L-ST]Mrw': located,
    'getReglas[L-ST]_des_Pelmo': searched,
    'getReglas[L-ST]Pelmo': delivered,
    getLlamadas_quenmors: calls.map(({ DocNum }) => ({ DocNum })),
    getLlamadas_desc_quenmors: calls,
  }),
  '/ZRT2/app/quenmors2/guardar_control.php'(form, path) {
    // senderOf looks for the worker in the first record of the form's data and then in its plain
    // fields, so the report is kept under that id.
    keep(senderOf(form), { path, form });
    return 'oki1';
  },
};
