/*
 * Builds the page on which a technician records attended calls, other documents or tickets, and
 * photos of them. The choice `servicio` decides which form is open; its search fills in the known
 * data, and its saving stamps the closing time and empties the search. Photos are tied to a call
 * or document by its number alone. That is why the photo options and the removal rules of both
 * lists go through `photographable`, which brings the two tables under one `number`.
 */
import { date, dateTime, time, written } from '../../kit/data/dates';
import { hasRows, readRows, removeRows } from '../../kit/data/rows';
import type { Table } from '../../kit/data/table';
import {
  alike,
  choice,
  choiceFrom,
  code,
  entry,
  inputs,
  longText,
  noted,
  type Options,
  oneOf,
  save,
  shown,
  text,
  when,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { catalogued, search } from '../../kit/inputs/search';
import { list, losesPhoto } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { type OpenPage, type Operation, onlyIf, opening, page } from '../../kit/page/page';
import { tabs } from '../../kit/page/tabs';
import { db, type Transaction } from '../../platform/database';
import { customers } from './customers';
import { evidencias_quenmorsL, llamadas_servicio, ticket_documento } from './tables';

/*
 * What a technician attended: calls that the company has on record, and other documents or tickets; and the photos of each,
 * before and after.
 */

export const callLists = ['getLlamadas_quenmors', 'getLlamadas_desc_quenmors'] as const;
const listed = catalogued(...callLists, 'DocNum');

/** Empties a search once what was found by it is stored. */
const emptied =
  (id: string): Operation =>
  (page) => {
    page.enter(id, '');
    return page.reload();
  };

/**
 * These two words are also the values of the `servicio` options and the keys of `kinds` in
 * `showsBegun`; a new kind has to be added in all three places.
 */
const attended = (kind: 'llamada' | 'documento') => (page: OpenPage) => page.values.servicio === kind;

// A call

const CALL = 'autocomplete-dropdown-ajax';

/** What the company has on record of a call: its names there by the columns. */
const recorded = {
  DocNum: 'DocNum',
  id_llamada: 'callID',
  status_name: 'NameStatus',
  name_problem: 'NameProblem',
  createDate: 'createDate',
  customer: 'customer',
  custmrName: 'custmrName',
  status: 'status',
  problemTyp: 'problemTyp',
  nom_com: 'nomComercial',
};

/**
 * `recorded` drives both this entry and the `fills` of the search, so a column added there is
 * filled in and stored alike. The worker writes just the resolution and the comment.
 */
const call = entry(llamadas_servicio, {
  ...alike((_, column) => noted(column), recorded),
  resolution: longText('Resolución:', 'resolution'),
  comentario: longText('Comentario:', 'comentario'),
});
/**
 * A call passes with either `id_llamada` or `customer` filled in; it is refused when both are
 * empty, as then its record was not found.
 */
export const guardarLlamadaQuenmorsL = save(call, {
  requires: { DocNum: 'Selecciona una llamada de la lista', resolution: 'Escribe la resolución de la llamada' },
  // The list says DocNum alone. The server files a call, and its photos, by another number.
  refuses: ({ values: { id_llamada, customer } }) =>
    !id_llamada &&
    !customer && [CALL, 'Los datos de esta llamada no están en el teléfono. Sincronízalos desde el menú.'],
  sets: () => ({ closedate: date(), closetime: time() }),
  next: emptied(CALL),
});

const calls = [
  search(CALL, 'Número de llamada:', {
    ...listed,
    // The number serves as id and as name, so it is all that the worker searches by; everything
    // else about the call comes from its record.
    entries: async () => (await listed.entries()).map(({ DocNum }) => ({ id: DocNum as string, name: DocNum })),
    fills: recorded,
    proposes: { comentario: 'comentario' },
    // `filled` is changed in place. With "Listo" written and "Revisar" in `filled`, the latter is
    // emptied; when nothing is written or both are equal, it stays as it is.
    settles({ values }, filled) {
      // Who had the wrong call in hand goes on with what they have written.
      if (values.comentario && values.comentario !== filled.comentario) filled.comentario = '';
    },
    placeholder: 'Buscar llamada...',
  }),
  inputs(
    when(({ DocNum }) => Boolean(DocNum), {
      custmrName: shown('Cliente:'),
      name_problem: shown('Problema:'),
      status_name: shown('Estatus:'),
    }),
  ),
  call,
  button('Guardar llamada', guardarLlamadaQuenmorsL),
];

// A document or a ticket

const CUSTOMER = 'cliente_documento';
const services = ['Instalación', 'Mantenimiento', 'Reparación', 'Retiro', 'Capacitación', 'Otro'];

const ticket = entry(ticket_documento, {
  id_cliente: noted('id_cliente'),
  nombre_cliente: noted('nombre_cliente'),
  nombreComercial: text('Nombre comercial:', 'nombreComercial'),
  numero_documento: code('Número de documento o ticket:', 'numero_documento'),
  tipo_servicio: choice('Tipo de servicio:', 'tipo_servicio', services),
  descripcion: longText('Descripción:', 'descripcion'),
});
/**
 * The customer comes from the search and not from an input of this entry, so it is checked apart,
 * and the refusal points to the search by its id.
 */
export const guardarDocumentoQuenmorsL = save(ticket, {
  requires: ['numero_documento', 'tipo_servicio', 'descripcion'],
  refuses: ({ values }) => !values.nombre_cliente && [CUSTOMER, 'Selecciona un cliente de la lista'],
  sets: () => ({ fecha_cierre: date(), hora_cierre: time() }),
  next: emptied(CUSTOMER),
});

/**
 * Each entry of `customers` already has the `CardCode` and `CardName` that `fills` takes. So the
 * chosen entry can stand in for the record, whether the lookup fails or finds nothing. `record`
 * has to come after the spread to replace the stricter one.
 */
const tickets = [
  search(CUSTOMER, 'Cliente:', {
    ...customers,
    // Number and name will do.
    record: async (...chosen) => (await customers.record(...chosen).catch(() => undefined)) ?? chosen[0],
    fills: { id_cliente: 'CardCode', nombre_cliente: 'CardName' },
  }),
  ticket,
  button('Guardar documento', guardarDocumentoQuenmorsL),
];

/** Whoever comes back for something unsaved finds it, also when they went on with the other kind before they left. */
const showsBegun = opening((page) => {
  const kinds = { llamada: call, documento: ticket };
  const begun = Object.entries(kinds).flatMap(([kind, form]) => (page.isBegun(form) ? kind : []));
  // With only a document begun while `llamada` is chosen, the page switches to `documento`. With
  // both begun, the present choice stays, or the call is opened if there is none. With neither
  // begun, nothing changes.
  if (begun[0] && !begun.includes(page.values.servicio ?? '')) page.enter('servicio', begun[0]);
});

// The photos of each

/** What photos can be of: the calls and documents of the report, with their numbers. */
async function photographable(report: number, tx = db) {
  // `tx` is handed on so that a removal reads within its own transaction; without one, the
  // database itself is read.
  const calls = await readRows(llamadas_servicio, report, ['id_dato', 'id_llamada', 'DocNum', 'name_problem'], {}, tx);
  const tickets = await readRows(ticket_documento, report, ['id_dato', 'numero_documento', 'tipo_servicio'], {}, tx);
  return [
    ...calls.map((row) => ({
      of: llamadas_servicio,
      ...row,
      number: row.id_llamada || row.DocNum,
      about: row.name_problem,
    })),
    ...tickets.map((row) => ({ of: ticket_documento, ...row, number: row.numero_documento, about: row.tipo_servicio })),
  ];
}
/**
 * The number is the value and the rest is for reading, as in "1024 · Fuga". Two rows with the same
 * number therefore can't be told apart by the photos.
 */
const numbers = async ({ report }: OpenPage): Promise<Options> =>
  (await photographable(report)).map(({ number, about }) => [number ?? '', `${number} · ${about}`]);

/** Photos go with what they are of: the last call or document that has their number. */
function withPhotos(table: Table) {
  async function photos(report: number, key: number, tx = db) {
    const all = await photographable(report, tx);
    // The key alone is not enough, since a call and a document may have the same `id_dato`; the
    // table has to match as well.
    const number = all.find(({ of, id_dato }) => of === table && id_dato === key)?.number;
    // If a call and a document both have number 77, two rows match and the list of numbers is
    // empty, so removing one picks no photos. Once one is gone, the other is the single match and
    // its removal takes the photos along.
    return { no_llamada: all.filter((one) => one.number === number).length === 1 ? number : [] };
  }
  // Without photos a removal goes ahead at once; with photos, `losesPhoto` decides.
  return {
    removes: async (key: number, report: number) =>
      !(await hasRows(evidencias_quenmorsL, report, await photos(report, key))) || losesPhoto(),
    // This has to run while the row is still stored, because the number of its photos is read from
    // it.
    leaves: async (tx: Transaction, report: number, key: number) =>
      removeRows(tx, evidencias_quenmorsL, report, await photos(report, key, tx)),
  };
}

/**
 * `no_llamada` keeps the chosen number, the only link between a photo and its call or document.
 */
const evidence = entry(evidencias_quenmorsL, {
  no_llamada: choiceFrom('Llamada o documento:', 'no_llamada', numbers),
  imagenC: photo('Foto antes del servicio:', 'foto'),
  comentario_foto: text('Comentario de la foto:', 'comentario'),
});
export const guardarEvidenciaQuenmorsL2 = save(evidence, { requires: 'all', sets: () => ({ fecha: dateTime() }) });

/**
 * The form takes the photo before the service. The one after it is added from the list through
 * `later`; until then `fecha_foto_despues` is empty and the row reads "Sin evidencia".
 */
export const formQuenmorsL8ST = page(
  'Llamadas de servicio',
  tabs({
    Servicios: [
      showsBegun,
      inputs({
        servicio: oneOf('¿Qué atendiste?', undefined, {
          servicio_1: ['Llamada de servicio', 'llamada'],
          servicio_2: ['Documento o ticket', 'documento'],
        }),
      }),
      onlyIf(attended('llamada'), ...calls),
      onlyIf(attended('documento'), ...tickets),
      heading('Llamadas'),
      list(llamadas_servicio, {
        id: 'tabla_evidencias',
        newestFirst: true,
        texts: { Llamada: 'id_llamada', Cliente: 'custmrName', Cierre: 'closedate', Resolución: 'resolution' },
        ...withPhotos(llamadas_servicio),
      }),
      heading('Documentos y tickets'),
      list(ticket_documento, {
        id: 'tabla_evidencias_documentos',
        newestFirst: true,
        texts: {
          Número: 'numero_documento',
          'No. Cliente': 'id_cliente',
          Cliente: 'nombre_cliente',
          Servicio: 'tipo_servicio',
          Descripción: 'descripcion',
        },
        ...withPhotos(ticket_documento),
      }),
    ],
    Fotografías: [
      evidence,
      button('Guardar fotografía', guardarEvidenciaQuenmorsL2),
      list(evidencias_quenmorsL, {
        id: 'tabla_evidencias_fotos',
        newestFirst: true,
        photo: 'foto',
        later: { Después: ['foto_despues', 'fecha_foto_despues'] },
        texts: { Llamada: 'no_llamada', Comentario: 'comentario', Fecha: 'fecha', Después: 'fecha_foto_despues' },
        words: { fecha_foto_despues: (taken) => (taken ? `Después: ${written(taken)}` : 'Sin evidencia') },
      }),
    ],
  }),
);
