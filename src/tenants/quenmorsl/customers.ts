import type { Column, NewRow } from '../../kit/data/table';
import { recordsIn, said } from '../../kit/data/text';
import { catalogued, type Entry } from '../../kit/inputs/search';
import { getJSON } from '../../platform/catalogues';
import { store } from '../../platform/store';
import type { logistica_quenmorsL } from './tables';

type Sheet = typeof logistica_quenmorsL;

/** What the company's lists know of how a customer receives goods and services. */
export type Customer = Record<string, string | number | null | undefined>;

/** The worker's firm stands behind the dash in their role. */
const firm = () => store.read('rol').split('-')[1] ?? '';
const ofService = () => store.read('division') === '2';

/** The lists of the worker's firm: one to search in, and the records. */
export function customerLists(): readonly [list: string, records: string] | undefined {
  const quenmors = ofService() ? 'getReglas[ST]_desc_quenmors' : 'getReglas[L]_desc_quenmors';
  return {
    QE: ['getReglas[L]_quenmors', quenmors] as const,
    MRW: ['getReglas[L-ST]_des_Mrw', 'getReglas[L-ST]Mrw'] as const,
    PELMO: ['getReglas[L-ST]_des_Pelmo', 'getReglas[L-ST]Pelmo'] as const,
  }[firm()];
}

const listed = (lists: readonly [list: string, records: string]) => catalogued(...lists, 'CardCode', 'CardName');

/** The customers to search in, and the record of a chosen one: of some no rules are known, or they are still on their way. */
export const customers = {
  async entries() {
    const lists = customerLists();
    const found = lists ? await listed(lists).entries() : [];
    return found.map(({ CardCode, Buscador }) => ({
      id: CardCode as string | number,
      name: Buscador,
      CardCode,
      // The list may write both as one.
      CardName: said(Buscador).replace(`${CardCode} `, ''),
    }));
  },
  record: (entry: Entry, among?: Entry[]) => listed(customerLists()!).record(entry, among),
  placeholder: 'Seleccionar Cliente...',
};

export const hasNumber =
  (id: string | number) =>
  ({ CardCode }: Customer): boolean =>
    String(CardCode) === String(id);

export async function customerRecords(): Promise<Customer[]> {
  const [, name] = customerLists() ?? [];
  return name ? recordsIn(await getJSON(name)) : [];
}

/** One thing that the lists know: its label, its name there for deliveries and for services, and the column that keeps it. */
type Rule = readonly [label: string, delivery: string, service?: string, column?: Column<Sheet>];

