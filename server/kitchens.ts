import type { Answers } from './answers';
import { type Form, keep, parse, senderOf } from './received';
import { type Customer, programmeOf, type Visit } from './visits';

const sites = [
  ['Hotel Bahía Coral', 'Grupo Coral SA de CV', 'Blvd. Costero 1200, Zona Hotelera', 'Chef Paula Iriarte'],
  ['Comedor Planta Norte', 'Autopartes Lerma SA de CV', 'Av. Industria 455, Parque Lerma', 'Ing. Tomás Vera'],
  ['Hospital Santa Inés', 'Servicios Médicos Santa Inés', 'Calz. de los Fresnos 80, Centro', 'Nut. Julia Prado'],
  ['Restaurante El Nogal', 'Operadora El Nogal SA de CV', 'Plaza Mayor 14, Coyoacán', 'Saúl Herrera'],
  ['Universidad del Valle Alto', 'Patronato Valle Alto AC', 'Camino Real 2, Campus Sur', 'Arq. Inés Corona'],
] as const;

const customers = sites.map(([Nombre, Empresa, Direccion, PersonaRecibe], site) => ({
  IdCte: 700 + site,
  Nombre,
  Empresa,
  HorarioProgramado: '',
  Direccion,
  PersonaRecibe,
  DocumentoIngresar: site % 2 ? 'Identificación oficial' : 'Alta en el IMSS',
  Telefono: `55 6120 40${10 + site}`,
  Email: `obra${site + 1}@ejemplo.mx`,
}));

const programme = programmeOf(sites.map(([name, , address, contact]): Customer => [name, address, contact]));
const kinds = ['Levantamiento', 'Instalación', 'Servicio técnico', 'Entrega'];

/** A programmed visit as these companies' servers tell it. */
const project = ({ id_visita, nombre_comercial, direccion, contacto, ...visit }: Visit) => ({
  ...visit,
  id_visita,
  nombre_comercial,
  direccion,
  empresa: customers.find(({ Nombre }) => Nombre === nombre_comercial)!.Empresa,
  category: kinds[id_visita % kinds.length]!,
  person_receive: contacto,
});

const details = (form: Form, path: string) => {
  const visits = programme[path]!(form, path);
  return Array.isArray(visits) ? visits.map(project) : visits;
};

/** What their workers are told of their visits. */
export const kitchenVisits: Answers = { ...programme, '/ZRT2/app/DetallesRutas2dev.php': details };

const LISTS = '/ZRT2/app/ARCHIVOSJSONS';
const lists = (folder: string, name: string): Answers => ({
  [`${LISTS}/${folder}/clientes_desc_${name}.json`]: () =>
    customers.map(({ IdCte, Nombre }) => ({ id: IdCte, name: Nombre })),
  [`${LISTS}/${folder}/Clientes_${name}.json`]: () => customers,
});

export const kitchens: Answers = {
  ...lists('kolmar', 'KOLMAR'),
  '/ZRT2/app/kolmar/guardarCiberJuntas_7_6_67.php': (form, path) => {
    keep(senderOf(form), { path, form });
    return String(parse(form.datosGenerales)[0]?.id_dato ?? 0);
  },
};
