import {
  mdiChip,
  mdiCircleDouble,
  mdiClipboardCheckOutline,
  mdiFlash,
  mdiGasBurner,
  mdiPipe,
  mdiPipeValve,
  mdiShieldCheckOutline,
  mdiThermometer,
  mdiWashingMachine,
} from '@mdi/js';
import type { Asked, Phase } from '../checklist';

/** What a combi oven washes with. */
export const programmes = [
  'Enjuague',
  'Lavado rápido',
  'Lavado ligero',
  'Lavado medio',
  'Lavado intenso',
  'Lavado sin abrillantador',
  'Descalcificación',
  'Limpieza del generador de vapor',
  'Lavado solicitado por el equipo',
];
/** What is asked of each programme: the programme itself, then how often it ran and was broken off. */
export const washes: Asked[] = programmes.flatMap((programme) => [
  { select: programme },
  { input: 'Terminados' },
  { input: 'Interrumpidos' },
]);

/** What is looked at in a combi oven. */
export const combi: Record<number, Phase> = {
  12: {
    title: 'Revisión de Suministros Mecánicos',
    picture: mdiPipe,
    asked: [
      'Toma de agua y llave de paso',
      { select: 'Presión de agua', input: 'Presión medida (bar)' },
      'Desagüe y sifón',
      'Base, patas y nivelación',
      'Puerta, bisagras y cierre',
      'Regadera',
    ],
  },
  13: {
    title: 'Revisión de Elementos Eléctricos',
    picture: mdiFlash,
    asked: [
      'Cable de alimentación y conexiones',
      { select: 'Voltaje entre fases', input: 'Voltaje medido (V)' },
      { select: 'Consumo de corriente', input: 'Corriente medida (A)' },
      'Contactores y relevadores',
      'Motor del ventilador',
      'Resistencias de aire caliente',
      'Resistencias del generador de vapor',
      'Iluminación',
    ],
  },
  14: {
    title: 'Revisión de Tarjetas Electrónicas',
    picture: mdiChip,
    asked: [
      'Tarjeta principal',
      'Tarjeta de entradas y salidas',
      'Pantalla',
      'Perilla de mando',
      'Arneses y conexiones',
      'Ventilador de la caja electrónica',
    ],
  },
  15: {
    title: 'Revisión de condiciones de Empaques',
    picture: mdiCircleDouble,
    asked: [
      'Empaque de la puerta',
      'Empaque del vidrio interior',
      'Empaque del motor del ventilador',
      'Empaque del generador de vapor',
      'Sellos de la bomba de lavado',
    ],
  },
  16: {
    title: 'Revisión y Condiciones de Sensores de Proceso',
    picture: mdiThermometer,
    asked: [
      'Sonda de temperatura de la cámara',
      'Sonda de corazón del producto',
      'Sonda del generador de vapor',
      'Sensor de humedad',
      'Sensor de nivel de agua',
      'Sensor de la puerta',
    ],
  },
  17: {
    title: 'Revisión de Sistemas de Termostato de Seguridad',
    picture: mdiShieldCheckOutline,
    asked: [
      'Termostato de seguridad de la cámara',
      'Termostato de seguridad del generador de vapor',
      'Bulbos y capilares',
      'Restablecimiento manual',
    ],
  },
  18: {
    title: 'Revisión y Condiciones de Maguera',
    picture: mdiPipeValve,
    asked: [
      'Manguera de alimentación de agua',
      'Manguera de desagüe',
      'Manguera de la bomba de lavado',
      'Manguera del generador de vapor',
      'Abrazaderas y conexiones',
    ],
  },
  19: { title: 'Revisión de Ciclos de Lavado', picture: mdiWashingMachine, asked: washes },
  20: {
    title: 'Otras Revisiones',
    picture: mdiClipboardCheckOutline,
    asked: [
      'Generador de vapor sin sarro',
      'Bomba de lavado',
      'Bomba de descalcificación',
      'Carro y charolas',
      'Autodiagnóstico sin avisos',
      { input: 'Horas de operación' },
    ],
  },
  21: {
    title: 'Revisión de Sistema de Gas',
    picture: mdiGasBurner,
    asked: [
      'Llave de paso y regulador',
      { select: 'Presión de gas', input: 'Presión medida (mbar)' },
      'Válvulas de gas',
      'Quemador de aire caliente',
      'Quemador del generador de vapor',
      'Electrodos de encendido',
      'Ventilador de combustión',
      { select: 'Gases de combustión', input: 'CO₂ medido (%)' },
    ],
  },
};
