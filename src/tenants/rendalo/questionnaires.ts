/*
 * Turns one downloaded catalogue into two questionnaires and shows them in a list with their
 * results. The function audited makes both from the same rules and differs only in the keys it is
 * given, so a change to the rules reaches both. An answer that does not comply needs a comment and
 * asks for a photo. The list counts such answers from what was last finished, not from what is
 * being typed.
 */
import { mdiAlertOctagon, mdiShieldCheck } from '@mdi/js';
import type { Activities } from '../../families/questions/activity';
import { finished, questionnairePage } from '../../families/questions/page';
import { type Questionnaire, readQuestionnaire } from '../../families/questions/questionnaire';
import { joined, recordsIn, said } from '../../kit/data/text';
import { longText, oneOfTexts } from '../../kit/entries/fields';
import { page } from '../../kit/page/page';
import { section, tour } from '../../kit/report/tour';
import { getJSON } from '../../platform/catalogues';
import { rendalo_auditoria_factorCritico, rendalo_auditoria_riesgosInminentes } from './tables';

/**
 * These texts are the options shown, the stored answers and the basis of the count below. Changing
 * one would make reports already on a device count differently.
 */
const COMPLIANT = 'Todo bien';
const NOT_COMPLIANT = ['Anomalía encontrada', 'Medida a tomar o corrección'];

/** What a branch is audited for, as the downloaded questionnaire has it. */
type Item = Record<string, unknown>;
type Catalogue = { [List in 'FactoresCritico' | 'riesgosInminentes']?: unknown };

/**
 * What distinguishes one questionnaire from the other, since the catalogue names the same things
 * differently in each list.
 */
interface Audited {
  title: string;
  table: Activities['table'];
  list: keyof Catalogue;
  /** The keys of an item's question and of what explains it, and what the server calls the latter. */
  question: string;
  explains: string;
  sentAs: string;
}

/**
 * Binds the keys of one list to the general form of a questionnaire. The rules for answers,
 * comments and photos are the same for both.
 */
const audited = ({ title, table, list, question, explains, sentAs }: Audited): Activities<Item> => ({
  title,
  table,
  // Goes down from catalogue to list to activities and flattens each level, so the items of
  // several groups become one run of questions. Items without a question text are left out.
  activities: async () =>
    recordsIn<Catalogue>(await getJSON('aprobacionNorvia'))
      .flatMap((catalogue) => recordsIn<{ actividades: unknown }>(catalogue[list]))
      .flatMap(({ actividades }) => recordsIn<Item>(actividades))
      .filter((item) => said(item[question])),
  question: (item) => said(item[question]),
  explains: (item) => said(item[explains]),
  inputs: () => ({
    respuesta_actividad: oneOfTexts('Respuesta:', undefined, [COMPLIANT, ...NOT_COMPLIANT]),
    comentario_actividad: longText('Comentarios sobre actividad:'),
  }),
  // Returns false when the answer may stand, otherwise the input concerned and the message with
  // the number of the activity.
  refuses({ respuesta_actividad: answer = '', comentario_actividad: comment = '' }, number) {
    const refused = (name: string, please: string) =>
      [name, `Actividad ${number} por favor ${please} para continuar con el proceso`] as const;
    if (!answer) return refused('respuesta_actividad', 'selecciona una opción válida');
    if (!NOT_COMPLIANT.includes(answer) || comment.trim().length >= 2) return false;
    return refused('comentario_actividad', `justifique su respuesta ${answer}, utilizando comentarios sobre actividad`);
  },
  // Follows the same list as the comment, so both are wanted for the same answers.
  wantsPhoto: ({ respuesta_actividad = '' }) => NOT_COMPLIANT.includes(respuesta_actividad),
  // The record sent to the server. The explanation goes under a key that depends on the
  // questionnaire, such as texto_asegura, and texto_respuesta is what the count of failures reads
  // later.
  answer: (item, { respuesta_actividad, comentario_actividad }) => ({
    texto_pregunta: item[question],
    texto_respuesta: respuesta_actividad,
    [sentAs]: item[explains],
    resta_puntos: item.resta_puntos,
    comentario_actividad,
    html_input: 'radio',
  }),
});

export const criticalFactors = audited({
  title: 'Factores críticos',
  table: rendalo_auditoria_factorCritico,
  list: 'FactoresCritico',
  question: 'factor_critico',
  explains: 'asegura',
  sentAs: 'texto_asegura',
});
export const cuestionarioFactorCritico = questionnairePage(criticalFactors);

export const imminentRisks = audited({
  title: 'Riesgos inminentes',
  table: rendalo_auditoria_riesgosInminentes,
  list: 'riesgosInminentes',
  question: 'riesgo_inminente',
  explains: 'detalle_riesgo',
  sentAs: 'texto_detalleRiesgo',
});
export const cuestionarioRiesgoInminente = questionnairePage(imminentRisks);

/** How many finished answers do not comply, and whether they still hold all that was saved. */
const evaluated = async (asked: Questionnaire<Item>, report: number) => {
  // The answers are the JSON text of a finished questionnaire; without it there is nothing to
  // count yet.
  const { answers } = await readQuestionnaire(asked, report);
  if (!answers) return 'Sin terminar';
  const given: { texto_respuesta: string }[] = JSON.parse(answers);
  const failed = given.filter(({ texto_respuesta }) => NOT_COMPLIANT.includes(texto_respuesta)).length;
  // The answers can exist while the questionnaire no longer counts as finished, because something
  // was saved afterwards. The count then still describes the older answers, and the notice is
  // added to say so.
  const changed = !(await finished(asked)(report));
  // Singular only for exactly one: "1 no cumple", but "0 no cumplen" and "2 no cumplen".
  return joined(`${failed} no ${failed === 1 ? 'cumple' : 'cumplen'}`, changed && 'Cambió: falta terminar');
};

/**
 * Each section adds a text with its result to the usual mark, read anew from the report it is
 * given.
 */
export const cuestionarioLista = page(
  'Cuestionarios',
  tour({
    factorCritico: {
      ...section(criticalFactors.title, cuestionarioFactorCritico, mdiShieldCheck, finished(criticalFactors)),
      says: (report) => evaluated(criticalFactors, report),
    },
    riesgosInminentes: {
      ...section(imminentRisks.title, cuestionarioRiesgoInminente, mdiAlertOctagon, finished(imminentRisks)),
      says: (report) => evaluated(imminentRisks, report),
    },
  }),
);
