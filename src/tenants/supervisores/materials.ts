/*
 * Handles a site's materials: ordering them, recording what arrives and showing the stock. An
 * order can be built line by line or from a whole list with a quantity per material; both ways
 * write to solicitud_material, so each sees what the other has stored. Pages pass data through
 * their values: lastRequester writes the codes already ordered and the last requester, and the
 * saves read them. The budget bar is worked out from the stored lines.
 */
import { mdiCartPlus, mdiClipboardList, mdiPackageDown } from '@mdi/js';
import { html } from 'lit-html';
import { dateTime, months, written } from '../../kit/data/dates';
import { readRows, removeRows, storeRow } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { identified, joined } from '../../kit/data/text';
import {
  type Fields,
  half,
  inputs,
  missingNames,
  naming,
  noted,
  number,
  save,
  shown,
  staying,
  text,
  when,
  worth,
} from '../../kit/entries/fields';
import { search } from '../../kit/inputs/search';
import { button, link } from '../../kit/page/button';
import { fromLists } from '../../kit/page/from-lists';
import { type AnyBlock, type Block, fitting, group, type OpenPage, page, viewing } from '../../kit/page/page';
import { entries } from '../../kit/report/part';
import { exists, section, tour } from '../../kit/report/tour';
import { arrivals, materialOf, materialsIn, quantities, quantityOf } from './arrivals';
import { ownSite, percent } from './site';
import { entrada_materiales, solicitud_material } from './tables';

// The order

type Line = Row<typeof solicitud_material>;

/** What a line costs; a material without a price costs nothing. */
const costOf = ({ precio_unitario, cantidad_solicitada }: Pick<Line, 'precio_unitario' | 'cantidad_solicitada'>) =>
  (worth(precio_unitario ?? '') || 0) * Number(cantidad_solicitada);

/** What the order costs of the site's budget; there may be none. */
const budget: Block<{ presupuesto: number; cost: number }> = {
  // A site that can't be read is treated like one without a budget, so a failure there doesn't
  // stop the page. The cost adds up the stored lines: 3 at a price of 10 and 5 without a price
  // make 30.
  async load({ report }) {
    const ordered = await readRows(solicitud_material, report, ['precio_unitario', 'cantidad_solicitada']);
    return {
      presupuesto: worth((await ownSite().catch(() => undefined))?.presupuesto),
      cost: ordered.reduce((sum, line) => sum + costOf(line), 0),
    };
  },
  draw(_, { presupuesto, cost }) {
    // Zero, an unreadable number and a missing budget all end here, which also keeps them out of
    // the division for the share.
    if (!presupuesto) return '';
    // The share is used as text in the label and the bar, and as a number for the colour: 64 is
    // success, 65 is warning, 90 is error.
    const used = percent(cost, presupuesto);
    return html`
      <div class="field">
        <label for="demo-inline-progressbar">Presupuesto utilizado: ${used} %</label>
        <progress
          id="demo-inline-progressbar"
          max="100"
          value=${used}
          .style=${`accent-color: var(--${alarm(Number(used))})`}
        ></progress>
      </div>`;
  },
};

/** The colour in which a share of the budget is shown. */
export const alarm = (used: number): 'success' | 'warning' | 'error' =>
  used >= 90 ? 'error' : used >= 65 ? 'warning' : 'success';

/** What the list says of the chosen material is stored with the line. */
const ofMaterial = <C extends string>(label: string, column: C) =>
  when(({ descripcion_material }) => Boolean(descripcion_material), { ...shown(label, column), readonly: false });

/**
 * Shared by both ways of ordering, and its label also goes into the message when the name is
 * missing.
 */
const requester = text('Nombre de quien solicita:', 'quiem_solicita');

/**
 * Names the page value that holds the codes already ordered, one to a line. lastRequester writes
 * it and `refuses` reads it.
 */
const ORDERED = 'en_pedido';
/**
 * Description, unit and price are copied into the line, so a stored order keeps them as they were
 * when the material was chosen.
 */
