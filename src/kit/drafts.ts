import { nothing } from 'lit-html';
import { store } from '../platform/store';
import type { Fields } from './fields';
import type { AnyBlock, OpenPage } from './page';

/** What one report's entry holds that is not saved yet, by element id. */
type Draft = Record<string, string | number> & { id_cedula: number };

const drafts = (name: string): Draft[] => JSON.parse(store.read(name) || '[]');

/**
 * Keeps a form's unsaved inputs on the phone, under a name and report by report: they are there when the worker comes back, even
 * to an application that was closed. A photo is not kept.
 */
export function draft(name: string, { inputs }: Pick<Fields, 'inputs'>): AnyBlock {
  function keep({ report, values, isChanged }: OpenPage) {
    const unsaved = Object.keys(inputs).filter((id) => isChanged(id) && values[id] && !values[id].startsWith('data:'));
    const others = drafts(name).filter(({ id_cedula }) => id_cedula !== report);
    const own = { ...Object.fromEntries(unsaved.map((id) => [id, values[id]!])), id_cedula: report };
    const kept = JSON.stringify(unsaved.length ? [...others, own] : others);
    if (kept !== (store.read(name) || '[]')) store.write({ [name]: kept });
  }
  return {
    open(page) {
      const { id_cedula, ...unsaved } = drafts(name).find(({ id_cedula }) => id_cedula === page.report) ?? {};
      for (const [id, value] of Object.entries(unsaved)) page.enter(id, String(value));
    },
    // Whatever changes draws the page anew.
    draw(page) {
      keep(page);
      return nothing;
    },
  };
}
