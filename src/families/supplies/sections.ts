/*
 * Builds the sections for images, trainings and the warehouse, each on a table handed in by the
 * company. Images and trainings are described wholly to `entries`: the inputs, the list of what is
 * stored, and the rules of the save. The warehouse is put together by hand, because it also asks a
 * question that belongs to the report's header. Every save here adds the time through `now`, which
 * is handed over as a function so that the time is not fixed while the page is being built.
 */
import { dateTime } from '../../kit/data/dates';
import {
  amount,
  atOnce,
  choice,
  entry,
  fields,
  longText,
  oneOf,
  type SaveRules,
  save,
  text,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button, heading, lines } from '../../kit/page/button';
import { type Entries, entries } from '../../kit/report/part';
import { exists } from '../../kit/report/tour';
import type { HeaderTables, SupplyTables } from './tables';
import { ALL, imageTypes, state } from './words';

/*
 * What is noted down in the sections of a visit.
 */

const now = () => ({ fecha: dateTime() });

/**
 * `shows` adds titles to the list, and its type lets them show only `fecha`, for companies that
 * want the time of the save seen. The type is stored as a code and turned into words for the list:
 * 3 reads "Imagen del Cliente", and a code without a text reads as nothing.
 */
export const imageSection = (images: SupplyTables['images'], shows: Record<string, 'fecha'> = {}): Entries =>
  entries(
    images,
    {
      tiposIV: choice('Tipo:', 'tipo', imageTypes),
      estado: oneOf('Estado:', 'estado', state),
      cantidad: amount('Cantidad:', 'cantidad'),
      ubicacion: text('Ubicación:', 'ubicacion'),
      comentarios: longText('Comentarios:', 'comentarios'),
      imagenC: photo('Foto:', 'foto'),
    },
    {
      id: 'tabla_imagen',
      photo: 'foto',
      texts: {
        Tipo: 'tipo',
        Estado: 'estado',
        Cantidad: 'cantidad',
        Ubicación: 'ubicacion',
        Comentarios: 'comentarios',
        ...shows,
      },
      words: { tipo: (code) => imageTypes[code] ?? '' },
    },
    {
      requires: {
        tiposIV: 'Selecciona un tipo',
        estado: ALL,
        cantidad: ALL,
        ubicacion: ALL,
        comentarios: ALL,
        imagenC: ALL,
      },
      sets: now,
    },
  );

/**
 * The keys are the codes stored in `tipo`, so changing one would give rows already stored another
 * meaning or none.
 */
const trainingTypes: Record<string, string> = { 1: 'Capacitación en línea', 2: 'Capacitación presencial' };

/**
 * All six inputs are required, the photo included. The keys of `requires` are the element ids of
 * the inputs, not the columns: `Ppuesto` is asked for, `puesto_capacita` is stored.
 */
export const trainingSection = (trainings: SupplyTables['trainings']): Entries =>
  entries(
    trainings,
    {
      tiposCapaV: choice('Tipo de capacitación:', 'tipo', trainingTypes),
      Pcapacitada: text('Persona capacitada:', 'persona_capacita'),
      Ppuesto: text('Puesto:', 'puesto_capacita'),
      tema: text('Tema:', 'tema_capacita'),
      comentarios: longText('Comentarios:', 'comentarios'),
      imagenC: photo('Foto:', 'foto'),
    },
    {
      id: 'tabla_entrena',
      photo: 'foto',
      texts: {
        Tipo: 'tipo',
        Persona: 'persona_capacita',
        Puesto: 'puesto_capacita',
        Tema: 'tema_capacita',
        Comentarios: 'comentarios',
      },
      words: { tipo: (code) => trainingTypes[code] ?? '' },
    },
    {
      requires: {
        tiposCapaV: 'Selecciona un tipo de capacitación',
        Pcapacitada: ALL,
        Ppuesto: ALL,
        tema: ALL,
        comentarios: ALL,
        imagenC: ALL,
      },
      sets: now,
    },
  );

/** Photos of the customer's warehouse, and whether they allow them; `saving` says what must be there. */
export function warehouseSection(
  header: HeaderTables['visit'],
  warehouse: SupplyTables['warehouse'],
  saving: SaveRules<typeof warehouse, 'imagenC' | 'observaciones'>,
) {
  // Belongs to the header, not to a warehouse row, and is stored as soon as it is answered. The
  // button below does not save it.
  const permission = fields(header, {
    permite: oneOf('¿El cliente autorizo las fotografías de su almacén?:', 'permite_almacen', {
      radio1: ['Sí', 'Sí'],
      radio2: ['No', 'No'],
    }),
  });
  const seen = entry(warehouse, {
    imagenC: photo('Foto:', 'foto'),
    observaciones: longText('Observaciones:', 'observaciones'),
  });
  // `sets` comes after the caller's rules and so wins over one of theirs; what is required, and
  // what is said, stays theirs to choose.
  const guardar = save(seen, { ...saving, sets: now });
  const blocks = [
    lines('Se deberá tomar foto al almacén del Cliente, siempre y cuando este lo permita.'),
    atOnce(permission),
    seen,
    button('Guardar Datos', guardar),
    heading('Registros Guardados:'),
    list(warehouse, {
      id: 'tabla_almacen',
      photo: 'foto',
      texts: { Observaciones: 'observaciones', 'Fecha y Hora': 'fecha' },
    }),
  ];
  // The mark goes by the warehouse rows, not by the answer about permission.
  return { blocks, save: guardar, done: exists(warehouse) };
}
