/*
 * Builds the pages of the phased checklists and sorts them by kind of machine, for a tour to show
 * as sections. A page gets its title, checklist and way onward from its phase number. Phases 12,
 * 13 and 21 ask more, and where those answers are stored is settled when the page is open, by
 * whether a machine is in hand. `sectionsOf` then turns the pages of one kind into numbered
 * sections.
 */
import { atOnce, fields, type Inputs, longText, oneOf, tick } from '../../kit/entries/fields';
import { link } from '../../kit/page/button';
import { type AnyBlock, fitting, group, type Page, page } from '../../kit/page/page';
import { headed, onwardBy, type Section } from '../../kit/report/tour';
import { checklist, goOn, phaseSection, titleOf } from './checklist';
import { inHand } from './counted';
import { datos_eq, visita_maxorel } from './tables';
import { servHistoricoLava } from './washes';

/** The page of a phase. Whatever the visit, it works on the machine in hand. */
const phase = (fase: number, table: string, ...more: AnyBlock[]): Page => {
  // The checklist and the page's tools share this one operation, so both go on from the same
  // phase.
  const next = goOn(fase);
  return { ...page(titleOf(String(fase)), checklist(fase, table, next, ...more)), tools: onwardBy(next) };
};

/** What is asked besides: stored in the machine's own row, or in the visit's where there is but one machine. */
const besides = (ofMachine: Inputs<typeof datos_eq>, ...inVisit: AnyBlock[]): AnyBlock => {
  // Both forms are built once, when the phase is defined; the open page only picks between them.
  const among = atOnce(fields(datos_eq, ofMachine, inHand));
  const alone = group(...inVisit);
  return fitting(({ machine }) => (machine ? among : alone));
};
/** Ticks that belong together: a visit stores them all as soon as one is touched. */
const together = (ticks: Inputs<typeof visita_maxorel>) => atOnce(fields(visita_maxorel, ticks), {});

/**
 * The id also names the options: `filtro` gives `filtro-1`, which stores 1, and `filtro-2`, which
 * stores 0. The type parameter keeps the column's literal name, so that it can be matched to a
 * table.
 */
const yesNo = <C extends string>(id: string, label: string, column: C) =>
  oneOf(label, column, { [`${id}-1`]: ['Sí', 1], [`${id}-2`]: ['No', 0] });

/**
 * The number given here must equal the page's key in `checklists`, since the section is made from
 * the key and the page from this number. The number in the name is another: `formServ2` is phase 1
 * and `formServ12` is phase 7.
 */
export const formServ2 = phase(1, 'tabla_suministros');
export const formServ3 = phase(2, 'tabla_calentamiento');
export const formServ4 = phase(3, 'tabla_electricos');
export const formServ5 = phase(4, 'tabla_sensores');
export const formServ6 = phase(5, 'tabla_microondas');
export const formServ7 = phase(6, 'tabla_gabinete');

export const formServ12 = phase(7, 'tabla_suministros');
export const formServ13 = phase(8, 'tabla-refri');
export const formServ14 = phase(9, 'tabla_control');
export const formServ15 = phase(10, 'tabla_partes');
export const formServ17 = phase(11, 'tabla_gabinete');

const filter = { filtro: yesNo('filtro', '¿Tiene filtro de agua?', 'filtro') } as const;
/**
 * Only the wording is shared: the answer goes to `extraccion` in a machine's row, but to
 * `extracion` in the visit's.
 */
const extraction = '¿Tiene campana de extracción?';
const parts = {
  transformadores_rational: tick('Se revisaron los transformadores', 'transformadores_rational'),
  fusibles_rational: tick('Se revisaron los fusibles', 'fusibles_rational'),
} as const;
const gas = {
  '21-G20-check': tick('Gas G20 (natural)', 'gas_20'),
  '21-G30-check': tick('Gas G30 (LP)', 'gas_30'),
} as const;
const remark = {
  observacion_rational: longText('Observaciones del horno:', 'observacion_rational'),
} as const;

export const formServ21 = phase(
  12,
  'tabla_diagnostico',
  besides(
    { ...filter, extraccion: yesNo('extraccion', extraction, 'extraccion') },
    atOnce(fields(visita_maxorel, { ...filter, extraccion: yesNo('extraccion', extraction, 'extracion') })),
  ),
);
export const formServ22 = phase(13, 'tabla_diagnostico1', besides(parts, together(parts)));
export const formServ23 = phase(14, 'tabla_diagnostico2');
export const formServ24 = phase(15, 'tabla_diagnostico3');
export const formServ25 = phase(16, 'tabla_diagnostico4');
export const formServ26 = phase(17, 'tabla_diagnostico5');
export const formServ27 = phase(18, 'tabla_diagnostico6');
export const formServ28 = phase(19, 'tabla_diagnostico7', link('Historial de lavados', servHistoricoLava));
export const formServ29 = phase(20, 'tabla_diagnostico8');
/**
 * In the visit's row the remark stands outside `together`, so the ticks for gas are stored as a
 * set without it.
 */
export const formServ30 = phase(
  21,
  'tabla_diagnostico9',
  besides({ ...gas, ...remark }, together(gas), atOnce(fields(visita_maxorel, remark))),
);

/** The checklists by the kind of machine, as `type_equipo` names it: the pages of their phases. */
export const checklists = {
  Caliente: { 1: formServ2, 2: formServ3, 3: formServ4, 4: formServ5, 5: formServ6, 6: formServ7 },
  Frio: { 7: formServ12, 8: formServ13, 9: formServ14, 10: formServ15, 11: formServ17 },
  Rational: {
    12: formServ21,
    13: formServ22,
    14: formServ23,
    15: formServ24,
    16: formServ25,
    17: formServ26,
    18: formServ27,
    19: formServ28,
    20: formServ29,
    21: formServ30,
  },
} satisfies Record<string, Checklist>;

/**
 * Pages by phase number. Whole-number keys are listed in ascending order however they are written,
 * which `sectionsOf` relies on: phases 7 to 11 become `img3` to `img7`.
 */
export type Checklist = Record<number, Page>;

/** The sections of a checklist in its machine's tour, the first one after two others. */
export const sectionsOf = (checklist: Checklist): Record<string, Section> =>
  headed(
    'Revisión del equipo',
    Object.fromEntries(
      Object.entries(checklist).map(([fase, page], index) => [`img${index + 3}`, phaseSection(Number(fase), page)]),
    ),
  );
