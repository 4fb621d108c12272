/*
 * Here a visit gets its project and its contact, and further contacts can be noted on a second
 * page. Choosing a project fills in the contact through `takeProject`. Saving writes both to the
 * visit, moves the visit's other contacts to that project and copies the contact back to the
 * project, where the next visit about it finds it. The second page works on the project that is
 * stored with the visit, so the general page has to be saved first.
 */
import { eq } from 'drizzle-orm';
import { written } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { changeRow, matching, readRow, readRows, storeRow } from '../../kit/data/rows';
import { comparable, gathered, joined } from '../../kit/data/text';
import { choiceFrom, email, entry, fields, noted, phone, save, shown, text, when } from '../../kit/entries/fields';
import { type Options, pairsOf } from '../../kit/inputs/options';
import { facts } from '../../kit/lists/answers';
import { list } from '../../kit/lists/list';
import { button, link } from '../../kit/page/button';
import { ask } from '../../kit/page/dialogs';
import { takesLists } from '../../kit/page/from-lists';
import { type Block, type Operation, onlyIf, type Page, page, viewing } from '../../kit/page/page';
import { back } from '../../kit/page/router';
import type { Mark } from '../../kit/report/tour';
import { contactOf } from './arrival';
import { ALL, type Company, listed } from './company';

const NO_PROJECT = 'Favor de seleccionar un proyecto';

/** The visit is about one of the seller's projects. */
export const hasProject =
  ({ tables: { visits } }: Company): Mark =>
  async (report) =>
    Number((await readRow(visits, report, ['id_proyecto']))?.id_proyecto) > 0;

/** Whom the seller meets about the chosen project. */
const met = when(({ proyectos }) => Boolean(proyectos), {
  Patiende: text('Persona que te atiende:', 'nombre_cliente'),
  Ppuesto: text('Puesto:', 'puesto_cliente'),
  Ptelefono: phone('Teléfono:', 'telefono'),
  Pcorreo: email('Correo:', 'correo'),
});

