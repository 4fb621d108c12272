/*
 * Starts an audit of a supplier, either with nothing known of them or from a visit in the
 * programme. In the second case details looks up the chosen visit, fnIniciarCedulaCalendario
 * renames its columns, and the arrival page gets the result as its about. Both arrival pages end
 * in an operation made by start, which insists on the arrival photo, writes the report and adds
 * its rows to three tables. What the operations share is the page's values: the photo under
 * imagenC, the time in fecha_entrada and the place in geolocation.
 */
import { dateTime, dayOf, inputDay, platformDateTime } from '../../kit/data/dates';
import { addRow } from '../../kit/data/rows';
import { comparable } from '../../kit/data/text';
import { inputs } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, locates, sayNoPosition } from '../../kit/inputs/place';
import { factsOf } from '../../kit/lists/answers';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type OpenPage, type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { type Chosen, type Programme, renamed, type Visit, visited } from '../../kit/programme/programme';
import { detailsFrom, monthFrom, visitsFrom } from '../../kit/programme/visits';
import { refuse } from '../../kit/report/checks';
import { refreshed } from '../../kit/report/refreshes';
import { startReport } from '../../kit/report/start';
import { auditoria } from './auditoria';
import { supplied } from './general';
import { kindOf } from './questionnaires';
import { ezr_auditoria_datos_generales, ezr_auditoria_promedios, ezr_estado_servicio } from './tables';

/**
 * Stands in horario_programado when the supplier brings no scheduled time, as in InicioRecorridos,
 * whose supplier is an empty object.
 */
const NEVER = '2000-01-01 00:00:00';

/** Starts an audit with what is known of the supplier. The auditor arrived when they first tried to. */
const start =
  (supplier: (page: OpenPage) => Visit, dated = dateTime): Operation =>
  async (page) => {
    // The time is kept in the page's values before the photo is checked. Someone who taps at 9:00
    // without a photo and again at 9:05 with one is recorded at 9:00, because ||= leaves a time
    // that is already there.
    const { values } = page;
    values.fecha_entrada ||= dated();
    if (!values.imagenC) return refuse(page, 'imagenC', 'La fotografía es requerida para continuar con el proceso');
    // The scheduled time belongs to the report and has no column in ezr_auditoria_datos_generales,
    // so it is taken out before the rest is stored as that row. The default replaces undefined,
    // not null or an empty text.
    const { horario_programado = NEVER, ...general } = supplier(page);
    // These two are read and not removed: they go into the report and, within general, into the
    // supplier's row as well.
    const { id_cliente = '', cliente = '' } = general;
    await startReport(
      auditoria.tour,
      {
        tipo_cedula: auditoria.type,
        fecha_entrada: values.fecha_entrada,
        geolocalizacion_entrada: values.geolocation ?? '',
        horario_programado,
        id_cliente,
        nombre_cliente: cliente,
      },
      async (tx, report) => {
        // An empty row of percentages: getAveragesByTypesOfSuppliers counts a missing one as 0, so
        // an audit can be shown before its questionnaires are finished.
        await addRow(tx, ezr_auditoria_promedios, report, {});
        // The photo comes after the spread, so it wins over a foto_entrada that the supplier's
        // data might carry.
        await addRow(tx, ezr_auditoria_datos_generales, report, { ...general, foto_entrada: values.imagenC });
        await addRow(tx, ezr_estado_servicio, report, {
          estado_analisis_financiero: 0,
          estado_analisis_legal: 0,
          estado_analisis_administrativo: 0,
          estado_sitio: 0,
        });
      },
    );
  };

/**
 * Both arrival pages use these blocks. The id imagenC is the one that start checks and stores, so
 * the two must change together.
 */
const arrival = [refreshed, inputs({ imagenC: photo('Fotografía de llegada:') })];

export const InicioRecorridos = start(() => ({}));
export const yaLlegueEzr = page(
  'Ya llegué',
  ...arrival,
  locates(sayNoPosition),
  button('Iniciar auditoría', InicioRecorridos),
);

