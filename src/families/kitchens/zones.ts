/*
 * Builds two pages for a report: one where work zones are entered with a name and a photo, and one
 * where machines are noted per zone and measured. `zoneReview` gets the zones table that
 * `workZones` writes and reads the names back for its zone choice, so a zone is saved before a
 * machine can be put in it. On the second page the machine form and the readings form are built
 * from the same two inputs for zone and machine name. Both functions hand back their saves with
 * the page, its tables, its section and the cards that show what was stored.
 */
import { mdiClipboardSearch, mdiFloorPlan } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { hasRows, readRows } from '../../kit/data/rows';
import { choiceFrom, entry, naming, save, staying, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, list } from '../../kit/lists/list';
import { button, heading, lines as said } from '../../kit/page/button';
import { fitting, group, type OpenPage, page } from '../../kit/page/page';
import { exists, section } from '../../kit/report/tour';
import { CHOOSE, type Company, INCOMPLETE, losesNotes } from './company';
import { readings } from './readings';
import type { zoneMachinesTable, zoneReadingsTable, zonesTable } from './tables';

type Zones = ReturnType<typeof zonesTable>;

/** The work zones of a project. Its name stays, so that several photos show one zone. */
export function workZones({ titled }: Company, table: Zones) {
  const zone = entry(table, {
    zona: staying(text('Nombre de la zona:', 'nombre')),
    imagenC: photo('Foto de la zona:', 'foto'),
  });
  const saveZone = save(zone, {
    requires: 'all',
    missing: INCOMPLETE,
    // A function, so that the time is read when a zone is saved and not once when the page is
    // built.
    sets: () => ({ fecha_registro: dateTime() }),
    says: 'Registro guardado',
  });
  // Spread into both the list on the page and the `seen` cards, so a change here shows in both.
  const lines = { photo: 'foto', texts: { Zona: 'nombre', Fecha: 'fecha_registro' } } as const;
  const zonesPage = page(
    titled('Registro Zona de trabajo'),
    zone,
    button('Guardar Zona', saveZone),
    list(table, { id: 'tabla_zona', ...lines }),
  );
  return {
    save: saveZone,
    page: zonesPage,
    tables: [table],
    section: section('Zonas de trabajo', zonesPage, mdiFloorPlan, exists(table)),
    seen: cards(table, 'Revision de la Zona', { id: 'zonas', ...lines }),
  };
}

/** The machines that are found in the zones, and what is measured on them. */
export function zoneReview(
  { titled }: Company,
  zones: Zones,
  machines: ReturnType<typeof zoneMachinesTable>,
  measured: ReturnType<typeof zoneReadingsTable>,
) {
  // Gives one entry per saved zone, in the reverse of the order in which `readRows` returns them:
  // A, B, C becomes C, B, A. A row without a name gives an empty string, so the choice gets
  // strings only.
  const registered = async ({ report }: OpenPage) =>
    (await readRows(zones, report, ['nombre'])).map(({ nombre }) => nombre ?? '').reverse();
  // This input and the next go into both forms below. They stay after a save, so the readings can
  // follow the machine without choosing it again.
  const zona = staying(naming(choiceFrom('Zona de trabajo:', 'zona', registered, CHOOSE)));
  const equipo = staying(text('Nombre del equipo:', 'equipo'));

  const machine = entry(machines, { zona, equipo, imagenC: photo('Foto del equipo:', 'foto') });
  const saveMachine = save(machine, {
    requires: 'all',
    missing: INCOMPLETE,
    sets: () => ({ fecha_registro: dateTime() }),
    says: 'Registro guardado',
  });
  const { form, blocks } = readings(measured, { zona, equipo });
  // Only the zone and the machine name are required here, unlike the machine form above: readings
  // may be left blank.
  const saveReadings = save(form, {
    requires: ['zona', 'equipo'],
    missing: 'Los campos de Zona y Equipo son requeridos',
    says: 'Evidencia del equipo Guardada',
  });

  const lines = { photo: 'foto', texts: { Zona: 'zona', Equipo: 'equipo', Fecha: 'fecha_registro' } } as const;
  // Stands on the page while the report has no zones; after that an empty group takes its place.
  // The inputs below are there in both cases.
  const zoneless = said('Para revisar equipos, registra primero las zonas de trabajo.');
  const reviewPage = page(
    titled('Revisión de equipo en zona de trabajo (Opcional)'),
    fitting(async ({ report }) => ((await hasRows(zones, report)) ? group() : zoneless)),
    machine,
    button('Guardar Equipo', saveMachine),
    heading('Equipos'),
    list(machines, { id: 'tabla_equipo', ...lines }),
    heading('Lecturas del equipo'),
    ...blocks,
    button('Guardar Datos Equipo', saveReadings),
    heading('Equipos revisados'),
    list(measured, {
      id: 'tabla_revision',
      removes: losesNotes,
      texts: { Zona: 'zona', Equipo: 'equipo', 'Falla reportada': 'falla_reportada' },
    }),
  );
  // The section's mark looks at the readings, so a machine saved without any does not count for
  // it. The cards show the machines instead.
  return {
    saveMachine,
    saveReadings,
    page: reviewPage,
    tables: [machines, measured],
    section: section('Revisión de equipos', reviewPage, mdiClipboardSearch, exists(measured)),
    seen: cards(machines, 'Equipos', {
      id: 'equipos',
      photo: 'foto',
      texts: { Equipo: 'equipo', Fecha: 'fecha_registro', 'Zona de trabajo': 'zona' },
    }),
  };
}
