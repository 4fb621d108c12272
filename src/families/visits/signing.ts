import { cedulas_general } from '../../kit/data/report';
import { type AnyForm, fields, save, text } from '../../kit/entries/fields';
import { signature } from '../../kit/inputs/signature';
import type { Operation, Page } from '../../kit/page/page';
import { replace } from '../../kit/page/router';
import type { SignedTable } from './tables';

const NAME = 'Nombre de quién firma:';

/** Who signs a visit that nobody rates: neither name nor signature must be there. */
export const signer = (general: SignedTable) =>
  fields(general, {
    NombreFirma: text(NAME, 'nombre_evalua'),
    signate: { ...signature('Firma:', 'firma_cliente'), empty: '' },
  });

/** Stores name and signature, the name with the report too, and goes on to the exit. */
export const saveSigner = (form: AnyForm<'NombreFirma' | 'signate'>, exit: Page): Operation =>
  save([fields(cedulas_general, { NombreFirma: text(NAME, 'nombre_evalua') }), form], {
    sets: () => ({ comentario_cliente: 'N/A' }),
    says: 'Guardado correctamente',
    next: () => replace(exit),
  });
