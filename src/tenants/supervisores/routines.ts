import {
  filtroRutinasPorDiasSemanas,
  filtroRutinasPorNombreSitio,
  filtroRutinasPorPeriodo,
  filtroRutinasPorTurno,
  getRutinaPorDíaSemana,
  type Period,
  periods,
} from '../../families/visits/routines';
import { inputDay } from '../../kit/data/dates';
import type { Column } from '../../kit/data/table';
import { asTexts, recordsIn } from '../../kit/data/text';
import { getJSON } from '../../platform/catalogues';
import type { diarias } from './tables';

type Name = Exclude<Column<typeof diarias>, 'id_registro' | 'id_cedula' | 'checked'>;

const routinesOf = async (site: string, list: string) =>
  asTexts<Name>(filtroRutinasPorNombreSitio(recordsIn<{ sitio?: string }>(await getJSON(list)), site));

/** The minutes of the day at which a routine begins: 420 for "7:00 a 8:00" or "7 a 8". One without an hour comes first. */
export function beginning(hora: string | null): number {
  const [, hours = 0, minutes = 0] = /^\s*(\d+)(?::(\d+))?/.exec(hora ?? '') ?? [];
  return Number(hours) * 60 + Number(minutes);
}

/** How many months a period has; the others end within one. */
const months: Partial<Record<Period, number>> = { mensual: 1, bimestral: 2, trimestral: 3, semestral: 6 };

/** The last day of the period that a day is in: by then its special routines are due. */
export function due(period: Period, day: Date): Date {
  const [year, month, date] = [day.getFullYear(), day.getMonth(), day.getDate()];
  if (period === 'semanal') return new Date(year, month, date + ((7 - day.getDay()) % 7));
  if (period === 'quincenal' && date <= 15) return new Date(year, month, 15);
  const length = months[period] ?? 1;
  return new Date(year, (Math.floor(month / length) + 1) * length, 0);
}

/**
 * What the cleaning programme asks of a site's shift on a day; `complaint` is what to say when it never asks anything. Fails
 * where the programme has not arrived yet; the special routines have a list of their own, which may be missing.
 */
export async function asked(site: string, shift: string, day: Date) {
  const ofSite = await routinesOf(site, 'concentradoVersionesProgramaLimpieza');
  const ofShift = filtroRutinasPorTurno(ofSite, shift);
  const daily = getRutinaPorDíaSemana(day.getDay(), filtroRutinasPorDiasSemanas(ofShift));

  const special = await routinesOf(site, 'concentradoVersionesRutinasEspeciales').catch(() => undefined);
  const byPeriod = filtroRutinasPorPeriodo(filtroRutinasPorTurno(special ?? [], shift));
  return {
    daily: daily.sort((one, other) => beginning(one.hora) - beginning(other.hora)),
    special: periods.flatMap((period) =>
      byPeriod[period].map((routine) => ({
        ...routine,
        ...Object.fromEntries(periods.map((other) => [other, other === period ? '1' : '0'])),
        fecha_vencimiento: inputDay(due(period, day)),
      })),
    ),
    lacksSpecial: !special,
    complaint: !ofSite.length
      ? 'No se encontraron rutinas asignadas, Favor de contactar al equipo de soporte vantu!'
      : !ofShift.length &&
        `No se encontraron rutinas asignadas para el turno ${shift.toUpperCase()}, Favor de contactar al equipo de soporte vantu!`,
  };
}
