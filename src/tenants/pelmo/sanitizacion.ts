/*
 * Guides a sanitation from its general data to the customer's signature, each step a page that
 * writes columns of the report's row in sanitizacion_Pelmo. recorridoPELMO ties the pages together
 * and marks each section by looking at the stored rows, not at what was tapped. The six
 * preparation photos are the hinge: until they are stored, the later sections refuse to open.
 * Closing writes to sanitizacion_Pelmo and cedulas_general in one save, then leads to the exit
 * page. The exported report type hands the tour and its tables to the rest of the program.
 */
import { mdiAccount, mdiClipboardSearch, mdiFolderEdit, mdiHandWash, mdiSignatureFreehand, mdiSpray } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general, workerName } from '../../kit/data/report';
import type { Column } from '../../kit/data/table';
import { atOnce, email, fields, save, shown, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { cards } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { beside, group, type Page, page } from '../../kit/page/page';
import { go, replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { lacksSection, marking, whenComplete } from '../../kit/report/checks';
import { evaluation, exitPage, finish, lowRatingWithoutReason, UP_TO_THREE } from '../../kit/report/closing';
import { every, exists, filled, type Mark, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { durantePELMO, editarGrupoPELMO, fomitesPELMO, renamed } from './phases';
import { evidencia, grupos, sanitizacion_Pelmo } from './tables';

const general = fields(sanitizacion_Pelmo, {
  nombreCliente: text('Nombre del Cliente:', 'nombre_cliente'),
  sucursal: text('Sucursal:', 'sucursal'),
  direccion: text('Dirección:', 'direccion'),
  correo: email('Correo:', 'correo'),
  tecnico: shown('Tecnico:', 'nombre_usuario'),
});
export const guardarDatosPELMO = save(general, {
  requires: 'all',
  // The technician's name is shown, not typed, so its column is written here. Being a function, it
  // takes the worker's name at each save, over the one stored when the report began.
  sets: () => ({ nombre_usuario: workerName() }),
  next: nextSection,
});
export const datosgeneralesPELMO = page('Datos generales', general, button('Guardar', guardarDatosPELMO));

/** What is photographed before the work begins. */
const preparation = {
  foto_epp: 'EPP:',
  foto_maquina: 'Maquina:',
  foto_aspersor: 'Aspersor:',
  foto_quimico: 'Quimico a utilizar:',
  foto_accesos: 'Accesos y avisos:',
  foto_delimita_area: 'Delimita área:',
} satisfies { [C in Column<typeof sanitizacion_Pelmo>]?: string };
/**
 * Keeps the order in which preparation is written, on which the numbering and pairing of the slots
 * rest. The cast is needed because Object.keys returns plain strings.
 */
const prepared = Object.keys(preparation) as (keyof typeof preparation)[];

/**
 * One entry for each photo, so the page needs no button of its own. The input's name counts from 1
 * while the index counts from 0: foto_maquina has index 1 and becomes imagenC2.
 */
const slots = prepared.map((column, index) =>
  atOnce(fields(sanitizacion_Pelmo, { [`imagenC${index + 1}`]: photo(preparation[column], column) }), {
    says: 'La foto fue guardada correctamente',
  }),
);
/**
 * Pairs of slots start at 0, 2 and 4. A seventh photo in preparation would appear only if 6 were
 * added here, yet ready would already demand it.
 */
export const antesPELMO = page(
  'Realizar recorrido en las áreas a tratar',
  ...[0, 2, 4].map((first) => beside(group(...slots.slice(first, first + 2)))),
);
/**
 * Serves both as the mark of the section Antes and as the condition for opening the later ones, so
 * the two cannot disagree.
 */
const ready = filled(sanitizacion_Pelmo, ...prepared);
/**
 * Takes the input names from the slots themselves, imagenC1 to imagenC6, so the marks follow any
 * change in their numbering.
 */
const unprepared = marking(
  slots.flatMap(({ inputs }) => Object.keys(inputs)),
  lacksSection(ready, 'Primero toma las seis fotos de antes'),
);

export const terminarSanitizacionPELMO = finish(sanitizacion_Pelmo, 'foto_salida');
export const yamevoySanitizacionPELMO = exitPage(terminarSanitizacionPELMO);

/**
 * The shared evaluation is split so that the signer's name can stand above the position and
 * signature, and the rating below them.
 */
const { NombreFirma, ...rating } = evaluation.inputs;
const signer = fields(cedulas_general, { NombreFirma });
const rated = fields(cedulas_general, rating);
const received = fields(sanitizacion_Pelmo, {
  puesto: text('Puesto', 'puesto', 'Ingrese puesto'),
  signate: signature('Firma:', 'firma_cliente'),
});
/**
 * Three entries over two tables are saved by one button. Input names are what requires lists, not
 * columns: signate is stored in firma_cliente, which the tour then reads as the sign that the
 * closing is done.
 */
export const guardarCierreSanitizacionPELMO = save([received, signer, rated], {
  requires: ['NombreFirma', 'puesto', 'signate', 'eval'],
  missing: 'Todos los campos son obligatorios',
  refuses: lowRatingWithoutReason(UP_TO_THREE),
  sets: () => ({ fecha_cliente: dateTime() }),
  says: 'Guardado correctamente',
  next: () => replace(yamevoySanitizacionPELMO),
});

/**
 * The phase text must equal the one stored in evidencia.fases, the same that the tour's marks ask
 * for. Only Fomites is given a text for an empty list.
 */
const evidence = (title: string, id: string, fases: string, none?: string) =>
  cards(evidencia, title, {
    id,
    where: { fases },
    photo: 'foto_evidencia',
    texts: { 'Nombre Área:': 'nombre_grupo', 'Fecha:': 'fecha_foto' },
    none,
  });
export const cierrePELMO = page(
  'Cierre con Cliente',
  closingPosition,
  tabs({
    Cliente: [answers('Datos Generales', general)],
    Recorrido: [
      evidence('Durante', 'evidenciaDurante', 'durante'),
      evidence('Fomites', 'evidenciaFomites', 'fomites', 'Sin evidencia'),
    ],
    Cierre: [
      heading('Nombre y firma de quién recibe el servicio'),
      signer,
      received,
      rated,
      button('Terminar servicio', guardarCierreSanitizacionPELMO),
    ],
  }),
);

/** The work is documented once its preparation is. */
const then = (label: string, opens: Page, picture: string, done?: Mark) =>
  section(
    label,
    whenComplete([[antesPELMO, unprepared]], () => go(opens)),
    picture,
    done,
  );

/**
 * The first two sections open directly; the other four go through the check of the preparation.
 * Grupos counts as done only when the groups of both phases satisfy renamed, while one photo of a
 * phase is enough for Durante or Fómites.
 */
export const recorridoPELMO = page(
  'Sanitización',
  tour({
    img1: section(
      'Datos generales',
      datosgeneralesPELMO,
      mdiAccount,
      filled(sanitizacion_Pelmo, 'nombre_cliente', 'sucursal', 'direccion', 'correo', 'nombre_usuario'),
    ),
    img2: section('Antes', antesPELMO, mdiClipboardSearch, ready),
    img3: then('Durante', durantePELMO, mdiSpray, exists(evidencia, { fases: 'durante' })),
    img4: then('Fómites', fomitesPELMO, mdiHandWash, exists(evidencia, { fases: 'fomites' })),
    img5: then('Grupos', editarGrupoPELMO, mdiFolderEdit, every(renamed('durante'), renamed('fomites'))),
    img6: then('Evaluación y cierre', cierrePELMO, mdiSignatureFreehand, filled(sanitizacion_Pelmo, 'firma_cliente')),
  }),
);

export const sanitizacion: ReportType = {
  type: 'sanitizacionPELMO',
  title: 'Sanitización',
  list: 'sanitizacion',
  tables: [sanitizacion_Pelmo, grupos, evidencia],
  deletionErrors: {
    sanitizacion_Pelmo: 'Error al eliminar sanitizacion ',
    grupos: 'Error al eliminar sanitizacion ',
    evidencia: 'Error al eliminar sanitizacion ',
  },
  tour: recorridoPELMO,
};
