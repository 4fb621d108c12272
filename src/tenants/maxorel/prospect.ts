import { html } from 'lit-html';
import { inputs, shown } from '../../kit/entries/fields';
import { type Entry, search } from '../../kit/inputs/search';
import { known } from '../../kit/lists/answers';
import { button, link } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { fetched } from '../../kit/page/fetched';
import { type Block, type Operation, onlyIf, page } from '../../kit/page/page';
import { back } from '../../kit/page/router';
import { remember, remembered, type Visit } from '../../kit/programme/programme';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';

/*
 * The order of a prospect names no machine: it is chosen on arrival, from those that the server knows at the site.
 */

const PATH = '/ZRT2/app/ARCHIVOSJSONS/maxorelindustrial/equiposProspectos.php';

/** What is known of the visit on arrival. */
export const order: Block<Visit> = {
  load: remembered,
  draw: (_, visit) =>
    known(visit, {
      'Orden de servicio': 'no_orden',
      Cliente: 'cliente',
      Sucursal: 'sucursal_cliente',
      Equipo: 'equipo',
      'Falla reportada': 'falla_reportada',
    }),
};

async function machines(): Promise<Entry[]> {
  const { id_prospecto = '', id_suc_prospecto = '' } = remembered();
  const question = { id_prospecto, id_suc_prospecto, datos_ambiente: store.read('db_dev_serv') };
  const known = JSON.parse((await post('main', PATH, question)) || 'null');
  return Array.isArray(known) ? known.map((machine) => ({ ...machine, id: machine.id_equipo })) : [];
}

const found = search('equipo', 'Equipo:', {
  entries: async () => [],
  record: async (machine) => machine,
  fills: { id_equipo: 'id_equipo', nombre_equipo: 'equipo', mark: 'marca', model: 'modelo', serie: 'serie' },
  by: () => 'autocomplete_inputEl',
  whole: true,
});

export const fnAgregarEquipo: Operation = async ({ values }) => {
  const { id_equipo, nombre_equipo = '', mark = '', model = '', serie = '' } = values;
  if (!id_equipo) return say('warning', 'Selecciona un equipo de la lista');
  remember({ ...remembered(), id_equipo, equipo: nombre_equipo, marca: mark, modelo: model, serie });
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
  () => Boolean(remembered().id_prospecto),
  link('Elegir el equipo', agregarEquipo),
);
