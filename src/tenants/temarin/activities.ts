import { html, nothing } from 'lit-html';
import { platformDateTime } from '../../kit/data/dates';
import { changeRow, readRows } from '../../kit/data/rows';
import { joined } from '../../kit/data/text';
import { entry, longText, noted, type Save, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { locates } from '../../kit/inputs/place';
import { list } from '../../kit/lists/list';
import { button, lines, tapTime } from '../../kit/page/button';
import { fold } from '../../kit/page/fold';
import { type AnyBlock, type Block, type Drawing, type OpenPage, type Operation, page } from '../../kit/page/page';
import { db } from '../../platform/database';
import { elapsed } from './elapsed';
import { saysWhyEmpty } from './planned';
import { dictamen, evidenciaActividades, rutinaDiaria } from './tables';

/** How many activities must be started before the report can be closed; on a day that has fewer, all. */
const ENOUGH = 3;

const isStarted = ({ checked }: { checked: string | null }) => checked === '1';

export async function progress(report: number) {
  const activities = await readRows(rutinaDiaria, report, ['checked']);
  const started = activities.filter(isStarted).length;
  return { all: activities.length, started, enough: started >= Math.min(ENOUGH, activities.length) };
}

/** How the cleaning programme wants an activity done. */
const manner = ['tecnica_limpieza', 'tipo_limpieza', 'frecuencia', 'zona', 'operador'] as const;

/** The report's general areas, each with its activities and what was done for them. */
async function readAreas({ report }: OpenPage) {
  const evidence = await readRows(evidenciaActividades, report, [
    'id_dato',
    'id_programa',
    'ubicacion_zona',
    'observacion',
  ]);
  const activities = await readRows(rutinaDiaria, report, [
    'id_dato',
    'id_programa',
    'area_general',
    'activi_especifica',
    'checked',
    'fecha_checked',
    'area_especifica',
    'hora',
    ...manner,
  ]);
  return (await readRows(dictamen, report, ['id_dato', 'area_general'])).map((area) => ({
    ...area,
    activities: activities
      .filter(({ area_general }) => area_general === area.area_general)
      .map((activity) => ({
        ...activity,
        evidence: evidence.filter(({ id_programa }) => id_programa === activity.id_programa),
      })),
  }));
}
type Area = Awaited<ReturnType<typeof readAreas>>[number];
type Activity = Area['activities'][number];

/** Starts an activity, or takes its start back: what was done for it stays either way. */
const toggle =
  ({ id_dato, checked }: Activity): Operation =>
  async (page) => {
    const values = { checked: isStarted({ checked }) ? '0' : '1', fecha_checked: platformDateTime() };
    await changeRow(db, rutinaDiaria, id_dato, values);
    await page.reload();
  };

/** The input that keeps where a photo was taken. */
export const placeOf = (number: number) => `geolocationimagenC_${number}`;

/** A photo beside which is noted when and where it was taken. */
export const placedPhoto = <C extends string>(label: string, column: C, number: number) =>
  photo(label, column, {
    notes: () => ({ [`fechaCapturaimagenC_${number}`]: platformDateTime() }),
    where: placeOf(number),
  });

/** How long it took until the tap that saves it. */
const since = (start: string | null) => JSON.stringify(elapsed(start ?? '', tapTime(platformDateTime)));

/** What was done for a started activity. Its area has taken from the start of its first activity until now. */
function evidenceForm({ id_dato, id_programa, fecha_checked }: Activity, area: Area): [form: AnyBlock, guarda: Save] {
  const [ubicacion, observacion, imagen] = [`ubicacion_${id_dato}`, `observacion_${id_dato}`, `imagenC${id_dato}`];
  const form = entry(evidenciaActividades, {
    [ubicacion]: text('Zona:', 'ubicacion_zona'),
    [observacion]: longText('Observación:', 'observacion'),
    [imagen]: placedPhoto('Fotografía:', 'foto', id_dato),
    [placeOf(id_dato)]: noted('geolocalizacion_foto'),
  });
  const first = area.activities.find(isStarted);
  const guardaEvidencia = save(form, {
    requires: {
      [ubicacion]: 'La ubicación es requerida para continuar con el proceso.',
      [observacion]: 'La observación es requerida para continuar con el proceso.',
      [imagen]: 'La fotografia es requerida para continuar con el proceso.',
    },
    sets: ({ values }) => ({
      id_programa,
      fecha_guardado: tapTime(platformDateTime),
      tiempoTranscurrido: since(fecha_checked),
      geolocalizacion_foto: values[placeOf(id_dato)] || values.geolocation || '',
    }),
    also: (tx) => changeRow(tx, dictamen, area.id_dato, { tiempoTranscurrido: since(first!.fecha_checked) }),
    says: 'El registro se guardo satisfactoriamente',
  });
  return [form, guardaEvidencia];
}

/**
 * Takes the start of an activity back, without which it doesn't count. Its evidence is stored if it is complete: otherwise it waits
 * there until the activity is started again.
 */
const takeBack =
  (activity: Activity, guardaEvidencia: Save): Operation =>
  async (page) => {
    if (guardaEvidencia.begun(page) && !guardaEvidencia.lacks(page).length) await guardaEvidencia.inPassing(page);
    return toggle(activity)(page);
  };

const evidenceList = (id_dato: number) =>
  list(evidenciaActividades, {
    id: `evidencias_${id_dato}`,
    photo: 'foto',
    texts: { Zona: 'ubicacion_zona', Observación: 'observacion' },
  });

function drawActivity(page: OpenPage, activity: Activity, index: number, area: Area): Drawing {
  const { id_dato, evidence, activi_especifica, area_especifica, hora } = activity;
  const started = isStarted(activity);
  const [form, guardaEvidencia] = evidenceForm(activity, area);
  const waits = !started && guardaEvidencia.begun(page);
  const count = evidence.length === 1 ? '1 evidencia' : `${evidence.length} evidencias`;
  return fold(
    index + 1,
    {
      title: activi_especifica ?? '',
      says: joined(hora, area_especifica, started && 'Iniciada', evidence.length && count),
      done: evidence.length > 0,
      waits,
    },
    html`
      <div>${page.draw(lines(joined(...manner.map((column) => activity[column]))))}</div>
      ${started && evidence.length ? evidenceList(id_dato).draw(page, evidence) : nothing}
      <div>
        ${
          started
            ? [
                form.draw(page, {}),
                page.draw(button('Guardar evidencia', guardaEvidencia)),
                page.draw(button('Marcar como no iniciada', takeBack(activity, guardaEvidencia), 'secondary')),
              ]
            : page.draw(button('Iniciar actividad', toggle(activity)))
        }
      </div>`,
  );
}

const activities: Block<{ areas: Area[]; none: string }> = {
  load: async (page) => ({ areas: await readAreas(page), none: await saysWhyEmpty(page.report) }),
  draw: (page, { areas, none }) => [
    ...areas.map(
      (area) => html`
        <h2>${area.area_general}</h2>
        <div class="folds">${area.activities.map((activity, index) => drawActivity(page, activity, index, area))}</div>`,
    ),
    areas.length ? nothing : html`<p class="none">${none}</p>`,
  ],
};

export const demoGrupoTemarin_reporteGeneralRutinas_actividadesDiarias = page(
  'Actividades diarias',
  locates(),
  activities,
);
