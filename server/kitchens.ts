/*
 * Serves one set of customers in the lists of three folders, with visits from a shared programme.
 * Visits carry the customer's name, which is looked up in the tables here to add a company or the
 * customer's own number. Detailed answers fetch their visits through one helper that guarantees a
 * list, while two other visit lists are wrapped by a function that swaps in the numbers. One kind
 * of sent form is handed on for keeping.
 */
import { type Answers, type Form, keep, parse, senderOf } from './received';
import { type Customer, programmeOf, type Visit } from './visits';

const sites = [
  ['Hotel Bahía Coral', 'Grupo Coral SA de CV', 'Blvd. Costero 1200, Zona Hotelera', 'Chef Paula Iriarte'],
  ['Comedor Planta Norte', 'Autopartes Lerma SA de CV', 'Av. Industria 455, Parque Lerma', 'Ing. Tomás Vera'],
  ['Hospital Santa Inés', 'Servicios Médicos Santa Inés', 'Calz. de los Fresnos 80, Centro', 'Nut. Julia Prado'],
  ['Restaurante El Nogal', 'Operadora El Nogal SA de CV', 'Plaza Mayor 14, Coyoacán', 'Saúl Herrera'],
  ['Universidad del Valle Alto', 'Patronato Valle Alto AC', 'Camino Real 2, Campus Sur', 'Arq. Inés Corona'],
] as const;

/**
 * The company is skipped here and found by companyOf when a visit needs it. IdCte runs from 700 to
 * 704 by position.
 */
const customers = sites.map(([Nombre, , Direccion, PersonaRecibe], site) => ({
  IdCte: 700 + site,
  Nombre,
  HorarioProgramado: '',
  Direccion,
  PersonaRecibe,
  DocumentoIngresar: site % 2 ? 'Identificación oficial' : 'Alta en el IMSS',
  Telefono: `55 6120 40${10 + site}`,
  Email: `obra${site + 1}@ejemplo.mx`,
}));

const programme = programmeOf(sites.map(([name, , address, contact]): Customer => [name, address, contact]));
/**
 * The number of a visit picks its kind, so both detailed answers name the same one: visit 6 gives
 * 6 % 4 = 2, 'Servicio técnico'.
 */
const kinds = ['Levantamiento', 'Instalación', 'Servicio técnico', 'Entrega'];

const named = (name: string) => customers.find(({ Nombre }) => Nombre === name)!;
const companyOf = (name?: string) => sites.find(([site]) => site === name)?.[1];

const DETAILS = '/ZRT2/app/DetallesRutas2dev.php';

/** All visits to a customer on a day. */
const visitsTo = (form: Form): Visit[] => {
  // An answer that is no list becomes an empty one, so both callers can map it.
  const visits = programme[DETAILS]!(form, DETAILS);
  return Array.isArray(visits) ? visits : [];
};

/** What the workers of KOLMAR and Trulo are told of their visits. */
export const kitchenVisits: Answers = {
  ...programme,
  // contacto goes on as person_receive, and id_cliente is left out.
  [DETAILS]: (form) =>
    visitsTo(form).map(({ contacto, id_cliente, ...visit }) => ({
      ...visit,
      empresa: companyOf(visit.nombre_comercial),
      category: kinds[visit.id_visita % kinds.length],
      person_receive: contacto,
    })),
};

const KESTASERV = '/ZRT2/app/KestaServ/PRUEBAS';

/** A list of visits that knows the customers by their numbers, and no orders. */
const numbered =
  (path: string): Answers[string] =>
  async (form) => {
    const visits = await programme[path]!(form, path);
    // Anything but a list is passed on as it is, since only visits have an order to drop and a
    // name to look up. A name outside the customers would throw in the next step.
    if (!Array.isArray(visits)) return visits;
    return visits.map(({ orden_servicio, ...visit }) => ({ ...visit, id_cliente: named(visit.nombreCliente).IdCte }));
  };

/** KestaServ's own programme. */
const kestaserv: Answers = {
  [`${KESTASERV}/DetallesRutasKestaServ.php`]: programme['/app/RutasVantu.php']!,
  [`${KESTASERV}/VisitasKestaServ.php`]: numbered('/app/getVisitas.php'),
  [`${KESTASERV}/DetallesVisitasKestaServ.php`]: ({ id_cliente, ...form }) => {
    // The request carries text, so IdCte 702 is compared as '702'. An unknown number asks the
    // programme with an empty name and leaves empresa and correo undefined.
    const customer = customers.find(({ IdCte }) => String(IdCte) === id_cliente);
    return visitsTo({ ...form, cliente: customer?.Nombre ?? '' }).map(({ contacto, realizada, ...visit }) => ({
      ...visit,
      id_cliente,
      nombre_cliente: visit.nombre_comercial,
      empresa: companyOf(customer?.Nombre),
      categoria: kinds[visit.id_visita % kinds.length],
      persona_recibe: contacto,
      correo: customer?.Email,
    }));
  },
};

export const kestaservVisits: Answers = {
  ...programme,
  '/ZRT2/app/DetallesRutas.php': numbered('/ZRT2/app/DetallesRutas.php'),
};

const LISTS = '/ZRT2/app/ARCHIVOSJSONS';
/**
 * Folder and file name vary, but the customers behind them are the same.
 */
const lists = (folder: string, name: string): Answers => ({
  [`${LISTS}/${folder}/clientes_desc_${name}.json`]: () =>
    customers.map(({ IdCte, Nombre }) => ({ id: IdCte, name: Nombre })),
  [`${LISTS}/${folder}/Clientes_${name}.json`]: () => customers,
});

export const kitchens: Answers = {
  ...lists('kolmar', 'KOLMAR'),
  ...lists('trulo', 'Trulo'),
  ...lists('kestaserv', 'KestaServ'),
  ...kestaserv,
  '/ZRT2/app/kolmar/guardarCiberJuntas_7_6_67.php': (form, path) => {
    keep(senderOf(form), { path, form });
    // The sender gets back the id_dato of the first general record as text, or '0' when there is
    // none.
    return String(parse(form.datosGenerales)[0]?.id_dato ?? 0);
  },
};
