/*
 * Builds, for one supplier, the pages of a customer visit, the operations that save them and the
 * cards on which the customer looks everything over. Each section is a form made by entries on its
 * own table: its blocks go onto a page and its save is returned beside that page. The cards read
 * the same tables that the forms fill, and both turn image type codes into words with the same
 * record. The equipment page searches a list merged from the customer's own equipment and the
 * supplier's products, and the order section comes whole from orderPage.
 */
import { html } from 'lit-html';
import { lines } from '../../kit/button';
import { dateTime } from '../../kit/dates';
import { choice, fields, longText, noted, number, oneOf, savedEach, text } from '../../kit/fields';
import type { Later } from '../../kit/later-photo';
import { cards } from '../../kit/list';
import { type AnyBlock, page } from '../../kit/page';
import { entries } from '../../kit/part';
import { photo } from '../../kit/photo';
import { cedulas_general } from '../../kit/report';
import { readRow } from '../../kit/rows';
import { getJSON } from '../../platform/catalogues';
import { orderPage } from './order';
import { type Product, productSearch } from './products';
import type { SupplyTables, VisitTable } from './tables';

/** What one company's visits to the customers whom it supplies have of their own. */
export interface Supplier {
  tables: SupplyTables;
  /** The visit's header row. */
  header: VisitTable;
  /** All that it supplies. */
  products(): Promise<Product[]>;
  /** The downloaded list of the equipment that stands at each customer's. */
  installed: string;
  /** The names of the pages that keep unsaved inputs. */
  names: Record<'equipment' | 'images' | 'trainings' | 'warehouse' | 'order', string>;
}

/**
 * Said by the four forms below when something is missing, and by the warehouse form when its
 * question is unanswered.
 */
const ALL = 'Debes de llenar todos los campos';
/**
 * A function, so that the time is read when a row is saved and not once when the module loads.
 */
const now = () => ({ fecha: dateTime() });

/**
 * GOOD and BAD are the stored values, and the code below compares with them exactly; the labels of
 * the radio buttons differ from them in one capital letter.
 */
const GOOD = 'Buen Estado';
const BAD = 'Mal Estado';
const state = oneOf('Estado:', 'estado', { radio1: ['Buen estado', GOOD], radio2: ['Mal estado', BAD] });
/**
 * Takes the stored value, not the label. A text that is neither GOOD nor BAD is shown as it
 * stands.
 */
const stateLine = (estado: string) => {
  if (estado === BAD) return html`<b class="bad">Equipo en Mal Estado</b>`;
  return estado === GOOD ? html`<b class="good">Equipo en Buen Estado</b>` : estado;
};

/**
 * The keys are what the motivo column keeps, and the list looks the words up again by them. Giving
 * a key another meaning would change what rows already stored say.
 */
const reasons: Record<string, string> = {
  1: 'Daño del equipo por uso normal',
  2: 'Equipo dañado por descuido',
  3: 'Mantenimiento correctivo',
  4: 'Cambio de equipos (Despachadores de Jabón, Toallero o Higiénico)',
  5: 'Envío de Rack de 10 o 20 Litros y Rack para atomizadores',
};
/**
 * Kept by key in the tipo column, like the reasons above. Both the list of the images page and the
 * cards look the words up here, and an unknown key shows as an empty text.
 */
const imageTypes: Record<string, string> = {
  1: 'Wallchart',
  2: 'Etiqueta',
  3: 'Imagen del Cliente',
  4: 'Carpeta del Cliente',
  5: 'Concentración de Equipos',
  6: 'Envío de Etiquetas',
  7: 'Envío de FT electrónicas',
};

/** The photos of equipment that is worked on, but for the first. */
export const duringAndAfter = {
  Durante: ['foto_durante', 'fecha_foto_durante'],
  Después: ['foto_despues', 'fecha_foto_despues'],
} satisfies Later<SupplyTables['equipment']>;

