/*
 * Shows the ticket assigned to a visit and records its attendance with a photo and a comment.
 * Saving a photo also sets the status of the report's tickets to attended, and the step to the
 * closing looks at that status to decide whether to ask first. Descriptions come as markup and are
 * rebuilt from a short list of tags before they are drawn.
 */
import { mdiTicketConfirmation } from '@mdi/js';
import { eq } from 'drizzle-orm';
import { html } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { hasRows } from '../../kit/data/rows';
import { entry, fields, type Input, longText, noted, save, shown, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button, lines } from '../../kit/page/button';
import { askToLose } from '../../kit/page/dialogs';
import { type Operation, onlyIf, type Page, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { exists, section } from '../../kit/report/tour';
import { fotografias_tickets_halcyra, tickets_halcyra } from './tables';

export const ASSIGNED = 1;
export const RAISED = 2;
/**
 * Values of the `estado` column: saving writes `attended`, and the step to the closing looks for
 * `open`.
 */
const state = { open: 0, attended: 1 };

/**
 * In capitals because `nodeName` of an HTML element is in capitals.
 */
const FORMATS = ['P', 'BR', 'B', 'STRONG', 'I', 'EM', 'U', 'UL', 'OL', 'LI'];

/** The words of a server's markup, and of its formatting these few tags without their attributes. */
function formatted(node: Node): Node {
  if (node.nodeType === Node.TEXT_NODE) return document.createTextNode(node.nodeValue ?? '');
  const { nodeName } = node;
  // A tag outside the list becomes a fragment, which vanishes when appended and leaves its
  // children in place. A P around a SPAN comes out as a P holding the SPAN's words. Attributes are
  // lost because elements are created anew.
  const copy = FORMATS.includes(nodeName) ? document.createElement(nodeName) : document.createDocumentFragment();
  copy.append(...[...node.childNodes].map(formatted));
  return copy;
}

const description: Input<'descripcion_ticket'> = {
  ...shown('Descripción:', 'descripcion_ticket'),
  draw(id, page) {
    // Parsing builds a separate document, in which scripts do not run. BODY is not a listed tag,
    // so `formatted` returns a fragment that fits straight into the description.
    const { body } = new DOMParser().parseFromString(page.values[id] ?? '', 'text/html');
    return html`<dl class="shown"><dt>Descripción:</dt><dd id=${id}>${formatted(body)}</dd></dl>`;
  },
};

/**
 * Decides both whether the ticket's fields are shown and whether the notice of no ticket appears,
 * so the two cannot appear together.
 */
const hasTicket = ({ id_ticket }: Record<string, string>) => Boolean(id_ticket);

/** The ticket that the visit is to attend. */
const assigned = fields(
  tickets_halcyra,
  {
    ...when(hasTicket, {
      codigo_equipo: shown('Código del equipo:', 'codigo_equipo'),
      descripcion_ticket: description,
      criticidad: shown('Criticidad:', 'criticidad'),
    }),
    id_ticket: noted('id_ticket'),
  },
  { seccion: ASSIGNED },
);

const attendance = entry(fotografias_tickets_halcyra, {
  imagenC: photo('Fotografía:', 'fotografia'),
  comentario: longText('Comentario:', 'comentario'),
});
/** A photo shows that the visit's tickets were attended. */
export const fnGuardarTicketHalcyra = save(attendance, {
  requires: { imagenC: 'Debes de tomar la fotografía', comentario: 'Debes de ingresar el comentario' },
  titled: 'Alto',
  // The ticket's id reaches the page's values through the `noted` field of `assigned`, so that
  // block must stay on the page.
  sets: ({ values }) => ({ id_ticket: values.id_ticket, fecha_fotografia: dateTime() }),
  // Goes by report and not by ticket: one saved photo marks every ticket row of the report.
  also: (tx, report) =>
    tx.update(tickets_halcyra).set({ estado: state.attended }).where(eq(tickets_halcyra.id_cedula, report)),
});
export const ticketsHalcyra = page(
  'Ticket de la visita',
  assigned,
  onlyIf(({ values }) => !hasTicket(values), lines('Esta visita no tiene un ticket asignado.')),
  attendance,
  button('Guardar', fnGuardarTicketHalcyra),
  list(fotografias_tickets_halcyra, {
    id: 'tabla_evidencias',
    photo: 'fotografia',
    texts: { Comentario: 'comentario', Fecha: 'fecha_fotografia' },
  }),
);

/**
 * The mark depends on a saved photo, not on the ticket's status.
 */
export const ticketSection = section(
  'Ticket de la visita',
  ticketsHalcyra,
  mdiTicketConfirmation,
  exists(fotografias_tickets_halcyra),
);

/** On to the closing; the technician is asked first while the visit's ticket is not attended. */
export const fnValidaInformacionTicketHalcyra =
  (closing: Page): Operation =>
  async ({ report }) => {
    // Raised tickets do not count. With no open assigned ticket the closing opens without a
    // question; if the technician declines, nothing happens and the page stays.
    const open = await hasRows(tickets_halcyra, report, { seccion: ASSIGNED, estado: state.open });
    const question = 'Tienes un ticket asignado a esta visita, ¿Quieres continuar sin atender el ticket?';
    if (!open || (await askToLose(question))) return go(closing);
  };
