import { note, notice, reason, say } from '../kit/page/dialogs';
import { online } from '../platform/network';
import { store } from '../platform/store';
import { signedInTenant } from '../tenants';
import { markSending, type News, NotSent, partSent, send, settle, waiting } from './sending';

/** The pause after a failure, in ms: each further one doubles it, up to the longest. */
const PAUSE = 2_000;
const LONGEST = 300_000;
/** The pause before what else has failed is tried again, in ms. */
const OWED = 60_000;
/** How long it takes to read that reports are on their way, in ms. */
const READ = 6_000;

let emptying: Promise<void> | undefined;
let failures = 0;
let pause: ReturnType<typeof setTimeout>;
/** How many reports on their way the worker knows of. */
let announced = 0;
/** Whether they know that it takes longer. */
let warned = false;
/** How often each waiting report has failed. */
const failed = new Map<number, number>();

/**
 * Sends the worker's closed reports, one after the other. After a failure it goes on by itself, later each time, for as long as
 * the application is open.
 */
export function EnviarCedulas() {
  clearTimeout(pause);
  emptying ??= empty().finally(() => {
    emptying = undefined;
  });
  sendOwed();
}

let owedLater: ReturnType<typeof setTimeout>;

/** Has the servers get what waits beside the reports: with these, and after a failure again in a while. */
export async function sendOwed() {
  clearTimeout(owedLater);
  const { owes = [] } = await signedInTenant();
  if (!online()) return;
  for (const send of owes) {
    send().catch((error) => {
      console.warn(reason(error));
      clearTimeout(owedLater);
      owedLater = setTimeout(sendOwed, OWED);
    });
  }
}

async function empty() {
  try {
    while (await sendNext());
  } catch (error) {
    console.warn('Error al guardar registro: ', reason(error));
  }
}

/** Answers whether the next report was sent, and another one may follow. */
async function sendNext(): Promise<boolean> {
  await settle();
  const reports = await waiting();
  const [next] = reports;
  // One that fails again and again keeps nobody from hearing of the others.
  if (!next || (failed.get(next) ?? 0) > 1) tellSent();
  if (!next) {
    announced = 0;
    return false;
  }
  store.note({ sendFlag: 1 });
  await markSending(next);
  if (!online()) return sayOffline();
  if (reports.length > announced) announce(reports.length, emptying);
  announced = reports.length;
  try {
    sent.push(await send(next));
    sendOwed();
    failed.delete(next);
    failures = 0;
    return true;
  } catch (error) {
    failed.set(next, (failed.get(next) ?? 0) + 1);
    tellFailure(error);
    pause = setTimeout(() => online() && EnviarCedulas(), Math.min(PAUSE * 2 ** failures++, LONGEST));
    return false;
  }
}

/** Sends one report on the request of its worker, who waits for it. */
export async function llevarTodo(report: number) {
  if (partSent(report) !== undefined) return note('Este reporte ya se está enviando');
  if (!online()) return sayOffline((await waiting()).includes(report));
  const going = send(report);
  announce(1, going);
  try {
    sent.push(await going);
    sendOwed();
    tellSent();
  } catch (error) {
    say('info', reason(error), 'Error');
  }
}

/** One that the server has already goes only when somebody asks for it once more. */
function sayOffline(waits = true) {
  const offline = 'Asegúrate de que el dispositivo móvil esté conectado a internet para él envió de tu reporte.';
  say('info', waits ? `${offline} Está guardado, y se enviará solo en cuanto haya red.` : offline, 'Aviso');
  return false;
}

/** Says in passing how many reports are on their way. */
async function announce(reports: number, going?: Promise<unknown>) {
  warned = false;
  if ((await signedInTenant()).quiet) return;
  const what = reports === 1 ? 'El envío de tu reporte' : `El envío de tus ${reports} reportes`;
  const wait = 'Espera el mensaje de confirmación, mientras puedes seguir usando la aplicación';
  const read = new Promise((resolve) => {
    setTimeout(resolve, READ);
    // Whoever goes on needs the top bar, which it covers.
    addEventListener('click', resolve, { capture: true, once: true });
  });
  notice(`Procesando! ${what} se está procesando. ${wait}`, Promise.race([read, going]));
}

/** What there is to say of each report that was sent since the worker last read of any. */
let sent: News[] = [];
let unread = new AbortController();

/** One message for all of them: it takes the place of one that nobody has read yet. */
async function tellSent() {
  const [first] = sent;
  if (!first) return;
  unread.abort();
  unread = new AbortController();
  const { signal } = unread;
  const told = sent.length;
  const [text, title = 'Enviado!'] = told === 1 ? first : [`Ya se enviaron tus ${told} reportes!`];
  await say('success', text, title, signal);
  if (!signal.aborted) sent = sent.slice(told);
}

/** Once until further reports follow: where there are words for it, else in passing. */
function tellFailure(error: unknown) {
  if (warned) return;
  warned = true;
  if (error instanceof NotSent && error.hasWords) say('info', error.message, 'Error');
  else note('Tu reporte se enviará solo un poco más tarde.');
}
