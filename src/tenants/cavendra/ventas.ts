/*
 * Defines the sales review from its questions to its upload. Five questionnaires and a progress
 * page become the sections of one tour, three of the pages also carrying spot checks stored in
 * tables of their own. The same questionnaires are then handed to the closing page, for its
 * reminder, and to kept, for storage and upload. A new questionnaire thus has to be entered both
 * in the tour and in the list called asked, and a new table of spot checks in the last argument of
 * kept.
 */
import { mdiChartLine, mdiFolderOpen, mdiPackageVariant, mdiStarCheck, mdiTimerSand, mdiWatch } from '@mdi/js';
import { finished, remindsToFinish } from '../../families/questions/page';
import { leave, leavePage } from '../../families/visits/closing';
import { branchData } from '../../families/visits/site';
import { longText, number, staying, text } from '../../kit/entries/fields';
import { page } from '../../kit/page/page';
import { filled, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closingPage, saveSigners } from './closing';
import { attendingPage } from './findings';
import { progressPage } from './progress';
import { free, photoFirst, questionnaire, questionnairePage, yesNo } from './questionnaire';
import { kept, reviewTour } from './review';
import { spotChecks } from './spot-checks';
import {
  cavendra_revisionEmpenos_alhajasRelojes,
  cavendra_revisionEmpenos_alhajasRelojesEstrategiaPrecios,
  cavendra_revisionEmpenos_antiguedad,
  cavendra_revisionEmpenos_antiguedadArticulos,
  cavendra_revisionEmpenos_revisionCarpetas,
  cavendra_revisionEmpenos_varios,
  cavendra_revisionEmpenos_variosEstrategiaPrecios,
  cavendra_revisionVentas_avancesResultados,
  cavendra_revisionVentas_puntosImportantes,
  cavendra_revisionVentas_datosGenerales as general,
} from './tables';

// What is asked

export const cuestionarioVentasAvancesResultados = progressPage(
  'Avances y resultados',
  cavendra_revisionVentas_avancesResultados,
  ['Venta de alhajas', 'Venta de varios', 'Apartados', 'Utilidad'],
  ['Meta', 'Real', 'Avance %'],
  'Utilidad',
);

/**
 * The number printed in a question is mere text. Its inputs are named by its place, here toggle1
 * to toggle8, so inserting or moving a question renames the inputs of those after it.
 */
const points = questionnaire(
  'Puntos importantes',
  cavendra_revisionVentas_puntosImportantes,
  yesNo('1) La fachada y el piso de venta están limpios'),
  yesNo('2) Todo el personal porta uniforme y gafete'),
  yesNo('3) Los precios están a la vista'),
  yesNo('4) Las promociones del mes están exhibidas'),
  yesNo('5) Se ofrece el apartado a cada cliente'),
  yesNo('6) Se entrega garantía por escrito'),
  yesNo('7) Las ventas en línea están publicadas'),
  yesNo('8) El equipo conoce la meta del día'),
);
export const cuestionarioVentasPuntosImportantes = questionnairePage(points);

/**
 * Seven free texts, pregunta1 to pregunta7. None asks for a reason or a photo, and each must be
 * filled in before the page is saved, "Tipo de Inventario:" included.
 */
const folders = questionnaire(
  'Revisión de carpetas',
  cavendra_revisionEmpenos_revisionCarpetas,
  free('1) Conteos'),
  free('2) Apartados vencidos'),
  free('3) Cargos diarios'),
  free('4) Inventarios'),
  free('5) Realiza un Arqueo ¿Hubo Faltantes?'),
  free('6) Realiza un Inv. ¿Hubo Faltantes?'),
  free('Tipo de Inventario:'),
);
export const cuestionarioVentasRevisionCarpetas = questionnairePage(folders);

/** What is noted of an article whose price was reviewed. */
const article = { material: text('# Material:'), comentario_contrato: longText('Comentario:') };
/**
 * As const keeps this a pair in fixed order, not a loose array of numbers and strings. The price
 * reviews of jewellery and of various articles share it, as they share the inputs above.
 */
