import { html } from 'lit-html';
import { whenArrived } from '../../platform/catalogues';
import { reason } from './dialogs';
import { type AnyBlock, group } from './page';

/** Blocks that show downloaded lists. While one of these is on its way they say so, and they take it when it arrives. */
export const fromLists = (...blocks: AnyBlock[]): AnyBlock => {
  const all = group(...blocks);
  return {
    ...all,
    open: (page) => whenArrived(page.reload, page.signal),
    load: async (page) => {
      try {
        await all.load!(page);
      } catch (error) {
        return reason(error);
      }
    },
    draw: (page, lacking) => (lacking ? html`<p class="none">${lacking}</p>` : all.draw(page, undefined)),
  };
};
