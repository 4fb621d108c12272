/*
 * Holds what the photo reports have in common: the project's data, the closing with signature and
 * exit, the header as it is uploaded, and photoReport, which makes a whole report from a
 * description. The worker goes from the tour through general data and photos to the closing, which
 * opens only when nothing is lacking. Saving the closing then leads to the exit page. The closing
 * forms and the exit page are made once and shared by all reports, while the tour and the closing
 * page are made for each.
 */
import { mdiAccount, mdiSignatureFreehand, mdiTransmissionTower } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import type { Column, Table } from '../../kit/data/table';
import { records, type Upload } from '../../kit/data/upload';
import { fields, save } from '../../kit/entries/fields';
import { shown, text } from '../../kit/inputs/inputs';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { cards } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type Operation, type Page, page } from '../../kit/page/page';
import { go, replace } from '../../kit/page/router';
import { type Lack, unsavedThere } from '../../kit/report/checks';
import { close, exitPage, unrated } from '../../kit/report/closing';
import { filled, type Mark, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { reporteFotografico } from './tables';

/**
 * The keys name the inputs and the second argument names the column: proyecto shows the column
 * nombre_cliente, while cliente shows the column cliente.
 */
const project = {
  proyecto: shown('Proyecto:', 'nombre_cliente'),
  cliente: shown('Cliente:', 'cliente'),
  sitio: shown('Sitio:', 'sitio'),
  proceso: shown('Proceso:', 'proceso'),
  contratista: shown('Contratista:', 'contratista'),
  tipo_proyecto: shown('Tipo de proyecto:', 'tipo_proyecto'),
  region: shown('Región:', 'region'),
  torre: shown('Torre:', 'torre'),
} as const;

/**
 * The arrival is in another table than the project's data, so it needs a form of its own.
 */
const arrived = fields(cedulas_general, { fecha_entrada: shown('Llegada:', 'fecha_entrada') });
export const datosgeneralesTandiq = page('Datos generales', arrived, fields(reporteFotografico, project));

/**
 * Only the input names change, not the columns: the input nombre_cliente reads the column cliente,
 * and nombre_proyecto reads the column nombre_cliente. Taking proceso and contratista out as well
 * keeps them off the utility's page, as site holds just the rest.
 */
const { proyecto: nombre_proyecto, cliente: nombre_cliente, proceso, contratista, ...site } = project;
/** The utility's reports have other names for the project and its customer. */
export const datosGeneralesUvn = page(
  'Datos generales',
  arrived,
  fields(reporteFotografico, { nombre_proyecto, nombre_cliente, ...site }),
);

/** Nobody is asked for the exit photo. */
export const terminarReporteTnq = close([
  fields(reporteFotografico, { imagenC: { ...photo('Fotografía de salida:', 'foto_salida'), empty: '' } }),
]);
export const yamevoyTandiq = exitPage(terminarReporteTnq);

/**
 * The signature and the receiver's name are kept in different tables, hence two forms that one
 * operation saves together.
 */
const signer = fields(reporteFotografico, { signate: signature('Firma:', 'firma_cliente') });
const receiver = fields(cedulas_general, {
  NombreFirma: text('Nombre de quién recibe el trabajo:', 'nombre_evalua'),
  ...unrated,
});
/**
 * The two required names come from different forms, so renaming an input there means renaming it
 * here.
 */
export const guardarCierreFotografiaTnq = save([signer, receiver], {
  requires: ['NombreFirma', 'signate'],
  missing: 'Todos los campos son obligatorios',
  sets: () => ({ fecha_cliente: dateTime() }),
  says: 'Guardado correctamente',
  // Wrapped in a function, because calling replace directly would leave for the exit page while
  // the module loads.
  next: () => replace(yamevoyTandiq),
});

interface Photos<T extends Table> {
  type: string;
  title: string;
  /** The element id of its list of open reports. */
  list: string;
  /** The route of its tour, and what its closing page is called after. */
  tour: string;
  table: T;
  /**
   * Left out, it is datosgeneralesTandiq.
   */
  general?: Page;
  /** The page on which the photos are taken. */
  taking: Page;
  /**
   * The mark of the photo section in the tour.
   */
  done: Mark;
  /** What stands under a photo at the closing. */
  texts: Record<string, Column<T>>;
  /** What bars the closing. */
  lacks: Lack;
  /**
   * The bare name of the script: photoReport adds the folder and the ending.
   */
  script: string;
  parameters: Upload['parameters'];
  says?: string;
  titled?: string;
}

/** The current moment as this company's server takes it: with leading zeros. */
export const paddedNow = () => dateTime().replace(/\b\d\b/g, '0$&');

/** The header as the server takes it; that of the utility's reports has its photos last. */
export const header = records(reporteFotografico, ({ id_reporte, id_cedula, id_proyecto, cliente, ...row }, Valor) => ({
  Valor,
  ...row,
  cliente,
}));
/**
 * String keys keep the order in which they are set, so whatever is named after the spread comes
 * last: first cliente, then the three photos. The three ids are taken out of the row only so that
 * they are not sent.
 */
export const headerWithPhotosLast = records(
  reporteFotografico,
  ({ id_reporte, id_cedula, id_proyecto, cliente, foto_entrada, foto_salida, firma_cliente, ...row }, Valor) => ({
    Valor,
    ...row,
    cliente,
    foto_entrada,
    foto_salida,
    firma_cliente,
  }),
);

/** A photo report; the three customers' differ in what is said of a photo. */
export function photoReport<T extends Table>({
  type,
  title,
  list,
  table,
  general = datosgeneralesTandiq,
  taking,
  ...report
}: Photos<T>) {
  // Shows the full project data in every report, also where general is a shorter page.
  const cierre = page(
    'Cierre',
    fields(reporteFotografico, project),
    cards(table, 'Evidencias', { id: 'evidencia', photo: 'foto' as Column<T>, texts: report.texts }),
    heading('Recepción del trabajo'),
    receiver,
    signer,
    closingPosition,
    button('Guardar cierre', guardarCierreFotografiaTnq),
  );
  const fnValidarInformacion: Operation = async (page) => {
    // The warning about unsaved inputs is looked up only when something is lacking; if nothing is,
    // the closing opens at once.
    const missing = await report.lacks(page.report);
    return missing ? say('warning', missing + (await unsavedThere(page, taking)), 'Alto') : go(cierre);
  };
  // The first mark looks at five columns; cliente, proceso and contratista are not among them, so
  // it does not wait for those. The closing has no mark and runs the check instead of opening a
  // page.
  const recorrido = page(
    title,
    tour({
      img1: section(
        'Datos generales',
        general,
        mdiAccount,
        filled(reporteFotografico, 'nombre_cliente', 'sitio', 'tipo_proyecto', 'region', 'torre'),
      ),
      img2: section('Toma de evidencias', taking, mdiTransmissionTower, report.done),
      img3: section('Cierre', fnValidarInformacion, mdiSignatureFreehand),
    }),
  );
  const declared: ReportType = {
    type,
    title,
    list,
    tables: [reporteFotografico, table],
    tour: recorrido,
    upload: {
      path: `/ZRT2/app/tandiq/${report.script}.php`,
      parameters: report.parameters,
      says: report.says,
      titled: report.titled,
    },
  };
  // The route recorridoUvn gives cierreUvn for the closing page. A tour name without recorrido
  // would give the same key twice, and the closing page would take the place of the tour.
  return { type: declared, pages: { [report.tour]: recorrido, [report.tour.replace('recorrido', 'cierre')]: cierre } };
}
