import { fields, longText } from '../../../kit/entries/fields';
import { button } from '../../../kit/page/button';
import { type OpenPage, type Operation, type Page, page } from '../../../kit/page/page';
import { lacksValue, marking } from '../../../kit/report/checks';
import { every, exists, filled } from '../../../kit/report/tour';
import { allTogether, hours, saveHours, totalHours } from '../hours';
import { lacksPhoto, MAINTAINED, photographs } from '../photos';
import { fotos_diagnostico, visita_maxorel } from '../tables';

/** The photos that are taken once the machines are maintained. */
export const AFTER = 'mantenimiento_posterior';
const of = { tipo: AFTER };

const done = { trabajo: longText('¿Qué trabajo se realizó?', 'trabajo_realizado') } as const;
export const work = fields(visita_maxorel, { ...hours, ...done });

const lacksWork = ({ values }: OpenPage) =>
  !values.trabajo?.trim() && (['trabajo', 'Favor de ingresar el trabajo realizado.'] as const);

/**
 * The last section of a visit to several machines: once it is saved, the visit is finished. In the older forms such a visit may
 * take no time at all, once that is confirmed.
 */
export const generalReport = (finish: Operation, older = false): Page =>
  page(
    'Reporte general',
    photographs(AFTER, 'Fotos después del mantenimiento:', { ...MAINTAINED, id: 'tabla_evidencia' }),
    fields(visita_maxorel, hours),
    allTogether,
    fields(visita_maxorel, done),
    button(
      'Guardar',
      saveHours(work, {
        titled: 'Alto',
        refuses: [
          (page) => !older && totalHours(page) === '00:00' && ['cantidadTrabajo', 'Ingresa el total de las horas'],
          lacksWork,
        ],
        next: finish,
        ...(!older && { says: '' }),
      }),
    ),
  );

export const reportDone = every(
  filled(visita_maxorel, 'H_totales', 'trabajo_realizado'),
  exists(fotos_diagnostico, of),
);

const MODULE = "en el módulo 'Reporte general'";
export const reportLacks = [
  marking('cantidadTrabajo', lacksValue(visita_maxorel, { H_totales: `Ingresa el tiempo de trabajo, ${MODULE}` })),
  lacksValue(visita_maxorel, { trabajo_realizado: `Ingresa el comentario del trabajo realizado, ${MODULE}` }),
  lacksPhoto(`Toma fotografías posteriores, ${MODULE}`, of),
];
