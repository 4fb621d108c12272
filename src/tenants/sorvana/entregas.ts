/*
 * Builds two kinds of report, deliveries and collections, by calling `errand` with different
 * tables, titles and evidence pages. Each gets a tour that leads to its general data, evidence,
 * order and closing, and finishing asks for the receiver's name and signature. Both kinds keep
 * their orders in `pedidosSQ`, while header and evidence tables are their own. A collection also
 * asks about the invoice above its photos and holds the worker on that page until this is
 * answered.
 */
import {
  mdiAccount,
  mdiCartOutline,
  mdiInvoiceTextCheck,
  mdiPackageVariantClosed,
  mdiSignatureFreehand,
} from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { atOnce, fields, longText, oneOrNone, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { locates } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { button, heading } from '../../kit/page/button';
import { type AnyBlock, type Operation, page } from '../../kit/page/page';
import { back } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { close } from '../../kit/report/closing';
import { entries } from '../../kit/report/part';
import { exists, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { orderPage } from './pedido';
import { generalData } from './report';
import {
  cobranzasSQ as collections,
  DatoscobranzasSQ,
  DatosentregasSQ,
  entregasSQ as deliveries,
  type HandedOverTable,
  pedidosSQ,
} from './tables';

interface Errand {
  type: string;
  title: string;
  /** The element id of its open reports, and the name of the page that shows what was handed over. */
  list: string;
  /**
   * The table of the report's own data: the general data and order pages are built on it, and the
   * receiver's signature is stored in it.
   */
  header: typeof DatosentregasSQ | typeof DatoscobranzasSQ;
  /** What was handed over, photo by photo; its page's title, and what that asks first. */
  evidence: HandedOverTable;
  handedOver: string;
  asks?: AnyBlock[];
  /**
   * Takes over the way back from the evidence page, for a kind whose `asks` must be answered
   * before leaving.
   */
  back?: Operation;
  picture: string;
}

/** A delivery and a collection are one: the worker photographs what is handed over, and whoever receives it signs. */
function errand({ header, evidence, handedOver, asks = [], picture, ...own }: Errand) {
  const { general, saveGeneral, hasGeneral } = generalData(header);
  // Blocks, save and done mark come from this one definition, so the page, the exported save and
  // the tour all work on the same evidence rows.
  const taken = entries(
    evidence,
    { imagenC: photo('Fotografía:', 'foto_entrega'), comentarios: text('Comentarios:', 'comentarios') },
    {
      id: 'tabla_entregas',
      photo: 'foto_entrega',
      texts: { Comentarios: 'comentarios', Fecha: 'fecha' },
      newestFirst: true,
    },
    {
      missing: 'Debes de tomar una fotografía e ingresar un comentario',
      // Worked out at each save, so every photo carries its own time.
      sets: () => ({ fecha: dateTime() }),
    },
  );
  const evidencePage = { ...page(handedOver, ...asks, ...taken.blocks), back: own.back };
  const { order, saveProduct, saveObservations } = orderPage(header);

  const receiver = fields(cedulas_general, {
    NombreFirma: text('Nombre y firma de quien recibe:', 'nombre_evalua', 'Nombre de quién recibie:'),
  });
  const signed = fields(header, { signate: signature('Firma:', 'firma_cliente') });
  // The signature belongs to the header and the name to the report's general row, so one close
  // takes both sets of fields, and `requires` names inputs from each.
  const finish = close([signed, receiver], {
    requires: ['NombreFirma', 'signate'],
    missing: 'Todos los campos son obligatorios para poder terminar',
  });
  const closing = page('Cierre con Cliente', receiver, signed, locates(), button('Terminar servicio', finish));

  const sections = page(
    own.title,
    tour({
      img1: section('Datos generales', general, mdiAccount, hasGeneral),
      img2: section(handedOver, evidencePage, picture, taken.done),
      img6: section('Pedido', order, mdiCartOutline, exists(pedidosSQ)),
      cierre: section('Cierre', closing, mdiSignatureFreehand),
    }),
  );
  // `tables` lists those particular to this kind; the receiver's name lies outside them, in
  // `cedulas_general`.
  const type: ReportType = {
    type: own.type,
    title: own.title,
    list: own.list,
    tables: [header, evidence, pedidosSQ],
    tour: sections,
  };
  return {
    general,
    saveGeneral,
    evidence: evidencePage,
    saveEvidence: taken.save,
    order,
    saveProduct,
    saveObservations,
    closing,
    finish,
    tour: sections,
    type,
  };
}

/**
 * The evidence page is exported as `entregasSQ`, which is also the name of its table; that is why
 * the table is imported as `deliveries`.
 */
export const {
  general: datosgeneralesSQ2,
  saveGeneral: guardarDatosGSQ2,
  evidence: entregasSQ,
  saveEvidence: guardarEntregasSQ,
  order: pedidoSQ2,
  saveProduct: guardaPedidoSQ2,
  saveObservations: guardaObservaGeneralSQ2,
  closing: cierreSQ2,
  finish: terminarentregaSQ,
  tour: recorridoSQ2,
  type: entrega,
} = errand({
  type: 'Entregas',
  title: 'Entrega',
  list: 'entregasSQ',
  header: DatosentregasSQ,
  evidence: deliveries,
  handedOver: 'Evidencias de la entrega',
  picture: mdiPackageVariantClosed,
});

/**
 * The page has no button for these two answers: they stand there under `atOnce`, and
 * `regresarSorvana3` only checks them. "No" is 2, a value of its own, so it passes the `!cobro`
 * check and only a missing answer is refused.
 */
const collected = fields(DatoscobranzasSQ, {
  cobro: oneOrNone('¿Se cobró la factura?', 'cobro', { 'extraccion-1': ['Sí', 1], 'extraccion-2': ['No', 2] }),
  razon_fac: longText('Comentarios de la entrega de la factura:', 'porque_cobro'),
});
/** The worker leaves the page once the result is there. */
export const regresarSorvana3: Operation = (page) => {
  const { cobro, razon_fac } = page.values;
  // Checked in the order of the page, and the first gap ends the check, so the worker is told of
  // one at a time.
  if (!cobro) return refuse(page, 'cobro', 'Favor de indicar si se cobro la factura.', '');
  if (!razon_fac) return refuse(page, 'razon_fac', 'Favor de indicar los comentarios de la entrega de la factura.', '');
  return back();
};

/**
 * The questions come before the photo heading because `errand` puts `asks` ahead of the evidence
 * blocks. They have to be answered to go back from that page, while `finish` itself requires only
 * the name and signature.
 */
export const {
  general: datosgeneralesSQ3,
  saveGeneral: guardarDatosCobranzaSQ,
  evidence: cobranzaSQ,
  saveEvidence: guardarEntregasSQ2,
  order: pedidoSQ3,
  saveProduct: guardaPedidoSQ3,
  saveObservations: guardaObservaGeneralSQ3,
  closing: cierreSQ3,
  finish: terminarentregaSQ2,
  tour: recorridoSQ3,
  type: cobranza,
} = errand({
  type: 'Cobranza',
  title: 'Cobranza',
  list: 'cobranzaSQ',
  header: DatoscobranzasSQ,
  evidence: collections,
  handedOver: 'Cobranza de la factura',
  asks: [atOnce(collected), heading('Fotografías')],
  back: regresarSorvana3,
  picture: mdiInvoiceTextCheck,
});
