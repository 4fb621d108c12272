import { html } from 'lit-html';
import { platformDateTime } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import { asTheyAre, recordsIn, said } from '../../kit/data/text';
import { inputs, oneOf } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { locates } from '../../kit/inputs/place';
import type { Entry } from '../../kit/inputs/search';
import { button, tapTime } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type OpenPage, type Operation, onlyIf, opening, type Page, page } from '../../kit/page/page';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';

/** How a company's lists tell of the sites that its workers visit. */
interface Sites {
  /** The list of all sites, or what reads those that a worker may visit. */
  list: string | (() => Promise<Listed[]>);
  /** The keys of a site's number and name. */
  id: string;
  name: string;
}

interface Programmed extends Sites {
  /** The key under which a programmed visit holds its site. */
  visited: string;
  /** Whether a worker is offered the programmed visits of everybody. */
  shared?: boolean;
  /** Whether the worker first says what kind of visit it is: elsewhere it is a programmed one until they say otherwise. */
  asksKind?: boolean;
}

type Listed = Record<string, unknown>;

/** The kind of visit that is chosen from the programme; every other kind is a report type. */
const PROGRAMMED = 'calendario';
const NEVER = '2000-01-01 00:00:00';

const SEARCH = 'autocomplete-dropdown-all';
/** What the choice of a visit or a site says of the report to start. */
const chosen = ['tipo', 'calendario', 'horario_programado', 'id_cliente', 'nombre_cliente', 'formData'];

const programmed = async ({ visited, shared }: Programmed): Promise<Entry[]> =>
  (await getJSON<Listed[]>('visitasProgramadas'))
    .filter((visit) => shared || String(visit.id_usuario) === store.read('id_usuario'))
    .map((visit) => ({
      name: visit.autocomplete_inputEl,
      site: visit[visited],
      tipo: visit.categoria,
      calendario: '1',
      horario_programado: `${said(visit.fecha_programada)} ${said(visit.horario_programado)}`.trim(),
    }));

const all = async ({ list, name }: Sites, tipo: string): Promise<Entry[]> =>
  (await (typeof list === 'string' ? getJSON<Listed[]>(list) : list())).map((site) => ({
    name: site.autocomplete_inputEl ?? site[name],
    site,
    tipo,
    calendario: '0',
    horario_programado: NEVER,
  }));

/** For which kind of visit a list was read. */
const kinds = new WeakMap<Entry[], string | undefined>();

/** Each kind of visit has its own sites: until they are read, those of the last one stay in view, but cannot be chosen. */
function siteSearch({ id, name }: Sites, sites: (visita?: string) => Promise<Entry[]>): AnyBlock {
  async function entries(page: OpenPage): Promise<Entry[]> {
    const { visita } = page.values;
    const found = await sites(visita);
    kinds.set(found, visita);
    return visita === page.values.visita ? found : entries(page);
  }
  const found = customerSearch(SEARCH, 'Sitio:', {
    whole: () => true,
    entries,
    async record({ site, ...entry }) {
      // A programmed visit holds its site in a list.
      const [record = {}] = recordsIn<Listed>(site);
      return { ...entry, id_cliente: record[id], nombre_cliente: record[name], formData: JSON.stringify(record) };
    },
    fills: asTheyAre(...chosen),
    key: 'id_cliente',
  });
  return {
    ...found,
    draw: (page, entries) => {
      const isOther = kinds.has(entries) && kinds.get(entries) !== page.values.visita;
      return html`<div class="answer" ?inert=${isOther}>${found.draw(page, entries)}</div>`;
    },
  };
}

const chooseAgain: Operation = (page) => {
  for (const id of [SEARCH, ...chosen]) page.enter(id, '');
  return page.reload();
};

const arriving = (iniciarRecorrido: Operation, ...finding: AnyBlock[]): Page =>
  page(
    'Ya llegué',
    refreshed,
    ...finding,
    inputs({ imagenC: photo('Fotografía de llegada:') }),
    locates(),
    button('Iniciar recorrido', iniciarRecorrido),
  );

/** The arrival at a programmed visit, or at any site for one of the other kinds: report types with what they are called. */
export const arrival = (sites: Programmed, kinds: Record<string, string>, iniciarRecorrido: Operation): Page =>
  arriving(
    iniciarRecorrido,
    ...(sites.asksKind ? [] : [opening((page) => page.show('visita', PROGRAMMED))]),
    inputs({
      visita: {
        ...oneOf('Visita:', undefined, {
          [PROGRAMMED]: ['Programada', PROGRAMMED],
          ...Object.fromEntries(Object.entries(kinds).map(([type, text]) => [type, [text, type]])),
        }),
        starts: chooseAgain,
      },
    }),
    onlyIf(
      ({ values }) => Boolean(values.visita),
      siteSearch(sites, (visita = '') => (visita === PROGRAMMED ? programmed(sites) : all(sites, visita))),
    ),
  );

/** The arrival at any site, where no visit is programmed and there is one type of report. */
export const siteArrival = (sites: Sites, type: string, iniciarRecorrido: Operation): Page =>
  arriving(
    iniciarRecorrido,
    siteSearch(sites, () => all(sites, type)),
  );

/** What the general data of a visit begin with. */
const siteRow = ({ imagenC, calendario, formData }: OpenPage['values']) => ({
  foto_entrada: imagenC,
  calendario,
  formData,
});

/** What a start cannot do without, in this order, each with what is said when it is not there. */
const required: Partial<OpenPage['values']> = {
  id_cliente: 'Seleccione una de las sugerencias del autocompletado para continuar con el proceso',
  imagenC: 'La fotografía es requerida para continuar con el proceso',
};

/** Starts the report of the chosen visit, of one of these types. The worker arrived when they first tried to. */
export const startVisit =
  (types: ReportType[], firstRow: (values: OpenPage['values']) => object = siteRow, requires = required): Operation =>
  async (page) => {
    const { values } = page;
    page.note('fecha_entrada', values.fecha_entrada || tapTime(platformDateTime));
    const [lacks] = Object.entries(requires).filter(([id]) => !values[id]);
    if (lacks) return refuse(page, lacks[0] === 'id_cliente' ? SEARCH : lacks[0], lacks[1]!);
    const { tipo, horario_programado, id_cliente = '', nombre_cliente = '' } = values;
    const type = types.find(({ type }) => type === tipo);
    if (!type)
      return say('warning', `Esta visita es de otro tipo (${tipo || 'ninguno'}). Avisa a tu oficina.`, 'Aviso');
    await startReport(
      type.tour,
      {
        tipo_cedula: type.type,
        fecha_entrada: values.fecha_entrada,
        geolocalizacion_entrada: values.geolocation ?? '',
        horario_programado,
        id_cliente,
        nombre_cliente,
      },
      (tx, report) => addRow(tx, type.tables[0], report, firstRow(values)),
    );
  };
