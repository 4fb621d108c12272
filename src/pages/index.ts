import './style.css';
import { mdiEye, mdiEyeOff } from '@mdi/js';
import { render } from 'lit-html';
import { reason, say } from '../kit/page/dialogs';
import { icon } from '../kit/page/icons';
import { online, whenOffline } from '../platform/network';
import { post } from '../platform/servers';
import { store } from '../platform/store';
import { inTabOnIOS } from '../platform/system';
import { registerWorker } from '../platform/updates';
import { beginSession, signedIn } from '../shell/session';

const SIGN_IN = '/ZRT2/app/validarUsuario_vantu.php';

/** A link that was opened while nobody was signed in is followed afterwards. */
const open = (document: string) => location.replace(document + location.search);
const enter = () => open('menu.html');
const leave = () => open('offline.html');

const find = <E extends HTMLElement>(id: string) => document.getElementById(id) as E;
const user = find<HTMLInputElement>('nombre');
const password = find<HTMLInputElement>('contra');
const eye = find('togglePassword');

if (signedIn()) {
  store.write({ sendFlag: 0 });
  enter();
} else if (!online()) {
  // A device can be wrong about that, and the other page keeps the worker until it changes its mind.
  post('main', SIGN_IN, { nombre: '', contra: '', insert: '' }).catch(leave);
}

find('instalar').hidden = !inTabOnIOS();
registerWorker();
whenOffline(leave);
// The entry stays where it is under the phone's back button.
history.pushState(null, '');
addEventListener('popstate', () => history.pushState(null, ''));

user.addEventListener('keydown', (event) => {
  if (event.key !== 'Enter') return;
  event.preventDefault();
  password.focus();
});
find('entrada').addEventListener('submit', (event) => {
  event.preventDefault();
  signIn();
});
// A long press is a tap that lasted.
find('insert').addEventListener('contextmenu', (event) => {
  event.preventDefault();
  signIn();
});
eye.addEventListener('click', () => showPassword(password.type === 'password'));
showPassword(false);

function showPassword(shown: boolean) {
  password.type = shown ? 'text' : 'password';
  eye.setAttribute('aria-pressed', String(shown));
  render(icon(shown ? mdiEye : mdiEyeOff), eye);
}

let signingIn = false;

async function signIn() {
  if (signingIn) return;
  if (!user.value.trim() || !password.value.trim()) return say('warning', 'Datos incompletos');
  busy(true);
  try {
    const form = { nombre: user.value, contra: password.value, insert: '' };
    const reply = await post('main', SIGN_IN, form).catch(() => undefined);
    // Without an answer the form stays as it is, and the worker tries again.
    if (reply === undefined) return;
    if (/<\/html>/i.test(reply)) say('error', 'No cuentas con internet!');
    else if (reply === '0') say('error', 'Usuario y/o Contraseña invalido(s).');
    else if (reply === '1') say('error', 'Por favor, reportale este problema a tu supervisor', 'Usuario inactivo');
    else if (beginSession(reply)) enter();
    else say('error', 'No cuentas con internet!');
  } catch (error) {
    say('error', reason(error));
  } finally {
    busy(false);
  }
}

function busy(now: boolean) {
  signingIn = now;
  find('preloader').textContent = now ? 'Entrando…' : '';
  find('insert').setAttribute('aria-busy', String(now));
}
