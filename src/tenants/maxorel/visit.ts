import { mdiAccount } from '@mdi/js';
import { page } from '../../kit/page';
import { filled, section, tour } from '../../kit/tour';
import { datosgeneralesServ1 } from './general';
import { visita_maxorel } from './tables';

/** What a visit to one kind of machine has of its own. */
interface Kind {
  title: string;
  /** The sections of its checklist, by the element ids of their icons. */
  phases: Parameters<typeof tour>[0];
}

/** The visits to the three kinds of machine are one: general data, the machine's own checklist, delivery and closing. */
export function visit({ title, phases }: Kind) {
  const sections = page(
    title,
    tour({
      img1: section(
        'Datos generales',
        datosgeneralesServ1,
        mdiAccount,
        filled(
          visita_maxorel,
          'no_orden',
          'fecha',
          'cliente',
          'sucursal_cliente',
          'direccion',
          'ciudad',
          'equipo',
          'marca',
          'modelo',
          'serie',
          'tipo_servicio',
        ),
      ),
      ...phases,
    }),
  );
  return { tour: sections };
}
