import { and, eq, inArray } from 'drizzle-orm';
import { AlmacenarError, log, taken } from '../kit/data/reply';
import { byWorker, cedulas_general, type MasterRow, status } from '../kit/data/report';
import { body, type Upload, usualUpload } from '../kit/data/upload';
import { reason } from '../kit/page/dialogs';
import { whenOutgoing } from '../kit/page/outgoing';
import { db, transaction } from '../platform/database';
import { Refused, upload } from '../platform/servers';
import { store } from '../platform/store';
import { tenantNamed } from '../tenants';
import { attempts, noteAttempt } from './attempts';
import { version } from './version';

/** What a server answers to more than it takes, and what the worker is told of that: no later attempt will cure it. */
const TOO_LARGE = 413;
export const tooLarge = 'Pesa más de lo que el servidor acepta. Avisa a tu supervisor: volver a enviarlo no ayuda.';

/** How much of each report that is on its way has left, from 0 to 1. */
const underWay = new Map<number, number>();
export const partSent = (report: number) => underWay.get(report);

const progress = new EventTarget();

/** Runs each time that a report begins to leave or moves on, and when it is through. */
export function whenSending({ moves = () => {}, ends }: { moves?(): void; ends(): void }, signal: AbortSignal) {
  progress.addEventListener('moves', moves, { signal });
  progress.addEventListener('ends', ends, { signal });
}

function moved(report: number, part?: number) {
  if (part === undefined) underWay.delete(report);
  else underWay.set(report, part);
  progress.dispatchEvent(new Event(part === undefined ? 'ends' : 'moves'));
}

/** The worker's closed reports that no server has taken yet, whatever company they were made for. */
export const unsent = () => and(byWorker(), inArray(cedulas_general.estatus, [status.closed, status.sending]));
export const countUnsent = () => db.$count(cedulas_general, unsent());

interface Sendable {
  report: MasterRow;
  upload: Upload;
  /** Its company's reports leave without a word. */
  quiet?: boolean;
}

/** A report with the way in which its own company sends it, if that still knows its kind. */
async function sendable(report: MasterRow): Promise<Sendable | undefined> {
  const { folder, types, quiet } = await tenantNamed(report.empresa);
  const type = types.find(({ type }) => type === report.tipo_cedula);
  return type && { report, quiet, upload: type.upload ?? usualUpload(folder, type.type, type.tables) };
}

/** Those that can be sent now: the ones never tried first, then the one tried longest ago. */
export async function waiting(): Promise<number[]> {
  const reports = await db.select().from(cedulas_general).where(unsent());
  // Without a network there may be nothing that tells how another company's are sent.
  const found = await Promise.all(reports.map((report) => sendable(report).catch(() => undefined)));
  const tried = attempts();
  return found
    .flatMap((one) => one?.report.id_cedula ?? [])
    .filter((report) => !(underWay.has(report) || tried[report]?.taken || tried[report]?.tooLarge))
    .sort((a, b) => (tried[a]?.at ?? 0) - (tried[b]?.at ?? 0));
}

/** A report of the worker. */
async function find(id_cedula: number): Promise<Sendable | undefined> {
  const [report] = await db
    .select()
    .from(cedulas_general)
    .where(and(byWorker(), eq(cedulas_general.id_cedula, id_cedula)));
  return report && sendable(report);
}

/** Why a report was not sent. */
export class NotSent extends Error {
  constructor(
    words: string | undefined,
    /** Whether the worker is told so who has not asked for it to be sent. */
    readonly hasWords: boolean,
  ) {
    super(words ?? 'Ha ocurrido un error inesperado, por favor intenta más tarde');
  }
}

/** What the worker is told of a report that was sent. */
export type News = readonly [text: string, title?: string];

/** Sends a report. Fails when the server has not taken it. */
export async function send(report: number): Promise<News> {
  moved(report, 0);
  try {
    const found = await find(report);
    if (!found) throw new NotSent(undefined, false);
    if (found.upload.once && found.report.estatus === status.sent) return ['El servidor ya tiene esta cédula.'];
    await deliver(found);
    await keepTaken(report);
    return [found.upload.says ?? 'Ya se envio tu visita!', found.upload.titled];
  } finally {
    moved(report);
  }
}

/** The form that was put together last: hundreds of photos take a while, and a broken connection changes none of them. */
let prepared: { report: number; form(): Blob } | undefined;
/** But it may name a ticket that has its number only now. */
whenOutgoing(() => {
  prepared = undefined;
});

/** The log, and the upload as the report's type declares it. */
async function deliver({ report, upload: declared, quiet }: Sendable) {
  const { id_cedula } = report;
  const at = Date.now();
  noteAttempt(id_cedula, { at });
  if (!quiet) saveLogEnvioCedulaVantu(report);
  // What an answer changes may stand in the form, and may have changed since.
  if (prepared?.report !== id_cedula || declared.keeps)
    prepared = { report: id_cedula, form: await body(declared, report) };
  const reply = await upload(declared.server ?? 'main', declared.path, prepared.form(), (part) =>
    moved(id_cedula, part),
  ).catch((error) => {
    const { status, words } = error instanceof Refused ? error : {};
    if (words) AlmacenarError(`Error en el envio desde la app:${words}`);
    if (status === TOO_LARGE) {
      noteAttempt(id_cedula, { at, tooLarge: true });
      throw new NotSent(tooLarge, true);
    }
    throw new NotSent(words, Boolean(words || declared.tellsFailure));
  });
  if (!taken(reply)) throw new NotSent(undefined, false);
  prepared = undefined;
  noteAttempt(id_cedula, { at, taken: reply });
}

/** Notes in the database that the server has taken a report. A phone without room for that does it later. */
async function keepTaken(id_cedula: number) {
  const answer = attempts()[id_cedula]?.taken;
  const found = answer && (await find(id_cedula));
  if (!found) return;
  const [, ...told] = answer.split('._.').map((part) => part.trim());
  try {
    await transaction(async (tx) => {
      await found.upload.keeps?.(tx, id_cedula, told);
      await setStatus(id_cedula, status.sent, tx);
    });
    found.upload.accepted?.();
    noteAttempt(id_cedula);
    store.note({ sendFlag: 0 });
  } catch (error) {
    console.warn(reason(error));
  }
}

/** Notes it of those for which there was no room. */
export async function settle() {
  const reports = Object.keys(attempts()).map(Number);
  for (const report of reports) if (!underWay.has(report)) await keepTaken(report);
}

const setStatus = (report: number, estatus: number, tx = db) =>
  tx.update(cedulas_general).set({ estatus }).where(eq(cedulas_general.id_cedula, report));

/** A full phone sends all the same. */
export const markSending = (report: number) =>
  setStatus(report, status.sending).catch((error) => console.warn(reason(error)));

const saveLogEnvioCedulaVantu = ({ tipo_cedula }: MasterRow) =>
  log('guardarEnvioCedula', {
    id_usuario: store.read('id_usuario'),
    id_empresa: store.read('id_empresa'),
    tipo_cedula,
    versionapp: version,
  });
