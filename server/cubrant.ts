/*
 * Answers requests for customer lists and visits from one table of branches. A branch enters the
 * visit programme under a joined name, and that name later leads from a programmed visit back to
 * the branch's record.
 */
import type { Answers } from './received';
import { programmeOf, type Visit } from './visits';

const sites = [
  ['Tacos El Farolito', 'Condesa', 'Altata 19, Condesa, CDMX', 'Cocina, Patio de servicio', 'T-01, T#02'],
  ['Tacos El Farolito', 'Narvarte', 'Universidad 410, Narvarte, CDMX', 'Cocina', 'T-07'],
  ['Mariscos La Palapa', 'Roma', 'Tonalá 88, Roma, CDMX', '0', '0'],
  ['Comedor Central', 'Planta 2', 'Av. Industria 55, Naucalpan', 'Lavado de loza, Freidoras, Andén', '1, 2, 3'],
] as const;

/** The branches of a customer share their number. */
const customers = sites.map(([nombre_cliente, sucursal, ubicacion_sucursal, ubicacion, estaciones]) => ({
  id_cliente: String(1900 + sites.findIndex(([customer]) => customer === nombre_cliente)),
  nombre_cliente,
  marca: nombre_cliente,
  sucursal,
  razon_social: `${nombre_cliente} S.A. de C.V.`,
  ubicacion_sucursal,
  ubicacion,
  estaciones,
  numero_estaciones: String(ubicacion.split(',').length),
  capacidad: '120 L',
}));

/**
 * Branches of one customer share nombre_cliente and id_cliente, so the joined name is what singles
 * one out.
 */
const named = customers.map((customer) => ({ ...customer, name: `${customer.nombre_cliente} · ${customer.sucursal}` }));

const programme = programmeOf(
  named.map(({ name, ubicacion_sucursal }) => [name, ubicacion_sucursal, 'Gerente en turno']),
);
/**
 * Where both have a field, the branch's value wins over the visit's; without a match the visit is
 * merely copied.
 */
const site = (visit: Visit) => ({ ...visit, ...named.find(({ name }) => name === visit.nombre_comercial) });

/** What Cubrant's workers are told of their visits. */
export const cubrantVisits: Answers = {
  ...programme,
  '/ZRT2/app/DetallesRutas2dev.php': (form, path) => {
    // Asks the programme's own answer under the same path, which the entry here replaces only in
    // the spread copy. An answer that is no list passes unchanged.
    const visits = programme[path]!(form, path);
    return Array.isArray(visits) ? visits.map(site) : visits;
  },
};

const LISTS = '/ZRT2/app/ARCHIVOSJSONS/cubrant';

export const cubrant: Answers = {
  [`${LISTS}/clientes_desc.json`]: () => named.map(({ id_cliente, name }) => ({ id: id_cliente, name })),
  [`${LISTS}/Clientes.json`]: () => customers,
};
