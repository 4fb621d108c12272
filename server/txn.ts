/*
 * Answers TXN's requests: fixed catalogues of customers, makes and people, and reports that are
 * filled in step by step. A report begins with start, which hands out its number; chooseType and
 * keepSection find it by that number in the map `open`, and the get paths read it back from there.
 * What is sent also goes to keep under the worker's id, and lookUp later searches everything() for
 * an order's reports. The visits themselves come from programme, enriched here with a forklift's
 * data.
 */
import { type Answers, everything, type Form, keep, nextNumber, parse } from './received';
import { programme } from './visits';

/**
 * Codes run from M01 to M06; a customer's brand joins code and name, as in 'M01 Norvik'.
 */
const makes = ['Norvik', 'Terrak', 'Altamar', 'Gruvo', 'Lindahl', 'Osaka Lift'].map((name, index) => ({
  code: `M${String(index + 1).padStart(2, '0')}`,
  name,
}));

/**
 * Each row is name, contact and address, and is read by position.
 */
const sites = [
  ['Bodega Norte', 'Luis Peña', 'Av. Vallejo 1200, Azcapotzalco'],
  ['Aceros del Bajío', 'Marta Ibarra', 'Carretera 45 km 12, Celaya'],
  ['Cervecería Lago', 'Hugo Prieto', 'Calz. Independencia 88, Guadalajara'],
  ['Papelera San Miguel', 'Rocío Vega', 'Parque Industrial 7, Toluca'],
  ['Frutas Tepetl', 'Iván Cano', 'Central de Abasto, nave 4, Iztapalapa'],
  ['Muebles Encino', 'Sara Olvera', 'Blvd. Morelos 310, León'],
];

/** Every customer has an order for each of two forklifts. */
const customers = sites.flatMap(([Nombre, NombreContacto, address], site) =>
  [0, 1].map((lift) => {
    // Numbers run from 0 to 11 over six sites with two lifts each, and id, id_visita, serie and
    // order_service all derive from them. Site 3 with lift 1 is number 7, so its id is 8, its
    // visit 707 and its order OS2047. IdCte and IdCliente depend on the site alone and are shared
    // by both lifts.
    const number = site * 2 + lift;
    // Twelve forklifts share six makes, so the remainder starts the makes again at number 6.
    const make = makes[number % makes.length]!;
    return {
      id: number + 1,
      Nombre,
      IdCte: String(1040 + site),
      IdCliente: `C${site + 1}`,
      HorarioProgramado: '',
      RFC: `TXN${site}01010AB${site}`,
      NombreContacto,
      TelefonoContacto: `55000${String(site).repeat(5)}`,
      CorreoContacto: `contacto${site + 1}@ejemplo.mx`,
      TipoServicio: lift ? 'Correctivo' : 'Preventivo',
      brand: `${make.code} ${make.name}`,
      motor_type: lift ? 'Eléctrico' : 'Gas LP',
      motor_brand: make.name,
      motor_model: `FX-${20 + number}`,
      serie: `8FG${1500 + number * 37}`,
      aditaments: lift ? '' : 'Desplazador lateral',
      id_visita: String(700 + number),
      order_service: `OS${2040 + number}`,
      address,
    };
  }),
);

const people = [
  { id_user: 1, role: 'Colaborador', name: 'Ana Ruiz' },
  { id_user: 902, role: 'Colaborador', name: 'Bruno Salas' },
  { id_user: 903, role: 'Supervisor', name: 'Clara Montes' },
].map((person) => ({ ...person, drive: `/stand-in/documents?of=${encodeURIComponent(person.name)}` }));

/** The reports that workers have open, by the number that the server gave them. */
const open = new Map<string, { worker: string; start: Form; sections: Map<string, Form[]> }>();

/**
 * Must come before the other steps of a report, since they find nothing without the number given
 * here. The number becomes text because forms send it back as text and the map's keys compare
 * strictly.
 */
const start = (form: Form, path: string) => {
  const id_cedula = String(nextNumber());
  open.set(id_cedula, { worker: form.id_usuario!, start: form, sections: new Map() });
  keep(form.id_usuario!, { path, form });
  return { id_cedula };
};

