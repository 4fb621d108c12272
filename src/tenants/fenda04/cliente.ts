/*
 * Describes the report of a visit with a direct customer: forms for the customer, the property and
 * the appointment, a closing, the tour and the upload. The forms write to the visit's row in
 * datosG_fenda, from which the closing later takes the customer, the adviser and the address for
 * its papers. The closing itself comes from letters, called with this report's tables. Its pages,
 * operations and upload parameters are exported and used here under this report's names.
 */
import { mdiAccount, mdiAccountTie, mdiCalendarClock, mdiHomeCity, mdiSignatureFreehand } from '@mdi/js';
import { master, recordsWithout } from '../../kit/data/upload';
import {
  alike,
  choice,
  code,
  day,
  email,
  fields,
  hour,
  longText,
  missingNames,
  phone,
  save,
  shortText,
  text,
  when,
} from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { complete, filled, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { boroughs, isOther, media, operations, properties, resources } from './choices';
import { letters } from './letters';
import { datosG_fenda, encuestas_fenda, renta_fenda, venta_fenda } from './tables';

/**
 * The keys are the ids of the inputs and the last text is the column, and they may differ: cliente
 * is stored in nombre, 'otro-tipo' in tipo_otro. Conditions and required inputs go by the id. The
 * whole set also serves as the customer's data on the closing.
 */
const client = fields(datosG_fenda, {
  cliente: text('Nombre completo:', 'nombre'),
  celular: phone('Celular:', 'celular'),
  correo: email('Correo:', 'correo'),
  tipo: choice('Tipo de recursos:', 'tipo', resources),
  'otro-tipo': when(isOther('tipo'), text('¿Cuál es el otro tipo de recurso?', 'tipo_otro')),
  presupuesto: text('Presupuesto:', 'presupuesto'),
  porque: choice('¿Cómo se enteró de nosotros?', 'porque', media),
  porqueotro: when(isOther('porque'), text('¿Cuál es el otro medio?', 'porqueotro')),
});
/**
 * Here each required input has its own message, so missingNames is called with the one label it
 * has to name. The two free texts are asked for just while their choice is 'Otro'.
 */
export const guardarDG_fenda = save(client, {
  requires: {
    cliente: missingNames(['Nombre completo']),
    tipo: 'Debes seleccionar una opción para los tipos de recursos',
    'otro-tipo': 'Debes especificar cuál es el otro tipo de recurso',
    porque: 'Debes seleccionar una opción del medio por el cual se enteraron',
    porqueotro: 'Debes especificar cuál es el otro medio',
  },
  next: nextSection,
});
export const datosClienteFenda = page('Datos del cliente', client, button('Guardar', guardarDG_fenda));

/**
 * The address columns are those that letters lists in place and proposes for the sale and rent
 * papers, so renaming one here means renaming it there. The borough is stored by its number. With
 * alike, the key is both the id and the column.
 */
const property = fields(datosG_fenda, {
  tipo_inmueble: choice('Tipo de inmueble:', 'tipo_inmueble', properties),
  otro_inmueble: when(isOther('tipo_inmueble'), text('¿Cuál es el tipo de inmueble?', 'otro_inmueble')),
  tipo_operacion: choice('Tipo de operación:', 'tipo_operacion', operations),
  alcaldia: choice('Alcaldía:', 'alcaldia', boroughs),
  ubicacion: text('Ubicación:', 'ubicacion'),
  calle: text('Calle:', 'calle'),
  ...alike(shortText, { no_exterior: 'Número exterior:', no_interior: 'Número interior:' }),
  colonia: text('Colonia:', 'colonia'),
  ...alike(shortText, { ciudad: 'Ciudad:', cp: 'Código postal:' }),
  caracteristicas_inmueble: longText('Características del inmueble:', 'caracteristicas_inmueble'),
});
/**
 * The street and the other parts of the address may stay empty; the papers then begin without
 * them.
 */
export const guardarPerfilFenda = save(property, {
  requires: {
    tipo_inmueble: 'Debes indicar el tipo de inmueble',
    otro_inmueble: 'Debes especificar el tipo de inmueble',
    tipo_operacion: 'Debes indicar el tipo de operación',
    alcaldia: 'Debes indicar la alcaldía',
  },
  next: nextSection,
});
export const formFenda1 = page('Perfil del inmueble', property, button('Guardar', guardarPerfilFenda));

/**
 * One form for two sections of the tour, the appointment and the advisers.
 */
const appointment = fields(datosG_fenda, {
  propiedad: text('Propiedad a visitar:', 'propiedad'),
  clave: code('Clave del inmueble:', 'clave'),
  dia: day('Día:', 'dia'),
  hora: hour('Hora:', 'hora'),
  asesor_asigando: text('Asesor asignado:', 'asesor_asigando'),
  asesor_muestra: text('Asesor que muestra el inmueble:', 'asesor_muestra'),
});
/**
 * Nothing is required and no next section is named, unlike in the two saves above.
 */
export const guardarCitaFenda = save(appointment);
export const formFenda3 = page('Cita y asesores', appointment, button('Guardar', guardarCitaFenda));

/**
 * The order of about is customer, adviser, kind of property and key, as the survey takes them by
 * position. The adviser named there is the one who shows the property, not the assigned one.
 */
const {
  pages,
  operations: saves,
  parameters,
} = letters({
  visit: datosG_fenda,
  customer: client,
  about: ['nombre', 'asesor_muestra', 'tipo_inmueble', 'clave'],
  encuesta: encuestas_fenda,
  venta: venta_fenda,
  renta: renta_fenda,
});
/**
 * The index passes this module to the tenant as pages, so the results of letters are exported
 * singly.
 */
export const { asked: encuestaFenda, sold: ventaFenda, rented: rentaFenda } = pages;
export const { closing: cierreFenda, exit: yamevoyFenda042 } = pages;
export const { ask: guardaEncuestaFenda, sell: guardaVentaFenda, rent: guardaRentaFenda } = saves;
export const { close: guardarCierreFenda042, finish: terminarServicioFenda042 } = saves;

/**
 * The sections 'Cita' and 'Asesores' open the same form but look at different columns. Once the
 * property, its key, the day and the hour are stored, 'Cita' is done, while 'Asesores' still waits
 * for its two names. The first section counts all of its set by complete; the others with a check
 * list their columns.
 */
export const recorridoFenda1 = page(
  'Clientes Directos',
  tour({
    img1: section('Datos del cliente', datosClienteFenda, mdiAccount, complete(client)),
    img2: section(
      'Perfil del inmueble',
      formFenda1,
      mdiHomeCity,
      filled(datosG_fenda, 'tipo_inmueble', 'tipo_operacion', 'alcaldia', 'caracteristicas_inmueble'),
    ),
    img3: section('Cita', formFenda3, mdiCalendarClock, filled(datosG_fenda, 'propiedad', 'clave', 'dia', 'hora')),
    img4: section(
      'Asesores',
      () => go(formFenda3),
      mdiAccountTie,
      filled(datosG_fenda, 'asesor_asigando', 'asesor_muestra'),
    ),
    img5: section('Cierre', cierreFenda, mdiSignatureFreehand),
  }),
);

/**
 * The report goes by 'Clientes_fenda' as its type and by another name in sentAs. The keys of
 * deletionErrors are the names of the four tables, so a table added to the list needs its message
 * there too. In the upload, the visit's rows leave out id_cedula, and the spread adds the three
 * papers.
 */
export const direct: ReportType = {
  type: 'Clientes_fenda',
  title: 'Clientes Directos',
  list: 'clientes',
  sentAs: 'Clientes Directos',
  tables: [datosG_fenda, encuestas_fenda, venta_fenda, renta_fenda],
  tour: recorridoFenda1,
  deletionErrors: {
    datosG_fenda: 'Error al eliminar levantamiento servicio',
    encuestas_fenda: 'Error al eliminar levantamiento servicio',
    venta_fenda: 'Error al eliminar levantamiento servicio',
    renta_fenda: 'Error al eliminar levantamiento servicio',
  },
  upload: {
    path: '/ZRT2/app/guararFendaClientes.php',
    parameters: { datosCedulaGeneral: master, datosG: recordsWithout(datosG_fenda, 'id_cedula'), ...parameters },
  },
};
