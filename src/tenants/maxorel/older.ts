import { mdiCogs } from '@mdi/js';
import { album } from '../../kit/album';
import { button } from '../../kit/button';
import { lacksRows } from '../../kit/checks';
import { fields, fieldsWhere, longText, oneOf, save, savedEach } from '../../kit/fields';
import { type Page, page } from '../../kit/page';
import { go } from '../../kit/router';
import type { Row, Table } from '../../kit/table';
import { every, everyRow, exists, nextSection, section } from '../../kit/tour';
import { records, recordsWithout, type Upload } from '../../kit/upload';
import { cierreMaxorel1 } from './closing';
import { yamevoyserv2 } from './exit';
import type { Found } from './found';
import { datosGeneralesPreventivoQvx } from './general';
import { oneMachine } from './one-machine';
import { answers } from './pending-slips';
import { canteenMachine } from './preventive/canteen';
import { inHand } from './preventive/machine-slip';
import { machinesPage, phased, single } from './preventive/machines';
import { visitToSeveral } from './preventive/several';
import { supermarketMachine } from './preventive/supermarket';
import { preventivo } from './preventive/type';
import { REPROGRAMMED } from './reprogram';
import { installed, installedParts, partsLacks } from './slip';
import { datos_eq, diagnostico_maxorelQVX, fotos_diagnostico, visita_maxorel } from './tables';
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
export const guardarDiagnosticoQVX = save(diagnosed, {
  requires: {
    pregunta1: 'Para avanzar necesitas contestar la pregunta',
    cometario_cliente: 'Todos los campos son requeridos',
  },
  next: nextSection,
});

/** The diagnosis of a form, whose photos `tipo` keeps apart from others. */
function diagnosis(tipo: string): Found {
  const of = { tipo };
  const photos = album(fotos_diagnostico, {
    id: 'tabla_diagnostico',
    label: 'Fotos del diagnóstico:',
    photo: 'foto',
    taken: 'fecha',
    of,
  });
  return {
    page: page('Diagnóstico', photos, diagnosed, button('Guardar', guardarDiagnosticoQVX)),
    done: every(exists(diagnostico_maxorelQVX), exists(fotos_diagnostico, of)),
    lacks: [
      lacksRows(fotos_diagnostico, "Por favor tome una fotografía en el módulo 'Diagnóstico'", of),
      lacksRows(diagnostico_maxorelQVX, "Por favor llena los campos en el módulo 'Diagnóstico'"),
    ],
  };
}

// The tours

/** Whoever only helped leaves without closing the visit: the customer signs for the one who leads. */
const withHelp = (tour: Page): Page => ({
  ...tour,
  blocks: [...tour.blocks, button('Salir como técnico de apoyo', () => go(yamevoyserv2), 'secondary')],
});

function toOne(kind: 'Caliente' | 'Frio' | 'Rational') {
  const found = diagnosis(kind);
  const tours = oneMachine({
    general: datosGeneralesPreventivoQvx,
    found: { machine: found, oven: found },
    lacks: partsLacks,
  });
  return { found: found.page, tour: withHelp(tours[kind]) };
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

export const refaccionesEquipo = page(
  'Refacciones',
  savedEach(fieldsWhere(datos_eq, inHand, installed)),
  installedParts,
  button('Continuar', nextSection),
);
const parts = {
  refacciones: section('Refacciones', refaccionesEquipo, mdiCogs, everyRow(datos_eq, ['refacciones'], inHand)),
};

const inSupermarket = diagnosis('QVX');
export const diagnosticoQVX = inSupermarket.page;
export const formServ34 = supermarketMachine(parts);
export const formServ33 = machinesPage({ kinds: single, once: false, tour: formServ34 });
export const recorridoServ6 = withHelp(visitToSeveral('QVX', formServ33, inSupermarket, cierreMaxorel1));

const inCanteen = diagnosis('Comedor Industrial');
export const diagnosticoQVX1 = inCanteen.page;
export const recorridoServ10 = canteenMachine(parts);
const { 1: cooling, 2: heating } = phased;
export const formServ36 = machinesPage({ kinds: { 1: cooling!, 2: heating! }, once: false, tour: recorridoServ10 });
export const menuServPMPGLMC = withHelp(
  visitToSeveral('PMP comedor industrial', formServ36, inCanteen, cierreMaxorel1),
);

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

/** The general data, once more by themselves, and the technician's part: who has no signature of the customer only helped. */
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
  tecnico: visit.firma_cliente || visit.estatus_ced === REPROGRAMMED ? 'Lider' : 'Apoyo',
  estatus_ced: visit.estatus_ced,
}));

const form = (type: string, tour: Page, ...tables: Table[]) =>
  sending(
    visitType({ type, title: preventivo.title, tours: {}, menu: tour, tables: [diagnostico_maxorelQVX, ...tables] }),
    { datos_generales_serv: general },
  );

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

/** They know hot machines as 1 and cold ones as 2, and whether one needs a slip by the word. */
const machines = records(datos_eq, (row, Valor) => ({
  Valor,
  ...row,
  fase: 3 - row.fase!,
  papeleta: Object.keys(answers).find((word) => String(answers[word]) === row.papeleta) ?? null,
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
