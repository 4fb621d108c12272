/*
 * Records a worker's arrival at a customer's site and starts the kind of report that belongs to
 * that customer. Two pages share the same blocks: one fills its values through a search in the
 * list of visits, the other takes them from a visit that the programme hands over. Both put the
 * values under the same names, so one operation behind the button serves them both. It checks the
 * values, starts the report and writes the report's header row.
 */
import { addRow } from '../../kit/data/rows';
import { asTheyAre, comparable, said } from '../../kit/data/text';
import { inputs } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { factsOf } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { reason } from '../../kit/page/dialogs';
import { type AnyBlock, type Operation, opening, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { type Programme, renamed } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { getJSON } from '../../platform/catalogues';
import { belquin, kalnet, uvn } from './photos';
import { paddedNow } from './report';
import { reporteFotografico } from './tables';
import { described, programme as visits } from './visits';

/** The customers, by the code in their visits: each has a report of its own. */
const reports: Record<string, typeof belquin> = { BELQUIN: belquin, KALNET: kalnet, UVNTE: uvn };

/** The header's columns, by what the programme calls their values. */
const header = {
  id_visita: 'id_visita',
  orden_compra: 'numero_orden',
  nombre_cliente: 'proyecto',
  cliente: 'cliente',
  sitio: 'sucursal',
  contratista: 'contratista',
  tipo_proyecto: 'type_proyect',
  region: 'region',
  torre: 'tower',
  proceso: 'category',
  id_proyecto: 'id_proyecto',
};

export const iniciarClienteTnq: Operation = async (page) => {
  const { values } = page;
  const {
    cliente = '',
    proyecto,
    imagenC: foto_entrada,
    horario_programado,
    id_cliente = '',
    geolocation = '',
  } = values;
  // The code has to match a key exactly: 'KALNET' finds `kalnet`, while 'UVN' finds nothing,
  // because that key is 'UVNTE'.
  const report = reports[cliente];
  // Only the list of visits tells whose the chosen one is: that may still be on its way.
  const lacks = cliente ? '' : await described().then(() => '', reason);
  // A list that could not be read is reported first: the next check would otherwise put it down to
  // a customer without a report.
  if (lacks) return refuse(page, 'autocomplete-dropdown-ajax', lacks, 'Aviso');
  if (!report)
    return refuse(page, 'autocomplete-dropdown-ajax', 'No existe algún tipo de reporte para ese cliente', 'Lo siento');
  if (!foto_entrada) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
  // The report's name is put together from project and customer, so a missing project would appear
  // in it as "undefined".
  if (!proyecto)
    return refuse(page, 'autocomplete-dropdown-ajax', 'El nombre del cliente es requerida para este proceso');
  // For the project 'Norte' of KALNET the report is named 'Norte KALNET', while the header row
  // keeps 'Norte' and 'KALNET' in columns of their own. `header` doesn't list the photo, so it is
  // added apart.
  await startReport(
    report.type.tour,
    {
      tipo_cedula: report.type.type,
      fecha_entrada: paddedNow(),
      id_cliente,
      nombre_cliente: `${proyecto} ${cliente}`,
      horario_programado,
      geolocalizacion_entrada: geolocation,
    },
    (tx, id) => addRow(tx, reporteFotografico, id, { ...renamed(values, header), foto_entrada }),
  );
};

/**
 * `descripcion`, `inicio` and `fin` are filled by the search alone: `start` below doesn't pass
 * them on.
 */
const shows = { ...visits.shows, Categoría: 'category', Descripción: 'descripcion', Inicio: 'inicio', Fin: 'fin' };
const visit: AnyBlock = { draw: ({ values }) => (values.proyecto ? factsOf(values, shows) : []) };
const arrival = [
  visit,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', iniciarClienteTnq),
];

export const yallegueTandiq = page(
  'Ya llegué',
  refreshed,
  customerSearch('autocomplete-dropdown-ajax', 'Cliente:', {
    entries: () => getJSON('clientes_descripcion_tandiq'),
    // The entries give only a name, so the visit is looked up by it in the other list. Of several
    // visits with the same name the last one counts.
    record: async ({ name }) =>
      (await described()).findLast(
        ({ nombre_comercial = '' }) => comparable(nombre_comercial) === comparable(said(name)),
      ),
    // This list knows neither customer's number, order nor contractor, and has other names for some things.
    fills: {
      ...asTheyAre('id_visita', 'proyecto', 'cliente', 'sucursal', 'region', 'id_proyecto', 'horario_programado'),
      // Only the list tells these.
      ...asTheyAre('descripcion', 'inicio', 'fin'),
      type_proyect: 'tipo_proyecto',
      tower: 'torre',
      category: 'categoria',
    },
    placeholder: 'Seleccionar Cliente...',
  }),
  ...arrival,
);

/** The arrival at a visit of the programme. */
export const yallegueTandiq2 = page(
  'Ya llegué',
  opening((page) => {
    for (const [name, value] of Object.entries(page.about)) page.show(name, value);
  }),
  ...arrival,
);

export const programme: Programme = {
  ...visits,
  // The names stay as they are, so this only selects. `header` lacks `id_cliente` and
  // `horario_programado`, which the operation reads as well.
  start: (visit) =>
    replace(yallegueTandiq2, renamed(visit, asTheyAre(...Object.values(header), 'id_cliente', 'horario_programado'))),
};
