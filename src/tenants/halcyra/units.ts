import { html, nothing } from 'lit-html';
import { addRow, hasRows, removeRows } from '../../kit/data/rows';
import { comparable, textsIn } from '../../kit/data/text';
import { reason } from '../../kit/page/dialogs';
import { takesLists } from '../../kit/page/from-lists';
import { type Block, type Page, page } from '../../kit/page/page';
import { beginLater, visitOf } from '../../kit/report/start';
import { type Section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import type { Transaction } from '../../platform/database';
import { familyOf } from './equipment';
import { datos_equipos_halcyra, equipos_por_llegar, reposicion_halcyra } from './tables';

/** A unit of a service order. */
export type Unit = Partial<Record<'os' | 'id_cliente' | 'modelo' | 'contenedor' | 'ubicacion' | 'unidades', string>>;
/** The units of a report's order. */
export async function listedUnits(report: number) {
  const { orden_servicio } = await visitOf(report);
  const order = comparable(orden_servicio ?? '');
  return (await textsIn<keyof Unit>('equipos')).filter(({ os = '' }) => comparable(os) === order);
}

/** Stores the units of a report's order. Where there are none, the list with them may still be on its way. */
export async function storeUnits(tx: Transaction, report: number, { tables }: ReportType, units: Unit[]) {
  if (!units.length) return addRow(tx, equipos_por_llegar, report, {});
  for (const { id_cliente, modelo = '', contenedor, ubicacion = '', unidades = '' } of units) {
    const unit = { id_cliente, modelo, marca: contenedor, ubicacion };
    await addRow(tx, datos_equipos_halcyra, report, unit);
    const family = tables.includes(reposicion_halcyra) && familyOf(modelo);
    if (family) await addRow(tx, reposicion_halcyra, report, { [family.refill]: unidades });
  }
}

/** The report began before its order was in the list. */
async function storeLateUnits(report: number) {
  if (!(await hasRows(equipos_por_llegar, report))) return;
  const units = await listedUnits(report);
  if (!units.length) throw new Error('la lista del teléfono no tiene ninguno');
  await beginLater(report, async (tx, type) => {
    // Lists arrive one after the other, and each has the tour read anew.
    if (!(await hasRows(equipos_por_llegar, report, {}, tx))) return;
    await removeRows(tx, equipos_por_llegar, report);
    await storeUnits(tx, report, type, units);
  });
}

/** The tour of a report, which gets its order's units as soon as the phone has their list, and says what is missing until then. */
export function orderTour(title: string, sections: Record<string, Section>): Page {
  const all = tour(sections);
  const whole: Block<string | undefined> = {
    blocks: [all],
    open: takesLists,
    async load(page) {
      const lacking = await storeLateUnits(page.report).then(() => undefined, reason);
      await page.load(all);
      return lacking;
    },
    draw: (page, lacking) => [
      lacking ? html`<p class="none">Equipos de la orden: ${lacking}</p>` : nothing,
      page.draw(all),
    ],
  };
  return page(title, whole);
}
