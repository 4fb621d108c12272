/** What a technician maintains on a machine, by the columns that say whether it was done. */
export const activities = {
  gabinete_exterior: 'Gabinete exterior',
  gabinete_interior: 'Gabinete interior',
  quemadores: 'Quemadores',
  paneles: 'Paneles',
  parillas: 'Parrillas',
  vulvas_espreas: 'Válvulas y espreas',
  paneles_control: 'Paneles de control',
  condensador: 'Condensador',
  evaporador: 'Evaporador',
  motores: 'Motores y aspas',
  compresor: 'Compresor',
  flautas: 'Flautas',
  sistema_hidraulico: 'Sistema hidráulico',
  sistema_lavado: 'Sistema de lavado',
  empaques: 'Empaques',
  dereccion_fugas: 'Detección de fugas',
  ajuste_electrico: 'Ajuste eléctrico',
  libricacion: 'Lubricación de partes móviles',
  revision_operacion: 'Revisión de los modos de operación',
  filtro_aire: 'Filtro de aire',
} as const;

/** The components that work as they should. */
export const components = {
  vulvas: 'Válvulas',
  termostato: 'Termostato',
  control_presion: 'Control de presión',
  sensor_flama: 'Sensor de flama',
  quemadores: 'Quemadores',
  turbinas: 'Turbinas',
  resistencias: 'Resistencias',
  sondas: 'Sondas',
  tarjeta_electronica: 'Tarjeta electrónica',
  compresor: 'Compresor',
  motor_difusores: 'Motor de difusores',
  aspas: 'Aspas del motor',
  contractores: 'Contactores',
  aislante_tuberia: 'Aislante de tubería',
  condfensador: 'Condensador',
  iluminacion: 'Iluminación',
  empaques: 'Empaques',
} as const;

/** What is wrong where it is so. */
export const leaks = { fuga_tuberia: 'Fuga en la tubería', fuga: 'Fuga de gas' } as const;

export const brands = ['Brasa', 'Fogalia', 'Norfrío', 'Vaporium', 'Zeferín'];
