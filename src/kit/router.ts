import { openPage, type OpenPage, type Page } from './page';

/**
 * The pages from the home page to the one in view. Each entry of the browser's history carries its own trail of names, so
 * that the phone's back button works by itself, and a phone that threw the page away under the camera comes back to it.
 */
interface Place {
  name: string;
  element: HTMLElement;
  definition: Page;
  page: OpenPage;
  close(): void;
}

const HOME = 'menu';
const definitions = new Map<string, Page>();
const places: (Place | undefined)[] = [];
let names: string[] = [];
let view: HTMLElement;
let turning: Promise<unknown> = Promise.resolve();
let opening = false;
let confirmed = false;

/** Every page that a module exports gets its export's name as its route. */
export function register(...modules: object[]) {
  for (const module of modules) {
    for (const [name, value] of Object.entries(module)) if (isPage(value)) definitions.set(name, value);
  }
}

const isPage = (value: unknown): value is Page => typeof value === 'object' && value !== null && 'blocks' in value;

/** Opens the home page, and above it whatever was open when the document was loaded again. */
export async function startRouter(element: HTMLElement, home: Page) {
  view = element;
  definitions.set(HOME, home);
  addEventListener('popstate', ({ state }) => turn(() => travel(state?.trail ?? [HOME])));
  const trail: string[] = history.state?.trail ?? [HOME];
  await turn(() => show(trail.every((name) => definitions.has(name)) ? trail : [HOME]));
  history.replaceState({ trail: names }, '');
}

/** Opens a page above the one in view. A second tap while it opens does nothing. */
export const go = (page: Page) => move(page, [...names, nameOf(page)], 'pushState');

/** Opens a page in place of the one in view, which the back button then does not come back to. */
export const replace = (page: Page) => move(page, [...names.slice(0, -1), nameOf(page)], 'replaceState');

/** One page back, without the question that the page in view may have for the back button. */
export function back() {
  confirmed = true;
  history.back();
}

/** Loads the home page anew, with all its start-up; what was open is no longer behind it. */
export function goHome() {
  if (names.length === 1) return location.reload();
  addEventListener('popstate', () => location.reload(), { once: true, capture: true });
  history.go(1 - names.length);
}

async function move(page: Page, trail: string[], change: 'pushState' | 'replaceState') {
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
  if (trail.length < names.length && top?.definition.back && !confirmed) {
    history.pushState({ trail: names }, '', `#/${top.name}/`);
    top.definition.back(top.page);
    return;
  }
  confirmed = false;
  await show(trail);
}

async function show(trail: string[]) {
  const depth = trail.length - 1;
  const there = places[depth];
  const place = there?.name === trail[depth] ? there : await open(trail[depth]!);
  if (place === there) await there.page.reload();
  else there?.close();
  for (const above of places.splice(depth + 1)) above?.close();
  for (const below of places) if (below) below.element.hidden = true;
  place.element.hidden = false;
  places[depth] = place;
  names = trail;
}

async function open(name: string): Promise<Place> {
  const definition = definitions.get(name)!;
  const element = document.createElement('section');
  element.className = 'page';
  element.dataset.name = name;
  const { page, leave } = await openPage(definition, element, () => history.back());
  view.append(element);
  return {
    name,
    element,
    definition,
    page,
    close() {
      leave();
      element.remove();
    },
  };
}

function turn<T>(work: () => Promise<T>): Promise<T> {
  const result = turning.then(work);
  turning = result.catch(() => {});
  return result;
}

function nameOf(page: Page): string {
  for (const [name, definition] of definitions) if (definition === page) return name;
  throw new Error(`The page "${page.title}" is in no declaration`);
}
