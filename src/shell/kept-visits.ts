import { note } from '../kit/page/dialogs';
import type { Kept, Programme, Visit } from '../kit/programme/programme';

type Asked = Required<Pick<Programme, 'month' | 'visits' | 'details'>>;

/** The same programme with what the phone keeps: visits stand there until a server has answered, and stay when none does. */
export function orKept(kept: () => Promise<Kept | undefined>, { month, visits, details }: Asked) {
  const sayKept = () => note('Sin conexión: visitas guardadas en el teléfono');

  async function* either(told: Promise<Visit[]>, from: (kept: Kept) => Visit[]) {
    // Its failure is looked at below, and not before.
    told.catch(() => {});
    const known = await kept();
    const own = known && from(known);
    if (own?.length) yield own;
    try {
      yield await told;
    } catch (error) {
      if (!own) throw error;
      sayKept();
      yield own;
    }
  }

  return {
    async month(day: Date) {
      try {
        return await month(day);
      } catch (error) {
        const known = await kept();
        if (!known) throw error;
        sayKept();
        return known.month(day);
      }
    },
    visits: (...days: Parameters<typeof visits>) => either(visits(...days), (kept) => kept.visits(...days)),
    details: (...chosen: Parameters<typeof details>) => either(details(...chosen), (kept) => kept.details(...chosen)),
  };
}
