import { platformDateTime } from '../../../kit/data/dates';
import { album } from '../../../kit/lists/album';
import { fotos_check } from '../tables';

/** Under which words the server keeps the photos of each kind of machine. */
const labels: Record<number, string> = {
  1: '?Equipos Fríos',
  2: '?Equipos Calientes',
  3: '?Equipos Rational',
  22: '?Cafetera Benn',
  23: '?Capuchinera',
  24: '?Vitrina de postres',
  25: '?Rostricero',
  26: '?Conservador Caliente',
  27: '?Molino de cafe',
  28: '?Tostador',
  30: '?Vitrina Caliente',
  31: '?Freidora',
  32: '?Horno de pizza',
  33: '?Plancha',
  34: '?Vitrina Pizza',
  35: '?Display de pollos',
  37: '?Refrigerador',
  38: '?Mesa fria',
  39: '?Congelador',
  40: '?Fabricador de Hielo',
  41: '?Refrigerador',
  42: '?Rebanadora',
  43: '?Procesador',
  44: '?Emplayadora',
  45: '?Garnita Bunn',
  46: '?Mantecadora Tayor',
  47: '?Vitrina de Gelato',
  48: '?Refrigerador',
  49: '?Congelador',
};

/** Photos of the machine in hand, beside the evidence of its checklist in the same table. */
export const machinePhotos = (kind: number, id_equipo: number) =>
  album(fotos_check, {
    id: 'tabla_qvx',
    label: 'Fotos del equipo:',
    photo: 'foto',
    taken: 'fecha_foto',
    dated: platformDateTime,
    says: 'Foto guardada correctamente',
    of: { fase: String(kind), observaciones: labels[kind] ?? '', no_pregunta: '0', id_equipo },
  });
