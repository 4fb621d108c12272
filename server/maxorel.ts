/*
 * Answers requests about the repair and upkeep of kitchen machines: the visits with their orders,
 * the lists of customers and parts, and the slips completed after a visit. Customers come from
 * pairing each site with the machine at the same position, while an order picks its machine by
 * visit number. Reports sent earlier are found in received.ts by their number, both to accept a
 * slip and to lay a visit out as a page, so a report must have been stored before either can use
 * it.
 */
import { type Answers, everything, type Form, keep, parse, senderOf } from './received';
import { type Customer, programmeOf, type Visit } from './visits';

interface Machine {
  equipo: string;
  marca: string;
  modelo: string;
  kind: 'Frio' | 'Caliente' | 'Rational';
  fault: string;
}

/**
 * Position matters twice: customers take the machine at their own index, and orders take the one
 * at id_visita modulo the length. Adding or moving an entry changes which machine existing visits
 * concern.
 */
const machines: Machine[] = [
  {
    equipo: 'Refrigerador vertical de 2 puertas',
    marca: 'Norfrío',
    modelo: 'RV-48',
    kind: 'Frio',
    fault: 'No baja de 9 °C y el compresor no para',
  },
  {
    equipo: 'Freidora de gas',
    marca: 'Brasa',
    modelo: 'FG-20',
    kind: 'Caliente',
    fault: 'El piloto se apaga a los pocos minutos',
  },
  {
    equipo: 'Horno combinado de 10 charolas',
    marca: 'Vaporium',
    modelo: 'VC-101',
    kind: 'Rational',
    fault: 'Interrumpe el ciclo de lavado con el aviso E12',
  },
  {
    equipo: 'Mesa fría',
    marca: 'Norfrío',
    modelo: 'MF-60',
    kind: 'Frio',
    fault: 'Escarcha en el evaporador',
  },
  {
    equipo: 'Plancha eléctrica',
    marca: 'Brasa',
    modelo: 'PE-90',
    kind: 'Caliente',
    fault: 'La mitad derecha no calienta',
  },
];

const sites = [
  ['Comedor La Espiga', 'Vallejo', 'Poniente 140 #620, Industrial Vallejo', 'Chef Omar Ledezma'],
  ['Hotel Miravalle', 'Reforma', 'Paseo de la Reforma 318, Juárez', 'Lucía Barrientos'],
  ['Cafetería Dos Patios', 'Coyoacán', 'Av. México 57\nDel Carmen', 'Teresa Olmos'],
  ['Hospital San Gabriel', 'Del Valle', 'Av. Universidad 1321, Florida', 'Nut. Elsa Guerra'],
  ['Banquetes Altamira', 'Santa Fe', 'Vasco de Quiroga 3800, Lomas', 'Raúl Montero'],
] as const;

const customers = sites.map(([Nombre_comercial, Sucursal, Direccion], site) => {
  // There must be at least as many machines as sites. The second site gets the fryer, with the
  // serie FG-20-2217 from 2200 + 1 * 17.
  const { equipo, marca, modelo, fault } = machines[site]!;
  return {
    IdCte: 800 + site,
    IdCliente: `MX${site + 1}`,
    Nombre: `${Nombre_comercial} ${Sucursal}`,
    Nombre_comercial,
    Sucursal,
    order_number: `OS-${5100 + site}`,
    Direccion,
    telefono: `55 5310 70${10 + site}`,
    correo: `cocina${site + 1}@ejemplo.mx`,
    equipo,
    marca,
    modelo,
    serie: `${modelo}-${2200 + site * 17}`,
    descripcion: fault,
    HorarioProgramado: '',
  };
});

const programme = programmeOf(sites.map(([name, , address, contact]): Customer => [name, address, contact]));

/** A programmed visit repairs one machine; one in three maintains what there is, for a prospect whose machines are known. */
function order({ id_visita, id_cliente, orden_servicio, nombre_comercial, telefono, fecha, realizada }: Visit) {
  // The programme is built from the same sites, which is why a match is taken for granted. Names
  // must stay unique among them, since the first match wins.
  const site = customers.find((customer) => customer.Nombre_comercial === nombre_comercial)!;
  // Visit 7 takes index 7 % 5 = 2, the oven, and is a repair. Visit 9 takes index 4, the griddle,
  // but is preventive because 9 divides by 3: it carries prospect fields instead of the machine's,
  // and only type_equip still tells of the griddle.
  const machine = machines[id_visita % machines.length]!;
  const preventive = id_visita % 3 === 0;
  return {
    id_visita,
    id_cliente,
    orden_servicio,
    nombre_comercial,
    sucursal: site.Sucursal,
    direccion: site.Direccion,
    ciudad: 'Ciudad de México',
    telefono,
    correo: site.correo,
    category: preventive ? 'PREVENTIVO' : 'Correctivo',
    ...(preventive
      ? { id_prospecto: id_cliente, id_suc_prospecto: 1, orden_prospecto: `OP-${id_visita}` }
      : { equip: machine.equipo, mark: machine.marca, model: machine.modelo, serie: `${machine.modelo}-${id_visita}` }),
    fecha,
    realizada,
    description: preventive ? 'Mantenimiento preventivo del trimestre' : machine.fault,
    type_equip: machine.kind,
  };
}

const details = (form: Form, path: string) => {
  const visits = programme[path]!(form, path);
  // An answer that is no array has no visits to turn into orders and is passed on as it came.
  return Array.isArray(visits) ? visits.map(order) : visits;
};

/** What Maxorel's workers are told of their visits. */
export const maxorelVisits: Answers = { ...programme, '/ZRT2/app/DetallesRutas2dev.php': details };

/**
 * Only the id tells parts apart: BL-6008 stands for both 307 and 308, and 309 has no code at all.
 */
