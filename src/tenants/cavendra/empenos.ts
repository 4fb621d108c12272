/*
 * Puts together one review: a progress table, six questionnaires, branch data, findings, closing
 * and exit, under a single tour and report type. Each questionnaire is declared once, then used
 * for its page, its section in the questionnaire tour, the reminder at the closing and the
 * report's own data. The general table is passed to the shared builders, which make the remaining
 * pages around it. The declarations run from the inner pieces to the outer ones, because each
 * constant must exist before it is used.
 */
import { mdiAccountEye, mdiBullhorn, mdiCar, mdiChartLine, mdiPhone, mdiShieldCheck, mdiWalletOutline } from '@mdi/js';
import { finished, remindsToFinish } from '../../families/questions/page';
import { leave, leavePage } from '../../families/visits/closing';
import { branchData } from '../../families/visits/site';
import { longText, text } from '../../kit/entries/fields';
import { page } from '../../kit/page/page';
import { filled, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closingPage, saveSigners } from './closing';
import { attendingPage } from './findings';
import { progressPage } from './progress';
import { free, questionnaire, questionnairePage, yesNo } from './questionnaire';
import { kept, reviewTour } from './review';
import { spotChecks } from './spot-checks';
import {
  cavendra_revisionEmpenos_advertising,
  cavendra_revisionEmpenos_autosTolve,
  cavendra_revisionEmpenos_avancesResultados,
  cavendra_revisionEmpenos_callsClients,
  cavendra_revisionEmpenos_carteraYearAgo,
  cavendra_revisionEmpenos_controles,
  cavendra_revisionEmpenos_controlesContratos,
  cavendra_revisionEmpenos_serviceMisteryShopper,
  cavendra_revisionEmpenos_datosGenerales as general,
} from './tables';

// What is asked

export const cuestionarioEmpenosAvancesResultados = progressPage(
  'Avances y resultados',
  cavendra_revisionEmpenos_avancesResultados,
  ['Empeños', 'Refrendos', 'Desempeños', 'Clientes nuevos', 'Cartera total'],
  ['Meta', 'Real', 'Avance %'],
);

/**
 * Kept apart from its page because its title, its finished state, the reminder and the report type
 * need the questionnaire itself. A new one has to be added to `asked` and to the tour as well, or
 * it would have a page that neither of them knows.
 */
const portfolio = questionnaire(
  'Cartera de hace un año',
  cavendra_revisionEmpenos_carteraYearAgo,
  yesNo('1) La cartera creció contra el año anterior'),
  yesNo('2) Se conoce el monto de cartera de hace un año'),
  yesNo('3) Se contacta a los clientes que no regresaron'),
  yesNo('4) Los avalúos siguen la tabla vigente'),
  yesNo('5) Se ofrecen refrendos antes del vencimiento'),
  yesNo('6) La cartera vencida está controlada'),
  yesNo('7) El equipo conoce la meta del mes'),
);
export const cuestionarioEmpenosCarteraYearAgo = questionnairePage(portfolio);

/**
 * Questions 1 and 4 are given two texts that differ by one accent, 'última' against 'ultima' and
 * 'último' against 'ultimo'. Rewording either question means looking at both.
 */
const shopper = questionnaire(
  'Servicio mystery shopper',
  cavendra_revisionEmpenos_serviceMisteryShopper,
  free('1) Calificacion de última revisión', '1) Calificacion de ultima revisión'),
  free('2) Colaborador con menor calificacion'),
  free('3) Calificacion del Gerente'),
  free('4) % muy Satisfecho último mes', '4) % muy Satisfecho ultimo mes'),
  free('5) Se retroalimento al equipo?'),
);
export const cuestionarioEmpenosServicioMisteryShopper = questionnairePage(shopper);

const advertising = questionnaire(
  'Publicidad',
  cavendra_revisionEmpenos_advertising,
  free('1) La Tv institucional funciona?'),
  free('2) Los Posters estan en buen estado?'),
  free('3) El tablero de oro esta actualizado?'),
  free('4) Se tienen volantes en uso?'),
  free('5) Observaciones de publicidad:'),
);
export const cuestionarioEmpenosAdvertising = questionnairePage(advertising);

const calls = questionnaire(
  'Llamadas a clientes',
  cavendra_revisionEmpenos_callsClients,
  free('1) Avance en llamadas de cargo'),
  free('2) Avance en llamadas de vencidos'),
);
export const cuestionarioEmpenosCallClients = questionnairePage(calls);

/**
 * The second text of question 1 ends in a space that the first lacks. An editor or a tidy-up that
 * trims it would change the value without any visible sign.
 */
const cars = questionnaire(
  'Autos TOLVE',
  cavendra_revisionEmpenos_autosTolve,
  free('1) Cuantos prospectos hay en proceso', '1) Cuantos prospectos hay en proceso '),
  free('2) Se promociona en ventanilla?'),
  free('3) Todo el equipo sabe empeñar autos'),
  free('4) Ya se coloco un auto en el mes?'),
  free('5) Cuantos TOLVE durante el año?'),
);
export const cuestionarioEmpenosAutosTolve = questionnairePage(cars);

