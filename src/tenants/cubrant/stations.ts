/** Where a grease trap's evidence belongs: an area, and the station there. */
export interface Station {
  area: string;
  estacion: string;
}

const UNKNOWN = 'POR DEFINIR';
const known = (text: string) => (Number(text) === 0 ? UNKNOWN : text.trim());

/** The stations of a grease trap. Several are numbered; their places and numbers come in two texts with commas. */
export function stationsOf(ubicacion: string, estaciones: string): Station[] {
  if (!ubicacion.includes(',') || !estaciones.includes(','))
    return [{ area: known(ubicacion), estacion: known(estaciones) }];
  const numbers = estaciones.split(',');
  return ubicacion.split(',').flatMap((text, index) => {
    const place = text.trim();
    const estacion = numbers[index]?.trim() ?? '';
    // People leave a comma behind the last one, too, and write 0 for no number.
    return place || Number(estacion) !== 0
      ? { area: `${index + 1}. ${place}`.trim(), estacion: estacion || UNKNOWN }
      : [];
  });
}
