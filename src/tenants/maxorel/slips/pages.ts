/*
 * Builds two pages for slips: one completes and sends a single slip, the other lists the pending
 * ones by kind and the sent ones below. A pending row opens the first page with its report and
 * machine, and that pair decides which lines and remarks are worked on. Sending checks the lines,
 * uploads them and only then settles the slip on the phone; a slip without lines is dropped
 * instead. The home entry leads to the list and counts the visits that still wait.
 */
import { mdiFileClock } from '@mdi/js';
import { html, nothing } from 'lit-html';
import { dateTime, dayOf, inputDay } from '../../../kit/data/dates';
import { cedulas_general } from '../../../kit/data/report';
import { hasRows } from '../../../kit/data/rows';
import type { Table } from '../../../kit/data/table';
import { atOnce, entry, type Fields, fields, longText, save, shown } from '../../../kit/entries/fields';
import { button, heading, run } from '../../../kit/page/button';
import { ask, reason, say, sayFirst } from '../../../kit/page/dialogs';
import { icon, icons } from '../../../kit/page/icons';
import {
  type AnyBlock,
  type Block,
  type Drawing,
  fitting,
  group,
  type OpenPage,
  type Operation,
  onlyIf,
  page,
} from '../../../kit/page/page';
import { go, goHome } from '../../../kit/page/router';
import type { HomeEntry } from '../../../kit/report/tenant';
import { correctivo } from '../corrective';
import { inHand, machinesOf, ofMachine, states } from '../counted';
import { datos_eq, papeleta, visita_maxorel } from '../tables';
import { canBeOrdered, neededPart, refusesPart, slipLines } from './lines';
import { dropSlip, type Slip, sendLines, slipSent, type Visit, visitsWithSlip } from './pending';

// One slip

/** Sends the slip in hand once each of its lines says all that is needed to order the part. */
const sendSlip: Operation = async ({ report, machine }) => {
  const slip = { report, machine };
  // Looks at the whole visit, while the next check looks at this machine alone. With lines only
  // for machine 4, sending machine 5 passes here and ends at the question below.
  if (!(await hasRows(papeleta, report))) return say('info', 'No existen registros para mandar');
  if (!(await hasRows(papeleta, report, { id_equipo: machine }))) {
    const question = 'Aún no tienes datos en la papeleta. ¿De verdad estas seguro de querer enviarla así?.';
    if (!(await ask(question))) return;
    // Nothing is uploaded on this path: the slip is settled as dropped, and the worker still gets
    // the message at the end.
    await dropSlip(slip);
  } else {
    if (!(await canBeOrdered(slip))) return;
    // The catch turns a failed upload into undefined, so a thrown error and a refusal by the
    // server both end in the message below, with the slip still pending.
    const sent = await sendLines(slip).catch((error) => console.warn(reason(error)));
    if (!sent) return say('info', 'Ha ocurrido un error inesperado, por favor intenta más tarde', 'Error');
    // Must follow the upload. Settled earlier, a slip whose upload failed would leave the pending
    // list and could not be sent again from there.
    await slipSent(slip);
  }
  await sayFirst('success', 'Ya se envio tu papeleta', 'Enviado');
  return goHome();
};

const UPDATED = { says: 'Comentario actualizado correctamente.' };
const remarks = { observaciones_papeleta: longText('Observaciones:', 'observaciones_papeleta') } as const;
/** The slip's remarks, and the way to send it with them: a part that was begun below goes too, or says what it lacks. */
const sending = <T extends Table>(form: Fields<T>): AnyBlock =>
  group(atOnce(form, UPDATED), button('Enviar papeleta', save(form, { says: '', next: sendSlip })));
/**
 * The remarks of a whole visit's slip are kept with the visit, those of one machine's slip with
 * that machine.
 */
const ofVisit = sending(fields(visita_maxorel, remarks));
const ofOne = sending(fields(datos_eq, remarks, inHand));

const more = neededPart('C', { reason: 'motivo_pr' });
const added = entry(papeleta, more.inputs);
const addLine = save(added, {
  refuses: refusesPart(more),
  // The upload and the removal both find lines through `ofMachine`, so a new line has to carry the
  // same machine.
  sets: (page) => ({ fecha_registro: dateTime(), ...ofMachine(page) }),
  says: 'Datos guardados correctamente',
});

