/*
 * Assembles the technical report: general data, equipment and closing as a tour, and an upload
 * that takes in the finished answers. The systems stored with the general data decide whether the
 * detector's questionnaire is offered or a notice is shown. The closing is chained backwards:
 * leaving the visit is built first, then its page, then the save that is given that page, and last
 * the closing page.
 */
import { mdiAccount, mdiSignatureFreehand, mdiSmokeDetector, mdiSmokeDetectorVariant } from '@mdi/js';
import { html } from 'lit-html';
import { finished, remindsToFinish } from '../../families/questions/page';
import { finishedAnswers, fotos_cuestionarios } from '../../families/questions/questionnaire';
import { closing, leave, leavePage, saveReceiver } from '../../families/visits/closing';
import { siteData, siteOf, visitUpload } from '../../families/visits/site';
import { asTexts } from '../../kit/data/text';
import { type Block, page } from '../../kit/page/page';
import { filled, type Mark, section, some, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { detector, detectorAspiracion } from './detector';
import { otrav_informeTecnico_datosGenerales } from './tables';

export const datosGenerales = siteData(otrav_informeTecnico_datosGenerales, {
  nombre_cliente: 'Cliente:',
  id_cliente: 'Número:',
  direccion: 'Dirección:',
  contacto: 'Contacto:',
  telefono: 'Teléfono:',
});

/**
 * True when no stored system matches. Brand, model and system must all agree within one entry: the
 * right brand and model under another system still count as not installed. A list without entries
 * gives true as well.
 */
const notInstalled: Mark = async (report) => {
  const { sistemas } = await siteOf(otrav_informeTecnico_datosGenerales, report);
  return !asTexts(sistemas).some(
    ({ marca, modelo, sistema }) => marca === 'XTRAILS' && modelo === 'VLF-500' && sistema === 'VESDA',
  );
};

/**
 * notInstalled stands beside the finished mark because such a customer is not shown the
 * questionnaire that would have to be finished.
 */
const known = tour({
  vesdaVLF500: section(detector.title, detectorAspiracion, mdiSmokeDetector, some(notInstalled, finished(detector))),
});

/** The installed systems whose maintenance has a questionnaire. */
const equipment: Block<boolean> = {
  blocks: [known],
  // Loads the inner tour in either case, since draw hands it to the page when the system is there.
  // The boolean returned here is what draw receives as missing.
  async load({ load, report }) {
    await load(known);
    return notInstalled(report);
  },
  draw: ({ draw }, missing) =>
    missing ? html`<p class="none">Este cliente no tiene equipos con cuestionario.</p>` : draw(known),
};
export const listaEquipos = page('Equipos', equipment);

export const finalizarServicio = leave(otrav_informeTecnico_datosGenerales);
export const otrav_informeTecnico_yaMeVoy = leavePage(finalizarServicio);

export const guardarCierre = saveReceiver(otrav_informeTecnico_datosGenerales, otrav_informeTecnico_yaMeVoy);
export const otrav_informeTecnico_cierre = closing(
  otrav_informeTecnico_datosGenerales,
  guardarCierre,
  remindsToFinish(detector),
);

export const otrav_informeTecnico_recorrido = page(
  'Informe técnico',
  tour({
    img1: section(
      'Datos generales',
      datosGenerales,
      mdiAccount,
      filled(otrav_informeTecnico_datosGenerales, 'formData'),
    ),
    img2: section('Equipos', listaEquipos, mdiSmokeDetectorVariant),
    img3: section('Cierre', otrav_informeTecnico_cierre, mdiSignatureFreehand),
  }),
);

/**
 * detector.table is taken from the questionnaire itself, so the report and the questionnaire
 * cannot name different tables.
 */
export const informeTecnico: ReportType = {
  type: 'otrav_informe_tecnico',
  title: 'Informe Técnico',
  tables: [otrav_informeTecnico_datosGenerales, detector.table, fotos_cuestionarios],
  tour: otrav_informeTecnico_recorrido,
  upload: visitUpload('/ZRT2/app/otrav/guardarReporteInformeTecnico.php', otrav_informeTecnico_datosGenerales, {
    equipoDetectorAspiracion: finishedAnswers(detector),
  }),
};
