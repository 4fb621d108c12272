/*
 * Builds the tables for three families of sales scripts from a few shared lists. The families use
 * the same lists for visits, minutes, contacts and projects and differ mainly in their keys:
 * plain, ending in `_QW`, or ending in `_QY`. Strings and objects are assembled once at load, so
 * an edit to a shared piece reaches each family that uses it.
 */
import { master, type Takes } from '../takes';

/**
 * Used on six paths, with and without the minutes, under three different keys.
 */
const visits = `
  Valor id_ventas id_cedula foto_inicio nombre_cliente puesto_cliente telefono correo firma_cliente foto_salida
  id_proyecto tipo_visita foto_visita nivel pendiente_vendedor fecha_inicio fecha_final correo_apoyo actividadSelect
`;
const minutes = 'Valor id_minuta id_cedula tema compromiso fecha foto fecha_foto h_inicio h_fin';
const contacts = 'Valor id_contacto id_cedula id_proyecto nombre_cliente puesto_cliente telefono correo';

/** A seller's projects travel with every visit, and by themselves. */
const project = `
  id_proyecto id_usuario nombre_proyecto potencial segmento division fecha_creacion estatus enviado? estrategia
  metodo grupo nombre_cliente puesto_cliente telefono correo nivel
`;
/**
 * Puts `Valor` in front of the bare project names. The `Gestion` paths use `project` itself under
 * `datos`, without that word.
 */
const projects = `Valor ${project}`;

const arrival = { datos_v: 'id_usario nombre_usuario id_cliente nombre_cliente fecha_envio' };
/**
 * Stands alone on one path and shares an array with `arrival` on two others, where a single path
 * has both shapes.
 */
const support = { datosCedulaGeneral: master, apoyo: 'Valor proyecto companero comentario fecha' };

/**
 * The `sales_vantu` tables append to the shared list, so `${projects} id_cedula?` ends in one more
 * name and leaves `projects` unchanged for the other families. The question mark belongs to
 * `id_cedula` alone, as it does to `enviado` inside `project`.
 */
export default {
  '/ZRT2/app/ovk/guardar_VentasOVK_ConV.php': {
    datosCedulaGeneral: master,
    ventas_quenmors: visits,
    minuta: minutes,
    datos_contacto: contacts,
    tpms: 'Valor id_respuesta id_cedula id_tpm pregunta_tpm valor',
    proyectos_ovk: projects,
  },
  '/ZRT2/app/ovk/guardar_VentasOVK_SinV.php': {
    datosCedulaGeneral: master,
    ventas_quenmors: visits,
    proyectos_ovk: projects,
  },
  '/ZRT2/app/guardarDatosVentasOVK.php': support,
  '/ZRT2/app/guardardatosVenta.php': arrival,
  '/ZRT2/app/ARCHIVOSJSONS/OVK-Gestion.php': { datos: project },

  '/ZRT2/app/sales_vantu/guardar_VentasOVK_ConV.php': {
    datosCedulaGeneral: master,
    ventas_quenmors_QW: visits,
    minuta_QW: minutes,
    datos_contacto_QW: contacts,
    proyectos_ovk_QW: `${projects} id_cedula?`,
  },
  '/ZRT2/app/sales_vantu/guardar_VentasOVK_SinV.php': {
    datosCedulaGeneral: master,
    ventas_quenmors_QW: visits,
    proyectos_ovk_QW: `${projects} id_cedula?`,
  },
  '/ZRT2/app/guardarDatosVentasSales_vantu_D.php': [support, arrival],

  '/ZRT2/app/sales_pelmo/guardar_VentasOVK_ConV.php': {
    datosCedulaGeneral: master,
    ventas_quenmors_QY: visits,
    minuta_QY: minutes,
    datos_contacto_QY: contacts,
    proyectos_ovk_QY: projects,
  },
  '/ZRT2/app/sales_pelmo/guardar_VentasOVK_SinV.php': {
    datosCedulaGeneral: master,
    ventas_quenmors_QY: visits,
    proyectos_ovk_QY: projects,
  },
  '/ZRT2/app/guardarDatosVentasSales_pelmo_D.php': [support, arrival],
  '/ZRT2/app/ARCHIVOSJSONS/Sales_pelmo-Gestion.php': { datos: project },
} satisfies Takes;
