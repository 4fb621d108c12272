/*
 * Defines the customer fields that the visit's general data and closing pages both show through
 * answers. The keys of rules serve as field names and as column names of cobranza, and the values
 * are their labels, so a new rule needs a column of the same name.
 */
import { alike, fields, shown } from '../../kit/entries/fields';
import { cobranza } from './tables';

/** How a customer is paid a visit and pays, under the names that the company's lists and programme have too. */
export const rules = {
  calle: 'Calle:',
  bloque: 'Bloque:',
  ciudad: 'Ciudad:',
  no_calle: 'No exterior:',
  cp: 'Código Postal:',
  pais: 'País:',
  codigo: 'Código:',
  estado: 'Estado:',
  revision_lunes: 'Revisión Lunes:',
  revision_martes: 'Revisión Martes:',
  revision_miercoles: 'Revisión Miercoles:',
  revision_jueves: 'Revisión Jueves:',
  revision_viernes: 'Revisión Viernes:',
  contrarecibo: 'Contrarecibo (CR):',
  entrada_almacen: 'Entrada almacén:',
  folio_mercancia: 'Folio de recpción de mercancía:',
  id_reglas: 'ID:',
  acuse_soporte: 'Acuse soporte de Servicio:',
  firma_quenmors: 'Firma y sello en factura Quenmors:',
  firma_mrw: 'Firma y sello en factura Mrw:',
  recibido_quenmors: 'Nombre y firma de Recibido en factura Quenmors:',
  recibido_mrw: 'Nombre y firma de Recibido en factura Mrw:',
  orden_compra: 'Orden de compra:',
  otro: 'Otro:',
  pago_lunes: 'Día de Pago Lunes:',
  pago_martes: 'Día de Pago Martes:',
  pago_miercoles: 'Día de Pago Miércoles:',
  pago_jueves: 'Día de Pago Jueves:',
  pago_viernes: 'Día de Pago Viernes:',
  proceso_pago: 'Proceso para el pago de la factura con el cliente:',
} as const;

/**
 * Number and name come first, then the rules in their written order. numero_cliente is written out
 * because it reads another column, id_cliente; a rule such as calle has one name for both.
 */
export const customer = fields(cobranza, {
  numero_cliente: shown('Número de Cliente:', 'id_cliente'),
  cliente: shown('Cliente:', 'cliente'),
  ...alike(shown, rules),
});
