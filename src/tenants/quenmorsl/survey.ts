/*
 * Declares the fields of the data sheet in groups, with a save operation for each group that has a
 * button, and turns them into pages, tour sections and a closing summary. Page values are looked
 * up by input id and decide what is asked and refused; the stored columns decide which sections
 * count as done. The save operations exist once and serve both kinds of report, whereas sheetPages
 * is called by each with its own headings and reasons. sheetSections then takes those pages and
 * gives each its mark, and summary lays out the same inputs again for reading. Input ids and
 * column names often differ, so a change to one must be followed through the conditions, the marks
 * and the summary.
 */
import { mdiAccount, mdiCalendarCheck, mdiFileDocumentCheck, mdiFileSign, mdiHardHat, mdiMapMarker } from '@mdi/js';
import { html, nothing } from 'lit-html';
import { readRow } from '../../kit/data/rows';
import type { Column } from '../../kit/data/table';
import {
  alike,
  atOnce,
  choice,
  code,
  email,
  fields,
  hour,
  type Input,
  longText,
  number,
  oneOf,
  phone,
  save,
  severalFrom,
  shown,
  text,
  tick,
  when,
} from '../../kit/entries/fields';
import { answers } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type OpenPage, type Page, page } from '../../kit/page/page';
import { refuse } from '../../kit/report/checks';
import { answered, filled, type Mark, nextSection, type Section, section } from '../../kit/report/tour';
import { implied } from './implied';
import { logistica_quenmorsL as sheet } from './tables';

/*
 * How a customer receives goods or a service: the same data sheet for both kinds of report, a page for each of its parts.
 */

type Values = OpenPage['values'];
/**
 * Ties each input to a column that the table really has, so a misspelt column fails when
 * compiling, except where a cast is used.
 */
type SheetColumn = Column<typeof sheet>;
type SheetInputs = Record<string, Input<SheetColumn>>;

const saved = { says: 'Guardado correctamente' };
/**
 * Labels end in a colon for the form, which is cut off here: "Calle:" and "C.P:" are reported as
 * "Calle, C.P".
 */
const lacking = (labels: string[]) =>
  `Te faltaron algunos campos por llenar: ${labels.map((label) => label.replace(/:$/, '')).join(', ')}`;
const NO_DOCUMENT = 'Debes seleccionar al menos un documento';

/**
 * Gives a condition on the page values for use with when. It also fits a choice whose "yes" is
 * stored as 1, as with permiso and cita below.
 */
const ticked = (id: string) => (values: Values) => values[id] === '1';

/** Several things of which any may be so, with numbered ids. */
const ticks = (prefix: string, things: Partial<Record<SheetColumn, string>>): SheetInputs =>
  Object.fromEntries(
    Object.entries(things).map(([column, label], index) => [
      `${prefix}-${index + 1}`,
      tick(label, column as SheetColumn),
    ]),
  );
/**
 * Returns false as soon as one box is ticked, and otherwise the ids of all the boxes with the
 * message. This is the form that refuses expects, so callers can chain it with "or".
 */
const noneOf = (inputs: SheetInputs, { values }: OpenPage) => {
  const ids = Object.keys(inputs);
  return ids.every((id) => values[id] !== '1') && ([ids, NO_DOCUMENT] as const);
};

/** Something that is so is stored in one of these columns. */
const some =
  (...columns: SheetColumn[]): Mark =>
  async (report) => {
    const row = await readRow(sheet, report, columns);
    // A cleared box may be stored as the number 0 or as the text "0". The text would count as true
    // by itself, hence the comparison. A report without a row has nothing that is so.
    return columns.some((column) => row?.[column] && String(row[column]) !== '0');
  };
const columnsOf = (inputs: SheetInputs) => Object.values(inputs).map(({ column }) => column);

// Who receives

const customer = fields(sheet, {
  nocliente: shown('No. Cliente:', 'nocliente'),
  razon_social: shown('Razón Social:', 'razon_social'),
});
/**
 * Kept apart from the customer and the request number because the mark of the first section and
 * one part of the summary need exactly these fields.
 */