const contact: Rule[] = [
  ['Nombre', 'FirstName', 'FirstNameServTec', 'nombre_recibe'],
  ['Segundo nombre', 'MiddleName', 'MiddleNameServTec', 'segundo_nombre'],
  ['Apellido', 'LastName', 'LastNameServTec', 'apellido'],
  ['Puesto', 'Position', 'PositionServTec', 'puesto'],
  ['Correo', 'E_MailL', 'E_MailLServTec', 'correo'],
  ['Teléfono 1', 'Tel1', 'Tel1ServTec', 'telefono_1'],
  ['Teléfono 2', 'Tel2', 'Tel2ServTec', 'telefono_2'],
];
const address: Rule[] = [
  ['Calle', 'Street', 'StreetServTec', 'calle'],
  ['N° exterior', 'StreetNo', 'StreetNoServTec', 'no_exterior'],
  ['N° interior', 'Building', 'StreetNoInterServTec', 'no_interior'],
  ['Colonia', 'Block', 'BlockServTec', 'colonia'],
  ['Ciudad', 'City', 'CityServTec', 'ciudad'],
  ['C.P.', 'ZipCode', 'ZipCodeServTec', 'cp'],
  ['Alcaldía / Municipio', 'County', 'CountyServTec', 'alcadia'],
  ['Estado', 'State', 'StateServTec', 'estado'],
];
const copies: Rule[] = [
  ['OC', 'U_Copias_OC', 'U_Copias_OCServTec', 'OC'],
  ['Factura', 'U_Copias_FB', 'U_Copias_FBServTec', 'factura'],
  ['SUA', 'U_Copias_SUA', 'U_Copias_SUAServTec', 'SUA'],
  ['TIA', 'U_Copias_TIA', 'U_Copias_TIAServTec', 'TIA'],
  ['Otro', 'U_Otros', 'U_OtrosServTec', 'otro_doc'],
];
const weekdays: Rule[] = [
  ['Lunes', 'U_RecepL', 'U_Dias_1ServTec'],
  ['Martes', 'U_RecepM', 'U_Dias_2ServTec'],
  ['Miércoles', 'U_RecepMi', 'U_Dias_3ServTec'],
  ['Jueves', 'U_RecepJ', 'U_Dias_4ServTec'],
  ['Viernes', 'U_RecepV', 'U_Dias_5ServTec'],
];
const saturday: Rule = ['Sábado', 'U_RecepS', 'U_Dias_6ServTec'];
const weekHours: Rule = ['Horario de lunes a viernes', 'U_HorariosLV'];
const saturdayHours: Rule = ['Horario del sábado', 'U_HorarioS'];
const permission: Rule = ['Permiso para la entrega', 'U_PEntrega', 'U_PermisoServTec', 'permiso'];
const permissionBy: Rule[] = [
  ['Medio para el permiso', 'U_MedioP', 'U_MedioP_1ServTec'],
  ['Segundo medio', '', 'U_MedioP_2ServTec'],
  ['Tercer medio', '', 'U_MedioP_3'],
];
const permissionTime: Rule = ['Tiempo de anticipación', 'U_TEntrega', 'U_Permiso_TServTec', 'dias_solicitud'];
const appointment: Rule = ['Cita para la entrega', 'U_CEntrega', 'U_CitaServTec', 'cita'];
const appointmentBy: Rule = ['Medio para la cita', 'U_MCita'];
const issued: Rule[] = [
  ['Entrada de almacén', 'U_EA', 'U_EAServTec', 'entrada_almacen'],
  ['Folio de recepción', 'U_Folio', 'U_FolioServTec', 'folio_recepcion'],
  ['Contra recibo', 'U_CR', 'U_CRServTec', 'contra_recibo'],
  ['Firma y sello en la factura', 'U_Firma', 'U_Firma_BServTec', 'firma_sello'],
  ['Nombre y firma de recibido', 'U_Recibido', '', 'recibido_factura'],
  ['Sello del cliente', 'U_SelloCte', 'U_SelloServTec', 'sello_cliente'],
  ['OC', 'U_OC', 'U_OCServTec', 'oc3'],
  ['ID', 'U_ID', 'U_IDServTec', 'id3'],
  ['Otro', 'U_Otro', 'U_OtroServTec', 'otro3'],
];
const equipment: Rule[] = [
  ['Ninguno', 'U_Ninguno', 'U_NingunoServTec', 'ninguno'],
  ['Cofia', 'U_Cofia', 'U_CofiaServTec', 'cofia'],
  ['Calzado de seguridad', 'U_Calzado', 'U_CalzadoServTec', 'zapato_seguridad'],
  ['Otro', 'U_U_Otros', '', 'otro4'],
];
const otherEquipment: Rule = ['Descripción de otro', 'U_U_DesOtros', '', 'otros_requisitos'];

/** MRW knows where its customers are, and nothing apart of services. */
const nameOf = ([, delivery, service]: Rule) => (ofService() && firm() !== 'MRW' ? service : delivery);
const known = (customer: Customer, rule: Rule) => said(customer[nameOf(rule) || '']);

/** What of the rules for deliveries is read as a yes or a no; the rest is read as it stands. */
const ANSWERS =
  'U_MCita U_EA U_Folio U_CR U_Firma U_Recibido U_SelloCte U_OC U_Otro U_Ninguno U_Cofia U_Calzado U_U_Otros U_U_DesOtros';
const answers = new Set(ANSWERS.split(' '));

