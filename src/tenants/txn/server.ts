import { taken } from '../../kit/data/reply';
import { cedulas_general } from '../../kit/data/report';
import { readRow } from '../../kit/data/rows';
import { note, notice, reason, say } from '../../kit/page/dialogs';
import { visitOf } from '../../kit/report/start';
import { typeNamed } from '../../kit/report/type';
import { answered, post } from '../../platform/servers';

/** What the server calls a type of report: the type, the visit, the folder of its sections, and its upload. */
export interface Named {
  type: string;
  visit: string;
  folder: string;
  upload: string;
}
export const survey: Named = {
  type: 'Levantamiento',
  visit: 'Levantamiento',
  folder: 'levantamiento',
  upload: 'Levantamiento',
};
export const maintenance: Named = {
  type: 'Mantenimiento',
  visit: 'Mantenimiento',
  folder: 'mantenimiento',
  upload: 'Mantenimiento',
};
export const sale: Named = { type: 'Ventas', visit: 'Visita de Venta', folder: 'ventas', upload: 'Venta' };
export const service: Named = {
  type: 'Servicios',
  visit: 'Visita de Servicio',
  folder: 'servicios',
  upload: 'Servicio',
};

/** Where both servers keep the scripts for reports that are being filled. */
export const scripts = { main: '/ZRT2/app/txn/online_request', product: '/app/txn/online_request' };

/** Its number there, once it has one, and its customer. */
export async function known(report: number): Promise<{ idCedulaServer: string; cliente: string }> {
  const master = await readRow(cedulas_general, report, ['tipo_cedula']);
  const type = typeNamed(master?.tipo_cedula);
  const row: Record<string, unknown> | undefined = type
    ? await readRow(type.tables[0], report, ['cedulaResponse', 'nombre_cliente'] as never[])
    : await visitOf(report);
  return { idCedulaServer: String(row?.cedulaResponse ?? ''), cliente: String(row?.nombre_cliente ?? '') };
}

/** Tells a server of such a report. */
export const tell = (server: keyof typeof scripts, script: string, form: Record<string, string>) =>
  post(server, `${scripts[server]}/${script}.php`, form);

/** Starts a report on the server. Answers with its number there: without one nothing was started. */
export async function register(script: string, form: Record<string, string>): Promise<string> {
  const reply = await tell('product', script, form);
  try {
    const { id_cedula } = answered<{ id_cedula?: string | number }>(reply) ?? {};
    if (Number(id_cedula) > 0) return String(id_cedula);
  } catch {}
  throw new Error('Ocurrió un error: el servidor no dio número a la cédula');
}

/** Says that something is on its way, and why it failed. Answers with nothing then. */
export async function aloud<T>(going: Promise<T>): Promise<T | undefined> {
  notice('Enviando', going);
  try {
    return await going;
  } catch (error) {
    say('error', reason(error), 'Error');
  }
}

/** Tells the main server how far a report has come. It need not answer, and the page may be left meanwhile. */
export async function announce(script: string, parameter: string, news: unknown[], said: string) {
  const form = { [parameter]: JSON.stringify(news) };
  const reply = await post('main', `/ZRT2/app/txn/${script}.php`, form, { keepalive: true }).catch((error) =>
    console.warn('Error en la comunicacion', reason(error)),
  );
  if (reply && taken(reply)) note(said);
}
