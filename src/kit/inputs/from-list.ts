import { html } from 'lit-html';
import { whenArrived } from '../../platform/catalogues';
import { reason } from '../page/dialogs';
import { type Input, labelled } from './inputs';

/** An input that offers what a downloaded list holds. While that is on its way it says so, and it takes the list when it arrives. */
export const fromList = <C extends string>(input: Input<C>): Input<C> => ({
  ...input,
  load: (page) =>
    input.load!(page).catch((error: Error) => {
      whenArrived(page.reload, page.signal);
      return error;
    }),
  draw: (id, page, offered) =>
    offered instanceof Error
      ? labelled(id, input.label, html`<p class="none">${reason(offered)}</p>`)
      : input.draw(id, page, offered),
});
