import { mdiAccount, mdiClipboardSearch, mdiForklift, mdiSignatureFreehand } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { choice, code, entry, fields, longText, oneOf, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, ELIMITO, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { exitPage, finish, saveClosing, signed } from '../../kit/report/closing';
import { complete, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closing, contact, summary } from './contact';
import { evidencia_levantamiento_Vantu, levantamiento_Vantu } from './tables';

const general = fields(levantamiento_Vantu, contact);
export const guardarDatosLevantamientoVantu = save(general, { requires: 'all', next: nextSection });
export const datosgeneralesVantu1 = page('Datos generales', general, button('Guardar', guardarDatosLevantamientoVantu));

const review = fields(levantamiento_Vantu, {
  comentariosEquipo: longText('Comentarios del equipo:', 'comentario_equipo'),
  lugarReparacion: choice('Lugar de la reparación:', 'lugar_reparacion', {
    1: 'En sitio',
    2: 'Taller de Vantu',
    3: 'Taller externo',
  }),
  reparo: oneOf('¿Se reparó durante la visita?', 'reparo_visita', { reparadoSi: ['Sí', 1], reparadoNo: ['No', 2] }),
});
export const guardarRevisionVantu = save(review);

const observation = entry(evidencia_levantamiento_Vantu, {
  imagenC: photo('Foto de la observación:', 'foto_observacion'),
  observacion: text('Observación:', 'observacion'),
});
export const guardarObservacionVantu = save(observation, {
  requires: ['imagenC'],
  sets: () => ({ fecha_regristro: dateTime() }),
});
export const antesVantu1 = page(
  'Revisión del equipo',
  review,
  button('Guardar revisión', guardarRevisionVantu),
  heading('Observaciones'),
  observation,
  button('Agregar observación', guardarObservacionVantu),
  list(evidencia_levantamiento_Vantu, {
    id: 'tabla_levantamiento',
    removed: ELIMITO,
    photo: 'foto_observacion',
    texts: { Observación: 'observacion', Fecha: 'fecha_regristro' },
  }),
);

const equipment = fields(levantamiento_Vantu, {
  ordenServicio: code('Orden de servicio:', 'orden_servicio'),
  marca: text('Marca:', 'marca'),
  modelo: code('Modelo:', 'modelo'),
  numeroSerie: code('Número de serie:', 'numero_serie'),
  tipoMotor: text('Tipo de motor:', 'tipo_motor'),
  tipoBoquilla: text('Tipo de boquilla:', 'tipo_boquilla'),
  tipoCombustible: text('Tipo de combustible:', 'tipo_combustible'),
  tipoMastil: text('Tipo de mástil:', 'tipo_mastil'),
});
export const guardarEquipoVantu = save(equipment, { next: nextSection });
export const formVantu2 = page('Datos del equipo', equipment, button('Guardar', guardarEquipoVantu));

export const terminarLevantamientoVantu = finish(levantamiento_Vantu, 'foto_salida');
export const yamevoylevantamientoVantu = exitPage(terminarLevantamientoVantu);

const signature = signed(levantamiento_Vantu, 'firma_cliente');
export const guardarCierreLevantamientoVantu = saveClosing(signature, 'fecha_cliente', yamevoylevantamientoVantu);
export const cierreVantu1 = closing(
  signature,
  guardarCierreLevantamientoVantu,
  fields(levantamiento_Vantu, summary),
  cards(evidencia_levantamiento_Vantu, 'Revisión del equipo', {
    id: 'revisionEquipo',
    photo: 'foto_observacion',
    texts: { 'Observación:': 'observacion', 'Fecha:': 'fecha_regristro' },
  }),
);

export const recorridoVantu1 = page(
  'Levantamiento',
  tour({
    img1: section('Datos generales', datosgeneralesVantu1, mdiAccount, complete(general)),
    img2: section('Revisión del equipo', antesVantu1, mdiClipboardSearch, complete(review)),
    img4: section('Datos del equipo', formVantu2, mdiForklift, complete(equipment)),
    img5: section('Evaluación y cierre', cierreVantu1, mdiSignatureFreehand),
  }),
);

export const levantamiento: ReportType = {
  type: 'levantamiento',
  title: 'Levantamiento',
  tables: [levantamiento_Vantu, evidencia_levantamiento_Vantu],
  tour: recorridoVantu1,
  deletionErrors: {
    levantamiento_Vantu: 'Error al eliminar levantamiento servicio',
    evidencia_levantamiento_Vantu: 'Error al eliminar levantamiento servicio',
  },
};
