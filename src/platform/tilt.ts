/** How the phone is held, in degrees: front to back, and left to right. */
interface Tilt {
  beta: number;
  gamma: number;
}

const READINGS = 3;

/** The quarter turns to the right that put a photo upright: none, or 1 or -1 when the phone stood on its side. */
export function turnsUpright(readings: Tilt[]): number {
  const held = readings.reduce((smooth, { beta, gamma }) => {
    const overhead = Math.abs(beta) > 90;
    const upright = overhead ? 2 - Math.abs(beta) / 90 : Math.abs(beta) / 90;
    const sideways = (overhead ? -gamma : gamma) / 90;
    return 0.7 * smooth + 0.3 * (sideways / Math.max(0.25, upright));
  }, 0);
  const rounded = Number(held.toFixed(1));
  return Math.abs(rounded) >= 2 ? Math.sign(rounded) : 0;
}

/**
 * Reads how the phone is held now, and answers with the turns for a photo just taken. A phone that does not say never
 * answers; where the screen has turned with the phone, its photos are upright already.
 */
export function photoTurns(signal: AbortSignal): Promise<number> {
  const readings: Tilt[] = [];
  return new Promise((resolve) => {
    const read = ({ beta, gamma }: DeviceOrientationEvent) => {
      if (beta === null || gamma === null || readings.push({ beta, gamma }) < READINGS) return;
      removeEventListener('deviceorientation', read);
      resolve(screen.orientation.angle ? 0 : turnsUpright(readings));
    };
    addEventListener('deviceorientation', read, { signal });
  });
}
