/*
 * Carries a dishwashing audit from arrival to departure. The arrival page starts the report with
 * its header row and photo, and the menu then leads through three tours. Ending a tour puts a 1 in
 * its flag column of DG_Vesmara, and the menu's marks and the way to the closing page depend on
 * those flags, not on the sections themselves. After the customer has signed, the departure page
 * takes over with the technician's signature. Pictures of the audit as a whole share VR_Fotos and
 * are told apart by their titles.
 */
import {
  mdiAccount,
  mdiAccountGroup,
  mdiClipboardCheck,
  mdiDishwasher,
  mdiFlask,
  mdiGauge,
  mdiInformation,
  mdiScale,
  mdiSignatureFreehand,
  mdiSilverwareClean,
  mdiTray,
  mdiWaterCheck,
} from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { addRow, readRow, readRows, storeRow } from '../../kit/data/rows';
import { type Fields, fields, inputs, longText, save, showRow, text } from '../../kit/entries/fields';
import { BY_NAME, customerSearch } from '../../kit/inputs/customer';
import type { Input } from '../../kit/inputs/inputs';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, closingPosition } from '../../kit/inputs/place';
import type { Entry } from '../../kit/inputs/search';
import { signature } from '../../kit/inputs/signature';
import { button, heading, tapTime } from '../../kit/page/button';
import { ask, askToLose, say } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import { back, go, replace } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { close, departure, evaluation } from '../../kit/report/closing';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { type Mark, type Section, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { getJSON } from '../../platform/catalogues';
import { transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { firstStagesDone, formVR1, formVR2, formVR3, lastStagesDone, peopleDone } from './charola';
import { datosgeneralesVR, generalDone } from './general';
import * as lavado from './lavado';
import {
  Capa_Equipo_A,
  Capa_Equipo_B,
  Ciclo_Charola,
  DG_Vesmara,
  Factor_Humano,
  Info_Equipo,
  Insumos_A,
  Insumos_B,
  Insumos_C,
  Prueba_Calidad_Agua,
  Resultado,
  Stress,
  Tipo_Sistema,
  VR_Fotos,
} from './tables';

/** A picture of the whole audit, by its title. */
const whole = (F_titulo: string) => ({ F_Recorrido: 0, F_Proceso: '0', F_titulo });
/**
 * Builds a form with a single picture input, tied to the VR_Fotos row that carries the given
 * title. Two such forms may use the same input id, as both signatures do with signate, because the
 * title keeps their rows apart.
 */
const picture = <Id extends string>(title: string, id: Id, input: Input<'F_Foto'>): Fields<typeof VR_Fotos, Id> => {
  const form = fields(VR_Fotos, { [id]: input } as Record<Id, Input<'F_Foto'>>, whole(title));
  // The time is added at the moment of writing, after the row's own values, so it wins over any
  // F_FechaHora already among them.
  return { ...form, write: (tx, report, row) => form.write(tx, report, { ...row, F_FechaHora: tapTime() }) };
};

// The end

const terminarFotos = picture('Foto Salida', 'imagenC', photo('Fotografía de salida:', 'F_Foto'));
/**
 * Stands on the departure page and is also among the forms that terminarVR stores, so both work
 * with the same signate input.
 */
const technician = picture('Firma Tecnico', 'signate', signature('Firma del técnico:', 'F_Foto'));
/**
 * Stores the signature and the exit photo. The departure page does not list terminarFotos itself,
 * so the value under imagenC has to be entered through one of the departure blocks.
 */
export const terminarVR = close([technician, terminarFotos], {
  requires: { imagenC: 'La fotografia es obligatoria', signate: 'La firma es obligatoria' },
});
export const yamevoyVR = page('Ya me voy', ...departure, technician, button('Terminar', terminarVR));

/**
 * The kit's own inputs for the name and the stars are taken over, so their ids and columns stay
 * those of the general evaluation.
 */
const { NombreFirma, eval: stars } = evaluation.inputs;
const rated = fields(cedulas_general, { NombreFirma, eval: stars });
/**
 * NombreFirma has the same id here as in rated. The name is entered once and goes to two tables:
 * cedulas_general and, as Nombre_R, DG_Vesmara.
 */
const comment = fields(DG_Vesmara, {
  NombreFirma: text('Nombre de quién recibió el servicio:', 'Nombre_R'),
  comentario_cliente: longText('¿Porqué coloco esa calificacion?', 'Comentarios_Cierre'),
});
const customer = picture('firma_cliente', 'signate', signature('Firma del cliente', 'F_Foto'));
/** The last one is shown. One that is drawn anew joins those before it. */
const signed: typeof customer = {
  ...customer,
  // Both ways out return an empty object: an earlier signature is only shown, and none of its
  // values are handed back as the form's own.
  async load(page) {
    if (page.hasStoredPhoto('signate')) return {};
    const last = (await readRows(VR_Fotos, page.report, ['F_Foto'], whole('firma_cliente'))).at(-1);
    showRow(page, customer.inputs, last);
    return {};
  },
  async write(tx, report, row, place) {
    // Without this, saving the page again with the signature untouched would add a second row for
    // the same drawing.
    if (place?.unchanged?.has('F_Foto')) return;
    // The row is added directly and not through customer.write, so the columns that identify the
    // picture and its time have to be given here.
    await addRow(tx, VR_Fotos, report, { ...row, ...whole('firma_cliente'), F_FechaHora: tapTime() });
  },
};
/**
 * Three forms are stored with one tap, among them the whole of comment, although the page draws
 * only part of it.
 */
export const guardarCierreVR = save([rated, comment, signed], {
  requires: ['comentario_cliente', 'signate'],
  missing: 'Todos los campos son obligatorios',
  // No input asks for this time; it is set with each save.
  sets: () => ({ horario_programado: tapTime() }),
  says: 'Guardado correctamente',
  next: () => replace(yamevoyVR),
});
/**
 * Only the remark is drawn from comment. Its name input is left out because rated already brings
 * one with the same id.
 */
export const cierreVR4 = page(
  'Cierre con Cliente',
  heading('Nombre y firma de quién recibe el servicio'),
  rated,
  fields(DG_Vesmara, { comentario_cliente: comment.inputs.comentario_cliente }),
  signed,
  closingPosition,
  button('Terminar servicio', guardarCierreVR),
);

// The tours

type Flag = 'CC' | 'FH' | 'SN';
/**
 * Gives a check that holds when each named flag of the header row is exactly 1. With CC 1, FH 1
 * and SN 0, finished('CC') is true and finished('CC', 'FH', 'SN') is false. A report with no
 * header row counts as not finished.
 */
const finished =
  (...flags: Flag[]): Mark =>
  async (report) => {
    const header = await readRow(DG_Vesmara, report, flags);
    return flags.every((flag) => header?.[flag] === 1);
  };
/**
 * Decides in two places whether the audit may be closed: after a tour ends and from the menu.
 */
const allFinished = finished('CC', 'FH', 'SN');

/**
 * Ends a tour, below its sections: a page of its own would hold nothing but this button. After the last one the audit can be
 * closed.
 */
const TerminarRecorridoVR =
  (flag: Flag, sections: Section[]): Operation =>
  async ({ report }) => {
    // A section that has no check of its own gives undefined here and therefore counts as open.
    const done = await Promise.all(sections.map(({ done }) => done?.(report)));
    // Results are matched to sections by position. In the first tour, results of true, true and
    // false leave only "Desde la máquina" in the question.
    const open = sections.filter((_, index) => !done[index]).map(({ label }) => label);
    const question = `Falta terminar: ${open.join(', ')}. ¿Quieres terminar el recorrido así?`;
    // Open sections only lead to a question. Whoever confirms ends the tour anyway, so a flag of 1
    // does not prove that its sections are complete.
    if (open.length && !(await ask(question, 'Aviso', 'Terminar'))) return;
    // The flag must be stored before allFinished reads the header, or the last tour would never be
    // seen as finished.
    await transaction((tx) => storeRow(tx, DG_Vesmara, report, { [flag]: 1 }));
    // Whoever declines to close returns from the tour with the flag kept, and can still close the
    // audit from the menu.
    if ((await allFinished(report)) && (await askToLose('¿Quieres Finalizar la cedula?'))) return replace(cierreVR4);
    return back();
  };

/**
 * The same sections feed the list and the closing button, so a section added to a tour is also
 * asked about when the tour ends.
 */
const recorrido = (title: string, flag: Flag, end: string, sections: Record<string, Section>) =>
  page(title, tour(sections), button(end, TerminarRecorridoVR(flag, Object.values(sections))));
/**
 * One section serves all three tours. Its data belong to the report, so once they are complete
 * they count in each tour.
 */
const general = section('Datos generales', datosgeneralesVR, mdiAccount, generalDone);

export const recorridoVR1 = recorrido('Ciclo de charola', 'CC', 'Terminar recorrido Ciclo de charola', {
  img10: general,
  img2: section('Antes de la máquina', formVR1, mdiTray, firstStagesDone),
  img3: section('Desde la máquina', formVR2, mdiSilverwareClean, lastStagesDone),
});
export const recorridoVR2 = recorrido('Factor Humano', 'FH', 'Terminar recorrido Factor Humano', {
  img15: general,
  img20: section('Factor humano', formVR3, mdiAccountGroup, peopleDone),
});
export const recorridoVR3 = recorrido('Sanitizacion de sistema de lavado', 'SN', 'Terminar recorrido Sanitizacion', {
  img30: general,
  img31: section('Información del equipo', lavado.formVR4, mdiInformation, lavado.equipmentDone),
  img35: section('Capacidad', lavado.formVR5, mdiScale, lavado.capacityDone),
  img40: section('Tipo de sistema', lavado.formVR6, mdiDishwasher, lavado.systemDone),
  img55: section('Insumos', lavado.formVR7, mdiFlask, lavado.suppliesDone),
  img60: section('Rangos de estrés', lavado.formVR8, mdiGauge, lavado.stressDone),
  img65: section('Calidad del agua', lavado.formVR9, mdiWaterCheck, lavado.waterDone),
  img70: section('Resultado del lavado', lavado.formVR10, mdiClipboardCheck, lavado.resultDone),
});

/**
 * Serves as the target of a menu section in place of a page, and opens the closing page only when
 * all three flags are 1.
 */
const closeAudit: Operation = async ({ report }) =>
  (await allFinished(report)) ? go(cierreVR4) : say('warning', 'Termina primero los tres recorridos', 'Aviso');
/**
 * A tour ended with sections still open is marked as finished here too, since these marks read the
 * flags. The closing entry has no mark.
 */
export const menuVesmara = page(
  'Auditoría de lavado',
  tour({
    img1: section('Ciclo de charola', recorridoVR1, mdiTray, finished('CC')),
    img2: section('Factor Humano', recorridoVR2, mdiAccountGroup, finished('FH')),
    img3: section('Sanitizacion de sistema de lavado', recorridoVR3, mdiDishwasher, finished('SN')),
    img4: section('Cierre', closeAudit, mdiSignatureFreehand),
  }),
);

/**
 * The type is also what buscarClienteVesmara stores as tipo_cedula. The tables are the audit's
 * own; cedulas_general, which the closing page writes to as well, is not among them.
 */
export const audit: ReportType = {
  type: 'Vesmara',
  title: 'Auditoría de lavado',
  list: 'sanitizacion',
  tables: [
    DG_Vesmara,
    VR_Fotos,
    Ciclo_Charola,
    Factor_Humano,
    Info_Equipo,
    Capa_Equipo_A,
    Capa_Equipo_B,
    Tipo_Sistema,
    Insumos_A,
    Insumos_B,
    Insumos_C,
    Stress,
    Prueba_Calidad_Agua,
    Resultado,
  ],
  tour: menuVesmara,
};

/**
 * The catalogue's name has to agree with the one that the tenant lists in its catalogues.
 */
const visited = customerSearch('autocomplete-dropdown-ajax', 'Nombre del cliente:', {
  entries: () => getJSON<Entry[]>('clientes_desc'),
  fills: { nombre_cliente: 'name' },
  placeholder: 'Seleccionar Cliente...',
  unlisted: BY_NAME,
});

/**
 * Checks the arrival and then starts the report, with the menu as its tour. The first thing that
 * is lacking ends the operation, so nothing is started without a photo and a customer name.
 */
export const buscarClienteVesmara: Operation = async (page) => {
  if (!(await visited.isMeant(page))) return;
  // A missing position does not stop the start: it becomes an empty text.
  const { imagenC: F_Foto, 'autocomplete-dropdown-ajax': nombre_cliente, geolocation = '' } = page.values;
  if (!F_Foto) return refuse(page, 'imagenC', 'La fotografía es requerida para este proceso');
  if (!nombre_cliente)
    return refuse(page, 'autocomplete-dropdown-ajax', 'El nombre del cliente es requerida para este proceso');
  await startReport(
    menuVesmara,
    { tipo_cedula: audit.type, id_cliente: 'N/A', nombre_cliente, geolocalizacion_entrada: geolocation },
    async (tx, report) => {
      // The three flags start at 0, so no tour counts as finished. The customer's name and the
      // stored address go into the columns that the general data form shows as Empresa and Correo.
      const header = { DG_Empresa: nombre_cliente, DG_Correo: store.read('correo'), CC: 0, FH: 0, SN: 0 };
      await addRow(tx, DG_Vesmara, report, header);
      // Uses the transaction passed in, like the header row, and has its own title among the
      // pictures of the whole audit.
      await addRow(tx, VR_Fotos, report, { ...whole('foto_llegada'), F_FechaHora: dateTime(), F_Foto });
    },
  );
};
export const yallegueVesmara = page(
  'Ya llegué',
  refreshed,
  visited,
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', buscarClienteVesmara),
);
