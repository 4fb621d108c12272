/*
 * Assembles the delivery visit: its tables, the pages for zones, machines, observations and notes,
 * and the parameters under which each table is sent. The parts are built first, because
 * `projectVisit` takes them whole as sections of its tour, while their pages and saves are also
 * exported one by one.
 */
import { projectVisit } from '../../families/kitchens/project';
import { notes, observations, remarks } from '../../families/kitchens/remarks';
import {
  agreementsTable,
  deliveryTable,
  notesTable,
  zoneMachinesTable,
  zoneReadingsTable,
  zonesTable,
} from '../../families/kitchens/tables';
import { rows } from '../../families/kitchens/upload';
import { workZones, zoneReview } from '../../families/kitchens/zones';
import { master, records } from '../../kit/data/upload';
import { empresa, kolmar, neverRated } from './company';

const entrega_kolmar = deliveryTable('entrega_kolmar');
const zonas_entrega = zonesTable('zonas_entrega');
const equipos_entrega = zoneMachinesTable('equipos_entrega');
const datos_entrega = zoneReadingsTable('datos_entrega');
const observaciones_entrega = agreementsTable('observaciones_entrega');
const notas_entrega = notesTable('notas_entrega');

/**
 * The zones page and the machine review below are given the same `zonas_entrega`; a change of
 * table has to reach both, and the upload too.
 */
const zones = workZones(kolmar, zonas_entrega);
export const { page: formZonasDeTrabajoEntrega, save: fnGuardarZonaEntregaKolmar } = zones;
const machines = zoneReview(kolmar, zonas_entrega, equipos_entrega, datos_entrega);
export const {
  page: formRevisionEquipoEntrega,
  saveMachine: fnGuardarEquipoEntregaKolmar,
  saveReadings: fnGuardarZonaEquipoEntregaKolmar,
} = machines;
/**
 * The table is of the agreements kind and keeps the name `acuerdo`, but the texts come from
 * `observations`, where the coordinator's minutes use `agreements`.
 */
const observed = remarks(kolmar, observaciones_entrega, 'acuerdo', observations);
export const { page: formObservacionesEntrega, save: fnGuardarObservacionEntregaKolmar } = observed;
const noted = remarks(kolmar, notas_entrega, 'nota', notes);
export const { page: formNotasEntrega, save: fnGuardarNotaEntregaKolmar } = noted;

/**
 * The parameters are written out because the header row changes on its way: `id_cedula` and
 * `empresa_visita` are dropped, and `coordonador` is sent as `coordinador`. A row with
 * `coordonador: 'X'` leaves with `coordinador: 'X'` and its other columns as they were. The
 * remaining tables go through `rows`.
 */
export const {
  type: entrega,
  choose: fnGenerarEntregaKolmar,
  sections: recorridoKolmar6,
  generalPage: datosGeneralesEntrega,
  saveGeneral: fnGuardarDatosEntregaKolmar,
  closing: cierreEntrega,
  saveClosing: fnGuardarCierreEntregaKolmar,
  exit: yaMeVoyEntrega,
  finish: fnTerminarEntregaKolmar,
} = projectVisit(neverRated, {
  type: 'entrega_kolmar',
  title: 'Entrega',
  upload: {
    path: '/ZRT2/app/kolmar/guardarEntrega.php',
    parameters: {
      datosCedulaGeneral: master,
      entregaKolmar: records(
        entrega_kolmar,
        ({ id_cedula, empresa_visita, coordonador: coordinador, ...row }, Valor) => ({
          Valor,
          ...row,
          coordinador,
        }),
      ),
      zonasEntrega: rows(zonas_entrega),
      equiposEntrega: rows(equipos_entrega),
      datosEntrega: rows(datos_entrega),
      observacionesEntrega: rows(observaciones_entrega),
      notasEntrega: rows(notas_entrega),
    },
  },
  header: entrega_kolmar,
  empresa,
  parts: { img2: zones, img3: machines, img4: observed, img5: noted },
});
