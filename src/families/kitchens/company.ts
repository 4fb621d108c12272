import type { Table } from '../../kit/data/table';
import { askToLose } from '../../kit/page/dialogs';
import type { Operation } from '../../kit/page/page';
import type { Visit } from '../../kit/programme/programme';
import type { ReportType } from '../../kit/report/type';

/** What one company has of its own in all its reports on kitchen projects. */
export interface Company {
  /** A page's title in the company's words. */
  titled(title: string): string;
  /** Gives the started report its kind and a first row with what is known of the visit, and opens its tour. */
  choose(type: ReportType, firstRow: (visit: Visit) => Record<string, unknown>): Operation;
  /** What else is noted of a report, and goes with it. */
  notes?: Table[];
  /** What the server gets for what a visit does not ask: a rating, say, or a signature. */
  unasked: string | null;
}

/** What is said when something is left open that must be filled. */
export const INCOMPLETE = 'Todos los campos son requeridos';

/** A machine's checklist and its readings take long to enter: like a photo, they are not gone with one tap. */
export const losesNotes = () =>
  askToLose('Se pierde todo lo que anotaste en él.', '¿Eliminar el registro?', 'Eliminar');

/** How a list of machines, zones or parts reads before one is chosen. */
export const CHOOSE = 'Seleccione una opción';

/** What a kind of report is called: in capitals above the open ones. */
export const called = (title: string) => ({ title: title.toUpperCase(), sentAs: title });
