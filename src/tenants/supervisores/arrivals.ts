import { html } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { dateTime } from '../../kit/data/dates';
import { readRows, removeRows, storeRow } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { identified, textsIn } from '../../kit/data/text';
import { atOnce, customFields, type Fields, type Input, number } from '../../kit/entries/fields';
import { fitting, type OpenPage } from '../../kit/page/page';
import { site } from './site';
import { entrada_materiales } from './tables';

interface Material {
  codigo_material: string;
  nombre_material: string;
  says: string;
  /** Nothing more of it is to come. */
  complete?: boolean;
}

/** The materials of a list; one without a code is ordered and received by its name, and the reverse. */
export async function materialsIn<Name extends string>(list: string) {
  const materials = await textsIn<Name | 'codigo_material' | 'nombre_material'>(list);
  const coded = identified(materials, 'codigo_material', 'nombre_material');
  return identified(coded, 'nombre_material', 'codigo_material');
}

/** Where the quantity of a material is entered. */
const PREFIX = 'cant';
export const quantityOf = (codigo_material: string) => PREFIX + codigo_material;
export const materialOf = (id: string) => id.slice(PREFIX.length);

const quantity = ({ nombre_material, says, complete }: Material): Input => ({
  ...number(nombre_material),
  draw: (id, page) => html`
    <li>
      <span class="text"><label for=${id}>${nombre_material}</label><small>${says}</small></span>
      <input
        id=${id}
        class=${page.isChanged(id) ? 'changed' : ''}
        role="spinbutton"
        inputmode="decimal"
        placeholder="0"
        ?readonly=${complete}
        .value=${live(page.values[id] ?? '')}
        @input=${({ target }: Event) => page.type(id, (target as HTMLInputElement).value)}
        @change=${({ target }: Event) => page.enter(id, (target as HTMLInputElement).value)}
      />
    </li>`,
});

/** Materials one below the other, each with its quantity. */
export function quantities(
  table: Table,
  list: string,
  materials: Material[],
  write: Parameters<typeof customFields>[2],
): Fields {
  const form = customFields(
    table,
    Object.fromEntries(materials.map((material) => [quantityOf(material.codigo_material), quantity(material)])),
    write,
  );
  return {
    ...form,
    draw(page, offered) {
      return [
        html`<ul class="lines" id=${list}>${form.draw.call(this, page, offered)}</ul>`,
        materials.length ? '' : html`<p class="none">Sin registros</p>`,
      ];
    },
  };
}

interface Arriving {
  /** The order that the materials belong to, if any. */
  id_pedido: string;
  expected: Material[];
}

/** Expected materials, each with how much of it arrived. */
export async function arrived(page: OpenPage, { id_pedido, expected }: Arriving): Promise<Fields> {
  const known = await readRows(entrada_materiales, page.report, ['codigo_material', 'cantidad_entrada'], { id_pedido });
  for (const { codigo_material, cantidad_entrada } of known)
    page.show(quantityOf(codigo_material ?? ''), cantidad_entrada);
  // What was entered before that can still be corrected.
  const isComplete = ({ complete, codigo_material }: Material) => complete && !page.values[quantityOf(codigo_material)];
  const materials = expected.map((material) => ({ ...material, complete: isComplete(material) }));
  return quantities(entrada_materiales, 'body_lista_pedido', materials, async (tx, report, entered) => {
    const row = { fecha_recibe: dateTime(), sitio: site() };
    for (const [id, quantity] of Object.entries(entered)) {
      const line = { id_pedido, codigo_material: materialOf(id) };
      if (quantity)
        await storeRow(tx, entrada_materiales, report, { ...row, cantidad_entrada: Number(quantity) }, line);
      else await removeRows(tx, entrada_materiales, report, line);
    }
  });
}

/** The same without an order: each quantity is stored as soon as it is entered. */
export const arrivals = (expected: () => Promise<Material[]>) =>
  fitting(async (page) => atOnce(await arrived(page, { id_pedido: '', expected: await expected() })));
