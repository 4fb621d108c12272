import { date, dayOf, editar_fecha } from '../src/kit/dates';
import type { Answers } from './answers';
import sucursales from './catalogues/rendalo/sucursales.json';
import { workers } from './received';

/** The visits that are programmed for every worker who has signed in: one a day from today on. */
const visits = (sites: { autocomplete_inputEl: string }[], visited: string, categoria: string) =>
  workers().flatMap((id_usuario) =>
    sites.slice(0, 3).map((site, day) => {
      const fecha_programada = editar_fecha(date(), String(day), 'd');
      const when = dayOf(fecha_programada)!.toLocaleDateString('es-MX', { day: 'numeric', month: 'short' });
      return {
        id_usuario,
        autocomplete_inputEl: `${when}, ${site.autocomplete_inputEl}`,
        categoria,
        fecha_programada,
        horario_programado: '10:00:00',
        [visited]: [site],
      };
    }),
  );

const LISTS = '/ZRT2/app/ARCHIVOSJSONS';

export const visitLists: Answers = {
  [`${LISTS}/rendalo/visitasProgramadas.json`]: () => visits(sucursales, 'datos_sucursal', 'rendalo_auditoria'),
};
