import { Fotos_PELMO } from '../../families/cleaning/tables';
import { dateTime } from '../../kit/data/dates';
import type { MasterRow } from '../../kit/data/report';
import { addRow, placesOf, readPhoto } from '../../kit/data/rows';
import { master, type Records, records, type Upload } from '../../kit/data/upload';
import { type AnyForm, entry, type Fields, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { cards, list } from '../../kit/lists/list';
import { button, heading, tapTime } from '../../kit/page/button';
import { type AnyBlock, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { close, departure } from '../../kit/report/closing';
import { exists } from '../../kit/report/tour';

/*
 * Five of the reports are alike: a detail row of their own, and their photos and signatures together in one table.
 */

/** How their general data are saved. */
export const savingGeneral = { requires: 'all', missing: 'Debes de llenar todos los campos' } as const;

// The photos of a section

/** The numbers that mark them. */
export interface Section {
  recorrido: number;
  proceso: number;
}

export const picture = { imagenC: photo('Fotografía:', 'foto') };
export const pictureOfArea = { ...picture, titulo: text('Nombre del área:', 'titulo') };

/** What is said when the photo, or the name of its area, is missing. */
export const photographed = { imagenC: 'La fotografia es obligatoria' };
export const named = { ...photographed, titulo: 'Agregar Nombre del Area' };

export const taken = (section: Section, titulo?: string) => () => ({
  ...section,
  ...(titulo && { titulo }),
  fecha: dateTime(),
});

export const photos = (id: string, section: Section, title = 'Área') =>
  list(Fotos_PELMO, {
    id,
    where: { ...section },
    photo: 'foto',
    texts: { [title]: 'titulo', Fecha: 'fecha' },
  });

export const photoCards = (title: string, id: string, section: Section, none?: string) =>
  cards(Fotos_PELMO, title, {
    id,
    where: { ...section },
    photo: 'foto',
    texts: { 'Nombre Área:': 'titulo', 'Fecha:': 'fecha' },
    none,
  });

// The images of which a report has one

/** They have the same number twice. */
export const single = (titulo: string, code: number) => ({ titulo, recorrido: code, proceso: code });

const titled = <Id extends string>(
  image: Fields<typeof Fotos_PELMO, Id>,
  titulo: string,
  code: number,
): Fields<typeof Fotos_PELMO, Id> => ({
  ...image,
  write: (tx, report, row) => addRow(tx, Fotos_PELMO, report, { ...row, ...single(titulo, code), fecha: tapTime() }),
});
const exitPhoto = entry(Fotos_PELMO, picture);
const workersSignature = entry(Fotos_PELMO, { signate: signature('Firma del responsable:', 'foto') });

/** The customer's signature. Whoever signs again leaves both: the newest one is shown. */
const customersSignature = (code: number): Fields<typeof Fotos_PELMO, 'signate'> => ({
  ...entry(Fotos_PELMO, { signate: signature('Firma:', 'foto') }),
  async load(page) {
    const newest = (await placesOf(Fotos_PELMO, page.report, { proceso: code })).at(-1);
    if (newest) page.show('signate', await readPhoto(Fotos_PELMO, 'foto', newest), true);
    return {};
  },
});

interface Ending {
  /** What the titles of its images end with. */
  letters: string;
  /** The number of the customer's signature; those of the images at the door follow it. */
  code: number;
  /** Whether the worker's signature comes before the exit photo. */
  signedFirst?: boolean;
  /** What was noted of the site, for the customer to look over. */
  general: Pick<Fields, 'table' | 'inputs'>;
  /** What else they look over or rate. */
  recorrido?: AnyBlock[];
  /** Who signs for the site. */
  who: string;
  signer: AnyForm<string> & AnyBlock;
}

/** How a form ends: the customer signs, and the worker leaves with a photo and a signature. */
export function ending({ letters, code, signedFirst, general, recorrido, who, signer }: Ending) {
  const photo = titled(exitPhoto, `Foto Salida ${letters}`, code + 100);
  const worker = titled(workersSignature, `Firma Responsable ${letters}`, code + 150);
  const leaving = { requires: { ...photographed, signate: 'La firma es obligatoria' } };
  const finish = signedFirst ? close([worker, photo], leaving) : close([photo, worker], leaving);
  const exit = page('Ya me voy', ...departure, workersSignature, button('Terminar', finish));

  const signed = titled(customersSignature(code), `Firma Cliente ${letters}`, code);
  const saveClosing = save([signed, signer], {
    requires: [...Object.keys(signer.inputs), 'signate'],
    missing: 'Todos los campos son obligatorios',
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  const closing = page(
    'Cierre con Cliente',
    closingPosition,
    tabs({
      Cliente: [answers('Datos Generales', general)],
      ...(recorrido && { Recorrido: recorrido }),
      Cierre: [heading(who), signer, signed, button('Terminar servicio', saveClosing)],
    }),
  );
  return {
    finish,
    exit,
    saveClosing,
    closing,
    signedBy: exists(Fotos_PELMO, single(`Firma Cliente ${letters}`, code)),
  };
}

/** Where the worker arrived: the phone may have found that only afterwards. */
export const placeOf = ({ ubicacion }: { ubicacion: string | null }, { geolocalizacion_entrada }: MasterRow) =>
  ubicacion || geolocalizacion_entrada;

export const formUpload = (name: string, detail: Records): Upload => ({
  path: `/ZRT2/app/guardar${name}PELMO.php`,
  parameters: {
    datosCedulaGeneral: master,
    [name]: detail,
    fotos: records(Fotos_PELMO, ({ titulo, foto, fecha, recorrido, proceso }, Valor) => ({
      Valor,
      titulo,
      foto,
      fecha,
      recorrido,
      procesos: proceso,
    })),
  },
});
