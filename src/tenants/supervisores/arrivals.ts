import { html } from 'lit-html';
import { attempt } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import type { Block, OpenPage } from '../../kit/page';
import { readRows, storeRow } from '../../kit/rows';
import { transaction } from '../../platform/database';
import { site } from './site';
import { entrada_materiales } from './tables';

interface Material {
  codigo_material: string;
  nombre_material: string;
  says: string;
  /** Nothing more of it is to come. */
  complete?: boolean;
}

/** Where the quantity of a material is entered. */
export const quantityOf = (codigo_material: string) => `cant${codigo_material}`;

/** Materials one below the other, each with its quantity. */
export const quantities = (
  page: OpenPage,
  list: string,
  materials: Material[],
  entered: (codigo_material: string, quantity: string) => unknown,
) => html`
  <ul class="lines" id=${list}>
    ${materials.map(({ codigo_material, nombre_material, says, complete }) => {
      const id = quantityOf(codigo_material);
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
            @change=${({ target }: Event) => entered(codigo_material, (target as HTMLInputElement).value)}
          />
        </li>`;
    })}
  </ul>
  ${materials.length ? '' : html`<p class="none">Sin registros</p>`}`;

interface Arriving {
  /** The order that the materials belong to, if any. */
  id_pedido: string;
  expected: Material[];
}

/** Expected materials, each with how much of it arrived: a quantity is stored as soon as it is entered. */
export const arrivals = (arriving: (page: OpenPage) => Promise<Arriving>): Block<Arriving> => ({
  async load(page) {
    const { id_pedido, expected } = await arriving(page);
    const arrived = await readRows(entrada_materiales, page.report, ['codigo_material', 'cantidad_entrada'], {
      id_pedido,
    });
    for (const { codigo_material, cantidad_entrada } of arrived)
      page.show(quantityOf(codigo_material ?? ''), cantidad_entrada);
    return { id_pedido, expected };
  },
  draw: (page, { id_pedido, expected }) =>
    quantities(page, 'body_lista_pedido', expected, (codigo_material, quantity) =>
      attempt(page, () => {
        page.values[quantityOf(codigo_material)] = quantity;
        const arrived = { cantidad_entrada: Number(quantity), fecha_recibe: dateTime(), sitio: site() };
        return transaction((tx) =>
          storeRow(tx, entrada_materiales, page.report, arrived, { id_pedido, codigo_material }),
        );
      }),
    ),
});