const order = entries(
  solicitud_material,
  {
    codigo_material: naming(noted('codigo_material')),
    descripcion_material: ofMaterial('Descripción:', 'nombre_material'),
    unidad_medida: ofMaterial('Unidad:', 'unidad'),
    precio_unitario: ofMaterial('Precio unitario:', 'precio_unitario'),
    cantidad_existencia: half(number('Existencia en el sitio:', 'cantidad_existencia')),
    cantidad_pedido: half(number('Cantidad a pedir:', 'cantidad_solicitada')),
    nombre_solicita: staying(requester),
  },
  {
    id: 'materiales',
    texts: {
      Material: 'nombre_material',
      Código: 'codigo_material',
      Cantidad: 'cantidad_solicitada',
      'Precio unitario': 'precio_unitario',
      Solicita: 'quiem_solicita',
    },
  },
  {
    requires: { codigo_material: 'Selecciona un material', cantidad_pedido: undefined, nombre_solicita: undefined },
    missing: missingNames,
    // The first reason found is the one given. The description is filled by choosing from the
    // list, so without it no material was chosen, even if a code is there.
    refuses({ values }) {
      if (!values.descripcion_material) return ['codigo_material', 'Selecciona un material'];
      // Written as a negated comparison so that a quantity that isn't a number is refused too; `<=
      // 0` would let it pass.
      if (!(worth(values.cantidad_pedido) > 0)) return ['cantidad_pedido', 'La cantidad debe ser mayor a 0'];
      // Whole codes are compared, so A1 isn't taken for A12. If lastRequester hasn't run, there is
      // nothing to compare with and the line passes.
      const isOrdered = values[ORDERED]?.split('\n').includes(values.codigo_material!);
      return isOrdered && ['codigo_material', 'Este material ya está en el pedido'];
    },
    sets: () => ({ fecha_solicita: dateTime() }),
  },
);
export const fnGuardarInventarioPedidoMaterialesPelmo2 = order.save;

const dueDate: AnyBlock = {
  // The day is a fixed 05 and only month and year come from the clock. getMonth counts from 0, so
  // March takes months[2].
  draw() {
    const today = new Date();
    return html`<p class="none" id="fecha_vencimiento">Fecha de vencimiento: 05 ${months[today.getMonth()]} del ${today.getFullYear()}</p>`;
  },
};

/** What can be ordered. */
async function orderable() {
  const materials = await materialsIn<'codigo_descripcion' | 'unidad' | 'precio_unitario'>('materiales_lista_completa');
  return identified(materials, 'codigo_descripcion', 'codigo_material', 'nombre_material').map((material) => {
    const { codigo_material, unidad, precio_unitario } = material;
    // The price gets its $ only when there is one, so a material without a price doesn't show a
    // lone sign.
    return { ...material, says: joined(codigo_material, unidad, precio_unitario && `$${precio_unitario}`) };
  });
}

/** The whole order at once: a quantity for each material that the site needs. */
async function wholeOrder(page: OpenPage): Promise<Fields> {
  // Quantities ordered before are shown in their inputs first, so saving the list again keeps them
  // unless the worker changes them.
  const ordered = await readRows(solicitud_material, page.report, ['codigo_material', 'cantidad_solicitada']);
  for (const { codigo_material, cantidad_solicitada } of ordered)
    page.show(quantityOf(codigo_material ?? ''), cantidad_solicitada);
  // Keyed by code, so a material that the list holds twice gets a single input, with the data of
  // its last entry.
  const materials = new Map((await orderable()).map((material) => [material.codigo_material, material]));
  return quantities(
    solicitud_material,
    'tabla_registros',
    [...materials.values()],
    async (tx, report, { quiem_solicita, ...entered }) => {
      // The requester has been split off, so the rest are quantities only. Their keys were made by
      // quantityOf, and materialOf turns them back into codes.
      for (const [id, quantity] of Object.entries(entered)) {
        const codigo_material = materialOf(id);
        // The material is certain to be found as long as the inputs are those built from this same
        // map.
        const { nombre_material, unidad, precio_unitario } = materials.get(codigo_material)!;
        const line = { nombre_material, unidad, precio_unitario, quiem_solicita, fecha_solicita: dateTime() };
        const cantidad_solicitada = Number(quantity);
        // An empty quantity takes the material off the order. Otherwise the line is stored under
        // its codigo_material, with name, unit and price taken from the list.
        if (quantity)
          await storeRow(tx, solicitud_material, report, { ...line, cantidad_solicitada }, { codigo_material });
        else await removeRows(tx, solicitud_material, report, { codigo_material });
      }
    },
  );
}

/**
 * The parameter `order` is the set of quantity inputs from wholeOrder, not the entries of the same
 * name above.
 */
