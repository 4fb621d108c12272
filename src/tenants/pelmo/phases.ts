/*
 * Photographs the work in two phases, each with named groups under which its photos are filed. A
 * photo holds the name of its group and not its id, so names must be unique within a phase, and a
 * renaming has to change the group, its photos and the drafts together. One function builds the
 * page of either phase, and a further page lists the groups of both for renaming.
 */
import { html } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { addRow, changeRow, matching, readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { atOnce, choiceFrom, entry, type Input, inputs, noted } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button, run } from '../../kit/page/button';
import { askFor, say } from '../../kit/page/dialogs';
import { renameDrafts } from '../../kit/page/drafts';
import { icon, icons } from '../../kit/page/icons';
import { type Block, type OpenPage, type Operation, type Page, page, viewing } from '../../kit/page/page';
import { addressOf } from '../../kit/page/router';
import { type Database, db, transaction } from '../../platform/database';
import { evidencia, grupos } from './tables';

/*
 * The work is photographed in two phases. Each has its groups, the areas under which its photos are filed.
 */
type Phase = 'durante' | 'fomites';
type Group = Pick<Row<typeof grupos>, 'id_grupo' | 'nombre_grupo' | 'indice'>;

/**
 * Serves both as the name a new report starts with and as the mark of an untouched phase: renamed
 * looks for any group called otherwise, so an added "Grupo 2" counts too.
 */
const FIRST = 'Grupo 1';

/**
 * Takes the caller's transaction, so the groups can come into being together with the report. Both
 * phases need one, as photos are filed under a group's name.
 */
export const firstGroups = async (tx: Database, report: number) => {
  for (const fases of ['durante', 'fomites']) {
    await addRow(tx, grupos, report, { nombre_grupo: FIRST, fases, indice: 1 });
  }
};

const groupsOf = (report: number, fases: Phase): Promise<Group[]> =>
  readRows(grupos, report, ['id_grupo', 'nombre_grupo', 'indice'], { fases });

/** A phase has a group with a name of its own. */
export const renamed = (fases: Phase) => async (report: number) =>
  (await groupsOf(report, fases)).some(({ nombre_grupo }) => nombre_grupo !== FIRST);

/**
 * Compares exactly, so "Grupo 1" and "grupo 1" are two names.
 */
const isUsed = (groups: Group[], name: string) => groups.some(({ nombre_grupo }) => nombre_grupo === name);

/** The next photo is filed under the new group. */
const añadirGrupoPelmo =
  (fases: Phase): Operation =>
  async (page) => {
    const groups = await groupsOf(page.report, fases);
    // One above the highest index: 1 and 3 give 4, and a missing index counts as 0. The leading 0
    // makes an empty phase start at 1, where the maximum of nothing would be minus infinity.
    let indice = Math.max(0, ...groups.map((group) => group.indice ?? 0)) + 1;
    // A group may have been given a numbered name by hand. If the only group has index 1 but is
    // called "Grupo 2", the count starts at 2, finds that taken and ends at 3.
    while (isUsed(groups, `Grupo ${indice}`)) indice++;
    const nombre_grupo = `Grupo ${indice}`;
    await addRow(db, grupos, page.report, { nombre_grupo, fases, indice });
    // Entered before the reload, which then finds the name among the groups and leaves it chosen.
    page.enter('grupo', nombre_grupo);
    say('success', 'El grupo fue agregado correctamente');
    await page.reload();
  };

/** What is chosen for the photos to come waits for no save. */
const settled = (input: Input): Input => ({
  ...input,
  // The input is drawn with a copy of the page that reports no change, so the choice is not
  // presented as unsaved. The page itself still knows its changes.
  draw: (id, page, offered) => input.draw(id, { ...page, isChanged: () => false }, offered),
});

/**
 * The slot only makes the element id of the photo differ between the pages, imagenC7 and imagenC8;
 * the rows are told apart by fases.
 */
