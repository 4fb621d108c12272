import { note } from '../kit/page/dialogs';
import type { Kept, Programme } from '../kit/programme/programme';

type Asked = Required<Pick<Programme, 'month' | 'visits' | 'details'>>;

/** The same programme, answered from what the phone keeps when no server answers. */
export function orKept(kept: () => Promise<Kept | undefined>, { month, visits, details }: Asked): Asked {
  const either =
    <Question extends unknown[], Answer>(
      ask: (...question: Question) => Promise<Answer>,
      answer: (kept: Kept, ...question: Question) => Answer,
    ) =>
    async (...question: Question) => {
      try {
        return await ask(...question);
      } catch (error) {
        const known = await kept();
        if (!known) throw error;
        note('Sin conexión: visitas guardadas en el teléfono');
        return answer(known, ...question);
      }
    };
  return {
    month: either(month, (kept, day) => kept.month(day)),
    visits: either(visits, (kept, first, last) => kept.visits(first, last)),
    details: either(details, (kept, chosen) => kept.details(chosen)),
  };
}
