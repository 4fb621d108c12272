import { figures } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { date, time } from '../../kit/dates';
import { ask, say } from '../../kit/dialogs';
import { inputs } from '../../kit/fields';
import { type Block, fitting, group, type OpenPage, type Operation, opening, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { arrivalPosition } from '../../kit/place';
import { refreshed } from '../../kit/refreshes';
import { go, goHome } from '../../kit/router';
import { addRow, storeRow } from '../../kit/rows';
import type { NewRow } from '../../kit/table';
import { db, transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { progress, today } from './hours';
import { visitStart } from './start';
import { control } from './tables';

// What is recorded of a day

type Point = 'oficina' | 'arranque' | 'cierre';

/** Where and when a driver reaches a point of their day, or a word to say what is missing. */
function reached(
  point: Point,
  { values: { imagenC, geolocation = '' } }: OpenPage,
): NewRow<typeof control> | undefined {
  if (!imagenC) {
    say('warning', 'La fotografía es requerida para este proceso', 'Falta un campo');
    return;
  }
  return { [`hora_${point}`]: time(), [`geolocalizacion_${point}`]: geolocation, [`foto_${point}`]: imagenC };
}

export const llegadaOfiQuenmors2: Operation = async (page) => {
  const arrival = reached('oficina', page);
  if (!arrival) return;
  const estatus = (await today()).length ? progress.backAtOffice : progress.atOffice;
  await addRow(db, control, 0, { ...arrival, fecha: date(), estatus });
  await goHome();
};

/** Start and close belong to the whole day. After midnight there is no row of the day yet: it comes into being. */
const recordsDay =
  (point: Point, estatus: number): Operation =>
  async (page) => {
    const recorded = reached(point, page);
    if (!recorded) return;
    await transaction((tx) => storeRow(tx, control, 0, { ...recorded, estatus }, { fecha: date() }));
    await goHome();
  };
export const ArranqueQuenmors2 = recordsDay('arranque', progress.started);
export const cierreRutasQuenmors2 = recordsDay('cierre', progress.closed);

// What the day allows next

/** The point that the driver wants to record though the day would allow visits: an input of the page like any other. */
const WANTED = 'ubicacion';
const want = (page: OpenPage, point: Point) => {
  page.enter(WANTED, point);
  page.enter('imagenC', '');
  return page.reload();
};

export const regreso_A_Ofi: Operation = (page) => want(page, 'oficina');
export const cierreRutaQuenmors2: Operation = async (page) =>
  (await ask('¿Estas seguro de querer cerrar tu ruta?')) && want(page, 'cierre');

const recording = (title: string, text: string, record: Operation) =>
  group(heading(title), inputs({ imagenC: photo('Fotografía:') }), button(text, record));

const steps: Record<Point, Block> = {
  oficina: recording('Llegada a la oficina', 'Registrar llegada', llegadaOfiQuenmors2),
  arranque: recording('Arranque de ruta', 'Registrar arranque', ArranqueQuenmors2),
  cierre: recording('Cierre de la ruta', 'Registrar cierre', cierreRutasQuenmors2),
};
const visits = group(
  visitStart,
  heading('Tu ruta'),
  button('Regresar a la oficina', regreso_A_Ofi, 'secondary'),
  button('Cerrar ruta', cierreRutaQuenmors2, 'secondary'),
);

const next = fitting(async ({ values }) => {
  const wanted = steps[values[WANTED] as Point];
  if (wanted) return wanted;
  const day = await today();
  if (day.some(({ hora_arranque }) => hora_arranque)) return visits;
  return day.some(({ hora_oficina }) => hora_oficina) ? steps.arranque : steps.oficina;
});

const hours: Block<Awaited<ReturnType<typeof today>>> = {
  load: today,
  draw: (_, days) => {
    const last = (hour: 'hora_oficina' | 'hora_arranque' | 'hora_cierre') =>
      days.findLast((day) => day[hour])?.[hour] ?? '—';
    return figures([
      ['Oficina', last('hora_oficina')],
      ['Arranque', last('hora_arranque')],
      ['Cierre', last('hora_cierre')],
    ]);
  },
};

export const yallegueQuenmors2 = page(
  'Mi día',
  opening((page) => {
    page.show(WANTED, store.read(WANTED));
    store.forget(WANTED);
  }),
  refreshed,
  arrivalPosition,
  hours,
  next,
);

// The way there from the programme

const opensAt =
  (point: Point): Operation =>
  () => {
    store.write({ [WANTED]: point });
    return go(yallegueQuenmors2);
  };
export const oficinaquenmors2 = opensAt('arranque');
export const cierrequenmors2 = opensAt('cierre');
