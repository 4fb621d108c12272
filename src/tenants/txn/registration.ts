import { eq, getTableColumns, sql } from 'drizzle-orm';
import { cedulas_general, llegadas, workerName } from '../../kit/data/report';
import { readRow, storeRow } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { reason } from '../../kit/page/dialogs';
import { renamed, type Visit } from '../../kit/programme/programme';
import { asVisits } from '../../kit/programme/visits';
import { typeNamed } from '../../kit/report/type';
import { transaction } from '../../platform/database';
import { online } from '../../platform/network';
import { store } from '../../platform/store';
import type { Posted } from './sections';
import { register, registerQuietly } from './server';

const START = 'setDatosGeneralesCalendario';

/** What the server calls the values of a programmed visit, and the columns that keep them on the phone. */
const names = {
  foto_llegada: 'foto_entrada',
  orden_servicio: 'orden_servicio',
  nombre_contacto: 'nombre_contacto',
  rfc: 'rfc_cliente',
  telefono_contacto: 'telefono_contacto',
  correo_contacto: 'correo_contacto',
  marca: 'marca',
  tipo_motor: 'tipo_motor',
  marca_motor: 'marca_motor',
  modelo: 'marca',
  serie: 'serie',
  aditamentos: 'aditamentos',
  id_visita: 'id_visita',
  modelo_motor: 'modelo',
  no_contrato: 'no_contrato',
  no_activo: 'no_activo',
  tipo_servicio: 'tipo_visita',
};

/** What is known of a forklift. */
export const lift = ['marca', 'tipo_motor', 'marca_motor', 'modelo', 'serie', 'aditamentos'];

/** The forklift as one text; "0" stands where nothing is known. */
export const forklift = (visit: Visit) => lift.map((part) => visit[part] || '0').join('/+/');

async function formOf(report: number, tipoCedula: string, visit: Visit) {
  const arrival = await readRow(cedulas_general, report, [
    'fecha_entrada',
    'geolocalizacion_entrada',
    'id_cliente',
    'nombre_cliente',
  ]);
  const [{ fecha_entrada = '', ...started } = {}] = asVisits(arrival);
  return {
    id_usuario: store.read('id_usuario'),
    nombre_usuario: workerName(),
    fecha_entrada,
    horario_programado: fecha_entrada,
    ...started,
    tipoCedula,
    datos_cliente: forklift(visit),
    estatus: '0',
    ...renamed(visit, names),
  };
}

/** The reports that the server has been told of, or is just now: told twice, it would have two. */
const told = new Set<number>();

/** Starts a programmed visit's report on the server. Answers with its number there, which the report keeps from then on. */
export async function registerVisit(
  report: number,
  tipoCedula: string,
  visit: Visit,
  ask = register,
): Promise<string | undefined> {
  if (told.has(report)) return;
  told.add(report);
  let cedulaResponse: string | undefined;
  try {
    cedulaResponse = await ask(START, await formOf(report, tipoCedula, visit));
  } finally {
    if (!cedulaResponse) told.delete(report);
  }
  if (!cedulaResponse) return;
  await keepNumber(report, cedulaResponse);
  return cedulaResponse;
}

/** It stands in the detail row, or as long as the report has no type with what is known of the visit. */
const keepNumber = (report: number, cedulaResponse: string) =>
  transaction(async (tx) => {
    const master = await readRow(cedulas_general, report, ['tipo_cedula'], {}, tx);
    const type = typeNamed(master?.tipo_cedula);
    if (type) return storeRow(tx, type.tables[0], report, { cedulaResponse });
    const visita = sql<string>`json_set(${llegadas.visita}, '$.cedulaResponse', ${cedulaResponse})`;
    return tx.update(llegadas).set({ visita }).where(eq(llegadas.id_cedula, report));
  });

/** What a report's rows tell of its visit. */
async function visitOf(report: number, tables: Table[]): Promise<Visit> {
  const columns = new Set(['nombre_cliente', 'numero_serie', ...Object.values(names)]);
  const rows = tables.map((table) =>
    readRow(table, report, [...columns].filter((column) => column in getTableColumns(table)) as never[]),
  );
  const visit: Visit = Object.assign({}, ...asVisits(await Promise.all(rows)));
  return { ...visit, serie: visit.serie ?? visit.numero_serie ?? '' };
}

/** A visit that began without a network gets its number once there is one, and its stored sections follow. */
export async function registerLater(
  report: number,
  tipoCedula: string,
  tables: [Table, ...Table[]],
  sections: Posted[],
) {
  if (!online()) return;
  try {
    const visit = await visitOf(report, tables);
    const number = await registerVisit(report, tipoCedula, visit, registerQuietly);
    if (!number) return;
    for (const section of sections) await section.follow(report, number, visit.nombre_cliente ?? '');
  } catch (error) {
    console.warn(reason(error));
  }
}
