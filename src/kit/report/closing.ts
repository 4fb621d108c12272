import { html } from 'lit-html';
import { db } from '../../platform/database';
import { date, dateTime, momentOf, time } from '../data/dates';
import { cedulas_general, llegadas, status } from '../data/report';
import { type InHand, readRow, removeRows, storeRow } from '../data/rows';
import type { Column, Row, Table } from '../data/table';
import { type AnyForm, type Fields, fields, inputs, noted, type SaveRules, save, text } from '../entries/fields';
import { photo } from '../inputs/photo';
import { arrivalPosition, placeAtTheDoor } from '../inputs/place';
import { signature } from '../inputs/signature';
import { stars } from '../inputs/stars';
import { nameIn } from '../page/address';
import { button, tapTime } from '../page/button';
import { ask, askToLose } from '../page/dialogs';
import { forgetDrafts, unsaved } from '../page/drafts';
import { type AnyBlock, type OpenPage, type Operation, type Page, page, type Save } from '../page/page';
import { goHome, replace, routeInView } from '../page/router';
import { unsavedIn } from '../page/unsaved';

/** Up to how many stars a rating needs a reason: two, where a company does not say three. */
const UP_TO_TWO = 2;
export const UP_TO_THREE = 3;

/** Why the customer rates the visit so. From more than so many stars on they need not say. */
export function ratingReason(low = UP_TO_THREE) {
  const asked = (placeholder = '') => text('¿Porqué coloco esa calificacion?', 'comentario_cliente', placeholder);
  return {
    ...asked(),
    draw: (id: string, page: OpenPage) => asked(Number(page.values.eval) > low ? 'Opcional' : '').draw(id, page),
  };
}

/** Who receives the visit, in the report's master row. */
export const receiver = fields(cedulas_general, {
  NombreFirma: text('Nombre de quién recibió el servicio:', 'nombre_evalua'),
});

/** What they say of it, there too. */
export const evaluation = fields(cedulas_general, {
  ...receiver.inputs,
  eval: stars('Evalúe nuestro servicio', 'calificacion'),
  comentario_cliente: ratingReason(),
});

/** The same where nobody is asked for a rating: the servers are told so. */
export const unrated = {
  eval: { ...noted('calificacion'), empty: 'N/A' as const },
  comentario_cliente: { ...noted('comentario_cliente'), empty: 'N/A' as const },
};

/** Where the customer has given no stars yet, it is those that are to be marked. */
export const lowRatingWithoutReason =
  (low = UP_TO_TWO) =>
  ({ values }: OpenPage) =>
    Number(values.eval) <= low &&
    !values.comentario_cliente?.trim() &&
    ([values.eval ? 'comentario_cliente' : 'eval', 'Por favor, ingresa el motivo de tu calificacion'] as const);

const SIGNED = ['NombreFirma', 'signate', 'eval'];

/** Why a closing lacks the customer's word, where it needs that. */
export function lacksEvaluation(page: OpenPage, low = UP_TO_TWO, asked = SIGNED) {
  const empty = asked.filter((id) => !page.values[id]?.trim());
  const unexplained = lowRatingWithoutReason(low)(page);
  if (!empty.length) return unexplained;
  return [unexplained ? [...empty, unexplained[0]] : empty, 'Todos los campos son obligatorios'] as const;
}

/** The customer's signature, in the report's detail row. */
export const signed = <T extends Table, C extends Column<T>>(detail: T, column: C): Fields<T, 'signate'> =>
  fields(detail, { signate: signature('Firma del cliente', column) });

/** Stores evaluation and signature, and goes on to the exit. Not everywhere does whoever signs have to be named. */
export const saveClosing = <T extends Table>(
  form: Fields<T, 'signate'>,
  signedAt: Column<T>,
  exit: Page,
  low = UP_TO_TWO,
  asked = SIGNED,
): Operation =>
  save([form, evaluation], {
    refuses: (page) => lacksEvaluation(page, low, asked),
    sets: () => ({ [signedAt]: dateTime() }) as Partial<Row<T>>,
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });

/** Whoever finishes a report, or what concerns one of its machines, while something is unsaved is told where, and can go back to it. */
export async function leavesUnsaved({ report, machine }: InHand): Promise<boolean> {
  const here = routeInView();
  const left = (await unsaved(report, machine)).filter(({ pagina }) => nameIn(pagina) !== here);
  if (!left.length) return true;
  return askToLose(`${unsavedIn(left)} Si terminas ahora, no se enviarán.`, 'Sin guardar', 'Terminar así');
}

