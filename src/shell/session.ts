import { store } from '../platform/store';

/** What the server tells of a worker, in its order. */
const KEYS = [
  'id_usuario',
  'nombre',
  'apellido_paterno',
  'apellido_materno',
  'correo',
  'activo',
  'id_empresa',
  'nombre_empresa',
  'rol',
  'division',
];

export const signedIn = (): boolean => Number(store.read('id_usuario')) > 0;

/** A visit goes on in its window when somebody signs in or out in another one. */
export const keepSession = () => store.keep(KEYS);

/** Begins a session with the server's answer, unless that names no worker. */
export function beginSession(reply: string): boolean {
  const parts = reply.split('/').map((part) => part.trim());
  if (parts.length < KEYS.length || !(Number(parts[0]) > 0)) return false;
  store.write({ ...Object.fromEntries(KEYS.map((key, index) => [key, parts[index]!])), sendFlag: 0, camera: 1 });
  return true;
}
