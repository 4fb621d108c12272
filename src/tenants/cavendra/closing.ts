/*
 * Builds a closing page for a given review table, and the operation that stores it and moves on to
 * the exit. The page keeps each group of inputs at once, while the final save covers comments and
 * signers together and insists on both names and signatures. Both use the same input objects, so
 * what the page shows and what the save reads stay in step.
 */
import { comments, evaluated, excellence, summary, wishes } from '../../families/visits/closing';
import { platformDateTime } from '../../kit/data/dates';
import { atOnce, fields, type Input, noted, save, text } from '../../kit/entries/fields';
import { locates } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { button } from '../../kit/page/button';
import { type AnyBlock, type Operation, type Page, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import type { GeneralTable } from './tables';

/** A signature that notes when it was given. */
const dated = <C extends string>(label: string, column: C): Input<C> => ({
  ...signature(label, column, { drawn: true }),
  // Placed after the spread, so it replaces any `starts` that the signature brings. Both
  // signatures write the same `fecha_firma`, so the one begun last sets the date. The name must
  // match the `noted` entry in `signers`.
  starts: (page) => page.enter('fecha_firma', platformDateTime()),
});

const review = { mejoraServicio: wishes('Evaluador') };
const comment = { comentarios_cliente: comments };
/**
 * The keys are the names that `requires` refers to, while the second argument of each input is the
 * column it is stored in.
 */
const signers = {
  nombre_persona_1: text('Nombre del gerente:', 'nombrePersona_evalua'),
  firma_persona_1: dated('Firma del gerente:', 'firma_persona1'),
  nombre_persona_2: text('Nombre del gerente zonal:', 'nombrePersona2_evalua'),
  firma_persona_2: dated('Firma del gerente zonal:', 'firma_persona2'),
  fecha_firma: noted('fecha_firma'),
} as const;

/** Stores the closing, which both managers have signed, and goes on to the exit. */
export const saveSigners = (general: GeneralTable, exit: Page): Operation =>
  save([fields(general, { ...review, ...comment, ...signers }), summary('nombre_persona_1')], {
    requires: {
      nombre_persona_1: 'El nombre del gerente es obligatorio para continuar con el proceso',
      firma_persona_1: 'La firma del gerente es obligatoria para continuar con el proceso',
      nombre_persona_2: 'El nombre del gerente zonal es obligatorio para continuar con el proceso',
      firma_persona_2: 'La firma del gerente zonal es obligatoria para continuar con el proceso',
    },
    // The two positions are not asked: they are fixed by which of the two places a manager signs
    // in.
    sets: () => ({ puestoPersona_evalua: 'Gerente', puestoPersona2_evalua: 'Gerente Zonal' }),
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });

/** The closing, of which everything is kept as it is entered: both managers are seldom there at once. */
export const closingPage = (general: GeneralTable, guardarCierre: Operation, ...before: AnyBlock[]): Page =>
  page(
    'Cierre',
    ...before,
    atOnce(evaluated),
    excellence,
    atOnce(fields(general, review)),
    atOnce(fields(general, comment), {
      // An emptied comment is stored as well, but gives an empty text instead of the thanks.
      says: ({ values }) => (values.comentarios_cliente ? 'Se guardo su comentario, ¡Gracias!' : ''),
    }),
    atOnce(fields(general, signers)),
    locates(),
    button('Guardar cierre', guardarCierre),
  );
