/*
 * Shows the averages of audits that were already sent, which come from the server and not from the
 * tables on the device. One page lists the audits of a month and year; pressing a line opens the
 * other with the id of that audit, and the gauge is drawn from its newest record. Both requests go
 * through one function that reports a failure to the user and passes it on.
 */
import { html } from 'lit-html';
import { months } from '../../kit/data/dates';
import { asTexts } from '../../kit/data/text';
import { choice, inputs } from '../../kit/entries/fields';
import { say } from '../../kit/page/dialogs';
import { fetched } from '../../kit/page/fetched';
import { icon, icons } from '../../kit/page/icons';
import { beside, type OpenPage, opening, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { withoutGaps } from '../../platform/parse-list';
import { query, Unreadable } from '../../platform/servers';
import { store } from '../../platform/store';
import { gauges } from './gauge';
import { type Averages, administration, captionOf, finances, legality, site } from './questionnaires';

const server = '/ZRT2/app/ARCHIVOSJSONS/ezr';

/** A sent audit, as the server lists it. */
type Sent = Record<'id_cedula' | 'nombre_cliente' | 'fecha_entrada', string>;

/** Asks the server, and says when it gives no answer, or none that can be read. */
const ask = <T>(page: string, parameters: Record<string, string>) =>
  query<T>('main', `${server}/${page}.php`, parameters).catch((error) => {
    // An answer that came but cannot be read is told apart from all other failures, which are
    // reported as a lost connection.
    if (error instanceof Unreadable) say('error', 'El resultado es erroneo');
    else say('warning', 'Se ha perdido la comunicación con el servidor, intenta más tarde', '¡Upss!');
    // Thrown again after the message. Swallowed here, the failure would become undefined, which
    // `newest` takes for an audit without records.
    throw error;
  });

/** The newest of an audit's records, up to the first that is none. */
async function newest(id_cedula: string): Promise<Record<string, number | string> | undefined> {
  const reply = withoutGaps(await ask('porcentajeAuditoria', { id_cedula }));
  // No reply at all is no error: the page then says that no information was found.
  if (reply == null) return;
  if (!Array.isArray(reply)) {
    say('error', 'La respuesta no se puede leer');
    return;
  }
  // The records are taken to run from oldest to newest, and whatever follows a wrong one is left
  // out. For [a, b, 5, c] the index is 2, the slice is [a, b] and the result is b. If the first
  // one is wrong nothing remains and the result is undefined.
  const wrong = reply.findIndex((record) => !(record instanceof Object));
  if (wrong >= 0) say('error', 'La respuesta contiene elementos erroneos');
  return reply.slice(0, wrong < 0 ? undefined : wrong).at(-1);
}

/** Every sent audit has a visit to the site in its average, whatever the kind of supplier. */
const counted = [administration, finances, legality, site];

/**
 * The id comes with `go`, so this page can only be opened from a line of the list or by another
 * call that passes `id_cedula`.
 */
const averages = fetched(
  ({ about }) => newest(about.id_cedula!),
  (record, page) => {
    if (!record) return html`<p class="none">No se encontró información</p>`;
    // A column that is missing or no number counts as 0.
    const each = counted.map((asked): Averages[number] => [captionOf(asked), Number(record[asked.average]) || 0]);
    const sum = each.reduce((sum, [, average]) => sum + average, 0);
    // The divisor is the number of questionnaires counted, not of those with a value: 80, 60, 100
    // and a missing one give 240 / 4 = 60. The general average stands first because `gauges` shows
    // the first until another is chosen.
    return gauges(page, [['Promedio general', sum / counted.length], ...each]);
  },
);
export const porcentajeAuditoria = page('Porcentaje de auditoría', averages);

export const fnMostrarListaCedulasPorcentaje = (id_cedula: Sent['id_cedula']) => go(porcentajeAuditoria, { id_cedula });

const audits = fetched(
  async ({ values: { month = '', year = '' } }): Promise<Sent[]> => {
    // Month and year are the page's values, empty strings while they are not set; the parameters
    // carry the names the server expects.
    const asked = { id_usuario: store.read('id_usuario'), mes: month, anio: year };
    return asTexts(await ask('listaCedulasPorcentaje', asked));
  },
  (audits) =>
    audits.length
      ? html`
          <ul class="lines" id="body_cedulas">
            ${audits.map(
              ({ id_cedula, nombre_cliente, fecha_entrada }) => html`
                <li>
                  <button type="button" class="row" @click=${() => fnMostrarListaCedulasPorcentaje(id_cedula)}>
                    <span>${nombre_cliente}<small>${fecha_entrada}</small></span> ${icon(icons.chevron)}
                  </button>
                </li>`,
            )}
          </ul>`
      : html`<p class="none" id="mensaje_registros">No hay auditorías enviadas en este mes.</p>`,
);

/**
 * Runs from 2000 to 2040: 41 years counted from index 0.
 */
const years = Array.from({ length: 41 }, (_, index) => String(2000 + index));
/**
 * Shared by both choices, so that either of them asks for the list again with the month and year
 * the page holds.
 */
const opens = (page: OpenPage) => audits.ask(page);

export const listaPorcentajesEzr = page(
  'Porcentajes de auditorías',
  opening((page) => {
    // Starts with the current month. `getMonth` counts from 0 while the keys of the choice count
    // from 1, so January is 0 + 1 = 1.
    const today = new Date();
    page.show('month', today.getMonth() + 1);
    page.show('year', today.getFullYear());
  }),
  beside(
    inputs({
      month: {
        ...choice('Mes:', undefined, Object.fromEntries(months.map((name, index) => [index + 1, name])), ''),
        opens,
      },
      year: { ...choice('Año:', undefined, years, ''), opens },
    }),
  ),
  audits,
);
