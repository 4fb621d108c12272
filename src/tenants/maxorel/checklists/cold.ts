import { mdiChip, mdiFan, mdiFridgeOutline, mdiPipe, mdiSnowflake } from '@mdi/js';
import type { Phase } from '../checklist';

/** What is looked at in a machine that cools. */
export const cold: Record<number, Phase> = {
  7: {
    title: 'Revisión de suministros mecánicos',
    picture: mdiPipe,
    asked: [
      'Ventilación alrededor del equipo',
      'Fijación del compresor y de las tuberías',
      'Charola y manguera de condensados',
      'Toma y filtro de agua',
      'Desagüe',
      'Patas, ruedas y nivelación',
    ],
  },
  8: {
    title: 'Revisión de sistema de refrigeración',
    picture: mdiSnowflake,
    asked: [
      'Compresor',
      { select: 'Presión de succión', input: 'Succión medida (psi)' },
      { select: 'Presión de descarga', input: 'Descarga medida (psi)' },
      'Condensador',
      'Evaporador',
      'Filtro deshidratador',
      'Válvula de expansión o tubo capilar',
      'Tuberías sin fugas',
      { select: 'Temperatura de la cámara', input: 'Temperatura medida (°C)' },
    ],
  },
  9: {
    title: 'Revisión de sistemas de control eléctrico',
    picture: mdiChip,
    asked: [
      'Cable de alimentación y clavija',
      { select: 'Voltaje de alimentación', input: 'Voltaje medido (V)' },
      { select: 'Consumo del compresor', input: 'Corriente medida (A)' },
      'Contactores y relevadores',
      'Arrancador y capacitores',
      'Protector térmico',
      'Fusibles y terminales',
    ],
  },
  10: {
    title: 'Revisión y funcionamiento de partes eléctricas',
    picture: mdiFan,
    asked: [
      'Termostato o control de temperatura',
      'Sonda de temperatura',
      'Ventilador del evaporador',
      'Ventilador del condensador',
      'Resistencias de deshielo',
      'Temporizador de deshielo',
      'Interruptor de la puerta',
      'Iluminación',
    ],
  },
  11: {
    title: 'Revisión de gabinete en general',
    picture: mdiFridgeOutline,
    asked: [
      'Puertas y bisagras',
      'Empaques',
      'Jaladeras y chapas',
      'Parrillas y soportes',
      'Paneles y tornillería',
      'Aislamiento',
      'Limpieza general',
    ],
  },
};
