import { button, heading, lines } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { add, entry, fields, longText, oneOf, saved, when } from '../../kit/fields';
import { list } from '../../kit/list';
import { page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { almacenOVK as almacenes, datosOVK } from './tables';

const permission = saved(
  fields(datosOVK, {
    permite: oneOf('¿El cliente autorizo las fotografías de su almacén?:', 'permite_almacen', {
      radio1: ['Sí', 'Sí'],
      radio2: ['No', 'No'],
    }),
  }),
  { says: '' },
);
const warehouse = entry(almacenes, {
  imagenC: when(({ permite }) => permite !== 'No', photo('Foto:', 'foto')),
  observaciones: longText('Observaciones:', 'observaciones'),
});
export const guardaAlmacen = add(warehouse, {
  refuses: ({ values }) => !values.imagenC && !values.observaciones && 'Toma una foto o escribe una observación',
  sets: () => ({ fecha: dateTime() }),
});
export const almacenOVK = page(
  'Almacén',
  heading('Fotografías del Almacén'),
  lines('Se deberá tomar foto al almacén del Cliente, siempre y cuando este lo permita.'),
  permission,
  warehouse,
  button('Guardar Datos', guardaAlmacen),
  heading('Registros Guardados:'),
  list(almacenes, { id: 'tabla_almacen', photo: 'foto', texts: { Observaciones: 'observaciones', Fecha: 'fecha' } }),
);
