/*
 * Runs the arrival: the worker picks a service, looks up the customer, takes a photo and starts
 * the report. The customer search fills further inputs with contact data, which the handler
 * translates into column names and stores with the new visit. Checks run one at a time and stop at
 * the first that fails, so nothing is started until they have all passed. The two services differ
 * in how strictly the customer must be known.
 */
import { addRow } from '../../kit/data/rows';
import { inputs, oneOf } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { button, tapTime } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import { renamed } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { cleaning, survey } from './reports';

/**
 * The keys are the values of the options on the arrival page, 1 for a cleaning and 2 for a survey,
 * and the two places have to agree.
 */
const reports: Record<string, typeof cleaning> = { 1: cleaning, 2: survey };

/**
 * Both the id of the search input and the key under which the customer's name is read from the
 * page's values.
 */
const SEARCH = 'autocomplete-dropdown-ajax';

const visited = customerSearch(SEARCH, 'Cliente:', {
  ...catalogued('clientes_desc_NRX', 'Clientes_NRX', 'IdCte'),
  // Only who has a record on the phone has a number here: without one no cleaning begins.
  idKey: undefined,
  fills: {
    [SEARCH]: 'Nombre',
    id_cliente: 'IdCte',
    direccion: 'Direccion',
    persona_recibe: 'PersonaRecibe',
    telefono: 'Telefono',
    correo: 'Email',
  },
  placeholder: 'Seleccionar Cliente...',
});

export const buscarClienteLimpNRX: Operation = async (page) => {
  const { values } = page;
  const { id_cliente = '', imagenC: foto_entrada, geolocation = '' } = values;
  // With nothing chosen the lookup uses an empty text and finds no report. This comes first
  // because the checks on the customer depend on the service.
  const report = reports[values.tipoServicio1 ?? ''];
  if (!report) return refuse(page, 'tipoServicio1', 'Elige qué vas a realizar');
  // A cleaning is for a customer of the list alone.
  if (report === survey && !(await visited.isMeant(page))) return;
  if (!foto_entrada) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
  // A cleaning needs the customer's number, which is filled in by the search. A survey may go on
  // without one, and its id_cliente is then an empty text.
  if (report === cleaning && !id_cliente) {
    const unknown = 'No se tiene registro de ese cliente, Por favor sincroniza tus datos!';
    await say('error', unknown, 'Cliente no encontrado');
    // Comes after the awaited message, so the field is pointed out once say has finished.
    return page.reveal(['id_cliente']);
  }
  const nombre_cliente = values[SEARCH] ?? '';
  // Maps column names to the inputs that hold their values: whoever receives the worker is
  // persona_recibe on the page and atencion in the tables. The result goes both to the report and
  // to the visit's row, and the general data later compare the two copies of atencion to decide
  // whether to offer the worker's name instead.
  const known = renamed(values, {
    atencion: 'persona_recibe',
    direccion: 'direccion',
    telefono: 'telefono',
    email: 'correo',
  });
  // The callback adds the visit's row with the tx and the id it is handed, so that row belongs to
  // the report just begun. The columns named directly are set for both services, followed by the
  // contact data that have a value.
  await startReport(
    report.tour,
    { tipo_cedula: report.type, id_cliente, nombre_cliente, geolocalizacion_entrada: geolocation },
    known,
    (tx, id) =>
      addRow(tx, report.tables[0], id, {
        foto_entrada,
        nombre_cliente,
        fecha_cliente: tapTime(),
        // What is not known yet stays without a value: the general data are still to be filled.
        ...Object.fromEntries(Object.entries(known).filter(([, value]) => value)),
      }),
  );
};

/**
 * The choice of service has no column: the handler reads it from the page's values, and the report
 * keeps its outcome as tipo_cedula.
 */
export const yallegueNRX = page(
  'Ya llegué',
  refreshed,
  inputs({
    tipoServicio1: oneOf('¿Qué vas a realizar?', undefined, {
      limpieza: ['Limpieza', 1],
      levantamiento: ['Levantamiento', 2],
    }),
  }),
  visited,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', buscarClienteLimpNRX),
);
