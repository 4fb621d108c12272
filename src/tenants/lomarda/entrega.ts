/*
 * Records a delivery in two sections of a tour, the measured products and the closing with the
 * customer, and then takes invoice photos and the exit photo. Each measure is a row of
 * fotos_entrega_lm. The delivery's one anomaly lives in that same table, on a measure's row or in
 * a row of its own without a temperature, so code that adds, lists or removes rows there must
 * reckon with both kinds. The signature goes to datos_generales, and the receiver's name and
 * evaluation to cedulas_general.
 */
import { mdiSignatureFreehand, mdiThermometer } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { addRow, changeRow, readRow, readRows, removeRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { masterByPhone, records, recordsWithout } from '../../kit/data/upload';
import { entry, fields, number, oneOf, oneOfTexts, save, signedNumber, text, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { list, losesAny } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { close, departure, evaluation } from '../../kit/report/closing';
import { section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import type { Transaction } from '../../platform/database';
import { evidence, phases, taken } from './evidence';
import { datos_generales, datos_lm, fotos_entrega_lm, fotos_lm } from './tables';

const delivered = entry(fotos_entrega_lm, {
  temp_entregado: signedNumber('Temperatura del producto entregado:', 'temp_entregado'),
  imagenC1: photo('Verificar temperatura del producto entregado:', 'foto_temp_producto'),
  peso_cliente: number('Kilos entregados:', 'peso_cliente'),
  imagenC2: photo('Verificar kilos en báscula:', 'foto_peso'),
});
/**
 * The temperature is what tells a measure from the anomaly's own row: a row where it is null is
 * removed by keepAnomaly, and the list leaves it out. Kilos and photos may be missing, and the
 * list has words for absent photos.
 */
export const fnGuardarTemperaturaLomarda = save(delivered, {
  requires: { temp_entregado: 'Debes colocar la temperatura del producto para poder guardar: ' },
  sets: () => ({ fecha_evidencia: dateTime() }),
  says: 'Datos guardados correctamente',
});

/** The delivery's anomaly stands once: beside the first measure that stays, or alone where there is none. */
async function keepAnomaly(tx: Transaction, report: number, anomaly: Partial<Row<typeof fotos_entrega_lm>>, goes = 0) {
  // The anomaly's own row goes first. What is left are measures, and saving the closing twice does
  // not leave two such rows.
  await removeRows(tx, fotos_entrega_lm, report, { temp_entregado: null });
  const measures = await readRows(fotos_entrega_lm, report, ['id_evidencia_F'], {}, tx);
  // The row named by goes is about to be removed and must not receive the anomaly: of the rows 5
  // and 8, goes = 5 picks 8 and goes = 8 picks 5.
  const first = measures.find(({ id_evidencia_F }) => id_evidencia_F !== goes);
  // Where no measure stays, only a real anomaly earns a row. The answer "No" is 0 and is then not
  // stored at all.
  if (first) await changeRow(tx, fotos_entrega_lm, first.id_evidencia_F, anomaly);
  else if (Number(anomaly.anomalia)) await addRow(tx, fotos_entrega_lm, report, anomaly);
}
async function leaveAnomaly(tx: Transaction, report: number, id_evidencia_F: number) {
  // Only the anomaly's columns move to another row; the temperature, the kilos and their photos go
  // with the measure that is removed.
  const told = [
    'anomalia',
    'anomalia_comun',
    'descripcion_anomalia',
    'foto',
    'comentarios',
    'fecha_evidencia',
  ] as const;
  const anomaly = await readRow(fotos_entrega_lm, report, told, { id_evidencia_F }, tx);
  // A measure that carries no answer has no number here, so its removal moves nothing. A "No" is
  // the number 0 and does move, which a plain truth test would miss.
  if (typeof anomaly?.anomalia === 'number') await keepAnomaly(tx, report, anomaly, id_evidencia_F);
}

/**
 * Removing a measure runs leaveAnomaly, so that an anomaly written on its row outlives it.
 */
const measures = list(fotos_entrega_lm, {
  id: 'entregas',
  photo: ['foto_temp_producto', 'foto_peso'],
  lacking: { foto_temp_producto: 'Sin evidencia de grados', foto_peso: 'Sin evidencia de kilos' },
  texts: {
    Temperatura: 'temp_entregado',
    'Kilos a entregar': 'peso_cliente',
    Anomalía: 'comentarios',
    Fecha: 'fecha_evidencia',
  },
  words: { temp_entregado: (degrees) => degrees && `${degrees} °C` },
  // The anomaly's photo stays.
  removes: losesAny(fotos_entrega_lm, ['foto_temp_producto', 'foto_peso']),
  leaves: leaveAnomaly,
});
/**
 * The filter keeps the anomaly's own row, which has no temperature, from appearing as a delivery.
 */
export const formLM1 = page(
  'Proceso operativo de entrega pesado',
  delivered,
  button('Guardar Datos', fnGuardarTemperaturaLomarda),
  heading('Entregas:'),
  { ...measures, load: async (page) => ((await measures.load?.(page)) ?? []).filter((row) => row.temp_entregado) },
);

/**
 * The phase given here must be the one that the list on the departure page asks for, or the photos
 * taken would not show up there.
 */
const invoice = evidence(phases.invoice, { imagenC3: photo('Foto de la factura:', 'foto') }, 'Foto factura');
export const guardarFotoFacturaLM = save(invoice, {
  requires: { imagenC3: 'Debes tomar una fotografía de la factura(s):' },
  says: 'Foto guardada correctamente',
});
/**
 * The exit photo belongs to the visit as a whole and so goes to datos_generales, not among the
 * invoice photos in fotos_lm.
 */
export const terminarEntregaLM2 = close([
  fields(datos_generales, { imagenC: photo('Foto de salida:', 'foto_salida') }),
]);
export const yamevoyEntregaLM2 = page(
  'Ya me voy',
  heading('Foto(s) de factura(s)'),
  invoice,
  button('Guardar foto', guardarFotoFacturaLM, 'secondary'),
  heading('Evidencias facturas:'),
  taken(phases.invoice, { Fecha: 'fecha_evidencia' }),
  ...departure,
  button('Finalizar', terminarEntregaLM2),
);

/**
 * This exact text is the choice offered, the condition for the description and the start of the
 * stored comment, so it is kept in one place.
 */
const OTHER = 'E. Otro';
const anomalies = [
  'A. Puede ser bolsas ponchadas, bolsas que en la maniobra se poncharon',
  'B. Precios incorrectos precios no acordados con el cliente',
  'C. Diferencia en peso el cliente pesa en su bascula y no coincide con lo facturado',
  'D. Faltante de producto, obvio no le podrá sacar foto al faltante pero si al total del producto',
  OTHER,
];
/**
 * Fills the columns of questions that the answers so far do not raise.
 */
const NONE = 'N/A';

/**
 * The description asks for both conditions, because a choice of OTHER may still be among the
 * values after the first answer has changed to "No". The conditions compare the text '1', while
 * the choices are given as the numbers 1 and 0.
 */
const found = fields(fotos_entrega_lm, {
  anomalia: oneOf('Existe alguna anomalia en la entrega:', 'anomalia', { tipo1: ['Si', 1], tipo0: ['No', 0] }),
  comunes_anomalias: when(({ anomalia }) => anomalia === '1', {
    ...oneOfTexts('Anomalias comunes:', 'anomalia_comun', anomalies),
    empty: NONE,
  }),
  descripcion_anomalia: when(({ anomalia, comunes_anomalias }) => anomalia === '1' && comunes_anomalias === OTHER, {
    ...text('Describir anomalía', 'descripcion_anomalia'),
    empty: NONE,
  }),
  imagenC3: when(({ anomalia }) => anomalia === '1', { ...photo('Foto anomalia*:', 'foto'), empty: '' }),
});
const anomaly: typeof found = {
  ...found,
  // Replaces the usual writing, since the anomaly must find its place among the measures. The
  // comment that the list shows is put together here: OTHER described as "Caja rota" gives "E.
  // Otro - Caja rota", another choice gives its own text, and "No" gives "Sin anomalía".
  write(tx, report, row) {
    const { anomalia, anomalia_comun, descripcion_anomalia } = row;
    const named = anomalia_comun === OTHER ? `${OTHER} - ${descripcion_anomalia}` : anomalia_comun;
    const comentarios = Number(anomalia) ? named : 'Sin anomalía';
    return keepAnomaly(tx, report, { ...row, comentarios, fecha_evidencia: dateTime() });
  },
};
const receiver = fields(cedulas_general, {
  ...evaluation.inputs,
  NombreFirma: text('Nombre de quién recibe el producto', 'nombre_evalua', 'Nombre de quién recibió el servicio:'),
});
const signed = fields(datos_generales, {
  signate: signature('Firma o Foto de quién recibe el producto', 'firma_cliente'),
});
/**
 * One save covers three tables, so the signature, the anomaly and the receiver's name are asked
 * for together before the departure page opens.
 */
export const fnGuardarCierreEntregaLomarda = save([signed, anomaly, receiver], {
  requires: {
    anomalia: 'Debes indicar si existió alguna anomalía',
    comunes_anomalias: 'Debes seleccionar la anomalía',
    descripcion_anomalia: 'Debes describir la anomalía',
    imagenC3: 'Falta tomar la fotografía de la anomalía',
    NombreFirma: 'Falta el nombre de quién recibe el producto',
    signate: 'Falta la firma o foto de quién recibe el producto',
  },
  sets: () => ({ fecha_cliente: dateTime() }),
  says: 'Guardado correctamente',
  next: () => replace(yamevoyEntregaLM2),
});
export const cierreLM1 = page(
  'Cierre de visita',
  anomaly,
  receiver,
  signed,
  closingPosition,
  button('Terminar servicio', fnGuardarCierreEntregaLomarda),
);

/**
 * The first section looks for at least one row with a temperature; an anomaly stored alone does
 * not count as a delivery made.
 */
export const recorridoLM = page(
  'Entrega',
  tour({
    img1: section('Temperatura y entrega', formLM1, mdiThermometer, async (report) =>
      (await readRows(fotos_entrega_lm, report, ['temp_entregado'])).some(({ temp_entregado }) => temp_entregado),
    ),
    img2: section('Cierre de Visita', cierreLM1, mdiSignatureFreehand),
  }),
);

/**
 * The names come from nombre_cliente and orden in datos_generales, which are filled when the visit
 * starts. The columns listed after datos_lm in the upload are those held back from the server.
 */
export const entrega: ReportType = {
  type: 'Entrega',
  title: 'ENTREGA',
  list: 'entrega',
  namedBy: ['nombre_cliente', 'orden'],
  tables: [datos_generales, fotos_lm, fotos_entrega_lm],
  tour: recorridoLM,
  upload: {
    server: 'product',
    path: '/app/lomarda/guardarEntrega.php',
    parameters: {
      datosCedulaGeneral: masterByPhone,
      datosEntrega: records(datos_generales),
      fotos_lm: records(fotos_lm),
      fotos_entrega_lm: records(fotos_entrega_lm),
      datos_lm: recordsWithout(
        datos_lm,
        'id_cedula',
        'nombre_usuario',
        'foto_salida',
        'pesocon_taras',
        'pesosin_taras',
        'total_coincide',
        'comentarios',
        'foto_caja_cargada',
      ),
    },
  },
};
