/*
 * Builds a whole monitoring report from a short definition. It creates the general data, the
 * closing and the exit page around the header table, then sets the report's own sections between
 * the first two in a tour. Control runs from saving the general data to the next section, and from
 * saving the closing to the exit page, where finishing closes the report. What each step enters
 * goes to the same header row, which is why the pages share one header.
 */
import { mdiAccount, mdiSignatureFreehand } from '@mdi/js';
import { inputDay } from '../../kit/data/dates';
import { cedulas_general, workerName } from '../../kit/data/report';
import { nameOf, type Table } from '../../kit/data/table';
import { master, type Records } from '../../kit/data/upload';
import {
  choice,
  code,
  day,
  type Fields,
  fields,
  type Inputs,
  longText,
  proposing,
  save,
  text,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition, locates } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { clock, close, evaluation, lowRatingWithoutReason, signed } from '../../kit/report/closing';
import { complete, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { ALL } from './readings';
import type { Header } from './tables';

interface Definition<T extends Header> extends Pick<ReportType, 'type' | 'title' | 'list' | 'deletionErrors'> {
  header: T;
  readings: Table[];
  /** What its general data ask besides. */
  general?: Inputs<T>;
  /** What the specialist observes, where it is more than a text and an additional photo, and cannot be left out. */
  observations?: (header: Header) => Fields;
  /**
   * Keyed like the tour's own img1 and cierre; these two names are taken.
   */
  sections: Parameters<typeof tour>[0];
  /** Where it goes, and what its server gets beside the master row. */
  script: string;
  /**
   * The keys are the parameter names of the request. One called datosCedulaGeneral would replace
   * the master row.
   */
  sends: Record<string, Records>;
}

/** The monitoring reports are one: general data, their own readings, the customer's closing and the specialist's exit. */
export function monitoring<T extends Header>(own: Definition<T>) {
  const header: Header = own.header;

  // The definition's inputs are spread last, so one with the same element id replaces the common
  // input instead of standing beside it. Today's date is proposed as the day of service.
  const visited = proposing(
    fields(header, {
      nombre_cliente: text('Cliente:', 'nombre_cliente'),
      no_cliente: code('Número de cliente:', 'no_cliente'),
      tienda: text('Tienda:', 'tienda'),
      no_tienda: code('Número de tienda:', 'no_tienda'),
      zona: text('Zona:', 'zona'),
      ruta: text('Ruta:', 'ruta'),
      fecha_servicio: day('Fecha del servicio:', 'fecha_servicio'),
      tipo_evento: choice('Tipo de evento:', 'tipo_evento', ['Programado', 'Emergente', 'Seguimiento', 'Garantía']),
      ...own.general,
    }),
    async () => ({ fecha_servicio: inputDay() }),
  );
  /** The servers know the customer of these reports by the store. */
  const saveGeneral = save([fields(cedulas_general, {}), visited], {
    requires: 'all',
    missing: ALL,
    // A store entered as 'Centro' also becomes the id_cliente 'Centro'. The headers have no such
    // column: the value belongs to cedulas_general, which is saved along with them and has no
    // inputs here.
    sets: ({ values }) => ({ id_cliente: values.tienda }),
    next: nextSection,
  });
  const general = page('Datos generales', visited, button('Guardar', saveGeneral));

  const specialist = proposing(
    fields(header, {
      NombreFirma: text('Nombre del especialista:', 'nombre_especialista'),
      signate: signature('Firma del especialista', 'firma_especialista'),
      imagenC: { ...photo('Fotografía de salida:', 'foto_salida'), empty: '' },
    }),
    async () => ({ NombreFirma: workerName() }),
  );
  // The exit photo is not among the required inputs; the name and the signature are.
  const finish = close([specialist], { requires: ['NombreFirma', 'signate'], missing: ALL });
  const exit = page('Ya me voy', clock, specialist, locates(), button('Terminar', finish));

  // Without observations of its own, a report asks for a text and a photo that may both stay
  // empty.
  const observed =
    own.observations?.(header) ??
    fields(header, {
      observaciones: longText('Observaciones:', 'observaciones'),
      imagenC: { ...photo('Fotografía adicional:', 'foto_extra'), empty: '' },
    });
  const customer = signed(header, 'firma_cliente');
  const lacking = own.observations ? `${ALL}, ` : ALL;
  // The signature, the name and the rating are demanded in each report, the photo just where the
  // report brings its own observations.
  const saveClosing = save([observed, customer, evaluation], {
    requires: ['NombreFirma', 'signate', 'eval', ...(own.observations ? (['imagenC'] as const) : [])],
    missing: lacking,
    // Runs two checks in order and returns the element and the message of the first that fails, so
    // a form that lacks both an observation and a reason names the observation first.
    refuses(page) {
      // The note usuales is 'si' when the list of usual observations could be read and has
      // entries. Reports with the plain text input never set it, so this check passes them by.
      const { usuales, observacion, otra_obser } = page.values;
      // Nobody has to observe anything as long as the phone lacks the list for it.
      if (usuales && !observacion && !otra_obser) return ['observacion', lacking];
      // Keeps the element that the shared check points to but replaces its message; where that
      // check finds nothing, its empty result is passed on.
      const unexplained = lowRatingWithoutReason()(page);
      return unexplained && [unexplained[0], 'Por favor, ingresa el motivo de tu calificación'];
    },
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
  const closing = page(
    'Cierre con Cliente',
    closingPosition,
    observed,
    heading('Nombre y firma de quién recibe el servicio'),
    evaluation,
    customer,
    button('Terminar servicio', saveClosing),
  );

  // Keys keep their order of insertion: general data first, then the report's own sections, the
  // closing last.
  const sections = page(
    own.title,
    tour({
      img1: section('Datos generales', general, mdiAccount, complete(visited)),
      ...own.sections,
      cierre: section('Evaluación y cierre', closing, mdiSignatureFreehand),
    }),
  );

  // The header must stay first in tables, because the arrival writes the report's first row to
  // tables[0]. Both namedBy columns are in that row, so a report has a name before its general
  // data are saved. The definition's deletion messages come last and win over the common ones.
  const type: ReportType = {
    type: own.type,
    title: own.title,
    list: own.list,
    namedBy: ['nombre_cliente', 'tienda'],
    tables: [header, ...own.readings],
    tour: sections,
    deletionErrors: {
      cedulas_general: 'Error al eliminar la cedula general',
      [nameOf(header)]: 'Error al eliminar datos generales',
      ...own.deletionErrors,
    },
    upload: {
      path: `/ZRT2/app/hostaro/${own.script}.php`,
      parameters: { datosCedulaGeneral: master, ...own.sends },
    },
  };
  return { general, saveGeneral, closing, saveClosing, exit, finish, tour: sections, type };
}
