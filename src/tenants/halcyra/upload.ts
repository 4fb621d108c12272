/*
 * Describes what the app sends for Halcyra reports. Each table becomes a list of plain records
 * numbered by Valor, and the groups are kept in separate constants so that a report can send the
 * ones it has. A report hands its groups to the request builder at the end, which puts the master
 * row and the general data before them.
 */
import type { Column, Table } from '../../kit/data/table';
import { master, records, type Upload } from '../../kit/data/upload';
import {
  datos_equipos_halcyra,
  datos_generales_halcyra,
  evidencias_halcyra,
  fotografias_tickets_halcyra,
  tickets_halcyra,
} from './tables';

/** The report's rows of a table, each with its number and some columns, in the server's order. */
export const columns = <T extends Table>(table: T, ...names: Column<T>[]) =>
  records(table, (row, Valor) => ({ Valor, ...Object.fromEntries(names.map((name) => [name, row[name]])) }));

const general = columns(
  datos_generales_halcyra,
  'direccion',
  'email',
  'fecha_cliente',
  'firma_cliente',
  'foto_entrada',
  'foto_salida',
  'local',
  'nombre_contacto',
  'orden_servicio',
  'razon_social',
  'ruc',
  'telefono1',
  'telefono2',
  'tipo_servicio',
  'cargo',
  'dni',
);
export const equipment = {
  datos_equipos_halcyra: columns(datos_equipos_halcyra, 'id_cliente', 'id_equipo', 'marca', 'modelo', 'ubicacion'),
};
export const evidence = {
  evidencias_halcyra: columns(evidencias_halcyra, 'comentario', 'fecha', 'foto', 'page'),
};
/**
 * Passes on whatever columns a ticket has except id_dato, so a column added to tickets_halcyra
 * travels without a change here; the photographs send just the columns named.
 */
export const tickets = {
  tickets_halcyra: records(tickets_halcyra, ({ id_dato, ...ticket }, Valor) => ({ Valor, ...ticket })),
  fotografias_tickets_halcyra: columns(
    fotografias_tickets_halcyra,
    'id_ticket',
    'comentario',
    'fotografia',
    'fecha_fotografia',
  ),
};

/**
 * The name goes into the script's path as it stands: 'X' gives guardarX_7_5_65.php. Parameters are
 * spread last, so one called datosCedulaGeneral or datosGeneralesHalcyra would replace the common
 * one.
 */
export const upload = (name: string, parameters: Upload['parameters']): Upload => ({
  path: `/ZRT2/app/halcyra/guardar${name}_7_5_65.php`,
  parameters: { datosCedulaGeneral: master, datosGeneralesHalcyra: general, ...parameters },
});