const contact = fields(sheet, {
  nombre_recibe: text('Nombre de quien recibe el pedido:', 'nombre_recibe'),
  segundo_nombre: text('Segundo nombre:', 'segundo_nombre'),
  apellido: text('Apellido:', 'apellido'),
  puesto: text('Puesto:', 'puesto'),
  correo: email('Correo:', 'correo'),
  telefono_1: phone('Telefono y ext 1:', 'telefono_1'),
  telefono_2: phone('Telefono y ext 2:', 'telefono_2'),
});
/**
 * One group for the page and its save, made of the two above and the request number. Being a
 * single group, it is stored with a single button.
 */
const receiver = fields(sheet, {
  ...customer.inputs,
  ...contact.inputs,
  nosolicitud: code('No. de solicitud:', 'solicitud'),
});
/**
 * The second name and the second telephone are left out of the list, so they may stay empty.
 */
export const guardaQuenmorsLLogis1 = save(receiver, {
  requires: ['nombre_recibe', 'apellido', 'puesto', 'correo', 'telefono_1'],
  missing: lacking,
  ...saved,
  next: nextSection,
});

// Where

const address = fields(
  sheet,
  alike(text, {
    calle: 'Calle:',
    no_exterior: 'N° exterior:',
    no_interior: 'N° interior:',
    colonia: 'Colonia:',
    ciudad: 'Ciudad:',
    cp: 'C.P:',
    alcadia: 'Alcaldía / Municipio:',
    estado: 'Estado:',
    acceso_proveedor: 'Acceso de proveedores:',
  }),
);
/**
 * The interior number, the borough and the suppliers' entrance may stay empty; not every address
 * has them.
 */
export const guardaQuenmorsLLogis2 = save(address, {
  requires: ['calle', 'no_exterior', 'colonia', 'ciudad', 'cp', 'estado'],
  missing: lacking,
  ...saved,
  next: nextSection,
});

// With which documents, and when

const required = ticks('check', {
  OC: 'OC',
  factura: 'Factura',
  SUA: 'SUA del personal a ingresar',
  TIA: 'TIA',
  otro_doc: 'Otro',
});
/** Each document with the input for its copies below it. */
const copies: [id: string, check: string, document: Input<SheetColumn>][] = Object.entries(required).map(
  ([check, document]) => [check.replace('check', 'copias'), check, document],
);
/**
 * Each box is followed by its number of copies, which is asked only while the box is ticked. The
 * first document gives check-1 and copias-1, with the label "No. Copias de OC:" and the column
 * OC_copias. That column name is put together as text and cast, so the compiler does not notice if
 * a new document lacks its _copias column in the table.
 */
const documents = fields(
  sheet,
  Object.fromEntries(
    copies.flatMap(([id, check, document]) => [
      [check, document],
      [id, when(ticked(check), number(`No. Copias de ${document.label}:`, `${document.column}_copias` as SheetColumn))],
    ]),
  ),
);

/**
 * Refuses in two stages: first if no document is ticked, pointing at all the boxes, then if a
 * ticked one has no number of copies, pointing at just those inputs. With OC and Factura ticked
 * and only copias-1 filled in, the refusal names copias-2 and "Factura".
 */
function lacksDocuments({ values }: OpenPage) {
  const chosen = copies.filter(([, check]) => ticked(check)(values));
  if (!chosen.length) return [copies.map(([, check]) => check), NO_DOCUMENT] as const;
  const open = chosen.filter(([id]) => !values[id]);
  if (!open.length) return false;
  const labels = open.map(([, , { label }]) => label).join(', ');
  return [open.map(([id]) => id), `Debes llenar el no de copias de: ${labels}`] as const;
}

/**
 * The order of this list is also the order in which chosen days are stored, and the names are the
 * stored values. Renaming a day would make clean drop it from older answers.
 */
const days = ['Lunes', 'Martes', 'Miércoles', 'Jueves', 'Viernes'];
/**
 * The days are a text, so any chosen day makes it true and none makes it false.
 */
