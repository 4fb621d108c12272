/*
 * Defines the medium voltage inspection: a form with the client's data, five inspected parts and a
 * closing with rating and signature, joined by one tour and one report type. The client's data,
 * the closing and the departure photo share the table datos_generales_media_tension, so the report
 * fills it step by step. The inspected parts keep tables of their own and return to the previous
 * page after a save. A saved closing is replaced by the exit page, which ends the report.
 */
import {
  mdiAccount,
  mdiBatteryCharging,
  mdiCurrentAc,
  mdiFlash,
  mdiGauge,
  mdiMeterElectric,
  mdiSignatureFreehand,
} from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { nameOf, type Table } from '../../kit/data/table';
import { master, records } from '../../kit/data/upload';
import { alike, day, email, fields, phone, save, text } from '../../kit/entries/fields';
import { signaturePlace } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { back, replace } from '../../kit/page/router';
import { evaluation, exitPage, finish, lowRatingWithoutReason, UP_TO_THREE } from '../../kit/report/closing';
import { answered, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { inspected, yesOrNo } from './inspection';
import {
  cuarto_control_media,
  datos_generales_media_tension,
  gabinete_medicion,
  materiales_media_tension,
  tierra_fisica,
  transformadores_instrumento_media,
  transformadores_medicion,
} from './tables';

/**
 * Builds the messages of a part from its table's name, so for gabinete_medicion the failure reads
 * "Error al gabinete_medicion". The function back is passed on without being called; it runs as
 * the step after a save.
 */
const told = (table: Table) => ({
  saving: { says: `Evidencia ${nameOf(table)} Guardada`, next: back },
  failed: `Error al ${nameOf(table)}`,
});

/**
 * The photo columns are only numbered, and the same number means something else in another table:
 * foto_uno is the equipment's profile here and a current transformer in the next part. The labels
 * given here are what tells them apart.
 */
const metering = inspected(transformadores_medicion, {
  title: 'Transformadores de medición',
  picture: mdiGauge,
  notes: { distancia: text('Distancia:', 'distancia') },
  photos: {
    foto_uno: 'Perfil del equipo',
    foto_dos: 'Vista de la acometida',
    foto_tres: 'Detalle de la estructura',
    foto_cuatro: 'Equipo de grúa',
    foto_cinco: 'Transformador de corriente',
  },
  ...told(transformadores_medicion),
});
/**
 * The notes and photos have the same column names as the part above, but another table, so the two
 * never share a row.
 */
const transformers = inspected(transformadores_instrumento_media, {
  title: 'Transformadores de instrumento',
  picture: mdiCurrentAc,
  notes: { distancia: text('Distancia:', 'distancia') },
  photos: {
    foto_uno: 'Transformador de corriente',
    foto_dos: 'Transformador de potencial',
    foto_tres: 'Control',
  },
  ...told(transformadores_instrumento_media),
});
/**
 * This table starts at foto_cuatro, so the slots start at 4 as well: foto_cuatro becomes imagenC4
 * and foto_cinco imagenC5. With the default of 1 they would be imagenC1 and imagenC2, and the ids
 * would no longer agree with the column numbers.
 */
const grounding = inspected(tierra_fisica, {
  title: 'Tierra física',
  picture: mdiFlash,
  notes: {
    ...alike(text, {
      tierras: 'Tierras:',
      tierragab: 'Tierra del gabinete:',
      tierrabase: 'Tierra de la base:',
      taparta: 'Tierra de los apartarrayos:',
    }),
    ...alike(yesOrNo, { firme: 'Firme:', oxidacion: 'Oxidación:' }),
  },
  photos: { foto_cuatro: 'Tierra física', foto_cinco: 'Tierra de los pararrayos' },
  firstSlot: 4,
  ...told(tierra_fisica),
});
/**
 * Nine photos in the order of their columns give the slots imagenC1 to imagenC9. A photo moved
 * within this list would change its slot number, but still be stored in its own column.
 */
const cabinet = inspected(gabinete_medicion, {
  title: 'Gabinete de medición',
  picture: mdiMeterElectric,
  notes: alike(text, {
    limite: 'Límite:',
    reubica: 'Reubicación:',
    acceso: 'Acceso:',
    sincronia: 'Sincronía:',
    medidor: 'Medidor:',
  }),
  photos: {
    foto_uno: 'Gabinete 1',
    foto_dos: 'Gabinete 2',
    foto_tres: 'Gabinete 3',
    foto_cuatro: 'Gabinete 4',
    foto_cinco: 'Gabinete 5',
    foto_seis: 'Gabinete 6',
    foto_siete: 'Gabinete 7',
    foto_ocho: 'Gabinete 8',
    foto_nueve: 'Gabinete 9',
  },
  ...told(gabinete_medicion),
});
const control = inspected(cuarto_control_media, {
  title: 'Cuarto de control',
  picture: mdiBatteryCharging,
  notes: alike(text, { marca: 'Marca:', espacio: 'Espacio:', contacto: 'Contacto:' }),
  photos: { foto_uno: 'Cuarto 1', foto_dos: 'Cuarto 2', foto_tres: 'Cuarto 3' },
  ...told(cuarto_control_media),
});
/**
 * As with the high voltage parts, the tenant receives this module's exports by name. The sections
 * are not exported, since only the tour below uses them.
 */
export const { page: transformadoresMedicion, save: fnGuardarTransformadoresMedicionEnergia } = metering;
export const { page: transformadoresInstrumentoMedia, save: fnGuardarTransformadoresInstrumentoMediaEnergia } =
  transformers;
export const { page: tierraFisica, save: fnGuardarTierraFisicaEnergia } = grounding;
export const { page: gabineteMedicion, save: fnGuardarGabineteMedicionEnergia } = cabinet;
export const { page: cuartoControlMedia, save: fnGuardarCuartoControlMediaEnergia } = control;

/**
 * Used in three places: as the form, as the answers repeated at the closing and as the condition
 * for the first section of the tour. An input added here appears in all of them. The client's name
 * is already known from the arrival, since the start hands it to this table.
 */
const general = fields(datos_generales_media_tension, {
  nombre_cliente: text('Nombre del cliente:', 'nombre_cliente'),
  atencion: text('Atención:', 'atencion'),
  direccion: text('Dirección:', 'direccion'),
  telefono: phone('Teléfono:', 'telefono'),
  email: email('Correo:', 'email'),
  fecha_cliente: day('Fecha:', 'fecha_cliente'),
});
/**
 * The save is given no required inputs, so the form may be stored with gaps.
 */
export const datosGeneralesMediaTension = page(
  'Datos generales',
  general,
  button('Guardar', save(general, { next: back })),
);

export const terminarMediaTension = finish(datos_generales_media_tension, 'foto_salida');
/**
 * Takes the finishing operation as its argument, so that one has to be declared first.
 */
export const yamevoyMediaTension = exitPage(terminarMediaTension);

/**
 * These two columns lie in the same table as the client's data, but are kept out of general.
 * Otherwise the first form would ask for the signature too.
 */
const signer = fields(datos_generales_media_tension, {
  puesto: text('Puesto:', 'puesto'),
  signate: signature('Firma:', 'firma_cliente'),
});
/**
 * Two groups are saved together. Of the required ids, signate and puesto belong to signer, while
 * NombreFirma and eval must come from evaluation. The rating has a further check, which is built
 * once here with its limit and then applied to each save.
 */
export const guardarCierreMediaTension = save([signer, evaluation], {
  requires: ['NombreFirma', 'signate', 'eval', 'puesto'],
  missing: 'Todos los campos son obligatorios',
  refuses: lowRatingWithoutReason(UP_TO_THREE),
  // The time of service is not asked for on the page. As sets is a function, the time is taken at
  // the moment of saving and not when the module loads.
  sets: () => ({ fecha_servicio: dateTime() }),
  says: 'Guardado correctamente',
  // The arrow delays the change of page until the save calls it; replace called directly would run
  // while the module loads.
  next: () => replace(yamevoyMediaTension),
});
/**
 * Repeats the client's data above the signature, so the person who signs can read what was noted.
 * They are shown as answers and are not part of what the button saves.
 */
export const cierreMediaTension = page(
  'Cierre con Cliente',
  answers('Datos generales', general),
  heading('Nombre y firma de quién recibe el servicio'),
  evaluation,
  signer,
  signaturePlace,
  button('Guardar cierre', guardarCierreMediaTension),
);

/**
 * The first section depends on the answers in general, the inspected ones on whether their table
 * has a row. The closing is given no condition.
 */
export const recorridoMediaTension = page(
  'Media tensión',
  tour({
    img1: section('Datos generales', datosGeneralesMediaTension, mdiAccount, answered(general)),
    img2: metering.section,
    img3: transformers.section,
    img4: grounding.section,
    img5: cabinet.section,
    img6: control.section,
    img7: section('Cierre', cierreMediaTension, mdiSignatureFreehand),
  }),
);

/**
 * Two tables have a key named id where the server is sent id_dato. Taking id out of the row before
 * spreading the rest renames it without sending it twice: a row with id 7 and marca "X" goes out
 * with id_dato 7 and marca "X". The other tables already use id_dato and need no such step.
 */
export const mediumVoltage: ReportType = {
  type: 'media_tension',
  title: 'Media tensión',
  tables: [
    datos_generales_media_tension,
    transformadores_medicion,
    transformadores_instrumento_media,
    tierra_fisica,
    gabinete_medicion,
    cuarto_control_media,
    materiales_media_tension,
  ],
  tour: recorridoMediaTension,
  deletionErrors: { gabinete_medicion: 'Error al eliminar datos de gabinete_medicion' },
  upload: {
    server: 'product',
    path: '/app/energia/guardar_media_tension.php',
    parameters: {
      datosCedulaGeneral: master,
      datmediaTensionENER: records(datos_generales_media_tension),
      transformaMedicionMediaENER: records(transformadores_medicion),
      transformaInstMediaENER: records(transformadores_instrumento_media),
      tierraFisicaMediaENER: records(tierra_fisica),
      gabineteMediaENER: records(gabinete_medicion),
      cuartoControlENER: records(cuarto_control_media, ({ id, ...row }, Valor) => ({ Valor, id_dato: id, ...row })),
      materialesMediaENER: records(materiales_media_tension, ({ id, ...row }, Valor) => ({
        Valor,
        id_dato: id,
        ...row,
      })),
    },
  },
};
