/*
 * Builds the reports first, because the menu is made of their kinds, and then the arrivals, which
 * take that menu.
 */
import { arrivals, kindsMenu } from '../../families/kitchens/arrival';
import { newerReports } from '../../families/kitchens/newer';

export const server = '/ZRT2/app/KestaServ/PRUEBAS';
export const reports = newerReports({ name: 'Kesta Serv', ending: 'KestaServ', server });

export const menuKestaServ = kindsMenu(reports.kinds);

export const {
  arrival: yaLlegueKestaServ,
  programmedArrival: yaLlegueCalendarioKestaServ,
  programme,
} = arrivals(menuKestaServ, 'KestaServ', { names: {}, asksProgrammed: true });
