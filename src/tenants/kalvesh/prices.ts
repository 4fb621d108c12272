import { html } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { button } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { add, entry, inputs, labelled, longText, noted, number } from '../../kit/fields';
import { list } from '../../kit/list';
import { type Block, type Drawing, type OpenPage, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { locates } from '../../kit/place';
import { getJSON, whenArrived } from '../../platform/catalogues';
import { kalvesh_promotoria_agregarProducto } from './tables';

interface Product {
  id_producto: number | string;
  producto: string;
  presentacion: string;
  tipo: number | string;
}
export interface Brand {
  marca: string;
  precio?: string;
}
interface Kind {
  tipo: number | string;
  marcas: Brand[];
  productos: Product[];
}

/** The products by their kind, each with the brands whose prices are asked. */
async function readKinds(): Promise<Kind[]> {
  const products = await getJSON<Product[]>('productos_promotoria');
  const kinds = await getJSON<Omit<Kind, 'productos'>[]>('marcas_productos_promotoria');
  return kinds.map((kind) => ({
    ...kind,
    productos: products.filter(({ tipo }) => String(tipo) === String(kind.tipo)),
  }));
}

const PRODUCT = 'nombre_producto';
const priceOf = (brand: number) => `precio_marca_${brand}`;

function drawProducts(page: OpenPage, kinds: Kind[]): Drawing {
  const chosen = page.values[PRODUCT] ?? '';
  const choose = ({ target }: Event) => {
    for (const id in page.values) if (id.startsWith(priceOf(0).slice(0, -1))) page.values[id] = '';
    page.enter(PRODUCT, (target as HTMLSelectElement).value);
  };
  return labelled(
    PRODUCT,
    'Producto:',
    html`<select id=${PRODUCT} .value=${live(chosen)} @change=${choose}>
      <option value="">Selecciona…</option>
      ${kinds.map(
        ({ tipo, productos }) => html`
          <optgroup label=${tipo}>
            ${productos.map(({ id_producto, producto, presentacion }) => {
              const code = String(id_producto);
              return html`<option value=${code} ?selected=${code === chosen}>${producto}, ${presentacion}</option>`;
            })}
          </optgroup>`,
      )}
    </select>`,
  );
}

const noticed = entry(kalvesh_promotoria_agregarProducto, {
  comentario: longText('Comentario:', 'comentario'),
  imagenC: photo('Fotografía:', 'foto_producto', { notes: () => ({ fechaCapturaimagenC1: dateTime() }) }),
  fechaCapturaimagenC1: noted('fecha_foto'),
});

/** A price that is no number is in its input, but is not its value. */
const isWrong = ({ element }: OpenPage, brand: number) =>
  element.querySelector<HTMLInputElement>(`#${priceOf(brand)}`)?.validity.badInput;

const guardaDatos = (product: Product | undefined, brands: Brand[]) =>
  add(noticed, {
    refuses(page) {
      if (!product) return 'La seleccion del producto es obligatoria para continuar con el proceso.';
      const wrong = brands.find((_, brand) => isWrong(page, brand));
      return wrong && `El precio para la marca ${wrong.marca} no es valido`;
    },
    sets({ values }) {
      const { id_producto, producto, presentacion, tipo } = product!;
      const prices = brands.map((brand, index) => {
        const precio = values[priceOf(index)];
        return precio ? { ...brand, precio } : brand;
      });
      const now = dateTime();
      return {
        id_producto: Number(id_producto),
        producto,
        presentacion,
        tipo: String(tipo),
        fecha: now,
        fecha_foto: values.fechaCapturaimagenC1 || now,
        geolocalizacion_foto: values.geolocation ?? '',
        jsonPrecioList: JSON.stringify(prices),
      };
    },
    next(page) {
      page.values[PRODUCT] = '';
      return page.reload();
    },
  });

const survey: Block<Kind[]> = {
  open: (page) => whenArrived(page.reload, page.signal),
  load: () => readKinds().catch(() => []),
  draw(page, kinds) {
    const isChosen = ({ id_producto }: Product) => String(id_producto) === page.values[PRODUCT];
    const kind = kinds.find(({ productos }) => productos.some(isChosen));
    const brands = kind?.marcas ?? [];
    const prices = brands.map(({ marca }, index) => [priceOf(index), number(`${marca}:`, undefined, '$')]);
    return [
      drawProducts(page, kinds),
      kind ? [inputs(Object.fromEntries(prices)).draw(page, {}), noticed.draw(page, {})] : '',
      page.draw(button('Guardar', guardaDatos(kind?.productos.find(isChosen), brands))),
    ];
  },
};

const said = (prices: string) =>
  (JSON.parse(prices) as Brand[]).flatMap(({ marca, precio }) => (precio ? `${marca} $${precio}` : [])).join(', ');

export const preciosKalvesh = page(
  'Precios',
  locates(),
  survey,
  list(kalvesh_promotoria_agregarProducto, {
    id: 'productosGuardados',
    photo: 'foto_producto',
    texts: { Producto: 'producto', Presentación: 'presentacion', Precios: 'jsonPrecioList', Comentario: 'comentario' },
    words: { jsonPrecioList: said },
    removed: 'El registro se elimino satisfactoriamente',
  }),
);
