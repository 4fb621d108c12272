/*
 * Keeps the agreements made with a site until they are fulfilled. The page acuerdos stores a new
 * one as open and lists the site's open ones; each line leads to a second page, where saving the
 * evidence marks that agreement as done and goes back. The two pages share the table minuta_PELMO,
 * and the agreement's id_minuta travels in the page's address.
 */
import { dateTime } from '../../kit/data/dates';
import { workerId } from '../../kit/data/report';
import { day, entry, fields, longText, oneOfTexts, save } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button, heading, lineButton } from '../../kit/page/button';
import { forgetEverywhere } from '../../kit/page/drafts';
import { icons } from '../../kit/page/icons';
import { fitting, type Operation, type Page, page } from '../../kit/page/page';
import { addressOf, back, go } from '../../kit/page/router';
import { holdsUnsaved } from '../../kit/page/unsaved';
import type { Transaction } from '../../platform/database';
import { siteOf } from './site';
import { minuta_PELMO } from './tables';

/**
 * These numbers are stored in status, and the list below selects by them.
 */
const [OPEN, DONE] = [1, 2];

/** An agreement is done with its evidence: a photo, where there is something to see. */
const evidence = fields(minuta_PELMO, { imagenC: photo('Foto:', 'foto') }, ({ about }) => ({
  id_minuta: Number(about.id_minuta),
}));
/**
 * save() is built anew for each call because also needs the id of the page at hand. forgetEvidence
 * is declared further down, which works because it is read only when the operation runs.
 */
export const updateMinuta: Operation = (page) =>
  save(evidence, {
    sets: () => ({ status: DONE, fecha_entrega: dateTime() }),
    also: (tx) => forgetEvidence(tx, Number(page.about.id_minuta)),
    next: back,
  })(page);
export const evidenciaMinutaPELMO: Page = page('Agregar Evidencia', evidence, button('Guardar', updateMinuta));

/**
 * The address must be made of the same page and id_minuta as in TomaEvidenciaMinuta, or the draft
 * kept for that page would not be found.
 */
const forgetEvidence = (tx: Transaction, id_minuta: number) =>
  forgetEverywhere(tx, addressOf(evidenciaMinutaPELMO, { id_minuta }));

const TomaEvidenciaMinuta = (id_minuta: number) => go(evidenciaMinutaPELMO, { id_minuta });

/**
 * The list puts the site into the page's values under this key, and saving reads it from there.
 */
const SITE = 'sitio';
const agreement = entry(minuta_PELMO, {
  acuerdo: longText('Acuerdo:', 'acuerdo'),
  select2: oneOfTexts('Urgencia:', 'urgencia', ['Alta', 'Media', 'Baja']),
  fechaComp: day('Fecha compromiso:', 'fecha_compromiso'),
});
export const guardarMinutaPelmo = save(agreement, {
  says: 'Se guardaron los datos correctamenteee',
  // The site comes from openOnes on the same page. Saved from a page without that block,
  // id_cliente would be undefined and the agreement would be missing from the site's list.
  sets: ({ report, values }) => ({
    report,
    id_user: workerId(),
    id_cliente: values[SITE],
    fecha: dateTime(),
    status: OPEN,
  }),
});

/** Whatever report they were made in: they are the site's. */
const openOnes = fitting(async (page) => {
  const id_cliente = await siteOf(page.report);
  page.show(SITE, id_cliente);
  // Only status 1 is selected, so an agreement drops out of the list once its evidence has set it
  // to 2.
  return list(minuta_PELMO, {
    id: 'tabla_PELMO12b',
    where: { status: OPEN, id_cliente },
    texts: { Acuerdo: 'acuerdo', Urgencia: 'urgencia', Compromiso: 'fecha_compromiso' },
    leaves: (tx, _, id_minuta) => forgetEvidence(tx, id_minuta),
    // Asks about unsaved input under the same page and id that the button opens, so each line
    // answers for its own agreement.
    tool: ({ id_minuta }, page) =>
      lineButton(
        page,
        'Agregar evidencia',
        icons.camera,
        () => TomaEvidenciaMinuta(id_minuta!),
        holdsUnsaved(page, evidenciaMinutaPELMO, { id_minuta: id_minuta! }),
      ),
  });
});

export const acuerdos = page(
  'Acuerdos',
  agreement,
  button('Guardar datos', guardarMinutaPelmo),
  heading('Registros guardados'),
  openOnes,
);
