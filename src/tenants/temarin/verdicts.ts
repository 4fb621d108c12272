import { html, nothing } from 'lit-html';
import { button } from '../../kit/button';
import { dateTime, type Elapsed } from '../../kit/dates';
import { fieldsWhere, noted, oneOf, save, text, when } from '../../kit/fields';
import { fold } from '../../kit/fold';
import { type AnyBlock, type Block, type Drawing, type OpenPage, page } from '../../kit/page';
import { locates } from '../../kit/place';
import { readRows } from '../../kit/rows';
import type { Row } from '../../kit/table';
import { joined } from '../../kit/text';
import type { Mark } from '../../kit/tour';
import { placedPhoto } from './activities';
import { dictamen } from './tables';

type Verdict = Omit<Row<typeof dictamen>, 'id_cedula' | 'geolocalizacion_foto' | 'foto_documento'>;

const YES = '1';

/** Whether an area has its document, and which. */
function verdictForm({ id_dato, area_general }: Verdict): AnyBlock {
  const [hoja, tipo, imagen] = [`cuenta_hoja_radio_${id_dato}`, `tipo_documento_${id_dato}`, `imagenC${id_dato}`];
  const has = (values: OpenPage['values']) => values[hoja] === YES;
  const verdict = fieldsWhere(
    dictamen,
    { id_dato },
    {
      [hoja]: oneOf('¿El área cuenta con su hoja?', 'dictamen', {
        [`${hoja}_si`]: ['Sí', YES],
        [`${hoja}_no`]: ['No', '0'],
      }),
      [tipo]: when(has, text('Nombre del documento:', 'tipo_documento')),
      [imagen]: when(has, placedPhoto('Fotografía del documento:', 'foto_documento', id_dato)),
      [`fechaCapturaimagenC_${id_dato}`]: noted('fecha_guardado'),
    },
  );
  const guardaEvidencia = save(verdict, {
    refuses({ values }) {
      if (!values[hoja]) return `${area_general} Debes seleccionar una opción valida para continuar con el proceso.`;
      if (!has(values)) return false;
      if ((values[tipo] ?? '').trim().length < 3)
        return 'El nombre del documento es requerido para continuar con el proceso (minimo 3 caracteres).';
      return !values[imagen] && 'La fotografia es requerida para continuar con el proceso.';
    },
    sets({ values, isChanged }) {
      const place = { geolocalizacion_foto: values.geolocation ?? '' };
      if (!has(values)) return { ...place, fecha_guardado: dateTime(), tipo_documento: '', foto_documento: '' };
      return isChanged(imagen) ? place : {};
    },
    says: 'El registro se guardo satisfactoriamente',
  });
  return {
    load: (page) => verdict.load?.(page),
    draw: (page) => [verdict.draw(page, {}), page.draw(button('Guardar dictamen', guardaEvidencia))],
  };
}

const units = [
  ['años', 'años'],
  ['meses', 'meses'],
  ['dias', 'd'],
  ['horas', 'h'],
  ['minutos', 'min'],
] as const;

/** A stored time as it is said: "1 h 5 min". */
function lasted(stored: string | null): string {
  const time: Partial<Elapsed> = JSON.parse(stored ?? '{}');
  return units.flatMap(([name, unit]) => (time[name] ? `${time[name]} ${unit}` : [])).join(' ');
}

const isAnswered = ({ fecha_guardado }: Pick<Verdict, 'fecha_guardado'>) => Boolean(fecha_guardado);

/** Every area has its verdict. */
export const judged: Mark = async (report) => (await readRows(dictamen, report, ['fecha_guardado'])).every(isAnswered);

function drawVerdict(page: OpenPage, verdict: Verdict, index: number): Drawing {
  const done = isAnswered(verdict);
  const answer = verdict.dictamen === YES ? verdict.tipo_documento : 'Sin hoja';
  const says = joined(done ? answer : 'Sin contestar', lasted(verdict.tiempoTranscurrido));
  const title = verdict.area_general ?? '';
  return fold(index + 1, { title, says, done }, html`<div>${page.draw(verdictForm(verdict))}</div>`);
}

const verdicts: Block<Verdict[]> = {
  async load(page) {
    const rows = await readRows(dictamen, page.report, [
      'id_dato',
      'area_general',
      'tiempoTranscurrido',
      'dictamen',
      'tipo_documento',
      'fecha_guardado',
    ]);
    await Promise.all(rows.filter(isAnswered).map((row) => verdictForm(row).load?.(page)));
    return rows;
  },
  draw: (page, rows) => html`
    <div class="folds">
      ${rows.map((verdict, index) => drawVerdict(page, verdict, index))}
      ${rows.length ? nothing : html`<p class="none">No hay áreas. Revisa los datos generales.</p>`}
    </div>`,
};

export const demoGrupoTemarin_reporteGeneralRutinas_dictamen = page('Dictamen de áreas', locates(), verdicts);
