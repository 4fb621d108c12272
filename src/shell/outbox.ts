/*
 * Lists the worker's closed reports with how far the sending of each has come, and a button for
 * those that may go. Loading reads the rows and, where the company names an order column, that
 * value from their detail rows. Drawing joins each row with what partSent and attempts answer at
 * that moment, so a redraw is enough to show progress, while a changed estatus needs a reload.
 * Once the server accepts the password, the page is marked in resending, and from then on it draws
 * just the sent reports, each with a send button.
 */
import { mdiFileRestore, mdiSend } from '@mdi/js';
import { and, asc, desc, eq, or } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { cedulas_general, company, ofWorker, status } from '../kit/data/report';
import { run } from '../kit/page/button';
import { askFor, say } from '../kit/page/dialogs';
import { icon } from '../kit/page/icons';
import { type AnyBlock, type Block, type OpenPage, type Operation, page } from '../kit/page/page';
import type { ReportType } from '../kit/report/type';
import { db } from '../platform/database';
import { post } from '../platform/servers';
import { signedInTenant } from '../tenants';
import { attempts } from './attempts';
import { readDetails } from './pending/open-reports';
import { llevarTodo } from './queue';
import { partSent, tooLarge, unsent, whenSending } from './sending';

const { id_cedula, nombre_cliente, fecha_entrada, estatus, empresa } = cedulas_general;

/**
 * The worker condition is set here for sent reports alone; the others are left to unsent, and a
 * line names the company when it is not the current one. Within one estatus the lower id_cedula
 * comes first.
 */
const closedReports = (sentFirst = false) =>
  db
    .select({ id_cedula, nombre_cliente, fecha_entrada, estatus, empresa })
    .from(cedulas_general)
    .where(or(unsent(), and(ofWorker(), eq(estatus, status.sent))))
    .orderBy(sentFirst ? desc(estatus) : asc(estatus), asc(id_cedula));
type Report = Awaited<ReturnType<typeof closedReports>>[number] & { order?: string };

/** The reports with a column of their detail rows. */
async function ordered(reports: Report[], types: ReportType[], column: string): Promise<Report[]> {
  // Several types may share a detail table; the set has each table read once.
  const details = new Set(types.map(({ tables: [detail] }) => detail));
  const found = await Promise.all([...details].map((detail) => readDetails(detail, reports, [column])));
  const orders = new Map(found.flatMap((rows) => [...rows]));
  // readDetails drops empty values, so a report whose column is not filled gets no order, and
  // titled falls back to customer and day.
  return reports.map((report) => ({ ...report, order: orders.get(report.id_cedula)?.[0] }));
}

interface State {
  /**
   * Left out for a report offered again, whose line then shows no state.
   */
  text?: string;
  dot: string;
  sends: boolean;
}
/**
 * Every estatus that closedReports can return needs an entry here: stateOf asserts that it finds
 * one, and line would throw when taking undefined apart.
 */
const states: Record<number, State> = {
  [status.closed]: { text: 'Lista para enviar', dot: 'closed', sends: true },
  [status.sending]: { text: 'Enviando...', dot: 'sending', sends: true },
  [status.sent]: { text: 'Enviado', dot: 'sent', sends: false },
};
const again: State = { dot: 'sending', sends: true };

/**
 * The order of the checks matters: running progress wins over the last attempt, and the attempt
 * over the stored estatus.
 */
function stateOf({ id_cedula, estatus }: Report): State {
  const part = partSent(id_cedula);
  const attempt = attempts()[id_cedula];
  // Compared with undefined because 0 is progress too: 0 reads "Enviando... 0 %", and 0.256 reads
  // "Enviando... 26 %".
  if (part !== undefined) return { text: `Enviando... ${Math.round(part * 100)} %`, dot: 'sending', sends: true };
  if (attempt?.tooLarge) return { text: tooLarge, dot: 'closed', sends: true };
  // A report whose attempt is marked as taken shows as sent, without a button, even while its row
  // still has another estatus.
  return states[attempt?.taken ? status.sent : estatus!]!;
}

