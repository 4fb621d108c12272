import { html } from 'lit-html';
import { platformDateTime, written } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import { asTheyAre, comparable, recordsIn, said } from '../../kit/data/text';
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

/** A site as it is offered: by the text that its list has for it, or the visit to it, or else by its name. */
const offered = ({ id, name }: Sites, site: Listed, { autocomplete_inputEl: text } = site): Entry => ({
  id: said(site[id]),
  name: said(text) || said(site[name]),
  site,
});

const programmed = async (sites: Programmed): Promise<Entry[]> =>
  recordsIn<Listed>(await getJSON('visitasProgramadas'))
    .filter((visit) => sites.shared || said(visit.id_usuario) === store.read('id_usuario'))
    .map((visit) => {
      // A visit holds its site in a list.
      const [site = {}] = recordsIn<Listed>(visit[sites.visited]);
      const horario_programado = `${said(visit.fecha_programada)} ${said(visit.horario_programado)}`.trim();
      return {
        ...offered(sites, site, visit),
        tipo: visit.categoria,
        calendario: '1',
        horario_programado,
        when: written(horario_programado),
      };
    });

const all = async (sites: Sites, tipo: string): Promise<Entry[]> =>
  recordsIn<Listed>(await (typeof sites.list === 'string' ? getJSON(sites.list) : sites.list())).map((site) => ({
    ...offered(sites, site),
    tipo,
    calendario: '0',
    horario_programado: NEVER,
  }));

/** For which kind of visit a list was read. */
const kinds = new WeakMap<Entry[], string | undefined>();

/** Each kind of visit has its own sites: until they are read, those of the last one stay in view, but cannot be chosen. */
function siteSearch({ name }: Sites, sites: (visita?: string) => Promise<Entry[]>): AnyBlock {
  async function entries(page: OpenPage): Promise<Entry[]> {
    const { visita } = page.values;
    // What has no text at all cannot be chosen.
    const found = (await sites(visita)).filter((entry) => entry.name);
    kinds.set(found, visita);
    return visita === page.values.visita ? found : entries(page);
  }
  const found = customerSearch(SEARCH, 'Sitio:', {
    whole: () => true,
    entries,
    record: async ({ site, ...entry }) => ({
      ...entry,
      id_cliente: entry.id,
      nombre_cliente: said((site as Listed)[name]) || entry.name,
      formData: JSON.stringify(site),
    }),
    fills: asTheyAre(...chosen),
    key: 'id_cliente',
    apart: ['id', 'when'],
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

/** What a start cannot do without, in this order, each with what is said when it is not there. A site may have no number. */
const required: Partial<OpenPage['values']> = {
  formData: 'Seleccione una de las sugerencias del autocompletado para continuar con el proceso',
  imagenC: 'La fotografía es requerida para continuar con el proceso',
};

/** Starts the report of the chosen visit, of one of these types. The worker arrived when they first tried to. */
export const startVisit =
  (types: ReportType[], firstRow: (values: OpenPage['values']) => object = siteRow, requires = required): Operation =>
  async (page) => {
    const { values } = page;
    page.note('fecha_entrada', values.fecha_entrada || tapTime(platformDateTime));
    const lacks = Object.keys(requires).filter((id) => !values[id]);
    if (lacks[0]) return refuse(page, lacks, requires[lacks[0]]!);
    const { tipo = '', horario_programado, id_cliente = '', nombre_cliente = '' } = values;
    const type = types.find(({ type }) => comparable(type) === comparable(tipo));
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
