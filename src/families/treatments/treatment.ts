import { mdiAccount, mdiClipboardCheck, mdiClipboardSearch, mdiSignatureFreehand, mdiSpray } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general, workerName } from '../../kit/data/report';
import {
  atOnce,
  entry,
  type Fields,
  fields,
  inputs,
  longText,
  noted,
  save,
  shown,
  text,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { cards, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { type AnyBlock, type Operation, type Page, page } from '../../kit/page/page';
import { tabs } from '../../kit/page/tabs';
import { evaluation } from '../../kit/report/closing';
import { exists, type Section, section, tour } from '../../kit/report/tour';
import type { Areas, Detail } from './tables';

/*
 * A visit that treats a site: fumigation or sanitation. Both photograph the areas before, during and after the treatment.
 */

const phases = { antes: 'Antes', durante: 'Durante', despues: 'Después' };
type Phase = keyof typeof phases;

/** Where the worker is and who meets whom there, for the general data and the closing. */
export const site = (detail: Detail): AnyBlock[] => [
  fields(detail, { sucursal: shown('Sucursal:', 'sucursal'), direccion: shown('Dirección:', 'direccion') }),
  inputs({ nombreTecnico: shown<never>('Nombre Técnico:', undefined, workerName) }),
  fields(detail, { personaRecibe: shown('Persona que recibe:', 'persona_recibe') }),
];
export const documents = { documentoIngresar: shown('Documentos para ingresar:', 'documento_ingresar') };

export const schedule = fields(cedulas_general, {
  horarioProgramado: shown('Horario programado:', 'horario_programado'),
});

export const general = (...agreed: AnyBlock[]): Page =>
  page('Datos generales', fields(cedulas_general, { cliente: shown('Cliente:', 'nombre_cliente') }), ...agreed);

/** One of the visit's numbered photos, stored as soon as it is taken. */
const single = (
  detail: Detail,
  slot: number,
  label: string,
  column: `foto_${'quimico' | 'equipo' | 'reporte'}`,
  says: string,
) => atOnce(fields(detail, { [`imagenC${slot}`]: photo(label, column) }), { says });

export const preparation = (
  detail: Detail,
  chemicalSaid = 'Foto quimico fue guardada correctamente',
  equipmentSaid = 'Foto equipo fue guardada correctamente',
): AnyBlock[] => [
  single(detail, 1, 'Quimico a utilizar:', 'foto_quimico', chemicalSaid),
  single(detail, 2, 'Equipo a utilizar:', 'foto_equipo', equipmentSaid),
];
export const paperReport = (detail: Detail) =>
  single(detail, 3, 'Reporte en papel:', 'foto_reporte', 'Foto del reporte fue guardada correctamente');

/** The element id of a phase's list of areas, and what is said when one was taken out. */
interface Listed {
  id: string;
  removed?: string;
  /** Whether an area has the time of its photo. Else it is that of its save. */
  timed?: true;
}

/** A phase's page: its description, what is asked in it, and the areas photographed. */
export function phase(
  detail: Detail,
  areas: Areas,
  fase: Phase,
  { timed, ...listed }: Listed,
  ...asked: AnyBlock[]
): Page {
  const area = entry(areas, {
    nombreArea: text('Nombre Área:', 'nombre_area'),
    imagenC: photo('Foto Área:', 'foto_area', { notes: () => ({ fechaFoto: dateTime() }) }),
    fechaFoto: noted('fecha_foto'),
  });
  const saveArea = save(area, {
    requires: ['nombreArea', 'imagenC'],
    sets: () => ({ fase, ...(!timed && { fecha_foto: dateTime() }) }),
  });
  return page(
    phases[fase],
    atOnce(fields(detail, { descripcion: longText('Descripción:', `descripcion_${fase}`) }), {
      says: 'Descripcion guardada correctamente',
    }),
    ...asked,
    ...(fase === 'antes' ? [heading('Realizar recorrido en las áreas a tratar')] : []),
    area,
    button('Guardar área', saveArea),
    heading('Áreas guardadas'),
    list(areas, {
      ...listed,
      where: { fase },
      photo: 'foto_area',
      texts: { Área: 'nombre_area', Fecha: 'fecha_foto' },
    }),
  );
}

/** What the customer looks over and signs; `agreed` and `advice` are what this kind of visit says there. */
export const closing = (
  detail: Detail,
  areas: Areas,
  agreed: AnyBlock[],
  signature: Fields,
  guardarCierre: Operation,
  ...advice: AnyBlock[]
): Page =>
  page(
    'Cierre con Cliente',
    closingPosition,
    tabs({
      Cliente: [
        heading('Datos Generales'),
        ...agreed,
        ...advice,
        atOnce(
          fields(detail, {
            recomendaciones: longText('Recomendaciones adicionales para el cliente', 'recomendaciones'),
          }),
          { says: 'Se guardo la recomendacion' },
        ),
      ],
      Recorrido: Object.entries(phases).map(([fase, title]) =>
        cards(areas, title, {
          id: fase,
          where: { fase },
          photo: 'foto_area',
          texts: { 'Nombre Área:': 'nombre_area', 'Fecha:': 'fecha_foto' },
        }),
      ),
      Cierre: [
        heading('Nombre y firma de quién recibe el servicio'),
        evaluation,
        signature,
        button('Terminar servicio', guardarCierre),
      ],
    }),
  );

export const treatmentTour = (
  title: string,
  areas: Areas,
  pages: Record<'general' | Phase | 'closing', Page>,
  others: Record<string, Section> = {},
): Page =>
  page(
    title,
    tour({
      img1: section('Datos Generales', pages.general, mdiAccount),
      img2: section('Antes', pages.antes, mdiClipboardSearch, exists(areas, { fase: 'antes' })),
      img3: section('Durante', pages.durante, mdiSpray, exists(areas, { fase: 'durante' })),
      img4: section('Después', pages.despues, mdiClipboardCheck, exists(areas, { fase: 'despues' })),
      ...others,
      img6: section('Evaluación y cierre', pages.closing, mdiSignatureFreehand),
    }),
  );
