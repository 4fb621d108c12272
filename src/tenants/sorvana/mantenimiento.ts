/*
 * Builds the pages, saves and uploads of two reports that differ in type, title, list and
 * receiving script. Each part of the work is described as inputs tied to a table and then becomes
 * a page with its own save; `service` gathers those pages as sections, and `report` is called with
 * it twice. The dosing review and the laundry results go through `review`, which saves several
 * tabs as one, while the biodigester picks between two saves by whether its first photo is there.
 * Both reports share the section pages and the upload parameters, so a change to these reaches
 * both.
 */
import { mdiBacteria, mdiClipboardCheck, mdiFormatListNumbered, mdiTshirtCrew, mdiWashingMachine } from '@mdi/js';
import { html } from 'lit-html';
import { dateTime } from '../../kit/data/dates';
import { readRow } from '../../kit/data/rows';
import type { Row } from '../../kit/data/table';
import { master, records, recordsWithout } from '../../kit/data/upload';
import {
  alike,
  amount,
  code,
  day,
  fields,
  longText,
  missingNames,
  oneOfTexts,
  save,
  text,
  when,
  without,
} from '../../kit/entries/fields';
import { photo, storedPhoto } from '../../kit/inputs/photo';
import { laterPhoto } from '../../kit/lists/later-photo';
import { button } from '../../kit/page/button';
import { type AnyBlock, fitting, type Operation, page } from '../../kit/page/page';
import { entries } from '../../kit/report/part';
import { answered, every, filled, section } from '../../kit/report/tour';
import { duringAndAfter, photographed } from './equipment';
import { condition, linen, readings, unlessNot, washer, whether } from './lavado';
import { report } from './report';
import { review } from './review';
import { photographedEquipment, readByCustomer, sentEquipment, sentHeader } from './servicios';
import {
  biodigestor,
  DatosentregasSQ,
  dosificadores_lavanderia,
  dosificadores_p_detergentes,
  equipo_comision,
  evidencias_equipo_comision,
  inventario_productos,
  resultados_lavado,
} from './tables';

/*
 * The maintenance of a customer's dosing units and the installation of button dispensers: the same sections in two reports.
 */

const survey = photographed(
  'surveyed',
  {
    quimico: text('Químico:', 'quimico'),
    condiciones_equipo: oneOfTexts('Condición del equipo:', 'condiciones_equipo', ['Buena', 'Regular', 'Mala']),
  },
  {},
);
/**
 * The two inputs added to this survey, quimico and condiciones_equipo, also stand in the
 * `surveyed` column list near the end, which decides what is sent. An input added to the survey
 * needs its column there too, or it stays out of the upload.
 */
export const revisionEquiposLevantamientoBotones = page('Levantamiento de equipos', ...survey.blocks);

// The machine that washes, and the unit that doses its detergent

/** What tells that the machine was reviewed, and what else is noted of it. */
const analysis = {
  pregunta_4: whether('¿Aplica el análisis de suministros?', 'lavad_rdio', 'Res1', 'Res2'),
  ...unlessNot('pregunta_4', {
    ...alike(amount, {
      dureza_agua: 'Dureza del agua (ppm):',
      solidos: 'Sólidos disueltos (ppm):',
      detergente: 'Detergente (%):',
      secante: 'Secante (ml):',
    }),
    tem_agua: amount('Temperatura del agua (°C):', 'tempe_agua'),
  }),
} as const;
/**
 * Kept apart from `analysis` because the required ids are the keys of `analysis` and `process`:
 * chlorine, photo and comment may stay empty, while the water's hardness is among the ids that
 * must be answered.
 */
const analysed = unlessNot('pregunta_4', {
  ...alike(amount, { cloro: 'Cloro (ppm):' }),
  imagenC1: photo('Foto del análisis:', 'foto_analisis'),
  comentario_analisis: longText('Comentario del análisis:', 'comentario_analisis'),
});
/**
 * `alike` gets only a label for each id, so an input whose column has another name is written out:
 * tem_pre is stored in temp_prelav, tem_lav in temp_lava.
 */
const process = {
  pregunta_5: whether('¿Aplica la revisión del lavado?', 'lav_rdio2', 'Res3', 'Res4'),
  ...unlessNot('pregunta_5', {
    tem_pre: amount('Temperatura de prelavado (°C):', 'temp_prelav'),
    tem_lav: amount('Temperatura de lavado (°C):', 'temp_lava'),
    tem_enj: amount('Temperatura de enjuague (°C):', 'temp_enju'),
    ...alike(text, { canastillas: 'Canastillas:' }),
  }),
} as const;
/**
 * These hang on pregunta_5 as `process` does, but their ids are not in `reviewed`: a part of the
 * machine without a noted condition holds up neither the save nor the section's mark.
 */
