/*
 * Puts together the customer visit: the page for general data, the way to the audit and to the
 * closing, the tour that joins all sections, and the two report types that use it. The tour
 * depends on the mode of the visit, for a call leaves out what needs a worker on the spot.
 * Sections count as done by what the tables hold, and the way to the closing asks about gaps but
 * lets the worker go on.
 */
import {
  mdiAccount,
  mdiCart,
  mdiClipboardCheck,
  mdiImageMultiple,
  mdiSchool,
  mdiSignatureFreehand,
  mdiSprayBottle,
  mdiWarehouse,
} from '@mdi/js';
import { notDeleted } from '../../families/supplies/tables';
import { readRow } from '../../kit/data/rows';
import type { Column, Table } from '../../kit/data/table';
import { usualUpload } from '../../kit/data/upload';
import { fields, save, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { ask } from '../../kit/page/dialogs';
import { type Operation, onlyIf, opening, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { complete, exists, nextSection, section, some, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { almacenOVK } from './almacen';
import { audited, Recorrido1OVK, tipoAud } from './auditoria';
import { entrenamientoOVK } from './capacitacion';
import { cierreOVK } from './cierre';
import { equipoOVK } from './equipo';
import { imagenOVK } from './imagen';
import { equipmentTaken, loadEquipment, newEquipment } from './installed';
import { called, mode, onSite } from './mode';
import { pedidoOVK } from './pedido';
import * as tables from './tables';
import { corrected, told } from './visited';

const { datosOVK } = tables;

/**
 * Shared by the form that saves these three fields and the test of whether they are complete, so
 * that both mean the same columns.
 */
const contact = { nombre_contacto: corrected.contact, telefono: corrected.phone, correo: corrected.email };
const person = fields(datosOVK, { nombre_comercial: text('Nombre comercial:', 'nombre_comercial'), ...contact });
/** Whom the company can turn to is what counts. */
const reachable = complete(fields(datosOVK, contact));
/**
 * Every field of the form is needed here, the trade name too, although reachable asks only for the
 * three ways of contact.
 */
export const guardarDatosGOVK = save(person, {
  requires: 'all',
  missing: 'Debes de llenar todos los campos',
  next: nextSection,
});
export const datosgeneralesOVK3 = page(
  'Datos generales',
  fields(datosOVK, { idCliente: told.number, cliente: told.name }),
  person,
  button('Guardar', guardarDatosGOVK),
  fields(datosOVK, { smallImage: told.photo }),
);

/**
 * The kind of company, which is chosen before an audit starts. Nothing comes back where there is
 * no row or no choice yet.
 */
const audit = async (report: number) => (await readRow(datosOVK, report, ['tipo_empresa']))?.tipo_empresa;

/**
 * Without a kind of company the worker has to choose one first; with one, the section leads
 * straight into the audit.
 */
export const validarAud: Operation = async ({ report }) => go((await audit(report)) ? Recorrido1OVK : tipoAud);

/**
 * Asks at most two questions, one after the other. A no to either ends the operation before go, so
 * the worker stays where they are.
 */
export const irCierreOVK: Operation = async ({ report, values }) => {
  const sure = (what: string) => ask(`Tienes ${what}. ¿Seguro que deseas continuar así?`);
  if (!(await reachable(report)) && !(await sure('los datos generales incompletos'))) return;
  // An audit is missing only if it was begun on site and not finished. On site with a tipo_empresa
  // and audited false, all three parts are false and the question comes. In a call, or with no
  // tipo_empresa, an earlier part is already true and audited is not even asked.
  const isAudited = !onSite(values) || !(await audit(report)) || (await audited(report));
  if (!isAudited && !(await sure('la auditoria incompleta'))) return;
  await go(cierreOVK);
};

/** Something was noted, or the customer had nothing to say, or to show. */
const said = (table: Table, question: Column<typeof datosOVK>) =>
  some(exists(table), exists(datosOVK, { [question]: 'No' }));

/**
 * The sections that both modes have. All but the first count as done by a row in their table or by
 * a "No" to their question in datosOVK.
 */
const talked = {
  img1: section('Datos generales', datosgeneralesOVK3, mdiAccount, reachable),
  img2: section('Equipos', equipoOVK, mdiSprayBottle, said(tables.equiposOVK, 'pregunta_equipo')),
  img3: section('Imagen', imagenOVK, mdiImageMultiple, said(tables.imagenOVK, 'pregunta_imagen')),
  img4: section('Capacitaciones', entrenamientoOVK, mdiSchool, said(tables.entrenaOVK, 'pregunta_entrena')),
  img5: section('Pedido', pedidoOVK, mdiCart, said(tables.pedidosOVK, 'pregunta_pedido')),
};
/** What only a worker who is there can look at. */
const seen = {
  img6: section('Almacén', almacenOVK, mdiWarehouse, said(tables.almacenOVK, 'permite_almacen')),
  img7: section('Auditoría', validarAud, mdiClipboardCheck, audited),
};
/**
 * Kept apart so that it can be spread last into both tours. It has no test of its own for being
 * done.
 */
const closing = { img8: section('Cierre', irCierreOVK, mdiSignatureFreehand) };

/**
 * The equipment is loaded on opening. Both tours are built from the same section objects, and the
 * values of the page decide which of them shows, so a section keeps its state when the mode
 * changes.
 */
export const recorridoOVK3 = page(
  'Visita a cliente',
  opening(loadEquipment),
  mode,
  onlyIf(({ values }) => onSite(values), tour({ ...talked, ...seen, ...closing })),
  onlyIf(({ values }) => called(values), tour({ ...talked, ...closing })),
);

/**
 * Named once for two uses: the tables of the report and the messages for a failed deletion. A
 * table added here gets both.
 */
const sections = [
  tables.equiposOVK,
  tables.imagenOVK,
  tables.entrenaOVK,
  tables.almacenOVK,
  tables.pedidosOVK,
  tables.tickets_emergentes,
];
/**
 * Both types share tables, tour and handling of equipment; they differ in type, title and list.
 * The usual parameters are spread first, so equiposCargados is added to them and would win over
 * one of the same name.
 */
function visit(type: string, title: string, list: string): ReportType {
  const all: ReportType['tables'] = [datosOVK, ...sections, tables.OVK_Respuesta, tables.OVK_Fotos];
  const { path, parameters } = usualUpload('ovk', type, all);
  return {
    type,
    title,
    sentAs: title,
    list,
    tables: all,
    tour: recorridoOVK3,
    deletionErrors: { datosOVK: 'Error al eliminar datos OVK ', ...notDeleted('OVK', sections) },
    upload: {
      path,
      parameters: { ...parameters, equiposCargados: newEquipment },
      keeps: equipmentTaken,
    },
  };
}
export const visita = visit('OVK', 'Visita a cliente', 'ovk_cedulas');
export const visitaTicket = visit('OVK_ticket', 'Visita por ticket', 'ovk_ticket');
