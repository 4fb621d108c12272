/*
 * Gives chosen Material Design paths short names of the kit's own, so that callers pass one of
 * these, as `icons.check`, to `icon` for drawing.
 */
import {
  mdiAccount,
  mdiAlert,
  mdiArrowLeft,
  mdiCamera,
  mdiCameraRetake,
  mdiCheck,
  mdiCheckCircle,
  mdiChevronLeft,
  mdiChevronRight,
  mdiClose,
  mdiCloseCircle,
  mdiDelete,
  mdiImage,
  mdiInformation,
  mdiMenu,
  mdiPencil,
  mdiStar,
  mdiStarOutline,
} from '@mdi/js';
import { type SVGTemplateResult, svg } from 'lit-html';

/** The kit's own icons, as paths. A tenant that wants another one takes it from the same collection. */
export const icons = {
  account: mdiAccount,
  back: mdiArrowLeft,
  camera: mdiCamera,
  cameraRetake: mdiCameraRetake,
  check: mdiCheck,
  chevron: mdiChevronRight,
  previous: mdiChevronLeft,
  close: mdiClose,
  delete: mdiDelete,
  gallery: mdiImage,
  menu: mdiMenu,
  pencil: mdiPencil,
  star: mdiStar,
  starOutline: mdiStarOutline,
  success: mdiCheckCircle,
  warning: mdiAlert,
  error: mdiCloseCircle,
  info: mdiInformation,
};

/**
 * Takes the path data itself, not a name, drawn on the collection's 24 by 24 grid. Screen readers
 * skip the result, so whatever shows an icon alone must carry its own label.
 */
export const icon = (path: string): SVGTemplateResult =>
  svg`<svg class="icon" viewBox="0 0 24 24" aria-hidden="true"><path d=${path}></path></svg>`;
