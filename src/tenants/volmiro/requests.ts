import { button } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { note, say } from '../../kit/dialogs';
import { add, choiceFrom, entry, type Fields, inputs, longText, phone, text, writing } from '../../kit/fields';
import { type Operation, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { showQr } from '../../kit/qr';
import { cedulas_general, type ReportType, status, workerName } from '../../kit/report';
import { goHome } from '../../kit/router';
import { addRow } from '../../kit/rows';
import type { Table } from '../../kit/table';
import { store } from '../../platform/store';
import { listedMachines } from './machines';
import { volmiro_problema, volmiro_sucursal } from './tables';

/* What a customer does: nobody visits them for it. */

const machine = <C extends string>(column: C) =>
  choiceFrom('Equipo:', column, async () =>
    Object.fromEntries(
      (await listedMachines()).map(({ codigo_equipo, nombre_equipo }) => [
        codigo_equipo,
        `${nombre_equipo} · ${codigo_equipo}`,
      ]),
    ),
  );

const generarQr: Operation = ({ values }) =>
  values.equipo ? showQr(values.equipo, values.equipo) : say('warning', 'Selecciona un equipo de la lista');
export const demoVolmiro_servicioMaquinaria_generaQrCode = page(
  'Generar QR Code',
  inputs({ equipo: machine('') }),
  button('Generar QR Code', generarQr),
);

/** A request is a report of one page: it is closed as soon as it is there, and leaves with the next start. */
const request = <T extends Table, Id extends string>(tipo_cedula: string, form: Fields<T, Id>): Fields<T, Id> =>
  writing(form, async (tx, _, row) => {
    const now = dateTime();
    const [inserted] = await tx
      .insert(cedulas_general)
      .values({
        tipo_cedula,
        id_usuario: Number(store.read('id_usuario')),
        nombre_usuario: workerName(),
        nombre_cliente: workerName(),
        fecha_entrada: now,
        fecha_salida: now,
        horario_programado: now,
        estatus: status.closed,
      })
      .returning({ id_cedula: cedulas_general.id_cedula });
    await addRow(tx, form.table, inserted!.id_cedula, row);
  });

const PROBLEM = 'problema';
const problem = request(
  PROBLEM,
  entry(volmiro_problema, {
    equipo: machine('equipo'),
    descripcion: longText('Descripción del problema:', 'descripcion'),
    imagenC: photo('Fotografía (opcional):', 'foto'),
  }),
);
const sent = { tells: note, next: goHome };
export const enviarProblema = add(problem, { requires: ['equipo', 'descripcion'], ...sent });
export const reportarProblemaVolmiro = page('Reportar problema', problem, button('Enviar reporte', enviarProblema));

const BRANCH = 'sucursal';
const branch = request(
  BRANCH,
  entry(volmiro_sucursal, {
    sucursal: text('Sucursal:', 'sucursal'),
    numero_sucursal: text('Número de sucursal:', 'numero_sucursal'),
    direccion: text('Dirección:', 'direccion'),
    contacto: text('Persona de contacto:', 'contacto'),
    telefono: phone('Teléfono:', 'telefono'),
    imagenC: photo('Fotografía de la fachada (opcional):', 'foto'),
  }),
);
export const enviarSucursal = add(branch, { requires: ['sucursal', 'direccion', 'contacto', 'telefono'], ...sent });
export const demoVolmiro_servicioMaquinaria_altaSucursal = page(
  'Alta de sucursal',
  branch,
  button('Registrar sucursal', enviarSucursal),
);

const title = 'Solicitudes';
export const types: ReportType[] = [
  { type: PROBLEM, title, tables: [volmiro_problema], tour: reportarProblemaVolmiro, sentAs: 'Problema' },
  {
    type: BRANCH,
    title,
    tables: [volmiro_sucursal],
    tour: demoVolmiro_servicioMaquinaria_altaSucursal,
    sentAs: 'Alta de sucursal',
  },
];
