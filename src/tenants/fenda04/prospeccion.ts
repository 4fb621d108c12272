/*
 * Builds the prospecting report: a form about the customer and the property, a closing page with
 * evaluation and signature, and the tour that leads to both. Saving the form moves on to the next
 * section, and saving the closing leads to the exit page, which finishes the report. One set of
 * fields serves the form, the read-back of answers at the closing and the tour's mark of
 * completion, so a change to it shows in all three.
 */
import { mdiHomeSearch, mdiSignatureFreehand } from '@mdi/js';
import { master, recordsWithout } from '../../kit/data/upload';
import { choice, email, fields, longText, missingNames, phone, save, text, when } from '../../kit/entries/fields';
import { closingPosition } from '../../kit/inputs/place';
import { answers } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { evaluation, exitPage, finish, saveClosing, signed, UP_TO_THREE } from '../../kit/report/closing';
import { complete, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { isOther, properties } from './choices';
import { signatureTrace } from './letters';
import { prospeccion_fenda } from './tables';

/**
 * The arrival fills these same columns in advance from what is known of the customer, so a column
 * renamed here has to be renamed there too.
 */
const prospect = fields(prospeccion_fenda, {
  nombre_cliente: text('Nombre:', 'nombre_cliente'),
  telefono: phone('Teléfono:', 'telefono'),
  correo: email('Correo:', 'correo'),
  direccion: text('Dirección del inmueble:', 'direccion'),
  tipo_inmueble: choice('Tipo de inmueble:', 'tipo_inmueble', properties),
  otro_inmuble: when(isOther('tipo_inmueble'), text('Describe el tipo de inmueble:', 'otro_inmuble')),
  caracteristicas_generales: longText('Características generales:', 'caracteristicas_generales'),
});
export const guardarProspeccionFenda = save(prospect, {
  requires: {
    nombre_cliente: missingNames(['Nombre']),
    tipo_inmueble: 'Debes indicar el tipo de inmueble',
    otro_inmuble: 'Debes indicar describir tipo de inmueble',
    caracteristicas_generales: 'Debes llenar las características generales',
  },
  next: nextSection,
});
export const formFenda4 = page('Prospecto e inmueble', prospect, button('Guardar', guardarProspeccionFenda));

/**
 * The closing is built from its end backwards: the exit page needs this operation, and the
 * closing's save needs the exit page. Constants are evaluated in order on load, so the order has
 * to stay.
 */
export const terminarServicioFenda04 = finish(prospeccion_fenda, 'foto_salida');
export const yamevoyFenda04 = exitPage(terminarServicioFenda04);

const signature = signed(prospeccion_fenda, 'firma_cliente');
export const guardarCierreFenda04 = saveClosing(signature, 'fecha_cliente', yamevoyFenda04, UP_TO_THREE);
export const cierreFenda2 = page(
  'Cierre con Cliente',
  closingPosition,
  answers('Prospecto e inmueble', prospect),
  heading('Nombre y firma de quién recibe el servicio'),
  evaluation,
  signature,
  signatureTrace,
  button('Terminar servicio', guardarCierreFenda04),
);

export const recorridoFenda2 = page(
  'Prospección',
  tour({
    img3: section('Prospecto e inmueble', formFenda4, mdiHomeSearch, complete(prospect)),
    img4: section('Cierre', cierreFenda2, mdiSignatureFreehand),
  }),
);

/**
 * The type is also the key under which the arrival finds this report, and its first row goes into
 * the first of the tables. That row receives id_visita, which the upload leaves out together with
 * id_cedula.
 */
export const prospecting: ReportType = {
  type: 'Prospeccion',
  title: 'Prospección',
  list: 'prospeccion',
  tables: [prospeccion_fenda],
  tour: recorridoFenda2,
  deletionErrors: { prospeccion_fenda: 'Error al eliminar levantamiento servicio' },
  upload: {
    path: '/ZRT2/app/guararFendaProspeccion.php',
    parameters: {
      datosCedulaGeneral: master,
      datosProspeccion: recordsWithout(prospeccion_fenda, 'id_cedula', 'id_visita'),
    },
  },
};
