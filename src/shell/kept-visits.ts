import { dayOf } from '../kit/dates';
import { note } from '../kit/dialogs';
import type { Programme, Visit } from '../kit/programme';

type Asked = Required<Pick<Programme, 'month' | 'visits' | 'details'>>;

const within = (first: Date, last: Date) => (visit: Visit) => {
  const day = dayOf(visit.fecha ?? '');
  return day !== undefined && day >= first && day <= last;
};

/** The same programme, answered from the visits that the phone keeps when no server answers. */
export function orKept(kept: () => Promise<Visit[]>, { month, visits, details }: Asked): Asked {
  const either =
    <Question extends unknown[], Answer>(
      ask: (...question: Question) => Promise<Answer>,
      answer: (kept: Visit[], ...question: Question) => Answer,
    ) =>
    async (...question: Question) => {
      try {
        return await ask(...question);
      } catch (error) {
        const visits = await kept();
        if (!visits.length) throw error;
        note('Sin conexión: visitas guardadas en el teléfono');
        return answer(visits, ...question);
      }
    };
  return {
    month: either(month, (kept, day) => {
      const [year, index] = [day.getFullYear(), day.getMonth()];
      const visits = kept.filter(within(new Date(year, index), new Date(year, index + 1, 0)));
      const done = visits.filter(({ realizada }) => realizada === '1').length;
      return {
        days: visits.map(({ fecha = '' }) => fecha),
        programmed: String(visits.length),
        done: String(done),
        missing: String(visits.length - done),
      };
    }),
    visits: either(visits, (kept, first, last = first) => kept.filter(within(first, last))),
    details: either(details, (kept, { id_cliente, year_detalle, month_detalle, day_detalle }) => {
      const day = dayOf(`${year_detalle}-${month_detalle}-${day_detalle}`)!;
      return kept.filter(within(day, day)).filter(({ nombreCliente }) => nombreCliente === id_cliente);
    }),
  };
}