const onWeekdays = ({ P1 }: Values) => Boolean(P1);
const onSaturday = ticked('S');
const weekdays = fields(sheet, {
  P1: {
    ...severalFrom('Días:', 'dias', async () => days),
    // Goes through the fixed list instead of the answer, which puts the days in order and drops
    // duplicates and unknown names. "Viernes,Lunes" becomes "Lunes,Viernes," with a comma after
    // each day, the last one included.
    clean: (chosen) =>
      days
        .filter((day) => chosen.split(',').includes(day))
        .map((day) => `${day},`)
        .join(''),
    // The closing comma leaves an empty last part when split, which the filter removes:
    // "Lunes,Viernes," reads "Lunes, Viernes".
    words: (stored) => stored.split(',').filter(Boolean).join(', '),
  },
});
/**
 * The hours are asked only while a weekday is chosen, and one pair of hours holds for all the
 * chosen days.
 */
const weekdayHours = fields(
  sheet,
  when(onWeekdays, {
    hora_inicio: hour('Entre semana, desde:', 'horas_I'),
    hora_fin: hour('Entre semana, hasta:', 'horas_F'),
  }),
);
/**
 * Days and hours are separate blocks on the page, with the line from forDays between them, but
 * they are saved together as one group.
 */
const week = fields(sheet, { ...weekdays.inputs, ...weekdayHours.inputs });
const forDays: AnyBlock = {
  draw: ({ values }) => (onWeekdays(values) ? html`<p id="dias">Horarios para los dias ${values.P1}</p>` : nothing),
};
/**
 * Kept without their condition because the summary lists them directly; the form uses the
 * conditional version below.
 */
const saturdayHours = {
  hora_inicioS: hour('Sábado, desde:', 'horasS_I'),
  hora_finS: hour('Sábado, hasta:', 'horasS_F'),
};
const saturday = fields(sheet, when(onSaturday, saturdayHours));
/**
 * The first argument is the id of the Saturday box and must stay the one that onSaturday reads.
 * The box is tied to the closing hour and is saved together with the Saturday hours.
 */
const receivesOnSaturday = implied('S', 'Sábado', 'horasS_F');

/** Each with its own hours; days that were taken back lose theirs. */
const receptions = [
  {
    isChosen: onWeekdays,
    guardar: save(week, {
      requires: ['hora_inicio', 'hora_fin'],
      missing: 'Llenar las horas de inicio y fin.',
      says: '',
    }),
  },
  {
    isChosen: onSaturday,
    guardar: save([saturday, receivesOnSaturday], {
      requires: ['hora_inicioS', 'hora_finS'],
      missing: 'Llenar las horas de inicio y fin del Sabado.',
      says: '',
    }),
  },
];
/**
 * Saves weekdays and Saturday independently, so one may be stored while the other is refused for
 * lacking hours. If Monday has its hours and Saturday has none, the weekday part is stored and
 * reported as saved, and Saturday still gets its own refusal.
 */
async function GuardarHor(page: OpenPage) {
  // Worked out before anything is saved, from the values as the worker left them.
  const chosen = receptions.filter(({ isChosen }) => isChosen(page.values));
  let stored = false;
  for (const reception of receptions) {
    // The save has to stand on the left: it must run for a reception that is not chosen too, since
    // that is what removes its old hours. Only a chosen one counts as stored, so clearing alone
    // does not report success.
    if ((await reception.guardar(page)) && chosen.includes(reception)) stored = true;
  }
  // Comes after the loop, so that hours taken back are removed even when nothing is chosen any
  // more.
  if (!chosen.length) await refuse(page, 'P1', 'Falta seleccionar horarios', '');
  // The saves themselves have an empty message; this one is said once, even when both parts were
  // stored.
  if (stored) say('success', saved.says);
}

/** The documents are stored whatever the hours lack. */
export const guardaQuenmorsLLogis3 = save(documents, { refuses: lacksDocuments, says: '', next: GuardarHor });

// What must be arranged before