// From the programme

export const fnIniciarCedula = start(({ about }) => ({ ...about, fechaAuditoria: inputDay() }), platformDateTime);
export const yaLlegueCalendarioEzr = page(
  'Ya llegué',
  {
    // These are the names after the renaming, not those of the programme: cliente holds what the
    // visit calls nombre_proveedor.
    draw: ({ about }) => factsOf(about, { Proveedor: 'cliente', Tipo: 'tipo_proveedor', Domicilio: 'domicilioFisico' }),
  },
  ...arrival,
  arrivalPosition,
  button('Iniciar auditoría', fnIniciarCedula),
);

/** Opens the arrival with what is known of the supplier. A report of another type would be in no list. */
function fnIniciarCedulaCalendario(visit: Visit) {
  // Both sides go through comparable, so the check does not hang on the exact spelling. A visit
  // without a category is turned away too, and the message then says 'ninguno'.
  if (comparable(visit.categoria ?? '') !== comparable(auditoria.type))
    return say(
      'warning',
      `Esta visita es de otro tipo (${visit.categoria || 'ninguno'}). Avisa a tu oficina.`,
      'Aviso',
    );
  // New names on the left, the visit's own on the right. The audit's customer is the supplier, so
  // id_cliente is filled from id_proveedor and not from the visit's id_cliente. What supplied
  // names comes last and wins where a key is the same.
  const names = {
    id_cliente: 'id_proveedor',
    cliente: 'nombre_proveedor',
    horario_programado: 'fecha_programada',
    ...supplied,
  };
  const supplier = renamed(visit, names);
  // The kind must be spelled as in supplierTypes, because requiredOf looks it up as a key: 'Obra'
  // adds the works questionnaire, and a spelling that is no key adds none.
  return replace(yaLlegueCalendarioEzr, { ...supplier, tipo_proveedor: kindOf(supplier.tipo_proveedor!) });
}

const server = '/ZRT2/app/ARCHIVOSJSONS/ezr';

const visits = visitsFrom('main', `${server}/visitasCalendario.php`);
const numbered = detailsFrom('main', `${server}/detallesVisitas.php`);

/** The details are asked for by the customer's number, which only the day's list tells: the summary knows their name. */
async function details(chosen: Chosen): Promise<Visit[]> {
  const { year_detalle, month_detalle, day_detalle } = chosen;
  const listed = await visits(dayOf(`${year_detalle}-${month_detalle}-${day_detalle}`)!);
  // The chosen id_cliente may hold a number or a name, so it is compared with both of each listed
  // visit. The number found then replaces it in the second request; if nothing matches, that
  // request is not made and the result is empty.
  const wanted = comparable(chosen.id_cliente);
  const visit = listed.find((one) => [one.id_cliente ?? '', visited(one)].map(comparable).includes(wanted));
  return visit ? numbered({ ...chosen, id_cliente: visit.id_cliente! }) : [];
}

export const programme: Programme = {
  month: monthFrom(
    'main',
    `${server}/detallesRutas.php`,
    { user: 'id_usuario', visited: 'fecha_visita' },
    { isDbDevelopServ: 'false' },
  ),
  visits,
  customer: 'id_cliente',
  details,
  shows: {
    Fecha: 'fecha_programada',
    // Where its details name no hotel, the calendar's name stands there, which may be the supplier's.
    Hotel: ({ nombre_cliente = '', nombre_proveedor = '' }) =>
      comparable(nombre_cliente) === comparable(nombre_proveedor) ? '' : nombre_cliente,
    Proveedor: 'nombre_proveedor',
    Tipo: 'tipo_proveedor',
    Domicilio: 'domicilio_fisico',
    Contacto: 'contacto_nombre',
    Teléfono: 'telefono',
    Objetivo: 'objetivo_auditoria',
    Alcance: 'alcance_auditoria',
  },
  start: fnIniciarCedulaCalendario,
};
