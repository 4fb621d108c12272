import { html, nothing } from 'lit-html';
import { UNSAVED } from './drafts';
import { icon, icons } from './icons';
import { keepInView, lastInView } from './in-view';
import type { Drawing, OpenPage } from './page';

/** The fold above has closed and moved this one away from the finger. What is whole in view stays, with what stands above it. */
const intoView = ({ target }: Event) => {
  const fold = target as HTMLDetailsElement;
  if (!fold.open) return;
  const { top, bottom } = fold.getBoundingClientRect();
  const view = fold.closest('.content')!.getBoundingClientRect();
  if (top < view.top || bottom > view.bottom) fold.scrollIntoView();
};

const foldsIn = (page: Element) => [...page.querySelectorAll<HTMLDetailsElement>('.folds details')];

/** Which fold of the page is open, in the history. */
const OPEN = 'fold';

function toggled(event: Event) {
  const fold = event.target as HTMLDetailsElement;
  const place = foldsIn(fold.closest('.page')!).indexOf(fold);
  if (fold.open || lastInView(OPEN) === place) {
    keepInView(OPEN, fold.open ? place : undefined);
  }
  intoView(event);
}

/** After a restart the worker finds open what they had in hand, also where the camera took all memory before there was a photo. */
export function reopen(page: Element) {
  const fold = foldsIn(page)[lastInView(OPEN)];
  if (fold) fold.open = true;
}

/** One thing is filled: the next open one takes its place. */
export function openNext({ element }: OpenPage) {
  const folds = foldsIn(element);
  const filled = folds.findIndex(({ open }) => open);
  const next = folds.slice(filled + 1).find((fold) => !fold.querySelector('summary .done'));
  if (next) next.open = true;
}

interface Fold {
  title: string;
  /** How it stands, below its title. */
  says: string;
  done: boolean;
  /** Whether it holds something unsaved that it doesn't show now. */
  waits?: boolean;
}

const summary = (number: number, { title, says, done, waits }: Fold): Drawing => [
  html`<span class=${done ? 'done' : ''}>${done ? icon(icons.check) : number}</span>`,
  html`<span>${title}<small>${says}</small>${waits ? html`<small class="unsaved">${UNSAVED}</small>` : nothing}</span>`,
];

/** One of many things to fill, by its number until it is done: a tap opens it and closes the one that was open. */
export const fold = (number: number, stands: Fold, content: Drawing): Drawing => html`
  <details name="fold" @toggle=${toggled}>
    <summary>${summary(number, stands)}</summary>
    ${content}
  </details>`;

/** The same on a page that works on one of them at a time: `choose` tells it which, and only that one has content. */
export const choosable = (number: number, stands: Fold, choose: () => void, content?: Drawing): Drawing => html`
  <details ?open=${Boolean(content)} @toggle=${intoView}>
    <summary
      @click=${(event: Event) => {
        event.preventDefault();
        choose();
      }}
    >${summary(number, stands)}</summary>
    ${content ?? nothing}
  </details>`;
