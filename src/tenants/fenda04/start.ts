import { known } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { say } from '../../kit/dialogs';
import { inputs } from '../../kit/fields';
import { type AnyBlock, type Operation, onlyIf, opening, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { arrivalPosition } from '../../kit/place';
import { forget, type Programme, remember, remembered, type Visit } from '../../kit/programme';
import { refreshed } from '../../kit/refreshes';
import type { ReportType } from '../../kit/report';
import { go, replace } from '../../kit/router';
import { addRow } from '../../kit/rows';
import { type Entry, search } from '../../kit/search';
import { startReport } from '../../kit/start';
import { asTheyAre } from '../../kit/text';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';
import { brokers } from './brokers';
import { direct } from './cliente';
import { prospecting } from './prospeccion';

const property = {
  calle: 'street',
  no_exterior: 'exterior',
  no_interior: 'interior',
  colonia: 'colonia',
  alcaldia: 'alcaldia',
  ciudad: 'ciudad',
  cp: 'cp',
  tipo_operacion: 'operacion',
  tipo_inmueble: 'inmueble',
  dia: 'dia',
  hora: 'hora',
};

/** The kinds of visit, each with what its first row takes from the customer's record. */
const kinds: Record<string, { report: ReportType; takes: Record<string, string> }> = {
  [prospecting.type]: {
    report: prospecting,
    takes: {
      id_visita: 'IdCte',
      nombre_cliente: 'nombre_completo',
      telefono: 'celular',
      correo: 'correo',
      direccion: 'direccion',
      tipo_inmueble: 'inmueble',
      otro_inmuble: 'otro_inmueble',
      caracteristicas_generales: 'caracteristicas',
      foto_entrada: 'imagenC',
    },
  },
  [direct.type]: {
    report: direct,
    takes: {
      ...property,
      id_visita: 'IdCte',
      nombre: 'nombre_completo',
      celular: 'celular',
      correo: 'correo',
      presupuesto: 'presupuesto',
      tipo: 'tipo_recursos',
      tipo_otro: 'otro_recurso',
      porque: 'porque',
      porqueotro: 'porqueotro',
      clave: 'clave_easy',
      propiedad: 'titulo_propiedad',
      asesor_asigando: 'agente',
      caracteristicas_inmueble: 'caracteristicas',
    },
  },
  [brokers.type]: {
    report: brokers,
    takes: {
      ...property,
      id_visita: 'IdCte',
      nombre_cliente: 'nombre_completo',
      celular_cliente: 'celular',
      correo_cliente: 'correo',
      presupuesto: 'presupuesto',
      tipo_recursos: 'tipo_recursos',
      otro_recurso: 'otro_recurso',
      porque_medio: 'porque',
      porque_otro_medio: 'porqueotro',
      clave_easy: 'clave_easy',
      titulo_propiedad: 'titulo_propiedad',
      nombre_asesor_asignado: 'agente',
      caracteristicas: 'caracteristicas',
      nombre_inmobiliaria: 'inmobiliaria',
      nombre_asesor_externo: 'asesor_externo',
      celular_asesor_externo: 'celular1',
      correo_asesor_externo: 'correo1',
      nombre_asesor_asiste: 'asesor_asiste',
      celular_asesor_asiste: 'celular2',
    },
  },
};

/** What the programme calls otherwise than the list of customers does. */
const renamed: Record<string, string> = {
  tipo_recurso: 'tipo_recursos',
  otro: 'porque',
  cliente: 'nombre_completo',
  celular_cliente: 'celular',
  correo_cliente: 'correo',
  propiedad_visitar: 'titulo_propiedad',
  inmobiliaria_externa: 'inmobiliaria',
  asesor_externo_coordina: 'asesor_externo',
  celular_externo_coordina: 'celular1',
  asesor_externo_asiste: 'asesor_asiste',
  celular_externo_asiste: 'celular2',
};

export const iniciarClienteFenda04: Operation = async ({ values }) => {
  const { report, takes } = kinds[store.read('category')]!;
  const { nombreCliente, nombre_completo, IdCte = '', id_cliente, geolocation = '' } = values;
  const nombre_cliente = nombre_completo || nombreCliente;
  if (!nombre_cliente) return say('warning', 'El nombre del cliente es requerido', 'Falta un campo');

  const known: Visit = { ...values, nombre_completo: nombre_cliente };
  // What nobody has told yet stays without a value: its section is still to be filled.
  const first = Object.entries(takes).flatMap(([column, name]) => (known[name] ? [[column, known[name]]] : []));
  await startReport(
    {
      tipo_cedula: report.type,
      id_cliente: id_cliente || IdCte,
      nombre_cliente,
      geolocalizacion_entrada: geolocation,
    },
    (tx, id) => addRow(tx, report.tables[0], id, Object.fromEntries(first)),
  );
  forget();
  await replace(report.tour);
};

const told: AnyBlock = {
  draw: ({ values }) =>
    known(values, {
      'Nombre completo': 'nombre_completo',
      Celular: 'celular',
      Correo: 'correo',
      'Propiedad a visitar': 'titulo_propiedad',
      'Clave del inmueble': 'clave_easy',
      Día: 'dia',
      Hora: 'hora',
    }),
};
const arrival: AnyBlock[] = [
  told,
  // Only a prospect's visit keeps a photo of the arrival.
  onlyIf(() => store.read('category') === prospecting.type, inputs({ imagenC: photo('Fotografía de llegada:') })),
  arrivalPosition,
  button('Ya llegué', iniciarClienteFenda04),
];

const recorded = [...new Set(Object.values(kinds).flatMap(({ takes }) => Object.values(takes)))].filter(
  (name) => name !== 'imagenC',
);

export const yallegueFenda = page(
  'Ya llegué',
  refreshed,
  search('nombreCliente', 'Cliente:', {
    entries: () => getJSON<Entry[]>('Clientes_Fenda04'),
    record: async ({ IdCte }) =>
      (await getJSON<Visit[]>('Clientes_Fenda04_desc')).findLast((record) => String(record.IdCte) === String(IdCte)),
    by: () => 'Busca',
    fills: { nombreCliente: 'nombre_completo', ...asTheyAre(...recorded) },
    placeholder: 'Seleccionar Cliente...',
  }),
  ...arrival,
);

/** The arrival at a visit of the programme. */
export const yallegueFenda2 = page(
  'Ya llegué',
  refreshed,
  opening((page) => {
    for (const [name, value] of Object.entries(remembered())) page.show(name, value);
  }),
  ...arrival,
);

const start =
  (type: string): Operation =>
  () => {
    store.write({ category: type });
    return go(yallegueFenda);
  };
export const menuFenda04 = page(
  'Tipo de visita',
  heading('¿Qué vas a realizar?'),
  button('Prospección', start(prospecting.type)),
  button('Clientes Directos', start(direct.type)),
  button('Brokers', start(brokers.type)),
);

export const programme: Programme = {
  start(visit) {
    const category = visit.category ?? (visit.asesor_externo_coordina === undefined ? direct.type : brokers.type);
    if (!kinds[category]) return say('warning', 'Esta visita no tiene un reporte en la aplicación', 'Aviso');
    store.write({ category });
    remember(Object.fromEntries(Object.entries(visit).map(([name, value]) => [renamed[name] ?? name, value])));
    return replace(yallegueFenda2);
  },
};
