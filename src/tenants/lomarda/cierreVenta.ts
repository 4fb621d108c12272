/*
 * Closes a sales visit. The worker first says whether there was a sale: a yes leads to the terms
 * and a possible order, a no to a reason, and both saves lead on to the departure page, where the
 * report is finished. The order's fields hang on `pedido`, which decides what is shown and also
 * what is written.
 */
import { hasRows, readRow } from '../../kit/data/rows';
import {
  choice,
  day,
  email,
  fields,
  hour,
  inputs,
  longText,
  missingNames,
  number,
  oneOf,
  oneOrNone,
  phone,
  proposing,
  save,
  text,
  when,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, onlyIf, page } from '../../kit/page/page';
import { go, replace } from '../../kit/page/router';
import { close, departure } from '../../kit/report/closing';
import { cierre_seguimiento_lm, datos_ventas, minuta_lm, pedido_lm, visita_seguimiento } from './tables';

/**
 * The departure photo goes into the visit's own row in `datos_ventas`, as part of finishing the
 * report.
 */
export const fnTerminarVentaLomarda = close([
  fields(datos_ventas, { imagenC: photo('Fotografía de salida:', 'foto_salida') }),
]);
export const yamevoyEntregaLM = page('Ya me voy', ...departure, button('Finalizar', fnTerminarVentaLomarda));

const general = fields(cierre_seguimiento_lm, {
  credito: oneOf('Crédito', 'credito', { 'tipo1-1': ['Si', 1], 'tipo0-1': ['No', 0] }),
  documentos: text('Documentos', 'documentos'),
  imagenC: photo('Foto de documentos:', 'foto_doc'),
  factura: oneOf('Documento de la venta', 'factura', { 'tipo1-3': ['Factura', 1], 'tipo0-3': ['Remisión', 0] }),
  pedido: oneOf('Requiere pedido', 'pedido', { 'tipo1-4': ['Sí', 1], 'tipo0-4': ['No', 0] }),
});
/** Until the closing says otherwise, the follow-up does: whether the customer asks for credit. */
const terms = proposing(general, async ({ report }) => ({
  credito: (await readRow(visita_seguimiento, report, ['credito_check']))?.credito_check,
}));

/**
 * The page's values are texts, so the option's 1 is compared as '1'. An unanswered question counts
 * as no order.
 */
const hasOrder = ({ pedido }: Record<string, string>) => pedido === '1';
/**
 * `otro_pago` hangs on two conditions: an order, and '6' as the form of payment.
 */
const order = fields(
  cierre_seguimiento_lm,
  when(hasOrder, {
    producto: text('Producto:', 'producto'),
    kg: number('Kilogramos:', 'kg'),
    observaciones: longText('Observaciones del pedido', 'observaciones'),
    pagos: choice(
      'Forma de pago',
      'pagos',
      { 1: 'Crédito', 3: 'Efectivo contra entrega', 4: 'Transferencia', 5: 'Cheque', 6: 'Otro' },
      'Selecciona una opción',
    ),
    otro_pago: when(({ pagos }) => pagos === '6', text('Especifique otra forma de pago:', 'otro_pago')),
  }),
);
/**
 * Writes to the same table as `order`, but stands apart so that the page can put a heading between
 * them.
 */
const delivery = fields(
  cierre_seguimiento_lm,
  when(hasOrder, {
    dia: day('Día:', 'dia'),
    hora: hour('Hora:', 'hora'),
    direccion: text('Dirección de entrega:', 'direccion'),
  }),
);
/**
 * These go to `pedido_lm`, though the condition reads `pedido` from the closing's fields: it looks
 * at the page's values, not at a table.
 */
const customer = fields(
  pedido_lm,
  when(hasOrder, {
    calle_1: text('Entre calle:', 'calle_1'),
    calle_2: text('Entre calle:', 'calle_2'),
    fecha_caducidad: day('Fecha de caducidad:', 'fecha_caducidad'),
    cfdi: text('CFDI:', 'cfdi'),
    correo_cliente: email('Correo cliente:', 'correo_cliente'),
    numero_telefono: phone('Número de teléfono:', 'numero_telefono'),
    numero_celular: phone('Número de celular:', 'numero_celular'),
  }),
);

