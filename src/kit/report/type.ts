import type { MasterRow } from '../data/report';
import type { Table } from '../data/table';
import type { Upload } from '../data/upload';
import type { Page } from '../page/page';

/**
 * A report type, declared once. Its tables, its place in the continue list and the home page's badge, its deletion, purge
 * and upload all follow from this.
 */
export interface ReportType {
  /** The text in `tipo_cedula`; other tenants may use the same one. */
  type: string;
  /** The heading above the open reports of this type; types with the same one share their list. */
  title: string;
  /** The report's tables, the one with its single detail row first. */
  tables: [Table, ...Table[]];
  /** The page from which the worker opens the report's sections. */
  tour: Page;
  /** The pages that take its place, where what is visited decides on the sections. */
  tours?: Page[];
  /** The element id of its list of open reports, where it is not the type's text. */
  list?: string;
  /**
   * What names an open report in that list, where its customer alone does not: columns of its master row and its detail row, or
   * none where its arrival says enough.
   */
  namedBy?: string[];
  /** Its own pages discard it, and that list does not. */
  discardsItself?: true;
  /** Where an open report goes on, where that is not always its tour. */
  resume?(report: MasterRow): Page | Promise<Page>;
  /** What is said once an open report is discarded, and under which title, if any. */
  deleted?: readonly [text: string, title?: string];
  /** The titles under which a failed deletion is told, by table. */
  deletionErrors?: Record<string, string>;
  /** Where the report goes, unless to the address that follows from the tenant's and the type's names. */
  upload?: Upload;
  /** What the history calls it, where it is not the type's text. */
  sentAs?: string;
  /** What the history opens, where it is not the general viewer. */
  viewer?: Page | string;
  /** What e-mails it as a PDF, where that is not the general address: it is told who asks. */
  mailedBy?: string;
}

/** The report types of the signed-in worker's company. */
let declared: ReportType[] = [];
export const declare = (types: ReportType[]) => {
  declared = types;
};

/** Whether a page leads to all of a report, and not to the parts of one section. */
export const isOwnTour = ({ definition }: { definition: Page }) =>
  declared.some(({ tour, tours = [] }) => [tour, ...tours].includes(definition));
export const typeNamed = (type?: string | null) => declared.find((one) => one.type === type);
