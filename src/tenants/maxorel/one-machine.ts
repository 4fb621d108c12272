import { mdiFileDocumentEdit, mdiHandshakeOutline, mdiImageMultiple, mdiMagnify } from '@mdi/js';
import { button } from '../../kit/button';
import { type Lack, lacksNothing, lacksValue, whenComplete } from '../../kit/checks';
import type { AnyBlock, Operation, Page } from '../../kit/page';
import { go, replace } from '../../kit/router';
import { storeRow } from '../../kit/rows';
import { section } from '../../kit/tour';
import { transaction } from '../../platform/database';
import { afterDone, afterLacks, formServ43 } from './after';
import { cierreMaxorel1 } from './closing';
import { deliveryDone, deliveryLacks, formServ8, formServ18 } from './delivery';
import type { Found } from './found';
import { checklists, sectionsOf } from './phases';
import { expensesLack, formServ19, slipLacks } from './slip';
import { visita_maxorel } from './tables';
import { visitTour } from './visit-tour';

/** What a kind of visit to one machine has of its own. */
interface Visit {
  general: Page;
  found: { machine: Found; oven: Found };
  /** What else must be known of the parts before it can be closed. */
  lacks: Lack[];
}

/** The kinds of machines, as `type_equipo` names them, each with what its sections are called. */
const kinds = {
  Frio: { title: 'Refrigeración', found: 'machine', delivery: formServ18, module: 'Diagnostico' },
  Caliente: { title: 'Cocción', found: 'machine', delivery: formServ8, module: 'Diagnostico' },
  Rational: { title: 'Horno combinado', found: 'oven', delivery: formServ8, module: 'Entrega de servicio' },
} as const;
type Kind = keyof typeof kinds;
type Tours = Record<Kind, Page>;

const MISSING = "Por favor llena los campos obligatorios en el módulo de 'Datos generales'";
const generalLacks = lacksValue(visita_maxorel, { equipo: MISSING, marca: MISSING, modelo: MISSING, serie: MISSING });

/** The tours of a visit to one machine, by its kind. */
export function oneMachine(visit: Visit): Tours {
  const tourOf = (kind: Kind) => {
    const { title, delivery, module } = kinds[kind];
    const found = visit.found[kinds[kind].found];
    const slip = [...slipLacks, ...visit.lacks, expensesLack];
    const sections = {
      img2: section(found.page.title, found.page, mdiMagnify, found.done),
      ...sectionsOf(checklists[kind]),
      entrega: section('Entrega de servicio', delivery, mdiHandshakeOutline, deliveryDone),
      papeleta: section('Papeleta', formServ19, mdiFileDocumentEdit, lacksNothing(...slip)),
      posteriores: section('Evidencias posteriores al servicio', formServ43, mdiImageMultiple, afterDone),
    };
    const finish = whenComplete(
      [
        [visit.general, generalLacks],
        [found.page, ...found.lacks],
        [delivery, deliveryLacks(module)],
        [formServ19, ...slip],
        [formServ43, afterLacks],
      ],
      () => go(cierreMaxorel1),
    );
    return visitTour(title, visit.general, sections, finish);
  };
  return { Frio: tourOf('Frio'), Caliente: tourOf('Caliente'), Rational: tourOf('Rational') };
}

type Chosen = Partial<typeof visita_maxorel.$inferSelect>;

/** Keeps what is chosen of a visit that has begun, and opens its tour. */
export const choose =
  (chosen: Chosen, tour: Page): Operation =>
  async ({ report }) => {
    await transaction((tx) => storeRow(tx, visita_maxorel, report, chosen));
    await replace(tour);
  };

/** The choice of the machine's kind. */
export const kindButtons = (tours: Tours, chosen: Chosen = {}): AnyBlock[] =>
  Object.entries(kinds).map(([kind, { title }]) =>
    button(title, choose({ ...chosen, type_equipo: kind }, tours[kind as Kind])),
  );