/** An order that was taken back stays as it was saved: the server knows by `pedido` that it does not count. */
const closing = fields(cierre_seguimiento_lm, { ...general.inputs, ...order.inputs, ...delivery.inputs });
/**
 * The three groups shown on the page are joined in `closing` to be saved as one row; this replaces
 * how that row is written.
 */
const lasting: typeof closing = {
  ...closing,
  // With `pedido` 1 the whole row is written. With 0, or nothing chosen, `Number(pedido)` is 0 and
  // five columns go in: a `kg` of 20 saved earlier stays 20 instead of being emptied. A new
  // question in `general` must be added to these five, or it is lost whenever there is no order.
  write(tx, report, row, place) {
    const { credito, documentos, foto_doc, factura, pedido } = row;
    const terms = { credito, documentos, foto_doc, factura, pedido };
    return closing.write(tx, report, Number(pedido) ? row : terms, place);
  },
};
const delivered: typeof customer = {
  ...customer,
  // With no order its values are empty, and writing them would make or blank a row in `pedido_lm`.
  // One filled value is enough for the row to be written.
  write: (tx, report, row, place) => Object.values(row).some(Boolean) && customer.write(tx, report, row, place),
};
/**
 * Names from both tables stand in one list, because the two entries are saved together.
 */
export const fnGuardarCierreVentasLomarda = save([lasting, delivered], {
  requires: [
    'pedido',
    'observaciones',
    'pagos',
    'dia',
    'direccion',
    'calle_1',
    'calle_2',
    'fecha_caducidad',
    'cfdi',
    'correo_cliente',
    'numero_telefono',
    'numero_celular',
  ],
  missing: missingNames,
  next: () => replace(yamevoyEntregaLM),
});
/**
 * Shows `terms`, which proposes the credit, while the save uses `closing`, built from the same
 * inputs.
 */
export const cierreLM2 = page(
  'Cierre',
  heading('Datos Generales'),
  terms,
  onlyIf(({ values }) => hasOrder(values), heading('Pedido'), order, heading('Detalle de entrega'), delivery, customer),
  button('Terminar servicio', fnGuardarCierreVentasLomarda),
);

/** A sale leads on to its terms, each time that it is chosen; without one there is a reason to give. */
const question = inputs({
  cierre: {
    ...oneOrNone('¿Hubo cierre de venta?', undefined, { tipo1: ['Si', 1], tipo0: ['No', 0] }),
    opens(page, answer) {
      if (answer !== '1') return;
      // Clears the answer before leaving. Otherwise the yes would still stand when the worker
      // comes back, with nothing left to choose to reach the terms again.
      page.enter('cierre', '');
      return go(cierreLM2);
    },
  },
});
/**
 * An empty answer is not a no: until the worker chooses, neither the reason nor its button is
 * shown.
 */
const unsold = ({ cierre }: Record<string, string>) => cierre === '0';
const reason = fields(datos_ventas, { razon: when(unsold, longText('Cual es razón:', 'porque_cierre')) });
/**
 * Saves the reason alone; the answer to the question belongs to no table.
 */
export const fnGuardaRazonCierreLomarda = save(reason, { next: () => replace(yamevoyEntregaLM) });
export const formLM10 = page(
  'Cierre de la venta',
  question,
  reason,
  onlyIf(({ values }) => unsold(values), button('Guardar', fnGuardaRazonCierreLomarda)),
);

/**
 * Lets the worker into the closing once the report has at least one row in `minuta_lm`.
 */
export const fnIrCierreVentasLomarda: Operation = async ({ report }) =>
  (await hasRows(minuta_lm, report))
    ? go(formLM10)
    : say('warning', 'Debes tener registros en minuta para poder entrar al cierre');
