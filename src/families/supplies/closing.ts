import type { Column } from '../../kit/data/table';
import { atOnce, email, type Fields, fields, type Input, oneOf, save, text, when } from '../../kit/entries/fields';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { cards } from '../../kit/lists/list';
import { button, heading, lines } from '../../kit/page/button';
import { type AnyBlock, type OpenPage, type Page, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { evaluation, exitPage, finish, lowRatingWithoutReason, UP_TO_THREE } from '../../kit/report/closing';
import type { HeaderTables, SupplyTables } from './tables';
import { imageTypes, standing } from './words';

const ALL = 'Todos los campos son obligatorios';

/** What a kind of report asks at its end beside evaluation and signature. */
export interface Asked<C extends string> {
  inputs: Record<string, Input<C>>;
  /** What is said when one of them is empty. */
  requires: Record<string, string>;
  /** What is stored as soon as it is answered, and what is said when it is not. */
  atOnce?: Record<string, Input<C>>;
  unanswered?: string;
}

/** What the customer says and signs at the end, and the save that goes on to the exit. */
export function signing<T extends HeaderTables['signed']>(
  header: T,
  exit: Page,
  { inputs, requires, atOnce: answers = {}, unanswered = '' }: Asked<Column<NoInfer<T>>>,
) {
  // What an answer asks for stands right below it.
  const signed = fields(header, {
    ...inputs,
    signate: inputs.signate ?? signature('Firma del cliente', 'firma_cliente'),
  });
  const saveClosing = save([signed, evaluation], {
    requires: { NombreFirma: ALL, signate: ALL, eval: ALL, ...requires },
    refuses(page) {
      const open = Object.keys(answers).filter((id) => !page.values[id]);
      return open.length ? [open, unanswered] : lowRatingWithoutReason(UP_TO_THREE)(page);
    },
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  return { asked: [evaluation, atOnce(fields(header, answers)), signed], saveClosing };
}

/** The end of a report: what the customer looks over, evaluates and signs, and the photo at the door. */
export function closingPages<T extends HeaderTables['signed']>(
  header: T,
  general: Pick<Fields, 'table' | 'inputs'>,
  lookedOver: AnyBlock[],
  what: Asked<Column<NoInfer<T>>> = { inputs: {}, requires: {} },
) {
  const finishReport = finish(header, 'foto_salida');
  const exit = exitPage(finishReport);
  const { asked, saveClosing } = signing(header, exit, what);
  const closing = page(
    'Cierre Con el Cliente',
    closingPosition,
    tabs({
      Cliente: [answers('Datos Generales', general)],
      Recorrido: lookedOver,
      Cierre: [
        heading('Nombre y firma de quién recibe el servicio'),
        ...asked,
        lines('Nota: El Cliente deberá dar click en "Terminar servicio" una vez realizada la firma y la evaluación'),
        button('Terminar servicio', saveClosing),
      ],
    }),
  );
  return { closing, saveClosing, exit, finish: finishReport };
}

const NONE = 'N/A';
const WHOM = 'Agrega una persona y correo para el estado de cuenta';
const wanted = ({ estado }: OpenPage['values']) => estado === 'Sí';

/** The statement of account that the customer may ask for, and who receives it. */
export const statement: Asked<'estado_cuenta' | 'persona_cuenta' | 'correo_cuenta'> = {
  atOnce: {
    estado: oneOf('Solicitar estado de cuenta', 'estado_cuenta', { radio1: ['Sí', 'Sí'], radio2: ['No', 'No'] }),
  },
  unanswered: 'Elige una opción para el estado de cuenta',
  inputs: when(wanted, {
    persona_cuenta: { ...text('Nombre de la persona:', 'persona_cuenta'), empty: NONE },
    correo_cuenta: { ...email('Correo de la persona:', 'correo_cuenta'), empty: NONE },
  }),
  requires: { persona_cuenta: WHOM, correo_cuenta: WHOM },
};

/** What the sections hold, for the customer to look over. Images of some types may stand apart from the others. */
export function lookedOver(
  { equipment, images, trainings, warehouse, orders }: SupplyTables,
  apart: number[] = [],
): AnyBlock[] {
  const together = Object.keys(imageTypes)
    .map(Number)
    .filter((type) => !apart.includes(type));
  const pictures = (title: string, id: string, types: number[]) =>
    cards(images, title, {
      id,
      where: { tipo: types },
      photo: 'foto',
      texts: { Tipo: 'tipo', Estado: 'estado', 'Comentario: ': 'comentarios', 'Cantidad: ': 'cantidad' },
      words: { tipo: (code) => imageTypes[code] ?? '', estado: standing },
    });
  return [
    cards(equipment, 'Equipos', {
      id: 'equipos',
      photo: 'foto',
      texts: {
        'Código: ': 'equipo',
        'Descripción: ': 'descripcion',
        Estado: 'estado',
        'Comentario: ': 'comentarios',
        'Cantidad: ': 'cantidad',
        'Ubicación: ': 'ubicacion',
      },
      words: { estado: standing },
    }),
    pictures('Imagen', 'imagen', together),
    ...apart.map((type) => pictures(imageTypes[type]!, 'imagen1', [type])),
    cards(trainings, 'Entrenamiento', {
      id: 'entrenamiento',
      photo: 'foto',
      texts: {
        Tema: 'tema_capacita',
        Persona: 'persona_capacita',
        'Puesto: ': 'puesto_capacita',
        'Comentarios: ': 'comentarios',
      },
    }),
    cards(warehouse, 'Almacén', { id: 'almacen', photo: 'foto', texts: { Observaciones: 'observaciones' } }),
    cards(orders, 'Pedido', {
      id: 'pedido',
      texts: {
        Producto: 'descripcion',
        'Inventario día: ': 'inventario_dia',
        'Cantidad: ': 'cantidad_solicitada',
        'Comentarios: ': 'comentarios',
      },
    }),
  ];
}
