/*
 * Builds the pages and save operations of a sales visit for one company, whose tables, ways of
 * visiting and photo rule come in through `own`. The stored visit row is the state the pages
 * share: the general data page puts the project, the person met and the level into it, and the
 * activity and closing pages read it back. The project's own row supplies the starting values and
 * is written back twice: with the person met when the general data is saved, and with the level
 * when the visit is closed. A project must be saved before the activity and closing sections open.
 */
import { mdiAccountTie, mdiClipboardTextClock, mdiSignatureFreehand, mdiTrendingUp } from '@mdi/js';
import { eq } from 'drizzle-orm';
import { button, link } from '../../kit/button';
import { close, exitPage } from '../../kit/closing';
import { dateTime } from '../../kit/dates';
import { ask, say } from '../../kit/dialogs';
import {
  add,
  choiceFrom,
  day,
  email,
  entry,
  fields,
  hour,
  longText,
  noted,
  onEntering,
  oneOf,
  phone,
  proposing,
  save,
  saveAll,
  shown,
  text,
  when,
  whenAll,
  writing,
} from '../../kit/fields';
import { cards, list } from '../../kit/list';
import { beside, type Operation, onlyIf, type Page, page, viewing } from '../../kit/page';
import { photo } from '../../kit/photo';
import { cedulas_general } from '../../kit/report';
import { back, go, replace } from '../../kit/router';
import { changeRow, readRow, readRows } from '../../kit/rows';
import { exists, filled, type Mark, section, tour } from '../../kit/tour';
import { db } from '../../platform/database';
import { type Company, listed } from './company';

const ALL = 'Todos los campos son obligatorios';
const NO_PROJECT = 'Favor de seleccionar un proyecto';

/**
 * The position of each text is its level: `reachable` turns the indexes 0 to 5 into the keys of
 * the choice. Inserting or reordering texts would therefore change what the levels already stored
 * mean.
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

/** Whom the seller meets about the chosen project. */
const met = whenAll(({ proyectos }) => Boolean(proyectos), {
  Patiende: text('Persona que te atiende:', 'nombre_cliente'),
  Ppuesto: text('Puesto:', 'puesto_cliente'),
  Ptelefono: phone('Teléfono:', 'telefono'),
  Pcorreo: email('Correo:', 'correo'),
});
/**
 * Not asked on the general data page: `takeProject` enters it from the project, and `saveGeneral`
 * writes it to the visit along with the person met.
 */
const nivel = noted('nivel');

