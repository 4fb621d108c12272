import {
  arrival,
  customers,
  kindsMenu,
  programmedArrival,
  startProgrammed,
  startsFromProgramme,
  startVisit,
} from '../kitchens/arrival';
import { generarLevantamientoKolmar, generarLiberacionKolmar } from './checklists';
import { fnGenerarEntregaKolmar } from './entrega';
import { generarInspeccionKolmar } from './inspeccion';
import { generarMinutaCoordinador } from './minuta';
import { generarReporteTecnico } from './tecnico';

export const menuKOLMAR = kindsMenu({
  'Reporte técnico': generarReporteTecnico,
  'Minuta de coordinador': generarMinutaCoordinador,
  'Checklist de levantamiento': generarLevantamientoKolmar,
  'Checklist de liberación': generarLiberacionKolmar,
  'Seguridad e higiene': generarInspeccionKolmar,
  Entrega: fnGenerarEntregaKolmar,
});

export const buscarClienteKOLMAR = startVisit(menuKOLMAR);
export const yallegueKOLMAR = arrival(buscarClienteKOLMAR, customers('clientes_desc_KOLMAR', 'Clientes_KOLMAR'));

export const iniciarVisitaKOLMAR = startProgrammed(menuKOLMAR);
export const yallegueKOLMAR2 = programmedArrival(iniciarVisitaKOLMAR);
export const startFromProgramKOLMAR = startsFromProgramme(yallegueKOLMAR2, {
  id_cliente: 'id_cliente',
  nombre_cliente: 'nombre_comercial',
  categoria: 'category',
  empresa: 'empresa',
  persona_recibe: 'person_receive',
  direccion: 'direccion',
});
