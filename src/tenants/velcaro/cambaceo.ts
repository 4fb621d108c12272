import { desc } from 'drizzle-orm';
import { html } from 'lit-html';
import { platformDateTime } from '../../kit/data/dates';
import { cedulas_general, openOf } from '../../kit/data/report';
import { addRow, readRows } from '../../kit/data/rows';
import { masterByPhone, storedRows } from '../../kit/data/upload';
import { fields, inputs, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { locate, offlineNotice, sayNoPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { button } from '../../kit/page/button';
import { askToLose, say } from '../../kit/page/dialogs';
import { type Block, type Operation, opening, page } from '../../kit/page/page';
import { goHome } from '../../kit/page/router';
import { close, departure } from '../../kit/report/closing';
import { refreshed } from '../../kit/report/refreshes';
import { removeReport } from '../../kit/report/removal';
import { beginReport } from '../../kit/report/start';
import type { ReportType } from '../../kit/report/type';
import { db } from '../../platform/database';
import { NEEDS_PERMISSION } from '../../platform/position';
import {
  velcaroMx_cambaceo_datos_generales as general,
  velcaroMx_cambaceo_datos_geolocalizacion as positions,
} from './tables';

const TYPE = 'velcaroMx_cambaceo';

/** The seller's rounds under way: one, as a rule. The newest comes first. */
export const openRounds = () =>
  db.select().from(cedulas_general).where(openOf(TYPE)).orderBy(desc(cedulas_general.id_cedula));

const refusal = (open: number, what: string) =>
  `No se puede iniciar un nuevo reporte de visita, debido a que existen ${open} ${what}. Por favor revise la sección de continuar cédula en el menú principal`;
const onePending = (open: number) => refusal(open, 'reporte pendientes');
const oneOpen = (open: number) => `${refusal(open, 'reporte abierto')}.`;

/** Tells a seller with a round under way that it must end first. */
async function warnsOfOpen(why: typeof oneOpen): Promise<boolean> {
  const { length } = await openRounds();
  if (length) say('warning', why(length), 'Aviso');
  return length > 0;
}

/** Stands in the place of a position as long as location is switched off. */
const SWITCHED_OFF = 'Sin geolocalización';

/** Starts a round. From then on the home page's start notes the seller's positions. */
export const inicioVisita: Operation = async ({ values }) => {
  if (await warnsOfOpen(oneOpen)) return;
  if (values.geolocation === SWITCHED_OFF) {
    const needed =
      'Por favor de regresar al menú principal y active su ubicación de geolocalización en su dispositivo móvil, para continuar con el proceso.';
    return say('error', needed, 'GPS Apagado');
  }
  await beginReport(
    {
      tipo_cedula: TYPE,
      id_cliente: '0',
      nombre_cliente: 'ubicación 1',
      fecha_entrada: platformDateTime(),
      horario_programado: '2000-01-01 00:00:00',
      geolocalizacion_entrada: values.geolocation ?? '',
    },
    async (tx, report) => {
      // Another window may have started one meanwhile.
      const others = (await tx.$count(cedulas_general, openOf(TYPE))) - 1;
      if (others) throw new Error(oneOpen(others));
      await addRow(tx, general, report, { foto_entrada: values.imagenC });
    },
  );
  await goHome();
};
/** A round lives on its positions: the seller is told what the phone needs for them. */
const located = opening((page) =>
  locate(page, (error) => {
    if (!error.switchedOff) return say('error', NEEDS_PERMISSION, 'Error en geolicalizacion');
    page.note('geolocation', SWITCHED_OFF);
    return sayNoPosition(error);
  }),
);
export const yaLlegueVelcaroMx = page(
  'Ya llegué',
  refreshed,
  opening(() => warnsOfOpen(onePending)),
  inputs({ imagenC: photo('Fotografía de llegada:') }),
  located,
  offlineNotice,
  button('Iniciar recorrido', inicioVisita),
);

const noted: Block<number> = {
  load: async ({ report }) => (await readRows(positions, report, ['id_dato'])).length,
  draw: (_, count) => html`<p class="none">Ubicaciones registradas: <b>${count}</b></p>`,
};
const evaluated = fields(general, {
  NombreFirma: text('Nombre de quién evalúa:', 'nombre_evalua'),
  signate: signature('Firma del cliente:', 'firma_cliente'),
});
const left = fields(general, { imagenC: photo('Fotografía de salida:', 'foto_salida'), ...evaluated.inputs });
export const terminarCambaceo = close([left, fields(cedulas_general, { NombreFirma: text('', 'nombre_evalua') })], {
  requires: ['imagenC'],
  missing: 'La fotografia es obligatoria',
  dated: platformDateTime,
});

export const showConfirmDialogDelete: Operation = async ({ report }) => {
  const question = 'Estas apunto de eliminar todos los datos de la cedula, ¿Estas seguro continuar con la acción?';
  if (!(await askToLose(question, 'Aviso', 'Eliminar'))) return;
  await removeReport(report, [cambaceo]);
  await goHome();
};

export const yaMevoyVelcaroMx = page(
  'Ya me voy',
  noted,
  ...departure,
  evaluated,
  button('Terminar', terminarCambaceo),
  button('Eliminar visita', showConfirmDialogDelete, 'destroys'),
);

export const cambaceo: ReportType = {
  type: TYPE,
  title: 'Cambaceo',
  list: 'cambaceo',
  namedBy: [],
  discardsItself: true,
  tables: [general, positions],
  tour: yaMevoyVelcaroMx,
  upload: {
    path: '/ZRT2/app/velcaroMx/demo/guardarServicioCambaceo.php',
    parameters: {
      datos_generales: storedRows(general),
      datos_geolocalizacion: storedRows(positions),
      datos_cedula_general: masterByPhone,
    },
  },
};
