/*
 * Answers the requests of one company's demo from fixed data and from what its workers have sent.
 * The branches feed both the programme of visits and the list of customers, and a visit finds its
 * customer again by the joined label, so both sides must build that label alike. Posted forms are
 * kept by worker and read back whenever allowances are listed, so a later listing shows what was
 * sent before it.
 */
import { type Answers, type Form, keep, parse, receivedFrom, workers } from './received';
import { type Customer, programmeOf, type Visit } from './visits';

const SERVER = '/ZRT2/app/volmiro/demo';
const LISTS = '/ZRT2/app/ARCHIVOSJSONS/volmiro';

const branches = [
  ['Café Andares', 'Plaza Andares', 'Av. Patria 2085, Zapopan', 'Lucía Robles'],
  ['Café Andares', 'Centro Sur', 'Prol. López Mateos 5565, Tlajomulco', 'Jorge Millán'],
  ['Panadería La Espiga', 'Chapultepec', 'Av. Chapultepec 410, Guadalajara', 'Teresa Osorio'],
  ['Hotel Mirador', 'Cocina principal', 'Calz. del Mirador 18, Tonalá', 'Chef Raúl Ibarra'],
  ['Heladería Nevada', 'Galerías', 'Av. Vallarta 5145, Zapopan', 'Diana Lozano'],
] as const;
/**
 * The position in the branches gives the number: Hotel Mirador, at index 3, is 7004. A row added
 * anywhere but at the end renumbers those after it.
 */
const customers = branches.map(([cliente, sucursal], index) => ({
  numero_serie: 7001 + index,
  cliente,
  autocomplete_inputEl: `${cliente} - ${sucursal}`,
}));

// The programme

const programme = programmeOf(
  branches.map(([customer, branch, address, contact]): Customer => [`${customer} - ${branch}`, address, contact]),
);
/**
 * The match is exact, and callers read the number from the result straight away, so the name must
 * be one of the labels above.
 */
const named = (name: string) => customers.find(({ autocomplete_inputEl }) => autocomplete_inputEl === name)!;

/**
 * Wraps the programme's answer at one path, adding the customer's number to a copy of each visit.
 */
const numbered =
  (path: string): Answers[string] =>
  async (form) => {
    const visits = await programme[path]!(form, path);
    // Whatever is not a list of visits goes back untouched.
    if (!Array.isArray(visits)) return visits;
    return visits.map((visit) => ({ ...visit, id_cliente: named(visit.nombreCliente).numero_serie }));
  };
/**
 * The spread stands first, so the three wrapped answers replace the programme's own. The wrappers
 * read from programme and not from this object, or they would call themselves without end.
 */
export const volmiroVisits: Answers = {
  ...programme,
  '/app/getVisitas.php': numbered('/app/getVisitas.php'),
  '/app/getVisitas_dev.php': numbered('/app/getVisitas_dev.php'),
  '/ZRT2/app/DetallesRutas.php': numbered('/ZRT2/app/DetallesRutas.php'),
};

const DETAILS = '/ZRT2/app/DetallesRutas2dev.php';
/**
 * The request names a customer by number, while the programme is asked by label: '7002' becomes
 * 'Café Andares - Centro Sur'. Form values are text, hence the String in the comparison. An
 * unknown number asks with an empty name.
 */
function visitDetails({ id_cliente, ...form }: Form) {
  const customer = customers.find(({ numero_serie }) => String(numero_serie) === id_cliente);
  // The result is used without awaiting, so the programme has to answer this path directly with a
  // list.
  const visits = programme[DETAILS]!({ ...form, cliente: customer?.autocomplete_inputEl ?? '' }, DETAILS) as Visit[];
  return visits.map(({ contacto, nombre_comercial: _, nombreCliente: __, tipo_servicio, ...visit }) => ({
    ...visit,
    id_cliente,
    nombre_cliente: customer?.cliente,
    empresa: customer?.autocomplete_inputEl,
    categoria: tipo_servicio,
    persona_recibe: contacto,
    correo: 'sucursal@ejemplo.mx',
  }));
}

// The machines

const part = (Part_Number: string, Description: string) => ({
  Part_Number,
  Description,
  autocomplete_inputEl: `${Part_Number} ${Description}`,
});
/** One that is sold no more has left a gap. */
const grinder = { 0: part('MO-110', 'Juego de muelas planas'), 2: part('MO-204', 'Tolva de 1.2 kg') };
const espresso = [
  part('CE-014', 'Empaque de grupo 8 mm'),
  part('CE-031', 'Regadera de grupo'),
  part('CE-220', 'Bomba rotativa 150 L/h'),
  part('CE-317', 'Resistencia de caldera 3 kW'),
];
/**
 * The parts come in three shapes that a reader has to cope with: a list, an object with the keys 0
 * and 2, and nothing at all.
 */
const machines = [
  ['Cafetera de 2 grupos', 'CAF-2G', espresso],
  ['Cafetera de 3 grupos', 'CAF-3G', espresso],
  ['Molino automático', 'MOL-A1', grinder],
  ['Máquina de hielo 120 kg', 'HIE-120', [part('HI-008', 'Filtro de agua'), part('HI-050', 'Sensor de nivel')]],
  ['Horno de convección', 'HOR-C4', undefined],
] as const;

