/*
 * Shows the arrival page and starts one of the two reports from it. Picking a customer fills the
 * number, the name and a ready data sheet into the page values; the photo and the position join
 * them there. The button pressed decides which report type generate was called with, and that type
 * supplies the tour and the kind of report.
 */
import { addRow } from '../../kit/data/rows';
import { inputs } from '../../kit/entries/fields';
import { customerSearch } from '../../kit/inputs/customer';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition } from '../../kit/inputs/place';
import { button, heading, ways } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { type Customer, customers, sheetOf } from './customers';
import { logistica } from './logistica';
import { servicioTecnico } from './servicio';
import { logistica_quenmorsL } from './tables';

/** Starts a report, whose data sheet begins with all that is known of the customer: that may be number and name. */
const generate =
  ({ type, tour }: ReportType): Operation =>
  async (page) => {
    // The arrival photo has the id imagenC on the page but is stored as foto_entrada. The position
    // may be missing: it becomes an empty text and does not stop the start.
    const { id_cliente = '', nombre_cliente = '', reglas1, imagenC: foto_entrada, geolocation = '' } = page.values;
    // The customer is checked before the photo, and the first refusal ends the operation, so
    // nothing is stored until both are there.
    if (!nombre_cliente) return refuse(page, 'autocomplete-dropdown-ajax', 'Selecciona un cliente de la lista');
    if (!foto_entrada) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
    // The search leaves the full sheet in reglas1 as JSON text. Without it the sheet is built from
    // the number and the name alone, which is enough to begin.
    const sheet = reglas1 ? JSON.parse(reglas1) : sheetOf({ CardCode: id_cliente, CardName: nombre_cliente });
    // The sheet row is added through the tx that startReport hands over, with the report it
    // belongs to. The photo comes after the spread, so it wins over a value of the same name in
    // the sheet.
    await startReport(
      tour,
      { tipo_cedula: type, id_cliente, nombre_cliente, geolocalizacion_entrada: geolocation },
      (tx, report) => addRow(tx, logistica_quenmorsL, report, { ...sheet, foto_entrada }),
    );
  };
export const generarQuenmorsLLogistica = generate(logistica);
export const generarQuenmorsServicioTecnico = generate(servicioTecnico);

export const yallegueQuenmorsL = page(
  'Ya llegué',
  refreshed,
  customerSearch('autocomplete-dropdown-ajax', 'Cliente:', {
    ...customers,
    // Wraps the record lookup of the customers to add the sheet, which fills then copies into
    // reglas1. If no customer is found, undefined is passed on unchanged and no sheet is built.
    async record(...chosen) {
      const customer = (await customers.record(...chosen)) as Customer | undefined;
      return customer && { ...customer, sheet: sheetOf(customer) };
    },
    fills: { id_cliente: 'CardCode', nombre_cliente: 'CardName', reglas1: 'sheet' },
  }),
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  ways(
    heading('¿Qué vas a realizar?'),
    button('Logística', generarQuenmorsLLogistica),
    button('Servicio técnico', generarQuenmorsServicioTecnico),
  ),
);
