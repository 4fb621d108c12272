import { dateTime } from '../../kit/data/dates';
import { workerName } from '../../kit/data/report';
import { asRead } from '../../kit/data/text';
import { inputs, when } from '../../kit/entries/fields';
import { BY_NAME, customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { button } from '../../kit/page/button';
import { ask, reason } from '../../kit/page/dialogs';
import { type AnyBlock, type Operation, type Page, page } from '../../kit/page/page';
import { refreshed } from '../../kit/report/refreshes';
import { startReport, visitOf } from '../../kit/report/start';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';
import { ofFirm, ownLists } from './firm';

/** The downloaded customers of the seller's firm. */
export const customerLists = () => ownLists('Clientes_desc', 'Clientes');
const customers = () => catalogued(ofFirm('Clientes_desc'), ofFirm('Clientes'), 'IdCte');

/** Whom the visited customer's record names, by the columns that hold a contact. */
export async function contactOf(report: number): Promise<Record<string, unknown>> {
  const { NombreContacto, Telefono, Correo } = await visitOf(report);
  return { nombre_cliente: NombreContacto, telefono: Telefono, correo: Correo };
}

const SEARCH = 'autocomplete-dropdown-ajax';

const visited = customerSearch(SEARCH, 'Cliente:', {
  entries: async () => (customerLists().length ? customers().entries() : []),
  record: (...chosen) => customers().record(...chosen),
  idKey: 'IdCte',
  fills: {
    [SEARCH]: 'Nombre',
    id_cliente: 'IdCte',
    nombre_cliente: 'Nombre',
    NombreComercial: 'NombreComercial',
    NombreContacto: 'NombreContacto',
    Telefono: 'Telefono',
    Correo: 'Correo',
  },
  placeholder: 'Seleccionar Cliente...',
  numbered: true,
  unlisted: BY_NAME,
  besides: ['numero_ticket'],
});

/** The customer who stands for work at no customer's site: there is nothing to photograph. */
const NOWHERE = 'PROYECTO SALES';
/** What the servers get in the photo's place. */
const NO_PHOTO = 'SALES';
/** The photo of an arrival as the worker sees it. */
export const photographed = (photo: string) => (photo === NO_PHOTO ? '' : photo);
/** Whom the visit is to, also as long as the phone has no record of them. */
const nameIn = (values: Record<string, string>) => values.nombre_cliente || values[SEARCH] || '';
const somewhere = (values: Record<string, string>) => asRead(nameIn(values)) !== NOWHERE;

/** Tells the server that a seller has arrived, and when. It need not answer. */
const announce = (path: string, id_cliente: string, nombre_cliente: string, fecha_envio: string) => {
  const nombre_usuario = workerName();
  const arrival = { id_usario: store.read('id_usuario'), nombre_usuario, id_cliente, nombre_cliente };
  const datos_v = JSON.stringify([{ ...arrival, fecha_envio }]);
  post('main', path, { datos_v }).catch((error) => console.warn(reason(error)));
};

/** Starts a report, whose type is chosen next. A customer who is in no list is visited by name, and a seller can start without any. */
export const startSale =
  (path: string, menu: Page): Operation =>
  async (page) => {
    if (!(await visited.isMeant(page))) return;
    const { values } = page;
    const { id_cliente = '', geolocation = '' } = values;
    const nombre_cliente = nameIn(values);
    const imagenC = somewhere(values) ? (values.imagenC ?? '') : NO_PHOTO;
    const lacking = [!nombre_cliente && 'el cliente', !imagenC && 'la fotografía'].filter(Boolean).join(' y ');
    if (lacking && !(await ask(`Falta ${lacking}. ¿Quieres iniciar la visita así?`, 'Aviso', 'Iniciar'))) return;
    const arrived = dateTime();
    await startReport(
      menu,
      {
        id_cliente,
        nombre_cliente,
        fecha_entrada: arrived,
        horario_programado: arrived,
        geolocalizacion_entrada: geolocation,
      },
      { ...values, nombre_cliente, imagenC },
    );
    announce(path, id_cliente, nombre_cliente, arrived);
  };

export const arrival = (start: Operation, ...more: AnyBlock[]): Page =>
  page(
    'Ya llegué',
    refreshed,
    visited,
    ...more,
    inputs({ imagenC: when(somewhere, photo('Fotografía de llegada:')) }),
    arrivalPosition,
    button('Ya llegué', start),
  );
