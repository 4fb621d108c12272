/*
 * Lets the worker choose the report's station and fills the report with the routines that the
 * cleaning programme asks for there today. Saving goes through fixed stages: the station, the
 * worker's shift, the routines, the consent to lose earlier work, and only then the write.
 * Whatever fails on the way ends it with the stored report unchanged. The write puts the routines
 * into `rutinaDiaria` and their areas into `dictamen`, which the page of activities reads
 * together.
 */
import {
  filtroRutinasPorDiasSemanas,
  filtroRutinasPorIdSitio,
  filtroRutinasPorTurno,
  getRutinaPorDíaSemana,
  type Shift,
  shifts,
} from '../../families/visits/routines';
import { platformDateTime } from '../../kit/data/dates';
import { cedulas_general, workerName } from '../../kit/data/report';
import { addRow, hasRows, removeRows, storeRow } from '../../kit/data/rows';
import type { Column } from '../../kit/data/table';
import { asTexts, identified, recordsIn, textsIn } from '../../kit/data/text';
import { fields, inputs, shown } from '../../kit/entries/fields';
import { search } from '../../kit/inputs/search';
import { button } from '../../kit/page/button';
import { askToLose, say } from '../../kit/page/dialogs';
import { forgetDrafts } from '../../kit/page/drafts';
import { type Operation, page } from '../../kit/page/page';
import { addressOf } from '../../kit/page/router';
import { refuse } from '../../kit/report/checks';
import { getJSON } from '../../platform/catalogues';
import type { Transaction } from '../../platform/database';
import { store } from '../../platform/store';
import { demoGrupoTemarin_reporteGeneralRutinas_actividadesDiarias } from './activities';
import { datosGenerales, dictamen, evidenciaActividades, rutinaDiaria } from './tables';
import { demoGrupoTemarin_reporteGeneralRutinas_dictamen } from './verdicts';

type Programmed = { [Name in Exclude<Column<typeof rutinaDiaria>, 'id_cedula'> | 'version']?: string };

/**
 * Names the input, the value with its typed letters and the place of its messages, so all three
 * have to use this one constant.
 */
const SEARCH = 'autocomplete-dropdown-all';

const stations = search(SEARCH, 'Buscar estación:', {
  entries: async () => identified(await textsIn('sitios'), 'autocomplete_inputEl', 'sitio'),
  by: () => 'autocomplete_inputEl',
  // The report goes on with its station until another one is chosen: letters alone are none.
  fills: { id_sitio: 'id_sitio', estacion: 'sitio', direccion: 'direccion' },
  suggests: true,
  apart: ['id_sitio'],
});

/** The report itself keeps the number as the lists have it, with its zeros. */
const site = fields(cedulas_general, {
  estacion: shown('Estación:', 'nombre_cliente'),
  id_sitio: shown('Número:', 'id_cliente'),
});
/**
 * A stored date stays: the present moment is shown only as long as there is none. Saving again
 * therefore keeps the date of the first time.
 */
const visit = fields(datosGenerales, {
  direccion: shown('Dirección:', 'direccion'),
  fecha_visita: shown('Fecha de la visita:', 'fecha_visita', (stored) => stored || platformDateTime()),
});

/** The signed-in worker's shift: the first that is marked. */
async function getShiftByUser(): Promise<Shift | undefined> {
  const all = await textsIn<Shift | 'id_usuario'>('usuarioTurno');
  const own = all.filter(({ id_usuario }) => id_usuario === store.read('id_usuario'));
  // A record without a mark gives an empty list and drops out, so a later record can still decide.
  // Within one record the order of `shifts` decides. Without any 'X' the result is undefined.
  return own.flatMap((marks) => shifts.find((shift) => marks[shift] === 'X') ?? [])[0];
}

/** What a site's cleaning programme asks of a shift today, or what to say when it never asks anything. */
async function asked(site: string, shift: Shift): Promise<Programmed[] | string> {
  const programme = recordsIn<Programmed>(await getJSON('concentradoRutinasDiarias'));
  // What a routine leaves open is no empty text: the server gets null for it.
  const known = (routine: Programmed) =>
    Object.fromEntries(Object.entries(routine).filter(([, value]) => value !== null));
  const ofSite = asTexts<keyof Programmed>(filtroRutinasPorIdSitio(programme, site).map(known));
  // Each filter works on what the one before has left, so the message can tell a site without
  // routines from a shift without them.
  if (!ofSite.length) return 'No se encontraron rutinas asignadas, por favor de contactar al equipo de soporte vantu!';
  const ofShift = filtroRutinasPorTurno(ofSite, shift);
  if (!ofShift.length)
    return `No se encontraron rutinas asignadas para el turno ${shift.toUpperCase()}, por favor de contactar al equipo de soporte vantu!`;
  // No routines today is no failure: the empty list goes back and is saved, unlike the texts
  // above, which stop the saving. `getDay` counts from 0 for Sunday by the device's own time.
  const today = getRutinaPorDíaSemana(new Date().getDay(), filtroRutinasPorDiasSemanas(ofShift));
  return identified(today, 'id_programa', 'activi_especifica', 'area_especifica');
}

