import { atOnce, fields, noted, oneOf, when } from '../../kit/entries/fields';
import { type AnyBlock, type OpenPage, under } from '../../kit/page/page';
import { datosOVK } from './tables';

/*
 * A customer is visited or called: what the sections ask depends on it.
 */

/** Tells its page which of them the report is. */
export const mode = fields(datosOVK, { tipo_visita: noted('tipo_visita') });

export const called = ({ tipo_visita }: OpenPage['values']) => tipo_visita === 'Llamada';
export const onSite = (values: OpenPage['values']) => !called(values);

/** What is asked first on the telephone, as long as nobody was asked. */
export const unasked = { pregunta_equipo: null, pregunta_imagen: null, pregunta_entrena: null, pregunta_pedido: null };

/** What a section asks. On the telephone it asks so only when the customer has something to say. */
export const askedFirst = (question: string, column: keyof typeof unasked, ...asked: AnyBlock[]): AnyBlock[] => [
  mode,
  atOnce(
    fields(datosOVK, {
      pregunta: when(called, oneOf(question, column, { radio11: ['Sí', 'Sí'], radio12: ['No', 'No'] })),
    }),
  ),
  under(({ values }) => onSite(values) || values.pregunta === 'Sí', ...asked),
];
