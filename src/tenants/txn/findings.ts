/*
 * Shows the problems that the server returns for the worker on the days chosen in a calendar.
 * Choosing days asks the server through `found.ask`, while the text in `buscador` only narrows the
 * fetched answer as it is drawn.
 */
import { html } from 'lit-html';
import { inputDay } from '../../kit/data/dates';
import { asTexts } from '../../kit/data/text';
import { code, inputs } from '../../kit/entries/fields';
import { facts } from '../../kit/lists/answers';
import { fetched } from '../../kit/page/fetched';
import { page } from '../../kit/page/page';
import { calendar, chosenDays } from '../../kit/programme/calendar';
import { query } from '../../platform/servers';
import { store } from '../../platform/store';

/**
 * The order here is the order on the page; a value that a finding lacks is shown empty.
 */
const labels = {
  nombre_cliente: 'Cliente:',
  modulo: 'Módulo:',
  f_inicio: 'Desde:',
  explicacion: 'Explicación:',
  img_inicio: 'Foto:',
};

const found = fetched(
  async (page) => {
    // Slashes within a day keep it distinct from the dash between days: 2024-05-03 and 2024-05-04
    // become "2024/05/03 - 2024/05/04".
    const days = chosenDays(page).map((day) => inputDay(day).replaceAll('-', '/'));
    const question = { id_usuario: store.read('id_usuario'), rangoFecha: days.join(' - ') };
    return asTexts(await query('product', '/app/txn/getHallazgosTXN.php', question));
  },
  (findings, { values: { buscador = '' } }) => {
    if (!findings.length) return html`<p class="none">Sin hallazgos en esos días.</p>`;
    // The order is looked for anywhere inside `nombre_cliente`, with capitals as typed. An empty
    // search keeps every finding that has this field.
    const ofOrder = findings.filter(({ nombre_cliente }) => nombre_cliente?.includes(buscador.trim()));
    if (!ofOrder.length) return html`<p class="none">Orden de Servicio NO Encontrada</p>`;
    return ofOrder.map((finding) => facts(Object.entries(labels).map(([name, label]) => [label, finding[name] ?? ''])));
  },
);

/** The problems that the worker has reported on some days, whatever the report. */
export const hallazgoTXN = page(
  'Mis Hallazgos',
  calendar({ marked: () => [], turned: (page) => page.redraw(), chosen: found.ask, most: Number.POSITIVE_INFINITY }),
  inputs({ buscador: code('Orden de Servicio:') }),
  found,
);
