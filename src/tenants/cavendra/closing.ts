import { button } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { fields, type Input, noted, saveAll, savedEach, text } from '../../kit/fields';
import { type AnyBlock, type OpenPage, type Operation, type Page, page } from '../../kit/page';
import { locates } from '../../kit/place';
import { cedulas_general } from '../../kit/report';
import { replace } from '../../kit/router';
import { signature } from '../../kit/signature';
import { comments, evaluated, improvements, rating, wishes } from '../visits/closing';
import type { GeneralTable } from './tables';

const REVIEWER = 'Evaluador';

/** A signature that notes when it was given. */
const dated = <C extends string>(input: Input<C>): Input<C> => ({
  ...input,
  draw(id, page) {
    const enter: OpenPage['enter'] = (id, value) => {
      page.enter('fecha_firma', dateTime());
      page.enter(id, value);
    };
    return input.draw(id, { ...page, enter });
  },
});

const signers = (general: GeneralTable) =>
  fields(general, {
    mejoraServicio: wishes(REVIEWER),
    comentarios_cliente: comments,
    nombre_persona_1: text('Nombre del gerente:', 'nombrePersona_evalua'),
    firma_persona_1: dated(signature('Firma del gerente:', 'firma_persona1')),
    nombre_persona_2: text('Nombre del gerente zonal:', 'nombrePersona2_evalua'),
    firma_persona_2: dated(signature('Firma del gerente zonal:', 'firma_persona2')),
    fecha_firma: noted('fecha_firma'),
  });

/** What the report itself keeps of the closing. */
const evaluation = fields(cedulas_general, {
  nombre_persona_1: noted('nombre_evalua'),
  comentarios_cliente: noted('comentario_cliente'),
  eval: { ...noted('calificacion'), empty: 0 },
});

/** Stores the closing, which both managers have signed, and goes on to the exit. */
export const saveClosing = (general: GeneralTable, exit: Page): Operation =>
  saveAll([signers(general), evaluation], {
    requires: {
      nombre_persona_1: 'El nombre del gerente es obligatorio para continuar con el proceso',
      firma_persona_1: 'La firma del gerente es obligatoria para continuar con el proceso',
      nombre_persona_2: 'El nombre del gerente zonal es obligatorio para continuar con el proceso',
      firma_persona_2: 'La firma del gerente zonal es obligatoria para continuar con el proceso',
    },
    sets: ({ values }) => ({
      puestoPersona_evalua: 'Gerente',
      puestoPersona2_evalua: 'Gerente Zonal',
      mejoraServicio: values.mejoraServicio || JSON.stringify(improvements(REVIEWER)),
    }),
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });

/** The closing, of which everything is kept as it is entered: both managers are seldom there at once. */
export const closingPage = (general: GeneralTable, guardarCierre: Operation, ...before: AnyBlock[]): Page =>
  page(
    'Cierre',
    ...before,
    rating(savedEach(evaluated)),
    savedEach(signers(general)),
    locates(),
    button('Guardar cierre', guardarCierre),
  );
