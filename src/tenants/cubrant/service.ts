/*
 * Builds everything one service needs from its definition: the pages, the save operations and the
 * report type that registers them. Control runs along the tour: saving the general data leads to
 * the next section, the two evidence sections come from the definition, and saving the closing
 * replaces the page with the exit, whose operation finishes the report. Answers are kept in the
 * service's own detail table, while the rating, the signer's name and the comment go to
 * cedulas_general.
 */
import { mdiAccount, mdiCamera, mdiCameraFlip, mdiSignatureFreehand } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { nameOf } from '../../kit/data/table';
import { type Fields, fields, type Inputs, save, shown, when } from '../../kit/entries/fields';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { evaluation, exitPage, finish, lowRatingWithoutReason } from '../../kit/report/closing';
import { complete, exists, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import type { Evidence } from './evidence';
import { plain } from './plain';
import { type Detail, evidencias_cubrant } from './tables';

interface Definition<T extends Detail> extends Pick<ReportType, 'type' | 'title' | 'list'> {
  detail: T;
  /** What is known from the arrival, beside the customer. */
  known?: Inputs<T>;
  /**
   * All of these must be filled before the general data can be saved, and they alone decide
   * whether that section is complete.
   */
  asks: Inputs<T>;
  /**
   * Asked beside the others but not required. A key that is also in asks takes its input from
   * there.
   */
  optional?: Inputs<T>;
  evidence: Evidence;
  /** What the closing asks first. */
  closes?: Fields;
}

/** Where nobody was there, nobody signs. */
const attended = ({ cliente_cerrado }: Record<string, string>) => cliente_cerrado !== '1';

/** The four services are one: general data, evidence before and after, the customer's closing and the exit. */
export function service<T extends Detail>(own: Definition<T>) {
  const detail: Detail = own.detail;

  // own.known comes last, so a service can replace one of these lines by its key. The date loses
  // its time: '2024-05-01 10:30:00' is shown as '2024-05-01'.
  const known: Inputs<Detail> = {
    nombre_cliente: shown('Nombre del Cliente:', 'nombre_cliente'),
    sucursal: shown('Sucursal:', 'sucursal'),
    razon_social: shown('Razon Social:', 'razon_social'),
    fecha: shown('Fecha:', 'fecha', (moment) => moment.split(' ')[0]!),
    ...own.known,
  };
  const asked = fields(own.detail, { ...own.optional, ...own.asks });
  const saveGeneral = save(asked, { requires: Object.keys(own.asks), next: nextSection });
  const general = page(
    'Datos generales',
    asked,
    fields(detail, { ...known, direccion: shown('Dirección:', 'direccion') }),
    button('Guardar', saveGeneral),
  );

  const leave = finish(detail, 'foto_salida');
  const exit = exitPage(leave);

  // Of the four detail tables only the grease trap's has cliente_cerrado. Where the value is
  // absent it differs from '1', so the visit counts as attended and the signature is asked.
  const signed = fields(detail, when(attended, { signate: signature('Firma del cliente', 'firma_cliente') }));
  // eval needs another name here, because a module may not bind a variable called eval.
  const { NombreFirma, eval: rating, comentario_cliente } = evaluation.inputs;
  const evaluated = fields(
    cedulas_general,
    when(attended, { NombreFirma: plain(NombreFirma), eval: rating, comentario_cliente: plain(comentario_cliente) }),
  );
  const saveClosing = save(own.closes ? [signed, evaluated, own.closes] : [signed, evaluated], {
    requires: ['NombreFirma', 'signate', 'eval'],
    missing: 'Todos los campos son obligatorios',
    // attended is tested first, so a low rating without a reason refuses the closing only where
    // somebody was there to give one.
    refuses: (page) => attended(page.values) && lowRatingWithoutReason()(page),
    sets: () => ({ fecha_cliente: dateTime() }),
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  const closing = page(
    'Cierre con Cliente',
    closingPosition,
    tabs({
      Cliente: [answers('Datos Generales', { table: detail, inputs: { ...own.optional, ...known, ...own.asks } })],
      Recorrido: own.evidence.cards,
      Cierre: [
        ...(own.closes ? [own.closes] : []),
        heading(({ values }) => (attended(values) ? 'Nombre y firma de quién recibe el servicio' : '')),
        evaluated,
        signed,
        button('Terminar servicio', saveClosing),
      ],
    }),
  );

  // Both evidence sections look in the same table and differ only by fase, 1 or 2. The closing has
  // no test of completeness.
  const sections = page(
    own.title,
    tour({
      general: section('Datos generales', general, mdiAccount, complete({ table: detail, inputs: own.asks })),
      antes: section('Antes', own.evidence.before, mdiCamera, exists(evidencias_cubrant, { fase: 1 })),
      despues: section('Después', own.evidence.after, mdiCameraFlip, exists(evidencias_cubrant, { fase: 2 })),
      cierre: section('Evaluación y cierre', closing, mdiSignatureFreehand),
    }),
  );

  const failed = 'Error al eliminar levantamiento servicio';
  const type: ReportType = {
    type: own.type,
    title: own.title,
    list: own.list,
    namedBy: ['nombre_cliente', 'sucursal'],
    tables: [detail, evidencias_cubrant],
    tour: sections,
    deletionErrors: { [nameOf(detail)]: failed, evidencias_cubrant: failed },
  };
  // finish is already the imported function, so the operation made from it is called leave until
  // here.
  return { general, saveGeneral, closing, saveClosing, exit, finish: leave, tour: sections, type };
}
