import { button } from '../../kit/button';
import { clock, close, evaluation, lowRatingWithoutReason, signed } from '../../kit/closing';
import { dateTime } from '../../kit/dates';
import { choice, fields, longText, saveAll, text, when } from '../../kit/fields';
import { type AnyBlock, type OpenPage, onlyIf, page } from '../../kit/page';
import { arrivalPosition, locates } from '../../kit/place';
import { replace } from '../../kit/router';
import { tabs } from '../../kit/tabs';
import { logistica_quenmorsL } from './tables';

export const terminarQuenmorsL = close([]);
export const yamevoyQuenmorsL = page('Ya me voy', clock, arrivalPosition, button('Terminar', terminarQuenmorsL));

const OTHER = '4';
const falseTrips = {
  1: 'Instalaciones cerradas del Cliente',
  2: 'Establecimiento Clausurado',
  3: 'Dirección incorrecta',
  [OTHER]: 'Otro',
};
const PENDING = '2';

const outcome = fields(logistica_quenmorsL, {
  motivos_select: choice('Vuelta en falso:', 'motivo', falseTrips, 'No'),
  motivos_input: when(
    ({ motivos_select }) => motivos_select === OTHER,
    text('Favor de describir el motivo:', 'motivo_desc'),
  ),
  motivos_select2: choice('Estatus:', 'estatus', { 1: 'Realizado', [PENDING]: 'Pendiente' }),
  motivoestatus2: when(({ motivos_select2 }) => motivos_select2 === PENDING, longText('Motivo:', 'motivo_estatus')),
});
const signature = signed(logistica_quenmorsL, 'firma_cliente');

/** After a false trip there is nobody to sign. */
const received = ({ values }: OpenPage) => !values.motivos_select;

export const guardarCierreQuenmorsL = saveAll([outcome, signature, evaluation], {
  requires: { motivos_select2: 'Selecciona el estatus del servicio' },
  refuses(page) {
    const { motivos_select, motivos_input, motivos_select2, motivoestatus2, NombreFirma, signate } = page.values;
    if (motivos_select === OTHER && !motivos_input) return 'Favor de describir el motivo';
    if (motivos_select2 === PENDING && !motivoestatus2) return 'Favor de describir el motivo del estatus';
    if (!received(page)) return false;
    if (!NombreFirma || !signate || !page.values.eval) return 'Todos los campos son obligatorios';
    return lowRatingWithoutReason()(page);
  },
  sets: () => ({ fecha_cliente: dateTime() }),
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
        locates(),
        outcome,
        onlyIf(received, signature, evaluation),
        button('Terminar servicio', guardarCierreQuenmorsL),
      ],
    }),
  );
