/*
 * Connects the programme of visits to this tenant: it asks the server for the visits to a chosen
 * customer on a chosen day, and offers buttons for opening and closing the route. Each visit that
 * comes back carries the same invoice text, still unparsed; it is read when the worker confirms
 * the arrival.
 */
import { asTexts } from '../../kit/data/text';
import { button } from '../../kit/page/button';
import type { Chosen, Programme, Visit } from '../../kit/programme/programme';
import { answered, download } from '../../platform/servers';
import { store } from '../../platform/store';
import { cierrequenmors2, oficinaquenmors2 } from './day';
import { startFromProgramQuenmors2 } from './start';

/** The visits to a customer on a day; the server adds the customer's invoices behind them. */
async function details({ id_cliente, year_detalle, month_detalle, day_detalle }: Chosen): Promise<Visit[]> {
  const asking = new URLSearchParams({
    cliente: id_cliente,
    usuario: store.read('id_usuario'),
    id_empresa: store.read('id_empresa'),
    rol: store.read('rol'),
    mes: month_detalle,
    anio: year_detalle,
    dia: day_detalle,
    detalle: '3',
  });
  const reply = await (await download('main', `/ZRT2/app/DetallesRutas2dev.php?${asking}`)).text();
  // The reply is two texts joined by `._.`, visits first. Without that separator the invoices are
  // an empty text.
  const [visits, facturas = ''] = reply.split('._.');
  return asTexts(answered(visits!)).map((visit) => ({ ...visit, facturas }));
}

export const programme: Programme = {
  start: startFromProgramQuenmors2,
  details,
  blocks: [
    button('Arranque de ruta', oficinaquenmors2, 'secondary'),
    button('Cierre de la ruta', cierrequenmors2, 'secondary'),
  ],
};
