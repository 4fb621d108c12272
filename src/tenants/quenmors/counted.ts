/*
 * Counts products location by location, by scanning or by choosing from a search. A location has
 * to be in hand first; a product then comes in as one or more codes, and both ways meet in
 * insertConteo, which looks the codes up in the catalogue and adds a row for each product not yet
 * counted at that location. Quantities are typed into the worksheet afterwards and stored at once.
 * How the phone is held, kept in the store, decides how codes are read and whether a location
 * narrows the list.
 */
import { mdiBarcodeScan, mdiPhoneRotateLandscape, mdiPhoneRotatePortrait } from '@mdi/js';
import { html } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { addRow, hasRows, readRows, removeRows } from '../../kit/data/rows';
import { said } from '../../kit/data/text';
import { atOnce, fieldsOf, inputs, noted, number, text } from '../../kit/entries/fields';
import { searchOf, worksheet } from '../../kit/entries/worksheet';
import { scan } from '../../kit/inputs/scan';
import { search } from '../../kit/inputs/search';
import { deleteButton } from '../../kit/lists/list';
import { button, heading, run } from '../../kit/page/button';
import { askToLose, say } from '../../kit/page/dialogs';
import { forgetDrafts } from '../../kit/page/drafts';
import { icon } from '../../kit/page/icons';
import { type AnyBlock, type OpenPage, type Operation, onlyIf, page } from '../../kit/page/page';
import { refuse } from '../../kit/report/checks';
import { type Transaction, transaction } from '../../platform/database';
import { holdScreen } from '../../platform/orientation';
import { store } from '../../platform/store';
import { codeOf, compared, hasCode, isQr, locationIn, marksOf, type Product, productsIn, productsOf } from './products';
import { conteo } from './tables';

// How the phone is held: codes are read otherwise then

const isUpright = () => store.read('currentOrientation') === 'portrait';

/**
 * Turns to the opposite of the stored orientation. Anything but "portrait" counts as horizontal,
 * so with nothing stored the first turn is to upright.
 */
export const rotate: Operation = async (page) => {
  const currentOrientation = isUpright() ? 'landscape' : 'portrait';
  // Stored before the screen is held, so isUpright already gives the new answer while that is
  // still pending.
  store.write({ currentOrientation });
  await holdScreen(currentOrientation, page.signal);
};

// The location

const LIST = 'inventario';

/** Upright, the list shows what was counted at the location that has just been entered. */
const ubicacion = {
  ...text('Ubicación:'),
  // Rows are matched by the exact location, so "A 01 2" and "A012" must become the same text.
  clean: (text: string) => text.replaceAll(' ', ''),
  starts: (page: OpenPage, location: string) => isUpright() && location && page.note(searchOf(LIST), location),
};

export const escanearUbicacion: Operation = async (page) => {
  const code = await scan();
  // A scan without a result empties the location when the phone is horizontal, but leaves it as it
  // was when upright.
  if (!code) return isUpright() || page.enter('ubicacion', '');
  const location = locationIn(code, isUpright());
  // locationIn answers with the location as a string, or with a message to show in its place.
  if (typeof location !== 'string') return say('warning', location.text, location.title);
  page.enter('ubicacion', location);
};

/** Where a product's quantity is entered. */
const quantityOf = (id_conteo: number) => `item${id_conteo}`;
/** What was typed for products goes with them: no page could lead there any more. */
const forgetQuantities = (tx: Transaction, report: number, ...keys: number[]) =>
  forgetDrafts(tx, report, { campos: keys.map(quantityOf) });

export const eliminarubicacion: Operation = async (page) => {
  const { ubicacion = '' } = page.values;
  // The row numbers are read before the removal, because the drafts of the quantities are named by
  // them: row 12 has its quantity under "item12".
  const counted = await readRows(conteo, page.report, ['id_conteo'], { ubicacion });
  if (!counted.length)
    return say('warning', 'La ubicacion no tiene registros en la base de datos!', 'No existen registros');
  // Asked before the transaction opens, so none is kept waiting for the worker.
  if (
    !(await askToLose(`Se eliminarán todos los productos contados en ${ubicacion}.`, 'Eliminar ubicación', 'Eliminar'))
  )
    return;
  // Rows and typed quantities go in one transaction; a failure in either keeps both.
  await transaction(async (tx) => {
    await removeRows(tx, conteo, page.report, { ubicacion });
    await forgetQuantities(tx, page.report, ...counted.map(({ id_conteo }) => id_conteo));
  });
  page.enter('ubicacion', '');
  // Without this the list would still be narrowed to a location that has nothing left.
  page.note(searchOf(LIST), '');
  await page.reload();
  say('success', 'Se eliminaron todos los registros de la ubicacion exitosamente!', 'Ubicacion eliminada');
};

