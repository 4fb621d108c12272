/*
 * A complete tenant is put together from a name and some letters. The arrival leads to a menu with
 * three kinds of visit, and each choice opens the pages that `salesVisits` has built for it. The
 * tenant also hands over what runs outside the pages: refreshing the projects, removing abandoned
 * visits and the duty to tell the server.
 */
import { button } from '../../kit/page/button';
import { typeMenu } from '../../kit/report/start';
import type { Tenant } from '../../kit/report/tenant';
import { salesVisits } from '.';
import { arrival, customerLists, startSale } from './arrival';
import { backupTables, salesTables } from './tables';

/** A company whose workers do nothing but sell: its pages carry its name, its tables and lists its letters. */
export function sellingCompany(name: string, letters: string, projects?: object): Tenant {
  // With the letters 'AB' the tables end in '_AB' and the list is 'Gestion-SE-AB'; with the name
  // 'X' the menu page is 'menuSales_X'.
  const tables = salesTables(`_${letters}`, projects);
  // The start of a sale and the support to a companion both use this path.
  const path = `/ZRT2/app/guardarDatosVentasSales_${name}_D.php`;
  // The script is the same for every company built here; only the list it belongs with differs by
  // letters.
  const sales = salesVisits({
    tables,
    folder: `sales_${name}`,
    lists: `Gestion-SE-${letters}`,
    script: 'Sales_pelmo-Gestion.php',
    supportPath: path,
    ways: {
      V1: ['Visita presencial', 'Visita presencial'],
      V2: ['Llamada virtual', 'Llamada virtual'],
      V3: ['Llamada telefónica', 'Llamada telefonica'],
    },
    open: 'ventas_cedulas2',
    photographed: true,
  });
  const menu = typeMenu(
    '¿Qué vas a realizar?',
    button('Visita de venta', sales.chooseVisit),
    button('Trabajo en proyectos', sales.chooseProjects),
    button('Apoyo a un compañero', sales.chooseSupport),
  );
  const start = arrival(startSale(path, menu));
  // `projects` is listed separately because none of the report types has it among its tables: a
  // project outlives the visits about it.
  return {
    start,
    types: sales.types,
    pages: [
      {
        [`yallegueSales_${name}`]: start,
        [`menuSales_${name}`]: menu,
        [`datosgeneralesSales_${name}`]: sales.projectWork,
        [`recorridoSales_${name}1`]: sales.sections,
        [`recorridoSales_${name}2`]: sales.accompanied,
        [`apoyoSales_${name}`]: sales.companionSupport,
        [`datosgeneralesSales_${name}2`]: sales.general,
        [`proyectosSales_${name}`]: sales.newProject,
        [`contactosSales_${name}`]: sales.moreContacts,
        [`datosProyectoSales_${name}`]: sales.commercialActivity,
        [`visitaProyectoSales_${name}`]: sales.meeting,
        [`cierreSales_${name}`]: sales.closing,
        [`yamevoySales_${name}`]: sales.exit,
      },
    ],
    tables: [tables.projects, ...backupTables(`_${letters}`)],
    catalogues: customerLists,
    refresh: sales.refreshProjects,
    tidies: sales.removeAbandoned,
    owes: [sales.projectsTold],
  };
}
