/*
 * Collects machinery observations, each with a photo as evidence, and describes how the report is
 * uploaded. Saving an entry fills reporte_maquinaria, and the list on the same page reads that
 * table by column name. The section passes through visit, which puts the general data before it
 * and the closing after it, and the tour that comes back is the one the report type opens.
 */
import { mdiEngine } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { masterAlone, records, storedRows } from '../../kit/data/upload';
import { entry, longText, save } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { list } from '../../kit/lists/list';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { exists, section } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { datos_generales_maquinaria, reporte_maquinaria } from './tables';
import { visit } from './visit';

const observation = entry(reporte_maquinaria, {
  observaciones: longText('Observaciones:', 'observaciones'),
  imagenC: photo('Fotografía de evidencia:', 'foto_evidencia'),
});
export const guardarDatosMaquinaria = save(observation, {
  requires: ['imagenC'],
  missing: 'La fotografia es obligatoria para continuar con el proceso.',
  // A function, so that the time is taken when it is called and not once when the module loads.
  sets: () => ({ fecha: dateTime() }),
});
export const reporteNautekMaquinaria = page(
  'Reporte de maquinaria',
  observation,
  button('Guardar', guardarDatosMaquinaria),
  list(reporte_maquinaria, {
    id: 'tabla_maquinaria',
    photo: 'foto_evidencia',
    texts: { Fecha: 'fecha', Observaciones: 'observaciones' },
  }),
);

export const {
  recorrido: recorridoNautekMaquinaria,
  datosGenerales: datosGeneralesNautekMaquinaria,
  cierre: cierreNautekMaquinaria,
  yaMeVoy: yaMeVoyNautekMaquinaria,
} = visit(datos_generales_maquinaria, 'Maquinaria', [
  section('Reporte de maquinaria', reporteNautekMaquinaria, mdiEngine, exists(reporte_maquinaria)),
]);

/**
 * The general table has to stay first in tables: choosing the service adds the row with the
 * arrival photo to tables[0]. In the upload, id_reporte goes out as id_dato and the other columns
 * keep their names.
 */
export const machinery: ReportType = {
  type: 'maquinaria',
  title: 'Maquinaria',
  tables: [datos_generales_maquinaria, reporte_maquinaria],
  tour: recorridoNautekMaquinaria,
  upload: {
    path: '/ZRT2/app/Nautek/guardarMaquinaria.php',
    parameters: {
      datos_generales_maquinaria: storedRows(datos_generales_maquinaria),
      datos_reporte_maquinaria: records(reporte_maquinaria, ({ id_reporte, ...row }) => ({
        id_dato: id_reporte,
        ...row,
      })),
      datos_cedula_general: masterAlone,
    },
  },
};
