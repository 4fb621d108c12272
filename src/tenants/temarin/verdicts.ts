/*
 * Asks for each general area of a report whether it has its document, and shows the answers as
 * numbered folds. `load` reads the areas' rows and makes one form per row, with the row's id in
 * the field names so that forms on the same page keep apart in the shared `values`. Saving a form
 * renews the page and opens the next fold; after a "No" the place may still be written later.
 * `judged` and the folds use the same test, `isAnswered`.
 */
import { html, nothing } from 'lit-html';
import { platformDateTime } from '../../kit/data/dates';
import { changeRow, readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { joined } from '../../kit/data/text';
import { fields, noted, oneOf, save, text, when } from '../../kit/entries/fields';
import { locates, placeOnArrival } from '../../kit/inputs/place';
import { button, tapTime } from '../../kit/page/button';
import { fold, openNext } from '../../kit/page/fold';
import { type AnyBlock, type Block, type Drawing, group, type OpenPage, page } from '../../kit/page/page';
import { tooShort } from '../../kit/report/checks';
import type { Mark } from '../../kit/report/tour';
import { db } from '../../platform/database';
import { placedPhoto, placeOf } from './activities';
import type { Elapsed } from './elapsed';
import { saysWhyEmpty } from './planned';
import { dictamen } from './tables';

/**
 * Must agree with the columns that `load` asks for; the photo and its place are left to the form.
 */
type Verdict = Omit<Row<typeof dictamen>, 'id_cedula' | 'geolocalizacion_foto' | 'foto_documento'>;

const YES = '1';

/** The worker may have been quicker than the phone, which still looks for its place. */
async function placeLater(page: OpenPage, id_dato: number) {
  // An empty place writes nothing, so whatever the save stored stays as it is.
  const geolocalizacion_foto = await placeOnArrival(page);
  if (geolocalizacion_foto) await changeRow(db, dictamen, id_dato, { geolocalizacion_foto });
}

/** Whether an area has its document, and which. */
function verdictForm({ id_dato, area_general }: Verdict): AnyBlock {
  // Row 7 gets `cuenta_hoja_radio_7`, `tipo_documento_7` and `imagenC7`.
  const [hoja, tipo, imagen] = [`cuenta_hoja_radio_${id_dato}`, `tipo_documento_${id_dato}`, `imagenC${id_dato}`];
  const has = (values: OpenPage['values']) => values[hoja] === YES;
  const verdict = fields(
    dictamen,
    {
      [hoja]: oneOf('¿El área cuenta con su hoja?', 'dictamen', {
        [`${hoja}_si`]: ['Sí', YES],
        [`${hoja}_no`]: ['No', '0'],
      }),
      ...when(has, {
        [tipo]: text('Nombre del documento:', 'tipo_documento'),
        [imagen]: { ...placedPhoto('Fotografía del documento:', 'foto_documento', id_dato), empty: '' },
        [`fechaCapturaimagenC_${id_dato}`]: noted('fecha_guardado'),
        [placeOf(id_dato)]: noted('geolocalizacion_foto'),
      }),
    },
    { id_dato },
  );
  // Only the answer itself is required outright. The limits of 3 characters and 1 photo concern
  // fields that exist only after a "Sí".
  const guardaEvidencia = save(verdict, {
    requires: { [hoja]: `${area_general ?? ''} Debes seleccionar una opción valida para continuar con el proceso.` },
    refuses: tooShort({
      [tipo]: [3, 'El nombre del documento es requerido para continuar con el proceso (minimo 3 caracteres).'],
      [imagen]: [1, 'La fotografia es requerida para continuar con el proceso.'],
    }),
    // After a "No" there is no photo to give a date or place, so both come from the tap and the
    // page. After a "Sí" the date comes from the noted field, and the place is set only if the
    // photo changed: correcting just the name must not move an earlier photo to where the worker
    // stands now. The photo's own place goes before the page's.
    sets({ values, isChanged }) {
      const { geolocation = '', [placeOf(id_dato)]: taken } = values;
      if (!has(values)) return { geolocalizacion_foto: geolocation, fecha_guardado: tapTime(platformDateTime) };
      return isChanged(imagen) ? { geolocalizacion_foto: taken || geolocation } : {};
    },
    says: 'El registro se guardo satisfactoriamente',
    // The place is not awaited, so a slow search doesn't hold up the worker, and its failure only
    // reaches the console. `renew` is awaited so that `openNext` works on the renewed folds.
    async next(page) {
      if (!has(page.values)) placeLater(page, id_dato).catch(console.warn);
      await page.renew();
      openNext(page);
    },
  });
  return group(verdict, button('Guardar dictamen', guardaEvidencia));
}

/**
 * Largest unit first, since `lasted` says them in this order; the names must be the keys of the
 * stored time.
 */
const units = [
  ['años', 'años'],
  ['meses', 'meses'],
  ['dias', 'd'],
  ['horas', 'h'],
  ['minutos', 'min'],
] as const;

/** A stored time as it is said: "1 h 5 min". */
function lasted(stored: string | null): string {
  // Units that are zero or absent are left out: {"horas":0,"minutos":7} gives "7 min", and null
  // gives an empty text.
  const time: Partial<Elapsed> = JSON.parse(stored ?? '{}');
  return units.flatMap(([name, unit]) => (time[name] ? `${time[name]} ${unit}` : [])).join(' ');
}

/**
 * The date decides, not the value of `dictamen`. As `every` holds for an empty list, a report
 * without areas counts as judged.
 */
const isAnswered = ({ fecha_guardado }: Pick<Verdict, 'fecha_guardado'>) => Boolean(fecha_guardado);

/** Every area has its verdict. */
export const judged: Mark = async (report) => (await readRows(dictamen, report, ['fecha_guardado'])).every(isAnswered);

function drawVerdict(page: OpenPage, verdict: Verdict, form: AnyBlock, index: number): Drawing {
  const done = isAnswered(verdict);
  const answer = verdict.dictamen === YES ? verdict.tipo_documento : 'Sin hoja';
  const says = joined(done ? answer : 'Sin contestar', lasted(verdict.tiempoTranscurrido));
  const title = verdict.area_general ?? '';
  return fold(index + 1, { title, says, done }, html`<div>${page.draw(form)}</div>`);
}

const verdicts: Block<{ all: [Verdict, AnyBlock][]; none: string }> = {
  async load(page) {
    const rows = await readRows(dictamen, page.report, [
      'id_dato',
      'area_general',
      'tiempoTranscurrido',
      'dictamen',
      'tipo_documento',
      'fecha_guardado',
    ]);
    // Each row stays paired with its form, so that `draw` can show the stored answer in the fold's
    // heading and the form inside it.
    const all = rows.map((row): [Verdict, AnyBlock] => [row, verdictForm(row)]);
    // Those without an answer hold one that nobody gave.
    await Promise.all(all.filter(([row]) => isAnswered(row)).map(([, form]) => page.load(form)));
    return { all, none: await saysWhyEmpty(page.report) };
  },
  draw: (page, { all, none }) => html`
    <div class="folds">
      ${all.map(([verdict, form], index) => drawVerdict(page, verdict, form, index))}
      ${all.length ? nothing : html`<p class="none">${none}</p>`}
    </div>`,
};

export const demoGrupoTemarin_reporteGeneralRutinas_dictamen = page('Dictamen de áreas', locates(), verdicts);
