/*
 * Assembles the technical report on a kitchen's machines: its general data, the pages for
 * registering, reviewing and maintaining machines, the photos after the work, and the closing. The
 * pages are built first, because the registration takes the other machine pages with their saves,
 * and the tour then links them all as sections. The same tables run through everything: the pages
 * write to them, and their rows decide which sections count as complete. The result holds the
 * report type, the way to choose a visit, and the pages and saves of the parts.
 */
import {
  mdiAccount,
  mdiCameraOutline,
  mdiClipboardCheck,
  mdiClipboardSearch,
  mdiSignatureFreehand,
  mdiStove,
} from '@mdi/js';
import { workerName } from '../../kit/data/report';
import type { Upload } from '../../kit/data/upload';
import { choice, email, fields, inputs, phone, save, shown, text } from '../../kit/entries/fields';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { cards } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { type Operation, type Page, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { lacksRows, whenComplete } from '../../kit/report/checks';
import { complete, exists, nextSection, section, some, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closing } from './closing';
import { type Company, called } from './company';
import { after, maintenance, registration, review } from './machines';
import { photographed } from './of-machine';
import type { TechnicalTables } from './tables';

const TITLE = 'Reporte técnico';

interface Technical {
  type: string;
  upload?: Upload;
  tables: TechnicalTables;
  /** Up to how many stars the customer is asked why. */
  low: number;
  /** What is said when the general data are stored. */
  says?: string;
  /** Where the way back from its sections leads, if not to the page before. */
  back?: Operation;
}

/** A service on the machines of a kitchen. */
export function technicalReport(company: Company, { type: name, upload, tables, low, says, back }: Technical) {
  const { titled } = company;
  const { service, machines, photos, parts, activities, components, readings } = tables;

  // The keys are element ids, and the second argument of each input is its column; the two may
  // differ, as with correo, which is kept in email. The closing shows these same fields again as
  // answers.
  const general = fields(service, {
    nombreCliente: text('Cliente:', 'nombre_cliente'),
    atencion: text('Atención:', 'atencion'),
    direccion: text('Dirección:', 'direccion'),
    telefono: phone('Teléfono:', 'telefono'),
    correo: email('E-mail:', 'email'),
    tipoServicio: {
      ...choice('Tipo de servicio:', 'tipo_servicio', { 1: 'Correctivo', 2: 'Preventivo' }),
      words: (kind) => (kind === '1' ? 'Corecctivo' : 'Preventivo'),
    },
  });
  // The technician's name is drawn beside these fields but is not one of them, so it has no column
  // and is not covered by what is required here.
  const saveGeneral = save(general, { requires: 'all', says, next: nextSection });
  const generalPage = page(
    titled('Datos Generales'),
    inputs({ nombreTecnico: shown<never>('Técnico:', undefined, workerName) }),
    general,
    button('Guardar', saveGeneral),
  );

  // These three must exist before the registration, which is given each page together with its
  // save. Such a pair is what forgetNotes works with: the page gives the address of the drafts,
  // the save the ids of the inputs to forget. A further page with notes on a machine belongs in
  // that list too.
  const reviewed = review(company, tables);
  const maintained = maintenance(company, tables);
  const left = after(company, tables);
  const registered = registration(company, tables, [
    [reviewed.reviewPage, reviewed.saveReadings],
    [maintained.maintenancePage, maintained.saveMaintenance],
    [left.afterPage, left.saveAfter],
  ]);
  // Puts a page behind the check that a machine is registered. Maintenance and the photos after
  // the work go through it; the review opens directly, and its section also counts parts, whose
  // rows name no machine.
  const onMachines = (opens: Page) =>
    whenComplete([[registered.machinesPage, lacksRows(machines, 'Registra primero los equipos')]], () => go(opens));

  // The customer sees the photos by phase, each with its machine. The cards of the phase "despues"
  // have the element id "durante", so the id cannot be derived from the phase.
  const end = closing(company, {
    header: service,
    general: [answers(titled('Datos Generales'), general)],
    seen: [
      photographed(tables, 'antes', (lines) => cards(photos, 'Antes', { id: 'antes', ...lines })),
      photographed(tables, 'despues', (lines) => cards(photos, 'Despues', { id: 'durante', ...lines })),
    ],
    signs: {
      puesto: text('Puesto:', 'puesto', 'Puesto de quién recibió el servicio:'),
      signate: signature('Firma:', 'firma_cliente'),
    },
    requires: ['NombreFirma', 'puesto', 'signate', 'eval'],
    // Every technical report is rated, whatever the type of service, which is why "eval" stands
    // among the required fields.
    rated: () => true,
    low,
  });

  // The review counts as complete with a row in either readings or parts. The fifth section looks
  // only at photos of the phase "despues", so photos taken before the work do not complete it. The
  // way back is set after the spread and so replaces one that the page might bring, even when it
  // is undefined.
  const sections = {
    ...page(
      TITLE,
      tour({
        img1: section('Datos generales', generalPage, mdiAccount, complete(general)),
        img2: section('Registro de equipos', registered.machinesPage, mdiStove, exists(machines)),
        img3: section(
          'Revisión y refacciones',
          reviewed.reviewPage,
          mdiClipboardSearch,
          some(exists(readings), exists(parts)),
        ),
        img4: section('Mantenimiento', onMachines(maintained.maintenancePage), mdiClipboardCheck, exists(activities)),
        img5: section(
          'Equipos después del trabajo',
          onMachines(left.afterPage),
          mdiCameraOutline,
          exists(photos, { fase: 'despues' }),
        ),
        img6: section('Cierre', end.closing, mdiSignatureFreehand),
      }),
    ),
    back,
  };
  // A company may have no notes; the empty array keeps the spread from failing then.
  const type: ReportType = {
    type: name,
    ...called(TITLE),
    list: 'reporteTecnico',
    tables: [service, machines, photos, parts, activities, components, readings, ...(company.notes ?? [])],
    tour: sections,
    deletionErrors: { check_list2: 'Error al eliminar levantamiento servicio' },
    upload,
  };
  // Carries a visit's data over into the columns of the service, some under another name:
  // persona_recibe becomes atencion, and correo becomes email. The type of service is not among
  // them and remains to be chosen in the general data.
  const choose = company.choose(type, (visit) => ({
    foto_entrada: visit.foto_llegada,
    nombre_cliente: visit.nombre_cliente,
    direccion: visit.direccion,
    telefono: visit.telefono,
    atencion: visit.persona_recibe,
    email: visit.correo,
  }));
  // Where two of these parts have a member of the same name, the later one wins, so their names
  // must stay distinct.
  return {
    type,
    choose,
    sections,
    generalPage,
    saveGeneral,
    ...registered,
    ...reviewed,
    ...maintained,
    ...left,
    ...end,
  };
}
