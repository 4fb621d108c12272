import { mdiAccount, mdiSignatureFreehand } from '@mdi/js';
import { workerName } from '../../kit/data/report';
import type { Column, Table } from '../../kit/data/table';
import type { Upload } from '../../kit/data/upload';
import { choice, fields, type Input, noted, proposing, save, text } from '../../kit/entries/fields';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { type AnyBlock, type Operation, page } from '../../kit/page/page';
import { complete, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closing } from './closing';
import { type Company, called } from './company';
import { knownAs } from './known-as';
import type { attendedMinutesTable, deliveryTable, minutesTable } from './tables';

/** The stages of the works. */
export const stages = {
  1: 'Levantamiento',
  2: 'Instalación',
  3: 'Avance de Obra',
  4: 'Reunión',
  5: 'Capacitación',
  6: 'Entrega',
};
/** The one that is rated. */
const DELIVERY = '6';

/** A section of the visit, with its tables and what the closing shows of them. */
interface Part {
  tables: Table[];
  section: Parameters<typeof tour>[0][string];
  seen: AnyBlock;
}

interface ProjectVisit<T extends Header> {
  type: string;
  title: string;
  list?: string;
  upload?: Upload;
  header: T;
  /** The company that gives the works. */
  empresa: Input<'empresa'>;
  /** What else the general data ask, where they need not be filled. */
  optional?: Record<string, Input<Column<T>>>;
  /** What is seen on the site, by the element ids of the sections' icons. */
  parts: Record<string, Part>;
  /** Whether a visit at the delivery of the works is rated. */
  rated?: boolean;
  /** Where the way back from its sections leads, if not to the page before. */
  back?: Operation;
}
type Header = ReturnType<typeof minutesTable | typeof attendedMinutesTable | typeof deliveryTable>;

/** A coordinator's visit to a kitchen project: its minutes, or the delivery of the works. */
export function projectVisit<T extends Header>(company: Company, own: ProjectVisit<T>) {
  const { titled } = company;
  const { title, header, empresa, optional = {}, parts, rated = false, back } = own;

  const required = {
    empresa,
    coordinadorObra: choice('Coordinador de Obra:', 'coordinador_obra', stages),
    nombreCliente: text('Cliente:', 'nombre_cliente'),
    proyecto: text('Proyecto:', 'proyecto'),
    coordinador: text('Coordinador:', 'coordonador'),
    direccion: text('Dirección:', 'direccion'),
  };
  const general = knownAs(
    proposing(fields(header, { ...required, ...optional }), async () => ({ coordinador: workerName() })),
    ({ nombre_cliente }) => ({ nombre_cliente, id_cliente: nombre_cliente }),
  );
  const saveGeneral = save(general, {
    requires: Object.keys(required) as (keyof typeof required)[],
    next: nextSection,
  });
  const generalPage = page(titled('Datos Generales'), general, button('Guardar', saveGeneral));

  const stage = fields(header, { coordinadorObra: noted('coordinador_obra') });
  const end = closing(company, {
    header,
    general: [stage, answers('Datos Generales', { table: header, inputs: required })],
    seen: Object.values(parts).map(({ seen }) => seen),
    signs: {
      puesto: text('Puesto:', 'puesto', 'Puesto de quién recibió el servicio:'),
      signate: signature('Firma:', 'firma_cliente'),
    },
    requires: ['NombreFirma', 'signate', 'puesto'],
    rated: ({ coordinadorObra }) => rated && coordinadorObra === DELIVERY,
  });

  const sections = {
    ...page(
      title,
      tour({
        img1: section('Datos generales', generalPage, mdiAccount, complete({ table: header, inputs: required })),
        ...Object.fromEntries(Object.entries(parts).map(([id, { section }]) => [id, section])),
        img6: section('Cierre', end.closing, mdiSignatureFreehand),
      }),
    ),
    back,
  };
  const tables = Object.values(parts).flatMap(({ tables }) => tables);
  const type: ReportType = {
    type: own.type,
    ...called(title),
    list: own.list,
    upload: own.upload,
    tables: [header, ...tables, ...(company.notes ?? [])],
    tour: sections,
  };
  const choose = company.choose(type, ({ foto_llegada, nombre_cliente, direccion, empresa }) => ({
    foto_entrada: foto_llegada,
    nombre_cliente,
    direccion,
    empresa,
    empresa_visita: empresa,
  }));
  return { type, choose, sections, generalPage, saveGeneral, ...end };
}
