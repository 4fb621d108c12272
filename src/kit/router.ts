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
  /** Runs each time the worker begins anew at the home page. */
  startUp(home: OpenPage): unknown;
}

/** Opens the home page, and above it whatever was open when the document was loaded again. */
export async function startRouter(element: HTMLElement, start: Start) {
  view = element;
  later = start.later;
  startUp = start.startUp;
  definitions.set(HOME, start.home);
  addEventListener('popstate', ({ state }: PopStateEvent) => turn(() => travel(state?.trail ?? [HOME])));
  const trail: string[] = history.state?.trail ?? [HOME];
  await turn(() => show(trail.every((name) => definitions.has(name) || name in later) ? trail : [HOME]));
  history.replaceState({ trail: names }, '');
  if (names.length === 1) startUp(places[0]!.page);
}

/** Opens a page above the one in view. A second tap while it opens does nothing. */
export const go = (to: Page | string) => move([...names, nameOf(to)], 'pushState');

/**
 * Opens a page in place of the one in view, which the back button then does not come back to. The home page stays: a worker
 * may have gone back to it while the operation ran.
 */
export const replace = (to: Page | string) =>
  names.length > 1 ? move([...names.slice(0, -1), nameOf(to)], 'replaceState') : go(to);

/** One page back, without the question that the page in view may have for the back button. */
export function back() {
  leaving = true;
  history.back();
}

/** Begins anew at the home page; nothing of what was open is behind it. */
export function goHome() {
  leaving = true;
  starting = true;
  if (names.length > 1) history.go(1 - names.length);
  else turn(() => travel([HOME]));
}

async function move(trail: string[], change: 'pushState' | 'replaceState') {
  if (opening) return;
  opening = true;
  try {
    await turn(() => show(trail));
    history[change]({ trail }, '', `#/${trail.at(-1)}/`);
  } finally {
    opening = false;
  }
}

/** The browser went back or forward. */
async function travel(trail: string[]) {
  const top = places[names.length - 1];
  if (trail.length < names.length && top?.definition.back && !leaving) {
    history.pushState({ trail: names }, '', `#/${top.name}/`);
    top.definition.back(top.page);
    return;
  }
  leaving = false;
  await show(trail);
  if (starting) startUp(places[0]!.page);
  starting = false;
}

async function show(trail: string[]) {
  // What the worker was typing counts as entered.
  (document.activeElement as HTMLElement | null)?.blur();
  const depth = trail.length - 1;
  const there = places[depth];
  let place = there;
  if (there && there.name === trail[depth]) await there.page.reload();
  else place = await open(trail[depth]!);

  const inView = places[names.length - 1];
  if (inView) inView.scrolled = inView.element.querySelector('.content')!.scrollTop;
  for (const gone of places.splice(depth)) if (gone !== place) gone?.leave();
  places[depth] = place;
  names = trail;
  // Only the page in view stands in the document: pages share element ids.
  view.replaceChildren(place!.element);
  place!.element.querySelector('.content')!.scrollTop = place!.scrolled;
}

async function open(name: string): Promise<Place> {
  if (!definitions.has(name)) register(await later[name]!());
  const definition = definitions.get(name)!;
  const element = document.createElement('section');
  element.className = 'page';
  element.dataset.name = name;
  return { name, element, definition, scrolled: 0, ...(await openPage(definition, element, () => history.back())) };
}

function turn<T>(work: () => Promise<T>): Promise<T> {
  const result = turning.then(work);
  turning = result.catch(() => {});
  return result;
}

function nameOf(page: Page | string): string {
  if (typeof page === 'string') return page;
  for (const [name, definition] of definitions) if (definition === page) return name;
  throw new Error(`The page "${page.title}" is in no declaration`);
}
