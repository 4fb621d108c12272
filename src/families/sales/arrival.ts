import { dateTime } from '../../kit/data/dates';
import { workerName } from '../../kit/data/report';
import { inputs, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued, search } from '../../kit/inputs/search';
import { button } from '../../kit/page/button';
import { ask, reason } from '../../kit/page/dialogs';
import { type AnyBlock, type Operation, type Page, page } from '../../kit/page/page';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';
import { ofFirm, ownLists } from './firm';

/** The downloaded customers of the seller's firm. */
export const customerLists = () => ownLists('Clientes_desc', 'Clientes');
const customers = () => catalogued(ofFirm('Clientes_desc'), ofFirm('Clientes'), 'IdCte');

/** Whom a customer's record names, by the columns that hold a contact; nobody while the lists have not arrived. */
export async function contactOf(id_cliente: string): Promise<Record<string, unknown>> {
  const { NombreContacto, Telefono, Correo } =
    (await customers()
      .record({ id: id_cliente })
      .catch(() => {})) ?? {};
  return { nombre_cliente: NombreContacto, telefono: Telefono, correo: Correo };
}

/** The customer who stands for work at no customer's site: there is nothing to photograph. */
const NOWHERE = 'PROYECTO SALES';
const somewhere = ({ nombre_cliente }: Record<string, string>) => nombre_cliente !== NOWHERE;

/** Tells the server that a seller has arrived, and when. It need not answer. */
const announce = (path: string, id_cliente: string, nombre_cliente: string, fecha_envio: string) => {
  const nombre_usuario = workerName();
  const arrival = { id_usario: store.read('id_usuario'), nombre_usuario, id_cliente, nombre_cliente };
  const datos_v = JSON.stringify([{ ...arrival, fecha_envio }]);
  post('main', path, { datos_v }).catch((error) => console.warn(reason(error)));
};

/** Starts a report, whose type is chosen next. A seller whose customer is in no list can start all the same. */
export const startSale =
  (path: string, menu: Page): Operation =>
  async ({ values }) => {
    const { id_cliente = '', nombre_cliente = '', geolocation = '' } = values;
    const imagenC = somewhere(values) ? (values.imagenC ?? '') : 'SALES';
    const lacking = [!id_cliente && 'el cliente', !imagenC && 'la fotografía'].filter(Boolean).join(' y ');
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
      { ...values, imagenC },
    );
    announce(path, id_cliente, nombre_cliente, arrived);
  };

export const arrival = (start: Operation, ...more: AnyBlock[]): Page =>
  page(
    'Ya llegué',
    refreshed,
    search('autocomplete-dropdown-ajax', 'Cliente:', {
      entries: async () => (customerLists().length ? customers().entries() : []),
      record: (entry) => customers().record(entry),
      fills: {
        'autocomplete-dropdown-ajax': 'Nombre',
        id_cliente: 'IdCte',
        nombre_cliente: 'Nombre',
        NombreComercial: 'NombreComercial',
        NombreContacto: 'NombreContacto',
        Telefono: 'Telefono',
        Correo: 'Correo',
      },
      placeholder: 'Seleccionar Cliente...',
      numbered: true,
    }),
    ...more,
    inputs({ imagenC: when(somewhere, photo('Fotografía de llegada:')) }),
    arrivalPosition,
    button('Ya llegué', start),
  );
