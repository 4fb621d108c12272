import { and, eq } from 'drizzle-orm';
import { nothing } from 'lit-html';
import { inputDay } from '../../kit/data/dates';
import { owed } from '../../kit/data/owed';
import { cedulas_general, ofWorker } from '../../kit/data/report';
import { hasRows } from '../../kit/data/rows';
import { day, entry, longText, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { reason, say } from '../../kit/page/dialogs';
import { type AnyBlock, type Operation, viewing } from '../../kit/page/page';
import { db } from '../../platform/database';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';
import { problematicaTXN } from './tables';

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

/** The worker's problems that the server does not have yet, each with its report. */
export const waitingProblems = () =>
  db
    .select({ id_problematica: problematicaTXN.id_problematica, id_cedula: cedulas_general.id_cedula })
    .from(problematicaTXN)
    .innerJoin(cedulas_general, eq(cedulas_general.id_cedula, problematicaTXN.id_cedula))
    .where(and(eq(problematicaTXN.envio, NOT_SENT), ofWorker()));

async function sendProblem(id_problematica: number) {
  const [found] = await db
    .select({ problem: problematicaTXN, report: cedulas_general })
    .from(problematicaTXN)
    .innerJoin(cedulas_general, eq(cedulas_general.id_cedula, problematicaTXN.id_cedula))
    .where(eq(problematicaTXN.id_problematica, id_problematica));
  const { problem, report } = found!;
  const news = [
    String(report.id_cedula),
    problem.modulo,
    problem.f_inicio,
    problem.img_inicio,
    OPEN,
    report.id_cliente,
    // After its order, where the visit was programmed: findings are searched by it.
    report.nombre_cliente,
    store.read('nombre'),
    store.read('id_usuario'),
    problem.explicacion,
  ];
  await post('main', '/ZRT2/app/txn/prInicio.php', { arrInicioPr: JSON.stringify(news) });
  await db.update(problematicaTXN).set({ envio: SENT }).where(eq(problematicaTXN.id_problematica, id_problematica));
}

export const sendProblems = owed(
  async () => (await waitingProblems()).map(({ id_problematica }) => id_problematica),
  sendProblem,
);

const sendNow: Operation = async (page) => {
  const failure = await sendProblems().catch(reason);
  // Another report's may wait on.
  if (failure && (await hasRows(problematicaTXN, page.report, { envio: NOT_SENT })))
    say('warning', `Quedó guardado en el teléfono para enviarlo después. ${failure}`, 'Hallazgo no enviado');
  else say('success', 'Se ha enviado tu hallazgo!', 'Enviado');
  await page.reload();
};

export const inicioPrVenta = save(problem, {
  requires: 'all',
  titled: 'Campos Obligatorios',
  missing: 'Todos los campos son obligatorios',
  sets: () => ({ envio: NOT_SENT }),
  says: '',
  next: sendNow,
});

const again = button('Enviar los pendientes', sendNow);
const unsent: AnyBlock = {
  load: ({ report }) => hasRows(problematicaTXN, report, { envio: NOT_SENT }),
  draw: (page, waiting) => (waiting ? again.draw(page, undefined) : nothing),
};

/** The problems found during a visit: each is sent as it is entered, apart from the report. */
export const problems = [
  viewing((page) => page.show('fecha_inicio_pr', inputDay())),
  problem,
  button('Enviar hallazgo', inicioPrVenta),
  cards(problematicaTXN, 'Hallazgos de la visita', {
    id: 'problematica-table',
    photo: 'img_inicio',
    texts: { 'Módulo:': 'modulo', 'Desde:': 'f_inicio', 'Explicación:': 'explicacion', 'Estado:': 'envio' },
  }),
  unsent,
];