const processed = unlessNot('pregunta_5', {
  ...alike(condition, {
    brazo_lavado: 'Brazo de lavado:',
    charola_desperdicios: 'Charola de desperdicios:',
    filtro_bomba: 'Filtro de la bomba:',
    tubo_rebosaderos: 'Tubo de rebosaderos:',
    presion_brazos: 'Presión de los brazos:',
    bomba_lavado: 'Bomba de lavado:',
    valvula_solenoide_llenado: 'Válvula solenoide de llenado:',
    sistema_calentamiento: 'Sistema de calentamiento:',
    cortinas_exterior: 'Cortinas exteriores:',
    microswitch_encendido: 'Microswitch de encendido:',
    timmer: 'Timer:',
    control_nivel: 'Control de nivel:',
    transportador: 'Transportador:',
    microswitch_puerta: 'Microswitch de la puerta:',
    desague_maquina: 'Desagüe de la máquina:',
  }),
  imagenC2: photo('Foto del proceso:', 'foto_proceso'),
  comentario_proceso: longText('Comentario del proceso:', 'comentario_proceso'),
});
/**
 * The name is asked in the first tab and belongs to the whole form, yet it is not in `reviewed`,
 * so a blank name does not stop the save.
 */
const named = { nombre_equipo: text('Nombre del equipo:', 'nombre_equipo') } as const;
/**
 * The dosing unit has a table of its own, so it is a separate form beside the machine's. None of
 * its ids are among the required ones, pregunta_6 included.
 */
const dosing = fields(dosificadores_p_detergentes, {
  pregunta_6: whether('¿Aplica la revisión del dosificador?', 'seccion', 'Res5', 'Res6'),
  ...unlessNot('pregunta_6', {
    modelo: code('Modelo:', 'modelo'),
    ...alike(condition, {
      dosificador_detergente: 'Dosificador de detergente:',
      tablilla_electronica: 'Tablilla electrónica:',
      transferencia: 'Transferencia:',
      bomba_detergente: 'Bomba de detergente:',
      bomba_enjuague: 'Bomba de enjuague:',
      manguera_enjuague: 'Manguera de enjuague:',
      manguera_detergente: 'Manguera de detergente:',
      manguera_poli: 'Manguera poli:',
      valvula_check: 'Válvula check:',
      sensor_conductor: 'Sensor conductor:',
      contenedor_polvo: 'Contenedor de polvo:',
      valvula_solenoide: 'Válvula solenoide:',
      alcalinidad_tanque: 'Alcalinidad del tanque:',
      dosificador_aditivo: 'Dosificador de aditivo:',
      limpieza_dosificador: 'Limpieza del dosificador:',
      lavance_100: 'Lavance 100:',
      lavance_145: 'Lavance 145:',
      portagalones: 'Portagalones:',
    }),
    numero_canastillas: amount('Número de canastillas:', 'numero_canastillas'),
    otros: text('Otros:', 'otros'),
    imagenC3: photo('Foto del dosificador:', 'foto_dosificador'),
    comentario_dosificador: longText('Comentario del dosificador:', 'comentario_dosificador'),
  }),
});
/**
 * The union of what the tabs Análisis and Lavado draw. Both write to dosificadores_lavanderia, so
 * the save needs them as one form; an input added to just one tab's form would be shown there but
 * left out of the common save.
 */
const machine = fields(dosificadores_lavanderia, { ...named, ...analysis, ...analysed, ...process, ...processed });
/**
 * Serves twice: its keys are what the save requires, and its inputs decide when the section counts
 * as answered. Moving an input in or out of it changes both together.
 */
const reviewed = { ...analysis, ...process };
/**
 * The first argument is what the tabs draw, the second what is saved. `review` looks for a row in
 * the table of the first form, `machine`: with none it makes the first save and says "guardada",
 * with one it says "actualizada". Until a form's table has its row, entries are not stored one by
 * one, so half a review leaves nothing behind. The order of the two forms therefore matters.
 */
const equipment = review(
  {
    Análisis: fields(dosificadores_lavanderia, { ...named, ...analysis, ...analysed }),
    Lavado: fields(dosificadores_lavanderia, { ...process, ...processed }),
    Dosificador: dosing,
  },
  [machine, dosing],
  Object.keys(reviewed),
  { first: 'Información guardada correctamente', again: 'Información actualizada correctamente', title: 'Ok' },
);
export const GuardarRevisionEquipos = equipment.save;
export const revisionEquiposInstalacionBotones = page('Revisión de equipos', equipment.block);