/** The visit's project, and whom the seller meets. */
export function generalPages(own: Company, newProject: Page) {
  const { visits, contacts, projects } = own.tables;

  // An `empty` of 0 agrees with the `id_proyecto` that a visit begins with and that `hasProject`
  // takes for none.
  const project = {
    ...choiceFrom('Proyecto:', 'id_proyecto', async ({ report }) => {
      const all = await readRows(projects, report, [
        'id_proyecto',
        'nombre_proyecto',
        'nombre_cliente',
        'fecha_creacion',
      ]);
      // The entries come out group by group, so projects with like names stand next to each other.
      // A name that occurs once is shown alone.
      const named = gathered(all, ({ nombre_proyecto }) => comparable(nombre_proyecto ?? ''));
      // Several customers have a "Comedor": whom the seller has met about it, and since when, tells them apart.
      return [...named.values()].flatMap((alike) =>
        alike.map(({ id_proyecto, nombre_proyecto, nombre_cliente, fecha_creacion }) => [
          id_proyecto,
          joined(nombre_proyecto, ...(alike.length > 1 ? [nombre_cliente, written(fecha_creacion ?? '')] : [])),
        ]),
      );
    }),
    empty: 0 as const,
  };
  /** A chosen project brings its last contact, a new one whom the customer's record names. Whom only the seller knows stays. */
  const takeProject: Operation = async (page) => {
    // This copy keeps what the page held before the reads below, and the last step compares
    // against it.
    const before = { ...page.values };
    // The inputs of `met` write to `visits`, yet their columns are read from `projects` here, so
    // both tables must name them alike.
    const columns = Object.values(met).map(({ column }) => column);
    const all = await readRows(projects, page.report, ['id_proyecto', ...columns]);
    const usual = await contactOf(page.report);
    // A name that stems from a project or from the customer's record was filled in, or might as
    // well have been, and may be replaced. One that is found in neither was typed by the seller
    // and ends the operation before anything is changed.
    const isKnown = [usual, ...all].some(({ nombre_cliente }) => nombre_cliente === before.Patiende);
    if (before.Patiende && !isKnown) return;
    // The page holds the choice as text while the row's number is numeric, hence the conversion.
    const last = all.find(({ id_proyecto }) => id_proyecto === Number(before.proyectos));
    // A project without a contact name falls back to the customer's record as a whole; the two are
    // not mixed field by field.
    const contact: Record<string, unknown> = last?.nombre_cliente ? last : usual;
    // The seller may have typed on meanwhile.
    for (const [id, { column }] of Object.entries(met))
      if (page.values[id] === before[id]) page.enter(id, String(contact[column] ?? ''));
  };
  const proyectos = { ...project, starts: takeProject };
  // For saving, project and contact are one form. The page draws them apart, with the project's
  // facts and the link to a new project in between.
  const meeting = fields(visits, { proyectos, ...met });
  /**
   * The visit begins at the level of its project, until the seller says how far it has come. To another project whoever else was met
   * belongs then, too.
   */
  const about: typeof meeting = {
    ...meeting,
    async write(tx, report, row, place) {
      // This has to be read before `meeting.write`, which overwrites the `id_proyecto` that the
      // comparison below needs.
      const last = await readRow(visits, report, ['id_proyecto', 'tipo_visita'], {}, tx);
      await meeting.write(tx, report, row, place);
      const id_proyecto = Number(row.id_proyecto);
      // Saving again with the same project ends here, so a corrected phone number touches neither
      // the other contacts nor the level.
      if (last?.id_proyecto === id_proyecto) return;
      await tx.update(contacts).set({ id_proyecto }).where(matching(contacts, report));
      // The activity page stores `tipo_visita` together with the level, so a value here means that
      // the seller has already stated one. Without it, a visit that changes from a project at
      // level 3 to one at level 1 goes to 1 as well.
      if (last?.tipo_visita) return;
      const level = await readRow(projects, report, ['nivel'], { id_proyecto }, tx);
      await storeRow(tx, visits, report, { ...level });
    },
  };
  const saveGeneral = save(about, {
    requires: { proyectos: NO_PROJECT, Patiende: ALL, Ppuesto: ALL, Ptelefono: ALL, Pcorreo: ALL },
    // The project keeps whom the seller has met last.
    async also(tx, report) {
      const { id_proyecto, nombre_cliente, puesto_cliente, telefono, correo } = visits;
      // Read through `tx`, the visit shows what this same transaction has written to it.
      const [visit] = await tx
        .select({ id_proyecto, nombre_cliente, puesto_cliente, telefono, correo })
        .from(visits)
        .where(eq(visits.id_cedula, report));
      // The project's number is taken out to address the row; what remains is exactly the contact,
      // under column names that `projects` shares. The assertions rely on the visit's row being
      // there and on `proyectos` being required.
      const { id_proyecto: project, ...contact } = visit!;
      await changeRow(tx, projects, project!, contact);
    },
  });
  // What counts is the project stored with the visit, not the one on the page. Once there is one,
  // the seller leaves without being asked; until then the question depends on whether a project
  // was chosen but not saved, or none was chosen at all.
  const leaveGeneral: Operation = async ({ report, values }) => {
    const question = values.proyectos
      ? 'Aún no haz guardado los datos, ¿Estás seguro que deseas regresar?'
      : 'Aún no tienes proyecto seleccionado, ¿Estás seguro que deseas regresar?';
    if ((await hasProject(own)(report)) || (await ask(question))) back();
  };

  const another = entry(contacts, {
    Patiende2: text('Nombre:', 'nombre_cliente'),
    Ppuesto2: text('Puesto:', 'puesto_cliente'),
    Ptelefono2: phone('Teléfono:', 'telefono'),
    Pcorreo2: email('Correo:', 'correo'),
    id_proyecto: noted('id_proyecto'),
  });
  // `id_proyecto` is not typed in: the page below puts the visit's stored project there. A project
  // of 0 arrives as an empty text, so that the requirement answers with NO_PROJECT.
  const saveContact = save(another, {
    requires: { id_proyecto: NO_PROJECT, Patiende2: ALL, Ppuesto2: ALL, Ptelefono2: ALL, Pcorreo2: ALL },
  });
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

  /** What the chosen project is about, as its seller has registered it; nothing as long as the phone has no words for that. */
  const registered: Block<{ id: string; segment: string; strategies: string }[]> = {
    open: takesLists,
    async load({ report }) {
      // Both reads start here, before either is awaited.
      const words = [listed(own, 'segments'), listed(own, 'strategies')];
      // If one of the two lists fails, both are left empty, and the facts are omitted rather than
      // the page failing.
      const [segments = [], strategies = []] = await Promise.all(words).catch(() => []);
      // `codes` holds one code or several separated by commas. With '7,3' the texts of 3 and 7 are
      // joined in the order of the options, not of the codes; null gives an empty text.
      const told = (options: Options, codes: string | null) =>
        pairsOf(options)
          .filter(([code]) => codes?.split(',').includes(code))
          .map(([, text]) => text)
          .join(', ');
      // All projects are prepared at once, so that `draw` only has to look up the chosen one when
      // the choice changes.
      const all = await readRows(projects, report, ['id_proyecto', 'segmento', 'estrategia']);
      return all.map(({ id_proyecto, segmento, estrategia }) => ({
        id: String(id_proyecto),
        segment: told(segments, segmento),
        strategies: told(strategies, estrategia),
      }));
    },
    draw({ values }, all) {
      // With no project chosen the lookup finds nothing, both texts default to empty, and the
      // filter below leaves no facts to show.
      const { segment = '', strategies = '' } = all.find(({ id }) => id === values.proyectos) ?? {};
      const known = [
        ['Segmento:', segment, 'segmento'],
        ['Soluciones:', strategies, 'estrategia'],
      ] as const;
      return facts(known.filter(([, text]) => text));
    },
  };

  // The link to the other contacts waits until the chosen project is saved, because that page
  // reads the project from the visit's row and not from this page.
  const general = {
    ...page(
      'Datos generales',
      fields(cedulas_general, { nombreCliente: shown('Cliente:', 'nombre_cliente') }),
      fields(visits, { proyectos }),
      registered,
      link('Nuevo proyecto', newProject),
      fields(visits, met),
      button('Guardar', saveGeneral),
      onlyIf(
        ({ values, isChanged }) => Boolean(values.proyectos) && !isChanged('proyectos'),
        link('Otros contactos', moreContacts),
      ),
    ),
    back: leaveGeneral,
  };

  return { general, saveGeneral, moreContacts, saveContact };
}
