/** How an inspected thing is, by the server's codes. */
export const grades = { 1: 'Correcto', 2: 'Por mejorar', 3: 'Peligroso', 4: 'Sin servicio', 5: 'No aplica' };
/** The one of an answer that was taken back. */
export const UNGRADED = '0';

/** What is looked at on the site, by the questions' keys. */
export const conditions = {
  orden_limpieza: 'Orden y limpieza',
  pisos: 'Pisos secos y sin desniveles',
  salidas_emergencia: 'Salidas de emergencia libres',
  senalizacion: 'Señalización',
  extintores: 'Extintores vigentes y a la mano',
  botiquin: 'Botiquín completo',
  equipo_proteccion: 'Equipo de protección personal',
  iluminacion: 'Iluminación',
  ventilacion: 'Ventilación y extracción',
  instalacion_electrica: 'Instalación eléctrica',
  instalacion_gas: 'Instalación de gas',
  manejo_quimicos: 'Manejo de químicos',
  residuos: 'Separación de residuos',
  control_plagas: 'Control de plagas',
};

/** How the machine is maintained. */
export const maintenance = {
  limpieza_equipo: 'Limpieza del equipo',
  cables_clavijas: 'Cables y clavijas',
  guardas: 'Guardas y protecciones',
  paro_emergencia: 'Paro de emergencia',
  valvulas_gas: 'Válvulas y mangueras de gas',
  fugas: 'Fugas de agua, gas o aceite',
  ruido_vibracion: 'Ruido y vibración',
  bitacora: 'Bitácora de mantenimiento al día',
};