/** Something to arrange beforehand: whether, through which channels, and how early. */
const arranging = (
  column: 'permiso' | 'cita',
  label: string,
  number: 1 | 2,
  early: 'dias_solicitud' | 'dias_anticipacion',
): SheetInputs => {
  // Makes a box and the detail that it opens. For correo and number 1 these are correo1 and
  // correo1_campo, which serve both as ids and as column names. The number keeps the channels of
  // the permit (1) apart from those of the appointment (2).
  const channel = (
    name: 'correo' | 'medio' | 'otro_med',
    label: string,
    detail: (label: string, column: SheetColumn) => Input<SheetColumn>,
    asks: string,
  ): SheetInputs => ({
    [`${name}${number}`]: tick(label, `${name}${number}`),
    [`${name}${number}_campo`]: when(ticked(`${name}${number}`), detail(asks, `${name}${number}_campo`)),
  });
  // "Sí" is stored as 1, which is why ticked works on this choice as well. Everything about
  // channels and days hangs on it, and each detail additionally on its own box.
  return {
    [column]: oneOf(label, column, { [`${column}-1`]: ['Sí', 1], [`${column}-2`]: ['No', 0] }),
    ...when(ticked(column), {
      ...channel('correo', 'Correo electrónico', email, 'Correo:'),
      ...channel('medio', 'Medio electrónico', text, 'Link:'),
      ...channel('otro_med', 'Otro', text, 'Detalle:'),
      [early]: text('¿Cuántos días de anticipación se debe solicitar?:', early),
    }),
  };
};
/**
 * Both calls use the same channel names, so the numbers 1 and 2 must differ or the inputs of the
 * second would replace those of the first.
 */
const arranged = fields(sheet, {
  ...arranging('permiso', '¿Se requiere gestionar algún permiso para la entrega?:', 1, 'dias_solicitud'),
  ...arranging('cita', '¿Se requiere gestionar cita para la entrega?:', 2, 'dias_anticipacion'),
});
/**
 * The details are found by the ending of their ids, so a new channel built the same way is
 * required without a change here. The days of notice do not end in _campo and stay optional.
 */
export const guardaQuenmorsLLogis4 = save(arranged, {
  requires: ['permiso', 'cita', ...Object.keys(arranged.inputs).filter((id) => id.endsWith('_campo'))],
  missing: lacking,
  ...saved,
  next: nextSection,
});

// What the customer issues

const issued = ticks('check3', {
  entrada_almacen: 'Entrada de Almacén',
  folio_recepcion: 'Folio de recepción de mercancía',
  contra_recibo: 'Contra recibo',
  firma_sello: 'Firma y sello en la factura',
  recibido_factura: 'Nombre y firma de recibido en la factura',
  sello_cliente: 'Sello del Cliente',
  oc3: 'OC',
  id3: 'ID',
  otro3: 'Otro',
});
/**
 * The fifth entry of the list above, recibido_factura. The ids are numbered by position, so
 * putting a new document before it would attach the question about the authorised person to the
 * wrong box.
 */
const isReceived = ticked('check3-5');
const issuing = fields(sheet, {
  ...issued,
  persona: when(isReceived, text('Nombre o puesto de la persona autorizada:', 'persona_autorizada')),
});
/**
 * No next section is given: the same page goes on below this button with the questions about
 * returns.
 */
export const guardaQuenmorslDocs = save(issuing, {
  refuses(page) {
    const { values } = page;
    // The name matters only when the box for name and signature on the invoice is ticked.
    const isNameless = isReceived(values) && !values.persona;
    // The missing documents are reported first, then the missing name. If neither applies, the
    // result is false and the save goes ahead.
    return (
      noneOf(issued, page) || (isNameless && ['persona', 'Debes indicar quien será la persona autorizada para firma'])
    );
  },
  ...saved,
});

// What must be worn

const worn = ticks('check4', {
  ninguno: 'Ninguno',
  cofia: 'Cofia',
  zapato_seguridad: 'Calzado de seguridad',
  chaleco: 'Chaleco antirreflejante',
  otro4: 'Otro',
});
/**
 * The free text stands beside the boxes and is not one of them, so it does not count in the check
 * below.
 */
const protection = fields(sheet, { ...worn, otros_requisitos: longText('Otros requisitos:', 'otros_requisitos') });
/**
 * A customer who asks for no equipment still needs a tick, at "Ninguno"; leaving all the boxes
 * empty is refused, even with a text under other requirements.
 */
export const guardaQuenmorslEquipo = save(protection, {
  refuses: (page) => noneOf(worn, page),
  ...saved,
  next: nextSection,
});

// What comes back

/** Why goods come back; the last reason asks for a description. */
export type Returns = Record<string, string>;

