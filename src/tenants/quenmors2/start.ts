/*
 * Begins a collection visit in one of two ways: with a customer whom the worker searches for, or
 * with a visit handed over by the programme. Both demand an arrival photo and end in `startVisit`,
 * which opens the report and adds its row and its documents through the same `tx`. They differ in
 * where the documents come from: the downloaded list, or the invoice text that the visit brings
 * along.
 */
import { asInputDay, inputDay } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import type { NewRow } from '../../kit/data/table';
import { asTexts, asTheyAre, textsIn } from '../../kit/data/text';
import { inputs } from '../../kit/entries/fields';
import { customerSearch, WITHOUT_RECORD } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { factsOf } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { ask, reason } from '../../kit/page/dialogs';
import { type AnyBlock, group, type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { startReport } from '../../kit/report/start';
import { cobranzaVisita } from './cobranza';
import { rules } from './customer';
import { cobranza, documentos } from './tables';

export const catalogues = ['clientes_desc_Quenmors2', 'Clientes_Quenmors2-1', 'cobranza_quenmors2'];

type Document = Omit<NewRow<typeof documentos>, 'id_documentos' | 'id_cedula'>;

/** The invoices that the programme hands over with a visit. */
export function ingresaDocumentos(facturas: string): Document[] {
  try {
    return asTexts(JSON.parse(facturas)).map(({ factura, importe, movimiento }) => ({
      no_documentos: factura,
      importe_app: importe,
      movimiento_realizado: movimiento,
    }));
  } catch {
    // Text that is no JSON gives no documents instead of stopping the arrival.
    return [];
  }
}

/** The documents that are to be collected from a customer today, from the downloaded list. Yesterday's knows none of them. */
async function ingresaDocumentos2(customer: string): Promise<Document[]> {
  const all = await textsIn('cobranza_quenmors2');
  const today = all.filter(({ fecha = '' }) => asInputDay(fecha) === inputDay());
  // A list without rows of today is an error, while a list of today that lacks this customer gives
  // an empty array: the first means that nobody knows, the second that there is nothing to
  // collect.
  if (!today.length) throw new Error('La lista del teléfono no tiene documentos de hoy');
  // The id is checked for being there, too: the caller passes an empty text when the customer's
  // record has none, and that must not match rows without an id.
  return today
    .filter(({ IdCliente }) => IdCliente && IdCliente === customer)
    .map(({ no_documentos, importe, movimiento_realizado }) => ({
      no_documentos,
      importe_app: importe,
      movimiento_realizado,
    }));
}

/** Nobody tells these of a customer. */
const untold = { direccion: '', dias_revision: '', horarios: '', requisitos: '', dias_horarios: '' };

const kept = ['id_visita', 'id_cliente', 'cliente', 'factura', 'fecha_factura', 'importe', 'movimiento'];
/**
 * This one list names what the search fills in, what is carried over from a programmed visit and
 * what `startVisit` stores.
 */
const columns = [...kept, ...Object.keys(rules)];

async function startVisit(visit: Visit, documents: Document[]) {
  const { id_cliente = '', cliente = '', imagenC: foto_inicio, geolocation = '' } = visit;
  await startReport(
    cobranzaVisita.tour,
    {
      tipo_cedula: cobranzaVisita.type,
      id_cliente,
      nombre_cliente: cliente,
      geolocalizacion_entrada: geolocation,
    },
    async (tx, report) => {
      // Empty texts and columns that the visit lacks both become null. `known` is spread after
      // `untold`, so a column named in both takes its value from here, even a null.
      const known = Object.fromEntries(columns.map((column) => [column, visit[column] || null]));
      await addRow(tx, cobranza, report, { ...untold, ...known, foto_inicio });
      for (const document of documents) await addRow(tx, documentos, report, document);
    },
  );
}

const NO_PHOTO = 'La fotografía es requerida para este proceso';

// A customer of the driver's choice

const UNKNOWN = 'Si empiezas ahora, la visita se queda sin ellos.';
export const iniciarClienteQuenmors2: Operation = async (page) => {
  const { values } = page;
  if (!values.cliente) {
    // Nobody knows then what there is to collect.
    const lacking = visited.isChosen(page) ? WITHOUT_RECORD : 'Selecciona un cliente de la lista';
    return refuse(page, 'cliente-Vantu', lacking);
  }
  if (!values.imagenC) return refuse(page, 'imagenC', NO_PHOTO);
  // The lookup goes by `id_visita`, which the search fills from `IdCliente`, and not by
  // `id_cliente`, which holds `numero_cliente`. When it fails, `documents` is the reason as a text
  // instead of an array.
  const documents = await ingresaDocumentos2(values.id_visita ?? '').catch(reason);
  const isKnown = typeof documents !== 'string';
  // Declining returns before anything is stored, so the worker can renew the list and try again.
  if (!isKnown && !(await ask(`${documents}. ${UNKNOWN}`, 'Documentos por cobrar', 'Empezar sin documentos'))) return;
  await startVisit(values, isKnown ? documents : []);
};

/**
 * The order within `fills` matters: `columns` already has `id_cliente`, `id_visita` and `cliente`
 * under their own names, and the three entries after it replace those with the names in the
 * record.
 */
const visited = customerSearch('cliente-Vantu', 'Cliente:', {
  ...catalogued('clientes_desc_Quenmors2', 'Clientes_Quenmors2-1', 'numero_cliente', 'Nombre'),
  fills: {
    ...asTheyAre(...columns),
    id_cliente: 'numero_cliente',
    id_visita: 'IdCliente',
    cliente: 'Nombre',
  },
  placeholder: 'Seleccionar Cliente...',
});
export const visitStart: AnyBlock = group(
  heading('Visita de cobranza'),
  visited,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  button('Ya llegué', iniciarClienteQuenmors2, 'primary', 'btn_listo'),
);

// A programmed visit

export const startFromProgramQuenmors2 = (visit: Visit) =>
  replace(
    programmedArrival,
    renamed(visit, { ...asTheyAre(...columns, ...Object.values(told), 'facturas'), cliente: 'nombre_comercial' }),
  );

export const yaLlegueProgramaQuenmors2: Operation = async (page) => {
  const { about, values } = page;
  const { imagenC = '', geolocation = '' } = values;
  if (!imagenC) return refuse(page, 'imagenC', NO_PHOTO);
  // What was entered on the page is spread last, so the new photo and position win over fields of
  // the same name in the programmed visit.
  await startVisit({ ...about, imagenC, geolocation }, ingresaDocumentos(about.facturas ?? ''));
};

/**
 * Labels on the arrival page against fields of the visit. `startFromProgramQuenmors2` carries over
 * the fields named here, so a line added is both brought along and shown.
 */
const told = { Cliente: 'cliente', Calle: 'calle', Número: 'no_calle', Colonia: 'bloque', Ciudad: 'ciudad' };
const programmedArrival = page(
  'Ya llegué',
  { draw: ({ about }) => factsOf(about, told) },
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', yaLlegueProgramaQuenmors2),
);

export { programmedArrival as 'yallegueQuenmors2-2' };
