import { eq } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { platformDateTime, written } from '../../kit/data/dates';
import { storeRow } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { customFields, type Fields, type Save, type SaveRules, save, text, when } from '../../kit/entries/fields';
import { type Input, starting } from '../../kit/inputs/inputs';
import { storedPhoto } from '../../kit/inputs/photo';
import { stampedPhoto } from '../../kit/inputs/stamped-photo';
import { losesPhoto } from '../../kit/lists/list';
import { lines, run } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { fold, openNext } from '../../kit/page/fold';
import { icon, icons } from '../../kit/page/icons';
import type { Drawing, OpenPage, Operation } from '../../kit/page/page';
import { db, type Transaction, transaction } from '../../platform/database';
import {
  type Activity,
  addPhoto,
  type Evidence,
  fotos_cuestionarios,
  holdsPhoto,
  type Questionnaire,
  readQuestionnaire,
  type Values,
} from './questionnaire';

/** Activities that are answered one by one. */
export interface Activities<A extends object = object> extends Questionnaire<A> {
  /** What is asked in a report that has no answers yet. */
  activities(): Promise<A[]>;
  question(activity: A): string;
  explains?(activity: A): string;
  /** The inputs of an answer by name, the answer itself first. */
  inputs(activity: A): Record<string, Input>;
  /** What is noted of a photo before its comment. */
  evidence?: Record<string, Input>;
  /** Why an answer cannot be saved, by the name of the input that it is about. */
  refuses(answer: Values, number: number): readonly [name: string, text: string] | false;
  /** Whether an answer is one to photograph: its activity stays open until there is a photo. */
  wantsPhoto(answer: Values): boolean;
  /** What is said where the questionnaire cannot be finished without that photo. */
  lacksPhoto?(number: number): string;
}

/** The activities as they stand. */
export const current = async <A extends object>(
  asked: Activities<A>,
  report: number,
  tx = db,
): Promise<Activity<A>[]> =>
  (await readQuestionnaire(asked, report, tx)).activities ??
  (await asked.activities()).map((activity) => ({ ...activity, evidencias: [] }));

/** Changes one activity, beside whatever rows belong to it. */
async function change<A extends object>(
  tx: Transaction,
  asked: Activities<A>,
  report: number,
  index: number,
  how: (activity: Activity<A>) => unknown,
) {
  const activities = await current(asked, report, tx);
  await how(activities[index]!);
  await storeRow(tx, asked.table, report, { formData_jsonString: JSON.stringify(activities) });
}

const SAVED = 'El registro se guardo satisfactoriamente';
const COMMENT = 'comentario_evidencia';
const photoOf = (index: number) => `imagenC${index}`;

const waitsForPhoto = <A extends object>(asked: Activities<A>, activity: Activity<A>): boolean =>
  !activity.evidencias.length && asked.wantsPhoto(activity.basicObjectFormData ?? {});

/** What keeps an activity from being finished, with the input that it is about. */
export function openIn<A extends object>(asked: Activities<A>, activity: Activity<A>, index: number) {
  const number = index + 1;
  if (activity.formData) {
    const lack = waitsForPhoto(asked, activity) && asked.lacksPhoto?.(number);
    return lack && ([photoOf(index), lack] as const);
  }
  const [answer] = Object.keys(asked.inputs(activity));
  return [
    answer! + index,
    `por favor conteste la actividad ${number} antes de tratar de finalizar las actividades`,
  ] as const;
}

/** Names as the elements of one activity carry them: with its index. */
const numbered = <T>(values: Record<string, T>, index: number): Record<string, T> =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name + index, value]));

/**
 * What is entered belongs to an activity by its place: from the first entry on the report keeps the activities as they are, whatever
 * the office asks from then on.
 */
const keepActivities =
  <A extends object>(asked: Activities<A>): Operation =>
  ({ report }) =>
    transaction(async (tx) => {
      if (!(await readQuestionnaire(asked, report, tx)).activities) await change(tx, asked, report, 0, () => {});
    });

/** What the elements of one activity hold, by name. */
const typed = (values: Record<string, string>, names: string[], index: number): Record<string, string> =>
  Object.fromEntries(names.map((name) => [name, values[name + index] ?? '']));

/** The inputs of an answer. */
function answerForm<A extends object>(asked: Activities<A>, activity: Activity<A>, index: number): Fields {
  const inputs = starting(keepActivities(asked), asked.inputs(activity));
  return customFields(asked.table, numbered(inputs, index), (tx, report, formData) =>
    change(tx, asked, report, index, (activity) =>
      Object.assign(activity, { formData, basicObjectFormData: typed(formData, Object.keys(inputs), index) }),
    ),
  );
}

