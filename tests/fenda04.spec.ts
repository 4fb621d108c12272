/*
 * Takes a signed-in worker through whole visits and compares the record that reached the server
 * with what was entered on screen. Each test picks a kind of visit, arrives, fills in what that
 * visit needs, ends the service, calls leave() and then asks worker.received() for one endpoint.
 * The record is read last because it is expected to hold foto_salida, which no step before leave()
 * enters by name.
 */
import { expect, image, test } from './worker';

test('a customer’s terms of purchase are signed and reach the server', async ({ worker }) => {
  const { tap, type, reads, sign, goBack, page, leave } = worker;
  await worker.signIn('fenda04');
  await tap('Nueva Cédula');
  await tap('Clientes Directos');
  await type('Cliente:', 'ferrer');
  await tap('Julia Ferrer Mata');
  await tap('Ya llegué');

  await tap('Datos del cliente');
  // The list knows it, and the form offers no such thing.
  await expect(page.getByLabel('Tipo de recursos:')).toHaveValue('Contado');
  await worker.choose('Tipo de recursos:', 'Otro');
  await tap('Guardar');
  await reads('Debes especificar cuál es el otro tipo de recurso');
  await type('¿Cuál es el otro tipo de recurso?', 'Herencia');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();

  await tap('Cierre');
  // The link has to be read now, because the field is gone once the letter is saved.
  const link = await page.locator('#encuesta_link2').inputValue();
  // Reading the bytes as latin1 pins the encoding: the é of México must be the single byte E9, as
  // UTF-8 would come out as two characters here. Fields are joined by "#-", and an empty one keeps
  // its place, as between 812 and Del Valle.
  expect(Buffer.from(link.split('?id=')[1]!, 'base64').toString('latin1')).toBe(
    '1201#-Amores#-812#-#-Del Valle#-Ciudad de  México#-03100#-3',
  );
  await tap('Carta de venta');
  await expect(page.getByLabel('Alcaldía:')).toHaveValue('Benito Juárez');
  // The cleared postal code must arrive as an empty cp_v and not fall back to the 03100 seen in
  // the link.
  await type('Código postal:', '');
  await type('Precio de venta:', '3400000');
  await type('Precio con letra:', 'Tres millones cuatrocientos mil');
  await type('Forma de pago:', 'Crédito');
  await type('Nombre de quien compra:', 'Julia Ferrer');
  await tap('Guardar');
  await reads('Carta guardada');
  await expect(page.locator('#encuesta_link2')).toHaveCount(0);
  await tap('Terminar servicio');
  await reads('Debes agregar una firma que se ligara con tu carta de venta');
  await expect(page.locator('[data-missing]')).toContainText('Firma del cliente');
  // The customer signs the terms that are sent: neither a signature in hand nor a stored one stands under others.
  for (const price of ['3300000', '3200000']) {
    await sign();
    // With 3300000 the signature is still only on the form when the price changes. With 3200000
    // the service is ended first, so the signature is already stored. Both rounds must ask for a
    // new one, which is why the test signs once more after the loop, under the last price, the one
    // expected in the record.
    if (price === '3200000') {
      await tap('Terminar servicio');
      await reads('Guardado correctamente');
      await goBack();
      await tap('Cierre');
    }
    await tap('Carta de venta');
    await type('Precio de venta:', price);
    await tap('Guardar');
    await reads('Carta guardada');
    await tap('Terminar servicio');
    await reads('Debes agregar una firma que se ligara con tu carta de venta');
  }
  await sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();

  const [sent] = await worker.received('guararFendaClientes.php');
  // toMatchObject ignores extra properties but not extra array items, so the empty encuesta and
  // renta really mean no entry, and venta holds one letter in spite of three saves.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ nombre_cliente: 'Julia Ferrer Mata', geolocalizacion_salida: '19.43,-99.13' }],
    datosG: [{ id_visita: '1201', tipo_otro: 'Herencia', firma_cliente: image, foto_salida: image }],
    encuesta: [],
    venta: [
      {
        Valor: 0,
        id_visita: '1201',
        calle_v: 'Amores',
        alcadia_v: 'Benito Juárez',
        cp_v: '',
        precio_venta_v: '3200000',
      },
    ],
    renta: [],
  });
});

