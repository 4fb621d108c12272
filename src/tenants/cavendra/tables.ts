import { questionnaireTable } from '../../families/questions/questionnaire';
import { integer, key, photo, table, text } from '../../kit/data/table';

const general = (name: string) =>
  table(name, {
    id_cedula: integer(),
    foto_entrada: photo(),
    /** "1" for a programmed visit, "0" for any other. */
    calendario: text(),
    /** The branch's whole record, with the findings that wait there, as JSON. */
    formData: text(),
    foto_salida: photo(),
    firma_persona1: photo(),
    firma_persona2: photo(),
    puestoPersona_evalua: text(),
    puestoPersona2_evalua: text(),
    nombrePersona_evalua: text(),
    nombrePersona2_evalua: text(),
    comentarios_cliente: text(),
    /** When the last of both signatures was given. */
    fecha_firma: text(),
    mejoraServicio: text(),
  });
export type GeneralTable = ReturnType<typeof general>;

/** What was reviewed one by one: each row holds an entry as JSON. */
const entries = (name: string) =>
  table(name, { id_dato: key(), id_cedula: integer(), formData: text(), fecha_guardado: text() });
export type EntriesTable = ReturnType<typeof entries>;

/** The findings that a review raises, and what was done about those that an earlier one left. */
export const cavendra_leventarHallazgos = table('cavendra_leventarHallazgos', {
  id_dato: key(),
  id_cedula: integer(),
  descripcion_hallazgo: text(),
  fecha_captura: text(),
  fecha_foto: text(),
  foto_evidencia: photo(),
  geolocalizacion_foto: text(),
});
export const cavendra_atencionHallazgos = table('cavendra_atencionHallazgos', {
  id_dato: key(),
  id_cedula: integer(),
  id_hallazgo: text(),
  descripcion_hallazgo_atencion: text(),
  fecha_captura: text(),
  fecha_foto: text(),
  foto_evidencia: photo(),
  geolocalizacion_foto: text(),
  hallazgo_resuelto: text(),
});

// The pawn review

export const cavendra_revisionEmpenos_datosGenerales = general('cavendra_revisionEmpenos_datosGenerales');
export const cavendra_revisionEmpenos_avancesResultados = questionnaireTable(
  'cavendra_revisionEmpenos_avancesResultados',
);
export const cavendra_revisionEmpenos_carteraYearAgo = questionnaireTable('cavendra_revisionEmpenos_carteraYearAgo');
export const cavendra_revisionEmpenos_serviceMisteryShopper = questionnaireTable(
  'cavendra_revisionEmpenos_serviceMisteryShopper',
);
export const cavendra_revisionEmpenos_advertising = questionnaireTable('cavendra_revisionEmpenos_advertising');
export const cavendra_revisionEmpenos_callsClients = questionnaireTable('cavendra_revisionEmpenos_callsClients');
export const cavendra_revisionEmpenos_autosTolve = questionnaireTable('cavendra_revisionEmpenos_autosTolve');
export const cavendra_revisionEmpenos_controles = questionnaireTable('cavendra_revisionEmpenos_controles');
export const cavendra_revisionEmpenos_controlesContratos = entries('cavendra_revisionEmpenos_controlesContratos');

// The sales review, some of whose tables are named as if they were the other one's

export const cavendra_revisionVentas_datosGenerales = general('cavendra_revisionVentas_datosGenerales');
export const cavendra_revisionVentas_avancesResultados = questionnaireTable(
  'cavendra_revisionVentas_avancesResultados',
);
export const cavendra_revisionVentas_puntosImportantes = questionnaireTable(
  'cavendra_revisionVentas_puntosImportantes',
);
export const cavendra_revisionEmpenos_revisionCarpetas = questionnaireTable(
  'cavendra_revisionEmpenos_revisionCarpetas',
);
export const cavendra_revisionEmpenos_alhajasRelojes = questionnaireTable('cavendra_revisionEmpenos_alhajasRelojes');
export const cavendra_revisionEmpenos_alhajasRelojesEstrategiaPrecios = entries(
  'cavendra_revisionEmpenos_alhajasRelojesEstrategiaPrecios',
);
export const cavendra_revisionEmpenos_varios = questionnaireTable('cavendra_revisionEmpenos_varios');
export const cavendra_revisionEmpenos_variosEstrategiaPrecios = entries(
  'cavendra_revisionEmpenos_variosEstrategiaPrecios',
);
export const cavendra_revisionEmpenos_antiguedad = questionnaireTable('cavendra_revisionEmpenos_antiguedad');
export const cavendra_revisionEmpenos_antiguedadArticulos = entries('cavendra_revisionEmpenos_antiguedadArticulos');
