/*
 * Answers requests about the drivers' visits and the sales prospects of one company, from fixed
 * data and from what workers have sent. One exported table wraps the programme built from the
 * restaurants and gives its visits an order; the other serves lists and takes in new visits. A
 * visit taken in goes into a map that the first table reads, so it joins that driver's later
 * answers. Prospects are a fixed set plus those worked out, at each request, from the reports kept
 * in received.ts.
 */
import { inputDay } from '../src/kit/data/dates';
import { type Answers, everything, type Form, keep, parse, type Received } from './received';
import { type Customer, programmeOf, type Visit } from './visits';

const restaurants: Customer[] = [
  ['Taquería El Paisa', 'Calz. de Tlalpan 1842, Portales, CDMX', 'Chuy Robledo'],
  ['Parrilla Don Artemio', 'Av. Universidad 611, Narvarte, CDMX', 'Artemio Salgado'],
  ['Cocina Económica Lupita', 'Doctor Vértiz 208, Doctores, CDMX', 'Guadalupe Nava'],
  ['Asadero La Norteña', 'Av. Revolución 1270, Mixcoac, CDMX', 'Ramiro Treviño'],
  ['Hotel Plaza Azahar', 'Av. Juárez 85, Centro, CDMX', 'Chef Inés Arroyo'],
  ['Carnitas Los Tres Hermanos', 'Insurgentes Norte 1455, Lindavista, CDMX', 'Beto Zavala'],
];

/** The order that a visit delivers, and what is known of the customer whom it follows up. */
function order({ id_visita, id_cliente, nombre_comercial, contacto, telefono, direccion }: Visit) {
  // All figures derive from id_visita, so a visit gets the same order whichever address asks.
  // Visit 1234 gives documento F-21234, comanda C234, 2 facturas and 25 + 64 = 89 kilos; visit
  // 1005 gives the unpadded comanda C5.
  return {
    documento: `F-${20000 + id_visita}`,
    comanda: `C${id_visita % 1000}`,
    facturas: String(1 + (id_visita % 3)),
    kilos: String(25 + (id_visita % 90)),
    categoria: 'Entrega',
    id_visita_calendario: id_visita,
    nombre_cliente: contacto,
    nombre_prospecto: nombre_comercial,
    nombre_negocio: nombre_comercial,
    correo: `compras${id_cliente}@ejemplo.mx`,
    telefono,
    ubicacion: direccion,
    medio_conocido: '5',
    otro_medio: '',
    medio_contacto: 'Llamada',
    potencia_kg: 'B',
    numero_visita: String(1 + (id_visita % 3)),
  };
}

const programme = programmeOf(restaurants, true);
/**
 * Asks the programme itself, not lomardaVisits, so the visits added by drivers are not in the
 * result. An answer that is no array becomes an empty list, which callers can map and spread
 * unchecked.
 */
const asked = (path: string, form: Form) => {
  const answer = programme[path]!(form, path);
  return (Array.isArray(answer) ? answer : []) as Visit[];
};

/** The visits that drivers have added to their routes today. */
const added = new Map<string, object[]>();
const addedBy = ({ IdUsuario, usuario }: Form) => added.get(IdUsuario ?? usuario ?? '') ?? [];

function addVisit(form: Form, path: string) {
  // The array is read by position, and its second entry is skipped. The user id in front must be a
  // string: the map is later searched with form fields, which are strings, and a Map does not
  // match 7 with '7'.
  const [id_usuario, , nombre_comercial, comanda, documento, importe, kilos] = JSON.parse(form['dataRuta[]']!);
  const visit = { nombre_comercial, nombreCliente: nombre_comercial, fecha: inputDay(), realizada: '0' };
  const visits = addedBy({ IdUsuario: id_usuario });
  // Stores a new array instead of pushing to the old one: for a driver's first visit addedBy
  // returns a fresh [], and a push to that would be lost.
  added.set(id_usuario, [...visits, { ...visit, comanda, documento, importe, kilos }]);
  keep(id_usuario, { path, form });
  return 'ok';
}

const onDay = (form: Form, path: string) => {
  // Month and day are padded before the comparison, so 2026, 9 and 4 become 2026-09-04; a missing
  // part matches no day. In this function the flag hides the module's today().
  const today = [form.year, form.month, form.day].map((part) => part?.padStart(2, '0')).join('-') === inputDay();
  const visits = [...asked(path, form), ...(today ? addedBy(form) : [])];
  return visits.length ? visits : 'null';
};

/** What Lomarda's workers are told of their visits. */
export const lomardaVisits: Answers = {
  ...programme,
  '/app/getVisitas_dev.php': onDay,
  '/ZRT2/app/DetallesRutas2dev.php': (form, path) => [
    ...asked(path, form).map((visit) => ({ ...visit, ...order(visit) })),
    ...addedBy(form).filter((visit) => Object.values(visit).includes(form.cliente)),
  ],
};

/** Today's visits, each with its order. */
const today = (): (Visit & ReturnType<typeof order>)[] => {
  const now = new Date();
  const day = { anio: String(now.getFullYear()), mes: String(now.getMonth() + 1), dia: String(now.getDate()) };
  return restaurants
    .flatMap(([cliente]) => asked('/ZRT2/app/DetallesRutas2dev.php', { ...day, cliente }))
    .map((visit) => ({ ...visit, ...order(visit) }));
};
/**
 * Turns the date around and drops leading zeros: 2026-09-04 becomes 4/9/2026.
 */