/** The customer's own equipment first, then whatever else it could be. */
const equipmentAt =
  ({ installed, products }: Supplier) =>
  async ({ report }: { report: number }): Promise<Product[]> => {
    // Only the customer's id is needed. Without a row visited is undefined, nothing in the filter
    // below matches, and just the supplier's products are offered.
    const visited = await readRow(cedulas_general, report, ['id_cliente']);
    // A list that cannot be had counts as empty, so the worker can still choose from all products.
    // A failure of products() is not caught here.
    const all = await getJSON<Record<string, unknown>[]>(installed).catch(() => []);
    // The id may come as a number in the downloaded list, so it is made a text before the strict
    // comparison; the code is made one too, for the lookup in codes.
    const own = all
      .filter(({ id_cliente }) => String(id_cliente) === visited?.id_cliente)
      .map(({ codigo, descripcion }) => ({
        id: String(codigo),
        name: String(descripcion),
        product: String(descripcion),
      }));
    // Products whose code the customer's own equipment already has are left out below, so they do
    // not come up a second time. With own A1 and products A1 and B2, the result is the customer's
    // A1 and then B2.
    const codes = new Set(own.map(({ id }) => id));
    return [...own, ...(await products()).filter(({ id }) => !codes.has(id))];
  };

/** What the worker looks after at a customer's: equipment, image material, trainings, the warehouse and the order. */
export function supplySections(own: Supplier) {
  const { tables, header, names } = own;

  // The reason is asked for only while the state is BAD. The names nombre_equipo and codigoEquipo
  // are also given to productSearch on the page below, so they must stay the same in both places.
  const equipment = entries(
    names.equipment,
    tables.equipment,
    {
      nombre_equipo: noted('descripcion'),
      codigoEquipo: noted('equipo'),
      estadoEquipo: state,
      motivos: { ...choice('Motivo:', 'motivo', reasons), asked: ({ estadoEquipo }) => estadoEquipo === BAD },
      cantidad: number('Cantidad:', 'cantidad'),
      ubicacion: text('Ubicación:', 'ubicacion'),
      comentarios: text('Comentarios:', 'comentarios'),
      imagenC: photo('Foto del antes:', 'foto'),
    },
    {
      id: 'tabla_equipo',
      photo: 'foto',
      later: duringAndAfter,
      texts: {
        Equipo: 'descripcion',
        Código: 'equipo',
        Cantidad: 'cantidad',
        Ubicación: 'ubicacion',
        Estado: 'estado',
        Motivo: 'motivo',
        Comentarios: 'comentarios',
        Fecha: 'fecha',
      },
      words: { motivo: (code) => reasons[code] ?? '' },
    },
    {
      missing: ALL,
      // Good equipment gets the reason 0, since the form does not ask for one then. For any other
      // state the spread of false adds nothing, and the chosen reason stands. As reasons has no 0,
      // the list shows an empty text for it.
      sets: ({ values }) => ({ ...now(), ...(values.estadoEquipo === GOOD && { motivo: '0' }) }),
    },
  );

  // The inputs estadoEquipo, cantidad, ubicacion, comentarios and imagenC are called as in the
  // equipment form; the two forms differ in page name and table. A bad state asks for no reason
  // here.
  const images = entries(
    names.images,
    tables.images,
    {
      tiposIV: choice('Tipo:', 'tipo', imageTypes),
      estadoEquipo: state,
      cantidad: number('Cantidad:', 'cantidad'),
      ubicacion: text('Ubicación:', 'ubicacion'),
      comentarios: text('Comentarios:', 'comentarios'),
      imagenC: photo('Foto:', 'foto'),
    },
    {
      id: 'tabla_imagen',
      photo: 'foto',
      texts: {
        Tipo: 'tipo',
        Cantidad: 'cantidad',
        Ubicación: 'ubicacion',
        Estado: 'estado',
        Comentarios: 'comentarios',
        Fecha: 'fecha',
      },
      words: { tipo: (code) => imageTypes[code] ?? '' },
    },
    { missing: ALL, sets: now },
  );

  // The column names end in capacita while the inputs have names of their own; the texts of the
  // list and the cards below go by the columns.
  const trainings = entries(
    names.trainings,
    tables.trainings,
    {
      Pcapacitada: text('Persona capacitada:', 'persona_capacita'),
      Ppuesto: text('Puesto:', 'puesto_capacita'),
      tema: text('Tema:', 'tema_capacita'),
      comentarios: text('Comentarios:', 'comentarios'),
      imagenC: photo('Foto:', 'foto'),
    },
    {
      id: 'tabla_entrena',
      photo: 'foto',
      texts: {
        'Persona capacitada': 'persona_capacita',
        Puesto: 'puesto_capacita',
        Tema: 'tema_capacita',
        Comentarios: 'comentarios',
        Fecha: 'fecha',
      },
    },
    { missing: ALL, sets: now },
  );

  // The answer belongs to the visit, so it is kept in the header row and not with each photo of
  // the warehouse.
  const allowed = fields(header, {
    permite: oneOf('¿El cliente autorizo las fotografías de su almacén?:', 'permite_almacen', {
      radio1: ['Sí', 'Sí'],
      radio2: ['No', 'No'],
    }),
  });
  // The form has no input permite itself: the value comes from the question that stands on the
  // same page. As long as it is empty, saving is refused with ALL.
  const warehouse = entries(
    names.warehouse,
    tables.warehouse,
    { imagenC: photo('Foto:', 'foto'), observaciones: longText('Observaciones:', 'observaciones') },
    { id: 'tabla_almacen', photo: 'foto', texts: { Observaciones: 'observaciones', 'Fecha y Hora': 'fecha' } },
    { missing: ALL, refuses: ({ values }) => !values.permite && ALL, sets: now },
  );

  // The function products is handed over bare, and equipmentAt takes it out of the supplier as
  // well, so a supplier must not write it in a way that relies on this.
  const ordered = orderPage(names.order, header, tables.orders, own.products);

  /** All of it, for the customer to look over. */
  const lookedOver: AnyBlock[] = [
    cards(tables.equipment, 'Equipos', {
      id: 'equipos',
      photo: 'foto',
      texts: {
        '': 'equipo',
        'Estado:': 'estado',
        'Descripción:': 'descripcion',
        'Comentario:': 'comentarios',
        'Cantidad:': 'cantidad',
        'Ubicación:': 'ubicacion',
      },
      words: { estado: stateLine },
    }),
    cards(tables.images, 'Imagen', {
      id: 'imagen',
      photo: 'foto',
      texts: { '': 'tipo', 'Estado:': 'estado', 'Comentario:': 'comentarios', 'Cantidad:': 'cantidad' },
      words: { tipo: (code) => imageTypes[code] ?? '', estado: stateLine },
    }),
    cards(tables.trainings, 'Entrenamiento', {
      id: 'entrenamiento',
      photo: 'foto',
      texts: {
        '': 'tema_capacita',
        'Persona capacitada:': 'persona_capacita',
        'Puesto:': 'puesto_capacita',
        'Comentarios:': 'comentarios',
      },
    }),
    cards(tables.warehouse, 'Almacén', { id: 'almacen', photo: 'foto', texts: { '': 'observaciones' } }),
    cards(tables.orders, 'Pedido', {
      id: 'pedido',
      texts: {
        '': 'descripcion',
        'Inventario día:': 'inventario_dia',
        'Cantidad:': 'cantidad_solicitada',
        'Comentarios:': 'comentarios',
      },
    }),
  ];

  // The spread of ordered adds order, saveOrder, saveObservations and ordered. It comes after the
  // other sections, so a section given one of these names above it would be overwritten.
  return {
    equipment: page(
      'Equipos',
      productSearch('nombre_equipo', 'Equipo:', 'codigoEquipo', equipmentAt(own), true),
      ...equipment.blocks,
    ),
    saveEquipment: equipment.save,
    images: page('Imagen', ...images.blocks),
    saveImage: images.save,
    trainings: page('Entrenamiento', ...trainings.blocks),
    saveTraining: trainings.save,
    warehouse: page(
      'Fotografías del Almacén',
      lines('Se deberá tomar foto al almacén del Cliente, siempre y cuando este lo permita.'),
      savedEach(allowed),
      ...warehouse.blocks,
    ),
    saveWarehouse: warehouse.save,
    ...ordered,
    lookedOver,
  };
}
