import { html } from 'lit-html';
import { icon, icons } from './icons';
import type { Drawing } from './page';

/** The fold above has closed and moved this one away from the finger. */
const intoView = ({ target }: Event) => {
  const fold = target as HTMLDetailsElement;
  if (fold.open) fold.scrollIntoView();
};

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
