import { asTexts, recordsIn, said } from '../../kit/data/text';
import { type Fields, fields, save } from '../../kit/entries/fields';
import { choiceFrom, type Options } from '../../kit/inputs/choices';
import { longText, shown, text, worth } from '../../kit/inputs/inputs';
import { locates } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { button, link } from '../../kit/page/button';
import { fitting, group, type Operation, type Page, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { evaluation, exitPage, finish, lowRatingWithoutReason } from '../../kit/report/closing';
import { filled, type Mark } from '../../kit/report/tour';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';
import type { General } from './tables';

/** What a list offers: its texts by their values. Where it has one of the two only, that is both. */
const options = (list: unknown): [value: string, text: string][] =>
  asTexts<'value' | 'text'>(list).map(({ value, text }) => [value || text, text || value]);

interface Brands {
  id_division_empresa: unknown;
  marcas: unknown;
}

/** The brands of the worker's division; of every one, where the list knows none for it. */
async function brands(): Promise<Options> {
  const divisions = recordsIn<Brands>(await getJSON('marcasPorDivision'));
  const division = Number(store.read('division'));
  const own = divisions.findLast(({ id_division_empresa }) => worth(said(id_division_empresa)) === division);
  const ofDivision = options(own?.marcas);
  return ofDivision.length ? ofDivision : divisions.flatMap(({ marcas }) => options(marcas));
}
const states = async () => options(await getJSON('estados_region'));

const form = (table: General) =>
  fields(table, {
    cliente: shown('Cliente:', 'nombre_comercial'),
    sucursal: text('Sucursal:', 'sucursal'),
    marca: choiceFrom('Marca:', 'marca', brands, '---Selecciona la marca---'),
    region: choiceFrom('Estado:', 'estado', states, '---Selecciona el estado---'),
    comentario: longText('Comentario:', 'comentario'),
  });

const marca = 'Debes de seleccionar la marca para continuar con el proceso';
/** What is said while brand or state are not chosen, the first to be asked for first. */
export const brandFirst = { marca, region: 'Debes de seleccionar una región para continuar con el proceso' };
export const stateFirst = { region: 'Debes de seleccionar el Estado para continuar con el proceso', marca };

export const generalData = (table: General, choices: typeof brandFirst, next: Operation): Page => {
  const general = form(table);
  const guardarDatosGenerales = save(general, {
    requires: { sucursal: 'El nombre de la sucursal es requerido para continuar con el proceso', ...choices },
    titled: 'Falta un campo',
    next,
  });
  return page('Datos generales', general, button('Guardar', guardarDatosGenerales));
};

/** Whether a report's general data were saved; its customer is there from the arrival. */
export const generalDone = (table: General): Mark => filled(table, 'nombre_comercial', 'marca', 'estado');

export const departure = (table: General): Page => exitPage(finish(table, 'foto_salida'));

/** An inventory comes to its closing past the general data. */
const asksFor = (data: Page, table: General) =>
  fitting(async ({ report }) =>
    (await generalDone(table)(report)) ? group() : link('Faltan los datos generales', data),
  );

export const closing = (table: General, data: Page, exit: Page): Page => {
  const signer: Fields<General, 'puesto' | 'signate'> = fields(table, {
    puesto: text('Puesto:', 'puesto'),
    signate: signature('Firma:', 'firma_cliente'),
  });
  const guardarCierre = save([signer, evaluation], {
    requires: ['NombreFirma', 'puesto', 'signate', 'eval'],
    missing: 'Todos los campos son obligatorios',
    refuses: lowRatingWithoutReason(),
    sets: ({ values }) => ({ nombre_evalua: values.NombreFirma }),
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  return page('Cierre', asksFor(data, table), evaluation, signer, locates(), button('Terminar cierre', guardarCierre));
};
