/*
 * Holds the questions of two checklists as plain data, one before a kitchen is installed and one
 * before it is released. Small helpers build the questions, and some open a further one when a
 * certain answer is given. An area's questions become one page, whose answers are stored as rows
 * under the area's phase and the question's key. The survey uses the phases 2 to 4 and the release
 * 6 to 12, so the same key, such as '3-1', can stand in both without their rows mixing.
 */
import { mdiFan, mdiFire, mdiFlash, mdiFloorPlan, mdiForklift, mdiPipe, mdiTools, mdiWaterPump } from '@mdi/js';
import { when } from '../../kit/entries/fields';
import type { OpenPage } from '../../kit/page/page';
import {
  figure,
  long,
  NO,
  oneOfList,
  type Questions,
  type Repeated,
  reading,
  short,
  ticked,
  YES,
  yesNo,
} from './answers';

/** A part of a checklist. */
export interface Area {
  /**
   * Shown whole on the page, while the checklist's overview cuts everything up to the last hyphen
   * and space: '2.- Carga y descarga' becomes 'Carga y descarga'. A second hyphen followed by a
   * space would cut off more than the number.
   */
  title: string;
  /**
   * The drawing of an icon from the icon library, shown with the area's section.
   */
  picture: string;
  /** The server's number of the part; the questions' keys are their own within it. */
  fase: number;
  /**
   * The key is stored with the answer, so renaming one parts it from answers already given. It is
   * also the id of the element, except for yes-or-no questions, where '2-7' answered yes gives
   * 'radio2_7-1'. The groups are spread into one object, so a key used twice within an area
   * silently keeps only the later question.
   */
  asks: Questions;
  /**
   * Cases drawn below the area's questions and stored in the same phase. Their keys must differ
   * from those in asks, because removing a case deletes the rows of this phase that have its keys.
   */
  repeats?: Repeated;
}

/**
 * Builds a condition on the page's values that holds when the answer is one of those given. A
 * question not yet answered counts as empty text and so matches none of them: for 'maniobra' with
 * 'Propia' and 'Por el cliente', both 'No se requiere' and no answer leave the condition false.
 */
const answered =
  (key: string, ...answers: string[]) =>
  (values: OpenPage['values']) =>
    answers.includes(values[key] ?? '');

/** Yes-or-no questions by their keys. */
const plain = (texts: Record<string, string>): Questions =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, yesNo(text)]));

/** The same, each with what one of the answers asks further. */
const further =
  (answer: string, question: string) =>
  (texts: Record<string, string>): Questions =>
    Object.assign(
      {},
      ...Object.entries(texts).map(([key, text]) => ({
        [key]: yesNo(text),
        ...when(answered(key, answer), { [`detalle-${key}`]: long(question) }),
      })),
    );
/**
 * For questions where no means that work is left. Answering '2-1' with no opens 'detalle-2-1',
 * which asks what is missing; yes opens nothing. The detail is merged right after its question,
 * which keeps the two together.
 */
const unlessDone = further(NO, '¿Qué falta?');
/**
 * The reverse, for questions where yes is what needs explaining, such as damage or pending work.
 * Choose between the two by which answer calls for a description, since the wording alone does not
 * decide it.
 */
const ifThere = further(YES, '¿Cuál? Descríbelo:');

