import type { Answers } from './received';

const customers = [
  {
    IdCte: 1201,
    nombre_completo: 'Julia Ferrer Mata',
    celular: '5544102030',
    correo: 'julia@ejemplo.mx',
    category: 'Clientes_fenda',
    tipo_recursos: 'Crédito bancario',
    presupuesto: '3,500,000',
    porque: 'Redes sociales',
    clave_easy: 'EB-4410',
    titulo_propiedad: 'Departamento en la Del Valle',
    operacion: 'Venta',
    inmueble: 'Departamento',
    agente: 'Marta Gil',
    street: 'Amores',
    exterior: '812',
    colonia: 'Del Valle',
    ciudad: 'Ciudad de México',
    cp: '03100',
    alcaldia: '3',
    dia: '2026-12-23',
    hora: '11:30',
    caracteristicas: 'Dos recámaras y terraza',
  },
  {
    IdCte: 1202,
    nombre_completo: 'Óscar Lira Peña',
    celular: '5544102041',
    correo: 'oscar@ejemplo.mx',
    category: 'Brokers',
    clave_easy: 'EB-3907',
    titulo_propiedad: 'Oficina en Reforma',
    operacion: 'Renta',
    inmueble: 'Oficina',
    agente: 'Marta Gil',
    inmobiliaria: 'Casa Abierta',
    asesor_externo: 'Nora Díaz',
    celular1: '5544102050',
  },
  {
    IdCte: 1203,
    nombre_completo: 'Teresa Olmos',
    celular: '5544102060',
    category: 'Prospeccion',
    direccion: 'Xola 45, Narvarte',
    inmueble: 'Casa',
  },
];

const LISTS = '/ZRT2/app/ARCHIVOSJSONS/fenda04';

export const fenda04: Answers = {
  [`${LISTS}/Clientes_Fenda04.json`]: () =>
    customers.map(({ IdCte, nombre_completo }) => ({ IdCte, Busca: nombre_completo })),
  [`${LISTS}/Clientes_Fenda04_desc.json`]: () => customers,
};