/** The inputs of a new photo, with the moment of the tap that took it and where that was. Once it is there, it can be told of. */
function photoForm<A extends object>(asked: Activities<A>, index: number): Fields {
  const image = photoOf(index);
  const told = { ...asked.evidence, [COMMENT]: text('Comentario de la foto:') };
  const inputs = {
    ...starting(keepActivities(asked), stampedPhoto('Evidencia fotográfica:', index, undefined, platformDateTime)),
    ...when((values) => Boolean(values[image]), numbered(told, index)),
  };
  const form = customFields(asked.table, inputs, async (tx, report, values) => {
    const imagen = await addPhoto(tx, report, values[image]!);
    await change(tx, asked, report, index, ({ evidencias }) =>
      evidencias.push({
        ...typed(values, Object.keys(told), index),
        geolocationimagen: values[`geolocationimagenC${index}`]!,
        fechaCaptura: values[`fechaCapturaimagenC${index}`]!,
        imagen,
      }),
    );
  });
  return { ...form, adds: true };
}

/** Stores all that was entered for an activity: its answer, and the photo that was taken for it. */
const saveActivity = <A extends object>(
  asked: Activities<A>,
  activity: Activity<A>,
  index: number,
  then: Pick<SaveRules<Table, string>, 'says' | 'next'>,
): Save =>
  save([answerForm(asked, activity, index), photoForm(asked, index)], {
    refuses({ values }) {
      const refused = asked.refuses(typed(values, Object.keys(asked.inputs(activity)), index), index + 1);
      return refused && [refused[0] + index, refused[1]];
    },
    titled: 'Atención',
    ...then,
  });

/** Stores what was entered and not saved yet, activity by activity. Answers whether nothing was refused. */
export async function saveEntered<A extends object>(page: OpenPage, asked: Activities<A>): Promise<boolean> {
  for (const [index, activity] of (await current(asked, page.report)).entries()) {
    const saving = saveActivity(asked, activity, index, { says: '' });
    const isEntered = saving.forms.some(({ inputs }) => Object.keys(inputs!).some(page.isChanged));
    if (isEntered && !(await saving(page))) return false;
  }
  return true;
}

const deleteEvidence =
  <A extends object>(asked: Activities<A>, index: number, { imagen }: Evidence): Operation =>
  async (page) => {
    if (!(await losesPhoto())) return;
    const { answers } = await readQuestionnaire(asked, page.report);
    await transaction(async (tx) => {
      await change(tx, asked, page.report, index, (activity) => {
        activity.evidencias = activity.evidencias.filter((evidence) => evidence.imagen !== imagen);
      });
      // Finished answers keep their photos until they are finished anew.
      if (!holdsPhoto(answers, imagen))
        await tx.delete(fotos_cuestionarios).where(eq(fotos_cuestionarios.id_foto, imagen));
    });
    say('success', 'El registro se elimino satisfactoriamente');
    await page.reload();
  };

const drawEvidence = <A extends object>(
  page: OpenPage,
  asked: Activities<A>,
  index: number,
  evidence: Evidence,
): Drawing => {
  const noted = [...Object.keys(asked.evidence ?? {}), COMMENT].map((name) => evidence[name]).filter(Boolean);
  return html`
    <li>
      ${storedPhoto(fotos_cuestionarios, 'foto', evidence.imagen)}
      <span class="text">${noted.join(': ')}<small>${written(String(evidence.fechaCaptura))}</small></span>
      <button
        type="button"
        class="delete"
        aria-label="Eliminar foto"
        @click=${() => run(page, deleteEvidence(asked, index, evidence))}
      >${icon(icons.delete)}</button>
    </li>`;
};

/** One activity: its answer, and its photos. It opens when it is tapped. */
export function drawActivity<A extends object>(
  page: OpenPage,
  asked: Activities<A>,
  activity: Activity<A>,
  index: number,
): Drawing {
  const evidence = photoForm(asked, index);
  const agregar = save(evidence, { says: SAVED });
  const guardar = saveActivity(asked, activity, index, {
    says: SAVED,
    async next(page) {
      await page.renew();
      if (!waitsForPhoto(asked, (await current(asked, page.report))[index]!)) openNext(page);
    },
  });
  const [answered] = Object.values(activity.basicObjectFormData ?? {});
  const explained = asked.explains?.(activity);
  const photos = activity.evidencias.map((evidence) => drawEvidence(page, asked, index, evidence));
  const count = photos.length === 1 ? '1 foto' : `${photos.length} fotos`;
  const title = asked.question(activity);
  const says = (answered || 'Sin contestar') + (photos.length ? ` · ${count}` : '');
  return fold(
    index + 1,
    { title, says, done: !openIn(asked, activity, index) },
    html`
      <div>
        <div class="part" id="actividad-form_${index}">
          ${explained ? page.draw(lines(explained)) : nothing}
          ${answerForm(asked, activity, index).draw(page, {})}
        </div>
        ${photos.length ? html`<ul class="lines">${photos}</ul>` : nothing}
        <div class="part" id="evidencia-form_${index}">
          ${evidence.draw(page, {})}
          ${
            page.values[photoOf(index)]
              ? html`<button type="button" @click=${() => run(page, agregar)}>Agregar otra foto</button>`
              : nothing
          }
        </div>
        <button type="button" class="primary" @click=${() => run(page, guardar)}>Guardar respuesta</button>
      </div>`,
  );
}
