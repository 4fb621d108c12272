import { comparable, textsIn } from '../../kit/data/text';

/** The materials of a downloaded list by what is stored of them, or what else is known, under their codes and names. */
const materials = (list: string, code: string, stored: string) => async (): Promise<[stored: string, text: string][]> =>
  (await textsIn(list)).flatMap((material) => {
    const text = `${material[code] ?? ''} ${material.nombre_comercial ?? ''}`.trim();
    return text ? [[material[stored] || text, text]] : [];
  });

export const baits = materials('datos_materiales_monroedor', 'codigo', 'nombre_comercial');

/** Stands in the list for any that it lacks: whoever applied one says which. */
const OTHER = 'otro';
const listed = materials('datos_materiales_transportes', 'codigo_material', 'codigo_material');
export const pesticides = async () => (await listed()).filter(([code]) => comparable(code) !== OTHER);
