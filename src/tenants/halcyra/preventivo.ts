import {
  mdiAccount,
  mdiAlertPlus,
  mdiChip,
  mdiClipboardCheck,
  mdiImageMultiple,
  mdiPipeValve,
  mdiSignatureFreehand,
  mdiSprayBottle,
  mdiWaterPump,
} from '@mdi/js';
import { album } from '../../kit/album';
import { button, heading } from '../../kit/button';
import { type Lack, lacksSection } from '../../kit/checks';
import { dateTime } from '../../kit/dates';
import { say } from '../../kit/dialogs';
import { fields, fieldsWhere, type Input, longText, oneOf, save, savedEach, when } from '../../kit/fields';
import { type AnyBlock, type Operation, onlyIf, type Page, page, viewing } from '../../kit/page';
import { photo } from '../../kit/photo';
import type { ReportType } from '../../kit/report';
import { go } from '../../kit/router';
import { hasRows } from '../../kit/rows';
import { every, exists, section, tour } from '../../kit/tour';
import { records } from '../../kit/upload';
import { cierreHalcyra2 } from './closing';
import { type FamilyName, familyIn, formHalcyra6, hasEquipment } from './equipment';
import { formHalcyra9, hasPhotos, leaving, MARK, single } from './evidence';
import { datosgeneralesHalcyra1, generalKnown } from './general';
import { inspection } from './inspection';
import { levantarTicketVisita } from './problems';
import {
  check_limpieza,
  check_revision,
  checklist_halcyra,
  datos_equipos_halcyra,
  datos_generales_halcyra,
  evidencias_halcyra,
  fotografias_tickets_halcyra,
  fotos_halcyra,
  reposicion_halcyra,
  tickets_halcyra,
} from './tables';
import { fnValidaInformacionTicketHalcyra, RAISED, ticketSection } from './tickets';
import { columns, equipment, evidence, tickets, upload } from './upload';

/** What the photos of a phase show, by their slot. */
type Slots = Record<number, string>;

/** Any number of photos for a slot; the first slot of a page has no number. */
const slot = (fase: number, apartado: number, label: string): AnyBlock =>
  album(fotos_halcyra, {
    id: `fotos_${apartado}`,
    label,
    photo: 'foto',
    taken: 'fecha',
    of: { fase, apartado },
    slot: apartado === 1 ? '' : apartado,
  });
const albums = (fase: number, slots: Slots): AnyBlock[] =>
  Object.entries(slots).map(([apartado, label]) => slot(fase, Number(apartado), label));

/** Every slot wants a photo. */
function lacksSlots(fase: number, slots: Slots): Lack {
  const names = Object.values(slots);
  const all = [names.slice(0, -1).join(', '), names.at(-1)].filter(Boolean).join(' y/o ');
  return lacksSection(
    every(...Object.keys(slots).map((apartado) => exists(fotos_halcyra, { fase, apartado: Number(apartado) }))),
    `Aun no agregas evidencias en el apartado de: ${all}. ¿Estas seguro que deseas regresar?`,
  );
}

// What a check found

const yesOrNo = <C extends string>(label: string, column: C): Input<C> =>
  oneOf(label, column, { [`${column}_1`]: ['Sí', 'Si'], [`${column}_2`]: ['No', 'No'] });
const findings = {
  fallos: yesOrNo('¿Se encontraron fallos?', 'fallos'),
  comentarios: longText('Comentarios:', 'comentarios'),
  componente: yesOrNo('¿Se requiere cambiar algún componente?', 'componente'),
  piezas: when(({ componente }) => componente === 'Si', longText('Piezas que se requieren:', 'piezas')),
};

// Cleaning

/** The label is kept before the text. */
const observed: Input<'comentario'> = {
  ...longText('Observación:', 'comentario'),
  empty: `Foto de la observación${MARK}`,
  draw(id, page) {
    const marked = (text: string) => observed.empty + text;
    return longText('Observación:').draw(id, {
      ...page,
      values: { [id]: (page.values[id] ?? '').split(MARK).slice(1).join(MARK) },
      type: (id, text) => page.type(id, marked(text)),
      enter: (id, text) => page.enter(id, marked(text)),
    });
  },
};
const observation = fieldsWhere(
  evidencias_halcyra,
  { page: 6 },
  { imagenC5: photo('Foto de la observación', 'foto'), observaciones: observed },
);
export const guardarChecklistHalcyra = save(observation, {
  requires: { imagenC5: 'La fotografía es requerida para poder guardar' },
  sets: () => ({ fecha: dateTime() }),
  says: 'Foto guardada correctamente',
});

const cleaning = (photos: AnyBlock[], lacks: Lack): Page => ({
  ...page(
    'Limpieza',
    single(2, 6, 'Foto antes del servicio'),
    ...photos,
    heading('Resultado'),
    savedEach(fields(check_limpieza, findings)),
    observation,
    button('Guardar observación', guardarChecklistHalcyra),
    single(7, 7, 'Foto después del servicio'),
  ),
  back: leaving(lacks),
});

