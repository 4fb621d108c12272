/*
 * Defines the four visits that come of two roles, supervisor and promoter, and two purposes,
 * general and special. What a role has in common (its tables, wording and upload) is spread into
 * both of its visits, and `bySupervisor` or `byPromoter` adds the questionnaire section. `visit`
 * then makes the report type and pages of each, and the start page picks one by the worker's role.
 */
import { masterAlone, records, storedRows } from '../../kit/data/upload';
import { stateFirst } from './general';
import { allAnswered, promoterItems, questionnaire, supervisorItems } from './questionnaire';
import {
  gondal_cuestionario_promotor,
  gondal_cuestionario_promotor_photo_geolocation,
  gondal_cuestionario_supervisor,
  gondal_cuestionario_supervisor_photo_geolocation,
  gondal_datos_generales_promotor,
  gondal_datos_generales_supervisor,
  type Stamps,
} from './tables';
import { upload, visit } from './visit';

/**
 * The rows go up without `id_foto`, the key of the local table; the visit's `id_cedula`, the date
 * and the place stay.
 */
const stampRows = (table: Stamps) => records(table, ({ id_foto, ...row }) => row);

/**
 * Both supervisor visits write to these same tables and upload to the same script, so a change
 * here reaches the special one too. `visit` puts `general` before the `details` in the report's
 * tables, and starting a report adds its first row to the table in that first place.
 */
const supervisor = {
  general: gondal_datos_generales_supervisor,
  told: { data: 'Datos Generales Supervisor', choices: stateFirst },
  details: [gondal_cuestionario_supervisor, gondal_cuestionario_supervisor_photo_geolocation],
  upload: upload('guardarSupervisor', {
    datos_reporte_supervisor: storedRows(gondal_cuestionario_supervisor),
    datos_generales_supervisor: storedRows(gondal_datos_generales_supervisor),
    datos_cedula_general: masterAlone,
    datos_photo_geolocation: stampRows(gondal_cuestionario_supervisor_photo_geolocation),
  }),
};
/**
 * The keys of the upload name the promoter's own data, but `datos_cedula_general` and
 * `datos_photo_geolocation` are the same for both roles.
 */
const promoter = {
  general: gondal_datos_generales_promotor,
  told: { data: 'Datos Generales Promotor', choices: stateFirst },
  details: [gondal_cuestionario_promotor, gondal_cuestionario_promotor_photo_geolocation],
  upload: upload('guardarPromotor', {
    datos_cedula_general: masterAlone,
    datos_reporte_promotor: storedRows(gondal_cuestionario_promotor),
    datos_generales_promotor: storedRows(gondal_datos_generales_promotor),
    datos_photo_geolocation: stampRows(gondal_cuestionario_promotor_photo_geolocation),
  }),
};

/**
 * `special` changes only the page, which then asks for and requires `actividad`. `done` goes by
 * the items alone, so a special activity's name plays no part in whether the section is complete.
 * The page and `done` must be given the same table and items, or the tour would judge other
 * columns than the worker fills.
 */
const bySupervisor = (special: boolean) => ({
  label: 'Reporte supervisor',
  page: questionnaire(
    gondal_cuestionario_supervisor,
    gondal_cuestionario_supervisor_photo_geolocation,
    supervisorItems,
    special,
  ),
  done: allAnswered(gondal_cuestionario_supervisor, supervisorItems),
  missing:
    'No se encontró evidencia fotográfica en Reporte Supervisor, debes de tener por lo menos un registro para continuar con el cierre.',
});
/**
 * Made anew for each visit, so the general and the special one have separate pages though they
 * store in the same tables.
 */
const byPromoter = (special: boolean) => ({
  label: 'Reporte promotor',
  page: questionnaire(
    gondal_cuestionario_promotor,
    gondal_cuestionario_promotor_photo_geolocation,
    promoterItems,
    special,
  ),
  done: allAnswered(gondal_cuestionario_promotor, promoterItems),
  missing:
    'No se encontró evidencia fotográfica en Reporte Promotor, debes de tener por lo menos un registro para continuar con el cierre.',
});

/** A visit to a store, for its general state or for a special activity, by a supervisor or a promoter. */
export const visits = {
  general: {
    supervisor: visit({
      ...supervisor,
      type: 'general_supervisor',
      title: 'General',
      list: 'general',
      name: 'GeneralSupervisorGondal50',
      tour: 'ReporteSupervisorGondal50',
      section: bySupervisor(false),
    }),
    promoter: visit({
      ...promoter,
      type: 'general_promotor',
      title: 'General',
      list: 'general',
      name: 'GeneralPromotorGondal50',
      tour: 'ReportePromotorGondal50',
      section: byPromoter(false),
    }),
  },
  special: {
    supervisor: visit({
      ...supervisor,
      type: 'actividadesEspeciales_supervisor',
      title: 'Actividades Especiales',
      list: 'actividades_especiales',
      name: 'ActividadesSupervisorGondal50',
      tour: 'ActividadesEspecialesSupervisorGondal50',
      section: bySupervisor(true),
    }),
    promoter: visit({
      ...promoter,
      type: 'actividadesEspeciales_promotor',
      title: 'Actividades Especiales',
      list: 'actividades_especiales',
      name: 'ActividadesPromotorGondal50',
      tour: 'ActividadesEspecialesPromotorGondal50',
      section: byPromoter(true),
    }),
  },
};
