import { mdiLogout, mdiSync } from '@mdi/js';
import { html, nothing } from 'lit-html';
import { until } from 'lit-html/directives/until.js';
import { run } from '../kit/page/button';
import { dialog } from '../kit/page/dialogs';
import { icon } from '../kit/page/icons';
import { go, inView } from '../kit/page/router';
import type { HomeEntry } from '../kit/report/tenant';
import { store } from '../platform/store';
import { whenSending } from './sending';
import { logaout } from './sign-out';
import { version } from './version';

export const openEntry = ({ open }: Pick<HomeEntry, 'open'>) => (typeof open === 'function' ? open() : go(open));

/** A number of things that wait; nothing speaks of none. */
export const badge = (count: number, id = '') =>
  html`<b class="badge" id=${id || nothing} ?hidden=${!count}>${count}</b>`;

/** How many things wait behind an entry, once that is known: the way out stands there even when the database does not open. */
const counted = ({ id, count }: NonNullable<HomeEntry['badge']>) =>
  until(
    count().then(
      (count) => badge(count, id),
      () => nothing,
    ),
  );

/** The side panel: the worker's lists with what waits in them, also while reports leave, and the way out. */
export async function openPanel(entries: HomeEntry[], synchronise: () => unknown) {
  const closed = new AbortController();
  let redraw = () => {};
  whenSending({ ends: () => redraw() }, closed.signal);
  await dialog('panel', (close, draw) => {
    redraw = draw;
    return html`
      <header>
        <h2>${store.read('nombre')} ${store.read('apellido_paterno')}</h2>
        <p>${store.read('nombre_empresa')}</p>
      </header>
      <nav>
        ${[
          ...entries,
          { id: 'sincronizar', text: 'Sincronizar datos', picture: mdiSync, open: synchronise } as HomeEntry,
        ].map(
          (entry) => html`
            <button type="button" id=${entry.id} @click=${() => {
              close();
              openEntry(entry);
            }}>
              ${icon(entry.picture)} <span>${entry.text}</span>
              ${entry.badge ? counted(entry.badge) : nothing}
            </button>`,
        )}
      </nav>
      <footer>
        <button type="button" id="salir" @click=${() => run(inView(), logaout)}>${icon(mdiLogout)} <span>Cerrar sesión</span></button>
        <p>Versión ${version}</p>
      </footer>`;
  });
  closed.abort();
}
