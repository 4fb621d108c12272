import { email, phone, shown, text } from '../../kit/fields';

/** The visited customer by their number and names. */
export const customer = {
  idCliente: shown('Número de cliente:', 'id_cliente'),
  nombreCliente: shown('Cliente:', 'nombre_cliente'),
};
export const tradeName = { nombreComercial: shown('Nombre comercial:', 'nombre_comercial') };

export const contact = {
  nombreContacto: text('Contacto:', 'nombre_contacto'),
  telefonoContacto: phone('Teléfono:', 'telefono'),
  correoContacto: email('Correo:', 'correo'),
};

/** The same to be looked over. */
export const summary = {
  ...customer,
  ...tradeName,
  nombreContacto: shown('Contacto:', 'nombre_contacto'),
  telefonoContacto: shown('Teléfono:', 'telefono'),
  correoContacto: shown('Correo:', 'correo'),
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
