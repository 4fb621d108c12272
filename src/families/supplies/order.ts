/*
 * Builds the blocks and saves with which products are ordered during a visit. The product's inputs
 * are drawn as separate blocks but stored together as one row of `orders`, while the general
 * observations go to the header and have a save of their own. Callers place `asked` and `listed`
 * where they want them and also get both saves.
 */
import type { Column } from '../../kit/data/table';
import { amount, entry, fields, type Inputs, longText, save } from '../../kit/entries/fields';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { type AnyBlock, beside } from '../../kit/page/page';
import type { HeaderTables, SupplyTables } from './tables';

/** How a company's products are ordered. */
interface Ordered<T extends SupplyTables['orders']> {
  /** Finds a product, and what its choice fills. */
  search: AnyBlock;
  /**
   * Keyed by element id. These inputs are drawn below the search and are part of the product's
   * save.
   */
  found: Inputs<T>;
  /** What need not be known of it, by element id. */
  open?: string[];
  /**
   * List titles and their columns, placed before the three shared ones. A title such as "Cantidad"
   * given here would end up showing the shared column.
   */
  texts: Record<string, Column<T>>;
}

/** What the customer orders, product by product, and what is to be observed with it. */
export function orderSection<T extends SupplyTables['orders']>(
  header: HeaderTables['ordering'],
  orders: T,
  { search, found, open = [], texts }: Ordered<NoInfer<T>>,
) {
  const quantities = entry(orders, {
    inventario: amount('Inventario del día:', 'inventario_dia'),
    cantidad: amount('Cantidad solicitada:', 'cantidad_solicitada'),
  });
  const remark = entry(orders, { comentarios: longText('Comentarios:', 'comentarios') });
  // Gathers what the separate blocks ask, so that one save covers it all. An input missing here
  // would be drawn but left out of the requirements below.
  const product = entry<T, Inputs<T>>(orders, { ...found, ...quantities.inputs, ...remark.inputs });
  // Everything is required unless `open` names it. With `found` holding `codigo` and
  // `descripcion`, and `open` being ["codigo"], the save requires descripcion, inventario,
  // cantidad and comentarios. So the remark is required too, unless its id is in `open`.
  const saveProduct = save(product, { requires: Object.keys(product.inputs).filter((id) => !open.includes(id)) });

  const observations = fields(header, {
    observaciones_generales: longText('Observaciones generales:', 'observaciones_generales'),
  });
  const saveObservations = save(observations, {
    requires: 'all',
    missing: 'Debes Colocar un Comentario General',
    says: 'Comentario General Guardado Correctamente',
  });
  return {
    asked: [
      search,
      entry<T, Inputs<T>>(orders, found),
      beside(quantities),
      remark,
      button('Guardar producto', saveProduct),
    ],
    listed: [
      heading('Productos pedidos'),
      list(orders, {
        id: 'tabla_pedidos',
        texts: {
          ...texts,
          Inventario: 'inventario_dia',
          Cantidad: 'cantidad_solicitada',
          Comentarios: 'comentarios',
        } as Record<string, Column<T>>,
      }),
      observations,
      button('Guardar observaciones', saveObservations, 'secondary'),
    ],
    saveProduct,
    saveObservations,
  };
}
