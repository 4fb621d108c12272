/*
 * Builds what a report needs to have its customer rate the visit, from the form fields and texts
 * that the caller passes. The page and its save operation store the answers on this phone, while
 * the other way shows a QR code whose address carries the details of the visit. The block ties
 * both together: it looks for a row of the report in the form's table, and offers the two ways
 * only as long as there is none.
 */
import { html } from 'lit-html';
import { linkTo } from '../../platform/servers';
import { date, dateTime, dayOf, time } from '../data/dates';
import { cedulas_general } from '../data/report';
import { hasRows, readRow } from '../data/rows';
import type { Row, Table } from '../data/table';
import { base64 } from '../data/text';
import { type Fields, save } from '../entries/fields';
import { button, lines, link } from '../page/button';
import { say } from '../page/dialogs';
import { type AnyBlock, group, type OpenPage, type Operation, type Page, page } from '../page/page';
import { back } from '../page/router';
import { showQr } from './qr';

interface Survey {
  /** The page on which the customer answers. */
  page: Page;
  save: Operation;
  /** The ways to answer, on this phone or on the customer's own; once it is answered, a word of thanks. */
  block: AnyBlock;
}

/** What the customer answers once: here, or on another phone, whose address tells which visit it is about. */
export function survey<T extends Table & { $inferSelect: { fecha_encuesta: string | null } }, Id extends string>(
  marks: Fields<T, Id>,
  explained: string,
  customer: (report: number) => Promise<string | null | undefined>,
  path: string,
): Survey {
  const guardaEncuesta = save(marks, {
    requires: 'all',
    missing: 'Debes colocar una calificación en todos',
    // A function, so that the date is taken when it is called and not when the survey is declared.
    sets: () => ({ fecha_encuesta: dateTime() }) as Partial<Row<T>>,
    says: 'Encuesta guardada',
    tells: (text) => say('success', text, 'Confirmación'),
    next: back,
  });
  const encuesta = page('Encuesta de satisfacción', lines(explained), marks, button('Guardar', guardaEncuesta));

  const showSurveyCode: Operation = async ({ report, values: { geolocation = '' } }) => {
    const visit = await readRow(cedulas_general, report, ['fecha_entrada']);
    const arrived = dayOf(visit?.fecha_entrada ?? '');
    // The order is fixed and an unknown part stays as an empty text, so the others keep their
    // positions: report 12 with nothing else known gives 12#-#-#-#- and then the time.
    const about = [report, (await customer(report)) ?? '', arrived ? date(arrived) : '', geolocation, time()].join(
      '#-',
    );
    await showQr('Escanea para contestar la encuesta', linkTo('product', `${path}?id=${base64(about)}`));
  };
  const ways = group(
    link('Contestar la encuesta', encuesta),
    button('Contestar en otro teléfono', showSurveyCode, 'secondary'),
  );

  return {
    page: encuesta,
    save: guardaEncuesta,
    block: {
      // Any row of the report counts as answered, whatever its fecha_encuesta holds.
      load: ({ report }: OpenPage) => hasRows(marks.table, report),
      // Here page is the open page, which hides the imported function of that name.
      draw: (page, done: boolean) =>
        done
          ? html`
              <div class="none" id="realizada">
                <b>Encuesta realizada</b>
                <p>La evaluación de esta visita ya fue <b>realizada</b>.</p>
                <p>Gracias por su tiempo.</p>
              </div>`
          : page.draw(ways),
    },
  };
}
