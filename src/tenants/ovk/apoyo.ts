/*
 * Builds the report of a field support visit: contact data, photographed support work and the
 * closing. Contact data and signature go to apoyo_quenmors, the supports to fotos_apoyo, and the
 * tour marks its first two sections from these same tables. The finishing operation goes into the
 * exit page, and that page into the closing save, so they are declared in that order.
 */
import { mdiAccount, mdiHandshake, mdiSignatureFreehand } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { choice, entry, fields, longText, save, text, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { evaluation, exitPage, finish, saveClosing, signed, UP_TO_THREE } from '../../kit/report/closing';
import { complete, exists, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { apoyo_quenmors, fotos_apoyo } from './tables';
import { corrected, told } from './visited';

/**
 * Shown on the first page and again at the closing, but left out of person, so the save of the
 * general data is not given these three.
 */
const customer = { idCliente: told.number, nombreCliente: told.name, nombreComercial: told.tradeName };
/**
 * Three uses hang on this block: the page draws it, the save requires all of it and the tour marks
 * the section with complete(person). A field added here becomes required in the save at once.
 */
const person = fields(apoyo_quenmors, {
  nombreContacto: corrected.contact,
  telefonoContacto: corrected.phone,
  correoContacto: corrected.email,
});
export const guardarDatosGeneralesOVK = save(person, {
  requires: 'all',
  missing: 'Debes de llenar todos los campos',
  says: 'Datos actualizados correctamente',
  next: nextSection,
});
export const datosgeneralesOVK1 = page(
  'Datos generales',
  fields(apoyo_quenmors, customer),
  person,
  button('Guardar', guardarDatosGeneralesOVK),
);

/**
 * Offered in the list and compared in two places below, so all three must share this constant.
 */
const OTHER = 'Otros';
const kinds = [
  'Apoyo a instalación y rellenado de equipos',
  'Apoyo a entrega de productos',
  'Apoyo en instalación',
  'Apoyo en negociación',
  'Capacitación a un compañero',
  'Cobranza',
  'Mantenimientos a equipos',
  OTHER,
];
/**
 * tipos and otroA both name the column tipo_apoyo. The free text is asked for only when "Otros" is
 * chosen, and the save settles which of the two is kept.
 */
const support = entry(fotos_apoyo, {
  tipos: choice('Tipos', 'tipo_apoyo', kinds, 'Selecciona una opción'),
  otroA: when(({ tipos }) => tipos === OTHER, text('Especificación del tipo de apoyo:', 'tipo_apoyo')),
  comentarios: longText('Comentarios:', 'comentario'),
  imagenC: photo('Foto:', 'foto'),
});
export const guardarApoyoCampo = save(support, {
  requires: {
    tipos: 'Selecciona un tipo de apoyo',
    otroA: 'Por favor especifica que tipo de apoyo sería',
    comentarios: 'Favor de colocar un comentario',
    imagenC: 'Favor de tomar una foto',
  },
  // With tipos "Otros" and otroA "Inventario" the row gets "Inventario"; with tipos "Cobranza" it
  // gets "Cobranza". The list below can therefore show the specified kind from a single column.
  sets: ({ values: { tipos, otroA } }) => ({ tipo_apoyo: tipos === OTHER ? otroA : tipos, fechaYHora: dateTime() }),
  says: 'Datos guardados correctamente',
});
export const apoyoCampoOVK1 = page(
  'Apoyo en Campo',
  support,
  button('Guardar Datos', guardarApoyoCampo),
  heading('Revisión de datos guardados'),
  list(fotos_apoyo, {
    id: 'ApoyoCampo_content',
    photo: 'foto',
    texts: { Tipo: 'tipo_apoyo', Comentarios: 'comentario', Fecha: 'fechaYHora' },
  }),
);

export const terminarServicioOVK = finish(apoyo_quenmors, 'foto_salida');
export const yamevoyOVKApoyo = exitPage(terminarServicioOVK);

const signature = signed(apoyo_quenmors, 'firma_cliente');
export const guardarCierredeApoyo = saveClosing(signature, 'fecha_cliente', yamevoyOVKApoyo, UP_TO_THREE);
/**
 * The contact is taken from told here, not from corrected as on the first page; the three customer
 * fields are the same ones.
 */
export const cierreOVK1 = page(
  'Cierre',
  fields(apoyo_quenmors, {
    ...customer,
    nombreContacto: told.contact,
    telefonoContacto: told.phone,
    correoContacto: told.email,
  }),
  evaluation,
  signature,
  closingPosition,
  button('Terminar cierre', guardarCierredeApoyo),
);

/**
 * The first two sections have marks, one from the contact data and one from a stored support; the
 * closing is given none.
 */
export const recorridoOVK1 = page(
  'Apoyo en campo',
  tour({
    img1: section('Datos generales', datosgeneralesOVK1, mdiAccount, complete(person)),
    img4: section('Apoyo en Campo', apoyoCampoOVK1, mdiHandshake, exists(fotos_apoyo)),
    img5: section('Cierre', cierreOVK1, mdiSignatureFreehand),
  }),
);

export const apoyo: ReportType = {
  type: 'ApoyoOVK',
  title: 'Apoyo en campo',
  sentAs: 'Apoyo en campo',
  list: 'apoyos_cedulas',
  tables: [apoyo_quenmors, fotos_apoyo],
  tour: recorridoOVK1,
  deletionErrors: { apoyo_quenmors: 'Error al eliminar Apoyo OVK ', fotos_apoyo: 'Error al eliminar Apoyo OVK' },
};
