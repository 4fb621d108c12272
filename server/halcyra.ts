/*
 * Answers with customers, equipment and visits derived from one table of sites. Orders get their
 * units by their place in a joined list, and installed equipment is numbered from the position of
 * its site. Visits come from the shared programme under nombre_local, which also joins them to
 * their site again. A sent ticket is handed on for keeping and answered with a number.
 */
import { type Answers, keep, nextNumber, parse } from './received';
import { type Customer, programmeOf, type Visit } from './visits';

/** Two restaurants of a chain, and others. */
const sites = [
  ['Grupo Marea S.A.C.', 'Marea Miraflores', 'Av. Larco 812, Miraflores', 'Carla Rojas'],
  ['Grupo Marea S.A.C.', 'Marea San Isidro', 'Calle Los Olivos 340, San Isidro', 'Jorge Paredes'],
  ['Panadería Trigal E.I.R.L.', 'Planta Ate', 'Av. Separadora 1950, Ate', 'Lucía Quispe'],
  ['Hoteles del Pacífico S.A.', 'Hotel Malecón', 'Malecón Cisneros 1200, Miraflores', 'Renzo Díaz'],
].map(([razon_social = '', nombre_local = '', direccion = '', contacto = ''], index) => ({
  IdCliente: String(2301 + index),
  razon_social,
  nombre_local,
  ruc: `2060${index}458${index}12`,
  direccion,
  contacto,
  telefono1: `01 444 20${10 + index}`,
  telefono2: `999 120 30${index}`,
  correo1: `local${index + 1}@ejemplo.pe`,
}));

/** Every site has an order for each kind of service. */
const orders = sites.flatMap((site, index) =>
  [0, 1].map((visit) => ({
    ...site,
    IdCte: 900 + index * 2 + visit,
    orden_servicio: `OS-${7400 + index * 2 + visit}`,
  })),
);

/**
 * Units and installed equipment both take models by position, so a new order here changes which
 * model an order or an equipment code stands for.
 */
const models = [
  { modelo: 'Halcyra GT 200', contenedor: 'Tambo 20 L', unidades: 4 },
  { modelo: 'Nivelador de pH', contenedor: 'Bidón 10 L', unidades: 2 },
  { modelo: 'Dosificador Manual', contenedor: 'Botella 1 L', unidades: 6 },
];

/** The programmed visits of a year have orders of their own. */
const programmed = Array.from({ length: 12 * 31 * 3 }, (_, visit) => ({
  orden_servicio: `OS-${1 + Math.floor(visit / 93)}${1 + (Math.floor(visit / 3) % 31)}${visit % 3}`,
  IdCliente: sites[visit % sites.length]!.IdCliente,
}));

/**
 * An order gets two units of neighbouring models, going round the list: order 2 takes models 2 and
 * 0. The eight orders of the sites come first, so the programmed ones count from 8.
 */
const units = [...orders, ...programmed].flatMap(({ orden_servicio, IdCliente }, order) =>
  [0, 1].map((unit) => ({
    os: orden_servicio,
    id_cliente: IdCliente,
    ubicacion: unit ? '' : 'Cocina',
    ...models[(order + unit) % models.length]!,
  })),
);

/**
 * Steps of ten keep the sites' numbers apart for up to ten models. The third model of the second
 * site is 5012, with the code HG-230.
 */
const installed = sites.flatMap(({ IdCliente }, site) =>
  models.map(({ modelo }, index) => ({
    id_equipo: 5000 + site * 10 + index,
    id_cliente: IdCliente,
    modelo,
    codigo: `HG-${site + 1}${index + 1}0`,
  })),
);

const LISTS = '/ZRT2/app/ARCHIVOSJSONS/halcyra';
export const halcyra: Answers = {
  [`${LISTS}/clientesDescripcion.json`]: () =>
    orders.map(({ IdCte, razon_social, nombre_local, orden_servicio }) => ({
      id: IdCte,
      name: `${razon_social} ${nombre_local} · ${orden_servicio}`,
    })),
  [`${LISTS}/clientes.json`]: () => orders,
  [`${LISTS}/equipos.json`]: () => units,
  [`${LISTS}/listaEquipos.json`]: () => installed,
  '/ZRT2/app/halcyra/guardarTicket_7_5_64.php': (form, path) => {
    // The worker is read from the first record of the ticket data; without one, the request is
    // filed under the text 'undefined'.
    keep(String(parse(form.datos_tickets)[0]?.id_usuario), { path, form });
    return `TKT-${nextNumber()}._.1`;
  },
};

const programme = programmeOf(
  sites.map(({ nombre_local, direccion, contacto }): Customer => [nombre_local, direccion, contacto]),
);
const DETAILS = '/ZRT2/app/DetallesRutas2dev.php';

/** Every programmed visit has a ticket to attend. */
export const halcyraVisits: Answers = {
  ...programme,
  async [DETAILS](form, path) {
    const visits = (await programme[DETAILS]!(form, path)) as Visit[];
    // These four are taken out because they go on under other names, direccion as direction for
    // example; the remaining fields keep theirs.
    return visits.map(({ direccion, contacto, telefono, descripcion, ...visit }) => {
      // nombre_local differs in each row, unlike razon_social, which the first two share. A visit
      // whose name is in no row would throw at the first field read from its site.
      const site = sites.find(({ nombre_local }) => nombre_local === visit.nombre_comercial)!;
      return {
        ...visit,
        id_cliente: site.IdCliente,
        local: site.nombre_local,
        social_reason: site.razon_social,
        direction: direccion,
        contact_name: contacto,
        phone1: telefono,
        email: site.correo1,
        category: 'Preventivo',
        description: descripcion,
        ruc: site.ruc,
        id_ticket: `TKT-${visit.id_visita}`,
        criticidad: 'Alta',
        descripcion_ticket:
          '<p>La bomba <b>no dosifica</b> desde ayer</p><ul><li>Revisar fusible</li><li>Purgar</li></ul>',
        codigo_equipo: installed.find(({ id_cliente }) => id_cliente === site.IdCliente)!.codigo,
      };
    });
  },
};
