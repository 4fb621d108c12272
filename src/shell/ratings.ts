import { html } from 'lit-html';
import { fetched } from '../kit/page/fetched';
import { page } from '../kit/page/page';
import { query } from '../platform/servers';
import { store } from '../platform/store';

/** The score out of 10 that follows from how many reports got one to five stars: two decimals, the rest cut off. */
export function score(reports: number[]): string {
  const total = reports.reduce((sum, count) => sum + count, 0);
  const stars = reports.reduce((sum, count, index) => sum + count * (index + 1), 0);
  return total ? (Math.trunc((stars * 200) / total) / 100).toFixed(2) : '';
}

async function ratings(): Promise<number[]> {
  const rows = await query<{ Total: number | string }[]>('main', '/ZRT2/app/EvaluacionZRT.php', {
    IdUsuario: store.read('id_usuario'),
  });
  return [0, 1, 2, 3, 4].map((index) => Number(rows?.[index]?.Total ?? 0));
}

/** How the customers rated the worker's reports. */
export const tablerocalificaciones = page(
  'Calificaciones',
  fetched(ratings, (reports) => {
    const most = Math.max(...reports, 1);
    return html`
      <p class="score" id="calificacion-text">Calificación <b id="calificacion-cedulas-tablero">${score(reports)}</b></p>
      <dl class="bars" id="mysecondchart" aria-label="Cedulas">
        ${reports.map(
          (count, index) => html`
            <dt>${index + 1} ${index ? 'estrellas' : 'estrella'}</dt>
            <dd><svg><rect width="${(count / most) * 100}%" height="100%" rx="6"></rect></svg> ${count}</dd>`,
        )}
      </dl>`;
  }),
);
