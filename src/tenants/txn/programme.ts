import { and, eq, sql } from 'drizzle-orm';
import { nothing } from 'lit-html';
import { cedulas_general, isOpen, llegadas } from '../../kit/data/report';
import { meant } from '../../kit/data/text';
import { inputs } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, placeAtTheDoor } from '../../kit/inputs/place';
import { facts } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { note } from '../../kit/page/dialogs';
import { type Block, type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { renamed, type Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { type Begin, beginReport } from '../../kit/report/start';
import { typeNamed } from '../../kit/report/type';
import { db } from '../../platform/database';
import { BEGUN, begin, goesOn, lacking, types } from './beginning';
import { catchUp } from './registration';
import { aloud } from './server';
import { menuTXN } from './start';

/** The worker's open report of a programmed visit: without a network a visit begins all the same, and may be started again. */
async function begun(visit: Visit) {
  const same = ['id_visita', 'orden_servicio', 'nombre_cliente'].map((name) =>
    eq(sql`json_extract(${llegadas.visita}, ${`$.${name}`})`, visit[name] ?? ''),
  );
  const [open] = await db
    .select({ id_cedula: cedulas_general.id_cedula, tipo_cedula: cedulas_general.tipo_cedula })
    .from(cedulas_general)
    .innerJoin(llegadas, eq(llegadas.id_cedula, cedulas_general.id_cedula))
    .where(and(isOpen(), ...same));
  return open;
}

/** Its tour tells the server of it as soon as there is a network. */
const goOn = ({ id_cedula: report, tipo_cedula }: NonNullable<Awaited<ReturnType<typeof begun>>>) =>
  replace(typeNamed(tipo_cedula)?.tour ?? menuTXN, {}, { report });

/** Hands over what the programme tells of the visit, by the columns that will hold it. */
export async function startFromProgram(chosen: Visit) {
  const visit = renamed(chosen, {
    nombre_cliente: 'nombre_comercial',
    orden_servicio: 'orden_servicio',
    id_cliente: 'id_cliente',
    rfc_cliente: 'client_rfc',
    nombre_contacto: 'contact_name',
    telefono_contacto: 'contact_phone',
    correo_contacto: 'contact_mail',
    tipo_visita: 'type_Service',
    marca: 'brand',
    tipo_motor: 'motoy_type',
    marca_motor: 'motor_brand',
    modelo: 'motor_model',
    serie: 'serie',
    numero_serie: 'serie',
    aditamentos: 'aditaments',
    id_visita: 'id',
    no_contrato: 'contract_number',
    no_activo: 'active_number',
  });
  const open = await begun(visit);
  if (!open) return replace(yallegueTXN2, { ...visit, tipo: meant(chosen.tipo_servicio ?? '', Object.keys(types)) });
  note(BEGUN);
  return goOn(open);
}

/**
 * Stores the report first. When the server does not take it the worker learns that the visit has begun, and goes on with the
 * next tap. A visit of no known type goes on to the choice of one.
 */
export const iniciarClienteTXN: Operation = async (page) => {
  const { about, values, signal, reload } = page;
  const open = await begun(about);
  if (open) return goOn(open);

  const { imagenC: foto_entrada = '' } = values;
  const visit: Visit = { ...about, foto_entrada };
  const { tipo = '', id_cliente = '', nombre_cliente, orden_servicio } = visit;
  const lacks = lacking(foto_entrada, nombre_cliente);
  if (lacks) return refuse(page, ...lacks);

  // The worker may be quicker than the phone, which still looks for its place.
  const geolocalizacion_entrada = (await aloud(placeAtTheDoor(page))) ?? '';
  if (signal.aborted) return;
  const type = types[tipo];
  const arrival = {
    id_cliente,
    nombre_cliente: `${orden_servicio} | ${nombre_cliente}`,
    geolocalizacion_entrada,
    tipo_cedula: type?.type,
  };
  const known = type ? about : visit;
  const first: Begin | undefined = type && ((tx, report) => begin(tx, report, type, visit, true));
  const report = await beginReport(arrival, known, first, type ? undefined : menuTXN);
  const isTaken = await aloud(catchUp(report, type && tipo));
  // Who did not wait for the answer works on another report by now.
  if (signal.aborted) return;
  return isTaken || !type ? replace(type?.tour ?? menuTXN, {}, { report }) : reload();
};

const hasBegun: Block<Awaited<ReturnType<typeof begun>>> = {
  load: ({ about }) => begun(about),
  draw: (page, open) => (open ? goesOn('Ya llegué').draw(page, undefined) : nothing),
};

export const yallegueTXN2 = page(
  'Ya llegué',
  {
    draw: ({ about: { orden_servicio = '', nombre_cliente = '' } }) =>
      facts([
        ['Orden de servicio', orden_servicio],
        ['Cliente', nombre_cliente],
      ]),
  },
  hasBegun,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', iniciarClienteTXN),
);
