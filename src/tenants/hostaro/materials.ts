import { textsIn } from '../../kit/data/text';

/** The materials of a downloaded list by what is stored of them, under their codes and names. */
const materials = (list: string, code: string, stored: string) => async (): Promise<[stored: string, text: string][]> =>
  (await textsIn(list)).map((material) => [
    material[stored] ?? '',
    `${material[code] ?? ''} ${material.nombre_comercial ?? ''}`.trim(),
  ]);

export const baits = materials('datos_materiales_monroedor', 'codigo', 'nombre_comercial');
export const pesticides = materials('datos_materiales_transportes', 'codigo_material', 'codigo_material');
