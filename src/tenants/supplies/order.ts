/*
 * Builds the order page: products are entered one by one into the orders table, while one general
 * observation goes into the visit's header row. Each has its own form and save, and both saves are
 * returned beside the page for the caller to hand on.
 */
import { button } from '../../kit/button';
import { fields, longText, noted, number, save, text } from '../../kit/fields';
import { page } from '../../kit/page';
import { entries } from '../../kit/part';
import { type Product, productSearch } from './products';
import type { OrderingTable, SupplyTables } from './tables';

/** What the customer orders, product by product, and what is to be observed with it; `name` is that of the page. */
export function orderPage(
  name: string,
  header: OrderingTable,
  orders: SupplyTables['orders'],
  products: () => Promise<Product[]>,
) {
  // Busca_producto and codigo have no label here; productSearch below is given the same two names,
  // so a rename has to be made in both places.
  const ordered = entries(
    name,
    orders,
    {
      Busca_producto: noted('descripcion'),
      codigo: noted('codigo'),
      inventario: number('Inventario del día:', 'inventario_dia'),
      cantidad: number('Cantidad solicitada:', 'cantidad_solicitada'),
      comentarios: text('Comentarios:', 'comentarios'),
    },
    {
      id: 'tabla_pedidos',
      texts: {
        Producto: 'descripcion',
        Código: 'codigo',
        'Inventario del día': 'inventario_dia',
        'Cantidad solicitada': 'cantidad_solicitada',
        Comentarios: 'comentarios',
      },
    },
  );
  // Bound to the header and not to orders, so there is one text per report, however many products
  // are ordered.
  const observations = fields(header, {
    observaciones_generales: longText('Observaciones generales:', 'observaciones_generales'),
  });
  const saveObservations = save(observations, {
    requires: 'all',
    missing: 'Debes Colocar un Comentario General',
    says: 'Comentario General Guardado Correctamente',
  });
  return {
    order: page(
      'Pedido',
      productSearch('Busca_producto', 'Producto:', 'codigo', products),
      ...ordered.blocks,
      observations,
      button('Guardar observaciones', saveObservations, 'secondary'),
    ),
    saveOrder: ordered.save,
    saveObservations,
    ordered: ordered.done,
  };
}
