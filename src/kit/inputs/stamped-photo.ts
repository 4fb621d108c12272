import { dateTime } from '../data/dates';
import type { OpenPage } from '../page/page';
import { type Input, noted } from './inputs';
import { photo } from './photo';

/** The columns of a photo, and of when and where it was taken. */
export interface Stamped<C extends string> {
  photo: C;
  taken: C;
  where: C;
}

/**
 * A photo that keeps the moment of the tap that took it, and where the phone was: the place that is known already, until the phone
 * finds a newer one. Its inputs carry the slot's number.
 */
export const stampedPhoto = <C extends string = never, const S extends number | '' = number>(
  label: string,
  slot: S,
  columns?: Stamped<C>,
  as = dateTime,
  known = ({ values }: OpenPage) => values.geolocation ?? '',
): Record<`imagenC${S}` | `fechaCapturaimagenC${S}` | `geolocationimagenC${S}`, Input<C>> =>
  ({
    [`imagenC${slot}`]: photo(label, columns?.photo, {
      notes: (page) => ({ [`fechaCapturaimagenC${slot}`]: as(), [`geolocationimagenC${slot}`]: known(page) }),
      where: `geolocationimagenC${slot}`,
    }),
    [`fechaCapturaimagenC${slot}`]: noted(columns?.taken as C),
    [`geolocationimagenC${slot}`]: noted(columns?.where as C),
  }) as never;
