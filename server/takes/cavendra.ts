/*
 * Describes two forms, one for the review of pawns and one for that of sales. Both begin with the
 * master record without Valor and the general data, and both carry the findings and their
 * follow-up. Parameters marked text are checked for presence and place only, while the others are
 * opened as lists of records.
 */
import { masterAlone, type Takes, text } from '../takes';

const datos_generales = `
  id_cedula foto_entrada calendario formData foto_salida firma_persona1 firma_persona2 puestoPersona_evalua
  puestoPersona2_evalua nombrePersona_evalua nombrePersona2_evalua comentarios_cliente fecha_firma mejoraServicio
  datos_cliente
`;
const cavendra_leventarHallazgos = `
  id_dato id_cedula descripcion_hallazgo fecha_captura fecha_foto foto_evidencia geolocalizacion_foto
`;
/**
 * A follow-up points to its finding through id_hallazgo and says whether it is resolved, which the
 * finding's own record doesn't.
 */
const cavendra_atencionHallazgos = `
  id_dato id_cedula id_hallazgo descripcion_hallazgo_atencion fecha_captura fecha_foto foto_evidencia
  geolocalizacion_foto hallazgo_resuelto
`;
/**
 * Four parameters share these keys, one in the first form and three in the second, so a change
 * here touches both addresses.
 */
const cavendra_revisionEmpenos_controlesContratos = 'id_dato id_cedula formData fecha_guardado';

/**
 * The prefix of a parameter doesn't tell its form: seven in the sales review are named
 * revisionEmpenos.
 */
export default {
  '/ZRT2/app/cavendra/guardar_cavendra_revision_empenos.php': {
    datos_cedula_general: masterAlone,
    datos_generales,
    cavendra_revisionEmpenos_avancesResultados: text,
    cavendra_revisionEmpenos_carteraYearAgo: text,
    cavendra_revisionEmpenos_serviceMisteryShopper: text,
    cavendra_revisionEmpenos_advertising: text,
    cavendra_revisionEmpenos_callsClients: text,
    cavendra_revisionEmpenos_autosTolve: text,
    cavendra_revisionEmpenos_controles: text,
    cavendra_leventarHallazgos,
    cavendra_atencionHallazgos,
    cavendra_revisionEmpenos_controlesContratos,
  },
  '/ZRT2/app/cavendra/guardar_cavendra_revision_ventas.php': {
    datos_cedula_general: masterAlone,
    datos_generales,
    cavendra_revisionVentas_avancesResultados: text,
    cavendra_revisionVentas_puntosImportantes: text,
    cavendra_revisionEmpenos_revisionCarpetas: text,
    cavendra_revisionEmpenos_alhajasRelojes: text,
    cavendra_revisionEmpenos_varios: text,
    cavendra_revisionEmpenos_antiguedad: text,
    cavendra_leventarHallazgos,
    cavendra_atencionHallazgos,
    cavendra_revisionEmpenos_alhajasRelojesEstrategiaPrecios: cavendra_revisionEmpenos_controlesContratos,
    cavendra_revisionEmpenos_variosEstrategiaPrecios: cavendra_revisionEmpenos_controlesContratos,
    cavendra_revisionEmpenos_antiguedadArticulos: cavendra_revisionEmpenos_controlesContratos,
  },
} satisfies Takes;
