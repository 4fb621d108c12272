import { html } from 'lit-html';
import { months } from '../../kit/dates';
import { fetched } from '../../kit/fetched';
import { choice, inputs, onEntering } from '../../kit/fields';
import { icon, icons } from '../../kit/icons';
import { beside, opening, page } from '../../kit/page';
import { go } from '../../kit/router';
import { asTheyAre } from '../../kit/text';
import { query } from '../../platform/servers';
import { store } from '../../platform/store';
import { gauges } from './gauge';
import { type Averages, administration, finances, legality, site } from './questionnaires';

const server = '/ZRT2/app/ARCHIVOSJSONS/ezr';

/** A sent audit, as the server lists it. */
interface Sent {
  id_cedula: number | string;
  nombre_cliente: string;
  fecha_entrada: string;
}

/** Every sent audit has a visit to the site in its average, whatever the kind of supplier. */
const counted = [administration, finances, legality, site];

const averages = fetched(
  async () => {
    const id_cedula = store.read('id_cedula_porcentaje');
    return query<Record<string, number | string>[]>('main', `${server}/porcentajeAuditoria.php`, { id_cedula });
  },
  (records, page) => {
    const record = [records ?? []].flat().findLast((record) => record instanceof Object);
    if (!record) return html`<p class="none">No se encontró información</p>`;
    const each = counted.map(({ title, average }): Averages[number] => [title, Number(record[average])]);
    const sum = each.reduce((sum, [, average]) => sum + average, 0);
    return gauges(page, [['Promedio general', sum / counted.length], ...each]);
  },
);
export const porcentajeAuditoria = page('Porcentaje de auditoría', averages);

export function fnMostrarListaCedulasPorcentaje(id_cedula_porcentaje: Sent['id_cedula']) {
  store.write({ id_cedula_porcentaje });
  return go(porcentajeAuditoria);
}

const audits = fetched(
  ({ values: { month = '', year = '' } }) =>
    query<Sent[]>('main', `${server}/listaCedulasPorcentaje.php`, {
      id_usuario: store.read('id_usuario'),
      mes: month,
      anio: year,
    }),
  (audits) =>
    audits?.length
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

const today = new Date();
const years = [0, 1, 2, 3, 4].map((ago) => String(today.getFullYear() - ago));

export const listaPorcentajesEzr = page(
  'Porcentajes de auditorías',
  opening((page) => {
    page.show('month', today.getMonth() + 1);
    page.show('year', today.getFullYear());
  }),
  beside(
    onEntering(
      inputs({
        month: choice('Mes:', undefined, Object.fromEntries(months.map((name, index) => [index + 1, name])), ''),
        year: choice('Año:', undefined, asTheyAre(...years), ''),
      }),
      audits.ask,
    ),
  ),
  audits,
);
