import { html, nothing } from 'lit-html';
import { run } from '../../kit/button';
import { say } from '../../kit/dialogs';
import { choice, drawOver, type Input, longText, number, oneOf, text, tick } from '../../kit/fields';
import { fold } from '../../kit/fold';
import { type Block, type Drawing, type OpenPage, page } from '../../kit/page';
import { changeRow, readRows } from '../../kit/rows';
import { getJSON } from '../../platform/catalogues';
import { type Database, db, transaction } from '../../platform/database';
import type { Brand } from './prices';
import { kalvesh_promotoria_agregarProducto } from './tables';

/*
 * The downloaded checklist says what is asked and holds the answers too: each brand of a product has a copy of its own, kept
 * with the brand's price.
 */

interface Texts {
  inputList?: { titulo: string; valueInput?: string }[];
  textareaList?: { titulo: string; valueTextarea?: string }[];
}
interface Option extends Texts {
  titulo: string;
  checked?: boolean;
  selectList?: {
    titulo: string;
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
  name: string;
  brands: Asked[];
}

async function readProducts({ report }: OpenPage): Promise<Product[]> {
  const { checkList } = await getJSON<{ checkList: Item[] }>('checkList_promotoria').catch(() => ({ checkList: [] }));
  const rows = await readRows(kalvesh_promotoria_agregarProducto, report, [
    'id_dato',
    'producto',
    'presentacion',
    'jsonPrecioList',
  ]);
  return rows.map(({ id_dato, producto, presentacion, jsonPrecioList }) => ({
    id_dato,
    name: `${producto}, ${presentacion}`,
    brands: (JSON.parse(jsonPrecioList ?? '[]') as Partial<Asked>[]).map((brand) =>
      brand.checkListUnicos
        ? (brand as Asked)
        : { ...(brand as Brand), checkListUnicos: structuredClone(checkList), checkListGeneral: [] },
    ),
  }));
}

const keep = (tx: Database, { id_dato, brands }: Product) =>
  changeRow(tx, kalvesh_promotoria_agregarProducto, id_dato, { jsonPrecioList: JSON.stringify(brands) });

/** Draws an input over one answer, which is stored with its product as soon as it is given. */
type Ask = (id: string, input: Input, answer: string | undefined, change: (answer: string) => void) => Drawing;

const asking =
  (page: OpenPage, product: Product): Ask =>
  (id, input, answer, change) =>
    drawOver(page, id, input, answer, (entered) => {
      change(entered);
      return keep(db, product);
    });

const drawTexts = (ask: Ask, id: string, { inputList = [], textareaList = [] }: Texts): Drawing => [
  ...inputList.map((asked, index) =>
    ask(`inputText_${id}_${index}`, text(asked.titulo), asked.valueInput, (answer) => {
      asked.valueInput = answer;
    }),
  ),
  ...textareaList.map((asked, index) =>
    ask(`inputTextArea_${id}_${index}`, longText(asked.titulo), asked.valueTextarea, (answer) => {
      asked.valueTextarea = answer;
    }),
  ),
];

const drawOption = (ask: Ask, id: string, option: Option): Drawing => [
  ask(`check_${id}`, tick(option.titulo), option.checked ? '1' : '', (answer) => {
    option.checked = answer === '1';
  }),
  ...(option.selectList ?? []).map(({ titulo, optionsSelect }, index) => {
    const codes = Object.fromEntries(optionsSelect.map(({ titulo, valueSelected }) => [valueSelected, titulo]));
    const chosen = optionsSelect.find(({ selected }) => selected);
    return ask(
      `subSelectList_${id}_${index}`,
      choice(titulo, undefined, codes),
      chosen && String(chosen.valueSelected),
      (code) => {
        for (const one of optionsSelect) one.selected = String(one.valueSelected) === code;
      },
    );
  }),
  drawTexts(ask, id, option),
];

function drawItem(ask: Ask, id: string, item: Item): Drawing {
  const { titulo, radioList = [], checkList = [] } = item;
  const radios = radioList.map((one, index) => [`radio_${id}_${index}`, [one.titulo, index]] as const);
  const chosen = radioList.findIndex(({ checked }) => checked);
  return [
    radios.length
      ? ask(`radio_${id}`, oneOf(titulo, undefined, Object.fromEntries(radios)), String(chosen), (answer) => {
          for (const [index, one] of radioList.entries()) one.checked = String(index) === answer;
        })
      : html`<b>${titulo}</b>`,
    ...checkList.map((option, index) => drawOption(ask, `${id}_${index}`, option)),
    drawTexts(ask, id, item),
  ];
}

const drawBrand = (ask: Ask, id: string, brand: Asked): Drawing => html`
  <h2>${brand.marca}</h2>
  ${ask(`precio_marca_${id}`, number('Precio:'), brand.precio, (price) => {
    brand.precio = price;
  })}
  ${brand.checkListUnicos.map((item, index) => drawItem(ask, `${id}_${index}`, item))}`;

/** What was never answered is sent too, once the promoter says that this is all. */
const saveRecordsWithJson = (products: Product[]) => async () => {
  await transaction(async (tx) => {
    for (const product of products) await keep(tx, product);
  });
  say('success', 'Se guardaron los datos correctamente');
};

const inventory: Block<Product[]> = {
  load: readProducts,
  draw: (page, products) => html`
    <div class="folds">
      ${products.map((product, index) => {
        const ask = asking(page, product);
        const brands = product.brands.map(({ marca }) => marca).join(', ');
        return fold(
          index + 1,
          { title: product.name, says: brands, done: false },
          html`<div>${product.brands.map((brand, place) => drawBrand(ask, `${product.id_dato}_${place}`, brand))}</div>`,
        );
      })}
    </div>
    ${
      products.length
        ? html`<button type="button" class="primary wide" @click=${() => run(page, saveRecordsWithJson(products))}>Guardar</button>`
        : nothing
    }`,
};

export const inventarioKalvesh = page('Inventario', inventory);
