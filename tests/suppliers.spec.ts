/*
 * Follows a visit for two suppliers, Ostrel and Brevanto, from arrival to the request that the
 * server receives. In both tests the customer chosen at the start supplies data that later pages
 * and the sent report rely on. The forms are filled in the order in which the application asks for
 * them, with some deliberate omissions to see the refusals.
 */
import { expect, image, test } from './worker';

test('a supplier of Ostrel is visited and the visit closed', async ({ worker }) => {
  const { tap, type, takePhoto, reads, rate, sign, goBack, leave, page } = worker;
  await worker.signIn('ostrel');
  await tap('Nueva Cédula');
  await tap('Ya llegué');
  await reads('La fotografía es requerida para este proceso');
  await takePhoto('Fotografía de llegada:');
  await type('Cliente:', 'norte');
  await tap('Mercado Luna - Norte');
  await tap('Ya llegué');

  await tap('Datos generales');
  // Nobody typed these values: choosing the customer at arrival fills in the supplier and its RFC.
  await expect(page.getByLabel('Proveedor:')).toHaveValue('Aceros Luna');
  await expect(page.getByLabel('RFC:')).toHaveValue('ALU010203AB1');
  await type('Fecha:', '2026-05-04');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();
  await tap('Recorrido');
  await type('Tema:', 'Almacén');
  await takePhoto('Fotografía:');
  // The percent sign followed by de looks like an escape sequence. The list must show the text
  // unchanged, while the report carries the sign as %25 so that decoding gives back the same
  // words.
  await type('Observaciones:', 'Limpieza al 80%de avance');
  await tap('Guardar evidencia');
  await reads('correctamente');
  await expect(page.locator('#tabla_evidencias')).toContainText('Limpieza al 80%de avance');
  await goBack();

  await tap('Evaluación y cierre');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  // A rating of 3 needs a reason, so the first attempt to finish is refused.
  await rate(3);
  await sign();
  await tap('Terminar servicio');
  await reads('Por favor, ingresa el motivo de tu calificacion');
  await type('¿Porqué coloco esa calificacion?', 'Tardó mucho');
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();

  const [sent] = await worker.received('guardar_Ostrel.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'Ostrel', id_cliente: 'N/A', nombre_cliente: 'Mercado Luna - Norte' }],
    datosOstrel: [{ proveedor: 'Aceros Luna', sucursal: 'Norte', fecha: '2026-05-04', foto_llegada: image }],
    evidenciaOstrel: [{ tema: 'Almacén', observacion: 'Limpieza al 80%25de avance', foto: image }],
  });
});

test('the bales of a Brevanto customer reach the server with the survey', async ({ worker }) => {
  const { tap, type, choose, takePhoto, reads, rate, sign, goBack, page } = worker;
  await worker.signIn('brevanto');
  await tap('Nueva Cédula');
  await type('Cliente:', 'valle');
  await tap('Recicladora del Valle');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');

  await tap('Check out');
  await type('Nombre del operador:', 'Hugo Cano');
  await type('Hora de salida:', '14:30');
  await choose('Tipo de tarima:', 'Madera');
  // Only the number and the photo are entered again for the second load. Operator, departure time
  // and pallet type must stay in the form, as the second entry of the report shows.
  for (const bales of ['12', '9']) {
    await type('Pacas realizadas:', bales);
    await takePhoto('Fotografía:');
    await tap('Guardar');
    await reads('correctamente');
  }
  await goBack();

  await tap('Cierre');
  await tap('Contestar en otro teléfono');
  const link = await page.locator('#qrcode').getAttribute('aria-label');
  const [, visit = ''] = link!.split('?id=');
  // The link carries the visit as Base64, its parts joined by #-: a number, the customer, the
  // date, the position and the time. The customer's name may hold several spaces in a row.
  expect(atob(visit)).toMatch(/^\d+#-Recicladora del +Valle#-20\d\d-\d+-\d+#-19.43,-99.13#-\d+:\d+:\d+$/);
  await tap('Cerrar');
  await tap('Contestar la encuesta');
  // Without exact, other texts that contain a 9 would match too.
  await page.getByText('9', { exact: true }).click();
  for (const asked of ['Rapidez', 'Capacidad', 'Atención', 'Satisfacción']) await rate(4, new RegExp(asked));
  await tap('Guardar');
  await reads('Encuesta guardada');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  // The exit photo and the technician's signature come after the customer's closing and are sent
  // in a record of their own.
  await takePhoto('Fotografía de salida:');
  await sign('Firma del técnico:');
  await tap('Terminar');
  await reads('Enviado!');

  const [sent] = await worker.received('guardarPacasBrevanto.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'VisitaPacas', nombre_evalua: 'Eva Luna' }],
    datos_gene_brevanto: [{ id_cliente: '1', foto_inicio: image, cliente: 'Eva Luna', firma_cliente: image }],
    checkoutPacas: [
      { no_pacasrealizadas: '12', observaciones: 'Sin Observaciones', foto: image },
      { no_pacasrealizadas: '9', nombre_operador: 'Hugo Cano', hora_salida: '14:30', tipo_tarima: 'Madera' },
    ],
    validaAntesServ: [],
    visita_Brevanto: [{ firma_tecnico: image, foto_salida: image }],
    encuesta_Brevanto: [{ Valor: 0, recomienda: 9, rapidez: 4 }],
  });
});
