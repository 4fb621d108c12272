import { loadPart, Outdated } from '../../platform/updates';
import { date } from '../data/dates';
import { cedulas_general, type Mark, status } from '../data/report';
import { hasRows, type InHand } from '../data/rows';
import { type About, nameIn } from './address';
import { reason, say } from './dialogs';
import { asRoad } from './drafts';
import { reopen } from './fold';
import { followTaps, ignoreSecondTap } from './hasty';
import { keepInView, lastInView } from './in-view';
import { openPage } from './open-page';
import type { AnyBlock, OpenPage, Page } from './page';
import { HOME, home, kept, leadsTo, type Step, trailIn, type Waiting } from './trail';

interface Place extends Step {
  element: HTMLElement;
  definition: Page;
  page: OpenPage;
  scrolled: number;
  leave(): void;
  atRest(): Promise<unknown>;
}

const definitions = new Map<string, Page>();
let start: Start;
let view: HTMLElement;
/** The pages from the home page to the one in view. */
let trail: Step[] = [];
const places: (Place | undefined)[] = [];
let turning: Promise<unknown> = Promise.resolve();
let opening = false;
/** Why the browser goes back: an operation leads there, or to a new beginning. Else it is the worker's own button. */
let leading: 'back' | 'home' | undefined;
/** The name of whatever the worker has just tapped. */
let tapped: string | undefined;

/** Every page that a module exports gets its export's name as its route. */
export function register(...modules: object[]) {
  for (const module of modules) {
    for (const [name, value] of Object.entries(module)) if (isPage(value)) definitions.set(name, value);
  }
}

const isPage = (value: unknown): value is Page => typeof value === 'object' && value !== null && 'blocks' in value;

interface Start {
  home: Page;
  /** Modules that are loaded when the page of that name is first opened. */
  later: Record<string, () => Promise<object>>;
  /** What stands at the end of the top bar of a page that has nothing of its own there. */
  tools: AnyBlock;
  /** Runs at each launch, and each time the worker begins anew at the home page, which it gets where that is in view. */
  startUp(home?: OpenPage): unknown;
}

/** Opens the home page, or whatever was open above it when the document was loaded again, unless that is over. */
export async function startRouter(element: HTMLElement, application: Start) {
  view = element;
  start = application;
  followTaps();
  definitions.set(HOME, start.home);
  addEventListener('popstate', ({ state }: PopStateEvent) => turn(() => travel(depthIn(state))));
  trail = trailIn(history.state, (name) => definitions.has(name) || name in start.later);
  const goOnThere = async () => show(leadsTo(trail, await isInHandOpen(), isToday()));
  await turn(() => goOnThere().catch(() => show(home)));
  reopen(view);
  history.replaceState({ ...history.state, ...kept(trail) }, '');
  addEventListener('visibilitychange', () => (document.hidden ? keepInView(DAY, date()) : lookAgain()));
  start.startUp(places[0]?.page);
}

const DAY = 'dia';
/** Whether the page was left in view today. */
const isToday = () => (lastInView(DAY) ?? date()) === date();

const isOpenReport: Mark = (report) => hasRows(cedulas_general, report, { estatus: status.open });

/** Whether the report in hand is still to be worked on: the page knows that on which it was taken in hand. */
async function isInHandOpen(): Promise<boolean> {
  const { report, machine } = trail.at(-1)!;
  const taken = trail.find((step) => step.report === report)!;
  const { isOpen = isOpenReport } = definitions.get(nameIn(taken.address)) ?? {};
  return report > 0 && isOpen(report, machine);
}

/** Another window may have ended what is in hand here. Without the database's word the worker stays. */
function lookAgain() {
  const seen = trail;
  isInHandOpen().then((isOpen) => {
    if (trail === seen) goOn(isOpen);
  }, console.warn);
}

