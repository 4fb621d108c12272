/*
 * Draws one activity of a questionnaire as a fold and stores what the worker enters in it: an
 * answer, and photos as evidence. Input names end in the activity's index, so that activities on
 * one page do not overwrite each other's values; numbered adds the index, and typed looks values
 * up by it and returns them under the bare names. The buttons run operations that write through
 * change and then reload the page. Pictures lie in rows of fotos_cuestionarios, while the
 * activity's evidencias hold only the ids of those rows.
 */
import { eq } from 'drizzle-orm';
import { html, nothing } from 'lit-html';
import { lines, run } from '../button';
import { dateTime } from '../dates';
import { say } from '../dialogs';
import { inputs, text } from '../fields';
import { fold, openNext } from '../fold';
import { icon, icons } from '../icons';
import type { Drawing, OpenPage, Operation } from '../page';
import { photo, storedPhoto } from '../photo';
import { locate } from '../place';
import {
  type Activity,
  change,
  type Evidence,
  fotos_cuestionarios,
  holdsPhoto,
  kept,
  type Questionnaire,
} from './questionnaire';

const SAVED = 'El registro se guardo satisfactoriamente';
const COMMENT = 'comentario_evidencia';

/** Names as the elements of one activity carry them: with its index. */
const numbered = <T>(values: Record<string, T>, index: number): Record<string, T> =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name + index, value]));

/** What the elements of one activity hold, by name. */
const typed = ({ values }: OpenPage, names: string[], index: number): Record<string, string> =>
  Object.fromEntries(names.map((name) => [name, values[name + index] ?? '']));

/**
 * A refused answer ends here before anything is stored, so the activity keeps its former answer.
 */
const saveActivityForm =
  <A extends object>(asked: Questionnaire<A>, index: number, names: string[]): Operation =>
  async (page) => {
    const answer = typed(page, names, index);
    // People count from 1: the activity with index 0 is number 1 in what is said.
    const refusal = asked.refuses(answer, index + 1);
    if (refusal) return say('warning', refusal, 'Atención');
    const formData = numbered(answer, index);
    let lacks: string | false | undefined;
    await change(asked, page.report, index, (activity) => {
      // The answer is kept under both kinds of names: for index 2, an input x is x2 in formData
      // and x in basicObjectFormData, from which drawActivity takes the title line.
      Object.assign(activity, { formData, basicObjectFormData: answer });
      // Asked once the activity has the new answer, so that it judges that one. While something is
      // lacking, the next fold is not opened.
      lacks = asked.lacks?.(activity, index + 1);
    });
    page.settle(Object.keys(formData));
    say('success', SAVED);
    await page.reload();
    if (!lacks) openNext(page);
  };

const saveEvidence =
  <A extends object>(asked: Questionnaire<A>, index: number): Operation =>
  async (page) => {
    const noted = typed(page, [...Object.keys(asked.evidence ?? {}), COMMENT], index);
    // The photo input's notes supply position and moment under these names; without a photo
    // nothing is stored.
    const taken = typed(page, ['geolocationimagenC', 'fechaCapturaimagenC', 'imagenC'], index);
    const missing = `Evidencia fotografíca ${index + 1} es requerida para continuar con el proceso`;
    if (!taken.imagenC) return say('warning', missing, 'Atención');
    await change(asked, page.report, index, async ({ evidencias }, tx) => {
      // The picture's row goes in first, because the evidence needs the id that the insert
      // returns.
      const [stored] = await tx
        .insert(fotos_cuestionarios)
        .values({ id_cedula: page.report, foto: taken.imagenC })
        .returning({ imagen: fotos_cuestionarios.id_foto });
      evidencias.push({
        ...noted,
        geolocationimagen: taken.geolocationimagenC!,
        fechaCaptura: taken.fechaCapturaimagenC!,
        imagen: stored!.imagen,
      });
    });
    // Only comment and photo are emptied; what asked.evidence asks for keeps its values for the
    // next photo. With imagenC empty, another tap is refused instead of storing the same photo
    // twice.
    for (const id of [COMMENT + index, `imagenC${index}`]) {
      page.settle([id]);
      page.values[id] = '';
    }
    say('success', SAVED);
    await page.reload();
  };

