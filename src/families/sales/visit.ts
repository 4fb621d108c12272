/*
 * Builds the pages of a visit and the two tours that lead to them, one for a seller alone and one
 * beside a companion. The pages come from the general, activity, minutes and ending builders, all
 * given the same `own`, so they work on one company's tables. Whether the visit has a project
 * decides what can be opened, and the marks of the sections are read from the stored rows.
 */
import { mdiAccountTie, mdiClipboardTextClock, mdiHandshake, mdiSignatureFreehand, mdiTrendingUp } from '@mdi/js';
import { say } from '../../kit/page/dialogs';
import { type Operation, type Page, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { exists, filled, type Mark, section, tour } from '../../kit/report/tour';
import type { Company } from './company';
import { endingPages } from './ending';
import { generalPages, hasProject } from './general';
import { activityPage, minutesPage } from './outcome';

/** A sales visit on one of the seller's projects, alone or with the companion whom `support` is about. */
export function visitPages(own: Company, newProject: Page, support: Page) {
  const { visits, minutes } = own.tables;
  const pages = {
    ...generalPages(own, newProject),
    ...activityPage(own),
    ...minutesPage(own),
    ...endingPages(own),
  };

  // The project is looked up each time the section is chosen, not when the tour is built, so
  // general data filled in meanwhile count at once. Without a project only the warning appears and
  // the worker stays where they are.
  const withProject =
    (opens: Page): Operation =>
    async ({ report }) =>
      (await hasProject(own)(report)) ? go(opens) : say('warning', 'Favor de primero llenar los datos generales');

  // General data and minutes open without a project; the activity does not.
  const about = (advanced: Mark) => ({
    img1: section('Datos generales', pages.general, mdiAccountTie, hasProject(own)),
    img2: section('Actividad comercial', withProject(pages.commercialActivity), mdiTrendingUp, advanced),
    img4: section('Minuta', pages.meeting, mdiClipboardTextClock, exists(minutes)),
  });
  // The company's own sections are spread between the shared ones and the closing: one with the id
  // `img1` would replace the general data, while `img5` stays the closing.
  const sections = page(
    'Visita de venta',
    tour({
      ...about(filled(visits, 'tipo_visita')),
      ...own.more?.sections,
      img5: section('Cierre', withProject(pages.closing), mdiSignatureFreehand),
    }),
  );
  // Beside a companion it is enough to know where their project stands.
  const accompanied = page(
    'Visita con un compañero',
    tour({ ...about(hasProject(own)), img5: section('Apoyo', support, mdiHandshake) }),
  );

  return { ...pages, sections, accompanied };
}
