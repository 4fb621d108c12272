/*
 * Puts together the tenant's start page, report type, pages, tables and programme, and what each
 * role gets of its own. The customer's role borrows its report types and its rules for what is
 * owed, waiting and kept from txn. That is why the pages and tables of txn are joined to the
 * tenant's own: problem reports rely on them.
 */
import { mdiAlertPlus, mdiCashMultiple, mdiQrcode, mdiStorePlus } from '@mdi/js';
import { say } from '../../kit/page/dialogs';
import type { Tenant } from '../../kit/report/tenant';
import { store } from '../../platform/store';
import { tenant as txn } from '../txn';
import * as allowances from './allowances';
import * as expenses from './expenses';
import * as general from './general';
import { fetchLists, fetchProblemLists } from './lists';
import * as machines from './machines';
import * as mantenimiento from './mantenimiento';
import * as parts from './parts';
import * as questions from './questions';
import * as requests from './requests';
import * as start from './start';
import { datos_viaticos, detalles_viaticos } from './tables';

const hidden = ['cardCalificacionesCliente'];

/**
 * The keys are the values that rol may have in the store; a role without an entry here gets the
 * warning of reminds.
 */
const roles: Tenant['roles'] = {
  tecnico: {
    refresh: () => fetchLists('tecnico'),
    waits: expenses.waitingExpenses,
    keeps: [expenses.closedExpenses],
    hidden,
    home: [
      {
        // Where other workers find the customers' ratings.
        id: 'cardCalificacionesCliente',
        text: 'Control de gastos',
        picture: mdiCashMultiple,
        open: allowances.menuControlGastosVolmiro,
      },
    ],
  },
  cliente: {
    start: undefined,
    // A problem is reported as a visit for which another company's technicians come.
    types: txn.types,
    owes: txn.owes,
    waits: txn.waits,
    keeps: txn.keeps,
    // Both downloads run side by side, and the refresh fails as soon as one of them does.
    refresh: () => Promise.all([fetchLists('cliente'), fetchProblemLists()]),
    programme: start.visits,
    hidden,
    home: [
      {
        id: 'genera_qr_code',
        text: 'Generar QR Code',
        picture: mdiQrcode,
        open: requests.demoVolmiro_servicioMaquinaria_generaQrCode,
      },
      { id: 'tickets', text: 'Reportar problema', picture: mdiAlertPlus, open: 'yallegueTXN' },
      {
        id: 'card_volmiro_altaSucursal',
        text: 'Alta Sucursal',
        picture: mdiStorePlus,
        open: requests.demoVolmiro_servicioMaquinaria_altaSucursal,
      },
    ],
  },
};

/**
 * Modules are listed whole, so their other exports go along with the pages. The tables of txn must
 * exist, as spreading undefined into an array throws.
 */
export const tenant: Tenant = {
  start: start.yaLlegueGeneral,
  types: [mantenimiento.mantenimiento],
  pages: [start, mantenimiento, general, machines, questions, parts, allowances, expenses, requests, ...txn.pages],
  tables: [datos_viaticos, detalles_viaticos, ...txn.tables!],
  programme: start.programme,
  roles,
  // Stays silent for a role listed in roles. Otherwise it names the worker in capitals and only
  // warns: nothing is stopped here.
  reminds() {
    if (store.read('rol') in roles) return;
    const worker = `${store.read('nombre')} ${store.read('apellido_paterno')}`.toUpperCase();
    const unknown = `No existe un rol valido para ${worker}, por favor contacta al equipo de soporte de vantu con su usuario`;
    say('warning', unknown, 'Advertencia');
  },
};
