/*
 * Serves the customers, equipment and visits of Sorvana's workers from one table of sites.
 * customers and the visit programme are both derived from sites, so a visit can be matched to its
 * customer by commercial name. sorvanaVisits takes over the programme's answers and enriches those
 * of one address with service details; sorvana answers the list files.
 */
import type { Answers } from './received';
import { type Customer, programmeOf, type Visit } from './visits';

/**
 * Order counts: the first three sites are in Cuernavaca and the last two in Cuautla, and the lists
 * below cut them by position. The position also makes the id, so the third site is customer 1402.
 * Names must stay unique, as service looks customers up by them.
 */
const sites = [
  ['Hotel Arcos del Río', 'Río Balsas 14, Vista Hermosa, Cuernavaca', 'Miriam Solano'],
  ['Restaurante La Guayaba', 'Av. Domingo Diez 880, Cuernavaca', 'Chef Ramiro Tello'],
  ['Clínica Santa Lucía', 'Av. Plan de Ayala 1201, Cuernavaca', 'Enf. Paola Rivas'],
  ['Lavandería Espuma Blanca', 'Galeana 45, Centro, Cuautla', 'Gerardo Luna'],
  ['Balneario Las Pozas', 'Carretera a Yautepec km 4, Cuautla', 'Irma Cedillo'],
] as const;

const customers = sites.map(([nombre_comercial, direccion, nombre_contacto], site) => ({
  autocomplete_inputEl: `${1400 + site} · ${nombre_comercial}`,
  id_cliente: String(1400 + site),
  nombre_cliente: nombre_comercial,
  nombre_comercial,
  nombre_contacto,
  horario_programado: '09:00 a 13:00',
  direccion,
  telefono: `777 310 44${10 + site}`,
  correo: `compras${1400 + site}@ejemplo.mx`,
  estatus: 'Activo',
}));

/**
 * The first four are the equipment that can stand at a customer's; installed never reaches the
 * rest. It keeps those where index plus site is even, so site 0 has DH-10 and DJ-30, and site 1
 * has DT-20 and DQ-40.
 */
const products = [
  ['DH-10', 'Despachador higiénico', 'Despachador de papel higiénico jumbo'],
  ['DT-20', 'Despachador de toalla', 'Despachador de toalla interdoblada'],
  ['DJ-30', 'Dispensador de jabón', 'Dispensador de jabón en espuma de 1 litro'],
  ['DQ-40', 'Dosificador químico', 'Dosificador de químicos de 4 botones'],
  ['QL-01', 'Detergente alcalino 20 L', 'Detergente alcalino para lavandería, cubeta de 20 litros'],
  ['QL-02', 'Suavizante 20 L', 'Suavizante para blancos, cubeta de 20 litros'],
  ['QC-07', 'Desengrasante 4 L', 'Desengrasante para cocina, galón de 4 litros'],
  ['QH-11', 'Jabón en espuma 1 L', 'Jabón para manos en espuma, repuesto de 1 litro'],
].map(([CodigoEquipo, NombreEquipo, DescripcionEquipo]) => ({ CodigoEquipo, NombreEquipo, DescripcionEquipo }));

/** Some of the equipment stands at each customer's. */
const installed = customers.flatMap(({ id_cliente }, site) =>
  products
    .slice(0, 4)
    .filter((_, index) => (index + site) % 2 === 0)
    .map(({ CodigoEquipo, NombreEquipo }) => ({ id_cliente, codigo: CodigoEquipo, descripcion: NombreEquipo })),
);

const programme = programmeOf(sites.map(([name, address, contact]): Customer => [name, address, contact]));

/** What a programmed visit is about, and how much of each kind of equipment. */
const services = [
  ['Control', { LGS: '3', O2: '0', H2: '', VIBE: '5', Odocontrol_SPRAY: '1' }],
  ['Instalacion', { despachador_toalla: '2', dispensador_jabon: '4' }],
  ['Mantenimiento', { dosificador_Nova: '1', dosificador_lavandaeria: '2' }],
  ['Desinstalacion', { despachador_higienico: '6' }],
  ['Botones', { boton_4galon: '1' }],
  ['Lavanderia', {}],
  ['visitaSorvana', {}],
  ['Entregas', {}],
  ['Cobranza', {}],
] as const;

function service(visit: Visit) {
  // The visit's number picks the service, so a visit is always about the same thing: with nine
  // services, visit 12 gives 12 % 9 = 3, Desinstalacion.
  const [tipo_servicio, quantities] = services[visit.id_visita % services.length]!;
  // The ! holds only while each visit bears a name from sites.
  const { id_cliente, correo } = customers.find((customer) => customer.nombre_comercial === visit.nombre_comercial)!;
  // Later entries win: the customer's id and mail replace any the visit brings.
  return { ...visit, ...quantities, id_cliente, correo, contact_name: visit.contacto, tipo_servicio };
}

/** What Sorvana's workers are told of their visits. */
export const sorvanaVisits: Answers = {
  ...programme,
  '/ZRT2/app/DetallesRutas2dev.php': (form, path) => {
    // Calls the programme's own answer. The table being defined has this function at the same
    // address, since it comes after the spread.
    const visits = programme[path]!(form, path);
    // Anything but a list is passed on as it came.
    return Array.isArray(visits) ? visits.map(service) : visits;
  },
};

const LISTS = '/ZRT2/app/ARCHIVOSJSONS/sorvana';

export const sorvana: Answers = {
  // Must be cut at the same place as the list for Cuautla, or a customer is lost or doubled.
  [`${LISTS}/clientesCuernavaca.json`]: () => customers.slice(0, 3),
  [`${LISTS}/clientesCuautla.json`]: () => customers.slice(3),
  [`${LISTS}/Equipos_Sorvana.json`]: () => products,
  [`${LISTS}/Equipos_Sorvana_CA.json`]: () => products,
  [`${LISTS}/Equipos_1SQ.json`]: () => installed,
};
