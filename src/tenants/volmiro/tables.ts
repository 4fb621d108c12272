import { integer, key, photo, table, text } from '../../kit/data/table';

/** A number as a rule. The company's lists may have letters in it, which such a column keeps too. */
const identifier = () => integer().$type<string>();

export const volmiroDemo_servicioMantenimiento_datos_generales = table(
  'volmiroDemo_servicioMantenimiento_datos_generales',
  {
    id_dato: key(),
    id_cedula: integer(),
    id_cliente: identifier(),
    nombre_comercial: text(),
    sucursal: text(),
    numero_sucursal: text(),
    direccion: text(),
    propiedad: text(),
    numero_reporte: text(),
    orden: text(),
    folio: text(),
    comentario: text(),
    nombre_evalua: text(),
    puesto: text(),
    foto_entrada: photo(),
    foto_salida: photo(),
    firma_cliente: photo(),
    foto_punto_venta: photo(),
    geolocation_foto_punto_venta: text(),
    fecha_foto_punto_venta: text(),
  },
);

/** The machines that were serviced. */
export const volmiroDemo_servicioMantenimiento_agregarEquipo = table(
  'volmiroDemo_servicioMantenimiento_agregarEquipo',
  {
    id_dato: key(),
    id_cedula: integer(),
    /** Always 0 so far. */
    calendario: integer(),
    id_equipo: identifier(),
    nombre_equipo: text(),
    codigo_equipo: text(),
    comentario_equipo_antes: text(),
    geolocation_foto_antes: text(),
    fecha_foto_antes: text(),
    comentario_equipo_despues: text(),
    geolocation_foto_despues: text(),
    fecha_foto_despues: text(),
    foto_equipo_antes: photo(),
    foto_equipo_despues: photo(),
  },
);

/** What was answered of one machine: a downloaded checklist with its answers, as JSON. */
const answers = () => ({
  id_dato: key(),
  id_cedula: integer(),
  codigo_equipo: text(),
  id_dato_agregarEquipo: integer(),
  jsonCheckListUnicos: text(),
  jsonCheckListGeneral: text(),
});

const answersTable = (name: string) => table(name, answers());
export type AnswersTable = ReturnType<typeof answersTable>;

export const volmiroDemo_servicioMantenimiento_checkListEquipos = answersTable(
  'volmiroDemo_servicioMantenimiento_checkListEquipos',
);

export const volmiroDemo_servicioMantenimiento_refaccionesEquipos = table(
  'volmiroDemo_servicioMantenimiento_refaccionesEquipos',
  { ...answers(), jsonRefaccionesAtendidas: text().default('[]') },
);

/** The travel allowances on which a technician has spent something. */
export const datos_viaticos = table('datos_viaticos', {
  id_dato: key(),
  id_usuario: integer(),
  id_viatico: integer(),
  total_viaticos: text(),
  viaticos_gastados: text(),
  viaticos_restantes: text(),
  fecha_registro: text(),
  geolocalizacion: text(),
  /** 2 once it is closed. */
  estado_viaticos: integer(),
});

export const detalles_viaticos = table('detalles_viaticos', {
  id_dato: key(),
  id_viatico: integer(),
  descripcion_gasto: text(),
  geolocalizacion_foto: text(),
  monto_gastado: text(),
  fecha_registro: text(),
  /** 1 once the server has it. */
  estado_enviado: integer(),
  id_usuario: integer(),
  fotografia_gasto: photo(),
});