/** What is asked before a kitchen is installed, by the names of the pages. */
export const survey = {
  cargaDescarga: {
    title: '2.- Carga y descarga',
    picture: mdiForklift,
    fase: 2,
    asks: {
      maniobra: oneOfList('¿Quién hace la maniobra?', ['Propia', 'Por el cliente', 'No se requiere']),
      ...when(answered('maniobra', 'Propia', 'Por el cliente'), {
        equipo_maniobra: short('Equipo para la maniobra:'),
      }),
      ...when(answered('maniobra', 'Propia'), { personas_maniobra: figure('Personas para la maniobra:') }),
      ...plain({
        '2-2': '¿Entra un camión hasta el lugar de descarga?',
        '2-3': '¿Se puede estacionar durante la descarga?',
        '2-4': '¿Hay montacargas o elevador de carga?',
        '2-5': '¿Los equipos caben por puertas y pasillos?',
        '2-6': '¿Hay un lugar seguro para guardar los equipos?',
        '2-7': '¿Piden documentos para entrar?',
      }),
      ...when(answered('2-7', YES), { documentos: long('Documentos que piden:') }),
    },
  },
  areaProyecto: {
    title: '3.- Área de proyecto',
    picture: mdiFloorPlan,
    fase: 3,
    asks: {
      largo: figure('Largo del área (m):'),
      ancho: figure('Ancho del área (m):'),
      altura: figure('Altura libre (m):'),
      ...plain({
        '3-1': '¿Las medidas coinciden con el plano?',
        '3-2': '¿El piso está terminado y nivelado?',
        '3-3': '¿Los muros están terminados?',
        '3-4': '¿El plafón está terminado?',
        '3-5': '¿Hay columnas o trabes que estorben a los equipos?',
        '3-6': '¿El área está libre de otros trabajos?',
      }),
      observaciones_area: long('Observaciones del área:'),
    },
  },
  instalaciones: {
    title: '4.- Instalaciones',
    picture: mdiTools,
    fase: 4,
    asks: {
      ...plain({
        '4-1': '¿Hay toma de agua fría?',
        '4-2': '¿Hay toma de agua caliente?',
        '4-3': '¿Hay suavizador o filtro de agua?',
        '4-4': '¿Hay registros de drenaje en el área?',
        '4-5': '¿Hay trampa de grasa?',
        '4-6': '¿Las coladeras están donde las pide el plano?',
        '4-7': '¿Hay llave de paso por equipo?',
        '4-8': '¿Hay instalación de gas?',
      }),
      ...when(answered('4-8', YES), {
        gas_natural: ticked('Gas natural'),
        gas_lp: ticked('Gas LP'),
        presion_gas: reading('Presión de gas (kg/cm²):'),
      }),
      '4-9': yesNo('¿Hay tablero eléctrico para la cocina?'),
      ...when(answered('4-9', YES), {
        voltaje_127: ticked('127 V'),
        voltaje_220: ticked('220 V'),
        voltaje_440: ticked('440 V'),
        espacios_tablero: figure('Espacios libres en el tablero:'),
      }),
      ...plain({
        '4-10': '¿Hay tierra física?',
        '4-11': '¿Hay planta de emergencia?',
        '4-12': '¿Los contactos están donde los pide el plano?',
        '4-13': '¿La iluminación es suficiente?',
        '4-14': '¿Hay ducto de extracción hasta la azotea?',
        '4-15': '¿Hay inyección de aire?',
        '4-16': '¿Hay espacio para el extractor?',
        '4-17': '¿Hay sistema contra incendio?',
        '4-18': '¿Hay detectores de gas?',
        '4-19': '¿Hay salida de voz y datos?',
        '4-20': '¿Los muros soportan equipos colgados?',
        '4-21': '¿La losa soporta el peso de los equipos?',
        '4-22': '¿Hay que cambiar alguna instalación?',
      }),
      ...when(answered('4-22', YES), { cambios: long('Cambios que se necesitan:') }),
    },
  },
} satisfies Record<string, Area>;

