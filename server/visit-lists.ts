/*
 * Answers requests for JSON lists of programmed visits, and of branches by worker, for several
 * companies. visits() combines workers with the first three sites of a catalogue and dates them
 * from today; the table below supplies each company's catalogue, key and category. The entries are
 * functions, so dates and workers are looked up at each request.
 */
import { date, dayOf, editar_fecha } from '../src/kit/data/dates';
import datos_clientes from './catalogues/otrav/datos_clientes.json';
import sucursales from './catalogues/rendalo/sucursales.json';
import { concentradoRutinasDiarias, sitios, usuarioTurno } from './cleaning';
import { type Answers, workers } from './received';

/** The programmed visits of each of these workers: one a day from today on. */
const visits = (people: number[], sites: { autocomplete_inputEl: string }[], visited: string, categoria: string) =>
  people.flatMap((id_usuario) =>
    sites.slice(0, 3).map((site, day) => {
      // The site's position is also its offset in days: 0 is today, 1 tomorrow and 2 the day
      // after.
      const fecha_programada = editar_fecha(date(), String(day), 'd');
      // The label shown to the worker starts with a short Mexican Spanish date, so that visits can
      // be told apart by day.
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

/** The branches of every reviewer's zone, of which the first alone has a number yet, and findings of an earlier review. */
const branches = sucursales.slice(0, 3).map((branch, index) => ({
  ...branch,
  id_sucursal: index ? null : branch.id_sucursal,
  hallazgos: index
    ? []
    : [
        {
          id_hallazgo: 71,
          descripcion_hallazgo: 'La vitrina de relojes no cierra con llave',
          area: 'Piso de venta',
          fecha: '2026-11-04',
          responsable: 'Gerente de sucursal',
        },
        {
          id_hallazgo: 74,
          descripcion_hallazgo: 'Faltan dos extintores',
          area: 'Bodega',
          fecha: '2026-11-04',
          responsable: 'Mantenimiento',
        },
      ],
}));

const LISTS = '/ZRT2/app/ARCHIVOSJSONS';

/**
 * The key given as visited, such as 'datos_sucursal', becomes the name of a property that holds
 * the site in a list of one.
 */
export const visitLists: Answers = {
  [`${LISTS}/rendalo/visitasProgramadas.json`]: () =>
    visits(workers(), sucursales, 'datos_sucursal', 'rendalo_auditoria'),
  // Every worker gets the same three branches, including those whose id_sucursal is null.
  [`${LISTS}/cavendra/usuarios_zonas.json`]: () =>
    workers().map((id_usuario) => ({ id_usuario, datos_sucursal: branches })),
  // Uses the adapted branches, so the visits carry the same earlier findings as the zones list
  // above.
  [`${LISTS}/cavendra/visitasProgramadas.json`]: () =>
    visits(workers(), branches, 'datos_sucursal', 'cavendra_revision_empenos'),
  // Only worker 1 has visits here, whereas the other lists of visits cover all of workers().
  [`${LISTS}/otrav/visitasProgramadas.json`]: () =>
    visits([1], datos_clientes, 'datos_cliente', 'otrav_informe_tecnico'),
  [`${LISTS}/temarin/sitios.json`]: sitios,
  [`${LISTS}/temarin/usuarioTurno.json`]: usuarioTurno,
  [`${LISTS}/temarin/concentradoRutinasDiarias.json`]: concentradoRutinasDiarias,
};
