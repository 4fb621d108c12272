import type { Drawing, OpenPage } from './page';

/** One input: its label, the column that keeps what it holds, and how it looks. */
export interface Input<C extends string = string> {
  label: string;
  column: C;
  /** Shown only, never written. */
  readonly?: boolean;
  /** Its answer is short: it takes half a line, and the next such input the other half. */
  half?: true;
  /** Whether it keeps what it holds when a row was added, for the next one. */
  stays?: boolean | ((value: string) => boolean);
  /** Whether it only says what a new row is about. */
  names?: true;
  /** What an empty input leaves in the column: a text, without letters as a rule, the code of no choice, or no value. */
  empty: string | 0 | null;
  /** Whether the page's other values ask for it. When they no longer do, what it holds is not stored. */
  asked?(values: OpenPage['values']): boolean;
  /** What of an entered text counts. */
  clean?(text: string): string;
  /** How that is stored, where the worker goes on seeing it as they typed it. */
  storedAs?(text: string): string;
  /** Why what it holds cannot be so, as the text to say. */
  refuses?(value: string): string | false;
  /** What its entry fills, besides being stored: a save waits for that. */
  starts?(page: OpenPage, value: string): unknown;
  /** Where its entry leads, or what it asks the worker or a server: nothing waits for that. */
  opens?(page: OpenPage, value: string): unknown;
  /** The words for a stored code. */
  words?(code: string): string;
  /** What it offers, read each time the page comes into view. */
  load?(page: OpenPage, id: string): Promise<unknown>;
  draw(id: string, page: OpenPage, offered?: unknown): Drawing;
}
