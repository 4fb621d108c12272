import { eq } from 'drizzle-orm';
import { nothing } from 'lit-html';
import { inputDay } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { hasRows, readRow, readRows } from '../../kit/data/rows';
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

/** Sends what the server does not have yet of a report's problems. */
export async function sendProblems(report: number) {
  const unsent = await readRows(
    problematicaTXN,
    report,
    ['id_problematica', 'modulo', 'f_inicio', 'img_inicio', 'explicacion'],
    { envio: NOT_SENT },
  );
  const customer = await readRow(cedulas_general, report, ['id_cliente', 'nombre_cliente']);
  for (const { id_problematica, modulo, f_inicio, img_inicio, explicacion } of unsent) {
    const news = [
      String(report),
      modulo,
      f_inicio,
      img_inicio,
      OPEN,
      customer?.id_cliente,
      // After its order, where the visit was programmed: findings are searched by it.
      customer?.nombre_cliente,
      store.read('nombre'),
      store.read('id_usuario'),
      explicacion,
    ];
    await post('main', '/ZRT2/app/txn/prInicio.php', { arrInicioPr: JSON.stringify(news) });
    await db.update(problematicaTXN).set({ envio: SENT }).where(eq(problematicaTXN.id_problematica, id_problematica));
  }
}

const sendNow: Operation = async (page) => {
  try {
    await sendProblems(page.report);
    say('success', 'Se ha enviado tu hallazgo!', 'Enviado');
  } catch (error) {
    say('warning', `Quedó guardado en el teléfono para enviarlo después. ${reason(error)}`, 'Hallazgo no enviado');
  }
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
