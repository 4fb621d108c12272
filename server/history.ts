import { decoded } from '../src/kit/data/text';
import { wordsOf } from './declarations';
import {
  type Answers,
  everything,
  type Form,
  holdsMaster,
  masterOf,
  parse,
  type Received,
  receivedFrom,
} from './received';

const general = ({ form }: Received) => masterOf(form);

const reportNumbered = (number?: string) => everything().find((request) => request.number === Number(number));

const two = (part: string) => part.padStart(2, '0');

/** "2024-3-5 9:7:3" as the server keeps it: "2024-03-05 09:07:03". */
const moment = (text: unknown) =>
  String(text ?? '')
    .split(' ')
    .map((half, index) =>
      half
        .split(/[-/:]/)
        .map(two)
        .join(index ? ':' : '-'),
    )
    .join(' ');

/** A worker's reports, the newest first, in a month of a year or in all. */
function listed({ IdUsuario = '', mes_pdfs, year_pdfs }: Form) {
  const month = mes_pdfs ? `${year_pdfs}-${two(mes_pdfs)}-` : '';
  const reports = receivedFrom(IdUsuario)
    .filter(({ number }) => number)
    .map((report) => ({ ...general(report), number: report.number }) as Record<string, unknown>)
    .filter(({ fecha_entrada }) => moment(fecha_entrada).startsWith(month))
    .reverse();
  if (!reports.length) return 'null';
  return reports.map((report) => ({
    TipoCed: report.tipo_cedula,
    Cliente: report.nombre_cliente && escape(String(report.nombre_cliente)),
    FechaCaptura: moment(report.fecha_entrada),
    IdCte: report.id_cliente,
    IdCedula: report.number,
  }));
}

const inWords = (name: string) => name.charAt(0).toUpperCase() + name.slice(1).replace(/_|(?<=[a-z])(?=[A-Z])/g, ' ');

/** Some texts come escaped, with capitals in their codes: what somebody typed, as "80%de", is none of these. */
const unescaped = (text: string) => text.replace(/%u[\dA-F]{4}|%[\dA-F]{2}/g, decoded);

/** A report laid out for reading: its lists as sections, by the labels under which the worker filled them. */
function readable({ IdCed }: Form) {
  const report = reportNumbered(IdCed);
  if (!report) return 'null';
  return {
    datosGenerales: [general(report)],
    secciones: Object.entries(report.form).map(([list, records]) => ({
      titulo: holdsMaster(list) ? 'Datos generales' : inWords(list),
      registros: parse(records).map((record) =>
        Object.fromEntries(
          Object.entries(record)
            .filter(([name, value]) => value && !/^(Valor|id_.*|calificacion|comentario_cliente)$/.test(name))
            .map(([name, value]) => [name, unescaped(String(value))] as const)
            .map(([name, text]) => wordsOf(list, name, text) ?? [`${inWords(name)}:`, text]),
        ),
      ),
    })),
  };
}

/** The detail row and the photos of a sent sanitation report. */
const sanitation = ({ IdCed }: Form) => {
  const report = reportNumbered(IdCed);
  return {
    general: report ? general(report) : {},
    detail: parse(report?.form.sanitizacion)[0] ?? {},
    photos: parse(report?.form.fotos_sanitizacion),
  };
};

function sanitationGeneral(form: Form) {
  const { general, detail } = sanitation(form);
  const [fechaentrada, horaentrada] = moment(general.fecha_entrada).split(' ');
  const [, horasalida] = moment(general.fecha_salida).split(' ');
  return [{ ...general, ...detail, fechaentrada, horaentrada, horasalida, areas: String(detail.areas_despejadas) }];
}

const sanitationPhotos = (phase: string) => (form: Form) =>
  sanitation(form).photos.filter(({ fase }) => fase === phase);

/** How many reports had one to five stars before. */
const rated = [1, 0, 2, 7, 19];

/** What the server shows of the reports that it has taken. */
export const history: Answers = {
  '/ZRT2/app/historialzrt.php': listed,
  '/ZRT2/app/historialzrtrange.php': listed,
  '/ZRT2/app/datosgralesVANTU.php': readable,
  '/ZRT2/app/EnviarVANTU.php': () => 'ok',
  '/ZRT2/app/datosgralsani.php': sanitationGeneral,
  '/ZRT2/app/evidenciasaniantes.php': sanitationPhotos('antes'),
  '/ZRT2/app/evidenciasanidurante.php': sanitationPhotos('durante'),
  '/ZRT2/app/evidenciasanidespues.php': sanitationPhotos('despues'),
  '/ZRT2/app/EvaluacionZRT.php': ({ IdUsuario = '' }) =>
    rated.map((before, index) => ({
      Total: before + receivedFrom(IdUsuario).filter((report) => general(report).calificacion === index + 1).length,
    })),
};
