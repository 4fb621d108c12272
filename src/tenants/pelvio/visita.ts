/*
 * Takes a site visit from arrival to exit. The arrival operation refuses to go on without a photo
 * and a name, then starts a report together with its first row of site data. The tour leads
 * through general data, checklist and closing, and the closing hands over to the exit page. One
 * block of general fields serves both the first section and the summary in the closing, so a field
 * added there appears in both.
 */
import { mdiAccount, mdiClipboardCheck, mdiSignatureFreehand } from '@mdi/js';
import { addRow } from '../../kit/data/rows';
import { day, fields, inputs, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, closingPosition } from '../../kit/inputs/place';
import { answers } from '../../kit/lists/answers';
import { cards } from '../../kit/lists/list';
import { button, heading, tapTime } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { tabs } from '../../kit/page/tabs';
import { refuse } from '../../kit/report/checks';
import { evaluation, exitPage, finish, saveClosing, signed } from '../../kit/report/closing';
import { startReport } from '../../kit/report/start';
import { nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { formPelvio1, shownEvidence } from './checklist';
import { checks_pelvio, datos_generales_pelvio, fotos_pelvio } from './tables';

const general = fields(datos_generales_pelvio, {
  nombre_sitio: text('Nombre del Sitio:', 'nombre_sitio'),
  fecha: day('Fecha:', 'fecha'),
});
export const GuardarDatosPelvio = save(general, {
  requires: 'all',
  missing: 'Debes llenar todos los campos',
  next: nextSection,
});
export const datosgeneralesPelvio = page('Datos generales', general, button('Guardar', GuardarDatosPelvio));

/**
 * The declarations from here to the tour build on one another as the module loads: the exit page
 * takes this operation, the closing operation takes the exit page, and the closing page takes the
 * closing operation. Moving one above what it uses would fail on loading.
 */
export const terminarServicioPelvio = finish(datos_generales_pelvio, 'foto_salida');
export const yamevoyPelvio = exitPage(terminarServicioPelvio);

const signature = signed(datos_generales_pelvio, 'firma_cliente');
export const guardarCierrePelvio = saveClosing(signature, 'fecha_cliente', yamevoyPelvio);
export const cierrePelvio = page(
  'Cierre con Cliente',
  closingPosition,
  tabs({
    Cliente: [answers('Datos Generales', general)],
    Recorrido: [cards(fotos_pelvio, 'Evidencias', { id: 'revisionEquipo', ...shownEvidence })],
    Cierre: [
      heading('Nombre y firma de quién recibe el servicio'),
      evaluation,
      signature,
      button('Terminar servicio', guardarCierrePelvio),
    ],
  }),
);

export const recorridoPelvio1 = page(
  'Checklist del sitio',
  tour({
    img1: section('Datos generales', datosgeneralesPelvio, mdiAccount),
    img2: section('Checklist', formPelvio1, mdiClipboardCheck),
    img3: section('Cierre', cierrePelvio, mdiSignatureFreehand),
  }),
);

/**
 * buscarClientePelvio writes this type into a new report as tipo_cedula, so both come from one
 * place.
 */
export const visita: ReportType = {
  type: 'Checklist',
  title: 'Checklist del sitio',
  list: 'cheklist',
  tables: [datos_generales_pelvio, checks_pelvio, fotos_pelvio],
  tour: recorridoPelvio1,
};

export const buscarClientePelvio: Operation = async (page) => {
  const { 'cliente-Vantu': nombre_cliente, imagenC: foto_entrada, geolocation = '' } = page.values;
  // The photo is checked first: when both are lacking, only the photo is asked for. A lacking
  // position stops nothing here, since it falls back to an empty string.
  if (!foto_entrada) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
  if (!nombre_cliente) return refuse(page, 'cliente-Vantu', 'El nombre del cliente es requerida para este proceso');
  // The typed name goes to two places: nombre_cliente of the report and nombre_sitio of the site's
  // row, which is why the general data already show it. Editing it there changes nombre_sitio
  // only, while the checklist's alerts to the office go on reading nombre_cliente.
  await startReport(
    recorridoPelvio1,
    { tipo_cedula: visita.type, id_cliente: 'N/A', nombre_cliente, geolocalizacion_entrada: geolocation },
    (tx, report) =>
      addRow(tx, datos_generales_pelvio, report, { foto_entrada, nombre_sitio: nombre_cliente, fecha: tapTime() }),
  );
};
export const yalleguePelvio = page(
  'Ya llegué',
  inputs({ 'cliente-Vantu': text('Nombre del sitio:'), imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', buscarClientePelvio),
);