test('a visit with another agency’s adviser ends without a letter, and so without a signature', async ({ worker }) => {
  const { tap, type, reads, goBack, page, leave } = worker;
  await worker.signIn('fenda04');
  await tap('Nueva Cédula');
  await tap('Brokers');
  await type('Cliente:', 'lira');
  await tap('Óscar Lira Peña');
  await tap('Ya llegué');
  await tap('Asesores');
  await expect(page.getByLabel('Inmobiliaria:')).toHaveValue('Casa Abierta');
  // The agency shown just before must not be sent for an independent adviser: nombre_inmobiliaria
  // is expected empty.
  await worker.pick('¿El asesor externo es independiente?', 'Si');
  await tap('Guardar');
  await reads('Guardado correctamente');
  await goBack();
  await tap('Cierre');
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();

  const [sent] = await worker.received('fenda04/guardarBrokers.php');
  expect(sent).toMatchObject({
    datosBrokers: [{ asesor_independiente: 'Si', nombre_inmobiliaria: '', firma_cliente: '', foto_salida: image }],
    venta: [],
  });
});

test('a programmed visit with another agency’s adviser begins with all that the programme tells', async ({
  worker,
}) => {
  const { tap, type, reads, takePhoto, goBack, page, leave } = worker;
  await page.clock.setFixedTime(new Date('2027-03-04T10:00:00-06:00'));
  await worker.signIn('fenda04');
  // localStorage belongs to the site's origin, so the flag is set after signing in and before the
  // programme is opened.
  await page.evaluate(() => localStorage.setItem('programa', '1'));
  await tap('Programa de visitas');
  await page.locator('#calendar-items').getByText('Óscar Lira Peña').click();
  await expect(page.locator('#visitsContainer')).toContainText('Oficina en Reforma');
  await tap('Iniciar visita');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Asesores');
  // Just the two advisers' names are typed. The telephones, mail addresses, property and
  // commission expected below come with the programmed visit, and the external adviser's mail
  // stays as programmed although the name beside it is replaced.
  await type('Asesor externo que coordina:', 'Nora Díaz');
  await type('Asesor asignado:', 'Marta Gil');
  await tap('Guardar');
  await reads('Guardado correctamente');
  await goBack();
  await tap('Cierre');
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();

  const [sent] = await worker.received('fenda04/guardarBrokers.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ nombre_cliente: 'Óscar Lira Peña' }],
    datosBrokers: [
      {
        nombre_cliente: 'Óscar Lira Peña',
        celular_cliente: '5544102041',
        titulo_propiedad: 'Oficina en Reforma',
        nombre_inmobiliaria: 'Casa Abierta',
        nombre_asesor_externo: 'Nora Díaz',
        correo_asesor_externo: 'raul@ejemplo.mx',
        nombre_asesor_asiste: 'Raúl Soto',
        celular_asesor_asignado: '5544109000',
        correo_asesor_asignado: 'marta@ejemplo.mx',
        comision: '2.5 %',
        foto_entrada: image,
      },
    ],
  });
});

test('a prospect who is in no list is visited and rates the visit', async ({ worker }) => {
  const { tap, type, choose, takePhoto, reads, rate, sign, goBack, leave } = worker;
  await worker.signIn('fenda04');
  await tap('Nueva Cédula');
  await tap('Prospección');
  await type('Cliente:', 'Alma Ríos');
  await tap('Ya llegué');
  // This visit has already been arrived at when it is left, so the empty field below shows that
  // even a started visit passes nothing on.
  await goBack();
  // The next visit has nothing of the last one.
  await tap('Prospección');
  await expect(worker.page.getByLabel('Cliente:')).toHaveValue('');
  await type('Cliente:', 'Ramón Vela');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Prospecto e inmueble');
  await choose('Tipo de inmueble:', 'Casa');
  await type('Características generales:', 'Dos pisos');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();
  await tap('Cierre');
  await type('Nombre de quién recibió el servicio:', 'Ramón Vela');
  await rate(4);
  await sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();
  const [sent] = await worker.received('guararFendaProspeccion.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ calificacion: 4 }],
    datosProspeccion: [{ Valor: 0, nombre_cliente: 'Ramón Vela', foto_entrada: image, foto_salida: image }],
  });
});
