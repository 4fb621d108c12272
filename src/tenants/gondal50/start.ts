import { dateTime } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import { textsIn } from '../../kit/data/text';
import { inputs } from '../../kit/entries/fields';
import { choiceFrom } from '../../kit/inputs/choices';
import type { Input } from '../../kit/inputs/inputs';
import { photo } from '../../kit/inputs/photo';
import { locates, sayNoPosition } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { type OpenPage, type Operation, type Page, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { store } from '../../platform/store';
import { inventory, reporteInventarioGondal50 } from './inventario';
import { toldApart } from './lists';
import { visits } from './store';
import { storeCheck } from './storeCheck';

const NEVER = '2000-01-01 00:00:00';

/** A store's number and its trade name, which stand in one text with a hyphen between them. */
const partsOf = (store: string) => {
  const [, id = '', name = ''] = /^([^-]*)-?(.*)$/s.exec(store) ?? [];
  return [id.trim(), name.trim()] as const;
};

/** The stores as they are listed; what the text lacks is in their label. */
const stores = async () =>
  toldApart(
    (await textsIn<'value' | 'text'>('clientes')).map(({ value, text }) => {
      const [id, name] = partsOf(value);
      return { code: `${id}-${name || text}`, text: text || name, number: id };
    }),
  );

/** Starts a report with its general data. The worker arrived when they first tried to. */
async function start(
  { tables, tour, type }: ReportType,
  { values }: OpenPage,
  id_cliente: string,
  nombre_comercial: string,
) {
  const { imagenC: foto_entrada, fecha_entrada, geolocation = '' } = values;
  await startReport(
    tour,
    {
      tipo_cedula: type,
      fecha_entrada,
      horario_programado: NEVER,
      geolocalizacion_entrada: geolocation,
      id_cliente,
      nombre_cliente: nombre_comercial,
    },
    (tx, report) => addRow(tx, tables[0], report, { id_cliente, nombre_comercial, foto_entrada }),
  );
}

/** Whether the worker has photographed the arrival; what else it lacks is marked with that. */
function arrived(page: OpenPage, ...lacks: string[]): boolean {
  page.values.fecha_entrada ||= dateTime();
  if (page.values.imagenC) return true;
  refuse(page, ['imagenC', ...lacks], 'La fotografía es requerida para continuar con el proceso');
  return false;
}

/** The store that was chosen when the arrival was photographed. */
const PHOTOGRAPHED = 'tiendaFotografiada';
const visited: Input = {
  ...choiceFrom('Cliente:', undefined as never, stores, '---Selecciona un Cliente---'),
  /** An arrival belongs to its store: another one needs a photo of its own. */
  starts({ values, enter }, store) {
    if (store && values[PHOTOGRAPHED] && values[PHOTOGRAPHED] !== store) enter('imagenC', '');
  },
};

const arrival = (title: string, type: () => ReportType): Page => {
  const startService: Operation = async (page) => {
    const [id, name] = partsOf(page.values.nombre_cliente ?? '');
    if (!arrived(page, ...(name ? [] : ['nombre_cliente']))) return;
    if (!name) {
      return refuse(page, 'nombre_cliente', 'El debe de seleccionar a un cliente para continuar con el proceso');
    }
    await start(type(), page, id, name);
  };
  return page(
    title,
    refreshed,
    inputs({
      nombre_cliente: visited,
      imagenC: photo('Fotografía de llegada:', undefined, {
        notes: ({ values }) => ({ [PHOTOGRAPHED]: values.nombre_cliente ?? '' }),
      }),
    }),
    locates(sayNoPosition),
    button('Ya llegué', startService),
  );
};

const byRole = ({ supervisor, promoter }: (typeof visits)['general']) =>
  (store.read('rol').toUpperCase().includes('SUPERVISOR') ? supervisor : promoter).type;

export const yaLlegueGondal50 = arrival('Ya llegué', () => byRole(visits.general));
export const yaLlegueActividadesEspecialesGondal50 = arrival('Actividades especiales', () => byRole(visits.special));
export const yaLlegueStoreCheckGondal50 = arrival('Store check', () => storeCheck.type);

/** An inventory is of no store in particular: each of its counts names one. */
const startInventory: Operation = async (page) => {
  if (!arrived(page)) return;
  await start(inventory.type, page, '0', 'Inventario');
  await go(reporteInventarioGondal50);
};
export const yaLlegueInventarioGondal50 = page(
  'Inventario',
  refreshed,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  locates(sayNoPosition),
  button('Ya llegué', startInventory),
);
