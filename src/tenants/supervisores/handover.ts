/*
 * Records what one shift leaves for the next: cards, keys, radios, tools, pending work and a
 * photo. One table of inputs, `left`, feeds the form, the labels of the list and the messages for
 * missing fields. Once something has been handed over, the page shows the list above the form.
 */
import { amount, half, longText, shortText, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { onlyIf, page, viewing } from '../../kit/page/page';
import { entries } from '../../kit/report/part';
import { entrega_turno } from './tables';

/**
 * Adding an input here adds it to the form and the list, and also makes it compulsory. The keys
 * are the input ids; the last argument of each is the column.
 */
const left = {
  supervisor_entrega: text('Nombre del supervisor que entrega:', 'nombre_entrega'),
  cards_asign: shortText('(Card) Asignadas:', 'cleaning_asign'),
  cards_dejan: shortText('(Card) Se dejan en:', 'cleaning_dejan'),
  t_rutinas: half(amount('Total de rutinas:', 't_rutinas')),
  tarjetas_acceso: half(amount('No. de tarjetas de acceso que se dejan:', 'no_tarjetas_acces_dejan')),
  radios_asign: shortText('(Radios) asignadas en:', 'radios_asign'),
  radios_dejan: shortText('(Radios) Se dejan en:', 'radios_dejan'),
  cel_cargador: shortText('Celular y cargador:', 'cel_cargador'),
  campo_tablet: shortText('Lugar donde se deja la tablet:', 'c_tablet'),
  herramientas_asign: shortText('(Herramientas) asignadas:', 'herraminetas_asign'),
  herramientas_dejan: shortText('(Herramientas) se dejan en:', 'herramientas_dejan'),
  activi_pendi: longText('Indicar las actividades pendientes:', 'activi_pendi'),
} as const;

/**
 * For `cel_cargador`, the derived label is 'Celular y cargador:', its column is cel_cargador, and
 * its message is 'Celular y cargador: es requerido para este proceso'. The general observations
 * stand outside `left`, so they are listed but not required.
 */
const handover = entries(
  entrega_turno,
  {
    ...left,
    obser_gene: longText('Observaciones generales:', 'obser_gene'),
    imagenC: photo('Fotografía:', 'foto_evi'),
  },
  {
    id: 'tabla_entrega',
    photo: 'foto_evi',
    texts: {
      ...Object.fromEntries(Object.values(left).map(({ label, column }) => [label, column])),
      'Observaciones generales:': 'obser_gene',
    },
    headed: true,
  },
  {
    titled: 'Falta un campo',
    requires: {
      ...Object.fromEntries(
        Object.entries(left).map(([id, { label }]) => [id, `${label} es requerido para este proceso`]),
      ),
      imagenC: 'La fotografía: es requerida para este proceso',
    },
  },
);
export const guardarEntregaTurnoPelmo2 = handover.save;
export const handedOver = handover.done;

/**
 * Names a page value, not a column. It is written on viewing and compared as the text 'true', so
 * the viewing step has to come before the condition that reads it.
 */
const SAVED = 'entregada';
/** Whoever comes back to look at what was left finds it above the inputs for more. */
export const formPELMOE9 = page(
  'Entrega de turno',
  viewing(async (page) => page.show(SAVED, await handedOver(page.report))),
  onlyIf(({ values }) => values[SAVED] === 'true', ...handover.listed),
  ...handover.asked,
);
