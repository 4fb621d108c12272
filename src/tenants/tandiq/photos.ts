import { button } from '../../kit/button';
import { lacksRows } from '../../kit/checks';
import { dateTime } from '../../kit/dates';
import { add, entry, type Fields, onEntering } from '../../kit/fields';
import { choiceFrom, type Input, longText } from '../../kit/inputs';
import { list } from '../../kit/list';
import { type OpenPage, type Page, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { arrivalPosition } from '../../kit/place';
import type { Column, Row, Table } from '../../kit/table';
import { asTheyAre } from '../../kit/text';
import { exists } from '../../kit/tour';
import { master, records } from '../../kit/upload';
import { getJSON } from '../../platform/catalogues';
import { header, headerWithPhotosLast, paddedNow, photoReport } from './report';
import { evidencia_fotografica_kalnet, evidencia_fotografica_uvn, evidenciaFotografica } from './tables';

/** What is to be photographed, by the project's track and its section. */
interface Concept {
  nombre_seccion: string;
  seccion: string;
  dato: string;
  numero_fotos: number;
}
const concepts = () => getJSON<Concept[]>('listado_fotografias').catch(() => []);

const tracks = async () => asTheyAre(...(await concepts()).map(({ nombre_seccion }) => nombre_seccion));
const sections = async ({ values }: OpenPage) =>
  asTheyAre(
    ...(await concepts()).filter(({ nombre_seccion }) => nombre_seccion === values.track).map(({ seccion }) => seccion),
  );
/** Each concept with how many photos of it are asked for. */
const subjects = async ({ values }: OpenPage) =>
  Object.fromEntries(
    (await concepts())
      .filter(({ nombre_seccion, seccion }) => nombre_seccion === values.track && seccion === values.seccion)
      .map(({ dato, numero_fotos }) => [dato, `${dato} (${numero_fotos})`]),
  );

/** An input whose choice decides what others hold. */
const deciding = <C extends string>(input: Input<C>, others: (chosen: string) => Record<string, string>): Input<C> => ({
  ...input,
  draw(id, page, offered) {
    const enter: OpenPage['enter'] = (id, chosen) => {
      for (const [other, value] of Object.entries(others(chosen))) page.type(other, value);
      page.enter(id, chosen);
    };
    return input.draw(id, { ...page, enter }, offered);
  },
});

/** The page on which photos are taken, one after the other. */
function taking<T extends Table, Id extends string>(
  form: Fields<T, Id>,
  shown: Record<string, Column<T>>,
  requires: NoInfer<Id>[],
  removed = 'El registro se elimino satisfactoriamente',
): Page {
  const guardarEvidencia = add(form, {
    requires,
    sets: ({ values }) =>
      ({ coordenadas: values.geolocation ?? '', fecha_registro: dateTime() }) as unknown as Partial<Row<T>>,
  });
  return page(
    'Toma de evidencias',
    form,
    arrivalPosition,
    button('Guardar evidencia', guardarEvidencia),
    list(form.table, { id: 'tabla_evidencias', photo: 'foto' as Column<T>, texts: shown, removed }),
  );
}

const MISSING =
  'Te hacen falta fotografías en el módulo de Tama de evidencias, no puedes cerrar la visita sin información';

const general = entry(evidenciaFotografica, {
  track: deciding(choiceFrom('Etapa del proyecto:', 'tracking', tracks), () => ({ seccion: '', concepto: '' })),
  seccion: deciding(choiceFrom('Sección:', 'seccion', sections), () => ({ concepto: '' })),
  concepto: deciding(choiceFrom('Concepto:', 'concepto', subjects), (comentario) => ({ comentario })),
  comentario: longText('Comentario:', 'observacion'),
  imagenC: photo('Fotografía:', 'foto'),
});
/** What can be chosen next follows from the last choice. */
export const formTandiq1 = taking(
  onEntering(general, (page) => page.reload()),
  { Etapa: 'tracking', Sección: 'seccion', Concepto: 'concepto', Fecha: 'fecha_registro' },
  ['track', 'seccion', 'concepto', 'imagenC'],
);
export const belquin = photoReport({
  type: 'reporteFotografico',
  title: 'Reporte fotográfico',
  tour: 'recorridoTandiq',
  table: evidenciaFotografica,
  taking: formTandiq1,
  done: exists(evidenciaFotografica),
  texts: { 'Tracking:': 'tracking', 'Concepto:': 'concepto', 'Fecha:': 'fecha_registro' },
  lacks: lacksRows(evidenciaFotografica, MISSING),
  script: 'guardarReporteFotograficoTandiq',
  parameters: {
    datosCedulaGeneral: master,
    reporteFotografico: header,
    evidenciaFotografica: records(
      evidenciaFotografica,
      ({ coordenadas, observacion, foto, fecha_registro, ...row }, Valor) => ({
        Valor,
        coordenadas,
        observacion,
        foto,
        fecha_registro,
        nombre_tracking: row.tracking,
        nombre_seccion: row.seccion,
        nombre_concepto: row.concepto,
      }),
    ),
  },
});

export const formularioKalnet = taking(
  entry(evidencia_fotografica_kalnet, {
    track: choiceFrom('Etapa del proyecto:', 'tracking', tracks),
    comentario: longText('Comentario:', 'comentario'),
    imagenC: photo('Fotografía:', 'foto'),
  }),
  { Etapa: 'tracking', Comentario: 'comentario', Fecha: 'fecha_registro' },
  ['track', 'imagenC'],
);
export const kalnet = photoReport({
  type: 'reporte_semanal',
  title: 'Reporte semanal',
  tour: 'recorridoSemanalTandiq',
  table: evidencia_fotografica_kalnet,
  taking: formularioKalnet,
  done: exists(evidencia_fotografica_kalnet),
  texts: { 'Tracking:': 'tracking', 'Comentario:': 'comentario', 'Fecha:': 'fecha_registro' },
  lacks: lacksRows(evidencia_fotografica_kalnet, MISSING),
  script: 'reporteFotograficoSemanal',
  parameters: {
    datosCedulaGeneral: master,
    reporteFotografico: header,
    evidenciaFotografica: records(
      evidencia_fotografica_kalnet,
      ({ coordenadas, comentario, foto, fecha_registro, tracking }, Valor) => ({
        Valor,
        coordenadas,
        comentario,
        foto,
        fecha_registro,
        nombre_tracking: tracking,
      }),
    ),
  },
});

export const formularioUvn = taking(
  entry(evidencia_fotografica_uvn, {
    comentario: longText('Comentario:', 'comentario'),
    imagenC: photo('Fotografía:', 'foto'),
  }),
  { Comentario: 'comentario', Fecha: 'fecha_registro' },
  ['imagenC'],
  'El registro se elimino correctamente',
);
export const uvn = photoReport({
  type: 'reporte_uvn',
  title: 'Reporte UVN',
  tour: 'recorridoUvn',
  table: evidencia_fotografica_uvn,
  taking: formularioUvn,
  done: exists(evidencia_fotografica_uvn),
  texts: { 'Comentario:': 'comentario', 'Fecha:': 'fecha_registro' },
  script: 'reporteFotograficoUvn',
  parameters: {
    reporteFotografico: headerWithPhotosLast,
    evidenciaFotografica: records(
      evidencia_fotografica_uvn,
      ({ coordenadas, comentario, fecha_registro, foto }, Valor) => ({
        Valor,
        coordenadas,
        comentario,
        fecha_registro,
        foto,
      }),
    ),
    datosCedulaGeneral: async function* (report) {
      for await (const row of master(report)) yield { ...row, fecha_envio: paddedNow() };
    },
  },
});
