import { and, eq, inArray } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { platformDateTime } from '../../kit/data/dates';
import { workerId } from '../../kit/data/report';
import { changeRow, readPhoto, readRow, readRows, storeRow } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { entry, fields, type SaveRules, save, signedNumber, text, worth } from '../../kit/entries/fields';
import { photo, storedPhoto } from '../../kit/inputs/photo';
import { locates, placeOnArrival, sayNoPosition } from '../../kit/inputs/place';
import { figures } from '../../kit/lists/answers';
import { losesPhoto } from '../../kit/lists/list';
import { attempt, button, heading, lineLink, run } from '../../kit/page/button';
import { askToLose, covering, reason, say, sayFirst } from '../../kit/page/dialogs';
import { forgetDrafts, unsaved } from '../../kit/page/drafts';
import { icon, icons } from '../../kit/page/icons';
import { type Block, type Drawing, type OpenPage, type Operation, page } from '../../kit/page/page';
import { addressOf, back, goHome } from '../../kit/page/router';
import { holdsUnsaved } from '../../kit/page/unsaved';
import type { Kept } from '../../kit/report/tenant';
import { db, type Transaction, transaction } from '../../platform/database';
import { post } from '../../platform/servers';
import { fetchAllowances, SERVER } from './lists';
import { datos_viaticos, detalles_viaticos } from './tables';

const CLOSED = 2;

/** The allowance that the technician works on. */
const inHand = ({ about }: Pick<OpenPage, 'about'>) => ({ id_viatico: Number(about.id_viatico) });

// What is spent

/** Sums of decimals come out a hair off. */
const exact = (amount: number) => String(Number(amount.toPrecision(12)));

/** What was spent of an allowance is what its expenses add up to. */
export async function recount(tx: Transaction) {
  const expenses = await readRows(detalles_viaticos, 0, ['id_viatico', 'monto_gastado'], {}, tx);
  const allowances = await readRows(datos_viaticos, 0, ['id_dato', 'id_viatico', 'total_viaticos'], {}, tx);
  for (const { id_dato, id_viatico, total_viaticos } of allowances) {
    const own = expenses.filter((expense) => expense.id_viatico === id_viatico);
    const spent = own.reduce((sum, { monto_gastado }) => sum + Number(monto_gastado), 0);
    const amounts = { viaticos_gastados: exact(spent), viaticos_restantes: exact(Number(total_viaticos) - spent) };
    await changeRow(tx, datos_viaticos, id_dato, amounts);
  }
}

type Expenses = typeof detalles_viaticos;

const AMOUNT_MISSING = 'El monto del gasto es requerido';
const inputs = {
  descripcion_gasto: text('Descripción:', 'descripcion_gasto'),
  monto_gastado: {
    ...signedNumber('Monto:', 'monto_gastado'),
    storedAs: (amount: string) => String(worth(amount)),
    refuses: (amount: string) => !worth(amount) && AMOUNT_MISSING,
  },
  imagenC: photo('Fotografía (opcional):', 'fotografia_gasto'),
} as const;

const saving: SaveRules<Expenses, keyof typeof inputs> = {
  requires: { descripcion_gasto: 'La descripción del gasto es requerida', monto_gastado: AMOUNT_MISSING },
  titled: '¡Alto!',
  also: recount,
  tells: (text) => say('success', text, 'OK'),
};
const now = ({ values }: OpenPage) => ({
  // Whoever corrects an expense may be quicker than the phone: it keeps its place then.
  ...(values.geolocation && { geolocalizacion_foto: values.geolocation }),
  fecha_registro: platformDateTime(),
});

/** The worker was quicker than the phone, which still looks for its place. */
async function placeLater(page: OpenPage) {
  const expense = (await readRows(detalles_viaticos, 0, ['id_dato', 'geolocalizacion_foto'], inHand(page))).at(-1);
  if (!expense || expense.geolocalizacion_foto) return;
  const geolocalizacion_foto = await placeOnArrival(page);
  if (geolocalizacion_foto) await changeRow(db, detalles_viaticos, expense.id_dato, { geolocalizacion_foto });
}

