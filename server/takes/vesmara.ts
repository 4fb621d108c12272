import { master, type Takes } from '../takes';

const DG_Vesmara = `
  Valor id_cedula DG_Empresa DG_CEmpleados DG_FechaA DG_HoraA DG_Contacto DG_Puesto DG_Correo DG_Movil CC FH SN
  Nombre_R Comentarios_Cierre
`;
const Info_Equipo = 'Valor id_cedula IE_Modelo IE_NS IE_Ubicacion IE_Fecha IE_Uso IE_Consumo IE_Agua IE_Suministro';

export default {
  '/ZRT2/app/vesmara/guardar_Vesmara.php': {
    datosCedulaGeneral: master,
    DG_Vesmara,
    VR_Fotos: 'Valor F_ID_Fotos id_cedula F_Recorrido F_Proceso F_titulo F_FechaHora F_Foto',
    Ciclo_Charola: 'Valor id_cedula CC_tipo CC_Etapa CC_Escala CC_Oportunidad CC_Comentario CC_Responsable',
    Factor_Humano: 'Valor id_cedula FH_Puesto FH_Capacitacion FH_Certificacion FH_Observacion FH_Manuales',
    Info_Equipo,
    Capa_Equipo_A: 'Valor id_cedula CE_Turno CE_Horario CE_Cantidad',
    Capa_Equipo_B: 'Valor id_cedula CE_Utencilio CE_Cantidad CE_Tipo CE_Material',
    Tipo_Sistema: 'Valor id_cedula TS_Equipo TS_Boiler TS_Booster TS_Maquina TS_Observacion',
    Insumos_A: 'Valor id_cedula Equipo Marca Modelo Dosificador',
    Insumos_B: 'Valor id_cedula Dosificador Marca Modelo',
    Insumos_C: 'Valor id_cedula Horas Cantidad',
    Stress: 'Valor id_cedula Tomas Equipo Hora TempeE PreE TempeS PreS Bitacora',
    Prueba_Calidad_Agua: 'Valor id_cedula PCA_Tipo PCA_Dureza PCA_Partes PCA_Sitema',
    Resultado: 'Valor id_cedula Tipo Suciedad Detergente',
  },
} satisfies Takes;
