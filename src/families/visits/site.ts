import { readRow } from '../../kit/data/rows';
import { said } from '../../kit/data/text';
import { masterByPhone, records, type Upload } from '../../kit/data/upload';
import { facts } from '../../kit/lists/answers';
import { type Block, type Page, page } from '../../kit/page/page';
import type { SiteTable } from './tables';

type Site = Record<string, unknown>;

export const siteOf = async (general: SiteTable, report: number): Promise<Site> =>
  JSON.parse((await readRow(general, report, ['formData']))?.formData ?? '{}');

/** What the company's lists say of the visited site, by the keys of its record. */
export const siteData = (general: SiteTable, labels: Record<string, string>): Page => {
  const data: Block<Site> = {
    load: ({ report }) => siteOf(general, report),
    draw: (_, site) => facts(Object.entries(labels).map(([key, label]) => [label, said(site[key]) || '—'])),
  };
  return page('Datos generales', data);
};

/** The same of a company's branch. */
export const branchData = (general: SiteTable): Page =>
  siteData(general, {
    nombre_sucursal: 'Sucursal:',
    id_sucursal: 'Número:',
    direccion: 'Dirección:',
    zona: 'Zona:',
    gerente: 'Gerente:',
    telefono: 'Teléfono:',
  });

/** Where a visit's report goes: its general data with the site's record, and whatever else it holds. */
export const visitUpload = (path: string, general: SiteTable, parameters: Upload['parameters']): Upload => ({
  path,
  tellsFailure: true,
  parameters: {
    datos_cedula_general: masterByPhone,
    datos_generales: records(general, (row) => ({ ...row, datos_cliente: JSON.parse(row.formData ?? 'null') })),
    ...parameters,
  },
});
