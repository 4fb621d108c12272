export type Form = Record<string, string>;

export type Answer = string | object | undefined;
/** What the servers answer, by address. */
export type Answers = Record<string, (form: Form, path: string) => Answer | Promise<Answer>>;

export interface Received {
  path: string;
  form: Form;
  /** The number under which an accepted report is stored. */
  number?: number;
}

const ids = new Map<string, number>();

export function idOf(user: string): number {
  if (!ids.has(user)) ids.set(user, ids.size + 1);
  return ids.get(user)!;
}

/** Everybody who has signed in. */
export const workers = () => [...ids.values()];

/** What each worker has sent, in order. */
const received = new Map<string, Received[]>();
let reports = 0;

export const receivedFrom = (user: string): Received[] => received.get(user) ?? [];

/** What all workers have sent. */
export const everything = (): Received[] => [...received.values()].flat();

export const keep = (user: string, request: Received) => received.set(user, [...receivedFrom(user), request]);

export const nextNumber = () => ++reports;

const MASTER = ['datosCedulaGeneral', 'datos_cedula_general'];
export const holdsMaster = (list: string) => MASTER.includes(list);

/** The master record of an uploaded report. */
export const masterOf = (form: Form): Record<string, unknown> =>
  parse(form[MASTER.find((name) => name in form) ?? ''])[0] ?? {};

/** The worker who sent a form: each kind of request names them in its own way. */
export function senderOf(form: Form): string {
  const record = { ...parse(form.datos ?? form.datosGenerales ?? form.control)[0], ...masterOf(form) };
  return String(
    record.id_usuario ?? record.id_usario ?? form.id_usuario ?? form.idUsuario ?? form.IdUsuario ?? form.id_user ?? '',
  );
}

/** The records of a parameter; none where the text is no array. */
export function parse(text = ''): Record<string, unknown>[] {
  try {
    const records = JSON.parse(text);
    return Array.isArray(records) ? records : [];
  } catch {
    return [];
  }
}
