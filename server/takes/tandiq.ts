/*
 * Maps three photo report scripts and two tracking scripts to their names. The reports share
 * `master` and one header list under the same keys, but each has its own evidence list, while the
 * tracking entries are bare strings.
 */
import { master, type Takes } from '../takes';

const reporteFotografico = `
  Valor id_visita foto_entrada orden_compra nombre_cliente sitio contratista tipo_proyecto region torre proceso
  foto_salida firma_cliente fecha_cliente cliente
`;
/**
 * Only the first report uses this constant; the other two give the same key a shorter inline list
 * with `comentario` in place of `observacion`.
 */
const evidenciaFotografica = `
  Valor coordenadas observacion foto fecha_registro nombre_tracking nombre_seccion nombre_concepto
`;

export default {
  '/ZRT2/app/tandiq/guardarReporteFotograficoTandiq.php': {
    datosCedulaGeneral: master,
    reporteFotografico,
    evidenciaFotografica,
  },
  '/ZRT2/app/tandiq/reporteFotograficoSemanal.php': {
    datosCedulaGeneral: master,
    reporteFotografico,
    evidenciaFotografica: 'Valor coordenadas comentario foto fecha_registro nombre_tracking',
  },
  '/ZRT2/app/tandiq/reporteFotograficoUvn.php': {
    reporteFotografico,
    evidenciaFotografica: 'Valor coordenadas comentario fecha_registro foto',
    datosCedulaGeneral: master,
  },
  '/app/trackingDocumentalTnq.php': '',
  '/app/trackingDetalleTnq.php': 'track',
} satisfies Takes;
