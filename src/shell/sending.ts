import { and, eq, inArray } from 'drizzle-orm';
import { reason, say } from '../kit/dialogs';
import { log, taken } from '../kit/reply';
import { cedulas_general, status } from '../kit/report';
import { body, usualUpload } from '../kit/upload';
import { db, transaction } from '../platform/database';
import { online } from '../platform/network';
import { post } from '../platform/servers';
import { store } from '../platform/store';
import { signedInTenant } from '../tenants';
import { version } from './version';

const underWay = new Set<number>();

/** The reports already tried, the one tried longest ago first. */
const tried = {
  read: (): number[] => JSON.parse(store.read('enviosIntentados') || '[]'),
  again(report: number) {
    store.write({ enviosIntentados: JSON.stringify([...tried.read().filter((other) => other !== report), report]) });
  },
};

const unsent = () =>
  and(
    eq(cedulas_general.id_usuario, Number(store.read('id_usuario'))),
    inArray(cedulas_general.estatus, [status.closed, status.sending]),
  );

/** How many of the worker's closed reports the server has not taken yet. */
export const countUnsent = () => db.$count(cedulas_general, unsent());

/** Sends one closed report of the worker: one never tried, else the one tried longest ago. */
export async function EnviarCedulas() {
  const waiting = await db
    .select({ id_cedula: cedulas_general.id_cedula, tipo_cedula: cedulas_general.tipo_cedula })
    .from(cedulas_general)
    .where(unsent());
  const order = tried.read();
  const [next] = waiting.sort((a, b) => order.indexOf(a.id_cedula) - order.indexOf(b.id_cedula));
  if (!next) return;
  store.write({ sendFlag: 1 });
  await setStatus(next.id_cedula, status.sending);
  await llevarTodo(next.id_cedula, next.tipo_cedula ?? '');
}

/**
 * Sends one report: the log, the upload as its type declares it, and what the server's answer means. A worker who has asked
 * for it waits for that, and is told when it fails.
 */
export async function llevarTodo(id_cedula: number, tipo_cedula: string, asked = false) {
  if (underWay.has(id_cedula)) return;
  if (!online()) {
    const offline = 'Asegúrate de que el dispositivo móvil esté conectado a internet para él envió de tu reporte.';
    return say('error', offline, 'Aviso');
  }
  underWay.add(id_cedula);
  tried.again(id_cedula);
  try {
    await upload(id_cedula, tipo_cedula, asked);
  } catch (error) {
    console.warn('Error en la comunicacion', reason(error));
  } finally {
    underWay.delete(id_cedula);
  }
}

async function upload(id_cedula: number, tipo_cedula: string, asked: boolean) {
  const tenant = await signedInTenant();
  const type = tenant.types.find((type) => type.type === tipo_cedula);
  const [report] = await db.select().from(cedulas_general).where(eq(cedulas_general.id_cedula, id_cedula));
  if (!type || !report) return;
  if (type.upload?.once && report.estatus === status.sent) return say('info', 'El servidor ya tiene esta cédula.');

  const ended = new AbortController();
  const failed = () => {
    ended.abort();
    say('info', 'Ha ocurrido un error inesperado, por favor intenta más tarde', 'Error');
  };
  if (!tenant.quiet) saveLogEnvioCedulaVantu(tipo_cedula, ended.signal);
  const upload = type.upload ?? usualUpload(tenant.folder, type.type, type.tables);
  const reply = await post(upload.server ?? 'main', upload.path, await body(upload, report)).catch((error) => {
    if (asked || upload.tellsFailure) failed();
    throw error;
  });
  if (!taken(reply)) return asked && failed();
  await transaction(async (tx) => {
    await upload.keeps?.(tx, id_cedula, reply.split('._.').slice(1));
    await setStatus(id_cedula, status.sent, tx);
  });
  store.write({ sendFlag: 0 });
  ended.abort();
  say('success', upload.says ?? 'Ya se envio tu visita!', 'Enviado!');
  upload.accepted?.(id_cedula).catch((error) => console.warn(reason(error)));
}

const setStatus = (report: number, estatus: number, tx = db) =>
  tx.update(cedulas_general).set({ estatus }).where(eq(cedulas_general.id_cedula, report));

function saveLogEnvioCedulaVantu(tipo_cedula: string, ended: AbortSignal) {
  say(
    'warning',
    'El envío de tu reporte se está procesando. Espera el mensaje de confirmación, mientras puedes seguir usando la aplicación',
    'Procesando!',
    ended,
  );
  log('guardarEnvioCedula', {
    id_usuario: store.read('id_usuario'),
    id_empresa: store.read('id_empresa'),
    tipo_cedula,
    versionapp: version,
  });
}
