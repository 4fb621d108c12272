import { mdiAccount, mdiCogs, mdiSignatureFreehand, mdiWrench } from '@mdi/js';
import { dateTime } from '../../kit/data/dates';
import { code, entry, fields, oneOf, save, shown, text } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, ELIMITO, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { exitPage, finish, saveClosing, signed } from '../../kit/report/closing';
import { complete, exists, nextSection, section, tour } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { closing, contact, summary } from './contact';
import { evidencia_mantenimiento_Vantu, mantenimiento_Vantu } from './tables';

const general = fields(mantenimiento_Vantu, {
  ...contact,
  tipoServicio: oneOf('Tipo de servicio:', 'tipo_servicio', {
    servicioC: ['Correctivo', 1],
    servicioP: ['Preventivo', 2],
  }),
});
export const guardarDatosMantenimientoVantu = save(general, { requires: 'all', next: nextSection });
export const datosgeneralesVantu2 = page('Datos generales', general, button('Guardar', guardarDatosMantenimientoVantu));

const equipment = fields(mantenimiento_Vantu, {
  ordenServicio: code('Orden de servicio:', 'orden_servicio'),
  marca: text('Marca:', 'marca'),
  modelo: code('Modelo:', 'modelo'),
  numeroSerie: code('Número de serie:', 'numero_serie'),
  imagenC1: photo('Foto del equipo:', 'foto_equipo'),
});
export const guardarEquipoMantenimientoVantu = save(equipment);

const evidence = entry(evidencia_mantenimiento_Vantu, {
  imagenC: photo('Foto:', 'foto_decripcion'),
  descripcion: text('Descripción:', 'descripcion'),
});
const lines = { photo: 'foto_decripcion', texts: { Descripción: 'descripcion', Fecha: 'fecha_regristro' } } as const;
const kinds: Record<string, string> = { pieza: 'Pieza', cambio: 'Cambio' };
const addEvidence = (fase: string) =>
  save(evidence, { requires: ['imagenC'], sets: () => ({ fase, fecha_regristro: dateTime() }) });

export const guardarAntesMantenimientoVantu = addEvidence('antes');
export const antesVantu2 = page(
  'Antes del servicio',
  equipment,
  button('Guardar equipo', guardarEquipoMantenimientoVantu),
  heading('Fotos de antes'),
  evidence,
  button('Agregar foto', guardarAntesMantenimientoVantu),
  list(evidencia_mantenimiento_Vantu, {
    id: 'tabla_mantenimiento',
    where: { fase: 'antes' },
    removed: ELIMITO,
    ...lines,
  }),
);

export const guardarPiezaMantenimientoVantu = addEvidence('pieza');
export const guardarCambioMantenimientoVantu = addEvidence('cambio');
export const despuesVantu1 = page(
  'Piezas y cambios',
  evidence,
  button('Agregar como pieza', guardarPiezaMantenimientoVantu),
  button('Agregar como cambio', guardarCambioMantenimientoVantu, 'secondary'),
  list(evidencia_mantenimiento_Vantu, {
    id: 'tabla_cambio',
    removed: ELIMITO,
    where: { fase: ['pieza', 'cambio'] },
    photo: lines.photo,
    texts: { Tipo: 'fase', ...lines.texts },
    words: { fase: (kind) => kinds[kind] ?? '' },
  }),
);

export const terminarMantenimientooVantu = finish(mantenimiento_Vantu, 'foto_salida');
export const yamevoymantenimientoVantu = exitPage(terminarMantenimientooVantu);

const signature = signed(mantenimiento_Vantu, 'firma_cliente');
export const guardarCierreMantenimientoVantu = saveClosing(signature, 'fecha_cliente', yamevoymantenimientoVantu);
export const cierreVantu2 = closing(
  signature,
  guardarCierreMantenimientoVantu,
  fields(mantenimiento_Vantu, {
    ...summary,
    tipoServicio: shown('Tipo de servicio:', 'tipo_servicio', (type) => (type === '1' ? 'Corecctivo' : 'Preventivo')),
  }),
  cards(evidencia_mantenimiento_Vantu, 'Antes', {
    id: 'antes',
    where: { fase: 'antes' },
    photo: 'foto_decripcion',
    texts: { '': 'descripcion', 'Fecha:': 'fecha_regristro' },
  }),
  cards(evidencia_mantenimiento_Vantu, 'Piezas y cambios', {
    id: 'durante',
    where: { fase: ['pieza', 'cambio'] },
    by: 'fase',
    photo: 'foto_decripcion',
    texts: { '': 'descripcion', 'Fecha:': 'fecha_regristro' },
    words: { descripcion: (text, { fase }) => `${kinds[fase!]}: ${text}` },
  }),
);

export const recorridoVantu2 = page(
  'Mantenimiento',
  tour({
    img1: section('Datos generales', datosgeneralesVantu2, mdiAccount, complete(general)),
    img2: section('Equipo y fotos de antes', antesVantu2, mdiWrench, complete(equipment)),
    img3: section(
      'Piezas y cambios',
      despuesVantu1,
      mdiCogs,
      exists(evidencia_mantenimiento_Vantu, { fase: ['pieza', 'cambio'] }),
    ),
    img5: section('Evaluación y cierre', cierreVantu2, mdiSignatureFreehand),
  }),
);

export const mantenimiento: ReportType = {
  type: 'mantenimiento',
  title: 'Mantenimiento',
  tables: [mantenimiento_Vantu, evidencia_mantenimiento_Vantu],
  tour: recorridoVantu2,
  deletionErrors: {
    mantenimiento_Vantu: 'Error al eliminar levantamiento servicio',
    evidencia_mantenimiento_Vantu: 'Error al eliminar mantenimiento servicio',
  },
};
