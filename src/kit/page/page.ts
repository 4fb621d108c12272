import { html, nothing, type TemplateResult } from 'lit-html';
import type { Mark } from '../data/report';
import type { InHand, Listed } from '../data/rows';
import type { Unsaved } from './drafts';
import type { Input } from './input';
import type { Storing } from './values';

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

/** What a page knows of a form: what it asks for, and what stores that. */
export type Form = Pick<AnyBlock, 'inputs' | 'write' | 'adds' | 'atOnce'>;

export interface Page {
  title: string;
  blocks: AnyBlock[];
  /** What the back button does here, where it is not one page back. */
  back?: Operation;
  /** What stands in the top bar instead of the way back and the title. */
  bar?: AnyBlock;
  /** What stands at the end of the top bar. */
  tools?: AnyBlock;
  /** Whether what was taken in hand here is still to be worked on, where the report itself need not be open. */
  isOpen?: Mark;
}

/** What a worker finds under a name: a page, or what opens it when the rest of the report allows that. */
export interface Lead {
  label: string;
  opens: Page | Operation;
  done?: Mark;
}

/** What a button does. It gets the page that it stands on. */
export type Operation = (page: OpenPage) => unknown;

/** A save says what it stores, so that its page knows that even where it shows something else. */
export interface Save extends Operation {
  forms: Form[];
  /** It ends the report: what waits for that is no unsaved work. */
  ends?: true;
  /** Whether there is a line that was begun before the page is left by another button, and what stores it then. */
  begun(page: OpenPage): boolean;
  inPassing(page: OpenPage): Promise<boolean>;
  /** The inputs for which it would refuse now. */
  lacks(page: OpenPage): string[];
}

export const isSave = (operation?: Operation): operation is Save => operation !== undefined && 'forms' in operation;

export interface OpenPage extends InHand {
  /** Where the report, or the machine in hand, had something unsaved when the page came into view. */
  readonly left: Unsaved[];
  /** What the page was opened for, as it was told. */
  readonly about: Readonly<Record<string, string>>;
  /** What the inputs hold, by element id. */
  readonly values: Record<string, string>;
  /** Puts a value into an input, unless the worker has changed it since; the report's own row may hold it already. */
  show(id: string, value: unknown, inRow?: boolean): void;
  /** Takes what was typed to the end, chosen, photographed, or set by another input. What that starts happens. */
  enter(id: string, value: string): void;
  /** Keeps what the application itself knows beside the inputs: the phone's position, or the tab in view. */
  note(id: string, value: string): void;
  /** Whether the worker has entered something there that is not stored yet. */
  isChanged(id: string): boolean;
  /** Whether the other answers ask for this input. */
  asks(id: string): boolean;
  /**
   * Marks what is missing until it is filled, and brings the first of it into view. Where another answer may make it needless, a
   * function tells what is missing now.
   */
  reveal(missing: string[] | (() => string[])): void;
  /** These inputs will do as they are: another answer may have taken the place of what was missing there. */
  accept(ids: string[]): void;
  load(block: AnyBlock): Promise<void>;
  draw(block: AnyBlock): Drawing;
  redraw(): void;
  /** Reads and draws everything again. */
  reload(): Promise<void>;
  /** The same after a save of its own: the photos that it holds need not be read. */
  renew(): Promise<void>;
  /**
   * Stores what some inputs hold, in one transaction; then they are no drafts any more. What is written is only worked out when all
   * that was stored before is there. Answers whether there was something.
   */
  store(prepare: () => Storing | undefined): Promise<boolean>;
  /** What these inputs hold was stored in another way: from now on they show what is stored. */
  settle(ids: string[]): void;
  /**
   * These inputs are about another row from now on: what was entered for the last one waits there. The page then reads what the row
   * holds.
   */
  turnTo(ids: string[], row: string): void;
  /** The rows for which something waits in these inputs. */
  begunRows(ids: string[]): string[];
  readonly element: HTMLElement;
  /** Aborted when the page is left: whatever the page starts ends with it. */
  readonly signal: AbortSignal;

  // What inputs, forms and saves ask of it.

  readonly definition: Page;
  /** Takes what the worker is typing, letter by letter. */
  type(id: string, value: string): void;
  /** A form makes itself known; one that is only saved here stands behind the one that is shown. */
  knows(form: Form, behind?: boolean): void;
  /** What the input's row holds, as far as the page has shown it. */
  stored(id: string): string;
  /** Whether the input holds the photo that its row holds: it need not be read again, nor written. */
  hasStoredPhoto(id: string): boolean;
  /** Whether the worker has begun a row: one of its inputs holds something that was entered for it. */
  isBegun(form: Form): boolean;
  /**
   * Something that the worker has begun is under way: a photo is read, an entry fills another input. A save, the next tap on a
   * button and whoever leaves wait for it, and so does the input's element, if it is told which.
   */
  start(work: () => unknown, id?: string): void;
  /** Whether something for that input is under way. */
  isComing(id: string): boolean;
  /** Ends when nothing is under way any more; without an answer nothing is. */
  started(): Promise<unknown> | undefined;
  /** Stores what was entered, once nothing is under way any more; whoever leaves waits for it. */
  save<T>(work: () => Promise<T>): Promise<T>;
  /** The saves that stand on the page. */
  readonly saves: Save[];
  /** The lists that no answer asks for any more. */
  withdrawn(): Listed[];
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
 * next save of the page removes their rows, after a question, unless it only adds a row elsewhere.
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
