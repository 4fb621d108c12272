import { servicioTXN } from '../../families/service/tables';
import { dateTime } from '../../kit/data/dates';
import type { cedulas_general } from '../../kit/data/report';
import type { Table } from '../../kit/data/table';
import { type Fields, fields, save } from '../../kit/entries/fields';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { type AnyBlock, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { exitPage, finish, lowRatingWithoutReason, UP_TO_THREE } from '../../kit/report/closing';

export const terminarServicioTXN = finish(servicioTXN, 'foto_salida');
export const yamevoyservicioTXN = exitPage(terminarServicioTXN);

export const signatureLabelled = (label: string) => fields(servicioTXN, { signate: signature(label, 'firma_cliente') });

interface Closing<A extends string, B extends string> {
  general: Pick<Fields, 'table' | 'inputs'>;
  lookedOver: AnyBlock[];
  /** What the customer is asked, as it stands on the page. */
  asked: AnyBlock[];
  /** The same as it is stored: the signature, the word on the visit, and what this kind of report asks besides. */
  forms: [ReturnType<typeof signatureLabelled>, Fields<typeof cedulas_general, A>, Fields<Table, B>];
  requires: NoInfer<A | B | 'signate'>[];
}

/** What the customer looks over, evaluates and signs before the technician leaves. */
export function closing<A extends string, B extends string>(own: Closing<A, B>) {
  const guardarCierreServicioTXN = save(own.forms, {
    requires: own.requires,
    missing: 'Todos los campos son obligatorios',
    refuses: lowRatingWithoutReason(UP_TO_THREE),
    sets: () => ({ fecha_cliente: dateTime() }),
    says: 'Guardado correctamente',
    next: () => replace(yamevoyservicioTXN),
  });
  return page(
    'Cierre con Cliente',
    closingPosition,
    tabs({
      Cliente: [answers('Datos Generales', own.general)],
      Recorrido: own.lookedOver,
      Cierre: [...own.asked, button('Terminar servicio', guardarCierreServicioTXN)],
    }),
  );
}
