/*
 * Takes a home delivery from the written order through the customer's sign-off to the exit photo,
 * and describes the report for upload. Saving the order leads to the closing page, and saving the
 * closing leads to the departure page. Order, signature and comment share the report's row in
 * lomarda_entregadomicilio_orden, while the rating goes to the master table cedulas_general. The
 * master row also holds copies of the customer's name, the receiver's name and the comment, so a
 * change to those inputs touches two tables.
 */
import { html, nothing } from 'lit-html';
import { platformDateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { readRow, storeRow } from '../../kit/data/rows';
import { masterByPhone, storedRows } from '../../kit/data/upload';
import {
  amount,
  fields,
  type Input,
  longText,
  noted,
  number,
  save,
  text,
  when,
  without,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { locates } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { stars } from '../../kit/inputs/stars';
import { button, lines } from '../../kit/page/button';
import { type Operation, page } from '../../kit/page/page';
import { go, replace } from '../../kit/page/router';
import { tooShort } from '../../kit/report/checks';
import { departure, finish } from '../../kit/report/closing';
import type { ReportType } from '../../kit/report/type';
import { lomarda_entregadomicilio_orden } from './tables';

/** Says below an input what is wrong with what the worker is typing, or has emptied again. */
const complaining = <C extends string>(input: Input<C>, complaint: (text: string) => string | false): Input<C> => ({
  ...input,
  draw(id, page, offered) {
    const touched = `${id}Tocado`;
    // An untouched form shows no complaint. The touched mark stays once something was typed, so a
    // field that is emptied again still complains, even if it is back at its first value. For the
    // remission note, "2a" shows the message and "24" shows none.
    const wrong = (page.isChanged(id) || page.values[touched]) && complaint(page.values[id] ?? '');
    // The wrapper hears the input event as it bubbles up, so the wrapped input keeps its own
    // handling.
    return html`
      <div class="field" @input=${() => page.note(touched, '1')}>
        ${input.draw(id, page, offered)} ${wrong ? html`<small role="alert">${wrong}</small>` : nothing}
      </div>`;
  },
});

/**
 * The exit photo is obligatory and is dated by platformDateTime, the clock that also stamps the
 * other dates of this report.
 */
export const finalizarServicio = finish(lomarda_entregadomicilio_orden, 'foto_salida', {
  missing: 'La fotografía es obligatoria',
  dated: platformDateTime,
});
export const lomarda_entregaDomicilio_yaMeVoy = page('Ya me voy', ...departure, button('Finalizar', finalizarServicio));

const receiver = fields(lomarda_entregadomicilio_orden, {
  nombreFirma: text('Nombre y firma de quién recibe el servicio', 'nombre_evalua', 'Nombre de quién recibe el servio:'),
  puesto: text('Puesto', 'puesto', 'Puesto de quién valida asistencia:'),
  signate: signature('Solicita la firma', 'firma_cliente'),
  fecha_firma: noted('fecha_firma'),
});
const evaluation = fields(cedulas_general, { eval: stars('Evalúe nuestro servicio', 'calificacion') });
/**
 * Stands in the comment column when the customer has nothing to say, so that no comment differs
 * from an empty text.
 */
const NONE = 'N/A';
/** Most customers have no comment: there is room for one once it is asked for, or where there is one. */
const comment = fields(lomarda_entregadomicilio_orden, {
  comentarios_cliente: {
    ...when(
      ({ showTextArea }) => Boolean(showTextArea),
      longText('Escriba sus comentarios para mejorar nuestro servicio', 'comentarios_cliente', {
        placeholder: 'Excelente servicio',
      }),
    ),
    empty: NONE,
    // A comment that is already stored opens the text area on loading; otherwise it would stay
    // hidden and the next save would put N/A over it.
    load: async (page, id) => page.show('showTextArea', page.stored(id) && '1'),
  },
});
/**
 * Switches between '1' and '', and leaves the typed text alone: what happens to that text is
 * decided on saving.
 */
const showTextAreaFeedBack: Operation = ({ values, enter }) => enter('showTextArea', values.showTextArea ? '' : '1');
export const guardarCierre = save(
  [fields(lomarda_entregadomicilio_orden, { ...receiver.inputs, ...comment.inputs }), evaluation],
  {
    requires: {
      nombreFirma: 'El nombre del cliente es obligatorio para continuar con el proceso',
      puesto: 'El puesto es obligatorio para continuar con el proceso',
      signate: 'La firma es obligatoria para continuar con el proceso',
    },
    // The signature's date is set once and kept on later saves. The comment counts only while its
    // area is open: text typed before the area was closed again is saved as N/A.
    sets: ({ values }) => ({
      fecha_firma: values.fecha_firma || platformDateTime(),
      comentarios_cliente: values.showTextArea ? values.comentarios_cliente?.trim() : NONE,
    }),
    /** Name and comment stand in the master row too. */
    async also(tx, report) {
      // Reads through the same transaction, so that the copy agrees with what this save stores.
      // The columns differ by one letter: comentarios_cliente in the order's table,
      // comentario_cliente in the master row.
      const columns = ['nombre_evalua', 'comentarios_cliente'] as const;
      const said = await readRow(lomarda_entregadomicilio_orden, report, columns, {}, tx);
      const closed = { nombre_evalua: said?.nombre_evalua, comentario_cliente: said?.comentarios_cliente };
      await storeRow(tx, cedulas_general, report, closed);
    },
    says: 'Guardado correctamente',
    next: () => replace(lomarda_entregaDomicilio_yaMeVoy),
  },
);
/**
 * Receiver and comment are separate blocks so that the button can stand between them;
 * guardarCierre joins their inputs again, because both belong to one table.
 */
export const lomarda_entregaDomicilio_cierre = page(
  'Cierre de visita',
  receiver,
  evaluation,
  button('Comentarios del cliente', showTextAreaFeedBack, 'secondary'),
  comment,
  button('Terminar servicio', guardarCierre),
);

/**
 * Drops what is not a digit, space, letter, comma, point or hyphen: "Calle 5 #12-B" becomes "Calle
 * 5 12-B".
 */
const usual = <C extends string>(input: Input<C>): Input<C> => without(/[^\d a-zñáéíóúü,.-]/gi, input);
const order = fields(lomarda_entregadomicilio_orden, {
  cliente: complaining(
    usual(text('Cliente *', 'cliente', 'Nombre del cliente')),
    (name) => !name && 'Este campo es obligatorio.',
  ),
  remision: complaining(
    number('No de Remisión *', 'remision', 'Ejemplo 24'),
    (note) => !/^\d+$/.test(note) && 'Este campo es obligatorio. Solo se permiten números enteros.',
  ),
  direccion: usual(text('Dirección', 'direccion', 'Ejemplo Poniente 12')),
  producto: usual(text('Producto', 'producto', 'Ejemplo 1')),
  precio: number('Precio', 'precio', 'Ejemplo 1'),
  kilos: usual(amount('Kilos', 'kilos', 'Ejemplo 3')),
  observaciones: usual(longText('Observaciones', 'observaciones', { placeholder: 'Escriba sus observaciones' })),
  imagenC1: photo('Foto Producto', 'foto_producto', {
    // Time and place of the photo go into the two noted inputs below, so the names used here must
    // match their keys.
    notes: () => ({ fechaCapturaimagen: platformDateTime() }),
    where: 'geolocalizacion_foto',
  }),
  fechaCapturaimagen: noted('fechaCapturaimagen'),
  geolocalizacion_foto: noted('geolocalizacion_foto'),
});
/** The continue list names the report by its customer. */
const named = fields(cedulas_general, { cliente: { ...order.inputs.cliente, column: 'nombre_cliente' } });
/**
 * The complaints beside the inputs only inform; these refusals stop the save. "Al" is too short
 * for a customer, and a remission note needs at least one digit and nothing else, so both "" and
 * "24.5" are refused. The customer input is saved twice, once for each table.
 */
export const guardaEvidencia = save([order, named], {
  refuses: [
    tooShort({
      cliente: [3, 'El nombre del cliente es requerido para continuar con el proceso (minimo 3 caracteres).'],
    }),
    ({ values }) =>
      !/^\d+$/.test(values.remision ?? '') && [
        'remision',
        'El número de remisión no es válido; solo se aceptan números enteros (minimo 1 caracter). Por favor, intente de nuevo.',
      ],
  ],
  // The saving date is renewed by each save, and the position ends as an empty text where neither
  // source has one.
  sets: ({ values }) => ({
    fecha_guardado: platformDateTime(),
    // Without a photo it is where the order was written.
    geolocalizacion_foto: values.geolocalizacion_foto || values.geolocation || '',
  }),
  next: () => go(lomarda_entregaDomicilio_cierre),
});
export const lomarda_entregaDomicilio = page(
  'Entrega a Domicilio',
  lines('Los campos obligatorios están marcados con un asterisco (*)'),
  order,
  locates(),
  button('Finalizar entrega', guardaEvidencia),
);

/**
 * Only the order's table is the report's own; the master row travels beside it as a separate
 * parameter.
 */
export const domicilio: ReportType = {
  type: 'lomarda_entrega_domicilio',
  title: 'ENTREGA A DOMICILIO',
  list: 'entrega_domicilio',
  tables: [lomarda_entregadomicilio_orden],
  tour: lomarda_entregaDomicilio,
  sentAs: 'Entrega a domicilio',
  upload: {
    server: 'product',
    path: '/app/lomarda/guardarEntregaDomicilio.php',
    parameters: {
      datos_cedula_general: masterByPhone,
      datos_entregaDomicilio: storedRows(lomarda_entregadomicilio_orden),
    },
  },
};
