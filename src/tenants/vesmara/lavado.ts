/*
 * Holds the sections of the washing system's tour: equipment, capacity, type of system, supplies,
 * stress ranges, water and result. Some forms keep one row per report, while others go item by
 * item through perItem or, with photos, withPhotos. Each section has a page and a check for the
 * tour, and the checks differ in strictness: some want a row for each item, others are content
 * with one row in a table.
 */
import {
  amount,
  code,
  day,
  fields,
  hour,
  type Input,
  longText,
  number,
  oneOf,
  save,
  savedOrUpdated,
  severalFrom,
  text,
  when,
} from '../../kit/entries/fields';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { every, exists, nextSection } from '../../kit/report/tour';
import { numbered, ticked, withPhotos } from './items';
import { type Items, perItem } from './per-item';
import {
  Capa_Equipo_A,
  Capa_Equipo_B,
  Info_Equipo,
  Insumos_A,
  Insumos_B,
  Insumos_C,
  Prueba_Calidad_Agua,
  Resultado,
  Stress,
  Tipo_Sistema,
} from './tables';

/** The page's first such question, or a later one. */
const yesNo = (number = 1) => ({ [`SI${number}`]: ['Sí', 1], [`NO${number}`]: ['No', 2] }) as const;

/** A text, or a yes or no for some items of a list. */
const textOrChoice = <C extends string>(
  number: number,
  label: string,
  column: C,
  list: string,
  chosen: string[],
): Input<C> => ({
  ...text(label, column),
  // The kind of input is chosen at each drawing by the code now selected in the list, which is
  // looked up by the list's id and not by its column. Everything but the drawing stays that of a
  // text input, whichever of the two is shown. With no item selected, the text is drawn.
  draw: (id, page) =>
    chosen.includes(page.values[list] ?? '')
      ? oneOf(label, column, yesNo(number)).draw(id, page)
      : text(label, column).draw(id, page),
});

// What is washed with, and how much

const equipment = fields(Info_Equipo, {
  Modelo: code('Modelo:', 'IE_Modelo'),
  NS: code('Número de serie:', 'IE_NS'),
  Ubicacion: text('Ubicación:', 'IE_Ubicacion'),
  Fecha: day('Fecha:', 'IE_Fecha'),
  pregunta1: severalFrom('Usos:', 'IE_Uso', async () =>
    numbered(1, 'Loza', 'Cristalería', 'Cubiertos', 'Charolas', 'Ollas'),
  ),
  Consumo: text('Consumo:', 'IE_Consumo'),
  Agua: text('Agua:', 'IE_Agua'),
  Suministro: text('Suministro:', 'IE_Suministro'),
});
/**
 * One row is enough, because guardarIEVR requires all inputs before it stores any.
 */
export const equipmentDone = exists(Info_Equipo);
export const guardarIEVR = save(equipment, {
  requires: 'all',
  missing: 'Debes llenar todos los campos',
  // Brings the ticked uses into the list's order with a comma after each: "4,1" is stored as
  // "1,4,".
  sets: ({ values }) => ({ IE_Uso: ticked(values.pregunta1) }),
  says: savedOrUpdated(Info_Equipo),
  next: nextSection,
});
export const formVR4 = page('Información del equipo', equipment, button('Guardar', guardarIEVR));

/**
 * The position in this list gives the code, from 1 for the weekday breakfast to 8 for the weekend
 * night. A title put in between would shift the codes after it and so change what stored rows
 * mean.
 */
const shift: Items<'CE_Turno'> = {
  id: 'Turno',
  label: 'Turno:',
  column: 'CE_Turno',
  titles: numbered(
    1,
    'Desayuno entre semana',
    'Comida entre semana',
    'Cena entre semana',
    'Nocturno entre semana',
    'Desayuno en fin de semana',
    'Comida en fin de semana',
    'Cena en fin de semana',
    'Nocturno en fin de semana',
  ),
};
const byShift = perItem(Capa_Equipo_A, [shift], {
  Horario: text('Horario:', 'CE_Horario'),
  CantidadA: number('Cantidad de servicios:', 'CE_Cantidad'),
});
const utensil: Items<'CE_Utencilio'> = {
  id: 'Utencilio',
  label: 'Utensilio:',
  column: 'CE_Utencilio',
  titles: numbered(1, 'Platos', 'Vasos', 'Tazas', 'Cubiertos', 'Charolas', 'Ollas'),
};
/**
 * Shares a page with byShift, where values are held by input id. The two amounts are therefore
 * CantidadA and CantidadB, although both are stored in a column named CE_Cantidad of their own
 * table.
 */
