import { mdiFileClock } from '@mdi/js';
import { and, asc, eq } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { dayOf, daysBetween, inputDay, platformDateTime } from '../../../kit/data/dates';
import { taken } from '../../../kit/data/reply';
import { cedulas_general, ofWorker, status } from '../../../kit/data/report';
import { changeRow, hasRows, type InHand, readRow, removeRows, storeRow } from '../../../kit/data/rows';
import type { Table } from '../../../kit/data/table';
import { body, records } from '../../../kit/data/upload';
import { atOnce, entry, type Fields, fields, longText, save, shown } from '../../../kit/entries/fields';
import { button, heading, rowButton, run } from '../../../kit/page/button';
import { ask, askToLose, type Message, reason, say } from '../../../kit/page/dialogs';
import { forgetDrafts, unsaved } from '../../../kit/page/drafts';
import { icon, icons } from '../../../kit/page/icons';
import { followOutgoing, isOnItsWay, sendOnce } from '../../../kit/page/outgoing';
import {
  type AnyBlock,
  type Block,
  type Drawing,
  fitting,
  group,
  type OpenPage,
  type Operation,
  onlyIf,
  type Page,
  page,
} from '../../../kit/page/page';
import { go, goHome } from '../../../kit/page/router';
import { leavesUnsaved } from '../../../kit/report/closing';
import type { HomeEntry } from '../../../kit/report/tenant';
import { db, type Transaction, transaction } from '../../../platform/database';
import { upload } from '../../../platform/servers';
import { store } from '../../../platform/store';
import { correctivo } from '../corrective';
import { inHand, machinesOf, ofMachine, states } from '../counted';
import { datos_eq, papeleta, visita_maxorel } from '../tables';
import { CHOOSE, canBeOrdered, neededPart, refusesPart, slipLines } from './lines';

/*
 * A slip that was left pending is completed and sent by itself, once the server has the visit: a visit's as a whole, or of a
 * visit to several machines each machine's.
 */

/** What becomes of a slip, in the `papeleta` of one machine among several. */
const ofOneMachine = { pending: '3', sent: '5', dropped: '2' } as const;

/** The worker's visits that the server has and whose slip stands so, or all on the phone, the oldest first. */
export const visitsWithSlip = (estatus_ced: number, whose: 'own' | 'all' = 'own') =>
  db
    .select({
      id_cedula: cedulas_general.id_cedula,
      tipo_cedula: cedulas_general.tipo_cedula,
      nombre_cliente: cedulas_general.nombre_cliente,
      fecha_salida: cedulas_general.fecha_salida,
      no_orden: visita_maxorel.no_orden,
      fecha_papeleta: visita_maxorel.fecha_papeleta,
    })
    .from(visita_maxorel)
    .innerJoin(cedulas_general, eq(cedulas_general.id_cedula, visita_maxorel.id_cedula))
    .where(
      and(
        whose === 'own' ? ofWorker() : undefined,
        eq(cedulas_general.estatus, status.sent),
        eq(visita_maxorel.estatus_ced, estatus_ced),
      ),
    )
    .orderBy(asc(cedulas_general.id_cedula));
export type Visit = Awaited<ReturnType<typeof visitsWithSlip>>[number];

/** Whether a slip was left pending on an earlier day, and is not on its way by now. */
export async function slipsOverdue(): Promise<boolean> {
  const [oldest] = await pendingSlips();
  const closed = dayOf(oldest?.visit.fecha_salida ?? '');
  return closed !== undefined && daysBetween(closed, new Date()) > 0;
}

export async function remindOfSlips() {
  if (await slipsOverdue()) say('warning', 'Tienes papeletas pendientes.', 'Papeletas');
}

/** What the server knows a slip's visit or machine by. */
async function known({ report, machine }: InHand): Promise<object> {
  if (!machine)
    return { ...(await readRow(visita_maxorel, report, ['type_equipo', 'id_servidor', 'observaciones_papeleta'])) };
  const columns = ['id_servidor', 'id_servidor2', 'observaciones_papeleta', 'nombre', 'modelo', 'serie'] as const;
  const row = await readRow(datos_eq, report, columns, { id_datos: machine });
  const { id_servidor, id_servidor2, observaciones_papeleta: observaciones_papeleta_equipo, ...named } = row ?? {};
  return { id_servidor, id_servidor2, observaciones_papeleta_equipo, ...named };
}

