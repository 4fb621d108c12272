/*
 * Builds the order page by giving the shared order section this tenant's tables, product search
 * and extra inputs. The search takes its entries from the firm's own product list and fills name,
 * code and description at once. The page also shows the photos of the warehouse section, which it
 * reads from `almacenOVK`.
 */
import { nothing } from 'lit-html';
import { readOwn } from '../../families/sales/firm';
import { orderSection } from '../../families/supplies/order';
import { naming, noted, shown, when } from '../../kit/entries/fields';
import { search } from '../../kit/inputs/search';
import { album } from '../../kit/lists/album';
import { page } from '../../kit/page/page';
import { askedFirst } from './mode';
import { almacenOVK, datosOVK, pedidosOVK } from './tables';

/** A product may have no more than its name: that stands for its code and its description, too. */
const products = async () =>
  (await readOwn<'CodigoProducto' | 'NombreProducto' | 'DescripcionProducto'>('Productos')).map(
    ({ CodigoProducto, NombreProducto, DescripcionProducto }) => ({
      id: CodigoProducto || NombreProducto,
      name: NombreProducto,
      description: DescripcionProducto || NombreProducto,
    }),
  );

/**
 * Kept by itself because the section below replaces its `draw` and still calls the original one.
 */
const code = shown('Código:', 'codigo');

/**
 * Code and description come from the chosen product, so neither is drawn before there is a code.
 * For `codigo` the wrapped `draw` sees to that: it returns `nothing` for an empty value and
 * otherwise draws as before.
 */
const { asked, listed, saveProduct, saveObservations } = orderSection(datosOVK, pedidosOVK, {
  search: search('Busca_producto', 'Producto:', {
    entries: products,
    fills: { Busca_producto: 'name', codigo: 'id', descripcion: 'description' },
    placeholder: 'Selecciona un producto...',
    numbered: true,
  }),
  found: {
    Busca_producto: naming(noted('producto')),
    codigo: { ...code, readonly: false, draw: (id, page) => (page.values[id] ? code.draw(id, page) : nothing) },
    descripcion: when(({ codigo }) => Boolean(codigo), { ...shown('Descripción:', 'descripcion'), readonly: false }),
  },
  texts: { Producto: 'producto', Código: 'codigo', Descripción: 'descripcion' },
});
export const guardaPedido = saveProduct;
export const guardaObservaGeneral = saveObservations;
/**
 * On a call the form waits for a "Sí"; the saved order and the warehouse photos are outside that
 * question.
 */
export const pedidoOVK = page(
  'Pedido',
  ...askedFirst('¿El cliente desea hacer un pedido?', 'pregunta_pedido', ...asked),
  ...listed,
  album(almacenOVK, { id: 'fotos_pedidos', label: 'Foto del almacén:', photo: 'foto', taken: 'fecha' }),
);
