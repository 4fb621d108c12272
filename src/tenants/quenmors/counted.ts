import { mdiBarcodeScan } from '@mdi/js';
import { and, eq } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { button, run } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { ask, say } from '../../kit/dialogs';
import { drawOver, inputs, number, plain, text } from '../../kit/fields';
import { icon, icons } from '../../kit/icons';
import { type Block, type OpenPage, type Operation, onlyIf, page } from '../../kit/page';
import { addRow, changeRow, hasRows, readRows, removeRow } from '../../kit/rows';
import { scan, scanned } from '../../kit/scan';
import { search } from '../../kit/search';
import type { Row } from '../../kit/table';
import { db, transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { codesIn, compared, hasCode, type Product, productsOf } from './products';
import { conteo } from './tables';

const located = ({ values }: OpenPage) => Boolean(values.ubicacion);

// What is counted at a location

/** Adds the products of one code to a location, and answers with those that it had already. */
const addProducts = (report: number, ubicacion: string, products: Product[]): Promise<Product[]> =>
  transaction(async (tx) => {
    const isCounted = async ({ CodigoLORU, CodigoSAP }: Product) =>
      (CodigoSAP && (await hasRows(conteo, report, { ubicacion, codigo_sap: String(CodigoSAP) }, tx))) ||
      (CodigoLORU && (await hasRows(conteo, report, { ubicacion, codigo_proveedor: String(CodigoLORU) }, tx)));
    const counted: Product[] = [];
    for (const product of products) if (await isCounted(product)) counted.push(product);

    for (const product of products.filter((product) => !counted.includes(product)))
      await addRow(tx, conteo, report, {
        id_conteo_general: 1,
        numero_conteo: 1,
        codigo_proveedor: String(product.CodigoLORU ?? ''),
        codigo_sap: String(product.CodigoSAP ?? ''),
        ubicacion,
        descripcion: product.Descripcion,
        inventario: String(product.Existencia),
        familia: product.Familia,
        costo_unitario: String(product.Precio),
        usuario: store.read('id_usuario'),
        enviado: '0',
      });
    return counted;
  });

/** Adds what these codes name to the location in hand, and says what is wrong with each that adds nothing. */
async function insertConteo(page: OpenPage, codes: string[]) {
  if (!codes.length) return say('warning', 'No puedes realizar una consulta sin un codigo.', 'Consulta vacia');
  const { ubicacion = '' } = page.values;
  const products = await productsOf(page.report);
  const complaints: [title: string, text: string][] = [];
  for (const code of codes) {
    const found = products.filter(hasCode(code));
    if (!found.length)
      complaints.push(['Codigo No encontrado', `El codigo ${code} no esta en el catalogo de productos.`]);
    if (found.length > 1)
      complaints.push([
        'Codigo duplicado',
        'El codigo ingresado tiene 2 coincidencias en el catalogo de productos, por favor revisalo!.',
      ]);
    for (const { CodigoSAP } of await addProducts(page.report, ubicacion, found)) {
      const text = `Ese producto ya fue escaneado en la ubicación ${ubicacion}, por favor actualiza la cantidad en el registro existente!`;
      complaints.push([`El codigo ${CodigoSAP} ya fue escaneado`, text]);
    }
  }
  for (const id of ['codigo', 'producto']) page.enter(id, '');
  await page.reload();
  for (const [title, text] of complaints) await say('warning', text, title);
}

export const escanearProducto: Operation = async (page) => {
  const code = await scan();
  if (code) await insertConteo(page, codesIn(code.text));
};

/** Adds the product that was chosen from the list, or whose code was typed. */
export const agregarProducto: Operation = (page) =>
  insertConteo(page, codesIn(page.values.codigo || page.values.producto || ''));

export const eliminarubicacion: Operation = async (page) => {
  const { ubicacion = '' } = page.values;
  if (!(await hasRows(conteo, page.report, { ubicacion })))
    return say('warning', 'La ubicacion no tiene registros en la base de datos!', 'No existen registros');
  if (!(await ask(`Se eliminarán todos los productos contados en ${ubicacion}.`, 'Eliminar ubicación', 'Eliminar')))
    return;
  await db.delete(conteo).where(and(eq(conteo.id_cedula, page.report), eq(conteo.ubicacion, ubicacion)));
  page.enter('ubicacion', '');
  await page.reload();
  say('success', 'Se eliminaron todos los registros de la ubicacion exitosamente!', 'Ubicacion eliminada');
};

/** Shows what the camera reads, to try a code or the light of a place. */
export const validateScan: Operation = async () => {
  const code = await scan();
  if (code) say('info', code.text, `Formato: ${code.format}`);
};

// The counted products

type Counted = Pick<
  Row<typeof conteo>,
  'id_conteo' | 'codigo_sap' | 'descripcion' | 'inventario' | 'ubicacion' | 'fisico'
>;

/** Stores a counted quantity. One that is far from the expected stock is stored too: the worker is told to look again. */
const cantidadIngresada = async ({ id_conteo, inventario }: Counted, fisico: string) => {
  const { same, farOff } = compared(inventario ?? '', fisico);
  await changeRow(db, conteo, id_conteo, {
    fisico,
    estatus_diferencia: same ? '1' : '0',
    fecha_registro: dateTime(),
  });
  if (farOff)
    say('warning', 'La cantidad de producto ingresada esta excediendo el rango del 50% de existencia.', 'Alerta!');
};

const counted: Block<Counted[]> = {
  load: async ({ report }) =>
    (
      await readRows(conteo, report, ['id_conteo', 'codigo_sap', 'descripcion', 'inventario', 'ubicacion', 'fisico'])
    ).reverse(),
  draw(page, rows) {
    const { ubicacion = '' } = page.values;
    const seen = rows.filter((row) => row.ubicacion?.includes(ubicacion));
    const remove = (key: number) => async () => {
      await removeRow(conteo, key);
      await page.reload();
    };
    return html`
      <h2>${ubicacion ? `Productos en ${ubicacion}` : 'Todos los productos contados'}</h2>
      <ul class="lines" id="inventario">
        ${seen.map(
          (row) => html`
            <li>
              <dl>
                <dt>${row.codigo_sap} · ${row.ubicacion}</dt>
                <dd>${row.descripcion}</dd>
                <dt>Existencia: ${row.inventario}</dt>
              </dl>
              ${drawOver(page, `item${row.id_conteo}`, number('Físico', undefined, '#'), row.fisico ?? '', (entered) =>
                cantidadIngresada(row, entered),
              )}
              <button type="button" class="delete" aria-label="Eliminar" @click=${() => run(page, remove(row.id_conteo))}>
                ${icon(icons.delete)}
              </button>
            </li>`,
        )}
      </ul>
      ${seen.length ? nothing : html`<p class="none">Sin registros</p>`}`;
  },
};

const ubicacion = scanned(
  plain(text('Ubicación:'), / /g),
  ({ text, format }) =>
    format === 'QRCode' &&
    /[,\r\n]/.test(text) && ['Formato no compatible', 'El QR no cumple con los requisitos para cargar la ubicación.'],
);

const scanProduct: Block = {
  draw: (page) => html`
    <button type="button" class="primary wide" @click=${() => run(page, escanearProducto)}>
      ${icon(mdiBarcodeScan)} Escanear producto
    </button>`,
};

export const template2 = page(
  'Conteo',
  inputs({ ubicacion }),
  onlyIf(
    located,
    scanProduct,
    search('producto', 'Buscar producto:', {
      entries: async ({ report }) => (await productsOf(report)).map((product, id) => ({ ...product, id })),
      record: async (product) => product,
      by: () => 'Autocomplete',
      fills: { codigo: 'CodigoSAP' },
      placeholder: 'Código o descripción',
    }),
    button('Agregar producto', agregarProducto, 'secondary'),
  ),
  counted,
  onlyIf(located, button('Eliminar ubicación', eliminarubicacion, 'secondary')),
  button('Probar escáner', validateScan, 'secondary'),
);
