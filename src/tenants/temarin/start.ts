/*
 * Starts a routines report from the arrival photo, the customer and the address held in the JSON
 * text `formData`, which counts as an empty object when undefined.
 */
import { siteArrival, startVisit } from '../../families/visits/arrival';
import { said } from '../../kit/data/text';
import { rutinas } from './report';

export const iniciarRecorrido = startVisit([rutinas], ({ imagenC, id_cliente, nombre_cliente, formData = '{}' }) => ({
  foto_entrada: imagenC,
  id_cliente,
  nombre_cliente,
  direccion: said(JSON.parse(formData).direccion),
}));
export const yaLlegue = siteArrival({ list: 'sitios', id: 'id_sitio', name: 'sitio' }, rutinas.type, iniciarRecorrido);
