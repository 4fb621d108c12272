/*
 * Defines the reports for odour control and for installation, with removal as a variant of the
 * latter, and the pieces that the maintenance reports share with them. Each kind of equipment gets
 * its blocks and its mark from `photographed`; the blocks make a page, the page a section of the
 * tour. `worked` then holds back the closing until the photos are complete.
 */
import { mdiAirFilter, mdiHumanMaleFemale, mdiPaperRollOutline } from '@mdi/js';
import { cedulas_general } from '../../kit/data/report';
import { master, records, recordsWithout, type Upload } from '../../kit/data/upload';
import { fields, hour, shown, text } from '../../kit/entries/fields';
import { cards } from '../../kit/lists/list';
import { page } from '../../kit/page/page';
import { every, section } from '../../kit/report/tour';
import type { ReportType } from '../../kit/report/type';
import { photographed, workPhotographed } from './equipment';
import { report } from './report';
import { DatosentregasSQ, equipo_comision, evidencias_equipo_comision } from './tables';

/** What the customer reads of the general data is called otherwise there. */
export const readByCustomer = {
  foto: 'Foto',
  cliente: 'Nombre comercial',
  nombre_contacto: 'Nombre de la persona de contacto:',
};

/** The hours and who helped: nothing that must be told. */
const attendance = {
  hora_entrada: hour('Hora de entrada:', 'hora_entrada'),
  hora_salida: hour('Hora de salida:', 'hora_salida'),
  colaborador: text('Colaborador:', 'colaborador'),
} as const;

export const photographedEquipment = cards(evidencias_equipo_comision, 'Evidencias', {
  id: 'evidencias',
  photo: 'foto',
  texts: { '': 'equipo', 'Comentario:': 'comentarios', 'Fecha:': 'fecha' },
});

/** The service's header and its equipment, as the servers of all services take them. */
export const sentHeader = recordsWithout(
  DatosentregasSQ,
  'id_cedula',
  'localizacion',
  'fecha',
  'observaciones_generales',
);
/**
 * The maintenance reports send this list and `sentHeader` too, so a column left out here is
 * missing from their uploads as well.
 */
export const sentEquipment = recordsWithout(equipo_comision, 'id_equipo', 'id_cedula');

/**
 * Only the script differs: "guardarControlOlores" gives
 * /ZRT2/app/sorvana/guardarControlOlores.php. The parameter names are not those of the maintenance
 * upload, which has datos_cedula_general where this has datosCedulaGeneral, so the two sets cannot
 * be swapped.
 */
const uploadTo = (script: string): Upload => ({
  path: `/ZRT2/app/sorvana/${script}.php`,
  parameters: {
    datosCedulaGeneral: master,
    datosentregasSQ: sentHeader,
    evidencias_equipo: records(evidencias_equipo_comision),
    equipo_comision: sentEquipment,
  },
});

/**
 * Spread first in each report, so a key given afterwards replaces the whole value. That is why the
 * installation spreads `attendance` and `readByCustomer` again when it adds to them.
 */
const service = {
  header: DatosentregasSQ,
  tables: [evidencias_equipo_comision, equipo_comision],
  optional: attendance,
  readByCustomer,
  lookedOver: [photographedEquipment],
};

// Odour control

const odour = photographed('odour');
const bathrooms = photographed('bathrooms');
export const formSQ6 = page('Tipo de equipo', ...odour.blocks);
export const formSQ7 = page('Baños', ...bathrooms.blocks);

/**
 * Each section is done when its own equipment is entered and photographed. `worked` names both
 * kinds, since the closing is one for the whole report.
 */
export const {
  general: datosgeneralesSQ7,
  saveGeneral: guardardagecotrolres,
  closing: cierreSQ7,
  saveClosing: terminar_olores_post,
  exit: yamevoySQolores,
  finish: terminarOloresfinal,
  tour: recorridoSQ5,
  type: control,
} = report({
  ...service,
  type: 'Control',
  title: 'Control de olores',
  list: 'control',
  sections: {
    img2: section('Tipo de equipo', formSQ6, mdiAirFilter, every(odour.done, workPhotographed('odour'))),
    img3: section('Baños', formSQ7, mdiHumanMaleFemale, every(bathrooms.done, workPhotographed('bathrooms'))),
  },
  worked: { photographed: workPhotographed('odour', 'bathrooms'), module: 'TIPO DE EQUIPO Y/O BAÑOS' },
  upload: uploadTo('guardarControlOlores'),
});

// Installation and removal

const hygiene = photographed('installed');
/**
 * The page serves installation and removal alike; the activity, read from the report's own
 * tipo_cedula, shows which of them this is.
 */
export const formSQ8 = page(
  'Equipos',
  fields(cedulas_general, { actividad: shown('Actividad:', 'tipo_cedula') }),
  ...hygiene.blocks,
);

/**
 * The section's mark is `hygiene.done` alone; the photos are checked by `worked` when the closing
 * is opened.
 */
export const {
  general: datosgeneralesSQ6,
  saveGeneral: guardarintallbdDES,
  closing: cierreSQ6,
  saveClosing: terminar_instalacion_post,
  exit: yamevoySQinstall,
  finish: terminarInstalacionSQfinal,
  tour: recorridoSQ6,
  type: installing,
} = report({
  ...service,
  type: 'Instalacion',
  title: 'Instalación y desinstalación',
  list: 'instalacion',
  optional: { ...attendance, localizacion: text('Localización:', 'localizacion') },
  readByCustomer: { ...readByCustomer, colaborador: '', localizacion: '' },
  sections: { img2: section('Equipos', formSQ8, mdiPaperRollOutline, hygiene.done) },
  worked: { photographed: workPhotographed('installed'), module: 'EQUIPOS' },
  upload: uploadTo('guardarInstalacionDesinstalacion'),
});

export const instalacion: ReportType = { ...installing, title: 'Instalación' };
/**
 * Needs a type and list of its own, because programmed visits are matched by type. Pages, tables
 * and upload stay those of the installation, and the tour keeps the title that names both.
 */
export const desinstalacion: ReportType = {
  ...installing,
  type: 'Desinstalacion',
  title: 'Desinstalación',
  list: 'desinstalacion',
};
