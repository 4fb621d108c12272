/** Why there is no position: the worker switched location off, or the phone found none. */
export class NoPosition extends Error {
  constructor(
    readonly switchedOff: boolean,
    message: string,
  ) {
    super(message);
  }
}

/**
 * The phone's position as every table keeps it: latitude and longitude joined by a comma. It is the office's proof of a visit, as
 * exact as the phone can tell. Whoever can't wait for that says for how long, in ms.
 */
export const position = (timeout?: number): Promise<string> =>
  new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(`${coords.latitude},${coords.longitude}`),
      (error) => reject(new NoPosition(error.code === error.PERMISSION_DENIED, error.message)),
      { enableHighAccuracy: true, timeout },
    ),
  );
