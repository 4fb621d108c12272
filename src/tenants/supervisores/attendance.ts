import { recordsIn, said } from '../../kit/data/text';
import { worth } from '../../kit/inputs/inputs';
import { query } from '../../platform/servers';
import { ownSite, shift } from './site';

/** What the company's attendance says of a site today, by shift: numbers, maybe as texts. */
type Day = Record<string, string | number>;

/** The server's names for the shifts, of the staff and of everything else. */
const shifts: Record<string, readonly [staff: string, others: string]> = {
  MATUTINO: ['plantilla_am', 'morning'],
  VESPERTINO: ['plantilla_av', 'evening'],
  NOCTURNO: ['plantilla_an', 'night'],
};
const MIXED = ['plantilla_amix', 'mix'] as const;

export function indicators(day: Day, shift: string) {
  const [staff, name] = shifts[shift.toUpperCase()] ?? MIXED;
  const count = (key: string) => worth(said(day[key])) || 0;
  const plantilla_total = count(staff);
  const vacaciones = count(`vac_${name}`);
  const asistencias = count(`assist_${name}`) + vacaciones;
  const descansos = count(`breaks_${name}`);
  const bajas = count('downs');
  const present = Math.min(asistencias, plantilla_total);
  const share = (part: number) => `${(plantilla_total ? (100 * part) / plantilla_total : 0).toFixed(2)} %`;
  return {
    plantilla_total,
    asistencias,
    descansos,
    faltas: plantilla_total - present,
    // The server spells it so.
    altas: count(name === 'morning' ? 'high_monrning' : `high_${name}`),
    bajas,
    vacaciones,
    vacantes: count(`vacant_${name}`),
    nivel_asistencias: share(present + descansos),
    rotacion: share(bajas),
  };
}

/** Nothing where the company keeps none of the site. */
export async function todaysAttendance() {
  const site_key = (await ownSite())?.id_sitio_nomivera ?? '';
  const nameday = new Date().toLocaleDateString('en-US', { weekday: 'long' });
  const question = { site_key, nameday };
  const [day] = recordsIn<Day>(await query('indicators', '/PelmoIndicadores/php/AsistenciaDiaria.php', question));
  return day && indicators(day, shift());
}