const PATH = '/ZRT2/app/maxorel/guardar_papeleta.php';

/** Sends a slip's lines. Answers whether the server has taken them. */
export async function sendLines(slip: InHand): Promise<boolean> {
  const [visit] = await db.select().from(cedulas_general).where(eq(cedulas_general.id_cedula, slip.report));
  const about = await known(slip);
  const parameters = {
    papeleta: records(papeleta, (line) => ({ ...line, ...about }), ofMachine(slip)),
    db_development: {
      async *text() {
        yield store.read('db_dev_serv');
      },
    },
  };
  const form = await body({ path: PATH, parameters }, visit!);
  return taken(await upload('main', PATH, form()));
}

/** Notes what became of a slip. A visit's is done once none of its machines' is pending any more. */
async function settle(tx: Transaction, { report, machine }: InHand, became: 'sent' | 'dropped') {
  await forgetDrafts(tx, report, { equipo: machine });
  if (machine) {
    await changeRow(tx, datos_eq, machine, { papeleta: ofOneMachine[became] });
    if (await hasRows(datos_eq, report, { papeleta: ofOneMachine.pending }, tx)) return;
  }
  const anySent = became === 'sent' || (await hasRows(datos_eq, report, { papeleta: ofOneMachine.sent }, tx));
  await storeRow(tx, visita_maxorel, report, {
    estatus_ced: anySent ? states.sent : states.dropped,
    fecha_papeleta: platformDateTime(),
  });
}

export const slipSent = (slip: InHand) => transaction((tx) => settle(tx, slip, 'sent'));

/** Drops a slip that turned out not to be needed, with its lines. */
export const dropSlip = (slip: InHand) =>
  transaction(async (tx) => {
    await removeRows(tx, papeleta, slip.report, ofMachine(slip));
    await settle(tx, slip, 'dropped');
  });

// One slip

/** By what a slip is known while it is on its way. Nobody can open it then, or drop it. */
const named = ({ report, machine }: InHand) => `papeleta ${report} ${machine}`;

async function deliver(slip: InHand): Promise<Message> {
  const isTaken = await sendLines(slip).catch((error) => console.warn(reason(error)));
  if (!isTaken)
    return ['info', 'Ha ocurrido un error inesperado, por favor intenta más tarde', 'Error al enviar la papeleta'];
  await slipSent(slip);
  return ['success', 'Ya se envio tu papeleta', 'Enviado'];
}

/** Sends the slip in hand once each of its lines says all that is needed to order the part. */
const sendSlip: Operation = async ({ report, machine }) => {
  const slip = { report, machine };
  if (!(await hasRows(papeleta, report))) return say('info', 'No existen registros para mandar');
  if (await hasRows(papeleta, report, ofMachine(slip))) {
    if (!(await canBeOrdered(slip)) || !(await leavesUnsaved(slip))) return;
    sendOnce(named(slip), () => deliver(slip));
  } else {
    const question = 'Aún no tienes datos en la papeleta. ¿De verdad estas seguro de querer enviarla así?.';
    if (!(await ask(question))) return;
    await dropSlip(slip);
    say('success', 'Ya se envio tu papeleta!', 'Enviado!');
  }
  return goHome();
};

const UPDATED = { says: 'Comentario actualizado correctamente.' };
const remarks = { observaciones_papeleta: longText('Observaciones:', 'observaciones_papeleta') } as const;
/** The slip's remarks, and the way to send it with them: a part that was begun below goes too, or says what it lacks. */
const sending = <T extends Table>(form: Fields<T>): AnyBlock =>
  group(atOnce(form, UPDATED), button('Enviar papeleta', save(form, { says: '', next: sendSlip })));
const ofVisit = sending(fields(visita_maxorel, remarks));
const ofOne = sending(fields(datos_eq, remarks, inHand));

const more = neededPart('C', { reason: 'motivo_pr' }, CHOOSE);
const added = entry(papeleta, more.inputs);
const addLine = save(added, {
  refuses: refusesPart(more),
  sets: (page) => ({ fecha_registro: platformDateTime(), ...ofMachine(page) }),
  says: 'Datos guardados correctamente',
});

