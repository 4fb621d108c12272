/*
 * Two pages for what a customer does alone: one turns a chosen machine into a QR code, the other
 * sends a new branch to the server. Each button runs an operation that checks the entered values
 * first and refuses at the fields concerned. The branch goes through its steps in order: fields
 * filled, network present, answer of the server, and only then the message and the way home.
 */
import { choiceFrom, code, inputs, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { covering, say } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import { goHome } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { showQr } from '../../kit/report/qr';
import { online } from '../../platform/network';
import { store } from '../../platform/store';
import { isTaken } from './expenses';
import { machinesByCode } from './machines';

/* What a customer does: nobody visits them for it. */

const generarQr: Operation = (page) => {
  const { equipo } = page.values;
  return equipo ? showQr(equipo, equipo) : refuse(page, 'equipo', 'Selecciona un equipo de la lista', '');
};
export const demoVolmiro_servicioMaquinaria_generaQrCode = page(
  'Generar QR Code',
  inputs({ equipo: choiceFrom('Equipo:', '', machinesByCode) }),
  button('Generar QR Code', generarQr),
);

const branch = {
  sucursal: text('Sucursal:'),
  numero_sucursal: code('Número de sucursal:'),
  direccion: text('Dirección:'),
};

/** The branch is the server's to know: there is nothing to keep on the phone. */
export const registrarSucursal: Operation = async (page) => {
  const ids = Object.keys(branch);
  // An empty string counts as missing too. All gaps are refused together: with only sucursal
  // filled, missing is numero_sucursal and direccion.
  const missing = ids.filter((id) => !page.values[id]);
  if (missing.length) return refuse(page, missing, 'Debes llenar todos los campos', 'Aviso');
  if (!online()) return say('warning', 'Necesitas internet para registrar una sucursal', 'Aviso');
  // The ids of the inputs are also the names the server receives, so renaming one in branch
  // changes the request.
  const told = Object.fromEntries(ids.map((id) => [id, page.values[id]!]));
  const sent = isTaken('guardarSucursal.php', { id_usuario: store.read('id_usuario'), ...told });
  // A falsy result ends here, before the success message and before the page is left.
  if (!(await covering('Enviando...', sent))) return;
  say('success', 'La sucursal fue registrada');
  return goHome();
};
export const demoVolmiro_servicioMaquinaria_altaSucursal = page(
  'Alta de sucursal',
  inputs(branch),
  button('Registrar sucursal', registrarSucursal),
);
