import { loadPart, Outdated } from '../../platform/updates';
import { workOnNothing } from '../data/working';
import { reason, say } from './dialogs';
import { type OpenPage, openPage, type Page } from './page';

/**
 * The pages from the home page to the one in view. Each entry of the browser's history carries its own trail of names, so
 * that the phone's back button works by itself, and a phone that threw the page away under the camera comes back to it.
 */
interface Place {
  name: string;
  element: HTMLElement;
  definition: Page;
  page: OpenPage;
  scrolled: number;
  leave(): void;
  atRest(): Promise<unknown>;
}

const HOME = 'menu';
const definitions = new Map<string, Page>();
let later: Record<string, () => Promise<object>> = {};
const places: (Place | undefined)[] = [];
let names: string[] = [];
let view: HTMLElement;
let turning: Promise<unknown> = Promise.resolve();
let opening = false;
let leaving = false;
let startUp: Start['startUp'];
let starting = false;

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
  later: typeof later;
  /** Runs at each launch, and each time the worker begins anew at the home page, which it gets where that is in view. */
  startUp(home?: OpenPage): unknown;
}

/** Opens the home page, and above it whatever was open when the document was loaded again. */
export async function startRouter(element: HTMLElement, start: Start) {
  view = element;
  later = start.later;
  startUp = start.startUp;
  definitions.set(HOME, start.home);
  addEventListener('popstate', ({ state }: PopStateEvent) => turn(() => travel(state?.trail ?? [HOME])));
  const trail: string[] = history.state?.trail ?? [HOME];
  const known = trail.every((name) => definitions.has(name) || name in later);
  await turn(() => show(known ? trail : [HOME]).catch(() => show([HOME])));
  history.replaceState({ trail: names }, '');
  startUp(places[0]?.page);
}

/*
 * These four end when the page is in view. An operation that ends with one returns it: until then a second tap does nothing.
 */

/** Opens a page above the one in view. */
export const go = (to: Page | string) => move(() => [...names, nameOf(to)], 'pushState');

/**
 * Opens a page in place of the one in view, which the back button then does not come back to. The home page stays: a worker
 * may have gone back to it while the operation ran.
 */
export const replace = (to: Page | string) =>
  names.length > 1 ? move(() => [...names.slice(0, -1), nameOf(to)], 'replaceState') : go(to);

/** One page back, without the question that the page in view may have for the back button. */
export const back = () => goBack(1);

/** The page in view. */
export const inView = (): Page => places[names.length - 1]!.definition;

/** Begins anew at the home page; nothing of what was open is behind it. */
export function goHome(): Promise<unknown> {
  starting = true;
  return names.length > 1 ? goBack(names.length - 1) : turn(() => travel([HOME]));
}

/** The browser goes back in its own time. */
function goBack(pages: number): Promise<unknown> {
  leaving = true;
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

async function move(next: () => string[], change: 'pushState' | 'replaceState') {
  if (opening) return;
  opening = true;
  await turn(async () => {
    const trail = next();
    // Noted before the page is there: whoever goes back meanwhile goes back from it.
    history[change]({ trail }, '', `#/${trail.at(-1)}/`);
    try {
      await show(trail);
    } catch (error) {
      if (change === 'pushState') history.back();
      else history.replaceState({ trail: names }, '');
      throw error;
    }
  });
  opening = false;
}

/** The browser went back or forward. */
async function travel(trail: string[]) {
  // What lies ahead was left for good: the pages of a finished report, say.
  if (trail.length > names.length) return history.go(names.length - trail.length);
  // It never left the page in view: the one above could not be opened.
  if (trail.length === names.length && !starting) return;
  const top = places[names.length - 1];
  const photographing = document.querySelector('dialog.camera[open]');
  if (trail.length < names.length && top && !leaving && (photographing || top.definition.back)) {
    history.pushState({ trail: names }, '', `#/${top.name}/`);
    if (photographing) return;
    await atRest();
    top.definition.back!(top.page);
    return;
  }
  leaving = false;
  await show(trail);
  if (starting) startUp(places[0]!.page);
  starting = false;
}

/** What the worker was typing counts as entered, and whatever comes next finds what that has stored. */
async function atRest() {
  (document.activeElement as HTMLElement | null)?.blur();
  await places[names.length - 1]?.atRest();
}

async function show(trail: string[]) {
  await atRest();
  const depth = trail.length - 1;
  if (!depth) workOnNothing();
  const there = places[depth];
  let place = there;
  if (there && there.name === trail[depth]) await there.page.reload();
  else place = await open(trail[depth]!);

  const left = places[names.length - 1];
  if (left) left.scrolled = left.element.querySelector('.content')!.scrollTop;
  for (const gone of places.splice(depth)) if (gone !== place) gone?.leave();
  places[depth] = place;
  names = trail;
  // Only the page in view stands in the document: pages share element ids.
  view.replaceChildren(place!.element);
  // To set it measures the whole page, which a page opened anew needs not wait for.
  if (place!.scrolled) place!.element.querySelector('.content')!.scrollTop = place!.scrolled;
  place!.element.querySelector('.tour .next')?.scrollIntoView({ block: 'nearest' });
}

async function open(name: string): Promise<Place> {
  if (!definitions.has(name)) register(await loadPart(later[name]!));
  const definition = definitions.get(name)!;
  const element = document.createElement('section');
  element.className = 'page';
  element.dataset.name = name;
  const kept = name === HOME ? '' : name;
  return {
    name,
    element,
    definition,
    scrolled: 0,
    ...(await openPage(definition, element, goBackAsking, kept)),
  };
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

function nameOf(page: Page | string): string {
  const name = typeof page === 'string' ? page : routeOf(page);
  if (!name) throw new Error(`The page "${(page as Page).title}" is in no declaration`);
  return name;
}

export function routeOf(page: Page): string | undefined {
  for (const [name, definition] of definitions) if (definition === page) return name;
}

/** The route of the page in view, or of the one that is about to be. */
export const routeInView = (): string => location.hash.split('/')[1] ?? '';

/** What a page calls itself, by its route. */
export const titleOf = (route: string): string => definitions.get(route)?.title ?? route;