/** What is asked before the installed kitchen is released. */
export const release = {
  cargaDescarga: {
    title: '2.- Carga y descarga',
    picture: mdiForklift,
    fase: 6,
    asks: {
      ...unlessDone({ '2-1': '¿El acceso para los equipos está libre?' }),
      ...ifThere({ '2-2': '¿Se necesita una maniobra especial?' }),
      ...plain({ '2-3': '¿Hay un lugar seguro para guardar los equipos?' }),
      ...unlessDone({ '2-4': '¿Están listos los permisos para entrar?' }),
    },
  },
  areaProyecto: {
    title: '3.- Área de proyecto',
    picture: mdiFloorPlan,
    fase: 7,
    asks: {
      ...ifThere({
        '3-1': '¿Hay obra civil pendiente?',
        '3-2': '¿Hay cambios respecto al plano?',
        '3-3': '¿Hay otros contratistas en el área?',
      }),
      ...plain({
        '3-4': '¿El piso está terminado?',
        '3-5': '¿Los muros están terminados?',
        '3-6': '¿El plafón está terminado?',
        '3-7': '¿El área está limpia?',
      }),
      ...ifThere({
        '3-8': '¿Hay humedad o filtraciones?',
        '3-9': '¿Hay desniveles en el piso?',
        '3-10': '¿Hay recubrimientos dañados?',
        '3-11': '¿Hay puertas o ventanas por colocar?',
        '3-12': '¿Hay muebles que estorben?',
        '3-13': '¿Hay riesgos para el personal?',
        '3-14': '¿Hay trabajos extra que cotizar?',
      }),
    },
  },
  drenes: {
    title: '4.- Drenes',
    picture: mdiPipe,
    fase: 8,
    asks: {
      ...unlessDone({
        '4-1': '¿Las coladeras están instaladas?',
        '4-2': '¿Los drenes tienen la pendiente correcta?',
        '4-3': '¿Los diámetros son los del plano?',
      }),
      dren_tarjas: ticked('Tarjas conectadas'),
      dren_lavaloza: ticked('Lavaloza conectada'),
      dren_hielo: ticked('Máquina de hielo conectada'),
      ...unlessDone({ '4-5': '¿La trampa de grasa está instalada?', '4-6': '¿Se hizo la prueba de desagüe?' }),
    },
  },
  hidraulica: {
    title: '5.- Hidráulica',
    picture: mdiWaterPump,
    fase: 9,
    asks: {
      ...unlessDone({
        '5-1': '¿Las tomas de agua fría están instaladas?',
        '5-2': '¿Las tomas de agua caliente están instaladas?',
        '5-3': '¿Cada equipo tiene llave de paso?',
        '5-4': '¿Se hizo la prueba de presión?',
      }),
      '5-5': reading('Presión del agua (kg/cm²):'),
      '5-6': reading('Temperatura del agua caliente (°C):'),
      ...unlessDone({ '5-7': '¿El suavizador está instalado?', '5-8': '¿La red está libre de fugas?' }),
    },
  },
  electrico: {
    title: '6.- Eléctrico',
    picture: mdiFlash,
    fase: 10,
    asks: {
      ...unlessDone({
        '6-1': '¿El tablero está instalado?',
        '6-2': '¿Los circuitos están identificados?',
        '6-3': '¿Hay tierra física en cada contacto?',
        '6-4': '¿El calibre de los cables es el del plano?',
      }),
      '6-5-1': ticked('Contactos de 127 V'),
      ...when(answered('6-5-1', YES), { contactos_127: figure('Contactos de 127 V revisados:') }),
      '6-5-2': ticked('Contactos de 220 V'),
      ...when(answered('6-5-2', YES), { contactos_220: figure('Contactos de 220 V revisados:') }),
      '6-5-3': ticked('Contactos trifásicos'),
      ...when(answered('6-5-3', YES), { contactos_trifasicos: figure('Contactos trifásicos revisados:') }),
      ...plain({
        '6-6': '¿El voltaje medido es correcto?',
        '6-7': '¿Las fases están balanceadas?',
        '6-8': '¿Los apagadores funcionan?',
        '6-9': '¿Las campanas tienen luz?',
      }),
      ...unlessDone({ '6-10': '¿La iluminación está terminada?' }),
    },
    repeats: {
      id: 'listado_luz',
      title: 'Luminarias',
      add: 'Agregar luminaria',
      // Case 1 has the keys 'input_6-1' and '6-10-1', with 'detalle-6-10-1' for what is missing.
      // The case number has to end each key, because on loading the digits at the end tell how far
      // to look for cases. The area's own '6-10' also ends in digits and makes the search run to
      // 10, which does no harm: a number counts only when it is already listed or one of its own
      // keys has an answer.
      one: (number) => ({
        [`input_6-${number}`]: short('Nombre:'),
        ...unlessDone({ [`6-10-${number}`]: '¿Terminado?' }),
      }),
    },
  },
  gas: {
    title: '7.- Gas',
    picture: mdiFire,
    fase: 11,
    asks: {
      ...unlessDone({
        '7-1': '¿La línea de gas está instalada?',
        '7-2': '¿Cada equipo tiene llave de paso?',
        '7-3': '¿El regulador está instalado?',
        '7-4': '¿Se hizo la prueba de hermeticidad?',
      }),
      ...plain({ '7-5': '¿Hay detector de fugas?' }),
    },
    repeats: {
      id: 'presiones',
      title: 'Presiones',
      add: 'Agregar salida',
      // Every case takes two numbers in a row: case 1 has 2 and 3, case 2 has 4 and 5, so no two
      // cases share a key. The ending is therefore larger than the case number, and a stored 5
      // makes the loading try the cases 1 to 5. Cases 3 to 5 would own the keys 6 to 11, and
      // without answers there they are left out. An ending smaller than its case number could hide
      // that case after a restart.
      one: (number) => ({
        [`input-7-6-${2 * number}`]: figure('Salida:'),
        [`input-7-6-${2 * number + 1}`]: figure('Presión:'),
      }),
    },
  },
  extraccion: {
    title: '8.- Extracción',
    picture: mdiFan,
    fase: 12,
    asks: unlessDone({
      '8-1': '¿Las campanas están instaladas?',
      '8-2': '¿Los filtros están colocados?',
      '8-3': '¿Los ductos están terminados?',
      '8-4': '¿El extractor está instalado?',
      '8-5': '¿El extractor gira en el sentido correcto?',
      '8-6': '¿La inyección de aire funciona?',
      '8-7': '¿El sistema contra incendio está instalado?',
      '8-8': '¿Se midió el flujo de aire?',
    }),
  },
} satisfies Record<string, Area>;
