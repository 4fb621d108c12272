import { html } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { atOnce, entry, type Fields, fields, longText, save, savedOrUpdated } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { ask, note } from '../../kit/page/dialogs';
import { fold } from '../../kit/page/fold';
import { type AnyBlock, type Block, group, type Operation, type Page, page } from '../../kit/page/page';
import { back } from '../../kit/page/router';
import { type Lack, lacksSection } from '../../kit/report/checks';
import { every, exists, type Mark } from '../../kit/report/tour';
import { evidencias_halcyra } from './tables';

/** Parts a photo's label from what the technician wrote to it, where both stand in one text. */
export const MARK = '._.';

const lines = {
  photo: 'foto' as const,
  texts: { Descripción: 'comentario', Fecha: 'fecha' } as const,
  words: { comentario: (text: string) => text.split(MARK)[0]! },
};

export const allEvidence = cards(evidencias_halcyra, 'Revisión de Evidencias', { id: 'revisionEquipo', ...lines });

export const listed = (id: string, section?: number) =>
  list(evidencias_halcyra, { id, where: section ? { page: section } : {}, ...lines });

/** Asks before the worker leaves a page on which something is missing. */
export const leaving =
  (lacks: Lack): Operation =>
  async ({ report }) => {
    const question = await lacks(report);
    if (!question || (await ask(question))) return back();
  };

/** What is said of something that a report has once: when it is stored first, and when it is stored again. */
type Says = readonly [first: string, again: string];
const PHOTO_SAVED: Says = ['Foto guardada correctamente', 'Foto actualizada correctamente'];

/** Evidence that a report has once in a section, stored without a button, as soon as there is a photo. */
export const storedOnce = <Id extends string>(
  section: number,
  form: Fields<typeof evidencias_halcyra, Id>,
  sets: Partial<Row<typeof evidencias_halcyra>> = {},
): Fields<typeof evidencias_halcyra, Id> => {
  const ids = Object.keys(form.inputs) as Id[];
  const [taken] = ids as [Id];
  const stored = atOnce(form, {
    requires: [taken],
    says: savedOrUpdated(evidencias_halcyra, PHOTO_SAVED, { page: section }),
    sets: (page) => ({ ...sets, ...(page.isChanged(taken) && { fecha: dateTime() }) }),
    tells: note,
  });
  return {
    ...stored,
    atOnce(page) {
      if (page.values[taken] || !ids.some(page.isChanged)) return stored.atOnce?.(page);
      note('La fotografía es requerida para poder guardar');
    },
  };
};

/** A photo that a report has once, in its slot of the page. */
export const single = (section: number, slot: number | '', shows: string): AnyBlock =>
  storedOnce(
    section,
    fields(evidencias_halcyra, { [`imagenC${slot}`]: photo(`${shows}:`, 'foto') }, { page: section }),
    { comentario: shows },
  );

export const formHalcyra5 = page('Todas las evidencias', listed('tabla_evidencias'));

const evidence = entry(evidencias_halcyra, {
  imagenC: photo('Fotografía:', 'foto'),
  comentario: { ...longText('Comentario:', 'comentario'), empty: 'Sin comentario' },
});
const guardarEvidenciaHalcyra1 = (section: number) =>
  save(evidence, {
    requires: { imagenC: 'La fotografía es requerida' },
    sets: () => ({ page: section, fecha: dateTime() }),
  });

/** Any number of photos, each with a comment. */
const photos = (title: string, section: number): Page =>
  page(title, evidence, button('Guardar', guardarEvidenciaHalcyra1(section)), listed('tabla_evidencias', section));
export const formHalcyra9 = photos('Fotos del lugar', 1);
export const formHalcyra10 = photos('Antes de la instalación', 10);
export const formHalcyra11 = photos('Durante la instalación', 11);
export const formHalcyra12 = photos('Después de la instalación', 12);

export const hasPhotos = (...sections: number[]): Mark =>
  every(...sections.map((section) => exists(evidencias_halcyra, { page: section })));

const MISSING = 'Aun no agregas las evidencias que son obligatorias. ¿Estas seguro que deseas regresar?';
export const lacksPhotos = (...sections: number[]): Lack => lacksSection(hasPhotos(...sections), MISSING);

interface Items {
  /** What each photo shows, by its section. */
  shows: Record<number, string>;
  /** The sections in which the observations will do. */
  photoless?: number[];
  says: Says;
  /** How its server is told the time. */
  dated?: typeof dateTime;
}

/** A photo with its observations for each of several things, one opened at a time. */
export function items({ shows, photoless = [], says, dated = dateTime }: Items): Block<number[]> {
  const all = Object.entries(shows).map(([number, title]) => {
    const section = Number(number);
    const [foto, comentario] = [`imagenC${section}`, `comentario_${section}`];
    const form = fields(
      evidencias_halcyra,
      {
        [foto]: { ...photo('Fotografía:', 'foto'), empty: '' },
        [comentario]: longText('Observaciones:', 'comentario'),
      },
      { page: section },
    );
    const fnGuardarEvidenciasHalcyra = save(form, {
      says: savedOrUpdated(evidencias_halcyra, says, { page: section }),
      requires: {
        ...(!photoless.includes(section) && { [foto]: 'Te hace falta tomar la fotografía' }),
        [comentario]: 'Te hace falta colocar las observaciones',
      },
      sets: () => ({ fecha: dated() }),
    });
    return { section, title, content: group(form, button('Guardar', fnGuardarEvidenciasHalcyra)) };
  });
  return {
    async load(page) {
      await Promise.all(all.map(({ content }) => page.load(content)));
      const stored = await readRows(evidencias_halcyra, page.report, ['page']);
      return stored.map((row) => Number(row.page));
    },
    draw: (page, stored) => html`
      <div class="folds">
        ${all.map(({ section, title, content }, index) => {
          const done = stored.includes(section);
          return fold(
            index + 1,
            { title, says: done ? 'Guardada' : 'Pendiente', done },
            html`<div>${page.draw(content)}</div>`,
          );
        })}
      </div>`,
  };
}
