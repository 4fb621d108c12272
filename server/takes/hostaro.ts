/*
 * Lists what the hostaro paths take for fumigation, pest devices, pest services, machinery upkeep
 * and transport treatment, and what the mail path takes. Each saving path joins master with a
 * general list and, in all but the machinery path, at least one list of findings or equipment. The
 * general lists look alike but differ in a few names, so they are kept apart and can't be merged
 * without changing what some path takes.
 */
import { master, type Takes } from '../takes';

const fumigacion_hostaro = `
  Valor id_cedula foto_entrada sucursal direccion persona_recibe documento_ingresar descripcion_antes
  descripcion_durante descripcion_despues foto_quimico foto_equipo foto_reporte recomendaciones firma_evalua
  fecha_firma foto_salida alcance_servicio producto_utilizado tipo_aplicacion descripcion_tipo grado_infestacion
  descripcion_infestacion mantenimiento detalle_mantenimiento
`;
const datos_generales_monroedor = `
  Valor nombre_cliente no_tienda no_cliente ruta fecha_servicio foto_entrada foto_salida firma_cliente
  firma_especialista observaciones nombre_especialista tipo_evento foto_extra zona tienda
`;
const datos_monitoreo_roedor = `
  Valor tipo_molusco no_moluscos equipo material tipo_insecto no_insectos tipo_roedor no_roedores fecha_envio
  comodatos cantidad_comodato no_equipo
`;
/**
 * Holds the same names as datos_generales_monroedor; just the order of the last four differs.
 */
const datos_generales_uv = `
  Valor nombre_cliente no_tienda no_cliente ruta fecha_servicio foto_entrada foto_salida firma_cliente
  firma_especialista observaciones nombre_especialista zona tienda tipo_evento foto_extra
`;
/**
 * Five numbered pairs, tipo_insecto1 with no_insectos1 up to tipo_insecto5 with no_insectos5, let
 * one row report up to five kinds. The rodent list has a single unnumbered pair instead.
 */
const datos_monitoreo_uv = `
  Valor nombre_area limpieza trampa bulbos estado_bulbo tipo_insecto1 no_insectos1 tipo_insecto2 no_insectos2
  tipo_insecto3 no_insectos3 tipo_insecto4 no_insectos4 tipo_insecto5 no_insectos5 fecha_envio comodatos
  cantidad_comodato
`;
/**
 * Adds comentarios and establecimiento to the names that the rodent and UV general lists have in
 * common.
 */
const datos_generales_servicios_plag = `
  Valor nombre_cliente no_tienda no_cliente ruta fecha_servicio foto_entrada foto_salida firma_cliente
  firma_especialista observaciones nombre_especialista tipo_evento foto_extra comentarios zona tienda
  establecimiento
`;
const eqComodatoSP = `
  Valor cant_comod1 cant_comod2 cant_comod3 cant_comod4 cant_comod5 cant_comod6 cant_comod7 cant_comod8
`;
/**
 * The shortest of the general lists: the rodent one without zona and tienda. The trailing
 * underscore belongs to the field name, because the map uses the constant as a shorthand property.
 */
const datos_generales_ = `
  Valor nombre_cliente no_tienda no_cliente ruta fecha_servicio foto_entrada foto_salida firma_cliente
  firma_especialista observaciones nombre_especialista tipo_evento foto_extra
`;
/**
 * Spells out numero_tienda and numero_cliente where the other general lists have no_tienda and
 * no_cliente. Replacing it with one of those would lose both fields.
 */
const datos_generales_trat_transportes = `
  Valor nombre_cliente numero_tienda numero_cliente ruta fecha_servicio foto_entrada foto_salida firma_cliente
  firma_especialista observaciones nombre_especialista tipo_evento foto_extra zona tienda
`;
const tratamiento_transportes_hsx = `
  Valor numero_matricula codigo_material tratado residuos_org da_estructural cumple_limpieza hallazgo tratamiento
`;

/**
 * The mail path maps straight to a list, so name, IdCedula and IdUsuario are top-level fields
 * there and not parts of a named group as in the entries above it.
 */
export default {
  '/ZRT2/app/hostaro/guardar_fumigacion.php': {
    datosCedulaGeneral: master,
    fumigacion_hostaro,
    fotos_fumigacion_hostaro: 'Valor id_fumigacion_foto id_cedula fase foto_area nombre_area fecha_foto',
  },
  '/ZRT2/app/hostaro/guardar_dispositivos_monroedor.php': {
    datosCedulaGeneral: master,
    datos_generales_monroedor,
    datos_monitoreo_roedor,
    tipo_dispositivo: 'Valor tipo_dispositivo no_dispositivo no_cordon cod_material lote',
  },
  '/ZRT2/app/hostaro/guardar_dispositivos_uv.php': {
    datosCedulaGeneral: master,
    datos_generales_uv,
    datos_monitoreo_uv,
  },
  '/ZRT2/app/hostaro/guardar_servicios_plag.php': {
    datosCedulaGeneral: master,
    datos_generales_servicios_plag,
    monitoreo_servicio_plag: 'Valor nombre_area hallazgo metodo cod_material lote dosis cant_uti',
    eqComodatoSP,
  },
  '/ZRT2/app/hostaro/guardar_mant_maquinaria.php': {
    datosCedulaGeneral: master,
    datos_generales_,
  },
  '/ZRT2/app/hostaro/guardar_transportes_hsx.php': {
    datosCedulaGeneral: master,
    datos_generales_trat_transportes,
    tratamiento_transportes_hsx,
  },
  '/ZRT2/app/EnviarCorreoZRT.php': 'name IdCedula IdUsuario',
} satisfies Takes;
