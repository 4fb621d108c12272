import { html, nothing } from 'lit-html';
import { changeRow, readRows } from '../../kit/data/rows';
import { allRecordsIn, joined, recordsIn, said } from '../../kit/data/text';
import {
  atOnce,
  choice,
  customFields,
  type Input,
  longText,
  oneOfTexts,
  save,
  text,
  tick,
} from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { fold } from '../../kit/page/fold';
import { takesLists, toCome } from '../../kit/page/from-lists';
import { type Block, type Drawing, type OpenPage, page } from '../../kit/page/page';
import { getJSON } from '../../platform/catalogues';
import type { Transaction } from '../../platform/database';
import { type Brand, price } from './brand';
import { kalvesh_promotoria_agregarProducto } from './tables';

/*
 * The downloaded checklist says what is asked and holds the answers too: each brand of a product has a copy of its own, kept
 * with the brand's price.
 */

interface Texts {
  inputList?: { titulo?: string; valueInput?: string }[];
  textareaList?: { titulo?: string; valueTextarea?: string }[];
}
interface Option extends Texts {
  titulo: string;
  checked?: boolean;
  selectList?: {
    titulo?: string;
    optionsSelect: { titulo: string; valueSelected: string | number; selected?: boolean }[];
  }[];
}
interface Item extends Texts {
  titulo: string;
  radioList?: { titulo: string; checked?: boolean }[];
  checkList?: Option[];
}
interface Asked extends Brand {
  checkListUnicos: Item[];
  checkListGeneral: unknown[];
}
interface Product {
  id_dato: number;
  id_producto: number | null;
  name: string;
  brands: Asked[];
}

/** The checklist leaves out what an item does not have, or writes null for it. An option without words is none. */
const all = <T extends { titulo: string }>(list?: T[] | null): T[] =>
  recordsIn<T>(list).filter(({ titulo }) => said(titulo));

/** The same of inputs, which need no words of their own: those of their item may do. */
const inputsIn = <T extends object>(list?: T[] | null): T[] =>
  allRecordsIn<T>(list).filter((input) => Object.keys(input).length);

const asks = ({ radioList, checkList, inputList, textareaList }: Item): boolean =>
  [all(radioList), all(checkList), inputsIn(inputList), inputsIn(textareaList)].some(({ length }) => length);

/** What the page has in hand of each product: only here it is changed, and a second reading could miss the last answer. */
const inHand = new WeakMap<OpenPage, Map<number, Partial<Asked>[]>>();

const checklist = () => getJSON<{ checkList?: Item[] }>('checkList_promotoria');

/** A brand that was saved while the checklist had not arrived gets its questions later. */
async function readProducts(page: OpenPage): Promise<Product[]> {
  const asked = await checklist().catch(() => undefined);
  const rows = await readRows(kalvesh_promotoria_agregarProducto, page.report, [
    'id_dato',
    'id_producto',
    'producto',
    'presentacion',
    'jsonPrecioList',
  ]);
  const held = inHand.get(page);
  const products = rows.map(({ id_dato, id_producto, producto, presentacion, jsonPrecioList }) => {
    const brands: Partial<Asked>[] = held?.get(id_dato) ?? JSON.parse(jsonPrecioList ?? '[]');
    for (const brand of brands) {
      if (!brand.checkListUnicos?.length) {
        Object.assign(brand, {
          checkListUnicos: structuredClone(recordsIn<Item>(asked?.checkList).filter(asks)),
          checkListGeneral: [],
        });
      }
    }
    return {
      id_dato,
      id_producto,
      name: [producto, presentacion].filter(Boolean).join(', '),
      brands: brands as Asked[],
    };
  });
  inHand.set(page, new Map(products.map(({ id_dato, brands }) => [id_dato, brands])));
  return products;
}

const keep = (tx: Transaction, { id_dato, brands }: Product) =>
  changeRow(tx, kalvesh_promotoria_agregarProducto, id_dato, { jsonPrecioList: JSON.stringify(brands) });

/** Draws an input over one answer, which is stored with its product as soon as it is given. */
type Ask = (
  kind: string,
  places: number[],
  input: Input,
  answer: string | undefined,
  change: (answer: string) => void,
) => Drawing;

/** An answer's element is named by its places in the product, and by the product. */
const nameOf = ({ id_producto, id_dato }: Product, row: number, kind: string, places: number[]): string =>
  [kind, ...places, id_producto, id_dato, row].join('_');

const asking =
  (page: OpenPage, product: Product, row: number): Ask =>
  (kind, places, input, answer, change) => {
    const id = nameOf(product, row, kind, places);
    const form = atOnce(
      customFields(kalvesh_promotoria_agregarProducto, { [id]: input }, (tx, _, given) => {
        change(given[id]!);
        return keep(tx, product);
      }),
    );
    page.show(id, answer);
    return form.draw(page, {});
  };

