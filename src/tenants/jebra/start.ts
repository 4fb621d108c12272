/*
 * Starts a visit: the worker picks or types a customer, the report is opened with what is known of
 * that customer, and a menu then asks which kind of report it will be. The choice gives the report
 * its type, adds the rows that later pages fill, and opens the tour. Which customer lists are used
 * depends on the branch in the worker's role, read from the store at each call.
 */
import { servicioTXN } from '../../families/service/tables';
import { addRow } from '../../kit/data/rows';
import type { Row, Table } from '../../kit/data/table';
import { asTheyAre } from '../../kit/data/text';
import { inputs, shown, when } from '../../kit/entries/fields';
import { BY_NAME, customerSearch } from '../../kit/inputs/customer';
import { arrivalPosition } from '../../kit/inputs/place';
import { catalogued } from '../../kit/inputs/search';
import { button } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { renamed, type Visit } from '../../kit/programme/programme';
import { refreshed } from '../../kit/report/refreshes';
import { giveType, startReport, typeMenu } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { store } from '../../platform/store';
import { checklist } from './checklist';
import { checklistJebra, visitaJebra } from './tables';
import { visita } from './visita';

/** The customers of the worker's branch, which the role names after its "-". */
const branches: Record<string, string> = { CA: 'Sorvana_CA', CE: 'Sorvana' };
/**
 * A role ending in '-CA' gives 'Sorvana_CA'. A role without '-' or with another ending gives
 * undefined, which the callers must check before building a list name.
 */
const branch = () => branches[store.read('rol').split('-')[1] ?? ''];
export const customerLists = () => (branch() ? [`Clientes_desc_${branch()}`, `Clientes_${branch()}`] : []);
const customers = () => catalogued(`Clientes_desc_${branch()}`, `Clientes_${branch()}`, 'IdCte');

/** Gives the report its type, and the rows that its closing and its general data fill. */
const generate =
  <T extends Table>(type: ReportType, own: T, known: (visit: Visit) => Partial<Row<T>>): Operation =>
  async ({ report }) => {
    // Both rows are added through the same `tx`. `known` here is the function passed to
    // `generate`, not the labels of the same name further down.
    const hasType = await giveType(report, type, async (tx, _, visit) => {
      const { nombre_cliente, NombreContacto, Telefono, Correo } = visit;
      const contact = { nombre_contacto: NombreContacto, telefono_contacto: Telefono, correo_contacto: Correo };
      await addRow(tx, servicioTXN, report, { nombre_cliente, ...contact });
      await addRow(tx, own, report, known(visit));
    });
    // The tour opens only if the report did get its type.
    if (hasType) await go(type.tour, {}, { report });
  };
/**
 * The customer's name and contact are filled in beforehand, so the technician finds them in the
 * general data.
 */
export const generarVisitaJebra = generate(visita, visitaJebra, ({ nombre_cliente, NombreContacto }) => ({
  servicio_a: nombre_cliente,
  contacto: NombreContacto,
}));
export const generarChecklistJebra = generate(checklist, checklistJebra, ({ nombre_cliente }) => ({
  tienda: nombre_cliente,
}));
export const menuJebra = typeMenu(
  '¿Qué vas a realizar?',
  button('Visita', generarVisitaJebra),
  button('Checklist', generarChecklistJebra),
);

/**
 * The id of the search field is also the key under which the chosen or typed name is read from
 * `page.values`.
 */
const SEARCH = 'autocomplete-dropdown-ajax';
/** What is known of a customer, as the worker reads it. */
const known = {
  NombreComercial: 'Nombre comercial:',
  NombreContacto: 'Contacto:',
  Telefono: 'Teléfono:',
  Correo: 'Correo:',
  Estatus: 'Estatus:',
};

const visited = customerSearch(SEARCH, 'Cliente:', {
  // Without a branch the list is empty, so no catalogue with 'undefined' in its name is asked for.
  entries: async () => (branch() ? customers().entries() : []),
  record: (...chosen) => customers().record(...chosen),
  fills: { [SEARCH]: 'Nombre', id_cliente: 'IdCliente', ...asTheyAre(...Object.keys(known)) },
  placeholder: 'Seleccionar Cliente...',
  unlisted: BY_NAME,
});

/** A customer who is in no list is visited under the name that was typed, if any. */
export const buscarClienteJebra: Operation = async (page) => {
  // Stops before anything is started when the search says that the customer is not meant.
  if (!(await visited.isMeant(page))) return;
  // The defaults cover a customer typed by hand, who has no `id_cliente`. `nombre_cliente` goes
  // into both records below, since the menu's operations read it from the visit.
  const { [SEARCH]: nombre_cliente = '', id_cliente = '', geolocation = '', ...customer } = page.values;
  await startReport(
    menuJebra,
    { id_cliente, nombre_cliente, geolocalizacion_entrada: geolocation },
    { ...renamed(customer, asTheyAre(...Object.keys(known))), nombre_cliente },
  );
};
/**
 * Each known detail shows only when it has a value, so a customer without a telephone leaves no
 * empty label.
 */
export const yallegueJebra = page(
  'Ya llegué',
  refreshed,
  visited,
  inputs(
    Object.fromEntries(
      Object.entries(known).map(([id, label]) => [id, when((values) => Boolean(values[id]), shown(label))]),
    ),
  ),
  arrivalPosition,
  button('Ya llegué', buscarClienteJebra),
);
