import { mdiAccount, mdiClipboardText, mdiSignatureFreehand } from '@mdi/js';
import type { Table } from '../../kit/data/table';
import type { Upload } from '../../kit/data/upload';
import { type Page, page } from '../../kit/page/page';
import { back, go } from '../../kit/page/router';
import { lacksSection, whenComplete } from '../../kit/report/checks';
import { type Mark, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { brandFirst, closing, departure, generalData, generalDone } from './general';
import type { General } from './tables';

interface Visit {
  type: string;
  title: string;
  list?: string;
  /** What its pages are called after. */
  name: string;
  /** The route of its tour. */
  tour: string;
  general: General;
  /** What the worker is told to fill: its general data, and the choices in them. */
  told?: { data: string; choices: typeof brandFirst };
  details: Table[];
  /** The section that makes the report what it is. */
  section: { label: string; page: Page; done: Mark; missing: string };
  upload: Upload;
  /** What the tour's back button does. */
  back?: Page['back'];
  resume?: ReportType['resume'];
}

const STORE = { data: 'Datos Generales', choices: brandFirst };
const generalMissing = (data: string) =>
  `Falta información en ${data}, termina de registrar la información del cliente para continuar con el cierre.`;

/** A report of one section between its general data and the closing, which opens when both are done. */
export function visit({ name, general, told = STORE, details, section: own, back: leaves, ...visit }: Visit) {
  // Where the section is done, the worker was on the way to the closing.
  const data = generalData(general, told.choices, async (page) =>
    (await own.done(page.report)) ? back() : nextSection(page),
  );
  const exit = departure(general);
  const close = closing(general, data, exit);
  const comprobarModulosParaCierre = whenComplete(
    [
      [data, lacksSection(generalDone(general), generalMissing(told.data))],
      [own.page, lacksSection(own.done, own.missing)],
    ],
    () => go(close),
  );
  const sections = page(
    visit.title,
    tour({
      img1: section('Datos generales', data, mdiAccount, generalDone(general)),
      img2: section(own.label, own.page, mdiClipboardText, own.done),
      img3: section('Cierre', comprobarModulosParaCierre, mdiSignatureFreehand),
    }),
  );
  const type: ReportType = { ...visit, tables: [general, ...details], tour: { ...sections, back: leaves } };
  return {
    type,
    close,
    pages: {
      [visit.tour]: type.tour,
      [`datosGenerales${name}`]: data,
      [`reporte${name}`]: own.page,
      [`cierre${name}`]: close,
      [`yaMeVoy${name}`]: exit,
    },
  };
}

export const upload = (script: string, parameters: Upload['parameters']): Upload => ({
  path: `/ZRT2/app/gondal50/${script}.php`,
  parameters,
});
