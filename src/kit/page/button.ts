import { html, nothing } from 'lit-html';
import { dateTime } from '../data/dates';
import type { About } from './address';
import { reason, say } from './dialogs';
import { ignoreSecondTap } from './hasty';
import { icon, icons } from './icons';
import { type AnyBlock, type Drawing, group, isSave, type OpenPage, type Operation, type Page } from './page';
import { go } from './router';
import { holdsUnsaved, unsavedMark, unsavedWords } from './unsaved';

const running = new WeakSet<OpenPage>();
/** When the worker tapped for what runs now: questions may follow before anything is stored. */
let tapped: Date | undefined;
export const tapTime = (as = dateTime): string => as(tapped);

/** Runs an operation. What fails is always said, and the page keeps what was typed. */
export async function attempt(page: OpenPage, operation: Operation) {
  try {
    await operation(page);
  } catch (error) {
    say('error', reason(error), 'Error al guardar');
  }
}

/**
 * Runs what a button stands for, once nothing is under way on its page any more. One at a time: a second tap while one runs does
 * nothing, nor does a hasty one after it.
 */
export async function run(page: OpenPage, operation: Operation) {
  if (running.has(page)) return;
  running.add(page);
  tapped = new Date();
  page.redraw();
  const underWay = page.started();
  // Without need nothing is awaited: a camera opens only in the turn of the tap itself.
  if (underWay) await underWay;
  await attempt(page, operation);
  running.delete(page);
  tapped = undefined;
  page.redraw();
  ignoreSecondTap();
}

/** A page's main button, or one that stands behind it; it has an element id where other software knows it by that. */
export const button = (
  text: string,
  operation: Operation,
  rank: 'primary' | 'secondary' | 'destroys' = 'primary',
  id?: string,
): AnyBlock => ({
  operation,
  load(page) {
    if (isSave(operation)) for (const form of operation.forms) page.knows(form, true);
  },
  draw: (page) => html`
    <button type="button" id=${id ?? nothing} class="${rank} wide" aria-busy=${running.has(page)} @click=${() => run(page, operation)}>
      ${text}
    </button>`,
});

/** What else can be done with a line of a list: its picture, and the words for it. */
export const lineButton = (
  page: OpenPage,
  text: string,
  picture: string,
  operation: Operation,
  waits = false,
): Drawing =>
  html`${unsavedMark(waits)}<button
    type="button"
    class="edit"
    aria-label=${text}
    aria-description=${unsavedWords(waits)}
    @click=${() => run(page, operation)}
  >${icon(picture)}</button>`;

/** The same where that is a page, which may hold something unsaved of this line. */
export const lineLink = (page: OpenPage, text: string, picture: string, to: Page, about: About): Drawing =>
  lineButton(page, text, picture, () => go(to, about), holdsUnsaved(page, to, about));

/** Buttons that choose between ways to go on: rows, none of which is the main one. */
export const ways = (...choices: AnyBlock[]): AnyBlock => {
  const all = group(...choices);
  return { ...all, draw: (page, data) => html`<nav class="ways">${all.draw(page, data)}</nav>` };
};

/** A row that leads on, and tells whether something unsaved lies there. */
export const rowButton = (says: Drawing, waits: boolean, operation: () => unknown, picture?: string): Drawing => html`
  <button type="button" class="row" aria-description=${unsavedWords(waits)} @click=${operation}>
    <span>${says}${unsavedMark(waits)}</span> ${picture ? icon(picture) : nothing}
  </button>`;

/** The same to another page. */
export const link = (text: string, to: Page): AnyBlock => ({
  draw: (page) => rowButton(text, holdsUnsaved(page, to), () => go(to), icons.chevron),
});

/** A fixed text, line by line. */
export const lines = (...texts: string[]): AnyBlock => ({
  draw: () => html`<div class="said">${texts.map((text) => html`<p>${text}</p>`)}</div>`,
});

/** What nobody may overlook. */
export const caution = (text: string): AnyBlock => ({ draw: () => html`<p class="caution">${text}</p>` });

export const heading = (text: string | ((page: OpenPage) => string)): AnyBlock => ({
  draw: (page) => html`<h2>${typeof text === 'string' ? text : text(page)}</h2>`,
});
