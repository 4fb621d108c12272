/*
 * Draws the page a worker starts from: a bar with the menu button, the buttons for what can be
 * opened, and a footer with the age of the lists. The signed-in tenant decides which buttons and
 * panel entries appear beside the common ones. A pull on the page and the panel's synchronising
 * run the same refresh, which marks the page as busy in a shared set, and drawing reads that set
 * to show the progress line.
 */
import {
  mdiCalendarMonth,
  mdiClipboardEdit,
  mdiClipboardPlus,
  mdiCog,
  mdiHistory,
  mdiOpenInNew,
  mdiStar,
  mdiTrayArrowUp,
} from '@mdi/js';
import { html } from 'lit-html';
import { written } from '../kit/data/dates';
import { reason, say } from '../kit/page/dialogs';
import { icon, icons } from '../kit/page/icons';
import { followOutgoing } from '../kit/page/outgoing';
import { type Block, type OpenPage, type Page, page } from '../kit/page/page';
import { moveProgram } from '../kit/programme/programme';
import { lastRefresh } from '../kit/report/refreshes';
import type { HomeEntry } from '../kit/report/tenant';
import { whenArrived } from '../platform/catalogues';
import { store } from '../platform/store';
import { lookForUpdate } from '../platform/updates';
import { signedInTenant } from '../tenants';
import { badge, openEntry, openPanel } from './panel';
import { reminder } from './pending/notice';
import { countOpenReports } from './pending/open-reports';
import { pullToRefresh } from './pull';
import { EnviarCedulas } from './queue';
import { updateData } from './refresh';
import { countUnsent, whenSending } from './sending';

/**
 * Where the build leaves this unset or empty, the portal card is not in the list at all.
 */
const portal = import.meta.env.VITE_PORTAL;

/**
 * It has no `open` of its own: `load` adds the tenant's `start`, and leaves the button out where
 * there is none.
 */
const newReport = { id: 'button_nueva_cedula', text: 'Nueva Cédula', picture: mdiClipboardPlus };

/** What every tenant's workers find on the home page below "Nueva Cédula". */
const cards: HomeEntry[] = [
  { id: 'cardProgramaVisitas', text: 'Programa de visitas', picture: mdiCalendarMonth, open: moveProgram },
  { id: 'cardHistorialVisitas', text: 'Historial de visitas', picture: mdiHistory, open: 'pdfs' },
  { id: 'cardCalificacionesCliente', text: 'Calificiones de Cliente', picture: mdiStar, open: 'tablerocalificaciones' },
  ...(portal
    ? [{ id: 'cardPortalVantu', text: 'Portal Vantu', picture: mdiOpenInNew, open: () => window.open(portal) }]
    : []),
];

/** What every tenant's workers find in the side panel. */
const entries: HomeEntry[] = [
  {
    id: 'titulo_continuar_cedula',
    text: 'Continuar cédula',
    picture: mdiClipboardEdit,
    open: 'continuarc',
    badge: { id: 'contce', count: async () => countOpenReports((await signedInTenant()).types) },
  },
  {
    id: 'bandeja_salida',
    text: 'Bandeja de salida',
    picture: mdiTrayArrowUp,
    open: 'bandejaSalida',
    badge: { id: 'contceb', count: countUnsent },
  },
  { id: 'settings', text: 'Configuración', picture: mdiCog, open: 'settings' },
];

/**
 * Pages with a refresh under way. The references are weak, so an entry here does not keep a closed
 * page in memory.
 */
const refreshing = new WeakSet<OpenPage>();

