import { mdiAccount, mdiFileDocumentCheck, mdiSignatureFreehand } from '@mdi/js';
import { html, nothing } from 'lit-html';
import { answers } from '../../kit/answers';
import { button, heading, run } from '../../kit/button';
import { evaluation, exitPage, exitTime, finish, lowRatingWithoutReason, signed } from '../../kit/closing';
import { dateTime } from '../../kit/dates';
import { correct } from '../../kit/dialogs';
import { add, choice, entry, inputs, saveAll, text, tick } from '../../kit/fields';
import { cards, list } from '../../kit/list';
import { type Block, type OpenPage, type Operation, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { locates } from '../../kit/place';
import { cedulas_general, type ReportType, status } from '../../kit/report';
import { goHome, replace } from '../../kit/router';
import { changeRow, readRows, storeRow } from '../../kit/rows';
import type { Row } from '../../kit/table';
import { tabs } from '../../kit/tabs';
import { exists, filled, section, tour } from '../../kit/tour';
import { master, recordsWithout } from '../../kit/upload';
import { db, transaction } from '../../platform/database';
import { customer } from './customer';
import { cobranza, documentos, evidenciaCobranza } from './tables';

const general = page('Datos generales', answers('Cliente', customer));

// Evidence and documents

const evidence = entry(evidenciaCobranza, {
  imagenC: photo('Evidencia fotográfica:', 'foto'),
  observacion: text('Observación:', 'observacion'),
});
export const guardarEvidenciaQuenmors2 = add(evidence, {
  requires: { imagenC: 'Debes tomar una fotografia', observacion: 'Debes ingresar una observación' },
  sets: () => ({ fecha_registro: dateTime() }),
  says: 'Datos guardados correctamente',
});

type Document = Omit<Row<typeof documentos>, 'id_cedula'>;

/** Keeps whether a document was collected; one that was not needs a reason. */
const SirealizadoQuenmors2 =
  ({ id_documentos, porque }: Document, realizado: string): Operation =>
  async (page) => {
    const reason =
      realizado === 'No'
        ? await correct('Favor de ingresar el motivo por el cuál no se realizó', 'VANTU', porque ?? '')
        : '';
    if (reason === undefined) return;
    await changeRow(db, documentos, id_documentos, { realizado, porque: reason });
    await page.reload();
  };

const documents: Block<Document[]> = {
  load: ({ report }) =>
    readRows(documentos, report, [
      'id_documentos',
      'no_documentos',
      'importe_app',
      'movimiento_realizado',
      'porque',
      'realizado',
    ]),
  draw: (page, rows) => html`
    <h2>Documentos</h2>
    <ul class="lines" id="table_docs">
      ${rows.map((row) => {
        const id = `realizado${row.id_documentos}`;
        const enter: OpenPage['enter'] = (_, chosen) => chosen && run(page, SirealizadoQuenmors2(row, chosen));
        return html`
          <li>
            <dl>
              <dt>${row.movimiento_realizado}</dt>
              <dd>${row.no_documentos}</dd>
              <dt>$${row.importe_app}</dt>
              ${row.porque ? html`<dd>${row.porque}</dd>` : nothing}
            </dl>
            ${choice('¿Realizado?', undefined, { Si: 'Si', No: 'No' }, 'Elige').draw(id, {
              ...page,
              values: { [id]: row.realizado ?? '' },
              enter,
            })}
          </li>`;
      })}
    </ul>
    ${rows.length ? nothing : html`<p class="none">Sin documentos</p>`}`,
};

const work = page(
  'Evidencias y documentos',
  documents,
  heading('Evidencias'),
  evidence,
  button('Guardar evidencia', guardarEvidenciaQuenmors2),
  list(evidenciaCobranza, {
    id: 'table_insumos',
    photo: 'foto',
    texts: { Observación: 'observacion', Fecha: 'fecha_registro' },
    removed: 'El registro se elimino satisfactoriamente',
  }),
);

// Closing and exit

export const terminarServicioQuenmors21 = finish(cobranza, 'foto_salida');
const exit = exitPage(terminarServicioQuenmors21);

/** Nobody may be there to sign: then a name will do. */
function lacking(page: OpenPage) {
  const { na_firma, NombreFirma, signate, eval: stars } = page.values;
  if (na_firma === '1') return !NombreFirma && 'Debes ingresar el nombre de quien recibe el servicio';
  if (!NombreFirma || !signate || !stars) return 'Todos los campos son obligatorios';
  return lowRatingWithoutReason()(page);
}

const signature = signed(cobranza, 'firma_cliente');
export const guardarCierreQuenmors2 = saveAll([signature, evaluation], {
  refuses: lacking,
  sets: () => ({ fecha_cliente: dateTime() }),
  says: 'Guardado correctamente',
  next: () => replace(exit),
});

/** Ends a visit at which nothing could be done. */
export const vueltaenfalsoquenmors2: Operation = async ({ report }) => {
  const motivo_vuelta = await correct('Favor de describir el motivo de la vuelta en falso', 'VANTU', '');
  if (motivo_vuelta === undefined) return;
  const fecha_salida = await exitTime(report);
  await transaction(async (tx) => {
    await storeRow(tx, cobranza, report, { motivo_vuelta, vuelta: '1' });
    await storeRow(tx, cedulas_general, report, { fecha_salida, estatus: status.closed });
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
      locates(),
      inputs({ na_firma: tick('N/A') }),
      signature,
      evaluation,
      button('Terminar servicio', guardarCierreQuenmors2),
    ],
  }),
);

const visit = page(
  'Visita de cobranza',
  tour({
    img1: section('Datos generales', general, mdiAccount, filled(cobranza, 'id_cliente', 'cliente')),
    img2: section('Evidencias y documentos', work, mdiFileDocumentCheck, exists(evidenciaCobranza)),
    img3: section('Cierre con cliente', closing, mdiSignatureFreehand),
  }),
);

export {
  closing as 'cierreQuenmors2-1',
  exit as 'yamevoyQuenmors2-1',
  general as 'datosgeneralesQuenmors2-1',
  visit as 'recorridoQuenmors2-1',
  work as 'formQuenmors2-1',
};

export const cobranzaVisita: ReportType = {
  type: 'cobranza',
  title: 'Visitas de cobranza',
  list: 'bitacoras',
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
