/*
 * Builds a cleaning programme by joining two hand-written tables: one says which areas a site has,
 * the other which activities belong to an area. The sites are numbered once, when the module
 * loads, so the list of sites and the flattened programme agree on id_sitio. The workers' shifts
 * are the one part that depends on another module, which is asked again at each call.
 */
import { workers } from './received';

/**
 * An activity without days is done on all seven.
 */
type Activity = [activity: string, place: string, hour: string, technique: string, days?: string[]];

/**
 * These spellings, without accents, become field names in the programme, and the days of an
 * activity must match them exactly to be marked '1'.
 */
const week = ['lunes', 'martes', 'miercoles', 'jueves', 'viernes', 'sabado', 'domingo'];

const areas: Record<string, Activity[]> = {
  'Acceso y vestíbulo': [
    ['Barrer y trapear el piso', 'Vestíbulo', '07:00', 'Mop húmedo'],
    ['Limpiar las puertas de cristal', 'Acceso principal', '07:30', 'Jalador y microfibra'],
    ['Pulir el piso de mármol', 'Vestíbulo', '08:00', 'Pulidora con disco blanco', ['lunes', 'jueves']],
  ],
  Sanitarios: [
    ['Lavar y desinfectar muebles de baño', 'Planta baja', '08:30', 'Cepillo y sanitizante'],
    ['Surtir papel y jabón', 'Planta baja', '09:00', 'Revisión de despachadores'],
    ['Desincrustar mingitorios', 'Primer piso', '09:30', 'Desincrustante ácido', ['martes', 'viernes']],
  ],
  Oficinas: [
    ['Sacudir escritorios y archiveros', 'Segundo piso', '10:00', 'Microfibra seca'],
    ['Vaciar cestos y separar residuos', 'Segundo piso', '10:30', 'Bolsa por color'],
    ['Aspirar alfombras', 'Sala de juntas', '11:00', 'Aspiradora', ['miercoles', 'sabado']],
  ],
  Comedor: [
    ['Desengrasar mesas y barra', 'Comedor general', '12:00', 'Desengrasante y fibra'],
    ['Lavar el piso de la cocina', 'Cocina', '14:30', 'Cepillado y jalador'],
  ],
  Cajeros: [['Desinfectar pantallas y teclados', 'Lobby de cajeros', '07:00', 'Microfibra con alcohol']],
  Fachada: [['Barrer la banqueta y retirar grafiti', 'Calle', '08:00', 'Escoba y removedor']],
  Andenes: [['Recoger basura y lavar el andén', 'Andén 1 a 4', '22:00', 'Hidrolavadora']],
};

/**
 * The last column must hold keys of the areas table, since a name without an entry there would
 * make the programme throw. Position gives the number: the first site is 5100 and the last 5104,
 * so a row inserted between them shifts the numbers after it.
 */
const places: [name: string, address: string, shift: string, areas: string[]][] = [
  [
    'Corporativo Jacarandas',
    'Av. Patriotismo 580, Nonoalco, CDMX',
    'matutino',
    ['Acceso y vestíbulo', 'Oficinas', 'Comedor'],
  ],
  [
    'Hospital Santa Elena',
    'Querétaro 144, Roma Norte, CDMX',
    'matutino',
    ['Acceso y vestíbulo', 'Sanitarios', 'Comedor'],
  ],
  ['Plaza Los Encinos', 'Blvd. Bernardo Quintana 4100, Querétaro', 'matutino', ['Acceso y vestíbulo', 'Sanitarios']],
  ['Sucursal Alameda', 'Av. Juárez 42, Centro, CDMX', 'matutino', ['Cajeros', 'Fachada']],
  ['Central de Carga Vallejo', 'Poniente 140 #720, Vallejo, CDMX', 'nocturno', ['Andenes']],
];

const numbered = places.map(([sitio, direccion, shift, areas], index) => ({
  // The oldest site is known by letters.
  site: {
    id_sitio: sitio === 'Sucursal Alameda' ? 'ALA-1' : 5100 + index,
    sitio,
    direccion,
    autocomplete_inputEl: sitio,
  },
  shift,
  areas,
}));

export const sitios = () => numbered.map(({ site }) => site);

export const usuarioTurno = () =>
  workers().map((id_usuario) => ({ id_usuario, matutino: 'X', vespertino: '', nocturno: '', mixto: '' }));

/** What the cleaning programmes of all sites ask for. */
export const concentradoRutinasDiarias = () =>
  numbered
    .flatMap(({ site, shift, areas: names }) =>
      names.flatMap((area_general) =>
        areas[area_general]!.map((activity) => ({ site, shift, area_general, activity })),
      ),
    )
    .map(({ site: { id_sitio, sitio }, shift, area_general, activity }, index) => {
      // The default is the week array itself, and the checks below compare by identity: an
      // activity that wrote out all seven days would still come out as 'Profunda'.
      const [activi_especifica, area_especifica, hora, tecnica_limpieza, days = week] = activity;
      // The site's shift is spread over four fields: 'nocturno' puts an 'X' in nocturno and an
      // empty text in the other three.
      const shifts = ['matutino', 'vespertino', 'nocturno', 'mixto'];
      // The index runs over the flattened list, not within a site: the first site has 3 + 3 + 2 =
      // 8 activities, numbered 9000 to 9007, so the second starts at 9008.
      return {
        id_programa: String(9000 + index),
        id_sitio,
        sitio,
        version: '3',
        operador: 'Operador 1',
        area_general,
        area_especifica,
        activi_especifica,
        hora,
        Necesidad_hora: null,
        tipo_limpieza: days === week ? 'Rutina' : 'Profunda',
        zona: 'Interior',
        tecnica_limpieza,
        frecuencia: days === week ? 'Diaria' : 'Dos veces por semana',
        ...Object.fromEntries(shifts.map((name) => [name, name === shift ? 'X' : ''])),
        ...Object.fromEntries(week.map((day) => [day, days.includes(day) ? '1' : '0'])),
      };
    });
