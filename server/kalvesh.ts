/*
 * Serves stores, products and a checklist, along with a programme of visits computed anew for each
 * request. The programme gives each worker one visit per store on consecutive days from today, and
 * the other answers about visits filter or count it, so they agree on what is still to come. Two
 * completed visits are added in the monthly counts alone; the summary by customer reports none.
 */
import { inputDay } from '../src/kit/data/dates';
import { type Answers, workers } from './received';

/**
 * Position sets the id_cliente, the day and the hour of a visit: the first store is 900, today at
 * 9:30, and the fifth is 904, four days later at 13:30.
 */
const stores = [
  ['Super Alameda', 'Centro', 'Zona Centro', 'Cuauhtémoc'],
  ['Super Alameda', 'Portales', 'Zona Sur', 'Benito Juárez'],
  ['Abarrotes La Luna', 'Vallejo', 'Zona Norte', 'Azcapotzalco'],
  ['Bodega del Puerto', 'Iztapalapa', 'Zona Oriente', 'Iztapalapa'],
  ['Mercado Express', 'Satélite', 'Zona Norte', 'Naucalpan'],
] as const;

const customers = stores.map(([Cliente, Sucursal, Zona, Municipio]) => ({
  Cliente,
  Sucursal,
  Zona,
  Municipio,
  autocomplete_inputEl: `${Cliente} - ${Sucursal}`,
}));

/** A visit on every day from today on, the same for each promoter. */
const programmed = () =>
  workers().flatMap((id_usuario) =>
    stores.map(([nombre_cliente, sucursal, zona, municipio], index) => {
      // A new Date is made for each store because setDate changes the object. Days past the end of
      // a month roll over: the 30th plus 4 in a month of 30 days is the 4th.
      const day = new Date();
      day.setDate(day.getDate() + index);
      const fecha = inputDay(day);
      return {
        id_usuario,
        id_cliente: 900 + index,
        nombre_cliente,
        sucursal,
        zona,
        municipio,
        fecha,
        horario_programado: `${9 + index}:30`,
        autocomplete_inputEl: `${fecha}, ${nombre_cliente} - ${sucursal}`,
      };
    }),
  );

/**
 * Both must match exactly, so a missing customer or promoter gives an empty list. The id is turned
 * into text because requests carry text.
 */
const programmedTo = (customer?: string, promoter?: string) =>
  programmed().filter(
    ({ nombre_cliente, id_usuario }) => nombre_cliente === customer && String(id_usuario) === promoter,
  );

/** Visits of a month that lie behind every promoter. */
const DONE = 2;

/**
 * The order of kinds and of products within them goes into the product numbers, and the brands
 * below use the same keys.
 */
const products = {
  'Papas congeladas': [
    ['Papa corte recto', '2.5 kg'],
    ['Papa gajo', '1 kg'],
  ],
  'Verduras congeladas': [
    ['Brócoli en floretes', '500 g'],
    ['Mezcla campesina', '1 kg'],
  ],
  Helados: [['Helado de vainilla', '1 L']],
};
const brands: Record<string, string[]> = {
  'Papas congeladas': ['Kalvesh', 'Papalinda', 'Dorada'],
  'Verduras congeladas': ['Kalvesh', 'Huerta Fría'],
  Helados: ['Kalvesh', 'Nevería Sol'],
};

/**
 * Questions nest: an option can hold an inputList or selectList of its own, as the faulty freezer
 * does with its two faults.
 */
const checkList = [
  {
    titulo: '¿El producto está en exhibición?',
    radioList: [{ titulo: 'Sí' }, { titulo: 'No' }],
  },
  {
    titulo: '¿Qué encontraste?',
    checkList: [
      { titulo: 'Producto caduco', inputList: [{ titulo: 'Piezas caducas:' }] },
      {
        titulo: 'Congelador con falla',
        selectList: [
          {
            titulo: 'Falla:',
            optionsSelect: [
              { titulo: 'No enfría', valueSelected: 1 },
              { titulo: 'Puerta dañada', valueSelected: 2 },
            ],
          },
        ],
      },
    ],
  },
  { titulo: 'Existencias', inputList: [{ titulo: 'Piezas en piso de venta:' }, { titulo: 'Piezas en bodega:' }] },
  { titulo: 'Comentarios del encargado', textareaList: [{ valueTextarea: '' }] },
];

