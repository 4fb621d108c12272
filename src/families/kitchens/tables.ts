import { customType } from 'drizzle-orm/sqlite-core';
import { integer, key, photo, table, text } from '../../kit/data/table';

/*
 * What the reports of a kitchen project keep. Every company has the same columns in tables of its own names: the columns'
 * names, misspelt ones too, are also the servers'.
 */

/** A server's number for something, which SQLite keeps as the column is declared: not every server takes it as a text. */
const numeral = (type: 'integer' | 'text') => customType<{ data: number }>({ dataType: () => type })();

/** The machine that a row belongs to, by its key on the phone: there may be several of one name. */
const ofMachine = { id_equipo: integer() };

/** What only the phone needs of a row. */
export const keptHere = ['id_cedula', 'id_equipo', 'empresa_visita'];

const arrival = { id_cedula: integer(), foto_entrada: photo() };

/** What is measured on a machine: the value, whether it is right ("1" or "0"), and a photo of it. */
const measured = {
  voltaje: text(),
  estado_voltaje: text(),
  evidencia_voltaje: photo(),
  corriente: text(),
  estado_corriente: text(),
  evidencia_corriente: photo(),
  fases: text(),
  estado_fase: text(),
  evidencia_fase: photo(),
  tipo_gas: text(),
  estado_gas: text(),
  evidencia_gas: photo(),
  presion_gas: text(),
  estado_presion_gas: text(),
  evidencia_presion_gas: photo(),
  presion_vapor: text(),
  estado_presion_vapor: text(),
  evidencia_presion_vapor: photo(),
  temperatura: text(),
  estado_temperatura: text(),
  evidencia_estado_temperatura: photo(),
  falla_reportada: text(),
};

// The technical report

export const technicalTables = (ending = '') => ({
  service: table(`servicio_tecnico${ending}`, {
    ...arrival,
    nombre_cliente: text(),
    direccion: text(),
    telefono: text(),
    atencion: text(),
    email: text(),
    /** 1 corrective, 2 preventive. */
    tipo_servicio: text(),
    firma_cliente: photo(),
    fecha_cliente: text(),
    puesto: text(),
    foto_salida: photo(),
  }),
  machines: table(`datos_equipo${ending}`, {
    id_dato: key(),
    id_cedula: integer(),
    equipo: text(),
    marca: text(),
    modelo: text(),
    no_serie: text(),
    fecha_registro: text(),
  }),
  photos: table(`evidencia_equipo${ending}`, {
    id_foto: key(),
    id_cedula: integer(),
    ...ofMachine,
    /** "antes" or "despues" of the work. */
    fase: text(),
    foto: photo(),
    equipo: text(),
    fecha_regristro: text(),
  }),
  parts: table(`evidencia_refacciones${ending}`, {
    id_foto: key(),
    id_cedula: integer(),
    /** Whether the part was used, or is to be quoted. */
    fase: text(),
    clave: text(),
    cantidad: text(),
    descripcion: text(),
    foto: photo(),
    fecha_regristro: text(),
  }),
  activities: table(`check_list${ending}`, {
    id_dato: key(),
    id_cedula: integer(),
    ...ofMachine,
    equipo: text(),
    gabinete_exterior: text(),
    gabinete_interior: text(),
    quemadores: text(),
    paneles: text(),
    parillas: text(),
    vulvas_espreas: text(),
    paneles_control: text(),
    condensador: text(),
    evaporador: text(),
    motores: text(),
    compresor: text(),
    flautas: text(),
    sistema_hidraulico: text(),
    sistema_lavado: text(),
    empaques: text(),
    dereccion_fugas: text(),
    ajuste_electrico: text(),
    libricacion: text(),
    revision_operacion: text(),
    filtro_aire: text(),
  }),
  /** Each row has the key of the activities with which it was saved. */
  components: table(`check_list2${ending}`, {
    id_dato: key(),
    id_cedula: integer(),
    ...ofMachine,
    equipo: text(),
    vulvas: text(),
    termostato: text(),
    control_presion: text(),
    sensor_flama: text(),
    quemadores: text(),
    turbinas: text(),
    resistencias: text(),
    sondas: text(),
    tarjeta_electronica: text(),
    compresor: text(),
    motor_difusores: text(),
    aspas: text(),
    contractores: text(),
    fuga_tuberia: text(),
    aislante_tuberia: text(),
    condfensador: text(),
    iluminacion: text(),
    empaques: text(),
    fuga: text(),
  }),
  readings: table(`datos_equipo_despues${ending}`, {
    id_dato: key(),
    id_cedula: integer(),
    ...ofMachine,
    equipo: text(),
    ...measured,
  }),
});
export type TechnicalTables = ReturnType<typeof technicalTables>;

