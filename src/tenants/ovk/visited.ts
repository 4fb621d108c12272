import { photographed } from '../../families/sales/arrival';
import { email, phone, shown, text } from '../../kit/entries/fields';

/*
 * The visited customer. Every page has element ids of its own for them.
 */

/** Their number and names, whom to turn to, and the photo of the arrival, to be looked over. */
export const told = {
  number: shown('Número de cliente:', 'id_cliente'),
  name: shown('Cliente:', 'nombre_cliente'),
  tradeName: shown('Nombre comercial:', 'nombre_comercial'),
  contact: shown('Contacto:', 'nombre_contacto'),
  phone: shown('Teléfono:', 'telefono'),
  email: shown('Correo:', 'correo'),
  photo: shown('Foto:', 'foto_inicio', photographed),
};

/** Whom to turn to, to be corrected. */
export const corrected = {
  contact: text('Contacto:', 'nombre_contacto'),
  phone: phone('Teléfono:', 'telefono'),
  email: email('Correo:', 'correo'),
};

/** What the arrival knew of the customer, for the first row of their report. */
export const recorded = ({ id_cliente, nombre_cliente, ...visit }: Record<string, string>) => ({
  id_cliente,
  nombre_cliente,
  nombre_comercial: visit.NombreComercial || null,
  nombre_contacto: visit.NombreContacto || null,
  telefono: visit.Telefono || null,
  correo: visit.Correo || null,
  estatus_cliente: 'Estatus',
});
