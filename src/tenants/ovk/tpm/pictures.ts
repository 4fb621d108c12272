import { html } from 'lit-html';
import { duty } from '../../../kit/data/owed';
import { textsIn } from '../../../kit/data/text';
import { inputs, text } from '../../../kit/entries/fields';
import { search } from '../../../kit/inputs/search';
import { button } from '../../../kit/page/button';
import { reason } from '../../../kit/page/dialogs';
import { fetched } from '../../../kit/page/fetched';
import { type OpenPage, type Operation, page } from '../../../kit/page/page';
import { go } from '../../../kit/page/router';
import { refuse } from '../../../kit/report/checks';
import { keptFile } from '../../../platform/kept-files';
import { Refused } from '../../../platform/servers';

/** The downloaded list of machines, each with the route of its picture. */
export const PICTURES = 'Serve_tpm';
const pictures = () => textsIn<'id' | 'name' | 'route'>(PICTURES);

const FOLDER = '/ZRT2/app/ARCHIVOSJSONS/tpm/';

/** A route leads to a picture, and nowhere else on the server. */
function pathOf(route: string): string | undefined {
  const path = FOLDER + route.split('/').map(encodeURIComponent).join('/');
  return new URL(path, location.href).pathname.startsWith(FOLDER) ? path : undefined;
}

/**
 * Downloads what the phone lacks, one picture after the other. One that the server lacks holds up no other. Answers whether the
 * phone has all that there are.
 */
export async function keepPictures(): Promise<boolean> {
  let all = true;
  for (const path of (await pictures()).flatMap(({ route }) => (route && pathOf(route)) || [])) {
    await keptFile(path).catch((error) => {
      console.warn(reason(error));
      all &&= error instanceof Refused;
    });
  }
  return all;
}

export const picturesKept = duty('imagenesPorGuardar', async () => {
  if (!(await keepPictures())) throw new Error('Faltan imágenes de máquinas');
});

/** A tap looks at that place closely, the next one at the whole picture again. */
function approach({ currentTarget, offsetX, offsetY }: MouseEvent) {
  const image = currentTarget as HTMLImageElement;
  const frame = image.parentElement!;
  const before = image.width;
  image.classList.toggle('near');
  const by = image.width / before;
  frame.scrollTo(offsetX * by - frame.clientWidth / 2, offsetY * by - frame.clientHeight / 2);
}

export const verimgs2 = page(
  'Foto de la máquina',
  fetched(
    async ({ about, signal }) => {
      const path = pathOf(about.ruta!);
      if (!path) throw new Error('No hay una imagen con esa ruta');
      const picture = await keptFile(path);
      const address = URL.createObjectURL(await picture.blob());
      signal.addEventListener('abort', () => URL.revokeObjectURL(address));
      return address;
    },
    (address) => html`<div class="closely"><img src=${address} alt="Máquina" @click=${approach} /></div>`,
  ),
);

const machines = search('maquina', 'Máquina:', {
  entries: pictures,
  record: async (entry) => (await pictures()).findLast(({ id }) => id && id === entry.id) ?? entry,
  fills: { maquina: 'name', ruta: 'route' },
  numbered: true,
  placeholder: 'Buscar',
});
/** Whoever has found a machine looks for another one next: the search begins anew. */
const beginAnew = (page: OpenPage) => (event: Event) => {
  if (event.target instanceof HTMLInputElement && page.values.ruta)
    for (const id of ['maquina', 'ruta']) page.enter(id, '');
};

export const verimg2: Operation = (page) => {
  const { ruta } = page.values;
  return ruta ? go(verimgs2, { ruta }) : refuse(page, 'maquina', 'Busca una opción', '');
};

export const Verimgs = page(
  'Imágenes de máquinas',
  {
    ...machines,
    draw: (page, entries) => html`<div class="answer" @click=${beginAnew(page)}>${machines.draw(page, entries)}</div>`,
  },
  inputs({ ruta: text('Ruta:') }),
  button('Abrir', verimg2),
);
