/*
 * Holds the field lists for the service forms saved under the halcyra paths, plus one path that
 * saves a ticket by itself. Near-identical lists stand side by side because the paths differ in
 * field name, in whether Valor is present and in whether rows carry id_cedula. The map picks the
 * variant for each path, and several constants double as field names through shorthand properties.
 */
import { master, type Takes } from '../takes';

const datos_generales_halcyra = `
  Valor id_cedula orden_servicio foto_entrada razon_social ruc local direccion nombre_contacto telefono1 telefono2
  email tipo_servicio firma_cliente fecha_cliente cargo dni foto_salida
`;
const fotografias_reposicion_revision = `
  Valor id_cedula tipo_fotografia comentario_fotografia fotografia fecha_fotografia id_evidencia
`;
/**
 * Has the same names as datos_generales_halcyra except id_cedula, in another order. The
 * preventive, corrective and installation paths use this one, while the replacement path uses the
 * other, under a differently spelled field.
 */
const datosGeneralesHalcyra = `
  Valor direccion email fecha_cliente firma_cliente foto_entrada foto_salida local nombre_contacto orden_servicio
  razon_social ruc telefono1 telefono2 tipo_servicio cargo dni
`;
/**
 * The replacement path doesn't use this list or evidencias_halcyra. It writes longer ones inline
 * under the same two field names, adding id_cedula to both and id_evidencia to the second, so an
 * edit here doesn't reach it.
 */
const datos_equipos_halcyra = 'Valor id_cliente id_equipo marca modelo ubicacion';
const evidencias_halcyra = 'Valor comentario fecha foto page';
const tickets_halcyra = 'Valor id_cedula id_ticket descripcion_ticket criticidad estado codigo_equipo seccion';
const fotografias_tickets_halcyra = 'Valor id_ticket comentario fotografia fecha_fotografia';
/**
 * Repeats the 17 names of datos_generales_halcyra without Valor, for the Flow path, whose three
 * other-than-master lists all go without it.
 */
const datosGenerales = `
  id_cedula orden_servicio foto_entrada razon_social ruc local direccion nombre_contacto telefono1 telefono2 email
  tipo_servicio firma_cliente fecha_cliente cargo dni foto_salida
`;

const fotos_halcyra = 'Valor id_cedula fase apartado foto fecha id_foto';

/**
 * The version suffixes are part of the keys, so a path with another suffix needs an entry of its
 * own. In the ticket path, estado is the one name with a trailing ?, which has to stay attached to
 * it when the list is reordered. That path also has no datosCedulaGeneral entry.
 */
export default {
  '/ZRT2/app/halcyra/guardar_Reposicion.php': {
    datosCedulaGeneral: master,
    datos_generales_halcyra,
    datos_equipos_halcyra: 'Valor id_cedula id_cliente modelo marca ubicacion id_equipo',
    reposicion_halcyra: 'Valor id_cedula nivelador kit_micro micro_activados observaciones id_reposicion',
    evidencias_halcyra: 'Valor id_cedula comentario foto fecha page id_evidencia',
    fotos_halcyra,
    fotografias_reposicion_revision,
  },
  '/ZRT2/app/halcyra/guardarPreventivo_7_5_65.php': {
    datosCedulaGeneral: master,
    datosGeneralesHalcyra,
    datos_equipos_halcyra,
    evidencias_halcyra,
    fotos_halcyra,
    check_limpieza: 'Valor id_cedula fallos componente comentarios piezas',
    check_revision: 'Valor id_cedula fallos componente comentarios piezas observaciones fuente',
    tickets_halcyra,
    fotografias_tickets_halcyra,
    checklist_halcyra: 'Valor fase pregunta id valor tipo',
  },
  '/ZRT2/app/halcyra/guardarCorrectivo_7_5_65.php': {
    datosCedulaGeneral: master,
    datosGeneralesHalcyra,
    datos_equipos_halcyra,
    evidencias_halcyra,
    mmto_correctivo: 'Valor id_cedula reparacion funcionamiento',
    tickets_halcyra,
    fotografias_tickets_halcyra,
  },
  '/ZRT2/app/halcyra/guardarInstalacion_7_5_65.php': {
    datosCedulaGeneral: master,
    datosGeneralesHalcyra,
    evidencias_halcyra,
    datos_equipos_halcyra,
  },
  '/ZRT2/app/halcyra/guardarHalcyraFlow_7_5_72.php': {
    datosCedulaGeneral: master,
    datosGenerales,
    datosEquipos: 'id_cedula id_cliente modelo marca ubicacion id_equipo',
    datosEvidencias: 'id_cedula comentario foto fecha page id_evidencia',
  },
  '/ZRT2/app/halcyra/guardarTicket_7_5_64.php': {
    datos_tickets: `
      id_cliente nombre_local id_equipo modelo_equipo codigo_equipo criticidad descripcion fotografia_evidencia
      fecha_levanta id_usuario estado?
    `,
  },
} satisfies Takes;