// How the laundry comes out, and how it is washed

const results = {
  pregunta1: whether('¿Aplican los resultados físicos?', 'pregunta1', 'Res1', 'Res2'),
  ...unlessNot('pregunta1', linen),
  pregunta2: whether('¿Aplican los reactivos?', 'pregunta2', 'Res3', 'Res4'),
  ...unlessNot('pregunta2', readings),
};
/**
 * The question's answer governs the whole group. Mangles stands outside `alike` because its column
 * is manglesitem.
 */
const methods = {
  pregunta3: whether('¿Aplican los métodos de lavado?', 'pregunta3', 'Res5', 'Res6'),
  ...unlessNot('pregunta3', {
    ...alike(condition, {
      cartulinas_la: 'Cartulinas de lavado:',
      formulas_lav: 'Fórmulas de lavado:',
      clasi_ropa: 'Clasificación de la ropa:',
      peso_ropa: 'Peso de la ropa:',
      cargado_agua: 'Cargado de agua:',
      tiempo_secado: 'Tiempo de secado:',
      filtro_secadora: 'Filtro de la secadora:',
    }),
    mangles: condition('Mangles:', 'manglesitem'),
  }),
} as const;
/**
 * Separate from `methods` so that its key stays out of `washed`: this free text is drawn and saved
 * with the rest but never required.
 */
const others = unlessNot('pregunta3', { others: text('Otros:', 'othersitem') });
/** Where none of it applies there is no machine to tell of. */
const machineWashed = when(
  ({ pregunta1, pregunta2, pregunta3 }) => [pregunta1, pregunta2, pregunta3].some((answer) => answer !== 'No'),
  washer,
);
/**
 * What must be answered, in the order asked. The washer's inputs belong to it until all three
 * questions say "No": with No, No and one still unanswered, the test `answer !== 'No'` holds for
 * the last one and the machine is still asked for; with No three times it is not.
 */
const washed = { ...results, ...machineWashed, ...methods };
/**
 * Three tabs, one table, and so a single form to save: whichever tab's button is pressed, the
 * answers of all three are checked and stored together. `others` is added here to the form, but
 * not to the required keys.
 */
const wash = review(
  {
    Resultados: fields(resultados_lavado, results),
    Lavadora: fields(resultados_lavado, machineWashed),
    Métodos: fields(resultados_lavado, { ...methods, ...others }),
  },
  [fields(resultados_lavado, { ...washed, ...others })],
  Object.keys(washed),
  { first: 'Se guardaron los datos correctamente', again: 'Datos actualizados correctamente' },
);
export const GuardarResultadosLavado = wash.save;
export const resultadosdeLavadoInstalacionBotones = page('Resultados de lavado', wash.block);

/**
 * `requires` goes by input id and `texts` by column, and the two differ for the stock in the
 * dosing unit: existencia_dosi is the input, existencia_dos the column. Comments are the one entry
 * that may be missing.
 */
const stock = entries(
  inventario_productos,
  {
    nombre_producto: text('Nombre del producto:', 'nombre_producto'),
    presentacion: text('Presentación:', 'presentacion'),
    existencia_dosi: text('Existencia en el dosificador:', 'existencia_dos'),
    existencia_alm: text('Existencia en el almacén:', 'existencia_alm'),
    comentarios: text('Comentarios:', 'comentarios'),
  },
  {
    id: 'tabla_productossq',
    texts: {
      Producto: 'nombre_producto',
      Presentación: 'presentacion',
      'En el dosificador': 'existencia_dos',
      'En el almacén': 'existencia_alm',
      Comentarios: 'comentarios',
    },
  },
  { requires: ['nombre_producto', 'presentacion', 'existencia_dosi', 'existencia_alm'], missing: missingNames },
);
export const guardarSQinventariopro = stock.save;
export const inventarioProductosInstalacionBotones = page('Inventario de productos', ...stock.blocks);

// The customer's biodigester

