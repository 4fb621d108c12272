/*
 * Builds the page on which a worker records the equipment standing at a customer's site. The codes
 * on offer are the customer's own list joined with products the worker adds from the general list;
 * these additions live as JSON in the page value agregados, which guardarNuevoEquipo writes and
 * products reads. Choosing a code runs llamadasEquipo, which fills in description and place, and
 * guardarEquipo then stores code and details together in ced_equipos.
 */
import { mdiHandWash } from '@mdi/js';
import { cedulas_general } from '../../kit/data/report';
import { readRow } from '../../kit/data/rows';
import { decoded, textsIn } from '../../kit/data/text';
import {
  choice,
  choiceFrom,
  entry,
  inputs,
  longText,
  noted,
  number,
  oneOf,
  save,
  text,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { search } from '../../kit/inputs/search';
import { ELIMITO, list } from '../../kit/lists/list';
import { button, heading, link } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type OpenPage, type Operation, page } from '../../kit/page/page';
import { refuse, tooShort } from '../../kit/report/checks';
import { section } from '../../kit/report/tour';
import { store } from '../../platform/store';
import { ced_equipos } from './tables';
import { entrenamiento, ObservacionesPe } from './visit-records';

interface Product {
  IdPrd: string;
  Descripcion: string;
  /** Where it stands at the customer's site. */
  Ubicacion?: string;
}

/** Workers of division 3 have lists of their own. */
const read = <Name extends string>(name: string) => textsIn<Name>(store.read('Division') === '3' ? `${name}QPV` : name);

/** What the worker has found in the general list. */
const added = inputs({ agregados: noted() });
/**
 * An empty or unset value reads as no additions, since JSON.parse would throw on an empty text.
 */
const addedOf = ({ values }: OpenPage): Product[] => JSON.parse(values.agregados || '[]');

/** What was found can be chosen also while the list of what the customer has is missing. */
async function products(page: OpenPage): Promise<Product[]> {
  const master = await readRow(cedulas_general, page.report, ['id_cliente']);
  const found = addedOf(page);
  // A list that fails to load is tolerated only when there are additions to offer. Otherwise the
  // error goes on to the caller, who would else take a missing list for a customer without
  // equipment.
  const installed = await read<keyof Product | 'IdCte'>('equipos_cte').catch((error) => {
    if (found.length) return [];
    throw error;
  });
  // IdCte is tested first because two empty values are equal too: without the test, rows that name
  // no customer would match a visit whose id_cliente is empty.
  const own = installed.filter(({ IdCte }) => IdCte && IdCte === master?.id_cliente);
  // What was added before that list came may be the customer's own, of which it tells the place.
  return [...own, ...found.filter(({ IdPrd }) => !own.some((one) => one.IdPrd === IdPrd))];
}

export const llamadasEquipo: Operation = async (page) => {
  const all = await products(page);
  // Where the customer's list has a code twice, its last row wins. Additions cannot shadow it, as
  // products drops those whose code the customer already has.
  const chosen = all.findLast(({ IdPrd }) => IdPrd === page.values.codigos);
  page.enter('DescEqu', decoded(chosen?.Descripcion ?? ''));
  // Where the last one stands says nothing of this one.
  const isLast = all.some(({ Ubicacion }) => Ubicacion === page.values.ubicacion);
  // The place is replaced if the chosen product has one, or if the field still holds a place known
  // from the list. With 'Cocina' left from the last choice, an added product without a place
  // clears the field; a typed 'Bodega 2' that no product has stays.
  if (chosen?.Ubicacion || isLast) page.enter('ubicacion', chosen?.Ubicacion ?? '');
};

const code = entry(ced_equipos, {
  codigos: {
    ...choiceFrom('Código:', 'IdPrd', async (page) =>
      (await products(page)).map(({ IdPrd, Descripcion }) => [IdPrd, `${IdPrd}   ${decoded(Descripcion)}`]),
    ),
    starts: llamadasEquipo,
  },
});

/**
 * Adds the product picked in the search to the codes on offer. The new value must be entered
 * before the reload, because products reads the additions from the page's values.
 */
