import { sellingCompany } from '../sales/seller';

export const tenant = sellingCompany('vantu', 'QW');
