/*
 * Maps six script paths to keyed lists of names, each table starting from the shared `master`.
 * Five of the paths combine one list of their own with the common `fotos` list; the sanitation
 * path has group and evidence lists instead. Two scripts sit in the `pelmo` folder and four
 * directly under `app`, so the folder cannot be derived from the table.
 */
import { master, type Takes } from '../takes';

const sanitizacion_Pelmo = `
  Valor id_cedula foto_entrada nombre_cliente nombre_usuario sucursal direccion correo foto_epp foto_maquina
  foto_aspersor foto_quimico foto_accesos foto_delimita_area firma_cliente fecha_cliente puesto foto_salida
`;
const recorrido = `
  Valor comentarios_bodega comentarios_maq nombre_remitente nombre_sitio pregunta_bodega pregunta_maq1 pregunta_maq2
  fecha_envio ubicacion nombre_cliente puesto puesto_re
`;
/**
 * Shared by five paths, so a name added for one of them is added for all five. The sanitation path
 * is not among them: its photo is called `foto_evidencia`.
 */
const fotos = 'Valor titulo foto fecha recorrido procesos';
const visita = `
  Valor nombre_cliente nombre_remitente fecha_envio ubcacion nombre_sitio motivo_visita cali_limpieza cali_ejecutivo
  cali_gerente comentarios compromiso
`;
/**
 * Questions and comments pair by number, `pregunta1` with `comentario1` up to 7, so an eighth
 * question would need a name in both runs.
 */
const encuesta = `
  Valor nombre_remitente fecha_envio ubicacion pregunta1 pregunta2 pregunta3 pregunta4 pregunta5 pregunta6 pregunta7
  nombre_cliente comentario1 comentario2 comentario3 comentario4 comentario5 comentario6 comentario7 nombre_sitio
  version
`;
/**
 * The numbered runs differ in length: nine `gestion`, four `almacen`, three `recorrido` and four
 * `frecuencia`, twenty names in all.
 */
const VisitaB_PELMO = `
  Valor id_cedula responsable fecha sitio pendientes numero_ti gestion1 gestion2 gestion3 gestion4 gestion5 gestion6
  gestion7 gestion8 gestion9 almacen1 almacen2 almacen3 almacen4 recorrido1 recorrido2 recorrido3 frecuencia1
  frecuencia2 frecuencia3 frecuencia4 nombre_cliente
`;

export default {
  '/ZRT2/app/pelmo/guardar_sanitizacionPELMO.php': {
    datosCedulaGeneral: master,
    sanitizacion_Pelmo,
    grupos: 'Valor id_grupo id_cedula nombre_grupo fases indice',
    evidencia: 'Valor id_evidencia id_cedula nombre_grupo foto_evidencia fases fecha_foto',
  },
  '/ZRT2/app/guardarrecorridoPELMO.php': { datosCedulaGeneral: master, recorrido, fotos },
  '/ZRT2/app/guardarvisitaPELMO.php': { datosCedulaGeneral: master, visita, fotos },
  '/ZRT2/app/guardarencuestaPELMO.php': { datosCedulaGeneral: master, encuesta, fotos },
  '/ZRT2/app/pelmo/guardar_visitaBPELMO.php': { datosCedulaGeneral: master, VisitaB_PELMO, fotos },
  '/ZRT2/app/guardarseguimientoPELMO.php': {
    datosCedulaGeneral: master,
    seguimiento: 'Valor comentarios fecha motivo nombre_cliente observacion sitio',
    fotos,
  },
} satisfies Takes;
