import { fields, longText, save } from '../../../kit/entries/fields';
import { button } from '../../../kit/page/button';
import { type Operation, type Page, page } from '../../../kit/page/page';
import { lacksRows, lacksValue } from '../../../kit/report/checks';
import { every, exists, filled } from '../../../kit/report/tour';
import { allTogether, hours, totalHours } from '../hours';
import { PHOTOGRAPHED, photographs } from '../photos';
import { fotos_diagnostico, visita_maxorel } from '../tables';

/** The photos that are taken once the machines are maintained. */
export const AFTER = 'mantenimiento_posterior';
const of = { tipo: AFTER };

const done = { trabajo: longText('¿Qué trabajo se realizó?', 'trabajo_realizado') } as const;
export const work = fields(visita_maxorel, { ...hours, ...done });

/** The last section of a visit to several machines: once it is saved, the visit is finished. */
export const generalReport = (finish: Operation, says = ''): Page =>
  page(
    'Reporte general',
    photographs(AFTER, 'Fotos después del mantenimiento:', PHOTOGRAPHED, 'tabla_evidencia'),
    fields(visita_maxorel, hours),
    allTogether,
    fields(visita_maxorel, done),
    button(
      'Guardar',
      save(work, {
        titled: 'Alto',
        refuses: (page) =>
          totalHours(page) === '00:00'
            ? ['cantidadTrabajo', 'Ingresa el total de las horas']
            : !page.values.trabajo?.trim() && ['trabajo', 'Favor de ingresar el trabajo realizado.'],
        sets: (page) => ({ H_totales: totalHours(page) }),
        says,
        next: finish,
      }),
    ),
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
