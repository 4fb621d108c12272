/*
 * Shows a worker their site and starts the washing log when they arrive. The site is found by
 * comparing the stored role with the list of sites, once for drawing the page and again when the
 * button is tapped. The operation wants a photo, asks before it goes on without the list, and
 * creates the report with its general row and its supplies. Only then is the office told, and
 * nobody waits for that.
 */
import { html, nothing } from 'lit-html';
import { date } from '../../kit/data/dates';
import { workerName } from '../../kit/data/report';
import { addRow } from '../../kit/data/rows';
import { textsIn } from '../../kit/data/text';
import { inputs } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { facts } from '../../kit/lists/answers';
import { button, tapTime } from '../../kit/page/button';
import { ask } from '../../kit/page/dialogs';
import { takesLists } from '../../kit/page/from-lists';
import { type Block, type Operation, page } from '../../kit/page/page';
import { refuse } from '../../kit/report/checks';
import { startReport } from '../../kit/report/start';
import { online } from '../../platform/network';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';
import { log } from './bitacora';
import { datos_generales_Wrenlo, insumos } from './tables';

/**
 * A row of the list, all as text. clave_sitio is what the role is compared with, and it is stored
 * in the log as ubicacion.
 */
interface Site {
  clave_sitio: string;
  nombre_sitio: string;
  supervisor_marvisto: string;
  no_empleados: string;
}

/** A worker serves one site, which their role names, or none. Nobody knows it as long as the list is on its way. */
async function workersSite(): Promise<Partial<Site> | undefined> {
  // Two kinds of nothing must stay apart: undefined means that the list could not be read, an
  // empty object that it was read and has no site for this role. If several rows have the same
  // key, the last one counts.
  const sites = await textsIn<keyof Site>('Datos_Sitio_Wrenlo').catch(() => undefined);
  return sites && (sites.findLast(({ clave_sitio }) => clave_sitio === store.read('rol')) ?? {});
}

const shownSite: Block<Partial<Site> | undefined> = {
  open: takesLists,
  load: workersSite,
  // The missing list is told to the worker, but a worker without a site sees nothing, since there
  // is nothing to wait for.
  draw(_, site) {
    if (!site) return html`<p class="none">La lista de sitios todavía no ha llegado</p>`;
    if (!site.clave_sitio) return nothing;
    return facts([
      ['Sitio', site.nombre_sitio ?? '', 'nombre_sitio'],
      ['Ubicación', site.clave_sitio, 'ubicacion'],
      ['Supervisor de marvisto', site.supervisor_marvisto ?? '', 'supervisor_marvisto'],
    ]);
  },
};

/** Tells the office that somebody has arrived. The visit goes on without an answer. */
const announce = (nombre_cliente: string) => {
  const notice = {
    id_usario: store.read('id_usuario'),
    nombre_usuario: workerName(),
    id_cliente: 'N/A',
    nombre_cliente,
    fecha_envio: tapTime(),
  };
  // The empty catch keeps a failed request from ending as an unhandled rejection. The notice is
  // not tried again here.
  post('main', '/ZRT2/app/guardardatosVentaWN.php', { datos_v: JSON.stringify([notice]) }).catch(() => {});
};

/** What is measured at the beginning of a visit and at its end. */
const supplies = ['Shampoo', 'Abrillantador', 'Desengrasante'];

const UNKNOWN = 'La lista de sitios todavía se está descargando. Si empiezas ahora, la bitácora se queda sin sitio.';

export const buscarClienteWrenlo: Operation = async (page) => {
  const { imagenC: foto_entrada, geolocation = '' } = page.values;
  if (!foto_entrada) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
  // The question comes only with a network and without the list. Offline the log starts at once,
  // with its site fields empty if the list is missing. Declining ends here, before anything is
  // stored.
  if (online() && !(await workersSite()) && !(await ask(UNKNOWN, 'Aviso', 'Empezar sin sitio'))) return;
  // It may have arrived while the worker was asked.
  const {
    clave_sitio = '',
    nombre_sitio = '',
    supervisor_marvisto = '',
    no_empleados = '',
  } = (await workersSite()) ?? {};
  await startReport(
    log.tour,
    {
      tipo_cedula: log.type,
      id_cliente: 'N/A',
      nombre_cliente: nombre_sitio,
      geolocalizacion_entrada: geolocation,
    },
    async (tx, report) => {
      // The site's data are copied, and the log's pages read them from this row and not from the
      // list. no_empleados decides there whether an operator is asked for.
      await addRow(tx, datos_generales_Wrenlo, report, {
        foto_entrada,
        ubicacion: clave_sitio,
        fecha: date(),
        nombre_sitio,
        supervisor_marvisto,
        no_empleados,
        tipo_servicio: log.type,
      });
      // These are the rows the supply pages draw. The quantity 0 leaves the first supply section
      // unfinished until something is measured, and fin stays unset for the end of the visit.
      for (const nombre of supplies) await addRow(tx, insumos, report, { nombre, cantidad: 0, unidad: 'Mililitros' });
    },
  );
  // Reached only once startReport has succeeded, so a start that fails is not announced. Without a
  // site the name is empty.
  announce(nombre_sitio);
};

export const yallegueWrenlo = page(
  'Ya llegué',
  shownSite,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', buscarClienteWrenlo),
);
