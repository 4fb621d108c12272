import { eq, sql } from 'drizzle-orm';
import { cedulas_general, llegadas, workerName } from '../../kit/data/report';
import { readRow, storeRow } from '../../kit/data/rows';
import { asTexts } from '../../kit/data/text';
import { renamed, type Visit } from '../../kit/programme/programme';
import { visitOf } from '../../kit/report/start';
import { typeNamed } from '../../kit/report/type';
import { type Transaction, transaction } from '../../platform/database';
import { store } from '../../platform/store';
import type { Posted } from './sections';
import { known, register, tell } from './server';

/*
 * The server shows a report that is still being filled. What it lacks of one it gets here: its number there, its type, and what
 * was saved before it had these.
 */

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

/** A whole report, as the server takes one that it has not heard of. */
async function started(report: number, tipoCedula: string, visit: Visit) {
  const columns = ['fecha_entrada', 'geolocalizacion_entrada', 'id_cliente', 'nombre_cliente', 'tipo_cedula'] as const;
  const [{ fecha_entrada = '', tipo_cedula = '', ...arrival } = {}] = asTexts(
    await readRow(cedulas_general, report, columns),
  );
  const type = typeNamed(tipo_cedula);
  const photographed = type && (await readRow(type.tables[0], report, ['foto_entrada'] as never[]));
  return {
    id_usuario: store.read('id_usuario'),
    nombre_usuario: workerName(),
    fecha_entrada,
    horario_programado: fecha_entrada,
    ...arrival,
    tipoCedula,
    datos_cliente: forklift(visit),
    estatus: '0',
    ...renamed({ ...visit, ...photographed }, names),
  };
}

/** The type alone, of a report that has its number. */
const typed = (tipoDeCedula: string, visit: Visit, id_cedula: string) => ({
  ...renamed(visit, {
    nombreCliente: 'nombre_cliente',
    fotoLlegada: 'foto_entrada',
    rfc: 'rfc_cliente',
    nombreContacto: 'nombre_contacto',
    telefono: 'telefono_contacto',
    email: 'correo_contacto',
    tipoServicio: 'tipo_visita',
    ordenServicio: 'orden_servicio',
    nombreClienteTXN: 'nombre_cliente',
    idClienteTXN: 'id_cliente',
  }),
  datosCliente: forklift(visit),
  tipoDeCedula,
  id_cedula,
});

/** What the server lacks stands with what is known of the visit. */
const note = (tx: Transaction, report: number, news: Visit) =>
  tx
    .update(llegadas)
    .set({ visita: sql<string>`json_patch(${llegadas.visita}, ${JSON.stringify(news)})` })
    .where(eq(llegadas.id_cedula, report));

/** It has not heard of the type that was just chosen. */
export const untold = (tx: Transaction, report: number) => note(tx, report, { sin_tipo: '1' });

/** The number stands in the detail row, too, once the report has one. */
const keepNumber = (report: number, cedulaResponse: string, news: Visit) =>
  transaction(async (tx) => {
    const master = await readRow(cedulas_general, report, ['tipo_cedula'], {}, tx);
    const type = typeNamed(master?.tipo_cedula);
    if (type) await storeRow(tx, type.tables[0], report, { cedulaResponse });
    await note(tx, report, { cedulaResponse, ...news });
  });

async function tellOf(report: number, type: string | undefined, sections: Posted[]): Promise<string> {
  const visit = await visitOf(report);
  let { idCedulaServer: number, cliente } = await known(report);
  if (!number) {
    number = await register('setDatosGeneralesCalendario', await started(report, type ?? 'Sin tipo', visit));
    const news = { sin_tipo: type ? '' : '1', seccion: sections.length ? '0' : '' };
    await keepNumber(report, number, news);
    // What is saved from now on is told as it is saved.
    const lineas = (await Promise.all(sections.map((section) => section.lines(report)))).join();
    await transaction((tx) => note(tx, report, { lineas }));
    Object.assign(visit, news, { lineas });
  } else if (type && visit.sin_tipo) {
    await tell('product', 'setTipoCedulaInicio', typed(type, visit, number));
    await transaction((tx) => note(tx, report, { sin_tipo: '' }));
  }
  // What was saved without a number follows, line by line: a weak network may stop it between two.
  if (visit.seccion) {
    const lines = visit.lineas?.split(',').map(Number) ?? [];
    const reached = (seccion: number, linea = 0) =>
      transaction((tx) => note(tx, report, { seccion: String(seccion), linea: String(linea) }));
    let line = Number(visit.linea ?? 0);
    for (let next = Number(visit.seccion); next < sections.length; line = 0) {
      for await (const _ of sections[next]!.follow(report, number, cliente, line, lines[next]))
        await reached(next, ++line);
      await reached(++next);
    }
  }
  return number;
}

const underWay = new Map<number, Promise<string>>();

/**
 * Tells the server what it lacks of a report. Answers with the report's number there. Who asks meanwhile comes after: told twice at
 * once, the server would have two, and the last one may not know of a type that was chosen since.
 */
export function catchUp(report: number, type?: string, sections: Posted[] = []): Promise<string> {
  const rest = () => tellOf(report, type, sections);
  const told = underWay.get(report)?.then(rest) ?? rest();
  underWay.set(report, told);
  const end = () => underWay.get(report) === told && underWay.delete(report);
  told.then(end, end);
  return told;
}
