/*
 * Lists the travel allowances of the technician whose id is in the store: open ones to work on,
 * closed ones whose report opens in a window, and a menu that leads to both lists. Both pass
 * through own, which keeps the technician's rows and rewrites their totals, and both leave a
 * failure to sayOffline. The open list alone first offers to send waiting expenses and can fall
 * back on keptAllowances. Choosing an open allowance stores it in datos_viaticos before its
 * expenses are shown, since that page reads its totals from there.
 */
import { mdiCashMultiple, mdiHistory, mdiOpenInNew } from '@mdi/js';
import { html, nothing } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { hasRows, storeRow } from '../../kit/data/rows';
import { asTexts } from '../../kit/data/text';
import { inFigures } from '../../kit/inputs/inputs';
import { locates } from '../../kit/inputs/place';
import { run } from '../../kit/page/button';
import { askToLose, say, sayFirst } from '../../kit/page/dialogs';
import { fetched } from '../../kit/page/fetched';
import { icon, icons } from '../../kit/page/icons';
import { type AnyBlock, type Drawing, type Operation, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { holdsUnsaved, unsavedMark, unsavedWords } from '../../kit/page/unsaved';
import { section, tour } from '../../kit/report/tour';
import { transaction } from '../../platform/database';
import { online } from '../../platform/network';
import { linkTo } from '../../platform/servers';
import { store } from '../../platform/store';
import { controlGastosVolmiro, fnValidacionEnvio, recount } from './expenses';
import { fetchAllowances, keptAllowances } from './lists';
import { datos_viaticos, detalles_viaticos } from './tables';

/** A travel allowance, as the server lists it. */
interface Allowance {
  id_usuario: string;
  id_viatico: string;
  estado_viaticos: string;
  total_viaticos: string;
  version_reporte: string;
}
/**
 * Compared after Number(), so the text "2" is closed. A state that matches neither, such as "0",
 * is listed among the open ones with the words for beginning.
 */
const state = { used: 1, closed: 2 };
const isClosed = ({ estado_viaticos }: Allowance) => Number(estado_viaticos) === state.closed;

/** An amount as it is reckoned with: "1,200.00" is 1200.00, whatever currency stands beside it. The list may tell none. */
const inNumbers = (amount = '') => inFigures(amount.replace(/[^\d.,-]/g, ''));

/** The technician's own among everybody's. */
const own = (all: unknown): Allowance[] =>
  asTexts<keyof Allowance>(all)
    .filter(({ id_usuario }) => id_usuario === store.read('id_usuario'))
    .map((allowance) => ({ ...allowance, total_viaticos: inNumbers(allowance.total_viaticos) }));

/**
 * Speaks only when there is no network but throws in either case: a catch handler that merely
 * returned would pass undefined on to the drawing, which filters a list.
 */
const sayOffline = (error: unknown) => {
  if (!online())
    say('warning', 'Asegurate de tener conexión a internet para poder consultar los viáticos', 'Lo siento');
  throw error;
};

const listed = (allowances: Allowance[], line: (allowance: Allowance) => Drawing): Drawing => html`
  <ul class="lines" id="body_viaticos">${allowances.map((allowance) => html`<li>${line(allowance)}</li>`)}</ul>
  ${allowances.length ? nothing : html`<p class="none" id="sin_informacion">No hay viáticos.</p>`}`;

/** Which allowance the page of its expenses is opened for. */
const inHand = ({ id_viatico }: Allowance) => ({ id_viatico: Number(id_viatico) });

const fnValidacionViaticos =
  (allowance: Allowance): Operation =>
  async ({ values }) => {
    const chosen = inHand(allowance);
    const { total_viaticos } = allowance;
    await transaction(async (tx) => {
      // The list may tell its total only later, or another one; where it tells none, the last one stands.
      await storeRow(tx, datos_viaticos, 0, total_viaticos ? { total_viaticos } : {}, chosen, {
        total_viaticos,
        fecha_registro: dateTime(),
        geolocalizacion: values.geolocation ?? '',
        estado_viaticos: 0,
      });
      // What is left follows from the total just stored: if that rises from 1000 to 1200 with 300
      // spent, 900 are left and no longer 700. Sharing the transaction keeps a new total from
      // standing beside an old remainder.
      await recount(tx);
    });
    // Comes after the transaction, because the page reads the stored totals as it loads and counts
    // on the row being there.
    await go(controlGastosVolmiro, chosen);
  };

const UNSENT = 'Actualmente cuentas con información pendiente por enviar. ¿Deseas enviar la información?';

/**
 * Covers the waiting expenses of all allowances, not of one. It ends quietly without a network,
 * with nothing waiting or on a "No"; a failed sending is told by fnValidacionEnvio itself, so only
 * success is told here.
 */
async function offerSending() {
  if (!online() || !(await hasRows(detalles_viaticos, 0, { estado_enviado: 0 }))) return;
  if ((await askToLose(UNSENT, 'AVISO', 'Si', 'No')) && (await fnValidacionEnvio()))
    await sayFirst('success', 'Sus datos han sido enviados con exitó', 'OK');
}

const open = fetched(
  async () => {
    await offerSending();
    // The order counts: the kept list replaces a failed download, own then treats either one
    // alike, and sayOffline hears of an error only if the kept list cannot be had either.
    return fetchAllowances().catch(keptAllowances).then(own).catch(sayOffline);
  },
  (allowances, page) =>
    listed(
      allowances.filter((allowance) => !isClosed(allowance)),
      (allowance) => {
        // Decides the dot and the wording only; a press runs the same operation for both kinds.
        const used = Number(allowance.estado_viaticos) === state.used;
        // Asks with the same id that go is given, so the mark stands for input left on the very
        // page that this row opens.
        const waits = holdsUnsaved(page, controlGastosVolmiro, inHand(allowance));
        return html`
          <button
            type="button"
            class="row"
            aria-description=${unsavedWords(waits)}
            @click=${() => run(page, fnValidacionViaticos(allowance))}
          >
            <i class="dot ${used ? 'sending' : 'sent'}"></i>
            <span>
              Viático ${allowance.id_viatico}
              <small>${used ? 'Continuar registro' : 'Iniciar registro'} · $ ${allowance.total_viaticos}</small>
              ${unsavedMark(waits)}
            </span>
            ${icon(icons.chevron)}
          </button>`;
      },
    ),
);
/** What the technician spends changes the list: it is asked for each time that it comes into view. */
const current: AnyBlock = {
  load(page) {
    open.ask(page);
  },
  draw: open.draw,
};
export const listadoViaticosVolmiro = page('Mis viáticos', locates(), current);

/**
 * The version is one segment of the path, and encoding keeps a slash or a space in it from
 * changing that path.
 */
const reportOf = ({ version_reporte, id_viatico }: Allowance) =>
  linkTo('product', `/reportes/volmiro/demo/${encodeURIComponent(version_reporte)}?id_viatico=${id_viatico}`);

/**
 * No kept list steps in here: a failed download goes straight to sayOffline.
 */
const closed = fetched(
  () => fetchAllowances().then(own).catch(sayOffline),
  (allowances) =>
    listed(
      allowances.filter(isClosed),
      (allowance) => html`
      <button type="button" class="row" @click=${() => window.open(reportOf(allowance))}>
        <span>Viático ${allowance.id_viatico}<small>Viático cerrado · Visualizar reporte</small></span> ${icon(mdiOpenInNew)}
      </button>`,
    ),
);
export const historialControlGastosVolmiro = page('Historial de viáticos', closed);

export const menuControlGastosVolmiro = page(
  'Control de gastos',
  tour({
    viaticos: section('Mis viáticos', listadoViaticosVolmiro, mdiCashMultiple),
    historial: section('Historial', historialControlGastosVolmiro, mdiHistory),
  }),
);