/** Puts routines and their areas into the report, in place of those that it has and what was done for them, saved or not. */
async function replaceRoutines(tx: Transaction, report: number, routines: Programmed[]) {
  // Evidence belongs to a routine by `id_programa` alone. Rows left behind would appear under a
  // new routine with the same number.
  for (const table of [dictamen, rutinaDiaria, evidenciaActividades]) await removeRows(tx, table, report);
  // The inputs of the activities are named after their row, such as `observacion_12`, so a draft
  // would belong to a row that has just been removed.
  for (const page of [
    demoGrupoTemarin_reporteGeneralRutinas_actividadesDiarias,
    demoGrupoTemarin_reporteGeneralRutinas_dictamen,
  ])
    await forgetDrafts(tx, report, { pagina: addressOf(page) });
  // `version` is taken out because the table calls it `version_rutina`. The '0' means not started.
  for (const { version, ...routine } of routines) {
    // The programme may number its records, too.
    await addRow(tx, rutinaDiaria, report, { ...routine, id_dato: undefined, version_rutina: version, checked: '0' });
  }
  // Routines in the areas A, B and A give two rows, A and B. The activities are matched to an area
  // by its name, so a second row for A would show them twice.
  for (const area_general of new Set(routines.map(({ area_general }) => area_general))) {
    await addRow(tx, dictamen, report, { area_general, dictamen: '0' });
  }
}

const REPLACES =
  'Estas apunto de eliminar todas las actividades guardada anteriormente con sus evidencias, ¿Estas seguro continuar con la acción?';

export const guardarDatosGenerales: Operation = async (page) => {
  const { report, values } = page;
  const { id_sitio, estacion: nombre_cliente = '', direccion } = values;
  // An empty search is fine as long as a station is there from before. With letters typed but
  // nothing chosen, `id_sitio` may still hold the earlier station, so that is refused.
  if (!id_sitio || (values[SEARCH] && !stations.isChosen(page))) {
    const choose = 'Por favor utilice el autocomplete para buscar y seleccionar la estación a la que visita.';
    return refuse(page, SEARCH, choose, 'Aviso');
  }
  const shift = await getShiftByUser();
  if (!shift)
    return say(
      'warning',
      'No se encontro información del turno para su usuario, por favor contacte al equipo de soporte de Vantu.',
      'Aviso',
    );
  const routines = await asked(id_sitio, shift);
  if (typeof routines === 'string') return say('error', routines, nombre_cliente);
  // Asked last, so that nobody agrees to lose work for a saving that would then fail for want of a
  // shift or routines.
  if ((await hasRows(rutinaDiaria, report)) && !(await askToLose(REPLACES))) return;

  // The routines and both records of the station share one transaction, so that the report doesn't
  // hold one station with the routines of another.
  const write = async (tx: Transaction) => {
    await replaceRoutines(tx, report, routines);
    await storeRow(tx, cedulas_general, report, { id_cliente: id_sitio, nombre_cliente });
    await storeRow(tx, datosGenerales, report, {
      id_cliente: id_sitio,
      nombre_cliente,
      direccion,
      fecha_visita: values.fecha_visita || platformDateTime(),
    });
  };
  const ids = Object.keys({ ...site.inputs, ...visit.inputs });
  // Covers only the inputs of `site` and `visit`. One without a value counts as ''.
  const entered = Object.fromEntries(ids.map((id) => [id, values[id] ?? '']));
  await page.store(() => ({ values: entered, write }));
  // Letters left in the search could make the next saving fail the check for a chosen station.
  page.enter(SEARCH, '');
  say('success', 'Se guardaron los datos correctamente');
  await page.reload();
};

/**
 * `operador` has no column and isn't among the values that are saved: it is only shown.
 */
export const demoGrupoTemarin_reporteGeneralRutinas_datosGenerales = page(
  'Datos generales',
  stations,
  site,
  visit,
  inputs({ operador: shown('Operador:', undefined, workerName) }),
  button('Guardar', guardarDatosGenerales),
);
