/*
 * Maps general script paths, such as sign-in, visit calendars and report history, to the names
 * that go with them. Most entries are bare strings, two put their names under `datos`, and several
 * hold an array of two strings for one path. The calendar entries are assembled from four shared
 * lists, and the import is type-only, so nothing is loaded from the shared module at run time.
 */
import type { Takes } from '../takes';

/**
 * Two entries derive from this string. `replace` swaps the first `IdUsuario` for `id_usuario` and
 * leaves the rest, while `${month}?` adds the mark to the last name only, giving
 * `isDbDevelopServ?`. Moving another name to the end would move the mark with it.
 */
const month = 'IdUsuario id_empresa currentMonth currentYear currentDay division isDbDevelopServ';
const day = 'IdUsuario id_empresa day month year detalle isDbDevelopServ';
/**
 * Adds a second date to the first, `day2 month2 year2`, and lacks the `detalle` that `day` has.
 */
const range = 'IdUsuario id_empresa day month year day2 month2 year2 isDbDevelopServ';
const details = 'id_cliente id_usuario id_empresa rol mes anio dia';

/**
 * These prefixes become part of computed keys, so changing one moves each path built on it.
 */
const KESTASERV = '/ZRT2/app/KestaServ/PRUEBAS';
const EZR = '/ZRT2/app/ARCHIVOSJSONS/ezr';
const KALVESH = '/ZRT2/app/ARCHIVOSJSONS/kalvesh/calendario';

export default {
  '/ZRT2/app/validarUsuario_vantu.php': 'nombre contra insert',
  '/ZRT2/app/validapsw.php': 'psw',
  '/ZRT2/app/guardarEnvioCedula.php': { datos: 'id_usuario id_empresa tipo_cedula versionapp' },
  '/ZRT2/app/guardarErrorRespuesta.php': { datos: 'id_usario id_empresa respuesta' },

  // The visit programme
  '/app/RutasVantu.php': month,
  '/app/getVisitas.php': range,
  '/app/getVisitas_dev.php': day,
  '/ZRT2/app/DetallesRutas2dev.php': 'cliente usuario id_empresa rol mes anio dia detalle',
  '/ZRT2/app/DetallesRutas.php': 'cliente usuario id_empresa rol mes anio?',
  '/ZRT2/app/RutasResumenZRT_dev.php': 'IdUsuario id_empresa mes? anio?',
  [`${KESTASERV}/DetallesRutasKestaServ.php`]: [month, 'IdUsuario id_empresa detalle division isDbDevelopServ'],
  [`${KESTASERV}/VisitasKestaServ.php`]: [day, range],
  [`${KESTASERV}/DetallesVisitasKestaServ.php`]: `${details} detalle`,
  [`${EZR}/detallesRutas.php`]: month.replace('IdUsuario', 'id_usuario'),
  [`${EZR}/visitasCalendario.php`]: [day, range],
  [`${EZR}/detallesVisitas.php`]: details,
  [`${KALVESH}/detallesVisitasCalendario.php`]: '',
  [`${KALVESH}/conteoVisitasCalendario.php`]: `${month}?`,
  '/ZRT2/app/volmiro/demo/detallesVisitas.php': `${details} detalle`,

  // What became of sent reports
  '/ZRT2/app/historialzrt.php': 'IdUsuario id_empresa db_development',
  '/ZRT2/app/historialzrtrange.php': 'IdUsuario mes_pdfs year_pdfs id_empresa db_development',
  '/ZRT2/app/datosgralesVANTU.php': 'IdCed IdEmp TipoCed db_development',
  '/ZRT2/app/EnviarVANTU.php': 'name IdCedula id_empresa TipoCed db_development',
  '/ZRT2/app/datosgralsani.php': 'IdCed IdCte',
  '/ZRT2/app/evidenciasaniantes.php': 'IdCed',
  '/ZRT2/app/evidenciasanidurante.php': 'IdCed',
  '/ZRT2/app/evidenciasanidespues.php': 'IdCed',
  '/ZRT2/app/EvaluacionZRT.php': 'IdUsuario',
} satisfies Takes;
