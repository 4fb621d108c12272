import { html, nothing } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { readRow, readRows, storeRow } from '../../kit/data/rows';
import { entry, fields, type Inputs, inputs, longText, oneOrNone, save } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { ELIMITO, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { askFor } from '../../kit/page/dialogs';
import { fold } from '../../kit/page/fold';
import { type AnyBlock, type Block, group, type OpenPage, page } from '../../kit/page/page';
import { download } from '../../platform/servers';
import { type Group, groups, labelOf } from './items';
import { checks_pelvio, fotos_pelvio } from './tables';

/** The office hears at once of what a site does not comply with. The answer itself travels with the report. */
async function alertOffice(report: number, apartado_con_seccion: string, fecha_registro: string, motivo: string) {
  const visit = await readRow(cedulas_general, report, ['nombre_cliente', 'nombre_usuario']);
  const about = new URLSearchParams({
    apartado_con_seccion,
    fecha_registro,
    nombre_sitio: visit?.nombre_cliente ?? '',
    usuario: visit?.nombre_usuario ?? '',
    motivo,
  });
  download('main', `/ZRT2/app/EnviarVANTU_Pelvio.php?${about}`).catch(() => {});
}

const COMPLIES = 1;
const WHY = 'Favor de Ingresar el motivo por el cual no se esta cumpliendo';

interface Item {
  number: number;
  text: string;
  group: Group;
}

/** All items, by the element ids of their answers. */
const items: Record<string, Item> = Object.fromEntries(
  groups
    .flatMap((group) => group.items.map((text) => ({ text, group })))
    .map((item, index) => [`item${index + 1}`, { ...item, number: index + 1 }]),
);

/**
 * Stores an answer. A site that does not comply needs a reason: without one nothing has been answered. A second tap on "No"
 * asks for it anew.
 */
async function answer(page: OpenPage, id: string, { number: apartado, group }: Item) {
  const last = await readRow(checks_pelvio, page.report, ['value', 'descripcion', 'fecha_registro'], { apartado });
  const value = Number(page.values[id] || last?.value);
  const complies = value === COMPLIES;
  const known = last?.value === value ? (last.descripcion ?? '') : '';
  const now = dateTime();
  const descripcion = complies ? 'N/A' : ((await askFor(WHY, 'VANTU', 'text', known))?.trim() ?? '');
  const answered = { value, page: labelOf(group), descripcion, fecha_registro: last?.fecha_registro ?? now };
  await page.store(() => ({
    values: { [id]: page.values[id] ?? '' },
    write: (tx) => descripcion && storeRow(tx, checks_pelvio, page.report, answered, { apartado }),
  }));
  if (descripcion && !complies) alertOffice(page.report, labelOf(group), now, descripcion);
  await page.renew();
}

async function answerAll(page: OpenPage) {
  for (const [id, item] of Object.entries(items)) if (page.isChanged(id)) await answer(page, id, item);
}

/** The next tap may come while the last answer is being stored: one reason is asked for once. */
let answering: Promise<unknown> = Promise.resolve();

/** The answers are stored at the tap; a reason that was still to be given is asked for when the page is there again. */
const answers: AnyBlock = {
  ...inputs(
    Object.fromEntries(
      Object.entries(items).map(([id, { number, text }]) => [
        id,
        oneOrNone(text, undefined, { [`ok1-${number}`]: ['Sí', 1], [`ok0-${number}`]: ['No', 0] }),
      ]),
    ),
  ),
  write: answer,
  atOnce(page) {
    answering = answering.catch(() => {}).then(() => answerAll(page));
    return answering;
  },
};

// What is seen of a group: photos with a comment, or a comment alone

const withoutPhoto = { sets: () => ({ fecha_registro: dateTime(), foto: '' }) };

function evidence(apartado: number, { commented }: Group): AnyBlock {
  const [picture, comment] = [`imagenC${apartado}`, `observaciones${apartado}`];
  const commentary: Inputs<typeof fotos_pelvio> = { [comment]: longText('Comentario:', 'observaciones') };
  if (commented) {
    const single = fields(fotos_pelvio, commentary, { apartado });
    return group(single, button('Guardar comentario', save(single, withoutPhoto)));
  }
  const photographed = entry(
    fotos_pelvio,
    { [picture]: photo('Fotografía:', 'foto'), ...commentary } as Inputs<typeof fotos_pelvio>,
    { apartado },
  );
  const guardarEvidenciaPelvio = save(photographed, {
    requires: { [picture]: 'Favor de tomar una fotografía', [comment]: 'Favor de ingresar un comentario' },
    sets: () => ({ fecha_registro: dateTime() }),
  });
  const guardarEvidenciaPelvio2 = save(entry(fotos_pelvio, commentary, { apartado }), {
    ...withoutPhoto,
    // The photo may be marked, which only the other button needs.
    beside: (page) => page.accept([picture]),
  });
  return group(
    photographed,
    button('Guardar evidencia', guardarEvidenciaPelvio),
    button('Guardar solo el comentario', guardarEvidenciaPelvio2, 'secondary'),
  );
}

const evidences = groups.map((group, index) => evidence(index + 1, group));

/** The groups one by one: their items with the stored answers, and what is seen of them. */
const checklist: Block<Map<number | null, { value: number | null; descripcion: string | null }>> = {
  blocks: [answers, ...evidences],
  async load(page) {
    await Promise.all([answers, ...evidences].map(page.load));
    const rows = await readRows(checks_pelvio, page.report, ['apartado', 'value', 'descripcion']);
    const stored = new Map(rows.map((row) => [row.apartado, row]));
    for (const [id, { number }] of Object.entries(items)) page.show(id, stored.get(number)?.value);
    return stored;
  },
  draw: (page, stored) => html`
    <div class="folds">
      ${groups.map((group, index) => {
        const own = Object.entries(items).filter(([, item]) => item.group === group);
        const answered = own.filter(([, { number }]) => stored.has(number)).length;
        return fold(
          index + 1,
          { title: labelOf(group), says: `${answered} de ${own.length}`, done: answered === own.length },
          html`
            <div>
              ${own.map(([id, { number }]) => {
                const answer = stored.get(number);
                return html`
                  <div>
                    ${answers.inputs![id]!.draw(id, page)}
                    ${answer?.value === 0 ? html`<small>Motivo: ${answer.descripcion}</small>` : nothing}
                  </div>`;
              })}
              ${page.draw(evidences[index]!)}
            </div>`,
        );
      })}
    </div>`,
};

const labels = Object.fromEntries(groups.map((group, index) => [index + 1, labelOf(group)]));
export const shownEvidence = {
  photo: 'foto',
  texts: { Apartado: 'apartado', Comentario: 'observaciones', Fecha: 'fecha_registro' },
  words: { apartado: (code: string) => labels[code] ?? code },
} as const;

/** A comment that is there in its group's own input is in no list. */
const photographed = groups.flatMap(({ commented }, index) => (commented ? [] : [index + 1]));
export const formPelvio1 = page(
  'Checklist',
  checklist,
  heading('Evidencias'),
  list(fotos_pelvio, {
    id: 'tabla_evidencias',
    removed: ELIMITO,
    where: { apartado: photographed },
    lacking: { foto: 'N/A' },
    ...shownEvidence,
  }),
);