const byUtensil = perItem(Capa_Equipo_B, [utensil], {
  CantidadB: number('Cantidad:', 'CE_Cantidad'),
  Tipo: text('Tipo:', 'CE_Tipo'),
  Material: text('Material:', 'CE_Material'),
});
/**
 * All eight shifts need a row, but a single utensil will do, since a site may not have each kind.
 */
export const capacityDone = every(byShift.done, exists(Capa_Equipo_B));
export const formVR5 = page(
  'Capacidad',
  heading('Por turno'),
  byShift.block,
  button('Guardar turno', byShift.save),
  heading('Por utensilio'),
  byUtensil.block,
  button('Guardar utensilio', byUtensil.save),
);

/**
 * Codes 4 and 5 are questions of yes or no, and the inputs of system name them. If this list is
 * reordered, those codes have to follow.
 */
const trait: Items<'TS_Equipo'> = {
  id: 'Equipo',
  label: 'Característica:',
  column: 'TS_Equipo',
  titles: numbered(1, 'Marca', 'Modelo', 'Temperatura', 'Funciona correctamente', 'Tiene mantenimiento'),
};
/**
 * The numbers 1 to 3 give the three yes or no questions their own option ids, from SI1 and NO1 to
 * SI3 and NO3, as they are drawn on the same page. For "Marca" all three are texts; for "Funciona
 * correctamente" all are choices.
 */
const system = withPhotos(3, 'tabla_TSS', Tipo_Sistema, [trait], {
  Boiler: textOrChoice(1, 'Boiler:', 'TS_Boiler', 'Equipo', ['4', '5']),
  booster: textOrChoice(2, 'Booster:', 'TS_Booster', 'Equipo', ['4', '5']),
  Lavaloza: textOrChoice(3, 'Máquina lavaloza:', 'TS_Maquina', 'Equipo', ['4', '5']),
  Observaciones: longText('Observaciones:', 'TS_Observacion'),
});
export const { done: systemDone, save: guardarTSSVR } = system;
export const formVR6 = page('Tipo de sistema', ...system.blocks);

// Supplies

const supply: Items<'Equipo'> = {
  id: 'Equipo',
  label: 'Insumo:',
  column: 'Equipo',
  titles: numbered(1, 'Detergente', 'Abrillantador'),
};
/**
 * The list of required inputs replaces perItem's default of all, so the dosage may stay empty.
 */
const supplies = perItem(
  Insumos_A,
  [supply],
  {
    Marca1: text('Marca:', 'Marca'),
    Modelo1: code('Modelo:', 'Modelo'),
    Dosificacion: text('Dosificación:', 'Dosificador'),
  },
  { requires: ['Marca1', 'Modelo1'] },
);
/**
 * Compares with a text because page values are texts; 1 is the code that yesNo gives to "Sí".
 */
const doses = ({ pregunta1 }: Record<string, string>) => pregunta1 === '1';
/**
 * Brand and model of the doser depend on the first answer. Their ids differ from Marca1 and
 * Modelo1 of the supplies, which stand on the same page.
 */
const doser = fields(Insumos_B, {
  pregunta1: oneOf('¿Cuenta con equipo dosificador?', 'Dosificador', yesNo()),
  Marca: when(doses, text('Marca del dosificador:', 'Marca')),
  Modelo: when(doses, code('Modelo del dosificador:', 'Modelo')),
});
const washed: Items<'Horas'> = {
  id: 'Horas',
  label: 'Horas de lavado:',
  column: 'Horas',
  titles: numbered(1, 'Por turno', 'Por día', 'Por semana'),
};
const hours = perItem(Insumos_C, [washed], { Horario: amount('Cantidad:', 'Cantidad') });
/**
 * Both supplies need their row, while the doser and the washing hours need one row each, whichever
 * period was filled in.
 */
