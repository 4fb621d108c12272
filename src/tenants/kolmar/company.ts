import type { Company } from '../../families/kitchens/company';
import type { ChecklistTable } from '../../families/kitchens/tables';
import { cedulas_general } from '../../kit/data/report';
import { addRow, columnsOf, readRow, storeRow } from '../../kit/data/rows';
import { choice } from '../../kit/entries/fields';
import { go } from '../../kit/page/router';
import { giveType } from '../../kit/report/start';
import { transaction } from '../../platform/database';

/** Gives a report its kind. Kinds that share their general data take over what the last one held of them. */
export const choosing =
  (shared?: ChecklistTable): Company['choose'] =>
  (type, firstRow) =>
  async ({ report }) => {
    const general = shared && (await readRow(shared, report, columnsOf(shared)));
    const isGiven = await giveType(report, type, (tx, _, visit) =>
      // The customer's company is none of the firms that give the works.
      addRow(tx, type.tables[0], report, firstRow({ ...visit, empresa: '' })),
    );
    if (!isGiven) return;
    if (general?.proyecto) {
      await transaction(async (tx) => {
        await storeRow(tx, shared!, report, general);
        await storeRow(tx, cedulas_general, report, { nombre_cliente: general.proyecto });
      });
    }
    await go(type.tour);
  };

export const kolmar: Company = { titled: (title) => title, choose: choosing(), unasked: '' };

/** Of a release and a delivery the server gets no rating at all. */
export const neverRated: Company = { ...kolmar, unasked: null };

/** The firms that give the works. */
export const empresa = choice('Empresa:', 'empresa', {
  1: 'BELCORAS, S.A. DE C.V',
  2: 'FERROLA COCINAS DE MEXICO S.A. DE C.V',
  3: 'KOLMAR S.A. DE C.V',
});