const checks = (...titles: string[]) => titles.map((titulo) => ({ titulo }));
const kind = {
  titulo: 'Tipo de mantenimiento',
  radioList: [{ labelRadio: 'Preventivo' }, { labelRadio: 'Correctivo' }, { labelRadio: 'Garantía' }],
};

const revision = {
  checkListUnicos: [
    kind,
    {
      titulo: 'Estado al llegar',
      radioList: [{ labelRadio: 'Operando' }, { labelRadio: 'Detenido' }, { labelRadio: '' }],
    },
    {
      titulo: 'Condiciones del lugar',
      checkList: checks('Toma de agua con filtro', 'Voltaje regulado'),
      textareaList: [{ valueTextarea: '' }],
    },
  ],
  checkListGeneral: [
    {
      titulo: 'Componentes y sistemas',
      checkList: [
        { titulo: 'Sistema hidráulico', checkList: checks('Limpieza', 'Cambio de empaques', 'Prueba de presión') },
        { titulo: 'Sistema eléctrico', checkList: checks('Reapriete de terminales', 'Medición de consumo') },
        { titulo: 'Carcasa', checkList: checks('Limpieza', 'Ajuste') },
      ],
      textareaList: [{ titulo: 'Observaciones del equipo:' }],
    },
  ],
};

const genericParts = {
  checkListUnicos: [
    {
      titulo: 'Consumibles',
      dataTablecard: {
        tbody_tr_td: [
          { row: [{ label_value: '' }, { titulo: 'Filtros de agua (piezas):' }] },
          { row: [{ titulo: 'Empaques genéricos (piezas):' }] },
        ],
      },
    },
  ],
  checkListGeneral: [{ titulo: 'Tornillería', checkList: checks('Tornillos', 'Abrazaderas', 'Conectores') }],
};

// The allowances

const EXPENSES = `${SERVER}/guardarViaticos.php`;

/** A worker begins with three allowances; what they have sent changes them. */
function allowancesOf(id_usuario: number) {
  const sent = receivedFrom(String(id_usuario)).filter(({ path }) => path === EXPENSES);
  // The ids become numbers because includes compares strictly: '701' would not match 701.
  const numbers = (name: string) =>
    sent.flatMap(({ form }) => parse(form[name])).map(({ id_viatico }) => Number(id_viatico));
  const used = numbers('pendientes');
  const closed = numbers('opciones_solicitud');
  // Every worker has a block of a hundred ids: worker 7 begins at 700, and up to 97 closed entries
  // fit before worker 8's block at 800.
  const first = id_usuario * 100;
  // Each closed entry adds a new allowance at the end. When worker 7 closes 701, the list runs
  // from 700 to 703 with the states 2, 2, 0 and 0.
  const all = Array.from({ length: 3 + closed.length }, (_, index) => first + index);
  // Closed (2) wins over used (1) where an id was sent as both. From the fifth allowance on, the
  // total is undefined, as it is for the first.
  return all.map((id_viatico, index) => ({
    id_usuario,
    id_viatico,
    estado_viaticos: index === 0 || closed.includes(id_viatico) ? 2 : Number(used.includes(id_viatico)),
    total_viaticos: [undefined, 500, '1,200.00', 500][index],
    version_reporte: 'reporte_viaticos.php',
  }));
}

export const volmiro: Answers = {
  [`${SERVER}/detallesVisitas.php`]: visitDetails,
  [`${SERVER}/listadoViaticos.php`]: () => workers().flatMap(allowancesOf),
  [EXPENSES](form, path) {
    // The form has no worker of its own, so the first entry of the two lists tells it, pendientes
    // before opciones_solicitud. With both empty, the form is kept under an empty id.
    const [{ id_usuario = '' } = {}] = [...parse(form.pendientes), ...parse(form.opciones_solicitud)];
    keep(String(id_usuario), { path, form });
    return 'OK';
  },
  // Kept for the same worker but under another path, which allowancesOf filters out.
  [`${SERVER}/guardarSucursal.php`](form, path) {
    keep(form.id_usuario!, { path, form });
    return 'OK';
  },
  '/reportes/volmiro/demo/reporte_viaticos.php': ({ id_viatico }) =>
    `<h1>Viático ${Number(id_viatico)}</h1><p>Cerrado y comprobado.</p>`,
  '/ZRT2/app/ARCHIVOSJSONS/jsonName_volmiro_cliente.json': () => ['equipos_volmiro'],
  '/ZRT2/app/ARCHIVOSJSONS/jsonName_volmiro_tecnico.json': () => [
    'clientes_volmiro',
    'equipos_volmiro',
    'checkListRevisionEquipos',
    'checkListRefaccionesGenericasEquipos',
    'listado_viaticos',
  ],
  // The names in the two jsonName answers above each have their answer here, as the name with
  // .json; a new list needs both.
  [`${LISTS}/listado_viaticos.json`]: () => workers().flatMap(allowancesOf),
  [`${LISTS}/clientes_volmiro.json`]: () => customers,
  [`${LISTS}/equipos_volmiro.json`]: () =>
    machines.map(([nombre_equipo, codigo_equipo, despiece], index) => ({
      id_equipo: index + 1,
      nombre_equipo,
      codigo_equipo,
      despiece,
    })),
  [`${LISTS}/checkListRevisionEquipos.json`]: () => revision,
  [`${LISTS}/checkListRefaccionesGenericasEquipos.json`]: () => genericParts,
};