const parts = [
  ['CP-4410', 'Compresor 1/2 HP R-290'],
  ['TM-0215', 'Termostato digital con sonda'],
  ['EP-1180', 'Empaque magnético de puerta 60 × 150 cm'],
  ['VG-3302', 'Válvula de gas con piloto'],
  ['TP-3307', 'Termopar de 90 cm'],
  ['RS-5120', 'Resistencia de 3 kW'],
  ['BL-6008', 'Bomba de lavado'],
  ['BL-6008', 'Bomba de desagüe'],
  [null, 'Electroválvula de agua doble'],
].map(([codigo, name], index) => ({ id: 301 + index, codigo, name }));

const SLIPS = '/ZRT2/app/maxorel/guardar_papeleta.php';

/** Takes the lines of a slip that was completed after its visit, if the visit is known. */
function takeSlip(form: Form) {
  const [line] = parse(form.papeleta);
  // The number is compared as text, so id_servidor must be a string: '12' finds report 12, the
  // number 12 does not. Requests kept without a number are passed over, and so a slip, which gets
  // none, can't be taken for a visit.
  const visit = everything().find(({ number }) => number && String(number) === line?.id_servidor);
  if (!visit) return 'La visita no existe';
  // Kept under the worker who sent the visit, whoever sends the slip. An unknown visit has already
  // returned above, so nothing is stored for it.
  keep(senderOf(visit.form), { path: SLIPS, form });
  return `CEDULA._.${visit.number}`;
}

const LISTS = '/ZRT2/app/ARCHIVOSJSONS';

/** A sent visit as a page of its own. */
function laidOut({ id_cedula }: Form) {
  // An id that matches no report still yields a page: parse gives no records for the missing
  // fields, visit becomes an empty object and there are no photos.
  const sent = everything().find(({ number }) => number === Number(id_cedula));
  const visit = parse(sent?.form.visita_maxorel)[0] ?? {};
  const photos = [...parse(sent?.form.fotos_diagnostico), ...parse(sent?.form.fotos_posteriores)];
  return `
    <h1>Orden ${visit.no_orden}</h1>
    <p><b>${visit.cliente}</b>, ${visit.sucursal_cliente}<br>${visit.tipo_servicio}, ${visit.fecha}</p>
    <h2>Trabajo realizado</h2>
    <p>${visit.trabajo_realizado}</p>
    ${photos.map(({ foto }) => `<img src="${foto}" alt="">`).join('')}
    <h2>Firma del cliente</h2>
    <img src="${visit.firma_cliente}" alt="">`.trim();
}

/** The lists of parts, and what renews them; the test data have their own. */
const partsAnswers = (data: string): Answers => ({
  // A part without a code is searched by name alone; without the fallback its text would begin
  // with the word null.
  [`${LISTS}/maxorel/getPartesServ${data}.json`]: () =>
    parts.map(({ id, codigo, name }) => ({ id, buscador: `${codigo ?? ''} ${name}` })),
  [`${LISTS}/maxorel/getPartesServ_desc${data}.json`]: () => parts,
  [`${LISTS}/getPartesServ${data}.php`]: () => parts,
  [`${LISTS}/getPartesServ_desc${data}.php`]: () => parts,
});

/**
 * The two spreads of partsAnswers give the plain and the _dev addresses the same parts. The
 * service history at the end has 27 answers for each of two reports, with IdCheck 88000 to 88026
 * for report 880. Its second answer is 880 % 90 + 3 = 73; those whose index is not one above a
 * multiple of 3 hold index % 4.
 */
export const maxorel: Answers = {
  [`${LISTS}/maxorel/clientes_desc_maxorel.json`]: () =>
    customers.map(({ IdCte, Nombre, equipo }) => ({ id: IdCte, name: `${Nombre} · ${equipo}` })),
  [`${LISTS}/maxorel/Clientes_maxorel.json`]: () => customers,
  ...partsAnswers(''),
  ...partsAnswers('_dev'),
  [SLIPS]: takeSlip,
  [`${LISTS}/maxorel/Manuales/OP-AMA-MICRO-AMC4080-00.pdf`]: () => '%PDF-1.4',
  // Ten ids are set aside per prospect, so prospect 12 has machines 120 to 124. More than ten
  // machines would run into the ids of the next prospect.
  [`${LISTS}/maxorelindustrial/equiposProspectos.php`]: ({ id_prospecto = '' }) =>
    machines.map(({ equipo, marca, modelo }, index) => ({
      id_equipo: Number(id_prospecto) * 10 + index,
      autocomplete_inputEl: `${equipo} · ${marca} ${modelo}`,
      equipo,
      marca,
      modelo,
      serie: `${modelo}-${id_prospecto}${index}`,
    })),
  '/ZRT2/app/maxorelIndustrial/datosGeneralesPdfPreventivo.php': laidOut,
  '/ZRT2/app/maxorelIndustrial/datosGeneralesPdfCorrectivo.php': laidOut,
  '/ZRT2/app/maxorelIndustrial/enviarReporteHistorialCorreo.php': () => '1',
  '/ZRT2/app/serv/buscar_cedula.php': ({ modelo_b }) =>
    modelo_b === 'VC-101' ? [{ id_cedula: 880 }, { id_cedula: '912' }] : 'null',
  '/ZRT2/app/serv/historicoServ.php': () =>
    [880, 912].flatMap((IdCed) =>
      Array.from({ length: 27 }, (_, index) => ({
        IdCheck: IdCed * 100 + index,
        IdCed,
        fase: '19',
        no_preg: index + 1,
        pregunta: index + 1,
        tipo: index % 3 ? 'input' : 'select',
        valor: String(index % 3 === 1 ? (IdCed % 90) + index * 3 : index % 4),
      })),
    ),
};
