import { button } from '../../kit/button';
import { close, departure } from '../../kit/closing';
import { fields } from '../../kit/fields';
import { page } from '../../kit/page';
import { photo } from '../../kit/photo';
import { signature } from '../../kit/signature';
import { visita_maxorel } from './tables';

const signed = fields(visita_maxorel, { signate: signature('Firma del técnico:', 'firma_tecnico') });
const left = fields(visita_maxorel, {
  imagenC: photo('Fotografía de salida:', 'foto_salida'),
  ...signed.inputs,
});
export const terminarReporteServ = close([left], {
  requires: { imagenC: 'La fotografia es obligatoria', signate: 'La firma es obligatoria' },
});
export const yamevoyserv2 = page('Ya me voy', ...departure, signed, button('Terminar', terminarReporteServ));
