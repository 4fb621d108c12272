/*
 * Asks for the particulars of a fumigation, each stored in the report's detail row as soon as it
 * is answered, so there is no save button. The two choices go through `coded`, which writes the
 * chosen code and its text side by side. Maintenance is the one answer that may have to wait,
 * until its detail is written.
 */
import { atOnce, choice, fields, longText, oneOf, shown, text, when } from '../../kit/entries/fields';
import type { AnyBlock } from '../../kit/page/page';
import { coded } from './coded';
import type { Fumigation } from './tables';

/**
 * Used both as the options and as the texts: choosing 3 stores 3 and "Nebulización". Taking the
 * choice back stores 0 and an empty text.
 */
const applications = { 1: 'Aspersión', 2: 'Microinyección', 3: 'Nebulización', 4: 'Espolvoreo', 5: 'Gel' };
/**
 * "Sin Actividad" is an answer with a code of its own; 0 means that nothing is chosen.
 */
const infestations = { 1: 'Sin Actividad', 2: 'Baja', 3: 'Media', 4: 'Alta' };

export const scope = { alcanceServicio: shown('Alcance:', 'alcance_servicio') };

/** "No" is stored at once, "yes" once its detail is written; one that is erased later is stored as it is. */
const maintenance = (detail: Fumigation): AnyBlock =>
  atOnce(
    fields(detail, {
      mantenimiento: oneOf('¿Se realizó mantenimiento?', 'mantenimiento', {
        MantenimientoSi: ['Si', 1],
        MantenimientoNo: ['No', 0],
      }),
      detalle: when(
        ({ mantenimiento }) => mantenimiento === '1',
        longText('Detalle del mantenimiento:', 'detalle_mantenimiento', {
          placeholder: 'Escríbelo para guardar tu respuesta',
        }),
      ),
    }),
    {
      requires: ['mantenimiento'],
      // Values are compared as text, though the column holds a number. "1" with an empty detail
      // that was not touched is refused; once the worker erases a written detail, `isChanged` is
      // true and the empty text is stored. With "0" the first test fails and nothing is refused.
      refuses: ({ values, isChanged }) =>
        values.mantenimiento === '1' && !values.detalle && !isChanged('detalle') && ['detalle', 'Falta el detalle'],
      says: 'Se guardo el mantenimiento',
    },
  );

/** What was applied, against how much, and what was mended besides. */
export const applied = (
  detail: Fumigation,
  productSaid = 'El producto utilizado fue guardado correctamente',
): AnyBlock[] => [
  atOnce(fields(detail, { productoUtilizado: text('Producto utilizado:', 'producto_utilizado') }), {
    says: productSaid,
  }),
  coded(detail, 'tipoAplicacion', choice('Tipo de aplicación:', 'tipo_aplicacion', applications), {
    column: 'descripcion_tipo',
    texts: applications,
    says: 'Se guardo el tipo de aplicación',
    warns: 'Debes seleccionar un tipo de aplicación valido',
  }),
  coded(detail, 'gradoInfestacion', choice('Grado de infestación:', 'grado_infestacion', infestations), {
    column: 'descripcion_infestacion',
    texts: infestations,
    says: 'Se guardo el el grado de infestación',
    warns: 'Debes seleccionar un grado de infestación valido',
  }),
  maintenance(detail),
];
