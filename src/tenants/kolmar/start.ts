/*
 * Joins the six kinds of report into one menu and builds the arrival pages around it. The menu has
 * to exist first, because `arrivals` receives it.
 */
import { arrivals, kindsMenu } from '../../families/kitchens/arrival';
import { generarLevantamientoKolmar, generarLiberacionKolmar } from './checklists';
import { fnGenerarEntregaKolmar } from './entrega';
import { generarInspeccionKolmar } from './inspeccion';
import { generarMinutaCoordinador } from './minuta';
import { generarReporteTecnico } from './tecnico';

/**
 * Each key is the text of a choice, and its value the operation that gives the report that kind.
 */
export const menuKOLMAR = kindsMenu({
  'Reporte técnico': generarReporteTecnico,
  'Minuta de coordinador': generarMinutaCoordinador,
  'Checklist de levantamiento': generarLevantamientoKolmar,
  'Checklist de liberación': generarLiberacionKolmar,
  'Seguridad e higiene': generarInspeccionKolmar,
  Entrega: fnGenerarEntregaKolmar,
});

export const {
  arrival: yallegueKOLMAR,
  startVisit: buscarClienteKOLMAR,
  programmedArrival: yallegueKOLMAR2,
  programme,
} = arrivals(menuKOLMAR, 'KOLMAR');
