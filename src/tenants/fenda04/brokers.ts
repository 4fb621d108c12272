/*
 * Describes the report of a visit that comes through outside advisers: three forms, a closing, the
 * tour that links them and the upload. The forms write to the visit's row in datos_brokers, and
 * their saves lead on to the next section. The survey, the letters of sale and rent, the signature
 * and the exit come from letters, which gets this report's tables and hands back pages, operations
 * and upload parameters. These are exported here under the names of this report.
 */
import { mdiAccount, mdiAccountTie, mdiCalendarClock, mdiSignatureFreehand } from '@mdi/js';
import { master, recordsWithout } from '../../kit/data/upload';
import {
  choice,
  code,
  day,
  email,
  failing,
  fields,
  hour,
  missingNames,
  oneOfTexts,
  phone,
  proposing,
  save,
  shown,
  text,
  when,
} from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { type OpenPage, page } from '../../kit/page/page';
import { complete, filled, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { isOther, operations, resources } from './choices';
import { letters } from './letters';
import { datos_brokers, encuestas_fenda_brokers, renta_fenda_brokers, venta_fenda_brokers } from './tables';

/**
 * True for the answer 'No' alone: as long as the question is open, the agency is not asked for.
 */
const ofAgency = ({ asesorIndependiente }: OpenPage['values']) => asesorIndependiente === 'No';
/**
 * The first answer is proposed from the agency's name. A visit that already names an agency begins
 * with 'No', which makes ofAgency true and brings up that name; one without begins with 'Si'.
 */
const advisers = proposing(
  fields(datos_brokers, {
    asesorIndependiente: oneOfTexts('¿El asesor externo es independiente?', 'asesor_independiente', ['Si', 'No']),
    nombreInmobiliaria: when(ofAgency, text('Inmobiliaria:', 'nombre_inmobiliaria')),
    nombreAsesorCoordina: text('Asesor externo que coordina:', 'nombre_asesor_externo'),
    celularAsesorCoordina: phone('Celular de quien coordina:', 'celular_asesor_externo'),
    nombreAsesorAsiste: text('Asesor externo que asiste:', 'nombre_asesor_asiste'),
    nombreAsesorAsignado: text('Asesor asignado:', 'nombre_asesor_asignado'),
    celularAsesorAsignado: phone('Celular del asesor asignado:', 'celular_asesor_asignado'),
    correoAsesorAsignado: email('Correo del asesor asignado:', 'correo_asesor_asignado'),
  }),
  async ({ values }) => ({ asesorIndependiente: values.nombreInmobiliaria ? 'No' : 'Si' }),
);
/**
 * The required names are ids of inputs, not columns. Here missingNames itself is passed, so one
 * function words the message for all three.
 */
export const fnGuardarDatosGeneralesBrokers = save(advisers, {
  requires: ['nombreInmobiliaria', 'nombreAsesorCoordina', 'nombreAsesorAsignado'],
  missing: missingNames,
  says: 'Guardado correctamente',
  next: nextSection,
});
export const formFenda5 = page('Asesores', advisers, button('Guardar', fnGuardarDatosGeneralesBrokers));

/**
 * Anything but 'Renta' counts as buying, also an operation that is not chosen yet, so the
 * resources are asked for until renting is chosen.
 */
const buys = ({ tipoOperacion }: OpenPage['values']) => tipoOperacion !== 'Renta';
/**
 * The other resource depends on two answers: tipoRecursos may still hold 'Otro' when the operation
 * changes to 'Renta', and buys then hides the text. The inputs are used again below for the
 * customer's data on the closing.
 */
const client = fields(datos_brokers, {
  nombreCliente: text('Nombre completo:', 'nombre_cliente'),
  celularCliente: phone('Celular:', 'celular_cliente'),
  correoCliente: email('Correo:', 'correo_cliente'),
  tipoOperacion: choice('Tipo de operación:', 'tipo_operacion', operations),
  presupuesto: text('Presupuesto:', 'presupuesto'),
  tipoRecursos: when(buys, choice('Tipo de recursos:', 'tipo_recursos', resources)),
  otroRecurso: when(
    (values) => buys(values) && isOther('tipoRecursos')(values),
    text('¿Cuál es el otro tipo de recurso?', 'otro_recurso'),
  ),
});
/**
 * Both columns are set from the values so that they fit together. If 'Otro' with a written text is
 * changed to 'Infonavit', tipo_recursos becomes 'Infonavit' and otro_recurso is emptied, where the
 * old text would otherwise stay beside the new choice.
 */
export const fnGuardarDatosClientesBrokers = save(client, {
  requires: ['nombreCliente'],
  missing: missingNames,
  // Whoever rents is not asked for these: what the start told of them stays.
  sets: ({ values }) => ({
    tipo_recursos: values.tipoRecursos ?? '',
    otro_recurso: isOther('tipoRecursos')(values) ? values.otroRecurso : '',
  }),
  says: 'Guardado correctamente',
  next: nextSection,
});
export const formFenda6 = page('Cliente', client, button('Guardar', fnGuardarDatosClientesBrokers));

/**
 * The tour asks complete about this same set, so an input added here also counts towards finishing
 * the section 'Cita'.
 */
const appointment = fields(datos_brokers, {
  propiedad: text('Propiedad a visitar:', 'titulo_propiedad'),
  clave: code('Clave del inmueble:', 'clave_easy'),
  dia: day('Día:', 'dia'),
  hora: hour('Hora:', 'hora'),
  comision: text('Comisión:', 'comision'),
});
/**
 * No input is required, so an appointment can be saved in part. The wrapper gives a failure of
 * this save its own message.
 */
export const fnGuardarDatosCitaBrokers = failing(
  'Error al actualizar datos de la cita',
  save(appointment, { next: nextSection }),
);
export const formFenda7 = page('Cita', appointment, button('Guardar', fnGuardarDatosCitaBrokers));

/**
 * The customer's facts are the inputs of the form above plus porque_medio, which no form here asks
 * for and which is therefore just shown. The order of about matters: letters pairs these columns
 * by position with the survey's customer, adviser, kind of property and key.
 */
const {
  pages,
  operations: saves,
  parameters,
} = letters({
  visit: datos_brokers,
  customer: {
    table: datos_brokers,
    inputs: { ...client.inputs, porque: shown('¿Cómo se enteró de nosotros?', 'porque_medio') },
  },
  about: ['nombre_cliente', 'nombre_asesor_asignado', 'tipo_inmueble', 'clave_easy'],
  encuesta: encuestas_fenda_brokers,
  venta: venta_fenda_brokers,
  renta: renta_fenda_brokers,
});
/**
 * The index hands all exports of this module to the tenant as pages, so what letters returns is
 * exported one by one.
 */
export const { asked: encuestaBrokers, sold: ventaBrokers, rented: rentaBrokers } = pages;
export const { closing: cierreFenda3, exit: yamevoyfendabrokers } = pages;
export const { ask: fnGuardaEncuestaBrokers, sell: fnGuardaVentaBrokers, rent: fnGuardaRentaBrokers } = saves;
export const { close: fnGuardarCierreBrokers, finish: fnTerminarServicioBrokers } = saves;

/**
 * A section names the columns that count towards its being done. The agency's name is not among
 * those of 'Asesores', since an independent adviser has none. The closing has no such check.
 */
export const recorridoFenda3 = page(
  'Brokers',
  tour({
    img1: section(
      'Asesores',
      formFenda5,
      mdiAccountTie,
      filled(
        datos_brokers,
        'asesor_independiente',
        'nombre_asesor_externo',
        'celular_asesor_externo',
        'nombre_asesor_asiste',
        'nombre_asesor_asignado',
        'celular_asesor_asignado',
        'correo_asesor_asignado',
      ),
    ),
    img2: section(
      'Cliente',
      formFenda6,
      mdiAccount,
      filled(datos_brokers, 'nombre_cliente', 'celular_cliente', 'correo_cliente', 'presupuesto', 'tipo_recursos'),
    ),
    img3: section('Cita', formFenda7, mdiCalendarClock, complete(appointment)),
    img4: section('Cierre', cierreFenda3, mdiSignatureFreehand),
  }),
);

/**
 * The visit's rows go up without their id_cedula. The spread adds encuesta, venta and renta, whose
 * rows carry the visit's id_visita instead.
 */
export const brokers: ReportType = {
  type: 'Brokers',
  title: 'Brokers',
  list: 'brokers',
  tables: [datos_brokers, encuestas_fenda_brokers, venta_fenda_brokers, renta_fenda_brokers],
  tour: recorridoFenda3,
  upload: {
    path: '/ZRT2/app/fenda04/guardarBrokers.php',
    parameters: {
      datosCedulaGeneral: master,
      datosBrokers: recordsWithout(datos_brokers, 'id_cedula'),
      ...parameters,
    },
  },
};