const drawTexts = (
  ask: Ask,
  [oneLine, several]: [oneLine: string, several: string],
  places: (index: number) => number[],
  { inputList, textareaList }: Texts,
): Drawing => [
  ...inputsIn(inputList).map((asked, index) =>
    ask(oneLine, places(index), text(said(asked.titulo)), asked.valueInput, (answer) => {
      asked.valueInput = answer;
    }),
  ),
  ...inputsIn(textareaList).map((asked, index) =>
    ask(several, places(index), longText(said(asked.titulo)), asked.valueTextarea, (answer) => {
      asked.valueTextarea = answer;
    }),
  ),
];

const drawOption = (ask: Ask, places: number[], option: Option): Drawing => [
  ask('check', places, tick(option.titulo), option.checked ? '1' : '', (answer) => {
    option.checked = answer === '1';
  }),
  ...inputsIn(option.selectList).map(({ titulo, optionsSelect }, index) => {
    const offered = all(optionsSelect);
    if (!offered.length) return nothing;
    const codes = offered.map(({ titulo, valueSelected }) => [valueSelected, titulo] as const);
    const chosen = offered.find(({ selected }) => selected);
    return ask(
      'subSelectList',
      [...places, index],
      choice(said(titulo), undefined, codes),
      chosen && String(chosen.valueSelected),
      (code) => {
        for (const one of offered) one.selected = String(one.valueSelected) === code;
      },
    );
  }),
  drawTexts(ask, ['subInputList', 'subTextareaList'], (index) => [...places, index], option),
];

function drawItem(ask: Ask, brand: number, place: number, item: Item): Drawing {
  const titulo = said(item.titulo);
  const radioList = all(item.radioList);
  const options = radioList.map(({ titulo }) => titulo);
  const chosen = radioList.find(({ checked }) => checked)?.titulo;
  return [
    options.length
      ? ask('radio', [brand, place], oneOfTexts(titulo, undefined, options), chosen, (answer) => {
          for (const one of radioList) one.checked = one.titulo === answer;
        })
      : html`<b>${titulo}</b>`,
    ...all(item.checkList).map((option, index) => drawOption(ask, [brand, place, index], option)),
    drawTexts(ask, ['inputTextUnicos', 'inputTextAreaUnicos'], (index) => [index, brand, place], item),
  ];
}

/** Here a price may have a comma, too. */
const priceOf = (brand: Brand) => price('Precio:', brand, (text) => !Number.isNaN(Number(text.replace(',', '.'))));

/** Whether anything of it is filled. */
const isAnswered = (item: Item): boolean =>
  /"(checked|selected)":true|"value(Input|Textarea)":"[^"]/.test(JSON.stringify(item));

const drawBrand = (ask: Ask, brand: Asked, place: number): Drawing => {
  const { marca, precio, checkListUnicos } = brand;
  const answered = checkListUnicos.filter(isAnswered).length;
  const count = checkListUnicos.length && `${answered} de ${checkListUnicos.length} respuestas`;
  const says = joined(precio ? `$${precio}` : 'Sin precio', count);
  return fold(
    place + 1,
    { title: marca, says, done: answered > 0 && answered === checkListUnicos.length },
    html`
      <div>
        ${ask('precio_marca', [place, place], priceOf(brand), precio, (price) => {
          brand.precio = price;
        })}
        ${checkListUnicos.map((item, index) => drawItem(ask, place, index, item))}
      </div>`,
  );
};

/** What was never answered is sent too, once the promoter says that this is all. */
function saveRecordsWithJson(products: Product[]) {
  const prices = products.flatMap((product, row) =>
    product.brands.map((brand, place) => [nameOf(product, row, 'precio_marca', [place, place]), priceOf(brand)]),
  );
  return save(
    customFields(kalvesh_promotoria_agregarProducto, Object.fromEntries(prices), async (tx) => {
      for (const product of products) await keep(tx, product);
    }),
  );
}

const inventory: Block<Product[]> = {
  open: takesLists,
  load: readProducts,
  draw: (page, products) => [
    ...products.map(
      (product, row) => html`
        <h2>${product.name}</h2>
        <div class="folds">${product.brands.map((brand, place) => drawBrand(asking(page, product, row), brand, place))}</div>`,
    ),
    products.length ? page.draw(button('Guardar', saveRecordsWithJson(products))) : nothing,
  ],
};

export const inventarioKalvesh = page('Inventario', toCome({ 'el cuestionario de las marcas': checklist }), inventory);
