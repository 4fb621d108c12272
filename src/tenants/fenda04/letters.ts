/*
 * Builds the closing of a property visit for both kinds of report: a survey, a letter of sale, a
 * letter of rent, the signature and the exit. paper makes each of the three forms, proposes what
 * the visit already knows and offers a web link until the form is filled. Writing a letter clears
 * the stored signature, and the closing page drops one it still holds, so a signature belongs to
 * the terms as last written. close then demands a signature if there is a letter, stores it with
 * the position and leads to the exit.
 */
import { mdiClipboardCheck, mdiHomeCity, mdiKeyVariant } from '@mdi/js';
import { html, nothing } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { hasRows, readRow, storeRow } from '../../kit/data/rows';
import type { Column, Row, Table } from '../../kit/data/table';
import { base64 } from '../../kit/data/text';
import { type Records, records } from '../../kit/data/upload';
import {
  alike,
  choice,
  code,
  day,
  type Fields,
  fields,
  half,
  labelled,
  longText,
  missingNames,
  noted,
  proposing,
  type SaveRules,
  save,
  shortText,
  text,
} from '../../kit/entries/fields';
import { arrivalPosition } from '../../kit/inputs/place';
import { answers } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { forgetDrafts } from '../../kit/page/drafts';
import { type AnyBlock, fitting, group, type Operation, page, viewing } from '../../kit/page/page';
import { addressOf, back, replace } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { exitPage, finish, signed } from '../../kit/report/closing';
import { showQr } from '../../kit/report/qr';
import { exists, section, tour } from '../../kit/report/tour';
import type { Transaction } from '../../platform/database';
import { linkTo } from '../../platform/servers';
import { boroughs } from './choices';
import type {
  datos_brokers,
  datosG_fenda,
  encuestas_fenda,
  encuestas_fenda_brokers,
  renta_fenda,
  renta_fenda_brokers,
  venta_fenda,
  venta_fenda_brokers,
} from './tables';

/**
 * The code below reaches the columns of these tables through casts, so the compiler does not check
 * them. A further visit table would need id_visita, firma_cliente, fecha_cliente and foto_salida,
 * and those listed in place.
 */
type Visit = typeof datosG_fenda | typeof datos_brokers;

interface Letters<T extends Visit> {
  visit: T;
  /** What the visit holds of its customer. */
  customer: Pick<Fields<T>, 'table' | 'inputs'>;
  /** The visit's columns that name its customer, the adviser, the kind of property and its key, in this order. */
  about: Column<T>[];
  /**
   * The types do not tie these three to the visit, so the caller must pass the papers of the same
   * report.
   */
  encuesta: typeof encuestas_fenda | typeof encuestas_fenda_brokers;
  venta: typeof venta_fenda | typeof venta_fenda_brokers;
  renta: typeof renta_fenda | typeof renta_fenda_brokers;
}

/** Where and when the customer has signed. */
export const signatureTrace: AnyBlock = {
  // Both values are needed: a signature without its text, or a text whose signature was cleared,
  // draws nothing.
  draw: ({ values: { signate, firmaElectro2 } }) =>
    signate && firmaElectro2
      ? html`<section class="trace"><h2>Firma Electronica</h2><p id="firmaElectro2">${firmaElectro2}</p></section>`
      : nothing,
};

/** A text that the worker passes on: a tap marks all of it. */
const copied = (id: string, text: string) =>
  html`<input id=${id} readonly .value=${text} @focus=${({ target }: Event) => (target as HTMLInputElement).select()} />`;

/** The visit's columns that tell where the property is. */
const place = ['calle', 'no_exterior', 'no_interior', 'colonia', 'ciudad', 'cp', 'alcaldia'];

/**
 * Takes the label before the column, the order in which alike calls it.
 */
const opinion = <C extends string>(label: string, column: C) =>
  choice(label, column, ['Excelente', 'Buena', 'Regular', 'Mala']);

/**
 * The keys are ids and columns at once, so a spelling such as distrubucion has to stay the same
 * here, in the table and in the required inputs. The first four are proposed from the visit.
 */
const survey = {
  ...alike(text, {
    nombre_cliente_en: 'Nombre del cliente:',
    asesor_en: 'Asesor:',
    inmueble_en: 'Tipo de inmueble:',
  }),
  clave_EB_en: code('Clave del inmueble:', 'clave_EB_en'),
  ...alike(opinion, {
    ubicacion: 'Ubicación:',
    conservacion: 'Estado de conservación:',
    espacios: 'Espacios:',
    aspecto: 'Aspecto:',
    distrubucion: 'Distribución:',
  }),
  precio_comparado: choice('El precio, comparado con otros inmuebles:', 'precio_comparado', [
    'Más bajo',
    'Similar',
    'Más alto',
  ]),
  comentarios_inmueble: longText('Comentarios del inmueble:', 'comentarios_inmueble'),
  despues_visita: choice('Después de la visita:', 'despues_visita', [
    'Quiere hacer una oferta',
    'Lo va a pensar',
    'Quiere ver otras opciones',
    'No le interesa',
  ]),
  consideracion_servicios: choice('¿Consideraría nuestros servicios?', 'consideracion_servicios', [
    'Sí',
    'Tal vez',
    'No',
  ]),
  comentario_sugerencia: longText('Comentario o sugerencia:', 'comentario_sugerencia'),
};

