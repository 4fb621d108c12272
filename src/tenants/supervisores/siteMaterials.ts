/*
 * Builds three line-by-line forms on the materials of a site, for stock, requests and arrivals,
 * each over a table of its own. One call to `entries` gives each form its save operation, its
 * blocks for the page and its `done` check, which topics.ts hands to the tour section of that
 * page. What can be known beforehand, the site or today's date, is shown by blocks that stand
 * ahead of the form's own.
 */
import { date } from '../../kit/data/dates';
import { amount, code, day, staying, text } from '../../kit/entries/fields';
import { page, viewing } from '../../kit/page/page';
import { entries } from '../../kit/report/part';
import { here } from './site';
import { entrada_material, listado_material, solicitud_materiales } from './tables';

/*
 * What a site has, asks for and receives, noted line by line. Nothing is required: whoever takes stock writes what they see.
 */
const noted = { requires: [] };
/**
 * Stock and requests both put this under the key `sitio`, the very id that `here` fills in.
 */
const ofSite = staying(text('Sitio:', 'sitio'));

/**
 * The keys are the ids on the page, while the second argument of a field is its column:
 * `cod_material` is stored in `codigo_material`. The list's `texts` go by column.
 */
const stock = entries(
  listado_material,
  {
    nombre_material: text('Material:', 'nombre_material'),
    cod_material: code('Código:', 'codigo_material'),
    fecha_alta: staying(day('Fecha de alta:', 'fecha_alta')),
    sitio: ofSite,
    inventario_sitio: amount('Inventario en el sitio:', 'inventario_sitio'),
    supervisor_alta: staying(text('Supervisor que da de alta:', 'supervisor_alta')),
    precio: amount('Precio:', 'precio'),
  },
  {
    id: 'tabla_registros',
    texts: {
      Material: 'nombre_material',
      Código: 'codigo_material',
      'Fecha de alta': 'fecha_alta',
      Sitio: 'sitio',
      Inventario: 'inventario_sitio',
      Supervisor: 'supervisor_alta',
      Precio: 'precio',
    },
  },
  noted,
);
export const guardarListadoMaterialPELMO2 = stock.save;
/**
 * The date is shown under the field's key in `stock`, so a new key there needs the same change
 * here.
 */
export const formPELMOE8 = page(
  'Listado de materiales',
  here,
  viewing((page) => page.show('fecha_alta', date())),
  ...stock.blocks,
);
export const stocked = stock.done;

const requests = entries(
  solicitud_materiales,
  {
    sitio: ofSite,
    quiem_solicita: staying(text('Nombre de quien solicita:', 'quiem_solicita')),
    codigo_material: code('Código del material:', 'codigo_material'),
    cantidad_solicitada: amount('Cantidad:', 'cantidad_solicitada'),
  },
  {
    id: 'tabla_registros',
    texts: { Sitio: 'sitio', Solicita: 'quiem_solicita', Código: 'codigo_material', Cantidad: 'cantidad_solicitada' },
  },
  noted,
);
export const guardarSolidMaterialPELMO2 = requests.save;
export const solicitudMaterialesPELMO2 = page('Solicitud de materiales', here, ...requests.blocks);
export const requested = requests.done;

const arrivals = entries(
  entrada_material,
  {
    nom_material: text('Material:', 'nom_material'),
    fecha_recepcion: staying(day('Fecha de recepción:', 'fecha_recepcion')),
    quien_recibe: staying(text('Nombre de quien recibe:', 'quien_recibe')),
    cant_recibe: amount('Cantidad recibida:', 'cant_recibe'),
  },
  {
    id: 'tabla_registros',
    texts: { Material: 'nom_material', Recepción: 'fecha_recepcion', Recibe: 'quien_recibe', Cantidad: 'cant_recibe' },
  },
  noted,
);
export const guardarEntradaMaterialPELMO2 = arrivals.save;
/**
 * `here` is left out because an arrival has no `sitio` field or column.
 */
export const entradaMaterialPELMO2 = page(
  'Entrada de materiales',
  viewing((page) => page.show('fecha_recepcion', date())),
  ...arrivals.blocks,
);
export const arrived = arrivals.done;
