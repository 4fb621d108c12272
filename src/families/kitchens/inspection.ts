/*
 * Builds the report of a safety and hygiene inspection: its pages, their savings, the tour that
 * links them and the way the report is chosen. General data go to the header and the master row,
 * grades to the answers table and photos to the evidence table. A photo belongs to a graded thing
 * by its label, kept as the area, which the evidence page gets when it is opened and looks for
 * when it is left. The shared closing ends the tour.
 */
import { mdiAccount, mdiShieldCheck, mdiSignatureFreehand, mdiWrench } from '@mdi/js';
import { cedulas_general } from '../../kit/data/report';
import { hasRows } from '../../kit/data/rows';
import type { Upload } from '../../kit/data/upload';
import { code, fields, missingNames, save, text } from '../../kit/entries/fields';
import { awaitFault, faults, graded as grade } from '../../kit/inputs/graded';
import { scanned } from '../../kit/inputs/scan';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { ask } from '../../kit/page/dialogs';
import { type AnyBlock, type Operation, type Page, page } from '../../kit/page/page';
import { back, go } from '../../kit/page/router';
import { complete, exists, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import type { Code } from '../../platform/codes';
import { questions } from './answers';
import { closing } from './closing';
import { type Company, called } from './company';
import { conditions, grades, maintenance, UNGRADED } from './conditions';
import { evidence, seen, taken } from './evidence';
import type { AnswersTable, EvidenceTable, inspectionTable } from './tables';

/** The server's numbers of the two lists of questions, and of the report's kind among those with photos. */
const CONDITIONS = 9;
/**
 * Both lists are stored in one answers table and told apart by this number in fase: the
 * Mantenimiento section looks for rows with 10.
 */
const MAINTENANCE = 10;
const INSPECTION = 3;

/** Of QR codes only those that hold one machine's code will do. */
const severalValues = ({ format, text }: Code) =>
  format === 'QRCode' &&
  /,|\r\n/.test(text) &&
  (['Formato no compatible', 'El QR no cumple con los requisitos para cargar la ubicación.'] as const);

const TITLE = 'Seguridad e higiene';

interface Inspection {
  type: string;
  list: string;
  upload?: Upload;
  header: ReturnType<typeof inspectionTable>;
  answers: AnswersTable;
  evidence: EvidenceTable;
  /** Whether a machine's code can be read with the camera. */
  scans?: boolean;
}

/** An inspection of a site's safety and hygiene. Whatever is not as it should be asks for a photo. */
export function inspection({ choose }: Pick<Company, 'choose'>, own: Inspection) {
  const { header, answers: given, evidence: photos } = own;

  const client = fields(cedulas_general, { nombreCliente: text('Cliente:', 'nombre_cliente') });
  // With the camera allowed, severalValues judges a code that was read: a QRCode with 'A1,B2'
  // gives the two messages, while 'A1' gives false, as does a comma in another format.
  const ofMachine = code('Código:', 'codigo');
  const inspected = fields(header, {
    nombreInspecciona: text('Nombre inspecciona:', 'nombre_inspecciona'),
    tipoInspeccion: text('Tipo de inspección:', 'tipo_inspeccion'),
    codigo: own.scans ? scanned(ofMachine, severalValues) : ofMachine,
    ubicacion: text('Ubicación:', 'ubicacion'),
    responsableEquipo: text('Responsable equipo:', 'responsable_equipo'),
  });
  // One saving fills two tables. The machine's code and who answers for it may stay empty; the
  // other four inputs are required.
  const saveGeneral = save([inspected, client], {
    requires: ['nombreCliente', 'nombreInspecciona', 'tipoInspeccion', 'ubicacion'],
    missing: missingNames,
    says: 'Guardado correctamente',
    next: nextSection,
  });
  const generalPage = page('Datos Generales', client, inspected, button('Guardar', saveGeneral));

  // The evidence of one condition

  const { saveEvidence, blocks } = evidence(photos, { recorrido: INSPECTION });
  // Asks before leaving without a photo of this area. The question comes up just when none is
  // stored, and a no keeps the page open.
  const leaveEvidence: Operation = async ({ report, about: { area } }) => {
    const without = 'Aún no agregas una evidencia, ¿Estas seguro que deseas regresar?';
    if ((await hasRows(photos, report, { area })) || (await ask(without))) await back();
  };
  // One page serves the things of both lists, with the area it was opened for as its heading. back
  // follows the spread so that nothing in it can replace leaveEvidence.
  const evidencePage: Page = {
    ...page(
      'Agregar Evidencia Condicion',
      heading(({ about }) => about.area ?? ''),
      ...blocks,
    ),
    back: leaveEvidence,
  };

  /** Things to grade, with a photo of each that is not as it should be. */
  function graded(fase: number, things: Record<string, string>): AnyBlock[] {
    // The key pisos becomes the area 'Pisos secos y sin desniveles'. Photos are found again by
    // that text, so changing a label cuts it off from those already stored under the old one, and
    // no two things may share a label.
    const evidenceOf = (key: string) => [evidencePage, { area: things[key]! }] as const;
    // An answer taken back becomes '0', outside the codes 1 to 5 that grades offers.
    const asked = Object.entries(things).map(([key, thing]) => [
      key,
      { ...grade(thing, '', grades, () => go(...evidenceOf(key))), tipo: 'SELECT', empty: UNGRADED },
    ]);
    return [
      questions(given, fase, Object.fromEntries(asked), (tx, report, key, code) =>
        awaitFault(evidenceOf)(tx, report, key, code),
      ),
      heading('Evidencias'),
      faults(things, evidenceOf),
      taken(photos),
      button('Continuar', nextSection),
    ];
  }
  const conditionsPage = page('Condiciones Generales', ...graded(CONDITIONS, conditions));
  const maintenancePage = page('Mantenimiento', ...graded(MAINTENANCE, maintenance));

  // Without rated, closing takes its default of false: no rating is asked, and calificacion and
  // comentario_cliente are stored as null, the unasked given here. signate brings the signature
  // into the Cierre tab.
  const end = closing(
    { unasked: null },
    {
      header,
      general: [answers('Datos Generales', client), answers('Inspección', inspected)],
      seen: [seen(photos)],
      signs: { signate: { ...signature('Firma:', 'firma_cliente'), empty: '' } },
      requires: { NombreFirma: 'El nombre de quien recibe es obligatorio' },
    },
  );

  const sections = page(
    TITLE,
    tour({
      img1: section('Datos generales', generalPage, mdiAccount, complete(inspected)),
      img2: section('Condiciones generales', conditionsPage, mdiShieldCheck, exists(given)),
      img3: section('Mantenimiento', maintenancePage, mdiWrench, exists(given, { fase: MAINTENANCE })),
      img4: section('Cierre', end.closing, mdiSignatureFreehand),
    }),
  );
  const type: ReportType = {
    type: own.type,
    ...called(TITLE),
    list: own.list,
    tables: [header, given, photos],
    tour: sections,
    upload: own.upload,
  };
  // The visit's arrival photo becomes foto_entrada in the header's first row. Spreading end adds
  // the closing and exit pages with their operations.
  return {
    type,
    choose: choose(type, ({ foto_llegada }) => ({ foto_entrada: foto_llegada })),
    sections,
    generalPage,
    saveGeneral,
    conditionsPage,
    maintenancePage,
    evidencePage,
    saveEvidence,
    ...end,
  };
}
