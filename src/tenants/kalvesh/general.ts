/*
 * Shows the general data of a store visit in one of two forms. A visit from the programme gets
 * fixed fields without a button; any other gets a search that fills in the store's data, today's
 * date as a proposal, and a save.
 */
import { inputDay } from '../../kit/data/dates';
import { readRow } from '../../kit/data/rows';
import { textsIn } from '../../kit/data/text';
import { day, fields, noted, proposing, save, shown, text } from '../../kit/entries/fields';
import { type Entry, search } from '../../kit/inputs/search';
import { button } from '../../kit/page/button';
import { fitting, group, page } from '../../kit/page/page';
import { store } from '../../platform/store';
import { datos_generales_kalvesh } from './tables';

const NAME = 'autocomplete-dropdown-all';

/**
 * The search enters the customer under the same NAME, and this field carries it to the column
 * cliente.
 */
const general = fields(datos_generales_kalvesh, {
  [NAME]: noted('cliente'),
  sucursal: text('Sucursal:', 'sucursal'),
  zona: text('Zona:', 'zona'),
  municipio: text('Municipio:', 'municipio'),
  fecha: day('Fecha:', 'fecha'),
});

export const fnGuardarDatosGenerales = save(general);

/** The promoter's own stores; all of them where the lists know none. */
async function stores(): Promise<Entry[]> {
  // A missing list of assignments counts as having none, whereas a failure of clientes_kalvesh
  // below reaches the caller.
  const all = await textsIn<'IdUsuario'>('usuario_clientes_kalvesh').catch(() => []);
  const own = all.filter(({ IdUsuario }) => IdUsuario === store.read('id_usuario'));
  return own.length ? own : textsIn('clientes_kalvesh');
}

const typed = group(
  search(NAME, 'Cliente:', {
    entries: stores,
    by: () => 'autocomplete_inputEl',
    apart: ['Zona', 'Municipio'],
    fills: { [NAME]: 'Cliente', sucursal: 'Sucursal', zona: 'Zona', municipio: 'Municipio' },
    suggests: true,
  }),
  proposing(general, async () => ({ fecha: inputDay() })),
  button('Guardar', fnGuardarDatosGenerales),
);

/** A programmed visit is to the store that the programme names. */
const fixed = fields(datos_generales_kalvesh, {
  [NAME]: shown('Cliente:', 'cliente'),
  sucursal: shown('Sucursal:', 'sucursal'),
  zona: shown('Zona:', 'zona'),
  municipio: shown('Municipio:', 'municipio'),
  fecha: shown('Fecha:', 'fecha'),
});

export const datosGeneralesKalvesh = page(
  'Datos generales',
  fitting(async ({ report }) => {
    const visit = await readRow(datos_generales_kalvesh, report, ['visita_calendario']);
    // A missing row and an empty visita_calendario both lead to the form that can be filled in.
    return visit?.visita_calendario ? fixed : typed;
  }),
);