/** Sends what waits and refreshes the lists and the application itself on the worker's request; says so when that fails. */
async function eliminaCache(home: OpenPage, before?: () => unknown) {
  // A second request during a refresh ends here, before `before` runs or anything is sent again.
  if (refreshing.has(home)) return;
  refreshing.add(home);
  home.redraw();
  // Not awaited: the lists don't wait for the reports to leave.
  EnviarCedulas();
  try {
    // Ends before new data is asked for. If it fails, both updates are skipped and the message
    // below tells why.
    await before?.();
    await Promise.all([updateData(), lookForUpdate()]);
  } catch (error) {
    say('error', reason(error), 'No se actualizaron los datos');
  }
  // Reached after a failure too, since the catch throws nothing on. It precedes the reload so that
  // the progress line is gone from what is drawn then.
  refreshing.delete(home);
  await home.reload();
}

/** The same from the panel, where nobody comes by accident. */
const synchronise = (home: OpenPage) => eliminaCache(home, async () => (await signedInTenant()).tidies?.());

const home: Block<HomeEntry[]> = {
  async load() {
    const tenant = await signedInTenant();
    // A tenant can hide common cards only; its own `home` entries are not filtered.
    const seen = cards.filter(({ id }) => !tenant.hidden?.includes(id));
    // With a `start`, two entries in `home` and one of four cards hidden, this gives 1 + 2 + 3 = 6
    // buttons, in that order.
    return [...(tenant.start ? [{ ...newReport, open: tenant.start }] : []), ...(tenant.home ?? []), ...seen];
  },
  open: pullToRefresh(eliminaCache),
  draw: (page, buttons) => html`
    <p class="pull" id="process" ?hidden=${!refreshing.has(page)}>Actualizando datos…</p>
    <div class="welcome">
      <h1 id="NombreUsuario">Bienvenido ${store.read('nombre')}</h1>
      <p>Menú Vantu</p>
    </div>
    ${page.draw(reminder)}
    <nav class="home" id="homeVantu">
      ${buttons.map(
        (entry) =>
          html`<button type="button" id=${entry.id} @click=${() => openEntry(entry)}>${icon(entry.picture)} <span>${entry.text}</span></button>`,
      )}
    </nav>`,
};

const REFRESHED = 'Fecha2';
/** How old the lists are, once the database has answered. Without a network they come long after the page. */
const age: Block = {
  open(page) {
    // The sentence stands in only when `lastRefresh` gives undefined; a failure leaves the footer
    // as it was.
    const read = () =>
      lastRefresh().then((date = 'Sus datos no estan actualizados') => page.note(REFRESHED, date), console.warn);
    read();
    whenArrived(read, page.signal);
  },
  draw: ({ values: { [REFRESHED]: refreshed = '' } }) =>
    html`<footer ?hidden=${!refreshed}>Última sincronización de datos: <b id=${REFRESHED}>${written(refreshed)}</b></footer>`,
};

/** The side panel's entries, and how many things wait behind all of them. */
interface Panel {
  all: HomeEntry[];
  unfinished: number;
}

const bar: Block<Panel> = {
  open(page) {
    whenSending({ ends: page.reload }, page.signal);
    followOutgoing(page);
  },
  async load(page) {
    const { panel: own = [] } = await signedInTenant();
    const panel = { all: [...entries, ...(typeof own === 'function' ? own() : own)], unfinished: 0 };
    // Not awaited, so the bar appears with 0 and the sum is filled into the same object later:
    // counts of 2, 3 and 0 make 5. An entry without a badge adds 0. If one count fails, the total
    // stays 0 and only a warning is logged.
    Promise.all(panel.all.map(({ badge }) => badge?.count() ?? 0)).then((counts) => {
      panel.unfinished = counts.reduce((sum, count) => sum + count, 0);
      page.redraw();
    }, console.warn);
    return panel;
  },
  draw: (page, { all, unfinished }) => html`
    <button type="button" class="bar-button" aria-label="Menú" @click=${() => openPanel(all, () => synchronise(page))}>
      ${icon(icons.menu)} ${badge(unfinished)}
    </button>
    <img src="/icons/logo.svg" alt="Vantu" height="28" />`,
};

/**
 * `bar` comes after the spread, so it wins over one that `page` might set.
 */
export const menu: Page = { ...page('Menú Vantu', home, age), bar };
