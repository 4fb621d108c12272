import { nothing } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { readRows } from '../../kit/data/rows';
import { choiceFrom, type Input, type Inputs, locked, number, text, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import type { Later } from '../../kit/lists/later-photo';
import { entries, type Part } from '../../kit/report/part';
import { everyRow, type Mark } from '../../kit/report/tour';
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

/** The programmed equipment of a report: how much of each kind. */
const quantities = async (report: number) =>
  Object.fromEntries(
    (await readRows(equipo_comision, report, ['equipo', 'cantidad'])).map(({ equipo, cantidad }) => [equipo, cantidad]),
  );

/** One of several kinds, those of the programmed visit first; how much of it was programmed is filled in. */
const oneOfKinds = (label: string, kinds: readonly string[]): Input<'equipo'> => ({
  ...choiceFrom(label, 'equipo', async ({ report }) => {
    const programmed = await quantities(report);
    const [first, others] = [true, false].map((is) => kinds.filter((kind) => kind in programmed === is));
    return [...first!, ...others!, OTHER];
  }),
  starts: async (page, kind) => page.enter('cantidad', (await quantities(page.report))[kind] ?? ''),
});

/** How much of it was programmed: told, not stored. */
const quantity = (kind: string): Input<never> => {
  const told = locked(() => true, number('Cantidad:'));
  return {
    ...told,
    readonly: true,
    load: ({ report }) => quantities(report),
    draw: (id, page, programmed) =>
      page.values[kind]! in (programmed as Record<string, unknown>) ? told.draw(id, page) : nothing,
  };
};

/**
 * Equipment photographed one by one. Where work is done on it, each piece is photographed again
 * during and after that.
 */
export function photographed(
  group: Group,
  asks: Inputs<typeof evidence> = {},
  later: Later<typeof evidence> = duringAndAfter,
): Part {
  const [fase, kind, label, kinds] = groups[group];
  const unlisted = (values: Record<string, string>) => values[kind] === OTHER;
  return entries(
    evidence,
    {
      [kind]: oneOfKinds(label, kinds),
      otro_tipo_equipo: when(unlisted, text('¿Cuál?', 'equipo')),
      ...asks,
      cantidad: quantity(kind),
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