const deleteEvidence =
  <A extends object>(asked: Questionnaire<A>, index: number, { imagen }: Evidence): Operation =>
  async (page) => {
    const { answers } = await kept(asked, page.report);
    await change(asked, page.report, index, async (activity, tx) => {
      // The evidence is found by the id of its photo row and not by its place, which shifts when
      // an earlier one is deleted.
      activity.evidencias = activity.evidencias.filter((evidence) => evidence.imagen !== imagen);
      // Finished answers keep their photos until they are finished anew.
      if (!holdsPhoto(answers, imagen))
        await tx.delete(fotos_cuestionarios).where(eq(fotos_cuestionarios.id_foto, imagen));
    });
    say('success', 'El registro se elimino satisfactoriamente');
    await page.reload();
  };

const drawEvidence = <A extends object>(
  page: OpenPage,
  asked: Questionnaire<A>,
  index: number,
  evidence: Evidence,
): Drawing => {
  // Empty values are dropped and the comment comes last: "Antes" and "Roto" become "Antes: Roto".
  const noted = [...Object.keys(asked.evidence ?? {}), COMMENT].map((name) => evidence[name]).filter(Boolean);
  return html`
    <li>
      ${storedPhoto(fotos_cuestionarios, 'foto', evidence.imagen)}
      <dl><dd>${noted.join(': ')}</dd><dt>${evidence.fechaCaptura}</dt></dl>
      <button
        type="button"
        class="delete"
        aria-label="Eliminar foto"
        @click=${() => run(page, deleteEvidence(asked, index, evidence))}
      >${icon(icons.delete)}</button>
    </li>`;
};

/** The inputs of a new photo. It keeps the moment of the tap that took it, and the last known position. */
const evidenceInputs = <A extends object>({ evidence }: Questionnaire<A>, index: number) => ({
  ...evidence,
  imagenC: photo('Evidencia fotográfica:', undefined, {
    // The position is read before locate is called, so the photo carries what was known at the
    // tap, or an empty text.
    notes(page) {
      const { geolocation = '' } = page.values;
      locate(page);
      return numbered({ geolocationimagenC: geolocation, fechaCapturaimagenC: dateTime() }, index);
    },
  }),
  [COMMENT]: text('Comentario de la foto:'),
});

/** One activity: its answer, and its photos. It opens when it is tapped. */
export function drawActivity<A extends object>(
  page: OpenPage,
  asked: Questionnaire<A>,
  activity: Activity<A>,
  index: number,
): Drawing {
  const answer = asked.inputs(activity);
  // The first value stands for the whole answer: it is shown in the title line, and the activity
  // counts as done when it is not empty.
  const [answered] = Object.values(activity.basicObjectFormData ?? {});
  const explained = asked.explains?.(activity);
  const photos = activity.evidencias.map((evidence) => drawEvidence(page, asked, index, evidence));
  const count = photos.length === 1 ? '1 foto' : `${photos.length} fotos`;
  const title = asked.question(activity);
  // With "Sí" and two photos this reads "Sí · 2 fotos"; with neither, "Sin contestar".
  const says = (answered || 'Sin contestar') + (photos.length ? ` · ${count}` : '');
  return fold(
    index + 1,
    { title, says, done: Boolean(answered) },
    html`
      <div id="actividad-form_${index}">
        ${explained ? page.draw(lines(explained)) : nothing}
        ${inputs(numbered(answer, index)).draw(page, {})}
        <button type="button" class="primary" @click=${() => run(page, saveActivityForm(asked, index, Object.keys(answer)))}>
          Guardar respuesta
        </button>
      </div>
      ${photos.length ? html`<ul class="lines">${photos}</ul>` : nothing}
      <div id="evidencia-form_${index}">
        ${inputs(numbered(evidenceInputs(asked, index), index)).draw(page, {})}
        <button type="button" @click=${() => run(page, saveEvidence(asked, index))}>Agregar evidencia</button>
      </div>`,
  );
}
