/*
 * Defines the page where the general data of a maintenance report are entered and saved. A save
 * insists on the branch name alone, whereas closing waits for the six fields in needed, so a page
 * can be stored half filled and completed later. Both generalDone and closingNeeds draw on that
 * one list, which keeps them in agreement.
 */
import { choice, code, fields, longText, save, shown, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { everyRow, nextSection } from '../../kit/report/tour';
import { volmiroDemo_servicioMantenimiento_datos_generales } from './tables';

/**
 * The second argument names the column, which may differ from the field's own name: numero_serie
 * shows id_cliente.
 */
const general = fields(volmiroDemo_servicioMantenimiento_datos_generales, {
  cliente: shown('Cliente:', 'nombre_comercial'),
  numero_serie: shown('Número de cliente:', 'id_cliente'),
  sucursal: text('Sucursal:', 'sucursal'),
  numero_sucursal: code('Número de sucursal:', 'numero_sucursal'),
  direccion: text('Dirección:', 'direccion'),
  propiedad: choice('Propiedad del equipo:', 'propiedad', ['Cliente', 'Volmiro', 'Arrendado', 'Comodato']),
  numero_reporte: code('Número de reporte (opcional):', 'numero_reporte'),
  orden: choice('Tipo de orden:', 'orden', ['Preventivo', 'Correctivo', 'Garantía', 'Instalación']),
  folio: code('Folio:', 'folio'),
  comentario: longText('Comentario (opcional):', 'comentario'),
});

/** What the closing waits for, which is more than a save asks for. The list of customers may lack a number. */
const needed = ['sucursal', 'numero_sucursal', 'direccion', 'propiedad', 'orden', 'folio'] as const;
export const generalDone = everyRow(volmiroDemo_servicioMantenimiento_datos_generales, [...needed]);

export const guardarDatosGenerales = save(general, {
  titled: 'Falta un campo',
  requires: { sucursal: 'El nombre de la sucursal es requerido para continuar con el proceso' },
  // Gives the ids still missing, and blanks count as missing: a folio of "  " with the rest filled
  // in gives ["folio"].
  closingNeeds: ({ values }) => needed.filter((id) => !values[id]?.trim()),
  next: nextSection,
});
export const datosGenerales = page('Datos generales', general, button('Guardar', guardarDatosGenerales));
