/** How a piece of equipment or of the firm's image is. */
export const BAD = 'Mal Estado';
export const state = { radio1: ['Buen estado', 'Buen Estado'], radio2: ['Mal estado', BAD] } as const;

/** The same as the customer reads it. */
export const standing = (estado: string) => estado && `Equipo en ${estado}`;

export const ALL = 'Debes de llenar todos los campos';