export const papeletas: Page = {
  ...page(
    'Completar papeleta',
    fields(cedulas_general, { nombre_cliente: shown('Cliente:', 'nombre_cliente') }),
    onlyIf(({ machine }) => machine > 0, fields(datos_eq, { nombre: shown('Equipo:', 'nombre') }, inHand)),
    slipLines,
    fitting(({ machine }) => (machine ? ofOne : ofVisit)),
    heading('Agregar otra pieza'),
    more.search,
    added,
    button('Agregar a la papeleta', addLine, 'secondary'),
  ),
  isOpen: async (report, machine) =>
    (await pendingSlips()).some(({ slip }) => slip.report === report && slip.machine === machine),
};

// All slips

interface Pending {
  visit: Visit;
  slip: InHand;
  /** The machine, where the slip is not the whole visit's. */
  of: string;
  /** Something of it is not saved. */
  waits: boolean;
}

async function pendingSlips(): Promise<Pending[]> {
  const all: Pending[] = [];
  for (const visit of await visitsWithSlip(states.pending)) {
    const report = visit.id_cedula;
    for (const { id: machine, name: of, slip } of await machinesOf(report)) {
      if (slip !== 'pending' || isOnItsWay(named({ report, machine }))) continue;
      all.push({ visit, slip: { report, machine }, of, waits: (await unsaved(report, machine)).length > 0 });
    }
  }
  return all;
}

const deleteSlip =
  (slip: InHand): Operation =>
  async (page) => {
    const question = 'Estas apunto de eliminar todos los datos de la cedula, ¿Estas seguro continuar con la acción?';
    if (!(await askToLose(question))) return say('info', 'Acción cancelada');
    await dropSlip(slip);
    say('success', 'Se elimino la papeleta', 'OK');
    await page.reload();
  };

const name = ({ no_orden, nombre_cliente }: Visit) => html`<b>${no_orden}</b> ${nombre_cliente}`;

const slipsUnder = (title: string, id: string, entries: Drawing[]): Drawing => html`
  <h2>${title}</h2>
  <ul class="lines" id=${id}>${entries}</ul>
  ${entries.length ? nothing : html`<p class="none">Sin papeletas</p>`}`;

const isCorrective = ({ tipo_cedula }: Visit) => tipo_cedula === correctivo.type;

const pending = (page: OpenPage, { visit, slip, of, waits }: Pending) => html`
  <li id=${isCorrective(visit) ? `papeleta_correctivo_${slip.report}` : nothing}>
    ${rowButton([name(visit), of ? html`<small>${of}</small>` : nothing], waits, () => run(page, () => go(papeletas, {}, slip)))}
    <button
      type="button"
      class="delete"
      aria-label="Eliminar papeleta de ${visit.nombre_cliente}"
      @click=${() => run(page, deleteSlip(slip))}
    >${icon(icons.delete)}</button>
  </li>`;

const day = (stored: string | null) =>
  inputDay(dayOf(stored ?? ''))
    .split('-')
    .reverse()
    .join('-');

const sent = (visit: Visit) => html`
  <li id="conc${visit.id_cedula}">
    <span class="dot sent"></span>
    <span class="text">${name(visit)}<small>${day(visit.fecha_papeleta)}</small></span>
  </li>`;

const slips: Block<[waiting: Pending[], done: Visit[]]> = {
  open: followOutgoing,
  load: () => Promise.all([pendingSlips(), visitsWithSlip(states.sent)]),
  draw(page, [waiting, done]) {
    const listed = (corrective: boolean) =>
      waiting.filter(({ visit }) => isCorrective(visit) === corrective).map((slip) => pending(page, slip));
    return [
      slipsUnder('Papeletas Pendientes Correctivo', 'pendientes_correctivo', listed(true)),
      slipsUnder('Papeletas Pendientes Preventivo', 'pendientes_preventivo', listed(false)),
      slipsUnder('Papeletas Enviadas', 'enviadas', done.map(sent)),
    ];
  },
};

/** The slips that the worker still has to complete, and those that are sent. */
export const continuar_papeleta = page('Continuar Papeletas', slips);

export const pendingSlipsEntry: HomeEntry = {
  id: 'papeletas',
  text: 'Papeletas pendientes',
  picture: mdiFileClock,
  open: continuar_papeleta,
  badge: { id: 'contpapeleta', count: async () => (await visitsWithSlip(states.pending)).length },
};
