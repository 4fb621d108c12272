import { changeRow, readRow, readRows, storeRow } from '../../kit/rows';
import type { Table } from '../../kit/table';
import { masterAlone, type Records, records, recordsWithout, type Upload, usualUpload } from '../../kit/upload';
import { isPending, slip } from './pending-slips';
import { datos_eq, diagnostico_maxorel, papeleta, visita_maxorel } from './tables';

const lines = records(papeleta, (line) => ({
  cantidad: line.cantidad,
  descripcion: line.descripcion,
  fecha_registro: line.fecha_registro,
  foto_papeleta: line.foto_papeleta,
  id_papeleta: line.id_papeleta,
  numero_parte: line.numero_parte,
  motivo_pr: line.motivo_pr,
  prioridad: line.prioridad,
  id_equipo: line.id_equipo,
}));

/** The lines of a slip that is still pending are sent by themselves, once it is complete; a reprogrammed visit has none. */
const slipLines: Records = async function* (report) {
  const visit = await readRow(visita_maxorel, report.id_cedula, ['papeleta', 'estatus_ced']);
  const machines = await readRows(datos_eq, report.id_cedula, ['id_datos', 'papeleta']);
  const slips = visit?.estatus_ced === slip.pending ? [{ id_datos: 0, papeleta: visit.papeleta }, ...machines] : [];
  const pending = slips.filter(({ papeleta }) => isPending(papeleta)).map(({ id_datos }) => id_datos);
  let Valor = 0;
  for await (const line of lines(report)) {
    const { id_equipo } = line as { id_equipo: number | null };
    if (!pending.includes(id_equipo ?? 0)) yield { Valor: Valor++, ...line };
  }
};

/** A machine's key here, and its number on the server. */
interface Numbered {
  id_equipo_app: number;
  id_dato?: number;
  /** What some forms' servers call it. */
  id_datos_eq?: number;
}

const machinesOf = (text = ''): Numbered[] => {
  try {
    return [JSON.parse(text)].flat();
  } catch {
    return [];
  }
};

/**
 * A visit with all its rows. The numbers that the server gives it and its machines are kept: what is sent later of a pending
 * slip refers to them.
 */
export const visitUpload = (type: string, tables: Table[]): Upload => {
  const usual = usualUpload('maxorel', type, tables);
  return {
    ...usual,
    once: true,
    parameters: {
      ...usual.parameters,
      ...(type === 'Preventivo' && { datosCedulaGeneral: masterAlone }),
      diagnostico_maxorel: recordsWithout(diagnostico_maxorel, 'id_cedula'),
      papeleta: slipLines,
    },
    async keeps(tx, report, [id_servidor = '', machines]) {
      await storeRow(tx, visita_maxorel, report, { id_servidor });
      for (const { id_equipo_app, id_dato, id_datos_eq } of machinesOf(machines)) {
        await changeRow(tx, datos_eq, id_equipo_app, { id_servidor, id_servidor2: String(id_dato ?? id_datos_eq) });
      }
    },
  };
};
