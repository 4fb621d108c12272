/*
 * Keeps the problems found during a visit as rows on the phone and posts them to the server apart
 * from the report. Saving the form stores a row marked as not sent and then runs `sendNow`, which
 * passes through `sendProblems` to `sendProblem`; that one posts the row and changes its mark. The
 * mark in `envio` is the state they share: the queries for waiting and sent rows, the messages and
 * the button for sending again all go by it.
 */
import { and, eq, notInArray, or } from 'drizzle-orm';
import { nothing } from 'lit-html';
import { inputDay } from '../../kit/data/dates';
import { owed } from '../../kit/data/owed';
import { cedulas_general, ofWorker, workerId } from '../../kit/data/report';
import { changeRow, hasRows, readRow, readRows } from '../../kit/data/rows';
import { day, entry, longText, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { reason } from '../../kit/page/dialogs';
import { followOutgoing, sendOnce } from '../../kit/page/outgoing';
import { type AnyBlock, type Operation, viewing } from '../../kit/page/page';
import type { Kept } from '../../kit/report/tenant';
import { db } from '../../platform/database';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';
import { problematicaTXN } from './tables';

/**
 * Both words are stored in `envio`, compared in the queries and shown to the worker as "Estado:",
 * so rewording one would leave rows already stored unmatched.
 */
const SENT = 'Enviado';
const NOT_SENT = 'No enviado';
/** The server's word for a problem that nobody has looked into yet. */
const OPEN = 1;

const problem = entry(problematicaTXN, {
  modulo_pr: text('Módulo o área:', 'modulo'),
  fecha_inicio_pr: day('Fecha de inicio:', 'f_inicio'),
  explicacion: longText('Explicación:', 'explicacion'),
  imagenC: photo('Foto del problema:', 'img_inicio'),
});

/** Each with its report, if that is still there: an older version kept worker and customer only with it. */
const ofReport = eq(cedulas_general.id_cedula, problematicaTXN.id_cedula);

/** The worker's problems that the server does not have yet, or all on the phone. */
export const waitingProblems = (whose: 'own' | 'all' = 'own') =>
  db
    .select({ id_problematica: problematicaTXN.id_problematica, id_cedula: problematicaTXN.id_cedula })
    .from(problematicaTXN)
    .leftJoin(cedulas_general, ofReport)
    .where(
      and(
        eq(problematicaTXN.envio, NOT_SENT),
        whose === 'own' ? or(eq(problematicaTXN.id_usuario, workerId()), ofWorker()) : undefined,
      ),
    );

/** Those that it has stay as long as their report does. */
export const sentProblems: Kept = {
  table: problematicaTXN,
  sent: and(
    eq(problematicaTXN.envio, SENT),
    notInArray(problematicaTXN.id_cedula, db.select({ id: cedulas_general.id_cedula }).from(cedulas_general)),
  ),
  day: problematicaTXN.f_inicio,
};

/**
 * Needs the id of a stored row. A failing post throws before the mark changes, so the row stays
 * among the waiting ones.
 */
async function sendProblem(id_problematica: number) {
  const [found] = await db
    .select({ problem: problematicaTXN, report: cedulas_general })
    .from(problematicaTXN)
    .leftJoin(cedulas_general, ofReport)
    .where(eq(problematicaTXN.id_problematica, id_problematica));
  const { problem, report } = found!;
  // A row with its own `id_usuario` also carries its customer, and may outlive its report. One
  // without it takes the customer from the joined report, which must then still exist.
  const { id_cliente, nombre_cliente } = problem.id_usuario ? problem : report!;
  // The values go without names, so their order is what tells them apart: the photo is fourth,
  // `OPEN` fifth. A missing value becomes null in the JSON and keeps its place.
  const news = [
    String(problem.id_cedula),
    problem.modulo,
    problem.f_inicio,
    problem.img_inicio,
    OPEN,
    id_cliente,
    // After its order, where the visit was programmed: findings are searched by it.
    nombre_cliente,
    store.read('nombre'),
    store.read('id_usuario'),
    problem.explicacion,
  ];
  await post('main', '/ZRT2/app/txn/prInicio.php', { arrInicioPr: JSON.stringify(news) });
  await changeRow(db, problematicaTXN, id_problematica, { envio: SENT });
}

/**
 * Passes on ids alone; `sendProblem` reads each row afresh.
 */
export const sendProblems = owed(
  async () => (await waitingProblems()).map(({ id_problematica }) => id_problematica),
  sendProblem,
);

const sendNow: Operation = async ({ report }) => {
  const unsent = await readRows(problematicaTXN, report, ['id_problematica'], { envio: NOT_SENT });
  // The last unsent row names the sending: with 4 and 7 waiting the key is "hallazgo 7", and a
  // further finding gives another.
  sendOnce(`hallazgo ${unsent.at(-1)?.id_problematica}`, async () => {
    const failure = await sendProblems().catch(reason);
    // Another report's may wait on.
    return failure && (await hasRows(problematicaTXN, report, { envio: NOT_SENT }))
      ? ['warning', `Quedó guardado en el teléfono para enviarlo después. ${failure}`, 'Hallazgo no enviado']
      : ['success', 'Se ha enviado tu hallazgo!', 'Enviado'];
  });
};

export const inicioPrVenta = save(problem, {
  requires: 'all',
  titled: 'Campos Obligatorios',
  missing: 'Todos los campos son obligatorios',
  // `id_usuario` is what later lets `sendProblem` do without the report. The customer comes from
  // the values that `visited` put on the page.
  sets: ({ values: { id_cliente, nombre_cliente } }) => ({
    envio: NOT_SENT,
    id_usuario: workerId(),
    id_cliente,
    nombre_cliente,
  }),
  says: '',
  next: sendNow,
});

const visited: AnyBlock = {
  ...viewing(async (page) => {
    page.show('fecha_inicio_pr', inputDay());
    // Shown under their column names, since `inicioPrVenta` picks them up by these on saving.
    // Without a report row nothing is shown.
    const visit = await readRow(cedulas_general, page.report, ['id_cliente', 'nombre_cliente']);
    for (const [name, value] of Object.entries(visit ?? {})) page.show(name, value);
  }),
  open: followOutgoing,
};

const again = button('Enviar los pendientes', sendNow);
/**
 * Appears while this report has an unsent row, yet its button sends the worker's waiting rows of
 * other reports too.
 */
const unsent: AnyBlock = {
  load: ({ report }) => hasRows(problematicaTXN, report, { envio: NOT_SENT }),
  draw: (page, waiting) => (waiting ? again.draw(page, undefined) : nothing),
};

/** The problems found during a visit: each is sent as it is entered, apart from the report. */
export const problems = [
  visited,
  problem,
  button('Enviar hallazgo', inicioPrVenta),
  cards(problematicaTXN, 'Hallazgos de la visita', {
    id: 'problematica-table',
    photo: 'img_inicio',
    texts: { 'Módulo:': 'modulo', 'Desde:': 'f_inicio', 'Explicación:': 'explicacion', 'Estado:': 'envio' },
  }),
  unsent,
];
