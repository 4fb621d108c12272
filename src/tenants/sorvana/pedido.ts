import { noted } from '../../kit/fields';
import { page } from '../../kit/page';
import { search } from '../../kit/search';
import { orderSection } from '../supplies/order';
import type { HeaderTables } from '../supplies/tables';
import { products } from './lists';
import { pedidosSQ } from './tables';

/** The order with which a visit, a delivery or a collection can go; `name` is that of the page. */
export function orderPage(name: string, header: HeaderTables['ordering']) {
  const { asked, listed, saveProduct, saveObservations } = orderSection(name, header, pedidosSQ, {
    search: search('Busca_producto', 'Producto:', {
      entries: products,
      record: async (found) => found,
      fills: { Busca_producto: 'called', codigo: 'id' },
      placeholder: 'Selecciona un producto...',
    }),
    found: { Busca_producto: noted('descripcion'), codigo: noted('codigo') },
    texts: { Producto: 'descripcion', Código: 'codigo' },
  });
  return { order: page('Pedido', ...asked, ...listed), saveProduct, saveObservations };
}
