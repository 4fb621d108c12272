import { sheet } from '../../kit/answers';
import { button } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { say } from '../../kit/dialogs';
import { inputs } from '../../kit/fields';
import { type Operation, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { arrivalPosition } from '../../kit/place';
import { forget, named, remember, remembered, type Visit } from '../../kit/programme';
import { workerName } from '../../kit/report';
import { replace } from '../../kit/router';
import { storeRow } from '../../kit/rows';
import { startReport } from '../../kit/start';
import { transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { begin, forklift, lacking, types } from './beginning';
import { register } from './server';
import { menuTXN } from './start';

/** Keeps what the programme tells of the visit, by the columns, and forgets the last report: this one is not started yet. */
export function startFromProgram(visit: Visit) {
  const known = named(visit, {
    tipo: 'tipo_servicio',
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
  store.forget('IdCedula');
  remember(known);
  return replace(yallegueTXN2);
}

/**
 * Stores the report first. While the server does not take it the worker stays here, and the next tap tells of the same
 * report. A visit of no known type goes on to the choice of one.
 */
export const iniciarClienteTXN: Operation = async ({ values: { imagenC, geolocation = '' }, signal }) => {
  const visit: Visit = { ...remembered(), foto_entrada: imagenC ?? '' };
  const lacks = lacking(imagenC, visit.nombre_cliente);
  if (lacks) return say('warning', lacks, 'Falta un campo');

  const type = types[visit.tipo ?? ''];
  const nombre_cliente = `${visit.orden_servicio} | ${visit.nombre_cliente}`;
  const { id_cliente = '' } = visit;
  if (!store.read('IdCedula')) {
    const arrival = { id_cliente, nombre_cliente, geolocalizacion_entrada: geolocation, tipo_cedula: type?.type };
    await startReport(arrival, type && begin(type, visit));
  }
  const report = Number(store.read('IdCedula'));

  const now = dateTime();
  const cedulaResponse = await register('setDatosGeneralesCalendario', {
    id_usuario: store.read('id_usuario'),
    nombre_usuario: workerName(),
    fecha_entrada: now,
    geolocalizacion_entrada: geolocation,
    horario_programado: now,
    tipoCedula: type ? visit.tipo! : 'Sin tipo',
    nombre_cliente,
    datos_cliente: forklift(visit),
    estatus: '0',
    ...named(visit, {
      id_cliente: 'id_cliente',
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
    }),
  });
  if (!cedulaResponse) return;
  if (type) await transaction((tx) => storeRow(tx, type.tables[0], report, { cedulaResponse }));
  // Who did not wait for the answer works on another report by now.
  if (signal.aborted) return;
  if (!type) {
    remember({ ...visit, cedulaResponse });
    return replace(menuTXN);
  }
  await replace(type.tour);
  forget();
};

export const yallegueTXN2 = page(
  'Ya llegué',
  {
    load: remembered,
    draw: (_, { orden_servicio = '', nombre_cliente = '' }: Visit) =>
      sheet([
        ['Orden de servicio', orden_servicio],
        ['Cliente', nombre_cliente],
      ]),
  },
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', iniciarClienteTXN),
);
