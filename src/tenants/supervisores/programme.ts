/*
 * Shows the cleaning routines of a report, daily ones by operator and special ones by period, and
 * lets them be ticked off. A tick is written to its row as '1' or '0' and the page is then
 * reloaded, so percentages and summaries come from the stored rows and not from a state kept
 * beside them. The daily page can be left only through handleClickGoBack, which wants the kind of
 * staff for work that was done. The marks at the end read the same rows for the tour, the menu and
 * the check before the closing.
 */
import { mdiBroom, mdiCalendarStar } from '@mdi/js';
import { html } from 'lit-html';
import { live } from 'lit-html/directives/live.js';
import { type Period, periods } from '../../families/visits/routines';
import { dayOf } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { changeRow, readRow, readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { comparable, joined } from '../../kit/data/text';
import { atOnce, customFields, fields, fieldsOf, longText, oneOf } from '../../kit/entries/fields';
import { attempt } from '../../kit/page/button';
import { fold } from '../../kit/page/fold';
import {
  type AnyBlock,
  type Block,
  type Drawing,
  fitting,
  group,
  type OpenPage,
  type Operation,
  type Page,
  page,
} from '../../kit/page/page';
import { back } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { exists, type Mark, section, tour } from '../../kit/report/tour';
import { db } from '../../platform/database';
import { store } from '../../platform/store';
import { percent } from './site';
import { cuestionario, diarias, especiales, ProgramLimpComent } from './tables';

/**
 * Only the text '1' counts as done; null, for a routine nobody has answered, and '0' both count as
 * open.
 */
const isDone = ({ checked }: { checked: string | null }) => checked === '1';

/** "66.7 % · 2 de 3" */
const compliance = (routines: { checked: string | null }[]) => {
  const done = routines.filter(isDone).length;
  // An empty list gets its own words, which also keeps a total of zero out of the percentage.
  return routines.length ? `${percent(done, routines.length)} % · ${done} de ${routines.length}` : 'Sin actividades';
};

/**
 * Both the daily and the special page show this same form, so the general comment goes to one
 * column wherever it is typed.
 */
export const comment = atOnce(fields(ProgramLimpComent, { coment: longText('Comentario general:', 'comentgeneral') }), {
  // A function, so that the user is read from the store when the values are set and not when the
  // module loads.
  sets: () => ({ usuario: store.read('id_usuario') }),
  says: '',
});

/**
 * The columns both tables are read with. The type below is derived from this list, so a column
 * added here appears in the queries and in Routine together.
 */
const described = ['id_registro', 'activi_especifica', 'area_especifica', 'checked'] as const;
type Routine = Pick<Row<typeof diarias>, (typeof described)[number]>;

/** A routine to tick off. Each tap is stored by itself, however fast they come. */
export const tickOff = (
  page: OpenPage,
  routine: Pick<Routine, 'activi_especifica' | 'area_especifica' | 'checked'>,
  store: (done: boolean) => PromiseLike<unknown>,
  ...more: unknown[]
): Drawing => {
  const turn = ({ target }: Event) =>
    attempt(page, async () => {
      // The reload reads the rows again, so it has to wait for the write; otherwise it could draw
      // the state from before the tap.
      await store((target as HTMLInputElement).checked);
      await page.reload();
    });
  // A tap changes the checkbox without lit knowing. live compares with what the box shows now, not
  // with the last value drawn, so a box whose stored value did not change is set back on the next
  // drawing.
  return html`
    <label class="tick">
      <input type="checkbox" .checked=${live(isDone(routine))} @change=${turn} />
      <span>${routine.activi_especifica}<small>${joined(routine.area_especifica, ...more)}</small></span>
    </label>`;
};

const box = (page: OpenPage, table: typeof diarias | typeof especiales, routine: Routine, ...more: unknown[]) =>
  tickOff(page, routine, (done) => changeRow(db, table, routine.id_registro, { checked: done ? '1' : '0' }), ...more);

// The day's routines, operator by operator

export const isCritical = (zona: string | null): boolean =>
  comparable(zona ?? '')
    .replace(/[\s_-]+/g, ' ')
    .trim() === 'critica';

/**
 * Joins two tables by the operator's name, which must be exactly equal. An operator without
 * routines stays in the result with an empty list, and two rows with the same name would both get
 * the same routines.
 */
async function readOperators({ report }: OpenPage) {
  const routines = await readRows(diarias, report, [...described, 'operador', 'hora', 'zona']);
  const operators = await readRows(cuestionario, report, [
    'id_dato',
    'operador',
    'tipo_personal',
    'actividades_realizadas',
  ]);
  return operators.map((operator) => ({
    ...operator,
    routines: routines.filter(({ operador }) => operador === operator.operador),
  }));
}
type Operator = Awaited<ReturnType<typeof readOperators>>[number];

const nameOf = ({ operador }: Operator) => operador || 'Operador sin nombre';

/** What can be answered for all of an operator's routines at once: which of them are done. */
const together: Record<string, (routine: Operator['routines'][number]) => boolean> = {
  TODAS: () => true,
  CRITICAS: ({ zona }) => isCritical(zona),
  NINGUNA: () => false,
};
/** The last such answer, as long as it still holds: later taps on single routines may have changed that. */
const holding = ({ routines, actividades_realizadas: answer }: Operator) =>
  answer && routines.every((routine) => isDone(routine) === together[answer]!(routine)) ? answer : '';

/**
 * Every operator has such a form on the one page, so the ids carry id_dato to keep them apart. For
 * three routines of which one is critical, CRITICAS is shown while just that one is ticked;
 * ticking a second makes holding return '' and no answer is shown as chosen.
 */
function answerTogether(page: OpenPage, operator: Operator) {
  const { id_dato, routines } = operator;
  const id = `actividades_${id_dato}`;
  page.show(id, holding(operator));
  const choice = oneOf('Actividades realizadas:', undefined, {
    [`todas_${id_dato}`]: ['Todas', 'TODAS'],
    [`criticas_${id_dato}`]: ['Críticas', 'CRITICAS'],
    [`ninguna_${id_dato}`]: ['Ninguna', 'NINGUNA'],
  });
  const form = customFields(cuestionario, { [id]: choice }, async (tx, _, { [id]: answer = '' }) => {
    // Whoever did nothing is of no kind.
    const nobody = answer === 'NINGUNA' && { tipo_personal: '' };
    // Spreading false adds nothing, so with TODAS or CRITICAS the stored tipo_personal stays as it
    // was; only NINGUNA empties it.
    await changeRow(tx, cuestionario, id_dato, { actividades_realizadas: answer, ...nobody });
    // Rewrites every routine of the operator, whatever was ticked before: with five routines, two
    // of them critical, CRITICAS sets two to '1' and three to '0'.
    for (const routine of routines)
      await changeRow(tx, diarias, routine.id_registro, { checked: together[answer]!(routine) ? '1' : '0' });
  });
  return atOnce(form, { says: '' });
}

/** Where it is asked who did an operator's routines. */
const staffOf = ({ id_dato }: Operator) => `personal_${id_dato}`;
/**
 * The field's key comes from staffOf because handleClickGoBack names the same id when it refuses;
 * for id_dato 7 both use personal_7.
 */
const staff = (operator: Operator) =>
  atOnce(
    fieldsOf(cuestionario, operator, {
      [staffOf(operator)]: oneOf('Personal que las realizó:', 'tipo_personal', {
        [`plantilla_${operator.id_dato}`]: ['Plantilla', 'PLANTILLA'],
        [`apoyo_${operator.id_dato}`]: ['Apoyo', 'APOYO'],
      }),
    }),
  );

function operatorFold(page: OpenPage, operator: Operator, index: number): AnyBlock {
  const { routines } = operator;
  const critical = routines.filter(({ zona }) => isCritical(zona));
  const content = group(
    answerTogether(page, operator),
    {
      draw: (page) =>
        routines.map((routine) => box(page, diarias, routine, routine.hora, isCritical(routine.zona) && 'Crítica')),
    },
    staff(operator),
  );
  // With three routines, two done, and one of two critical ones done, the parts are "66.7 % · 2 de
  // 3" and "1 de 2 críticas".
  const says = joined(
    compliance(routines),
    critical.length && `${critical.filter(isDone).length} de ${critical.length} críticas`,
  );
  return {
    ...content,
    // Only the drawing is replaced; whatever else the group brings stays through the spread. An
    // operator without routines counts as done here, since every holds for an empty list.
    draw: (page, data) =>
      fold(
        index + 1,
        { title: nameOf(operator), says, done: routines.every(isDone) },
        html`<div>${content.draw(page, data)}</div>`,
      ),
  };
}

/**
 * How many operators there are is known only after reading, so their blocks are built inside
 * fitting and not once for the module.
 */
const operators = fitting(async (page) => {
  const all = await readOperators(page);
  const folds = group(...all.map((operator, index) => operatorFold(page, operator, index)));
  return {
    ...folds,
    draw: (page, data) => [
      html`<div class="folds">${folds.draw(page, data)}</div>`,
      all.length ? '' : html`<p class="none">No hay actividades para hoy.</p>`,
    ],
  };
});

/** Nobody leaves before saying who did the work. */
export const handleClickGoBack: Operation = async (page) => {
  // Finds the first operator with at least one ticked routine and no tipo_personal, null or empty.
  // One answered with NINGUNA has nothing ticked and so does not hold anybody back, although that
  // answer empties the kind of staff.
  const unknown = (await readOperators(page)).find(
    ({ routines, tipo_personal }) => routines.some(isDone) && !tipo_personal,
  );
  if (!unknown) return back();
  const text = `Se encontraron actividades realizadas por el ${nameOf(unknown)} debe especificar el tipo de personal que realizo las actividades (Plantilla o Apoyo).`;
  return refuse(page, staffOf(unknown), text, 'Aviso importante');
};

export const formPelmoSupervisoresActiviadesDiarias: Page = {
  ...page('Actividades diarias', operators, comment),
  back: handleClickGoBack,
};

// The special routines, period by period

const names: Record<Period, string> = {
  semanal: 'Semanales',
  quincenal: 'Quincenales',
  mensual: 'Mensuales',
  bimestral: 'Bimestrales',
  trimestral: 'Trimestrales',
  semestral: 'Semestrales',
};

type Special = Routine & Pick<Row<typeof especiales>, Period | 'fecha_vencimiento'>;

const longDay = (stored: string | null) =>
  dayOf(stored ?? '')?.toLocaleDateString('es-MX', { dateStyle: 'full' }) ?? '';

const specials: Block<Special[]> = {
  load: ({ report }) => readRows(especiales, report, [...described, ...periods, 'fecha_vencimiento']),
  draw: (page, routines) => [
    ...periods.map((period) => {
      // A routine is listed under each period whose column is '1', and counted there too; asked()
      // sets exactly one of them per routine. This group is a plain array and hides the imported
      // function of that name.
      const group = routines.filter((routine) => routine[period] === '1');
      return group.length
        ? html`
            <section id=${period}>
              <h2>${names[period]} <small>${compliance(group)}</small></h2>
              ${group.map((routine) => box(page, especiales, routine, longDay(routine.fecha_vencimiento)))}
            </section>`
        : '';
    }),
    routines.length ? '' : html`<p class="none">No hay rutinas especiales.</p>`,
  ],
};
export const formPelmoSupervisoresActiviadesEspeciales = page('Rutinas especiales', specials, comment);

// The tour

export const worked = exists(diarias, { checked: '1' });

const counted = (table: typeof diarias | typeof especiales) => async (report: number) =>
  compliance(await readRows(table, report, ['checked']));

export const recorridoProgramaLimpieza = page(
  'Programa de limpieza',
  tour({
    diarias: {
      ...section('Actividades diarias', formPelmoSupervisoresActiviadesDiarias, mdiBroom, worked),
      says: counted(diarias),
    },
    otros: {
      ...section(
        'Rutinas especiales',
        formPelmoSupervisoresActiviadesEspeciales,
        mdiCalendarStar,
        exists(especiales, { checked: '1' }),
      ),
      says: counted(especiales),
    },
  }),
);

const WEEKEND = [0, 6];

/** On a weekday some of the routines must be done, where there are any. */
export const workedOnWeekday: Mark = async (report) => {
  const arrival = await readRow(cedulas_general, report, ['fecha_entrada']);
  // The day is that of the report's arrival, not today. Without a readable date it becomes 1, a
  // Monday, so the check still applies. It has to be ?? and not ||, as Sunday is 0 and would
  // otherwise turn into a Monday.
  const weekday = dayOf(arrival?.fecha_entrada ?? '')?.getDay() ?? 1;
  // Passes at once at weekends, then where the report has no daily routines at all; only after
  // that is a ticked one required.
  return WEEKEND.includes(weekday) || !(await exists(diarias)(report)) || worked(report);
};
