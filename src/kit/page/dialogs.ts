import { html, nothing, render, type TemplateResult } from 'lit-html';
import { deafen, whenNoticed } from './hasty';
import { icon, icons } from './icons';

type Mood = 'success' | 'warning' | 'error' | 'info';

type Draw = (close: (answer?: string) => void, redraw: () => void) => TemplateResult;

/** A dialog that is not open yet, and what answers with the value of the button that closes it. */
function drawn(className: string, draw: Draw, ended?: AbortSignal): [HTMLDialogElement, Promise<string>] {
  const element = document.createElement('dialog');
  element.className = className;
  const close = (answer = '') => element.close(answer);
  const redraw = () => render(draw(close, redraw), element);
  redraw();
  ended?.addEventListener('abort', () => close());
  document.body.append(element);
  const answer = new Promise<string>((resolve) =>
    element.addEventListener(
      'close',
      () => {
        element.remove();
        resolve(element.returnValue);
      },
      { once: true },
    ),
  );
  return [element, answer];
}

/**
 * Opens a dialog over the page and answers with the value of the button that closed it; the phone's back button closes it too,
 * with an empty answer, and so does the end of what it speaks of. So does a tap beside it, unless there is something in it to
 * fill or to draw: a hand that rests on the screen would throw that away.
 */
export function dialog(className: string, draw: Draw, ended?: AbortSignal): Promise<string> {
  const [element, answer] = drawn(className, draw, ended);
  let isNoticed = false;
  element.addEventListener('click', ({ target, clientX, clientY }) => {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    const beside = clientX < left || clientX > right || clientY < top || clientY > bottom;
    const holds = element.querySelector('input, textarea, canvas');
    if (target === element && beside && !holds && isNoticed) element.close();
  });
  element.showModal();
  whenNoticed(() => {
    isNoticed = true;
  });
  hush(element);
  return answer;
}

/** Nobody answers what they have not read: an answer may stand where the last button stood. */
function hush(element: HTMLDialogElement) {
  const choices = element.querySelector<HTMLElement>('.choices');
  if (choices) deafen(choices);
}

const words = (title: string, text: string) => html`
  ${title ? html`<h2>${title}</h2>` : nothing}
  ${text ? html`<p>${text}</p>` : nothing}`;

export type Message = [mood: Mood, text: string, title?: string, ended?: AbortSignal];

const message =
  (mood: Mood, text: string, title = ''): Draw =>
  (close) =>
    html`
    ${icon(icons[mood])}
    <div>${words(title, text)}</div>
    <div class="choices"><button type="button" class="primary" autofocus @click=${() => close()}>OK</button></div>`;

/** Tells the worker something, and goes on once they have read it. */
export const sayFirst = (...[mood, text, title, ended]: Message): Promise<unknown> =>
  dialog(`message ${mood}`, message(mood, text, title), ended);

/** Good news in view, the newest last: each is there until a tap, even when another one comes. */
const news: { element: HTMLDialogElement; seen: boolean; lifted: number }[] = [];

/**
 * Tells the worker something; what follows in the code does not wait. Good news blocks nothing: the next tap, wherever it is,
 * does its work and closes them.
 */
export function say(...[mood, text, title, ended]: Message): Promise<unknown> {
  // Below another dialog nobody would see them.
  if (mood !== 'success' || document.querySelector('dialog:modal')) return sayFirst(mood, text, title, ended);
  for (const { element } of news.filter(({ seen }) => seen)) element.close();
  const [element, closed] = drawn(`message ${mood}`, message(mood, text, title), ended);
  let isNoticed = false;
  const one = { element, seen: false, lifted: 0 };
  function tapped({ target }: Event) {
    // A tap on another one closes that one alone.
    const onOther = news.some(({ element }) => element !== one.element && element.contains(target as Node));
    if (onOther || news.at(-1) !== one) return;
    one.seen = true;
    if (isNoticed) element.close();
  }
  addEventListener('click', tapped, true);
  // Not by its method, which would take the keyboard away from who is typing.
  element.open = true;
  whenNoticed(() => {
    isNoticed = true;
  });
  hush(element);
  // None lies on another.
  one.lifted = Math.max(0, ...news.map(({ element, lifted }) => lifted + element.offsetHeight + 8));
  if (one.lifted) element.style.translate = `0 ${-one.lifted}px`;
  news.push(one);
  return closed.finally(() => {
    news.splice(news.indexOf(one), 1);
    removeEventListener('click', tapped, true);
  });
}