/**
 * The address inputs are the visit's columns with _v behind them, which is how site finds them.
 * The borough is the exception: it is alcadia_v here and alcaldia in the visit.
 */
const sale = {
  calle_v: text('Calle:', 'calle_v'),
  ...alike(shortText, {
    no_exterior_v: 'Número exterior:',
    no_interior_v: 'Número interior:',
    colonia_v: 'Colonia:',
    alcadia_v: 'Alcaldía:',
    ciudad_v: 'Ciudad:',
    cp_v: 'Código postal:',
  }),
  ...alike(text, {
    precio_venta_v: 'Precio de venta:',
    precio_letra_v: 'Precio con letra:',
    forma_pago_v: 'Forma de pago:',
    nombre_compra_v: 'Nombre de quien compra:',
    apartado_v: 'Apartado:',
    anticipo_contrato_v: 'Anticipo a la firma del contrato:',
    monto_restante_v: 'Monto restante:',
  }),
  cuando_contrato_v: day('Fecha de firma del contrato:', 'cuando_contrato_v'),
  observaciones: longText('Observaciones:', 'observaciones'),
};

/**
 * Built like the sale, with _r as its ending. The price keeps the column name precio_venta_r,
 * though it is the rent that is asked for.
 */
const rent = {
  calle_r: text('Calle:', 'calle_r'),
  ...alike(shortText, {
    no_exterior_r: 'Número exterior:',
    no_interior_r: 'Número interior:',
    colonia_r: 'Colonia:',
    alcadia_r: 'Alcaldía:',
    ciudad_r: 'Ciudad:',
    cp_r: 'Código postal:',
  }),
  ...alike(text, {
    precio_venta_r: 'Precio de renta:',
    precio_letra_r: 'Precio con letra:',
  }),
  ...alike(shortText, {
    meses_deposito_r: 'Meses de depósito:',
    cuota_mantenimiento_r: 'Cuota de mantenimiento:',
    forma_pago_r: 'Forma de pago:',
    pago_poliza_r: 'Pago de la póliza:',
  }),
  ...alike(text, {
    fiador_r: 'Fiador:',
    fiador_gravamen_r: '¿El inmueble del fiador está libre de gravamen?',
    ubicacion_inmueble_r: 'Ubicación del inmueble del fiador:',
    nombre_r: 'Nombre del arrendatario:',
    nombre_firma_r: 'Nombre de quien firma:',
  }),
  fecha_inicio_contrato_r: half(day('Inicio del contrato:', 'fecha_inicio_contrato_r')),
  vigencia_r: shortText('Vigencia:', 'vigencia_r'),
  arrendatario_moral_r: text('Empresa arrendataria:', 'arrendatario_moral_r'),
  ...alike(shortText, {
    giro_empresa_r: 'Giro de la empresa:',
    anios_constituida_r: 'Años de constituida:',
  }),
  ...alike(text, {
    pagina_web_r: 'Página web:',
    ubicacion_actual_r: 'Ubicación actual:',
    motivo_cambio_r: 'Motivo del cambio:',
    personas_ocuparan_r: '¿Cuántas personas lo ocuparán?',
  }),
  observaciones_r: longText('Observaciones:', 'observaciones_r'),
};

/**
 * How a visit to a property ends: the customer may say what they think of it, and on which terms they would buy or rent it, on
 * this phone or on their own. Terms need a signature.
 */
