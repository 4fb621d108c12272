/*
 * Puts together the collection visit: its general data, its documents and evidence, the closing
 * with the customer, and the exit. Document answers are stored one by one as they are chosen,
 * while evidence and closing wait for their buttons. A visit ends in one of two ways: the saved
 * closing leads on to the exit page, or vueltaenfalsoquenmors2 closes the report directly with a
 * reason. The report type at the end ties the tour to its tables and its upload.
 */
import { mdiAccount, mdiFileDocumentCheck, mdiSignatureFreehand } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general, status } from '../../kit/data/report';
import { changeRow, readRows, storeRow } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { master, recordsWithout } from '../../kit/data/upload';
import { choice, entry, fields, fieldsOf, inputs, save, text, tick } from '../../kit/entries/fields';
import { worksheet } from '../../kit/entries/worksheet';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { answers } from '../../kit/lists/answers';
import { cards, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { correct } from '../../kit/page/dialogs';
import { forgetDrafts } from '../../kit/page/drafts';
import { type OpenPage, type Operation, page } from '../../kit/page/page';
import { goHome, replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import {
  evaluation,
  exitPage,
  exitTime,
  finish,
  lacksEvaluation,
  leavesUnsaved,
  signed,
} from '../../kit/report/closing';
import { exists, filled, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { transaction } from '../../platform/database';
import { customer } from './customer';
import { cobranza, documentos, evidenciaCobranza } from './tables';

const general = page('Datos generales', answers('Cliente', customer));

// Evidence and documents

const evidence = entry(evidenciaCobranza, {
  imagenC: photo('Evidencia fotográfica:', 'foto'),
  observacion: text('Observación:', 'observacion'),
});
export const guardarEvidenciaQuenmors2 = save(evidence, {
  requires: { imagenC: 'Debes tomar una fotografia', observacion: 'Debes ingresar una observación' },
  // Being a function, this takes the time when the evidence is saved, not when the module loads.
  sets: () => ({ fecha_registro: dateTime() }),
  says: 'Datos guardados correctamente',
});

/**
 * Has no id_cedula because the worksheet does not read it; a change finds its row by id_documentos
 * alone.
 */
type Document = Omit<Row<typeof documentos>, 'id_cedula'>;

/** Keeps whether a document was collected; one that was not needs a reason. */
async function SirealizadoQuenmors2(page: OpenPage, id: string, { id_documentos, porque, realizado }: Document) {
  if (!page.isChanged(id)) return;
  const chosen = page.values[id];
  const asked = 'Favor de ingresar el motivo por el cuál no se realizó';
  // Any answer but 'No' gives an empty reason, so going from 'No' to 'Si' wipes the old one. For
  // 'No' the stored reason is handed to the dialog as its starting text.
  const reason = chosen === 'No' ? await correct(asked, 'VANTU', porque ?? '') : '';
  // Whoever chooses nothing, or gives no reason, leaves what is stored.
  if (!chosen || reason === undefined) return page.enter(id, realizado ?? '');
  await page.store(() => ({
    values: { [id]: chosen },
    write: (tx) => changeRow(tx, documentos, id_documentos, { realizado: chosen, porque: reason }),
  }));
  // The line shows porque, and its handler holds the document as it was read. Without reading
  // again, the old reason would stay in view and a later cancelled change would put back an
  // outdated answer.
  await page.reload();
}

const documents = worksheet({
  id: 'table_docs',
  lines: ({ report }): Promise<Document[]> =>
    readRows(documentos, report, [
      'id_documentos',
      'no_documentos',
      'importe_app',
      'movimiento_realizado',
      'porque',
      'realizado',
    ]),
  says: ({ no_documentos, movimiento_realizado, importe_app, porque }) => [
    no_documentos,
    movimiento_realizado,
    importe_app,
    porque,
  ],
  fills(document) {
    // The row's key makes the input's name unique on the page: document 7 has realizado7. The
    // handler gets the same id and looks up the answer with it.
    const id = `realizado${document.id_documentos}`;
    const done = choice('¿Realizado?', 'realizado', ['Si', 'No'], 'Elige');
    return {
      ...fieldsOf(documentos, document, { [id]: done }),
      // Handles the answer of this one document; guardarEvidenciaQuenmors2 saves only the evidence
      // entry.
      atOnce: (page) => SirealizadoQuenmors2(page, id, document),
    };
  },
});

const work = page(
  'Evidencias y documentos',
  heading('Documentos'),
  documents,
  heading('Evidencias'),
  evidence,
  button('Guardar evidencia', guardarEvidenciaQuenmors2),
  list(evidenciaCobranza, {
    id: 'table_insumos',
    photo: 'foto',
    texts: { Observación: 'observacion', Fecha: 'fecha_registro' },
  }),
);

// Closing and exit

export const terminarServicioQuenmors21 = finish(cobranza, 'foto_salida');
const exit = exitPage(terminarServicioQuenmors21);

const signature = signed(cobranza, 'firma_cliente');
/**
 * Splits the evaluation for display only: the name stands above the signature and the rating below
 * it. The save still takes evaluation whole.
 */
const { NombreFirma, ...rating } = evaluation.inputs;
const signer = fields(cedulas_general, { NombreFirma });
const opinion = fields(cedulas_general, rating);
export const guardarCierreQuenmors2 = save([signature, evaluation], {
  /** Nobody may be there to sign: then a name will do. */
  refuses(page) {
    // A ticked N/A has the value '1' and passes over lacksEvaluation entirely, so only an empty
    // name can then refuse the save.
    if (page.values.na_firma !== '1') return lacksEvaluation(page);
    // Gives false when a name is there; otherwise a pair of the input concerned and its message.
    return !page.values.NombreFirma && ['NombreFirma', 'Debes ingresar el nombre de quien recibe el servicio'];
  },
  sets: () => ({ fecha_cliente: dateTime() }),
  says: 'Guardado correctamente',
  next: () => replace(exit),
});

/** Ends a visit at which nothing could be done. */
export const vueltaenfalsoquenmors2: Operation = async (page) => {
  if (!(await leavesUnsaved(page))) return;
  const { report } = page;
  const motivo_vuelta = await correct('Favor de describir el motivo de la vuelta en falso', 'VANTU', '');
  // An abandoned dialog gives undefined, and the visit stays open, since this operation has stored
  // nothing yet.
  if (motivo_vuelta === undefined) return;
  // Awaited before the transaction begins, which then holds nothing but the writes.
  const fecha_salida = await exitTime(report);
  // The reason, the closed status and the removal of the drafts succeed or fail together, so a
  // report is not left closed without its reason. Every write must go through tx for this to hold.
  await transaction(async (tx) => {
    await storeRow(tx, cobranza, report, { motivo_vuelta, vuelta: '1' });
    const ended = { fecha_salida, estatus: status.closed };
    await storeRow(tx, cedulas_general, report, ended, { estatus: status.open });
    await forgetDrafts(tx, report);
  });
  await goHome();
};

const closing = page(
  'Cierre con Cliente',
  tabs({
    Cliente: [answers('Datos Generales', customer), button('Vuelta en Falso', vueltaenfalsoquenmors2, 'secondary')],
    Recorrido: [
      cards(evidenciaCobranza, 'Evidencias', {
        id: 'revisionEquipo',
        photo: 'foto',
        texts: { Observación: 'observacion', Fecha: 'fecha_registro' },
      }),
    ],
    Cierre: [
      closingPosition,
      inputs({ na_firma: tick('N/A') }),
      signer,
      signature,
      opinion,
      button('Terminar servicio', guardarCierreQuenmors2),
    ],
  }),
);

/**
 * The second section is judged by the evidence alone, whatever the documents say, and the third is
 * given no condition.
 */
const visit = page(
  'Visita de cobranza',
  tour({
    img1: section('Datos generales', general, mdiAccount, filled(cobranza, 'id_cliente', 'cliente')),
    img2: section('Evidencias y documentos', work, mdiFileDocumentCheck, exists(evidenciaCobranza)),
    img3: section('Cierre con cliente', closing, mdiSignatureFreehand),
  }),
);

/**
 * These export names contain a hyphen, which an identifier cannot have, so they are written as
 * strings.
 */
export {
  closing as 'cierreQuenmors2-1',
  exit as 'yamevoyQuenmors2-1',
  general as 'datosgeneralesQuenmors2-1',
  visit as 'recorridoQuenmors2-1',
  work as 'formQuenmors2-1',
};

/**
 * The upload sends three tables without their own keys and id_cedula, beside the general data from
 * master. Its parameter names need not match the tables: evidencia carries evidenciaCobranza.
 */
export const cobranzaVisita: ReportType = {
  type: 'cobranza',
  title: 'Visitas de cobranza',
  list: 'bitacoras',
  deleted: ['Eliminada correctamente'],
  tables: [cobranza, evidenciaCobranza, documentos],
  tour: visit,
  deletionErrors: { cobranza: 'Error al eliminar levantamiento servicio' },
  upload: {
    server: 'product',
    path: '/app/guardarCobranzaQuenmors2-1.php',
    parameters: {
      datosCedulaGeneral: master,
      cobranza: recordsWithout(cobranza, 'id_cobranza', 'id_cedula'),
      evidencia: recordsWithout(evidenciaCobranza, 'id_evidencia', 'id_cedula'),
      documentos: recordsWithout(documentos, 'id_documentos', 'id_cedula'),
    },
  },
};
