/*
 * Makes the reports and the inspections from the same settings, so both use one server path and
 * the same messages. Their kinds are merged into one menu, which must exist before `arrivals`
 * builds the arrival pages on it.
 */
import { arrivals, kindsMenu } from '../../families/kitchens/arrival';
import { newerInspections, newerReports } from '../../families/kitchens/newer';

const own = {
  name: 'Trulo',
  ending: '',
  server: '/ZRT2/app/truloKitchens',
  says: 'Se guardaron los datos correctamente trulo',
  noted: 'Acuerdo guardado',
};
export const reports = newerReports(own);
export const inspections = newerInspections(own);

export const menuTruloKitchens = kindsMenu({ ...reports.kinds, 'Seguridad e higiene': inspections.choose });

export const {
  arrival: yaLlegueTruloKitchens,
  programmedArrival: yaLlegueTruloKitchensCalendario,
  programme,
} = arrivals(menuTruloKitchens, 'Trulo', { asksProgrammed: true });
