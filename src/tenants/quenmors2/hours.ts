import { mdiSend } from '@mdi/js';
import { and, eq, inArray } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { date } from '../../kit/data/dates';
import { owed } from '../../kit/data/owed';
import { workerId } from '../../kit/data/report';
import { readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { run } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { icon } from '../../kit/page/icons';
import type { Block } from '../../kit/page/page';
import type { Kept } from '../../kit/report/tenant';
import { db } from '../../platform/database';
import { post } from '../../platform/servers';
import { control } from './tables';

/** How far a driver's day is, and what of it the server has. */
export const progress = {
  atOffice: 0,
  officeSent: 1,
  started: 2,
  startSent: 3,
  closed: 4,
  closeSent: 5,
  /** At the office once more. */
  backAtOffice: 6,
} as const;

type Day = Pick<Row<typeof control>, 'fecha' | 'hora_oficina' | 'hora_arranque' | 'hora_cierre' | 'estatus'>;
interface Standing {
  dot: 'sending' | 'sent';
  text(day: Day): string;
  /** What its button sends, and how the day stands once the server has it. */
  sends?: { label: string; becomes: number; says: string };
}

const office: Standing = {
  dot: 'sending',
  text: ({ fecha }) => `LLegada a Oficina |${fecha}`,
  sends: {
    label: 'Enviar Horario Oficina',
    becomes: progress.officeSent,
    says: 'Registro de oficina guardado correctamente',
  },
};

const standings: Record<number, Standing> = {
  [progress.atOffice]: office,
  [progress.backAtOffice]: office,
  [progress.officeSent]: {
    dot: 'sending',
    text: ({ fecha, hora_oficina }) =>
      `Horario de Oficina |${fecha} ${hora_oficina}, Registrada. |Solo falta el horario de arranque.`,
  },
  [progress.started]: {
    dot: 'sending',
    text: ({ fecha }) => `Horario de Arranque |${fecha}`,
    sends: {
      label: 'Enviar Horario Arranque',
      becomes: progress.startSent,
      says: 'Registro de arranque cobranza guardado correctamente',
    },
  },
  [progress.startSent]: {
    dot: 'sent',
    text: ({ fecha, hora_arranque }) => `Horario de Inicio de Ruta |${fecha} ${hora_arranque}`,
  },
  [progress.closed]: {
    dot: 'sending',
    text: ({ fecha }) => `Horario de Cierre |${fecha}`,
    sends: {
      label: 'Enviar Horario Cierre',
      becomes: progress.closeSent,
      says: 'Cierre de ruta registrada correctamente',
    },
  },
  [progress.closeSent]: {
    dot: 'sent',
    text: ({ fecha, hora_cierre }) => `Horario de Cierre de Ruta |${fecha} ${hora_cierre}`,
  },
};

const own = () => eq(control.id_usuario, workerId());

/** The days, today's or earlier, of which something waits. */
export function waitingDays() {
  const states = Object.keys(standings).filter((state) => standings[Number(state)]!.sends);
  return db
    .selectDistinct({ fecha: control.fecha })
    .from(control)
    .where(and(own(), inArray(control.estatus, states.map(Number))));
}

/** A day goes with all its rows and hours: one that was never sent is not lost when the next is recorded. */
async function sendDay({ fecha }: { fecha: string | null }) {
  const rows = await db
    .select()
    .from(control)
    .where(and(own(), eq(control.fecha, fecha!)));
  const reply = await post('main', '/ZRT2/app/quenmors2/guardar_control.php', { control: JSON.stringify(rows) });
  if (reply !== 'oki1') throw new Error('El servidor no recibió las horas. Inténtalo de nuevo.');
  const sent = rows.flatMap(({ id_control, estatus }) => {
    const sends = standings[estatus!]?.sends;
    return sends ? [{ id_control, estatus: estatus!, ...sends }] : [];
  });
  for (const { id_control, estatus, becomes } of sent) {
    // More may have been recorded while the server answered.
    await db
      .update(control)
      .set({ estatus: becomes })
      .where(and(eq(control.id_control, id_control), eq(control.estatus, estatus)));
  }
  say('success', sent.at(-1)!.says);
}

export const consultaHorasPendientes = owed(waitingDays, sendDay);

/** A day holds three photos and more. */
export const sentDays: Kept = {
  table: control,
  sent: inArray(control.estatus, [progress.officeSent, progress.startSent, progress.closeSent]),
  day: control.fecha,
};

const HOURS = ['fecha', 'hora_oficina', 'hora_arranque', 'hora_cierre', 'estatus'] as const;

/** What the driver has recorded today. */
export const today = () => readRows(control, 0, HOURS, { fecha: date() });

/** The day whose route is to be closed: today's, or the last one that was left open. */
export async function routeDay(tx = db): Promise<string | undefined> {
  const days = await readRows(control, 0, HOURS, {}, tx);
  const started = days.filter(({ hora_arranque }) => hora_arranque);
  const route = started.find(({ fecha }) => fecha === date()) ?? started.findLast(({ hora_cierre }) => !hora_cierre);
  return route?.fecha ?? undefined;
}

/** A stored hour as people write it. */
export const hourOf = (stored: string): string =>
  stored
    .split(':', 2)
    .map((part) => part.padStart(2, '0'))
    .join(':');

/** The hours of the day, and of earlier ones that the server does not have yet, above the reports to send: a line for each day. */
export const hoursLine: Block<Day[]> = {
  async load() {
    const rows = await readRows(control, 0, HOURS);
    return [...new Set(rows.map(({ fecha }) => fecha))].flatMap((day) => {
      const ofDay = rows.filter(({ fecha }) => fecha === day);
      const waiting = ofDay.find(({ estatus }) => standings[estatus!]?.sends);
      return waiting ?? (day === date() ? ofDay[0]! : []);
    });
  },
  draw: (page, days) => html`
    <h2>HORARIOS</h2>
    <ul class="lines" id="div_horas">
      ${days.map((day) => {
        const { dot, text, sends } = standings[day.estatus!]!;
        const send = async () => {
          const failure = await consultaHorasPendientes().catch((error) => error);
          // Another day may wait on.
          if (failure && (await waitingDays()).some(({ fecha }) => fecha === day.fecha)) throw failure;
          await page.reload();
        };
        return html`
          <li>
            <span class="dot ${dot}"></span>
            <span class="text">${text(day)}<small>${sends?.label}</small></span>
            ${
              sends
                ? html`<button type="button" class="send" aria-label=${sends.label} @click=${() => run(page, send)}>
                    ${icon(mdiSend)}
                  </button>`
                : nothing
            }
          </li>`;
      })}
      ${days.length ? nothing : html`<li><span class="dot closed"></span><span class="text">Aún no hay Horas registradas</span></li>`}
    </ul>`,
};
