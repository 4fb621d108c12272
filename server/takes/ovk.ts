/*
 * Maps four script paths to keyed lists of names, each list a string split by spaces and line
 * breaks. Two visit paths share one object, while the support and supervision paths have tables of
 * their own. Most constants enter the tables by shorthand, so their names, capitals included, are
 * the keys.
 */
import { master, masterAlone, type Takes } from '../takes';

const datosOVK = `
  Valor id_dato id_cedula foto_inicio tipo_visita nombre_cliente id_cliente nombre_comercial nombre_contacto
  telefono correo estatus_cliente tipo_empresa pregunta_equipo pregunta_imagen pregunta_entrena pregunta_pedido
  permite_almacen observaciones_generales estado_cuenta persona_cuenta correo_cuenta firma_cliente foto_salida
`;
const equiposOVK = `
  Valor id_equipos id_cedula estado descripcion equipo cantidad motivo comentarios ubicacion foto fecha comoDato
`;
const imagenOVK = 'Valor id_imagen id_cedula tipo estado cantidad ubicacion comentarios foto fecha';
const entrenaOVK = `
  Valor id_entrena id_cedula tipo persona_capacita puesto_capacita tema_capacita comentarios foto fecha
`;
const almacenOVK = 'Valor id_almacen id_cedula observaciones foto fecha';
const pedidosOVK = `
  Valor id_producto id_cedula codigo descripcion inventario_dia cantidad_solicitada comentarios producto
`;
const tickets_emergentes = 'Valor id_emergente id_cedula id_ticket id_sucursal nombre_sucursal visita_companero';
const OVK_Respuesta = `
  Valor id_respuesta id_cedula id_pregunta pregunta orden respuesta fecha factor recomendacion obligatorio
`;
/**
 * Capitals differ from the lists around it: `ID_Fotos`, `Foto` and `FechaHora` here, against
 * `foto` and `fecha` in `imagenOVK`.
 */
const OVK_Fotos = 'Valor ID_Fotos id_cedula orden Foto FechaHora';
const apoyo_quenmors = `
  Valor id_apoyo id_cedula foto_entrada nombre_cliente id_cliente nombre_comercial nombre_contacto telefono correo
  estatus_cliente firma_cliente fecha_cliente foto_salida
`;
/**
 * Equals `apoyo_quenmors` without `id_cliente`, so a change to one list usually needs a look at
 * the other.
 */
const datosGeneralesSupervision = `
  Valor id_apoyo id_cedula foto_entrada nombre_cliente nombre_comercial nombre_contacto telefono correo
  estatus_cliente firma_cliente fecha_cliente foto_salida
`;

/**
 * One object serves both visit paths, so a key added for the ticket path is added for the plain
 * one too.
 */
const visit = {
  datosCedulaGeneral: master,
  datosOVK,
  equiposOVK,
  imagenOVK,
  entrenaOVK,
  almacenOVK,
  pedidosOVK,
  tickets_emergentes,
  OVK_Respuesta,
  OVK_Fotos,
  equiposCargados: 'Valor id_equipo id_cliente codigo descripcion enviado',
};

/**
 * The supervision path is spelled with `OVK` in capitals, unlike the other three, and it pairs its
 * lists with `masterAlone` instead of `master`.
 */
export default {
  '/ZRT2/app/ovk/guardar_OVK.php': visit,
  '/ZRT2/app/ovk/guardar_OVK_ticket.php': visit,
  '/ZRT2/app/ovk/guardar_ApoyoOVK.php': {
    datosCedulaGeneral: master,
    apoyo_quenmors,
    fotos_apoyo: 'Valor id_foto_apoyo id_cedula foto tipo_apoyo comentario fechaYHora',
  },
  '/ZRT2/app/OVK/guardarReporteSupervision.php': {
    datosCheckReporte: 'id_dato id_cedula respuesta comentario fase tipo id_check',
    datosGeneralesSupervision,
    datosCedulaGeneral: masterAlone,
  },
} satisfies Takes;
