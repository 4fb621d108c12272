import { mdiAccount, mdiSignatureFreehand } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general, llegadas } from '../../kit/data/report';
import { hasRows, removeRows } from '../../kit/data/rows';
import { type Records, records, sentAt } from '../../kit/data/upload';
import { day, email, fields, type Inputs, inputs, longText, phone, save, shown, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { arrivalPosition, closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { clock, close, evaluation, lowRatingWithoutReason, UP_TO_THREE } from '../../kit/report/closing';
import { visitOf } from '../../kit/report/start';
import { type Mark, nextSection, type Section, section, tour } from '../../kit/report/tour';
import { store } from '../../platform/store';
import type { VisitTable } from './tables';

interface Own {
  /** The input that holds who does the work: its element id and its label. */
  worker: readonly [id: string, label: string];
  /** Whether the customer can be renamed: a cleaning is for one of the list, whose name there stays the report's. */
  renames?: boolean;
}

/** What is known from the arrival fills the general data, and waits until the worker has looked them over and saved them. */
const isSaved: Mark = async (report) => !(await hasRows(llegadas, report));

/** What a cleaning and its survey have in common: whose site it is, who signs, and how the visit ends. */
export function visit(
  table: VisitTable,
  title: string,
  { worker: [worker, label], renames }: Own,
  sections: Section[],
) {
  const nombreCliente = text('Nombre del cliente:', 'nombre_cliente');
  const required: Inputs<VisitTable> = {
    nombreCliente,
    [worker]: text(label, 'atencion'),
    direccion: text('Dirección:', 'direccion'),
    telefono: phone('Teléfono:', 'telefono'),
    correo: email('Correo:', 'email'),
  };
  const asked: Inputs<VisitTable> = { ...required, fecha_llegada: day('Fecha:', 'fecha_cliente') };
  const data = fields(table, asked);
  const general: typeof data = {
    ...data,
    async load(page) {
      const offered = await data.load?.(page);
      // Until the worker has saved, whoever receives them stands in their place, as the arrival knew it.
      const { atencion = '' } = await visitOf(page.report);
      if (page.stored(worker) === atencion) page.show(worker, store.read('nombre'));
      return offered ?? {};
    },
  };
  const named = fields(cedulas_general, { nombreCliente });
  const guardarDatos = save(renames ? [general, named] : [general], {
    requires: Object.keys(required),
    also: (tx, report) => removeRows(tx, llegadas, report),
    next: nextSection,
  });
  const datosGenerales = page('Datos generales', general, button('Guardar', guardarDatos));

  const atTheDoor = {
    imagenC: photo('Fotografía de salida:', 'foto_salida'),
    resumen: longText('Resumen:', 'resumen'),
  };
  const terminar = close([fields(table, atTheDoor)], { requires: { imagenC: 'La fotografia es obligatoria' } });
  const yamevoy = page(
    'Ya me voy',
    fields(cedulas_general, { fechaInicio: shown('Tu hora de Inicio fue:', 'fecha_entrada') }),
    clock,
    inputs(atTheDoor),
    arrivalPosition,
    button('Terminar', terminar),
  );

  const signer = fields(table, {
    puesto: text('Puesto:', 'puesto'),
    signate: signature('Firma:', 'firma_cliente'),
  });
  const guardarCierre = save([signer, evaluation], {
    requires: ['NombreFirma', 'signate', 'eval', 'puesto'],
    missing: 'Todos los campos son obligatorios',
    refuses: lowRatingWithoutReason(UP_TO_THREE),
    sets: () => ({ fecha_cliente: dateTime() }),
    says: 'Guardado correctamente',
    next: () => replace(yamevoy),
  });
  const cierre = page(
    'Cierre con Cliente',
    heading('Datos Generales'),
    fields(table, {
      cliente: shown('Cliente:', 'nombre_cliente'),
      atencion: shown('Atención:', 'atencion'),
      direccion: shown('Dirección:', 'direccion'),
      telefono: shown('Teléfono:', 'telefono'),
      email: shown('Correo:', 'email'),
      fecha: shown('Fecha:', 'fecha_cliente'),
    }),
    heading('Nombre y firma de quién recibe el servicio'),
    evaluation,
    signer,
    closingPosition,
    button('Terminar servicio', guardarCierre),
  );

  const all = [
    section('Datos generales', datosGenerales, mdiAccount, isSaved),
    ...sections,
    section('Cierre', cierre, mdiSignatureFreehand),
  ];
  const recorrido = page(title, tour(Object.fromEntries(all.map((one, index) => [`img${index + 1}`, one]))));
  return { recorrido, datosGenerales, cierre, yamevoy };
}

/** A visit's general data by the names that the server has for them. */
export const visited = (table: VisitTable): Records =>
  records(table, (row, Valor) => ({
    Valor,
    id_dato: row.id_servicio,
    id_cedula: row.id_cedula,
    foto_entrada: row.foto_entrada,
    nombre_cliente: row.nombre_cliente,
    firma_cliente: row.firma_cliente,
    fecha_cliente: row.fecha_cliente,
    foto_salida: row.foto_salida,
    remitente: row.atencion,
    puesto: row.puesto,
    sucursal: row.telefono,
    direccion: row.direccion,
    correo_cliente: row.email,
    fecha_envio: sentAt,
    resumen: row.resumen,
  }));
