import { mdiCogs, mdiFileDocumentEdit, mdiHandshakeOutline, mdiIdentifier, mdiStethoscope } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import type { InHand } from '../../kit/data/rows';
import type { Row, Table } from '../../kit/data/table';
import { records, recordsWithout, type Upload } from '../../kit/data/upload';
import { atOnce, entry, fields, longText, oneOf, save, savedOrUpdated, shown } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { signaturePlaceSummed } from '../../kit/inputs/summed-place';
import { list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { type Operation, type Page, page } from '../../kit/page/page';
import { go } from '../../kit/page/router';
import { type Lack, lacksRows, whenComplete } from '../../kit/report/checks';
import { every, everyRow, exists, nextSection, section } from '../../kit/report/tour';
import { cierreMaxorel1, closing, repaired } from './closing';
import { repairAnew } from './corrective';
import { answerCodes, inHand, ofMachine, states } from './counted';
import { entregaEquipoCaliente, entregaEquipoFrio } from './delivery';
import { yamevoyserv2 } from './exit';
import type { Found } from './found';
import { ofOne, ofSeveral } from './general';
import { oneMachine } from './one-machine';
import { installed, installedParts } from './parts';
import { lacksPhoto, photographs } from './photos';
import { dataDone, machineData } from './preventive/canteen';
import { photos } from './preventive/closing';
import { AFTER } from './preventive/general-report';
import { type Kinds, machinesPage, machineTour, phased, single, type Words } from './preventive/machines';
import { visitToSeveral } from './preventive/several';
import { supermarketMachine } from './preventive/supermarket';
import { preventivo } from './preventive/type';
import { isReprogrammed } from './reprogram';
import { neededInSlip, orderLacks } from './slips/lines';
import { formServ19, machineSlip, machineSlipDone, orderLacksOfOne, remarksOfSlip, travel } from './slips/section';
import { datos_eq, diagnostico_maxorelQVX, fotos_check, fotos_diagnostico, visita_maxorel } from './tables';
import { type VisitType, visitType } from './visit-type';

/*
 * The older preventive forms. They are filled as the newer ones, but for the diagnosis, which is put into words, and the parts
 * that are installed in each machine. The servers know them by names of their own.
 */

// The diagnosis

const diagnosed = fields(diagnostico_maxorelQVX, {
  pregunta1: oneOf('¿El equipo funciona?', 'pregunta', { 'pregunta1-1': ['Sí', 1], 'pregunta1-2': ['No', 2] }),
  cometario_cliente: longText('Comentario:', 'comentario'),
});
const saveDiagnosis = save(diagnosed, {
  says: savedOrUpdated(diagnostico_maxorelQVX),
  requires: {
    pregunta1: 'Para avanzar necesitas contestar la pregunta',
    cometario_cliente: 'Todos los campos son requeridos',
  },
});

/** The diagnosis of a form, whose photos `tipo` keeps apart from others. */
function diagnosis(tipo: string): Found {
  const of = { tipo };
  const photos = photographs(tipo, 'Fotos del diagnóstico:');
  return {
    page: page('Diagnóstico', photos, diagnosed, button('Guardar', saveDiagnosis)),
    done: every(exists(diagnostico_maxorelQVX), exists(fotos_diagnostico, of)),
    lacks: [
      lacksPhoto("Por favor tome una fotografía en el módulo 'Diagnóstico'", of),
      lacksRows(diagnostico_maxorelQVX, "Por favor llena los campos en el módulo 'Diagnóstico'"),
    ],
  };
}

// The tours

/**
 * Whoever only helped leaves without closing the visit: the customer signs for the one who leads. `slips` opens where a part can be
 * completed that is to be ordered; nobody asks for that where the visit was reprogrammed.
 */
const withHelp = (tour: Page, slips: Page, ...lacks: Lack[]): Page => {
  const exit = () => go(yamevoyserv2);
  const complete = whenComplete([[slips, ...lacks]], exit);
  const leave: Operation = (page) => (isReprogrammed(page) ? exit() : complete(page));
  return { ...tour, blocks: [...tour.blocks, button('Salir como técnico de apoyo', leave, 'secondary')] };
};

function toOne(kind: 'Caliente' | 'Frio' | 'Rational') {
  const found = diagnosis(kind);
  const tours = oneMachine({
    general: ofOne,
    found: { machine: found, oven: found },
    asksParts: true,
    closing: cierreMaxorel1,
    anew: repairAnew,
  });
  return { found: found.page, tour: withHelp(tours[kind], formServ19, ...orderLacksOfOne) };
}
const hot = toOne('Caliente');
const cold = toOne('Frio');
const combi = toOne('Rational');
export const diagnosticoCaliente = hot.found;
export const recorridoServ8 = hot.tour;
export const diagnosticoFrio = cold.found;
export const recorridoServ7 = cold.tour;
export const diagnosticoRational = combi.found;
export const recorridoServ9 = combi.tour;

function toSeveral(title: string, tipo: string, machines: Page) {
  const found = diagnosis(tipo);
  const work = repaired(photos('Diagnóstico', tipo, 'diagnostico'), photos('Después del servicio', AFTER));
  const end = closing(work, { place: signaturePlaceSummed });
  const { tour, report } = visitToSeveral({
    title,
    general: ofSeveral,
    found,
    machines,
    closing: end,
    older: true,
    anew: repairAnew,
  });
  return { found: found.page, tour: withHelp(tour, machines, orderLacks), report, end };
}

/** Their lists speak of machines, not of checklists. */
const words: Words = {
  unchosen: 'Debes seleccionar equipo',
  removes: ['Estas apunto de eliminar todos los datos del equipo, ¿Estas seguro continuar con la acción?'],
};

const wereInstalled = fields(datos_eq, installed, inHand);
export const refaccionesEquipo = page(
  'Refacciones',
  atOnce(wereInstalled),
  installedParts,
  button('Continuar', save(wereInstalled, { says: '', next: nextSection })),
);
const parts = {
  refacciones: section('Refacciones', refaccionesEquipo, mdiCogs, everyRow(datos_eq, ['refacciones'], inHand)),
};

// A supermarket's

export const formServ34 = supermarketMachine(parts);
export const formServ33 = machinesPage({ kinds: single, words, tour: formServ34 });
const supermarket = toSeveral('QVX', 'QVX', formServ33);
export const diagnosticoQVX = supermarket.found;
export const recorridoServ6 = supermarket.tour;
export const reporteGeneralQVX = supermarket.report;
export const cierreMaxorel4 = supermarket.end;

// A canteen's

export const datosgeneralesServEquipo = machineData(
  { missing: 'Faltan datos del equipo por llenar', says: 'Se guardo los datos correctamente' },
  fields(cedulas_general, { fecha_entrada: shown('Hora de llegada:', 'fecha_entrada') }),
);

/** Each machine has a diagnosis of its own: a photo, whether it works, and a comment. */
const ownPhotos = (hand: InHand) => ({ ...ofMachine(hand), fase: 'diagnosticoPMP' });
const diagnosisOfMachine = entry(fotos_check, {
  imagenC: photo('Foto del equipo:', 'foto'),
  viaticos: oneOf('¿El equipo funciona?', 'pregunta', { 'viaticos-1': ['Sí', 1], 'viaticos-2': ['No', 0] }),
  comentario_cliente: longText('Comentario:', 'observaciones'),
});
export const diagnosticoEquipo = page(
  'Diagnóstico del equipo',
  diagnosisOfMachine,
  button(
    'Guardar',
    save(diagnosisOfMachine, {
      requires: 'all',
      missing: 'Todos los campos son requeridos',
      sets: (page) => ({ ...ownPhotos(page), fecha_foto: dateTime() }),
    }),
  ),
  list(fotos_check, {
    id: 'tabla_diagnostico',
    where: ownPhotos,
    photo: 'foto',
    texts: { 'El equipo funciona': 'pregunta', Comentario: 'observaciones', Fecha: 'fecha_foto' },
    words: { pregunta: (code) => (code === '1' ? 'Sí' : 'No') },
  }),
);

/** The hours are asked once, for the whole visit. */
export const formServ38 = machineSlip({ needed: neededInSlip, viaticos: travel, rest: remarksOfSlip });

/** Its servers know hot machines as 1 and cold ones as 2. */
const HOT = 1;
const kinds: Kinds = { [HOT]: { ...phased[2]!, mark: '♨Caliente' }, 2: { ...phased[1]!, mark: '❅Frio' } };
export const recorridoServ10 = machineTour(
  kinds,
  {
    datos: section('Datos del equipo', datosgeneralesServEquipo, mdiIdentifier, dataDone),
    diagnostico: section(diagnosticoEquipo.title, diagnosticoEquipo, mdiStethoscope, exists(fotos_check, ownPhotos)),
  },
  (kind) => ({
    entrega: section(
      'Entrega de servicio',
      kind === HOT ? entregaEquipoCaliente : entregaEquipoFrio,
      mdiHandshakeOutline,
      everyRow(datos_eq, ['comentarios_entrega'], inHand),
    ),
    ...parts,
    papeleta: section('Papeleta', formServ38, mdiFileDocumentEdit, machineSlipDone),
  }),
);
export const formServ36 = machinesPage({ kinds, named: true, words, tour: recorridoServ10, chooser: 'equipoPMP' });
const inCanteen = toSeveral('PMP comedor industrial', 'Comedor Industrial', formServ36);
export const diagnosticoQVX1 = inCanteen.found;
export const menuServPMPGLMC = inCanteen.tour;
export const formServ35 = inCanteen.report;
export const cierreMaxorel5 = inCanteen.end;

// The types

/** A form whose servers take some records in a way of their own. */
const sending = ({ upload, ...type }: VisitType, parameters: Upload['parameters']): VisitType => ({
  ...type,
  upload: { ...upload!, parameters: { ...upload!.parameters, ...parameters } },
});

/** Where a visit led, and to which machine. */
const place = (visit: Row<typeof visita_maxorel>) => ({
  direccion: visit.direccion,
  ciudad: visit.ciudad,
  telefono: visit.telefono,
  correo: visit.correo,
  equipo: visit.equipo,
  marca: visit.marca,
  modelo: visit.modelo,
  serie: visit.serie,
  ml: visit.ml,
});

/** Whoever has neither the customer's signature nor, where the visit was reprogrammed, its hours only helped. */
const led = ({ firma_cliente, estatus_ced, H_totales }: Row<typeof visita_maxorel>) =>
  Boolean(firma_cliente || (estatus_ced === states.reprogrammed && H_totales));

/** The general data, once more by themselves, and the technician's part. */
const general = records(visita_maxorel, (visit, Valor) => ({
  Valor,
  no_orden: visit.no_orden,
  fecha: visit.fecha,
  foto_llegada: visit.foto_llegada,
  tipo_servicio: visit.tipo_servicio,
  cliente: visit.cliente,
  sucursal_cliente: visit.sucursal_cliente,
  id_cliente: visit.id_cliente,
  ...place(visit),
  tecnico: led(visit) ? 'Lider' : 'Apoyo',
  estatus_ced: visit.estatus_ced,
}));

const form = (type: string, tour: Page, ...tables: Table[]) => {
  const visit = visitType({
    type,
    title: preventivo.title,
    tours: {},
    menu: tour,
    tables: [diagnostico_maxorelQVX, ...tables],
  });
  // They share a list of open reports.
  return sending({ ...visit, namedBy: [...visit.namedBy!, 'tipo_servicio'] }, { datos_generales_serv: general });
};

// A canteen's

/** Its servers take the visit in an order of their own, and how it was found once more in place of a photo. */
const visits = records(visita_maxorel, (visit, Valor) => ({
  Valor,
  no_orden: visit.no_orden,
  fecha: visit.fecha,
  foto_llegada: visit.foto_llegada,
  tipo_servicio: visit.tipo_servicio,
  id_cliente: visit.id_cliente,
  cliente: visit.cliente,
  nombre_comercial: visit.nombre_comercial,
  sucursal_cliente: visit.sucursal_cliente,
  ...place(visit),
  voltaje: visit.voltaje,
  amp: visit.amp,
  wc: visit.wc,
  tierra_fisica: visit.tierra_fisica,
  falla_reportada: visit.falla_reportada,
  como_encontro: visit.como_encontro,
  foto_diagnostico: visit.como_encontro,
  comentarios_entrega: visit.comentarios_entrega,
  diagnotico_corecto: visit.diagnotico_corecto,
  trabajo_realizado: visit.trabajo_realizado,
  como_entrego: visit.como_entrego,
  papeleta: visit.papeleta,
  refacciones: visit.refacciones,
  viaticos: visit.viaticos,
  H_viaje: visit.H_viaje,
  H_espera: visit.H_espera,
  H_trabajo: visit.H_trabajo,
  H_totales: visit.H_totales,
  firma_cliente: visit.firma_cliente,
  foto_sello: visit.foto_sello,
  foto_salida: visit.foto_salida,
  firma_tecnico: visit.firma_tecnico,
  fecha_cliente: visit.fecha_cliente,
}));

/** They know by the word whether a machine needs a slip. */
const machines = records(datos_eq, (row, Valor) => ({
  Valor,
  ...row,
  papeleta: Object.keys(answerCodes).find((word) => String(answerCodes[word]) === row.papeleta) ?? null,
}));

const canteen = sending(form('PMP', menuServPMPGLMC, datos_eq), {
  visita_maxorel: visits,
  diagnostico_maxorelQVX: recordsWithout(diagnostico_maxorelQVX, 'id_cedula'),
  datos_eq: machines,
});

export const forms = {
  'PMP refrigeración': form('PMP_Frio', recorridoServ7),
  'PMP cocción': form('PMP_Caliente', recorridoServ8),
  'PMP horno combinado': form('PMP_Rational', recorridoServ9),
  'PMP comedor industrial': canteen,
  'Supermercado QVX': form('QVX', recorridoServ6, datos_eq),
};
