import { note } from '../kit/dialogs';
import type { Programme, Visit } from '../kit/programme';
import { among } from '../kit/visits';

type Asked = Required<Pick<Programme, 'month' | 'visits' | 'details'>>;

/** The same programme, answered from the visits that the phone keeps when no server answers. */
export function orKept(kept: () => Promise<Visit[]>, { month, visits, details }: Asked): Asked {
  const either =
    <Question extends unknown[], Answer>(
      ask: (...question: Question) => Promise<Answer>,
      answer: (kept: ReturnType<typeof among>, ...question: Question) => Answer,
    ) =>
    async (...question: Question) => {
      try {
        return await ask(...question);
      } catch (error) {
        const visits = await kept();
        if (!visits.length) throw error;
        note('Sin conexión: visitas guardadas en el teléfono');
        return answer(among(visits), ...question);
      }
    };
  return {
    month: either(month, (kept, day) => kept.month(day)),
    visits: either(visits, (kept, first, last) => kept.visits(first, last)),
    details: either(details, (kept, chosen) => kept.details(chosen)),
  };
}
