/** Each server's address is a setting of the build; without one the application's own address serves. */
const addresses = {
  main: import.meta.env.VITE_MAIN_SERVER ?? '',
  product: import.meta.env.VITE_PRODUCT_SERVER ?? '',
  indicators: import.meta.env.VITE_INDICATORS_SERVER ?? '',
};
export type Server = keyof typeof addresses;

/** The whole address of a page, for another phone to open. */
export const addressOf = (server: Server, path: string): string =>
  new URL(addresses[server] + path, location.href).href;

/**
 * Posts a form and answers with the reply's text. Fails when there is no answer, or one with an error status: then with the
 * server's own words, where it gives any.
 */
export async function post(
  server: Server,
  path: string,
  form: Record<string, string> | [name: string, value: string][] | Blob,
  options?: Pick<RequestInit, 'signal' | 'keepalive'>,
) {
  const body = form instanceof Blob ? form : new URLSearchParams(form);
  const reply = await fetch(addresses[server] + path, { method: 'POST', body, ...options }).catch(unreachable);
  const text = await reply.text();
  if (!reply.ok) throw new Error(complaint(text) ?? `${path}: ${reply.status}`);
  return text;
}

function unreachable(): never {
  throw new Error('No hay conexión con el servidor');
}

function complaint(reply: string): string | undefined {
  try {
    return JSON.parse(reply).message;
  } catch {}
}

/** Fetches a file. Fails when there is no answer, or one with an error status. */
export async function download(server: Server, path: string): Promise<Response> {
  const reply = await fetch(addresses[server] + path, { cache: 'no-store' }).catch(unreachable);
  if (!reply.ok) throw new Error(`${path}: ${reply.status}`);
  return reply;
}

/** Asks a server for data: what its JSON says, or null when it has nothing to say. */
export async function query<T>(server: Server, path: string, parameters: Record<string, string>): Promise<T | null> {
  const reply = await download(server, `${path}?${new URLSearchParams(parameters)}`);
  return JSON.parse((await reply.text()) || 'null');
}