/** What is cleaned of a unit follows from its family. */
const CLEANED = 4;
const cleaned: Slots = {
  1: 'Limpieza del equipo por fuera',
  2: 'Limpieza del equipo por dentro',
  3: 'Limpieza de filtros',
};
const partsOf: Record<FamilyName, number[]> = { leveller: [1], dosing: [1, 2, 3], manual: [1, 2] };
export const formHalcyra13 = cleaning(
  [
    viewing(async (page) => page.show('clave', await familyIn(page.report))),
    ...Object.entries(cleaned).map(([part, label]) =>
      onlyIf(
        ({ values }) => partsOf[values.clave as FamilyName]?.includes(Number(part)) ?? true,
        slot(CLEANED, Number(part), label),
      ),
    ),
  ],
  async (report) => {
    const family = await familyIn(report);
    const parts = Object.entries(cleaned).filter(([part]) => !family || partsOf[family].includes(Number(part)));
    return lacksSlots(CLEANED, Object.fromEntries(parts))(report);
  },
);

/** Units of no known family have filters and hoses. */
const others: Slots = { 2: 'Limpieza de filtros', 4: 'Limpieza Interna de mangueras' };
export const formHalcyra2 = cleaning(albums(1, others), lacksSlots(1, others));
export const formRevisionHalcyra: Operation = async ({ report }) =>
  go((await familyIn(report)) ? formHalcyra13 : formHalcyra2);

// Reviews

const dispensing: Slots = { 1: 'Revisión de sistema de dispensación', 2: "Revisión de LED's" };
export const formHalcyra3 = {
  ...page(
    'Sistema de dispensación',
    ...albums(2, dispensing),
    single(4, 3, 'Foto de la fuente de poder'),
    single(5, 4, 'Foto de la prueba de dosificación'),
    heading('Resultado'),
    savedEach(
      fields(check_revision, {
        fuente: yesOrNo('¿Funciona la fuente de poder?', 'fuente'),
        ...findings,
        comentarios: when(({ fallos }) => fallos === 'Si', findings.comentarios),
      }),
    ),
  ),
  back: leaving(lacksSlots(2, dispensing)),
};

const trap: Slots = {
  1: 'Foto de la trampa de grasa abierta',
  2: 'Foto de la salida de la trampa de grasa',
  3: 'Punto de muestreo',
};
export const formHalcyra8 = {
  ...page(
    'Trampa de grasa',
    ...albums(3, trap),
    savedEach(fields(check_revision, { observaciones: longText('Observaciones:', 'observaciones') })),
  ),
  back: leaving(lacksSlots(3, trap)),
};

// Inspection

const PANEL = 2;
export const checklist_inspeccion_halcyra = page(
  'Checklist',
  ...albums(PANEL, {
    1: 'Fotografía del panel de control por dentro',
    2: 'Fotografía del panel de control después de la inspección',
  }),
  heading('Inspección'),
  inspection,
);

/** Nothing is closed without a look into the control panel. */
export const fnValidaFotografia: Operation = async (page) => {
  const inside = await hasRows(fotos_halcyra, page.report, { fase: PANEL, apartado: 1 });
  const missing = "debes tomar la fotografía del panel de control por dentro, en el modulo 'Checklist'";
  return inside ? fnValidaInformacionTicketHalcyra(cierreHalcyra2)(page) : say('warning', missing, 'Alto');
};

export const recorridoHalcyra2 = page(
  'Preventivo',
  tour({
    img1: section('Datos generales', datosgeneralesHalcyra1, mdiAccount, generalKnown),
    img2: section('Datos del equipo', formHalcyra6, mdiWaterPump, hasEquipment),
    img3: section(
      'Checklist',
      checklist_inspeccion_halcyra,
      mdiClipboardCheck,
      every(exists(fotos_halcyra, { fase: PANEL }), exists(checklist_halcyra)),
    ),
    img4: section('Limpieza', formRevisionHalcyra, mdiSprayBottle, hasPhotos(2, 7)),
    img6: section('Sistema de dispensación', formHalcyra3, mdiChip, hasPhotos(4, 5)),
    img7: section('Trampa de grasa', formHalcyra8, mdiPipeValve, exists(fotos_halcyra, { fase: 3 })),
    img9: section('Otras evidencias', formHalcyra9, mdiImageMultiple, hasPhotos(1)),
    img5: ticketSection,
    img8: section('Levantar ticket', levantarTicketVisita, mdiAlertPlus, exists(tickets_halcyra, { seccion: RAISED })),
    img10: section('Cierre', fnValidaFotografia, mdiSignatureFreehand),
  }),
);

export const preventivo: ReportType = {
  type: 'Preventivo',
  title: 'Preventivo',
  named: ['orden_servicio', 'local'],
  tables: [
    datos_generales_halcyra,
    datos_equipos_halcyra,
    reposicion_halcyra,
    evidencias_halcyra,
    fotos_halcyra,
    check_limpieza,
    check_revision,
    checklist_halcyra,
    tickets_halcyra,
    fotografias_tickets_halcyra,
  ],
  tour: recorridoHalcyra2,
  upload: upload('Preventivo', {
    ...equipment,
    ...evidence,
    fotos_halcyra: records(fotos_halcyra),
    check_limpieza: records(check_limpieza),
    check_revision: records(check_revision),
    ...tickets,
    checklist_halcyra: columns(checklist_halcyra, 'fase', 'pregunta', 'id', 'valor', 'tipo'),
  }),
};
