/*
 * Closes a report on one topic in two steps, on two pages. On the first the customer sees a
 * summary with the figures on extra cleaning, then signs and rates; `guardarCierrePELMO5` saves
 * that and moves on to the second. There the supervisor adds a photo and a signature, and
 * `fnTerminarPELMO2` closes the report. Both steps write to the same `datos_maquinaria` row, in
 * different columns.
 */
import { Fotos_PELMO } from '../../families/cleaning/tables';
import { dateTime, momentOf } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { addRow, readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { fields, save, shown, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition, locates } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { stars } from '../../kit/inputs/stars';
import { facts } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { type Block, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { clock, close } from '../../kit/report/closing';
import { summary } from './general';
import { percent } from './site';
import { datos_maquinaria, TicketsLimpieza } from './tables';

/*
 * How a report on one topic ends: the customer signs, and the supervisor leaves with a photo and a signature.
 */

const atTheDoor = fields(datos_maquinaria, {
  imagenC: photo('Fotografía de salida:', 'foto_salida'),
  signate: signature('Firma del supervisor:', 'firma_especialista'),
});
export const fnTerminarPELMO2 = close([atTheDoor], {
  requires: { imagenC: 'La fotografia es obligatoria', signate: 'La firma es obligatoria' },
});
export const yamevoyPELMO5 = page('Ya me voy', clock, atTheDoor, locates(), button('Terminar', fnTerminarPELMO2));

type Ticket = Pick<Row<typeof TicketsLimpieza>, 'fecha_solicitud' | 'fecha_atencion'>;

/** How fast cleaning was done that was asked for beside the programme; most reports are not about that. */
export function attention(tickets: Ticket[]) {
  // A ticket without either date yields no wait, so the length of `waits` is also the number of
  // tickets attended to.
  const waits = tickets.flatMap(({ fecha_solicitud, fecha_atencion }) =>
    fecha_solicitud && fecha_atencion ? [momentOf(fecha_atencion) - momentOf(fecha_solicitud)] : [],
  );
  // Moments are in milliseconds, hence the 60,000. Waits of 30 and 45 minutes give 37.5, shown as
  // "38 min". Without waits this is 0 / 0, thus NaN, which the last entry below keeps off the page
  // by testing `waits.length`.
  const minutes = waits.reduce((sum, wait) => sum + wait, 0) / waits.length / 60_000;
  // A dash stands for a question that does not arise. Two of three tickets attended to give "3",
  // "2" and "66.7 %"; one open ticket alone gives "1", "0", "0.0 %" and a dash for the time.
  return {
    'Actividades emergentes solicitadas:': tickets.length ? String(tickets.length) : '—',
    'Actividades emergentes atendidas:': tickets.length ? String(waits.length) : '—',
    'Nivel de servicio Limpieza Emergente:': tickets.length ? `${percent(waits.length, tickets.length)} %` : '—',
    'Tiempo de Atención Promedio:': waits.length ? `${Math.round(minutes)} min` : '—',
  };
}
const activities: Block<Ticket[]> = {
  load: ({ report }) => readRows(TicketsLimpieza, report, ['fecha_solicitud', 'fecha_atencion']),
  draw: (_, tickets) => facts(Object.entries(attention(tickets))),
};

const CUSTOMERS_SIGNATURE = { titulo: 'Firma Cliente S', proceso: 1200, recorrido: 1200 };
/**
 * The page draws this one, but saving goes through `kept` below, which spreads it and adds to its
 * `write`.
 */
const signed = fields(datos_maquinaria, { signate: signature('Firma del cliente:', 'firma_cliente') });
const signer = fields(cedulas_general, {
  NombreFirma: text('Nombre de quien recibe el servicio:', 'nombre_evalua', 'Nombre de quién recibió el servicio:'),
});
const rated = fields(cedulas_general, { eval: stars('Evalúe nuestro servicio', 'calificacion') });
/** A signature that was given anew is kept among the photos too. */
const kept: typeof signed = {
  ...signed,
  // The ordinary write comes first, then the copy, through the same `tx`. Without a `place`, or
  // without its `unchanged`, the signature counts as new. Saving again with the signature
  // untouched adds no second photo. The copied row also matters to the tour in topics.ts, which
  // takes a row in `Fotos_PELMO` as the sign that the closing is done.
  async write(tx, report, row, place) {
    await signed.write(tx, report, row, place);
    if (!place?.unchanged?.has('firma_cliente'))
      await addRow(tx, Fotos_PELMO, report, { ...CUSTOMERS_SIGNATURE, foto: row.firma_cliente, fecha: dateTime() });
  },
};
/**
 * The required ids are the keys of `signer` and `kept`. The stars are not among them, so a report
 * can be closed without a rating.
 */
export const guardarCierrePELMO5 = save([kept, signer, rated], {
  requires: ['NombreFirma', 'signate'],
  missing: 'Todos los campos son obligatorios',
  sets: () => ({ fecha_cliente: dateTime() }),
  says: 'Guardado correctamente',
  next: () => replace(yamevoyPELMO5),
});

/**
 * Every topic's tour ends in this page, so a change here reaches all of them.
 */
export const cierrePELMOE1Correctiva = page(
  'Cierre',
  closingPosition,
  tabs({
    Cliente: [
      heading('Datos Generales'),
      ...summary(datos_maquinaria),
      fields(cedulas_general, { Fecha: shown('Fecha:', 'fecha_entrada') }),
      heading('Resumen de Actividades de Turno'),
      activities,
    ],
    Cierre: [signer, signed, rated, button('Terminar servicio', guardarCierrePELMO5)],
  }),
);
