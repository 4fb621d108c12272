import { and, eq, lt, max } from 'drizzle-orm';
import { date, dateTime, dayOf, startOfDay } from '../../kit/data/dates';
import { cedulas_general, isOpen, openOf } from '../../kit/data/report';
import { addRow, storeRow } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { master, records, type Upload, usualUpload } from '../../kit/data/upload';
import { entry, longText, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { note } from '../../kit/page/dialogs';
import { hasUnsaved } from '../../kit/page/drafts';
import { type Page, page } from '../../kit/page/page';
import { goHome } from '../../kit/page/router';
import { close } from '../../kit/report/closing';
import { removeReport } from '../../kit/report/removal';
import { chooseType } from '../../kit/report/start';
import { exists, some } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { db } from '../../platform/database';
import { ALL, type Company, exchange, refreshLists } from './company';
import { advance } from './ending';
import { projectPages } from './projects';
import { visitPages } from './visit';

/** The seller has helped a companion with a project. Saying so ends the report, with no more than the day. */
function supportPage(own: Company) {
  const { support } = own.tables;
  const form = entry(support, {
    noPro: text('Proyecto:', 'proyecto'),
    noCom: text('Compañero:', 'companero'),
    comentarios: longText('Comentarios:', 'comentario'),
  });
  const given: typeof form = {
    ...form,
    write: (tx, report, row) => addRow(tx, support, report, { ...row, fecha: dateTime() }),
  };
  const saveSupport = close([given], {
    requires: ['noPro', 'noCom', 'comentarios'],
    missing: ALL,
    async also(tx, report) {
      await storeRow(tx, cedulas_general, report, { fecha_salida: date(), geolocalizacion_salida: null });
      await advance(own)(tx, report);
    },
    next() {
      note('El proyecto se guardo correctamente');
      return goHome();
    },
  });
  return { saveSupport, companionSupport: page('Apoyo a un compañero', given, button('Terminar', saveSupport)) };
}

/** How a sales visit begins, whatever its kind. */
const begun = ({ imagenC: foto_inicio }: Record<string, string>) => ({ foto_inicio, id_proyecto: 0, nivel: '0' });

/** The sales visits of a company: on a project, to a companion, or to work on the projects themselves. */
export function salesVisits(own: Company) {
  const { visits, minutes, contacts, support } = own.tables;
  const projectsTold = exchange(own);
  const projects = projectPages(own);
  const companion = supportPage(own);
  const visit = visitPages(own, projects.newProject, companion.companionSupport);

  const kind = (type: string, title: string, tour: Page, tables: Table[], upload?: Upload): ReportType => ({
    type,
    title,
    sentAs: title,
    tables: [visits, ...tables],
    tour,
    upload: upload ?? {
      // The server learns of a seller's projects with every visit.
      ...usualUpload(own.folder, type, [visits, ...tables, own.tables.projects]),
      accepted: projectsTold.due,
    },
  });
  const onProject: ReportType = {
    ...kind('VentasOVK_ConV', 'Visita de venta', visit.sections, [minutes, contacts, ...(own.more?.tables ?? [])]),
    list: own.open,
  };
  const projectWork = kind('VentasOVK_SinV', 'Trabajo en proyectos', projects.projectWork, []);
  const ofCompanion = kind(
    'VentasOVK_Acompa',
    'Apoyo a un compañero',
    visit.accompanied,
    [support, minutes, contacts],
    {
      path: own.supportPath,
      parameters: {
        datosCedulaGeneral: master,
        apoyo: records(support, ({ id_avv, id_cedula, ...given }, Valor) => ({ Valor, ...given })),
      },
    },
  );
  const types = [onProject, projectWork, ofCompanion];
  /** Another kind of sales visit is to the same people. */
  const same = { shared: [visits, minutes, contacts] };

  const filled = some(...onProject.tables.slice(1).map((table) => exists(table)), hasUnsaved);

  /** Visits of earlier days that were begun and never filled. The newest that is open may still be in hand. */
  async function removeAbandoned() {
    const { id_cedula, fecha_entrada } = cedulas_general;
    const newest = db
      .select({ id_cedula: max(id_cedula) })
      .from(cedulas_general)
      .where(isOpen());
    const open = await db
      .select({ id_cedula, fecha_entrada })
      .from(cedulas_general)
      .innerJoin(visits, eq(visits.id_cedula, id_cedula))
      .where(and(openOf(onProject.type), eq(visits.id_proyecto, 0), lt(id_cedula, newest)));
    for (const { id_cedula, fecha_entrada } of open) {
      const old = (dayOf(fecha_entrada ?? '') ?? new Date()) < startOfDay();
      if (old && !(await filled(id_cedula))) await removeReport(id_cedula, types);
    }
  }

  return {
    ...projects,
    ...visit,
    ...companion,
    types,
    chooseVisit: chooseType(onProject, begun, same),
    chooseProjects: chooseType(projectWork, begun, same),
    chooseSupport: chooseType(ofCompanion, begun, same),
    removeAbandoned,
    /** Tells the server of the seller's projects, and learns how they stand. */
    async refreshProjects() {
      projectsTold.due();
      // Until the server knows how they stand the lists are as they were, which is no reason to go without.
      await projectsTold().catch(() => refreshLists(own));
    },
    projectsTold,
  };
}
