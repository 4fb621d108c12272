import { inputs } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { sheet } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { forget, named, remember, remembered, type Visit } from '../../kit/programme/programme';
import { startReport } from '../../kit/report/start';
import { store } from '../../platform/store';
import { begin, lacking, types } from './beginning';
import { registerVisit } from './registration';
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
  if (!store.read('IdCedula')) {
    const arrival = {
      id_cliente: visit.id_cliente ?? '',
      nombre_cliente: `${visit.orden_servicio} | ${visit.nombre_cliente}`,
      geolocalizacion_entrada: geolocation,
      tipo_cedula: type?.type,
    };
    await startReport(arrival, type && begin(type, visit, true));
  }
  const report = Number(store.read('IdCedula'));
  const cedulaResponse = await registerVisit(report, type ? visit.tipo! : 'Sin tipo', type?.tables[0], visit);
  if (!cedulaResponse) return;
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
