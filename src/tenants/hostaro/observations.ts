import { readRow } from '../../kit/data/rows';
import { textsIn } from '../../kit/data/text';
import { type Fields, fields, longText, severalFrom } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import type { Header } from './tables';

/** Which of the usual observations a text begins with, whatever commas they have, and what stands there besides. */
export function observed(text: string, usual: string[]): { chosen: string[]; other: string } {
  let rest = `,${text},`;
  const chosen = usual.filter((observation) => {
    const found = rest.includes(`,${observation},`);
    if (found) rest = rest.replace(`,${observation},`, () => ',');
    return found;
  });
  return { chosen, other: rest.slice(1, -1) };
}

async function usual(): Promise<string[]> {
  const all = await textsIn<'mantenimiento'>('observaciones_serviplag');
  return all.flatMap(({ mantenimiento }) => mantenimiento || []);
}

/** Observations have commas of their own: the choice names them without. */
const named = encodeURIComponent;
const together = (chosen = '', other = '') =>
  [...chosen.split(',').map(decodeURIComponent), other].filter(Boolean).join();

/** Any of the company's usual observations, and another in the specialist's own words, stored as one text; and a photo. */
export function observations(header: Header): Fields {
  const pictured = fields(header, { imagenC: photo('Fotografía del servicio:', 'foto_extra') });
  const observacion = severalFrom('Observaciones:', 'observacion', async () =>
    (await usual()).map((observation) => [named(observation), observation]),
  );
  return {
    ...pictured,
    inputs: { observacion, otra_obser: longText('Otra Observación:', 'otra_obser'), ...pictured.inputs },
    write(tx, report, { observacion, otra_obser, ...row }: Record<string, string>, place) {
      return pictured.write(tx, report, { ...row, observaciones: together(observacion, otra_obser) }, place);
    },
    async load(page) {
      const row = await readRow(header, page.report, ['observaciones']);
      const known = await usual().catch(() => []);
      page.note('usuales', known.length ? 'si' : '');
      const { chosen, other } = observed(row?.observaciones ?? '', known);
      page.show('observacion', chosen.map(named).join());
      page.show('otra_obser', other);
      return { ...(await pictured.load?.(page)), observacion: await observacion.load?.(page, 'observacion') };
    },
  };
}