const MATERIAL = [1, 'Es necesario ingresar: # Material para continuar. Minimo 3 caracteres'] as const;

/**
 * A no to the first question asks for imagenC1 before motivo1; the other yes-or-no questions ask
 * for the reason first.
 */
const jewellery = questionnaire(
  'Alhajas y relojes',
  cavendra_revisionEmpenos_alhajasRelojes,
  photoFirst(yesNo('1) Las Alhajas se encuentran limpias')),
  yesNo('2) Se cuenta con exhibidores'),
  yesNo('3) La vitrina se encuentra limpia'),
  yesNo('4) Funciona la tina de lavado'),
  yesNo('5) Hay Mercancía Vendible guardada'),
  yesNo('6) Hay Combos en vitrina'),
  free('Comentarios/Pendientes:'),
);
/**
 * Slot 7 names the photo imagenC7 and the list lista_7. The seventh question is a free text
 * without a photo, so no question of this page uses the same name. Adding questions before it
 * calls for another look at the slot.
 */
export const cuestionarioVentasAlhajasRelojes = questionnairePage(
  jewellery,
  ...spotChecks({
    title: 'Estrategia de precios',
    table: cavendra_revisionEmpenos_alhajasRelojesEstrategiaPrecios,
    slot: 7,
    inputs: article,
    required: { material: MATERIAL },
  }),
);

/**
 * Seven yes-or-no questions and a closing text, which is thus pregunta8. The closing text is
 * required like the rest.
 */
const various = questionnaire(
  'Varios',
  cavendra_revisionEmpenos_varios,
  yesNo('1) Los artículos se encuentran limpios'),
  yesNo('2) Los electrónicos están conectados y funcionan'),
  yesNo('3) Los artículos tienen etiqueta de precio'),
  yesNo('4) La herramienta está exhibida por tipo'),
  yesNo('5) Los celulares tienen carga'),
  yesNo('6) La bodega está ordenada'),
  yesNo('7) Se rota la exhibición cada semana'),
  free('Comentarios/Pendientes:'),
);
/**
 * Here the free text stands in eighth place, so slot 8 is the one that no question's photo takes.
 */
export const cuestionarioVentasVarios = questionnairePage(
  various,
  ...spotChecks({
    title: 'Estrategia de precios',
    table: cavendra_revisionEmpenos_variosEstrategiaPrecios,
    slot: 8,
    inputs: article,
    required: { material: MATERIAL },
  }),
);

/**
 * The printed numbers start again at 1 after the two yes-or-no questions, but the count of inputs
 * goes on: "1) Cuantos productos tenemos" is the third question and is kept as pregunta3.
 */
const aged = questionnaire(
  'Antigüedad',
  cavendra_revisionEmpenos_antiguedad,
  photoFirst(yesNo('1) Se tienen identificados los productos con más de 270 días')),
  yesNo('2) Se tiene mesa y/o vitrina de remate'),
  free('1) Cuantos productos tenemos'),
  free('2) Monto en Costo y % vs inv total'),
  free('3) Rescate de productos (# / $)'),
  free('4) Proceden a descuento (# / $)'),
  free('5) El área de merma esta organizada'),
  free('6) El área de merma esta organizada'),
);
/**
 * Slot 8 is free because the eighth question is a text. The order of the inputs is also the order
 * in which a stored entry is told: "Reloj", "Oro", "900" and "700" without a comment read "Reloj ·
 * Oro · 900 · 700", as empty values are left out. The comment is the one input that is not
 * required.
 */