/** A sales visit on one of the seller's projects. */
export function visitPages(own: Company, newProject: Page) {
  const { visits, minutes, contacts, projects } = own.tables;

  // Looks at the saved visit, not at what is chosen on a page. Without a row the id is undefined,
  // which Number makes NaN, and NaN > 0 is false just as 0 > 0 is, so "no row" and "none chosen"
  // both count as no project.
  const hasProject: Mark = async (report) => Number((await readRow(visits, report, ['id_proyecto']))?.id_proyecto) > 0;

  // The project, and whom the seller meets

  const proyectos = {
    ...choiceFrom('Proyecto:', 'id_proyecto', async ({ report }) => {
      const all = await readRows(projects, report, ['id_proyecto', 'nombre_proyecto']);
      // Keyed by id, so two projects of the same name stay apart. Whole-number keys also make the
      // object run through the projects by rising id, whatever order the rows came in.
      return Object.fromEntries(all.map(({ id_proyecto, nombre_proyecto }) => [id_proyecto, nombre_proyecto ?? '']));
    }),
    empty: 0 as const,
  };
  /** A chosen project brings its level and its last contact. */
  const takeProject: Operation = async (page) => {
    // One map of inputs serves both tables, because visits and projects name these five columns
    // alike: it says which columns to read and which field each value goes to, for example
    // `nombre_cliente` into `Patiende`.
    const taken = { ...met, nivel };
    const columns = Object.values(taken).map(({ column }) => column);
    const known = await readRow(projects, page.report, columns, { id_proyecto: Number(page.values.proyectos) });
    // Fields the project has nothing for are emptied too; otherwise the person met for a
    // previously chosen project would stay on the page under the new one.
    for (const [id, { column }] of Object.entries(taken)) page.enter(id, known?.[column] ?? '');
  };
  // Writes the person met to the chosen project's row, so that the next visit to that project can
  // start from it. The level is left out: it reaches the project through `advanced`, at the close.
  const kept = writing(fields(projects, { proyectos, ...met }), (tx, _, row) =>
    changeRow(tx, projects, Number(row.id_proyecto), row),
  );
  // The visit and its project are saved together, so the person met is the same in both. The level
  // is not required, as a project may have none yet; `reachable` then counts from 0.
  const saveGeneral = saveAll([fields(visits, { proyectos, ...met, nivel }), kept], {
    requires: { proyectos: NO_PROJECT, Patiende: ALL, Ppuesto: ALL, Ptelefono: ALL, Pcorreo: ALL },
  });
  const leaveGeneral: Operation = async ({ report, values }) => {
    const question = values.proyectos
      ? 'Aún no haz guardado los datos, ¿Estás seguro que deseas regresar?'
      : 'Aún no tienes proyecto seleccionado, ¿Estás seguro que deseas regresar?';
    // The stored project is checked first, so the question appears only while none is saved. A
    // project chosen but not yet saved still brings up the question about unsaved data.
    if ((await hasProject(report)) || (await ask(question))) back();
  };

  const another = entry(contacts, {
    Patiende2: text('Nombre:', 'nombre_cliente'),
    Ppuesto2: text('Puesto:', 'puesto_cliente'),
    Ptelefono2: phone('Teléfono:', 'telefono'),
    Pcorreo2: email('Correo:', 'correo'),
    id_proyecto: noted('id_proyecto'),
  });
  const saveContact = add(another, {
    requires: { id_proyecto: NO_PROJECT, Patiende2: ALL, Ppuesto2: ALL, Ptelefono2: ALL, Pcorreo2: ALL },
  });
  // The project comes from the saved visit, although the link to this page already shows once one
  // is chosen. An unsaved project gives 0 or nothing, which `||` turns into empty text, and
  // `saveContact` then answers with NO_PROJECT.
  const moreContacts = page(
    'Otros contactos',
    viewing(async (page) =>
      page.show('id_proyecto', (await readRow(visits, page.report, ['id_proyecto']))?.id_proyecto || ''),
    ),
    another,
    button('Guardar contacto', saveContact),
    list(contacts, {
      id: 'contactos',
      texts: { Nombre: 'nombre_cliente', Puesto: 'puesto_cliente', Teléfono: 'telefono', Correo: 'correo' },
    }),
  );

  const general = {
    ...page(
      'Datos generales',
      fields(cedulas_general, { nombreCliente: shown('Cliente:', 'nombre_cliente') }),
      onEntering(fields(visits, { proyectos, nivel }), takeProject),
      link('Nuevo proyecto', newProject),
      fields(visits, met),
      button('Guardar', saveGeneral),
      onlyIf(({ values }) => Boolean(values.proyectos), link('Otros contactos', moreContacts)),
    ),
    back: leaveGeneral,
  };

  // What came of it

  /** A project never falls behind where it stood before the visit. */
  const reachable = async (report: number) => {
    // The starting level is read from the project through the visit's `id_proyecto`, not from the
    // visit's own `nivel`, which is the very value being chosen. The project's level is not
    // touched before the close, so choosing again offers the same levels.
    const [before] = await db
      .select({ nivel: projects.nivel })
      .from(projects)
      .innerJoin(visits, eq(visits.id_proyecto, projects.id_proyecto))
      .where(eq(visits.id_cedula, report));
    // The indexes are attached before the cut, so the keys stay true levels: a project at "2"
    // offers 2 to 5, not 0 to 3, and one at "5" offers only 5. A missing level counts as 0 and
    // offers all six.
    return Object.fromEntries([...levels.entries()].slice(Number(before?.nivel ?? 0)));
  };
  const activity = fields(visits, {
    tipo_visita: oneOf('Tipo de visita:', 'tipo_visita', own.ways),
    imagenC: when(
      ({ tipo_visita }) => own.photographed && tipo_visita !== CALL,
      photo('Foto de la visita:', 'foto_visita'),
    ),
    niveles: choiceFrom('Nivel del proyecto:', 'nivel', ({ report }) => reachable(report)),
    actividadSe: choiceFrom('Actividad comercial:', 'actividadSelect', () => listed(own, 'activities')),
    pendiente_vendor: longText('Pendientes del vendedor:', 'pendiente_vendedor'),
  });
  const saveActivity = save(activity, {
    requires: {
      tipo_visita: 'Favor de seleccionar el tipo de visita',
      imagenC: 'La foto es requerida',
      niveles: 'Todos los campos son requeridos para continuar',
      actividadSe: 'Todos los campos son requeridos para continuar',
      pendiente_vendor: 'Todos los campos son requeridos para continuar',
    },
  });
  const commercialActivity = page('Actividad comercial', activity, button('Guardar', saveActivity));

  const minute = entry(minutes, {
    tema: text('Tema:', 'tema'),
    compromiso: text('Compromiso:', 'compromiso'),
    fecha: day('Fecha compromiso:', 'fecha'),
  });
  const hours = entry(minutes, {
    hora_inicio: hour('Hora de inicio:', 'h_inicio'),
    hora_fin: hour('Hora de fin:', 'h_fin'),
  });
  // The minute and its hours are separate blocks only so that the hours can stand side by side.
  // Their inputs are joined here because they make up one row; saving either block alone would
  // leave out the other's columns.
  const saveMinute = add(entry(minutes, { ...minute.inputs, ...hours.inputs }), {
    requires: 'all',
    missing: ALL,
    // A function, so each minute gets the time at which it is saved and not the time at which
    // these pages were built.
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

  // The end

  /** From now on the project stands where the visit has brought it. */
  const advanced = writing(fields(projects, {}), async (tx, report) => {
    const { id_proyecto, nivel } = visits;
    // Read through the same transaction that writes the project, and from the stored visit, since
    // the exit page has no input for project or level.
    const [visit] = await tx.select({ id_proyecto, nivel }).from(visits).where(eq(visits.id_cedula, report));
    // An id of 0 or a missing visit leaves the projects untouched. Otherwise a visit saved at "3"
    // puts its project at "3", and that is where `reachable` starts next time.
    if (visit?.id_proyecto) await changeRow(tx, projects, visit.id_proyecto, { nivel: visit.nivel });
  });
  const finish = close([fields(visits, { imagenC: photo('Fotografía de salida:', 'foto_salida') }), advanced], {
    requires: own.photographed ? ['imagenC'] : [],
    missing: 'La fotografia es obligatoria',
  });
  const exit = exitPage(finish);

  /** Whoever was met signs for the customer, unless it is somebody else. */
  const signer = proposing(
    fields(cedulas_general, { NombreFirma: text('Nombre de quién recibió la visita:', 'nombre_evalua') }),
    async ({ report }) => ({ NombreFirma: (await readRow(visits, report, ['nombre_cliente']))?.nombre_cliente }),
  );
  const supported = fields(visits, { correo_cliente: email('Correo de apoyo:', 'correo_apoyo') });
  // The name goes to the report's general row and the support address to the visit, in one save.
  // Only the name is required, so the address may stay empty.
  const saveClosing = saveAll([signer, supported], {
    requires: ['NombreFirma'],
    missing: ALL,
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  const closing = page(
    'Cierre',
    fields(cedulas_general, { proyecto: shown('Cliente:', 'nombre_cliente') }),
    fields(visits, {
      nombreCliente: shown('Contacto:', 'nombre_cliente'),
      puesto_cliente: shown('Puesto:', 'puesto_cliente'),
      telefonoContacto: shown('Teléfono:', 'telefono'),
      correoContacto: shown('Correo:', 'correo'),
    }),
    cards(minutes, 'Minuta', {
      id: 'evidencias',
      texts: { 'Tema:': 'tema', 'Compromiso:': 'compromiso', 'Fecha Compromiso:': 'fecha' },
    }),
    signer,
    supported,
    button('Terminar cierre', saveClosing),
  );

  // The check runs each time the section is opened, not when the tour is built, so saving the
  // general data is enough to open it.
  const withProject =
    (opens: Page): Operation =>
    async ({ report }) =>
      (await hasProject(report)) ? go(opens) : say('warning', 'Favor de primero llenar los datos generales');

  // The minutes are not behind `withProject`, so they can be written before a project is chosen.
  const sections = page(
    'Visita de venta',
    tour({
      img1: section('Datos generales', general, mdiAccountTie, hasProject),
      img2: section(
        'Actividad comercial',
        withProject(commercialActivity),
        mdiTrendingUp,
        filled(visits, 'tipo_visita'),
      ),
      img4: section('Minuta', meeting, mdiClipboardTextClock, exists(minutes)),
      img5: section('Cierre', withProject(closing), mdiSignatureFreehand),
    }),
  );

  return {
    sections,
    general,
    saveGeneral,
    moreContacts,
    saveContact,
    commercialActivity,
    saveActivity,
    meeting,
    saveMinute,
    closing,
    saveClosing,
    exit,
    finish,
  };
}
