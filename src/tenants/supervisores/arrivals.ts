import { html } from 'lit-html';
import { attempt } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import type { Block, OpenPage } from '../../kit/page';
import { readRows, storeRow } from '../../kit/rows';
import { db } from '../../platform/database';
import { site } from './site';
import { entrada_materiales } from './tables';

interface Expected {
  codigo_material: string;
  nombre_material: string;
  says: string;
  /** Nothing more of it is to come. */
  complete?: boolean;
}
interface Arriving {
  /** The order that the materials belong to, if any. */
  id_pedido: string;
  expected: Expected[];
}

/** Expected materials, each with how much of it arrived: a quantity is stored as soon as it is entered. */
export const arrivals = (arriving: (page: OpenPage) => Promise<Arriving>): Block<Arriving> => ({
  async load(page) {
    const { id_pedido, expected } = await arriving(page);
    const arrived = await readRows(entrada_materiales, page.report, ['codigo_material', 'cantidad_entrada'], {
      id_pedido,
    });
    for (const { codigo_material, cantidad_entrada } of arrived) page.show(`cant${codigo_material}`, cantidad_entrada);
    return { id_pedido, expected };
  },
  draw(page, { id_pedido, expected }) {
    const store = (codigo_material: string) => (event: Event) =>
      attempt(page, () => {
        const { value } = event.target as HTMLInputElement;
        page.values[`cant${codigo_material}`] = value;
        const arrived = { cantidad_entrada: Number(value), fecha_recibe: dateTime(), sitio: site() };
        return storeRow(db, entrada_materiales, page.report, arrived, { id_pedido, codigo_material });
      });
    return html`
      <ul class="lines" id="body_lista_pedido">
        ${expected.map(({ codigo_material, nombre_material, says, complete }) => {
          const id = `cant${codigo_material}`;
          return html`
            <li>
              <dl><dd><label for=${id}>${nombre_material}</label></dd><dt>${says}</dt></dl>
              <input
                id=${id}
                type="number"
                min="0"
                placeholder="0"
                ?readonly=${complete && !page.values[id]}
                .value=${page.values[id] ?? ''}
                @change=${store(codigo_material)}
              />
            </li>`;
        })}
      </ul>
      ${expected.length ? '' : html`<p class="none">Sin registros</p>`}`;
  },
});
