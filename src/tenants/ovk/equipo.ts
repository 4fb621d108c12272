import { button, heading } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { add, choiceFrom, entry, longText, noted, number, oneOf, text, when } from '../../kit/fields';
import { list } from '../../kit/list';
import { type OpenPage, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { firm } from '../sales/firm';
import { equipment, equipmentSearch } from '../supplies/products';
import { ALL, BAD, state } from '../supplies/words';
import { askedFirst, onSite } from './mode';
import { equiposOVK } from './tables';

const isBad = ({ estado }: OpenPage['values']) => estado === BAD;

/** The firm's list of what stands at its customers' sites. */
export const installedList = () => (firm() === 'J' ? 'Equipos_1MRW1' : 'Equipos_1QNM1');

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
  descripcionEquipo: noted('descripcion'),
  estado: oneOf('Estado del equipo:', 'estado', state),
  motivos: when(
    isBad,
    choiceFrom('Motivo:', 'motivo', async () => reasons[firm()] ?? {}),
  ),
  comoDato: when((values) => onSite(values) && firm() === 'J', {
    ...oneOf('¿El equipo está en comodato?', 'comoDato', {
      comoDatoAnswerSi: ['Sí', 'Sí'],
      comoDatoAnswerNo: ['No', 'No'],
    }),
    empty: 'NA',
  }),
  cantidad: number('Cantidad:', 'cantidad'),
  ubicacion: text('Ubicación:', 'ubicacion'),
  comentarios: longText('Comentarios:', 'comentarios'),
  imagenC: photo('Foto del equipo:', 'foto', { gallery: true }),
});
export const guardaEquipoOVK = add(reviewed, {
  requires: {
    codigoEquipo: 'Selecciona un equipo',
    estado: 'Debes de seleccionar el estado del equipo',
    comoDato: 'Debes de seleccionar una opción valida comoDato',
    motivos: 'Debes de seleccionar un motivo',
    comentarios: 'El comentario es obligatoria para continuar',
    cantidad: ALL,
    ubicacion: ALL,
  },
  refuses: ({ values }) => onSite(values) && !values.imagenC && 'La fotografia es obligatoria para continuar',
  // A reason chosen before the state was corrected is none.
  sets: ({ values }) => ({ motivo: isBad(values) ? Number(values.motivos) : 0, fecha: dateTime() }),
});
export const equipoOVK = page(
  'Equipos',
  ...askedFirst(
    '¿Hay equipos que revisar con el cliente?',
    'pregunta_equipo',
    equipmentSearch((page) => equipment(page, installedList(), (all) => all)),
    reviewed,
    button('Guardar equipo', guardaEquipoOVK),
  ),
  heading('Equipos guardados'),
  list(equiposOVK, {
    id: 'tabla_equipoOVK',
    photo: 'foto',
    texts: {
      Equipo: 'descripcion',
      Estado: 'estado',
      Motivo: 'motivo',
      Cantidad: 'cantidad',
      Ubicación: 'ubicacion',
      Comodato: 'comoDato',
      Comentarios: 'comentarios',
    },
    words: { motivo: (code) => reasons[firm()]?.[code] ?? '', comoDato: (answer) => (answer === 'NA' ? '' : answer) },
  }),
);
