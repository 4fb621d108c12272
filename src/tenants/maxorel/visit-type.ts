import { readRow } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import type { Page } from '../../kit/page/page';
import type { ReportType } from '../../kit/report/type';
import {
  checklist_maxorel,
  diagnostico_maxorel,
  encuesta_serv,
  fotos_check,
  fotos_diagnostico,
  fotos_posteriores,
  papeleta,
  refacciones,
  visita_maxorel,
} from './tables';
import { visitUpload } from './upload';
import { visualizarReportePdf } from './viewer';

export interface VisitType extends ReportType {
  /** The tour of a visit as `type_equipo` names it; where that is not known yet, the choice of one. */
  tourOf(type_equipo: string | null | undefined): Page;
}

interface Kind {
  type: string;
  title: string;
  tours: Record<string, Page>;
  /** The choice of a tour. */
  menu: Page;
  /** The tables that other visits have no rows in. */
  tables?: Table[];
}

/** A kind of visit: its reports differ in their tours alone. */
export function visitType({ type, title, tours, menu, tables: more = [] }: Kind): VisitType {
  const tables: ReportType['tables'] = [
    visita_maxorel,
    checklist_maxorel,
    fotos_check,
    fotos_diagnostico,
    diagnostico_maxorel,
    papeleta,
    refacciones,
    encuesta_serv,
    fotos_posteriores,
    ...more,
  ];
  const tourOf: VisitType['tourOf'] = (type_equipo) => tours[type_equipo ?? ''] ?? menu;
  return {
    type,
    title,
    namedBy: ['no_orden', 'cliente', 'sucursal_cliente'],
    tables,
    deleted: ['Datos eliminados correctamente', 'OK'],
    upload: visitUpload(type, tables),
    viewer: visualizarReportePdf,
    tour: menu,
    tours: Object.values(tours),
    tourOf,
    resume: async ({ id_cedula }) => tourOf((await readRow(visita_maxorel, id_cedula, ['type_equipo']))?.type_equipo),
  };
}
