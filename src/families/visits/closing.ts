import { html, nothing } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { platformDateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { fields, type Input, inputs, longText, noted, save, shown, text, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { locates } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { stars } from '../../kit/inputs/stars';
import { button, lines, tapTime } from '../../kit/page/button';
import { type AnyBlock, type Operation, type Page, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { clock, close, type Ending } from '../../kit/report/closing';
import type { ClosedTable, LeftTable } from './tables';

/** From how many stars on a service was excellent. */
const EXCELLENT = 4;

interface Improvement {
  checked: boolean;
  mensaje: string;
}

/** What can be better about a visit, by what its worker is called; nothing of it is chosen yet. */
const improvements = (worker: string): Improvement[] =>
  ['No llegaron en un horario convenido', `Mala atención brindada (${worker})`, 'Se demoró en ser atendido ticket'].map(
    (mensaje) => ({ checked: false, mensaje }),
  );

/** What a customer asks for who is not content: any of the improvements. */
export const wishes = (worker: string): Input<'mejoraServicio'> => ({
  label: '¿Qué podemos mejorar?',
  column: 'mejoraServicio',
  empty: JSON.stringify(improvements(worker)),
  asked: ({ eval: rating }) => Number(rating) > 0 && Number(rating) < EXCELLENT,
  draw(id, page) {
    const all: Improvement[] = page.values[id] ? JSON.parse(page.values[id]) : improvements(worker);
    const handleClickChip = (chosen: Improvement) =>
      page.enter(id, JSON.stringify(all.map((one) => (one === chosen ? { ...one, checked: !one.checked } : one))));
    return html`
      <fieldset class="field one-of below any-of" id=${id}>
        <legend>${this.label}</legend>
        ${all.map(
          (one) => html`
            <label class=${one.checked ? 'chosen' : ''}>
              <input type="checkbox" .checked=${live(one.checked)} @change=${() => handleClickChip(one)} />${one.mensaje}
            </label>`,
        )}
      </fieldset>`;
  },
});

const thanks = lines('¡Gracias! Nos alegra que el servicio fuera excelente.');
export const excellence: AnyBlock = {
  draw: (page) => (Number(page.values.eval) >= EXCELLENT ? page.draw(thanks) : nothing),
};

const COMMENT = 'comentarios_cliente';
/** The last comment that was one. */
const SAID = 'comentario_anterior';

/**
 * What else the customer says. A letter or two are no comment: the last one stands. "Ok" that was saved from "Ok " stays one, too.
 */
export const comments: Input<'comentarios_cliente'> = {
  ...longText('¿Quieres decir algo más?', COMMENT, {
    placeholder: 'Tus comentarios pueden ayudar a mejorar nuestros servicios',
  }),
  clean: (typed) => typed,
  storedAs: (typed) => typed.trim(),
  starts({ enter, values, stored }, typed) {
    if (typed && typed.length < 3) enter(COMMENT, values[SAID] || stored(COMMENT));
    else enter(SAID, typed);
  },
};

/** Another rating asks for its improvements anew. */
const rating: Input<'calificacion'> = {
  ...stars('Evalúe nuestro servicio', 'calificacion'),
  empty: 0,
  starts: (page) => page.enter('mejoraServicio', ''),
};
export const evaluated = fields(cedulas_general, { eval: rating });

/** What the report itself keeps of a closing, with the name from the input that holds it. */
export const summary = (name: string) =>
  fields(cedulas_general, {
    eval: rating,
    [name]: noted('nombre_evalua'),
    [COMMENT]: { ...noted('comentario_cliente'), storedAs: comments.storedAs },
  });

const received = (general: ClosedTable) =>
  fields(general, {
    mejoraServicio: wishes('Técnico'),
    [COMMENT]: comments,
    nombreFirma: text('Nombre de quién recibió el servicio:', 'nombre_evalua'),
    puesto: text('Puesto:', 'puesto'),
    signate: signature('Firma:', 'firma_cliente'),
    fecha_firma: when(({ fecha_firma }) => Boolean(fecha_firma), shown('Fecha de la firma:', 'fecha_firma')),
  });

/** The closing with whoever received the visit; `before` is what the worker is told first. */
export const closing = (general: ClosedTable, guardarCierre: Operation, ...before: AnyBlock[]): Page =>
  page(
    'Cierre',
    ...before,
    evaluated,
    excellence,
    received(general),
    locates(),
    button('Guardar cierre', guardarCierre),
  );

/** Stores the closing and goes on to the departure. The first saving dates the signature. */
export const saveReceiver = (general: ClosedTable, yaMeVoy: Page): Operation =>
  save([received(general), summary('nombreFirma')], {
    requires: {
      nombreFirma: 'El nombre del cliente es obligatorio para continuar con el proceso',
      puesto: 'El puesto es obligatorio para continuar con el proceso',
      signate: 'La firma es obligatoria para continuar con el proceso',
    },
    sets: ({ values }) => ({ fecha_firma: values.fecha_firma || tapTime(platformDateTime) }),
    says: 'Guardado correctamente',
    next: () => replace(yaMeVoy),
  });

/** Closes the report when the worker leaves. The photo at the door has a number here, as those of the sections. */
export const leave = (general: LeftTable): Ending =>
  close([fields(general, { imagenC1: photo('Fotografía de salida:', 'foto_salida') })], {
    requires: ['imagenC1'],
    missing: 'La fotografía es obligatoria',
    dated: platformDateTime,
  });

export const leavePage = (finalizarServicio: Ending): Page =>
  page(
    'Ya me voy',
    clock,
    inputs({ imagenC1: photo('Fotografía de salida:') }),
    locates(),
    button('Terminar', finalizarServicio),
  );
