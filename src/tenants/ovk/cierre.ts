/*
 * Builds the closing page of a supply visit and the departure page after it. The closing shows the
 * customer, the work done and the signing in tabs; its save is given the departure page, whose
 * button ends the report. The mode block stands above the tabs, and onSite decides from the page's
 * values whether the audit's faults, the signature and the position take part.
 */
import { lookedOver, signing, statement } from '../../families/supplies/closing';
import { CUSTOMERS_IMAGE } from '../../families/supplies/words';
import { readRows } from '../../kit/data/rows';
import { fields, oneOf, shown, when } from '../../kit/entries/fields';
import { photo } from '../../kit/inputs/photo';
import { closingPosition } from '../../kit/inputs/place';
import { signature } from '../../kit/inputs/signature';
import { facts } from '../../kit/lists/answers';
import { button, heading } from '../../kit/page/button';
import { type Block, onlyIf, page } from '../../kit/page/page';
import { tabs } from '../../kit/page/tabs';
import { close, departure } from '../../kit/report/closing';
import { joinEquipment } from './installed';
import { mode, onSite } from './mode';
import {
  almacenOVK,
  datosOVK,
  entrenaOVK,
  equiposOVK,
  imagenOVK,
  OVK_Respuesta,
  pedidosOVK,
  tickets_emergentes,
} from './tables';
import { told } from './visited';

/**
 * Drawn on the departure page and saved by terminarOVKOVK, so both work on the same input. It
 * belongs to tickets_emergentes, unlike the departure photo, which goes to datosOVK.
 */
const companion = fields(tickets_emergentes, {
  companero: oneOf('¿Realizaste la visita de algún compañero?', 'visita_companero', {
    companeroSi: ['Sí', 'Sí'],
    companeroNo: ['No', 'No'],
  }),
});
export const terminarOVKOVK = close(
  [fields(datosOVK, { imagenC: photo('Fotografía de salida:', 'foto_salida') }), companion],
  {
    requires: {
      imagenC: 'La fotografia es obligatoria',
      companero: 'Selecciona si realizaste la visita de algún compañero',
    },
    // Without the photo the title is "Aviso". With it the title is "Alto", which leaves the
    // question about the companion as the one required input that can still be open.
    titled: ({ values }) => (values.imagenC ? 'Alto' : 'Aviso'),
    also: joinEquipment,
  },
);
export const yamevoyOVKOVK = page('Ya me voy', ...departure, companion, button('Terminar', terminarOVKOVK));

/** A customer on the telephone signs nothing. */
const { asked, saveClosing } = signing(datosOVK, yamevoyOVKOVK, {
  ...statement,
  inputs: { ...statement.inputs, signate: when(onSite, signature('Firma del cliente', 'firma_cliente')) },
});
/**
 * The save and the inputs in asked come from one call of signing, so the last tab draws the same
 * inputs that this save was made for.
 */
export const guardarCierreOVK = saveClosing;

/** How many answers of the audit were "no", by the factors that they belong to. */
const faults: Block<string[]> = {
  // Reads the answers stored as 0, so open questions, which hold null, are not counted. With a
  // "no" on factors C, E and RI the result is "2" and "1". The order matters, as draw takes the
  // two by position.
  async load({ report }) {
    const no = await readRows(OVK_Respuesta, report, ['factor'], { respuesta: 0 });
    const count = (...factors: string[]) => String(no.filter(({ factor }) => factors.includes(factor ?? '')).length);
    return [count('C', 'E'), count('RI', 'EC')];
  },
  draw: (_, [critical = '', imminent = '']) =>
    facts([
      ['Factores críticos sin cumplir', critical, 'FC'],
      ['Riesgos inminentes', imminent, 'FI'],
    ]),
};

const customer = {
  cliente: told.number,
  nombreCliente: told.name,
  nombre_comercial: told.tradeName,
  contacto: told.contact,
  telefono: told.phone,
  correo: told.email,
  smallImage: told.photo,
};

export const cierreOVK = page(
  'Cierre',
  mode,
  tabs({
    Cliente: [fields(datosOVK, customer)],
    Visita: [
      ...lookedOver(
        {
          equipment: equiposOVK,
          images: imagenOVK,
          trainings: entrenaOVK,
          warehouse: almacenOVK,
          orders: pedidosOVK,
        },
        [CUSTOMERS_IMAGE],
      ),
      onlyIf(({ values }) => onSite(values), heading('Auditoría'), faults),
      fields(datosOVK, { generales: shown('Observaciones generales:', 'observaciones_generales') }),
    ],
    Cierre: [
      ...asked,
      onlyIf(({ values }) => onSite(values), closingPosition),
      button('Terminar cierre', guardarCierreOVK),
    ],
  }),
);
