import { html, nothing, render, type TemplateResult } from 'lit-html';
import type { Listed } from '../data/rows';
import { inWork } from '../data/working';
import { aboutIn } from './address';
import { icon, icons } from './icons';
import type { Input } from './input';
import { nameLastKey, selectZero, typedToTheEnd } from './keyboard';
import { openValues, type Storing } from './values';

export type Drawing = TemplateResult | typeof nothing | string | Drawing[];

/** A piece of a page: it reads what it shows each time the page comes into view, and draws itself. */
export interface Block<Data = unknown> {
  /** Once, when the page opens: what is to run beside it. */
  open?(page: OpenPage): void;
  load?(page: OpenPage): Data | Promise<Data>;
  draw(page: OpenPage, data: Data): Drawing;
  /** What it asks for, by element id. */
  inputs?: Record<string, Input>;
  /** What keeps its inputs: they are drafts until then. */
  write?: unknown;
  /** Each save adds a row: an input that is empty waits for nothing. */
  adds?: boolean;
  /** Stores what was entered as soon as it is there. */
  atOnce?: Operation;
  /** What it is made of, and whether an answer asks for that. */
  blocks?: AnyBlock[];
  asked?(page: OpenPage): boolean;
  /** The sections to which it leads, in their order. */
  leads?: Lead[];
  /** The rows that it lists. */
  lists?: Listed;
  /** What its button does. */
  operation?: Operation;
  /** Brings one of its inputs into view. */
  reveals?(page: OpenPage, id: string): void;
}

// biome-ignore lint/suspicious/noExplicitAny: a page holds blocks of every kind of data
export type AnyBlock = Block<any>;

export interface Page {
  title: string;
  blocks: AnyBlock[];
  /** What the back button does here, where it is not one page back. */
  back?: Operation;
  /** What stands in the top bar instead of the way back and the title. */
  bar?: AnyBlock;
  /** What stands at the end of the top bar. */
  tools?: AnyBlock;
}

/** What a worker finds under a name: a page, or what opens it when the rest of the report allows that. */
export interface Lead {
  label: string;
  opens: Page | Operation;
}

/** What a button does. It gets the page that it stands on. */
export type Operation = (page: OpenPage) => unknown;

/** A save says what it stores, so that its page knows that even where it shows something else. */
export interface Save extends Operation {
  forms: Pick<AnyBlock, 'inputs' | 'write' | 'adds'>[];
  /** It ends the report: what waits for that is no unsaved work. */
  ends?: true;
  /** Whether there is a line that was begun before the page is left by another button, and what stores it then. */
  begun(page: OpenPage): boolean;
  inPassing(page: OpenPage): Promise<boolean>;
  /** The inputs for which it would refuse now. */
  lacks(page: OpenPage): string[];
}

export interface OpenPage {
  readonly definition: Page;
  /** The key of the report being filled. */
  readonly report: number;
  /** What the page was opened for, as it was told. */
  readonly about: Readonly<Record<string, string>>;
  readonly element: HTMLElement;
  /** Aborted when the page is left: whatever the page starts ends with it. */
  readonly signal: AbortSignal;
  /** What the inputs hold, by element id. */
  readonly values: Record<string, string>;
  /** Puts a value into an input, unless the worker has changed it since; the report's own row may hold it already. */
  show(id: string, value: unknown, inRow?: boolean): void;
  /** Keeps what the application itself knows beside the inputs: the phone's position, or the tab in view. */
  note(id: string, value: string): void;
  /** Takes what the worker is typing, letter by letter. */
  type(id: string, value: string): void;
  /** Takes what was typed to the end, chosen, photographed, or set by another input. What that starts happens. */
  enter(id: string, value: string): void;
  /** Whether the worker has entered something there that is not stored yet. */
  isChanged(id: string): boolean;
  /** Whether they have begun a row: one of its inputs holds something that was entered for it. */
  isBegun(form: Pick<AnyBlock, 'inputs'>): boolean;
  /** What the input's row holds, as far as the page has shown it. */
  stored(id: string): string;
  /** Whether the other answers ask for this input. */
  asks(id: string): boolean;
  /** Whether the input holds the photo that its row holds: it need not be read again, nor written. */
  hasStoredPhoto(id: string): boolean;
  /**
   * Stores what some inputs hold, in one transaction; then they are no drafts any more. What is written is only worked out when all
   * that was stored before is there. Answers whether there was something.
   */
  store(prepare: () => Storing | undefined): Promise<boolean>;
  /** Once all is done that the last entries have started. */
  started(): Promise<unknown>;
  /** What these inputs hold was stored in another way: from now on they show what is stored. */
  settle(ids: string[]): void;
  /** Marks what is missing until it is filled, and brings the first of it into view. */
  reveal(ids: string[]): void;
  /** The saves that stand on the page. */
  saves(): Save[];
  /** The lists that no answer asks for any more. */
  withdrawn(): Listed[];
  /**
   * These inputs are about another row from now on: what was entered for the last one waits there. The page then reads what the row
   * holds.
   */
  turnTo(ids: string[], row: string): void;
  /** The rows for which something waits in these inputs. */
  begunRows(ids: string[]): string[];
  /** A form tells the page what it asks for; one that is only saved here stands behind the one that is shown. */
  knows(form: Pick<AnyBlock, 'inputs' | 'write' | 'adds' | 'atOnce'>, behind?: boolean): void;
  load(block: AnyBlock): Promise<void>;
  draw(block: AnyBlock): Drawing;
  redraw(): void;
  /** Reads and draws everything again. */
  reload(): Promise<void>;
  /** The same after a save of its own: the photos that it holds need not be read. */
  renew(): Promise<void>;
}

