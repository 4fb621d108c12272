import { html } from 'lit-html';
import { onItsWay, whenArrived } from '../../platform/catalogues';
import { reason } from './dialogs';
import { deafen } from './hasty';
import { type AnyBlock, type Block, group, type OpenPage } from './page';

const taking = new WeakSet<OpenPage>();

/** A page that shows downloaded lists reads them again when one arrives: at the first start they may still be on their way. */
export function takesLists(page: OpenPage) {
  if (taking.has(page)) return;
  taking.add(page);
  async function take() {
    const places = () =>
      [...page.element.querySelectorAll<HTMLElement>('.content > *')].map((block) => block.offsetTop);
    const before = places().join();
    await page.reload();
    // Nobody means what a list has pushed under their finger.
    if (places().join() !== before) deafen(page.element.querySelector<HTMLElement>('.content')!);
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

/** Says below it which of these lists, by what they hold, is not among what is offered yet. */
export const toCome = (lists: Record<string, () => Promise<unknown>>): Block<string | undefined> => ({
  open: takesLists,
  async load() {
    const all = Object.entries(lists).map(([what, list]) =>
      list().then(
        () => [],
        () => `Falta ${what}. ${onItsWay()}`,
      ),
    );
    return (await Promise.all(all)).flat()[0];
  },
  draw: (_, lacks) => html`<p class="none">${lacks}</p>`,
});
