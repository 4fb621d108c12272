/*
 * Builds the pages, saves and tour of a service visit. A block of inputs is bound to its table
 * once and then shared: the page draws it, the save stores it, and posted describes it to the
 * server through a map of names. Forklift data goes to datos_servicio_txn, the other answers to
 * servicioTXN and the photos to evidencia_servicio_txn. The order of the constants matters, since
 * a Posted must exist before the save that takes its tell, and report comes last because it
 * gathers the sections.
 */
import { mdiCamera, mdiCameraFlip, mdiForklift, mdiTag, mdiWrenchClock } from '@mdi/js';
import { evidencia_servicio_txn, servicioTXN } from '../../families/service/tables';
import { choice, fields, longText, oneOf, save, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { complete, exists, section } from '../../kit/report/tour';
import { report } from './report';
import { posted } from './sections';
import { service } from './server';
import { datos_servicio_txn } from './tables';
import { assets, conclusion, forklift, make, photos, postedPhotos, registered, visited } from './visit';

/**
 * The inputs that a sale also uses, plus the hour meter. A service has one forklift, held in the
 * report's own row, so this takes fields where a sale takes entry.
 */
const equipment = fields(datos_servicio_txn, { ...forklift, odometro: text('Horómetro:', 'odometro') });
/**
 * On the left stands the server's name, on the right the id of an input in the block. An id that
 * the block lacks would break views.ts, which looks up each label by it while loading.
 */
export const datosDelEquipo = posted(service, 'datosDelEquipo', 'Datos del Equipo', [equipment], {
  marca: 'marca',
  tipoMotor: 'tipoMotor',
  marcaMotor: 'marcaMotor',
  modelo: 'modelo',
  serie: 'serie',
  aditamentos: 'aditamentos',
  odometro: 'odometro',
});
export const guardarEquipoServicioTXN = save(equipment, { ...registered, beside: datosDelEquipo.tell });
export const formTXN8 = page('Datos del equipo', equipment, button('Guardar', guardarEquipoServicioTXN));

/**
 * Options are stored by their code: 2 in estado_monta is "Regular", but 2 in numero_monta is "2 a
 * 5". In tipo_monta, 0 is a full answer, "Combustión", and must not be taken for a gap. The make
 * goes to servicioTXN here, apart from the one in datos_servicio_txn.
 */
const maintenance = fields(servicioTXN, {
  observaciones: longText('Observaciones:', 'observaciones_prospeccion'),
  estadoGeneral: choice('Estado general del montacargas:', 'estado_monta', { 1: 'Bueno', 2: 'Regular', 3: 'Malo' }),
  numeroMontacargas: choice('Número de montacargas:', 'numero_monta', {
    1: '1',
    2: '2 a 5',
    3: '6 a 10',
    4: 'Más de 10',
  }),
  tipo: oneOf('Tipo de montacargas:', 'tipo_monta', { tipo1: ['Eléctrico', 1], tipo0: ['Combustión', 0] }),
  marca: make('Marca:', 'marca'),
  requiereMantenimiento: choice('¿Requiere mantenimiento?', 'mantenimiento', {
    1: 'Preventivo',
    2: 'Correctivo',
    3: 'No requiere',
  }),
});
export const datosDeMantenimiento = posted(service, 'datosDeMantenimiento', 'Datos Mantenimiento', [maintenance], {
  observaciones: 'observaciones',
  estadoGeneral: 'estadoGeneral',
  numeroMontacargas: 'numeroMontacargas',
  tipo: 'tipo',
  marca: 'marca',
  requiereMantenimiento: 'requiereMantenimiento',
});
export const guardarDatosMantenimientoTXN = save(maintenance, { ...registered, beside: datosDeMantenimiento.tell });
export const formTXN6 = page('Datos de mantenimiento', maintenance, button('Guardar', guardarDatosMantenimientoTXN));

const values = fields(servicioTXN, assets);
export const valoresDeMantenimiento = posted(service, 'valoresDeMantenimiento', 'Valores de Mantenimiento', [values], {
  numeroActivo: 'numeroActivo',
  numeroContrato: 'numeroContrato',
});
export const guardarValoresServicioTXN = save(values, { ...registered, beside: valoresDeMantenimiento.tell });
export const formTXN7 = page('Valores del activo', values, button('Guardar', guardarValoresServicioTXN));

export const antes = postedPhotos(service, 'antes', 'Antes', evidencia_servicio_txn, 'antes');
/**
 * The phase picks the rows of the evidence table and also the column comentario_antes. It has to
 * match the phase given to postedPhotos, or the save and what the server is told would speak of
 * different photos.
 */
const before = photos(servicioTXN, evidencia_servicio_txn, 'antes', 'Evidencia Antes', 'tabla_servicios', antes);
export const guardarServicioAntesTXN = before.save;
export const antesTXN4 = page('Antes', ...before.blocks);

export const despues = postedPhotos(service, 'despues', 'Despues', evidencia_servicio_txn, 'despues');
const after = photos(servicioTXN, evidencia_servicio_txn, 'despues', 'Evidencia Después', 'tabla_servicios', despues);
export const guardarServicioDespuesTXN = after.save;
/**
 * A block with an input of its own, not an operation for a button: it stores the conclusion as
 * soon as it is entered, so the photos' save has no part in it.
 */
export const guardarConclusion2 = conclusion(servicioTXN);
export const despuesTXN4 = page('Después', ...after.blocks, guardarConclusion2);

/**
 * The parts come back under general names and are renamed for export. Form sections are judged by
 * the same block that their page draws, photo sections by whether a row of their phase exists.
 */
export const {
  general: datosgeneralesTXN4,
  saveGeneral: guardarDatosServicioTXN,
  problems: prServi,
  closing: cierreTXN4,
  saveClosing: guardarCierreServicioTXN,
  exit: yamevoyservicioTXN,
  finish: terminarServicioTXN,
  tour: recorridoTXN4,
  type: servicio,
} = report({
  type: 'servicioTXN',
  title: 'Servicio',
  list: 'servicio',
  server: service,
  detail: servicioTXN,
  evidence: evidencia_servicio_txn,
  equipment: datos_servicio_txn,
  general: visited,
  sections: {
    equipo: section('Datos del equipo', formTXN8, mdiForklift, complete(equipment)),
    antes: section('Antes', antesTXN4, mdiCamera, exists(evidencia_servicio_txn, { fase: 'antes' })),
    mantenimiento: section('Datos de mantenimiento', formTXN6, mdiWrenchClock, complete(maintenance)),
    valores: section('Valores del activo', formTXN7, mdiTag, complete(values)),
    despues: section('Después', despuesTXN4, mdiCameraFlip, exists(evidencia_servicio_txn, { fase: 'despues' })),
  },
  told: [antes, datosDelEquipo, datosDeMantenimiento, valoresDeMantenimiento, despues],
  looksOver: [before.cards('Antes'), after.cards('Despues')],
  low: 3,
});
