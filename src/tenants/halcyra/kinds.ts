import type { ReportType } from '../../kit/data/report';
import { addRow } from '../../kit/data/rows';
import { button, heading } from '../../kit/page/button';
import type { Operation } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { remembered, type Visit } from '../../kit/programme/programme';
import { type Begin, giveType, typeMenu } from '../../kit/report/start';
import { getJSON } from '../../platform/catalogues';
import { correctivo } from './correctivo';
import { familyOf } from './equipment';
import { flow } from './flow';
import { instalacion } from './instalacion';
import { preventivo } from './preventivo';
import { reposicion } from './reposicion';
import { datos_equipos_halcyra, datos_generales_halcyra, reposicion_halcyra, tickets_halcyra } from './tables';
import { ASSIGNED } from './tickets';

export const types = [reposicion, preventivo, correctivo, instalacion, flow];

/** A unit of a service order. */
interface Unit {
  os: string | number;
  id_cliente: string | number;
  modelo: string;
  contenedor: string;
  ubicacion?: string;
  unidades: string | number;
}

const order = [
  'orden_servicio',
  'foto_entrada',
  'razon_social',
  'ruc',
  'local',
  'direccion',
  'nombre_contacto',
  'telefono1',
  'telefono2',
  'email',
];

/** A report begins with its order, the order's units, and the ticket that the visit is to attend, as far as its kind has them. */
async function begin({ type, tables }: ReportType, visit: Visit): Promise<Begin> {
  const all = await getJSON<Unit[]>('equipos').catch(() => []);
  const units = all.filter(({ os }) => String(os) === visit.orden_servicio);
  return async (tx, report) => {
    const general = Object.fromEntries(order.map((column) => [column, visit[column] ?? '']));
    await addRow(tx, datos_generales_halcyra, report, { ...general, tipo_servicio: type });
    for (const { id_cliente, modelo, contenedor, ubicacion = '', unidades } of units) {
      const unit = { id_cliente: String(id_cliente), modelo, marca: contenedor, ubicacion };
      await addRow(tx, datos_equipos_halcyra, report, unit);
      const family = tables.includes(reposicion_halcyra) && familyOf(modelo);
      if (family) await addRow(tx, reposicion_halcyra, report, { [family.refill]: String(unidades) });
    }
    const { id_ticket, descripcion_ticket, criticidad, codigo_equipo } = visit;
    if (id_ticket && tables.includes(tickets_halcyra)) {
      const ticket = { id_ticket, descripcion_ticket, criticidad, codigo_equipo, estado: 0, seccion: ASSIGNED };
      await addRow(tx, tickets_halcyra, report, ticket);
    }
  };
}

const generate =
  (type: ReportType): Operation =>
  async ({ report }) => {
    // What is known of the visit stays: whoever comes back here chooses another kind for it.
    if (await giveType(report, type, await begin(type, remembered()))) await go(type.tour);
  };
export const generarReposicionHalcyra = generate(reposicion);
export const generarPreventivoHalcyra = generate(preventivo);
export const generarCorrectivoHalcyra = generate(correctivo);
export const generarInstalacionHalcyra = generate(instalacion);
export const fnGenerarFlow = generate(flow);

export const menuHalcyra = typeMenu(
  'Tipo de cédula',
  heading('¿Qué vas a realizar?'),
  button('Reposición', generarReposicionHalcyra),
  button('Preventivo', generarPreventivoHalcyra),
  button('Correctivo', generarCorrectivoHalcyra),
  button('Instalación', generarInstalacionHalcyra),
  button('Flow', fnGenerarFlow),
);
