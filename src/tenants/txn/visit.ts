import type { evidencia_servicio_txn, servicioTXN } from '../../families/service/tables';
import { dateTime } from '../../kit/data/dates';
import { hasRows, matching, readRow, readRows } from '../../kit/data/rows';
import { textsIn } from '../../kit/data/text';
import {
  atOnce,
  code,
  email,
  entry,
  fields,
  type Input,
  longText,
  phone,
  save,
  shown,
  suggested,
  text,
} from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { cards, list } from '../../kit/lists/list';
import { button, heading } from '../../kit/page/button';
import { ask } from '../../kit/page/dialogs';
import { type Posted, posted } from './sections';
import type { Named } from './server';
import type { evidencia_venta_txn, ventaTXN } from './tables';

/*
 * What a sale and a service have in common.
 */

export const visited = {
  orden_servicio: shown('Orden de servicio:', 'orden_servicio'),
  nombreCliente: text('Nombre del Cliente:', 'nombre_cliente'),
  rfc: code('RFC:', 'rfc_cliente'),
  nombreContacto: text('Nombre del Contacto:', 'nombre_contacto'),
  telefonoContacto: phone('Teléfono del Contacto:', 'telefono_contacto'),
  correoContacto: email('Correo del Contacto:', 'correo_contacto'),
  tipoVisita: text('Tipo de Visita:', 'tipo_visita'),
};

interface Make {
  code: string;
  name: string;
}
let makes: Make[] = [];
const named = ({ code, name }: Make) => [code, name].filter(Boolean).join(' ');

/** A forklift's make, as the downloaded list has it or as it is typed; a code alone stands for its make. */
export const make = <C extends string>(label: string, column: C): Input<C> => ({
  ...suggested(label, column, async () => {
    makes = await textsIn<keyof Make>('marcas_TXN');
    return makes.map(named);
  }),
  clean(text) {
    const known = makes.find(({ code }) => code && code === text.trim());
    return known ? named(known) : text.trim();
  },
});

export const forklift = {
  marca: make('Marca:', 'marca'),
  tipoMotor: text('Tipo de motor:', 'tipo_motor'),
  marcaMotor: text('Marca del motor:', 'marca_motor'),
  modelo: code('Modelo:', 'modelo'),
  serie: code('Número de serie:', 'serie'),
  aditamentos: text('Aditamentos:', 'aditamentos'),
};

export const assets = {
  numeroActivo: code('Número de activo:', 'no_activo'),
  numeroContrato: code('Número de contrato:', 'no_contrato'),
};

/** How a save of theirs speaks. */
export const registered = {
  requires: 'all',
  missing: 'Todos los campos son requeridos',
  says: 'Registro guardado',
} as const;

type Detail = typeof ventaTXN | typeof servicioTXN;
type Evidence = typeof evidencia_venta_txn | typeof evidencia_servicio_txn;

const commented = { comentarios: longText('Comentarios Generales:', 'comentario'), imagenC: photo('Foto:', 'foto') };

/** A section of photos as the server is told of it. */
export const postedPhotos = (server: Named, script: string, modulo: string, evidence: Evidence, fase: string) =>
  posted(
    server,
    script,
    modulo,
    [entry(evidence, commented)],
    { comentarios: 'comentarios', foto: 'imagenC' },
    { fase },
  );

const CORRECTS = 'No has tomado otra foto. ¿Quieres corregir el comentario de la anterior?';

/** The photos of one phase of the visit, under a general comment. */
export function photos(
  detail: Detail,
  evidence: Evidence,
  fase: 'antes' | 'despues',
  title: string,
  id: string,
  told?: Posted,
) {
  const column = `comentario_${fase}` as const;
  const written = fields(detail, { comentarios: { ...commented.comentarios, column } });
  /** A photo keeps the comment with which it was taken. One that is corrected without another photo is corrected there, too. */
  const comment: typeof written = {
    ...written,
    async write(tx, report, row, place) {
      const last = await readRow(detail, report, [column], {}, tx);
      await written.write(tx, report, row, place);
      const comentario = row[column] ?? '';
      const newest = (await readRows(evidence, report, ['comentario'], { fase }, tx)).at(-1);
      if (newest?.comentario === comentario) return;
      const slips = matching(evidence, report, { fase, comentario: last?.[column] ?? '' });
      await tx.update(evidence).set({ comentario }).where(slips);
    },
  };
  const taken = entry(evidence, { imagenC: commented.imagenC });
  const lines = {
    where: { fase },
    photo: 'foto',
    texts: { 'Comentario:': 'comentario', 'Fecha:': 'fecha_regristro' },
  } as const;
  const saving = save([taken, comment], {
    requires: 'all',
    // Without another photo, the comment may be that of one still to be taken.
    async confirms({ report, values, isChanged, stored }) {
      const corrects = !values.imagenC && isChanged('comentarios');
      const last = { fase, comentario: stored('comentarios') };
      return !(corrects && (await hasRows(evidence, report, last))) || ask(CORRECTS, 'Falta la foto', 'Corregir');
    },
    sets: ({ values }) => ({ fase, comentario: values.comentarios, fecha_regristro: dateTime() }),
    beside: told?.tell,
  });
  return {
    save: saving,
    blocks: [
      comment,
      taken,
      button(fase === 'antes' ? 'Guardar Antes' : 'Guardar Después', saving),
      heading(title),
      list(evidence, { id, ...lines }),
    ],
    cards: (title: string) => cards(evidence, title, { id: fase, ...lines }),
  };
}

/** The worker's conclusion, stored as soon as it is entered. */
export const conclusion = (detail: Detail) =>
  atOnce(fields(detail, { conclusion: longText('Conclusión de visita', 'conclusion_servicio', { limit: 30 }) }), {
    says: 'Conclusion guardada correctamente',
  });
