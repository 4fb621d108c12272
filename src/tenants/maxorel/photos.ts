import { platformDateTime } from '../../kit/data/dates';
import { album } from '../../kit/lists/album';
import { lacksRows, marking } from '../../kit/report/checks';
import { fotos_diagnostico } from './tables';

interface Told {
  says?: string;
  dated?: typeof platformDateTime;
  /** The element id of their list. */
  id?: string;
}
/** How photos of a visit that maintains are told of: to the worker, and to its server, which gets the phone's own form of a date. */
export const MAINTAINED: Told = { says: 'Se guardo la fotografía', dated: platformDateTime };

/** How machines were found, or what became of them: the photos that `tipo` keeps apart from others, the newest first. */
export const photographs = (tipo: string, label: string, told: Told = {}) =>
  album(fotos_diagnostico, {
    id: 'tabla_diagnostico',
    label,
    photo: 'foto',
    taken: 'fecha',
    of: { tipo },
    newestFirst: true,
    ...told,
  });

/** What is said where none was taken. */
export const lacksPhoto = (text: string, of: { tipo?: string } = {}) =>
  marking('imagenC', lacksRows(fotos_diagnostico, text, of));
