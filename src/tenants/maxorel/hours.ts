import { sheet } from '../../kit/answers';
import { ask } from '../../kit/dialogs';
import { type Fields, save } from '../../kit/fields';
import { duration, total } from '../../kit/hours';
import type { AnyBlock, OpenPage, Operation } from '../../kit/page';
import type { visita_maxorel } from './tables';

/** How long a visit took. */
export const hours = {
  cantidadViaje: duration('Tiempo de viaje:', 'H_viaje'),
  cantidadEspera: duration('Tiempo de espera:', 'H_espera'),
  cantidadTrabajo: duration('Tiempo de trabajo:', 'H_trabajo'),
};

export const totalHours = ({ values }: OpenPage) => total(...Object.keys(hours).map((id) => values[id]));

export const allTogether: AnyBlock = {
  draw: (page) => sheet([['Tiempo total', totalHours(page), 'cantidadTotal']]),
};

/** Stores a form with the hours. A visit without any is possible, but rare. */
export function saveHours<Id extends string>(form: Fields<typeof visita_maxorel, Id>, next: Operation): Operation {
  const store = save(form, {
    sets: (page) => ({ H_totales: totalHours(page) }),
    says: 'Guardado correctamente',
    next,
  });
  const question = "Tus horas totales estan en '0', ¿Estas seguro que deseas continuar?";
  return async (page) => {
    if (totalHours(page) !== '00:00' || (await ask(question))) await store(page);
  };
}
