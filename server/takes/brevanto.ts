/*
 * Describes the one form taken at the address for pallet reports: eight lists of records, expected
 * in the order written. Names are compared letter by letter, so No_pacas and no_pacas would be two
 * different keys.
 */
import { master, type Takes } from '../takes';

/**
 * The shorthand below makes this constant's name the parameter's name; renaming it changes the
 * form.
 */
const checkoutPacas = `
  Valor id_evidencia id_cedula observaciones foto fecha nombre_operador hora_salida tipo_tarima no_pacasrealizadas
`;

export default {
  '/app/guardarPacasBrevanto.php': {
    datosCedulaGeneral: master,
    datos_gene_brevanto: 'Valor id_cedula foto_inicio id_cliente id_visita cliente firma_cliente fecha_cliente',
    validaAntesServ: 'Valor id_evidencia id_cedula observaciones foto fecha tipo_tarima no_tarimas page',
    checkPointPacas: 'Valor id_evidencia id_cedula observaciones foto fecha No_pacas',
    checkoutPacas,
    incidenciasPacas: 'Valor id_evidencia id_cedula observaciones foto fecha tipo_incidencia',
    visita_Brevanto: 'Valor id_cedula firma_tecnico foto_salida',
    encuesta_Brevanto: 'Valor fecha_visita recomienda rapidez capacidad atencion satisfaccion fecha_encuesta',
  },
} satisfies Takes;
