import { html, nothing, render, type TemplateResult } from 'lit-html';
import { store } from '../platform/store';
import { icon, icons } from './icons';
import { nameLastKey, typedToTheEnd } from './keyboard';

export type Drawing = TemplateResult | typeof nothing | string | Drawing[];

/** A piece of a page: it reads what it shows each time the page comes into view, and draws itself. */
export interface Block<Data = unknown> {
  /** Once, when the page opens: what is to run beside it. */
  open?(page: OpenPage): void;
  load?(page: OpenPage): Data | Promise<Data>;
  draw(page: OpenPage, data: Data): Drawing;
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

/** What a button does. It gets the page that it stands on. */
export type Operation = (page: OpenPage) => unknown;

export interface OpenPage {
  /** The key of the report being filled. */
  readonly report: number;
  readonly element: HTMLElement;
  /** Aborted when the page is left: whatever the page starts ends with it. */
  readonly signal: AbortSignal;
  /** What the inputs hold, by element id. */
  readonly values: Record<string, string>;
  /** Puts a stored value into an input, unless the worker has changed it since. */
  show(id: string, value: unknown): void;
  /** Takes what the worker is typing, letter by letter. */
  type(id: string, value: string): void;
  /** Takes what the worker has typed to the end, chosen or photographed. */
  enter(id: string, value: string): void;
  /** Whether the input holds something that is not stored yet. */
  isChanged(id: string): boolean;
  /** What these inputs hold is stored: from now on they show what is stored. */
  settle(ids: string[]): void;
  load(block: AnyBlock): Promise<void>;
  draw(block: AnyBlock): Drawing;
  redraw(): void;
  /** Reads and draws everything again. */
  reload(): Promise<void>;
}

export const page = (title: string, ...blocks: AnyBlock[]): Page => ({ title, blocks });

/** Several blocks as one. */
export const group = (...blocks: AnyBlock[]): AnyBlock => ({
  load: (page) => Promise.all(blocks.map(page.load)),
  draw: (page) => blocks.map(page.draw),
});

/** Blocks that show only while something holds: an answer, or who the worker is. */
export const onlyIf = (holds: (page: OpenPage) => boolean, ...blocks: AnyBlock[]): AnyBlock => {
  const all = group(...blocks);
  return { ...all, draw: (page, data) => (holds(page) ? all.draw(page, data) : nothing) };
};

/** Whichever block fits, chosen each time the page comes into view. */
export const fitting = (choose: (page: OpenPage) => AnyBlock | Promise<AnyBlock>): AnyBlock => ({
  async load(page) {
    const block = await choose(page);
    return { block, data: await block.load?.(page) };
  },
  draw: (page, { block, data }) => block.draw(page, data),
});

/** Inputs side by side. */
export const beside = (block: AnyBlock): AnyBlock => ({
  ...block,
  draw: (page, data) => html`<div class="beside">${block.draw(page, data)}</div>`,
});

/** What happens once when the page opens, without showing anything of its own. */
export const opening = (then: (page: OpenPage) => void): AnyBlock => ({ open: then, draw: () => nothing });

/** What happens each time the page comes into view, without showing anything of its own. */
export const viewing = (then: (page: OpenPage) => unknown): AnyBlock => ({ load: then, draw: () => nothing });

/** Opens a page in an element, once everything that it shows has been read, so that nothing jumps. */
export async function openPage({ title, blocks, bar, tools }: Page, element: HTMLElement, back: () => void) {
  const left = new AbortController();
  const data = new Map<AnyBlock, unknown>();
  const changed = new Set<string>();
  /** Nothing is drawn before everything was read once. */
  let due = true;

  function take(id: string, value: string) {
    changed.add(id);
    page.values[id] = value;
    page.redraw();
  }

  const page: OpenPage = {
    element,
    report: Number(store.read('IdCedula')),
    signal: left.signal,
    values: {},
    show(id, value) {
      if (!changed.has(id)) page.values[id] = value == null ? '' : String(value);
    },
    type: take,
    enter: take,
    isChanged: (id) => changed.has(id),
    settle(ids) {
      for (const id of ids) changed.delete(id);
    },
    async load(block) {
      if (!data.has(block)) block.open?.(page);
      data.set(block, await block.load?.(page));
    },
    draw: (block) => block.draw(page, data.get(block)),
    redraw() {
      if (due) return;
      due = true;
      queueMicrotask(draw);
    },
    async reload() {
      await Promise.all([bar, tools, ...blocks].map((block) => block && page.load(block)));
      draw();
    },
  };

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
        <main class="content" @focusin=${nameLastKey} @keydown=${typedToTheEnd}>${blocks.map(page.draw)}</main>`,
      element,
    );
  }

  const leave = () => left.abort();
  await page.reload().catch((error) => {
    leave();
    throw error;
  });
  return { page, leave };
}
