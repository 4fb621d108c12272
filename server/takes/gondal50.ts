/*
 * Describes what four report-saving paths take: supervisor, promoter, inventory and store check.
 * Each path pairs its own report list with one shared list of general data and with masterAlone,
 * and the map decides under which field name the shared list travels.
 */
import { masterAlone, type Takes } from '../takes';

const datos_reporte_supervisor = `
  id_reporte id_cedula fecha bodega foto_bodega productoExhibido foto_productoExhibido exhibicionAdicional
  foto_exhibicionAdicional mercancia foto_mercancia POP foto_POP actividadesCompetencia foto_actividadesCompetencia
  descuento foto_descuento actividad
`;
/**
 * Serves all four paths, under a different field name each time: datos_generales_supervisor,
 * _promotor, _inventario and _store_check. A name added for the supervisor is therefore added for
 * the other three as well.
 */
const datos_generales_supervisor = `
  id_dato id_cedula id_cliente nombre_comercial comentario marca sucursal estado nombre_evalua puesto foto_entrada
  foto_salida firma_cliente
`;
/**
 * The supervisor and promoter paths take the photo's position as this separate field. The
 * inventory and store check lists hold fecha_captura and geolocation_foto themselves, so their
 * entries leave this one out.
 */
const datos_photo_geolocation = 'id_cedula fecha_captura geolocation_foto';
const datos_reporte_promotor = `
  id_reporte id_cedula fecha perimetral foto_perimetral despues_perimetral foto_desPerimetral exhibicionAdicional
  foto_exhibicionAdicional productoDescuento foto_productoDescuento ActCompetencia foto_ActCompetencia actividad
`;
const datos_reporte_inventario = `
  id_reporte id_cedula fecha tienda supervisor promotor sku nombre inventario inventario_fisico accion motivo
  fecha_inventario gerente foto_testigo comentario fecha_captura geolocation_foto
`;

export default {
  '/ZRT2/app/gondal50/guardarSupervisor.php': {
    datos_reporte_supervisor,
    datos_generales_supervisor,
    datos_cedula_general: masterAlone,
    datos_photo_geolocation,
  },
  '/ZRT2/app/gondal50/guardarPromotor.php': {
    datos_cedula_general: masterAlone,
    datos_reporte_promotor,
    datos_generales_promotor: datos_generales_supervisor,
    datos_photo_geolocation,
  },
  '/ZRT2/app/gondal50/guardarInventario.php': {
    datos_reporte_inventario,
    datos_generales_inventario: datos_generales_supervisor,
    datos_cedula_general: masterAlone,
  },
  '/ZRT2/app/gondal50/guardarStoreCheck.php': {
    datos_reporte_store_check: 'id_reporte id_cedula fecha comentario foto_evidencia fecha_captura geolocation_foto',
    datos_generales_store_check: datos_generales_supervisor,
    datos_cedula_general: masterAlone,
  },
} satisfies Takes;
