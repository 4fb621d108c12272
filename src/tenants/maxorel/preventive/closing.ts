/*
 * Makes the closing pages of preventive visits, which show the photos from before and after, the
 * work done and the parts. With several machines both sets of photos come from
 * `fotos_diagnostico`, told apart by `tipo`; with one machine the later ones come from
 * `fotos_posteriores`, whose date is in another column.
 */
import { platformDateTime } from '../../../kit/data/dates';
import { fields, longText } from '../../../kit/entries/fields';
import { signaturePlaceIfAny } from '../../../kit/inputs/place';
import { answers } from '../../../kit/lists/answers';
import { cards } from '../../../kit/lists/list';
import { closing, partsOf } from '../closing';
import { BEFORE } from '../found';
import { fotos_diagnostico, fotos_posteriores, visita_maxorel } from '../tables';
import { AFTER, work } from './general-report';

const PREVIOUS = 'Evidencias previas al mantenimiento';
const LATER = 'Evidencias posteriores al mantenimiento';
const WORK = 'Trabajo realizado:';

/**
 * The element id defaults to `tipo`, so the two lists on one page get different ids without being
 * given any.
 */
export const photos = (title: string, tipo: string, id = tipo) =>
  cards(fotos_diagnostico, title, { id, where: { tipo }, photo: 'foto', texts: { 'Fecha:': 'fecha' } });

/** Of a visit to several machines. */
export const cierrePreventivoQvx = closing(
  [photos(PREVIOUS, BEFORE), photos(LATER, AFTER), answers(WORK, work), partsOf()],
  {
    missing: { NombreFirma: 'Ingresa el nombre de quien recibe', signate: 'Ingresa la firma' },
    dated: platformDateTime,
    place: signaturePlaceIfAny,
  },
);

/** Of a visit to one machine. */
export const cierrePMPGLM1EquipoCaliente = closing([
  photos(PREVIOUS, BEFORE),
  cards(fotos_posteriores, LATER, { id: 'posteriores', photo: 'foto', texts: { 'Fecha:': 'fecha_registro' } }),
  answers(WORK, fields(visita_maxorel, { trabajo: longText('¿Qué trabajo se realizó?', 'trabajo_realizado') })),
  partsOf(),
]);
