import { answers } from '../../kit/answers';
import { button } from '../../kit/button';
import { exitPage, finish, lowRatingWithoutReason, UP_TO_THREE } from '../../kit/closing';
import { type Fields, save } from '../../kit/fields';
import { type AnyBlock, page } from '../../kit/page';
import { closingPosition } from '../../kit/place';
import type { cedulas_general } from '../../kit/report';
import { replace } from '../../kit/router';
import { tabs } from '../../kit/tabs';
import type { checklistJebra, visitaJebra } from './tables';

interface Closing<T extends typeof visitaJebra | typeof checklistJebra, A extends string, B extends string> {
  general: Pick<Fields, 'table' | 'inputs'>;
  lookedOver: AnyBlock[];
  /** What the customer is asked, as it stands on the page. */
  asked: AnyBlock[];
  /** The same as it is stored: in the report's own table, and in the master row. */
  signed: Fields<T, A>;
  customer: Fields<typeof cedulas_general, B>;
  requires: NoInfer<A | B>[];
}

/** The end of a visit: what the customer looks over, evaluates and signs, and the photo at the door. */
export function closingPages<T extends typeof visitaJebra | typeof checklistJebra, A extends string, B extends string>({
  general,
  lookedOver,
  asked,
  signed,
  customer,
  requires,
}: Closing<T, A, B>) {
  const finishReport = finish(signed.table as typeof visitaJebra, 'foto_salida');
  const exit = exitPage(finishReport);
  const saveClosing = save([signed, customer], {
    requires,
    missing: 'Todos los campos son obligatorios',
    refuses: lowRatingWithoutReason(UP_TO_THREE),
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  const closing = page(
    'Cierre con Cliente',
    closingPosition,
    tabs({
      Cliente: [answers('Datos Generales', general)],
      Recorrido: lookedOver,
      Cierre: [...asked, button('Terminar servicio', saveClosing)],
    }),
  );
  return { closing, saveClosing, exit, finish: finishReport };
}
