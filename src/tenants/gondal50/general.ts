import { button } from '../../kit/button';
import { evaluation, exitPage, finish } from '../../kit/closing';
import { type Fields, fields, save, saveAll, trimmed } from '../../kit/fields';
import { choiceFrom, longText, shown, text } from '../../kit/inputs';
import { type Page, page } from '../../kit/page';
import { locates } from '../../kit/place';
import { replace } from '../../kit/router';
import { signature } from '../../kit/signature';
import { every, filled, type Mark } from '../../kit/tour';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';
import type { General } from './tables';

interface Option {
  value: string;
  text: string;
}
interface Brands {
  id_division_empresa: number;
  marcas: Option[];
}

const options = (list: Option[]) => Object.fromEntries(list.map(({ value, text }) => [value, text]));

/** The brands of the worker's division. */
async function brands(): Promise<Record<string, string>> {
  const divisions = await getJSON<Brands[]>('marcasPorDivision').catch(() => []);
  const own = divisions.findLast((division) => division.id_division_empresa === Number(store.read('division')));
  return options(own?.marcas ?? []);
}
const states = () => getJSON<Option[]>('estados_region').then(options, () => ({}));

const form = (table: General) =>
  fields(table, {
    cliente: shown('Cliente:', 'nombre_comercial'),
    sucursal: text('Sucursal:', 'sucursal'),
    marca: choiceFrom('Marca:', 'marca', brands, '---Selecciona la marca---'),
    region: choiceFrom('Estado:', 'estado', states, '---Selecciona el estado---'),
    comentario: longText('Comentario:', 'comentario'),
  });

export const generalData = (table: General, state: string): Page => {
  const general = trimmed(form(table));
  const guardarDatosGenerales = save(general, {
    requires: {
      sucursal: 'El nombre de la sucursal es requerido para continuar con el proceso',
      marca: 'Debes de seleccionar la marca para continuar con el proceso',
      region: `Debes de seleccionar ${state} para continuar con el proceso`,
    },
  });
  return page('Datos generales', general, button('Guardar', guardarDatosGenerales));
};

/** Whether a report's general data were saved; its customer is there from the arrival. */
export const generalDone = (table: General): Mark => every(filled(table, 'nombre_comercial', 'marca', 'estado'));

export const departure = (table: General): Page => exitPage(finish(table, 'foto_salida'));

export const closing = (table: General, exit: Page): Page => {
  const signer: Fields<General, 'puesto' | 'signate'> = fields(table, {
    puesto: text('Puesto:', 'puesto'),
    signate: signature('Firma:', 'firma_cliente'),
  });
  const guardarCierre = saveAll([signer, evaluation], {
    requires: ['NombreFirma', 'puesto', 'signate', 'eval'],
    missing: 'Todos los campos son obligatorios',
    sets: ({ values }) => ({ nombre_evalua: values.NombreFirma }),
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  return page('Cierre', evaluation, signer, locates(), button('Terminar cierre', guardarCierre));
};