const legible = (customer: Customer, rule: Rule): string => {
  const name = nameOf(rule)!;
  // A number that is zero says nothing, either.
  const value = said(customer[name] || '') || 'N/A';
  return (answers.has(name) && { Y: 'Si', N: 'No' }[value]) || value;
};

/** All that is known of a customer, by its headings, as the worker reads it. */
export function rulesOf(customer: Customer): [heading: string, rules: [label: string, value: string][]][] {
  const read = (rules: Rule[]) =>
    rules.filter(nameOf).map((rule): [string, string] => [rule[0], legible(customer, rule)]);
  const { CardCode, CardName } = customer;
  return [
    [
      'Cliente',
      [
        ['Número', said(CardCode)],
        ['Razón social', said(CardName)],
      ],
    ],
    ['Contacto', read(contact)],
    ['Dirección', read(address)],
    ['Copias de documentos para la entrega', read(copies)],
    ['Días y horarios de recepción', read([...weekdays, saturday, weekHours, saturdayHours])],
    ['Permiso y cita', read([permission, ...permissionBy, permissionTime, appointment, appointmentBy])],
    ['Documentos que emite el cliente', read(issued)],
    ['Equipo de protección', read([...equipment, otherEquipment])],
  ];
}

/** From when until when, in a text as "8:00 a 14:00". What says it in another way is left to the worker. */
function hoursIn(text: string): string[] {
  const hours = (text.match(/\d{1,2}:\d{2}/g) ?? []).map((hour) => hour.padStart(5, '0'));
  const isPlain = hours.length === 2 && hours[0]! < hours[1]! && !/[ap]\.? ?m/i.test(text);
  return isPlain ? hours : [];
}

/** What a report's data sheet begins with: all that is known of its customer. What a list says nothing of stays open. */
export function sheetOf(customer: Customer): Partial<NewRow<Sheet>> {
  const value = (rule: Rule) => known(customer, rule);
  const isTold = (rule: Rule) => (nameOf(rule) ?? '') in customer;
  const kept = (rules: Rule[], as: (value: string) => string | number | null) =>
    Object.fromEntries(rules.filter(isTold).map((rule) => [rule[3]!, as(value(rule))]));
  /** A channel that the list has in words: whether it is a mail address or a link is for the worker to say. */
  const by = (channel: 'otro_med1' | 'otro_med2', ...rules: Rule[]) => {
    const known = rules.map(value).filter((text) => !['', 'Y', 'N'].includes(text));
    return known.length && { [channel]: 1, [`${channel}_campo`]: known.join(', ') };
  };
  const days = weekdays.filter((rule) => value(rule) === 'Y').map(([day]) => `${day},`);
  const [from, to] = hoursIn(value(weekHours));
  const [saturdayFrom, saturdayTo] = hoursIn(value(saturdayHours));
  return {
    nocliente: said(customer.CardCode),
    razon_social: said(customer.CardName),
    ...kept([...contact, ...address], (text) => text),
    // Some lists answer only whether there is more.
    ...kept([otherEquipment], (text) => (/^[YN]$/.test(text) ? '' : text)),
    ...kept(copies, (number) => (Number(number) ? 1 : 0)),
    ...Object.fromEntries(copies.filter(isTold).map((rule) => [`${rule[3]}_copias`, Number(value(rule)) || ''])),
    ...kept([permission, appointment], (answer) => ({ Y: 1, N: 0 })[answer] ?? null),
    ...(value(permission) === 'Y' && {
      ...by('otro_med1', ...permissionBy),
      ...kept([permissionTime], (time) => time),
    }),
    ...(value(appointment) === 'Y' && by('otro_med2', appointmentBy)),
    ...kept([...issued, ...equipment], (answer) => (answer === 'Y' ? 1 : 0)),
    ...(weekdays.some(isTold) && { dias: days.join('') }),
    horas_I: from,
    horas_F: to,
    ...(value(saturday) === 'Y' && { horasS_I: saturdayFrom, horasS_F: saturdayTo }),
  };
}
