/*
 * Keeps the three durations of a visit and their sum. `hours` holds the inputs, `totalHours` adds
 * up what the open page has in them, and both the drawn total and the stored `H_totales` come from
 * that one sum. `saveHours` wraps the kit's `save`, so a form gets the total and the question
 * about zero hours along with its own rules.
 */
import { type Fields, type SaveRules, save } from '../../kit/entries/fields';
import { facts } from '../../kit/lists/answers';
import { ask } from '../../kit/page/dialogs';
import type { AnyBlock, OpenPage } from '../../kit/page/page';
import { duration, total } from './duration';
import type { visita_maxorel } from './tables';

/** How long a visit took. */
export const hours = {
  cantidadViaje: duration('Tiempo de viaje:', 'H_viaje'),
  cantidadEspera: duration('Tiempo de espera:', 'H_espera'),
  cantidadTrabajo: duration('Tiempo de trabajo:', 'H_trabajo'),
};

/**
 * The keys of `hours` are also the ids of the page's values, so a duration added there is summed
 * here too.
 */
export const totalHours = ({ values }: OpenPage) => total(...Object.keys(hours).map((id) => values[id]));

export const allTogether: AnyBlock = {
  draw: (page) => facts([['Tiempo total', totalHours(page), 'cantidadTotal']]),
};

const NONE = "Tus horas totales estan en '0', ¿Estas seguro que deseas continuar?";

/** Stores a form with the hours. A visit without any is possible, but rare. */
export const saveHours = <Id extends string>(
  form: Fields<typeof visita_maxorel, Id>,
  { confirms = async () => true, ...saving }: SaveRules<typeof visita_maxorel, Id>,
) =>
  save(form, {
    // The caller's question comes first, and a no ends it there. After a yes, a total of '07:30'
    // is stored without asking, while '00:00' asks once more.
    confirms: async (page) => (await confirms(page)) && (totalHours(page) !== '00:00' || ask(NONE)),
    // `saving` is spread after this, so a caller's own `sets` replaces it whole and has to write
    // `H_totales` itself.
    sets: (page) => ({ H_totales: totalHours(page) }),
    says: 'Guardado correctamente',
    ...saving,
  });