let notices: HTMLElement | undefined;

/** Says between the top bar and the page, where it covers nothing, what is going on; the worker need not wait for it. */
export function notice(text: string, going: Promise<unknown>) {
  const element = document.createElement('p');
  element.role = 'status';
  element.textContent = text;
  notices ??= Object.assign(document.createElement('div'), { className: 'notices' });
  notices.append(element);
  document.body.append(notices);
  const end = () => element.remove();
  going.then(end, end);
}

let passed = () => {};

/** Says in passing that something went well: there is nothing to tap, and the next input keeps the keyboard. */
export function note(text: string) {
  passed();
  const passing = new Promise<void>((resolve) => {
    passed = resolve;
    setTimeout(resolve, 3000);
  });
  notice(text, passing);
}

/**
 * Covers the screen as long as something is on its way that nobody may change meanwhile; the back button does not uncover it.
 * Answers with what came of it.
 */
export async function covering<T>(text: string, going: Promise<T>): Promise<T> {
  const element = document.createElement('dialog');
  element.className = 'message';
  render(html`<p role="status">${text}</p>`, element);
  element.addEventListener('close', () => element.isConnected && element.showModal());
  document.body.append(element);
  element.showModal();
  return going.finally(() => element.remove());
}

const question = (text: string, title: string, no: string, answers: string[], looks = ''): Promise<string> =>
  dialog(
    'message warning',
    (close) => html`
      ${icon(icons.warning)} ${words(title, text)}
      <div class="choices">
        <button type="button" @click=${() => close()}>${no}</button>
        ${answers.map((answer) => {
          const main = answer === answers.at(-1) ? 'primary' : '';
          return html`<button type="button" class="${main} ${looks}" @click=${() => close(answer)}>${answer}</button>`;
        })}
      </div>`,
  );

/** Asks what is to be done: the chosen answer, or an empty one. The last is what most will want. */
export const askWhich = (text: string, title: string, ...answers: string[]): Promise<string> =>
  question(text, title, 'Cancelar', answers);

export const ask = async (text: string, title = 'Aviso', yes = 'Aceptar', no = 'Cancelar'): Promise<boolean> =>
  (await question(text, title, no, [yes])) === yes;

/** The same before something goes that nobody brings back: the answer looks like it. */
export const askToLose = async (text: string, title = 'Aviso', yes = 'Aceptar', no = 'Cancelar'): Promise<boolean> =>
  (await question(text, title, no, [yes], 'destroys')) === yes;

/** Has a text filled in. Answers with nothing when the worker changes their mind; it may be empty. */
async function filledIn(title: string, label: string, input: TemplateResult, yes: string): Promise<string | undefined> {
  let answer: string | undefined;
  await dialog(
    'message',
    (close) => html`
      ${words(title, '')}
      <form
        novalidate
        @submit=${(event: SubmitEvent) => {
          event.preventDefault();
          answer = (event.target as HTMLFormElement).answer.value;
          close();
        }}
      >
        <div class="field">
          <label for="answer">${label}</label>
          ${input}
        </div>
        <div class="choices">
          <button type="button" @click=${() => close()}>Cancelar</button>
          <button type="submit" class="primary">${yes}</button>
        </div>
      </form>`,
  );
  return answer;
}

/** Asks for one text: a password, say. */
export const askFor = (label: string, title: string, type: 'text' | 'password' | 'email' = 'text', known = '') =>
  filledIn(title, label, html`<input id="answer" type=${type} autocomplete="off" autofocus .value=${known} />`, 'OK');

/** Has a text corrected. */
export const correct = (label: string, title: string, text: string) =>
  filledIn(title, label, html`<textarea id="answer" rows="4" autofocus .value=${text}></textarea>`, 'Guardar');

/** The database's own words, without the statement and its values that the query builder puts around them. */
export function reason(error: unknown): string {
  const cause = error instanceof Error && error.cause instanceof Error ? error.cause : error;
  return cause instanceof Error ? cause.message : String(cause);
}
