import { mdiAccount, mdiFileDocumentEdit, mdiHandshake, mdiSignatureFreehand } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { choice, entry, fields, longText, save, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { exitPage, finish, saveClosing, signed } from '../../kit/report/closing';
import { complete, filled, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closing, contact, summary } from './contact';
import { carta_Vantu, evidencia_carta_Vantu } from './tables';

const general = fields(carta_Vantu, contact);
export const guardarDatosCartaVantu = save(general, { next: nextSection });
export const datosgeneralesCartaVantu = page('Datos generales', general, button('Guardar', guardarDatosCartaVantu));

const agreements = fields(carta_Vantu, {
  comentariosEquipo: longText('Comentarios de los acuerdos:', 'comentario_equipo'),
  lugarCita: choice('Lugar de la cita:', 'lugar_cita', {
    1: 'Instalaciones del cliente',
    2: 'Oficinas de Vantu',
    3: 'Videollamada',
  }),
});
export const guardarAcuerdosCartaVantu = save(agreements);

const observation = entry(evidencia_carta_Vantu, {
  imagenC: photo('Foto del área:', 'foto_observacion'),
  observacion: text('Nombre del área:', 'observacion'),
});
export const guardarObservacionCartaVantu = save(observation, {
  requires: ['observacion'],
  sets: () => ({ fecha_regristro: dateTime() }),
});
export const cartaVantu = page(
  'Acuerdos',
  agreements,
  button('Guardar acuerdos', guardarAcuerdosCartaVantu),
  heading('Áreas visitadas'),
  observation,
  button('Agregar área', guardarObservacionCartaVantu),
  list(evidencia_carta_Vantu, {
    id: 'tabla_levantamiento',
    texts: { Área: 'observacion', Fecha: 'fecha_regristro' },
    removed: 'El registro se eliminó satisfactoriamente',
  }),
);

const interest = fields(carta_Vantu, {
  interesVantu: longText('¿Qué producto o servicio le interesa?', 'orden_servicio'),
  interes2Vantu: longText('¿Para cuándo lo necesita?', 'marca'),
});
export const guardarInteresVantu = save(interest, { next: nextSection });
export const interesVantu = page('Interés del cliente', interest, button('Guardar', guardarInteresVantu));

export const terminarCartaVantu = finish(carta_Vantu, 'foto_salida');
export const yamevoyCartaVantu = exitPage(terminarCartaVantu);

const signature = signed(carta_Vantu, 'firma_cliente');
export const guardarCierreCartaVantu = saveClosing(signature, 'fecha_cliente', yamevoyCartaVantu);
export const cierreCartaVantu = closing(
  signature,
  guardarCierreCartaVantu,
  fields(carta_Vantu, summary),
  cards(evidencia_carta_Vantu, 'Áreas visitadas', {
    id: 'revisionEquipo',
    photo: 'foto_observacion',
    texts: { 'Nombre Área:': 'observacion', 'Fecha:': 'fecha_regristro' },
  }),
);

export const recorridoVantu_carta = page(
  'Carta de interés',
  tour({
    img1: section(
      'Datos generales',
      datosgeneralesCartaVantu,
      mdiAccount,
      filled(carta_Vantu, 'nombre_cliente', 'nombre_contacto', 'telefono_contacto'),
    ),
    img2: section('Acuerdos', cartaVantu, mdiHandshake, complete(agreements)),
    img4: section('Interés del cliente', interesVantu, mdiFileDocumentEdit, complete(interest)),
    img5: section('Evaluación y cierre', cierreCartaVantu, mdiSignatureFreehand),
  }),
);

export const carta: ReportType = {
  type: 'cartaVantu',
  title: 'Carta de interés',
  list: 'cartavantu',
  tables: [carta_Vantu, evidencia_carta_Vantu],
  tour: recorridoVantu_carta,
};
