/*
 * Offers the preventive visits in a menu and registers them, with their tours, as one type of
 * visit. The tours come from two maps, one for visits to several machines and one for visits to a
 * single machine, keyed by its kind. Menu and registration both draw on these maps, so a visit
 * added to either map reaches both.
 */
import { button, heading, ways } from '../../../kit/page/button';
import { page } from '../../../kit/page/page';
import { whose } from '../../../kit/report/start';
import { choose, maintenanceAnew } from '../choice';
import { foundBeforeMaintenance } from '../found';
import { ofMaintenance } from '../general';
import { kindButtons, oneMachine } from '../one-machine';
import { CANTEEN } from '../parts';
import { papeletaPMPGLM1EquipoFrio } from '../slips/section';
import { datos_eq, diagnostico_maxorelQVX } from '../tables';
import { visitType } from '../visit-type';
import { recorridoPMPGLMComedorIndustrial } from './canteen';
import { cierrePMPGLM1EquipoCaliente } from './closing';
import { recorridoPreventivoQvx, SUPERMARKET } from './supermarket';

const oneMachineTours = oneMachine({
  general: ofMaintenance,
  found: foundBeforeMaintenance,
  coldSlip: papeletaPMPGLM1EquipoFrio,
  asksParts: false,
  closing: cierrePMPGLM1EquipoCaliente,
  anew: maintenanceAnew,
});
export const recorridoPMPGLM1EquipoFrio = oneMachineTours.Frio;
export const recorridoPMPGLM1EquipoCaliente = oneMachineTours.Caliente;
export const recorridoPMPGLM1EquipoRational = oneMachineTours.Rational;

/** The visits to several machines, as the columns for the service and for the kind of machine both name them. */
const several = { [SUPERMARKET]: recorridoPreventivoQvx, [CANTEEN]: recorridoPMPGLMComedorIndustrial };

/**
 * For several machines one name fills both columns, as in tipo_servicio 'Preventivo QVX' with
 * type_equipo 'Preventivo QVX'. The buttons for one machine share a fixed tipo_servicio instead.
 */
export const menuPreventivo = page(
  'Visita preventiva',
  whose,
  ways(
    heading('Varios equipos'),
    ...Object.entries(several).map(([name, tour]) =>
      button(name, choose({ tipo_servicio: name, type_equipo: name }, tour)),
    ),
    heading('PMP/GLM 1 equipo'),
    ...kindButtons(oneMachineTours, { tipo_servicio: 'PMP/GLM 1 equipo' }),
  ),
);

/**
 * The two maps are merged into one, so their keys must differ: of two equal names the tour for one
 * machine would win.
 */
export const preventivo = visitType({
  type: 'Preventivo',
  title: 'MANTENIMIENTO PREVENTIVO',
  tours: { ...several, ...oneMachineTours },
  menu: menuPreventivo,
  tables: [datos_eq, diagnostico_maxorelQVX],
});
