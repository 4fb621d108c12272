/*
 * Builds the closing of a service with the customer. Whether the trip was in vain decides what is
 * asked: a false trip needs its reason, any other a signer's name, a signature, a rating and a
 * status. `guardarCierreQuenmorsL` saves the fields of both tables and the tick together, then
 * replaces the page by `yamevoyQuenmorsL`, whose button ends the report.
 */
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { choice, fields, type Input, longText, save, text, when, without } from '../../kit/entries/fields';
import { arrivalPosition, closingPosition } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { type AnyBlock, type OpenPage, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { clock, close, evaluation, lowRatingWithoutReason, signed } from '../../kit/report/closing';
import { implied } from './implied';
import { logistica_quenmorsL } from './tables';

export const terminarQuenmorsL = close([]);
export const yamevoyQuenmorsL = page('Ya me voy', clock, arrivalPosition, button('Terminar', terminarQuenmorsL));

type Values = OpenPage['values'];
const NONE = 'Selecciona una opcion';
/**
 * These are keys of the options below. The conditions that show a describing text compare with
 * them, so key and condition have to change together.
 */
const OTHER = '4';
const PENDING = '2';
const falseTrips = {
  1: 'Instalaciones cerradas del Cliente',
  2: 'Establecimiento Clausurado',
  3: 'Dirección incorrecta',
  [OTHER]: 'Otro',
};

/** The company's system takes these letters only. */
const plain = <C extends string>(input: Input<C>): Input<C> => without(/[^\da-záéíóúüñ ,.]/gi, input);

// After a false trip nobody signs, and its reason is all that is needed

const inVain = ({ check_vuelta_QL }: Values) => check_vuelta_QL === '1';
/**
 * Anything but a set tick counts as received, a tick nobody has touched included.
 */
const received = (values: Values) => !inVain(values);

/**
 * The tick is read back from `motivo`: once a reason is stored, it shows as `1` and `inVain` holds
 * again when the page is reopened.
 */
const vain = implied('check_vuelta_QL', 'Vuelta en falso', 'motivo');
/**
 * The description depends on both conditions: the tick is set and the reason chosen is `4`.
 */
const falseTrip = fields(
  logistica_quenmorsL,
  when(inVain, {
    motivos_select: choice('Motivo:', 'motivo', falseTrips, NONE),
    motivos_input: when(
      ({ motivos_select }) => motivos_select === OTHER,
      text('Favor de describir el motivo:', 'motivo_desc'),
    ),
  }),
);
const signature = fields(logistica_quenmorsL, when(received, signed(logistica_quenmorsL, 'firma_cliente').inputs));
/**
 * Unlike its neighbours, the status doesn't hang on the tick. It can be filled in after a false
 * trip as well, but `refuses` doesn't insist on it then.
 */
const standing = fields(logistica_quenmorsL, {
  motivos_select2: choice('Estatus:', 'estatus', { 1: 'Realizado', [PENDING]: 'Pendiente' }, NONE),
  motivoestatus2: when(
    ({ motivos_select2 }) => motivos_select2 === PENDING,
    plain(longText('Motivo', 'motivo_estatus')),
  ),
});
/**
 * The inputs of the evaluation are taken apart so that the name can stand before the signature and
 * the rating after it; `customer` joins them again for saving.
 */
const { NombreFirma, eval: rating, comentario_cliente } = evaluation.inputs;
const signer = fields(cedulas_general, when(received, { NombreFirma: plain(NombreFirma) }));
const opinion = fields(
  cedulas_general,
  when(received, { eval: rating, comentario_cliente: plain(comentario_cliente) }),
);

const ALL = 'Todos los campos son obligatorios';
/**
 * Saving goes by table, so the inputs are regrouped here; the page places the same inputs in the
 * order in which they are filled in.
 */
const outcome = fields(logistica_quenmorsL, { ...falseTrip.inputs, ...signature.inputs, ...standing.inputs });
const customer = fields(cedulas_general, { ...signer.inputs, ...opinion.inputs });
export const guardarCierreQuenmorsL = save([outcome, customer, vain], {
  requires: {
    motivos_select: 'Selecciona el motivo de la vuelta en falso',
    motivos_input: 'Favor de describir el motivo',
    NombreFirma: ALL,
    signate: ALL,
    eval: ALL,
  },
  refuses(page) {
    const { motivos_select2, motivoestatus2 } = page.values;
    // A false trip ends the checks here, before status and rating are looked at.
    if (inVain(page.values)) return false;
    if (!motivos_select2) return ['motivos_select2', 'Selecciona el estatus del servicio'];
    // Status `2` without a text is refused; status `1` goes straight on to the check of the
    // rating.
    if (motivos_select2 === PENDING && !motivoestatus2)
      return ['motivoestatus2', 'Favor de describir el motivo del estatus'];
    return lowRatingWithoutReason()(page);
  },
  // A false trip writes an empty text, which also replaces the date of an earlier saving with the
  // customer.
  sets: ({ values }) => ({ fecha_cliente: received(values) ? dateTime() : '' }),
  says: 'Guardado correctamente',
  next: () => replace(yamevoyQuenmorsL),
});

/** The closing with the customer, who looks over the data sheet and the photos first. */
export const closingPage = (summary: AnyBlock[], photos: AnyBlock[]) =>
  page(
    'Cierre con Cliente',
    tabs({
      Cliente: summary,
      Recorrido: photos,
      Cierre: [
        closingPosition,
        vain,
        falseTrip,
        signer,
        signature,
        opinion,
        standing,
        button('Terminar servicio', guardarCierreQuenmorsL),
      ],
    }),
  );
