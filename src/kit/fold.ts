import { html } from 'lit-html';
import { icon, icons } from './icons';
import type { Drawing, OpenPage } from './page';

/** The fold above has closed and moved this one away from the finger. */
const intoView = ({ target }: Event) => {
  const fold = target as HTMLDetailsElement;
  if (fold.open) fold.scrollIntoView();
};

/** One thing is filled: the next open one takes its place. */
export function openNext({ element }: OpenPage) {
  const folds = [...element.querySelectorAll<HTMLDetailsElement>('.folds details')];
  const filled = folds.findIndex(({ open }) => open);
  const next = folds.slice(filled + 1).find((fold) => !fold.querySelector('summary .done'));
  if (next) next.open = true;
}

interface Fold {
  title: string;
  /** How it stands, below its title. */
  says: string;
  done: boolean;
}

/** One of many things to fill, by its number until it is done: a tap opens it and closes the one that was open. */
export const fold = (number: number, { title, says, done }: Fold, content: Drawing): Drawing => html`
  <details name="fold" @toggle=${intoView}>
    <summary>
      <span class=${done ? 'done' : ''}>${done ? icon(icons.check) : number}</span>
      <span>${title}<small>${says}</small></span>
    </summary>
    ${content}
  </details>`;
