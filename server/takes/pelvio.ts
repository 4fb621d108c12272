/*
 * Covers two script paths of different shape: the first has lists under keys beside `master`, the
 * second a bare string of names without a key.
 */
import { master, type Takes } from '../takes';

/**
 * Used by shorthand, so this name is itself the key in the table.
 */
const datos_generales_pelvio = `
  Valor id_datos id_cedula foto_entrada foto_salida firma_cliente fecha_cliente nombre_sitio fecha
`;

export default {
  '/ZRT2/app/pelvio/guardar_Checklist.php': {
    datosCedulaGeneral: master,
    datos_generales_pelvio,
    checks_pelvio: 'Valor id_pelvio id_cedula apartado value page fecha_registro descripcion',
    fotos_pelvio: 'Valor id_foto id_cedula foto observaciones apartado page fecha_registro',
  },
  '/ZRT2/app/EnviarVANTU_Pelvio.php': 'apartado_con_seccion fecha_registro nombre_sitio usuario motivo',
} satisfies Takes;
