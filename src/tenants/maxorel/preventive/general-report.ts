import { album } from '../../../kit/album';
import { button } from '../../../kit/button';
import { lacksRows, lacksValue } from '../../../kit/checks';
import { fields, longText, save } from '../../../kit/fields';
import { page } from '../../../kit/page';
import { every, exists, filled, nextSection } from '../../../kit/tour';
import { allTogether, hours, totalHours } from '../hours';
import { fotos_diagnostico, visita_maxorel } from '../tables';

/** The photos that are taken once the machines are maintained. */
export const AFTER = 'mantenimiento_posterior';
const of = { tipo: AFTER };

export const work = fields(visita_maxorel, {
  ...hours,
  trabajo: longText('¿Qué trabajo se realizó?', 'trabajo_realizado'),
});

export const fnValidarHorasReporteGeneral = save(work, {
  requires: { trabajo: 'Favor de ingresar el trabajo realizado.' },
  refuses: (page) => totalHours(page) === '00:00' && 'Ingresa el total de las horas',
  sets: (page) => ({ H_totales: totalHours(page) }),
  says: 'Guardado correctamente',
  next: nextSection,
});

export const reporteGeneralPreventivoQvx = page(
  'Reporte general',
  album(fotos_diagnostico, {
    id: 'tabla_evidencia',
    label: 'Fotos después del mantenimiento:',
    photo: 'foto',
    taken: 'fecha',
    of,
  }),
  work,
  allTogether,
  button('Guardar', fnValidarHorasReporteGeneral),
);

export const reportDone = every(
  filled(visita_maxorel, 'H_totales', 'trabajo_realizado'),
  exists(fotos_diagnostico, of),
);

const MODULE = "en el módulo 'Reporte general'";
export const reportLacks = [
  lacksValue(visita_maxorel, {
    H_totales: `Ingresa el tiempo de trabajo, ${MODULE}`,
    trabajo_realizado: `Ingresa el comentario del trabajo realizado, ${MODULE}`,
  }),
  lacksRows(fotos_diagnostico, `Toma fotografías posteriores, ${MODULE}`, of),
];
