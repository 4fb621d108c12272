/*
 * Shows what the servers hold of a report, read-only and fetched when a page is opened. The
 * parameters of the request come from the page's about, and the records that come back are drawn
 * as one sheet each, without the names that have no value. Most labels are not written here but
 * taken from the Posted descriptions with which the sections are sent, so sending and showing
 * share one map of names.
 */
import { html } from 'lit-html';
import { asTexts } from '../../kit/data/text';
import { facts } from '../../kit/lists/answers';
import { fetched } from '../../kit/page/fetched';
import { type AnyBlock, group, type Page, page } from '../../kit/page/page';
import { goHome } from '../../kit/page/router';
import { query } from '../../platform/servers';
import * as survey from './levantamiento';
import * as maintenance from './mantenimiento';
import type { Posted } from './sections';
import { scripts } from './server';
import * as service from './servicioTXN';
import * as sale from './ventaTXN';

/*
 * A report as the server has it while it is still being filled. A link from outside opens these pages.
 */

type Server = keyof typeof scripts;
/**
 * The optional function turns a stored code into words; without it the value is shown as it came.
 */
type Label = [label: string, words?: (code: string) => string];

/** What the server has of one section: a sheet for each time that it was saved. */
const saved = (title: string, server: Server, script: string, labels: Record<string, Label>): AnyBlock =>
  group(
    { draw: () => html`<h2>${title}</h2>` },
    fetched(
      async ({ about }) => asTexts(await query(server, `${scripts[server]}/${script}.php`, { ...about })),
      (records) =>
        records.length
          ? records.map((record) =>
              facts(
                Object.entries(labels)
                  .filter(([name]) => record[name])
                  .map(([name, [label, words]]) => [label, words?.(record[name]!) ?? record[name]!]),
              ),
            )
          : html`<p class="none">Sin registros</p>`,
    ),
  );

/**
 * Derives the reading script from the sending one: a path "servicio/antes" gives
 * "servicio/getAntes". The path needs both parts, since an empty script has no first letter and
 * would throw while this module loads.
 */
const posted = (title: string, { path, inputs, names }: Posted) => {
  const [folder, script = ''] = path.split('/');
  const labels = Object.entries(names).map(([name, id]) => [name, [inputs[id]!.label, inputs[id]!.words]]);
  // The date is added last, so it closes the sheet: facts follow the order of these keys.
  return saved(title, 'main', `${folder}/get${script[0]!.toUpperCase()}${script.slice(1)}`, {
    ...Object.fromEntries(labels),
    fecha_registro: ['Fecha:'],
  });
};

/**
 * Going back leads home, and it must come after the spread to replace what page itself may set.
 */
const view = (title: string, ...sections: AnyBlock[]): Page => ({ ...page(title, ...sections), back: goHome });

/**
 * The general data has no Posted, so its labels are written out, and it comes from the product
 * server, where the report was registered.
 */
export const globalTXNDatosGenerales = view(
  'Cédula en proceso',
  saved('Datos Generales', 'product', 'getDatosGenerales', {
    nombre_cliente: ['Nombre del Cliente:'],
    orden_servicio: ['Orden de servicio:'],
    tipoCedula: ['Tipo de cédula:'],
    nombre_contacto: ['Nombre del Contacto:'],
    telefono_contacto: ['Teléfono del Contacto:'],
    correo_contacto: ['Correo del Contacto:'],
    nombre_usuario: ['Técnico:'],
    fecha_entrada: ['Entrada:'],
    foto_llegada: ['Fotografía de llegada:'],
  }),
);
export const globalLevantamiento = view(
  'Levantamiento',
  posted('Datos del equipo', survey.datosDelEquipo),
  posted('Revisión del equipo', survey.revisionDelEquipo),
);
export const globalMantenimiento = view(
  'Mantenimiento',
  posted('Antes', maintenance.antes),
  posted('Después', maintenance.despues),
);
export const globalServicios = view(
  'Servicio',
  posted('Antes', service.antes),
  posted('Datos del equipo', service.datosDelEquipo),
  posted('Datos de mantenimiento', service.datosDeMantenimiento),
  posted('Valores del activo', service.valoresDeMantenimiento),
  posted('Después', service.despues),
);
/**
 * Holds the same three descriptions that the sale gives its report as told, in the same order.
 */
export const globalVentas = view(
  'Venta',
  posted('Prospección', sale.prospeccion),
  posted('Datos del equipo', sale.datosDelEquipo),
  posted('Evidencia de cierre', sale.evidenciaDeCierre),
);

/** The views by the number that a link gives each. */
export const linked = {
  1: globalTXNDatosGenerales,
  2: globalLevantamiento,
  3: globalMantenimiento,
  4: globalServicios,
  5: globalVentas,
};