const stops = () =>
  today().map(({ nombre_comercial, fecha }) => ({
    nombre_comercial,
    documento: null,
    fecha: fecha.split('-').map(Number).reverse().join('/'),
  }));

// Prospects

const picture = (colour: string) =>
  `data:image/svg+xml;base64,${btoa(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><rect width="80" height="80" fill="#f3ece4"/><path d="M14 44c0-18 14-30 30-28 14 2 24 12 22 24-2 10-12 10-16 18-4 10-36 8-36-14z" fill="${colour}"/><circle cx="40" cy="34" r="6" fill="#f3ece4"/></svg>`,
  )}`;

const cuts = [
  ['Arrachera marinada', '289', '40', 'Empacada al vacío, porciones de 200 g', '#a63a32'],
  ['Bistec de res', '198', '65', 'Corte delgado', '#b5483d'],
  ['Pierna de cerdo', '104', '80', 'Sin hueso', '#d98a7c'],
] as const;

/**
 * Ids run from 501 to 506, and prospects won from reports start at 1001, so the two sets share no
 * id when prospects() joins them.
 */
const known = restaurants.map(([negocio, ubicacion, nombre_contacto], index) => ({
  id: 501 + index,
  prospecto: `${negocio} · ${nombre_contacto}`,
  nombre_contacto,
  correo: `compras${index + 1}@ejemplo.mx`,
  telefono: `55 3100 40${10 + index}`,
  potencial: 'ABC'[index % 3]!,
  medio_conocio: String(1 + (index % 5)),
  otro_medio: '',
  negocio,
  ubicacion,
  medio_contacto: 'WhatsApp',
  usuario: 0,
}));

/** A visit to a new prospect makes them known. */
const won = () =>
  everything()
    .filter(
      ({ path, number, form }) =>
        number && path.endsWith('guardarVenta.php') && general(form).tipo_cedula === 'Prospecto',
    )
    .map(({ form, number = 0 }: Received) => {
      const data = parse(form.datos_ventas)[0] as Record<string, string>;
      // The report's own fields are spread first so that those below replace them, the id above
      // all: report 3 becomes prospect 1003, whatever id it carried.
      return {
        ...data,
        id: 1000 + number,
        prospecto: `${data.negocio} · ${data.nombre}`,
        nombre_contacto: data.nombre,
        potencial: data.potencia_kg,
        medio_conocio: data.medio_conocido,
        ubicacion: data.ubicacion,
        usuario: general(form).id_usuario,
      };
    });
const general = (form: Form) => parse(form.datosCedulaGeneral)[0] ?? {};

const prospects = () => [...known, ...won()];

const LISTS = '/ZRT2/app/ARCHIVOSJSONS';

export const lomarda: Answers = {
  '/app/RutaLomarda.php': stops,
  '/app/lomarda/guardarVisita.php': addVisit,
  [`${LISTS}/lomarda/RutasLomarda.json`]: stops,
  // Each visit comes twice, the copy with another date and document, so a reader must choose by
  // fecha and not by customer alone.
  [`${LISTS}/lomarda/clientes_desc_lomarda.json`]: () => [
    ...today(),
    // What the same customers get another day.
    ...today().map((visit) => ({ ...visit, fecha: '2099-12-31', documento: 'P-1' })),
  ],
  [`${LISTS}/get_prospectos_lm.php`]: () => 'ok',
  [`${LISTS}/get_prospectos_lm_desc.php`]: () => 'ok',
  [`${LISTS}/get_prospectos_lm.json`]: () =>
    prospects().map(({ id, prospecto, usuario, ubicacion }) => ({
      id,
      prospecto,
      usuario,
      busca: `${id} ${prospecto} ${ubicacion}`,
    })),
  // Four lists whose records belong together by id: prospects, their problems, products and
  // photos. Prospects won from reports appear in the first list only, so a reader must accept an
  // id without matches in the rest. Products per prospect go 1, 2, 3 and start again: 503 has
  // three cuts, 504 has one.
  [`${LISTS}/get_prospectos_lm_desc.json`]: () => [
    prospects(),
    known.map(({ id }) => ({
      id,
      problematica: 'El proveedor entrega tarde y con variación de peso',
      proveedor_actual: 'Empacadora del Centro',
      potencia_correcta: '1',
      ubicacion_correcta: '1',
    })),
    known.flatMap(({ id }, index) =>
      cuts.slice(0, 1 + (index % 3)).map(([producto, precio, kilos, observaciones, colour]) => ({
        id,
        producto,
        precio,
        kilos,
        observaciones,
        foto_producto: picture(colour),
        fecha_registro: '2026-9-14 11:20:5',
      })),
    ),
    known.map(({ id }) => ({
      id,
      foto: picture('#a63a32'),
      comentarios: 'Foto carta general',
      fecha_evidencia: '2026-9-14 11:32:40',
      fase: '1',
      apartado: '1',
    })),
  ],
};
