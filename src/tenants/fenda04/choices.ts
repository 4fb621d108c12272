/*
 * Holds the options that the forms of a property visit share. Three lists end in OTHER, and
 * isOther tests an input for it, so that a form can ask for the text behind it.
 */
import type { OpenPage } from '../../kit/page/page';

export const OTHER = 'Otro';
/** Whether a choice asks to be written out. */
export const isOther = (id: string) => (values: OpenPage['values']) => values[id] === OTHER;

export const properties = [
  'Casa',
  'Departamento',
  'Terreno',
  'Oficina',
  'Local comercial',
  'Bodega',
  'Edificio',
  OTHER,
];
export const resources = ['Recursos propios', 'Crédito bancario', 'Infonavit', 'Fovissste', OTHER];
export const media = ['Portal inmobiliario', 'Redes sociales', 'Recomendación', 'Lona o cartel', OTHER];
export const operations = ['Venta', 'Renta'];

/**
 * Forms store the number; letters turns it into the name for the sale and rent papers, so 7
 * becomes 'Gustavo A. Madero'.
 */
export const boroughs: Record<string, string> = {
  1: 'Álvaro Obregón',
  2: 'Azcapotzalco',
  3: 'Benito Juárez',
  4: 'Coyoacán',
  5: 'Cuajimalpa',
  6: 'Cuauhtémoc',
  7: 'Gustavo A. Madero',
  8: 'Iztacalco',
  9: 'Iztapalapa',
  10: 'Magdalena Contreras',
  11: 'Miguel Hidalgo',
  12: 'Milpa Alta',
  13: 'Tláhuac',
  14: 'Tlalpan',
  15: 'Venustiano Carranza',
  16: 'Xochimilco',
};
