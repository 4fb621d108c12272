import { readRow } from '../../kit/data/rows';
import { comparable, textsIn } from '../../kit/data/text';
import { viewing } from '../../kit/page/page';
import { store } from '../../platform/store';
import { datos_generales_pelmo2, datos_maquinaria } from './tables';

/*
 * A site has an account for each shift, whose names are the site's and the shift's.
 */
export const site = () => store.read('nombre');
export const shift = () => store.read('apellido_paterno');

/** The site of a day's report, as it was named on arrival. */
export const siteOf = async (report: number): Promise<string> =>
  (await readRow(datos_generales_pelmo2, report, ['cliente']))?.cliente ?? '';

/** Whether this phone reports to the company's test addresses: only its developers set that. */
export const isTesting = () => store.read('db_dev_pelmo2') === 'true';

interface Site {
  id_gerente: string;
  id_sitio: string;
  /** The site's number where attendance is kept. */
  id_sitio_nomivera: string;
  /** What its material may cost. */
  presupuesto: string;
}

/** What the lists say of the worker's site: their last entry counts, if it can be one that has the site's number. */
export async function ownSite(): Promise<Site | undefined> {
  const sites = await textsIn<keyof Site>('sitios_gerente');
  const own = sites.filter(({ id_gerente }) => id_gerente === store.read('id_usuario'));
  return own.findLast(({ id_sitio }) => id_sitio) ?? own.at(-1);
}

/** Fills in the site of a report on one topic, as it was named on arrival. */
export const here = viewing(async (page) => {
  const header = await readRow(datos_maquinaria, page.report, ['cliente']);
  page.show('sitio', header?.cliente);
});

/** The records of a site by its name; one that names none belongs to no site. */
export const ofSite = <T extends { sitio?: string }>(name: string, records: T[]): T[] =>
  records.filter(({ sitio }) => sitio && comparable(sitio) === comparable(name));

/** The records of the worker's own site, by its number. */
export async function ofOwnSite<T extends { id_sitio: string }>(records: T[]): Promise<T[]> {
  const { id_sitio: own = '' } = (await ownSite()) ?? {};
  return records.filter(({ id_sitio }) => id_sitio && comparable(id_sitio) === comparable(own));
}

export const percent = (part: number, whole: number): string => ((100 * part) / whole).toFixed(1);
