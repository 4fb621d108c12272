import { sheet } from '../../kit/answers';
import { ask } from '../../kit/dialogs';
import { duration, total } from '../../kit/hours';
import type { AnyBlock, OpenPage } from '../../kit/page';

/** How long a visit took. */
export const hours = {
  cantidadViaje: duration('Tiempo de viaje:', 'H_viaje'),
  cantidadEspera: duration('Tiempo de espera:', 'H_espera'),
  cantidadTrabajo: duration('Tiempo de trabajo:', 'H_trabajo'),
};

export const totalHours = ({ values }: Pick<OpenPage, 'values'>): string =>
  total(...Object.keys(hours).map((id) => values[id]));

export const allTogether: AnyBlock = {
  draw: (page) => sheet([['Tiempo total', totalHours(page), 'cantidadTotal']]),
};

/** A visit without any hours is possible, but rare. */
export const meansHours = async (page: OpenPage): Promise<boolean> =>
  totalHours(page) !== '00:00' || ask("Tus horas totales estan en '0', ¿Estas seguro que deseas continuar?");
