/*
 * Describes two surveys of electrical installations, one for high and one for medium voltage. Each
 * takes the master record first and then a list for each part of the installation, in the order
 * written. The long key sets stand as constants whose names are the parameters' names, and the
 * short ones are written in place.
 */
import { master, type Takes } from '../takes';

const vista_subestacion = `
  Valor id_dato id_cedula verificacion_acceso medidas verificacion_interruptor perfil_subestacion area_acometida
  detalle_estructura area_transformador media_tension placa_interruptor_alta placa_interruptor_media
  placa_transformador acceso_subestacion etiqueta_interruptor
`;
const transformadores_instrumentos = `
  Valor id_dato id_cedula tablillas_conexion tuberia_cable equipos_comparten medidas_agujeros medidas_barrenos
  calibre_cable equipos_actuales transformador_corriente transformador_potencial centralizacion_tcs
  centralizacion_tps arnes_centralizacion tuberias_existentes
`;
/**
 * libre_grietas is asked for here and again in puesta_tierra. Each list is checked by itself, so
 * one doesn't stand for the other.
 */
const cimentacion_estructuras = `
  Valor id_dato id_cedula libre_grietas anclas_fijacion estado_pintura medidas_estructuras registros_cableado
  medidas_registros bancos_ductos medidas_equipos foto_cimentacion foto_anclas
`;
const cuarto_medicion = `
  Valor id_dato id_cedula medida_interna existencia_ups existencia_aire existencia_centro estado instalar_cableado
  tuberia_libre instalar_mmf foto_cuarto_medicion tablero_medicion tableros_sistemas contactos_servicio
  base_medicion gabinete_mmf placa_ups aire_acondicionado
`;
/**
 * No id_dato or id_cedula in these records, unlike the lists before; cuarto_pedido does without
 * them too.
 */
const cuarto_control = `
  Valor modelo_interruptores interruptores_disponibles banco_baterias interior_cuarto tableros_protecciones
  corriente_alterna corriente_directa banco_baterias_existente
`;
/**
 * Customer, signature and the photographs of arrival and departure are in this list; the medium
 * voltage lists after it hold the technical parts.
 */
const datmediaTensionENER = `
  Valor id_dato id_cedula foto_entrada nombre_cliente atencion direccion telefono email fecha_cliente puesto
  firma_cliente fecha_servicio foto_salida
`;
/**
 * The photographs begin at foto_cuatro: foto_uno to foto_tres would be refused as too much.
 */
const tierraFisicaMediaENER = `
  Valor id_dato id_cedula tierras tierragab tierrabase firme oxidacion foto_cuatro foto_cinco taparta
`;
/**
 * Nine photographs, each under a key of its own. All must be there in every record, even if
 * without content, because only the names are compared.
 */
const gabineteMediaENER = `
  Valor id_dato id_cedula foto_uno foto_dos foto_tres foto_cuatro foto_cinco foto_seis foto_siete foto_ocho
  foto_nueve limite reubica acceso sincronia medidor
`;

/**
 * Addresses are compared whole, and the two differ in their beginning: one is under /ZRT2/app and
 * the other under /app.
 */
export default {
  '/ZRT2/app/energia/guardarAltaTension.php': {
    datosCedulaGeneral: master,
    datos_alta_tension: 'Valor id_dato id_cedula foto_entrada foto_salida puesto firma_cliente',
    vista_subestacion,
    transformadores_instrumentos,
    cimentacion_estructuras,
    puesta_tierra: 'Valor id_dato id_cedula firme_soldadura libre_grietas lectura_tierra foto_puesta_tierra',
    cuarto_medicion,
    cuarto_control,
    cuarto_pedido: 'Valor id_material',
  },
  '/app/energia/guardar_media_tension.php': {
    datosCedulaGeneral: master,
    datmediaTensionENER,
    transformaMedicionMediaENER: 'Valor id_dato id_cedula foto_uno foto_dos foto_tres foto_cuatro foto_cinco distancia',
    transformaInstMediaENER: 'Valor id_dato id_cedula foto_uno foto_dos foto_tres distancia',
    tierraFisicaMediaENER,
    gabineteMediaENER,
    cuartoControlENER: 'Valor id_dato id_cedula foto_uno foto_dos foto_tres marca espacio contacto',
    materialesMediaENER: 'Valor id_dato id_cedula foto_uno foto_dos foto_tres campo',
  },
} satisfies Takes;
