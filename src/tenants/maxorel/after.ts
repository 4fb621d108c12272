/*
 * Collects the photos taken after the service in an album, and tells whether there are some.
 */
import { album } from '../../kit/lists/album';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { lacksRows, marking } from '../../kit/report/checks';
import { exists, nextSection } from '../../kit/report/tour';
import { fotos_posteriores } from './tables';

export const formServ43 = page(
  'Evidencias posteriores',
  album(fotos_posteriores, {
    id: 'tabla_diagnostico',
    label: 'Fotos después del servicio:',
    photo: 'foto',
    taken: 'fecha_registro',
  }),
  button('Continuar', nextSection),
);

/**
 * One stored photo is enough.
 */
export const afterDone = exists(fotos_posteriores);
/**
 * The counterpart of afterDone: without a row it gives the message and marks `imagenC`.
 */
export const afterLacks = marking(
  'imagenC',
  lacksRows(fotos_posteriores, "Por favor toma una evidencia en el módulo de 'Evidencias posteriores al servicio'"),
);
