import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import type { Column } from '../../kit/data/table';
import { fields, type Input, save, when } from '../../kit/entries/fields';
import { closingPosition } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { type AnyBlock, type OpenPage, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { evaluation, exitPage, finish, lowRatingWithoutReason, ratingReason, receiver } from '../../kit/report/closing';
import type { Company } from './company';
import type {
  attendedMinutesTable,
  checklistTable,
  deliveryTable,
  inspectionTable,
  minutesTable,
  TechnicalTables,
} from './tables';

/** A report's first row: it keeps what is asked at the end. */
type Header =
  | TechnicalTables['service']
  | ReturnType<
      | typeof minutesTable
      | typeof attendedMinutesTable
      | typeof deliveryTable
      | typeof checklistTable
      | typeof inspectionTable
    >;

interface Closing<T extends Header> {
  header: T;
  /** What was entered and what was seen on the site, for whoever receives the visit to look over. */
  general: AnyBlock[];
  seen: AnyBlock[];
  /** What they fill beside their name. */
  signs: Record<string, Input<Column<T>>>;
  requires: string[] | Record<string, string>;
  /** Whether they rate the visit, and up to how many stars they are asked why. */
  rated?(values: OpenPage['values']): boolean;
  low?: number;
}

/** The end of a report: whoever receives the visit looks it over and signs, then the worker leaves. */
export function closing<T extends Header>(
  { unasked }: Pick<Company, 'unasked'>,
  { header, general, seen, signs, requires, rated = () => false, low }: Closing<T>,
) {
  const leave = finish(header, 'foto_salida');
  const exit = exitPage(leave);

  const form = fields(header, signs);
  const signature: typeof form = {
    ...form,
    write: (tx, report, row, place) =>
      form.write(tx, report, { firma_cliente: unasked, ...row, fecha_cliente: dateTime() }, place),
  };
  const rating = fields(cedulas_general, {
    eval: when(rated, { ...evaluation.inputs.eval, empty: unasked }),
    comentario_cliente: when(rated, { ...ratingReason(low), empty: unasked }),
  });
  // A column of numbers, in which the servers expect texts too.
  const judged = (stars: string | null, comentario_cliente: string | null) => ({
    calificacion: stars as unknown as number,
    comentario_cliente,
  });
  const unexplained = lowRatingWithoutReason(low);
  const saveClosing = save([rating, receiver, signature], {
    requires,
    missing: 'Todos los campos son obligatorios',
    refuses: (page) => rated(page.values) && unexplained(page),
    sets: ({ values }) =>
      rated(values) ? judged(values.eval ?? '', values.comentario_cliente ?? '') : judged(unasked, unasked),
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });

  return {
    finish: leave,
    exit,
    saveClosing,
    closing: page(
      'Cierre con Cliente',
      closingPosition,
      tabs({
        Cliente: general,
        Recorrido: seen,
        Cierre: [
          receiver,
          ...('signate' in signs ? [signature] : []),
          rating,
          button('Terminar servicio', saveClosing),
        ],
      }),
    ),
  };
}