// Visits to a project: the coordinator's minutes and the delivery

const project = {
  ...arrival,
  empresa: text(),
  /** The company of the visit, which stays on offer when another one was chosen. */
  empresa_visita: text(),
  /** The stage of the works, "1" to "6". */
  coordinador_obra: text(),
  nombre_cliente: text(),
  proyecto: text(),
};
const received = {
  direccion: text(),
  firma_cliente: photo(),
  fecha_cliente: text(),
  foto_salida: photo(),
  puesto: text(),
};

const minutes = { ...project, coordonador: text(), ...received };
export const minutesTable = (name: string) => table(name, minutes);
export const attendedMinutesTable = (name: string) => table(name, { ...minutes, participantes: text() });
export const deliveryTable = (name: string) =>
  table(name, { ...project, coordonador: text('coordinador'), ...received });

export const zonesTable = (name: string) =>
  table(name, { id_zona: key(), id_cedula: integer(), nombre: text(), foto: photo(), fecha_registro: text() });

export const zoneMachinesTable = (name: string) =>
  table(name, {
    id_equipo: key(),
    id_cedula: integer(),
    zona: text(),
    equipo: text(),
    foto: photo(),
    fecha_registro: text(),
  });

export const zoneReadingsTable = (name: string) =>
  table(name, { id_dato: key(), id_cedula: integer(), zona: text(), equipo: text(), ...measured });

export const agreementsTable = (name: string) =>
  table(name, { id_acuerdo: key(), id_cedula: integer(), acuerdo: text(), foto: photo(), fecha_registro: text() });

export const notesTable = (name: string) =>
  table(name, { id_nota: key(), id_cedula: integer(), nota: text(), foto: photo(), fecha_registro: text() });

// Checklists

export const checklistTable = (name: string) =>
  table(name, {
    id_cedula: integer(),
    proyecto: text(),
    pedido: text(),
    fecha: text(),
    referencia: text(),
    proyectos: text(),
    vendedor: text(),
    mombre: text(),
    razon_social: text(),
    direccion: text(),
    telefono: text(),
    rfc: text(),
    atencion: text(),
    puesto: text(),
    foto_entrada: photo(),
    fecha_cliente: text(),
    foto_salida: photo(),
    firma_cliente: photo(),
    nombre_puesto: text(),
  });
export type ChecklistTable = ReturnType<typeof checklistTable>;

export const inspectionTable = (name: string) =>
  table(name, {
    id_cedula: integer(),
    nombre_inspecciona: text(),
    tipo_inspeccion: text(),
    codigo: text(),
    ubicacion: text(),
    responsable_equipo: text(),
    foto_entrada: photo(),
    foto_salida: photo(),
    fecha_cliente: text(),
    firma_cliente: photo(),
  });

/** One row per answer: a question's key is its own within the phase. */
export const answersTable = (name: string, phases: 'integer' | 'text') =>
  table(name, {
    id_respuesta: key(),
    id_cedula: integer(),
    fase: numeral(phases),
    pregunta: text(),
    /** The element that was answered, and its kind. */
    id: text(),
    valor: text(),
    tipo: text(),
  });
export type AnswersTable = ReturnType<typeof answersTable>;

export const evidenceTable = (name: string) =>
  table(name, {
    id_evidencia: key(),
    id_cedula: integer(),
    comentario: text(),
    area: text(),
    /** The kind of report in which the photo was taken: 1 survey, 2 release, 3 inspection. */
    recorrido: numeral('text'),
    fecha: text(),
    foto: photo(),
  });
export type EvidenceTable = ReturnType<typeof evidenceTable>;
