/*
 * Puts together a company's kinds of report from what sets it apart: its name, the ending of its
 * pages' names, its server folder and a few words. Each kind joins a builder from the neighbouring
 * modules with its tables, an upload that says which rows go under which parameter, and the names
 * its pages are known by. The tables are made once, when the module loads, and are shared by every
 * call, whichever company it is for. Inspections are built apart from the other five kinds, as not
 * every company makes them.
 */
import { readRow } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { masterAlone, type Records, type Upload } from '../../kit/data/upload';
import { choiceFrom } from '../../kit/entries/fields';
import type { Page } from '../../kit/page/page';
import { store } from '../../platform/store';
import { release as areas } from './areas';
import { releaseChecklist, surveyChecklist } from './checklist';
import type { Company } from './company';
import { inspection } from './inspection';
import { projectVisit } from './project';
import { agreements, notes, observations, remarks } from './remarks';
import {
  agreementsTable,
  answersTable,
  checklistTable,
  deliveryTable,
  evidenceTable,
  inspectionTable,
  minutesTable,
  notesTable,
  technicalTables,
  zonesTable,
} from './tables';
import { technicalReport } from './technical';
import { choosing, datos_por_programar } from './unprogrammed';
import { rows } from './upload';
import { workZones } from './zones';

/*
 * The reports of the newer companies. They keep them in the same tables and send them alike, each to its own server.
 */

const technical = technicalTables('_trulo');
const minuta_coordinador = minutesTable('minuta_coordinador_trulo');
const zonas_coordinador = zonesTable('zonas_coordinador_trulo');
/**
 * Filled by the agreements of the minutes and by the observations of the delivery alike.
 */
const observaciones = agreementsTable('observaciones_trulo');
const notas = notesTable('notas_trulo');
const datos_generales_entrega = deliveryTable('datos_generales_entrega');
const datos_generales_levantamiento = checklistTable('datos_generales_levantamiento_trulo');
const datos_generales_liberacion = checklistTable('datos_generales_liberacion_trulo');
const datos_generales_seguridad_higiene = inspectionTable('datos_generales_seguridad_higiene');
/**
 * Spread into both checklists and the inspection, which therefore store their answers and photos
 * in the same two tables.
 */
const answered = { answers: answersTable('checklist_trulo', 'text'), evidence: evidenceTable('evidencias_trulo') };

/** The works are given by the worker's company, or by the one that the visit names. */
const empresaOf = (header: typeof minuta_coordinador | typeof datos_generales_entrega) =>
  choiceFrom('Empresa:', 'empresa', async ({ report }) => {
    const visit = await readRow(header, report, ['empresa_visita']);
    // The filter drops whichever is missing: with no nombre_empresa stored and a visit that names
    // 'Uno', the choice is ['Uno'].
    return [store.read('nombre_empresa'), visit?.empresa_visita ?? ''].filter(Boolean);
  });

/** What every kind of report has. */
interface Kind {
  sections: Page;
  generalPage: Page;
  closing: Page;
  exit: Page;
}

/** The pages of one kind of report, whose names end alike. */
const named = (
  ending: string,
  { sections, generalPage, closing, exit }: Kind,
  own: Record<string, Page>,
  cierre = 'cierre',
) => {
  // Later keys win: own may replace the tour or the general page, but not the closing or the exit.
  // With the ending 'EntregaUno', the exit is known as yaMeVoyEntregaUno.
  const pages = { recorrido: sections, datosGenerales: generalPage, ...own, [cierre]: closing, yaMeVoy: exit };
  return Object.fromEntries(Object.entries(pages).map(([name, page]) => [name + ending, page]));
};

interface Newer {
  /** What its pages' titles end in. */
  name: string;
  /** What its pages' names end in. */
  ending: string;
  /** The folder on the server that takes its reports. */
  server: string;
  /** What is said when the general data of a technical report are stored, and when a note is. */
  says?: string;
  noted?: string;
}

/**
 * Builds one company's five kinds of report. The pages for zones and remarks are made before the
 * two visits, which take them in as parts, and are named beside them in the result.
 */
