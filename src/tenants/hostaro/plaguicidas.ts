/*
 * Defines the report on services and pesticides. One page records treated areas, another the
 * equipment lent to the customer, and both go as sections into the shared monitoring frame with a
 * further question on the kind of establishment. Unlike a plain monitoring report it brings its
 * own observations, chosen from the company's list, which makes the closing stricter. Several
 * choices accept an answer outside their list, entered in a companion element.
 */
import { mdiArchive, mdiSprayBottle } from '@mdi/js';
import { alike, code, entry, likeLast, number, save, staying, text } from '../../kit/entries/fields';
import { choiceOrOther, choiceStaying } from '../../kit/inputs/or-other';
import { button } from '../../kit/page/button';
import { page } from '../../kit/page/page';
import { complete, nextSection, section } from '../../kit/report/tour';
import { pesticides } from './materials';
import { monitoring } from './monitoring';
import { observations } from './observations';
import { ALL, readings, sent } from './readings';
import { eqComodatoSP as comodatos, datos_gral_serviplag, monitoreo_servicios_plag } from './tables';

/** The next area is often treated like the last one. */
const treated = readings(monitoreo_servicios_plag, {
  inputs: {
    nombre_area: choiceStaying(
      'Área:',
      'nombre_area',
      async () => ['Almacén', 'Andén', 'Baños', 'Cocina', 'Comedor', 'Oficinas', 'Perímetro', 'Producción'],
      'otra_area',
    ),
    hallazgo: choiceStaying(
      'Hallazgo:',
      'hallazgo',
      async () => ['Sin hallazgo', 'Cucarachas', 'Hormigas', 'Moscas', 'Roedores', 'Arañas'],
      'otro_hallazgo',
    ),
    metodo: choiceStaying(
      'Método de aplicación:',
      'metodo',
      async () => ['Aspersión', 'Termonebulización', 'Gel', 'Espolvoreo', 'Cebado'],
      'otro_metodo',
    ),
    cod_material: staying(choiceOrOther('Material:', 'cod_material', pesticides, 'otro_mat')),
    lote: staying(code('Lote:', 'lote')),
    dosis: staying(text('Dosis:', 'dosis')),
    cant_uti: staying(text('Cantidad utilizada:', 'cant_uti')),
  },
  id: 'proyectos_content',
});
/**
 * No input is marked optional, so each one that is not read-only has to be filled before an area
 * is saved; without a lote, for instance, the worker gets the message in ALL. Values marked as
 * staying spare typing them again for the next area.
 */
export const guardarMonitoreoServiPlagHostaro = treated.save;
export const monitoreoServiPlag = page('Aplicaciones', ...treated.blocks);

/** Each save is a count of its own. */
const loaned = entry(
  comodatos,
  likeLast(
    alike(number, {
      cant_comod1: 'Cebaderos:',
      cant_comod2: 'Trampas mecánicas:',
      cant_comod3: 'Trampas de goma:',
      cant_comod4: 'Lámparas UV:',
      cant_comod5: 'Trampas de feromona:',
      cant_comod6: 'Cortinas de aire:',
      cant_comod7: 'Dosificadores de aroma:',
      cant_comod8: 'Señalamientos:',
    }),
  ),
);
/**
 * All eight counts are required together. The tour moves on after this save, whereas saving an
 * area stays on its page so that another can follow.
 */
export const guardarEqComodato = save(loaned, {
  requires: 'all',
  missing: ALL,
  says: 'Datos guardados correctamente!',
  next: nextSection,
});
/**
 * The page takes the name eqComodatoSP, which is also the table's; that is why the table is
 * imported as comodatos. The request below uses the name once more, as the parameter that carries
 * the table's rows.
 */
export const eqComodatoSP = page('Equipo en comodato', loaned, button('Guardar', guardarEqComodato));

/**
 * The two sections count as done by different rules: the areas as soon as one row exists, the lent
 * equipment when its entry is complete. The list name differs from the type, so changing one must
 * not change the other. Passing observations also makes the closing's photo compulsory.
 */
export const {
  general: datosGeneralesServiPlag,
  saveGeneral: fnGuardarDatosServPlagHostaro,
  closing: cierreServiPlag,
  saveClosing: fnGuardarCierreServPlagHostaro,
  exit: yaMeVoyServiPlagHostaro,
  finish: fnTerminarCierreServPlagHostaro,
  tour: recorridoServicioPlaguicidas,
  type: plaguicidas,
} = monitoring({
  type: 'monitoreo_servicios_plag',
  title: 'Monitoreo de Servicios y/o Plaguicidas',
  list: 'monitoreo_serv_plag',
  header: datos_gral_serviplag,
  readings: [monitoreo_servicios_plag, comodatos],
  general: {
    establecimiento: choiceOrOther(
      'Establecimiento:',
      'establecimiento',
      async () => ['Restaurante', 'Hotel', 'Oficina', 'Almacén', 'Planta industrial', 'Escuela', 'Hospital'],
      'otro_estab',
    ),
  },
  observations,
  sections: {
    img2: section('Aplicaciones', monitoreoServiPlag, mdiSprayBottle, treated.done),
    img5: section('Equipo en comodato', eqComodatoSP, mdiArchive, complete(loaned)),
  },
  script: 'guardar_servicios_plag',
  sends: {
    datos_generales_servicios_plag: sent(datos_gral_serviplag),
    monitoreo_servicio_plag: sent(monitoreo_servicios_plag),
    eqComodatoSP: sent(comodatos),
  },
});
