import { lines } from '../../kit/button';
import { exitPage, finish, saveClosing, signed } from '../../kit/closing';
import { note } from '../../kit/dialogs';
import { choice, fields, longText, onEntering, oneOf, save, saved, shown, text, when } from '../../kit/fields';
import type { ReportType } from '../../kit/report';
import { coded } from './coded';
import { fotos_fumigacion, fumigacion } from './tables';
import { closing, documents, general, paperReport, phase, preparation, site, treatmentTour } from './treatment';

const applications = { 1: 'Aspersión', 2: 'Microinyección', 3: 'Nebulización', 4: 'Espolvoreo', 5: 'Gel' };
const infestations = { 1: 'Sin Actividad', 2: 'Baja', 3: 'Media', 4: 'Alta' };

const scope = { alcanceServicio: shown('Alcance:', 'alcance_servicio') };
export const datosgenerales = general(fields(fumigacion, { ...site, ...documents, ...scope }));

export const antes = phase(fumigacion, fotos_fumigacion, 'antes', 'tabla_fumigacion', ...preparation(fumigacion));
export const durante = phase(fumigacion, fotos_fumigacion, 'durante', 'tabla-durante-fumigacion');

const product = saved(fields(fumigacion, { productoUtilizado: text('Producto utilizado:', 'producto_utilizado') }), {
  says: 'El producto utilizado fue guardado correctamente',
});
const application = coded(
  fumigacion,
  'tipoAplicacion',
  choice('Tipo de aplicación:', 'tipo_aplicacion', applications),
  {
    column: 'descripcion_tipo',
    texts: applications,
    says: 'Se guardo el tipo de aplicación',
    warns: 'Debes seleccionar un tipo de aplicación valido',
  },
);
const infestation = coded(
  fumigacion,
  'gradoInfestacion',
  choice('Grado de infestación:', 'grado_infestacion', infestations),
  {
    column: 'descripcion_infestacion',
    texts: infestations,
    says: 'Se guardo el el grado de infestación',
    warns: 'Debes seleccionar un grado de infestación valido',
  },
);

const maintained = fields(fumigacion, {
  mantenimiento: oneOf('¿Se realizó mantenimiento?', 'mantenimiento', {
    MantenimientoSi: ['Si', 1],
    MantenimientoNo: ['No', 0],
  }),
});
const mantenimientoNo = save(maintained, {
  sets: () => ({ detalle_mantenimiento: '' }),
  says: 'Se guardo el mantenimiento',
  tells: note,
});
/** "No" is stored at once, "yes" together with its detail. */
const maintenance = [
  onEntering(maintained, (page) => page.values.mantenimiento === '0' && mantenimientoNo(page)),
  saved(
    fields(fumigacion, {
      detalle: when(
        ({ mantenimiento }) => mantenimiento === '1',
        longText('Detalle del mantenimiento:', 'detalle_mantenimiento'),
      ),
    }),
    { sets: () => ({ mantenimiento: 1 }), says: 'Se guardo el mantenimiento' },
  ),
];

export const despues = phase(
  fumigacion,
  fotos_fumigacion,
  'despues',
  'tabla-despues-fumigacion',
  product,
  application,
  infestation,
  ...maintenance,
  paperReport(fumigacion),
);

export const terminarFumigacion = finish(fumigacion, 'foto_salida');
export const yamevoyfumigacion = exitPage(terminarFumigacion);

const signature = signed(fumigacion, 'firma_evalua');
export const guardarCierreFumigacion = saveClosing(signature, 'fecha_firma', yamevoyfumigacion);
export const cierre = closing(
  fumigacion,
  fotos_fumigacion,
  fields(fumigacion, { ...site, ...scope }),
  signature,
  guardarCierreFumigacion,
  lines(
    'Recomendaciones:',
    '-El ingreso del personal deberá ser posterior a las 2 horas de haber culminado el servicio.',
    '-En caso de realizar limpieza, ésta debera ser ligera y posterior a las 2 horas de haber culminado el servicio.',
    '-Despues de las 72 hrs el Cliente podrá programar la limpieza profunda en caso de que así lo requiera.',
  ),
);

export const recorrido = treatmentTour('Fumigación', fotos_fumigacion, {
  general: datosgenerales,
  antes,
  durante,
  despues,
  closing: cierre,
});

export const fumigation: ReportType = {
  type: 'fumigacion',
  title: 'Fumigación',
  tables: [fumigacion, fotos_fumigacion],
  tour: recorrido,
  deletionErrors: { fumigacion: 'Error al eliminar fumigacion', fotos_fumigacion: 'Error al eliminar fumigacion' },
};
