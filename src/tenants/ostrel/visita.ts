/*
 * Builds a supplier visit from arrival to departure. The arrival operation checks its inputs and
 * starts a report together with its row in datosOstrel; the tour then leads through the general
 * data, the evidence and the closing with the customer, which work on that row and on
 * evidenciaOstrel. The closing save is given the exit page, which is built around the finishing
 * operation. The constants are built from one another as the module loads, so a page has to stand
 * below the operations and blocks that it uses.
 */
import { mdiAccount, mdiCameraBurst, mdiSignatureFreehand } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import { asTheyAre, decoded } from '../../kit/data/text';
import { entry, fields, inputs, save } from '../../kit/entries/fields';
import { BY_NAME, customerSearch } from '../../kit/inputs/customer';
import { code, day, longText, noted, suggested, text } from '../../kit/inputs/inputs';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, closingPosition } from '../../kit/inputs/place';
import type { Entry } from '../../kit/inputs/search';
import { answers } from '../../kit/lists/answers';
import { cards, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { tabs } from '../../kit/page/tabs';
import { refuse } from '../../kit/report/checks';
import { evaluation, exitPage, finish, saveClosing, signed, UP_TO_THREE } from '../../kit/report/closing';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { exists, filled, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { getJSON } from '../../platform/catalogues';
import { datosOstrel, evidenciaOstrel } from './tables';

const general = fields(datosOstrel, {
  proveedor: text('Proveedor:', 'proveedor'),
  sucursal: text('Sucursal:', 'sucursal'),
  rfc: code('RFC:', 'rfc'),
  fecha: day('Fecha:', 'fecha'),
});
export const guardarDGOstrel = save(general, { requires: 'all', next: nextSection });
export const datosgeneralesOstrel = page('Datos generales', general, button('Guardar', guardarDGOstrel));

const topics = ['Acceso', 'Almacén', 'Baños', 'Cocina', 'Equipos', 'Estacionamiento', 'Exteriores', 'Limpieza'];
/** Texts are read with their escapes undone: a per cent sign must not look like one. */
const asRead = { tema: decoded, observacion: decoded };
/**
 * Turns "50%" into "50%25", which asRead turns back into "50%" for the lists. Without this a typed
 * "%20" would come back as a space. A missing text stays undefined.
 */
const escaping = (text?: string | null) => text?.replaceAll('%', '%25');

const form = entry(evidenciaOstrel, {
  tema: suggested('Tema:', 'tema', async () => topics),
  imagenC: photo('Fotografía:', 'foto', { notes: () => ({ fechaFoto: dateTime() }) }),
  fechaFoto: noted('fecha_registro'),
  observacion: longText('Observaciones:', 'observacion'),
});
/**
 * Differs from form only in write, which escapes both free texts just before they are stored. The
 * spread must come first, or form's own write would win. The save below has to use this block and
 * not form, because the lists undo escapes in whatever they read.
 */
const evidence: typeof form = {
  ...form,
  write: (tx, report, row, place) =>
    form.write(tx, report, { ...row, tema: escaping(row.tema), observacion: escaping(row.observacion) }, place),
};
/**
 * An observation may be left out; the topic and the photo may not.
 */
export const guardarEvidenciaOstrel = save(evidence, { requires: ['tema', 'imagenC'] });
export const formOstrel = page(
  'Recorrido',
  evidence,
  button('Guardar evidencia', guardarEvidenciaOstrel),
  list(evidenciaOstrel, {
    id: 'tabla_evidencias',
    photo: 'foto',
    texts: { Tema: 'tema', Observaciones: 'observacion', Fecha: 'fecha_registro' },
    words: asRead,
  }),
);

export const terminarOstrel = finish(datosOstrel, 'foto_salida');
export const yamevoyOstrel = exitPage(terminarOstrel);

const signature = signed(datosOstrel, 'firma_cliente');
/**
 * The page below draws the same signature block that is saved here, so both stay on the column
 * firma_cliente.
 */
export const guardarCierreOstrel = saveClosing(signature, 'fecha_cliente', yamevoyOstrel, UP_TO_THREE);
export const cierreOstrel = page(
  'Cierre con Cliente',
  closingPosition,
  tabs({
    Cliente: [answers('Datos Generales', general)],
    Recorrido: [
      cards(evidenciaOstrel, 'Evidencias del Recorrido', {
        id: 'evidencias',
        photo: 'foto',
        texts: { 'Tema:': 'tema', 'Observaciones:': 'observacion', 'Fecha:': 'fecha_registro' },
        words: asRead,
      }),
    ],
    Cierre: [
      heading('Nombre y firma de quién recibe el servicio'),
      evaluation,
      signature,
      button('Terminar servicio', guardarCierreOstrel),
    ],
  }),
);

/**
 * The first section is marked by fecha because the arrival leaves that column out: proveedor,
 * sucursal and rfc may be filled before anyone has saved the general data.
 */
export const recorridoOstrel = page(
  'Visita de proveedor',
  tour({
    img1: section('Datos generales', datosgeneralesOstrel, mdiAccount, filled(datosOstrel, 'fecha')),
    img2: section('Recorrido', formOstrel, mdiCameraBurst, exists(evidenciaOstrel)),
    img3: section('Evaluación y cierre', cierreOstrel, mdiSignatureFreehand),
  }),
);

export const visita: ReportType = {
  type: 'Ostrel',
  title: 'Visita de proveedor',
  tables: [datosOstrel, evidenciaOstrel],
  tour: recorridoOstrel,
};

const visited = customerSearch('nombreCliente', 'Cliente:', {
  // Reads the catalogue that the tenant lists under the same name; the two strings must stay
  // equal.
  entries: () => getJSON<Entry[]>('Clientes_Ostrel'),
  fills: asTheyAre('id_proveedor', 'proveedor', 'sucursal', 'rfc'),
  apart: ['proveedor', 'sucursal'],
  unlisted: BY_NAME,
});

/**
 * The photo is checked before the name, so a page that lacks both is refused for the photo alone.
 * No report is started until both are there. A missing position falls back to its default and does
 * not stop the arrival here.
 */
export const buscarClienteostrel: Operation = async (page) => {
  if (!(await visited.isMeant(page))) return;
  const { values } = page;
  const { imagenC: foto_llegada, nombreCliente: nombre_cliente, geolocation = '' } = values;
  const { id_proveedor, proveedor, sucursal, rfc } = values;
  if (!foto_llegada) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
  if (!nombre_cliente) return refuse(page, 'nombreCliente', 'El nombre del cliente es requerida para este proceso');
  // The row of datosOstrel is added with the transaction that startReport hands over, under the
  // number of the new report. The report itself gets "N/A" as id_cliente; the supplier's id goes
  // to id_proveedor in that row.
  await startReport(
    recorridoOstrel,
    { tipo_cedula: visita.type, id_cliente: 'N/A', nombre_cliente, geolocalizacion_entrada: geolocation },
    (tx, report) =>
      addRow(tx, datosOstrel, report, {
        id_proveedor,
        nombre_cliente,
        proveedor,
        sucursal,
        rfc,
        foto_llegada,
        fecha_llegada: dateTime(),
      }),
  );
};
export const yallegueostrel = page(
  'Ya llegué',
  refreshed,
  visited,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', buscarClienteostrel),
);