const phase = (title: string, fases: Phase, slot: number): Page =>
  page(
    title,
    viewing(async (page) => {
      const groups = await groupsOf(page.report, fases);
      // A choice that names no group of this phase, or none yet, gives way to the first group. A
      // valid one stays, so the worker goes on in the same group.
      if (!isUsed(groups, page.values.grupo!)) page.enter('grupo', groups[0]?.nombre_grupo ?? '');
    }),
    inputs({
      grupo: settled(
        choiceFrom(
          'Grupo:',
          '',
          async ({ report }) => (await groupsOf(report, fases)).map(({ nombre_grupo }) => nombre_grupo ?? ''),
          '',
        ),
      ),
    }),
    button('Agregar grupo', añadirGrupoPelmo(fases), 'secondary'),
    atOnce(
      entry(evidencia, {
        // Whoever took it may be at the next group before it is read.
        [`imagenC${slot}`]: photo('Fotografía:', 'foto_evidencia', {
          // The group is noted along with the photo, and area then writes that note to
          // nombre_grupo. Reading the choice only at the save could file the photo under the group
          // chosen since.
          notes: ({ values }) => ({ area: values.grupo! }),
        }),
        area: noted('nombre_grupo'),
      }),
      { sets: () => ({ fases, fecha_foto: dateTime() }), says: 'La foto fue guardada correctamente' },
    ),
    list(evidencia, {
      id: `tabla_${fases}`,
      where: { fases },
      photo: 'foto_evidencia',
      texts: { Grupo: 'nombre_grupo', Fecha: 'fecha_foto' },
    }),
  );
export const durantePELMO = phase('Durante', 'durante', 7);
export const fomitesPELMO = phase('Fómites', 'fomites', 8);
/**
 * Leads from a phase to its page, whose address finds the drafts to be renamed.
 */
const phases = { durante: durantePELMO, fomites: fomitesPELMO };

/** Gives a group another name, and its photos with it. The next one goes there, too, where it was to. */
const editarFilaPelmo =
  (fases: Phase, { id_grupo, nombre_grupo }: Group): Operation =>
  async ({ report, reload }) => {
    // Dismissing the dialog, leaving only spaces or keeping the old name ends here without a
    // write.
    const name = (await askFor('Nombre del grupo:', 'Cambiar nombre', 'text', nombre_grupo!))?.trim();
    if (!name || name === nombre_grupo) return;
    if (isUsed(await groupsOf(report, fases), name)) return say('warning', `Ya hay un grupo con el nombre ${name}`);
    // All three changes hold or none does. If only the group were renamed, its photos would carry
    // a name that no group has. The condition includes fases, because both phases start with a
    // "Grupo 1" and only one of them is meant.
    await transaction(async (tx) => {
      await changeRow(tx, grupos, id_grupo, { nombre_grupo: name });
      await tx
        .update(evidencia)
        .set({ nombre_grupo: name })
        .where(matching(evidencia, report, { fases, nombre_grupo }));
      // A draft of the phase's page may still hold the old name. Left so, the page would find no
      // such group and fall back to the first one.
      await renameDrafts(tx, report, { pagina: addressOf(phases[fases]) }, nombre_grupo!, name);
    });
    say('success', 'Registro Actualizado Exitosamente!!');
    await reload();
  };

/**
 * Each row passes its own group to the renaming, so the old name used there is the one that was on
 * the screen.
 */
const names = (title: string, fases: Phase, id: string): Block<Group[]> => ({
  load: ({ report }) => groupsOf(report, fases),
  draw: (page: OpenPage, groups) => html`
    <h2>${title}</h2>
    <ul class="lines" id=${id}>
      ${groups.map(
        (group) => html`
          <li>
            <button type="button" class="row" @click=${() => run(page, editarFilaPelmo(fases, group))}>
              ${group.nombre_grupo} ${icon(icons.pencil)}
            </button>
          </li>`,
      )}
    </ul>`,
});
export const editarGrupoPELMO = page(
  'Grupos',
  names('Durante', 'durante', 'tabla_grupos_uno'),
  names('Fómites', 'fomites', 'tabla_grupos_dos'),
);
