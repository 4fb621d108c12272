/*
 * Ties one script path to three keyed entries: the shared `master` and two whitespace-separated
 * lists of names.
 */
import { master, type Takes } from '../takes';

/**
 * Shorthand makes this constant's name the key below, so renaming it renames the key.
 */
const datosOstrel = `
  Valor id_datos id_cedula id_proveedor foto_entrada proveedor sucursal rfc fecha nombre_cliente foto_salida
  foto_llegada firma_cliente fecha_cliente fecha_llegada
`;

export default {
  '/ZRT2/app/ostrel/guardar_Ostrel.php': {
    datosCedulaGeneral: master,
    datosOstrel,
    evidenciaOstrel: 'Valor id_evidencia id_cedula tema observacion foto fecha_registro',
  },
} satisfies Takes;
