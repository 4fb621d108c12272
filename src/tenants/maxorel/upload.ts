import { changeRow, matching, storeRow } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import { asTexts } from '../../kit/data/text';
import { masterByPhone, type Records, records, recordsWithout, type Upload, usualUpload } from '../../kit/data/upload';
import { tellOutgoing } from '../../kit/page/outgoing';
import { type Machine, machinesOf } from './counted';
import { datos_eq, diagnostico_maxorel, papeleta, refacciones, visita_maxorel } from './tables';

/** The rows of those machines only of which they count. */
const ofMachines = (
  counts: (machine: Machine) => boolean,
  rows: (where: { id_equipo: number[] }) => Records,
): Records =>
  async function* (report) {
    const machines = (await machinesOf(report.id_cedula)).filter(counts);
    yield* rows({ id_equipo: machines.map(({ id }) => id) })(report);
  };

/** The lines of a slip that is still pending are sent by themselves, once it is complete. */
const lines = ofMachines(
  ({ slip }) => slip === 'needed',
  (where) =>
    records(
      papeleta,
      (line, Valor) => ({
        Valor,
        cantidad: line.cantidad,
        descripcion: line.descripcion,
        fecha_registro: line.fecha_registro,
        foto_papeleta: line.foto_papeleta,
        id_papeleta: line.id_papeleta,
        numero_parte: line.numero_parte,
        motivo_pr: line.motivo_pr,
        prioridad: line.prioridad,
        id_equipo: line.id_equipo,
      }),
      where,
    ),
);

const parts = ofMachines(
  ({ fitted }) => fitted,
  (where) => records(refacciones, undefined, where),
);

/** Each machine's key here, and its number on the server, which some forms' servers call otherwise. */
const machinesIn = (text = ''): Record<'id_equipo_app' | 'id_dato' | 'id_datos_eq', string>[] => {
  try {
    return asTexts(JSON.parse(text));
  } catch {
    return [];
  }
};

/**
 * A visit with all its rows. The number that the server gives it is kept, and so are those of its machines, where it gives them
 * any: what is sent later of a pending slip refers to them.
 */
export const visitUpload = (type: string, tables: Table[]): Upload => {
  const usual = usualUpload('maxorel', type, tables);
  return {
    ...usual,
    once: true,
    tellsFailure: type === 'Preventivo',
    parameters: {
      ...usual.parameters,
      ...(type === 'Preventivo' && { datosCedulaGeneral: masterByPhone }),
      diagnostico_maxorel: recordsWithout(diagnostico_maxorel, 'id_cedula'),
      papeleta: lines,
      refacciones: parts,
    },
    // A slip that was left pending can be completed now.
    accepted: tellOutgoing,
    async keeps(tx, report, [id_servidor = '', machines]) {
      await storeRow(tx, visita_maxorel, report, { id_servidor });
      await tx.update(datos_eq).set({ id_servidor }).where(matching(datos_eq, report));
      for (const { id_equipo_app, id_dato, id_datos_eq } of machinesIn(machines)) {
        await changeRow(tx, datos_eq, Number(id_equipo_app), { id_servidor2: id_dato || id_datos_eq || null });
      }
    },
  };
};