/** Times and ranges are usual: "7:30", "15-20 ml". */
const unusual = /[^\d\n a-záéíóúüñ,.:–-]/gi;
/** What each item is called when it is missing. */
const called = {
  calibracion: 'Calibración',
  programacion: 'Programación',
  manguera_bomba: 'Manguera Neo bomba',
  manguera_poliet: 'Manguera Neo poliet',
  tablilla_electronica: 'Tablilla electrónica',
  transferencia_vca: 'Transf 110/220',
  bateria: 'Batería',
  biodigestor: 'Biodigestor',
  limpieza_dosificador: 'Limpieza dosificador',
};
/**
 * The ids must match the keys of `called`, from which the required messages are made; an item
 * added here alone would count for the section's mark but not be demanded by the save. Of the two
 * free texts, "15-20 ml" has nothing that `unusual` matches, while in "15/20" the slash is
 * matched.
 */
const checklist = {
  calibracion: without(unusual, text('1.- Calibración: *', 'calibracion', '(ml)')),
  programacion: without(unusual, text('2.- Programación: *', 'programacion', '(Hr)')),
  ...alike(condition, {
    manguera_bomba: '3.- Manguera Neo bomba: *',
    manguera_poliet: '4.- Manguera Neo poliet ¼”: *',
    tablilla_electronica: '5.- Tablilla electrónica: *',
    transferencia_vca: '6.- Transf. 110 / 220 VCA: *',
    bateria: '7.- Batería: *',
    biodigestor: '8.- Biodigestor: *',
    limpieza_dosificador: '9.- Limpieza dosificador: *',
  }),
} as const;
/**
 * The comment is added outside `checklist`, so it is stored with the items but neither required
 * nor counted for the section's mark.
 */
const inspected = fields(biodigestor, {
  ...checklist,
  comentario_biodigestor: without(
    unusual,
    longText('10.- Comentario general:', 'comentario_biodigestor', { placeholder: 'Ingrese el comentario' }),
  ),
});
const before = fields(biodigestor, { imagenC: photo('Fotografía del antes:', 'foto_antes') });
/**
 * Gives one message for each id, so bateria becomes "El campo Batería: es requerido para este
 * proceso".
 */
const items = Object.fromEntries(
  Object.entries(called).map(([id, name]) => [id, `El campo ${name}: es requerido para este proceso`]),
);
/**
 * The first save joins the checklist and the photo in one form, so the photo must come with the
 * answers. The photo's message is added after those of the items.
 */
const saveFirst = save([fields(biodigestor, { ...inspected.inputs, ...before.inputs })], {
  requires: { ...items, imagenC: 'La fotografía del antes: es requerida para este proceso' },
  titled: 'Falta un campo',
  // A function, so that the time can be taken when saving; a plain `dateTime()` here would give
  // the time at which the module was loaded.
  sets: () => ({ fecha_foto_antes: dateTime() }),
});
/**
 * Leaves out the photo and its date: correcting the checklist later neither asks for the photo
 * again nor moves fecha_foto_antes.
 */
const saveAgain = save(inspected, { requires: items, titled: 'Falta un campo' });
/**
 * One test with three uses: which save runs, which block the page shows, and whether the section
 * is done. They have to agree, or the page could ask for a photo that the chosen save does not
 * store.
 */
const photographedBefore = filled(biodigestor, 'foto_antes');
/** The photo of before the work is taken once. */
export const GuardarBiodigestor: Operation = async (page) =>
  ((await photographedBefore(page.report)) ? saveAgain : saveFirst)(page);

/** Then the photos of the work follow, each once. */
const evidence: AnyBlock = {
  // `draw` needs id_dato to find the stored photo, and hands the whole row to `laterPhoto` for the
  // photos during and after the work.
  load: ({ report }) =>
    readRow(biodigestor, report, ['id_dato', 'fecha_foto_antes', 'fecha_foto_durante', 'fecha_foto_despues']),
  // Reads the row without checking that there is one. That holds because the page shows this block
  // only when `photographedBefore` is true.
  draw: (page, row: Row<typeof biodigestor>) => html`
    <h2>Evidencias</h2>
    <ul class="lines" id="body_evidencias">
      <li class="worked">
        <div class="photos">
          ${storedPhoto(biodigestor, 'foto_antes', row.id_dato)}
          ${Object.entries(duringAndAfter).map(([name, columns]) => laterPhoto(page, biodigestor, row, name, columns))}
        </div>
      </li>
    </ul>`,
};
/**
 * The same button serves before and after the first save. What changes is the block in the middle:
 * the input for the first photo, then the evidence with the later ones.
 */
export const biodigestorInstalacionBotones = page(
  'Biodigestor',
  inspected,
  fitting(async ({ report }) => ((await photographedBefore(report)) ? evidence : before)),
  button('Guardar información', GuardarBiodigestor),
);

// The two reports