/**
 * Drops the time and pads the parts without reordering them: "2024-3-5 10:30" becomes
 * "2024/03/05".
 */
const day = (dateTime: string | null) =>
  (dateTime ?? '')
    .split(' ')[0]!
    .split(/[-/]/)
    .map((part) => part.padStart(2, '0'))
    .join('/');

const titled = ({ order, nombre_cliente, fecha_entrada }: Report) =>
  order ? [order, nombre_cliente, day(fecha_entrada)].join(' | ') : `${nombre_cliente}|${day(fecha_entrada)}`;

/** What waits may have been made for a company that the worker has left. */
const ofOther = ({ empresa }: Report) => (empresa === company() ? '' : `${empresa} · `);

const line = (report: Report, { text, dot, sends }: State) => html`
  <li>
    <span class="dot ${dot}"></span>
    <span class="text">${titled(report)}<small>${ofOther(report)}${text}</small></span>
    ${
      sends
        ? html`<button
            type="button"
            class="send"
            aria-label="Enviar ${report.nombre_cliente}"
            @click=${() => llevarTodo(report.id_cedula)}
          >${icon(mdiSend)}</button>`
        : nothing
    }
  </li>`;

/** The pages on which the server has let the worker send again what was sent. */
const resending = new WeakSet<OpenPage>();

const reports: Block<{ reports: Report[]; above?: AnyBlock }> = {
  // Progress only redraws, since the rows stay the same; the end of a sending reloads, because
  // estatus may have changed. The page's signal is passed along to bound the listening.
  open: (page) => whenSending({ moves: page.redraw, ends: page.reload }, page.signal),
  async load(page) {
    const { types, outbox: { sentFirst, above, order } = {} } = await signedInTenant();
    if (above) await page.load(above);
    const reports = await closedReports(sentFirst);
    return { reports: order ? await ordered(reports, types, order) : reports, above };
  },
  draw: (page, { reports, above }) => html`
    ${above ? page.draw(above) : nothing}
    <h2>VISITA DE SERVICIO VANTU</h2>
    ${
      resending.has(page)
        ? html`<ul class="lines" id="bandeja2">
            ${reports.filter(({ estatus }) => estatus === status.sent).map((report) => line(report, again))}
          </ul>`
        : html`<ul class="lines" id="bandeja">
            ${reports.map((report) => line(report, stateOf(report)))}
          </ul>`
    }
    ${reports.length ? nothing : html`<p class="none">Sin cédulas por enviar</p>`}`,
};

/** Offers the sent reports once more, when the server knows the password. */
export const RegresarCedula: Operation = async (page) => {
  const psw = await askFor('Por favor escribe la contraseña', 'VANTU', 'password');
  if (!psw) return;
  try {
    // Only the exact reply OK unlocks the list. Any other reply counts as a wrong password, while
    // a call that throws ends in the message about the connection.
    const reply = await post('main', '/ZRT2/app/validapsw.php', { psw });
    if (reply !== 'OK') return say('warning', 'Contraseña Incorrecta.', 'Aviso');
    // The mark hangs on this page object and is not stored, and the weak set does not keep a page
    // alive.
    resending.add(page);
  } catch {
    say('error', 'No se pudo comprobar la contraseña. Revisa tu conexión a internet.', 'Aviso');
  }
};

const resend: Block<boolean> = {
  // A company without a hidden list gets the button, as the negated undefined is true.
  load: async () => !(await signedInTenant()).hidden?.includes('regresar_cedula'),
  draw: (page, offered) =>
    offered
      ? html`<button type="button" class="bar-button" id="regresar_cedula" aria-label="Reenviar cédulas" @click=${() => run(page, RegresarCedula)}>${icon(mdiFileRestore)}</button>`
      : nothing,
};

/** The worker's closed reports: what was sent, and what can be sent now. */
export const bandejaSalida = { ...page('Bandeja de salida', reports), tools: resend };
