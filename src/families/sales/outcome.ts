/*
 * Two pages record what came of a visit: how far it has brought its project, and what was agreed.
 * The first fills in the visit's own row, and the level stays there until `advance` takes it to
 * the project at the end of the visit. The second adds entries to the minutes, which the closing
 * page shows again.
 */
import { eq } from 'drizzle-orm';
import { dateTime } from '../../kit/data/dates';
import { choiceFrom, day, entry, fields, hour, longText, oneOf, save, text } from '../../kit/entries/fields';
import { pairsOf } from '../../kit/inputs/options';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { beside, type OpenPage, page } from '../../kit/page/page';
import { tooShort } from '../../kit/report/checks';
import { db } from '../../platform/database';
import { ALL, type Company, listed } from './company';

/**
 * The position in this list is the level that gets stored, so the order must stay in step with the
 * numbers in the texts.
 */
const levels = [
  'Nivel 0 - Proyecto sin ningún avace',
  'Nivel 1 - Se cuenta con datos como contacto, puesto, y tel/mail',
  'Nivel 2 - Ya hubo contacto',
  'Nivel 3 - En presentación y/o LIP',
  'Nivel 4 - Propuesta/Negociación/Pruebas',
  'Nivel 5 - Cierre y alta de datos',
];

/** A call needs no photo. */
const CALL = 'Llamada telefonica';

/** How far the visit has brought its project. */
export function activityPage(own: Company) {
  const { visits, projects } = own.tables;

  /** A project never falls behind where it stood before the visit. What the visit has reached stays, wherever others have been since. */
  const reachable = async ({ report }: OpenPage) => {
    // Both levels come from one joined row; a visit without a stored project yields none, and then
    // every level is offered.
    const [stands] = await db
      .select({ before: projects.nivel, reached: visits.nivel })
      .from(projects)
      .innerJoin(visits, eq(visits.id_proyecto, projects.id_proyecto))
      .where(eq(visits.id_cedula, report));
    // The numbers are paired with the texts before the cut, so each level keeps its own. With the
    // project at 2 and the visit at 4, levels 2 to 5 are offered. If another visit has brought the
    // project to 5, the choice still starts at 4, and this visit's own level remains selectable.
    return [...levels.entries()].slice(Math.min(Number(stands?.before ?? 0), Number(stands?.reached ?? 0)));
  };
  /** Where there are activities to choose from: nobody has to choose one as long as the phone has none for them. */
  const offering = new WeakSet<OpenPage>();
  const activity = fields(visits, {
    tipo_visita: oneOf('Tipo de visita:', 'tipo_visita', own.ways),
    ...(own.photographed && { imagenC: { ...photo('Foto de la visita:', 'foto_visita'), empty: '' } }),
    niveles: choiceFrom('Nivel del proyecto:', 'nivel', reachable, 'Selecciona un nivel'),
    actividadSe: choiceFrom(
      'Actividad comercial:',
      'actividadSelect',
      async (page) => {
        const activities = await listed(own, 'activities');
        // Loading the choices marks the page, and `refuses` looks for that mark when saving. If
        // the list is empty or cannot be read, the page stays unmarked and no activity is
        // demanded.
        if (pairsOf(activities).length) offering.add(page);
        return activities;
      },
      'Selecciona una actividad...',
    ),
    pendiente_vendor: longText('Pendientes del vendedor:', 'pendiente_vendedor'),
  });
  const LACKING = [1, 'Todos los campos son requeridos para continuar'] as const;
  const PHOTO = [1, 'La foto es requerida'] as const;
  // The checks are put together at each save, because they depend on the page as it then is: the
  // photo on the kind of visit, the activity on whether there were any to choose from.
  const saveActivity = save(activity, {
    // The comparison is with the code of a way, not with its label: 'Llamada telefonica' has no
    // accent, while the text shown for it in seller.ts has one. Changing the code there alone
    // would make calls require a photo.
    refuses: (page) =>
      tooShort({
        tipo_visita: [1, 'Favor de seleccionar el tipo de visita'],
        ...(own.photographed && page.values.tipo_visita !== CALL && { imagenC: PHOTO }),
        niveles: LACKING,
        ...(offering.has(page) && { actividadSe: LACKING }),
        pendiente_vendor: LACKING,
      })(page),
  });
  const commercialActivity = page('Actividad comercial', activity, button('Guardar', saveActivity));

  return { commercialActivity, saveActivity };
}

/** What was agreed. */
export function minutesPage({ tables: { minutes } }: Company) {
  const minute = entry(minutes, {
    tema: text('Tema:', 'tema'),
    compromiso: text('Compromiso:', 'compromiso'),
    fecha: day('Fecha compromiso:', 'fecha'),
  });
  // The hours are a form of their own only so that they can be laid out beside each other.
  const hours = entry(minutes, {
    hora_inicio: hour('Hora de inicio:', 'h_inicio'),
    hora_fin: hour('Hora de fin:', 'h_fin'),
  });
  // The inputs of both forms are united here, so that one save makes a single entry of them and
  // requires them all.
  const saveMinute = save(entry(minutes, { ...minute.inputs, ...hours.inputs }), {
    requires: 'all',
    missing: ALL,
    // As a function this gives each entry the moment of its own saving.
    sets: () => ({ fecha_foto: dateTime() }),
  });
  const meeting = page(
    'Minuta',
    minute,
    beside(hours),
    button('Guardar', saveMinute),
    list(minutes, {
      id: 'VentasQuenmors_content',
      texts: { Tema: 'tema', Compromiso: 'compromiso', Fecha: 'fecha', Inicio: 'h_inicio', Fin: 'h_fin' },
    }),
  );

  return { meeting, saveMinute };
}
