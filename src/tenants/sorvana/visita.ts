import { mdiCartOutline, mdiHandWash, mdiImageText, mdiSchool, mdiWarehouse } from '@mdi/js';
import { answers } from '../../kit/answers';
import { longText } from '../../kit/fields';
import { everyRow, exists, section } from '../../kit/tour';
import { statement } from '../supplies/closing';
import { supplySections } from '../supplies/sections';
import { INSTALLED, products } from './lists';
import { report } from './report';
import { supplies, visitaSorvana } from './tables';

const sections = supplySections({
  tables: supplies,
  header: visitaSorvana,
  products,
  installed: INSTALLED,
  names: {
    equipment: 'equipoSQ',
    images: 'imagenSQ',
    trainings: 'entrenamientoSQ',
    warehouse: 'almacenSQ',
    order: 'pedidoSQ',
  },
});
export const {
  equipment: equipoSQ,
  saveEquipment: guardaEquipoSQ,
  images: imagenSQ,
  saveImage: guardarImagenSQ,
  trainings: entrenamientoSQ,
  saveTraining: guardaEntrenamientoSQ,
  warehouse: almacenSQ,
  saveWarehouse: guardaAlmacenSQ,
  order: pedidoSQ,
  saveOrder: guardaPedidoSQ,
  saveObservations: guardaObservaGeneralSQ,
} = sections;

const { equipment, images, trainings, warehouse, orders } = supplies;
export const {
  general: datosgeneralesSQ1,
  saveGeneral: guardarDatosGSQ,
  closing: cierreSQ,
  saveClosing: guardarCierreSQ,
  exit: yamevoySQ,
  finish: terminarServicioSQ,
  tour: recorridoSQ1,
  type: visita,
} = report({
  type: 'visitaSorvana',
  title: 'Visita a cliente',
  sentAs: 'Visita Servicio',
  header: visitaSorvana,
  tables: [equipment, images, trainings, warehouse, orders],
  sections: {
    img2: section('Equipos', equipoSQ, mdiHandWash, exists(equipment)),
    img3: section('Imagen', imagenSQ, mdiImageText, exists(images)),
    img4: section('Entrenamiento', entrenamientoSQ, mdiSchool, exists(trainings)),
    img5: section('Almacén', almacenSQ, mdiWarehouse, exists(warehouse)),
    img6: section('Pedido', pedidoSQ, mdiCartOutline, exists(orders)),
  },
  worked: { photographed: everyRow(equipment, ['fecha_foto_durante', 'fecha_foto_despues']), module: 'EQUIPO' },
  lookedOver: [
    ...sections.lookedOver,
    answers('Observaciones Generales (del pedido)', {
      table: visitaSorvana,
      inputs: { observaciones_generales: longText('', 'observaciones_generales') },
    }),
  ],
  asked: statement,
});
