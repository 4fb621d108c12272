/*
 * Builds the general data page, where the shift manager's name is entered, and the read-only
 * summary that the closing page repeats. The same code serves two kinds of report, which differ
 * only in the table that holds their header.
 */
import { asInputDay } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { fields, save, shown, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { nextSection } from '../../kit/report/tour';
import { shift } from './site';
import { datos_generales_pelmo2, datos_maquinaria } from './tables';

/** The first row of a day's report, or of a report on one topic. */
type Header = typeof datos_generales_pelmo2 | typeof datos_maquinaria;

/**
 * The site's name is only shown, read from the column cliente.
 */
const client = (header: Header) => fields(header, { cliente: shown('Sitio:', 'cliente') });
export const arrivalDay = fields(cedulas_general, { Fecha: shown('Fecha:', 'fecha_entrada', asInputDay) });

/** What the customer reads before signing. */
export const summary = (header: Header) => [
  client(header),
  fields(header, {
    encargado_turno: shown('Encargado de turno:', 'encargado_turno'),
    turno: shown('Turno:', 'turno'),
  }),
];

/** The account says which shift it is: its report follows. */
function general(header: Header) {
  const shiftManager = fields(header, {
    encargado_turno: text('Encargado de turno:', 'encargado_turno'),
    turno: shown('Turno:', 'turno', shift),
  });
  // turno is only shown to the worker, so its value has to be set here; it is worked out again
  // from shift() at the moment of saving. After that the tour moves on.
  const guardar = save(shiftManager, { sets: () => ({ turno: shift() }), next: nextSection });
  return {
    guardar,
    shown: page('Datos generales', client(header), arrivalDay, shiftManager, button('Guardar', guardar)),
  };
}
/**
 * Each call makes its own page and save, bound to one table, so a change in `general` reaches both
 * reports.
 */
export const { guardar: fnGuardarDatosGeneralesPelmo2, shown: datosgeneralesPELMOE1 } = general(datos_generales_pelmo2);
export const { guardar: guardarDatosGeneralesPELMOE2, shown: datosgeneralesPELMOE2 } = general(datos_maquinaria);
