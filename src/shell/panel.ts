import { mdiLogout, mdiSync } from '@mdi/js';
import { html, nothing } from 'lit-html';
import { dialog } from '../kit/dialogs';
import { icon } from '../kit/icons';
import { go } from '../kit/router';
import type { HomeEntry } from '../kit/tenant';
import { store } from '../platform/store';
import { logaout } from './session';
import { version } from './version';

export const open = ({ open }: HomeEntry) => (typeof open === 'function' ? open() : go(open));

/** The side panel: the worker's lists with what waits in them, and the way out. */
export async function openPanel(entries: HomeEntry[], synchronise: () => unknown) {
  const waiting = await Promise.all(entries.map(({ badge }) => badge?.count()));
  dialog(
    'panel',
    (close) => html`
      <header>
        <h2>${store.read('nombre')} ${store.read('apellido_paterno')}</h2>
        <p>${store.read('nombre_empresa')}</p>
      </header>
      <nav>
        ${[
          ...entries,
          { id: 'sincronizar', text: 'Sincronizar datos', picture: mdiSync, open: synchronise } as HomeEntry,
        ].map(
          (entry, index) => html`
            <button type="button" id=${entry.id} @click=${() => {
              close();
              open(entry);
            }}>
              ${icon(entry.picture)} <span>${entry.text}</span>
              ${entry.badge ? html`<b class="badge" id=${entry.badge.id}>${waiting[index]}</b>` : nothing}
            </button>`,
        )}
      </nav>
      <footer>
        <button type="button" id="salir" @click=${logaout}>${icon(mdiLogout)} <span>Cerrar sesión</span></button>
        <p>Versión ${version}</p>
      </footer>`,
  );
}
