import { dateTime } from '../../kit/dates';
import { choice, type Input, type Inputs, number, text, when } from '../../kit/fields';
import type { Later } from '../../kit/later-photo';
import { entries, type Part } from '../../kit/part';
import { photo } from '../../kit/photo';
import { readRows } from '../../kit/rows';
import { asTheyAre } from '../../kit/text';
import { everyRow, type Mark } from '../../kit/tour';
import { equipo_comision, type equiposSQ, evidencias_equipo_comision as evidence } from './tables';

/** The photos of equipment that is worked on, but for the first. */
export const duringAndAfter = {
  Durante: ['foto_durante', 'fecha_foto_durante'],
  Después: ['foto_despues', 'fecha_foto_despues'],
} satisfies Later<typeof equiposSQ>;

/** The kinds of equipment, by the names under which the programme tells their quantities. */
export const odourKinds = { LGS: 'LGS', O2: 'O2', H2: 'H2', Odocontrol_SPRAY: 'Odocontrol' };
export const hygieneKinds = {
  despachador_higienico: 'Despachador higiénico',
  despachador_toalla: 'Despachador toalla',
  dispensador_jabon: 'Dispensador jabón',
  dosificador_quimico: 'Dosificador químico',
  sistema_olores: 'Sistema de Control de olores',
};
export const dosingKinds = {
  dosificador_biodigestor: 'Dosificador biodigestor',
  dosificador_Nova: 'Dosificador Nova',
  dosificador_prodose: 'Dosificador PRODOSE',
  boton_1galon: 'Dosificador 1 botón 1 galón SEKO',
  boton_4galon: 'Dosificador 4 botones 1 galón SEKO',
  dosificador_lavandaeria: 'Dosificador Lavanderia',
  trampa_grasa: 'Dosificador para trampa de grasa',
};
const bathrooms = ['Baño de hombres', 'Baño de mujeres', 'Baño mixto', 'Baño de personal'];

/** What was photographed: its number in the server's count, and the input that says what it is, by its element id. */
const groups = {
  odour: [1, 'equipos', 'Tipo de equipo:', Object.values(odourKinds)],
  bathrooms: [2, 'banio', 'Baño:', bathrooms],
  installed: [3, 'equipos', 'Equipo:', [...Object.values(hygieneKinds), 'O2', 'Odocontrol_AC']],
  surveyed: [5, 'equipos', 'Equipo:', Object.values(dosingKinds)],
} as const;
type Group = keyof typeof groups;

const OTHER = 'Otro';

/** One of several kinds, those of the programmed visit first; their programmed quantity is filled in. */
const oneOfKinds = (label: string, kinds: readonly string[]): Input<'equipo'> => ({
  ...choice(label, 'equipo', {}),
  async load({ report }) {
    const programmed = await readRows(equipo_comision, report, ['equipo', 'cantidad']);
    return Object.fromEntries(programmed.map(({ equipo, cantidad }) => [equipo, cantidad]));
  },
  draw(id, page, programmed) {
    const quantities = programmed as Record<string, string>;
    const ordered = [...kinds.filter((kind) => kind in quantities), ...kinds.filter((kind) => !(kind in quantities))];
    const enter = (id: string, kind: string) => {
      page.enter(id, kind);
      if (quantities[kind] || page.values.cantidad) page.enter('cantidad', quantities[kind] ?? '');
    };
    const options = asTheyAre(...ordered, OTHER);
    return choice(label, 'equipo', options).draw(id, { ...page, enter });
  },
});

/**
 * Equipment photographed one by one, under the name of its page. Where work is done on it, each piece is photographed again
 * during and after that.
 */
export function photographed(
  name: string,
  group: Group,
  asks: Inputs<typeof evidence> = {},
  later: Later<typeof evidence> = duringAndAfter,
): Part {
  const [fase, kind, label, kinds] = groups[group];
  const unlisted = (values: Record<string, string>) => values[kind] === OTHER;
  return entries(
    name,
    evidence,
    {
      [kind]: oneOfKinds(label, kinds),
      otro_tipo_equipo: when(unlisted, text('¿Cuál?', 'equipo')),
      ...asks,
      cantidad: number('Cantidad:'),
      comentarios: text('Comentarios:', 'comentarios'),
      imagenC: photo('Foto del antes:', 'foto'),
    },
    {
      id: 'tabla_entregas',
      where: { fase },
      photo: 'foto',
      later,
      texts: {
        [label.replace(':', '')]: 'equipo',
        Químico: 'quimico',
        Condiciones: 'condiciones_equipo',
        Comentarios: 'comentarios',
        Fecha: 'fecha',
      },
    },
    {
      requires: [kind, 'otro_tipo_equipo', ...Object.keys(asks), 'comentarios', 'imagenC'],
      sets: ({ values }) => ({
        fase,
        fecha: dateTime(),
        equipo: unlisted(values) ? values.otro_tipo_equipo : values[kind],
      }),
    },
  );
}

/** Whether the work on all equipment of these groups was photographed. */
export const workPhotographed = (...done: Group[]): Mark =>
  everyRow(evidence, ['fecha_foto_durante', 'fecha_foto_despues'], { fase: done.map((group) => groups[group][0]) });
