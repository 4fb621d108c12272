/*
 * Describes an upload for this tenant: the script's path, and one parameter for each table beside
 * the general data.
 */
import { rows } from '../../families/kitchens/upload';
import { nameOf, type Table } from '../../kit/data/table';
import { master, type Upload } from '../../kit/data/upload';

/**
 * Each underscore goes and the letter after it is raised: `datos_generales_hse` gives
 * `datosGeneralesHse`.
 */
const camelCase = (name: string) => name.replace(/_(.)/g, (_, letter: string) => letter.toUpperCase());

/** The company's server calls the tables in its own way. */
export const upload = (script: string, tables: Table[]): Upload => ({
  path: `/ZRT2/app/kolmar/guardar${script}.php`,
  parameters: {
    datosCedulaGeneral: master,
    ...Object.fromEntries(tables.map((table) => [camelCase(nameOf(table)), rows(table)])),
  },
});
