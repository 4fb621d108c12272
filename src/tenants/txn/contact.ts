import { email, phone, text } from '../../kit/entries/fields';

/** Whom a survey or a maintenance is made for. */
export const contact = {
  nombreCliente: text('Nombre del Cliente:', 'nombre_cliente'),
  nombreContacto: text('Nombre de la persona contacto:', 'nombre_contacto'),
  telefonoContacto: phone('Teléfono de la persona contacto:', 'telefono_contacto'),
  correoContacto: email('Correo de la persona contacto:', 'correo_contacto'),
};
