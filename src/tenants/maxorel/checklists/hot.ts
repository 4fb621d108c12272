import { mdiChip, mdiFire, mdiFridgeOutline, mdiMicrowave, mdiPipe, mdiThermometer } from '@mdi/js';
import type { Phase } from '../checklist';

/** What is looked at in a machine that cooks. */
export const hot: Record<number, Phase> = {
  1: {
    title: 'Revisión de suministros mecánicos',
    picture: mdiPipe,
    asked: [
      'Llave de paso de gas',
      'Regulador y manguera de gas',
      { select: 'Presión de gas', input: 'Presión medida (inH₂O)' },
      'Toma y filtro de agua',
      'Desagüe',
      'Patas, ruedas y nivelación',
      'Campana de extracción',
    ],
  },
  2: {
    title: 'Revisión de sistema de calentamiento',
    picture: mdiFire,
    asked: [
      'Quemadores',
      'Piloto y encendido',
      'Válvula de gas',
      'Termopar',
      'Resistencias',
      { select: 'Consumo de las resistencias', input: 'Corriente medida (A)' },
      'Ventilador de convección',
      { select: 'Temperatura de trabajo', input: 'Temperatura medida (°C)' },
    ],
  },
  3: {
    title: 'Sistemas de control eléctrico y/o electrónicos',
    picture: mdiChip,
    asked: [
      'Cable de alimentación y clavija',
      { select: 'Voltaje de alimentación', input: 'Voltaje medido (V)' },
      'Interruptores y perillas',
      'Contactores y relevadores',
      'Tarjeta de control',
      'Pantalla y teclado',
      'Temporizador',
      'Fusibles y terminales',
    ],
  },
  4: {
    title: 'Revisión de sensores de proceso',
    picture: mdiThermometer,
    asked: [
      'Sonda de temperatura de la cámara',
      'Sonda de temperatura del aceite o del agua',
      'Termostato de trabajo',
      'Termostato de seguridad',
      'Sensor de la puerta',
      'Sensor de nivel de agua',
      'Detector de flama',
    ],
  },
  5: {
    title: 'Revisión de sistemas de microondas',
    picture: mdiMicrowave,
    asked: [
      'Magnetrón',
      'Transformador de alto voltaje',
      'Capacitor y diodo',
      'Ventilador del magnetrón',
      'Guía de onda y agitador',
      'Interruptores de seguridad de la puerta',
      { select: 'Fuga de microondas', input: 'Fuga medida (mW/cm²)' },
    ],
  },
  6: {
    title: 'Revisión de gabinete en general',
    picture: mdiFridgeOutline,
    asked: [
      'Puerta y bisagras',
      'Empaques',
      'Jaladeras y seguros',
      'Vidrios y luces interiores',
      'Parrillas y charolas',
      'Paneles y tornillería',
      'Aislamiento',
      'Limpieza general',
    ],
  },
};
