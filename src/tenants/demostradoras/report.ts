import { mdiAccount, mdiSignatureFreehand } from '@mdi/js';
import { nothing } from 'lit-html';
import { asInputDay, dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { readRow } from '../../kit/data/rows';
import type { Column, Row, Table } from '../../kit/data/table';
import {
  fields,
  type Inputs,
  missingNames,
  noted,
  proposing,
  type SaveRules,
  save,
  text,
} from '../../kit/entries/fields';
import { locates, signaturePlace } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { button } from '../../kit/page/button';
import { type OpenPage, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { clock, close, unrated } from '../../kit/report/closing';
import { answered, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { storeSearch } from './stores';
import type { VisitTable } from './tables';

export const withoutPhoto = ({ values }: OpenPage) =>
  !values.imagenC1 && (['imagenC1', 'La fotografía es obligatoria:'] as const);

/** The day on which the promoter came: what they report may be filled in on the next one. */
export async function arrivalDay({ report }: OpenPage) {
  const arrival = await readRow(cedulas_general, report, ['fecha_entrada']);
  return { fecha: asInputDay(arrival?.fecha_entrada ?? '') };
}

/** What one kind of report has of its own. */
interface Definition<T extends VisitTable> extends Omit<ReportType, 'tables' | 'tour'> {
  visit: T;
  /** The column that keeps when the store signed, where one does. */
  signedAt?: Column<T>;
  /** Its other tables. */
  tables?: Table[];
  /** How its general data ask for the promoter: the input's element id and label. */
  promoter?: [id: string, label: string];
  /** What else its general data ask. */
  asked?: Inputs<T>;
  /** What is known of those at first. */
  known?: Parameters<typeof proposing>[1];
  /** What else is stored with them. */
  also?: SaveRules<T, string>['also'];
  sections: Parameters<typeof tour>[0];
}

/** A promoter's visit to a store: general data, what this kind of report is about, and the store's signature. */
export function report<T extends VisitTable>(own: Definition<T>) {
  const { visit, signedAt, tables = [], asked, known, also, sections, deletionErrors, ...declared } = own;
  const [id, label] = own.promoter ?? ['nombre_demostradora', 'Nombre de la demostradora:'];

  const inputs: Inputs<T> = { [id]: text(label, 'nombre_demostradora'), ...asked };
  const data = fields(visit, inputs);
  // A store that is in no list is known by the name that was typed.
  const store = fields(cedulas_general, {
    id_tienda: noted('id_cliente'),
    nombre_tienda: { ...text('Tienda:', 'nombre_cliente'), draw: () => nothing },
  });
  const visited = storeSearch(visit);
  const saveGeneral = save([data, store], {
    requires: ['nombre_tienda', ...Object.keys(inputs)],
    missing: missingNames,
    sets: ({ values }) => ({ tienda: values.nombre_tienda?.trim() }) as Partial<Row<T>>,
    confirms: visited.isMeant,
    also,
    says: 'Guardado correctamente',
    next: nextSection,
  });
  const general = page(
    'Datos generales',
    visited,
    known ? proposing(data, known) : data,
    store,
    button('Guardar', saveGeneral),
  );

  const finish = close([]);
  const exit = page('Ya me voy', clock, locates(), button('Terminar', finish));

  const signer = fields(cedulas_general, {
    NombreFirma: text('Nombre de quién firma por la tienda:', 'nombre_evalua'),
    ...unrated,
  });
  const signed = fields(visit, {
    puesto: text('Puesto:', 'puesto'),
    signate: signature('Firma:', 'firma_cliente'),
  });
  const saveClosing = save([signed, signer], {
    requires: ['NombreFirma', 'puesto', 'signate'],
    missing: 'Todos los campos son obligatorios',
    sets: () => (signedAt ? { [signedAt]: dateTime() } : {}) as Partial<Row<T>>,
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  const closing = page('Cierre con la tienda', signer, signed, signaturePlace, button('Terminar cierre', saveClosing));

  const sectionsPage = page(
    own.title,
    tour({
      img1: section('Datos generales', general, mdiAccount, answered(data)),
      ...sections,
      cierre: section('Cierre', closing, mdiSignatureFreehand),
    }),
  );
  const type: ReportType = {
    ...declared,
    tables: [visit, ...tables],
    tour: sectionsPage,
    deletionErrors: { cedulas_general: 'Error al eliminar cedulas general', ...deletionErrors },
  };
  return { general, saveGeneral, closing, saveClosing, exit, finish, tour: sectionsPage, type };
}
