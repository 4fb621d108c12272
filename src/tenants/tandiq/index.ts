/*
 * Describes the tenant to the kit: its start, its three photo reports with their pages, the
 * catalogues it uses and a panel entry for project tracking.
 */
import { mdiProgressCheck } from '@mdi/js';
import type { Tenant } from '../../kit/report/tenant';
import * as photos from './photos';
import * as report from './report';
import * as start from './start';
import { tracking } from './tracking';

/**
 * Both the types and the pages of the tenant are drawn from this list, so a report added here
 * reaches both.
 */
const reports = [photos.belquin, photos.kalnet, photos.uvn];

export const tenant: Tenant = {
  start: start.yallegueTandiq,
  types: reports.map(({ type }) => type),
  pages: [start, report, photos, tracking, ...reports.map(({ pages }) => pages)],
  catalogues: [
    'clientes_descripcion_tandiq',
    'datos_visitas_tandiq',
    'listado_fotografias',
    'RutasVantuTandiq',
    'getVisitasTandiq',
    'detalleVisita',
  ],
  programme: start.programme,
  cedula: 'cédula',
  panel: [
    {
      id: 'tracking',
      text: 'Seguimiento de proyectos',
      picture: mdiProgressCheck,
      open: tracking['tracking-servicios']!,
    },
  ],
};
