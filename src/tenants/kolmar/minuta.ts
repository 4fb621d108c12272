/*
 * Assembles the coordinator's minutes: tables, the pages for zones, machines, agreements and
 * notes, and the visit that joins them into one report. Each part is built over its own table and
 * then given to `projectVisit`, which adds the general data, the closing and the sending.
 */
import { projectVisit } from '../../families/kitchens/project';
import { agreements, notes, remarks } from '../../families/kitchens/remarks';
import {
  agreementsTable,
  attendedMinutesTable,
  notesTable,
  zoneMachinesTable,
  zoneReadingsTable,
  zonesTable,
} from '../../families/kitchens/tables';
import { workZones, zoneReview } from '../../families/kitchens/zones';
import { longText } from '../../kit/entries/fields';
import { goHome } from '../../kit/page/router';
import { empresa, kolmar } from './company';
import { upload } from './upload';

const minuta_coordinador = attendedMinutesTable('minuta_coordinador');
const zonas_coordinador = zonesTable('zonas_coordinador');
const equipos_coordinador = zoneMachinesTable('equipos_coordinador');
const datos_coordinador = zoneReadingsTable('datos_coordinador');
const observaciones = agreementsTable('observaciones');
const notas = notesTable('notas');

/**
 * Zones are recorded here and used by the machine review below, so both are given
 * `zonas_coordinador`.
 */
const zones = workZones(kolmar, zonas_coordinador);
export const { page: formKOLMAR4, save: guardarZonaKOLMAR } = zones;
/**
 * The exports come from this object itself; the tour gets the copy called `reviewed`, which
 * differs in its section's `done` alone.
 */
const machines = zoneReview(kolmar, zonas_coordinador, equipos_coordinador, datos_coordinador);
export const {
  page: antesKOLMAR3,
  saveMachine: guardarEquipoCoordinadorKOLMAR,
  saveReadings: guardarZonaEquipoKolmar,
} = machines;
const agreed = remarks(kolmar, observaciones, 'acuerdo', agreements);
export const { page: despuesKOLMAR3, save: guardarAcuerdoKOLMAR } = agreed;
const noted = remarks(kolmar, notas, 'nota', notes);
export const { page: formKOLMAR1, save: guardarNotaKOLMAR } = noted;

/** Nobody has to review machines here: it is never the next thing to do. */
const reviewed = { ...machines, section: { ...machines.section, done: undefined } };

/**
 * The upload turns each table's name into its parameter: `minuta_coordinador` is sent as
 * `minutaCoordinador`, while `notas`, without an underscore, keeps its name. A table left out of
 * that list would be filled in on the phone and not sent. Unlike the delivery, this visit is
 * passed `rated`, an optional field for the participants and a way back to the home page.
 */
export const {
  type: minuta,
  choose: generarMinutaCoordinador,
  sections: recorridoKOLMAR3,
  generalPage: datosgeneralesKOLMAR3,
  saveGeneral: guardarDatosMinutaCoordinadorKOLMAR,
  closing: cierreKOLMAR3,
  saveClosing: guardarCierreMinutaKOLMAR,
  exit: yamevoyCoordinadorKOLMAR,
  finish: terminarCoordinadorKOLMAR,
} = projectVisit(kolmar, {
  type: 'minutaCoordinador',
  title: 'Minuta coordinador',
  upload: upload('MinutaCoordinador', [
    minuta_coordinador,
    zonas_coordinador,
    equipos_coordinador,
    datos_coordinador,
    observaciones,
    notas,
  ]),
  header: minuta_coordinador,
  empresa,
  optional: { participantes: longText('Participantes:', 'participantes') },
  parts: { img2: zones, img3: reviewed, img4: agreed, img5: noted },
  rated: true,
  back: goHome,
});