/**
 * The last question has no number of its own, unlike the four before it.
 */
const controls = questionnaire(
  'Controles',
  cavendra_revisionEmpenos_controles,
  free('1) Arqueo General ¿Hubo Faltantes?'),
  free('2) Arqueo Universales ¿Hubo Faltantes?'),
  free('3) Arqueo Caja Chica ¿Hubo Faltantes?'),
  free('4) Realiza un Inv. ¿Hubo Faltantes?'),
  free('Tipo de Inventario:'),
);
/**
 * The spot checks come as a list of blocks, spread after the questionnaire on the same page, and
 * are stored in a table of their own. The 3 beside `contrato` matches the minimum named in its
 * message, so the two must change together. The comment has no such requirement.
 */
export const cuestionarioEmpenosControles = questionnairePage(
  controls,
  ...spotChecks({
    title: 'Contratos revisados',
    table: cavendra_revisionEmpenos_controlesContratos,
    slot: 1,
    inputs: { contrato: text('Contrato:'), comentario_contrato: longText('Comentario:') },
    required: { contrato: [3, 'Es necesario ingresar: Contrato para continuar. Minimo 3 caracteres'] },
  }),
);

/**
 * The first section goes by a column and not by `finished`, since the progress table is no
 * questionnaire. `progressPage` writes `respuestas_jsonString` each time it stores the cells, even
 * if many are still blank, so a value there does not prove that the table is complete. The other
 * six sections take title and finished state from the same questionnaire.
 */
export const cuestionarioEmpenos = page(
  'Cuestionarios',
  tour({
    avancesResultados: section(
      'Avances y resultados',
      cuestionarioEmpenosAvancesResultados,
      mdiChartLine,
      filled(cavendra_revisionEmpenos_avancesResultados, 'respuestas_jsonString'),
    ),
    carteraYearAgo: section(portfolio.title, cuestionarioEmpenosCarteraYearAgo, mdiWalletOutline, finished(portfolio)),
    serviceMisteryShopper: section(
      shopper.title,
      cuestionarioEmpenosServicioMisteryShopper,
      mdiAccountEye,
      finished(shopper),
    ),
    advertising: section(advertising.title, cuestionarioEmpenosAdvertising, mdiBullhorn, finished(advertising)),
    callsClients: section(calls.title, cuestionarioEmpenosCallClients, mdiPhone, finished(calls)),
    autosTolve: section(cars.title, cuestionarioEmpenosAutosTolve, mdiCar, finished(cars)),
    controles: section(controls.title, cuestionarioEmpenosControles, mdiShieldCheck, finished(controls)),
  }),
);

// The review

const asked = [portfolio, shopper, advertising, calls, cars, controls];

/**
 * The closing chain is built backwards: this operation goes into the exit page, the exit page into
 * the closing's save, and that save into the closing page.
 */
export const finalizarServicioEmpenos = leave(general);
export const cavendra_revisionEmpenos_yaMeVoy = leavePage(finalizarServicioEmpenos);

export const guardarCierreEmpenos = saveSigners(general, cavendra_revisionEmpenos_yaMeVoy);
/**
 * The reminder is handed over as a leading block, so it stands above everything else on the
 * closing page. It covers the six questionnaires in `asked`, not the progress table.
 */
export const cavendra_revisionEmpenos_cierre = closingPage(general, guardarCierreEmpenos, remindsToFinish(...asked));

export const cavendra_revisionEmpenos_sucursal = branchData(general);
export const cavendra_revisionEmpenos_atenderHallazgos = attendingPage(general);

/**
 * Ties the four parts of the review to one general table. It must be the same table that the pages
 * themselves were built with, or the tour would look at one table while the pages write to
 * another.
 */
export const cavendra_revisionEmpenos_recorrido = reviewTour('Revisión de empeños', {
  general,
  branch: cavendra_revisionEmpenos_sucursal,
  attending: cavendra_revisionEmpenos_atenderHallazgos,
  questionnaires: cuestionarioEmpenos,
  closing: cavendra_revisionEmpenos_cierre,
});

/**
 * The progress table is wrapped as `{ table }` to stand in one list with the questionnaires, and
 * the contracts go in a separate list. Since `kept` is spread last, a property it returns would
 * win over one of the same name written above it.
 */
export const revisionEmpenos: ReportType = {
  type: 'cavendra_revision_empenos',
  title: 'Revisión de Empeños',
  tour: cavendra_revisionEmpenos_recorrido,
  ...kept(
    '/ZRT2/app/cavendra/guardar_cavendra_revision_empenos.php',
    general,
    [{ table: cavendra_revisionEmpenos_avancesResultados }, ...asked],
    [cavendra_revisionEmpenos_controlesContratos],
  ),
};