export function letters<T extends Visit>({ visit, customer, about, encuesta, venta, renta }: Letters<T>) {
  // Gives the values in the order of the columns, with null for an empty column or a missing row.
  // The result is therefore as long as the list asked for, and named and address can rely on
  // positions.
  const known = async (report: number, columns: string[]): Promise<(string | null)[]> => {
    const row = (await readRow(visit as Table, report, columns as never[])) as Record<string, string> | undefined;
    return columns.map((column) => row?.[column] ?? null);
  };
  // Pairs by position: the first id gets the value of the first column. Columns beyond the last id
  // are dropped.
  const named = async (ids: string[], report: number, columns: string[]) => {
    const values = await known(report, columns);
    return Object.fromEntries(ids.map((id, index) => [id, values[index]]));
  };
  const site =
    (suffix: string) =>
    async ({ report }: { report: number }) => {
      // For _v this gives alcadia_v as the borough and calle_v to cp_v as the six ids. They are
      // paired with the seven columns of place, whose last, alcaldia, finds no id and falls away.
      // That works because alcaldia stands last in place; moved elsewhere, it would shift the
      // others.
      const [borough, ...ids] = ['alcadia', ...place.slice(0, -1)].map((name) => name + suffix);
      // The visit holds the borough's number and the paper its name, so it is looked up apart from
      // the rest. A number that is not in the list gives undefined.
      const code = (await known(report, ['alcaldia']))[0];
      return { ...(await named(ids, report, place)), [borough!]: boroughs[code ?? ''] };
    };

  /** One of the three papers: its page, which the customer may also fill on the web. */
  function paper<L extends Table, Id extends string>(
    title: string,
    asked: Fields<L, Id>,
    begins: Parameters<typeof proposing<L, Id>>[1],
    requires: NoInfer<Id>[],
    says: string,
    { id, path, picture, columns }: { id: string; path: string; picture: string; columns: string[] },
    also?: SaveRules<Table, string>['also'],
  ) {
    // Once it was filled, what was emptied stays so.
    const form = proposing(asked, async (page) => ((await hasRows(asked.table, page.report)) ? {} : begins(page)));
    // The web form gets its data in the link, as one text in a fixed order. A visit 12 in Calle
    // Sur 5 without an inner number gives '12#-Calle Sur#-5#-null' and so on: String turns a
    // missing value into the word null, where join alone would leave it blank.
    const address = async (report: number) => {
      const payload = (await known(report, ['id_visita', ...columns])).map(String).join('#-');
      return linkTo('product', `/pages_fenda04/encuesta/${path}.php?id=${base64(payload)}`);
    };
    const guardar = save(form, {
      requires,
      missing: missingNames,
      // Set anew at every save, also when a paper is changed. lastWritten reads this time to tell
      // whether a letter was written again.
      sets: () => ({ fecha_registro: dateTime() }) as Partial<Row<L>>,
      titled: 'Aviso',
      says,
      tells: (text) => say('success', text, 'Confirmación'),
      also,
      next: back,
    });
    // The same page is opened by the section on the closing and returned to the caller, so both
    // have one form and one save.
    const filling = page(title, form, button('Guardar', guardar));
    /** The paper on the closing: to fill here or, until it is filled, on the customer's own phone. */
    const offered: AnyBlock = group(
      tour({ [path]: section(title, filling, picture, exists(form.table)) }),
      fitting(async ({ report }) => {
        // With a row stored here, the link and the QR code disappear and the section alone
        // remains.
        if (await hasRows(form.table, report)) return group();
        const link = await address(report);
        return group(
          { draw: () => labelled(id, 'Para llenarla en otro teléfono:', copied(id, link)) },
          button('Mostrar código QR', () => showQr(title, link), 'secondary'),
        );
      }),
    );
    return { page: filling, save: guardar, offered };
  }

  /** Nobody has signed the terms that were written after the signature. */
  async function unsign(tx: Transaction, report: number) {
    // Runs as the also of both letters, with the transaction it is given. The closing's draft has
    // to go as well, or a signature kept there could return under the new terms. closing is
    // declared further down, which is fine because this first runs when a letter is saved.
    await storeRow(tx, visit, report, { firma_cliente: null, fecha_cliente: null } as Partial<Row<T>>);
    await forgetDrafts(tx, report, { pagina: addressOf(closing) });
  }
  // Joins the times of both letters into one text. With a sale written at T1 and no rent it is
  // 'T1,', with both it is 'T1,T2', and with none a lone comma, so the result is a text in every
  // case and differs from the undefined of a first look.
  const lastWritten = async (report: number) =>
    (await Promise.all([venta, renta].map((letter) => readRow(letter as Table, report, ['fecha_registro'] as never[]))))
      .map((row) => Object.values(row ?? {}))
      .join();
  /** The same of a signature that this page holds and has not stored. */
  const signedBefore = viewing(async (page) => {
    // On the first look cartas is undefined and the state is merely noted. Later, a change from
    // 'T1,' to 'T2,' empties signate; noting the new state afterwards keeps the next signature
    // from being emptied again.
    const written = await lastWritten(page.report);
    if (page.values.cartas !== undefined && page.values.cartas !== written) page.enter('signate', '');
    page.note('cartas', written);
  });

  // No also is given: the survey holds no terms, so filling it leaves the signature alone. The
  // four ids stand in the order of about.
  const asked = paper(
    'Encuesta del inmueble',
    fields(encuesta as typeof encuestas_fenda, survey),
    ({ report }) => named(['nombre_cliente_en', 'asesor_en', 'inmueble_en', 'clave_EB_en'], report, about),
    ['ubicacion', 'conservacion', 'espacios', 'aspecto', 'distrubucion', 'precio_comparado', 'despues_visita'],
    'Encuesta guardada',
    { id: 'encuesta_link1', path: 'encuesta', picture: mdiClipboardCheck, columns: about },
  );
  // Ending, columns and link must match: _v belongs to the inputs of sale, and the link carries
  // the address in the order of place. unsign makes a changed price or buyer need a new signature.
  const sold = paper(
    'Carta de venta',
    fields(venta as typeof venta_fenda, sale),
    site('_v'),
    ['precio_venta_v', 'precio_letra_v', 'forma_pago_v', 'nombre_compra_v'],
    'Carta guardada',
    { id: 'encuesta_link2', path: 'venta', picture: mdiHomeCity, columns: place },
    unsign,
  );
  // As with the sale, but with the inputs ending in _r. Both letters can exist for one visit, and
  // writing either clears the one signature they share.
  const rented = paper(
    'Carta de renta',
    fields(renta as typeof renta_fenda, rent),
    site('_r'),
    ['precio_venta_r', 'precio_letra_r', 'forma_pago_r', 'nombre_r'],
    'Carta guardada',
    { id: 'encuesta_link3', path: 'renta', picture: mdiKeyVariant, columns: place },
    unsign,
  );

  const signature = signed(visit, 'firma_cliente' as Column<T>);
  /** Which letter the signature stands under, if there is one. */
  const letter = async (report: number) =>
    (await hasRows(venta, report)) ? 'venta' : (await hasRows(renta, report)) && 'renta';
  // The value that the page calls geolocation is stored as the report's place of leaving, in
  // cedulas_general and not in the visit.
  const position = fields(cedulas_general, { geolocation: noted('geolocalizacion_salida') });
  const terminar = finish(visit, 'foto_salida' as Column<T>);
  /** Where the customer has signed will do as long as the phone finds no newer place. */
  const signedAt = viewing(async ({ report, values, note }) => {
    // The place that guardar stored with the signature is read back for the exit, and used there
    // if the page has no position of its own.
    const { geolocalizacion_salida } = (await readRow(cedulas_general, report, ['geolocalizacion_salida'])) ?? {};
    if (!values.geolocation) note('geolocation', geolocalizacion_salida ?? '');
  });
  const exit = exitPage(terminar, signedAt);
  // One save for two tables: the signature goes to the visit, the position to the report.
  const guardar = save([signature, position], {
    // A visit without a letter passes close unsigned. It then stores an empty firma_cliente, and
    // fecha_cliente still gets the time, so the date alone does not prove a signature.
    sets: ({ values }) => ({ firma_cliente: values.signate ?? '', fecha_cliente: dateTime() }) as Partial<Row<T>>,
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  const close: Operation = async (page) => {
    // letter looks for the sale first, so with both letters the message names 'venta'. Without any
    // it gives false, and the signature is not asked for.
    const signs = await letter(page.report);
    if (signs && !page.values.signate) {
      return refuse(page, 'signate', `Debes agregar una firma que se ligara con tu carta de ${signs}`, '');
    }
    return guardar(page);
  };

  // The signature's field is shown on the same condition on which close demands it, a stored
  // letter, so the two have to change together. signedBefore is there to drop a signature that
  // this page still holds from before a letter was rewritten.
  const closing = page(
    'Cierre con Cliente',
    arrivalPosition,
    answers('Datos del cliente', customer),
    asked.offered,
    sold.offered,
    rented.offered,
    signedBefore,
    fitting(async ({ report }) =>
      (await letter(report)) ? group(heading('Firma de la carta'), signature, signatureTrace) : group(),
    ),
    button('Terminar servicio', close),
  );

  /** Each paper names the visit that it is from. */
  const ofVisit = (paper: Table): Records =>
    async function* (report) {
      // The papers hold the report's number, not the visit's id, so that is read once for the
      // report and put into each of its rows.
      const [id_visita] = await known(report.id_cedula, ['id_visita']);
      // Takes id_cedula out of the row and sends the rest, with Valor, id_visita and
      // fecha_registro in front. The cast is for the compiler alone: the survey and the sale go
      // through the same lines.
      yield* records(paper as typeof renta_fenda, ({ id_cedula, fecha_registro, ...written }, Valor) => ({
        Valor,
        id_visita,
        fecha_registro,
        ...written,
      }))(report);
    };

  // The names under parameters become those of the upload, since both reports spread them there.
  // Renaming one changes what the server receives.
  return {
    pages: { asked: asked.page, sold: sold.page, rented: rented.page, closing, exit },
    operations: { ask: asked.save, sell: sold.save, rent: rented.save, close, finish: terminar },
    /** What the server gets of the papers. */
    parameters: {
      encuesta: ofVisit(encuesta),
      venta: ofVisit(venta),
      renta: ofVisit(renta),
    },
  };
}
