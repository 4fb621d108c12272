/*
 * Keeps the exhibitions found on a visit in the same table as the visit itself, and makes their
 * report type. The visit starts with one row that has no opcion: the first exhibition fills that
 * row, and each later one adds a row with the visit's values copied into it. Deleting must keep to
 * the same rule, so the last exhibition leaves a bare visit row behind. Other steps rely on this:
 * without any row there would be nothing to copy the visit from.
 */
import { mdiStorefront } from '@mdi/js';
import { addRow, changeRow, readRow, readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { master, records } from '../../kit/data/upload';
import { amount, choice, entry, longText, missingNames, save } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { exists, section } from '../../kit/report/tour';
import type { Transaction } from '../../platform/database';
import { report, withoutPhoto } from './report';
import { datos_exhibiciones } from './tables';

/**
 * These texts are stored in opcion and also pick out the rows for the list and the section's test.
 * Renaming a kind would leave rows saved under its old text outside both.
 */
const kinds = ['Cabecera', 'Isla', 'Botadero', 'Exhibidor de piso', 'Tira de impulso', 'Punta de góndola'];

/** What a row says of the visit, whatever its exhibition. */
const ofVisit = ['id_zona', 'foto_inicio', 'nombre_demostradora', 'tienda', 'firma_cliente', 'puesto'] as const;
/** Until the first is noted, the visit's row holds none. */
const isExhibition = { opcion: kinds };

type Exhibition = Partial<Row<typeof datos_exhibiciones>>;

/** The first goes into the row with which the visit began; each other one repeats what that says of the visit. */
async function addExhibition(tx: Transaction, report: number, exhibition: Exhibition) {
  // Reads through tx, as do the writes, so that looking for a free row and filling it belong to
  // one transaction. Saving 'Isla' and then 'Cabecera' on a new visit changes its first row and
  // then adds a second.
  const rows = await readRows(datos_exhibiciones, report, ['id_dato', 'opcion'], {}, tx);
  // An opcion that is null or an empty text both mark the row as free.
  const free = rows.find(({ opcion }) => !opcion);
  if (free) await changeRow(tx, datos_exhibiciones, free.id_dato, exhibition);
  else await addVisit(tx, report, exhibition);
}

async function addVisit(tx: Transaction, report: number, exhibition: Exhibition = {}) {
  // id_dato is not among the copied columns, so the copy does not take over the key of the row it
  // was read from.
  const visit = await readRow(datos_exhibiciones, report, ofVisit, {}, tx);
  await addRow(tx, datos_exhibiciones, report, { ...visit, ...exhibition });
}

/**
 * write stands after the spread so that it takes the place of whatever entry supplies. A plain
 * insert would leave the visit's first row without an exhibition.
 */
const form = {
  ...entry(datos_exhibiciones, {
    opcion: choice('Tipo de exhibición:', 'opcion', kinds),
    cantidad: amount('Cantidad:', 'cantidad'),
    comentario: longText('Comentario:', 'comentario'),
    imagenC1: photo('Evidencia:', 'fotografia_evidencia'),
  }),
  write: addExhibition,
};
/**
 * The kind and the photo are not in requires because each has a message of its own under refuses,
 * where the photo's check comes first.
 */
export const fnGuardarDatosExhibiciones = save(form, {
  requires: ['cantidad', 'comentario'],
  missing: missingNames,
  refuses: [withoutPhoto, ({ values }) => !values.opcion && ['opcion', 'El tipo de exhibición es obligatorio:']],
  says: 'Datos guardados correctamente',
});

/** The last one leaves the visit behind, as it was before the first. */
async function leaveVisit(tx: Transaction, report: number) {
  // The count includes the row about to go, so this has to run before the deletion: addVisit
  // copies the visit from that very row. With two rows nothing is added. With one, a copy without
  // opcion remains, ready for the next exhibition.
  const rows = await readRows(datos_exhibiciones, report, ['id_dato'], {}, tx);
  if (rows.length === 1) await addVisit(tx, report);
}

export const reporteExhibiciones = page(
  'Exhibiciones',
  form,
  button('Guardar datos', fnGuardarDatosExhibiciones),
  heading('Registros guardados'),
  list(datos_exhibiciones, {
    id: 'tbody',
    where: isExhibition,
    photo: 'fotografia_evidencia',
    texts: { Exhibición: 'opcion', Cantidad: 'cantidad', Comentario: 'comentario' },
    leaves: leaveVisit,
  }),
);

/**
 * The visit's table is also the one with the exhibitions, so no further tables are named. promoter
 * changes only the input's id and label: the name is still stored in nombre_demostradora. The
 * upload sends the columns under the server's names, such as foto_entrada for foto_inicio.
 */
export const {
  general: datosGeneralesExhibiciones,
  saveGeneral: fnGuardarDatosGeneralesExhibiciones,
  closing: cierreExhibicion,
  saveClosing: fnGuardarCierreExhibicionesDemostradora,
  exit: yaMeVoyExhibicionesDemostradora,
  finish: fnTerminarExhibicionesDemostradora,
  tour: menuExhibiciones,
  type: exhibiciones,
} = report({
  type: 'exhibiciones',
  title: 'Exhibiciones',
  visit: datos_exhibiciones,
  promoter: ['nombre_asesora', 'Nombre de la asesora:'],
  sections: {
    img2: section('Exhibiciones', reporteExhibiciones, mdiStorefront, exists(datos_exhibiciones, isExhibition)),
  },
  upload: {
    server: 'product',
    path: '/app/demostradoras/guardar_exhibiciones.php',
    parameters: {
      datosCedulaGeneral: master,
      datos_exhibiciones: records(datos_exhibiciones, (row, Valor) => ({
        Valor,
        opcion: row.opcion,
        comentario: row.comentario,
        cantidad: row.cantidad,
        fotografia_evidencia: row.fotografia_evidencia,
        puesto: row.puesto,
        firma_cliente: row.firma_cliente,
        foto_entrada: row.foto_inicio,
        foto_salida: row.foto_salida,
        nombre_asesora: row.nombre_demostradora,
        tienda: row.tienda,
      })),
    },
  },
  deletionErrors: { datos_exhibiciones: 'Error al eliminar los datos de exhibiciones' },
});
