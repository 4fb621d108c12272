/*
 * Shows a sent report of any type that the server can lay out, and has it mailed on request.
 * `sentReport` draws the sections first, then the audit if there is one, then the customer's
 * closing words. The mail button takes the same report number and type from the page's parameters,
 * but asks the server separately and does not use what was drawn.
 */
import { html, nothing } from 'lit-html';
import { asTexts, recordsIn, said } from '../kit/data/text';
import { facts } from '../kit/lists/answers';
import { button } from '../kit/page/button';
import { ask, askFor, say } from '../kit/page/dialogs';
import { fetched } from '../kit/page/fetched';
import { icon, icons } from '../kit/page/icons';
import { type Drawing, type Operation, page } from '../kit/page/page';
import { typeNamed } from '../kit/report/type';
import { download, query } from '../platform/servers';
import { store } from '../platform/store';

/** A sent report as the server lays it out for reading: its sections' records hold their values by label. */
interface SentReport {
  /**
   * A list, of which `closing` reads only the first record.
   */
  datosGenerales: { calificacion: number | string | null; comentario_cliente: string | null }[];
  secciones?: Section[];
  /** Of audited report types only. */
  auditoria?: AuditAnswer[];
}
/**
 * Each record becomes a list of facts of its own, with its keys as the labels.
 */
interface Section {
  titulo: string;
  registros: Record<string, string | number>[];
}
/**
 * `respuesta` may be a number or text; it is made a number to find its verdict.
 */
interface AuditAnswer {
  id_pregunta: number;
  pregunta: string;
  nivel_riesgo: string;
  respuesta: number | string;
  comentario: string;
}

/**
 * Copes with an empty list, where `general` is undefined. A rating from 1 to 5 draws stars and an
 * empty one draws the message; another, such as 7, draws neither.
 */
const closing = ([general]: SentReport['datosGenerales']): Drawing => {
  const rating = said(general?.calificacion);
  const comment = said(general?.comentario_cliente);
  return html`
    <h2>Cierre</h2>
    ${Number(rating) >= 1 && Number(rating) <= 5 ? stars(Number(rating)) : nothing}
    ${rating ? nothing : html`<p class="none" id="message-calificacion">El cliente no calificó el servicio</p>`}
    ${comment ? html`<p>${comment}</p>` : html`<p class="none" id="message-comentario">El cliente no dejó comentarios</p>`}`;
};

/**
 * A rating of 3 lights three stars and outlines two. The label tells screen readers the same in
 * words.
 */
const stars = (rating: number) => html`
  <div class="stars" id="calificacion" role="img" aria-label="${rating} de 5">
    ${[1, 2, 3, 4, 5].map((star) =>
      star <= rating ? html`<span class="lit">${icon(icons.star)}</span>` : icon(icons.starOutline),
    )}
  </div>`;

/**
 * An answer with no entry here, such as 2, leaves its cell empty.
 */
const verdicts: Record<number, Drawing> = {
  1: html`<b class="good">Si cumple</b>`,
  0: html`<b class="bad">No cumple</b>`,
};

/**
 * An empty list still gets the heading and a message. A report without `auditoria` never comes
 * here, so it shows no audit at all.
 */
const audit = (answers: AuditAnswer[]): Drawing => html`
  <h2>Auditoría</h2>
  ${
    answers.length
      ? html`<table id="auditoriaTab">
          ${answers.map(
            ({ id_pregunta, pregunta, nivel_riesgo, respuesta, comentario }) => html`
              <tr>
                <td>${id_pregunta}.- ${pregunta}<small>${comentario}</small></td>
                <td>${nivel_riesgo}</td>
                <td>${verdicts[Number(respuesta)] ?? nothing}</td>
              </tr>`,
          )}
        </table>`
      : html`<p class="none" id="message-auditoria">Sin respuestas de auditoría</p>`
  }`;

/**
 * Sections without records are dropped together with their title. An answer that holds nothing
 * gives one message in place of the whole report.
 */
const sentReport = fetched(
  ({ about: { IdCedula = '', TipoCed = '' } }) =>
    query<SentReport>('main', '/ZRT2/app/datosgralesVANTU.php', {
      IdCed: IdCedula,
      IdEmp: store.read('id_empresa'),
      TipoCed,
      db_development: store.read('db_dev_serv'),
    }),
  (report) =>
    report
      ? html`
          ${recordsIn<Section>(report.secciones)
            .map(({ titulo, registros }) => ({ titulo, records: asTexts(registros) }))
            .filter(({ records }) => records.length)
            .map(
              ({ titulo, records }) =>
                html`<h2>${titulo}</h2> ${records.map((record) => facts(Object.entries(record)))}`,
            )}
          ${report.auditoria ? audit(recordsIn(report.auditoria)) : nothing}
          ${closing(recordsIn(report.datosGenerales))}`
      : html`<p class="none">No hay datos para mostrar</p>`,
);

/** Has the server e-mail the report as a PDF. */
export const openModal: Operation = async ({ about: { IdCedula = '', TipoCed = '' } }) => {
  // Cancelling or leaving the address empty ends here, as does a no to the second question, before
  // anything is sent.
  const name = await askFor('Ingresa el correo electronico', 'Enviar PDF', 'email');
  if (!name || !(await ask(`Seguro que esta correcto el correo?\n${name}`, 'VANTU'))) return;
  // A type that is not found counts as one without `mailedBy`. A type with it is mailed from its
  // own path, which gets the worker's id in place of the company, type and database.
  const { mailedBy } = typeNamed(TipoCed) ?? {};
  // Encodes the values for the address: a plus sign in an e-mail becomes %2B and is not read as a
  // space.
  const address = new URLSearchParams({
    name,
    IdCedula,
    ...(mailedBy
      ? { IdUsuario: store.read('id_usuario') }
      : { id_empresa: store.read('id_empresa'), TipoCed, db_development: store.read('db_dev_serv') }),
  });
  // Says only that sending has begun. The request is not awaited, so the worker can go on, and a
  // failure is told in a second message.
  say('success', `Ok, enviando a: ${name}`, 'VANTU');
  download('main', `${mailedBy ?? '/ZRT2/app/EnviarVANTU.php'}?${address}`).catch(() =>
    say('error', 'No se envió el PDF. Revisa tu conexión a internet e inténtalo de nuevo.', 'VANTU'),
  );
};

/** A sent report as the server holds it. */
export const visualizar = page('Cédula enviada', sentReport, button('Enviar PDF', openModal));
