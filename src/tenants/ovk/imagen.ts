import { button, heading } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { add, choice, entry, longText, number, oneOf, text } from '../../kit/fields';
import { list } from '../../kit/list';
import { page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { askedFirst } from './mode';
import { ALL, state } from './state';
import { imagenOVK as imagenes } from './tables';

export const CUSTOMERS_IMAGE = 3;
export const images: Record<string, string> = {
  1: 'Wallchart',
  2: 'Etiqueta',
  [CUSTOMERS_IMAGE]: 'Imagen del Cliente',
  4: 'Carpeta del Cliente',
  5: 'Concentración de Equipos',
  6: 'Envío de Etiquetas',
  7: 'Envío de FT electrónicas',
};
const image = entry(imagenes, {
  tiposIV: choice('Tipo:', 'tipo', images),
  estado: oneOf('Estado:', 'estado', state),
  cantidad: number('Cantidad:', 'cantidad'),
  ubicacion: text('Ubicación:', 'ubicacion'),
  comentarios: longText('Comentarios:', 'comentarios'),
  imagenC: photo('Foto:', 'foto'),
});
export const guardarImagenOVK = add(image, {
  requires: {
    tiposIV: 'Selecciona un tipo',
    estado: ALL,
    cantidad: ALL,
    ubicacion: ALL,
    comentarios: ALL,
    imagenC: ALL,
  },
  sets: () => ({ fecha: dateTime() }),
});
export const imagenOVK = page(
  'Imagen',
  ...askedFirst(
    '¿Hay material de imagen que revisar con el cliente?',
    'pregunta_imagen',
    image,
    button('Guardar imagen', guardarImagenOVK),
  ),
  heading('Imágenes guardadas'),
  list(imagenes, {
    id: 'tabla_imagen',
    photo: 'foto',
    texts: {
      Tipo: 'tipo',
      Estado: 'estado',
      Cantidad: 'cantidad',
      Ubicación: 'ubicacion',
      Comentarios: 'comentarios',
    },
    words: { tipo: (code) => images[code] ?? '' },
  }),
);
