import { store } from '../../platform/store';

/** The section pages open this report from now on, as a whole. */
export const workOn = (report: number) => store.write({ IdCedula: report, Opcion: 1, insertId: 0 });

/** At the home page no report is being filled. */
export const workOnNothing = () => store.forget('IdCedula', 'insertId');

/** The report that the pages work on; none before the first arrival, and none at the home page. */
export const inWork = (): number => Number(store.read('IdCedula'));

/**
 * A report on several machines has answers, photos and lines of each. This is the one that the pages work on, by the key of
 * its row, or 0 for the report as a whole.
 */
export const machine = (): number => Number(store.read('insertId'));
export const workOnMachine = (key: number) => store.write({ insertId: key });
