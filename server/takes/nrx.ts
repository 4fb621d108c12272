/*
 * Maps two script paths to keyed lists of names, written as plain strings with whitespace between
 * the names. Both paths reuse the two constants, so one edit here reaches reports of both kinds.
 */
import { master, type Takes } from '../takes';

const datlimpiezaNRX = `
  Valor id_dato id_cedula foto_entrada nombre_cliente firma_cliente fecha_cliente foto_salida remitente puesto
  sucursal direccion correo_cliente fecha_envio resumen
`;
/**
 * Stands under three keys across both paths, so a name added here appears in all three lists.
 */
const datdurantelimpNRX = 'Valor id_evidencia id_cedula observacion foto fecha_registro ubicacion page';

export default {
  '/app/guardarLimpiezaNRX.php': {
    datosCedulaGeneral: master,
    datlimpiezaNRX,
    datinilimpNRX: 'Valor id_evidencia id_cedula observacion foto fecha_registro tipo_tarima no_tarimas page',
    datdurantelimpNRX,
    datfinlimpNRX: datdurantelimpNRX,
  },
  '/app/guardarLevantamientoNRX.php': {
    datosCedulaGeneral: master,
    datlevantamientoNRX: datlimpiezaNRX,
    datinilevaNRX: datdurantelimpNRX,
  },
} satisfies Takes;
