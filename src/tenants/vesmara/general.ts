/*
 * Asks for the audit's general data and stores them in the header row that also holds the tour
 * flags. Four inputs are required, and a save leads on to the next section.
 */
import { day, email, fields, hour, number, phone, save, text } from '../../kit/entries/fields';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { complete, nextSection } from '../../kit/report/tour';
import { DG_Vesmara } from './tables';

/**
 * The company and the mail address already have values from the start of the audit and can be
 * corrected here.
 */
const general = fields(DG_Vesmara, {
  empresa: text('Empresa:', 'DG_Empresa'),
  canEmpleados: number('Cantidad de empleados:', 'DG_CEmpleados'),
  fecAudi: day('Fecha de la auditoría:', 'DG_FechaA'),
  hora: hour('Hora:', 'DG_HoraA'),
  contacto: text('Contacto:', 'DG_Contacto'),
  puesto: text('Puesto:', 'DG_Puesto'),
  mail: email('Correo:', 'DG_Correo'),
  movil: phone('Móvil:', 'DG_Movil'),
});
export const generalDone = complete(general);
export const guardarDGVR = save(general, {
  requires: ['empresa', 'canEmpleados', 'fecAudi', 'hora'],
  missing: 'Debes llenar todos los campos',
  next: nextSection,
});
export const datosgeneralesVR = page('Datos generales', general, button('Guardar', guardarDGVR));
