import { html } from 'lit-html';
import { button, lines } from '../../kit/button';
import { date, dateTime, dayOf, time } from '../../kit/dates';
import { fields, type Input, oneOf, save } from '../../kit/fields';
import { type AnyBlock, group, type OpenPage, type Operation, page } from '../../kit/page';
import { showQr } from '../../kit/qr';
import { cedulas_general } from '../../kit/report';
import { back, go } from '../../kit/router';
import { hasRows, readRow } from '../../kit/rows';
import { addressOf } from '../../platform/servers';
import { encuesta_serv, visita_maxorel } from './tables';

/** A mark from 1 to 10. */
export const mark = <C extends string>(id: string, label: string, column: C): Input<C> =>
  oneOf(
    label,
    column,
    Object.fromEntries(Array.from({ length: 10 }, (_, index) => [id + (index + 1), [String(index + 1), index + 1]])),
  );

const marks = fields(encuesta_serv, {
  rat: mark('rat', '¿Qué tan probable es que nos recomiende?', 'recomienda'),
  RCcarita: mark('RCcarita', 'Rapidez del servicio', 'rapidez'),
  CCcarita: mark('CCcarita', 'Capacidad del técnico', 'capacidad'),
  ACcarita: mark('ACcarita', 'Atención recibida', 'atencion'),
  SCcarita: mark('SCcarita', 'Satisfacción con el servicio', 'satisfaccion'),
});

export const guardaEncuesta = save(marks, {
  requires: 'all',
  missing: 'Debes colocar una calificación en todos',
  sets: () => ({ fecha_encuesta: dateTime() }),
  says: 'Encuesta guardada',
  next: back,
});

export const encuestaMaxorel = page(
  'Encuesta de satisfacción',
  lines('Del 1 al 10, donde 10 es la mejor calificación.'),
  marks,
  button('Guardar encuesta', guardaEncuesta),
);

/** One byte a letter; what does not fit in one is left to the reader. */
const base64 = (text: string) => btoa(text.replace(/[^\0-\xff]/g, '?'));

/** The survey on the customer's own phone: the address tells the server which visit it is about. */
const showSurveyCode: Operation = async ({ report, values: { geolocation = '' } }) => {
  const visit = await readRow(visita_maxorel, report, ['cliente']);
  const master = await readRow(cedulas_general, report, ['fecha_entrada']);
  const arrived = dayOf(master?.fecha_entrada ?? '');
  const about = [report, visit?.cliente ?? '', arrived ? date(arrived) : '', geolocation, time()].join('#-');
  const address = addressOf('product', `/pages_maxorel/encuesta/index.php?id=${base64(about)}`);
  await showQr('Escanea para contestar la encuesta', address);
};

const ways = group(
  button('Contestar la encuesta', () => go(encuestaMaxorel), 'secondary'),
  button('Contestar en otro teléfono', showSurveyCode, 'secondary'),
);

/** The customer answers once, on either phone. */
export const survey: AnyBlock = {
  load: ({ report }: OpenPage) => hasRows(encuesta_serv, report),
  draw: (page, done: boolean) =>
    done
      ? html`<p class="none" id="realizada">La encuesta de satisfacción ya está contestada. ¡Gracias!</p>`
      : page.draw(ways),
};
