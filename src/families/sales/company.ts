import { inArray } from 'drizzle-orm';
import { duty } from '../../kit/data/owed';
import { readRows } from '../../kit/data/rows';
import type { Column, Table } from '../../kit/data/table';
import { recordsIn, said } from '../../kit/data/text';
import type { Options } from '../../kit/inputs/choices';
import type { tour } from '../../kit/report/tour';
import { getJSON, keepCatalogue } from '../../platform/catalogues';
import { db } from '../../platform/database';
import { download, post } from '../../platform/servers';
import { store } from '../../platform/store';
import type { SalesTables } from './tables';

export const ALL = 'Todos los campos son obligatorios';

/** What one company's sales visits have of their own. */
export interface Company {
  tables: SalesTables;
  /** The company's folder on the server. */
  folder: string;
  /** The downloaded segments, strategies and activities, and the script that builds them anew. */
  lists: string;
  script: string;
  /** Where the support to a companion goes. */
  supportPath: string;
  /** How a visit can be held, by element id. */
  ways: Record<string, readonly [text: string, code: string]>;
  /** The element id of its list of open sales visits. */
  open: string;
  /** Whether the sellers photograph their visits, and themselves at the door. */
  photographed: boolean;
  /** What else a visit's tour leads to, and the tables that are filled there. */
  more?: { sections: Parameters<typeof tour>[0]; tables: Table[] };
}

const FOLDER = '/ZRT2/app/ARCHIVOSJSONS';

/** Each list with the keys of an entry's number and text. */
const kinds = {
  segments: [0, 'id_segmento', 'nombre_segmento'],
  strategies: [1, 'id_estrategia', 'estrategia'],
  activities: [2, 'id_actividad', 'actividad'],
} as const;

/** The seller's own entries of a list, by their number. */
export async function listed({ lists }: Company, kind: keyof typeof kinds): Promise<Options> {
  const [place, number, text] = kinds[kind];
  const all = await getJSON<unknown[]>(lists);
  const own = recordsIn<Record<string, string | number>>(all[place]).filter(
    ({ usuario }) => String(usuario) === store.read('id_usuario'),
  );
  return own.map((entry) => [entry[number] ?? '', said(entry[text])]);
}

const told: Column<SalesTables['projects']>[] = [
  'id_proyecto',
  'id_usuario',
  'nombre_proyecto',
  'potencial',
  'segmento',
  'division',
  'fecha_creacion',
  'estatus',
  'estrategia',
  'metodo',
  'grupo',
  'nombre_cliente',
  'puesto_cliente',
  'telefono',
  'correo',
  'nivel',
];

async function tellProjects({ tables: { projects }, script }: Company) {
  const own = await readRows(projects, 0, told);
  await post('main', `${FOLDER}/${script}`, { datos: JSON.stringify(own) });
  const known = own.map(({ id_proyecto }) => id_proyecto);
  await db.update(projects).set({ enviado: 1 }).where(inArray(projects.id_proyecto, known));
}

/** Downloads the lists that the server builds from the sellers' projects. */
export const refreshLists = async ({ lists }: Company) =>
  keepCatalogue(lists, await download('main', `${FOLDER}/${lists}.json`));

/** Tells the server how the seller's projects stand, and downloads the lists that it then has. */
export const exchange = (own: Company) =>
  duty(`${own.folder}PorContar`, async () => {
    await tellProjects(own);
    await refreshLists(own);
  });
