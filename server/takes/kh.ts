/*
 * Describes the one path that saves a visit, which takes master and the contact details.
 */
import { master, type Takes } from '../takes';

const datos_visita = `
  Valor id_dato id_cedula nombre_cliente nombre_contacto puesto_contacto telefono_contacto correo_contacto
`;

export default {
  '/ZRT2/app/kh/guardar_Visita.php': {
    datosCedulaGeneral: master,
    datos_visita,
  },
} satisfies Takes;
