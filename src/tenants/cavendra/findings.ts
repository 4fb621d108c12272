import { html } from 'lit-html';
import { siteOf } from '../../families/visits/site';
import { dateTime, platformDateTime } from '../../kit/data/dates';
import { readRows } from '../../kit/data/rows';
import { asTexts, joined } from '../../kit/data/text';
import { entry, longText, oneOf, save } from '../../kit/entries/fields';
import { locates } from '../../kit/inputs/place';
import { stampedPhoto } from '../../kit/inputs/stamped-photo';
import { facts } from '../../kit/lists/answers';
import { list } from '../../kit/lists/list';
import { button, heading, run } from '../../kit/page/button';
import { choosable } from '../../kit/page/fold';
import { type Block, group, type OpenPage, type Page, page } from '../../kit/page/page';
import { cavendra_atencionHallazgos, cavendra_leventarHallazgos, type GeneralTable } from './tables';

/** A finding that an earlier review left at the branch, as the company's lists tell of it. */
type Finding = Record<string, string> & { id_hallazgo: string };

/** The key of what describes a finding: the server has a name of its own for that. */
const described = (finding: Record<string, string>) =>
  Object.keys(finding).find((name) => name.startsWith('descripcion') && finding[name]) ?? '';

/** One without a number is known by its text, and the next that reads the same by all that is told of it. */
export async function pendingFindings(general: GeneralTable, report: number): Promise<Finding[]> {
  const findings: Record<string, string>[] = asTexts((await siteOf(general, report)).hallazgos);
  const texts = findings.map((finding) => finding.id_hallazgo || finding[described(finding)]);
  return findings.map((finding, index) => {
    const isFirst = texts.indexOf(texts[index]) === index;
    const id_hallazgo = finding.id_hallazgo || (isFirst && texts[index]) || joined(...Object.values(finding));
    return { ...finding, id_hallazgo };
  });
}

/** Those of them that this review has not attended. */
export async function unattended(general: GeneralTable, report: number): Promise<Finding[]> {
  const attended = await readRows(cavendra_atencionHallazgos, report, ['id_hallazgo']);
  const ids = new Set(attended.map(({ id_hallazgo }) => id_hallazgo));
  return (await pendingFindings(general, report)).filter(({ id_hallazgo }) => !ids.has(id_hallazgo));
}

/** A finding by its text, and whatever else the server tells of it, under the server's own names. */
function toldOf({ id_hallazgo, ...finding }: Finding) {
  const text = described(finding);
  const told = Object.keys(finding).filter((name) => name !== text && finding[name]);
  return { title: finding[text] || id_hallazgo, facts: facts(told.map((name) => [labelOf(name), finding[name]!])) };
}
const labelOf = (name: string) => `${name[0]!.toUpperCase()}${name.slice(1).replaceAll('_', ' ')}:`;

/** One that is saved before the phone has found its place has none. */
const evidence = stampedPhoto(
  'Evidencia fotográfica:',
  1,
  { photo: 'foto_evidencia', taken: 'fecha_foto', where: 'geolocalizacion_foto' },
  dateTime,
  () => '',
);
const withoutPhoto = 'La fotografía es obligatoria para continuar con el proceso.';

// Raised in this review

const raised = entry(cavendra_leventarHallazgos, {
  descripcion_hallazgo: longText('Descripción del hallazgo:', 'descripcion_hallazgo'),
  ...evidence,
});
export const fnGuardarHallazgo = save(raised, {
  requires: {
    descripcion_hallazgo: 'La descripción del hallazgo es obligatoria para continuar con el proceso.',
    imagenC1: withoutPhoto,
  },
  sets: () => ({ fecha_captura: platformDateTime() }),
});
export const levantarHallazgos = page(
  'Levantar hallazgos',
  locates(),
  raised,
  button('Guardar hallazgo', fnGuardarHallazgo),
  list(cavendra_leventarHallazgos, {
    id: 'hallazgosLevantados',
    photo: 'foto_evidencia',
    texts: { Hallazgo: 'descripcion_hallazgo', Fecha: 'fecha_captura' },
  }),
);

// Left by an earlier one

const CHOSEN = 'id_hallazgo';

const attended = entry(
  cavendra_atencionHallazgos,
  {
    descripcion_hallazgo_atencion: longText('Comentario de atención:', 'descripcion_hallazgo_atencion'),
    ...evidence,
    pregunta_resolvio: oneOf('¿Se resolvio?', 'hallazgo_resuelto', {
      resolvioSi: ['Sí', 'SI'],
      resolvioNo: ['No', 'NO'],
    }),
  },
  ({ values }) => ({ id_hallazgo: values[CHOSEN] }),
);
export const fnGuardarDatosHallazosAtencion = save(attended, {
  requires: {
    descripcion_hallazgo_atencion: 'El comentario de atención es obligatorio para continuar con el proceso.',
    imagenC1: withoutPhoto,
    pregunta_resolvio: "Seleciona una opción de '¿Se resolvio?' para continuar con el proceso.",
  },
  sets: () => ({ fecha_captura: platformDateTime() }),
});
const attending = group(attended, button('Guardar atención', fnGuardarDatosHallazosAtencion));

const ids = Object.keys(attended.inputs);
/** Another finding comes into hand, and what was entered for it; or none does. A draft tells which, whatever happens to the phone. */
function take(page: OpenPage, finding: string) {
  page.turnTo(ids, finding);
  page.enter(CHOSEN, finding);
}

/** The findings that wait at the branch. A tap opens one: it is looked at and attended, as often as need be. */
const waiting = (general: GeneralTable): Block<{ all: Finding[]; open: Finding[] }> => ({
  blocks: [attending],
  open: (page) => page.turnTo(ids, page.values[CHOSEN] ?? ''),
  async load(page) {
    await page.load(attending);
    return { all: await pendingFindings(general, page.report), open: await unattended(general, page.report) };
  },
  draw: (page, { all, open }) => html`
    <div class="folds">
      ${all.map((finding, index) => {
        const { id_hallazgo: id } = finding;
        const isChosen = page.values[CHOSEN] === id;
        const { title, facts } = toldOf(finding);
        const done = !open.some(({ id_hallazgo }) => id_hallazgo === id);
        const waits = !isChosen && page.begunRows(ids).includes(id);
        return choosable(
          index + 1,
          { title, says: done ? 'Atendido' : 'Por atender', done, waits },
          () => run(page, () => take(page, isChosen ? '' : id)),
          isChosen ? html`<div>${facts}${page.draw(attending)}</div>` : undefined,
        );
      })}
    </div>`,
});

export const attendingPage = (general: GeneralTable): Page =>
  page(
    'Atender hallazgos',
    locates(),
    waiting(general),
    heading('Atenciones guardadas'),
    list(cavendra_atencionHallazgos, {
      id: 'hallazgosAtendidos',
      photo: 'foto_evidencia',
      texts: {
        Atención: 'descripcion_hallazgo_atencion',
        '¿Se resolvió?': 'hallazgo_resuelto',
        Fecha: 'fecha_captura',
      },
    }),
  );
