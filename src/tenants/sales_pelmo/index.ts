/*
 * Sets up one selling company with no project columns added.
 */
import { sellingCompany } from '../../families/sales/seller';

export const tenant = sellingCompany('pelmo', 'QY');
