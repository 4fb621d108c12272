import { html, nothing } from 'lit-html';
import { said } from '../../kit/data/text';
import { atOnce, customFields, type Input, longText, oneOf, text, tick } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { fold } from '../../kit/page/fold';
import { fromLists } from '../../kit/page/from-lists';
import { type Block, type Drawing, type OpenPage, page } from '../../kit/page/page';
import { transaction } from '../../platform/database';
import {
  type Check,
  type Checklist,
  checkComponent,
  chooseOption,
  type Group,
  holdsAnswers,
  type Item,
  type Machine,
  mayChoose,
  readChecklist,
  readChecklists,
  storeChecklist,
  type Texts,
} from './checklist';
import { type AnswersTable, volmiroDemo_servicioMantenimiento_checkListEquipos } from './tables';

/** Draws an input over one answer, which is stored with its machine as soon as it is given. */
type Ask = (id: string, input: Input, answer: string | undefined, change: (answer: string) => unknown) => Drawing;

/** An answer can change others, which the next tap may be about: the machine knows it at once, and then it is stored. */
const asking =
  (page: OpenPage, table: AnswersTable, machine: Machine): Ask =>
  (id, input, answer, change) => {
    let known: string | undefined;
    const take = (given: string) => {
      if (given !== known) change(given);
      known = given;
    };
    const form = atOnce(
      customFields(table, { [id]: { ...input, starts: (_, given) => take(given) } }, async (tx, report, given) => {
        take(given[id]!);
        machine.answered = true;
        await storeChecklist(tx, table, report, machine);
      }),
    );
    // The machine knows an answer before its row does.
    if (!page.isChanged(id)) page.show(id, answer);
    return form.draw(page, {});
  };

const drawCheck = (
  ask: Ask,
  id: string,
  check: Check,
  change: (checked: boolean) => unknown = (checked) => Object.assign(check, { checked }),
) => ask(id, tick(check.titulo), check.checked ? '1' : '', (answer) => change(answer === '1'));

const drawTexts = (ask: Ask, id: string, { textareaList }: Texts): Drawing =>
  (textareaList ?? []).map((asked, index) =>
    ask(`${id}_texto${index}`, longText(asked.titulo), asked.valueTextarea, (valueTextarea) =>
      Object.assign(asked, { valueTextarea }),
    ),
  );

/** An input of which an entry may be refused before it counts. */
const guarded = (input: Input, allows: (value: string) => Promise<boolean>): Input => ({
  ...input,
  draw: (id, page) =>
    input.draw(id, {
      ...page,
      enter: async (id, value) => ((await allows(value)) ? page.enter(id, value) : page.redraw()),
    }),
});

function drawItem(ask: Ask, id: string, item: Item, machine: Machine, blank: Checklist): Drawing {
  const { titulo, dataTablecard } = item;
  const radioList = item.radioList ?? [];
  const options = radioList.map(({ labelRadio }, index) => [`${id}_radio${index}`, [said(labelRadio), index]] as const);
  const chosen = radioList.findIndex(({ checked }) => checked);
  const cells = dataTablecard?.tbody_tr_td?.flatMap(({ row }) => row ?? []) ?? [];
  return [
    options.length
      ? ask(
          `${id}_radio`,
          guarded(oneOf(titulo, undefined, Object.fromEntries(options)), (answer) =>
            mayChoose(machine, radioList, Number(answer), blank),
          ),
          String(chosen),
          (answer) => chooseOption(machine, radioList, Number(answer), blank),
        )
      : html`<b>${titulo}</b>`,
    (item.checkList ?? []).map((check, index) => drawCheck(ask, `${id}_check${index}`, check)),
    cells.map((cell, index) =>
      ask(`${id}_celda${index}`, text(cell.titulo), cell.label_value, (label_value) =>
        Object.assign(cell, { label_value }),
      ),
    ),
    drawTexts(ask, id, item),
  ];
}

/** What was done to a component is asked once it was attended. */
const drawGroup = (ask: Ask, id: string, group: Group): Drawing => [
  html`<h2>${group.titulo}</h2>`,
  (group.checkList ?? []).map((component, index) => {
    const place = `${id}_${index}`;
    return [
      drawCheck(ask, place, component, (checked) => checkComponent(component, checked)),
      component.checked && component.checkList?.length
        ? html`<div class="within">
            ${component.checkList.map((activity, index) => drawCheck(ask, `${place}_${index}`, activity))}
          </div>`
        : nothing,
    ];
  }),
  drawTexts(ask, id, group),
];

/** Stores what was begun beside the answers, and answers whether nothing was missing. */
type Begun = (page: OpenPage) => Promise<boolean>;

/** What was never answered is sent too, once the technician says that this is all. */
const saveRecordsWithJson = (table: AnswersTable, machines: Machine[], storeBegun: Begun) => async (page: OpenPage) => {
  // What was stored before another part was refused is shown as such.
  if (!(await storeBegun(page))) return page.reload();
  await transaction(async (tx) => {
    for (const machine of machines) await storeChecklist(tx, table, page.report, machine);
  });
  say('success', 'Se guardaron los datos correctamente');
  await page.reload();
};

/** A checklist for each machine of the report, each answer stored as soon as it is given. */
export const drawChecklists = (
  page: OpenPage,
  table: AnswersTable,
  { blank, machines }: Awaited<ReturnType<typeof readChecklists>>,
  more: (machine: Machine) => Drawing = () => nothing,
  storeBegun: Begun = async () => true,
): Drawing => html`
  <div class="folds">
    ${machines.map((machine, index) => {
      const { id_dato, nombre_equipo, codigo_equipo, answered, checkListUnicos, checkListGeneral } = machine;
      const ask = asking(page, table, machine);
      return fold(
        index + 1,
        { title: nombre_equipo ?? '', says: codigo_equipo ?? '', done: answered },
        html`
          <div id="equipo${id_dato}">
            ${more(machine)}
            ${checkListUnicos.map((item, index) => drawItem(ask, `unico${id_dato}_${index}`, item, machine, blank))}
            ${checkListGeneral.map((group, index) => drawGroup(ask, `general${id_dato}_${index}`, group))}
          </div>`,
      );
    })}
  </div>
  ${page.draw(button('Guardar', saveRecordsWithJson(table, machines, storeBegun)))}`;

const revision: Block<Awaited<ReturnType<typeof readChecklists>>> = {
  load: async ({ report }) =>
    readChecklists(
      await readChecklist('checkListRevisionEquipos'),
      volmiroDemo_servicioMantenimiento_checkListEquipos,
      report,
      holdsAnswers,
    ),
  draw: (page, checklists) => drawChecklists(page, volmiroDemo_servicioMantenimiento_checkListEquipos, checklists),
};
export const checkListEquipos = page('Revisión de equipos', fromLists(revision));
