import { online } from '../../platform/network';
import { store } from '../../platform/store';
import type { Labels } from '../lists/answers';
import type { AnyBlock, OpenPage } from '../page/page';
import { go } from '../page/router';

/** A programmed visit: what the server tells of it, as texts by the server's own names. */
export type Visit = Record<string, string>;

/** A month of the programme. */
export interface Month {
  /** The days that hold visits, as date texts. */
  days: string[];
  programmed: string;
  done: string;
  missing: string;
  /** Nobody can tell of it now: the calendar goes back to this one. */
  unknown?: true;
}

/** What the phone itself can answer of the programme. */
export interface Kept {
  month(day: Date): Month;
  visits(first: Date, last?: Date): Visit[];
  details(chosen: Chosen): Visit[];
}

/** How a visit looks in the list of a day. */
export interface Look {
  colour: string;
  /** Whether it can still be chosen. */
  open: boolean;
}

/** What is a company's own in the visit programme; whatever it leaves out is as everywhere. */
export interface Programme {
  /**
   * Starts a visit's report; without it the visits can only be looked at. The page knows where the worker is. The arrival opens
   * in its place: whoever comes back from the report later is not asked to start it once more.
   */
  start?(visit: Visit, page: OpenPage): unknown;
  /** The month that holds a day. */
  month?(day: Date): Promise<Month>;
  /** The visits of one day, or of all days between two. */
  visits?(day: Date, other?: Date): Promise<Visit[]>;
  /** The orders of those days, which take longer to come: the visits can be started meanwhile. */
  orders?(day: Date, other?: Date): Promise<Visit[]>;
  /** The value of a visit by which its customer is named when the details are asked for. */
  customer?: string;
  /** All that is known of the visits to a customer on a day. */
  details?(chosen: Chosen): Promise<Visit[]>;
  /** The same from what the phone keeps, for when no server answers; nothing where it keeps nothing. */
  kept?(): Promise<Kept | undefined>;
  look?(visit: Visit): Look | Promise<Look>;
  /** What is told of a visit before it starts: the names of its values by their labels. */
  shows?: Labels;
  /** What the colours of the list mean. */
  legend?: Record<string, string>;
  /** Looks for visits on the worker's request, and answers with what the list is to show. */
  search?(): Promise<Visit[] | undefined>;
  /** What the worker is told when the calendar opens. */
  greets?(month: Month): unknown;
  /** What stands above the list of visits, by day or by customer. */
  blocks?: AnyBlock[];
}

/** What is known of a visit, by other names: each with the one that it has so far. */
export const renamed = (visit: Visit, names: Record<string, string>): Visit =>
  Object.fromEntries(Object.entries(names).map(([name, known]) => [name, visit[known] ?? '']));

/** By what a visit is found again: the customer, as the calendar names them, and the parts of its date. */
export type Chosen = Record<'id_cliente' | 'year_detalle' | 'month_detalle' | 'day_detalle', string>;

/**
 * Opens the page with a visit's details. Its customer is the value of that name, or else their own name; its date a
 * year-month-day, or a day/month/year.
 */
export function clientSelected(visit: Visit, customer = 'nombreCliente') {
  const { fecha = '', orden_servicio = '', realizada = '' } = visit;
  const [year = '', month = '', day = ''] = fecha.includes('/') ? fecha.split('/').reverse() : fecha.split('-');
  const chosen: Chosen = {
    id_cliente: visit[customer] || visit.nombreCliente || '',
    year_detalle: year,
    month_detalle: month,
    day_detalle: day,
  };
  return go('calendar-page', { ...chosen, orden_servicio, realizada, nombreCliente: visit.nombreCliente ?? '' });
}

/** Opens the programme: the calendar, or the summary where the worker has chosen that; the summary needs a server. */
export const moveProgram = () => go(store.read('programa') === '1' || !online() ? 'calendar' : 'excel');
