/*
 * Puts together the single phase of each machine from 22 on. Lists of questions that several
 * machines share are spread into a machine's own list, followed by what only that machine has, and
 * the last statement turns the table into phases that `checklist.ts` merges with the others. There
 * a question's number is its position in the finished list, counted from 1, and answers are stored
 * under that number. So the order within the shared lists, and the order in which they are spread,
 * is part of the stored data.
 */
import { mdiClipboardCheckOutline } from '@mdi/js';
import type { Phase, Question } from '../checklist';

/*
 * The kinds of machines that are looked at in one go. The server knows their questions by these numbers: what is added goes to
 * the end.
 */

const electricity: Question[] = [
  'Cable de alimentación y clavija',
  { select: 'Voltaje de alimentación', input: 'Voltaje medido (V)' },
  { select: 'Consumo de corriente', input: 'Corriente medida (A)' },
  'Tierra física',
  'Conexiones y terminales',
];
/**
 * Their numbers depend on what stands before them: 17 to 19 in the coffee maker (22), 10 to 12 in
 * the slicer (42). A fourth entry would move up every question that follows in the machines that
 * spread this list.
 */
const controls: Question[] = ['Interruptor de encendido', 'Tablero de control', 'Luces indicadoras'];
/**
 * Seldom the end of a machine's list: in `simple` these are questions 6 to 9, and most users of
 * `simple` go on from 10. What a single machine needs besides goes to the end of its own list, not
 * here.
 */
const body: Question[] = [
  'Patas, ruedas y nivelación',
  'Paneles y tornillería',
  'Limpieza exterior',
  'Limpieza interior',
];
/**
 * Comes after heating or cooling, or after controls where a machine has both. In `fridge` these
 * are questions 17 to 20, in the rotisserie (25) 12 to 15.
 */
const doors: Question[] = ['Puertas y bisagras', 'Empaques', 'Jaladeras y seguros', 'Vidrios'];
/**
 * Follows `electricity` directly wherever it is used, and so holds numbers 6 to 10 in all those
 * machines.
 */
const water: Question[] = [
  'Toma de agua y llave de paso',
  'Filtro de agua',
  'Electroválvula de agua',
  'Mangueras y conexiones',
  'Desagüe',
];
/**
 * Questions 6 to 11 straight after `electricity`, 11 to 16 where water comes between. The last
 * entry has a grade and a reading but is one question with one number.
 */
const heating: Question[] = [
  'Resistencias',
  'Termostato de trabajo',
  'Termostato de seguridad',
  'Sonda de temperatura',
  'Tiempo de calentamiento',
  { select: 'Temperatura de trabajo', input: 'Temperatura medida (°C)' },
];
/**
 * Eleven questions, though three of them ask for a reading besides the grade and so draw two
 * inputs. They are 6 to 16 after `electricity`, and 11 to 21 in the ice maker (40) and the granita
 * machine (45), which have water first. The small refrigerator (37) doesn't use this list but
 * names a few parts of its own.
 */
const cooling: Question[] = [
  'Compresor',
  { select: 'Presión de succión', input: 'Succión medida (psi)' },
  { select: 'Presión de descarga', input: 'Descarga medida (psi)' },
  'Condensador',
  'Ventilador del condensador',
  'Evaporador',
  'Ventilador del evaporador',
  'Filtro deshidratador',
  'Tuberías sin fugas',
  'Control de temperatura',
  { select: 'Temperatura de la cámara', input: 'Temperatura medida (°C)' },
];

/**
 * Nine questions: 5 of electricity, then 4 of the body. Whatever a machine adds to them starts at
 * 10.
 */
const simple = [...electricity, ...body];
/**
 * Twelve questions, taken as they are by 29. Machine 36 adds its accessories as number 13, so an
 * entry added at the end here would push that one to 14 and leave its stored answers under another
 * question.
 */
const any = [...simple, 'Encendido y apagado', 'Dispositivos de seguridad', 'Funcionamiento general'];
/**
 * 5 + 11 + 4 = 20 questions. It is the whole list of 41, while 48 and `freezer` continue from 21;
 * an entry added here shifts what they add.
 */
const fridge = [...electricity, ...cooling, ...doors];
/**
 * 20 + 4 + 1 = 25 questions. 39 and 49 hold this very array, so a change reaches both. A question
 * for just one of them needs a list of its own, made as 48 does from `fridge`.
 */
const freezer = [...fridge, ...body, 'Deshielo'];

