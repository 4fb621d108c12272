import { listedAs } from '../../families/kitchens/arrival';
import { asTexts, said } from '../../kit/data/text';
import type { Programme } from '../../kit/programme/programme';
import { asMonth, detailsFrom, development, monthFrom, visitsFrom } from '../../kit/programme/visits';
import { query } from '../../platform/servers';
import { store } from '../../platform/store';
import { server, programme as usual } from './start';

const MONTHS = `${server}/DetallesRutasKestaServ.php`;
const otherMonth = monthFrom('main', MONTHS);

/** The month with which the calendar opens. */
async function thisMonth() {
  const worker = { IdUsuario: store.read('id_usuario'), id_empresa: store.read('id_empresa') };
  const asked = { detalle: '2', division: store.read('division'), isDbDevelopServ: development() };
  return asMonth(asTexts(await query('main', MONTHS, { ...worker, ...asked })));
}

const isNow = (day: Date, now = new Date()) =>
  day.getFullYear() === now.getFullYear() && day.getMonth() === now.getMonth();

/** The server knows the customers by their numbers. A visit of the summary may tell only the name: the lists have both. */
const numberOf = async (customer: string): Promise<string> =>
  said((await listedAs(customer, 'KestaServ')).at(-1)?.IdCte) || customer;

const details = detailsFrom('main', `${server}/DetallesVisitasKestaServ.php`, { detalle: '3' });

/** The company has a programme of its own. */
export const programme: Programme = {
  ...usual,
  customer: 'id_cliente',
  month: (day) => (isNow(day) ? thisMonth() : otherMonth(day)),
  visits: visitsFrom('main', `${server}/VisitasKestaServ.php`),
  details: async (chosen) => details({ ...chosen, id_cliente: await numberOf(chosen.id_cliente) }),
};
