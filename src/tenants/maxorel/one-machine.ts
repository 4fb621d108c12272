import { mdiFileDocumentEdit, mdiHandshakeOutline, mdiImageMultiple, mdiMagnify } from '@mdi/js';
import { comparable } from '../../kit/data/text';
import { button } from '../../kit/page/button';
import type { AnyBlock, Page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { lacksSection, whenComplete } from '../../kit/report/checks';
import { filled, headed, section } from '../../kit/report/tour';
import { afterDone, afterLacks, formServ43 } from './after';
import { choose } from './choice';
import { deliveryDone, deliveryLacks, formServ8, formServ18 } from './delivery';
import type { Found } from './found';
import type { General } from './general';
import { manual } from './manual';
import { checklists, sectionsOf } from './phases';
import { formServ19, slipDone, slipMissing } from './slips/section';
import { visita_maxorel } from './tables';
import { visitTour } from './visit-tour';

/** What a kind of visit to one machine has of its own. */
interface Visit {
  general: General;
  found: { machine: Found; oven: Found };
  /** Its slip, where that of a cold machine is another. */
  coldSlip?: Page;
  /** Whether it must be known what was installed. */
  asksParts: boolean;
  closing: Page;
  anew: AnyBlock;
}

/** The kinds of machines, as `type_equipo` names them, each with what its sections are called. */
const kinds = {
  Frio: { title: 'Refrigeración', found: 'machine', delivery: formServ18, module: 'Diagnostico', icon: 'img16' },
  Caliente: { title: 'Cocción', found: 'machine', delivery: formServ8, module: 'Diagnostico', icon: 'img12' },
  Rational: {
    title: 'Horno combinado',
    found: 'oven',
    delivery: formServ8,
    module: 'Entrega de servicio',
    icon: 'img16',
  },
} as const;
type Kind = keyof typeof kinds;

/** The kind of machine that an order names, however it is written there. */
export const kindNamed = (text = ''): string =>
  Object.keys(kinds).find((kind) => comparable(kind) === comparable(text)) ?? '';

type Tours = Record<Kind, Page>;

const MISSING = "Por favor llena los campos obligatorios en el módulo de 'Datos generales'";
/** A machine may have no serial number: it was looked at once its data are saved. */
const generalLacks = lacksSection(filled(visita_maxorel, 'equipo', 'marca', 'modelo', 'serie'), MISSING);

/** The tours of a visit to one machine, by its kind. */
export function oneMachine({ general, coldSlip = formServ19, asksParts, closing, anew, ...visit }: Visit): Tours {
  const slipLacks = slipMissing(asksParts);
  const tourOf = (kind: Kind) => {
    const { title, delivery, module, icon } = kinds[kind];
    const found = visit.found[kinds[kind].found];
    const slip = kind === 'Frio' ? coldSlip : formServ19;
    const sections = {
      img2: section(found.page.title, found.page, mdiMagnify, found.done),
      ...sectionsOf(checklists[kind]),
      ...headed('Al terminar', {
        [icon]: section('Entrega de servicio', delivery, mdiHandshakeOutline, deliveryDone),
        papeleta: section('Papeleta', slip, mdiFileDocumentEdit, slipDone(slipLacks)),
        img14: section('Evidencias posteriores al servicio', formServ43, mdiImageMultiple, afterDone),
      }),
    };
    const finish = whenComplete(
      [
        [general.page, generalLacks],
        [found.page, ...found.lacks],
        [delivery, deliveryLacks(module)],
        [slip, ...slipLacks],
        [formServ43, afterLacks],
      ],
      () => go(closing),
    );
    return visitTour(title, general, sections, finish, ...(kind === 'Caliente' ? [manual] : []), anew);
  };
  return { Frio: tourOf('Frio'), Caliente: tourOf('Caliente'), Rational: tourOf('Rational') };
}

/** The choice of the machine's kind. */
export const kindButtons = (tours: Tours, chosen: Parameters<typeof choose>[0] = {}): AnyBlock[] =>
  Object.entries(kinds).map(([kind, { title }]) =>
    button(title, choose({ ...chosen, type_equipo: kind }, tours[kind as Kind])),
  );
