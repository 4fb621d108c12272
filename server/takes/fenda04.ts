import { master, type Takes } from '../takes';

const datosProspeccion = `
  Valor nombre_cliente correo telefono direccion tipo_inmueble otro_inmuble caracteristicas_generales firma_cliente
  fecha_cliente foto_salida foto_entrada
`;
const datosG = `
  Valor id_visita nombre celular correo tipo tipo_otro presupuesto porque porqueotro clave calle no_exterior
  no_interior colonia ciudad cp alcaldia propiedad tipo_operacion asesor_asigando tipo_inmueble asesor_muestra dia
  hora caracteristicas_inmueble otro_inmueble ubicacion firma_cliente fecha_cliente foto_salida
`;
const encuesta = `
  Valor id_visita nombre_cliente_en asesor_en inmueble_en clave_EB_en ubicacion conservacion espacios aspecto distrubucion
  precio_comparado comentarios_inmueble despues_visita consideracion_servicios comentario_sugerencia fecha_registro
`;
/**
 * Most names carry the suffix _v, but id_visita, observaciones and fecha_registro do not. The
 * renta list does write observaciones_r, so the two lists can't be derived from each other by
 * swapping suffixes.
 */
const venta = `
  Valor id_visita calle_v no_exterior_v no_interior_v colonia_v alcadia_v ciudad_v cp_v precio_venta_v precio_letra_v
  forma_pago_v nombre_compra_v apartado_v anticipo_contrato_v monto_restante_v cuando_contrato_v observaciones
  fecha_registro
`;
const renta = `
  Valor id_visita fecha_registro calle_r no_exterior_r no_interior_r colonia_r alcadia_r ciudad_r cp_r
  precio_venta_r precio_letra_r meses_deposito_r cuota_mantenimiento_r forma_pago_r pago_poliza_r fiador_gravamen_r
  fiador_r ubicacion_inmueble_r arrendatario_moral_r nombre_r nombre_firma_r fecha_inicio_contrato_r vigencia_r
  giro_empresa_r anios_constituida_r pagina_web_r ubicacion_actual_r motivo_cambio_r personas_ocuparan_r
  observaciones_r
`;
const datosBrokers = `
  Valor id_visita nombre_cliente celular_cliente correo_cliente presupuesto tipo_recursos otro_recurso porque_medio
  porque_otro_medio clave_easy titulo_propiedad tipo_operacion nombre_asesor_asignado tipo_inmueble dia hora
  caracteristicas nombre_inmobiliaria nombre_asesor_externo celular_asesor_externo correo_asesor_externo
  nombre_asesor_asiste celular_asesor_asiste asesor_independiente celular_asesor_asignado correo_asesor_asignado
  comision calle no_exterior no_interior colonia ciudad cp alcaldia firma_cliente fecha_cliente foto_salida
  foto_entrada
`;

/**
 * The client and broker paths share encuesta, venta and renta, so an edit to one of those lists
 * reaches both. The prospecting path takes none of the three. satisfies checks the map against
 * Takes while keeping its own exact keys in the type.
 */
export default {
  '/ZRT2/app/guararFendaProspeccion.php': {
    datosCedulaGeneral: master,
    datosProspeccion,
  },
  '/ZRT2/app/guararFendaClientes.php': {
    datosCedulaGeneral: master,
    datosG,
    encuesta,
    venta,
    renta,
  },
  '/ZRT2/app/fenda04/guardarBrokers.php': {
    datosCedulaGeneral: master,
    datosBrokers,
    encuesta,
    venta,
    renta,
  },
} satisfies Takes;
