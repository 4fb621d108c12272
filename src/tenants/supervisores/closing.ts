/*
 * Builds the last page of a daily report: a summary, the day's attendance, and the customer's name
 * and signature. Attendance is fetched only to be read and takes no part in the checks. What is
 * signed goes to two tables, the signature to datos_generales_pelmo2 and the receiver's data to
 * cedulas_general, and one closing operation covers both.
 */
import { html } from 'lit-html';
import { cedulas_general } from '../../kit/data/report';
import { fields } from '../../kit/entries/fields';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { figures } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { fetched } from '../../kit/page/fetched';
import { page } from '../../kit/page/page';
import { close, receiver, unrated } from '../../kit/report/closing';
import { todaysAttendance } from './attendance';
import { arrivalDay, summary } from './general';
import { datos_generales_pelmo2 } from './tables';

/**
 * Each key is both the field read from the attendance and the id of its figure. The order here is
 * the order on the page.
 */
const labels = {
  plantilla_total: 'Plantilla',
  asistencias: 'Asistencias',
  descansos: 'Descansos',
  faltas: 'Faltas',
  altas: 'Altas',
  bajas: 'Bajas',
  vacaciones: 'Vacaciones',
  vacantes: 'Vacantes',
  nivel_asistencias: 'Nivel de asistencias',
  rotacion: 'Rotación',
} as const;

/** It is there to be looked at: the shift can be closed without. */
const attendance = fetched(
  () => todaysAttendance().catch(() => null),
  (today) => {
    // null comes from the catch, so it means that the request failed; any other empty answer means
    // that there is no data.
    if (today === null)
      return html`<p class="none" id="nointernet-page">Sin conexión no se puede consultar. Puedes terminar sin ella.</p>`;
    if (!today) return html`<p class="none">No hay datos para mostrar</p>`;
    return html`
      <div id="contenedor_asistencia">
        ${figures(Object.entries(labels).map(([id, label]) => [label, today[id as keyof typeof labels], id]))}
      </div>`;
  },
);

const signed = fields(datos_generales_pelmo2, { signate: signature('Firma:', 'firma_cliente') });
const signer = fields(cedulas_general, {
  ...receiver.inputs,
  ...unrated,
});
/**
 * Inputs are required by their keys. `signate` is declared above, while `NombreFirma` has to come
 * from what is spread into `signer`.
 */
export const fnGuardarCierrePELMO2 = close([signed, signer], {
  requires: ['NombreFirma', 'signate'],
  missing: 'Todos los campos son obligatorios',
});

export const cierrePELMOE1 = page(
  'Cierre',
  ...summary(datos_generales_pelmo2),
  arrivalDay,
  heading('Asistencia del turno'),
  attendance,
  signer,
  signed,
  closingPosition,
  button('Terminar servicio', fnGuardarCierrePELMO2),
);
