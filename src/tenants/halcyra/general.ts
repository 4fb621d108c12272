/*
 * Holds the order and contact data of a report in two forms over the same table: one in which
 * everything can be typed, and one for Flow in which the order's own data is just shown. Both
 * spread the same `site` inputs, so a change to the contact fields affects both. Either save leads
 * on to the next section of the tour.
 */
import { code, email, fields, phone, save, shown, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { answered, nextSection } from '../../kit/report/tour';
import { datos_generales_halcyra } from './tables';

const site = {
  direccion: text('Dirección:', 'direccion'),
  nombre_contacto: text('Nombre de la persona contacto:', 'nombre_contacto'),
  telefono1: phone('Teléfono de la persona contacto:', 'telefono1'),
  telefono2: phone('Teléfono 2:', 'telefono2'),
  email: email('Correo de la persona contacto:', 'email'),
};

export const general = fields(datos_generales_halcyra, {
  orden_servicio: code('Orden de Servicio:', 'orden_servicio'),
  razon_social: text('Nombre del Cliente:', 'razon_social'),
  ruc: code('RUC:', 'ruc'),
  local: text('Local:', 'local'),
  ...site,
});
/**
 * Typing the form demands every field, `local` included; the mark below is more lenient, so a
 * report that begins with an order without `local` can still count as known.
 */
export const guardarDatosGeneralesHalcyra = save(general, { requires: 'all', next: nextSection });
export const datosgeneralesHalcyra1 = page('Datos generales', general, button('Guardar', guardarDatosGeneralesHalcyra));

/**
 * Takes `local` out by destructuring and keeps the rest, so a field added to `general` is needed
 * for the mark without further work.
 */
const { local, ...needed } = general.inputs;
/** A site need not have a name of its own. */
export const generalKnown = answered({ table: datos_generales_halcyra, inputs: needed });

/** In a Flow report the order stands as it is; who is visited there can be corrected. */
const corrected = fields(datos_generales_halcyra, {
  orden_servicio: shown('Orden de Servicio:', 'orden_servicio'),
  razon_social: shown('Nombre del Cliente:', 'razon_social'),
  ruc: shown('RUC:', 'ruc'),
  local: shown('Local:', 'local'),
  ...site,
});
/**
 * Asks for the five `site` inputs alone. A message for one of the `shown` fields would send the
 * worker to something this form does not let them fill in.
 */
export const fnActualizarDatos = save(corrected, {
  requires: {
    direccion: 'Ingresa la dirección',
    nombre_contacto: 'Ingresa el nombre del contacto',
    telefono1: 'Ingresa el teléfono 1',
    telefono2: 'Ingresa el teléfono 2',
    email: 'Ingresa el e-mail',
  },
  next: nextSection,
});
export const datosGeneralesFlow = page('Datos generales', corrected, button('Guardar', fnActualizarDatos));
