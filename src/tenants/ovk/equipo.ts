/*
 * Records the equipment looked at during a report: the form stores an entry in `equiposOVK` at
 * each save, and the list below reads the same table. The search offers what `reviewable` finds
 * for the report. Whether the report is a visit or a call, taken from the page's values by
 * `onSite`, decides what the form asks and also what the save demands, so the two have to be
 * changed together.
 */
import { firm } from '../../families/sales/firm';
import { equipmentSearch } from '../../families/supplies/products';
import { ALL, isBad, state } from '../../families/supplies/words';
import { dateTime } from '../../kit/data/dates';
import { amount, choiceFrom, entry, longText, naming, noted, oneOf, save, text, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { listToCome, reviewable } from './installed';
import { askedFirst, onSite } from './mode';
import { equiposOVK } from './tables';

/**
 * Keyed by what `firm()` answers, then by the number that is stored as `motivo`. The numbers are
 * the firm's own: 1 is normal wear under Q but a charged exchange under J. The list turns a stored
 * number into words when it draws, so renumbering would change how entries already saved read.
 */
const reasons: Record<string, Record<string, string>> = {
  Q: {
    1: 'Daño del equipo por uso normal',
    2: 'Equipo dañado por descuido',
    3: 'Mantenimieto correctivo',
    4: 'Cambio de equipos (Despachadores de Jabón, Toallero o Higiénico)',
    5: 'Envío de Rack de 10 o 20 Litros y Rack para atomizadores',
  },
  J: {
    1: 'Cambio Físico Cobrado',
    2: 'Cambio Físico sin Cobro',
    3: 'Mantenimiento Correctivo',
    4: 'Muestras',
    5: 'Pruebas',
    6: 'Vistas',
    7: 'Cambio de Pilas',
    8: 'Etiquetas',
    9: 'Recoleccion de producto',
    10: 'Refacciones',
  },
};

const reviewed = entry(equiposOVK, {
  codigoEquipo: noted('equipo'),
  descripcionEquipo: naming(noted('descripcion')),
  estado: oneOf('Estado del equipo:', 'estado', state),
  motivos: when(
    isBad,
    choiceFrom('Motivo:', 'motivo', async () => reasons[firm()] ?? {}),
  ),
  comoDato: when(onSite, {
    ...oneOf('¿El equipo está en comodato?', 'comoDato', {
      comoDatoAnswerSi: ['Sí', 'Sí'],
      comoDatoAnswerNo: ['No', 'No'],
    }),
    empty: 'NA',
  }),
  cantidad: amount('Cantidad:', 'cantidad'),
  ubicacion: text('Ubicación:', 'ubicacion'),
  comentarios: longText('Comentarios:', 'comentarios'),
  imagenC: photo('Foto del equipo:', 'foto', { gallery: true }),
});

const first = { codigoEquipo: 'Selecciona un equipo' };
const reason = { motivos: 'Debes de seleccionar un motivo' };
/**
 * `comoDato` is missing here because a call does not ask for it, and the photo may be left out.
 */
const onCall = { ...first, ...reason, estado: ALL, cantidad: ALL, ubicacion: ALL, comentarios: ALL };
/** One of the firms lends its equipment, and must know of each piece whether it is lent. */
const atCustomers = () => ({
  ...first,
  estado: 'Debes de seleccionar el estado del equipo',
  ...(firm() === 'J' && { comoDato: 'Debes de seleccionar una opción valida comoDato' }),
  ...reason,
  comentarios: 'El comentario es obligatoria para continuar',
  imagenC: 'La fotografia es obligatoria para continuar',
  cantidad: ALL,
  ubicacion: ALL,
});
/**
 * The demands are chosen at each save, since the kind of report and the firm are known only then.
 * In bad state a chosen "3" is stored as the number 3; in good state 0 is stored, which has no
 * words in `reasons` and shows as nothing in the list.
 */
export const guardaEquipoOVK: Operation = (page) =>
  save(reviewed, {
    requires: onSite(page.values) ? atCustomers() : onCall,
    // A reason chosen before the state was corrected is none.
    sets: ({ values }) => ({ motivo: isBad(values) ? Number(values.motivos) : 0, fecha: dateTime() }),
  })(page);
/**
 * On a call the search and the form wait for a "Sí". The list stands outside `askedFirst`, so
 * entries already saved stay in sight whatever was answered.
 */
export const equipoOVK = page(
  'Equipos',
  ...askedFirst(
    '¿Hay equipos que revisar con el cliente?',
    'pregunta_equipo',
    equipmentSearch(({ report }) => reviewable(report)),
    listToCome,
    reviewed,
    button('Guardar equipo', guardaEquipoOVK),
  ),
  heading('Equipos guardados'),
  list(equiposOVK, {
    id: 'tabla_equipoOVK',
    photo: 'foto',
    texts: {
      Código: 'equipo',
      Equipo: 'descripcion',
      Estado: 'estado',
      Motivo: 'motivo',
      Cantidad: 'cantidad',
      Ubicación: 'ubicacion',
      Comodato: 'comoDato',
      Comentarios: 'comentarios',
    },
    words: { motivo: (code) => reasons[firm()]?.[code] ?? '' },
  }),
);
