import { known } from '../../kit/answers';
import { button } from '../../kit/button';
import { date, dateTime } from '../../kit/dates';
import { say } from '../../kit/dialogs';
import { inputs } from '../../kit/fields';
import { type AnyBlock, type Operation, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { arrivalPosition } from '../../kit/place';
import { named } from '../../kit/programme';
import { workerName } from '../../kit/report';
import { replace } from '../../kit/router';
import { addRow } from '../../kit/rows';
import { startReport } from '../../kit/start';
import { asTheyAre } from '../../kit/text';
import { getJSON, whenArrived } from '../../platform/catalogues';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';
import { log, supplies } from './bitacora';
import { datos_generales_Wrenlo, insumos } from './tables';

const site = ['ubicacion', 'nombre_sitio', 'supervisor_marvisto', 'no_empleados'];

/** A worker serves one site, which their role names. */
const workersSite: AnyBlock = {
  open: (page) => whenArrived(page.reload, page.signal),
  async load(page) {
    const sites = await getJSON<Record<string, unknown>[]>('Datos_Sitio_Wrenlo').catch(() => []);
    const { clave_sitio: ubicacion, ...own } =
      sites.findLast(({ clave_sitio }) => clave_sitio === store.read('rol')) ?? {};
    for (const name of site) page.show(name, { ubicacion, ...own }[name]);
  },
  draw: ({ values }) =>
    known(values, { Sitio: 'nombre_sitio', Ubicación: 'ubicacion', 'Supervisor de marvisto': 'supervisor_marvisto' }),
};

/** Tells the office that somebody has arrived. The visit goes on without an answer. */
const announce = (nombre_cliente: string) => {
  const notice = {
    id_usario: store.read('id_usuario'),
    nombre_usuario: workerName(),
    id_cliente: 'N/A',
    nombre_cliente,
    fecha_envio: dateTime(),
  };
  post('main', '/ZRT2/app/guardardatosVentaWN.php', { datos_v: JSON.stringify([notice]) }).catch(() => {});
};

export const buscarClienteWrenlo: Operation = async ({ values }) => {
  const { imagenC: foto_entrada, nombre_sitio = '', geolocation = '' } = values;
  if (!foto_entrada) return say('warning', 'La fotografía es requerida para este proceso', 'Falta un campo');
  await startReport(
    {
      tipo_cedula: log.type,
      id_cliente: 'N/A',
      nombre_cliente: nombre_sitio,
      geolocalizacion_entrada: geolocation,
    },
    async (tx, report) => {
      const known = named(values, asTheyAre(...site));
      const header = { ...known, foto_entrada, fecha: date(), tipo_servicio: log.type };
      await addRow(tx, datos_generales_Wrenlo, report, header);
      for (const nombre of supplies) {
        await addRow(tx, insumos, report, { nombre, cantidad: '0', unidad: 'Mililitros', Unidad_fin: 'Mililitros' });
      }
    },
  );
  announce(nombre_sitio);
  await replace(log.tour);
};

export const yallegueWrenlo = page(
  'Ya llegué',
  workersSite,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', buscarClienteWrenlo),
);
