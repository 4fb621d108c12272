/*
 * Describes two saving paths, one for a visit and one for a checklist. Both take master, the
 * service list and its evidence photos, and differ just in the last entry, visitaJebra or
 * checklistJebra. A change to servicioTXN or evidencia_servicio_txn therefore reaches both forms.
 */
import { master, type Takes } from '../takes';

const visitaJebra = `
  Valor id_dato id_cedula orden_servicio numero_reporte estatus_reporte servicio_a
  direccion ciudad estado clave_tienda contacto reporta prioridad atencion calidad tiempo
`;
const servicioTXN = `
  Valor id_cedula orden_servicio foto_entrada id_visita nombre_cliente rfc_cliente nombre_contacto telefono_contacto
  correo_contacto tipo_visita comentario_antes comentario_despues observaciones_prospeccion estado_monta
  numero_monta tipo_monta marca mantenimiento no_activo no_contrato conclusion_servicio firma_cliente fecha_cliente
  foto_salida cedulaResponse
`;
/**
 * The spelling fecha_regristro is the field's name as taken, so correcting it here would stop
 * matching what is sent under that name.
 */
const evidencia_servicio_txn = 'Valor id_evidencia id_cedula fase comentario foto fecha_regristro';
const checklistJebra = `
  Valor id_dato id_cedula tienda numero_tienda numero_reporte marca modelo numero_serie
  orden_servicio equipo falla_reportada proveedor tipo_servicio refaccion_usada area_limpia equipo_funciona
  conexiones_seguras sin_fugas refaccion_entregada nombre_gerente firma_gerente foto_sello
`;

export default {
  '/ZRT2/app/jebra/guardar_visitaJebra.php': {
    datosCedulaGeneral: master,
    servicioTXN,
    evidencia_servicio_txn,
    visitaJebra,
  },
  '/ZRT2/app/jebra/guardar_checklistJebra.php': {
    datosCedulaGeneral: master,
    servicioTXN,
    evidencia_servicio_txn,
    checklistJebra,
  },
} satisfies Takes;