const suggestions = (...names: string[]) => names.map((nombre) => ({ nombre, autocomplete_inputEl: nombre }));

const LISTS = '/ZRT2/app/ARCHIVOSJSONS/kalvesh';

/** What a month holds of the visits of one promoter, or of them all: a record for each visit, with the promoter's counts. */
function counted(month: string, promoter?: string) {
  // Late in a month fewer visits count: on the 29th of a month of 31 days, three of a promoter's
  // five remain and two fall into the next.
  const visits = programmed().filter(({ fecha }) => fecha.startsWith(month));
  return visits
    .filter(({ id_usuario }) => !promoter || String(id_usuario) === promoter)
    .map(({ id_usuario, fecha }) => {
      // With five visits in the month the totals are 7 programmed, 2 done and 5 missing; done and
      // missing must add up to programmed. The same totals are repeated on each of the promoter's
      // records.
      const all = visits.filter((visit) => visit.id_usuario === id_usuario).length;
      return {
        id_usuario,
        fechaVisita: fecha,
        total_programadas: all + DONE,
        total_realizadas: DONE,
        total_faltantes: all,
      };
    });
}

/** What Kalvesh's promoters are told in the summary of their visits: customers without their branches. */
export const kalveshVisits: Answers = {
  '/ZRT2/app/RutasResumenZRT_dev.php': ({ IdUsuario }) =>
    [...new Set(stores.map(([name]) => name))].map((nombreCliente) => {
      // Branches are counted together, so the customer of the first two rows has two visits for a
      // known promoter.
      const { length } = programmedTo(nombreCliente, IdUsuario);
      return { nombreCliente, programadas: length, realizadas: 0, faltantes: length };
    }),
  '/ZRT2/app/DetallesRutas.php': ({ cliente, usuario }) =>
    programmedTo(cliente, usuario).map(({ fecha }) => ({ nombreCliente: cliente, fecha, realizada: '0' })),
};

export const kalvesh: Answers = {
  [`${LISTS}/detallesVisitasCalendario.json`]: programmed,
  [`${LISTS}/calendario/detallesVisitasCalendario.php`]: programmed,
  // Month '3' is padded to '03' to match the dates; a missing month becomes '00' and finds no
  // visit. Without IdUsuario all promoters are counted.
  [`${LISTS}/calendario/conteoVisitasCalendario.php`]: ({ IdUsuario, currentMonth = '', currentYear }) =>
    counted(`${currentYear}-${currentMonth.padStart(2, '0')}-`, IdUsuario),
  // The first eight characters of the day are the year, the month and both dashes, the prefix that
  // counted expects.
  [`${LISTS}/conteoVisitasCalendarioOffline.json`]: () => counted(inputDay().slice(0, 8)),
  [`${LISTS}/clientes_kalvesh.json`]: () => customers,
  [`${LISTS}/usuario_clientes_kalvesh.json`]: () => [],
  // Kinds are ten apart: the first has 10 and 11, the second 20 and 21, the third 30. An eleventh
  // product in a kind would run into the next one's numbers.
  [`${LISTS}/productos_promotoria.json`]: () =>
    Object.entries(products).flatMap(([tipo, list], kind) =>
      list.map(([producto, presentacion], index) => ({
        id_producto: 10 * (kind + 1) + index,
        producto,
        presentacion,
        tipo,
      })),
    ),
  // The kind goes out in capitals here, but as written in the product list.
  [`${LISTS}/marcas_productos_promotoria.json`]: () =>
    Object.entries(brands).map(([tipo, names]) => ({
      tipo: tipo.toUpperCase(),
      marcas: names.map((marca) => ({ marca })),
    })),
  [`${LISTS}/checkList_promotoria.json`]: () => ({ checkList }),
  [`${LISTS}/capacitacion_objetivos.json`]: () =>
    suggestions('Conocer el producto', 'Mejorar la exhibición', 'Conservar la cadena de frío'),
  [`${LISTS}/capacitacion_temas.json`]: () =>
    suggestions('Manejo de congelados', 'Acomodo del congelador', 'Argumentos de venta'),
  [`${LISTS}/capacitacion_tipo_material.json`]: () => suggestions('Folleto', 'Póster', 'Muestra'),
};