export const page = (title: string, ...blocks: AnyBlock[]): Page => ({ title, blocks });

/** Several blocks as one. */
export const group = (...blocks: AnyBlock[]): AnyBlock => ({
  blocks,
  load: (page) => Promise.all(blocks.map(page.load)),
  draw: (page) => blocks.map(page.draw),
});

/** Blocks that show only while something holds: an answer, or who the worker is. */
export const onlyIf = (holds: (page: OpenPage) => boolean, ...blocks: AnyBlock[]): AnyBlock => {
  const all = group(...blocks);
  return { ...all, draw: (page, data) => (holds(page) ? all.draw(page, data) : nothing) };
};

/**
 * Blocks that an answer asks for, with the rows that they list. When the answer is taken back they are only out of view; the
 * next save of the page removes their rows, after a question.
 */
export const under = (asked: (page: OpenPage) => boolean, ...blocks: AnyBlock[]): AnyBlock => ({
  ...onlyIf(asked, ...blocks),
  asked,
});

/** Whichever block fits, chosen each time the page comes into view. */
export const fitting = (choose: (page: OpenPage) => AnyBlock | Promise<AnyBlock>): AnyBlock => ({
  async load(page) {
    const block = await choose(page);
    await page.load(block);
    return block;
  },
  draw: (page, block) => page.draw(block),
});

/** Inputs side by side. */
export const beside = (...blocks: AnyBlock[]): AnyBlock => {
  const all = group(...blocks);
  return { ...all, draw: (page, data) => html`<div class="beside">${all.draw(page, data)}</div>` };
};

/** What happens once when the page opens, without showing anything of its own. */
export const opening = (then: (page: OpenPage) => void): AnyBlock => ({ open: then, draw: () => nothing });

/** What happens each time the page comes into view, without showing anything of its own. */
export const viewing = (then: (page: OpenPage) => unknown): AnyBlock => ({ load: then, draw: () => nothing });

/** Blocks with all that they are made of. */
export const within = (blocks: AnyBlock[]): AnyBlock[] =>
  blocks.flatMap((block) => [block, ...within(block.blocks ?? [])]);

function focused(event: FocusEvent) {
  nameLastKey(event);
  selectZero(event);
}

interface Opened {
  element: HTMLElement;
  /** The page's address; without one nothing is kept of what is entered there. */
  address: string;
  /** By which names the worker came there. */
  road: string;
  /** What stands at the end of its top bar where it has nothing of its own there. */
  tools: AnyBlock;
  back(): void;
}

/** Opens a page in an element, once everything that it shows has been read, so that nothing jumps. */
export async function openPage(definition: Page, { element, address, road, back, ...usual }: Opened) {
  const { title, blocks, bar, tools = usual.tools } = definition;
  const parts = within(blocks);
  const saves = parts.flatMap(({ operation }) => (operation && 'begun' in operation ? [operation as Save] : []));
  /** What belongs to an answer that was taken back. */
  const unaskedFor = () => parts.flatMap((block) => (block.asked?.(page) === false ? within(block.blocks ?? []) : []));
  const left = new AbortController();
  const data = new WeakMap<AnyBlock, unknown>();
  const report = inWork();
  const held = openValues(report, address, road, () => page);
  const missing = new Map<string, { value: string; waits: boolean }>();
  /** Nothing is drawn before everything was read once. */
  let due = true;

  const page: OpenPage = {
    ...held.entries,
    definition,
    element,
    report,
    about: aboutIn(address),
    signal: left.signal,
    asks(id) {
      const unasked = new Set(unaskedFor());
      const own = unasked.size ? parts.filter(({ inputs }) => inputs && id in inputs) : [];
      return !(own.length && own.every((form) => unasked.has(form))) && held.asks(id);
    },
    saves: () => saves,
    withdrawn: () => unaskedFor().flatMap(({ lists }) => lists ?? []),
    reveal(ids) {
      for (const id of ids) missing.set(id, { value: page.values[id] ?? '', waits: page.isChanged(id) });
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
    async load(block) {
      if (!data.has(block)) block.open?.(page);
      page.knows(block);
      data.set(block, await block.load?.(page));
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
      await Promise.all([bar, tools, ...blocks].map((block) => block && page.load(block)));
      draw();
    },
  };

  const controlOf = (id: string) => element.querySelector<HTMLElement>(`[id="${id}"], [data-input="${id}"]`);

  /** What a refusal named is marked until it holds something else, or until what waited there is stored. */
  function mark() {
    for (const [id, refused] of missing) {
      const control = controlOf(id);
      const isStored = refused.value && refused.waits && !page.isChanged(id);
      const lacks = (page.values[id] ?? '') === refused.value && !isStored;
      if (lacks) control?.setAttribute('aria-invalid', 'true');
      else control?.removeAttribute('aria-invalid');
      control?.closest('.field, .tick')?.toggleAttribute('data-missing', lacks);
      if (!lacks) missing.delete(id);
    }
  }

  function draw() {
    due = false;
    if (left.signal.aborted) return;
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
  addEventListener('visibilitychange', () => document.hidden && held.write(), { signal: left.signal });
  addEventListener('pagehide', held.note, { signal: left.signal });
  const leave = () => {
    held.leave();
    left.abort();
  };
  if (address) await held.read();
  await page.reload().catch((error) => {
    leave();
    throw error;
  });
  held.goOn();
  return { page, leave, atRest: held.atRest };
}
