/*
 * Serves the lists of stores by zone and of customers for two companies, and keeps the visits that
 * promoters report with their location. The lists are fixed, while reports go to the shared store
 * in received.ts.
 */
import { type Answers, keep, parse } from './received';

const stores = {
  norte: ['Super Vallejo', 'Bodega Lindavista', 'Mercado Ticomán'],
  centro: ['Super Alameda', 'Bodega Doctores', 'Mercado San Juan', 'Super Roma Norte'],
  sur: ['Super Coyoacán', 'Bodega Tlalpan', 'Mercado Xochimilco'],
  oriente: ['Super Iztapalapa', 'Bodega Zaragoza'],
  poniente: ['Super Santa Fe', 'Bodega Tacubaya', 'Mercado Cuajimalpa'],
};

/**
 * Zones are numbered by their order in stores, so moving one changes the ids of its stores. Bodega
 * Doctores, second in the second zone, gets id 201, codigo T21 and number 120 + 15 = 135 in its
 * address.
 */
const storeLists: Answers = Object.fromEntries(
  Object.entries(stores).map(([zone, names], index) => [
    `/ZRT2/app/ARCHIVOSJSONS/demostradoras/datos_tiendas_${zone}.json`,
    () =>
      names.map((nombre_tienda, store) => ({
        id: (index + 1) * 100 + store,
        nombre_tienda,
        id_zona: index + 1,
        direccion: `Av. Principal ${120 + store * 15}`,
        codigo: `T${index + 1}${store}`,
        estado: 'Ciudad de México',
      })),
  ]),
);

const customers = [
  ['Panadería La Espiga', 'Sofía Nava'],
  ['Cafetería Andén 5', 'Tomás Rivas'],
  ['Helados Bajo Cero', 'Irma Casas'],
].map(([Nombre, NombreContacto], index) => ({
  IdCte: 501 + index,
  IdCliente: 501 + index,
  Nombre,
  NombreContacto,
  Telefono: `55 6100 22${10 + index}`,
  Correo: `compras${index + 1}@ejemplo.mx`,
}));
const customerLists = (folder: string, company: string): Answers => ({
  [`/ZRT2/app/ARCHIVOSJSONS/${folder}/Clientes_desc_${company}.json`]: () =>
    // Where a customer was taken out, some lists have nothing.
    [null, ...customers.map(({ IdCte, Nombre }) => ({ id: IdCte, name: Nombre }))],
  [`/ZRT2/app/ARCHIVOSJSONS/${folder}/Clientes_${company}.json`]: () => [null, ...customers],
});

export const promoters: Answers = {
  ...storeLists,
  ...customerLists('jebra', 'Sorvana'),
  ...customerLists('kh', 'KH'),
  '/ZRT2/app/velcaroMx/demo/guardarServicioCambaceoGeoUsuario.php': (form, path) => {
    // The worker is named in the first location record, a field that senderOf does not read.
    // String turns a numeric id into text, as the store is keyed by strings.
    keep(String(parse(form.datos_geolocalizacion)[0]?.id_usuario), { path, form });
    return 'ok';
  },
};
