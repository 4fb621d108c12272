import { notice, reason, say } from '../../kit/page/dialogs';
import { online } from '../../platform/network';
import { download } from '../../platform/servers';

const LISTS = ['getPartesServ', 'getPartesServ_desc'];

/** Has the server renew its lists of parts. The phone gets them with the next synchronisation. */
export async function actualizarProductosServ() {
  if (!online()) return say('error', 'Asegúrate de que el dispositivo movil esté conectado a Internet.!');
  const renewed = Promise.all(
    LISTS.map(async (name) => (await download('main', `/ZRT2/app/ARCHIVOSJSONS/${name}.php`)).json()),
  );
  notice('Actualizando Productos', renewed);
  try {
    await renewed;
  } catch (error) {
    console.warn(reason(error));
    return say('error', 'Error al conectar con la Base de Datos', 'Error');
  }
  const next = 'Oprime el botón de -Sincronizar datos- para ver reflejada la actualización';
  say('success', next, 'Productos Actualizados');
}
