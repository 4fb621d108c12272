/*
 * Covers the machinery part of a report: tickets raised on machines, the corrections made, and the
 * tour that joins them with the availability check. The tickets form depends on the machines known
 * for the report's site, and without any it gives way to a notice. Pending tickets come from a
 * catalogue and are used twice, as a list below the form and as suggestions for a correction.
 * `machineTickets` is exported because another page puts its own search before the same inputs.
 */
import { mdiClipboardCheck, mdiTicket, mdiWrench } from '@mdi/js';
import { html } from 'lit-html';
import { date, dateTime } from '../../kit/data/dates';
import { workerName } from '../../kit/data/report';
import { decoded, escaped, textsIn } from '../../kit/data/text';
import {
  choice,
  code,
  day,
  longText,
  missingNames,
  naming,
  noted,
  number,
  oneOfTexts,
  suggested,
  text,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { search } from '../../kit/inputs/search';
import { factsOf } from '../../kit/lists/answers';
import { heading } from '../../kit/page/button';
import { fromLists } from '../../kit/page/from-lists';
import { type Block, onlyIf, page, viewing } from '../../kit/page/page';
import { entries } from '../../kit/report/part';
import { section, tour } from '../../kit/report/tour';
import { availability, checked, formPELMOE12 } from './availability';
import { machinesOf, ownMachines } from './machines';
import { type Ticket, told } from './machineTickets';
import { ofSite, site, siteOf } from './site';
import { correcciones, tickets } from './tables';

// Tickets

const pendingTickets = async () => ofSite(site(), await textsIn('tickets_maquinarias'));

/**
 * The pending tickets are all of one site, so the label Sitio is taken out and the remaining ones
 * are kept in their order.
 */
const { Sitio, ...toldOfOwn } = told;
const pending: Block<Ticket[]> = {
  load: pendingTickets,
  // The site is asked for again here because the loaded tickets can't name it when there are none.
  draw: (_, tickets) =>
    tickets.length
      ? tickets.map((ticket) => factsOf(ticket, toldOfOwn))
      : html`<p class="none">El sitio ${site()} no tiene tickets pendientes</p>`,
};

/** The machine of the lists that was chosen: a name that was only typed is none. */
export const CHOSEN = 'maquinaElegida';

/**
 * Two inputs point at the column nombre_maquina. CHOSEN is readonly and is there for the
 * requirement below, which makes the worker pick from the list; the name that gets stored comes
 * from the other one. Only CHOSEN has a message of its own; for the rest `missingNames` words it.
 */
export const machineTickets = entries(
  tickets,
  {
    nombre_maquina: naming(noted('nombre_maquina')),
    [CHOSEN]: { ...noted('nombre_maquina'), readonly: true },
    no_serie: code('Serie:', 'no_serie'),
    tipo_ticket: oneOfTexts('Tipo de ticket:', 'tipo_ticket', ['Correctivo', 'Preventivo', 'Garantía']),
    folio: code('Folio:', 'folio'),
    comentarios: longText('Comentarios:', 'comentarios'),
    imagenC: photo('Fotografía:', 'foto_ticket'),
  },
  {
    id: 'tabla_registros',
    photo: 'foto_ticket',
    texts: {
      Máquina: 'nombre_maquina',
      Serie: 'no_serie',
      Tipo: 'tipo_ticket',
      Folio: 'folio',
      Comentarios: 'comentarios',
      Ticket: 'id_tickets',
      Usuario: 'nombre_usuario',
      Fecha: 'fecha_registro',
    },
    words: { nombre_maquina: decoded, no_serie: decoded },
  },
  {
    requires: {
      [CHOSEN]: 'Selecciona una máquina',
      tipo_ticket: undefined,
      comentarios: undefined,
      imagenC: undefined,
    },
    missing: missingNames,
    // Name and serial number are escaped here and decoded by `words` in the list, so the two must
    // change together. The user's name and the time are those of the moment of saving.
    sets: ({ values }) => ({
      nombre_usuario: workerName(),
      nombre_maquina: escaped(values.nombre_maquina),
      no_serie: escaped(values.no_serie),
      fecha_registro: dateTime(),
    }),
  },
);
export const guardarTicketMaquinaria = machineTickets.save;

/**
 * Names the page value that holds how many machines the site has.
 */
const MACHINES = 'maquinas';
/**
 * The loaded value is the site's name itself, which `draw` receives as its second argument.
 */
const noMachines: Block<string> = {
  load: ({ report }) => siteOf(report),
  draw: (_, site) => html`<p class="none">El sitio ${site} no cuenta con maquinaria</p>`,
};
/**
 * The number of machines is put among the page's values first, because both conditions after it
 * read it, as text. With two machines it is '2' and the search and inputs appear; with none it is
 * '0' and only the notice does. The tickets already entered stand outside this, so they are listed
 * in either case.
 */
export const formPELMOE3 = page(
  'Tickets de maquinaria',
  fromLists(
    viewing(async (page) => page.show(MACHINES, (await machinesOf(page.report)).length)),
    onlyIf(({ values }) => values[MACHINES] === '0', noMachines),
    onlyIf(
      ({ values }) => values[MACHINES] !== '0',
      search('nombre_maquina', 'Máquina:', {
        whole: () => true,
        // The composed name tells machines of the same kind apart: nombre Pulidora, no_serie A12
        // and modelo X5 give 'Pulidora - A12 - X5'. It goes into CHOSEN, while nombre_maquina
        // receives the plain name.
        entries: async ({ report }) =>
          (await machinesOf(report)).map((machine) => ({
            ...machine,
            name: [machine.nombre, machine.no_serie, machine.modelo].join(' - '),
          })),
        fills: { nombre_maquina: 'nombre', [CHOSEN]: 'name' },
        proposes: { no_serie: 'no_serie' },
        placeholder: 'Seleccionar Maquina...',
      }),
      ...machineTickets.asked,
    ),
  ),
  ...machineTickets.listed,
  heading('Tickets pendientes'),
  fromLists(pending),
);

// What was done about them

const corrections = entries(
  correcciones,
  {
    id_ticket: suggested('Ticket:', 'id_ticket', async () => (await pendingTickets()).map(({ folio = '' }) => folio)),
    accion: longText('Acción realizada:', 'accion'),
    estatus: choice('Estatus:', 'estatus', ['Reparada', 'En reparación', 'Sin reparación']),
    fecha: day('Fecha:', 'fecha'),
    folio_mmto: code('Folio de mantenimiento:', 'folio_mmto'),
    nombre_entrega: text('Nombre de quien entrega:', 'nombre_entrega'),
    consumibles: text('Consumibles utilizados:', 'consumibles'),
    costo_reparacion: number('Costo de la reparación:', 'costo_reparacion'),
    recomendaciones: longText('Recomendaciones:', 'recomendaciones'),
  },
  {
    id: 'tabla_registros',
    texts: {
      Ticket: 'id_ticket',
      Acción: 'accion',
      Estatus: 'estatus',
      Fecha: 'fecha',
      'Folio de mantenimiento': 'folio_mmto',
      Entrega: 'nombre_entrega',
      Consumibles: 'consumibles',
      Costo: 'costo_reparacion',
      Recomendaciones: 'recomendaciones',
    },
    words: { id_ticket: decoded, estatus: decoded },
  },
  {
    requires: ['id_ticket', 'accion', 'estatus', 'fecha'],
    missing: missingNames,
    // The suggestions for id_ticket are the folios of the pending tickets, so a folio is what
    // usually ends up in that column. Both texts are decoded again for the list.
    sets: ({ values }) => ({ id_ticket: escaped(values.id_ticket), estatus: escaped(values.estatus) }),
  },
);
export const guardarCorreccion = corrections.save;
/**
 * The date is filled with today when the page is viewed, which already meets its requirement.
 */
export const formPELMOE4 = page(
  'Correcciones',
  viewing((page) => page.show('fecha', date())),
  ...corrections.blocks,
);

/**
 * Each section carries its own check of whether it is done: `checked` for availability, and the
 * `done` of the entries for the other two.
 */
export const recorridoPELMOE1 = page(
  'Maquinaria',
  fromLists(availability(ownMachines)),
  tour({
    img8: section('Disponibilidad', formPELMOE12, mdiClipboardCheck, checked),
    img9: section('Tickets', formPELMOE3, mdiTicket, machineTickets.done),
    img10: section('Correcciones', formPELMOE4, mdiWrench, corrections.done),
  }),
);
