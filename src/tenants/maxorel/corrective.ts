import { button, heading } from '../../kit/button';
import { type Operation, type Page, page } from '../../kit/page';
import type { ReportType } from '../../kit/report';
import { go, replace } from '../../kit/router';
import { readRow, storeRow } from '../../kit/rows';
import { transaction } from '../../platform/database';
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
import { visit } from './visit';

export const { tour: recorridoServ1 } = visit({ title: 'Refrigeración', phases: {} });
export const { tour: recorridoServ2 } = visit({ title: 'Cocción', phases: {} });
export const { tour: recorridoServ3 } = visit({ title: 'Horno combinado', phases: {} });

/** The tours by the kind of machine, as `type_equipo` names it. */
const tours: Record<string, Page> = { Frio: recorridoServ1, Caliente: recorridoServ2, Rational: recorridoServ3 };

const chooseKind =
  (type_equipo: string): Operation =>
  async ({ report }) => {
    await transaction((tx) => storeRow(tx, visita_maxorel, report, { type_equipo }));
    await replace(tours[type_equipo]!);
  };
export const generarReporteMaxorelFrio = chooseKind('Frio');
export const generarReporteMaxorel = chooseKind('Caliente');
export const generarReporteMaxorelRational = chooseKind('Rational');

export const menuMaxorel = page(
  'Tipo de equipo',
  heading('¿Qué equipo vas a revisar?'),
  button('Refrigeración', generarReporteMaxorelFrio),
  button('Cocción', generarReporteMaxorel),
  button('Horno combinado', generarReporteMaxorelRational),
);

/** The tour of a visit to a kind of machine; where it is not known yet, the choice of one. */
export const tourOf = (type_equipo: string | null | undefined): Page => tours[type_equipo ?? ''] ?? menuMaxorel;

export const correctivo: ReportType = {
  type: 'Correctivo',
  title: 'Mantenimiento correctivo',
  named: ['no_orden', 'cliente', 'sucursal_cliente'],
  tables: [
    visita_maxorel,
    checklist_maxorel,
    fotos_check,
    fotos_diagnostico,
    diagnostico_maxorel,
    papeleta,
    refacciones,
    encuesta_serv,
    fotos_posteriores,
  ],
  tour: menuMaxorel,
  resume: async ({ id_cedula }) => go(tourOf((await readRow(visita_maxorel, id_cedula, ['type_equipo']))?.type_equipo)),
};
