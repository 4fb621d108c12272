/*
 * Builds the order page for the header table it is given, with the products stored in pedidosSQ.
 * `orderSection` returns the blocks that ask and list and the two saves; `orderPage` joins the
 * blocks into one page and passes the saves on.
 */
import { orderSection } from '../../families/supplies/order';
import type { HeaderTables } from '../../families/supplies/tables';
import { code, naming, noted, text } from '../../kit/entries/fields';
import { search } from '../../kit/inputs/search';
import { page } from '../../kit/page/page';
import { products } from './lists';
import { pedidosSQ } from './tables';

/** A product that no list holds is described by hand. */
const found = {
  Busca_producto: naming(noted('descripcion')),
  codigo: code('Código:', 'codigo'),
  descripcion: text('Descripción:', 'descripcion'),
} as const;

/** The order with which a visit, a delivery or a collection can go. */
export function orderPage(header: HeaderTables['ordering']) {
  // A chosen product's `called` goes to both Busca_producto and descripcion, its `id` to codigo.
  // The list reads descripcion, which is also where a product written by hand has its name.
  const { asked, listed, saveProduct, saveObservations } = orderSection(header, pedidosSQ, {
    search: search('Busca_producto', 'Producto:', {
      entries: products,
      fills: { Busca_producto: 'called' },
      proposes: { codigo: 'id', descripcion: 'called' },
      placeholder: 'Selecciona un producto...',
      numbered: true,
      unlisted: 'No está en la lista: escribe abajo su descripción',
    }),
    found,
    open: ['Busca_producto', 'codigo'],
    texts: { Producto: 'descripcion', Código: 'codigo' },
  });
  return { order: page('Pedido', ...asked, ...listed), saveProduct, saveObservations };
}