/** When the worker leaves: never before they came, as with a clock that was set back meanwhile. */
export async function exitTime(report: number, tx = db, as = dateTime): Promise<string> {
  const now = tapTime(as);
  const { fecha_entrada } = (await readRow(cedulas_general, report, ['fecha_entrada'], {}, tx)) ?? {};
  return fecha_entrada && momentOf(fecha_entrada) > momentOf(now) ? fecha_entrada : now;
}

/** Ends the report, which its page must know: what is asked before belongs to its rules, and not around it. */
export type Ending = Save & { ends: true };

/** The row of a report that is still open: nobody ends one twice. */
export const openReport = fields(cedulas_general, {}, { estatus: status.open });

interface Leaving<Id extends string>
  extends Pick<SaveRules<Table, Id>, 'requires' | 'missing' | 'titled' | 'confirms' | 'also' | 'next'> {
  /** How the time is written, where a company's servers get it in the phone's own form. */
  dated?: typeof dateTime;
}

/**
 * Closes the report with what is asked at the door, the detail row's form first: time and position are noted, and from then
 * on the report can be sent.
 */
export const close = <T extends Table, Id extends string, Other extends string = never>(
  forms: [] | [Fields<T, Id>] | [Fields<T, Id>, AnyForm<Other>],
  { next = goHome, confirms, also, dated, ...saving }: Leaving<Id | Other> = {},
): Ending => {
  const leave = save([openReport, ...forms], {
    ...saving,
    async confirms(page) {
      const leaves = (!confirms || (await confirms(page))) && (await leavesUnsaved(page));
      if (leaves) await placeAtTheDoor(page);
      return leaves;
    },
    async also(tx, ...hand) {
      const [report] = hand;
      await storeRow(tx, cedulas_general, report, { fecha_salida: await exitTime(report, tx, dated) });
      await also?.(tx, ...hand);
      await forgetDrafts(tx, report);
      await removeRows(tx, llegadas, report);
    },
    sets: ({ values }) => ({
      geolocalizacion_salida: values.geolocation ?? '',
      estatus: status.closed,
    }),
    says: '',
    next,
  });
  return Object.assign(leave, { ends: true as const });
};

/** Closes the report with the exit photo. */
export const finish = <T extends Table>(
  detail: T,
  exitPhoto: Column<T>,
  leaving: Pick<Leaving<never>, 'missing' | 'next' | 'dated'> = {},
): Ending =>
  close([fields(detail, { imagenC: photo('Fotografía de salida:', exitPhoto) })], {
    requires: ['imagenC'],
    missing: 'La fotografia es obligatoria',
    ...leaving,
  });

const WITHOUT = 'La foto de salida esta vacía, ¿Estas seguro que deseas continuar así?';
/** The same where that may be missing: whoever has forgotten it is asked. */
export const finishAsking = <T extends Table>(detail: T, exitPhoto: Column<T>): Ending =>
  close([fields(detail, { imagenC: { ...photo('Fotografía de salida:', exitPhoto), empty: '' } })], {
    confirms: async ({ values }) => Boolean(values.imagenC) || ask(WITHOUT),
  });

/** The time at which the worker leaves. */
export const clockAs = (says: string): AnyBlock => ({
  open(page) {
    const tick = setInterval(page.redraw, 5000);
    page.signal.addEventListener('abort', () => clearInterval(tick));
  },
  draw() {
    const day = date().split('-').reverse().join('/');
    const hour = time().replace(/\b\d\b/g, '0$&');
    return html`<p class="clock" id="date">${says} <b>${day} - ${hour}</b></p>`;
  },
});
export const clock = clockAs('Tu hora de salida es:');

/** What every worker sees at the door: the time, and the exit photo to take. */
export const departure: AnyBlock[] = [clock, inputs({ imagenC: photo('Fotografía de salida:') }), arrivalPosition];

/** The way out of a report; `others` are what its type offers beside finishing. */
export const exitPage = (terminar: Ending, ...others: AnyBlock[]): Page =>
  page('Ya me voy', ...departure, button('Terminar', terminar), ...others);