export function newerReports({ name, ending, server, says, noted: saysNoted = notes.says }: Newer) {
  const company: Company = {
    titled: (title) => `${title} ${name}`,
    choose: choosing({ entersProgramme: true }),
    notes: [datos_por_programar],
    unasked: 'N/A',
  };
  // Goes with the upload of each kind made here, under the table's own name; the company's notes
  // tie the same table to the report.
  const unprogrammed = { datos_por_programar: rows(datos_por_programar) };
  // With the server 'uno', the script Entrega gives a path that starts with uno/guardarEntrega and
  // ends in the common suffix. The master row and unprogrammed join whatever lists come in.
  const to = (script: string, lists: Record<string, Records>): Upload => ({
    path: `${server}/guardar${script}_7_5_17.php`,
    parameters: { datos_cedula_general: masterAlone, ...lists, ...unprogrammed },
  });
  // The two checklists differ in script and header; their answers and photos come from the shared
  // tables.
  const checklistTo = (script: string, header: Table) =>
    to(script, {
      datos_check_list: rows(answered.answers),
      datos_evidencias: rows(answered.evidence),
      datos_generales: rows(header),
    });

  // The photos are one table sent as two lists by fase: despues as datos_evidencia_equipo, antes
  // as datos_evidencia_antes. datos_equipo_despues carries the readings, and the two check lists
  // carry the activities and the components.
  const report = technicalReport(company, {
    type: 'Reporte tecnico',
    tables: technical,
    low: 5,
    says,
    upload: {
      path: `${server}/guardarReporteTecnico_7_5_17.php`,
      parameters: {
        datos_generales: rows(technical.service),
        datos_equipo: rows(technical.machines),
        datos_evidencia_equipo: rows(technical.photos, { fase: 'despues' }),
        datos_evidencia_antes: rows(technical.photos, { fase: 'antes' }),
        datos_evidencia_refacciones: rows(technical.parts),
        datos_check_list: rows(technical.activities),
        datos_check_list2: rows(technical.components),
        datos_equipo_despues: rows(technical.readings),
        ...unprogrammed,
        datos_cedula_general: masterAlone,
      },
    },
  });

  const zones = workZones(company, zonas_coordinador);
  const agreed = remarks(company, observaciones, 'acuerdo', agreements);
  // The same table and column as agreed, with other wording: the minutes show the one and the
  // delivery the other.
  const observed = remarks(company, observaciones, 'acuerdo', observations);
  const ownNotes = { ...notes, says: saysNoted };
  const noted = remarks(company, notas, 'nota', ownNotes);
  // The delivery has a notes page of its own, over the same table as the one in the minutes.
  const notedAtDelivery = remarks(company, notas, 'nota', ownNotes);
  const remarked = { datos_observaciones: rows(observaciones), datos_notas: rows(notas) };
  const minutes = projectVisit(company, {
    type: 'Minuta coordinador',
    title: 'Minuta coordinador',
    list: 'minutaCoordinador',
    upload: to('MinutaCoordinador', {
      datos_generales: rows(minuta_coordinador),
      datos_zonas: rows(zonas_coordinador),
      ...remarked,
    }),
    header: minuta_coordinador,
    empresa: empresaOf(minuta_coordinador),
    parts: { img2: zones, img4: agreed, img5: noted },
    rated: true,
  });
  // Unlike the minutes it has no zones and does not set rated; its remarks take the same two
  // places, img4 and img5.
  const delivery = projectVisit(company, {
    type: 'Entrega',
    title: 'Entrega',
    list: 'entrega_trulo',
    upload: to('Entrega', { datos_generales: rows(datos_generales_entrega), ...remarked }),
    header: datos_generales_entrega,
    empresa: empresaOf(datos_generales_entrega),
    parts: { img4: observed, img5: notedAtDelivery },
  });

  const survey = surveyChecklist(company, {
    type: 'Check list levantamiento',
    list: 'check_levantamiento',
    header: datos_generales_levantamiento,
    ...answered,
    upload: checklistTo('CheckListLevantamiento', datos_generales_levantamiento),
  });
  const release = releaseChecklist(
    company,
    {
      type: 'Check list liberacion',
      list: 'checklist_liberacion',
      header: datos_generales_liberacion,
      ...answered,
      upload: checklistTo('CheckListLiberacion', datos_generales_liberacion),
    },
    areas,
  );

  // The delivery's pages end in the name when ending is empty: with the name 'Uno' its tour is
  // recorridoEntregaUno, where the minutes have recorridoMinutaCoordinador. Its closing is
  // datosCierre instead of cierre.
  return {
    types: [report.type, minutes.type, survey.type, release.type, delivery.type],
    kinds: {
      'Reporte técnico': report.choose,
      'Minuta de coordinador': minutes.choose,
      'Checklist de levantamiento': survey.choose,
      'Checklist de liberación': release.choose,
      Entrega: delivery.choose,
    },
    pages: [
      named(`ReporteTecnico${ending}`, report, {
        registrarEquipos: report.machinesPage,
        evidenciaEquipoAntes: report.reviewPage,
        trabajoRealizado: report.maintenancePage,
        evidenciaEquipoDespues: report.afterPage,
      }),
      named(`MinutaCoordinador${ending}`, minutes, {
        zonasTrabajo: zones.page,
        observaciones: agreed.page,
        notas: noted.page,
      }),
      named(`CheckListLevantamiento${ending}`, survey, { ...survey.areaPages, evidencias: survey.evidencePage }),
      named(`CheckListLiberacion${ending}`, release, { ...release.areaPages, evidencias: release.evidencePage }),
      named(
        `Entrega${ending || name}`,
        delivery,
        { datosObservaciones: observed.page, datosNotas: notedAtDelivery.page },
        'datosCierre',
      ),
    ],
  };
}

/** The inspections of a site's safety and hygiene, which not every company makes. */
export function newerInspections({ ending, server }: Newer) {
  // An inspection gets no company wording or notes, and its upload carries no unprogrammed rows.
  // Conditions and maintenance go in one list, since the answers are not split by fase here.
  const report = inspection(
    { choose: choosing({ entersProgramme: false }) },
    {
      type: 'Seguridad e higiene',
      list: 'seguridad_higiene',
      header: datos_generales_seguridad_higiene,
      ...answered,
      scans: true,
      upload: {
        path: `${server}/guardarSeguridadHigiene.php`,
        parameters: {
          datos_cedula_general: masterAlone,
          datos_check_list: rows(answered.answers),
          datos_evidencias: rows(answered.evidence),
          datos_generales: rows(datos_generales_seguridad_higiene),
        },
      },
    },
  );
  // Here pages is one record, not a list of them as in newerReports.
  return {
    type: report.type,
    choose: report.choose,
    pages: named(`SeguridadHigiene${ending}`, report, {
      condicionesGenerales: report.conditionsPage,
      mantenimiento: report.maintenancePage,
      evidencia: report.evidencePage,
    }),
  };
}
