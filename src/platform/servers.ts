import { isSlow } from './network';
import { parsed } from './parse-list';

/** Each server's address is a setting of the build; without one the application's own address serves. */
const addresses = {
  main: import.meta.env.VITE_MAIN_SERVER ?? '',
  product: import.meta.env.VITE_PRODUCT_SERVER ?? '',
  indicators: import.meta.env.VITE_INDICATORS_SERVER ?? '',
};
export type Server = keyof typeof addresses;

/**
 * How long a server may say nothing, and a connection move nothing, before a request has failed, in ms. On a slow network what
 * the phone has handed over is on its way for long, and a server takes its time over a report with photos.
 */
const PATIENCE = 30_000;
const SLOWLY = 120_000;

/** The whole address of a page, for another phone to open. */
export const linkTo = (server: Server, path: string): string => new URL(addresses[server] + path, location.href).href;

/** What a worker reads of a request that failed: never an address. */
const told = (what: string | number) => `Ocurrió un error: ${what}, intentalo mas tarde...`;

/** An answer with an error status, with the server's own words where it gives any. */
export class Refused extends Error {
  constructor(
    readonly status: number,
    readonly words?: string,
  ) {
    super(told(words ?? status));
  }
}

/** An answer that is no data: the page of a hotel's network before its sign-in, say. */
export class Unreadable extends Error {
  constructor() {
    super(told('la respuesta no se puede leer'));
  }
}

const unreachable = () => new Error(told('No hay conexión con el servidor'));

/** The `message` of an answer, in whatever letters the server writes that. */
function complaint(reply: string): string | undefined {
  try {
    const message = Object.entries(JSON.parse(reply)).find(([name]) => name.toLowerCase() === 'message')?.[1];
    return message ? String(message) : undefined;
  } catch {}
}

/** Ends something once nothing was heard for a while. */
function patience(end: () => void) {
  let timer: ReturnType<typeof setTimeout>;
  const over = () => clearTimeout(timer);
  const heard = (slowly = isSlow()) => {
    over();
    timer = setTimeout(end, slowly ? SLOWLY : PATIENCE);
  };
  heard();
  return { heard, over };
}

/** Asks a server, and fails when there is no answer, half of one, or one with an error status. */
async function ask(server: Server, path: string, options: RequestInit): Promise<Response> {
  const request = new AbortController();
  const { heard, over } = patience(() => request.abort());
  const reply = await fetch(addresses[server] + path, { ...options, signal: request.signal }).catch(() => {
    over();
    throw unreachable();
  });
  const arriving = new TransformStream<Uint8Array, Uint8Array>({
    transform(piece, controller) {
      heard();
      controller.enqueue(piece);
    },
    flush: over,
  });
  if (!reply.body) over();
  const whole = new Response(reply.body?.pipeThrough(arriving), reply);
  if (!reply.ok) throw new Refused(reply.status, complaint(await whole.text()));
  return whole;
}

/** From how many letters on a form holds photos. */
const LONG = 50_000;

/** Posts a form and answers with the reply's text. One with photos takes its time, as a report does. */
export async function post(
  server: Server,
  path: string,
  form: Record<string, string> | [name: string, value: string][],
  options?: Pick<RequestInit, 'keepalive'>,
): Promise<string> {
  const body = new URLSearchParams(form).toString();
  const type = 'application/x-www-form-urlencoded';
  if (body.length > LONG) return upload(server, path, new Blob([body], { type }));
  const reply = await ask(server, path, { method: 'POST', body, headers: { 'Content-Type': type }, ...options });
  return reply.text().catch(() => {
    throw unreachable();
  });
}

/** Posts a report, which takes as long as it takes while bytes still move; `moved` hears how much has left, from 0 to 1. */
export const upload = (server: Server, path: string, body: Blob, moved = (_part: number) => {}): Promise<string> =>
  new Promise((resolve, reject) => {
    // Only this kind of request tells how far it is.
    const request = new XMLHttpRequest();
    request.open('POST', addresses[server] + path);
    const { heard, over } = patience(() => request.abort());
    request.upload.onprogress = ({ loaded, total }) => {
      heard();
      moved(loaded / total);
    };
    request.upload.onload = () => heard(true);
    request.onprogress = () => heard();
    request.onloadend = () => {
      over();
      const { status, responseText } = request;
      if (!status) reject(unreachable());
      else if (status < 200 || status > 299) reject(new Refused(status, complaint(responseText)));
      else resolve(responseText);
    };
    request.send(body);
  });

/** Fetches a file. */
export const download = (server: Server, path: string): Promise<Response> => ask(server, path, { cache: 'no-store' });

/** What an answer says as JSON. Unless it is read otherwise, the white space is gone that may stand around its texts. */
export function answered<T>(text: string, read = parsed): T | null | undefined {
  try {
    return read(text) as T;
  } catch {
    throw new Unreadable();
  }
}

/** Asks a server for data: what its JSON says, null where it has none, and nothing when it says nothing at all. */
export async function query<T>(
  server: Server,
  path: string,
  parameters: Record<string, string>,
): Promise<T | null | undefined> {
  const reply = await download(server, `${path}?${new URLSearchParams(parameters)}`);
  return answered(await reply.text());
}