const fnGuardaMaterialPelmo2 = (order: Fields) =>
  save(order, {
    // The requester's input stands apart from the quantities, so its absence has to be checked
    // here.
    refuses: ({ values }) => !values.nombre_solicita && ['nombre_solicita', missingNames([requester.label])],
    // Passes the name on under its column's name, which is where the storing step in wholeOrder
    // picks it up.
    sets: ({ values }) => ({ quiem_solicita: values.nombre_solicita }),
  });

/** Whoever asked for the last line asks for the next one too. */
const lastRequester = viewing(async (page) => {
  const ordered = await readRows(solicitud_material, page.report, ['codigo_material', 'quiem_solicita']);
  // Joined by line breaks, the same separator by which `refuses` splits them.
  page.show(ORDERED, ordered.map(({ codigo_material }) => codigo_material).join('\n'));
  // An order without lines has no last one, so undefined is shown.
  page.show('nombre_solicita', ordered.at(-1)?.quiem_solicita);
});

export const listaPedidoPELMO2 = page(
  'Lista de materiales',
  budget,
  lastRequester,
  inputs({ nombre_solicita: requester }),
  fromLists(
    fitting(async (page) => {
      // The inputs and the button come from one call, so what is saved matches the list that was
      // drawn.
      const order = await wholeOrder(page);
      return group(order, button('Guardar', fnGuardaMaterialPelmo2(order)));
    }),
  ),
);

/**
 * lastRequester comes before the inputs because it supplies the requester and the codes against
 * which a repeated material is refused.
 */
export const formPELMOE6 = page(
  'Pedido de materiales',
  dueDate,
  budget,
  link('Pedir varios de la lista', listaPedidoPELMO2),
  lastRequester,
  search('codigo_material', 'Material:', {
    entries: orderable,
    // The added `none` is what both quantities are proposed from, so they start at 0. The quantity
    // to order is then refused until the worker raises it.
    record: async (material) => ({ ...material, none: 0 }),
    by: () => 'codigo_descripcion',
    fills: {
      codigo_material: 'codigo_material',
      descripcion_material: 'nombre_material',
      unidad_medida: 'unidad',
      precio_unitario: 'precio_unitario',
    },
    proposes: { cantidad_existencia: 'none', cantidad_pedido: 'none' },
    apart: ['says'],
  }),
  ...order.blocks,
);

// What arrives, and what there is

interface Material {
  /**
   * The code ties a material to its arrivals and is shown beside its name in the stock.
   */
  codigo_material: string;
  nombre_material: string;
  unidad: string;
  /**
   * How much was ordered, as text; when empty, the arrivals leave it out.
   */
  pedido: string;
  fecha_pedido: string;
  /**
   * What the site has, shown as it comes from the list.
   */
  inventario_sitio: string;
}
const materials = () => materialsIn<keyof Material>('lista_materiales');

/**
 * A pedido of 5 with the unit pza is told as 'Pedido: 5 pza' next to the code.
 */
export const formPELMOE7 = page(
  'Entrada de materiales',
  fromLists(
    arrivals(async () =>
      (await materials()).map(({ codigo_material, nombre_material, unidad, pedido }) => ({
        codigo_material,
        nombre_material,
        says: joined(codigo_material, pedido && `Pedido: ${pedido} ${unidad}`),
      })),
    ),
  ),
);

/**
 * Reads the same list as the arrivals, but shows the stock and the day of the order in place of
 * the ordered quantity.
 */
const stock: Block<Material[]> = {
  load: materials,
  draw: (_, all) => html`
    <ul class="lines" id="tabla_registros">
      ${all.map(
        ({ nombre_material, codigo_material, fecha_pedido, inventario_sitio }) => html`
          <li>
            <span class="text">${nombre_material}<small>${joined(codigo_material, written(fecha_pedido))}</small></span>
            <b>${inventario_sitio}</b>
          </li>`,
      )}
    </ul>
    ${all.length ? '' : html`<p class="none">Sin registros</p>`}`,
};
export const formPELMOE5 = page('Inventario del sitio', fromLists(stock));

/**
 * The stock page stores nothing and has no check of being done. The order counts by its entries,
 * and the arrivals by rows in entrada_materiales.
 */
export const recorridoPELMOE2 = page(
  'Materiales',
  tour({
    img1: section('Inventario del sitio', formPELMOE5, mdiClipboardList),
    img2: section('Pedido de materiales', formPELMOE6, mdiCartPlus, order.done),
    img3: section('Entrada de materiales', formPELMOE7, mdiPackageDown, exists(entrada_materiales)),
  }),
);
export const ordered = order.done;
