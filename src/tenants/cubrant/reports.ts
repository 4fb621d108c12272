/*
 * Declares the four services, each by one call of service that returns its pages, operations and
 * report type under names exported here. They differ in the table of details, in the inputs asked
 * and in the kind of evidence: by areas for the trap and the extraction, by comments for the other
 * two.
 */
import { fields, longText, number, oneOf, shown, text, tick } from '../../kit/entries/fields';
import { ask } from '../../kit/page/dialogs';
import type { OpenPage } from '../../kit/page/page';
import { ofAreas, ofComments } from './evidence';
import { service } from './service';
import {
  datos_desasolve_cubrant,
  datos_extracciones_cubrant,
  datos_mmto_cubrant,
  datos_trampa_cubrant,
} from './tables';

export async function clienteCerradoCubrant(page: OpenPage, ticked: string) {
  // Unticking passes an empty text, so nothing is asked. If the question is declined, the tick is
  // taken back.
  if (ticked && !(await ask('¿Estas seguro de marcar el cliente como cerrado?'))) page.enter('cliente_cerrado', '');
}
const closed = fields(datos_trampa_cubrant, {
  cliente_cerrado: { ...tick('Cliente Cerrado', 'cliente_cerrado'), opens: clienteCerradoCubrant },
});

/**
 * The columns ubicacion and estaciones, merely shown here, are what the evidence pages read to
 * offer areas and stations. This is the one service given extra fields for its closing, and the
 * one whose saveClosing is exported.
 */
export const {
  general: datosgeneralesCubrant1,
  saveGeneral: DatosTrampaCubrant,
  closing: cierreCubrant,
  saveClosing: guardarCierreCubrant,
  exit: yamevoyCubrant,
  tour: recorridoCubrant1,
  type: trampa,
} = service({
  type: 'Trampa',
  title: 'Trampa de grasa',
  list: 'trampa',
  detail: datos_trampa_cubrant,
  known: {
    estaciones: shown('Estaciones:', 'estaciones'),
    numero_estaciones: shown('No. estaciones:', 'numero_estaciones'),
    capacidad: shown('Capacidad:', 'capacidad'),
    ubicacion: shown('Ubicación:', 'ubicacion'),
  },
  asks: { observaciones: longText('Observaciones:', 'observaciones') },
  evidence: ofAreas,
  closes: closed,
});

export const {
  general: datosgeneralesCubrant2,
  saveGeneral: DatosExtraccionCubrant,
  closing: cierreCubrant2,
  exit: yamevoyCubrant2,
  tour: recorridoCubrant2,
  type: extraccion,
} = service({
  type: 'Extraccion',
  title: 'Extracción',
  list: 'extraccion',
  detail: datos_extracciones_cubrant,
  asks: { area: text('Área:', 'area') },
  evidence: ofAreas,
});

const kind = oneOf('Tipo de servicio:', 'tipo_servicio', {
  tipo1: ['Correctivo', 'Correctivo'],
  tipo0: ['Preventivo', 'Preventivo'],
});
/**
 * Maintenance and desasolve share these inputs, so a change here reaches both, and both tables of
 * details need the three columns.
 */
const repair = {
  tipo_servicio: kind,
  problematica: longText('Problemática:', 'problematica'),
  observaciones: longText('Observaciones:', 'observaciones'),
};

export const {
  general: datosgeneralesCubrant3,
  saveGeneral: DatosMMtoCubrant,
  closing: cierreCubrant3,
  exit: yamevoyCubrant3,
  tour: recorridoCubrant3,
  type: mantenimiento,
} = service({
  type: 'Mantenimiento',
  title: 'Mantenimiento',
  list: 'mmto',
  detail: datos_mmto_cubrant,
  asks: { equipo: text('Equipo:', 'equipo'), ...repair },
  evidence: ofComments,
});

/**
 * The key names the input and the second argument its column, so no_lineas is kept in
 * numero_lineas. The report's title stands under optional, apart from what is asked.
 */
export const {
  general: datosgeneralesCubrant4,
  saveGeneral: DatosDesasolveCubrant,
  closing: cierreCubrant4,
  exit: yamevoyCubrant4,
  tour: recorridoCubrant4,
  type: desasolve,
} = service({
  type: 'Desasolve',
  title: 'Desazolve',
  list: 'desasolve',
  detail: datos_desasolve_cubrant,
  optional: { titulo_reporte: text('Título del reporte:', 'titulo_reporte') },
  asks: { no_lineas: number('Número de líneas:', 'numero_lineas'), ...repair },
  evidence: ofComments,
});