/**
 * Machine 0 stands for the whole visit: no machine name is shown then, and the remarks are the
 * visit's.
 */
export const papeletas = page(
  'Completar papeleta',
  fields(cedulas_general, { nombre_cliente: shown('Cliente:', 'nombre_cliente') }),
  onlyIf(({ machine }) => machine > 0, fields(datos_eq, { nombre: shown('Equipo:', 'nombre') }, inHand)),
  slipLines,
  fitting(({ machine }) => (machine ? ofOne : ofVisit)),
  heading('Agregar otra pieza'),
  more.search,
  added,
  button('Agregar a la papeleta', addLine, 'secondary'),
);

// All slips

const continueSlip = (slip: Slip) => go(papeletas, {}, slip);

async function deleteSlip(slip: Slip, page: OpenPage) {
  const question = 'Estas apunto de eliminar todos los datos de la cedula, ¿Estas seguro continuar con la acción?';
  if (!(await ask(question))) return say('info', 'Acción cancelada');
  await dropSlip(slip);
  say('success', 'Se elimino la papeleta', 'OK');
  // The list was loaded before the drop, so without this the deleted slip would stay on screen.
  await page.reload();
}

interface Listed {
  visit: Visit;
  slip: Slip;
  /** The machine, where the slip is not the whole visit's. */
  of: string;
}

/**
 * Gives one entry for each pending machine, so a visit with three machines, two of them pending,
 * is listed twice.
 */
async function pendingSlips(): Promise<Listed[]> {
  const visits = await visitsWithSlip(states.pending);
  const listed = visits.map(async (visit) => {
    const report = visit.id_cedula;
    const machines = (await machinesOf(report)).filter(({ slip }) => slip === 'pending');
    return machines.map(({ id, name }) => ({ visit, slip: { report, machine: id }, of: name }));
  });
  // Promise.all keeps the order of the visits, however the queries finish, and flat leaves no
  // trace of a visit without a pending machine.
  return (await Promise.all(listed)).flat();
}

const name = ({ no_orden, nombre_cliente }: Visit) => html`<b>${no_orden}</b> ${nombre_cliente}`;

const slipsUnder = (title: string, id: string, entries: Drawing[]): Drawing => html`
  <h2>${title}</h2>
  <ul class="lines" id=${id}>${entries}</ul>
  ${entries.length ? nothing : html`<p class="none">Sin papeletas</p>`}`;

const isCorrective = ({ tipo_cedula }: Visit) => tipo_cedula === correctivo.type;

/**
 * For `nothing` lit-html leaves the attribute out, so only corrective rows carry an id.
 */
const pending = (page: OpenPage, { visit, slip, of }: Listed) => html`
  <li id=${isCorrective(visit) ? `papeleta_correctivo_${slip.report}` : nothing}>
    <button type="button" class="row" @click=${() => run(page, () => continueSlip(slip))}>
      <span>${name(visit)}${of ? html`<small>${of}</small>` : nothing}</span>
    </button>
    <button
      type="button"
      class="delete"
      aria-label="Eliminar papeleta de ${visit.nombre_cliente}"
      @click=${() => run(page, () => deleteSlip(slip, page))}
    >${icon(icons.delete)}</button>
  </li>`;

/**
 * Turns the parts of the day around: 2024-03-05 becomes 05-03-2024.
 */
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

const slips: Block<[waiting: Listed[], done: Visit[]]> = {
  load: () => Promise.all([pendingSlips(), visitsWithSlip(states.sent)]),
  draw(page, [waiting, done]) {
    // Whatever is not corrective counts as preventive, so each waiting slip lands in exactly one
    // of the two lists.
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

/**
 * The badge counts visits, not slips: a visit with two pending machines adds 1 here but two rows
 * to the list.
 */
export const pendingSlipsEntry: HomeEntry = {
  id: 'papeletas_pendientes',
  text: 'Papeletas pendientes',
  picture: mdiFileClock,
  open: continuar_papeleta,
  badge: { id: 'contpapeleta', count: async () => (await visitsWithSlip(states.pending)).length },
};
