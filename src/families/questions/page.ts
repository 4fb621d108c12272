/*
 * Puts the activities of a questionnaire on a page and, when the worker finishes, turns them into
 * the text that is sent. Two texts are weighed against each other: the activities as last saved
 * and the answers of the last finish. Finishing derives the second from the first, and a later
 * save that changes an answer or a photo makes them differ again. `finished` and `remindsToFinish`
 * both rest on that comparison, which `unfinished` makes.
 */
import { html, nothing } from 'lit-html';
import { storeRow } from '../../kit/data/rows';
import { locates } from '../../kit/inputs/place';
import { nameIn } from '../../kit/page/address';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { unsaved } from '../../kit/page/drafts';
import { fromLists } from '../../kit/page/from-lists';
import { type AnyBlock, type Block, type Operation, opening, type Page, page } from '../../kit/page/page';
import { titleOf } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import type { Mark } from '../../kit/report/tour';
import { transaction } from '../../platform/database';
import { type Activities, current, drawActivity, openIn, saveEntered } from './activity';
import { type Activity, answersTo, type Questionnaire, readQuestionnaire } from './questionnaire';

/** Turns the activities as they stand on the page into the answers that are sent. */
const saveAnswersActivities =
  <A extends object>(asked: Activities<A>): Operation =>
  async (page) => {
    const { report, reload } = page;
    // Has to come before the activities are read, so that entries not saved yet are checked and
    // sent too. The first refusal ends the work, but activities stored before it stay stored.
    if (!(await saveEntered(page, asked))) return;
    const activities = await current(asked, report);
    // `openIn` gives an input id with a message, or something falsy for a finished activity. If
    // the activities at 1 and 3 are open, `refuse` gets both ids but only the message about
    // activity 2, counted from 1.
    const open = activities.map((activity, index) => openIn(asked, activity, index)).filter((lack) => !!lack);
    const ids = open.map(([id]) => id);
    if (open[0]) return refuse(page, ids, open[0][1], 'Atención');
    const respuestas_jsonString = answersTo(asked, activities);
    await transaction((tx) => storeRow(tx, asked.table, report, { respuestas_jsonString }));
    say('success', 'Sus respuestas se guardaron satisfactoriamente');
    await reload();
  };

export function questionnairePage<A extends object>(asked: Activities<A>): Page {
  const activities: Block<Activity<A>[]> = {
    async load(page) {
      const activities = await current(asked, page.report);
      // The keys of `formData` are element ids that already carry the index, so they can be shown
      // as they are. An activity without an answer shows nothing.
      for (const { formData = {} } of activities) {
        for (const [id, value] of Object.entries(formData)) page.show(id, value);
      }
      return activities;
    },
    draw: (page, activities) => html`
      <div class="folds">
        ${activities.map((activity, index) => drawActivity(page, asked, activity, index))}
        ${activities.length ? nothing : html`<p class="none">No hay preguntas. Sincroniza tus datos desde el menú.</p>`}
      </div>`,
  };
  return page(
    asked.title,
    locates(),
    fromLists(activities),
    button('Terminar cuestionario', saveAnswersActivities(asked)),
  );
}

/** Whether something was saved that the finished answers do not hold. */
async function unfinished<A extends object>(asked: Questionnaire<A>, report: number): Promise<boolean> {
  const { activities, answers } = await readQuestionnaire(asked, report);
  // Stored activities alone prove nothing: they are also written at the first entry, before an
  // answer is saved. Only an answer or a photo counts as begun.
  const isBegun = activities?.some(({ formData, evidencias }) => formData || evidencias.length);
  // Compared as text, so the result also depends on the fields and key order that `answer`
  // returns. A questionnaire that was begun but never finished has empty answers, which never
  // equal the JSON array.
  return Boolean(isBegun) && answersTo(asked, activities!) !== answers;
}

/** The finished answers hold all that was saved. */
export const finished =
  (asked: Questionnaire): Mark =>
  async (report) =>
    Boolean((await readQuestionnaire(asked, report)).answers) && !(await unfinished(asked, report));

/** Names the questionnaires of which something would not be sent as it stands. */
export const remindsToFinish = (...all: Questionnaire[]): AnyBlock =>
  opening(async ({ report }) => {
    // Drafts are matched to questionnaires by page title, so entries that were typed but not saved
    // count as well.
    const left = (await unsaved(report)).map(({ pagina }) => titleOf(nameIn(pagina)));
    const open = await Promise.all(
      all.map(async (asked) => left.includes(asked.title) || (await unfinished(asked, report))),
    );
    // `Promise.all` keeps the order of `all`, so each index pairs a questionnaire with its own
    // result.
    const titles = all.filter((_, index) => open[index]).map(({ title }) => title);
    if (!titles.length) return;
    const text = `Falta terminar: ${titles.join(', ')}. Lo que anotaste ahí no se enviará hasta que lo termines.`;
    say('warning', text, 'Atención');
  });