export const guardarNuevoEquipo: Operation = async (page) => {
  const { PCode: IdPrd, PDesc: Descripcion = '' } = page.values;
  if (!IdPrd) return refuse(page, 'PCode', 'Favor de buscar un producto.', 'Aleta!');
  // With neither list nor additions products throws. Taking that as nothing known lets the first
  // product be added, and from then on products gets by without the list.
  const known = await products(page).catch(() => []);
  if (known.some((product) => product.IdPrd === IdPrd)) {
    return say('info', 'El equipo ya se encuentra en el listado de codigos.', 'Aviso');
  }
  page.enter('agregados', JSON.stringify([...addedOf(page), { IdPrd, Descripcion }]));
  // What is said of a chosen one stays with its code.
  if (!page.values.codigos) page.enter('DescEqu', decoded(Descripcion));
  say('success', 'El equipo se agrego al listado de codigos.', 'Aviso');
  await page.reload();
};

/**
 * The numbers are what Tickets stores, and the list below turns them back into these words:
 * renumbering would give saved rows another reason.
 */
const reasons: Record<string, string> = {
  1: 'Daño del equipo por uso normal',
  2: 'Equipo dañado por descuido',
  3: 'Mantenimiento correctivo',
  4: 'Cambio de equipos (Despachadores de Jabón, Toallero o Higiénico)',
  5: 'Envío de Rack de 10 o 20 litros y Rack para atomizadores',
};
/**
 * Both the value of the radio and the condition for the further checks; if the two differed, bad
 * equipment would be saved without quantity, place and reason.
 */
const BAD = 'Equipo en mal estado';
const details = entry(ced_equipos, {
  DescEqu: text('Descripción:', 'Descripcion'),
  'demo-radio': oneOf('Estado del equipo:', 'checkBox', {
    buenEstado: ['Buen estado', 'Equipo en buen estado'],
    malEstado: ['Mal estado', BAD],
  }),
  cantidad: number('Cantidad:', 'Cantidad'),
  ubicacion: text('Ubicación:', 'Ubicacion'),
  tickets: { ...choice('Motivo (ticket):', 'Tickets', reasons), empty: 0 },
  comentario: longText('Comentario:', 'Comentario'),
  imagenC: photo('Foto del equipo:', 'ImgPrd'),
});

/** What of a machine must be said, and what besides of one in bad condition. */
const always = {
  codigos: [1, 'Seleccione un codigo.'],
  'demo-radio': [1, 'Seleccione el estado del equipo.'],
} as const;
const ifBad = {
  cantidad: [1, 'El campo: Cantidad. Es requerido.'],
  ubicacion: [1, 'El campo: Ubicación. Es requerido.'],
  tickets: [1, 'Seleccione un motivo(Ticket).'],
} as const;
/**
 * Code and details are separate blocks so that the search can stand between them on the page, but
 * they are saved as one record.
 */
export const guardarEquipo = save(entry(ced_equipos, { ...code.inputs, ...details.inputs }), {
  // The checks are put together at each save from the state then chosen. In good condition the
  // spread of false adds nothing and two fields are checked; in bad condition it is five.
  refuses: (page) => tooShort({ ...always, ...(page.values['demo-radio'] === BAD && ifBad) })(page),
});

export const form1 = page(
  'Equipos instalados',
  added,
  code,
  search('autocomplete-dropdown-ajax', '¿No está en la lista?', {
    // Descripcion is handed on undecoded: by way of PDesc it lands in agregados in the same form
    // as in the downloaded lists, and is decoded where it is shown.
    entries: async () =>
      (await read<keyof Product>('Equipos')).map(({ IdPrd, Descripcion }) => ({
        id: IdPrd,
        name: `${IdPrd} - ${decoded(Descripcion)}`,
        Descripcion,
      })),
    fills: { PCode: 'id', PDesc: 'Descripcion' },
    placeholder: 'Seleccionar Producto...',
    numbered: true,
  }),
  button('Agregar a la lista de códigos', guardarNuevoEquipo, 'secondary'),
  details,
  button('Guardar equipo', guardarEquipo),
  heading('Equipos guardados'),
  list(ced_equipos, {
    id: 'TabEquipos',
    removed: ELIMITO,
    photo: 'ImgPrd',
    texts: {
      Código: 'IdPrd',
      Descripción: 'Descripcion',
      Cantidad: 'Cantidad',
      Ubicación: 'Ubicacion',
      Estado: 'checkBox',
      Comentario: 'Comentario',
      Motivo: 'Tickets',
    },
    words: { Tickets: (code) => reasons[code] ?? '' },
  }),
  ObservacionesPe,
  link('Capacitaciones', entrenamiento),
);

/** The section of a treatment's tour that leads here. */
export const installed = { img5: section('Equipos instalados', form1, mdiHandWash) };
