/*
 * Notes cleaning that was asked for beside the programme, one ticket a line, and tells whether any
 * is still open. A ticket gets its time of request from `sets` when it is saved, and counts as
 * open for as long as `fecha_atencion` is empty. The photo taken afterwards and that date are set
 * from the ticket's line in the list, not from the form.
 */
import { html } from 'lit-html';
import { dateTime, written } from '../../kit/data/dates';
import { readRows } from '../../kit/data/rows';
import { longText, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { page } from '../../kit/page/page';
import { marking } from '../../kit/report/checks';
import { entries } from '../../kit/report/part';
import { TicketsLimpieza } from './tables';

/** What an open ticket still lacks: it is closed from its line. */
const ATTENDED = 'fecha_atencion';

const requests = entries(
  TicketsLimpieza,
  {
    solic: text('Solicitud:', 'solicitud'),
    obs: longText('Observaciones:', 'observaciones'),
    imagenC: photo('Fotografía antes:', 'evidencia'),
  },
  {
    id: 'tabla_registros',
    newestFirst: true,
    photo: 'evidencia',
    later: { 'Foto después': ['evidencia_desp', 'fecha_atencion'] },
    texts: {
      Solicitud: 'solicitud',
      Observaciones: 'observaciones',
      Solicitado: 'fecha_solicitud',
      Atendido: 'fecha_atencion',
    },
    words: {
      // Only the open label carries the id that `lacksAttention` gives to `marking`; the two have
      // to stay the same.
      fecha_atencion: (stored) =>
        stored
          ? html`<b class="good">Ticket atendido</b> ${written(stored)}`
          : html`<b class="bad" data-input=${ATTENDED}>Ticket Abierto</b> Pendiente`,
    },
  },
  { sets: () => ({ fecha_solicitud: dateTime() }) },
);
export const guardarTicketLimpieza = requests.save;
export const formPELMOE14 = page('Limpieza correctiva', ...requests.blocks);
export const requested = requests.done;

/**
 * Three tickets of which one has a date give the message with 2. No open ticket, or no ticket at
 * all, gives 0 and so undefined, which means nothing is lacking.
 */
export const lacksAttention = marking(ATTENDED, async (report) => {
  const all = await readRows(TicketsLimpieza, report, ['fecha_atencion']);
  const pending = all.filter(({ fecha_atencion }) => !fecha_atencion).length;
  return pending
    ? `Se encontraron ${pending} tickets emergentes pendientes por atender, Capture la evidencia del termino del ticket.`
    : undefined;
});
