import { mdiAccount, mdiSignatureFreehand } from '@mdi/js';
import { answers } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { close, departure, evaluation, lowRatingWithoutReason, UP_TO_THREE } from '../../kit/closing';
import { dateTime } from '../../kit/dates';
import { email, fields, inputs, longText, phone, saveAll, shown, text } from '../../kit/fields';
import { page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { signaturePlace } from '../../kit/place';
import { cedulas_general } from '../../kit/report';
import { replace } from '../../kit/router';
import { signature } from '../../kit/signature';
import { complete, type Section, section, tour } from '../../kit/tour';
import { type Records, records } from '../../kit/upload';
import { levantamiento_NRX, type VisitTable } from './tables';

/** What a cleaning and its survey have in common: whose site it is, who signs, and how the visit ends. */
export function visit(table: VisitTable, title: string, sections: Section[]) {
  const general = fields(table, {
    nombreCliente: text('Nombre del cliente:', 'nombre_cliente'),
    atencion: text('Atención:', 'atencion'),
    direccion: text('Dirección:', 'direccion'),
    telefono: phone('Teléfono:', 'telefono'),
    correo: email('Correo:', 'email'),
  });
  const named = fields(cedulas_general, { nombreCliente: text('Nombre del cliente:', 'nombre_cliente') });
  const guardarDatos = saveAll(
    // A cleaning is for a customer of the list, whose name there stays the report's.
    table === levantamiento_NRX ? [general, named] : [general],
    { requires: 'all', missing: 'Debes llenar todos los campos' },
  );
  const datosGenerales = page('Datos generales', general, button('Guardar', guardarDatos));

  const summary = longText('Resumen:', 'resumen');
  const terminar = close(
    [fields(table, { imagenC: photo('Fotografía de salida:', 'foto_salida'), resumen: summary })],
    {
      requires: { imagenC: 'La fotografia es obligatoria' },
    },
  );
  const yamevoy = page(
    'Ya me voy',
    fields(cedulas_general, { fechaInicio: shown('Tu hora de Inicio fue:', 'fecha_entrada') }),
    ...departure,
    inputs({ resumen: summary }),
    button('Terminar', terminar),
  );

  const signer = fields(table, {
    puesto: text('Puesto:', 'puesto'),
    signate: signature('Firma:', 'firma_cliente'),
  });
  const guardarCierre = saveAll([signer, evaluation], {
    requires: ['NombreFirma', 'signate', 'eval', 'puesto'],
    missing: 'Todos los campos son obligatorios',
    refuses: lowRatingWithoutReason(UP_TO_THREE),
    sets: () => ({ fecha_cliente: dateTime() }),
    says: 'Guardado correctamente',
    next: () => replace(yamevoy),
  });
  const cierre = page(
    'Cierre con Cliente',
    answers('Datos Generales', general),
    heading('Nombre y firma de quién recibe el servicio'),
    evaluation,
    signer,
    signaturePlace,
    button('Terminar servicio', guardarCierre),
  );

  const all = [
    section('Datos generales', datosGenerales, mdiAccount, complete(general)),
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
    fecha_envio: dateTime(),
    resumen: row.resumen,
  }));
