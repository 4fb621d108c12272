import { html } from 'lit-html';
import type { Lack } from '../../kit/checks';
import { dateTime, written } from '../../kit/dates';
import { longText, text } from '../../kit/fields';
import { page } from '../../kit/page';
import { entries } from '../../kit/part';
import { photo } from '../../kit/photo';
import { readRows } from '../../kit/rows';
import { TicketsLimpieza } from './tables';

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
      fecha_atencion: (stored) =>
        stored
          ? html`<b class="good">Ticket atendido</b> ${written(stored)}`
          : html`<b class="bad">Ticket Abierto</b> Pendiente`,
    },
  },
  { sets: () => ({ fecha_solicitud: dateTime() }) },
);
export const guardarTicketLimpieza = requests.save;
export const formPELMOE14 = page('Limpieza correctiva', ...requests.blocks);
export const requested = requests.done;

export const lacksAttention: Lack = async (report) => {
  const all = await readRows(TicketsLimpieza, report, ['fecha_atencion']);
  const pending = all.filter(({ fecha_atencion }) => !fecha_atencion).length;
  return pending
    ? `Se encontraron ${pending} tickets emergentes pendientes por atender, Capture la evidencia del termino del ticket.`
    : undefined;
};
