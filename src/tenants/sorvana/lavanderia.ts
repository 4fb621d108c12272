/*
 * Builds the laundry service report: a review of the wash in three tabs, the water supply, a
 * comment, and the general data, closing and tour that `report` adds around them. Review and water
 * answers share the table `check_lavanderia`, so their column names must not clash; the comment
 * goes to `Datos_lavanderia`. The sections' marks on the tour follow from what has been answered
 * there.
 */
import { mdiCommentTextOutline, mdiTshirtCrew, mdiWater } from '@mdi/js';
import { alike, amount, choice, email, fields, longText, missingNames, save, text } from '../../kit/entries/fields';
import { answers } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { tabs } from '../../kit/page/tabs';
import { part } from '../../kit/report/part';
import { answered, every, filled, nextSection, section } from '../../kit/report/tour';
import { condition, linen, readings, washer } from './lavado';
import { report } from './report';
import { check_lavanderia, Datos_lavanderia } from './tables';

/**
 * Joined because the first two tabs share one save: either button asks for all 19 answers, the 8
 * on linen, 3 readings and 8 on the washer. An input added to any of these groups becomes required
 * by itself, as the keys are taken from here.
 */
const washed = { ...linen, ...readings, ...washer };
export const guardarlavodoSQ = save(fields(check_lavanderia, washed), {
  requires: Object.keys(washed),
  missing: missingNames,
});
/**
 * Has a save of its own, so this tab can be stored without the answers of the other two.
 */
const methods = part(
  check_lavanderia,
  alike(condition, {
    cartulinas_lavado: 'Cartulinas de lavado:',
    formulas_lavado: 'Fórmulas de lavado:',
    clasificacion_ropa: 'Clasificación de la ropa:',
    peso_ropa: 'Peso de la ropa:',
    cargado_ropa: 'Cargado de la ropa:',
    tiempo_secado: 'Tiempo de secado:',
    filtros_secadora: 'Filtros de la secadora:',
    mangles: 'Mangles:',
  }),
  { otros: text('Otros:', 'otros') },
);
export const guardarmetodosSQ = methods.save;
export const revisionLavanderiaSQ = page(
  'Revisión de lavado',
  tabs({
    Resultados: [fields(check_lavanderia, { ...linen, ...readings }), button('Guardar', guardarlavodoSQ)],
    Lavadora: [fields(check_lavanderia, washer), button('Guardar', guardarlavodoSQ)],
    Métodos: methods.blocks,
  }),
);

/**
 * The wash readings already use `pH` and `hierro` in this table, so the supply has `pH2` and
 * `hierro2`; sharing a name would let one page overwrite the other's reading. After saving,
 * `nextSection` leads on through the tour.
 */
const supply = part(
  check_lavanderia,
  alike(amount, {
    cloro_residual: 'Cloro residual (ppm):',
    dureza_agua: 'Dureza del agua (ppm):',
    bicarbonatos: 'Bicarbonatos (ppm):',
    pH2: 'pH:',
    hierro2: 'Hierro (ppm):',
  }),
  {},
  { next: nextSection },
);
export const guardarsuministroSQ = supply.save;
export const suministroLavanderiaSQ = page('Suministro de agua', ...supply.blocks);

const comment = fields(Datos_lavanderia, {
  comentarios: longText('Comentarios del servicio:', 'comentarios_servicio'),
});
/**
 * Names no required input, unlike the save of the wash review.
 */
export const comentariosLavanderiaSQ = save(comment, { says: 'Se guardo correctamente el comentario' });
export const comentarioServicioSQ = page('Comentarios', comment, button('Guardar', comentariosLavanderiaSQ));

const kinds = ['Visita de servicio', 'Revisión de fórmulas', 'Mantenimiento de dosificadores', 'Capacitación'];

/**
 * The review counts as done only when both of its saves are complete, hence `every` over the wash
 * answers and the methods. The comment's mark looks at `comentarios_servicio`, the column that
 * `comment` fills, so the two must keep naming the same one.
 */
export const {
  general: datosgeneralesSQ4,
  saveGeneral: guardarDatosGSQ3,
  closing: cierreLavanderiaSQ,
  saveClosing: guardarCierreLavanderiaSQ,
  exit: yamevoyLavanderiaSQ,
  finish: terminarLavanderiaSQ,
  tour: recorridoSQ4,
  type: lavanderia,
} = report({
  type: 'Lavanderia',
  title: 'Lavandería',
  list: 'lavanderia',
  header: Datos_lavanderia,
  tables: [check_lavanderia],
  required: {
    tipo_servicio: choice('Tipo de servicio:', 'tipo_servicio', kinds),
    ...alike(text, { direccion: 'Dirección:', puesto: 'Puesto:' }),
    Ciudad: text('Ciudad:', 'ciudad'),
  },
  optional: { correo: email('Correo:', 'correo') },
  lacking: { tipo_servicio: 'Debes seleccionar un tipo de servicio' },
  sections: {
    img2: section(
      'Revisión de lavado',
      revisionLavanderiaSQ,
      mdiTshirtCrew,
      every(answered({ table: check_lavanderia, inputs: washed }), methods.done),
    ),
    img3: section('Suministro de agua', suministroLavanderiaSQ, mdiWater, supply.done),
    img4: section(
      'Comentarios',
      comentarioServicioSQ,
      mdiCommentTextOutline,
      filled(Datos_lavanderia, 'comentarios_servicio'),
    ),
  },
  lookedOver: [answers('Comentarios del servicio', comment)],
});
