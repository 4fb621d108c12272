/*
 * Builds the page on which a customer looks over a visit and signs for it. `closing` lays out
 * three tabs: the general data, the blocks of work handed in by the caller, and the survey with
 * name and signature. `repaired` prepares such blocks for a repair, and `partsOf` adds the parts
 * of the machines that `machinesOf` reports, so what counts of a machine is settled there and not
 * here. Signing saves the fields of `role` and `receiver` in one go and then opens `yamevoyserv2`.
 */
import { dateTime } from '../../kit/data/dates';
import { code, fields, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { signaturePlace } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { answers } from '../../kit/lists/answers';
import { cards } from '../../kit/lists/list';
import { button, heading, lines } from '../../kit/page/button';
import { type AnyBlock, fitting, group, type Page, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { tabs } from '../../kit/page/tabs';
import { receiver } from '../../kit/report/closing';
import { machinesOf } from './counted';
import { delivery } from './delivery';
import { yamevoyserv2 } from './exit';
import { general } from './general';
import { survey } from './survey';
import { fotos_diagnostico, fotos_posteriores, papeleta, refacciones, visita_maxorel } from './tables';

/**
 * Keyed by the code that a slip's line keeps in `prioridad`: 2 is shown as 'B: Funcionalidad', and
 * a code without an entry as an empty text.
 */
const priorities: Record<string, string> = { 1: 'A: Seguridad', 2: 'B: Funcionalidad', 3: 'C: Programa' };
const part = { 'Número de parte:': 'numero_parte', 'Descripción:': 'descripcion' } as const;

/** The parts that a machine needs, as its customer looks them over. */
const neededCards = (title: string, id_equipo: number): AnyBlock =>
  cards(papeleta, title, {
    id: id_equipo ? `cotiza${id_equipo}` : 'cotiza',
    where: { id_equipo },
    photo: 'foto_papeleta',
    texts: { ...part, 'Prioridad:': 'prioridad', 'Cantidad:': 'cantidad' },
    words: { prioridad: (code) => priorities[code] ?? '' },
  });

/**
 * The parts that were installed in a machine. A visit to one machine has the key 0 and keeps the
 * plain id 'refacciones_cierre'; key 7 gives 'refacciones_cierre7', so that the lists of several
 * machines on one page stay apart.
 */
const fittedCards = (title: string, id_equipo: number): AnyBlock =>
  cards(refacciones, title, {
    id: id_equipo ? `refacciones_cierre${id_equipo}` : 'refacciones_cierre',
    where: { id_equipo },
    photo: 'foto_refa',
    texts: { ...part, 'Parte:': 'parte' },
  });

/** That a slip is still to be completed: what it lists so far may change. */
const announced = (title: string): AnyBlock =>
  group(heading(title), lines('Pendiente: se completa después de la visita.'));

/** The parts of a visit, machine by machine; `pending` is how a slip is shown that is completed later. */
export const partsOf = (pending: typeof neededCards = announced): AnyBlock =>
  fitting(async ({ report }) => {
    const machines = await machinesOf(report);
    // A machine adds up to two blocks, and none if it has neither slip nor installed parts. Where
    // `slip` is 'pending', `pending` decides: by default a notice stands in for the list, while
    // `repaired` hands in `neededCards` and so lists the lines all the same. The empty name of a
    // lone machine leaves the titles bare.
    const shown = machines.flatMap(({ id, name, slip, fitted }) => {
      const titled = (title: string) => (name ? `${title}: ${name}` : title);
      return [
        ...(slip ? [(slip === 'pending' ? pending : neededCards)(titled('Papeleta'), id)] : []),
        ...(fitted ? [fittedCards(titled('Refacciones instaladas'), id)] : []),
      ];
    });
    return group(...shown);
  });

/** What was repaired, in photos and words. */
export const repaired = (...photos: AnyBlock[]): AnyBlock[] => [
  ...photos,
  answers('Entrega de servicio', delivery),
  partsOf(neededCards),
];

/**
 * The id `signate` is also a key of `Signing.missing`, by which `closing` requires the signature;
 * the two have to be renamed together.
 */
const role = fields(visita_maxorel, {
  puesto: text('Puesto:', 'puesto'),
  numero_socio: code('Número de socio:', 'numero_socio'),
  imagenC1: photo('Sello del cliente (opcional):', 'foto_sello'),
  signate: signature('Firma del cliente:', 'firma_cliente'),
});
const MISSING = 'El campo de nombre y firma son obligatorios';

/**
 * What may differ between closings. Whatever is left out falls back to the default in the
 * parameters of `closing`.
 */
interface Signing {
  missing?: { NombreFirma: string; signate: string };
  /** How the moment is written. */
  dated?: typeof dateTime;
  place?: AnyBlock;
}

/** What the customer looks over and signs; `work` is what was done. */
export function closing(
  work: AnyBlock[],
  { missing = { NombreFirma: MISSING, signate: MISSING }, dated = dateTime, place = signaturePlace }: Signing = {},
): Page {
  // Both sets are drawn as separate blocks below, but one button saves them. A further set of
  // fields on the page has to join this list, or 'Terminar servicio' passes it by.
  const sign = save([role, receiver], {
    requires: missing,
    // A function, because `closing` runs while the module loads: a date worked out there would be
    // the moment of loading, not that of the signature.
    sets: () => ({ fecha_cliente: dated() }),
    says: 'Guardado correctamente',
    next: () => replace(yamevoyserv2),
  });
  return page(
    'Cierre con Cliente',
    tabs({
      Visita: [answers('Datos generales', general)],
      Trabajo: work,
      Cierre: [
        heading('Encuesta de satisfacción'),
        survey,
        heading('Nombre y firma de quién recibe el servicio'),
        receiver,
        role,
        place,
        button('Terminar servicio', sign),
      ],
    }),
  );
}

/**
 * The two photo tables keep their dates in differently named columns, `fecha` and
 * `fecha_registro`, hence the separate `texts`.
 */
export const cierreMaxorel1 = closing(
  repaired(
    cards(fotos_diagnostico, 'Diagnóstico', { id: 'diagnostico', photo: 'foto', texts: { 'Fecha:': 'fecha' } }),
    cards(fotos_posteriores, 'Después del servicio', {
      id: 'posteriores',
      photo: 'foto',
      texts: { 'Fecha:': 'fecha_registro' },
    }),
  ),
);
