/*
 * Draws a sent sanitation report from four answers of the server: one with the general data and
 * one with the photos of each phase. The three phases share one order, that of `phases`: its keys
 * complete the addresses asked, and its values give the list's element id and title at the same
 * index. The page then sets out the general data and the service, the photos between the service
 * and the closing, and hides the photos' container when no phase has any.
 */
import { html, nothing } from 'lit-html';
import { recordsIn, said } from '../kit/data/text';
import { facts } from '../kit/lists/answers';
import { fetched } from '../kit/page/fetched';
import { type Drawing, type OpenPage, page } from '../kit/page/page';
import { query } from '../platform/servers';

/**
 * One photographed area. Without `foto_area` its line still stands, with name and date but no
 * picture.
 */
interface AreaPhoto {
  nombre_area: string;
  foto_area: string;
  fecha_foto: string;
}

/** Their lists' element ids, and their titles. */
const phases = {
  antes: ['tablaantes', 'Áreas antes del servicio'],
  durante: ['tabladurante', 'Áreas durante el servicio'],
  despues: ['tabledespues', 'Áreas después del servicio'],
} as const;

/**
 * The page's `IdCedula` goes to the server as `IdCed`. If one of the four queries fails, the whole
 * fetch fails, so a report is not drawn in part.
 */
async function sentSanitation({ about: { IdCedula: IdCed = '', IdCte = '' } }: OpenPage) {
  // `Promise.all` keeps the order of what it was given, whichever answer comes first, so
  // `areas[0]` holds the photos of `antes`, `areas[1]` those of `durante` and `areas[2]` those of
  // `despues`. The drawing relies on that.
  const [general, areas] = await Promise.all([
    query('main', '/ZRT2/app/datosgralsani.php', { IdCed, IdCte }),
    Promise.all(Object.keys(phases).map((phase) => query('main', `/ZRT2/app/evidenciasani${phase}.php`, { IdCed }))),
  ]);
  // An answer without records gives an empty object here, so `group` can look up its members
  // without a check.
  return {
    general: recordsIn<Record<string, unknown>>(general)[0] ?? {},
    areas: areas.map((photos) => recordsIn<AreaPhoto>(photos)),
  };
}

/**
 * Called only for a phase that has photos, so no title stands above an empty list.
 */
const photos = (id: string, title: string, areas: AreaPhoto[]): Drawing => html`
  <h2>${title}</h2>
  <ul class="lines" id=${id}>
    ${areas.map(
      ({ nombre_area, foto_area, fecha_foto }) => html`
        <li>
          ${foto_area ? html`<img src=${foto_area} alt=${nombre_area} />` : nothing}
          <span class="text">${nombre_area}<small>${fecha_foto}</small></span>
        </li>`,
    )}
  </ul>`;

/** What each section shows of the general data: labels with the element's id and the member. */
const sections = {
  'Datos generales': [
    ['Cliente:', 'nom', 'nombre_cliente'],
    ['Fecha:', 'fechalevantamiento', 'fechaentrada'],
    ['Sucursal:', 'sucursal', 'sucursal'],
    ['Dirección:', 'direccion', 'direccion'],
    ['Técnico:', 'nomtecnico', 'nombre_usuario'],
    ['Hora de entrada:', 'horaentrada', 'horaentrada'],
    ['Hora de salida:', 'horasalida', 'horasalida'],
    ['Ubicación:', 'geolo', 'geolocalizacion_entrada'],
  ],
  Servicio: [
    ['Observaciones antes:', 'observaciones-antes', 'descripcion_antes'],
    ['Equipo a utilizar:', 'equipo-antes', 'foto_equipo'],
    ['Químico a utilizar:', 'quimico-antes', 'foto_quimico'],
    ['¿Áreas despejadas?', 'areasd-antes', 'areas'],
    ['Observaciones durante:', 'observaciones-durante', 'descripcion_durante'],
    ['Observaciones después:', 'observaciones-cierre', 'descripcion_despues'],
    ['Reporte físico:', 'reportefisico', 'foto_reporte'],
  ],
  Cierre: [
    ['Evaluó el servicio:', 'evaluarser', 'nombre_evalua'],
    ['Comentario:', 'comen-cierre', 'comentario_cliente'],
    ['Calificación:', 'eval-cierre', 'calificacion'],
    ['Firma:', 'firma-cierre', 'firma_evalua'],
  ],
} as const;

/**
 * Members whose value is reworded before it is shown, by member name. For `areas`, "0" reads as
 * the sentence with "No".
 */
const words: Record<string, (value: string) => string> = {
  geolocalizacion_entrada: (position) => `[${position}]`,
  areas: (cleared) => (cleared === '0' ? 'No, las áreas no estaban despejadas' : 'Si, las áreas estaban despejadas'),
};

/** A picture comes as such, or as its address on the server. */
const pictures = ['foto_equipo', 'foto_quimico', 'foto_reporte', 'firma_evalua'];

/**
 * Turns each triple of a section into label, content and element id, in the order in which
 * `sections` lists them.
 */
const group = (title: keyof typeof sections, general: Record<string, unknown>): Drawing => [
  html`<h2>${title}</h2>`,
  facts(
    sections[title].map(([label, id, member]) => {
      // A picture is tried first, then the wording in `words`, then the plain text. A picture
      // member without a value falls through to the dash, since `words` has no entry for it.
      const value = said(general[member]);
      if (value && pictures.includes(member)) return [label, html`<img src=${value} alt=${label} />`, id];
      return [label, words[member]?.(value) ?? (value || '—'), id];
    }),
  ),
];

/** A sent sanitation report as the server holds it. */
export const visualizars = page(
  'Sanitización',
  fetched(sentSanitation, ({ general, areas }) => [
    group('Datos generales', general),
    group('Servicio', general),
    html`<div id="entrenamiento-container" ?hidden=${!areas.some((photos) => photos.length)}>
      ${Object.values(phases).map(([id, title], index) =>
        areas[index]!.length ? photos(id, title, areas[index]!) : nothing,
      )}
    </div>`,
    group('Cierre', general),
  ]),
);
