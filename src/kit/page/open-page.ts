import { html, nothing, render } from 'lit-html';
import type { InHand } from '../data/rows';
import { aboutIn } from './address';
import { type Unsaved, unsaved } from './drafts';
import { icon, icons } from './icons';
import { focused, selectZero, typedToTheEnd } from './keyboard';
import { type AnyBlock, isSave, type OpenPage, type Page, within } from './page';
import { openValues } from './values';

interface Opened {
  element: HTMLElement;
  hand: InHand;
  /** The page's address; without one nothing is kept of what is entered there. */
  address: string;
  /** By which names the worker came there. */
  road: string;
  /** What stands at the end of its top bar where it has nothing of its own there. */
  tools: AnyBlock;
  back(): void;
}

/** Opens a page in an element, once everything that it shows has been read, so that nothing jumps. */
export async function openPage(definition: Page, { element, hand, address, road, back, ...usual }: Opened) {
  const { title, blocks, bar, tools = usual.tools } = definition;
  const parts = within(blocks);
  const saves = parts.flatMap(({ operation }) => (isSave(operation) ? operation : []));
  /** What belongs to an answer that was taken back. */
  const unaskedFor = () => parts.flatMap((block) => (block.asked?.(page) === false ? within(block.blocks ?? []) : []));
  const leaving = new AbortController();
  const data = new WeakMap<AnyBlock, unknown>();
  /** What each block began to read last: an earlier reading that ends later is outdated. */
  const latest = new WeakMap<AnyBlock, unknown>();
  const held = openValues(hand, address, road, () => page);
  const missing = new Map<string, { value: string; waits: boolean; lacks: () => string[] }>();
  /** Nothing is drawn before everything was read once. */
  let due = true;

  const page: OpenPage & { left: Unsaved[] } = {
    ...held.entries,
    ...hand,
    definition,
    element,
    left: [],
    about: aboutIn(address),
    signal: leaving.signal,
    asks(id) {
      const unasked = new Set(unaskedFor());
      const own = unasked.size ? parts.filter(({ inputs }) => inputs && id in inputs) : [];
      return !(own.length && own.every((form) => unasked.has(form))) && held.asks(id);
    },
    saves,
    withdrawn: () => unaskedFor().flatMap(({ lists }) => lists ?? []),
    reveal(what) {
      const lacks = typeof what === 'function' ? what : () => what;
      const ids = lacks();
      for (const id of ids) missing.set(id, { value: page.values[id] ?? '', waits: page.isChanged(id), lacks });
      const [first] = ids;
      if (!first) return;
      for (const block of parts) block.reveals?.(page, first);
      draw();
      const control = controlOf(first);
      const fold = control?.closest('details');
      if (fold) fold.open = true;
      control?.scrollIntoView({ block: 'center' });
      if (control?.matches('textarea, input:not([type=radio], [type=checkbox])')) control.focus();
    },
    accept(ids) {
      for (const id of ids) missing.delete(id);
    },
    async load(block) {
      if (!data.has(block)) block.open?.(page);
      page.knows(block);
      const reading = block.load?.(page);
      latest.set(block, reading);
      const read = await reading;
      if (latest.get(block) === reading || !data.has(block)) data.set(block, read);
    },
    draw: (block) => block.draw(page, data.get(block)),
    redraw() {
      if (due) return;
      due = true;
      queueMicrotask(draw);
    },
    reload() {
      held.forget();
      return page.renew();
    },
    async renew() {
      held.renew();
      const all = [bar, tools, ...blocks].map((block) => block && page.load(block));
      // The home page opens whatever the database says.
      [page.left] = await Promise.all([address ? unsaved(hand.report, hand.machine) : [], ...all]);
      draw();
    },
  };

  function controlOf(id: string) {
    // Some are named as what lists say, quotes included.
    const name = CSS.escape(id);
    const find = (control: string) => element.querySelector<HTMLElement>(control);
    // Whoever chose another one than those of the list still has to type it.
    const typed = find(`[data-typed=${name}] :is(input, textarea)`);
    // What only a search fills in has no control of its own.
    return typed ?? find(`#${name}, [data-input=${name}]`) ?? find(`[data-fills~=${name}]`);
  }

  /**
   * What a refusal named is marked until it holds something else, or until what waited there is stored. While another answer makes
   * it needless it is only left out: that answer may be taken back.
   */
  function mark() {
    // Tabs share their elements: what was marked on one may stand for another input by now.
    for (const marked of element.querySelectorAll('[aria-invalid], [data-missing]')) {
      marked.removeAttribute('aria-invalid');
      marked.removeAttribute('data-missing');
    }
    for (const [id, { value, waits, lacks }] of missing) {
      const isStored = value && waits && !page.isChanged(id);
      if ((page.values[id] ?? '') !== value || isStored) {
        missing.delete(id);
        continue;
      }
      if (!lacks().includes(id)) continue;
      const control = controlOf(id);
      control?.setAttribute('aria-invalid', 'true');
      control?.closest('.field, .tick')?.setAttribute('data-missing', '');
    }
  }

  function draw() {
    due = false;
    if (leaving.signal.aborted) return;
    render(
      html`
        <header class="bar">
          ${
            bar
              ? page.draw(bar)
              : html`
                  <button type="button" class="bar-button" aria-label="Regresar" @click=${back}>${icon(icons.back)}</button>
                  <h1>${title}</h1>`
          }
          ${tools ? page.draw(tools) : nothing}
        </header>
        <main class="content" @focusin=${focused} @click=${selectZero} @keydown=${typedToTheEnd}>
          ${blocks.map(page.draw)}
        </main>`,
      element,
    );
    mark();
    held.drawn();
  }

  // A phone that is short of memory throws the application away while its camera is open.
  addEventListener('visibilitychange', () => document.hidden && held.write(), { signal: leaving.signal });
  addEventListener('pagehide', held.note, { signal: leaving.signal });
  if (address) await held.read();
  await page.reload().catch((error) => {
    leaving.abort();
    throw error;
  });
  held.goOn();
  const leave = () => {
    held.leave();
    leaving.abort();
  };
  return { page, leave, atRest: held.atRest };
}
