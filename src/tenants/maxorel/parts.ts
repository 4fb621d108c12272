import { nothing } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { readRow } from '../../kit/data/rows';
import { comparable, gathered, textsIn } from '../../kit/data/text';
import { entry, type Input, naming, noted, oneOf, save, shown, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { search } from '../../kit/inputs/search';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { covering, reason, say } from '../../kit/page/dialogs';
import { type OpenPage, under } from '../../kit/page/page';
import { development } from '../../kit/programme/visits';
import { online } from '../../platform/network';
import { download } from '../../platform/servers';
import { ofMachine } from './counted';
import { refacciones, visita_maxorel } from './tables';

/*
 * The parts of machines: where they are found, and those that were installed.
 */

/** The servers' test data have lists of their own. */
const isTesting = () => development() === 'true';

/** The text by which a part is found, and what it is. */
export const partLists = () =>
  ['getPartesServ', 'getPartesServ_desc'].map((name) => (isTesting() ? `${name}_dev` : name));

type Part = Record<'id' | 'buscador' | 'codigo' | 'name', string>;

/** The parts of a list by their keys. Several may share one, or have none: those stand in the same order in both lists. */
const byKey = async (list: string) => gathered(await textsIn<keyof Part>(list), ({ id }) => id ?? '');

async function catalogue(): Promise<Part[]> {
  const [sought, known] = await Promise.all(partLists().map(byKey));
  return [...sought!].flatMap(([id, entries]) =>
    entries.flatMap((entry, index) => {
      const parts = known!.get(id) ?? [];
      const part = (entries.length > 1 && parts[index]) || parts.at(-1);
      if (!part) return [];
      // A few parts have no number, no name, or nothing to search by: what there is says what they are.
      const codigo = part.codigo || part.name || entry.buscador || '';
      return { id, buscador: entry.buscador || codigo, codigo, name: part.name || codigo };
    }),
  );
}

/** Has the server renew its lists of parts. The phone gets them with the next synchronisation. */
export async function actualizarProductosServ() {
  if (!online()) return say('error', 'Asegúrate de que el dispositivo movil esté conectado a Internet.!');
  const renewed = Promise.all(
    partLists().map(async (name) => (await download('main', `/ZRT2/app/ARCHIVOSJSONS/${name}.php`)).json()),
  );
  try {
    await covering('Actualizando Productos', renewed);
  } catch (error) {
    console.warn(reason(error));
    return say('error', 'Error al conectar con la Base de Datos', 'Error');
  }
  const next = 'Oprime el botón de -Sincronizar datos- para ver reflejada la actualización';
  say('success', next, `Productos Actualizados${isTesting() ? ' Entorno Desarrollo' : ''}`);
}

/** A visit to an industrial canteen, as `type_equipo` names it. */
export const CANTEEN = 'Comedor industrial';
/** Where any part will do, also one that the catalogue lacks: there, and in the older forms for several machines. */
const TAKES_ANY = [CANTEEN, 'PMP', 'QVX'];

/** Says that any part will do, in the worker's own words: in those visits, and in all as long as the phone has no catalogue. */
const DESCRIBED = 'refaccionDescrita';
const isDescribed = ({ values }: OpenPage) => Boolean(values[DESCRIBED]);

/** An input and what is said where it keeps a part from being stored. */
type Refusal = readonly [id: string, text: string];

/**
 * The inputs for a part, by the element ids that keep its number and its description. As long as `isOpen` says so, words will do in
 * place of a number.
 */
export function part<N extends string, D extends string>(
  numberId: N,
  descriptionId: D,
  placeholder = 'Seleccionar Parte...',
  isOpen: (page: OpenPage) => boolean = () => false,
) {
  /** What the catalogue calls its parts: that goes with the number, whoever has entered it. */
  let names = new Set<string>();
  let numbers = new Set<string>();
  const takesWords = (page: OpenPage) => isDescribed(page) || isOpen(page);
  /**
   * Whether a part stands there: one of the catalogue, or of the one that the phone had when its line was stored. Where any will do,
   * that may be in the worker's own words, which they can correct.
   */
  const isPart = (page: OpenPage) => {
    const number = page.values[numberId]?.trim() ?? '';
    const isStored = Boolean(number && number === page.stored(numberId) && page.stored(descriptionId));
    return numbers.has(comparable(number)) || (isStored && !isDescribed(page));
  };
  const found = search(numberId, 'Número de parte:', {
    entries: catalogue,
    by: () => 'buscador',
    fills: { [numberId]: 'codigo' },
    proposes: { [descriptionId]: 'name' },
    placeholder,
    byHand: (page) => takesWords(page) && !isPart(page) && !names.has(page.values[descriptionId] ?? ''),
  });
  const block: typeof found = {
    ...found,
    async load(page) {
      const [parts, visit] = await Promise.all([
        found.load!(page),
        readRow(visita_maxorel, page.report, ['type_equipo']),
      ]);
      names = new Set(parts.map(({ name }) => String(name)));
      numbers = new Set(parts.flatMap(({ codigo }) => comparable(String(codigo)) || []));
      page.note(DESCRIBED, !parts.length || TAKES_ANY.includes(visit?.type_equipo ?? '') ? '1' : '');
      return parts;
    },
    draw(page, parts) {
      const description = takesWords(page) && !isPart(page) ? text : page.values[descriptionId] ? shown : undefined;
      return [found.draw(page, parts), description?.('Descripción:').draw(descriptionId, page) ?? nothing];
    },
  };
  /** A number that was typed where a part is to be chosen says nothing, and neither does one that several parts have. */
  const lacks = (page: OpenPage, id: string) =>
    !page.values[id]?.trim() || (id === numberId && (isPart(page) ? !page.values[descriptionId] : !isDescribed(page)));
  const inputs = { [numberId]: naming(noted('numero_parte')), [descriptionId]: noted('descripcion') };
  return {
    search: block,
    inputs: inputs as Record<N, Input<'numero_parte'>> & Record<D, Input<'descripcion'>>,
    /** Refuses a part for all that is still to be filled, in the words of the first. */
    refuses(page: OpenPage, asked: Refusal[]): readonly [ids: string[], text: string] | undefined {
      const lacking = asked.filter(([id]) => lacks(page, id));
      const [first] = lacking;
      if (!first) return;
      const ids = lacking.map(([id]) => id);
      const typed = page.values[first[0]]?.trim();
      if (!typed) return [ids, first[1]];
      const several = `Hay varias partes «${typed}»: busca la tuya y elígela de la lista`;
      return [ids, isPart(page) ? several : `«${typed}» no es un número de parte del catálogo`];
    },
    /** What was looked for and is no part describes the one that is needed, beside other words. */
    inWords(page: OpenPage) {
      if (isPart(page) || isDescribed(page)) return {};
      const [number = '', words = ''] = [numberId, descriptionId].map((id) => page.values[id]?.trim());
      const saysMore = words && !words.includes(number);
      return { numero_parte: '', descripcion: saysMore ? `${words} (${number})` : words || number };
    },
  };
}

// Installed parts

export const options = (id: string, ...texts: string[]) =>
  Object.fromEntries(texts.map((text, index) => [`${id}-${index + 1}`, [text, text] as const]));

export const installed = {
  refaccion: oneOf('¿Se instalaron refacciones?', 'refacciones', options('refaccion', 'Sí', 'No')),
} as const;

const fitted = part('numero_parte', 'descripcion');
const fittedPart = entry(refacciones, {
  ...fitted.inputs,
  parte: text('Cantidad:', 'parte'),
  imagenC1: photo('Foto de la refacción:', 'foto_refa'),
});
const REQUIRED = 'Todos los datos son requeridos';
const required = {
  numero_parte: REQUIRED,
  descripcion: REQUIRED,
  parte: REQUIRED,
  imagenC1: 'Favor de tomar una fotografía',
};
const addFitted = save(fittedPart, {
  refuses: (page) => fitted.refuses(page, Object.entries(required)),
  sets: (page) => ({ fecha_registro: dateTime(), ...ofMachine(page) }),
  says: 'Datos guardados correctamente',
});

/** The parts that were installed, below the answer that there were some. */
export const installedParts = under(
  ({ values }) => values.refaccion === 'Sí',
  heading('Refacciones instaladas'),
  list(refacciones, {
    id: 'tabla_refacciones',
    where: ofMachine,
    photo: 'foto_refa',
    texts: { 'Número de parte': 'numero_parte', Descripción: 'descripcion', Cantidad: 'parte' },
  }),
  fitted.search,
  fittedPart,
  button('Agregar refacción', addFitted, 'secondary'),
);
