/*
 * Holds the pages of a sales visit, the two tours that order them and the report types that send
 * them. Groups of inputs are bound to tables, saved by the operation behind each page's button,
 * and many of them are used again by the tours to tell whether a section is done. One-time answers
 * go through `fields`, while products and minutes go through `entry` and are listed under their
 * form. The prospect, follow-up and after-sale visits share one tour; the recovery has its own,
 * with the commercial activity in place of the first visit, the products and the follow-up. The
 * upload is the same for them all.
 */
import {
  mdiAccount,
  mdiAccountTie,
  mdiClipboardTextClock,
  mdiFoodSteak,
  mdiSignatureFreehand,
  mdiStorefront,
  mdiTrendingUp,
} from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { readRow } from '../../kit/data/rows';
import { masterByPhone, records, type Text } from '../../kit/data/upload';
import {
  amount,
  choice,
  day,
  email,
  entry,
  fields,
  longText,
  missingNames,
  oneOf,
  oneOrNone,
  phone,
  save,
  staying,
  text,
  when,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { type AnyBlock, beside, group, type Page, page } from '../../kit/page/page';
import { tooShort } from '../../kit/report/checks';
import { complete, every, exists, filled, nextSection, section, some, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { fnIrCierreVentasLomarda } from './cierreVenta';
import { evidence, phases, taken } from './evidence';
import { prospectsRefreshed } from './prospects';
import {
  cierre_seguimiento_lm,
  datos_ventas,
  fotos_lm,
  minuta_lm,
  numero_visita,
  pedido_lm,
  prodcutos_lm,
  visita_seguimiento,
  visitas_lm,
} from './tables';

const ALL = 'Todos los campos son obligatorios';
const NONE = 'Selecciona una opción';
/**
 * Shared by the prospect's page and the first visit, so that both store the same letters, A, B or
 * C, for the potential.
 */
const potential = { A: 'A < 800 kg', B: 'B < 300 - 800kg', C: 'C < 200 kg' };

/**
 * The key of an entry is its name on the page and the last text its column. `otro_medio` is asked
 * only while the medium is "6", Otros; a new option placed before it would have to leave that
 * number alone.
 */
const prospect = fields(datos_ventas, {
  nombre: text('Nombre:', 'nombre'),
  telefono: phone('Teléfono:', 'telefono'),
  correo: email('Correo:', 'correo'),
  medio_conocido: choice(
    'Medio por el que nos conoció:',
    'medio_conocido',
    { 1: 'Google', 2: 'Instagram', 3: 'Facebook', 4: 'Linkedin', 5: 'Recomendado', 6: 'Otros' },
    NONE,
  ),
  otro_medio: when(({ medio_conocido }) => medio_conocido === '6', text('Especificar otro medio:', 'otro_medio')),
  potencia_kg: choice('Potencia Kilogramos al mes:', 'potencia_kg', potential, NONE),
  negocio: text('Nombre del negocio:', 'negocio'),
  ubicacion: text('Ubicación:', 'ubicacion'),
  medio_contacto: text('Medio por el cual se contactará / contactó', 'medio_contacto'),
});
/** The continue list names the visit by its business. */
const named = fields(cedulas_general, { negocio: { ...prospect.inputs.negocio, column: 'nombre_cliente' } });
/**
 * One save writes two tables: the business goes to datos_ventas as `negocio` and to
 * cedulas_general as `nombre_cliente`. The texts share one message that names what is missing,
 * while the choices are checked by length, each with a message of its own.
 */
export const fnGuardarDatosClienteLomarda = save([prospect, named], {
  requires: ['nombre', 'telefono', 'correo', 'negocio', 'ubicacion', 'medio_contacto'],
  missing: missingNames,
  refuses: tooShort({
    potencia_kg: [1, 'Debes seleccionar la potencia de KG'],
    medio_conocido: [1, 'Debes seleccionar el medio por el cual nos conoció'],
    otro_medio: [1, 'Debes indicar el medio por el cual nos conoció'],
  }),
  next: nextSection,
});
export const datosgeneralesLM2 = page('Prospección', prospect, button('Guardar Datos', fnGuardarDatosClienteLomarda));

/**
 * The first visit is cut into small groups only for the layout, as two of them are shown with
 * their inputs side by side.
 */
const kind = fields(visitas_lm, {
  tipo_visita: choice(
    'Tipo visita:',
    'tipo_visita',
    { Prospecto: 'Prospecto', Seguimiento: 'Seguimiento', Postventa: 'Postventa' },
    NONE,
  ),
});
/** What the prospect's list says, each beside whether it is so. */
const potency = fields(visitas_lm, {
  potencia: choice('Potencia kilogramo mes:', 'potencia', potential, NONE),
  potencia_correcta: oneOrNone('Correcto', 'potencia_correcta', { 'tipo1-1': ['Si', 1], 'tipo0-1': ['No', 0] }),
});
/**
 * The option keys end in -2 because the potency's pair, on the same page, ends in -1. The column
 * gets 1 or 0 either way.
 */
const place = fields(visitas_lm, {
  ubicacion: text('Ubicación:', 'ubicacion'),
  ubicacion_correcta: oneOrNone('Correcto', 'ubicacion_correcta', { 'tipo1-2': ['Si', 1], 'tipo0-2': ['No', 0] }),
});
const pains = fields(visitas_lm, {
  proveedor_actual: text('Proveedor actual:', 'proveedor_actual'),
  problematica: longText('Cual es la problemática actual (Dolores):', 'problematica'),
});
/**
 * Joins the groups again for the save and for the tour's check. An input added to one of them is
 * saved and checked without further change here, but two groups must not use the same key, or the
 * later one would replace the earlier.
 */
const firstVisit = fields(visitas_lm, { ...kind.inputs, ...potency.inputs, ...place.inputs, ...pains.inputs });
/**
 * Marked with the same phase that the list at the foot of the page asks for, which is how a photo
 * taken here shows up there.
 */
const menuPhoto = evidence(phases.firstVisit, { imagenC: photo('Foto carta general:', 'foto') }, 'Foto carta general');
/**
 * Only the three texts are demanded. The type of visit, the potential, the two confirmations and
 * the photo may be left for a later save.
 */
export const fnGuardarPrimerVisitaLomarda = save([firstVisit, menuPhoto], {
  requires: ['ubicacion', 'proveedor_actual', 'problematica'],
  missing: missingNames,
});
export const formLM2 = page(
  'Primer Visita',
  kind,
  beside(potency),
  beside(place),
  pains,
  menuPhoto,
  button('Guardar Datos', fnGuardarPrimerVisitaLomarda),
  heading('Evidencias'),
  taken(phases.firstVisit, { 'Fecha y hora': 'fecha_evidencia' }),
);

/**
 * An `entry` because a customer buys several products: each one is a row with its own id_producto.
 */
const product = entry(prodcutos_lm, {
  producto: text('Producto:', 'producto'),
  precio: amount('Precio (Indagar):', 'precio'),
  kilos: amount('Kilos:', 'kilos'),
  observaciones: longText('Observaciones:', 'observaciones'),
  imagenC: photo('Foto Producto:', 'foto_producto'),
});
/**
 * The photo is not among the required entries, so a product can be saved without one.
 */
export const fnGuardarProductosLomarda = save(product, {
  requires: ['producto', 'precio', 'kilos', 'observaciones'],
  missing: ALL,
  // A function, so that the time is that of each save and not that of loading the module.
  sets: () => ({ fecha_registro: dateTime() }),
});
export const formLM5 = page(
  'Productos que compra el cliente',
  product,
  button('Guardar Datos', fnGuardarProductosLomarda),
  heading('Evidencias'),
  list(prodcutos_lm, {
    id: 'productos',
    photo: 'foto_producto',
    texts: { Producto: 'producto', Kilos: 'kilos', Observaciones: 'observaciones', 'Fecha y hora': 'fecha_registro' },
  }),
);

/**
 * Works like the products, a row for each action and its date, but here both entries are required.
 */
const minute = entry(minuta_lm, {
  acciones: text('Siguientes acciones:', 'acciones'),
  fecha_minuta: day('Fecha de siguientes acciones:', 'fecha_minuta'),
});
export const fnGuardarMinutaLomarda = save(minute, { requires: 'all', missing: ALL });
export const formLM9 = page(
  'Minuta',
  minute,
  button('Guardar Datos', fnGuardarMinutaLomarda),
  heading('Datos guardados'),
  list(minuta_lm, {
    id: 'minuta',
    texts: { 'Siguientes Acciones': 'acciones', 'Fecha compromiso': 'fecha_minuta' },
  }),
);

/**
 * Kept apart from `result`, though both belong to visita_seguimiento, because the sample's photo
 * stands between them on the page.
 */
const objective = fields(visita_seguimiento, {
  objetivo: text('Objetivo de la visita', 'objetivo'),
  muestras: oneOrNone('Muestras', 'muestras_check', { 'tipo1-1': ['Si', 1], 'tipo0-1': ['No', 0] }),
});
/**
 * Asked only after a "Si". The values of the page are texts, hence the comparison with '1',
 * although the column is an integer.
 */
const sample = evidence(
  phases.followUp,
  when(({ muestras }) => muestras === '1', {
    imagenC2: photo('Foto de muestras:', 'foto'),
    observacion: staying(text('Observación de muestra', 'comentarios')),
  }),
);
const result = fields(visita_seguimiento, {
  credito: oneOrNone('Crédito', 'credito_check', { 'tipo1-2': ['Si', 1], 'tipo0-2': ['No', 0] }),
  resultado: longText('Resultado de la visita', 'resultado_visita'),
});
/**
 * Objective and result are put together again to be saved as one group, with the sample's evidence
 * beside it.
 */
export const fnGuardarvisitaLomarda = save(
  [fields(visita_seguimiento, { ...objective.inputs, ...result.inputs }), sample],
  {
    requires: ['objetivo', 'resultado'],
    missing: missingNames,
    // Stops a new observation that has no photo to go with it. With muestras '1', a changed
    // observation and no imagenC2, the answer is the entry to point at and its message. If the
    // observation is unchanged, or muestras is '0', the result is false and the save goes on, so
    // the page can be saved again without another photo.
    refuses: ({ values: { muestras, observacion, imagenC2 }, isChanged }) =>
      muestras === '1' &&
      Boolean(observacion) &&
      isChanged('observacion') &&
      !imagenC2 && ['imagenC2', 'Falta tomar la foto de la muestra'],
  },
);
/** The list stays in view with a "No", which takes this visit's photos out of it. */
const samples: AnyBlock = {
  ...group(taken(phases.followUp, { Observaciones: 'comentarios', 'Fecha y hora': 'fecha_evidencia' })),
  // Compared with '0' rather than with '1', so that the list is also there before the question has
  // been answered.
  asked: ({ values }) => values.muestras !== '0',
};
export const formLM4 = page(
  'Visita de seguimiento 1, 2 , 3',
  objective,
  sample,
  result,
  button('Guardar Datos', fnGuardarvisitaLomarda),
  heading('Evidencias'),
  samples,
);

/**
 * These answers share the datos_ventas table with the prospect's data. The label "Recuperación"
 * has an accent, the stored value "Recuperacion" has none.
 */
const activity = fields(datos_ventas, {
  tipo_visita: oneOf('Tipo de visita:', 'tipo_visita', {
    V1: ['Recuperación', 'Recuperacion'],
    V2: ['Seguimiento', 'Seguimiento'],
  }),
  imagenC: photo('Foto de la visita:', 'foto_visita'),
  niveles: choice(
    'Actividad comercial:',
    'nivel',
    {
      1: 'Contacto con el cliente',
      2: 'Revisión del motivo de la baja',
      3: 'Presentación de productos',
      4: 'Cotización',
      5: 'Negociación',
      6: 'Pedido de recuperación',
    },
    NONE,
  ),
  pendiente_vendor: longText('Pendientes del vendedor:', 'pendiente_vendedor'),
  sube: oneOrNone('¿Sube de nivel?', 'nivel_sube', { reparadoSi: ['Si', 1], reparadoNo: ['No', 2] }),
});
/**
 * `sube` has no message here, so the activity can be saved without answering whether the level
 * goes up.
 */
export const guardarActividadComercialLM = save(activity, {
  requires: {
    tipo_visita: 'Favor de seleccionar el tipo de visita',
    imagenC: 'La foto es requerida',
    niveles: 'Favor de seleccionar una actividad',
    pendiente_vendor: 'Todos los campos son requeridos para continuar',
  },
  next: nextSection,
});
export const actividadComercialLM = page(
  'Actividad comercial',
  activity,
  button('Guardar Datos', guardarActividadComercialLM),
);

/**
 * Defined once and placed in both tours; it counts as done with the first saved minute.
 */
const minutes = section('Minuta', formLM9, mdiClipboardTextClock, exists(minuta_lm));
/**
 * Leads to an operation instead of a page, and has no check of its own.
 */
const closing = section('Cierre', fnIrCierreVentasLomarda, mdiSignatureFreehand);

/**
 * The follow-up needs its four columns filled and, besides, either a "No" to samples or a photo of
 * that phase. With muestras_check 1 and no such photo the section stays open; with 0 the columns
 * are enough.
 */
export const recorridoLM2 = page(
  'Recorrido de Ventas',
  tour({
    img1: section('Prospeccion', datosgeneralesLM2, mdiAccount, complete(prospect)),
    img2: section('Primer Visita', formLM2, mdiStorefront, complete(firstVisit)),
    img3: section('Productos que compra el cliente', formLM5, mdiFoodSteak, exists(prodcutos_lm)),
    img4: minutes,
    img5: section(
      'Visita de seguimiento 1, 2 , 3',
      formLM4,
      mdiAccountTie,
      every(
        filled(visita_seguimiento, 'objetivo', 'resultado_visita', 'muestras_check', 'credito_check'),
        some(exists(visita_seguimiento, { muestras_check: 0 }), exists(fotos_lm, { fase: phases.followUp })),
      ),
    ),
    img6: closing,
  }),
);

/**
 * Reuses the prospect's page, whose save continues with nextSection and so names no particular
 * page: after it comes the first visit in one tour and the commercial activity in this one.
 */
export const recorridoLM3 = page(
  'Visita de recuperación',
  tour({
    img1: section('Datos del cliente', datosgeneralesLM2, mdiAccount, complete(prospect)),
    img2: section('Actividad comercial', actividadComercialLM, mdiTrendingUp, complete(activity)),
    img3: minutes,
    img4: closing,
  }),
);

/**
 * Gives one column of the programme's row as a plain text. A visit without such a row sends an
 * empty text, not a missing parameter.
 */
const programmed = (column: 'numero_visita' | 'id_visita_calendario'): Text => ({
  async *text({ id_cedula }) {
    yield (await readRow(numero_visita, id_cedula, [column]))?.[column] ?? '';
  },
});

/**
 * Everything but the type, the title and the tour is common, so a change to the tables or the
 * upload reaches every kind of visit. The list's name is the type in small letters, "Recuperacion"
 * giving "recuperacion"; that is why the type is written without its accent, unlike the title.
 */
const visit = (type: string, title: string, tour: Page): ReportType => ({
  type,
  title,
  list: type.toLowerCase(),
  tables: [
    datos_ventas,
    visitas_lm,
    prodcutos_lm,
    minuta_lm,
    visita_seguimiento,
    cierre_seguimiento_lm,
    pedido_lm,
    fotos_lm,
    numero_visita,
  ],
  tour,
  upload: {
    server: 'product',
    path: '/app/lomarda/guardarVenta.php',
    parameters: {
      datosCedulaGeneral: masterByPhone,
      // The commercial activity stays on the phone.
      datos_ventas: records(
        datos_ventas,
        ({ id_cedula, tipo_visita, foto_visita, nivel, pendiente_vendedor, nivel_sube, ...row }, Valor) => ({
          Valor,
          ...row,
        }),
      ),
      visitas_lm: records(visitas_lm, ({ id_cedula, ...row }, Valor) => ({ Valor, ...row })),
      prodcutos_lm: records(prodcutos_lm),
      minuta_lm: records(minuta_lm),
      visita_seguimiento: records(visita_seguimiento),
      cierre_seguimiento_lm: records(cierre_seguimiento_lm),
      pedido_lm: records(pedido_lm),
      fotos_lm: records(fotos_lm),
      visita_numero: records(numero_visita, ({ numero_visita }, Valor) => ({ Valor, numero_visita })),
      numero_visita: programmed('numero_visita'),
      id_visita_calendario: programmed('id_visita_calendario'),
    },
    accepted: prospectsRefreshed.due,
  },
});

export const prospecto = visit('Prospecto', 'PROSPECTO', recorridoLM2);
export const seguimiento = visit('Seguimiento', 'SEGUIMIENTO', recorridoLM2);
export const postventa = visit('Postventa', 'POSTVENTA', recorridoLM2);
export const recuperacion = visit('Recuperacion', 'RECUPERACIÓN', recorridoLM3);
