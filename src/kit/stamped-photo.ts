import { dateTime } from './dates';
import { type Input, noted } from './inputs';
import { photo } from './photo';
import { locate } from './place';

/** The columns of a photo, and of when and where it was taken. */
export interface Stamped<C extends string> {
  photo: C;
  taken: C;
  where: C;
}

/** A photo that keeps the moment of the tap that took it, and where the phone was. Its inputs carry the slot's number. */
export const stampedPhoto = <C extends string = never>(
  label: string,
  slot: number | '',
  columns?: Stamped<C>,
): Record<string, Input<C>> => ({
  [`imagenC${slot}`]: photo(label, columns?.photo, {
    notes(page) {
      const { geolocation = '' } = page.values;
      // The phone may have moved on by the next photo.
      locate(page);
      return { [`fechaCapturaimagenC${slot}`]: dateTime(), [`geolocationimagenC${slot}`]: geolocation };
    },
  }),
  [`fechaCapturaimagenC${slot}`]: noted(columns?.taken as C),
  [`geolocationimagenC${slot}`]: noted(columns?.where as C),
});
