import type { Company } from '../../families/kitchens/company';
import { addHeader } from '../../families/kitchens/known-as';
import { choice } from '../../kit/entries/fields';
import { go } from '../../kit/page/router';
import { remembered } from '../../kit/programme/programme';
import { giveType } from '../../kit/report/start';

export const kolmar: Company = {
  titled: (title) => title,
  /** The customer's company is none of the firms that give the works. */
  choose:
    (type, firstRow) =>
    async ({ report }) => {
      const first = firstRow({ ...remembered(), empresa: '' });
      if (await giveType(report, type, (tx) => addHeader(tx, type.tables[0], report, first))) await go(type.tour);
    },
  unasked: '',
};

/** Of a release and a delivery the server gets no rating at all. */
export const neverRated: Company = { ...kolmar, unasked: null };

/** The firms that give the works. */
export const empresa = choice('Empresa:', 'empresa', {
  1: 'BELCORAS, S.A. DE C.V',
  2: 'FERROLA COCINAS DE MEXICO S.A. DE C.V',
  3: 'KOLMAR S.A. DE C.V',
});