/** The names that the technicians choose from, with what is asked of each. */
const machines: Record<number, [name: string, asked: Question[]]> = {
  22: [
    'Cafetera',
    [
      ...electricity,
      ...water,
      ...heating,
      ...controls,
      ...body,
      'Bomba de agua',
      'Regadera de infusión',
      'Portafiltro',
      'Jarra o termo',
      'Placa calefactora',
      'Sarro en el depósito',
    ],
  ],
  23: [
    'Capuchinera',
    [
      ...electricity,
      ...water,
      ...heating,
      ...controls,
      ...body,
      'Bomba de presión',
      'Grupo y portafiltros',
      'Vaporizador de leche',
      'Molino integrado',
    ],
  ],
  24: [
    'Vitrina de postres',
    [...electricity, ...cooling, ...doors, ...body, 'Iluminación', 'Entrepaños', 'Charola de condensados'],
  ],
  25: [
    'Rosticero',
    [
      ...electricity,
      ...heating,
      ...doors,
      ...body,
      'Motor de giro',
      'Espadas y rotores',
      'Charola de grasa',
      'Iluminación',
    ],
  ],
  26: [
    'Conservador caliente',
    [...electricity, ...heating, ...doors, ...body, 'Ventilador', 'Charola de humedad', 'Parrillas y guías'],
  ],
  27: ['Molino de café', [...simple, 'Motor', 'Muelas', 'Tolva y dosificador']],
  28: [
    'Tostador',
    [...simple, 'Resistencias', 'Banda o canastilla', 'Control de velocidad', 'Ventilador', 'Charola de migajas'],
  ],
  29: ['Otro equipo', any],
  30: [
    'Vitrina caliente',
    [
      ...electricity,
      ...water,
      ...heating,
      ...controls,
      ...doors,
      ...body,
      'Lámparas de calor',
      'Iluminación',
      'Ventilador',
      'Depósito de agua',
      'Entrepaños',
      'Exhibidor de precios',
    ],
  ],
  31: [
    'Freidora',
    [
      ...electricity,
      ...heating,
      ...controls,
      ...body,
      'Quemadores',
      'Piloto y encendido',
      { select: 'Presión de gas', input: 'Presión medida (inH₂O)' },
      'Tina',
      'Llave de drenaje',
      'Filtro de aceite',
      'Canastillas',
    ],
  ],
  32: [
    'Horno de pizza',
    [
      ...electricity,
      ...heating,
      ...controls,
      ...body,
      'Banda o piedra',
      'Motor de la banda',
      'Ventiladores',
      'Quemadores',
    ],
  ],
  33: ['Plancha', [...simple, 'Superficie de cocción', 'Termostatos y perillas', 'Charola de grasa']],
  34: ['Vitrina de pizza', [...simple, 'Resistencias', 'Iluminación', 'Motor de giro', 'Puerta']],
  35: ['Exhibidor de pollos', [...simple, 'Lámparas de calor', 'Termostato']],
  36: ['Otro equipo con accesorios', [...any, 'Accesorios']],
  37: [
    'Refrigerador pequeño',
    [
      ...simple,
      'Compresor',
      'Condensador y evaporador',
      'Ventiladores',
      'Puerta y empaque',
      { select: 'Temperatura de la cámara', input: 'Temperatura medida (°C)' },
    ],
  ],
  38: ['Mesa fría', [...electricity, ...cooling, ...body]],
  39: ['Congelador vertical', freezer],
  40: [
    'Fabricador de hielo',
    [
      ...electricity,
      ...water,
      ...cooling,
      ...controls,
      ...body,
      'Bomba de recirculación',
      'Placa de hielo',
      'Distribuidor de agua',
      'Ciclo de cosecha',
      'Sensor de nivel de hielo',
      'Depósito de hielo',
    ],
  ],
  41: ['Refrigerador vertical', fridge],
  42: [
    'Rebanadora',
    [
      ...simple,
      ...controls,
      'Motor',
      'Transmisión',
      'Cuchilla',
      'Afilador',
      'Guarda de la cuchilla',
      'Carro',
      'Pisador',
      'Regulador de grosor',
      'Deslizadores',
      'Deflector',
      'Freno',
    ],
  ],
  43: [
    'Procesador',
    [
      ...simple,
      ...controls,
      'Motor',
      'Transmisión',
      'Discos de corte',
      'Cuchillas',
      'Tazón',
      'Tapa y seguro',
      'Tolva',
      'Empujador',
      'Expulsor',
      'Sellos',
      'Interruptor de seguridad',
    ],
  ],
  44: [
    'Emplayadora',
    [
      ...simple,
      ...controls,
      'Soporte de la película',
      'Rodillos',
      'Freno de la bobina',
      'Guía de la película',
      'Cortador',
      'Placa de sellado',
      'Cubierta antiadherente',
      'Resistencias',
      'Termostato',
      { select: 'Temperatura de sellado', input: 'Temperatura medida (°C)' },
      'Calidad del sellado',
    ],
  ],
  45: [
    'Máquina de granita',
    [
      ...electricity,
      ...water,
      ...cooling,
      ...controls,
      ...body,
      'Tazones',
      'Tapas',
      'Aspas',
      'Motorreductores',
      'Sellos',
      'Llaves de servicio',
      'Charola de goteo',
      'Iluminación',
    ],
  ],
  46: [
    'Mantecadora',
    [
      ...electricity,
      ...cooling,
      ...body,
      'Cilindro',
      'Batidor y cuchillas',
      'Motorreductor',
      'Sellos',
      'Puerta de extracción',
    ],
  ],
  47: [
    'Vitrina de gelato',
    [...electricity, ...cooling, ...controls, ...doors, ...body, 'Iluminación', 'Deshielo', 'Charolas de gelato'],
  ],
  48: ['Refrigerador exhibidor', [...fridge, 'Iluminación']],
  49: ['Congelador horizontal', freezer],
};

/**
 * Gives each kind the same picture and its name as title: 22 becomes the phase 'Cafetera' with 29
 * questions. `checklist.ts` spreads this record last into `phases`, so a kind numbered 21 or lower
 * would replace a phase of the hot, cold or combi machines.
 */
export const others: Record<number, Phase> = Object.fromEntries(
  Object.entries(machines).map(([kind, [title, asked]]) => [kind, { title, picture: mdiClipboardCheckOutline, asked }]),
);
