import { readRow, storeRow } from '../../kit/rows';
import type { Table } from '../../kit/table';
import { type Records, records, type Upload, usualUpload } from '../../kit/upload';
import { papeleta, visita_maxorel } from './tables';

/** The lines of a slip that is still pending are sent by themselves, once it is complete. */
const slipLines: Records = async function* (report) {
  const visit = await readRow(visita_maxorel, report.id_cedula, ['papeleta']);
  if (visit?.papeleta !== 'Pendiente') yield* records(papeleta)(report);
};

/** A visit with all its rows. Its number on the server is kept: what is sent later of a pending slip refers to it. */
export const visitUpload = (type: string, tables: Table[]): Upload => {
  const usual = usualUpload('maxorel', type, tables);
  return {
    ...usual,
    parameters: { ...usual.parameters, papeleta: slipLines },
    keeps: (tx, report, [id_servidor]) => storeRow(tx, visita_maxorel, report, { id_servidor }),
  };
};
