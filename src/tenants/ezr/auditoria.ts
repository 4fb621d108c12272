/*
 * Puts the audit report together: a tour of three sections (general data, questionnaires,
 * closing), the tables that hold it and the parameters it is uploaded with. The kind of supplier
 * stored with the general data steers the rest, deciding which questionnaires are offered, which
 * must be finished and which averages the closing draws. The sections share nothing in memory;
 * they read that kind and the row of averages from the tables whenever they need them. The
 * constants are evaluated on load, so each page is declared before the one that leads to it.
 */
import { mdiClipboardCheck, mdiSignatureFreehand, mdiStore } from '@mdi/js';
import { html } from 'lit-html';
import { saveSigner, signer } from '../../families/visits/signing';
import { readRow } from '../../kit/data/rows';
import { nameOf, type Row } from '../../kit/data/table';
import { masterByPhone, storedRows } from '../../kit/data/upload';
import { locates } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { type Block, fitting, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { clock, close } from '../../kit/report/closing';
import { every, everyRow, filled, type Mark, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { gauges } from './gauge';
import { datosGeneralesEzr } from './general';
import {
  type Averages,
  askedOf,
  getAveragesByTypesOfSuppliers,
  type Questionnaire,
  questionnaires,
  requiredOf,
} from './questionnaires';
import { ezr_auditoria_datos_generales, ezr_auditoria_promedios, ezr_estado_servicio } from './tables';

/**
 * No row yet and a row without a kind both give an empty string, so callers have a single case for
 * "not chosen".
 */
const supplierOf = async (report: number): Promise<string> =>
  (await readRow(ezr_auditoria_datos_generales, report, ['tipo_proveedor']))?.tipo_proveedor ?? '';

/**
 * Reads the average column of each questionnaire in one go. Without a row the result is an empty
 * object, hence the Partial: a missing average is undefined, a stored but empty one may be null.
 */
const averagesOf = async (report: number): Promise<Partial<Row<typeof ezr_auditoria_promedios>>> =>
  (await readRow(
    ezr_auditoria_promedios,
    report,
    questionnaires.map(({ average }) => average),
  )) ?? {};

// The questionnaires

const isFinished = ({ average }: Questionnaire): Mark => everyRow(ezr_auditoria_promedios, [average]);

/**
 * The spread gives the ordinary section with its mark; `says` adds the line with the result, read
 * anew for the report in hand.
 */
const opened = (asked: Questionnaire) => ({
  ...section(asked.title, () => go(asked.list), mdiClipboardCheck, isFinished(asked)),
  async says(report: number) {
    const average = (await averagesOf(report))[asked.average];
    // Compares with null and undefined instead of testing for truth, so that an average of 0 reads
    // "0%" and not "Sin terminar".
    return average === null || average === undefined ? 'Sin terminar' : `${average}%`;
  },
});

/** What the kind of supplier calls for. */
export const cuestionariosEzr = page(
  'Cuestionarios',
  fitting(async ({ report }) => {
    const supplier = await supplierOf(report);
    // The list's name is the key of its section, so it has to differ between questionnaires: of
    // two with the same key only the later would remain.
    const sections = tour(Object.fromEntries(askedOf(supplier).map((one) => [one.list, opened(one)])));
    return {
      ...sections,
      // Stands after the spread to replace the tour's own `draw`, which it then calls with the
      // same data beneath the line on the supplier.
      draw: (page, data) => [
        html`<p class="none">Tipo de proveedor: <b>${supplier || 'sin elegir'}</b></p>`,
        sections.draw(page, data),
      ],
    };
  }),
);

/** Before the general data are saved nobody knows what the supplier is to be asked. */
const allFinished = every(filled(ezr_auditoria_datos_generales, 'cliente'), async (report) => {
  const averages = await averagesOf(report);
  // `every` holds for an empty list too, so a supplier of whom nothing is required passes this
  // condition.
  return requiredOf(await supplierOf(report)).every(({ average }) => averages[average]);
});

// The end

const results: Block<Averages> = {
  load: async ({ report }) => getAveragesByTypesOfSuppliers(await supplierOf(report), await averagesOf(report)),
  draw: gauges,
};

export const terminarAuditoriaEzr = close([]);
export const yaMeVoyAuditoriaEzr = page('Ya me voy', clock, locates(), button('Terminar', terminarAuditoriaEzr));

/**
 * One signer serves both as the block drawn on the closing page and as what the button saves, so
 * the two must stay the same object.
 */
const signed = signer(ezr_auditoria_datos_generales);
export const guardarCierreEzr = saveSigner(signed, yaMeVoyAuditoriaEzr);
export const cierreEzr = page('Cierre', results, signed, locates(), button('Guardar cierre', guardarCierreEzr));

export const recorrido_ezr = page(
  'Auditoría',
  tour({
    img1: section('Datos generales', datosGeneralesEzr, mdiStore, everyRow(ezr_auditoria_datos_generales, ['cliente'])),
    img2: section('Cuestionarios', cuestionariosEzr, mdiClipboardCheck, allFinished),
    img3: section('Cierre', cierreEzr, mdiSignatureFreehand),
  }),
);

/**
 * Serves twice, as the report's tables and as the source of the upload parameters. A questionnaire
 * added to `questionnaires` therefore enters both.
 */
const tables: ReportType['tables'] = [
  ezr_auditoria_datos_generales,
  ezr_auditoria_promedios,
  ezr_estado_servicio,
  ...questionnaires.map(({ table }) => table),
];

/**
 * Each table is uploaded under its own name, next to the master record under
 * `datos_cedula_general`.
 */
export const auditoria: ReportType = {
  type: 'Auditoria',
  title: 'Auditoria',
  list: 'auditoria',
  tables,
  tour: recorrido_ezr,
  upload: {
    path: '/ZRT2/app/ezr/guardar_Auditoria.php',
    parameters: {
      datos_cedula_general: masterByPhone,
      ...Object.fromEntries(tables.map((table) => [nameOf(table), storedRows(table)])),
    },
  },
};
