import { store } from '../../platform/store';
import { workerId } from '../data/report';
import type { InHand } from '../data/rows';
import { nameIn } from './address';

/**
 * One of the pages from the home page to the one in view. Each entry of the browser's history carries the whole trail: with it a
 * page that the phone threw away comes back with what it was about, whatever other windows do meanwhile.
 */
export interface Step extends InHand {
  /** The page's name, with what it was opened for. */
  address: string;
  /** By which name the worker came there: a section of a tour, a machine of a list. */
  as?: string;
}

export const HOME = 'menu';
export const home: Step[] = [{ address: HOME, report: 0, machine: 0 }];

/** What the history keeps of a trail, and whose it is: somebody else may have signed in by the time that it comes back. */
export const kept = (trail: Step[]) => ({ trail, worker: workerId() });

/** An arrival with which nobody has gone on yet, and the page for that. */
export interface Waiting {
  id_cedula: number;
  menu: string | null;
}

/**
 * Where the worker goes on who comes back, to a tab or after a restart: what is over stays over. They stay in the report in hand as
 * long as that is open; where none is in hand an arrival may be waiting.
 */
export function leadsTo(trail: Step[], isOpen: boolean, isToday: boolean, waiting?: Waiting): Step[] {
  const [first, ...above] = trail as [Step, ...Step[]];
  if (above.at(-1)?.report) return isOpen ? trail : [first];
  if (waiting?.menu)
    return [first, ...above.slice(0, -1), { address: waiting.menu, report: waiting.id_cedula, machine: 0 }];
  // An arrival of yesterday is none of today, nor is a programmed visit.
  return isToday ? trail : [first];
}

/** The trail that the history holds. Where that cannot be read, or is somebody else's, the worker begins at the home page. */
export function trailIn(state: unknown, isPage: (name: string) => boolean): Step[] {
  const { trail, worker = workerId() } = (state ?? {}) as Partial<ReturnType<typeof kept>>;
  const isOwn = worker === workerId();
  const isRead =
    isOwn && Array.isArray(trail) && trail.length && trail.every((step) => isPage(nameIn(step?.address ?? '')));
  return isRead ? withHand(trail) : home;
}

/**
 * Versions up to 7.5.83 kept report and machine in one place for all pages: the one in view works on them, and so do those between
 * it and the one to which the worker came by a machine's name, which ends in a colon.
 */
function withHand(trail: Step[]): Step[] {
  const report = Number(store.read('IdCedula'));
  const machine = Number(store.read('insertId'));
  const first = trail.findIndex(({ as }, index) => as?.endsWith(':') || index === trail.length - 1);
  return trail.map((step, index) =>
    'report' in step
      ? step
      : { ...(step as Step), report: index && report, machine: index && index >= first ? machine : 0 },
  );
}
