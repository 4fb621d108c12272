import { button } from '../../kit/button';
import { amount, entry, type Inputs, longText, text } from '../../kit/fields';
import { beside, onlyIf, page, viewing } from '../../kit/page';
import { entries } from '../../kit/part';
import { photo } from '../../kit/photo';
import { entrega_turno } from './tables';

const who = { supervisor_entrega: text('Nombre del supervisor que entrega:', 'nombre_entrega') } as const;
/** What a shift was given and where it leaves that, side by side. */
const things = [
  {
    cards_asign: text('(Card) Asignadas:', 'cleaning_asign'),
    cards_dejan: text('(Card) Se dejan en:', 'cleaning_dejan'),
  },
  {
    t_rutinas: amount('Total de rutinas:', 't_rutinas'),
    tarjetas_acceso: amount('No. de tarjetas de acceso que se dejan:', 'no_tarjetas_acces_dejan'),
  },
  {
    radios_asign: text('(Radios) asignadas en:', 'radios_asign'),
    radios_dejan: text('(Radios) Se dejan en:', 'radios_dejan'),
  },
  {
    cel_cargador: text('Celular y cargador:', 'cel_cargador'),
    campo_tablet: text('Lugar donde se deja la tablet:', 'c_tablet'),
  },
  {
    herramientas_asign: text('(Herramientas) asignadas:', 'herraminetas_asign'),
    herramientas_dejan: text('(Herramientas) se dejan en:', 'herramientas_dejan'),
  },
] as const;
const pending = { activi_pendi: longText('Indicar las actividades pendientes:', 'activi_pendi') } as const;
const seen = {
  obser_gene: longText('Observaciones generales:', 'obser_gene'),
  imagenC: photo('Fotografía:', 'foto_evi'),
} as const;
const left: Inputs<typeof entrega_turno> = Object.assign({}, who, ...things, pending);

const handover = entries(
  entrega_turno,
  { ...left, ...seen },
  {
    id: 'tabla_entrega',
    photo: 'foto_evi',
    texts: {
      ...Object.fromEntries(Object.values(left).map(({ label, column }) => [label, column])),
      'Observaciones generales:': 'obser_gene',
    },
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

const SAVED = 'entregada';
/** Whoever comes back to look at what was left finds it above the inputs for more. */
export const formPELMOE9 = page(
  'Entrega de turno',
  viewing(async (page) => page.show(SAVED, await handedOver(page.report))),
  onlyIf(({ values }) => values[SAVED] === 'true', ...handover.listed),
  entry(entrega_turno, who),
  ...things.map((thing) => beside(entry<typeof entrega_turno, Inputs<typeof entrega_turno>>(entrega_turno, thing))),
  entry(entrega_turno, { ...pending, ...seen }),
  button('Guardar datos', guardarEntregaTurnoPelmo2),
);
