/*
 * Puts together the two halves of a review that its kinds share: the tour through its sections,
 * and the list of its tables with their upload. reviewTour reads the findings of the branch before
 * it draws, since they decide whether the section for attending them appears. kept names each
 * table once for storage and, apart from the general one and the photos, once more as a parameter
 * of the upload.
 */
import { mdiAlertPlus, mdiClipboardCheck, mdiSignatureFreehand, mdiStore, mdiWrench } from '@mdi/js';
import { finishedAnswers, fotos_cuestionarios } from '../../families/questions/questionnaire';
import { visitUpload } from '../../families/visits/site';
import { nameOf, type Table } from '../../kit/data/table';
import { storedRows, type Upload } from '../../kit/data/upload';
import { fitting, type Page, page } from '../../kit/page/page';
import { exists, filled, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { levantarHallazgos, pendingFindings, unattended } from './findings';
import type { Questionnaire } from './questionnaire';
import { cavendra_atencionHallazgos, cavendra_leventarHallazgos, type GeneralTable } from './tables';

interface Sections {
  general: GeneralTable;
  branch: Page;
  /** Where the findings that wait at the branch are attended. */
  attending: Page;
  questionnaires: Page;
  closing: Page;
}

/** The way through a review. Findings are attended only at a branch where some wait. */
export const reviewTour = (title: string, { general, branch, attending, questionnaires, closing }: Sections): Page =>
  page(
    title,
    fitting(async ({ report }) => {
      const findings = await pendingFindings(general, report);
      const { length: waiting } = await unattended(general, report);
      // With no findings the length is 0, and spreading 0 adds no key, so img4 is absent. With 5
      // findings and 2 unattended it says "2 de 5 por atender"; at 0 unattended it stays, and its
      // check turns true.
      return tour({
        img1: section('Datos generales', branch, mdiStore, filled(general, 'formData')),
        img2: section('Cuestionarios', questionnaires, mdiClipboardCheck),
        img3: section('Levantar hallazgos', levantarHallazgos, mdiAlertPlus, exists(cavendra_leventarHallazgos)),
        ...(findings.length && {
          img4: {
            ...section('Atender hallazgos', attending, mdiWrench, async () => !waiting),
            says: async () => `${waiting} de ${findings.length} por atender`,
          },
        }),
        img5: section('Cierre', closing, mdiSignatureFreehand),
      });
    }),
  );

/** The tables of a review, and what is sent of them. */
export function kept(
  path: string,
  general: GeneralTable,
  questionnaires: Pick<Questionnaire, 'table'>[],
  lists: Table[],
): Pick<ReportType, 'tables' | 'upload'> {
  const listed = [cavendra_leventarHallazgos, cavendra_atencionHallazgos, ...lists];
  // Questionnaires go through finishedAnswers, the other lists through storedRows. Each parameter
  // bears its table's name, so two tables of one name would overwrite each other here.
  const parameters: Upload['parameters'] = Object.fromEntries([
    ...questionnaires.map((asked) => [nameOf(asked.table), finishedAnswers(asked)]),
    ...listed.map((table) => [nameOf(table), storedRows(table)]),
  ]);
  return {
    tables: [general, ...questionnaires.map(({ table }) => table), fotos_cuestionarios, ...listed],
    upload: visitUpload(path, general, parameters),
  };
}
