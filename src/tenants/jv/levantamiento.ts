/*
 * Builds the survey report: data on the place, a round that stores each detected pest with its
 * photo, one grade of infestation for the whole survey, and a closing with the customer's
 * signature. The tour leads to these three sections and tells from the stored rows whether the
 * first two are done. Saving the closing opens the exit page, whose operation finishes the report
 * with the exit photo.
 */
import { mdiAccount, mdiBug, mdiSignatureFreehand } from '@mdi/js';
import { coded } from '../../families/treatments/coded';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { choice, entry, fields, longText, save, shown, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { locates } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { cards, ELIMITO, list } from '../../kit/lists/list';
import { button, heading, lines } from '../../kit/page/button';
import { ask, say } from '../../kit/page/dialogs';
import { type Operation, type Page, page } from '../../kit/page/page';
import { back, goHome, replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { exitPage, finish } from '../../kit/report/closing';
import { every, exists, filled, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { levantamiento_evidencia, levantamiento_servicio } from './tables';

/**
 * Only shown, since both columns are filled from the arrival when the report is started. The
 * closing page uses the same block again.
 */
const client = fields(levantamiento_servicio, {
  nombreCliente: shown('Nombre del cliente:', 'nombre_cliente'),
  direccion: shown('Dirección:', 'direccion'),
});
const general = fields(levantamiento_servicio, {
  colonia: text('Colonia:', 'colonia'),
  revision: text('Revisión:', 'revision'),
});
/**
 * Both fields are required, and the tour looks at the same two columns to mark the section as
 * done; a field added to general is required here at once, but not there.
 */
export const guardarDatosLevantamiento = save(general, { requires: 'all' });
export const datosgenerales2 = page('Datos generales', client, general, button('Guardar', guardarDatosLevantamiento));

/**
 * The choice is kept twice: its number in grado_infeccion and the matching sentence in
 * descripcion. Choosing 2 stores 2 and the text that begins with 'MEDIA'. The tour accepts just 1,
 * 2 and 3, so a further grade needs an entry in both maps and in that check.
 */
const grade = coded(
  levantamiento_servicio,
  'grado',
  choice(
    'Grado de infestación:',
    'grado_infeccion',
    { 1: 'Baja | Servicio Basico', 2: 'Media | Servicio Regular', 3: 'Alta | Servicio Premium' },
    'Seleccione una opción',
  ),
  {
    column: 'descripcion',
    texts: {
      1: 'BAJA: SERVICIO BÁSICO,ASPERSIÓN,POLVO,PRESENCIA EN 1 ÁREA',
      2: 'MEDIA: SERVICIO REGULAR,ASPERSIÓN,GEL,POLVO,PRESENCIA EN 2 ÁREAS',
      3: 'ALTA: SERVICIO PREMIUM ,MICRO INYECCIÓN ,ASPERSIÓN,GEL,POLVO,PRESENCIA EN TODAS LAS ÁREAS',
    },
    says: 'Se guardo el grado de infestación',
    warns: 'Debes seleccionar un grado de infestacíon valido',
  },
);
const pest = entry(levantamiento_evidencia, {
  area: text('Nombre Área:', 'area'),
  imagenC: photo('Foto Plaga:', 'foto_plaga'),
  plaga: text('Plaga detectada:', 'descripcion_plaga'),
  observaciones: text('Observaciones:', 'observacion'),
});
/**
 * Observaciones is not among the required fields and may stay empty.
 */
export const guardarLevantamiento = save(pest, {
  requires: ['area', 'imagenC', 'plaga'],
  // A function, so that each record gets the time of its own save; a plain object would keep the
  // time at which the module was loaded.
  sets: () => ({ fecha_regristro: dateTime() }),
});
/**
 * Reminds of a missing grade without forcing one: with a grade set the question is skipped, and
 * without one only a confirmed answer leads back. Declining leaves the worker on the page.
 */
export const regresarLevantamiento: Operation = async ({ values }) => {
  const question = 'Aun no agregas el grado de infestación, ¿Estas seguro que deseas regresar?';
  if (values.grado || (await ask(question))) await back();
};
/**
 * The page's own back is set after the spread, so that leaving goes through the question about the
 * grade.
 */
export const antes3 = {
  ...page(
    'Recorrido',
    pest,
    button('Guardar recorrido', guardarLevantamiento),
    heading('Plagas detectadas'),
    list(levantamiento_evidencia, {
      id: 'tabla_levantamiento',
      removed: ELIMITO,
      photo: 'foto_plaga',
      texts: { Area: 'area', Plaga: 'descripcion_plaga', Observaciones: 'observacion', Fecha: 'fecha_regristro' },
    }),
    grade,
  ),
  back: regresarLevantamiento,
};

/**
 * Declared ahead of the closing because the exit page is built from it, and the closing save moves
 * on to that page.
 */
export const terminarLevantamiento = finish(levantamiento_servicio, 'foto_salida');
export const yamevoylevantamiento = exitPage(terminarLevantamiento);

const comments = fields(levantamiento_servicio, {
  comentarios: longText('Comentarios adicionales del Técnico', 'comentarios_tecnico'),
});
/**
 * The signer's name belongs to the general record of the report, not to the survey's table, which
 * is why the closing save takes two groups of fields.
 */
const signer = fields(cedulas_general, { NombreFirma: text('Nombre de quién firma', 'nombre_evalua') });
const signed = fields(levantamiento_servicio, { signate: signature('Firma del cliente', 'firma_cliente') });
/**
 * Comments and signature share a table and are joined into one group. The comments are not
 * required, so a closing without them is accepted.
 */
export const guardarCierreLevantamiento = save(
  [fields(levantamiento_servicio, { ...comments.inputs, ...signed.inputs }), signer],
  {
    requires: ['NombreFirma', 'signate'],
    missing: 'Todos los campos son obligatorios',
    sets: () => ({ fecha_cliente: dateTime() }),
    says: '',
    // The exit page takes the place of the closing page instead of opening on top of it.
    next: () => replace(yamevoylevantamiento),
  },
);
/**
 * The comments are typed under the tab Cliente, but it is the button under Cierre that stores
 * them, together with name and signature.
 */
export const cierre2 = page(
  'Cierre con Cliente',
  locates((error) => say('error', error.message, 'Error en geolicalizacion')),
  tabs({
    Cliente: [
      heading('Datos Generales'),
      client,
      fields(levantamiento_servicio, {
        colonia: shown('Colonia:', 'colonia'),
        revision: shown('Revisión:', 'revision'),
      }),
      lines(
        'Comentarios:',
        '-Aplica para roedores e insectos rastreros.',
        '-Las aplicaciones pueden variar dependiendo el tipo de plaga y su comportamiento así como tratamiento especiales (áves y terminas).',
      ),
      comments,
    ],
    Recorrido: [
      cards(levantamiento_evidencia, 'Plagas detectadas', {
        id: 'recorrido',
        photo: 'foto_plaga',
        texts: {
          'Área:': 'area',
          'Plaga:': 'descripcion_plaga',
          'Observaciones:': 'observacion',
          'Fecha:': 'fecha_regristro',
        },
      }),
    ],
    Cierre: [
      heading('Nombre y firma de quién recibe el servicio'),
      signer,
      signed,
      button('Terminar Cierre', guardarCierreLevantamiento),
    ],
  }),
);

/**
 * The round is done only with both a stored pest and a grade: three pests without a grade leave it
 * open, and so does a grade without a pest.
 */
export const recorrido3: Page = {
  ...page(
    'Levantamiento',
    tour({
      img1: section(
        'Datos Generales',
        datosgenerales2,
        mdiAccount,
        filled(levantamiento_servicio, 'colonia', 'revision'),
      ),
      img2: section(
        'Recorrido',
        antes3,
        mdiBug,
        every(exists(levantamiento_evidencia), exists(levantamiento_servicio, { grado_infeccion: [1, 2, 3] })),
      ),
      img3: section('Evaluación y cierre', cierre2, mdiSignatureFreehand),
    }),
  ),
  back: goHome,
};

/**
 * Named by address, where the treatments use sucursal: the survey's table has no such column.
 */
export const survey: ReportType = {
  type: 'levantamiento',
  title: 'Levantamiento',
  tables: [levantamiento_servicio, levantamiento_evidencia],
  tour: recorrido3,
  namedBy: ['nombre_cliente', 'direccion'],
  deletionErrors: {
    levantamiento_servicio: 'Error al eliminar levantamiento servicio',
    levantamiento_evidencia: 'Error al eliminar levantamiento servicio',
  },
};