const captured = entry(detalles_viaticos, inputs, inHand);
export const fnValidaDatos = save(captured, {
  ...saving,
  sets: (page) => ({ geolocalizacion_foto: '', ...now(page), estado_enviado: 0 }),
  says: 'Su gasto fue registrado con exito',
  next(page) {
    placeLater(page).catch(console.warn);
    return page.renew();
  },
});

const edited = fields(detalles_viaticos, inputs, ({ about }) => ({ id_dato: Number(about.id_gasto) }));
export const fnActualizarViatico = save(edited, {
  ...saving,
  sets: now,
  says: 'Su gasto fue actualizado con exito',
  next: back,
});
export const editarGastoVolmiro = page('Editar gasto', edited, locates(), button('Actualizar', fnActualizarViatico));

/** Nobody corrects an expense any more that is gone, or that the server has. */
const forgetCorrection = (tx: Transaction, id_gasto: number) =>
  forgetDrafts(tx, 0, { pagina: addressOf(editarGastoVolmiro, { id_gasto }) });

const fnEliminarRegistro =
  (id_dato: number): Operation =>
  async (page) => {
    if ((await readPhoto(detalles_viaticos, 'fotografia_gasto', id_dato)) && !(await losesPhoto())) return;
    await transaction(async (tx) => {
      await forgetCorrection(tx, id_dato);
      await tx.delete(detalles_viaticos).where(eq(detalles_viaticos.id_dato, id_dato));
      await recount(tx);
    });
    say('success', 'El registro se elimino satisfactoriamente');
    await page.reload();
  };

// What goes to the server

const UNSENT = { estado_enviado: 0 };
export const waitingExpenses = () => readRows(detalles_viaticos, 0, ['id_dato'], UNSENT);

const closed = db
  .select({ id: datos_viaticos.id_viatico })
  .from(datos_viaticos)
  .where(eq(datos_viaticos.estado_viaticos, CLOSED));
/** The receipts of an open allowance are still shown, and what it has left follows from them. */
export const closedExpenses: Kept = {
  table: detalles_viaticos,
  sent: and(eq(detalles_viaticos.estado_enviado, 1), inArray(detalles_viaticos.id_viatico, closed)),
  day: detalles_viaticos.fecha_registro,
};

/** Whether the server has taken what it was sent; whoever sent it is told when it has not. */
export async function isTaken(script: string, form: Record<string, string>): Promise<boolean> {
  try {
    if ((await post('main', `${SERVER}/${script}`, form)) === 'OK') return true;
    say('warning', 'Se ha producido un error, por favor intentalo más tarde', 'Error');
  } catch (error) {
    say('error', reason(error), 'Error');
  }
  return false;
}

/** Whoever has begun to correct an expense is told that it goes without that, and can go back to it. */
async function leavesUncorrected(): Promise<boolean> {
  const left = await unsaved(0);
  const corrected = (await readRows(detalles_viaticos, 0, ['id_dato', 'descripcion_gasto'], UNSENT))
    .filter(({ id_dato }) => holdsUnsaved({ left }, editarGastoVolmiro, { id_gasto: id_dato }))
    .map(({ descripcion_gasto }) => descripcion_gasto);
  const text = `Hay cambios sin guardar en: ${corrected.join(', ')}. Si envías ahora, se pierden.`;
  return !corrected.length || askToLose(text, 'Sin guardar', 'Enviar así');
}

/**
 * Sends whatever the server does not have yet; with the closing of an allowance, it is asked for another one too. An expense that
 * was changed meanwhile would count as sent, and its correction would come too late.
 */
export const fnValidacionEnvio = async (closing?: string) =>
  (await leavesUncorrected()) && covering('Enviando...', send(closing));

async function send(closing?: string): Promise<boolean> {
  const pending = await readRows(
    detalles_viaticos,
    0,
    [
      'id_dato',
      'id_viatico',
      'descripcion_gasto',
      'geolocalizacion_foto',
      'monto_gastado',
      'fecha_registro',
      'estado_enviado',
      'id_usuario',
      'fotografia_gasto',
    ],
    UNSENT,
  );
  const id_usuario = workerId();
  const taken = await isTaken('guardarViaticos.php', {
    pendientes: JSON.stringify(
      pending.map((expense) => ({ ...expense, fotografia_gasto: expense.fotografia_gasto ?? '' })),
    ),
    opciones_solicitud: JSON.stringify(closing ? [{ id_viatico: closing, id_usuario, opcion_solicitud: 1 }] : []),
  });
  if (!taken) return false;
  await transaction(async (tx) => {
    const sent = pending.map(({ id_dato }) => id_dato);
    await tx.update(detalles_viaticos).set({ estado_enviado: 1 }).where(inArray(detalles_viaticos.id_dato, sent));
    for (const expense of sent) await forgetCorrection(tx, expense);
    if (closing) await storeRow(tx, datos_viaticos, 0, { estado_viaticos: CLOSED }, { id_viatico: Number(closing) });
  });
  return true;
}

