import { sellingCompany } from '../../families/sales/seller';
import { integer } from '../../kit/data/table';

/** Its projects have a column for a report, which nothing fills: under its own name it would make them a report's rows. */
export const tenant = sellingCompany('vantu', 'QW', { report: integer('id_cedula') });
