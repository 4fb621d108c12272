import { album } from '../../kit/lists/album';
import { fotos_diagnostico } from './tables';

/** What is said of a photo of a visit that maintains. */
export const PHOTOGRAPHED = 'Se guardo la fotografía';

/** How machines were found, or what became of them: the photos that `tipo` keeps apart from others, the newest first. */
export const photographs = (tipo: string, label: string, says?: string, id = 'tabla_diagnostico') =>
  album(fotos_diagnostico, {
    id,
    label,
    photo: 'foto',
    taken: 'fecha',
    of: { tipo },
    says,
    newestFirst: true,
  });