const dated = { Fecha: day('Fecha:', 'fecha') } as const;
/**
 * Fecha stands in both `required` and `optional` on purpose of order: `generalData` drops from the
 * required ids whatever is also optional, while the spread keeps the key where it first stood. The
 * date thus appears between Territorio and Maquina, yet may be left empty. `report` adds the
 * sections for the general data and the closing around these. There is no `worked` here, so the
 * closing opens without a check of the photos.
 */
const service = {
  header: DatosentregasSQ,
  tables: [
    evidencias_equipo_comision,
    equipo_comision,
    dosificadores_lavanderia,
    dosificadores_p_detergentes,
    resultados_lavado,
    inventario_productos,
    biodigestor,
  ],
  required: {
    direccion: text('Dirección:', 'direccion'),
    Ciudad: text('Ciudad:', 'ciudad'),
    Responsable: text('Responsable del area:', 'responsable'),
    Horario: text('Horario de servicio:', 'horario'),
    Territorio: text('Territorio:', 'territorio'),
    ...dated,
    Maquina: text('Maquina (Marca/Modelo):', 'maquina'),
  } as const,
  optional: dated,
  keepsEach: true,
  readByCustomer,
  sections: {
    img2: section(
      'Revisión de equipos',
      revisionEquiposInstalacionBotones,
      mdiWashingMachine,
      answered({ table: dosificadores_lavanderia, inputs: reviewed }),
    ),
    img3: section(
      'Resultados de lavado',
      resultadosdeLavadoInstalacionBotones,
      mdiTshirtCrew,
      answered({ table: resultados_lavado, inputs: washed }),
    ),
    img4: section('Levantamiento de equipos', revisionEquiposLevantamientoBotones, mdiClipboardCheck, survey.done),
    img5: section('Inventario de productos', inventarioProductosInstalacionBotones, mdiFormatListNumbered, stock.done),
    img6: section(
      'Biodigestor',
      biodigestorInstalacionBotones,
      mdiBacteria,
      every(answered({ table: biodigestor, inputs: checklist }), photographedBefore),
    ),
  },
  lookedOver: [photographedEquipment],
};

/**
 * The columns of an evidence row that are sent, beside Valor. A new column of the table is not
 * sent until it is named here.
 */
const surveyed = [
  'id_evidencia',
  'id_cedula',
  'foto',
  'equipo',
  'quimico',
  'fecha',
  'comentarios',
  'fase',
  'condiciones_equipo',
] as const;

/** What the servers get of both reports. */
const parameters = {
  datos_cedula_general: master,
  datos_entregas: sentHeader,
  evidencias_equipo: records(evidencias_equipo_comision, (row, Valor) => ({
    Valor,
    ...Object.fromEntries(surveyed.map((column) => [column, row[column]])),
  })),
  equipo_comision: sentEquipment,
  inventario_producto: records(inventario_productos),
  dosificadores_lavanderia: recordsWithout(dosificadores_lavanderia, 'id_cedula'),
  resultados_lavado: recordsWithout(resultados_lavado, 'id_cedula'),
  dosificadores_detergente: recordsWithout(dosificadores_p_detergentes, 'id_cedula'),
  biodigestor: records(biodigestor),
};

/**
 * The type's name is also the key under which the start page finds the equipment that can be
 * programmed for it, so renaming it here means renaming it there.
 */
export const {
  general: datosgeneralesSQ5,
  saveGeneral: guardarDatosSQ5,
  closing: cierreSQ5,
  saveClosing: guardarCierreSQ5,
  exit: yamevoySQ5,
  finish: terminarMantenimientoSQ,
  tour: recorridoSQ8,
  type: mantenimiento,
} = report({
  ...service,
  type: 'Mantenimiento',
  title: 'Mantenimiento',
  list: 'mantenimiento',
  upload: { path: '/ZRT2/app/sorvana/guardar_Mantenimiento.php', parameters },
});

/**
 * A second call with the same `service` makes separate general, closing and tour pages, while the
 * sections inside the tour are the very same pages as in the maintenance.
 */
export const {
  general: datosGeneralesInstalacionBotones,
  saveGeneral: guardarDatosBotones,
  closing: cierreInstalacionBotones,
  saveClosing: guardarCierreBotones,
  exit: yamevoyInstalacionBotones,
  finish: terminarInstalacionBotones,
  tour: recorridoInstalacionBotones,
  type: botones,
} = report({
  ...service,
  type: 'Botones',
  title: 'Instalación de botones',
  list: 'botones',
  upload: { path: '/ZRT2/app/sorvana/guardarInstalacionBotones.php', parameters },
});
