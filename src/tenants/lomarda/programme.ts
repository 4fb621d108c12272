/*
 * Supplies the programme of visits with its greeting, its branch search and, for drivers, a page
 * to add a visit to the route. The stops come from the route that is kept on the phone or fetched,
 * and are turned into visits for the calendar. A new visit is posted straight to the server and
 * not stored here, so it shows up once the programme opens again and fetches the route.
 */
import { date, dayOf, daysBetween } from '../../kit/data/dates';
import { comparable } from '../../kit/data/text';
import { type Input, inputs, number, refusals, text, without } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { ask, askFor, covering, reason, say } from '../../kit/page/dialogs';
import { type Operation, onlyIf, opening, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import type { Month, Programme, Visit } from '../../kit/programme/programme';
import { amongAny } from '../../kit/programme/visits';
import { refuse } from '../../kit/report/checks';
import { online } from '../../platform/network';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';
import { delivers } from './division';
import { startFromProgramLomarda, told } from './programmed-visit';
import { asVisit, currentRoute, fetchRoute, keptVisits } from './stops';

/** Tells once a day how many visits it has, from the days that the month marks visit by visit. */
function greet({ days }: Month) {
  if (store.read('saludo') === date()) return;
  // Noted before counting, so that a day without visits is greeted only once too.
  store.note({ saludo: date() });
  // A day stands in the list once for each visit, so three entries for today mean three visits. A
  // day that cannot be read falls back to 1970 and is not counted.
  const today = days.filter((day) => daysBetween(dayOf(day) ?? new Date(0), new Date()) === 0).length;
  if (today) say('info', `${today} visita(s)`, 'Hoy tienes: ');
  else say('info', 'Hoy no tienes visitas ;)', 'De momento');
}

/** Looks for a branch among the stops of the route. */
export async function buscadorLM(): Promise<Visit[] | undefined> {
  const title = 'Buscador';
  // A failed fetch is told here and leaves stops undefined, which ends the search quietly on the
  // next line.
  const stops = await currentRoute().catch((error) => {
    say('error', reason(error), 'Error');
  });
  if (!stops) return;
  const name = (await askFor('Ingresa el nombre EXACTO y COMPLETO de la Sucursal', title))?.trim().toUpperCase();
  if (!name || !(await ask(`El nombre de la Sucursal es: ${name} ?`, title))) return;
  // Part of a name is enough, despite what the prompt asks for, so several branches may be found.
  // Both sides go through comparable, and a stop without a name counts as an empty text.
  const found = stops.filter(({ nombre_comercial = '' }) => comparable(nombre_comercial).includes(comparable(name)));
  say(found.length ? 'success' : 'warning', found.length ? 'Sucursal Encontrada' : 'Sucursal NO Encontrada', title);
  return found.length ? found.map(asVisit) : undefined;
}

// A visit that the driver adds to the route

const usual = (input: Input<never>): Input<never> => without(/[^\d a-zñáéíóúü,.]/gi, input);
/**
 * The order of these keys is the order in which the server receives the values, so moving or
 * adding one changes the meaning of the request.
 */
const order: Record<string, Input> = {
  comercial: usual(text('Comercial:')),
  comanda: usual(text('Comanda:')),
  documento: usual(text('Documento:')),
  importe: number('Importe:'),
  kilos: number('Kilos:'),
};

export const guardarRuta: Operation = async (page) => {
  if (!online()) {
    const offline = 'Asegúrate de que el dispositivo móvil esté conectado a internet para cargar una nueva ruta.';
    return say('error', offline, 'Aviso');
  }
  // All fields must be filled before anything is sent; the lines below rely on that when they read
  // the values as present.
  const [refused] = refusals(page, [{ inputs: order }], {
    requires: 'all',
    missing: 'Necesitas llenar todos los campos!',
  });
  if (refused) return refuse(page, ...refused, 'Error');

  const typed = Object.entries(order).map(([id, { storedAs }]) => storedAs?.(page.values[id]!) ?? page.values[id]!);
  const route = `${store.read('nombre').toUpperCase()} ${store.read('apellido_paterno')}`;
  // The list is sent by position under one repeated name: user, route, comercial, comanda,
  // documento, importe, kilos.
  const visit = [store.read('id_usuario'), route, ...typed];
  try {
    const form = visit.map((value): [string, string] => ['dataRuta[]', value]);
    await covering('Enviando...', post('product', '/app/lomarda/guardarVisita.php', form));
  } catch (error) {
    console.warn(reason(error));
    return say('error', 'Algo salio mal, no se pudo cargar tu visita. Por favor inténtalo nuevamente!', 'Error');
  }
  // The form is emptied only after the server has accepted the visit; on a failure the driver can
  // send the same values again.
  for (const id in order) page.enter(id, '');
  say('success', 'Se cargo una nueva visita', 'Guardado');
};

/** The programme opens anew: it has one visit more. */
export const irCalendar: Operation = () => replace('calendar');

export const cargarRuta = {
  // Without a network it waits there until the driver has one.
  ...page('Nueva Visita', { ...inputs(order), write: guardarRuta }, button('Guardar Nueva Ruta', guardarRuta)),
  back: irCalendar,
};

export const programme: Programme = {
  start: startFromProgramLomarda,
  // Works from the kept stops, while the opening block below fetches new ones for drivers. A
  // failed fetch is only logged, so the programme still opens.
  kept: () => keptVisits().then(amongAny),
  search: buscadorLM,
  // Read anew at each access, since the labels depend on the division.
  get shows() {
    return told();
  },
  greets: greet,
  blocks: [
    opening(() => delivers() && fetchRoute().catch((error) => console.warn(reason(error)))),
    onlyIf(
      delivers,
      button('Cargar Nueva Visita', () => replace(cargarRuta), 'secondary'),
    ),
  ],
};
