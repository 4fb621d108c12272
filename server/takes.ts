/** The keys of a parameter's records, with blanks between them. One that may be missing ends with "?". */
type Keys = string;

/** What a form holds: records by parameter, in this order; or, where none has records, the parameters' names. */
type Parameters = Record<string, Keys> | Keys;

/** What the servers take, by address. An address may take one of several forms. */
export type Takes = Record<string, Parameters | Parameters[]>;

/** Stands where a parameter is a text, and no list of records. */
export const text = '';

export const masterAlone = `
  id_cedula tipo_cedula id_usuario nombre_usuario fecha_entrada geolocalizacion_entrada id_cliente nombre_cliente
  horario_programado calificacion fecha_salida geolocalizacion_salida nombre_evalua comentario_cliente fecha_envio
`;
export const master = `Valor ${masterAlone}`;
