/*
 * Lets a promoter note the prices of one product after another, and lists the saved rows so that
 * their photo and comment can be changed. `survey` loads the kinds with their brands and products,
 * and on each draw builds a form to fit the chosen product, with one price input per brand of its
 * kind. Entries are kept apart by product through `page.turnTo`, so a half-filled product can wait
 * while another is chosen. Saving adds a row with the brands as JSON, which `priced` turns back
 * into words for the list.
 */
import { html } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { platformDateTime } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import { comparable, joined, recordsIn, said, textsIn } from '../../kit/data/text';
import { customFields, fields, type Input, labelled, longText, noted, save, staying } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { locates } from '../../kit/inputs/place';
import { stampedPhoto } from '../../kit/inputs/stamped-photo';
import { list } from '../../kit/lists/list';
import { button, lineButton } from '../../kit/page/button';
import { forgetDrafts, UNSAVED } from '../../kit/page/drafts';
import { fromLists } from '../../kit/page/from-lists';
import { icons } from '../../kit/page/icons';
import { type Block, type OpenPage, page } from '../../kit/page/page';
import { addressOf, back, go } from '../../kit/page/router';
import { holdsUnsaved } from '../../kit/page/unsaved';
import { getJSON } from '../../platform/catalogues';
import { type Brand, price } from './brand';
import { inventarioKalvesh } from './inventory';
import { kalvesh_promotoria_agregarProducto } from './tables';

/** By their key they are chosen: their number, unless another one has it already. */
type Product = Record<'clave' | 'id_producto' | 'producto' | 'presentacion' | 'tipo', string>;
interface Kind {
  tipo: string;
  /**
   * A brand's place in this array names its price input, `precio_marca_0` for the first, and pairs
   * the answer with the brand again on saving. A different order between the two would put prices
   * on the wrong brands.
   */
  marcas: Brand[];
  productos: Product[];
}

/**
 * `clave` has to be unique, as the select and the drafts know a product by it alone. The first
 * product with a number keeps it, while a repeated or empty number gets its place appended: 7, 7
 * and an empty text become `7`, `7-1` and `-2`.
 */
async function readProducts(): Promise<Product[]> {
  const all = await textsIn<Exclude<keyof Product, 'clave'>>('productos_promotoria');
  const numbers = all.map(({ id_producto }) => id_producto);
  return all.map((product, place) => {
    const isOwn = product.id_producto && numbers.indexOf(product.id_producto) === place;
    return { ...product, clave: isOwn ? product.id_producto : `${product.id_producto}-${place}` };
  });
}

/** The products by their kind, each with the brands whose prices are asked. */
async function readKinds(): Promise<Kind[]> {
  const products = await readProducts();
  const kinds = recordsIn<Record<'tipo' | 'marcas', unknown>>(await getJSON('marcas_productos_promotoria'));
  // A product whose `tipo` matches no kind ends up in no group and cannot be chosen. Brands
  // without a name are dropped here, before their places are used for input ids.
  return kinds.map(({ tipo, marcas }) => ({
    tipo: said(tipo),
    marcas: recordsIn<Brand>(marcas).filter(({ marca }) => said(marca)),
    productos: products.filter((product) => comparable(product.tipo) === comparable(said(tipo))),
  }));
}

const PRODUCT = 'nombre_producto';
const PRICE = 'precio_marca_';

/** What is said of one product: its prices, and what belongs to them. */
const SEEN = ['comentario', 'imagenC'];
const isPrice = (id: string) => id.startsWith(PRICE);
const ownOf = ({ values }: OpenPage) => [...Object.keys(values).filter(isPrice), ...SEEN];

/**
 * What was entered for a product with a price waits there. One without any was chosen by mistake: what else was entered is about the
 * next one.
 */
