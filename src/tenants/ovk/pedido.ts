import { button, heading } from '../../kit/button';
import { add, entry, fields, inputs, longText, noted, number, save, shown, when } from '../../kit/fields';
import { list } from '../../kit/list';
import { beside, page } from '../../kit/page';
import { search } from '../../kit/search';
import { getJSON } from '../../platform/catalogues';
import { ofFirm } from '../sales/firm';
import { askedFirst } from './mode';
import { datosOVK, pedidosOVK } from './tables';

interface Product {
  CodigoProducto: string;
  NombreProducto: string;
  DescripcionProducto: string;
}
export const productList = () => ofFirm('Productos');
const products = async () =>
  (await getJSON<Product[]>(productList())).map((product) => ({
    ...product,
    id: product.CodigoProducto,
    name: product.NombreProducto,
  }));

const product = {
  Busca_producto: noted('producto'),
  codigo: noted('codigo'),
  descripcion: noted('descripcion'),
};
const quantities = entry(pedidosOVK, {
  inventario: number('Inventario del día:', 'inventario_dia'),
  cantidad: number('Cantidad solicitada:', 'cantidad_solicitada'),
});
const remark = entry(pedidosOVK, { comentarios: longText('Comentarios:', 'comentarios') });
export const guardaPedido = add(entry(pedidosOVK, { ...product, ...quantities.inputs, ...remark.inputs }), {
  requires: 'all',
});

const observations = fields(datosOVK, {
  observaciones_generales: longText('Observaciones generales de la visita:', 'observaciones_generales'),
});
export const guardaObservaGeneral = save(observations, {
  requires: { observaciones_generales: 'Debes Colocar un Comentario General' },
  says: 'Comentario General Guardado Correctamente',
});

export const pedidoOVK = page(
  'Pedido',
  ...askedFirst(
    '¿El cliente desea hacer un pedido?',
    'pregunta_pedido',
    search('Busca_producto', 'Producto:', {
      entries: products,
      record: async (found) => found,
      fills: { Busca_producto: 'NombreProducto', codigo: 'CodigoProducto', descripcion: 'DescripcionProducto' },
      placeholder: 'Selecciona un producto...',
    }),
    inputs({ descripcion: when(({ codigo }) => Boolean(codigo), shown('Descripción:')) }),
    beside(quantities),
    remark,
    button('Guardar producto', guardaPedido),
  ),
  heading('Productos pedidos'),
  list(pedidosOVK, {
    id: 'tabla_pedidos',
    texts: {
      Producto: 'producto',
      Descripción: 'descripcion',
      Inventario: 'inventario_dia',
      Cantidad: 'cantidad_solicitada',
      Comentarios: 'comentarios',
    },
  }),
  observations,
  button('Guardar observaciones', guardaObservaGeneral, 'secondary'),
);
