import { date, time, written } from '../../kit/data/dates';
import { storeRow } from '../../kit/data/rows';
import { entry, inputs, noted, save } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, placeAtTheDoor } from '../../kit/inputs/place';
import { figures } from '../../kit/lists/answers';
import { button, heading, tapTime } from '../../kit/page/button';
import { ask } from '../../kit/page/dialogs';
import { type Block, fitting, group, type OpenPage, type Operation, opening, page, viewing } from '../../kit/page/page';
import { go, goHome } from '../../kit/page/router';
import { refreshed } from '../../kit/report/refreshes';
import { hourOf, progress, routeDay, today } from './hours';
import { visitStart } from './start';
import { control } from './tables';

// What is recorded of a day

type Point = 'oficina' | 'arranque' | 'cierre';

const arriving = (point: Point) => entry(control, { imagenC: photo('Fotografía:', `foto_${point}`) });
/** These belong to the whole day: each time that the driver came to the office that day has them. */
const ofDay = (point: Point, day: typeof routeDay): ReturnType<typeof arriving> => ({
  ...arriving(point),
  write: async (tx, report, row) => storeRow(tx, control, report, row, { fecha: (await day(tx)) ?? date() }),
});
const forms = {
  oficina: arriving('oficina'),
  arranque: ofDay('arranque', async () => date()),
  cierre: ofDay('cierre', routeDay),
};

/** Records where and when a driver reaches a point of their day. */
const record = (point: Point, standing: (page: OpenPage) => number): Operation => {
  const guardar = save(forms[point], {
    requires: 'all',
    missing: 'La fotografía es requerida para este proceso',
    titled: 'Falta un campo',
    // The driver may be quicker than the phone, which still looks for its place.
    confirms: async (page) => {
      await placeAtTheDoor(page);
      return true;
    },
    sets: (page) => ({
      ...(point === 'oficina' && { fecha: tapTime(date) }),
      [`hora_${point}`]: tapTime(time),
      [`geolocalizacion_${point}`]: page.values.geolocation ?? '',
      estatus: standing(page),
    }),
    says: '',
    next: goHome,
  });
  // To the page it is an arrival, and no save: a photo that was not recorded goes with the page, and with the day.
  return (page) => guardar(page);
};
export const llegadaOfiQuenmors2 = record('oficina', ({ values }) =>
  values.paso === 'oficina' ? progress.backAtOffice : progress.atOffice,
);
export const ArranqueQuenmors2 = record('arranque', () => progress.started);
export const cierreRutasQuenmors2 = record('cierre', () => progress.closed);

// What the day allows next

/** The point that the driver wants to record though the day would allow something else. */
const wanted = inputs({ paso: noted('') });
const want = (page: OpenPage, point: Point) => {
  page.enter('paso', point);
  return page.reload();
};

export const regreso_A_Ofi: Operation = (page) => want(page, 'oficina');
export const cierreRutaQuenmors2: Operation = async (page) =>
  (await ask('¿Estas seguro de querer cerrar tu ruta?')) && want(page, 'cierre');

/** Each point has a photo of its own. */
const step = (point: Point, title: string, text: string, operation: Operation, id: string) =>
  group(
    viewing((page) => page.turnTo(['imagenC'], point)),
    heading(title),
    inputs(forms[point].inputs),
    button(text, operation, 'primary', id),
  );
const steps: Record<Point, Block> = {
  oficina: step('oficina', 'Llegada a la oficina', 'Registrar llegada', llegadaOfiQuenmors2, 'btn_llegada'),
  arranque: step('arranque', 'Arranque de ruta', 'Registrar arranque', ArranqueQuenmors2, 'btn_arranque'),
  cierre: step('cierre', 'Cierre de la ruta', 'Registrar cierre', cierreRutasQuenmors2, 'btn_cierre'),
};
const visits = group(
  visitStart,
  heading('Tu ruta'),
  button('Regresar a la oficina', regreso_A_Ofi, 'secondary', 'regreso_ofi'),
  button('Cerrar ruta', cierreRutaQuenmors2, 'secondary'),
);

/** A route that went on after midnight, or was forgotten, can still be closed. */
const left = (day: string) =>
  group(heading(`Tu ruta: ${written(day)}`), button('Cerrar ruta', cierreRutaQuenmors2, 'secondary'));

const next = fitting(async ({ values }) => {
  const chosen = steps[values.paso as Point];
  if (chosen) return chosen;
  const day = await today();
  if (day.some(({ hora_arranque }) => hora_arranque)) return visits;
  const due = day.some(({ hora_oficina }) => hora_oficina) ? steps.arranque : steps.oficina;
  const open = await routeDay();
  return open ? group(due, left(open)) : due;
});

const hours: Block<Awaited<ReturnType<typeof today>>> = {
  load: today,
  draw: (_, days) => {
    const last = (hour: 'hora_oficina' | 'hora_arranque' | 'hora_cierre') =>
      days.flatMap((day) => (day[hour] ? hourOf(day[hour]) : [])).at(-1) ?? '—';
    return figures([
      ['Oficina', last('hora_oficina')],
      ['Arranque', last('hora_arranque')],
      ['Cierre', last('hora_cierre')],
    ]);
  },
};

export const yallegueQuenmors2 = page(
  'Mi día',
  wanted,
  opening((page) => {
    if (page.about.paso) page.enter('paso', page.about.paso);
  }),
  refreshed,
  arrivalPosition,
  hours,
  next,
);

// The way there from the programme

const opensAt =
  (paso: Point): Operation =>
  () =>
    go(yallegueQuenmors2, { paso });
export const oficinaquenmors2 = opensAt('arranque');
export const cierrequenmors2 = opensAt('cierre');
