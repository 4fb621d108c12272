import { button } from '../../kit/button';
import { choice, type Fields, fields, longText, save, shown, text, writing } from '../../kit/fields';
import { page } from '../../kit/page';
import type { Table } from '../../kit/table';
import { everyRow } from '../../kit/tour';
import { volmiroDemo_servicioMantenimiento_datos_generales } from './tables';

const listed = (...texts: string[]) => Object.fromEntries(texts.map((text) => [text, text]));

/** The same inputs, stored without blanks around their texts. */
export const trimmed = <T extends Table, Id extends string>(form: Fields<T, Id>): Fields<T, Id> =>
  writing(form, (tx, report, row) => {
    const texts = Object.entries(row).map(([column, value]) => [
      column,
      typeof value === 'string' ? value.trim() : value,
    ]);
    return form.write(tx, report, Object.fromEntries(texts));
  });

const general = trimmed(
  fields(volmiroDemo_servicioMantenimiento_datos_generales, {
    cliente: shown('Cliente:', 'nombre_comercial'),
    numero_serie: shown('Número de cliente:', 'id_cliente'),
    sucursal: text('Sucursal:', 'sucursal'),
    numero_sucursal: text('Número de sucursal:', 'numero_sucursal'),
    direccion: text('Dirección:', 'direccion'),
    propiedad: choice('Propiedad del equipo:', 'propiedad', listed('Cliente', 'Volmiro', 'Arrendado', 'Comodato')),
    numero_reporte: text('Número de reporte (opcional):', 'numero_reporte'),
    orden: choice('Tipo de orden:', 'orden', listed('Preventivo', 'Correctivo', 'Garantía', 'Instalación')),
    folio: text('Folio:', 'folio'),
    comentario: longText('Comentario (opcional):', 'comentario'),
  }),
);

export const guardarDatosGenerales = save(general, {
  requires: { sucursal: 'El nombre de la sucursal es requerido para continuar con el proceso' },
});
export const datosGenerales = page('Datos generales', general, button('Guardar', guardarDatosGenerales));

/** What the closing waits for. */
export const generalDone = everyRow(volmiroDemo_servicioMantenimiento_datos_generales, [
  'id_cliente',
  'nombre_comercial',
  'sucursal',
  'numero_sucursal',
  'direccion',
  'propiedad',
  'orden',
  'folio',
]);
