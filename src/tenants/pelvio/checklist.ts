import { html } from 'lit-html';
import { attempt, button, heading } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { askFor } from '../../kit/dialogs';
import { add, choice, entry, longText, oneOf } from '../../kit/fields';
import { list } from '../../kit/list';
import { type Block, type OpenPage, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { cedulas_general } from '../../kit/report';
import { readRow, readRows, storeRow } from '../../kit/rows';
import { transaction } from '../../platform/database';
import { download } from '../../platform/servers';
import { type Group, groups, labelOf } from './items';
import { checks_pelvio, fotos_pelvio } from './tables';

const COMPLIES = '1';

/** The office hears at once of what a site does not comply with. The answer itself travels with the report. */
async function alertOffice(report: number, apartado_con_seccion: string, fecha_registro: string, motivo: string) {
  const visit = await readRow(cedulas_general, report, ['nombre_cliente', 'nombre_usuario']);
  const about = new URLSearchParams({
    apartado_con_seccion,
    fecha_registro,
    nombre_sitio: visit?.nombre_cliente ?? '',
    usuario: visit?.nombre_usuario ?? '',
    motivo,
  });
  download('main', `/ZRT2/app/EnviarVANTU_Pelvio.php?${about}`).catch(() => {});
}

/** Stores an answer. A site that does not comply needs a reason: without one nothing has been answered. */
const answer = (item: number, group: Group, value: string) => async (page: OpenPage) => {
  const complies = value === COMPLIES;
  const reason = 'Favor de Ingresar el motivo por el cual no se esta cumpliendo';
  const descripcion = complies ? 'N/A' : (await askFor(reason, 'VANTU')).trim();
  if (descripcion) {
    const now = dateTime();
    const first = await readRow(checks_pelvio, page.report, ['fecha_registro'], { apartado: item });
    const answered = {
      value: Number(value),
      page: labelOf(group),
      descripcion,
      fecha_registro: first?.fecha_registro ?? now,
    };
    await transaction((tx) => storeRow(tx, checks_pelvio, page.report, answered, { apartado: item }));
    if (!complies) alertOffice(page.report, labelOf(group), now, descripcion);
  }
  await page.reload();
};

/** The items group by group, with the stored answers. */
const checklist: Block<Map<number | null, number | null>> = {
  async load({ report }) {
    const rows = await readRows(checks_pelvio, report, ['apartado', 'value']);
    return new Map(rows.map(({ apartado, value }) => [apartado, value]));
  },
  draw(page, answers) {
    let number = 0;
    return groups.map(
      (group) => html`
        <h2>${labelOf(group)}</h2>
        ${group.items.map((item) => {
          const own = ++number;
          const id = `item${own}`;
          const options = { [`ok1-${own}`]: ['Sí', 1], [`ok0-${own}`]: ['No', 0] } as const;
          return oneOf(item, undefined, options).draw(id, {
            ...page,
            values: { [id]: String(answers.get(own) ?? '') },
            enter: (_, value) => value && attempt(page, answer(own, group, value)),
          });
        })}`,
    );
  },
};

const numbered = Object.fromEntries(groups.map((group, index) => [index + 1, labelOf(group)]));
const evidence = entry(fotos_pelvio, {
  apartado: choice('Apartado:', 'apartado', numbered),
  imagenC: photo('Fotografía:', 'foto'),
  observaciones: longText('Comentario:', 'observaciones'),
});
const saved = { sets: () => ({ fecha_registro: dateTime() }) };
const required = {
  apartado: 'Favor de elegir el apartado',
  observaciones: 'Favor de ingresar un comentario',
};
export const guardarEvidenciaPelvio = add(evidence, {
  requires: { imagenC: 'Favor de tomar una fotografía', ...required },
  ...saved,
});
export const guardarEvidenciaPelvio2 = add(evidence, { requires: required, ...saved });

export const shownEvidence = {
  photo: 'foto',
  texts: { Apartado: 'apartado', Comentario: 'observaciones', Fecha: 'fecha_registro' },
  words: { apartado: (code: string) => numbered[code] ?? code },
} as const;
export const formPelvio1 = page(
  'Checklist',
  checklist,
  heading('Evidencias'),
  evidence,
  button('Guardar evidencia', guardarEvidenciaPelvio),
  button('Guardar solo el comentario', guardarEvidenciaPelvio2, 'secondary'),
  list(fotos_pelvio, { id: 'tabla_evidencias', ...shownEvidence }),
);
