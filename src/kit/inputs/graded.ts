import { html, nothing } from 'lit-html';
import type { Transaction } from '../../platform/database';
import type { About } from '../page/address';
import { rowButton } from '../page/button';
import { awaitDrafts } from '../page/drafts';
import { icons } from '../page/icons';
import type { AnyBlock, OpenPage, Page } from '../page/page';
import { addressOf, go } from '../page/router';
import { holdsUnsaved } from '../page/unsaved';
import { choice, select } from './choices';
import { type Input, labelled } from './inputs';

/** The code of what is as it should be, and those of what is not. */
const GOOD = 1;
const FAULTS = ['2', '3', '4'];
const isFault = (code = '') => FAULTS.includes(code);

/**
 * How an inspected item is, from 0 to 5, in the colour of its code. Most are good, which takes a single tap as long as the item
 * is open. A fault asks for its evidence.
 */
export const graded = <C extends string>(
  label: string,
  column: C,
  grades: Record<number, string>,
  askEvidence: (item: string, page: OpenPage) => unknown,
): Input<C> => {
  const graded: Input<C> = {
    ...choice(label, column, grades),
    opens: (page, code) => isFault(code) && askEvidence(label, page),
    draw(id, page) {
      page.knows({ inputs: { [id]: graded } });
      const code = page.values[id] ?? '';
      const good = html`
        <button type="button" aria-description=${label} @click=${() => page.enter(id, String(GOOD))}>${grades[GOOD]}</button>`;
      const control = html`<div>${code ? nothing : good} ${select(id, page, grades, code ? 'Selecciona…' : 'Otro…')}</div>`;
      return html`<div class="graded" data-code=${code}>${labelled(id, label, control)}</div>`;
    },
  };
  return graded;
};

/** Where the evidence of a fault is taken, by its item's element id. */
type ShownOn = (id: string) => readonly [Page, About];

/** The way back to the evidence of each fault, by the items' labels. */
export const faults = (items: Record<string, string>, evidence: ShownOn): AnyBlock => ({
  draw: (page) =>
    Object.entries(items)
      .filter(([id]) => isFault(page.values[id]))
      .map(([id, label]) => {
        const waits = holdsUnsaved(page, ...evidence(id));
        const open = waits ? nothing : html`<small>Agregar evidencia</small>`;
        return rowButton([label, open], waits, () => go(...evidence(id)), icons.camera);
      }),
});

/** What was begun for a fault waits with it: it is there again when that turns out to be one after all. */
export const awaitFault =
  (evidence: ShownOn) =>
  async (tx: Transaction, report: number, id: string, code: string, machine = 0): Promise<void> => {
    await awaitDrafts(tx, report, { pagina: addressOf(...evidence(id)), equipo: machine }, isFault(code));
  };
