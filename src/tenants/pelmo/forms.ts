import { answers } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { departure } from '../../kit/closing';
import { dateTime } from '../../kit/dates';
import { say } from '../../kit/dialogs';
import { type AnyForm, entry, type Fields, fieldsWhere, saveAll, text, writing } from '../../kit/fields';
import { cards, list } from '../../kit/list';
import { type AnyBlock, type Operation, type Page, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { locates } from '../../kit/place';
import { replace } from '../../kit/router';
import { addRow } from '../../kit/rows';
import { signature } from '../../kit/signature';
import { tabs } from '../../kit/tabs';
import { master, type Records, records, type Upload } from '../../kit/upload';
import { Fotos_PELMO } from './tables';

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
    removed: 'El registro se elimino satisfactoriamente',
  });

export const photoCards = (title: string, id: string, section: Section) =>
  cards(Fotos_PELMO, title, {
    id,
    where: { ...section },
    photo: 'foto',
    texts: { 'Nombre Área:': 'titulo', 'Fecha:': 'fecha' },
  });

// The images of which a report has one

/** They have the same number twice. */
export const single = (titulo: string, code: number) => ({ titulo, recorrido: code, proceso: code });

const responsible = { signate: signature('Firma del responsable:', 'foto') };

const atTheDoor =
  <Id extends string>(image: Fields<typeof Fotos_PELMO, Id>) =>
  (titulo: string, code: number) =>
    writing(image, (tx, report, row) =>
      addRow(tx, Fotos_PELMO, report, { ...row, ...single(titulo, code), fecha: dateTime() }),
    );
export const exitPhoto = atTheDoor(entry(Fotos_PELMO, picture));
export const responsibleSignature = atTheDoor(entry(Fotos_PELMO, responsible));

/** What is said at the door when one of them is missing. */
export const leaving = { requires: { ...photographed, signate: 'La firma es obligatoria' } };

export const exit = (terminar: Operation): Page =>
  page('Ya me voy', ...departure, entry(Fotos_PELMO, responsible), button('Terminar', terminar));

/** Who signs for the site at the closing. */
interface Signing<Id extends string = string> {
  who: string;
  signer: AnyForm<Id> & AnyBlock;
  signed: ReturnType<typeof clientSignature>;
}

export const clientSignature = (titulo: string, code: number) =>
  fieldsWhere(Fotos_PELMO, single(titulo, code), { signate: signature('Firma:', 'foto') });

export const saveClosing = ({ signer, signed }: Signing, yaMeVoy: Page): Operation =>
  saveAll([signed, signer], {
    requires: 'all',
    missing: 'Todos los campos son obligatorios',
    sets: ({ isChanged }) => (isChanged('signate') ? { fecha: dateTime() } : {}),
    says: 'Guardado correctamente',
    next: () => replace(yaMeVoy),
  });

/** The closing shows what was noted of the site; `recorrido` is what the customer looks over or rates. */
export const closing = (
  general: Pick<Fields, 'table' | 'inputs'>,
  { who, signer, signed }: Signing,
  guardarCierre: Operation,
  ...recorrido: AnyBlock[]
): Page =>
  page(
    'Cierre con Cliente',
    locates(() => say('error', 'Error en la Localización')),
    tabs({
      Cliente: [answers('Datos Generales', general)],
      ...(recorrido.length && { Recorrido: recorrido }),
      Cierre: [heading(who), signer, signed, button('Terminar servicio', guardarCierre)],
    }),
  );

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
