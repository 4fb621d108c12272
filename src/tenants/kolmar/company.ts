import type { Company } from '../../families/kitchens/company';
import type { ChecklistTable } from '../../families/kitchens/tables';
import { choice } from '../../kit/entries/fields';
import { chooseType } from '../../kit/report/start';

const unsigned = { firma_cliente: null, fecha_cliente: null, nombre_puesto: null };
/** Gives a report its kind. General data that it shares with the last one stay. */
export const choosing =
  (...shared: ChecklistTable[]): Company['choose'] =>
  (type, firstRow) =>
    // The customer's company is none of the firms that give the works.
    chooseType(type, ({ empresa, ...visit }) => firstRow(visit), { shared, unsigned });

export const kolmar: Company = { titled: (title) => title, choose: choosing(), unasked: '' };

/** Of a release and a delivery the server gets no rating at all. */
export const neverRated: Company = { ...kolmar, unasked: null };

/** The firms that give the works. */
export const empresa = choice('Empresa:', 'empresa', {
  1: 'BELCORAS, S.A. DE C.V',
  2: 'FERROLA COCINAS DE MEXICO S.A. DE C.V',
  3: 'KOLMAR S.A. DE C.V',
});
