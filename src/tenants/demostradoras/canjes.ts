/*
 * Keeps the redemptions noted during a promoter's visit and makes their report type. A single call
 * to entries yields the save, the page's blocks and the test of whether the section is done, all
 * over the same table. The page is then placed between the general data and the closing that
 * report supplies, and the visit itself is kept in a table of its own.
 */
import { mdiGift } from '@mdi/js';
import { usualUpload } from '../../kit/data/upload';
import { missingNames, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { ELIMITO } from '../../kit/lists/list';
import { page } from '../../kit/page/page';
import { entries } from '../../kit/report/part';
import { section } from '../../kit/report/tour';
import { report } from './report';
import { canjes as lines, visitaCanjes } from './tables';

/**
 * The inputs come first, then the list of saved entries, then the rules for saving. The photo has
 * two names: the rules use the input's, imagenC1, and the list uses the column's, foto_canje. The
 * customer's name is the one input that may stay empty.
 */
const redeemed = entries(
  lines,
  {
    cantidadCompra: text('Cantidad de la compra:', 'cantidadCompra'),
    cantidadProducto: text('Cantidad de producto:', 'cantidadProducto'),
    nombreCliente: text('Nombre del cliente:', 'nombreCliente'),
    presentacion: text('Presentación:', 'presentacion'),
    imagenC1: photo('Fotografía:', 'foto_canje', { gallery: true }),
  },
  {
    id: 'proyectos_content',
    removed: ELIMITO,
    photo: 'foto_canje',
    texts: {
      Compra: 'cantidadCompra',
      Producto: 'cantidadProducto',
      Cliente: 'nombreCliente',
      Presentación: 'presentacion',
    },
  },
  {
    requires: ['cantidadCompra', 'cantidadProducto', 'presentacion', 'imagenC1'],
    missing: missingNames,
    says: 'Datos guardados correctamente',
  },
);
export const guardarCanjeDemostradora = redeemed.save;
export const reporteCanjesdemost = page('Canjes', ...redeemed.blocks);

/**
 * No signedAt is given, as visitaCanjes has no column for the time of signing, so the closing
 * stores none. The table is imported as lines because canjes names the report type here.
 */
export const {
  general: datosGenCanjes,
  saveGeneral: guardarDatosCanjes,
  closing: cierreCanjes,
  saveClosing: fnGuardarCierreCanjeDemostradora,
  exit: yaMeVoyCanjeDemostradora,
  finish: fnTerminarCanjeDemostradora,
  tour: menuCanjes,
  type: canjes,
} = report({
  type: 'canjes',
  title: 'Canjes',
  visit: visitaCanjes,
  tables: [lines],
  sections: { img2: section('Canjes', reporteCanjesdemost, mdiGift, redeemed.done) },
  upload: {
    ...usualUpload('demostradoras', 'canjes', [visitaCanjes, lines]),
    server: 'product',
    path: '/app/demostradoras/guardar_canjes.php',
  },
  deletionErrors: {
    visitaCanjes: 'Error al eliminar los datos de visita',
    canjes: 'Error al eliminar los datos de canjes',
  },
});
