import { html } from 'lit-html';
import { asTexts } from '../../kit/data/text';
import { inputs, shown } from '../../kit/entries/fields';
import { type Entry, search } from '../../kit/inputs/search';
import { factsOf } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { fetched } from '../../kit/page/fetched';
import { type AnyBlock, type OpenPage, type Operation, onlyIf, page } from '../../kit/page/page';
import { back, go } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { answered, post } from '../../platform/servers';
import { store } from '../../platform/store';

/*
 * The order of a prospect names no machine: it is chosen on arrival, from those that the server knows at the site.
 */

const PATH = '/ZRT2/app/ARCHIVOSJSONS/maxorelindustrial/equiposProspectos.php';

/** Under which each visit keeps its choice until it begins: the worker may look at another one first. */
const chosenFor = ({ about }: OpenPage) => `equipo_prospecto_${about.id_visita_calendario}`;

/** The machine that was chosen for the visit in hand, by the columns that will hold it. */
export const machineOf = (page: OpenPage): Record<string, string> => JSON.parse(store.read(chosenFor(page)) || '{}');
export const forgetMachine = (page: OpenPage) => store.forget(chosenFor(page));

/** What is known of the visit on arrival. */
export const order: AnyBlock = {
  draw: (page) =>
    factsOf(
      { ...page.about, ...machineOf(page) },
      {
        'Orden de servicio': 'no_orden',
        Cliente: 'cliente',
        Sucursal: 'sucursal_cliente',
        Equipo: 'equipo',
        'Falla reportada': 'falla_reportada',
      },
    ),
};

/** By what a machine is found. */
const TEXT = 'autocomplete_inputEl';

async function machines({ about }: OpenPage): Promise<Entry[]> {
  const { id_prospecto = '', id_suc_prospecto = '' } = about;
  const question = { id_prospecto, id_suc_prospecto, datos_ambiente: store.read('db_dev_serv') };
  const known = asTexts<'id_equipo' | 'equipo' | typeof TEXT>(answered(await post('main', PATH, question)));
  return known.map((machine) => ({ ...machine, id: machine.id_equipo, [TEXT]: machine[TEXT] || machine.equipo }));
}

const found = search('equipo', 'Equipo:', {
  entries: async () => [],
  fills: { id_equipo: 'id_equipo', nombre_equipo: 'equipo', mark: 'marca', model: 'modelo', serie: 'serie' },
  by: () => TEXT,
  // A kitchen has several machines of one model.
  apart: ['serie', 'id'],
  whole: () => true,
});

export const fnAgregarEquipo: Operation = async (page) => {
  const { id_equipo = '', nombre_equipo = '', mark = '', model = '', serie = '' } = page.values;
  if (!found.isChosen(page)) return refuse(page, 'equipo', 'Selecciona un equipo de la lista', '');
  const machine = { id_equipo, equipo: nombre_equipo, marca: mark, modelo: model, serie };
  store.write({ [chosenFor(page)]: JSON.stringify(machine) });
  say('success', 'Equipo agregado');
  await back();
};

export const agregarEquipo = page(
  'Agregar equipo',
  order,
  fetched(machines, (known, page) =>
    known.length ? found.draw(page, known) : html`<p class="none">El cliente/sucursal no tiene equipos asignados</p>`,
  ),
  inputs({ mark: shown('Marca:'), model: shown('Modelo:'), serie: shown('Número de serie:') }),
  button('Agregar', fnAgregarEquipo),
);

/** The way to a prospect's machines. */
export const prospectMachine = onlyIf(
  ({ about }) => Boolean(about.id_prospecto),
  button('Elegir el equipo', ({ about }) => go(agregarEquipo, about), 'secondary'),
);