/** Leads on from the page in view, unless the worker stays there. */
export async function goOn(isOpen: boolean, waiting?: Waiting) {
  const to = leadsTo(trail, isOpen, isToday(), waiting);
  if (to === trail || leading) return;
  const { address, report } = to.at(-1)!;
  await (report ? replace(address, {}, { report }) : goHome());
}

/*
 * These four end when the page is in view. An operation that ends with one returns it: until then a second tap does nothing.
 */

/**
 * Opens a page above the one in view; what it is opened for belongs to its address, and it finds that in `about`. It works on the
 * same report and machine, unless it is told another one.
 */
export const go = (to: Page | string, about?: About, hand?: Partial<InHand>) => move(to, about, hand);

/**
 * Opens a page in place of the one in view, which the back button then does not come back to. The home page stays: a worker
 * may have gone back to it while the operation ran.
 */
export const replace = (to: Page | string, about?: About, hand?: Partial<InHand>) => move(to, about, hand, true);

/**
 * One page back, without the question that the page in view may have for the back button. A worker who has gone back while the
 * operation ran is on the way already.
 */
export const back = () => (depthIn(history.state) < trail.length ? turning : goBack(1));

/** How many pages lie on each other there. */
const depthIn = (state?: Partial<ReturnType<typeof kept>>): number => state?.trail?.length ?? 1;

/** The page in view, with what it was opened for. */
export const addressInView = (): string => trail.at(-1)?.address ?? HOME;
/** The page in view. */
export const inView = (): OpenPage => places[trail.length - 1]!.page;

/** The pages through which the worker came to the one in view. */
export const pagesBelow = (): Page[] =>
  trail.slice(0, -1).flatMap(({ address }) => definitions.get(nameIn(address)) ?? []);

/** Begins anew at the home page; nothing of what was open is behind it. */
export function goHome(): Promise<unknown> {
  leading = 'home';
  return trail.length > 1 ? goBack(trail.length - 1) : turn(() => travel(1));
}

/** Opens something by the name under which the worker sees it: there they look for what they have left unsaved. */
export async function byName<T>(name: string, opens: () => T): Promise<Awaited<T>> {
  tapped = name;
  try {
    return await opens();
  } finally {
    tapped = undefined;
  }
}

/** The browser goes back in its own time. */
function goBack(pages: number): Promise<unknown> {
  leading ??= 'back';
  changing(true);
  const gone = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
  history.go(-pages);
  return gone.then(() => turning);
}

/** The same by the button in the bar: the page in view may ask first. */
function goBackAsking() {
  changing(true);
  history.back();
}

async function move(page: Page | string, about?: About, hand: Partial<InHand> = {}, replaces = false) {
  if (opening) return;
  opening = true;
  const as = tapped;
  const from = trail.at(-1)!;
  await turn(async () => {
    // Whoever has gone back meanwhile stays there, unless a report has just begun.
    if (trail.at(-1) !== from && !hand.report) return;
    const replaced = replaces && trail.length > 1 ? trail.at(-1) : undefined;
    const change = replaced ? 'replaceState' : 'pushState';
    const below = replaced ? trail.slice(0, -1) : trail;
    const { report, machine } = from;
    const to = [...below, { report, machine, ...hand, address: addressOf(page, about), as: as ?? replaced?.as }];
    // Noted before the page is there: whoever goes back meanwhile goes back from it.
    history[change](kept(to), '', hashOf(to.at(-1)!));
    try {
      await show(to);
    } catch (error) {
      if (replaced) history.replaceState(kept(trail), '');
      else history.back();
      throw error;
    }
  });
  opening = false;
}

