/*
 * Ends the visit with the technician's signature and a photo on leaving, both of which `close`
 * requires before the report is finished.
 */
import { fields } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { signature } from '../../kit/inputs/signature';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { close, departure } from '../../kit/report/closing';
import { visita_maxorel } from './tables';

const signed = fields(visita_maxorel, { signate: signature('Firma del técnico:', 'firma_tecnico') });
/**
 * Takes in the input of `signed`, so that photo and signature are checked together although the
 * page draws `signed` by itself.
 */
const left = fields(visita_maxorel, {
  imagenC: photo('Fotografía de salida:', 'foto_salida'),
  ...signed.inputs,
});
export const terminarReporteServ = close([left], {
  requires: { imagenC: 'La fotografia es obligatoria', signate: 'La firma es obligatoria' },
});
export const yamevoyserv2 = page('Ya me voy', ...departure, signed, button('Terminar', terminarReporteServ));