// What is counted there

/** Adds the products of one code to a location, and answers with those that it had already. */
const addProducts = (report: number, ubicacion: string, products: Product[]): Promise<Product[]> =>
  transaction(async (tx) => {
    // One matching mark is enough to count as already there. The query runs in the transaction, so
    // it sees the same state to which the rows are added.
    async function isCounted(product: Product) {
      for (const [column, mark] of marksOf(product))
        if (await hasRows(conteo, report, { ubicacion, [column]: mark }, tx)) return true;
    }
    const counted: Product[] = [];
    // Tests the whole set before adding anything. If two products of one code share a mark, both
    // are added; testing and adding in turn would report the second as already counted because of
    // the first.
    for (const product of products) if (await isCounted(product)) counted.push(product);

    // The row takes the expected stock and the price from the catalogue as they are now, and later
    // comparisons use this copy. fisico is not set: the quantity is typed in the worksheet.
    for (const product of products.filter((product) => !counted.includes(product)))
      await addRow(tx, conteo, report, {
        id_conteo_general: 1,
        numero_conteo: 1,
        codigo_proveedor: said(product.CodigoLORU),
        codigo_sap: said(product.CodigoSAP),
        ubicacion,
        descripcion: said(product.Descripcion),
        inventario: said(product.Existencia),
        familia: said(product.Familia),
        costo_unitario: said(product.Precio),
        usuario: store.read('id_usuario'),
        enviado: '0',
      });
    return counted;
  });

/** Adds what these codes name to the location in hand, and says what is wrong with each that adds nothing. */
async function insertConteo(page: OpenPage, codes: string[], single: boolean) {
  // single changes only the wording of the messages: a lone code is called "escaneado", while one
  // of several is quoted so the worker knows which is meant.
  const { ubicacion = '' } = page.values;
  if (!codes.length) return say('warning', 'No puedes realizar una consulta sin un codigo.', 'Consulta vacia');
  const products = await productsOf(page.report);
  const complaints: [title: string, text: string][] = [];
  for (const code of codes) {
    const found = products.filter(hasCode(code));
    const which = single ? 'escaneado' : code;
    if (!found.length)
      complaints.push(['Codigo No encontrado', `El codigo ${which} no esta en el catalogo de productos.`]);
    const look = single ? 'revíselo' : 'revisalo';
    // An ambiguous code is reported and its products are added all the same, leaving the worker to
    // look at the lines.
    if (found.length > 1)
      complaints.push([
        'Codigo duplicado',
        `El codigo ingresado tiene 2 coincidencias en el catalogo de productos, por favor ${look}!.`,
      ]);
    // Codes are handled one after another, not in parallel. With the codes X and X, the first adds
    // the product and the second finds it there and reports it.
    for (const product of await addProducts(page.report, ubicacion, found)) {
      const text = `Ese producto ya fue escaneado en la ubicación ${ubicacion}, por favor actualiza la cantidad en el registro existente!`;
      complaints.push([`El codigo ${codeOf(product)} ya fue escaneado`, text]);
    }
  }
  // The list is renewed before the messages, so added lines are there even when some codes failed.
  // The messages wait for one another.
  await page.reload();
  for (const [title, text] of complaints) await say('warning', text, title);
}

export const escanearProducto: Operation = async (page) => {
  // The button for scanning is there without a location too, so the check is made here, before the
  // camera opens.
  if (!page.values.ubicacion)
    return refuse(page, 'ubicacion', 'Debes de escanear primero la ubicacion .', 'Ubicacion no ingresada');
  const code = await scan();
  if (!code) return;
  const codes = productsIn(code, isUpright());
  if (!Array.isArray(codes)) return say('warning', codes.text, codes.title);
  // A QR code may carry several product codes, so its messages name each one; other formats count
  // as a single code.
  await insertConteo(page, codes, !isQr(code));
};

/** A product that was chosen from the list is looked up like a scanned one, and the list is ready for the next. */
const codigo = {
  ...noted(''),
  async opens(page: OpenPage, code: string) {
    // The loop below empties this very input, and an empty code must not start another lookup.
    if (!code) return;
    // Emptied before the lookup, which may be held up by messages.
    for (const id of ['producto', 'codigo']) page.enter(id, '');
    await insertConteo(page, [code], true);
  },
};

