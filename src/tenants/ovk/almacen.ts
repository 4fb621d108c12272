/*
 * Builds the page of warehouse photos and its save; the table is imported as almacenes because the
 * page is exported as almacenOVK.
 */
import { warehouseSection } from '../../families/supplies/sections';
import { page } from '../../kit/page/page';
import { almacenOVK as almacenes, datosOVK } from './tables';

const warehouse = warehouseSection(datosOVK, almacenes, { requires: [], says: '' });
export const guardaAlmacen = warehouse.save;
export const almacenOVK = page('Fotografías del Almacén', ...warehouse.blocks);
