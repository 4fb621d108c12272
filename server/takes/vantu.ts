/*
 * Maps three PHP request paths to the named groups of fields that go with each. A group is one
 * string of field names with whitespace between them, and `satisfies Takes` checks the shape
 * without widening the keys. The shorthand entries take their key from the constant's name, so
 * renaming a constant here also renames the group.
 */
import { master, type Takes } from '../takes';

const levantamiento_Vantu = `
  Valor id_levantamiento id_cedula foto_entrada nombre_cliente nombre_contacto telefono_contacto correo_contacto
  orden_servicio marca modelo numero_serie tipo_motor tipo_boquilla tipo_combustible tipo_mastil comentario_equipo
  lugar_reparacion reparo_visita firma_cliente fecha_cliente foto_salida
`;
/**
 * Serves both the levantamiento and the carta path, so a change here alters both groups.
 */
const evidencia_levantamiento_Vantu = 'Valor id_evidencia id_cedula observacion foto_observacion fecha_regristro';
const mantenimiento_Vantu = `
  Valor id_levantamiento id_cedula foto_entrada nombre_cliente nombre_contacto telefono_contacto correo_contacto
  tipo_servicio orden_servicio marca modelo numero_serie foto_equipo firma_cliente fecha_cliente foto_salida
`;
/**
 * Same fields in the same order as levantamiento_Vantu, except that lugar_cita stands where that
 * one has lugar_reparacion.
 */
const carta_Vantu = `
  Valor id_levantamiento id_cedula foto_entrada nombre_cliente nombre_contacto telefono_contacto correo_contacto
  orden_servicio marca modelo numero_serie tipo_motor tipo_boquilla tipo_combustible tipo_mastil comentario_equipo
  lugar_cita reparo_visita firma_cliente fecha_cliente foto_salida
`;

export default {
  '/ZRT2/app/vantu/guardar_levantamiento.php': {
    datosCedulaGeneral: master,
    levantamiento_Vantu,
    evidencia_levantamiento_Vantu,
  },
  '/ZRT2/app/vantu/guardar_mantenimiento.php': {
    datosCedulaGeneral: master,
    mantenimiento_Vantu,
    evidencia_mantenimiento_Vantu: 'Valor id_evidencia id_cedula fase descripcion foto_decripcion fecha_regristro',
  },
  '/ZRT2/app/vantu/guardar_cartaVantu.php': {
    datosCedulaGeneral: master,
    carta_Vantu,
    evidencia_carta_Vantu: evidencia_levantamiento_Vantu,
  },
} satisfies Takes;