function takeProduct(page: OpenPage, product: string) {
  const own = ownOf(page);
  // One changed, non-empty price is enough to leave everything with the old product. Without one,
  // a comment typed too early is cleared there and entered again for the new product.
  const isPriced = own.some((id) => isPrice(id) && page.isChanged(id) && page.values[id]);
  const goesOn = isPriced ? [] : SEEN.map((id) => [id, page.values[id] ?? ''] as const).filter(([, value]) => value);
  // Clearing has to come before `turnTo`: afterwards the same ids belong to the new product, and
  // the comment or photo would stay behind with the old one.
  for (const [id] of goesOn) page.enter(id, '');
  page.turnTo(own, product);
  for (const [id, value] of goesOn) page.enter(id, value);
  return page.renew();
}

const productOf = (kinds: Kind[]): Input => ({
  ...noted(PRODUCT),
  label: 'Producto:',
  starts: takeProduct,
  draw(id, page) {
    const begun = page.begunRows(ownOf(page));
    return labelled(
      id,
      'Producto:',
      html`<select
        id=${id}
        .value=${live(page.values[id] ?? '')}
        @change=${(event: Event) => page.enter(id, (event.target as HTMLSelectElement).value)}
      >
        <option value="">Selecciona…</option>
        ${kinds.map(
          ({ tipo, productos }) => html`
            <optgroup label=${tipo}>
              ${productos.map(({ clave, producto, presentacion }) => {
                const isChosen = clave === page.values[id];
                const waits = !isChosen && begun.includes(clave);
                const name = [producto, presentacion].filter(Boolean).join(', ');
                return html`
                  <option value=${clave} ?selected=${isChosen}>
                    ${joined(name, waits && UNSAVED)}
                  </option>`;
              })}
            </optgroup>`,
        )}
      </select>`,
    );
  },
});

/**
 * Neither this id nor `PLACE` is among those handed to `turnTo`, so the time and place of the last
 * photo outlast a change of product.
 */
const TAKEN = 'fechaCapturaimagenC1';
const PLACE = 'geolocationimagenC1';

/** The form of the chosen product; without one there is nothing to fill yet. */
function surveyed(kinds: Kind[], page: OpenPage) {
  const { values } = page;
  const isChosen = ({ clave }: Product) => clave === values[PRODUCT];
  const kind = kinds.find(({ productos }) => productos.some(isChosen));
  // No kind is found while nothing is chosen, or when the chosen key is not in the lists. This
  // form's saver does nothing, and it is not given the `adds` mark that `survey` looks for before
  // saving.
  if (!kind) return customFields(kalvesh_promotoria_agregarProducto, { [PRODUCT]: productOf(kinds) }, () => {});
  const inputs = {
    [PRODUCT]: productOf(kinds),
    ...Object.fromEntries(kind.marcas.map((brand, index) => [PRICE + index, price(`${brand.marca}:`, brand)])),
    comentario: longText('Comentario:'),
    imagenC: photo('Fotografía:', undefined, { notes: () => ({ [TAKEN]: platformDateTime() }), where: PLACE }),
    // A product without a photo of its own was seen when and where the last one here was taken.
    [TAKEN]: staying(noted('')),
    [PLACE]: staying(noted('')),
  };
  // Taken from the inputs of this kind and not through `ownOf`, which finds only price ids that
  // already have a value; on a first draw there may be none.
  const own = Object.keys(inputs).filter((id) => isPrice(id) || SEEN.includes(id));
  page.turnTo(own, values[PRODUCT]!);
  const form = customFields(kalvesh_promotoria_agregarProducto, inputs, (tx, report, entered) => {
    const { id_producto, producto, presentacion, tipo } = kind.productos.find(isChosen)!;
    // Brands without a price stay in the list, so the stored JSON keeps the whole kind in order.
    // With brands A, B and C and only `precio_marca_1` filled with 12, B gains `precio` 12 while A
    // and C are stored as they came.
    const prices = kind.marcas.map((brand, index) => {
      const precio = entered[PRICE + index];
      return precio ? { ...brand, precio } : brand;
    });
    // One reading of the clock serves `fecha` and, where no photo time is held, `fecha_foto`, so
    // the two agree.
    const now = platformDateTime();
    return addRow(tx, kalvesh_promotoria_agregarProducto, report, {
      id_producto: Number(id_producto),
      producto,
      presentacion,
      tipo,
      comentario: entered.comentario,
      fecha: now,
      fecha_foto: entered[TAKEN] || now,
      geolocalizacion_foto: entered[PLACE] || (values.geolocation ?? ''),
      jsonPrecioList: JSON.stringify(prices),
      foto_producto: entered.imagenC,
    });
  });
  return { ...form, adds: true };
}

