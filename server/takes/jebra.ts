import { master, type Takes } from '../takes';

const visitaJebra = `
  Valor id_dato id_cedula firma_cliente foto_salida orden_servicio numero_reporte estatus_reporte servicio_a
  direccion ciudad estado clave_tienda contacto reporta prioridad atencion calidad tiempo
`;
const fotosJebra = 'Valor id_foto id_cedula fase foto comentario fecha_registro';
const checklistJebra = `
  Valor id_dato id_cedula firma_cliente foto_salida tienda numero_tienda numero_reporte marca modelo numero_serie
  orden_servicio equipo falla_reportada proveedor tipo_servicio refaccion_usada area_limpia equipo_funciona
  conexiones_seguras sin_fugas refaccion_entregada nombre_gerente firma_gerente foto_sello
`;

export default {
  '/ZRT2/app/jebra/guardar_visitaJebra.php': {
    datosCedulaGeneral: master,
    visitaJebra,
    fotosJebra,
  },
  '/ZRT2/app/jebra/guardar_checklistJebra.php': {
    datosCedulaGeneral: master,
    checklistJebra,
    fotosJebra,
  },
} satisfies Takes;
