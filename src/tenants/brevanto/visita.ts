/*
 * Defines two kinds of visit that ask the same things, from arrival to exit. The arrival page
 * finds the customer, picks the report type by the stored division and starts a report, whose tour
 * leads to four evidence forms and a closing. The closing stores the survey's signer and moves on
 * to the exit page, where the report is closed. The tables named in `details` drive both what
 * belongs to a report and what is uploaded.
 */
import { mdiAlertOctagon, mdiClipboardCheck, mdiPackageVariant, mdiSignatureFreehand, mdiTruckFast } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { addRow, readRow } from '../../kit/data/rows';
import { master, records, type Upload } from '../../kit/data/upload';
import { entry, fields, inputs, save } from '../../kit/entries/fields';
import { choice, oneOf } from '../../kit/inputs/choices';
import { BY_NAME, customerSearch } from '../../kit/inputs/customer';
import { hour, longText, number, shown, staying, text } from '../../kit/inputs/inputs';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import type { Entry } from '../../kit/inputs/search';
import { signature } from '../../kit/inputs/signature';
import { stars } from '../../kit/inputs/stars';
import { signaturePlaceSummed } from '../../kit/inputs/summed-place';
import { evidences } from '../../kit/lists/evidences';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, type Page, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { close, departure, receiver } from '../../kit/report/closing';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { survey } from '../../kit/report/survey';
import { exists, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';
import {
  checkoutPacas,
  checkPointPacas,
  datos_gene_brevanto,
  encuesta_Brevanto,
  incidenciasPacas,
  validaAntesServ,
  visita_Brevanto,
} from './tables';

const pallets = { Madera: 'Madera', Plástico: 'Plástico', Metal: 'Metal' };
/** Several photos in a row are of the same load: what was noted of it stays for the next one. */
const remarks = staying(longText('Observaciones:', 'observaciones'));
/**
 * Unlike the remarks, the photo is not wrapped in `staying`, since each entry is about a photo of
 * its own.
 */
const taken = { imagenC: photo('Fotografía:', 'foto') };
const observed = { observaciones: remarks, ...taken };

/**
 * The page 1 given at the end must agree with the `{ page: 1 }` that the tour's first section
 * looks for, or that section would not recognise these rows.
 */
export const formBrevanto1 = evidences(
  'Antes del servicio',
  entry(validaAntesServ, {
    tipo_inmueble: choice('Tipo de tarima:', 'tipo_tarima', pallets),
    ubicacion: staying(number('Número de tarimas:', 'no_tarimas')),
    caracteristicas_inmueble: remarks,
    ...taken,
  }),
  {},
  { page: 1 },
);
export const formBrevanto2 = evidences(
  'Check point',
  entry(checkPointPacas, { No_Pacas: number('Número de pacas:', 'No_pacas'), ...observed }),
);
/**
 * The stored value is the key, such as 4 for 'Retraso del transporte'. The `empty` value '0' is
 * none of the five keys, so it cannot be mistaken for a kind of incident.
 */
export const formBrevanto3 = evidences(
  'Incidencias',
  entry(incidenciasPacas, {
    tipo_incidencia: {
      ...choice('Tipo de incidencia:', 'tipo_incidencia', {
        1: 'Material dañado',
        2: 'Falta de material',
        3: 'Equipo descompuesto',
        4: 'Retraso del transporte',
        5: 'Accidente',
      }),
      empty: '0',
    },
    ...observed,
  }),
);
/**
 * Operator, hour and pallet type stay for the next photo, while `no_pacas` is left out of
 * `staying` and has to be entered for each one.
 */
export const formBrevanto4 = evidences(
  'Check out',
  entry(checkoutPacas, {
    nombre_operador: staying(text('Nombre del operador:', 'nombre_operador')),
    hora_salida: staying(hour('Hora de salida:', 'hora_salida')),
    tipo_tarima: staying(choice('Tipo de tarima:', 'tipo_tarima', pallets)),
    no_pacas: number('Pacas realizadas:', 'no_pacasrealizadas'),
    ...observed,
  }),
  { 'Pacas realizadas': 'no_pacasrealizadas' },
);

export const terminarReportBrevanto = close(
  [
    fields(visita_Brevanto, {
      imagenC: photo('Fotografía de salida:', 'foto_salida'),
      signate: signature('Firma del técnico:', 'firma_tecnico'),
    }),
  ],
  { requires: { imagenC: 'La fotografia es obligatoria', signate: 'La firma es obligatoria' } },
);
export const yamevoyBrevanto = page(
  'Ya me voy',
  ...departure,
  fields(visita_Brevanto, { signate: signature('Firma del técnico:', 'firma_tecnico') }),
  button('Terminar', terminarReportBrevanto),
);

/**
 * Index 0 gives `rat10: ['10', 10]` and index 9 gives `rat1: ['1', 1]`, so the list runs from the
 * best mark down. The `rat` prefix also keeps that order: JavaScript would list bare number keys
 * in ascending order.
 */
const marks = fields(encuesta_Brevanto, {
  recomienda: oneOf(
    'Del 1 a 10, donde 10 es muy buena y 1 muy mala ¿Qué calificación le daría usted al trabajo que realizó nuestro colaborador?',
    'recomienda',
    Object.fromEntries(
      Array.from({ length: 10 }, (_, index) => [`rat${10 - index}`, [String(10 - index), 10 - index]]),
    ),
  ),
  rapidez: stars('Rapidez', 'rapidez'),
  capacidad: stars('Capacidad', 'capacidad'),
  atencion: stars('Atención', 'atencion'),
  satisfaccion: stars('Satisfacción', 'satisfaccion'),
});
/**
 * Gives undefined when the report has no general row.
 */
const customer = async (report: number) => (await readRow(cedulas_general, report, ['nombre_cliente']))?.nombre_cliente;
const asked = survey(
  marks,
  'Antes de finalizar el servicio, nos gustaría que nos ayude a responder esta breve encuesta.',
  customer,
  '/pages_maxorel/encuesta/index.php',
);
export const { page: encuestaBrevanto, save: guardaEncuestaBrevanto } = asked;

const signer = fields(datos_gene_brevanto, { signate: signature('Firma:', 'firma_cliente') });
/**
 * Stores two blocks in one go: the signature, and the receiver's name that `receiver` asks for.
 * Both must be filled in, and one message serves for either.
 */
export const guardarReporteGeneralBrevanto = save([signer, receiver], {
  requires: ['NombreFirma', 'signate'],
  missing: 'El campo de nombre y firma son obligatorios',
  // `NombreFirma` is the name entered in `receiver`. It is copied into `cliente`, a column of the
  // table that holds the signature, and dated at the moment of saving.
  sets: ({ values }) => ({ cliente: values.NombreFirma, fecha_cliente: dateTime() }),
  says: 'Guardado correctamente',
  next: () => replace(yamevoyBrevanto),
});
export const cierreBrevanto = page(
  'Cierre con Cliente',
  fields(cedulas_general, { nombreCliente: shown('Nombre del Cliente:', 'nombre_cliente') }),
  heading('Encuesta'),
  asked.block,
  heading('Nombre y firma de quién recibe el servicio'),
  receiver,
  signer,
  signaturePlaceSummed,
  button('Terminar servicio', guardarReporteGeneralBrevanto),
);

/** Both kinds of visit have pages of their own, which ask the same. */
const likewise = (page: Page): Page => ({ ...page });
/**
 * The copy is shallow: `formBrevanto1C` is an object distinct from `formBrevanto1`, but what is
 * inside is shared. A change to a form's definition therefore reaches both kinds of visit.
 */
export const formBrevanto1C = likewise(formBrevanto1);
export const formBrevanto2C = likewise(formBrevanto2);
export const formBrevanto3C = likewise(formBrevanto3);
export const formBrevanto4C = likewise(formBrevanto4);
export const cierreBrevantoC = likewise(cierreBrevanto);

/**
 * The pages come in the order of the form numbers, but the tour shows the check out before the
 * incidents: the third page, `formBrevanto3`, becomes `img4`, and the fourth becomes `img3`.
 * Swapping two pages in a caller's list would put them under the wrong titles, and the types would
 * not notice, as each is a `Page`. The closing has no `exists` test of its own.
 */
const sections = (title: string, [before, point, incidents, out, closing]: Page[]) =>
  page(
    title,
    tour({
      img1: section('Antes del servicio', before!, mdiClipboardCheck, exists(validaAntesServ, { page: 1 })),
      img2: section('Check point', point!, mdiPackageVariant, exists(checkPointPacas)),
      img3: section('Check out', out!, mdiTruckFast, exists(checkoutPacas)),
      img4: section('Incidencias', incidents!, mdiAlertOctagon, exists(incidenciasPacas)),
      img5: section('Cierre', closing!, mdiSignatureFreehand),
    }),
  );
export const recorridoBrevanto1 = sections('Visita de pacas', [
  formBrevanto1,
  formBrevanto2,
  formBrevanto3,
  formBrevanto4,
  cierreBrevanto,
]);
export const recorridoBrevanto2 = sections('Visita de cable', [
  formBrevanto1C,
  formBrevanto2C,
  formBrevanto3C,
  formBrevanto4C,
  cierreBrevantoC,
]);

/**
 * Each key is used as a parameter name in the upload, so renaming one changes what the server
 * receives. `datos_gene_brevanto` has to stay first, because `visit` skips the first entry by
 * position. The survey is left out, as it needs a shape of its own.
 */
const details = {
  datos_gene_brevanto,
  validaAntesServ,
  checkPointPacas,
  checkoutPacas,
  incidenciasPacas,
  visita_Brevanto,
};
/**
 * Sends the master record, then one parameter for each table in `details`, then the survey. The
 * survey's rows are rebuilt by hand: `id_cedula` is dropped, `Valor` goes first and the marks
 * stand between the two dates. The `marks` here are the remaining columns of the row, not the
 * block of inputs above.
 */
const upload: Upload = {
  server: 'product',
  path: '/app/guardarPacasBrevanto.php',
  parameters: {
    datosCedulaGeneral: master,
    ...Object.fromEntries(Object.entries(details).map(([name, table]) => [name, records(table)])),
    encuesta_Brevanto: records(encuesta_Brevanto, ({ id_cedula, fecha_visita, fecha_encuesta, ...marks }, Valor) => ({
      Valor,
      fecha_visita,
      ...marks,
      fecha_encuesta,
    })),
  },
};
/**
 * `slice(1)` drops `datos_gene_brevanto`, which is already listed in front. If another table were
 * put first in `details`, that one would be missing here and the general table would appear twice.
 * Both kinds of visit share the one `upload` object.
 */
const visit = (type: string, tour: Page): ReportType => ({
  type,
  title: 'Visitas',
  list: 'cheklist',
  tables: [datos_gene_brevanto, ...Object.values(details).slice(1), encuesta_Brevanto],
  tour,
  deletionErrors: { datos_gene_brevanto: 'Error al eliminar levantamiento servicio' },
  upload,
});

/** The reports by the worker's division. */
export const reports: Record<string, ReportType> = {
  1: visit('VisitaPacas', recorridoBrevanto1),
  2: visit('VisitaCable', recorridoBrevanto2),
};

/**
 * Offers the customer catalogue. `fills` names the value that receives the chosen entry's `id`,
 * which the start operation reads beside the name.
 */
const visited = customerSearch('cliente-Vantu', 'Cliente:', {
  entries: () => getJSON<Entry[]>('Clientes_Brevanto'),
  fills: { 'Idcliente-Vantu': 'id' },
  unlisted: BY_NAME,
});

/**
 * Starts the report once its checks pass, in this order: the customer is meant, the division has
 * visits, a name is given. Each failed check returns before anything is written.
 */
export const buscarClienteBrevanto: Operation = async (page) => {
  if (!(await visited.isMeant(page))) return;
  // The defaults replace undefined alone, so a customer without an id, a missing photo or an
  // unknown position is passed on as an empty string.
  const {
    'cliente-Vantu': nombre_cliente,
    'Idcliente-Vantu': id_cliente = '',
    imagenC = '',
    geolocation = '',
  } = page.values;
  // Object keys are strings, so a stored '1' finds the entry written as 1. A division other than 1
  // or 2 gives undefined, although the `Record` type does not say so.
  const type = reports[store.read('division')];
  if (!type) return say('warning', 'Tu división no tiene visitas. Avisa a tu supervisor.', 'Aviso');
  if (!nombre_cliente) {
    const text = 'El nombre del cliente es requerido, por favor colocalo para poder iniciar.';
    return refuse(page, 'cliente-Vantu', text);
  }
  // The report's type and its tour come from the same entry, so they cannot disagree. Both rows
  // below are written through the `tx` handed to the callback, under the new report's id.
  await startReport(
    type.tour,
    { tipo_cedula: type.type, id_cliente, nombre_cliente, geolocalizacion_entrada: geolocation },
    async (tx, report) => {
      // This row begins without values. The exit photo and the technician's signature are entered
      // later, by the fields on this same table.
      await addRow(tx, visita_Brevanto, report, {});
      await addRow(tx, datos_gene_brevanto, report, { foto_inicio: imagenC, id_cliente, id_visita: 1 });
    },
  );
};
/**
 * No report exists yet, so the photo uses plain `inputs` instead of `fields` on a table. Its value
 * waits in `page.values` until the start operation writes it to `foto_inicio`.
 */
export const yallegueBrevanto = page(
  'Ya llegué',
  refreshed,
  visited,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', buscarClienteBrevanto),
);
