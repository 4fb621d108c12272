/*
 * Ties the shared image section to this tenant's `imagenOVK` table; on a call its form waits for a
 * "Sí", while its list shows either way.
 */
import { imageSection } from '../../families/supplies/sections';
import { page } from '../../kit/page/page';
import { askedFirst } from './mode';
import { imagenOVK as imagenes } from './tables';

const images = imageSection(imagenes);
export const guardarImagenOVK = images.save;
export const imagenOVK = page(
  'Imagen',
  ...askedFirst('¿Hay material de imagen que revisar con el cliente?', 'pregunta_imagen', ...images.asked),
  ...images.listed,
);
