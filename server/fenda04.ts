/*
 * Serves customers and programmed visits whose records differ in shape from one customer to the
 * next. The visit programme is built from the keys of a table of functions, so the customer's name
 * on a visit can pick the function that writes its details. The customer lists come from a
 * separate table, which repeats the names by hand.
 */
import type { Answers, Form } from './received';
import { programmeOf, type Visit } from './visits';

/**
 * The fields vary with the category, so no reader can count on correo or street: the third
 * customer has neither.
 */
const customers = [
  {
    IdCte: 1201,
    nombre_completo: 'Julia Ferrer Mata',
    celular: '5544102030',
    correo: 'julia@ejemplo.mx',
    category: 'Clientes_fenda',
    tipo_recursos: 'Contado',
    presupuesto: '3,500,000',
    porque: 'Redes sociales',
    clave_easy: 'EB-4410',
    titulo_propiedad: 'Departamento en la Del Valle',
    operacion: 'Venta',
    inmueble: 'Departamento',
    agente: 'Marta Gil',
    street: 'Amores',
    exterior: '812',
    colonia: 'Del Valle',
    ciudad: 'Ciudad de México',
    cp: '03100',
    alcaldia: '3',
    dia: '2026-12-23',
    hora: '11:30',
    caracteristicas: 'Dos recámaras y terraza',
  },
  {
    IdCte: 1202,
    nombre_completo: 'Óscar Lira Peña',
    celular: '5544102041',
    correo: 'oscar@ejemplo.mx',
    category: 'Brokers',
    clave_easy: 'EB-3907',
    titulo_propiedad: 'Oficina en Reforma',
    operacion: 'Renta',
    inmueble: 'Oficina',
    agente: 'Marta Gil',
    inmobiliaria: 'Casa Abierta',
    asesor_externo: 'Nora Díaz',
    celular1: '5544102050',
  },
  {
    IdCte: 1203,
    nombre_completo: 'Teresa Olmos',
    celular: '5544102060',
    category: 'Prospeccion',
    direccion: 'Xola 45, Narvarte',
    inmueble: 'Casa',
  },
];

// The programme tells of each kind of visit in its own words.

const programmed: Record<string, (visit: Visit) => object> = {
  'Julia Ferrer Mata': ({ nombreCliente, fecha }) => ({
    category: 'Clientes_fenda',
    nombre_completo: nombreCliente,
    celular: '5544102030',
    tipo_recurso: 'Crédito bancario',
    otro: 'Redes sociales',
    street: 'Amores',
    exterior: '812',
    alcaldia: '3',
    titulo_propiedad: 'Departamento en la Del Valle',
    dia: fecha,
    hora: '11:30',
  }),
  'Óscar Lira Peña': ({ fecha }) => ({
    nombreCliente: null,
    category: null,
    inmobiliaria_externa: 'Casa Abierta',
    asesor_externo_coordina: null,
    celular_externo_coordina: '5544102050',
    asesor_externo_asiste: 'Raúl Soto',
    correo_externo_asiste: 'raul@ejemplo.mx',
    cliente: null,
    celular_cliente: '5544102041',
    clave_easy: 'EB-3907',
    propiedad_visitar: 'Oficina en Reforma',
    dia: fecha,
    hora: '16:00',
    comision: '2.5 %',
    celular_fenda: '5544109000',
    correo_fenda: 'marta@ejemplo.mx',
  }),
  'Teresa Olmos': ({ nombreCliente, direccion }) => ({
    category: 'Prospeccion',
    nombre_completo: nombreCliente,
    direccion,
    inmueble: 'Casa',
  }),
};
/**
 * Taking the names from the keys gives each programmed customer a function to describe its visits;
 * a new key adds a customer. The name serves as the contact too.
 */
const programme = programmeOf(
  Object.keys(programmed).map((name) => [name, 'Xola 45, Narvarte', name]),
  true,
);
const DETAILS = '/ZRT2/app/DetallesRutas2dev.php';

export const fenda04Visits: Answers = {
  ...programme,
  [DETAILS]: (form: Form, path) =>
    (programme[DETAILS]!(form, path) as Visit[]).map((visit) => {
      // Only these six fields go on by themselves. Whatever else the details need, such as
      // direccion, the customer's own function has to copy.
      const { nombreCliente, id_cliente, id_visita, fecha, realizada, orden_servicio } = visit;
      // IdCte holds the number of the visit here, while in the customer lists it is the
      // customer's, such as 1201.
      const common = { IdCte: id_visita, id_cliente, nombreCliente, fecha, realizada, orden_servicio };
      // Later fields win: the second customer's function sets nombreCliente to null over the
      // common value. That is why the function is chosen by the name on the visit and not by the
      // merged record.
      return { ...common, ...programmed[nombreCliente]!(visit) };
    }),
};

const LISTS = '/ZRT2/app/ARCHIVOSJSONS/fenda04';

export const fenda04: Answers = {
  // Gives only the number and the name; IdCte leads to the full record in the other list.
  [`${LISTS}/Clientes_Fenda04.json`]: () =>
    customers.map(({ IdCte, nombre_completo }) => ({ IdCte, Busca: nombre_completo })),
  [`${LISTS}/Clientes_Fenda04_desc.json`]: () => customers,
};
