import { mdiFolderImage } from '@mdi/js';
import { html, nothing } from 'lit-html';
import { readRow } from '../../kit/data/rows';
import { run } from '../../kit/page/button';
import { reason } from '../../kit/page/dialogs';
import { icon } from '../../kit/page/icons';
import type { Block, Operation } from '../../kit/page/page';
import { copyPhoto, folderName, pickFolder, picksFolder } from '../../platform/gallery';
import { reporteFotografico } from './tables';

/** The input that keeps when the photo was taken. */
export const TAKEN = 'fechaCapturaimagenC';

/** A name that every phone takes for a file. */
const plain = (name: string) => name.replace(/[^A-Za-z0-9\s]/g, '').replaceAll(' ', '_');

/** Puts a copy of the photo into the project's folder of the phone's gallery. The report does not depend on it. */
export const copyToGallery: Operation = async ({ report, values }) => {
  const { imagenC = '', concepto, track, [TAKEN]: taken = '' } = values;
  try {
    const header = await readRow(reporteFotografico, report, ['nombre_cliente']);
    const name = plain(concepto || track || '') || 'foto';
    await copyPhoto(imagenC, plain(header?.nombre_cliente ?? ''), `${name}_${taken.replaceAll(':', '-')}.jpeg`);
  } catch (error) {
    console.warn(reason(error));
  }
};

const choose: Operation = async (page) => {
  await pickFolder();
  await page.reload();
};

/** Where the copies go: the worker picks a folder once. */
export const galleryFolder: Block<string | undefined> = {
  load: () => (picksFolder() ? folderName() : undefined),
  draw: (page, folder) =>
    picksFolder()
      ? html`
          <button type="button" class="row" @click=${() => run(page, choose)}>
            <span>
              ${folder ? `Copias en la carpeta ${folder}` : 'Guardar copias en el teléfono'}
              <small>${folder ? 'Cambiar de carpeta' : 'Elige una carpeta de tu galería'}</small>
            </span>
            ${icon(mdiFolderImage)}
          </button>`
      : nothing,
};