const chooseType = (form: Form, path: string) => {
  const report = open.get(form.id_cedula!);
  if (!report) return undefined;
  const { ordenServicio, nombreContacto, telefono, email, tipoDeCedula } = form;
  // This changes the form object that start stored, so getDatosGenerales shows the new values at
  // once. A field absent from this form is written as undefined over any earlier value.
  Object.assign(report.start, {
    orden_servicio: ordenServicio,
    nombre_contacto: nombreContacto,
    telefono_contacto: telefono,
    correo_contacto: email,
    tipoCedula: tipoDeCedula,
  });
  keep(report.worker, { path, form });
  return 'ok';
};

/**
 * Gives undefined for a number that was never opened. This form carries the number as
 * idCedulaServer, while chooseType reads id_cedula.
 */
const keepSection = (form: Form, path: string) => {
  const report = open.get(form.idCedulaServer!);
  if (!report) return undefined;
  // The last two parts of the path name the section:
  // '/app/txn/online_request/mantenimiento/antes.php' becomes 'mantenimiento/antes'.
  const section = path.split('/').slice(-2).join('/').replace('.php', '');
  // Appends, so a section sent several times keeps all its forms in the order they came.
  report.sections.set(section, [...(report.sections.get(section) ?? []), form]);
  keep(report.worker, { path, form });
  return 'ok';
};

/**
 * Each name yields two paths, one that stores and one that reads. It must equal what keepSection
 * cuts from the path, or reading would look under another key and give an empty list.
 */
const sections = [
  'levantamiento/revisionDelEquipo',
  'levantamiento/datosDelEquipo',
  'mantenimiento/antes',
  'mantenimiento/despues',
  'ventas/prospeccion',
  'ventas/datosDelEquipo',
  'ventas/evidenciaDeCierre',
  'servicios/antes',
  'servicios/despues',
  'servicios/datosDelEquipo',
  'servicios/datosDeMantenimiento',
  'servicios/valoresDeMantenimiento',
];
/**
 * Turns 'mantenimiento/antes' into 'mantenimiento/getAntes'.
 */
const reading = (section: string) => section.replace(/\/(.)/, (_, letter: string) => `/get${letter.toUpperCase()}`);

const findings: Form[] = [];
/** A finding comes as a list without names. */
const keepFinding = (form: Form, path: string) => {
  // The values are known by position alone: counted from 0, the customer's name is 6, the worker 8
  // and the explanation 9. Text that isn't valid JSON throws here, before anything is stored.
  const [, modulo, f_inicio, img_inicio, , , nombre_cliente, , id_usuario, explicacion] = JSON.parse(form.arrInicioPr!);
  findings.push({ modulo, f_inicio, img_inicio, id_usuario, explicacion, nombre_cliente });
  keep(id_usuario, { path, form });
  return 'ok';
};
const findingsBetween = ({ id_usuario, rangoFecha }: Form) => {
  // Slashes become hyphens first, so '2026/03/01 - 2026/03/31' splits into two dates that compare
  // as text with f_inicio. A single date serves as both ends.
  const [from = '', to = from] = rangoFecha!.replaceAll('/', '-').split(' - ');
  return findings.filter(
    (found) => found.id_usuario === id_usuario && found.f_inicio! >= from && found.f_inicio! <= to,
  );
};

/** An order's sent reports by type, each by its number, or its programmed visits. */
function lookUp({ os, funcion, ...during }: Form) {
  if (funcion === '1') {
    // Takes the first kept form whose path ends in this type's name and whose first record bears
    // the order. The number is that of the kept entry.
    const numberOf = (name: string) =>
      everything().find(({ path, form }) => path.endsWith(`guardar${name}TXN.php`) && orderOf(form, name) === os)
        ?.number;
    // The order of the types is fixed, and 0 holds the place of one not sent: an order with only a
    // Servicio numbered 57 gives '0._.0._.57._.0'.
    return ['Levantamiento', 'Mantenimiento', 'Servicio', 'Venta'].map((name) => numberOf(name) ?? 0).join('._.');
  }
  // Any other funcion searches the programmed visits, with the rest of the form as the range of
  // dates. No match gives the text '0' instead of an empty list.
  const visits = asked('/app/getVisitas.php', during);
  const found = visits.filter(({ orden_servicio }) => orden_servicio === os);
  return found.length ? found.map((visit) => ({ ...visit, nombreCliente: `${os} | ${visit.nombreCliente}` })) : '0';
}
const orderOf = (form: Form, name: string) => parse(form[`datos${name}`])[0]?.orden_servicio;