export const suppliesDone = every(supplies.done, exists(Insumos_B), exists(Insumos_C));
/**
 * Three separate forms with a button each: a save stores only the form above its button.
 */
export const formVR7 = page(
  'Insumos',
  supplies.block,
  button('Guardar insumo', supplies.save),
  heading('Dosificador'),
  doser,
  button(
    'Guardar dosificador',
    save(doser, { requires: 'all', missing: 'Debes llenar todos los campos', says: savedOrUpdated(Insumos_B) }),
  ),
  heading('Horas de lavado'),
  hours.block,
  button('Guardar horas', hours.save),
);

// How well it washes

const takes: Items<'Tomas'>[] = [
  { id: 'Tomas', label: 'Toma:', column: 'Tomas', titles: numbered(1, 'Primera toma', 'Segunda toma', 'Tercera toma') },
];
const machines: Items<'Equipo'> = {
  id: 'Equipo',
  label: 'Equipo:',
  column: 'Equipo',
  titles: numbered(1, 'Boiler', 'Booster', 'Máquina lavaloza'),
};
/**
 * Two lists make pairs: three takes of three machines give nine rows, in the order 1,1, then 1,2,
 * then 1,3, then 2,1.
 */
const measured = [...takes, machines];
/**
 * Shares F_Recorrido 3 with the photos of system. They stay apart because F_Proceso joins the
 * codes of the item: one digit there, such as "2", and two here, such as "21" for the second take
 * of the boiler. A tenth trait or more in the other list would end that.
 */
const stress = withPhotos(3, 'tabla_Rango', Stress, measured, {
  Hora: hour('Hora:', 'Hora'),
  TemperaturaE: amount('Temperatura de entrada (°C):', 'TempeE'),
  PresionE: amount('Presión de entrada (psi):', 'PreE'),
  TemperaturaS: amount('Temperatura de salida (°C):', 'TempeS'),
  PresionS: amount('Presión de salida (psi):', 'PreS'),
  pregunta1: oneOf('¿Se registra en bitácora?', 'Bitacora', yesNo()),
});
export const guardarRangosVR = stress.save;
/** One reading of each take will do. */
export const stressDone = every(...Object.keys(takes[0]!.titles).map((Tomas) => exists(Stress, { Tomas })));
export const formVR8 = page('Rangos de estrés', ...stress.blocks);

const sample: Items<'PCA_Tipo'> = {
  id: 'Tipo',
  label: 'Tipo de prueba:',
  column: 'PCA_Tipo',
  titles: numbered(1, 'Agua de la red', 'Agua suavizada', 'Agua de enjuague'),
};
/**
 * A row for each of the three samples is needed before waterDone holds.
 */
const water = perItem(Prueba_Calidad_Agua, [sample], {
  Dureza: text('Dureza:', 'PCA_Dureza'),
  Partes: amount('Partes por millón:', 'PCA_Partes'),
  pregunta1: oneOf('¿Cuenta con sistema de suavización?', 'PCA_Sitema', yesNo()),
});
export const { done: waterDone, save: guardarPCAVR } = water;
export const formVR9 = page('Prueba de calidad del agua', water.block, button('Guardar', guardarPCAVR));

/**
 * The first two are answered with yes or no and the last two with a text, as the codes given to
 * the inputs of result say.
 */
const outcome: Items<'Tipo'> = {
  id: 'Tipo',
  label: 'Resultado:',
  column: 'Tipo',
  titles: numbered(1, 'La loza sale limpia', 'La loza sale seca', 'Residuos que quedan', 'Acciones por tomar'),
};
/**
 * The list is named by its id Tipo, which here happens to be its column too. Numbers 1 and 2 keep
 * the option ids of the two questions apart.
 */
const result = perItem(Resultado, [outcome], {
  suciedad: textOrChoice(1, 'Suciedad:', 'Suciedad', 'Tipo', ['1', '2']),
  detergente: textOrChoice(2, 'Detergente:', 'Detergente', 'Tipo', ['1', '2']),
});
export const { done: resultDone, save: guardarResLaVR } = result;
export const formVR10 = page('Resultado del lavado', result.block, button('Guardar', guardarResLaVR));
