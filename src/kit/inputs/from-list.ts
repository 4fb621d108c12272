import { html } from 'lit-html';
import { reason } from '../page/dialogs';
import { takesLists } from '../page/from-lists';
import { type Input, labelled } from './inputs';

/** An input that offers what a downloaded list holds. It says so while that is on its way, and takes it when it arrives. */
export const fromList = <C extends string>(input: Input<C>): Input<C> => ({
  ...input,
  load: (page, id) =>
    input.load!(page, id).catch((error: Error) => {
      takesLists(page);
      return error;
    }),
  draw: (id, page, offered) =>
    offered instanceof Error
      ? labelled(id, input.label, html`<p class="none" id=${id}>${reason(offered)}</p>`)
      : input.draw(id, page, offered),
});
