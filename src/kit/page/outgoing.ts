import { type Message, note, notice, reason, say } from './dialogs';
import type { OpenPage } from './page';

/*
 * What a server gets at once, beside the reports: a ticket, say. Nobody waits for the answer. Until it is there the thing is on
 * its way, wherever the worker is by then, and cannot go a second time.
 */

const onItsWay = new Set<string>();
const changes = new EventTarget();

export const isOnItsWay = (what: string) => onItsWay.has(what);

/** Runs each time that something leaves, and when it was answered. */
export const whenOutgoing = (then: () => unknown, signal?: AbortSignal) =>
  changes.addEventListener('change', then, { signal });

/** Reads the page in view again then. */
export const followOutgoing = (page: OpenPage) =>
  whenOutgoing(() => page.element.isConnected && page.reload(), page.signal);

/** Has whoever follows look again: something else has arrived for which they wait, as a report. */
export const tellOutgoing = () => changes.dispatchEvent(new Event('change'));

function changed(what: string, leaves: boolean) {
  if (leaves) onItsWay.add(what);
  else onItsWay.delete(what);
  tellOutgoing();
}

/** Sends something by its name, unless it is on its way already. `send` answers with what the worker is told then. */
export async function sendOnce(what: string, send: () => Promise<Message>, going = 'Enviando') {
  if (isOnItsWay(what)) return note('Ya se está enviando');
  changed(what, true);
  const answered = send().catch((error): Message => ['error', reason(error), 'Error']);
  notice(going, answered);
  const told = await answered;
  changed(what, false);
  say(...told);
}
