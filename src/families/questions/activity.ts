import { eq } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { platformDateTime, written } from '../../kit/data/dates';
import { storeRow } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { customFields, type Fields, type SaveRules, save, text, when } from '../../kit/entries/fields';
import type { Input } from '../../kit/inputs/inputs';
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
  /** Which photos an answered activity lacks before the questionnaire can be finished. */
  lacks?(activity: Activity<A>, number: number): string | false;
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

/**
 * What keeps an activity from being finished, with the input that it is about. Of an answer that was chosen and not saved, that
 * is the form.
 */
export function openIn<A extends object>(page: OpenPage, asked: Activities<A>, activity: Activity<A>, index: number) {
  if (activity.formData) {
    const lack = asked.lacks?.(activity, index + 1);
    return lack && ([photoOf(index), lack] as const);
  }
  const answer = Object.keys(asked.inputs(activity))[0]! + index;
  const text = `por favor conteste la actividad ${index + 1} antes de tratar de finalizar las actividades`;
  return [page.values[answer] ? `actividad-form_${index}` : answer, text] as const;
}

/** Names as the elements of one activity carry them: with its index. */
const numbered = <T>(values: Record<string, T>, index: number): Record<string, T> =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name + index, value]));

/** What the elements of one activity hold, by name. */
const typed = (values: Record<string, string>, names: string[], index: number): Record<string, string> =>
  Object.fromEntries(names.map((name) => [name, values[name + index] ?? '']));

/** The inputs of an answer, and what stores it with the photo that was taken for it. */
function answerForm<A extends object>(asked: Activities<A>, activity: Activity<A>, index: number, evidence: Fields) {
  const inputs = asked.inputs(activity);
  const names = Object.keys(inputs);
  const form = customFields(asked.table, numbered(inputs, index), (tx, report, formData) =>
    change(tx, asked, report, index, (activity) =>
      Object.assign(activity, { formData, basicObjectFormData: typed(formData, names, index) }),
    ),
  );
  const saving: SaveRules<Table, string> = {
    refuses({ values }) {
      const refused = asked.refuses(typed(values, names, index), index + 1);
      return refused && [refused[0] + index, refused[1]];
    },
    titled: 'Atención',
    says: SAVED,
    async next(page) {
      await page.renew();
      const answered = (await current(asked, page.report))[index]!;
      if (!asked.lacks?.(answered, index + 1)) openNext(page);
    },
  };
  const guardar: Operation = (page) => save(page.values[photoOf(index)] ? [form, evidence] : form, saving)(page);
  return { form, guardar };
}

/** The inputs of a new photo. It keeps the moment of the tap that took it, and where that was. */
function evidenceForm<A extends object>(asked: Activities<A>, index: number) {
  const noticed = [...Object.keys(asked.evidence ?? {}), COMMENT];
  const image = photoOf(index);
  const inputs = {
    ...numbered(asked.evidence ?? {}, index),
    ...stampedPhoto('Evidencia fotográfica:', index, undefined, platformDateTime),
    [COMMENT + index]: when((values) => Boolean(values[image]), text('Comentario de la foto:')),
  };
  const form = {
    ...customFields(asked.table, inputs, async (tx, report, values) => {
      const imagen = await addPhoto(tx, report, values[image]!);
      await change(tx, asked, report, index, ({ evidencias }) =>
        evidencias.push({
          ...typed(values, noticed, index),
          geolocationimagen: values[`geolocationimagenC${index}`]!,
          fechaCaptura: values[`fechaCapturaimagenC${index}`]!,
          imagen,
        }),
      );
    }),
    adds: true,
  };
  const agregar = save(form, {
    requires: [image],
    missing: `Evidencia fotografíca ${index + 1} es requerida para continuar con el proceso`,
    titled: 'Atención',
    says: SAVED,
  });
  return { form, agregar };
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
  const { form: evidence, agregar } = evidenceForm(asked, index);
  const { form, guardar } = answerForm(asked, activity, index, evidence);
  const [answered] = Object.values(activity.basicObjectFormData ?? {});
  const explained = asked.explains?.(activity);
  const photos = activity.evidencias.map((evidence) => drawEvidence(page, asked, index, evidence));
  const count = photos.length === 1 ? '1 foto' : `${photos.length} fotos`;
  const title = asked.question(activity);
  const says = (answered || 'Sin contestar') + (photos.length ? ` · ${count}` : '');
  return fold(
    index + 1,
    { title, says, done: Boolean(answered) },
    html`
      <div>
        <div class="part" id="actividad-form_${index}">
          ${explained ? page.draw(lines(explained)) : nothing}
          ${form.draw(page, {})}
        </div>
        ${photos.length ? html`<ul class="lines">${photos}</ul>` : nothing}
        <div class="part" id="evidencia-form_${index}">
          ${evidence.draw(page, {})}
          <button type="button" @click=${() => run(page, agregar)}>Agregar evidencia</button>
        </div>
        <button type="button" class="primary" @click=${() => run(page, guardar)}>Guardar respuesta</button>
      </div>`,
  );
}