const survey: Block<Kind[]> = {
  inputs: { [PRODUCT]: productOf([]) },
  /** A photo that was saved the last time that the promoter was here says nothing of now. */
  open(page) {
    // A time or place that counts as changed belongs to unsaved work and is kept.
    for (const id of [TAKEN, PLACE]) if (!page.isChanged(id)) page.enter(id, '');
  },
  load: readKinds,
  draw(page, kinds) {
    const form = surveyed(kinds, page);
    const guardaDatos = save(form, {
      requires: { [PRODUCT]: 'La seleccion del producto es obligatoria para continuar con el proceso.' },
      // An empty choice is covered by `requires`; this catches a chosen key that no kind contains.
      refuses: () =>
        !form.adds && [
          PRODUCT,
          'No se encontró el producto seleccionado por favor contacte al equipo de soporte Vantu',
        ],
    });
    return [form.draw(page, {}), page.draw(button('Guardar', guardaDatos))];
  },
};

// What was saved can be shown and told anew

const { imagenC1, ...stamps } = stampedPhoto(
  'Fotografía:',
  1,
  { photo: 'foto_producto', taken: 'fecha_foto', where: 'geolocalizacion_foto' },
  platformDateTime,
);
const evidence = fields(
  kalvesh_promotoria_agregarProducto,
  { comentario: longText('Comentario:', 'comentario'), imagenC1: { ...imagenC1, empty: '' }, ...stamps },
  ({ about }) => ({ id_dato: Number(about.id_dato) }),
);
export const actualizarEvidenciaKalvesh = page(
  'Actualizar evidencia',
  locates(),
  evidence,
  button('Actualizar', save(evidence, { says: 'Se actualizaron los datos correctamente', next: back })),
);

const showPopupUpdateEvidence = (id_dato = 0) => go(actualizarEvidenciaKalvesh, { id_dato });

/**
 * Brands without a price drop out, since `flatMap` flattens an empty array to nothing: A at 12 and
 * B without a price read `A $12`.
 */
const priced = (prices: string) =>
  (JSON.parse(prices) as Brand[]).flatMap(({ marca, precio }) => (precio ? `${marca} $${precio}` : [])).join(', ');

export const preciosKalvesh = page(
  'Precios',
  locates(),
  fromLists(survey),
  list(kalvesh_promotoria_agregarProducto, {
    id: 'productosGuardados',
    photo: 'foto_producto',
    texts: { Producto: 'producto', Presentación: 'presentacion', Precios: 'jsonPrecioList', Comentario: 'comentario' },
    words: { jsonPrecioList: priced },
    // In the inventory an input is named by its product's place, too, which others take now.
    async leaves(tx, report, id_dato) {
      await forgetDrafts(tx, report, { pagina: addressOf(actualizarEvidenciaKalvesh, { id_dato }) });
      await forgetDrafts(tx, report, { pagina: addressOf(inventarioKalvesh) });
    },
    tool: ({ id_dato, producto }, page) =>
      lineButton(
        page,
        `Actualizar evidencia de ${producto}`,
        icons.pencil,
        () => showPopupUpdateEvidence(id_dato),
        holdsUnsaved(page, actualizarEvidenciaKalvesh, { id_dato: id_dato! }),
      ),
  }),
);
