import { onItsWay } from '../../platform/catalogues';
import { ask, askWhich } from '../page/dialogs';
import type { OpenPage } from '../page/page';
import { type Described, type Search, search } from './search';

/** What is said of whoever is in no list, where the name will do. */
export const BY_NAME = 'No está en la lista: la visita llevará este nombre';

/** What is said of whoever was chosen, where a visit needs more than the phone knows of them. */
export const WITHOUT_RECORD = 'Los datos de este cliente no están en el teléfono. Sincronízalos desde el menú.';

const NEW = 'Es nuevo';

interface CustomerSearch extends Search {
  /**
   * Whether the text that stands there says whom the worker visits: a few letters are no name as long as the list has customers
   * for them. Whoever is in no list can be visited by their name.
   */
  isMeant(page: OpenPage): Promise<boolean>;
}

/** Whom an arrival was to, and what had been entered before anybody was chosen. */
interface Visited {
  customer: string;
  before: string[];
}

interface Customers extends Described {
  /** What else is entered for a customer. */
  besides?: string[];
  /** The input that tells one from another, where it is not all that a choice fills. */
  key?: string;
}

/**
 * The search for whom the worker visits. An arrival belongs to its customer: choosing another one drops its photo, and whatever
 * else was entered for the first. What was there before anybody was chosen stays.
 */
export function customerSearch(
  id: string,
  label: string,
  { besides = [], key, ...described }: Customers,
): CustomerSearch {
  const VISITED = `${id}Visitado`;
  const own = ['imagenC', ...besides, ...Object.keys(described.proposes ?? {})];
  const found = search(id, label, {
    ...described,
    settles(page, filled) {
      const customer = (key && filled[key]) || JSON.stringify(filled);
      const first = { customer, before: own.filter((input) => page.values[input] && !(input in filled)) };
      const last: Visited = JSON.parse(page.values[VISITED] || 'null') ?? first;
      if (last.customer !== customer) for (const input of own) if (!last.before.includes(input)) page.enter(input, '');
      page.enter(VISITED, JSON.stringify({ ...last, customer }));
    },
  });
  return {
    ...found,
    async isMeant(page) {
      const name = page.values[id];
      const offered = found.offered(page);
      const isSettled = !name || name === page.stored(id) || found.isChosen(page);
      if (isSettled || offered?.length === 0) return true;
      const known = `En la lista hay nombres como «${name}». Elige a quién visitas.`;
      const isNew = offered
        ? (await askWhich(known, 'Aviso', NEW, 'Elegir')) === NEW
        : await ask(`${onItsWay()}. ¿Quieres empezar con el nombre «${name}»?`, 'Aviso', NEW);
      if (!isNew) page.reveal([id]);
      return isNew;
    },
  };
}
