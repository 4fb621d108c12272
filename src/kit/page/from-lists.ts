import { html } from 'lit-html';
import { whenArrived } from '../../platform/catalogues';
import { reason } from './dialogs';
import { deafen } from './hasty';
import { type AnyBlock, group, type OpenPage } from './page';

const taking = new WeakSet<OpenPage>();

/** A page that shows downloaded lists reads them again when one arrives: at the first start they may still be on their way. */
export function takesLists(page: OpenPage) {
  if (taking.has(page)) return;
  taking.add(page);
  async function take() {
    const content = page.element.querySelector<HTMLElement>('.content');
    const before = content?.scrollHeight;
    await page.reload();
    // Nobody means what a longer list has pushed under their finger.
    if (content?.scrollHeight !== before) deafen(content!);
  }
  whenArrived(take, page.signal);
}

/** Blocks that show downloaded lists. While one of these is on its way they say so, and they take it when it arrives. */
export const fromLists = (...blocks: AnyBlock[]): AnyBlock => {
  const all = group(...blocks);
  return {
    ...all,
    open: takesLists,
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
