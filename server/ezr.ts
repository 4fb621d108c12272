/*
 * Serves an audit programme in which the suppliers of a catalogue stand as the visited customers.
 * Questions about visits go to the shared programme under its own paths, and the answers are
 * renamed or joined with supplier data. The results come instead from the uploads received so far:
 * one answer lists their numbers, and such a number then fetches the averages of one audit.
 */
import suppliers from './catalogues/ezr/proveedores_grupoTelmari.json';
import { type Answers, everything, masterOf, parse, receivedFrom } from './received';
import { type Customer, programmeOf, type Visit } from './visits';

const SERVER = '/ZRT2/app/ARCHIVOSJSONS/ezr';
const UPLOAD = '/ZRT2/app/ezr/guardar_Auditoria.php';

const programme = programmeOf(
  suppliers.map(
    ({ nombre_proveedor, domicilio_fisico, contacto_nombre }): Customer => [
      nombre_proveedor,
      domicilio_fisico,
      contacto_nombre,
    ],
  ),
);
/**
 * Anything but a list becomes an empty list, so the callers can map the result without a check.
 */
const ask = (path: string, form: Record<string, string>) => {
  const visits = programme[path]!(form, path);
  return Array.isArray(visits) ? (visits as (Visit & { fechaVisita: string })[]) : [];
};
const named = (name: string) => suppliers.find(({ nombre_proveedor }) => nombre_proveedor === name)!;

/** What EZR's auditors are told in the summary of their visits. */
export const ezrVisits = programme;

/** The programme and the results of the audits, as EZR's own addresses tell them. */
export const ezr: Answers = {
  [`${SERVER}/detallesRutas.php`]: (form) =>
    ask('/app/RutasVantu.php', form).map(({ fechaVisita, ...counts }) => ({ ...counts, fecha_visita: fechaVisita })),
  [`${SERVER}/visitasCalendario.php`]: (form) =>
    ask('/app/getVisitas.php', form).map((visit) => ({
      ...visit,
      id_cliente: named(visit.nombreCliente).id_proveedor,
    })),
  // The programme is asked by customer name, so the number is first turned into one. An unknown
  // number asks with an empty name and contributes no supplier fields.
  [`${SERVER}/detallesVisitas.php`]({ id_cliente, ...form }) {
    const supplier = suppliers.find(({ id_proveedor }) => id_proveedor === id_cliente);
    return ask('/ZRT2/app/DetallesRutas2dev.php', { ...form, cliente: supplier?.nombre_proveedor ?? '' }).map(
      ({ id_visita, horario_programado, orden_servicio, realizada }) => ({
        ...supplier,
        id_visita,
        orden_servicio,
        realizada,
        id_cliente: 12,
        nombre_cliente: 'Hotel Telmari Reforma',
        categoria: 'Auditoria',
        fecha_programada: horario_programado,
      }),
    );
  },
  // Dates are compared as text: anio 2030 and mes 03 give '2030-03-', so mes needs the same
  // leading zero as fecha_entrada. The closing dash keeps month 1 from matching 10 to 12.
  [`${SERVER}/listaCedulasPorcentaje.php`]: ({ id_usuario = '', mes, anio }) =>
    receivedFrom(id_usuario)
      .filter(({ path }) => path === UPLOAD)
      .map(({ form, number }) => ({ ...masterOf(form), id_cedula: number }) as Record<string, unknown>)
      .filter(({ fecha_entrada }) => String(fecha_entrada).startsWith(`${anio}-${mes}-`)),
  [`${SERVER}/porcentajeAuditoria.php`]: ({ id_cedula }) =>
    parse(everything().find(({ number }) => number === Number(id_cedula))?.form.ezr_auditoria_promedios),
};
