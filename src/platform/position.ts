/** Why there is no position: the worker switched location off, or the phone found none. */
export class NoPosition extends Error {
  constructor(
    readonly switchedOff: boolean,
    message: string,
  ) {
    super(message);
  }
}

/** The phone's position as every table keeps it: latitude and longitude joined by a comma. */
export const position = (options?: PositionOptions): Promise<string> =>
  new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(`${coords.latitude},${coords.longitude}`),
      (error) => reject(new NoPosition(error.code === error.PERMISSION_DENIED, error.message)),
      options,
    ),
  );
