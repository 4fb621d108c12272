/*
 * Defines the high voltage inspection: six parts that are looked over, an order of materials and a
 * closing signed by the client, joined by one tour and one report type. Each inspected part yields
 * a page, a section for the tour and a save operation. The order keeps its lines in
 * cuarto_materials, and both the total and the upload are made from those stored lines. Saving the
 * closing leads on to the departure page, whose button finishes the report. Most constants are
 * used while the module loads, so parts must be declared before the menu, and the menu before the
 * report type.
 */
import {
  mdiAccount,
  mdiBatteryCharging,
  mdiClipboardList,
  mdiCurrentAc,
  mdiFlash,
  mdiGauge,
  mdiSignatureFreehand,
  mdiTransmissionTower,
  mdiWall,
} from '@mdi/js';
import { cedulas_general } from '../../kit/data/report';
import { readRows } from '../../kit/data/rows';
import { comparable, textsIn } from '../../kit/data/text';
import { master, type Records, records, recordsWithout } from '../../kit/data/upload';
import { alike, entry, failing, fields, noted, save, shown, staying, text, worth } from '../../kit/entries/fields';
import { offlineNotice, signaturePlace } from '../../kit/inputs/place';
import { search } from '../../kit/inputs/search';
import { signature } from '../../kit/inputs/signature';
import { facts, factsOf } from '../../kit/lists/answers';
import { list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { type AnyBlock, type Operation, page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import { departure, finishAsking, unrated } from '../../kit/report/closing';
import { exists, filled, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { inspected, yesOrNo } from './inspection';
import {
  cimentacion_estructuras,
  cuarto_control,
  cuarto_materials,
  cuarto_medicion,
  datos_alta_tension,
  puesta_tierra,
  transformadores_instrumentos,
  vista_subestacion,
} from './tables';

const SAVED = 'Registros guardados';
const FAILED = 'Error al guardar registros';
/**
 * Shared by the six inspected parts. It names no next page, unlike its counterpart for medium
 * voltage, which goes back after a save.
 */
const told = { saving: { says: SAVED }, failed: FAILED };

/**
 * The keys of notes and photos are columns of the table. The input ids of photos come from their
 * position instead: perfil_subestacion is imagenC1 and etiqueta_interruptor, the tenth, is
 * imagenC10. A photo inserted between them shifts the ids after it, but not the columns they are
 * written to.
 */
const view = inspected(vista_subestacion, {
  title: 'Vista de la subestación',
  picture: mdiTransmissionTower,
  notes: alike(text, {
    verificacion_acceso: 'Verificación de acceso:',
    medidas: 'Medidas:',
    verificacion_interruptor: 'Verificación del interruptor:',
  }),
  photos: {
    perfil_subestacion: 'Perfil de la subestación',
    area_acometida: 'Área de acometida',
    detalle_estructura: 'Detalle de la estructura',
    area_transformador: 'Área del transformador',
    media_tension: 'Media tensión',
    placa_interruptor_alta: 'Placa del interruptor de alta',
    placa_interruptor_media: 'Placa del interruptor de media',
    placa_transformador: 'Placa del transformador',
    acceso_subestacion: 'Acceso a la subestación',
    etiqueta_interruptor: 'Etiqueta del interruptor',
  },
  ...told,
});
const transformers = inspected(transformadores_instrumentos, {
  title: 'Transformadores de instrumento',
  picture: mdiCurrentAc,
  notes: alike(text, {
    tablillas_conexion: 'Tablillas de conexión:',
    tuberia_cable: 'Tubería y cable:',
    equipos_comparten: 'Equipos que los comparten:',
    medidas_agujeros: 'Medidas de los agujeros:',
    medidas_barrenos: 'Medidas de los barrenos:',
    calibre_cable: 'Calibre del cable:',
    equipos_actuales: 'Equipos actuales:',
  }),
  photos: {
    transformador_corriente: 'Transformador de corriente',
    transformador_potencial: 'Transformador de potencial',
    centralizacion_tcs: 'Centralización de TC',
    centralizacion_tps: 'Centralización de TP',
    arnes_centralizacion: 'Arnés de centralización',
    tuberias_existentes: 'Tuberías existentes',
  },
  ...told,
});
/**
 * The yes-or-no question stands before the spread because an object keeps its keys in the order
 * they were added, and the inputs are handed on in that order.
 */
const foundations = inspected(cimentacion_estructuras, {
  title: 'Cimentación y estructuras',
  picture: mdiWall,
  notes: {
    libre_grietas: yesOrNo('Libre de grietas:', 'libre_grietas'),
    ...alike(text, {
      anclas_fijacion: 'Anclas de fijación:',
      estado_pintura: 'Estado de la pintura:',
      medidas_estructuras: 'Medidas de las estructuras:',
      registros_cableado: 'Registros de cableado:',
      medidas_registros: 'Medidas de los registros:',
      bancos_ductos: 'Bancos de ductos:',
      medidas_equipos: 'Medidas de los equipos:',
    }),
  },
  photos: { foto_cimentacion: 'Cimentación', foto_anclas: 'Anclas' },
  ...told,
});
/**
 * yesOrNo can be given to alike directly, since it takes a label and a column just as text does.
 */
const grounding = inspected(puesta_tierra, {
  title: 'Puesta a tierra',
  picture: mdiFlash,
  notes: {
    ...alike(yesOrNo, { firme_soldadura: 'Firme y con soldadura:', libre_grietas: 'Libre de grietas:' }),
    lectura_tierra: text('Lectura de tierra:', 'lectura_tierra'),
  },
  photos: { foto_puesta_tierra: 'Puesta a tierra' },
  ...told,
});
/**
 * Inputs of one kind are split over several groups here to keep the order of the questions; a
 * single group for all the texts would move them together.
 */
const metering = inspected(cuarto_medicion, {
  title: 'Cuarto de medición',
  picture: mdiGauge,
  notes: {
    medida_interna: text('Medidas internas:', 'medida_interna'),
    ...alike(yesOrNo, {
      existencia_ups: 'Existencia de UPS:',
      existencia_aire: 'Existencia de aire acondicionado:',
      existencia_centro: 'Existencia de centro de carga:',
    }),
    ...alike(text, { estado: 'Estado del cuarto:', instalar_cableado: 'Instalación de cableado:' }),
    tuberia_libre: yesOrNo('Tubería libre:', 'tuberia_libre'),
    instalar_mmf: text('Instalación de MMF:', 'instalar_mmf'),
  },
  photos: {
    foto_cuarto_medicion: 'Cuarto de medición',
    tablero_medicion: 'Tablero de medición',
    tableros_sistemas: 'Tableros de sistemas',
    contactos_servicio: 'Contactos de servicio',
    base_medicion: 'Base de medición',
    gabinete_mmf: 'Gabinete MMF',
    placa_ups: 'Placa del UPS',
    aire_acondicionado: 'Aire acondicionado',
  },
  ...told,
});
/**
 * The table behind this part has no key column, so its latest row can only be found by its place,
 * as inspected does for all the parts.
 */
const control = inspected(cuarto_control, {
  title: 'Cuarto de control',
  picture: mdiBatteryCharging,
  notes: alike(text, {
    modelo_interruptores: 'Modelo de los interruptores:',
    interruptores_disponibles: 'Interruptores disponibles:',
    banco_baterias: 'Banco de baterías:',
  }),
  photos: {
    interior_cuarto: 'Interior del cuarto',
    tableros_protecciones: 'Tableros de protecciones',
    corriente_alterna: 'Corriente alterna',
    corriente_directa: 'Corriente directa',
    banco_baterias_existente: 'Banco de baterías existente',
  },
  ...told,
});
/**
 * The tenant takes this whole module as a source of pages, so the exported names are the keys it
 * sees. Renaming one of them changes more than this module.
 */
export const { page: vistaSubestacion, save: fnGuardarVistaSubestacionEnergia } = view;
export const { page: transformadoresInstrumento, save: fnGuardarTransformadoresEnergia } = transformers;
export const { page: cimentacion, save: fnGuardarCimentacionEstructurasEnergia } = foundations;
export const { page: puestaTierraFisica, save: fnGuardarPuestaTierraEnergia } = grounding;
export const { page: cuartoMedicion, save: fnGuardarCuartoMedicionEnergia } = metering;
export const { page: cuartoControl, save: fnGuardarCuartoControlEnergia } = control;

/**
 * A function and not a stored list, so the page and the upload each read the list as it is when
 * they need it.
 */
const listed = () => textsIn<'id' | 'cod_material'>('lista_product');

/** What an order keeps of a listed material, by column: the list's own names for it. */
const MATERIAL = {
  cod_material: 'cod_material',
  id_material: 'id',
  category: 'category',
  tension: 'tension',
  concepto: 'concepto',
  unidad: 'unidad',
  precio: 'precio',
};
/** There is no quantity: ten pieces are ten lines, so what was chosen stays. */
const material = entry(
  cuarto_materials,
  alike((_, column) => staying(noted(column)), MATERIAL),
);
/**
 * A Map overwrites the value of a repeated key: if code A1 is listed with id 5 and again with id
 * 9, the entry with id 9 remains, at the place of the first. The upload follows the same rule with
 * findLast, so both settle on the same material.
 */
const found = search('cod_material', 'Código de material:', {
  // Of two materials with one code the last counts.
  entries: async () => [...new Map((await listed()).map((entry) => [entry.cod_material, entry])).values()],
  by: () => 'cod_material',
  fills: MATERIAL,
  placeholder: 'Seleccionar llamada...',
});
/**
 * Told both when the code is empty and when it is only part of one.
 */
const NONE = 'Selecciona un material';
/**
 * A chosen material passes. If none is chosen while the list still offers some for the typed text,
 * the save is refused. If nothing is offered, because the list is empty or has no such code, the
 * text is saved as typed and the upload tries to match it later.
 */
export const fnGuardarCuartoMaterialsEnergia = failing(
  FAILED,
  save(material, {
    requires: ['cod_material'],
    missing: NONE,
    // Part of a code is none as long as the list has materials for it.
    refuses: (page) => !found.isChosen(page) && Boolean(found.offered(page)?.length) && ['cod_material', NONE],
    says: SAVED,
  }),
);

/**
 * What was typed before the list had arrived is found in it by now, or sent as it was typed: the office is to know it. But what is
 * another material's number would order that.
 */
const ordered: Records = async function* ({ id_cedula }) {
  // A list that cannot be read must not stop the upload. With an empty one, each line goes out
  // with its stored id or, without that, with the typed code.
  const materials = await listed().catch(() => []);
  // A stored id_material comes first, then the id of a listed material with a comparable code,
  // then the typed text. Say the list has only code A1 with id 9: a line typed as "A1" is sent as
  // 9, one typed as "B7" stays "B7", and one typed as "9" is sent empty, since it would otherwise
  // pass for the id of A1. Valor counts the lines from 0.
  const lines = await readRows(cuarto_materials, id_cedula, ['id_material', 'cod_material']);
  for (const [Valor, { id_material, cod_material }] of lines.entries()) {
    const found = materials.findLast((entry) => comparable(entry.cod_material ?? '') === comparable(cod_material!));
    const isOther = materials.some(({ id }) => id === cod_material);
    yield { Valor, id_material: id_material || found?.id || (isOther ? '' : cod_material) };
  }
};

/**
 * Turns 1234.5 into "$1,234.50".
 */
const inPesos = (amount: number) => amount.toLocaleString('es-MX', { style: 'currency', currency: 'MXN' });
/**
 * Prices are stored as text and may be null. What gives no number counts as 0, so one such line
 * does not spoil the total.
 */
const price = (listed: string | null) => worth(listed ?? '') || 0;
const money = (listed: string) => inPesos(price(listed));
const total: AnyBlock = {
  // Adds up the stored lines of the report, not the material on the page, so a price counts only
  // once its line is saved. Without lines the sum is the starting 0.
  load: async ({ report }) =>
    (await readRows(cuarto_materials, report, ['precio'])).reduce((sum, { precio }) => sum + price(precio), 0),
  // Receives what load returned as its second argument. Lines at 120 and 80.5 are shown as
  // $200.50.
  draw: (_, sum: number) => facts([['Total', inPesos(sum), 'total']]),
};
/**
 * The search and the material entry share the page's values: a choice fills the columns named in
 * MATERIAL, the facts show them and the button stores them as a new line.
 */
export const cuartoPedido = page(
  'Pedido de materiales',
  offlineNotice,
  found,
  material,
  {
    draw: ({ values }) =>
      factsOf(values, {
        Categoría: 'category',
        Tensión: 'tension',
        Concepto: 'concepto',
        Unidad: 'unidad',
        // An empty price is passed on as it is. Without this check money would show it as $0.00,
        // as if the material were free; the list below does the same.
        Precio: ({ precio }) => precio && money(precio),
      }),
  },
  button('Agregar', fnGuardarCuartoMaterialsEnergia),
  list(cuarto_materials, {
    id: 'tabla_materiales',
    texts: { Código: 'cod_material', Categoría: 'category', Precio: 'precio' },
    words: { precio: (stored) => stored && money(stored) },
  }),
  total,
);

/**
 * The photo taken on leaving goes to the column named here, in the report's main table.
 */
export const fnTerminarCierreAltaTensionEnergia = finishAsking(datos_alta_tension, 'foto_salida');
export const yaMeVoyEnergia = page('Ya me voy', ...departure, button('Terminar', fnTerminarCierreAltaTensionEnergia));

/**
 * The name of the person who receives the service belongs to the general record, while the
 * signature goes to this report's own table. That is why the closing needs two groups of fields.
 */
const receiver = fields(cedulas_general, {
  NombreFirma: text('Nombre de quién recibe el servicio:', 'nombre_evalua'),
  ...unrated,
});
const signer = fields(datos_alta_tension, { signate: signature('Firma:', 'firma_cliente') });
/**
 * Saves both groups in one operation, so the required ids may come from either: NombreFirma from
 * receiver and signate from signer.
 */
export const fnGuardarCierreAltaTensionEnergia = save([signer, receiver], {
  requires: ['NombreFirma', 'signate'],
  missing: 'Todos los campos son obligatorios',
  says: 'Guardado correctamente',
  // Leads on to the departure page by replacing the closing, not by going back to the tour.
  next: () => replace(yaMeVoyEnergia),
});
/**
 * The client's name is drawn from the general record for reading only. Its fields are not among
 * those the button saves.
 */
export const cierreAltaTension = page(
  'Cierre con Cliente',
  fields(cedulas_general, { nombreCliente: shown('Nombre del cliente:', 'nombre_cliente') }),
  receiver,
  signer,
  signaturePlace,
  button('Guardar cierre', fnGuardarCierreAltaTensionEnergia),
);

/** They are what the arrival noted: there is nothing else to fill. */
const arrived: Operation = () => say('info', 'Tu llegada ya está registrada con su fotografía.', 'Datos generales');
/**
 * The first section runs an operation where the others open a page, and it looks to the arrival
 * photo, which was stored when the type was chosen. The closing is given no condition of its own.
 */
export const menuAltaTension = page(
  'Alta tensión',
  tour({
    img1: section('Datos generales', arrived, mdiAccount, filled(datos_alta_tension, 'foto_entrada')),
    img2: view.section,
    img3: transformers.section,
    img4: foundations.section,
    img5: grounding.section,
    img6: metering.section,
    img7: control.section,
    img8: section('Pedido de materiales', cuartoPedido, mdiClipboardList, exists(cuarto_materials)),
    img9: section('Cierre', cierreAltaTension, mdiSignatureFreehand),
  }),
);

/**
 * The tables and the upload parameters are two separate lists: a new table has to be entered in
 * both. The keys under parameters are the server's names, and cuarto_pedido is the one that
 * differs from its table, cuarto_materials. Its lines come from ordered, which settles the
 * material ids at the time of upload.
 */
export const highVoltage: ReportType = {
  type: 'alta_tension',
  title: 'Alta tensión',
  tables: [
    datos_alta_tension,
    vista_subestacion,
    transformadores_instrumentos,
    cimentacion_estructuras,
    puesta_tierra,
    cuarto_medicion,
    cuarto_control,
    cuarto_materials,
  ],
  tour: menuAltaTension,
  upload: {
    path: '/ZRT2/app/energia/guardarAltaTension.php',
    parameters: {
      datosCedulaGeneral: master,
      datos_alta_tension: records(datos_alta_tension),
      vista_subestacion: records(vista_subestacion),
      transformadores_instrumentos: records(transformadores_instrumentos),
      cimentacion_estructuras: records(cimentacion_estructuras),
      puesta_tierra: records(puesta_tierra),
      cuarto_medicion: records(cuarto_medicion),
      cuarto_control: recordsWithout(cuarto_control, 'id_cedula'),
      cuarto_pedido: ordered,
    },
  },
};
