import { post } from '../../platform/servers';
import { store } from '../../platform/store';

/** Notes something in the server's own log; nothing waits for it. */
export const log = (script: string, record: object) =>
  post('main', `/ZRT2/app/${script}.php`, { datos: JSON.stringify([record]) }).catch(() =>
    console.warn('Error en la comunicación con el servidor'),
  );

/** Tells the server what it answered to something that it did not take. */
export const AlmacenarError = (respuesta: string) =>
  log('guardarErrorRespuesta', {
    id_usario: store.read('id_usuario'),
    id_empresa: store.read('id_empresa'),
    respuesta,
  });

/** Whether a server has taken what it was sent. An answer that is neither yes nor no goes to its log. */
export function taken(reply: string): boolean {
  const [answer, number] = reply.split('._.');
  if (answer !== 'CEDULA') AlmacenarError(reply);
  return answer === 'CEDULA' && Number(number) > 0;
}
