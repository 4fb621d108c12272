import { html } from 'lit-html';
import type { Drawing, OpenPage } from '../../kit/page/page';

export const ALL = 'Debes de llenar todos los campos';

/** How a piece of equipment or of the company's image is. */
const BAD = 'Mal Estado';
const GOOD = 'Buen Estado';
export const state = { radio1: ['Buen estado', GOOD], radio2: ['Mal estado', BAD] } as const;
export const isBad = ({ estado }: OpenPage['values']) => estado === BAD;

/** The same as the customer reads it. */
export const standing = (estado: string): Drawing =>
  estado && html`<b class=${estado === BAD ? 'bad' : 'good'}>Equipo en ${estado}</b>`;

export const CUSTOMERS_IMAGE = 3;
export const imageTypes: Record<string, string> = {
  1: 'Wallchart',
  2: 'Etiqueta',
  [CUSTOMERS_IMAGE]: 'Imagen del Cliente',
  4: 'Carpeta del Cliente',
  5: 'Concentración de Equipos',
  6: 'Envío de Etiquetas',
  7: 'Envío de FT electrónicas',
};
