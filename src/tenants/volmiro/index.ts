import { mdiAlertPlus, mdiCashMultiple, mdiQrcode, mdiStorePlus } from '@mdi/js';
import { say } from '../../kit/dialogs';
import type { Tenant } from '../../kit/tenant';
import { store } from '../../platform/store';
import * as allowances from './allowances';
import * as expenses from './expenses';
import * as general from './general';
import * as machines from './machines';
import * as mantenimiento from './mantenimiento';
import * as parts from './parts';
import * as questions from './questions';
import * as requests from './requests';
import * as start from './start';
import { datos_viaticos, detalles_viaticos } from './tables';

const hidden = ['cardCalificacionesCliente'];

const roles: Tenant['roles'] = {
  tecnico: {
    types: [mantenimiento.mantenimiento],
    refresh: allowances.fetchAllowances,
    hidden,
    home: [
      {
        id: 'cardControlGastos',
        text: 'Control de gastos',
        picture: mdiCashMultiple,
        open: allowances.menuControlGastosVolmiro,
      },
    ],
  },
  cliente: {
    start: undefined,
    types: requests.types,
    catalogues: [machines.LIST],
    programme: start.visits,
    hidden,
    home: [
      {
        id: 'genera_qr_code',
        text: 'Generar QR Code',
        picture: mdiQrcode,
        open: requests.demoVolmiro_servicioMaquinaria_generaQrCode,
      },
      { id: 'tickets', text: 'Reportar problema', picture: mdiAlertPlus, open: requests.reportarProblemaVolmiro },
      {
        id: 'card_volmiro_altaSucursal',
        text: 'Alta Sucursal',
        picture: mdiStorePlus,
        open: requests.demoVolmiro_servicioMaquinaria_altaSucursal,
      },
    ],
  },
};

export const tenant: Tenant = {
  start: start.yaLlegueGeneral,
  types: [mantenimiento.mantenimiento, ...requests.types],
  pages: [start, mantenimiento, general, machines, questions, parts, allowances, expenses, requests],
  tables: [datos_viaticos, detalles_viaticos],
  catalogues: ['clientes_volmiro', machines.LIST, 'checkListRevisionEquipos', 'checkListRefaccionesGenericasEquipos'],
  programme: start.programme,
  roles,
  reminds() {
    if (store.read('rol') in roles) return;
    const worker = `${store.read('nombre')} ${store.read('apellido_paterno')}`.toUpperCase();
    const unknown = `No existe un rol valido para ${worker}, por favor contacta al equipo de soporte de vantu con su usuario`;
    say('warning', unknown, 'Advertencia');
  },
};
