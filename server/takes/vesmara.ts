/*
 * Maps a single PHP request path to its many groups of fields, each a string of names separated by
 * whitespace. Most field names carry a prefix of their group, such as CC_ or FH_, while the
 * Insumos groups, Stress and Resultado have plain names.
 */
import { master, type Takes } from '../takes';

/**
 * The line breaks and indentation are part of this string, so its names can only be told apart by
 * splitting on runs of whitespace.
 */
const DG_Vesmara = `
  Valor DG_ID_Cedula DG_Empresa DG_CEmpleados DG_FechaA DG_HoraA DG_Contacto DG_Puesto DG_Correo DG_Movil CC FH SN
  Nombre_R Comentarios_Cierre
`;
const Info_Equipo = 'Valor IE_ID_Cedula IE_Modelo IE_NS IE_Ubicacion IE_Fecha IE_Uso IE_Consumo IE_Agua IE_Suministro';

export default {
  '/ZRT2/app/vesmara/guardar_Vesmara.php': {
    datosCedulaGeneral: master,
    DG_Vesmara,
    VR_Fotos: 'Valor F_ID_Fotos F_ID_Cedula F_Recorrido F_Proceso F_titulo F_FechaHora F_Foto',
    Ciclo_Charola: 'Valor CC_ID_Cedula CC_tipo CC_Etapa CC_Escala CC_Oportunidad CC_Comentario CC_Responsable',
    Factor_Humano: 'Valor FH_ID_Cedula FH_Puesto FH_Capacitacion FH_Certificacion FH_Observacion FH_Manuales',
    Info_Equipo,
    Capa_Equipo_A: 'Valor CE_ID_Cedula CE_Turno CE_Horario CE_Cantidad',
    Capa_Equipo_B: 'Valor CE_ID_Cedula CE_Utencilio CE_Cantidad CE_Tipo CE_Material',
    Tipo_Sistema: 'Valor TS_ID_Cedula TS_Equipo TS_Boiler TS_Booster TS_Maquina TS_Observacion',
    Insumos_A: 'Valor ID_Cedula Equipo Marca Modelo Dosificador',
    Insumos_B: 'Valor ID_Cedula Dosificador Marca Modelo',
    Insumos_C: 'Valor ID_Cedula Horas Cantidad',
    Stress: 'Valor ID_Cedula Tomas Equipo Hora TempeE PreE TempeS PreS Bitacora',
    Prueba_Calidad_Agua: 'Valor PCA_ID_Cedula PCA_Tipo PCA_Dureza PCA_Partes PCA_Sitema',
    Resultado: 'Valor ID_Cedula Tipo Suciedad Detergente',
  },
} satisfies Takes;
