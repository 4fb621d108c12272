import { button } from '../../kit/button';
import { email, type Fields, fields, missingNames, phone, save, shown, text, trimmed, writing } from '../../kit/fields';
import { page } from '../../kit/page';
import { cedulas_general } from '../../kit/report';
import { storeRow } from '../../kit/rows';
import { filled } from '../../kit/tour';
import { reprogramarVisitaServ } from './reprogram';
import { visita_maxorel } from './tables';

/** A report is named after the customer and its branch. */
export const customerName = (customer = '', branch = ''): string => `${customer} ${branch}`;

export const site = {
  fecha: shown('Fecha:', 'fecha'),
  orden: text('Orden de servicio:', 'no_orden'),
  cliente: text('Cliente:', 'cliente'),
  suc_cliente: text('Sucursal:', 'sucursal_cliente'),
  direccion: text('Dirección:', 'direccion'),
  ciudad: text('Ciudad:', 'ciudad'),
  telefono: phone('Teléfono:', 'telefono'),
  correo: email('Correo:', 'correo'),
};
export const equipment = {
  equipo: text('Equipo:', 'equipo'),
  marca: text('Marca:', 'marca'),
  modelo: text('Modelo:', 'modelo'),
  serie: text('Número de serie:', 'serie'),
};
export const service = { tipo_servicio: text('Tipo de servicio:', 'tipo_servicio') };

/** Names the report anew when its customer is corrected. */
const naming = <Id extends string>(form: Fields<typeof visita_maxorel, Id>): Fields<typeof visita_maxorel, Id> =>
  trimmed(
    writing(form, async (tx, report, row) => {
      await form.write(tx, report, row);
      const { cliente, sucursal_cliente } = row as Record<string, string>;
      await storeRow(tx, cedulas_general, report, { nombre_cliente: customerName(cliente, sucursal_cliente) });
    }),
  );

/** What is known of a visit to one machine, to be completed and corrected. */
export const general = naming(
  fields(visita_maxorel, {
    ...site,
    ...equipment,
    ...service,
    orden_prospecto: text('Orden de prospecto:', 'orden_prospecto'),
  }),
);

export const guardarDatoscheckMaxorel2 = save(general, {
  requires: [
    'orden',
    'cliente',
    'suc_cliente',
    'direccion',
    'ciudad',
    'equipo',
    'marca',
    'modelo',
    'serie',
    'tipo_servicio',
  ],
  missing: missingNames,
  sets: () => ({ ml: 'na' }),
  says: 'Guardado correctamente',
});

export const datosgeneralesServ1 = page(
  'Datos generales',
  general,
  button('Guardar', guardarDatoscheckMaxorel2),
  button('Reprogramar visita', reprogramarVisitaServ, 'secondary'),
);

/** A preventive visit may be to many machines; its service was chosen when it began. */
const preventive = naming(
  fields(visita_maxorel, {
    ...general.inputs,
    tipo_servicio: shown('Tipo de servicio:', 'tipo_servicio'),
  }),
);
export const fnActualizarDatos = save(preventive, { says: 'Se guardaron los datos correctamente' });
export const datosGeneralesPreventivoQvx = page(
  'Datos generales',
  preventive,
  button('Guardar', fnActualizarDatos),
  button('Reprogramar visita', reprogramarVisitaServ, 'secondary'),
);

export const generalDone = filled(
  visita_maxorel,
  'no_orden',
  'fecha',
  'cliente',
  'sucursal_cliente',
  'direccion',
  'ciudad',
  'equipo',
  'marca',
  'modelo',
  'serie',
  'tipo_servicio',
);
