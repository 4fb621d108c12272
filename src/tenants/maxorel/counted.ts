import { dateTime, platformDateTime } from '../../kit/data/dates';
import { type InHand, readRow, readRows } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { joined } from '../../kit/data/text';
import { everyRow, filled, type Mark } from '../../kit/report/tour';
import { datos_eq, visita_maxorel } from './tables';

/*
 * What a technician notes of a machine belongs to an answer: the lines of its work slip, the parts that were installed in it. An
 * answer that is taken back may leave them on the phone, and there they count nowhere. Whatever shows, checks or sends them asks
 * here.
 */

/** The row of the machine in hand, in a visit to several, and what belongs to it. */
export const inHand = ({ machine }: InHand) => ({ id_datos: machine });
export const ofMachine = ({ machine }: InHand) => ({ id_equipo: machine });
/** When something is noted: of one machine among several in the phone's own form of a date. */
export const momentFor = ({ machine }: InHand) => (machine ? platformDateTime() : dateTime());

/** `estatus_ced` of a visit: 1 to 3 as the answer to whether a slip is needed, then what became of the slip or of the visit. */
export const states = { pending: 3, reprogrammed: 4, sent: 5, dropped: 6 } as const;

/** Whether a slip is needed: a visit's `papeleta` keeps the word, that of a machine among several the code. */
export const answerCodes: Record<string, number> = { Sí: 1, No: 2, Pendiente: 3 };

/** A slip whose lines go with the visit, or follow once it is completed. */
type Slip = 'needed' | 'pending' | undefined;
/** What either says of the slip. */
export const slipOf = (answer?: string | null): Slip =>
  (({ Sí: 'needed', 1: 'needed', Pendiente: 'pending', 3: 'pending' }) as const)[answer ?? ''];

export interface Machine {
  /** Its key, or 0 where a visit has but one. */
  id: number;
  /** What tells it from others of its kind. */
  name: string;
  slip: Slip;
  /** Parts were installed in it. */
  fitted: boolean;
}

type Said = Pick<Row<typeof visita_maxorel>, 'papeleta' | 'refacciones'>;

/** The machines of a visit, and what of each counts. */
export async function machinesOf(report: number): Promise<Machine[]> {
  const visit = await readRow(visita_maxorel, report, ['papeleta', 'refacciones', 'estatus_ced']);
  /** Nobody is asked later for the slip of a visit that was reprogrammed. */
  const isLast = visit?.estatus_ced === states.reprogrammed;
  const counted = (id: number, name: string, said: Said | undefined): Machine => {
    const slip = slipOf(said?.papeleta);
    return { id, name, slip: slip && isLast ? 'needed' : slip, fitted: said?.refacciones === 'Sí' };
  };
  const several = await readRows(datos_eq, report, ['id_datos', 'nombre', 'serie', 'papeleta', 'refacciones']);
  if (!several.length) return [counted(0, '', visit)];
  return several.map((row) => counted(row.id_datos, joined(row.nombre, row.serie), row));
}

/** Hours count once they are saved, and be it as none: the visit's, or those of the machine in hand. */
export const hasHours: Mark = (report, machine) =>
  (machine ? everyRow(datos_eq, ['horas_totales'], inHand) : filled(visita_maxorel, 'H_totales'))(report, machine);