/** The browser went back or forward, to where so many pages lie on each other. */
async function travel(pages: number) {
  // What lies ahead was left for good: the pages of a finished report, say.
  if (pages > trail.length) return history.go(trail.length - pages);
  // It never left the page in view: the one above could not be opened.
  if (pages === trail.length && leading !== 'home') return;
  const top = places[trail.length - 1];
  const dialog = [...document.querySelectorAll<HTMLDialogElement>('dialog:modal')].at(-1);
  if (pages < trail.length && top && !leading && (dialog || top.definition.back)) {
    history.pushState(kept(trail), '', hashOf(top));
    // Not every browser closes a dialog by itself instead of going back. The camera stays.
    if (dialog) return dialog.matches('.camera') || dialog.close();
    await atRest();
    top.definition.back!(top.page);
    return;
  }
  const isNew = leading === 'home';
  leading = undefined;
  await show(trail.slice(0, pages));
  if (isNew) start.startUp(places[0]!.page);
}

/** What the worker was typing counts as entered, and whatever comes next finds what that has stored. */
async function atRest() {
  (document.activeElement as HTMLElement | null)?.blur();
  await places[trail.length - 1]?.atRest();
}

async function show(to: Step[]) {
  await atRest();
  const depth = to.length - 1;
  const there = places[depth];
  let place = there;
  if (there && isAt(there, to[depth]!)) await there.page.reload();
  else place = await open(to);

  const left = places[trail.length - 1];
  if (left) left.scrolled = left.element.querySelector('.content')!.scrollTop;
  for (const gone of places.splice(depth)) if (gone !== place) gone?.leave();
  places[depth] = place;
  trail = to;
  // Only the page in view stands in the document: pages share element ids.
  view.replaceChildren(place!.element);
  // To set it measures the whole page, which a page opened anew needs not wait for.
  if (place!.scrolled) place!.element.querySelector('.content')!.scrollTop = place!.scrolled;
  place!.element.querySelector('.tour .next')?.scrollIntoView({ block: 'nearest' });
  ignoreSecondTap();
}

const isAt = (place: Place, { address, report, machine }: Step) =>
  place.address === address && place.report === report && place.machine === machine;

async function open(to: Step[]): Promise<Place> {
  const step = to.at(-1)!;
  const name = nameIn(step.address);
  if (!definitions.has(name)) register(await loadPart(start.later[name]!));
  const definition = definitions.get(name)!;
  const element = document.createElement('section');
  element.className = 'page';
  element.dataset.name = name;
  const opened = await openPage(definition, {
    element,
    hand: { report: step.report, machine: step.machine },
    address: name === HOME ? '' : step.address,
    road: asRoad(to.flatMap(({ as }) => as || [])),
    tools: start.tools,
    back: goBackAsking,
  });
  return { ...step, element, definition, scrolled: 0, ...opened };
}

/** One page after the other. One that cannot be shown leaves the one in view. */
function turn(work: () => Promise<unknown>): Promise<unknown> {
  changing(true);
  const turned: Promise<unknown> = turning
    .then(work)
    .catch((error) => {
      const told = say('error', reason(error), 'No se pudo abrir la página');
      if (error instanceof Outdated) told.then(() => location.reload());
    })
    .then(() => changing(turning !== turned));
  turning = turned;
  return turned;
}

/** Whether the page in view is about to give way to another, and is not worth touching any more. */
const changing = (is: boolean) => view.setAttribute('aria-busy', String(is));

/** Where a page stands that is opened for something; its drafts are kept under that. */
export function addressOf(page: Page | string, about: About = {}): string {
  const name = typeof page === 'string' ? page : routeOf(page);
  if (!name) throw new Error(`The page "${(page as Page).title}" is in no declaration`);
  const query = String(new URLSearchParams(Object.entries(about).map(([key, value]) => [key, String(value)])));
  return query ? `${name}?${query}` : name;
}

const hashOf = ({ address }: Step) => `#/${nameIn(address)}/`;

export function routeOf(page: Page): string | undefined {
  for (const [name, definition] of definitions) if (definition === page) return name;
}

/** The route of the page in view, or of the one that is about to be. */
export const routeInView = (): string => location.hash.split('/')[1] ?? '';

/** What a page calls itself, by its route. */
export const titleOf = (route: string): string => definitions.get(route)?.title ?? route;
