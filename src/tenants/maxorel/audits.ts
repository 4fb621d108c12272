/*
 * Builds the pages, checks and report types of the audits. `round` turns a list of sections into
 * the blocks to draw and the operation that saves them, and it runs twice, for the work and for
 * the evidence. Saving writes a round's row to `Aud_General`, and the tour, its captions and the
 * closing check read that row back, so a page and the tour share stored rows rather than values in
 * memory. Signatures are stored apart from the save, as rows of `SV_Fotos`. The button that ends
 * the audit leads to the exit page only when both rounds are graded and all signatures exist.
 */
import { mdiAccountHardHat, mdiImageMultiple } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { readRow } from '../../kit/data/rows';
import type { Column } from '../../kit/data/table';
import {
  alike,
  atOnce,
  code,
  email,
  fields,
  type Inputs,
  longText,
  missingNames,
  save,
  text,
} from '../../kit/entries/fields';
import { signature } from '../../kit/inputs/signature';
import { album } from '../../kit/lists/album';
import { facts } from '../../kit/lists/answers';
import { ELIMITO } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { type AnyBlock, type OpenPage, page } from '../../kit/page/page';
import { back, go } from '../../kit/page/router';
import { lacksNothing, lacksRows, marking, whenComplete } from '../../kit/report/checks';
import { exitPage, finish } from '../../kit/report/closing';
import { every, exists, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { repairAnew } from './corrective';
import { mark } from './survey';
import { Aud_General, Aud_Tec, SV_Fotos, visita_maxorel } from './tables';

/*
 * An audit looks at a technician's work on the spot, in two rounds of sections with a mark each.
 */

/** The rounds as the server numbers them. */
const WORK = 2;
/**
 * Serves as `SV_Recorrido` of the photos and signatures too, not just as `AG_Auditoria` of the
 * grade.
 */
const EVIDENCE = 3;

/**
 * Upper limits, each included, in rising order: `gradeOf` takes the first that the mean doesn't
 * exceed, so a band out of order would hide others.
 */
const bands = [
  [5.99, 'CRITICO'],
  [6.99, 'ATENCION'],
  [7.99, 'REGULAR'],
  [8.99, 'BIEN'],
  [9.9, 'MUY BIEN'],
  [10, 'EXCELENTE'],
] as const;

/** The general grade of a round and its word, once every section has its mark. */
function gradeOf(marks: number[]): { AG_CaliGen: string; AG_Cali: string } {
  // One missing mark arrives as NaN and makes the whole mean NaN.
  const mean = marks.reduce((sum, mark) => sum + mark, 0) / marks.length;
  // The mean is compared before rounding. Seven tens and a nine give 79 / 8 = 9.875, which is
  // within 9.9: MUY BIEN, shown as 9.88. NaN is within no limit, so an unfinished round finds no
  // band and both texts stay empty.
  const band = bands.find(([upTo]) => mean <= upTo);
  return { AG_CaliGen: band ? mean.toFixed(2) : '', AG_Cali: band?.[1] ?? '' };
}

/** The marks of a round's sections, its grade and remarks; `whom` is asked for besides. */
function round<C extends Column<typeof Aud_Tec>>(
  AG_Auditoria: number,
  sections: Record<C, string>,
  whom: Inputs<typeof Aud_General> = {},
) {
  // The keys do double duty: they are columns of `Aud_Tec` and the ids under which the page holds
  // the marks.
  const marked = Object.keys(sections);
  const marks = fields(
    Aud_Tec,
    alike((label, column: C) => mark(column, label, column, 0), sections),
  );
  const remarks = {
    Correo: email('Correo para el resultado:', 'AG_correo'),
    Observaciones: longText('Observaciones:', 'AG_Obse'),
  } as const;
  // An empty answer has to become NaN here, since `Number('')` is 0 and would count as a mark.
  const grade = ({ values }: OpenPage) => gradeOf(marked.map((id) => Number(values[id] || Number.NaN)));
  const graded: AnyBlock = {
    draw(page) {
      const { AG_CaliGen, AG_Cali } = grade(page);
      return facts([
        ['Calificación general', AG_CaliGen || '—', 'GEN'],
        ['Resultado', AG_Cali || '—', 'CAL'],
      ]);
    },
  };
  // Takes `whom` and the remarks into one form, though the page draws them in separate blocks.
  // Only `whom` and the marks are required; the remarks may stay empty. The stored grade comes
  // from the same function as the one on show.
  const guardar = save([fields(Aud_General, { ...whom, ...remarks }, { AG_Auditoria }), marks], {
    requires: [...Object.keys(whom), ...marked],
    missing: missingNames,
    sets: grade,
    next: back,
  });
  // `whom` isn't among the blocks: a page that asks for it has to draw it itself.
  return { blocks: [marks, graded, fields(Aud_General, remarks, { AG_Auditoria })], guardar };
}

/**
 * Used twice, to draw the inputs and as `whom` of the round, so that the ids on the page are those
 * the save requires.
 */
const technician = {
  puesto: text('Puesto del técnico:', 'AG_Puesto'),
  id_tec: code('Número del técnico:', 'AG_ID_Tecnico'),
  tec: text('Nombre del técnico:', 'AG_Tecnico'),
} as const;
const work = round(
  WORK,
  {
    P8: 'Presentación y puntualidad',
    P9: 'Herramienta y equipo de medición',
    P10: 'Seguridad y equipo de protección',
    P11: 'Diagnóstico de la falla',
    P12: 'Ejecución del trabajo',
    P13: 'Limpieza del área',
    P14: 'Trato con el cliente',
    P15: 'Llenado del reporte',
  },
  technician,
);
export const guardarAuditoria2 = work.guardar;
export const recorridoServ4 = page(
  'Trabajo del técnico',
  fields(Aud_General, technician, { AG_Auditoria: WORK }),
  ...work.blocks,
  button('Guardar', guardarAuditoria2),
);

/**
 * Asks for nobody, so the two marks are all it requires: 8 and 9 give 8.50, BIEN.
 */
const evidence = round(EVIDENCE, { P17: 'Orden de la camioneta', P18: 'Estado del equipo atendido' });
export const guardarAuditoria3 = evidence.guardar;

const photos = ['Fotos de la camioneta', 'Fotos del equipo atendido'].map((SV_titulo, index) => {
  // 17 and 18, the numbers of the sections P17 and P18 that the photos go with. They follow from
  // the order of the titles.
  const SV_Proceso = 17 + index;
  return album(SV_Fotos, {
    id: `tabla_levantamiento${SV_Proceso}`,
    removed: ELIMITO,
    label: `${SV_titulo}:`,
    photo: 'SV_Foto',
    taken: 'SV_FechaHora',
    of: { SV_Recorrido: EVIDENCE, SV_Proceso, SV_titulo },
    slot: SV_Proceso,
  });
});

const signers = ['Firma del técnico', 'Firma de quien audita', 'Firma del cliente'].map((SV_titulo, index) => {
  // 100, 200 and 300 keep the signatures apart from the photos, which lie in the same table under
  // the same round.
  const SV_Proceso = 100 * (index + 1);
  const signed = { SV_Recorrido: EVIDENCE, SV_Proceso };
  const id = `signate${index + 1}`;
  const form = fields(SV_Fotos, { [id]: signature(`${SV_titulo}:`, 'SV_Foto') }, signed);
  // `input` stores a signature by itself, outside `guardarAuditoria3`; `lack` therefore looks for
  // the stored row and serves both the closing check and the tour.
  return {
    input: atOnce(form, { sets: () => ({ SV_titulo, SV_FechaHora: dateTime() }), says: '' }),
    lack: marking(id, lacksRows(SV_Fotos, `Falta: ${SV_titulo}`, signed)),
  };
});

export const recorridoServ5 = page(
  'Evidencias y firmas',
  ...photos,
  ...evidence.blocks,
  heading('Firmas'),
  ...signers.map(({ input }) => input),
  button('Guardar', guardarAuditoria3),
);

// The audit

/** What a round was graded with, once it is. */
const grade = (AG_Auditoria: number) => async (report: number) => {
  const row = await readRow(Aud_General, report, ['AG_CaliGen', 'AG_Cali'], { AG_Auditoria });
  return row ? `${row.AG_CaliGen} · ${row.AG_Cali}` : '';
};

export const terminarAuditoria = finish(visita_maxorel, 'foto_salida');
export const yamevoyAuditoria = exitPage(terminarAuditoria);

/**
 * Each page stands with what it may lack.
 */
const end = whenComplete(
  [
    [recorridoServ4, lacksRows(Aud_General, 'Falta calificar el trabajo del técnico', { AG_Auditoria: WORK })],
    [
      recorridoServ5,
      lacksRows(Aud_General, 'Falta calificar las evidencias', { AG_Auditoria: EVIDENCE }),
      ...signers.map(({ lack }) => lack),
    ],
  ],
  () => go(yamevoyAuditoria),
);

/**
 * A row is proof enough of a graded round, because its save requires every mark.
 */
const graded = (AG_Auditoria: number) => exists(Aud_General, { AG_Auditoria });
const allSigned = lacksNothing(...signers.map(({ lack }) => lack));
export const recorridoAuditoria = page(
  'Auditoría',
  tour({
    img1: {
      ...section('Trabajo del técnico', recorridoServ4, mdiAccountHardHat, graded(WORK)),
      says: grade(WORK),
    },
    img2: {
      ...section('Evidencias y firmas', recorridoServ5, mdiImageMultiple, every(graded(EVIDENCE), allSigned)),
      says: grade(EVIDENCE),
    },
  }),
  button('Terminar auditoría', end),
  repairAnew,
);

/**
 * The three audits share one tour and the same tables; `type` alone tells them apart.
 */
const audit = (type: string): ReportType => ({
  type,
  title: 'Auditorías',
  namedBy: ['nombre_cliente', 'tipo_cedula'],
  tables: [Aud_Tec, Aud_General, SV_Fotos, visita_maxorel],
  tour: recorridoAuditoria,
});

/** They differ in who looks at the technician's work. */
export const audits = {
  'Auditoría entre técnicos': audit('AuditoriaTecnico'),
  'Auditoría del supervisor': audit('AuditoriaSupervisorTecnico'),
  'Auditoría del líder': audit('AuditoriaLider'),
};