/**
 * An empty calendar is answered with the text 'null', which becomes an empty list here so that
 * callers can filter and map. The path must exist in programme, or the call throws.
 */
const asked = (path: string, form: Form): Record<string, unknown>[] => {
  const answer = programme[path]!(form, path);
  return Array.isArray(answer) ? answer : [];
};

/** A programmed visit is to one forklift of the customer's. */
const details = (form: Form, path: string) =>
  asked(path, form).map(({ contacto, telefono, ...visit }, index) => {
    // The visit's number picks the forklift, so the same request shows the same one. Visit 3150 at
    // index 0 leaves 6 when divided by 12, hence the seventh entry; the index moves later visits
    // of the list onward.
    const customer = customers[(Number(visit.id_visita) + index) % customers.length]!;
    const types = ['Levantamiento', 'Mantenimiento', 'Ventas', 'Servicios'];
    return {
      ...visit,
      id: visit.id_visita,
      tipo_servicio: types[Number(visit.id_visita) % types.length],
      client_rfc: customer.RFC,
      contact_name: contacto,
      contact_phone: telefono,
      contact_mail: customer.CorreoContacto,
      type_Service: customer.TipoServicio,
      brand: customer.brand,
      motoy_type: customer.motor_type,
      motor_brand: customer.motor_brand,
      motor_model: customer.motor_model,
      serie: customer.serie,
      aditaments: customer.aditaments,
      contract_number: `CT-${visit.id_visita}`,
      active_number: `AC-${visit.id_visita}`,
    };
  });

/**
 * Returns a path and its answer as a pair, the form that Object.fromEntries needs.
 */
const catalogue = (name: string, list: object[]) => [`/ZRT2/app/ARCHIVOSJSONS/txn/${name}.json`, () => list];

/**
 * Reading a report that isn't open, or a section not yet sent, gives an empty list. Finalizing
 * leaves the report in `open`, so it can still be read and added to afterwards.
 */
export const txn: Answers = {
  ...Object.fromEntries([
    catalogue(
      'clientes_desc_TXN',
      customers.map(({ id, order_service, IdCte, IdCliente, serie, address }) => ({
        id,
        order_service,
        IdCte,
        IdCliente,
        serie,
        address,
      })),
    ),
    catalogue('Clientes_TXN', customers),
    catalogue('marcas_TXN', makes),
    catalogue('getUsers', people),
    ...sections.map((section) => [`/app/txn/online_request/${section}.php`, keepSection]),
    ...sections.map((section) => [
      `/ZRT2/app/txn/online_request/${reading(section)}.php`,
      ({ idCedula }: Form) => open.get(idCedula!)?.sections.get(section) ?? [],
    ]),
  ]),
  '/app/txn/online_request/setDatosGeneralesInicio.php': start,
  '/app/txn/online_request/setDatosGeneralesCalendario.php': start,
  '/app/txn/online_request/setTipoCedulaInicio.php': chooseType,
  '/app/txn/online_request/getDatosGenerales.php': ({ idCedula }) => open.get(idCedula!)?.start ?? [],
  '/ZRT2/app/txn/online_request/setCedulaPendiente.php': keepSection,
  '/ZRT2/app/txn/actualizacion_cedula.php': (form, path) => {
    // The worker's id is the fourth value of this list, as the form is filed under it.
    keep(JSON.parse(form.arrProcesoTXN!)[3], { path, form });
    return 'CEDULA._.1';
  },
  '/ZRT2/app/txn/finalizacion_cedula.php': () => 'CEDULA._.1',
  '/ZRT2/app/txn/prInicio.php': keepFinding,
  '/app/txn/getHallazgosTXN.php': findingsBetween,
  '/ZRT2/app/consultaOrdenTXN.php': lookUp,
};

/** What TXN's workers are told of a visit. */
export const txnVisits: Answers = { '/ZRT2/app/DetallesRutas2dev.php': details };
