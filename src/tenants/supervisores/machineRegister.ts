/*
 * Holds the forms for machines received, for tickets on any machine, and for supplies. The first
 * two start with a search over the machine catalogue, whose choice is written into the page's
 * values and from there into the entry's inputs. Tickets reuse the inputs, list and save of
 * `machineTickets`, so their rules are kept in one place.
 */
import { date } from '../../kit/data/dates';
import { decoded, escaped, textsIn } from '../../kit/data/text';
import { code, day, half, naming, noted, shortText, text } from '../../kit/entries/fields';
import { type Described, search } from '../../kit/inputs/search';
import { page, viewing } from '../../kit/page/page';
import { entries } from '../../kit/report/part';
import { CHOSEN, machineTickets } from './machinery';
import { here } from './site';
import { consumibles, maquinarias } from './tables';

/*
 * What a report on just the machines, or on just the site's materials, tells of them.
 */

/** A machine of any site, by its name. */
const model = (known: Pick<Described, 'fills' | 'proposes'>) =>
  search('nombre_maquina', 'Máquina:', {
    // The whole catalogue is offered, without narrowing it to a site.
    entries: () => textsIn('Maquinaria_PELMOE'),
    by: () => 'nombre',
    apart: ['no_serie'],
    ...known,
    placeholder: 'Seleccionar Maquina...',
  });

/**
 * nombre_maquina has no field to type in here; it is filled by the search that the page places
 * above these blocks.
 */
const received = entries(
  maquinarias,
  {
    sitio: noted('sitio'),
    nombre_maquina: naming(noted('nombre_maquina')),
    no_serie: code('Serie:', 'no_serie'),
    marca: shortText('Marca:', 'marca'),
    modelo: half(code('Modelo:', 'modelo')),
    nombre_recibe: text('Nombre de quien recibe:', 'nombre_recibe'),
    propietario: text('Propietario:', 'propietario'),
    propietario_mmto: text('Encargado del mantenimiento:', 'propietario_mmto'),
    fecha_maquina: day('Fecha:', 'fecha_maquina'),
  },
  {
    id: 'tabla_registros',
    texts: {
      Máquina: 'nombre_maquina',
      Serie: 'no_serie',
      Marca: 'marca',
      Modelo: 'modelo',
      Sitio: 'sitio',
      Recibe: 'nombre_recibe',
      Propietario: 'propietario',
      Mantenimiento: 'propietario_mmto',
      Fecha: 'fecha_maquina',
    },
    headed: true,
    words: { nombre_maquina: decoded, nombre_recibe: decoded },
  },
  {
    // Both names are escaped for storing and decoded by `words` for the list. Changing one side
    // without the other would show the escaped text.
    sets: ({ values }) => ({
      nombre_maquina: escaped(values.nombre_maquina),
      nombre_recibe: escaped(values.nombre_recibe),
    }),
  },
);
export const guardarMaquinaria = received.save;
/**
 * The date starts as today and stays an ordinary input. Choosing a machine fills its name and
 * proposes serial number, brand and model.
 */
export const formPELMOE1 = page(
  'Máquinas recibidas',
  here,
  viewing((page) => page.show('fecha_maquina', date())),
  model({
    fills: { nombre_maquina: 'nombre' },
    proposes: { no_serie: 'no_serie', marca: 'marca', modelo: 'modelo' },
  }),
  ...received.blocks,
);
export const registered = received.done;

/**
 * CHOSEN has to be filled here, because saving a ticket requires it. This search has no composed
 * name, so the plain name serves for both values.
 */
export const formPELMOE13 = page(
  'Tickets de maquinaria',
  model({ fills: { nombre_maquina: 'nombre', [CHOSEN]: 'nombre' }, proposes: { no_serie: 'no_serie' } }),
  ...machineTickets.blocks,
);

/**
 * The empty `requires` names no compulsory input, so a line can be saved with gaps.
 */
const supplies = entries(
  consumibles,
  {
    nombre_maquina: text('Máquina:', 'nombre_maquina'),
    modelo_maquina: code('Modelo:', 'modelo_maquina'),
    consumible: text('Consumible:', 'consumible'),
  },
  {
    id: 'tabla_registros',
    texts: { Máquina: 'nombre_maquina', Modelo: 'modelo_maquina', Consumible: 'consumible' },
  },
  { requires: [] },
);
export const guardarconsumiblePELMO2 = supplies.save;
export const formPELMOE2 = page('Consumibles', ...supplies.blocks);
export const supplied = supplies.done;
