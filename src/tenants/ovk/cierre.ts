import { sheet } from '../../kit/answers';
import { button, heading } from '../../kit/button';
import { close, departure, evaluation, lowRatingWithoutReason } from '../../kit/closing';
import { email, fields, oneOf, saveAll, shown, text, when } from '../../kit/fields';
import { cards } from '../../kit/list';
import { type Block, type OpenPage, onlyIf, page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { signaturePlace } from '../../kit/place';
import { replace } from '../../kit/router';
import { readRows } from '../../kit/rows';
import { signature } from '../../kit/signature';
import { tabs } from '../../kit/tabs';
import { CUSTOMERS_IMAGE, images } from './imagen';
import { mode, onSite } from './mode';
import { standing } from './state';
import {
  almacenOVK,
  datosOVK,
  entrenaOVK,
  equiposOVK,
  imagenOVK,
  OVK_Respuesta,
  pedidosOVK,
  tickets_emergentes,
} from './tables';
import { summary } from './visited';

const ALL = 'Todos los campos son obligatorios';

const companion = fields(tickets_emergentes, {
  companero: oneOf('¿Realizaste la visita de algún compañero?', 'visita_companero', {
    companeroSi: ['Sí', 'Sí'],
    companeroNo: ['No', 'No'],
  }),
});
export const terminarOVKOVK = close(
  [fields(datosOVK, { imagenC: photo('Fotografía de salida:', 'foto_salida') }), companion],
  {
    requires: {
      imagenC: 'La fotografia es obligatoria',
      companero: 'Selecciona si realizaste la visita de algún compañero',
    },
  },
);
export const yamevoyOVKOVK = page('Ya me voy', ...departure, companion, button('Terminar', terminarOVKOVK));

const wantsStatement = ({ cuenta }: OpenPage['values']) => cuenta === 'Sí';
const statement = fields(datosOVK, {
  cuenta: oneOf('¿El cliente solicita un estado de cuenta?', 'estado_cuenta', {
    radio1: ['Sí', 'Sí'],
    radio2: ['No', 'No'],
  }),
  persona_cuenta: when(wantsStatement, text('Persona que lo recibe:', 'persona_cuenta')),
  correo_cuenta: when(wantsStatement, email('Correo:', 'correo_cuenta')),
});
/** A customer on the telephone signs nothing. */
const signed = fields(datosOVK, { signate: when(onSite, signature('Firma del cliente', 'firma_cliente')) });

const WHO = 'Agrega una persona y correo para el estado de cuenta';
export const guardarCierreOVK = saveAll([fields(datosOVK, { ...statement.inputs, ...signed.inputs }), evaluation], {
  requires: {
    NombreFirma: ALL,
    signate: ALL,
    eval: ALL,
    persona_cuenta: WHO,
    correo_cuenta: WHO,
    cuenta: 'Elige una opción para el estado de cuenta',
  },
  refuses: lowRatingWithoutReason(3),
  sets: ({ values }) => (wantsStatement(values) ? {} : { persona_cuenta: 'N/A', correo_cuenta: 'N/A' }),
  says: 'Guardado correctamente',
  next: () => replace(yamevoyOVKOVK),
});

/** How many answers of the audit were "no", by the factors that they belong to. */
const faults: Block<string[]> = {
  async load({ report }) {
    const no = await readRows(OVK_Respuesta, report, ['factor'], { respuesta: 0 });
    const count = (...factors: string[]) => String(no.filter(({ factor }) => factors.includes(factor ?? '')).length);
    return [count('C', 'E'), count('RI', 'EC')];
  },
  draw: (_, [critical = '', imminent = '']) =>
    sheet([
      ['Factores críticos sin cumplir', critical, 'FC'],
      ['Riesgos inminentes', imminent, 'FI'],
    ]),
};

const { [CUSTOMERS_IMAGE]: _, ...others } = images;
const pictures = (title: string, id: string, kinds: number[]) =>
  cards(imagenOVK, title, {
    id,
    where: { tipo: kinds },
    photo: 'foto',
    texts: { Tipo: 'tipo', Estado: 'estado', 'Comentario: ': 'comentarios', 'Cantidad: ': 'cantidad' },
    words: { tipo: (code) => images[code] ?? '', estado: standing },
  });

export const cierreOVK = page(
  'Cierre',
  mode,
  tabs({
    Cliente: [fields(datosOVK, summary)],
    Visita: [
      cards(equiposOVK, 'Equipos', {
        id: 'equipos',
        photo: 'foto',
        texts: {
          'Descripción: ': 'descripcion',
          Estado: 'estado',
          'Comentario: ': 'comentarios',
          'Cantidad: ': 'cantidad',
          'Ubicación: ': 'ubicacion',
        },
        words: { estado: standing },
      }),
      pictures('Imagen', 'imagen', Object.keys(others).map(Number)),
      pictures('Imagen del Cliente', 'imagen1', [CUSTOMERS_IMAGE]),
      cards(entrenaOVK, 'Capacitaciones', {
        id: 'entrenamiento',
        photo: 'foto',
        texts: {
          Tema: 'tema_capacita',
          Persona: 'persona_capacita',
          'Puesto: ': 'puesto_capacita',
          'Comentarios: ': 'comentarios',
        },
      }),
      cards(pedidosOVK, 'Pedido', {
        id: 'pedido',
        texts: {
          Producto: 'descripcion',
          'Inventario día: ': 'inventario_dia',
          'Cantidad: ': 'cantidad_solicitada',
          'Comentarios: ': 'comentarios',
        },
      }),
      onlyIf(
        ({ values }) => onSite(values),
        cards(almacenOVK, 'Almacén', { id: 'almacen', photo: 'foto', texts: { Observaciones: 'observaciones' } }),
        heading('Auditoría'),
        faults,
      ),
      fields(datosOVK, { generales: shown('Observaciones generales:', 'observaciones_generales') }),
    ],
    Cierre: [
      statement,
      evaluation,
      signed,
      onlyIf(({ values }) => onSite(values), signaturePlace),
      button('Terminar cierre', guardarCierreOVK),
    ],
  }),
);
