/*
 * Lets the auditor pick a supplier from the catalogue, completes the general data from it and
 * saves them. One save writes two tables, the audit's general data and the customer of the report
 * itself. It then goes through the questionnaires to settle which drafts count, because the kind
 * of supplier decides what is asked. The ids of the inputs tie it together: the search fills them,
 * and both forms read the same ones.
 */
import { inputDay } from '../../kit/data/dates';
import { cedulas_general } from '../../kit/data/report';
import { readRow } from '../../kit/data/rows';
import { textsIn } from '../../kit/data/text';
import {
  choice,
  code,
  day,
  email,
  fields,
  type Input,
  noted,
  phone,
  proposing,
  save,
  text,
} from '../../kit/entries/fields';
import { search } from '../../kit/inputs/search';
import { button } from '../../kit/page/button';
import { awaitDrafts } from '../../kit/page/drafts';
import { page } from '../../kit/page/page';
import { nextSection } from '../../kit/report/tour';
import { askedOf, kindOf, questionnaires, supplierTypes } from './questionnaires';
import { ezr_auditoria_datos_generales } from './tables';

/** What the group's lists and its programme tell of a supplier, by the columns that keep it. */
export const supplied = {
  razonSocial: 'razon_social',
  domicilioFiscal: 'domicilio_fiscal',
  domicilioFisico: 'domicilio_fisico',
  contacto: 'contacto_nombre',
  puesto: 'contacto_puesto',
  telefono: 'telefono',
  celular: 'contacto_celular',
  correo: 'correo',
  tipo_proveedor: 'tipo_proveedor',
  objetivo_auditoria: 'objetivo_auditoria',
  alcance_auditoria: 'alcance_auditoria',
  certificaciones: 'certificaciones',
  iniciatica_esg: 'iniciatica_esg',
  facturacion_margen: 'facturacion_margen',
};

/**
 * The id under which the search keeps the supplier's name. `general` and `customer` both note the
 * value under this same id, so the name chosen once reaches `cliente` and `nombre_cliente`.
 */
const NAME = 'autocomplete-dropdown';

/** One of the usual kinds, or whatever else the programme or the list calls a supplier. */
const kind: Input<'tipo_proveedor'> = {
  ...choice('Tipo de proveedor:', 'tipo_proveedor', {}),
  empty: '',
  clean: kindOf,
  // Fetches the stored kind for `draw`, which has to offer it even when it is not one of the usual
  // ones.
  load: ({ report }) => readRow(ezr_auditoria_datos_generales, report, ['tipo_proveedor']),
  draw(id, page, stored) {
    // Two sources can bring an unusual kind: the stored row, and the value the page holds now, for
    // instance just filled in by the search.
    const others = [(stored as { tipo_proveedor: string | null } | undefined)?.tipo_proveedor, page.values[id]];
    // `kind || []` drops null, undefined and the empty string, so only real names join the usual
    // kinds. With "X" stored and nothing on the page, the list is the usual kinds followed by "X".
    const all = [...supplierTypes, ...others.flatMap((kind) => kind || [])];
    return choice('Tipo de proveedor:', 'tipo_proveedor', all).draw(id, page);
  },
};

/**
 * The keys are the ids of the inputs on the page, the last argument of each input the column that
 * keeps it. The search fills by id, so a renamed key must be renamed in `supplied` as well.
 */
const general = fields(ezr_auditoria_datos_generales, {
  id_cliente: code('Número de proveedor:', 'id_cliente'),
  [NAME]: noted('cliente'),
  tipo_proveedor: kind,
  razonSocial: text('Razón social:', 'razonSocial'),
  domicilioFiscal: text('Domicilio fiscal:', 'domicilioFiscal'),
  domicilioFisico: text('Domicilio físico:', 'domicilioFisico'),
  fechaEnvio: day('Fecha de envío:', 'fechaEnvio'),
  fechaAuditoria: day('Fecha de auditoría:', 'fechaAuditoria'),
  contacto: text('Contacto:', 'contacto'),
  puesto: text('Puesto:', 'puesto'),
  telefono: phone('Teléfono:', 'telefono'),
  celular: phone('Celular:', 'celular'),
  correo: email('Correo:', 'correo'),
  objetivo_auditoria: text('Objetivo de la auditoría:', 'objetivo_auditoria'),
  alcance_auditoria: text('Alcance de la auditoría:', 'alcance_auditoria'),
  certificaciones: text('Certificaciones:', 'certificaciones'),
  iniciatica_esg: text('Iniciativa ESG:', 'iniciatica_esg'),
  facturacion_margen: text('Facturación y margen:', 'facturacion_margen'),
});

/** The report carries the supplier as its customer. */
const customer = fields(cedulas_general, {
  id_cliente: noted('id_cliente'),
  [NAME]: noted('nombre_cliente'),
});

export const fnGuardarDatosGenerales = save([general, customer], {
  /** Another kind of supplier is asked other questionnaires: what was begun of the last ones waits without a mark. */
  async also(tx, report) {
    // Read through the save's own transaction and not taken from the page, so the questionnaires
    // follow the kind as it is stored.
    const saved = await readRow(ezr_auditoria_datos_generales, report, ['tipo_proveedor'], {}, tx);
    const asked = askedOf(saved?.tipo_proveedor ?? '');
    // Goes through all questionnaires and not just those asked, telling for each whether it counts
    // now, so a return to the former kind takes its drafts up again. `includes` compares by
    // identity: `askedOf` has to return the very objects of `questionnaires`, not copies.
    for (const one of questionnaires) await awaitDrafts(tx, report, { pagina: one.list }, asked.includes(one));
  },
  next: nextSection,
});

/**
 * The search writes into the inputs of `general`, each from the catalogue column named in
 * `supplied`, as `razonSocial` from `razon_social`. The supplier's number and name are added by
 * hand because `supplied` leaves them out.
 */
export const datosGeneralesEzr = page(
  'Datos generales',
  search(NAME, 'Proveedor:', {
    entries: () => textsIn('proveedores_grupoTelmari'),
    by: () => 'autocomplete_inputEl',
    apart: ['id_proveedor'],
    fills: { [NAME]: 'nombre_proveedor', id_cliente: 'id_proveedor', ...supplied },
    suggests: true,
  }),
  proposing(general, async () => ({ fechaEnvio: inputDay(), fechaAuditoria: inputDay() })),
  button('Guardar', fnGuardarDatosGenerales),
);
