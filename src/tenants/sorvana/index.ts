/*
 * Gathers the company's start page, report types, page modules, lists and programmed visits into
 * one tenant. `lists` is handed over as a function, so the stored division and role are read when
 * it is called, not when this loads.
 */
import type { Tenant } from '../../kit/report/tenant';
import * as entregas from './entregas';
import * as lavanderia from './lavanderia';
import { lists } from './lists';
import * as mantenimiento from './mantenimiento';
import * as servicios from './servicios';
import * as start from './start';
import * as visita from './visita';

export const tenant: Tenant = {
  start: start.yallegueSorvana,
  types: start.types,
  pages: [start, visita, entregas, lavanderia, servicios, mantenimiento],
  catalogues: lists,
  programme: {
    start: start.startFromProgramSORVANA2,
    shows: {
      Cliente: 'nombre_comercial',
      Servicio: start.service,
      Horario: 'horario_programado',
      Contacto: 'contact_name',
      Teléfono: 'telefono',
      Correo: 'correo',
    },
  },
};
