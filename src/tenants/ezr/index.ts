/*
 * Declares the tenant: where it starts, its one type of report, its pages, its catalogues and a
 * card on the home page.
 */
import { mdiGauge } from '@mdi/js';
import type { Tenant } from '../../kit/report/tenant';
import * as auditoria from './auditoria';
import * as general from './general';
import * as percentages from './percentages';
import * as questionnairePages from './questionnaire-pages';
import { questionnaires } from './questionnaires';
import * as start from './start';

/**
 * The page modules are passed whole, so what they export reaches the kit under its export name.
 * The list of each questionnaire is a catalogue too, next to that of the suppliers, since the
 * questions are read from there.
 */
export const tenant: Tenant = {
  start: start.yaLlegueEzr,
  types: [auditoria.auditoria],
  pages: [start, auditoria, general, questionnairePages, percentages],
  catalogues: ['proveedores_grupoTelmari', ...questionnaires.map(({ list }) => list)],
  programme: start.programme,
  home: [
    {
      id: 'cardPorcentajesEzr',
      text: 'Porcentajes de auditorías',
      picture: mdiGauge,
      open: percentages.listaPorcentajesEzr,
    },
  ],
};
