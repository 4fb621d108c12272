/*
 * Builds the closing pages, where whoever receives the service signs, gives a name and post and,
 * on two of the three, rates it. The inputs are split into small groups so that the page can draw
 * them under separate headings, while saving takes them by table. A successful save leads to the
 * exit page, whose operation finishes the report.
 */
import { platformDateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { code, fields, save, text } from '../../kit/entries/fields';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { type AnyBlock, type Operation, type Page, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { evaluation, exitPage, finishAsking, lowRatingWithoutReason, unrated } from '../../kit/report/closing';
import { allEquipment } from './equipment';
import { allEvidence } from './evidence';
import { general } from './general';
import { datos_generales_halcyra } from './tables';

export const terminarHalcyra = finishAsking(datos_generales_halcyra, 'foto_salida');
export const yamevoyHalcyra = exitPage(terminarHalcyra);

/**
 * The name is taken out of the evaluation because it is asked for even where there is no rating.
 */
const { NombreFirma, ...rating } = evaluation.inputs;
const receiver = fields(cedulas_general, { NombreFirma });
const signed = fields(datos_generales_halcyra, {
  signate: { ...signature('Firma:', 'firma_cliente'), empty: '' },
});
/**
 * `dni` is optional, so it is absent from `required`.
 */
const position = fields(datos_generales_halcyra, {
  cargo: text('Cargo de quién recibió el servicio:', 'cargo'),
  dni: code('DNI de quién recibió el servicio (opcional):', 'dni'),
});
/**
 * Signature and post are drawn apart but belong to one table, so they are saved as one group. An
 * input added to either is saved without further change.
 */
const received = fields(datos_generales_halcyra, { ...signed.inputs, ...position.inputs });
const rated = fields(cedulas_general, rating);

const required = {
  NombreFirma: 'Por favor ingresa el nombre de quien recibe el servicio',
  cargo: 'Por favor ingresa el cargo',
};
/**
 * Shared by both ways of closing, so they record the date, report success and move on alike.
 */
const saving = {
  sets: () => ({ fecha_cliente: platformDateTime() }),
  says: 'Guardado correctamente',
  // Replaces the closing page instead of opening the exit page on top of it.
  next: () => replace(yamevoyHalcyra),
};
export const guardarCierreHalcyra = save([received, receiver, rated], {
  requires: { ...required, eval: 'La calificación es obligatoria' },
  refuses: lowRatingWithoutReason(),
  ...saving,
});
const notRated = fields(cedulas_general, unrated);
/**
 * Neither requires `eval` nor checks for a low rating, as this page does not ask for one.
 */
const closeUnrated = save([received, receiver, notRated], { requires: required, ...saving });

/**
 * `evaluated` must be the group that `guardarCierre` saves: `rated` with the rated operation,
 * `notRated` with the other.
 */
const closing = (looksOver: AnyBlock, evaluated: AnyBlock, guardarCierre: Operation): Page =>
  page(
    'Cierre con Cliente',
    tabs({
      Cierre: [
        heading('Nombre y firma de quién recibe el servicio'),
        receiver,
        signed,
        heading('Cargo y DNI de quién recibe el servicio'),
        position,
        evaluated,
        closingPosition,
        button('Terminar servicio', guardarCierre),
      ],
      Recorrido: [looksOver],
      Cliente: [answers('Datos Generales', general)],
    }),
  );
export const cierreHalcyra1 = closing(allEvidence, rated, guardarCierreHalcyra);
/** A preventive service is not rated. */
export const cierreHalcyra2 = closing(allEvidence, notRated, closeUnrated);
/**
 * Differs from the first closing only in looking over the equipment instead of the evidence.
 */
export const cierreHalcyra4 = closing(allEquipment, rated, guardarCierreHalcyra);
