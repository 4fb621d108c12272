import { html, nothing } from 'lit-html';
import { type About, nameIn } from './address';
import { endOf, UNSAVED } from './drafts';
import { type Drawing, type Lead, type OpenPage, type Page, within } from './page';
import { addressOf, routeOf, titleOf } from './router';

/** The routes of a page and of all that lie behind it. */
const routesBehind = (page: Page): (string | undefined)[] => [
  routeOf(page),
  ...within(page.blocks).flatMap(({ leads = [] }) =>
    leads.flatMap(({ opens }) => (typeof opens === 'object' ? routesBehind(opens) : [])),
  ),
];

/** Whether something unsaved lies on a page that was opened for something, or on a page and all behind it. */
export function holdsUnsaved({ left }: Pick<OpenPage, 'left'>, to: Lead['opens'], about?: About): boolean {
  if (typeof to === 'function') return false;
  if (about) return left.some(({ pagina }) => pagina === addressOf(to, about));
  const routes = routesBehind(to);
  return left.some(({ pagina }) => routes.includes(nameIn(pagina)));
}

/** Names where something is unsaved, as the tour does. */
export function unsavedIn(left: OpenPage['left']): string {
  const places = new Set(left.map(({ pagina, camino }) => endOf(camino) || titleOf(nameIn(pagina))));
  return `Hay datos sin guardar en: ${[...places].join(', ')}.`;
}

/** Says so beside the name of whatever leads there; whoever hears that button named hears it as its description. */
export const unsavedMark = (waits: boolean): Drawing =>
  waits ? html`<small class="unsaved" aria-hidden="true">${UNSAVED}</small>` : nothing;
export const unsavedWords = (waits: boolean) => (waits ? UNSAVED : nothing);
