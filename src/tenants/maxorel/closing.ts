import { answers } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { fields, saveAll, text, trimmed } from '../../kit/fields';
import { cards } from '../../kit/list';
import { type AnyBlock, type Page, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { signaturePlace } from '../../kit/place';
import { cedulas_general } from '../../kit/report';
import { replace } from '../../kit/router';
import { signature } from '../../kit/signature';
import { tabs } from '../../kit/tabs';
import { delivery } from './delivery';
import { yamevoyserv2 } from './exit';
import { general } from './general';
import { survey } from './survey';
import { fotos_diagnostico, fotos_posteriores, papeleta, refacciones, visita_maxorel } from './tables';

const priorities: Record<string, string> = { 1: 'A: Seguridad', 2: 'B: Funcionalidad', 3: 'C: Programa' };
const part = { 'Número de parte:': 'numero_parte', 'Descripción:': 'descripcion' } as const;

/** The parts that are needed, of the whole visit or of one of its machines. */
export const slipCards = (title: string, id_equipo?: number) =>
  cards(papeleta, title, {
    id: `cotiza${id_equipo ?? ''}`,
    where: id_equipo ? { id_equipo } : {},
    photo: 'foto_papeleta',
    texts: { ...part, 'Prioridad:': 'prioridad', 'Cantidad:': 'cantidad' },
    words: { prioridad: (code) => priorities[code] ?? '' },
  });

/** What was done at one machine, in photos and words. */
const work = [
  cards(fotos_diagnostico, 'Diagnóstico', { id: 'diagnostico', photo: 'foto', texts: { 'Fecha:': 'fecha' } }),
  cards(fotos_posteriores, 'Después del servicio', {
    id: 'posteriores',
    photo: 'foto',
    texts: { 'Fecha:': 'fecha_registro' },
  }),
  answers('Entrega de servicio', delivery),
  slipCards('Papeleta'),
  cards(refacciones, 'Refacciones instaladas', {
    id: 'refacciones_cierre',
    photo: 'foto_refa',
    texts: { ...part, 'Cantidad:': 'parte' },
  }),
];

const signer = fields(cedulas_general, { NombreFirma: text('Nombre de quién recibió el servicio:', 'nombre_evalua') });
const role = trimmed(
  fields(visita_maxorel, {
    puesto: text('Puesto:', 'puesto'),
    numero_socio: text('Número de socio:', 'numero_socio'),
    imagenC1: photo('Sello del cliente (opcional):', 'foto_sello'),
    signate: signature('Firma del cliente:', 'firma_cliente'),
  }),
);
const MISSING = 'El campo de nombre y firma son obligatorios';
export const guardarReporteGeneralServ = saveAll([role, signer], {
  requires: { NombreFirma: MISSING, signate: MISSING },
  sets: () => ({ fecha_cliente: dateTime() }),
  says: 'Guardado correctamente',
  next: () => replace(yamevoyserv2),
});

/** What the customer looks over and signs; `work` is what was done. */
export const closing = (work: AnyBlock[]): Page =>
  page(
    'Cierre con Cliente',
    tabs({
      Visita: [answers('Datos generales', general)],
      Trabajo: work,
      Cierre: [
        heading('Encuesta de satisfacción'),
        survey,
        heading('Nombre y firma de quién recibe el servicio'),
        signer,
        role,
        signaturePlace,
        button('Terminar servicio', guardarReporteGeneralServ),
      ],
    }),
  );

export const cierreMaxorel1 = closing(work);
