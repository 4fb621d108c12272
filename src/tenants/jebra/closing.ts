import { answers } from '../../kit/answers';
import { button } from '../../kit/button';
import { exitPage, finish, lowRatingWithoutReason, UP_TO_THREE } from '../../kit/closing';
import { dateTime } from '../../kit/dates';
import { type Fields, fields, save } from '../../kit/fields';
import { type AnyBlock, page } from '../../kit/page';
import { closingPosition } from '../../kit/place';
import type { cedulas_general } from '../../kit/report';
import { replace } from '../../kit/router';
import { signature } from '../../kit/signature';
import type { Table } from '../../kit/table';
import { tabs } from '../../kit/tabs';
import { servicioTXN } from '../txn/tables';

export const terminarServicioTXN = finish(servicioTXN, 'foto_salida');
export const yamevoyservicioTXN = exitPage(terminarServicioTXN);

export const signed = (label: string) => fields(servicioTXN, { signate: signature(label, 'firma_cliente') });

interface Closing<A extends string, B extends string> {
  general: Pick<Fields, 'table' | 'inputs'>;
  lookedOver: AnyBlock[];
  /** What the customer is asked, as it stands on the page. */
  asked: AnyBlock[];
  /** The same as it is stored: the signature, the word on the visit, and what this kind of report asks besides. */
  forms: [ReturnType<typeof signed>, Fields<typeof cedulas_general, A>, Fields<Table, B>];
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
