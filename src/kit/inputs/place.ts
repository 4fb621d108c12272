import { html, nothing } from 'lit-html';
import { online, whenOffline } from '../../platform/network';
import { type NoPosition, position } from '../../platform/position';
import { say } from '../page/dialogs';
import { type AnyBlock, group, type OpenPage, opening } from '../page/page';
import { trace } from './signature';

/** What the phone was asked last on a page. */
const asked = new WeakMap<OpenPage, Promise<string>>();

/** Asks the phone once where it is, into the input `geolocation`; the page does not wait for it. */
export const locates = (failed?: (error: NoPosition) => unknown): AnyBlock => opening((page) => locate(page, failed));

/** The same, answered with the place that was found, if any. */
export function locate(page: OpenPage, failed: (error: NoPosition) => unknown = () => {}): Promise<string> {
  const found = position().then(
    (place) => {
      page.note('geolocation', place);
      return place;
    },
    (error: NoPosition) => {
      if (!page.signal.aborted) failed(error);
      return '';
    },
  );
  asked.set(page, found);
  return found;
}

/** What comes in time, in ms: nothing else does. */
const within = <T>(time: number, found?: Promise<T>): Promise<T | undefined> =>
  Promise.race([found, new Promise<undefined>((resolve) => setTimeout(resolve, time))]);

/** How long a photo that was just taken may still get its place before a save goes on without a newer one. */
const SHORTLY = 2000;
export const shortly = (found: Promise<unknown>) => within(SHORTLY, found);

/** The place for which a page asked. Whoever read there that the phone has none may have switched location on since. */
const placeOn = (page: OpenPage) => asked.get(page)?.then((place) => place || locate(page));

/** How long whoever leaves waits for the place that the phone is still looking for. */
const AT_THE_DOOR = 5000;
export const placeAtTheDoor = async (page: OpenPage) => page.values.geolocation || within(AT_THE_DOOR, placeOn(page));

/** How long after an arrival a place that the phone finds is still that of the arrival. */
const ON_ARRIVAL = 60_000;
export const placeOnArrival = (page: OpenPage) => within(ON_ARRIVAL, placeOn(page));
/** The same where no page asks any more, of an arrival at that moment. */
export async function placeAfter(arrival: number): Promise<string | undefined> {
  const left = arrival + ON_ARRIVAL - Date.now();
  return left > 0 ? position(left) : undefined;
}

/** Tells the worker that there is no position; a report can be started without one. */
export const sayNoPosition = ({ switchedOff, message }: NoPosition) =>
  switchedOff
    ? say('error', 'Favor de regresar a menu y encender tu ubicacion!', 'GPS Apagado')
    : say('error', message, 'Error en geolicalizacion');

export const notFound = () => say('error', 'Error en la Localización');
/** Where the customer signs; a report can be closed without it. */
export const closingPosition: AnyBlock = locates(notFound);

/** Tells the worker when the network goes. */
export const offlineNotice: AnyBlock = opening((page) => {
  whenOffline(() => {
    say('info', 'Vaya! No tienes internet. Cuando te conectes se enviaran o descargaran los datos.', 'Aviso');
  }, page.signal);
});

export const arrivalPosition: AnyBlock = group(locates(sayNoPosition), offlineNotice);

/** The map where the phone is, and the trace as it is shown; who is told that there is no place. */
export const traced = (failed?: () => unknown, shows = (trace: string) => trace): AnyBlock => ({
  open(page) {
    locate(page, failed);
    const tick = setInterval(() => page.redraw(), 5000);
    page.signal.addEventListener('abort', () => clearInterval(tick));
  },
  draw: (page) => html`
    ${map(page)}
    <section class="trace">
      <h2>Firma Electronica</h2>
      <p id="firmaElectro2">${shows(page.values.firmaElectro2 || trace(page.values.geolocation ?? ''))}</p>
    </section>`,
});

/** Where and when the customer signs: the map, and the trace that goes on until there is a signature. */
export const signaturePlace = traced(notFound);
/** The same where nobody is told that there is no place. */
export const signaturePlaceIfAny = traced();

const map = ({ values: { geolocation } }: OpenPage) => {
  const service = import.meta.env.VITE_MAP;
  if (!service || !geolocation || !online()) return nothing;
  const query = new URLSearchParams({ q: `${geolocation} (Visita Vantu)`, hl: 'es', z: '14', output: 'embed' });
  // One text: in parts it would count as changed at each redraw, and the map load anew.
  return html`<iframe id="mapa" title="Mapa" loading="lazy" src=${`${service}?${query}`}></iframe>`;
};
