import { email, type Fields, phone, shown, text } from '../../kit/entries/fields';
import { signaturePlace } from '../../kit/inputs/place';
import { button, heading } from '../../kit/page/button';
import { type AnyBlock, type Operation, page } from '../../kit/page/page';
import { evaluation } from '../../kit/report/closing';

/** The general data that the reports begin with. */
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

/** Their closing: what the customer looks over, and where they evaluate and sign. */
export const closing = (signature: Fields, guardarCierre: Operation, ...lookedOver: AnyBlock[]) =>
  page(
    'Cierre con el cliente',
    ...lookedOver,
    heading('Evaluación y firma'),
    evaluation,
    signature,
    signaturePlace,
    button('Terminar cierre', guardarCierre),
  );