/** Shows what the camera reads, to try a code or the light of a place. */
export const validateScan: Operation = async () => {
  const code = await scan();
  if (code) say('info', code.text, `Formato: ${code.format}`);
};

// The counted products

/** Stored as soon as it is entered. One that is far from the expected stock is stored too: the worker is told to look again. */
const cantidadIngresada = (id_conteo: number, inventario: string, fisico: string | null) => {
  // Has to be the name that forgetQuantities builds, or a deleted line would leave its draft
  // behind.
  const id = quantityOf(id_conteo);
  // A function, so that it compares what is in the input at the time of the call. It is used for
  // storing and again afterwards for the warning.
  const comparison = ({ values }: OpenPage) => compared(inventario, values[id] ?? '');
  return atOnce(fieldsOf(conteo, { id_conteo, fisico }, { [id]: number('Físico', 'fisico', '#') }), {
    // The status is worked out anew at each store: "1" when the quantity equals the expected
    // stock, "0" when not.
    sets: (page) => ({ estatus_diferencia: comparison(page).same ? '1' : '0', fecha_registro: dateTime() }),
    next(page) {
      page.redraw();
      const farOff = 'La cantidad de producto ingresada esta excediendo el rango del 50% de existencia.';
      // Comes after storing and redrawing, so the warning holds nothing back.
      if (comparison(page).farOff) say('warning', farOff, 'Alerta!');
    },
  });
};

const counted = worksheet({
  id: LIST,
  // Reversed, so the row read last is at the top.
  lines: async ({ report }) =>
    (
      await readRows(conteo, report, ['id_conteo', 'codigo_sap', 'descripcion', 'inventario', 'ubicacion', 'fisico'])
    ).reverse(),
  // Without an expected stock the last entry is empty, and no label stands there alone.
  says: ({ descripcion, codigo_sap, ubicacion, inventario }) => [
    descripcion,
    codigo_sap,
    ubicacion,
    inventario && `Existencia: ${inventario}`,
  ],
  fills: ({ id_conteo, inventario, fisico }) => cantidadIngresada(id_conteo, inventario ?? '', fisico),
  sorts: {
    Código: 'codigo_sap',
    Descripción: 'descripcion',
    Ubicación: 'ubicacion',
    Existencia: 'inventario',
    Físico: 'fisico',
  },
  // Handing over forgetQuantities makes deleting a single line drop its typed quantity too, as
  // eliminarubicacion does for a whole location.
  tool: ({ id_conteo }, page) => deleteButton(page, conteo, id_conteo, undefined, undefined, forgetQuantities),
});

const scanning = (text: string, operation: Operation, rank = ''): AnyBlock => ({
  draw: (page) =>
    html`<button type="button" class=${rank} @click=${() => run(page, operation)}>${icon(mdiBarcodeScan)} ${text}</button>`,
});

/** In the top bar, where a long list does not push them away. */
const tools: AnyBlock = {
  // The orientation is read at each drawing, so the second button offers the opposite of the
  // current one.
  draw(page) {
    const tool = (text: string, picture: string, operation: Operation) => html`
      <button type="button" class="bar-button" aria-label=${text} @click=${() => run(page, operation)}>${icon(picture)}</button>`;
    return [
      tool('Probar escáner', mdiBarcodeScan, validateScan),
      isUpright()
        ? tool('Girar a horizontal', mdiPhoneRotateLandscape, rotate)
        : tool('Girar a vertical', mdiPhoneRotatePortrait, rotate),
    ];
  },
};

/**
 * Hides the product search and the removal of a location until there is one to which they can
 * apply.
 */
const isLocated = ({ values }: OpenPage) => Boolean(values.ubicacion);

/**
 * The spread keeps what page returns and adds the tools beside it. Other code finds this page by
 * the same object, to open it or to forget its drafts.
 */
export const template2 = {
  ...page(
    'Conteo',
    inputs({ ubicacion, codigo }),
    scanning('Escanear ubicación', escanearUbicacion),
    scanning('Escanear producto', escanearProducto, 'primary wide'),
    onlyIf(
      isLocated,
      search('producto', 'Buscar producto:', {
        entries: ({ report }) => productsOf(report),
        // Choosing a product only fills codigo with its code; adding it is left to that input's
        // opens, so a chosen product passes through the same checks as a scanned one.
        record: async (product) => ({ codigo: codeOf(product as Product) }),
        by: () => 'Autocomplete',
        fills: { codigo: 'codigo' },
        placeholder: 'Código o descripción',
      }),
      button('Eliminar ubicación', eliminarubicacion, 'destroys'),
    ),
    heading('Productos contados'),
    counted,
  ),
  tools,
};
