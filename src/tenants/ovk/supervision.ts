/*
 * Defines the supervision report from its pages to its upload. The customer's data, signature and
 * exit photo go to the header row in `apoyo_quenmors`, the checklist answers to
 * `datos_reporte_supervision`, and the rating to `cedulas_general`. Three checklists are built
 * alike from `checklists`, told apart by their phase number. Their questions store themselves, so
 * the button of a checklist only checks; the tour reads the stored rows again to mark a section as
 * done.
 */
import { mdiAccount, mdiCashCheck, mdiPresentation, mdiSignatureFreehand, mdiToolbox } from '@mdi/js';
import { cedulas_general } from '../../kit/data/report';
import { readRows } from '../../kit/data/rows';
import { masterAlone, records } from '../../kit/data/upload';
import { atOnce, fields, longText, oneOf, save, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, closingPosition } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { clock, close, evaluation, lowRatingWithoutReason, signed, UP_TO_THREE } from '../../kit/report/closing';
import { filled, type Mark, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { checklists } from './checklists';
import { apoyo_quenmors, datos_reporte_supervision } from './tables';
import { told } from './visited';

/**
 * Shown on two pages, the general data and the closing, so a contact can still be corrected just
 * before signing.
 */
const customer = fields(apoyo_quenmors, {
  id_cliente: told.number,
  nombre_cliente: told.name,
  nombre_comercial: told.tradeName,
  nombre_contacto: told.contact,
  telefono_contacto: told.phone,
  correo_contacto: told.email,
});
export const datosGeneralesSupervision = page('Datos generales', customer);

/**
 * The order counts: an answer's place here is part of the option number that is sent.
 */
const answers = ['Si', 'No', 'N/A'];

/** A question is stored as soon as it is answered, and asks for a comment from then on. */
const question = (fase: number, pregunta: string, text: string, index: number) => {
  // Three options to a question, numbered from 1 through the page: the third question has index 2,
  // so `first` is 2 * 3 + 1 = 7 and its answers are radio7, radio8 and radio9. Moving a question
  // or adding an answer shifts the numbers after it.
  const [answer, first] = [`respuesta_${pregunta}`, index * answers.length + 1];
  const options = answers.map((said, option) => [`radio${first + option}`, [said, said]] as const);
  return atOnce(
    fields(
      datos_reporte_supervision,
      {
        [answer]: oneOf(text, 'respuesta', Object.fromEntries(options)),
        [pregunta]: when((values) => Boolean(values[answer]), longText('Comentario:', 'comentario')),
      },
      { fase, pregunta },
    ),
    {
      // Stores the number of the chosen option beside the answer. "No" to the third question gives
      // 7 + 1, so radio8.
      sets: ({ values }) => ({ tipo: 'radio', id_check: `radio${first + answers.indexOf(values[answer]!)}` }),
      says: '',
    },
  );
};

type Phase = keyof typeof checklists;

/** Every question has its answer and its comment. */
const answered =
  (fase: Phase): Mark =>
  async (report) => {
    // Reads the stored rows and not the page, as the tour asks this while the checklist is closed.
    // "N/A" is an answer like the others and needs its comment, too.
    const given = await readRows(datos_reporte_supervision, report, ['respuesta', 'comentario'], { fase });
    return given.filter((row) => row.respuesta && row.comentario).length === Object.keys(checklists[fase]).length;
  };

/** Everything is stored already: what is missing is told, and shown. */
const check =
  (fase: Phase): Operation =>
  async ({ values, reveal }) => {
    // Two inputs to a question, the answer before its comment, so that what is missing is revealed
    // in the order of the page.
    const asked = Object.keys(checklists[fase]).flatMap((pregunta) => [`respuesta_${pregunta}`, pregunta]);
    const open = asked.filter((id) => !values[id]);
    if (!open.length) {
      say('success', 'Datos guardados correctamente', 'Ok');
      return;
    }
    await say('warning', 'Debes llenar todos los campos', 'Alto');
    reveal(open);
  };

/**
 * The index starts at 0 on each checklist, so the same option numbers come back in every phase,
 * and a stored row needs its `fase` to be told from the others.
 */
const checklist = (title: string, fase: Phase) =>
  page(
    title,
    ...Object.entries(checklists[fase]).map(([pregunta, text], index) => question(fase, pregunta, text, index)),
    button('Guardar', check(fase)),
  );
/**
 * The phase numbers here must agree with those given to `answered` in the tour, or a section would
 * be marked by the answers of another.
 */
export const presentacionClienteSupervision = checklist('Presentación con el cliente', 1);
export const controlPresupuestalSupervision = checklist('Control presupuestal', 2);
export const soporteEnCampoSupervision = checklist('Soporte en campo', 3);

const left = fields(apoyo_quenmors, { imagenC1: photo('Fotografía de salida:', 'foto_salida') });
export const fnTerminarSupervision = close([left], { requires: 'all', missing: 'La fotografía es obligatoria' });
export const yaMeVoyOvkSupervision = page(
  'Ya me voy',
  clock,
  left,
  arrivalPosition,
  button('Terminar', fnTerminarSupervision),
);

/**
 * The shared evaluation calls the signer's name `NombreFirma`; here it is taken out and put back
 * as `nombre_recibe`, while the other inputs keep their names.
 */
const { NombreFirma: nombre_recibe, ...rating } = evaluation.inputs;
const evaluated = fields(cedulas_general, { nombre_recibe, ...rating });
const signature = signed(apoyo_quenmors, 'firma_cliente');
/**
 * Saves into two tables at once, the signature with the header and the rating with the general
 * report. A low rating without a reason is refused.
 */
export const fnGuardarCierreSupervision = save([signature, evaluated], {
  refuses: lowRatingWithoutReason(UP_TO_THREE),
  says: 'Guardado correctamente',
  next: () => replace(yaMeVoyOvkSupervision),
});
export const cierreSupervision = page(
  'Cierre',
  customer,
  evaluated,
  signature,
  closingPosition,
  button('Terminar cierre', fnGuardarCierreSupervision),
);

/**
 * General data is marked once contact, telephone and mail are filled; these are column names of
 * the table, not ids of inputs. The closing has no mark of its own.
 */
export const recorridoReporte = page(
  'Reporte de supervisión',
  tour({
    img1: section(
      'Datos generales',
      datosGeneralesSupervision,
      mdiAccount,
      filled(apoyo_quenmors, 'nombre_contacto', 'telefono', 'correo'),
    ),
    img2: section('Presentación con el cliente', presentacionClienteSupervision, mdiPresentation, answered(1)),
    img3: section('Control presupuestal', controlPresupuestalSupervision, mdiCashCheck, answered(2)),
    img4: section('Soporte en campo', soporteEnCampoSupervision, mdiToolbox, answered(3)),
    img5: section('Cierre', cierreSupervision, mdiSignatureFreehand),
  }),
);

/**
 * `pregunta` is taken out of the answers before they are sent, since `id_check` and `fase`
 * identify the question, and a missing comment goes as an empty text. The header leaves out
 * `id_cliente`.
 */
export const supervision: ReportType = {
  type: 'reporte_supervision',
  title: 'REPORTE SUPERVISIÓN',
  sentAs: 'Reporte de supervisión',
  tables: [apoyo_quenmors, datos_reporte_supervision],
  tour: recorridoReporte,
  upload: {
    path: '/ZRT2/app/OVK/guardarReporteSupervision.php',
    parameters: {
      datosCheckReporte: records(datos_reporte_supervision, ({ pregunta, ...row }) => ({
        ...row,
        comentario: row.comentario ?? '',
      })),
      datosGeneralesSupervision: records(apoyo_quenmors, ({ id_cliente, ...row }, Valor) => ({ Valor, ...row })),
      datosCedulaGeneral: masterAlone,
    },
  },
};
