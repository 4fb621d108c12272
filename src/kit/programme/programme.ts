import { online } from '../../platform/network';
import { store } from '../../platform/store';
import { partsOf } from '../data/dates';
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

/** By what a visit is found again: its customer, as the server and as the calendar know them, and the parts of its date. */
export type Chosen = Record<'id_cliente' | 'nombreCliente' | 'year_detalle' | 'month_detalle' | 'day_detalle', string>;

/** Whom a visit is to, as the server writes it. Some write its order before the customer's name. */
export function visited({ nombreCliente = '', orden_servicio }: Visit): string {
  const [order = '', ...name] = nombreCliente.split('|');
  return name.length && order.trim() === orden_servicio ? name.join('|').trimStart() : nombreCliente;
}

/** Opens the page with a visit's details. Its customer is the value of that name, or else their own name. */
export function clientSelected(visit: Visit, customer = '') {
  const { fecha = '', orden_servicio = '', realizada = '' } = visit;
  const name = visited(visit);
  const [year_detalle = '', month_detalle = '', day_detalle = ''] = partsOf(fecha);
  const known = { id_cliente: visit[customer] || name, nombreCliente: name.trim() };
  const chosen: Chosen = { ...known, year_detalle, month_detalle, day_detalle };
  return go('calendar-page', { ...chosen, orden_servicio, realizada });
}

/** Opens the programme: the calendar, or the summary where the worker has chosen that; the summary needs a server. */
export const moveProgram = () => go(store.read('programa') === '1' || !online() ? 'calendar' : 'excel');