/**
 * Has no save button on its page, unlike the other groups, and is wrapped in atOnce instead. The
 * reason is asked only after a yes, and the description only after the last reason.
 */
const returned = (reasons: Returns): AnyBlock => {
  // The stored word has no accent, although the label shown is "Sí". Comparing with the label
  // would never match.
  const has = ({ devoluciones }: Values) => devoluciones === 'Si';
  // Found by position and not by its label: "6" for deliveries and "13" for technical service. An
  // empty list of reasons gives undefined.
  const other = Object.keys(reasons).at(-1);
  return atOnce(
    fields(sheet, {
      devoluciones: oneOf('¿El cliente tiene devoluciones?', 'devoluciones', {
        'devoluciones-1': ['Sí', 'Si'],
        'devoluciones-2': ['No', 'No'],
      }),
      motivo_devolucion: when(has, choice('Motivo de la devolución:', 'motivo_devolucion', reasons)),
      motivo_desc: when(
        (values) => has(values) && values.motivo_devolucion === other,
        text('Describe el motivo:', 'devolucion_desc'),
      ),
    }),
  );
};

// Its pages

/** The pages of the data sheet, in the words of one kind of report. */
export const sheetPages = (where: string, when: string, reasons: Returns) => ({
  contact: page('Datos generales', receiver, button('Guardar', guardaQuenmorsLLogis1)),
  address: page(where, address, button('Guardar', guardaQuenmorsLLogis2)),
  reception: page(
    'Documentos y horarios',
    heading('Documentos que se requieren para la entrega'),
    documents,
    heading('Horarios de recepción de Mercancía'),
    weekdays,
    forDays,
    weekdayHours,
    receivesOnSaturday,
    saturday,
    button('Guardar', guardaQuenmorsLLogis3),
  ),
  arranged: page('Permiso y cita', arranged, button('Guardar', guardaQuenmorsLLogis4)),
  issued: page(
    'Documentos del cliente',
    heading(when),
    issuing,
    button('Guardar', guardaQuenmorslDocs),
    heading('Devoluciones'),
    returned(reasons),
  ),
  protection: page(
    'Equipo de protección',
    heading('Equipo de protección personal requerido para hacer la entrega del pedido'),
    protection,
    button('Guardar', guardaQuenmorslEquipo),
  ),
});

/**
 * The keys img1 to img6 are fixed here, and the reports add their own from img7 on. The address
 * takes its title from the page, since that heading differs between the reports. Documents and
 * equipment are marked done by any one stored column, equipment also by the free text alone, while
 * permit and appointment are both looked at.
 */
export const sheetSections = (pages: Record<keyof ReturnType<typeof sheetPages>, Page>): Record<string, Section> => ({
  img1: section('Datos generales', pages.contact, mdiAccount, answered(contact)),
  img2: section(pages.address.title, pages.address, mdiMapMarker, answered(address)),
  img3: section('Documentos y horarios', pages.reception, mdiFileDocumentCheck, some(...columnsOf(required))),
  img4: section('Permiso y cita', pages.arranged, mdiCalendarCheck, filled(sheet, 'permiso', 'cita')),
  img5: section('Documentos del cliente', pages.issued, mdiFileSign, some(...columnsOf(issued))),
  img6: section('Equipo de protección', pages.protection, mdiHardHat, some(...columnsOf(worn), 'otros_requisitos')),
});

/** The same answers by their columns. What was not asked for is stored empty: it needs no rule here. */
const byColumn = ({ inputs }: { inputs: SheetInputs }) =>
  fields(
    sheet,
    Object.fromEntries(
      Object.values(inputs).map(({ asked, ...input }): [string, typeof input] => [input.column, input]),
    ),
  );

/** The whole data sheet, to be looked over by the customer. */
export const summary = (what: string, where: string, when: string): AnyBlock[] => [
  answers('Datos Generales', customer),
  answers(what, contact),
  answers(where, address),
  answers('Documentos que se requieren para la entrega', byColumn(documents)),
  answers(
    'Horarios de recepción de Mercancía',
    fields(sheet, { ...week.inputs, ...saturdayHours, ...arranged.inputs }),
  ),
  answers(when, byColumn(issuing)),
  answers('Equipo de protección personal requerido para hacer la entrega del pedido', byColumn(protection)),
];