export const cuestionarioVentasAntiguedad = questionnairePage(
  aged,
  ...spotChecks({
    title: 'Artículos con más de 270 días',
    table: cavendra_revisionEmpenos_antiguedadArticulos,
    slot: 8,
    inputs: {
      material: text('Material:'),
      descripcion_material: staying(text('Descripción:')),
      precioActual_material: staying(number('Precio actual:')),
      precioLiquidacion_material: staying(number('Precio de liquidación:')),
      comentario_contrato: longText('Comentario:'),
    },
    required: {
      material: [1, 'Es necesario ingresar: Material para continuar. Minimo 3 caracteres'],
      descripcion_material: [1, 'Es necesario ingresar: Descripción Material para continuar. Minimo 3 caracteres'],
      precioActual_material: [1, 'Es necesario ingresar: Precio actual Material para continuar. Minimo 3 caracteres'],
      precioLiquidacion_material: [
        1,
        'Es necesario ingresar: Precio liquidación Material para continuar. Minimo 3 caracteres',
      ],
    },
  }),
);

/**
 * The progress page does not come from questionnaire, so its section looks at the column
 * respuestas_jsonString, while the other five ask finished about their questionnaire. Those five
 * also take their titles from it, which keeps section and page alike.
 */
export const cuestionarioVentas = page(
  'Cuestionarios',
  tour({
    avancesResultados: section(
      'Avances y resultados',
      cuestionarioVentasAvancesResultados,
      mdiChartLine,
      filled(cavendra_revisionVentas_avancesResultados, 'respuestas_jsonString'),
    ),
    puntosImportantes: section(points.title, cuestionarioVentasPuntosImportantes, mdiStarCheck, finished(points)),
    revisionCarpetas: section(folders.title, cuestionarioVentasRevisionCarpetas, mdiFolderOpen, finished(folders)),
    alhajasRelojes: section(jewellery.title, cuestionarioVentasAlhajasRelojes, mdiWatch, finished(jewellery)),
    varios: section(various.title, cuestionarioVentasVarios, mdiPackageVariant, finished(various)),
    antiguedad: section(aged.title, cuestionarioVentasAntiguedad, mdiTimerSand, finished(aged)),
  }),
);

// The review

const asked = [points, folders, jewellery, various, aged];

export const finalizarServicioVentas = leave(general);
export const cavendra_revisionVentas_yaMeVoy = leavePage(finalizarServicioVentas);

/**
 * These constants are built from the end backwards, since each needs the one before it: leaving,
 * the page for leaving, the saving of the signers that is given that page, and the closing page
 * that is given the saving.
 */
export const guardarCierreVentas = saveSigners(general, cavendra_revisionVentas_yaMeVoy);
export const cavendra_revisionVentas_cierre = closingPage(general, guardarCierreVentas, remindsToFinish(...asked));

export const cavendra_revisionVentas_sucursal = branchData(general);
export const cavendra_revisionVentas_atenderHallazgos = attendingPage(general);

/**
 * The general table passed here must be the one that the pages below were built with, because the
 * tour reads the state of the visit and its findings from it.
 */
export const cavendra_revisionVentas_recorrido = reviewTour('Revisión de ventas', {
  general,
  branch: cavendra_revisionVentas_sucursal,
  attending: cavendra_revisionVentas_atenderHallazgos,
  questionnaires: cuestionarioVentas,
  closing: cavendra_revisionVentas_cierre,
});

/**
 * The progress table joins as a bare object with a table, which is as much as kept asks of a
 * questionnaire. The three tables of spot checks go in as lists, so their stored rows are sent
 * under the tables' own names. The type is also the key under which the arrival page labels this
 * review.
 */
export const revisionVentas: ReportType = {
  type: 'cavendra_revision_ventas',
  title: 'Revisión de Ventas',
  tour: cavendra_revisionVentas_recorrido,
  ...kept(
    '/ZRT2/app/cavendra/guardar_cavendra_revision_ventas.php',
    general,
    [{ table: cavendra_revisionVentas_avancesResultados }, ...asked],
    [
      cavendra_revisionEmpenos_alhajasRelojesEstrategiaPrecios,
      cavendra_revisionEmpenos_variosEstrategiaPrecios,
      cavendra_revisionEmpenos_antiguedadArticulos,
    ],
  ),
};
