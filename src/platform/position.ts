/** Why there is no position: the worker switched location off, or the phone found none or may not tell it. */
export class NoPosition extends Error {
  constructor(
    readonly switchedOff: boolean,
    message: string,
  ) {
    super(message);
  }
}

export const NEEDS_PERMISSION =
  'Enciende tu ubicación. Verifica que Vantu tenga el permiso de ubicación habilitada en su dispostivo movil';

/** A refusal may mean both. Not every browser says whether it is forbidden to tell, and some say so with location off, too. */
async function reasonOf({ code, PERMISSION_DENIED, message }: GeolocationPositionError): Promise<NoPosition> {
  if (code !== PERMISSION_DENIED) return new NoPosition(false, message);
  const asked = await navigator.permissions?.query({ name: 'geolocation' }).catch(console.warn);
  return asked?.state === 'denied' ? new NoPosition(false, NEEDS_PERMISSION) : new NoPosition(true, message);
}

/**
 * The phone's position as every table keeps it: latitude and longitude joined by a comma. It is the office's proof of a visit, as
 * exact as the phone can tell. Whoever can't wait for that says for how long, in ms.
 */
export const position = (timeout?: number): Promise<string> =>
  new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(`${coords.latitude},${coords.longitude}`),
      async (error) => reject(await reasonOf(error)),
      { enableHighAccuracy: true, timeout },
    ),
  );
