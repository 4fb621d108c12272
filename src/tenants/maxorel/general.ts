import { eq } from 'drizzle-orm';
import { cedulas_general } from '../../kit/data/report';
import { storeRow } from '../../kit/data/rows';
import {
  code,
  email,
  fields,
  type Inputs,
  missingNames,
  phone,
  type SaveRules,
  save,
  shown,
  text,
} from '../../kit/entries/fields';
import { button, lines } from '../../kit/page/button';
import { say } from '../../kit/page/dialogs';
import { onlyIf, type Page, page } from '../../kit/page/page';
import { byName, replace } from '../../kit/page/router';
import { filled, type Mark, nextSection, onward } from '../../kit/report/tour';
import type { Transaction } from '../../platform/database';
import { formServ40, isReprogrammed, reprogramarVisitaServ, state } from './reprogram';
import { visita_maxorel } from './tables';

/** A report is named after the customer and its branch. */
export const customerName = (customer = '', branch = ''): string => `${customer} ${branch}`;

const site = {
  fecha: shown('Fecha:', 'fecha'),
  orden: code('Orden de servicio:', 'no_orden'),
  cliente: text('Cliente:', 'cliente'),
  suc_cliente: text('Sucursal:', 'sucursal_cliente'),
  direccion: text('Dirección:', 'direccion'),
  ciudad: text('Ciudad:', 'ciudad'),
  telefono: phone('Teléfono:', 'telefono'),
  correo: email('Correo:', 'correo'),
} as const;
export const equipment = {
  equipo: text('Equipo:', 'equipo'),
  marca: text('Marca:', 'marca'),
  modelo: code('Modelo:', 'modelo'),
  serie: code('Número de serie:', 'serie'),
} as const;
const prospect = { orden_prospecto: code('Orden de prospecto:', 'orden_prospecto') } as const;
/** Chosen when the visit began. */
const service = {
  tipo_servicio: shown('Tipo de servicio:', 'tipo_servicio', (type) => type.replace('_', ' ')),
} as const;

/** The general data of a visit: their page, and when they are done. */
export interface General {
  page: Page;
  done: Mark;
}

/** Names the report anew when its customer is corrected. */
async function nameAnew(tx: Transaction, report: number) {
  const [visit] = await tx
    .select({ cliente: visita_maxorel.cliente, sucursal_cliente: visita_maxorel.sucursal_cliente })
    .from(visita_maxorel)
    .where(eq(visita_maxorel.id_cedula, report));
  const nombre_cliente = customerName(visit?.cliente ?? '', visit?.sucursal_cliente ?? '');
  await storeRow(tx, cedulas_general, report, { nombre_cliente });
}

const known = ['no_orden', 'fecha', 'cliente', 'sucursal_cliente', 'direccion', 'ciudad', 'tipo_servicio'] as const;
const withMachine = filled(visita_maxorel, ...known, 'equipo', 'marca', 'modelo', 'serie');

/** What is begun there belongs to the tour's section of that name. */
const toHours = () => byName(formServ40.title, () => replace(formServ40));

/** What is known of a visit, to be completed and corrected, and the way to put the visit off. */
function generalData(
  inputs: Inputs<typeof visita_maxorel>,
  saving: SaveRules<typeof visita_maxorel, string>,
  done = withMachine,
): General {
  const form = fields(visita_maxorel, inputs);
  const data = page(
    'Datos generales',
    state,
    form,
    button('Guardar', save(form, { also: nameAnew, ...saving })),
    onlyIf((page) => !isReprogrammed(page), button('Reprogramar visita', reprogramarVisitaServ, 'secondary')),
    onlyIf(
      isReprogrammed,
      lines('Esta visita está reprogramada.'),
      button('Registrar horas y comentario', toHours, 'secondary'),
    ),
  );
  // From here a visit that was put off no longer leads to its checklist.
  data.tools = onlyIf((page) => !isReprogrammed(page), onward);
  return { page: data, done };
}

/** What the customer looks over before signing. */
export const general = fields(visita_maxorel, { ...site, ...equipment, ...service, ...prospect });

/** Some customers have neither branches nor order numbers. */
const place = ['cliente', 'direccion', 'ciudad'];
const contact = ['telefono', 'correo'];
const machine = Object.keys(equipment);

export const ofRepair = generalData(
  { ...site, ...equipment, tipo_servicio: text('Tipo de servicio:', 'tipo_servicio'), ...prospect },
  {
    requires: [...place, ...machine, 'tipo_servicio'],
    missing: missingNames,
    sets: () => ({ ml: 'na' }),
    says: 'Guardado correctamente',
  },
);
export const datosgeneralesServ1 = ofRepair.page;

/** How a maintenance says that something is saved. */
export const tells = (text: string) => say('success', text, 'OK');

/** On to what was found, or to the hours of a visit that was reprogrammed. */
const goOn: SaveRules<typeof visita_maxorel, string> = {
  next: (page) => (isReprogrammed(page) ? toHours() : nextSection(page)),
};

export const ofMaintenance = generalData(
  { ...site, ...equipment, ...service, ...prospect },
  {
    closingNeeds: ({ values }) => machine.filter((id) => !values[id]?.trim()),
    says: 'Se guardaron los datos correctamente',
    tells,
    ...goOn,
  },
);
export const datosGeneralesPreventivoQvx = ofMaintenance.page;

// The older forms have no gaps.

const complete: SaveRules<typeof visita_maxorel, string> = {
  missing: 'Todos los campos son requeridos',
  says: 'Guardado correctamente',
  ...goOn,
};
export const ofSeveral = generalData(
  { ...site, ...service },
  { ...complete, requires: [...place, ...contact] },
  filled(visita_maxorel, ...known),
);
export const datosgeneralesServ4 = ofSeveral.page;
export const ofOne = generalData(
  { ...site, ...equipment, ml: text('ML:', 'ml'), ...service },
  { ...complete, requires: [...place, ...contact, ...machine, 'ml'] },
);
export const datosgeneralesServ5 = ofOne.page;
