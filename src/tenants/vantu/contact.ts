import { email, phone, shown, text } from '../../kit/fields';

/** The general data that all three reports begin with. */
export const contact = {
  nombreCliente: text('Nombre del cliente:', 'nombre_cliente'),
  nombreContacto: text('Nombre del contacto:', 'nombre_contacto'),
  telefonoContacto: phone('Teléfono del contacto:', 'telefono_contacto'),
  correoContacto: email('Correo del contacto:', 'correo_contacto'),
};

/** The same as the customer looks it over at the closing. */
export const summary = {
  nombreCliente: shown('Cliente:', 'nombre_cliente'),
  nombreContacto: shown('Contacto:', 'nombre_contacto'),
  telefonoContacto: shown('Teléfono:', 'telefono_contacto'),
  correoContacto: shown('Correo:', 'correo_contacto'),
};
