/*
 * Serves the lists that inspections for two firms work with: equipment, products, audit questions,
 * tickets and the machines of the checklists. Most lists are built once, when the module loads,
 * and paired addresses return the same array, so both firms see the same content. The workers are
 * read at each request instead, because their number grows as they sign in. Each listed machine
 * carries a route, under which its drawing is served.
 */
import { machines } from '../src/tenants/ovk/tpm/machines';
import { type Answers, workers } from './received';
import { clients } from './sales';

/**
 * The position of a kind decides who has it: a customer lacks the kinds where kind + index divides
 * by 3. The first customer lacks DJ-200 and RK-020, the second DH-090 and DA-310, so each has four
 * of the six.
 */
const kinds = [
  ['DJ-200', 'Despachador de jabón líquido'],
  ['DT-110', 'Despachador de toalla interdoblada'],
  ['DH-090', 'Despachador de higiénico jumbo'],
  ['RK-020', 'Rack de 20 litros'],
  ['DL-500', 'Dosificador de lavavajillas'],
  ['DA-310', 'Despachador de aromatizante'],
].map(([codigo, descripcion]) => ({ codigo, descripcion }));

/** Every customer has some of each firm's equipment. */
const installed = clients.flatMap(({ IdCte }, index) =>
  kinds.filter((_, kind) => (kind + index) % 3).map((kind) => ({ id_cliente: Number(IdCte), ...kind })),
);

/** Each firm has more than what it has placed so far. */
const equipment = [...kinds, { codigo: 'TN-700', descripcion: 'TN-700 Túnel de lavado' }].map(
  ({ codigo, descripcion }) => ({
    CodigoEquipo: codigo,
    DescripcionEquipo: descripcion,
  }),
);

const products = [
  ['JB-05', 'Jabón antibacterial 5 L', null],
  ['TI-20', 'Toalla interdoblada', 'Caja con 20 paquetes de 100 hojas'],
  ['DG-10', 'Desengrasante cítrico', 'Concentrado para cocina, garrafa de 10 litros'],
  ['SN-04', 'Sanitizante cuaternario', 'Para superficies en contacto con alimentos, 4 litros'],
].map(([CodigoProducto, NombreProducto, DescripcionProducto]) => ({
  CodigoProducto,
  NombreProducto,
  DescripcionProducto,
}));

/** What every audit asks, with the factor of each question and whether it must be answered. */
const questions: [pregunta: string, factor: string, obligatorio: number][] = [
  ['¿El personal se lava las manos con el producto correcto?', 'C', 1],
  ['¿Los despachadores están limpios y con producto?', 'E', 0],
  ['¿Los productos químicos están separados de los alimentos?', 'RI', 1],
  ['¿Los atomizadores tienen su etiqueta?', 'EC', 0],
  ['¿La concentración del sanitizante es la indicada?', 'C', 0],
];
/**
 * One inner array per audit, with ids that start at a new hundred: the sixth question of the
 * second audit is 205. Its orden is held at 5, the same as the fifth question's, so orden alone
 * can't identify a question or fully sort them.
 */
const audits = ['del hotel', 'del restaurante', 'de la planta', 'de las oficinas'].map((site, audit) =>
  [...questions, [`¿Las áreas comunes ${site} están libres de malos olores?`, 'N', 0] as const].map(
    ([pregunta, factor, obligatorio], index) => ({
      id_pregunta: (audit + 1) * 100 + index,
      // The last one was added without looking at the others.
      orden: Math.min(index + 1, questions.length),
      pregunta,
      factor,
      obligatorio,
    }),
  ),
);

/**
 * Ticket numbers go up by 7, from TK-5210 to TK-5231, so they can't be worked out by counting on
 * from the first.
 */
const tickets = clients.slice(0, 4).map(({ IdCte, NombreComercial }, index) => ({
  id_ticket: `TK-${5210 + index * 7}`,
  id_sucursal: IdCte,
  nombre_sucursal: NombreComercial,
}));

/** Drawings of some of the machines that the checklists ask about. */
const drawn = machines
  .slice(0, 14)
  .map(({ name }, index) => ({ id: index + 1, name, route: `maquinas/${index + 1}.svg` }));
/**
 * The id makes each drawing differ: the radius grows from 46 to 59 over the 14 machines, which
 * keeps the circle inside the body and below the label, and the plate reads TPM-1001 to TPM-1014.
 */
const drawing = ({
  id,
  name,
}: (typeof drawn)[number]) => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 400">
  <rect width="300" height="400" fill="#dfe7e5"/>
  <rect x="50" y="60" width="200" height="270" rx="14" fill="#9fb3af" stroke="#4a5f5b" stroke-width="4"/>
  <rect x="70" y="80" width="160" height="40" rx="6" fill="#26413c"/>
  <circle cx="150" cy="220" r="${45 + id}" fill="#dfe7e5" stroke="#4a5f5b" stroke-width="8"/>
  <text x="150" y="105" font-size="12" fill="#fff" text-anchor="middle">${name}</text>
  <text x="150" y="365" font-size="9" text-anchor="middle">Placa TPM-${1000 + id}</text>
</svg>`;

/**
 * Returns a pair of address and answer, the shape that Object.fromEntries below turns into the
 * table. Were a name used twice, the later pair would win.
 */
const list = (name: string, answer: () => object) => [`/ZRT2/app/ARCHIVOSJSONS/ovk/${name}.json`, answer];

export const ovk: Answers = Object.fromEntries([
  list('Equipos_1QNM1', () => installed),
  list('Equipos_1MRW1', () => installed),
  list('Equipos_OVK', () => equipment),
  list('Equipos_MRW', () => equipment),
  list('Productos_OVK', () => products),
  list('Productos_MRW', () => products),
  list('Preguntas-OVK-1', () => audits),
  list('tickets', () => tickets),
  list('visita_supervision', () => workers().map((id_usuario) => ({ id_usuario }))),
  list('Serve_tpm', () => drawn),
  ...drawn.map((machine) => [`/ZRT2/app/ARCHIVOSJSONS/tpm/${machine.route}`, () => drawing(machine)]),
]);
