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
  return ubicacion.split(',').flatMap((place, index) => {
    const estacion = numbers[index]?.trim() || UNKNOWN;
    // People leave a comma behind the last one, too.
    return place.trim() ? { area: `${index + 1}. ${place.trim()}`, estacion } : [];
  });
}
