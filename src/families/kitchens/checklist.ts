/*
 * Builds a whole checklist report from two descriptions: where a company keeps it, and what this
 * kind asks. The general data, one page per area, the evidence and the closing become sections of
 * one tour, and the report type gathers that tour with the tables behind it. Survey and release
 * differ only in what they pass in. The pages and operations are returned as well, so that callers
 * can reach them singly.
 */
import { mdiAccount, mdiCameraOutline, mdiSignatureFreehand } from '@mdi/js';
import type { Column } from '../../kit/data/table';
import type { Upload } from '../../kit/data/upload';
import { choice, code, day, fields, type Input, missingNames, phone, save, text } from '../../kit/entries/fields';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { type Page, page } from '../../kit/page/page';
import { complete, exists, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { questions, repeated } from './answers';
import { type Area, survey } from './areas';
import { closing } from './closing';
import { type Company, called } from './company';
import { evidence, seen } from './evidence';
import { knownAs } from './known-as';
import type { AnswersTable, ChecklistTable, EvidenceTable } from './tables';

/** Where a company keeps a checklist, and where it goes. */
interface Kept {
  type: string;
  list: string;
  upload?: Upload;
  header: ChecklistTable;
  answers: AnswersTable;
  evidence: EvidenceTable;
}

/** What one kind of checklist asks. */
interface Kind<A extends string> {
  title: string;
  /**
   * Tells the evidence which checklist it belongs to: 1 for the survey, 2 for the release.
   */
  recorrido: number;
  areas: Record<A, Area>;
  /** What whoever receives the visit fills beside their name, and what is said when that is missing. */
  signs: Record<string, Input<Column<ChecklistTable>>>;
  nameless: string;
}

const sites = [
  'Cocina caliente',
  'Cocina fría',
  'Preparación',
  'Lavado',
  'Almacén',
  'Cámaras frías',
  'Barra',
  'Azotea',
  'Exterior',
];
const area = choice('Área:', 'area', sites, 'Seleccione');

/** What the customer looks over at the closing. */
const project = {
  proyecto: text('Proyecto:', 'proyecto'),
  mombre: text('Nombre:', 'mombre'),
  razon_social: text('Razón Social:', 'razon_social'),
  direccion: text('Direccion:', 'direccion'),
  telefono: phone('Teléfono:', 'telefono'),
  rfc: code('RFC:', 'rfc'),
  atencion: text('Atención:', 'atencion'),
  puesto: text('Puesto:', 'puesto'),
};
/**
 * What is not taken out here lands in customer and is optional, so a new entry in project appears
 * under 'Si los conoces' by itself. The closing shows the undivided project.
 */
const { proyecto, mombre, direccion, ...customer } = project;
const required = { proyecto, mombre, direccion };
const order = {
  pedido: code('Pedido:', 'pedido'),
  fecha: day('Fecha:', 'fecha'),
  referencia: text('Referencia:', 'referencia'),
  proyectos: text('Otros proyectos:', 'proyectos'),
  vendedor: text('Vendedor:', 'vendedor'),
};

/** A site gone through area by area, with photos of what is found. */
function checklist<A extends string>(
  company: Company,
  { type: name, list, upload, header, answers: given, evidence: photos }: Kept,
  { title, recorrido, areas, signs, nameless }: Kind<A>,
) {
  const { titled } = company;

  // The proyecto in the callback is the entered value, not the input of that name above.
  const general = knownAs(fields(header, required), ({ proyecto }) => ({ nombre_cliente: proyecto }));
  const further = fields(header, { ...customer, ...order });
  // Both blocks are saved together, but only three entries are demanded. The names repeat the keys
  // of required and must change with them.
  const saveGeneral = save([general, further], {
    requires: ['proyecto', 'mombre', 'direccion'],
    missing: missingNames,
    says: 'Guardado correctamente',
    next: nextSection,
  });
  const generalPage = page(
    titled('Datos Generales'),
    general,
    heading('Si los conoces'),
    further,
    button('Guardar', saveGeneral),
  );

  const parts = Object.entries<Area>(areas).map(([name, { title, picture, fase, asks, repeats }]) => {
    // Cases share the area's table and phase, so the check for existing rows below covers them
    // too.
    const more = repeats ? [repeated(given, fase, repeats)] : [];
    const opens = page(titled(title), questions(given, fase, asks), ...more);
    return { name, opens, section: section(title.replace(/^.*- /, ''), opens, picture, exists(given, { fase })) };
  });

  const { saveEvidence, blocks } = evidence(photos, { recorrido, area, gallery: true });
  const evidencePage = page(titled('Evidencias'), ...blocks);

  const end = closing(company, {
    header,
    general: [answers(titled('Datos Generales'), { table: header, inputs: project })],
    seen: [seen(photos)],
    signs,
    requires: { NombreFirma: nameless },
  });

  // The order gives the keys of the tour: general data is img1, the survey's three areas img2 to
  // img4 and its evidence img5. With the release's seven areas, evidence is img9. An area put in
  // between shifts those after it, while the closing has a name of its own.
  const filled = [
    section('Datos generales', generalPage, mdiAccount, complete(further)),
    ...parts.map(({ section }) => section),
    section('Evidencias', evidencePage, mdiCameraOutline, exists(photos)),
  ];
  const sections = page(
    title,
    tour({
      ...Object.fromEntries(filled.map((section, index) => [`img${index + 1}`, section])),
      cierre: section('Cierre', end.closing, mdiSignatureFreehand),
    }),
  );
  const type: ReportType = {
    type: name,
    ...called(title),
    list,
    tables: [header, given, photos, ...(company.notes ?? [])],
    tour: sections,
    upload,
  };
  // Carries what the arrival knows into the header's columns, so the general page need not ask for
  // it afresh: the customer's name goes to mombre and whoever receives to atencion.
  const choose = company.choose(type, ({ foto_llegada, nombre_cliente, direccion, telefono, persona_recibe }) => ({
    foto_entrada: foto_llegada,
    mombre: nombre_cliente,
    direccion,
    telefono,
    atencion: persona_recibe,
  }));
  // Object.fromEntries forgets the exact keys. The cast restores them, which holds because the
  // parts were made from the entries of areas.
  const areaPages = Object.fromEntries(parts.map(({ name, opens }) => [name, opens])) as Record<A, Page>;
  return { type, choose, sections, generalPage, saveGeneral, areaPages, evidencePage, saveEvidence, ...end };
}

/** The site before the kitchen is installed. */
export const surveyChecklist = (company: Company, kept: Kept) =>
  checklist(company, kept, {
    title: 'Checklist levantamiento',
    recorrido: 1,
    areas: survey,
    signs: {},
    nameless: 'Debes indicar el nombre de la persona que te recibe',
  });

/** The installed kitchen before it is released. */
export const releaseChecklist = <A extends string>(company: Company, kept: Kept, areas: Record<A, Area>) =>
  checklist(company, kept, {
    title: 'Checklist liberación',
    recorrido: 2,
    areas,
    signs: {
      nombre_puesto: text('Puesto:', 'nombre_puesto', 'Puesto de quién recibió el servicio:'),
      signate: { ...signature('Firma:', 'firma_cliente'), empty: '' },
    },
    nameless: 'El nombre de quien recibe es obligatorio',
  });
