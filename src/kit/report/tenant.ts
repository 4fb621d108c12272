import type { SQL } from 'drizzle-orm';
import type { SQLiteColumn } from 'drizzle-orm/sqlite-core';
import type { Owed } from '../data/owed';
import type { Table } from '../data/table';
import type { AnyBlock, Page } from '../page/page';
import type { Programme } from '../programme/programme';
import type { ReportType } from './type';

/** A button of the home page, or an entry of its side panel. */
export interface HomeEntry {
  id: string;
  text: string;
  /** A path of the icon collection. */
  picture: string;
  /** What it opens: a page, by itself or by its name, or whatever it does. */
  open: Page | string | (() => unknown);
  /** How many things wait behind it. */
  badge?: { id: string; count: () => Promise<number> };
}

/** A client company, as its folder declares it. */
export interface Tenant {
  /** What "Nueva Cédula" opens; without it there is no such button. */
  start?: HomeEntry['open'];
  types: ReportType[];
  /** The modules whose pages the application can open, each by its export's name. */
  pages: object[];
  /** Tables beside those of the report types. */
  tables?: Table[];
  /** The downloaded lists that its pages read; they may depend on who the worker is. */
  catalogues?: string[] | (() => string[]);
  /** What is refreshed together with them, in a way of its own. */
  refresh?(): Promise<unknown>;
  /** What goes when its workers themselves ask to synchronise, and never by itself: visits that were begun and not filled. */
  tidies?(): Promise<unknown>;
  /** What its workers see on the home page and in the side panel beside the common entries. */
  home?: HomeEntry[];
  panel?: HomeEntry[] | (() => HomeEntry[]);
  /** The common entries that its workers do not see. */
  hidden?: string[];
  /**
   * Its outbox, where it shows sent reports first, something else above the reports, or before each customer a column of the
   * reports' detail rows: the service order, say.
   */
  outbox?: { sentFirst?: boolean; above?: AnyBlock; order?: string };
  /** Its reports leave without a word to the worker or the send log; what became of them is said as everywhere. */
  quiet?: boolean;
  /** What stands above its open reports, where its people call them otherwise. */
  pendingTitle?: string;
  /** How a report is spelt where its people are asked before one goes. */
  cedula?: 'cédula';
  /** What a worker with open reports is told at the start. */
  pendingNotice?(open: number): string;
  /** What is its own in the visit programme: how a programmed visit's report starts, above all. */
  programme?: Programme;
  /** What a link can open, by its `seccion`: views of a report on the server, whose number is the key `idCedula`. */
  views?: Record<number, Page | string>;
  /** What is otherwise for the workers of a role. */
  roles?: Record<string, Partial<Omit<Tenant, 'roles'>>>;
  /** What its servers get beside the reports: it waits as these do. */
  owes?: Owed[];
  /** What else happens at each start, whatever page the phone comes back to. */
  startUp?(): unknown;
  /** What else its workers are told when they start at the home page. */
  reminds?(): unknown;
  /**
   * The rows of which something waits on the phone, beside reports that do: the worker is told of their own before they sign out,
   * and a report that has some is kept, whoever made it.
   */
  waits?(whose: 'own' | 'all'): Promise<Record<string, unknown>[]>;
  /** What lies on the phone beside reports although the server has it: it goes in time, as they do. */
  keeps?: Kept[];
}

export interface Kept {
  table: Table;
  /** What marks the rows that nobody needs here any more, and the column with their day. */
  sent: SQL | undefined;
  day: SQLiteColumn;
}
