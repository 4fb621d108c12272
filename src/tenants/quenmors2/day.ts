import { figures } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { date, time } from '../../kit/dates';
import { ask } from '../../kit/dialogs';
import { entry, fieldsWhere, save } from '../../kit/fields';
import { type Block, fitting, group, type OpenPage, type Operation, opening, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { arrivalPosition } from '../../kit/place';
import { refreshed } from '../../kit/refreshes';
import { go, goHome } from '../../kit/router';
import { store } from '../../platform/store';
import { progress, today } from './hours';
import { visitStart } from './start';
import { control } from './tables';

// What is recorded of a day

type Point = 'oficina' | 'arranque' | 'cierre';

/** The point that the driver wants to record though the day would allow visits: an input of the page like any other. */
const WANTED = 'ubicacion';

const picture = (point: Point) => ({ imagenC: photo('Fotografía:', `foto_${point}`) });
const forms = {
  oficina: entry(control, picture('oficina')),
  // These belong to the whole day. After midnight it has no row yet, which then comes into being.
  arranque: fieldsWhere(control, { fecha: () => date() }, picture('arranque')),
  cierre: fieldsWhere(control, { fecha: () => date() }, picture('cierre')),
};

/** Records where and when a driver reaches a point of their day. */
const record = (point: Point, standing: (page: OpenPage) => number): Operation =>
  save(forms[point], {
    requires: 'all',
    missing: 'La fotografía es requerida para este proceso',
    sets: (page) => ({
      fecha: date(),
      [`hora_${point}`]: time(),
      [`geolocalizacion_${point}`]: page.values.geolocation ?? '',
      estatus: standing(page),
    }),
    says: '',
    next: goHome,
  });
export const llegadaOfiQuenmors2 = record('oficina', ({ values }) =>
  values[WANTED] === 'oficina' ? progress.backAtOffice : progress.atOffice,
);
export const ArranqueQuenmors2 = record('arranque', () => progress.started);
export const cierreRutasQuenmors2 = record('cierre', () => progress.closed);

// What the day allows next

const want = (page: OpenPage, point: Point) => {
  page.enter(WANTED, point);
  page.enter('imagenC', '');
  return page.reload();
};

export const regreso_A_Ofi: Operation = (page) => want(page, 'oficina');
export const cierreRutaQuenmors2: Operation = async (page) =>
  (await ask('¿Estas seguro de querer cerrar tu ruta?')) && want(page, 'cierre');

const steps: Record<Point, Block> = {
  oficina: group(heading('Llegada a la oficina'), forms.oficina, button('Registrar llegada', llegadaOfiQuenmors2)),
  arranque: group(heading('Arranque de ruta'), forms.arranque, button('Registrar arranque', ArranqueQuenmors2)),
  cierre: group(heading('Cierre de la ruta'), forms.cierre, button('Registrar cierre', cierreRutasQuenmors2)),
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
