/*
 * Serves the customer lists of a cleaning service and adds branch, mail address and type of
 * service to its programmed visits. Lists and programme are built from the same sites, which lets
 * a visit be traced back to its site.
 */
import type { Answers } from './received';
import { type Customer, programmeOf, type Visit } from './visits';

const sites = [
  ['Corporativo Jacarandas', 'Torre Norte', 'Av. Patriotismo 580, Nonoalco, CDMX', 'Marisol Cano'],
  ['Hospital Santa Elena', 'Urgencias', 'Querétaro 144, Roma Norte, CDMX', 'Dr. Saúl Ibarra'],
  ['Hospital Santa Elena', 'Consulta externa', 'Querétaro 150, Roma Norte, CDMX', 'Pilar Ochoa'],
  ['Plaza Los Encinos', 'Querétaro', 'Blvd. Bernardo Quintana 4100, Querétaro', 'Rubén Olvera'],
  ['Universidad del Bajío', 'Campus León', 'Blvd. Campestre 2010, León', 'Teresa Lomelí'],
].map(([Nombre = '', Sucursal = '', Direccion = '', contact = ''], index) => ({
  IdCte: 301 + index,
  IdCliente: String(6101 + index),
  Nombre,
  Sucursal,
  Direccion,
  correo: `intendencia${index + 1}@ejemplo.mx`,
  contact,
}));

const list = () => sites.map(({ IdCte, Nombre, Sucursal }) => ({ id: IdCte, name: `${Nombre} · ${Sucursal}` }));

/** The executives have the large customers only. */
const large = <T>(records: T[]) => records.slice(0, 3);

const LISTS = '/ZRT2/app/ARCHIVOSJSONS/pelmo';
export const pelmo: Answers = {
  [`${LISTS}/clientes_desc_PELMO.json`]: list,
  [`${LISTS}/Clientes_PELMO.json`]: () => sites,
  // Both shortened lists keep the first three sites in the same order, so the ids 301 to 303 of
  // this one are all found in the full records.
  [`${LISTS}/Clientes_desc_PELMOE.json`]: () => large(list()),
  [`${LISTS}/Clientes_PELMOE.json`]: () => large(sites),
};

const programme = programmeOf(sites.map(({ Nombre, Direccion, contact }): Customer => [Nombre, Direccion, contact]));
const DETAILS = '/ZRT2/app/DetallesRutas2dev.php';

export const pelmoVisits: Answers = {
  ...programme,
  async [DETAILS](form, path) {
    const visits = (await programme[DETAILS]!(form, path)) as Visit[];
    return visits.map((visit) => {
      // Looks up by address because the name is not unique: Hospital Santa Elena has two branches,
      // at Querétaro 144 and 150. Addresses must therefore stay distinct, and visits must carry
      // them exactly as written in sites.
      const { Sucursal: sucursal, correo } = sites.find(({ Direccion }) => Direccion === visit.direccion)!;
      return { ...visit, tipo_servicio: 'Sanitización', sucursal, correo };
    });
  },
};
