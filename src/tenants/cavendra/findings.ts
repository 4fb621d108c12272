import { known } from '../../kit/answers';
import { button } from '../../kit/button';
import { tooShort } from '../../kit/checks';
import { dateTime } from '../../kit/dates';
import { add, choice, entry, inputs, longText, oneOf } from '../../kit/fields';
import { list } from '../../kit/list';
import { type AnyBlock, type Block, onlyIf, type Page, page } from '../../kit/page';
import { locates } from '../../kit/place';
import { readRows } from '../../kit/rows';
import { stampedPhoto } from '../../kit/stamped-photo';
import { siteOf } from '../visits/site';
import { cavendra_atencionHallazgos, cavendra_leventarHallazgos, type GeneralTable } from './tables';

/** A finding that an earlier review left at the branch, as the company's lists tell of it. */
type Finding = Record<string, string> & { id_hallazgo: string | number };

export const pendingFindings = async (general: GeneralTable, report: number): Promise<Finding[]> =>
  ((await siteOf(general, report)).hallazgos as Finding[] | undefined) ?? [];

/** Those of them that this review has not attended. */
export async function unattended(general: GeneralTable, report: number): Promise<Finding[]> {
  const attended = await readRows(cavendra_atencionHallazgos, report, ['id_hallazgo']);
  const ids = new Set(attended.map(({ id_hallazgo }) => id_hallazgo));
  return (await pendingFindings(general, report)).filter(({ id_hallazgo }) => !ids.has(String(id_hallazgo)));
}

const evidence = stampedPhoto('Evidencia fotográfica:', 1, {
  photo: 'foto_evidencia',
  taken: 'fecha_foto',
  where: 'geolocalizacion_foto',
});
const withoutPhoto = [1, 'La fotografía es obligatoria para continuar con el proceso.'] as const;
const removed = 'El registro se elimino satisfactoriamente';

// Raised in this review

const raised = entry(cavendra_leventarHallazgos, {
  descripcion_hallazgo: longText('Descripción del hallazgo:', 'descripcion_hallazgo'),
  ...evidence,
});
export const fnGuardarHallazgo = add(raised, {
  refuses: tooShort({
    descripcion_hallazgo: [1, 'La descripción del hallazgo es obligatoria para continuar con el proceso.'],
    imagenC1: withoutPhoto,
  }),
  sets: () => ({ fecha_captura: dateTime() }),
});
export const levantarHallazgos = page(
  'Levantar hallazgos',
  locates(),
  raised,
  button('Guardar hallazgo', fnGuardarHallazgo),
  list(cavendra_leventarHallazgos, {
    id: 'hallazgosLevantados',
    photo: 'foto_evidencia',
    texts: { Hallazgo: 'descripcion_hallazgo', Fecha: 'fecha_captura' },
    removed,
  }),
);

// Left by an earlier one

const attended = entry(cavendra_atencionHallazgos, {
  descripcion_hallazgo_atencion: longText('Comentario de atención:', 'descripcion_hallazgo_atencion'),
  ...evidence,
  pregunta_resolvio: oneOf('¿Se resolvio?', 'hallazgo_resuelto', {
    resolvioSi: ['Sí', 'SI'],
    resolvioNo: ['No', 'NO'],
  }),
});
export const fnGuardarDatosHallazosAtencion = add(attended, {
  refuses: tooShort({
    descripcion_hallazgo_atencion: [1, 'El comentario de atención es obligatorio para continuar con el proceso.'],
    imagenC1: withoutPhoto,
    pregunta_resolvio: [1, "Seleciona una opción de '¿Se resolvio?' para continuar con el proceso."],
  }),
  sets: ({ values }) => ({ id_hallazgo: values.id_hallazgo, fecha_captura: dateTime() }),
});

/** The findings that wait at the branch: one is chosen, looked at and attended, as often as need be. */
export function attendingPage(general: GeneralTable): Page {
  const pending: Block<Finding[]> = {
    load: ({ report }) => pendingFindings(general, report),
    draw(page, findings) {
      const names = findings.map(({ id_hallazgo, descripcion }) => [id_hallazgo, descripcion ?? id_hallazgo]);
      const chosen = findings.find(({ id_hallazgo }) => String(id_hallazgo) === page.values.id_hallazgo);
      return [
        inputs({ id_hallazgo: choice('Hallazgo pendiente:', undefined, Object.fromEntries(names)) }).draw(page, {}),
        chosen
          ? known(chosen, { Hallazgo: 'descripcion', Área: 'area', Fecha: 'fecha', Responsable: 'responsable' })
          : '',
      ];
    },
  };
  const form: AnyBlock = onlyIf(
    ({ values }) => Boolean(values.id_hallazgo),
    attended,
    button('Guardar atención', fnGuardarDatosHallazosAtencion),
  );
  return page(
    'Atender hallazgos',
    locates(),
    pending,
    form,
    list(cavendra_atencionHallazgos, {
      id: 'hallazgosAtendidos',
      photo: 'foto_evidencia',
      texts: {
        Atención: 'descripcion_hallazgo_atencion',
        '¿Se resolvió?': 'hallazgo_resuelto',
        Fecha: 'fecha_captura',
      },
      removed,
    }),
  );
}
