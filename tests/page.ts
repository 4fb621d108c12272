/*
 * Opens stored values for some forms and returns the page with the means to wait, note and leave.
 * The values are read before the forms load, and goOn comes after both.
 */
import type { Fields } from '../src/kit/entries/fields';
import type { OpenPage } from '../src/kit/page/page';
import { openValues } from '../src/kit/page/values';

/** A page as its router opens it, but for its screen. */
export async function open(report: number, address: string, ...forms: Fields[]) {
  // The page is handed over as a function because it is built further down from what this call
  // returns.
  const held = openValues({ report, machine: 0 }, address, 'Equipo', () => page);
  const load = (form: Fields) => {
    page.knows(form);
    return form.load?.(page);
  };
  const leaving = new AbortController();
  const page = {
    ...held.entries,
    report,
    element: {},
    signal: leaving.signal,
    asks: held.asks,
    redraw() {},
    reveal() {},
    accept() {},
    renew: () => Promise.all(forms.map(load)),
    saves: [],
    withdrawn: () => [],
  } as unknown as OpenPage;
  await held.read();
  await page.renew();
  held.goOn();
  const leaves = () => {
    held.leave();
    leaving.abort();
  };
  return { page, rest: held.atRest, goes: held.note, leaves };
}
