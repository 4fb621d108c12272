import { mdiStorefront } from '@mdi/js';
import { choice, longText, missingNames, number } from '../../kit/fields';
import { page } from '../../kit/page';
import { entries } from '../../kit/part';
import { photo } from '../../kit/photo';
import { asTheyAre } from '../../kit/text';
import { section } from '../../kit/tour';
import { master, type Records, records } from '../../kit/upload';
import { REMOVED, report, withoutPhoto } from './report';
import { datos_exhibiciones, visitaExhibiciones } from './tables';

const kinds = ['Cabecera', 'Isla', 'Botadero', 'Exhibidor de piso', 'Tira de impulso', 'Punta de góndola'];

const exhibition = entries(
  datos_exhibiciones,
  {
    opcion: choice('Tipo de exhibición:', 'opcion', asTheyAre(...kinds)),
    cantidad: number('Cantidad:', 'cantidad'),
    comentario: longText('Comentario:', 'comentario'),
    imagenC1: photo('Evidencia:', 'fotografia_evidencia'),
  },
  {
    id: 'tbody',
    photo: 'fotografia_evidencia',
    texts: { Exhibición: 'opcion', Cantidad: 'cantidad', Comentario: 'comentario' },
    removed: REMOVED,
  },
  {
    requires: ['cantidad', 'comentario'],
    missing: missingNames,
    refuses: (page) => withoutPhoto(page) || (!page.values.opcion && 'El tipo de exhibición es obligatorio:'),
    says: 'Datos guardados correctamente',
  },
);
export const fnGuardarDatosExhibiciones = exhibition.save;
export const reporteExhibiciones = page('Exhibiciones', ...exhibition.blocks);

const visits = records(visitaExhibiciones, (visit) => ({
  puesto: visit.puesto,
  firma_cliente: visit.firma_cliente,
  foto_entrada: visit.foto_inicio,
  foto_salida: '',
  nombre_asesora: visit.nombre_demostradora,
  tienda: visit.tienda,
}));
const shown = records(datos_exhibiciones, ({ opcion, comentario, cantidad, fotografia_evidencia }) => ({
  opcion,
  comentario,
  cantidad,
  fotografia_evidencia,
}));
const none = { opcion: null, comentario: null, cantidad: null, fotografia_evidencia: null };
/** The server takes the visit with each exhibition, and by itself where there is none. */
const exhibitions: Records = async function* (report) {
  for await (const visit of visits(report)) {
    let Valor = 0;
    for await (const exhibition of shown(report)) yield { Valor: Valor++, ...exhibition, ...visit };
    if (!Valor) yield { Valor, ...none, ...visit };
  }
};

export const {
  general: datosGeneralesExhibiciones,
  saveGeneral: fnGuardarDatosGeneralesExhibiciones,
  closing: cierreExhibicion,
  saveClosing: fnGuardarCierreExhibicionesDemostradora,
  exit: yaMeVoyExhibicionesDemostradora,
  finish: fnTerminarExhibicionesDemostradora,
  tour: menuExhibiciones,
  type: exhibiciones,
} = report({
  type: 'exhibiciones',
  title: 'Exhibiciones',
  visit: visitaExhibiciones,
  promoter: ['nombre_asesora', 'Nombre de la asesora:'],
  tables: [datos_exhibiciones],
  sections: { img2: section('Exhibiciones', reporteExhibiciones, mdiStorefront, exhibition.done) },
  upload: {
    server: 'product',
    path: '/app/demostradoras/guardar_exhibiciones.php',
    parameters: { datosCedulaGeneral: master, datos_exhibiciones: exhibitions },
  },
  deletionErrors: {
    visitaExhibiciones: 'Error al eliminar los datos de exhibiciones',
    datos_exhibiciones: 'Error al eliminar los datos de exhibiciones',
  },
});
