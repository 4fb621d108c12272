/*
 * Sets up an inventory count: the company and warehouse first, then the counting page, then the
 * exit. The choice of warehouse governs the rest, since the products to count follow from it. The
 * counting section opens only once that choice is complete, and changing it later removes what was
 * counted, after a question. The counting itself is done by template2, which this code only opens
 * and whose drafts it clears.
 */
import { mdiAccount, mdiBarcodeScan, mdiExitRun } from '@mdi/js';
import { cedulas_general } from '../../kit/data/report';
import { removeRows } from '../../kit/data/rows';
import { master, records, recordsWithout } from '../../kit/data/upload';
import { choice, fields, save, shown, text } from '../../kit/entries/fields';
import { arrivalPosition } from '../../kit/inputs/place';
import { button } from '../../kit/page/button';
import { askToLose } from '../../kit/page/dialogs';
import { forgetDrafts } from '../../kit/page/drafts';
import { type Operation, page } from '../../kit/page/page';
import { addressOf, go } from '../../kit/page/router';
import { lacksSection, marking, whenComplete } from '../../kit/report/checks';
import { clockAs, close } from '../../kit/report/closing';
import { complete, exists, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { template2 } from './counted';
import { conteo, inventario } from './tables';

/**
 * Company and warehouse are stored as the codes 1 and 2; the names are only for display.
 */
const counted = fields(inventario, {
  nombre_comp: text('Pareja de conteo:', 'pareja_almacen'),
  empresa: choice('Empresa:', 'empresa', { 1: 'Empresa 1', 2: 'Empresa 2' }),
  almacen: choice('Almacén:', 'almacen', { 1: 'Merma', 2: 'Producto terminado' }),
});

const GOES = 'Ya contaste productos de otro almacén. Si lo cambias, se eliminan.';
/** What was counted belongs to its warehouse: it never travels under another one. */
export const guardarDatosQuenmors2: Operation = (page) => {
  // Taken once, before the save begins, so that the question and the removal below rest on the
  // same answer. A change of the counting pair alone does not count as another warehouse.
  const isOther = page.isChanged('empresa') || page.isChanged('almacen');
  return save(counted, {
    requires: 'all',
    missing: 'Debes de llenar todos los campos',
    // Goes from cheap to costly: an unchanged choice passes at once, a changed one passes if
    // nothing has been counted, and only otherwise is the worker asked. A refusal there stops the
    // save.
    confirms: async ({ report }) => !isOther || !(await exists(conteo)(report)) || askToLose(GOES, 'Aviso', 'Cambiar'),
    // Works in the transaction of the save, so the new warehouse and the removal of the old count
    // stand or fall together.
    async also(tx, report) {
      if (!isOther) return;
      await removeRows(tx, conteo, report);
      // What was typed on the counting page belongs to the removed rows and would otherwise
      // outlive them.
      await forgetDrafts(tx, report, { pagina: addressOf(template2) });
    },
  })(page);
};
export const datosgeneralesQuenmors2 = page(
  'Datos generales',
  fields(cedulas_general, { fecha: shown('Fecha:', 'fecha_entrada') }),
  counted,
  button('Guardar', guardarDatosQuenmors2),
);

export const terminarConteoQuenmors = close([]);
export const cierreQuenmors2 = page(
  'Ya me voy',
  clockAs('Fecha:'),
  arrivalPosition,
  button('Finalizar', terminarConteoQuenmors),
);

/** Which products there are to count follows from the company and the warehouse. */
const lacksWarehouse = marking(
  Object.keys(counted.inputs),
  lacksSection(complete(counted), 'Elige primero la empresa y el almacén.'),
);
/**
 * The tour gets this operation in place of the page, so the check on company and warehouse comes
 * before template2 opens. When something is lacking, the inputs named in lacksWarehouse are the
 * ones to mark.
 */
const count = whenComplete([[datosgeneralesQuenmors2, lacksWarehouse]], () => go(template2));

export const recorridoQuenmors2 = page(
  'Conteo de inventario',
  tour({
    img1: section('Datos generales', datosgeneralesQuenmors2, mdiAccount, complete(counted)),
    img2: section('Conteo', count, mdiBarcodeScan, exists(conteo)),
    img3: section('Finalizar conteo', cierreQuenmors2, mdiExitRun),
  }),
);

export const conteoInventario: ReportType = {
  type: 'conteo',
  title: 'Conteos de inventario',
  tables: [inventario, conteo],
  tour: recorridoQuenmors2,
  deletionErrors: { inventario: 'Error al eliminar baja de producto ', conteo: 'Error al eliminar baja de producto ' },
  upload: {
    path: '/ZRT2/app/guardarConteoQuenmors.php',
    parameters: {
      datosCedulaGeneral: master,
      inventario: records(inventario),
      conteo: recordsWithout(conteo, 'id_conteo', 'id_cedula'),
    },
  },
};
