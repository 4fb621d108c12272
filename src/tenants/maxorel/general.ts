import { button } from '../../kit/button';
import { email, fields, missingNames, phone, save, shown, text, writing } from '../../kit/fields';
import { page } from '../../kit/page';
import { cedulas_general } from '../../kit/report';
import { storeRow } from '../../kit/rows';
import { filled } from '../../kit/tour';
import { reprogramarVisitaServ } from './reprogram';
import { visita_maxorel } from './tables';

/** A report is named after the customer and its branch. */
export const customerName = (customer: string | null | undefined, branch: string | null | undefined): string =>
  `${customer ?? ''} ${branch ?? ''}`;

/** What is known of a visit to one machine, to be completed and corrected. */
export const general = writing(
  fields(visita_maxorel, {
    fecha: shown('Fecha:', 'fecha'),
    orden: text('Orden de servicio:', 'no_orden'),
    cliente: text('Cliente:', 'cliente'),
    suc_cliente: text('Sucursal:', 'sucursal_cliente'),
    direccion: text('Dirección:', 'direccion'),
    ciudad: text('Ciudad:', 'ciudad'),
    telefono: phone('Teléfono:', 'telefono'),
    correo: email('Correo:', 'correo'),
    equipo: text('Equipo:', 'equipo'),
    marca: text('Marca:', 'marca'),
    modelo: text('Modelo:', 'modelo'),
    serie: text('Número de serie:', 'serie'),
    tipo_servicio: text('Tipo de servicio:', 'tipo_servicio'),
    orden_prospecto: text('Orden de prospecto:', 'orden_prospecto'),
  }),
  async (tx, report, row) => {
    await storeRow(tx, visita_maxorel, report, row);
    const nombre_cliente = customerName(row.cliente, row.sucursal_cliente);
    await storeRow(tx, cedulas_general, report, { nombre_cliente });
  },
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
