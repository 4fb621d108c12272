import { dateTime } from '../../kit/dates';
import { choice, day, longText } from '../../kit/fields';
import { page } from '../../kit/page';
import { entries } from '../../kit/part';
import { store } from '../../platform/store';
import { site } from './site';
import { minuta_PELMO } from './tables';

/** An agreement is open until there is a photo of what was agreed. */
const OPEN = { fecha_entrega: '' };

const agreements = entries(
  'acuerdo',
  minuta_PELMO,
  {
    acuerdo: longText('Acuerdo:', 'acuerdo'),
    select2: choice('Urgencia:', 'urgencia', { Alta: 'Alta', Media: 'Media', Baja: 'Baja' }),
    fechaComp: day('Fecha compromiso:', 'fecha_compromiso'),
  },
  {
    id: 'tabla_PELMO12b',
    where: { ...OPEN, id_cliente: site },
    later: { Evidencia: ['foto', 'fecha_entrega'] },
    texts: { Acuerdo: 'acuerdo', Urgencia: 'urgencia', Compromiso: 'fecha_compromiso' },
    removed: 'El registro se elimino satisfactoriamente',
  },
  {
    requires: [],
    says: 'Se guardaron los datos correctamenteee',
    sets: ({ report }) => ({
      ...OPEN,
      report,
      id_user: Number(store.read('id_usuario')),
      id_cliente: site(),
      fecha: dateTime(),
    }),
  },
);
export const guardarMinutaPelmo = agreements.save;
export const acuerdos = page('Acuerdos', ...agreements.blocks);
