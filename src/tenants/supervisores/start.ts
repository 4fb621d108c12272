/*
 * Draws the arrival page and starts a report from it, by one of two ways: the full report of the
 * shift with its routines, or a report on one topic. Both refuse to go on without a photo and a
 * customer's name, and both pass the values of `arrivalOf` to `startReport`. The full report also
 * needs the cleaning programme, whose routines are copied into the report's own tables as it
 * starts. Only then is the server told, and the outcome of that does not touch the report.
 */
import { dateTime } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import { type Input, inputs, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, placeAtTheDoor } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { ask, say } from '../../kit/page/dialogs';
import { type OpenPage, type Operation, page, viewing } from '../../kit/page/page';
import type { Visit } from '../../kit/programme/programme';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { online } from '../../platform/network';
import { post } from '../../platform/servers';
import { store } from '../../platform/store';
import { daily, menuPELMO2 } from './menu';
import { asked } from './routines';
import { isTesting, ownSite, shift, site } from './site';
import { cuestionario, datos_generales_pelmo2, diarias, especiales } from './tables';
import { menuTemasPELMO2 } from './topics';

/** Tells the server that the shift has begun. The report goes on without it. */
async function announce(page: OpenPage, start: object) {
  // By now the report exists, so being offline costs only the notice: the worker is told, and
  // nothing is posted.
  if (!online())
    return say(
      'error',
      'Asegúrate de que el dispositivo móvil esté conectado a Internet para notificar el inicio del servicio!',
    );
  // The worker may have been quicker than the phone, which still looks for its place.
  const geolocalizacion_entrada = (await placeAtTheDoor(page)) ?? '';
  // The position comes after the spread so that it replaces the one in `start`, which is empty if
  // the phone had not found its place when the button was touched. The server gets a list with
  // this one entry.
  const form = { datos_inicio_cedula: JSON.stringify([{ ...start, geolocalizacion_entrada }]) };
  try {
    const script = `${isTesting() ? 'dev_' : ''}guardarInicioCedulaReporteGeneral.php`;
    await post('main', `/ZRT2/app/pelmo2/${script}`, form);
    const sent = 'Se envió la información de inicio del servicio, puedes seguir usando la aplicación!';
    return say('success', sent, 'Notificación enviada!');
  } catch {
    const lost =
      'Algo salió mal al enviar la información del inicio del servicio, recuerda revisar la sección de bandeja de salida para validar que no tengas información sin enviar de servicios realizados';
    return say('warning', lost, 'Aviso');
  }
}

/** What every arrival needs, and what the report's master row takes from it. */
const lacking = ({ imagenC, 'cliente-Vantu': cliente }: Visit): [id: string, text: string] | false =>
  !imagenC
    ? ['imagenC', 'La fotografía es requerida para este proceso']
    : !cliente?.trim() && ['cliente-Vantu', 'El nombre del cliente es requerido para este proceso'];
/**
 * Values that the page lacks become empty texts. The topic way leaves out `tipo_cedula`, as the
 * type is chosen on the menu that follows.
 */
const arrivalOf = (
  { 'cliente-Vantu': cliente = '', id_cliente = '', geolocation = '' }: Visit,
  tipo_cedula?: string,
) => ({
  fecha_entrada: dateTime(),
  geolocalizacion_entrada: geolocation,
  tipo_cedula,
  id_cliente,
  nombre_cliente: cliente.trim(),
});

export const buscarClientePELMO2: Operation = async (page) => {
  const { values } = page;
  const lack = lacking(values);
  if (lack) return refuse(page, ...lack);
  // A failure of `asked` ends up as undefined and stops the start with a message. A programme
  // without routines for today is not a failure: the report starts with no daily rows.
  const routines = await asked(site(), shift(), new Date()).catch(() => undefined);
  if (!routines)
    return say(
      'warning',
      'Todavía no llega el programa de limpieza. Conéctate a internet y toca “Sincronizar datos” en el menú de inicio.',
    );
  const without = 'Todavía no llegan las rutinas especiales. ¿Quieres iniciar sin ellas?';
  // The question comes up only if special routines are lacking, and before anything is written, so
  // declining leaves no report behind.
  if (routines.lacksSpecial && !(await ask(without, 'Aviso', 'Iniciar'))) return;

  const arrival = arrivalOf(values, daily.type);
  const { imagenC: foto_inicio = '' } = values;
  // The rows below are all written through the `tx` that `startReport` hands over, and under the
  // number of the new report. The planned time is simply the time of arrival.
  await startReport(menuPELMO2, { ...arrival, horario_programado: arrival.fecha_entrada }, async (tx, report) => {
    await addRow(tx, datos_generales_pelmo2, report, {
      foto_inicio,
      cliente: arrival.nombre_cliente,
      encargado_turno: '',
      turno: shift(),
    });
    for (const routine of routines.daily) await addRow(tx, diarias, report, { ...routine, checked: '0' });
    // The set keeps each operator once: routines of Ana, Ana and Luis give two rows here, though
    // three in `diarias`.
    for (const operador of new Set(routines.daily.map(({ operador }) => operador)))
      await addRow(tx, cuestionario, report, { operador });
    for (const routine of routines.special) await addRow(tx, especiales, report, { ...routine, checked: '0' });
  });
  if (routines.complaint) say('error', routines.complaint, site());
  // Not awaited: the operation ends while the notice may still be waiting for a position or for
  // the server. `announce` reports its own result.
  announce(page, {
    id_usuario: store.read('id_usuario'),
    nombre_usuario: site(),
    turno: shift(),
    ...arrival,
    fecha_envio: arrival.fecha_entrada,
    foto_inicio,
  });
};

/** A report on one topic: the worker says on which. */
export const elegirTemaPELMO2: Operation = async (page) => {
  const { values } = page;
  const lack = lacking(values);
  if (lack) return refuse(page, ...lack);
  // The page's values go along as they are, since the topic's first row is made from them later,
  // by `generate` in topics.ts.
  await startReport(menuTemasPELMO2, arrivalOf(values), values);
};

/** The account's own site; another one that is named has another number. */
const visited: Input<never> = {
  ...text('Nombre del cliente:'),
  // The names are compared exactly. With "Norte" and number 12 stored, entering "Norte 2" empties
  // `id_cliente`, and entering "Norte" again brings 12 back, so a number never goes with another
  // site's name.
  starts: ({ stored, enter }, name) =>
    enter('id_cliente', name === stored('cliente-Vantu') ? stored('id_cliente') : ''),
};

export const yalleguePelmoE = page(
  'Ya llegué',
  refreshed,
  viewing(async (page) => {
    page.show('cliente-Vantu', site());
    // A failed lookup counts as having no number. The arrival can still go on, because `lacking`
    // does not ask for `id_cliente`.
    page.show('id_cliente', (await ownSite().catch(() => undefined))?.id_sitio);
  }),
  inputs({ 'cliente-Vantu': visited, imagenC: photo('Fotografía de llegada:') }),
  arrivalPosition,
  button('Ya llegué', buscarClientePELMO2),
  button('Reporte de un solo tema', elegirTemaPELMO2, 'secondary'),
);