const SPENT = 'Ya has excedido el monto total de tus viáticos.¿Quieres cerrar este número de viátios y solicitar otro?';

async function offerClosing(page: OpenPage) {
  if (!(await askToLose(SPENT, '', 'Si', 'No')) || !(await fnValidacionEnvio(page.about.id_viatico))) return;
  // There is another allowance by now, which is to be found without a network, too.
  fetchAllowances().catch((error) => console.warn(reason(error)));
  await sayFirst('success', 'Su cierre y petición han sido enviados con exitó', 'OK');
  await goHome();
}

// The page

const readTotals = async (page: OpenPage) =>
  (await readRow(datos_viaticos, 0, ['total_viaticos', 'viaticos_gastados', 'viaticos_restantes'], inHand(page)))!;

/**
 * Each time that it is drawn anew, an allowance that is used up asks to be closed, unless another expense was begun. One whose total
 * nobody has told yet is not.
 */
const totals: Block<Awaited<ReturnType<typeof readTotals>>> = {
  async load(page) {
    const allowance = await readTotals(page);
    const isUsedUp = allowance.total_viaticos && Number(allowance.viaticos_restantes) <= 0;
    if (isUsedUp && !page.isBegun(captured)) attempt(page, offerClosing);
    return allowance;
  },
  draw: (_, allowance) => html`
    <div id="body_gastos">
      ${figures([
        ['Total', `$${allowance.total_viaticos}`],
        ['Gastado', `$${allowance.viaticos_gastados}`],
        ['Restante', `$${allowance.viaticos_restantes}`],
      ])}
    </div>`,
};

const said = ['id_dato', 'descripcion_gasto', 'monto_gastado', 'fecha_registro', 'estado_enviado'] as const;
type Expense = Pick<Row<Expenses>, (typeof said)[number]>;

const tools = (page: OpenPage, { id_dato }: Expense): Drawing => html`
  <div class="tools">
    ${lineLink(page, 'Editar gasto', icons.pencil, editarGastoVolmiro, { id_gasto: id_dato })}
    <button
      type="button"
      class="delete"
      aria-label="Eliminar gasto"
      @click=${() => run(page, fnEliminarRegistro(id_dato))}
    >${icon(icons.delete)}</button>
  </div>`;

const expenses: Block<Expense[]> = {
  load: (page) => readRows(detalles_viaticos, 0, said, inHand(page)),
  draw: (page, expenses) => html`
    <ul class="lines" id="body_evidencias">
      ${expenses.map(
        (expense) => html`
          <li>
            ${keyed(expense.fecha_registro, storedPhoto(detalles_viaticos, 'fotografia_gasto', expense.id_dato, 'Sin evidencia'))}
            <span class="text">
              ${expense.descripcion_gasto}
              <small>$${expense.monto_gastado}</small>
              <small>${expense.estado_enviado ? html`<b class="good">Enviado</b>` : html`<b class="bad">Pendiente</b>`}</small>
            </span>
            ${expense.estado_enviado ? nothing : tools(page, expense)}
          </li>`,
      )}
    </ul>
    ${expenses.length ? nothing : html`<p class="none" id="sin_informacion_evidencias">Sin gastos registrados</p>`}`,
};

export const controlGastosVolmiro = page(
  'Control de gastos',
  locates((error) =>
    error.switchedOff
      ? say('error', 'Favor de regresar y encender tu ubicacion!', 'GPS Apagado')
      : sayNoPosition(error),
  ),
  totals,
  captured,
  button('Guardar gasto', fnValidaDatos),
  heading('Gastos registrados'),
  expenses,
);
