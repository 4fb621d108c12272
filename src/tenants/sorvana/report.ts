import { mdiAccount, mdiSignatureFreehand } from '@mdi/js';
import { type Asked, closingPages } from '../../families/supplies/closing';
import type { HeaderTables } from '../../families/supplies/tables';
import type { Column, Table } from '../../kit/data/table';
import { atOnce, email, fields, type Inputs, phone, save, shown, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type Operation, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { answered, type Mark, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import type { ArrivalTable } from './tables';

/** The general data with which every report begins, and what else this one asks there; `lacking` is said where it is not answered. */
export function generalData<T extends ArrivalTable>(
  header: T,
  required: Inputs<T> = {},
  optional: Inputs<T> = {},
  lacking: Record<string, string> = {},
  keepsEach = false,
) {
  const customer = { cliente: shown('Cliente:', 'nombre_cliente') };
  const arrival = { foto: shown('Foto:', 'foto_inicio') };
  const all: Inputs<T> = {
    nombre_contacto: text('Nombre del Contacto:', 'nombre_contacto'),
    correo: email('Correo:', 'correo'),
    telefono: phone('Teléfono:', 'telefono'),
    ...required,
  };
  const asked = Object.fromEntries(Object.entries(all).filter(([id]) => !(id in optional)));
  const form = fields(header, { ...all, ...optional });
  const saveGeneral = save(form, {
    requires: Object.fromEntries(Object.keys({ ...lacking, ...asked }).map((id) => [id, lacking[id]])),
    missing: 'Debes de llenar todos los campos',
  });
  return {
    general: page(
      'Datos generales',
      fields(header, customer),
      keepsEach ? atOnce(form) : form,
      button('Guardar', saveGeneral),
      fields(header, arrival),
    ),
    saveGeneral,
    hasGeneral: answered({ table: header, inputs: asked }),
    summary: { ...arrival, ...customer, ...all, ...optional },
  };
}

/** What one kind of report has of its own. */
interface Definition<T extends ArrivalTable & HeaderTables['signed']> extends Omit<ReportType, 'tables' | 'tour'> {
  header: T;
  /** Its other tables. */
  tables: Table[];
  /** What its general data ask beside the contact: what must be answered, and what may be. */
  required?: Inputs<T>;
  optional?: Inputs<T>;
  /** What is said first where one of them is not answered, by its element id. */
  lacking?: Record<string, string>;
  /** Whether each of them is stored as soon as it is entered. */
  keepsEach?: boolean;
  sections: Parameters<typeof tour>[0];
  /** How the closing names some of the general data, by element id; what has no name is left out there. */
  readByCustomer?: Record<string, string>;
  /** What the customer looks over beside the general data, and is asked beside evaluation and signature. */
  lookedOver: AnyBlock[];
  asked?: Asked<Column<NoInfer<T>>>;
  /** The equipment worked on, which must have all its photos before the report can be closed. */
  worked?: { photographed: Mark; module: string };
}

/** A visit and the technical services are one: general data, their own sections, closing and exit. */
export function report<T extends ArrivalTable & HeaderTables['signed']>(own: Definition<T>) {
  const { header, tables, required, optional, lacking, keepsEach, readByCustomer = {}, sections, ...others } = own;
  const { lookedOver, asked, worked, ...declared } = others;
  const { general, saveGeneral, hasGeneral, summary } = generalData(header, required, optional, lacking, keepsEach);
  const read = Object.entries(summary).map(([id, input]) => [
    id,
    { ...input, label: readByCustomer[id] ?? input.label },
  ]);
  const { closing, saveClosing, exit, finish } = closingPages(
    header,
    { table: header, inputs: Object.fromEntries(read) },
    lookedOver,
    asked,
  );

  const close: Operation = async ({ report }) =>
    !worked || (await worked.photographed(report))
      ? go(closing)
      : say('warning', `Te hacen falta fotografías en el módulo de: ${worked.module} no puedes continuar.`, 'Alto');

  const sectionsPage = page(
    own.title,
    tour({
      img1: section('Datos generales', general, mdiAccount, hasGeneral),
      ...sections,
      cierre: section('Evaluación y cierre', close, mdiSignatureFreehand),
    }),
  );
  const type: ReportType = { ...declared, tables: [header, ...tables], tour: sectionsPage };
  return { general, saveGeneral, closing, saveClosing, exit, finish, tour: sectionsPage, type };
}
