/*
 * Follows inspections of pools and electrical substations from arrival to the server, signed in to
 * nautek or energia. Each test walks the pages as a worker would, with wrong or missing input on
 * the way, and then compares parts of the body received. Numbers are sent as the text that was
 * typed, beside results worked out from them. Pages are left and opened again, reloaded or left in
 * haste, since what was saved has to survive that.
 */
import { expect, image, test, type worker } from './worker';

/** The customer signs for a pool's report, and the worker leaves. */
async function close({ tap, type, sign, reads, leave }: ReturnType<typeof worker>) {
  // Has to start on the report's own tour, where the closing is offered. The saved message is
  // awaited before leaving, so that the closing is stored by then.
  await tap('Cierre');
  await type('Nombre del supervisor:', 'Eva Luna');
  await type('Cargo:', 'Gerente');
  await sign();
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  await leave();
}

test('a pool’s water is analysed, and its customer named on the way', async ({ worker }) => {
  const { tap, type, takePhoto, reads, goBack, page } = worker;
  await worker.signIn('nautek');
  await tap('Nueva Cédula');
  // No customer is given on arrival, which is allowed; the missing photo is what stops the worker.
  await tap('Ya llegué');
  await reads('La fotografía es requerida para continuar con el proceso');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Equipos de calidad de agua');

  await tap('Datos generales');
  // The blank at the end must be gone from the name that is sent.
  await type('Cliente:', 'Club Delfín ');
  await type('Sucursal:', 'Centro');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();

  await tap('Análisis de agua');
  // Above the upper limit of 8.5, so the field is emptied again. The check waits until the field
  // is left, hence the blur.
  await type('PH:', '9');
  await page.getByLabel('PH:').blur();
  await reads('El valor permitido para el campo PH es de 6.5 - 8.5');
  await expect(page.getByLabel('PH:')).toHaveValue('');
  // Total minus free chlorine gives the chloramines: 3.1 - 2 is expected as 1.10, with two
  // decimals.
  const readings = { 'Cloro libre:': '2', 'Cloro total:': '3.1', 'PH:': '7.2', 'Alcalinidad total:': '100' };
  for (const [label, value] of Object.entries(readings)) await type(label, value);
  await tap('Guardar');
  await reads('El valor de Saturacion no es valido');
  // A point alone is no number yet: that hides nothing of what else is missing.
  await type('Turbidez:', '.');
  // Calcium hardness, CYA, SDT and the saturation index have not been touched so far.
  await expect(page.locator('[data-missing]')).toHaveCount(4);
  await type('Turbidez:', '.5');
  const others = { 'Dureza de calcio:': '250', 'CYA:': '40', 'SDT:': '900', 'Índice de saturación:': '0.1' };
  for (const [label, value] of Object.entries(others)) await type(label, value);
  await tap('Guardar');
  await reads('correctamente');
  await goBack();

  await tap('Cuarto de máquinas');
  // The answer starts as No and is left so; the report must still send it.
  await expect(page.getByRole('group', { name: '¿Se revisó?' }).getByLabel('No')).toBeChecked();
  for (const slot of [1, 2, 3]) await takePhoto(`Fotografía ${slot}:`);
  await tap('Guardar');
  await reads('correctamente');
  await goBack();

  await tap('Stock de químicos');
  // The text typed below is sent as the name of the chemical, not the words of this option.
  await worker.choose('Químico o reactivo:', 'Otra opción');
  await type('¿Cuál?', 'Sulfato de cobre');
  await worker.pick('Tipo de stock:', 'Químico');
  await type('Cantidad:', '4');
  await type('Observaciones:', 'En bodega');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();

  await close(worker);

  const [sent] = await worker.received('Nautek/guardarEquiposCalidadAgua.php');
  expect(sent).toMatchObject({
    datos_generales_equipos_calidad_agua: [
      { id_cliente: 0, nombre_comercial: 'Club Delfín', puesto: 'Gerente', foto_entrada: image, foto_salida: image },
    ],
    datos_reporte_analisis_agua: [{ ph: '7.2', cloraminas: '1.10' }],
    datos_revision_cuarto_maquinas: [{ revision: 'No', foto_tres: image }],
    datos_stock_quimicos_reactivos: [{ quimicos_reactivos: 'Sulfato de cobre', numerico: '4' }],
    datos_cedula_general: [
      {
        nombre_cliente: 'Club Delfín',
        horario_programado: '2023-01-01 00:00:00',
        calificacion: 'N/A',
        comentario_cliente: 'N/A',
      },
    ],
  });
});

test('each service of one visit to a pool is a report of its own', async ({ worker }) => {
  const { tap, type, takePhoto, reads, goBack, page } = worker;
  await worker.signIn('nautek');
  // The phone finds its place only once the second service is chosen.
  await page.evaluate(() => {
    // Bound to its object, because the browser refuses the call when the function is detached from
    // it.
    const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);
    const found = new Promise((resolve) => addEventListener('found', resolve));
    // Holds back the position until the page gets the event "found". The replacement lasts as long
    // as the document, so the page must not be reloaded before then.
    navigator.geolocation.getCurrentPosition = (...asked) => found.then(() => find(...asked));
  });
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Parámetros químicos');
  // The first tap chooses the service, this one opens its form. That is why two steps back are
  // needed later to reach the choice of services.
  await tap('Parámetros químicos');
  await tap('Guardar');
  await reads('El valor del campo PH no es valido.');
  // These are the seven fields filled in below.
  await expect(page.locator('[data-missing]')).toHaveCount(7);
  // A number is judged when it is whole: at first this one reads as 1.50.
  await type('Sólidos disueltos totales:', '1,50');
  await type('Turbidez:', '3.5 NTU');
  // Puts the cursor at the end, so that the 0 turns 1,50 into 1,500.
  await page.getByLabel('Sólidos disueltos totales:').press('End');
  await page.keyboard.type('0');
  // The comma separates thousands and the unit is passed over: 1500 - 3.5 gives 1496.50.
  await expect(page.locator('#calculoTotal')).toHaveText('1496.50');
  for (const label of ['PH:', 'Calidad del agua:', 'Alcalinidad:', 'Dureza del agua:']) await type(label, '7.40');
  await type('Concentración de cloro libre:', '2');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();
  await goBack();
  await tap('Equipos de calidad de agua');
  await goBack();
  // The position arrives when two reports of the visit have already been begun, and the water
  // report must still carry it.
  await page.evaluate(() => dispatchEvent(new Event('found')));
  await tap('Maquinaria');
  await goBack();
  await tap('Equipos de calidad de agua');
  // Nothing was measured for this report, so its analysis goes out as one row of empty texts.
  await close(worker);

  await tap('Menú');
  await tap('Continuar cédula 2');
  await page.locator('#parametricos_quimicos').getByRole('button').first().click();
  await close(worker);

  const [water] = await worker.received('Nautek/guardarEquiposCalidadAgua.php');
  expect(water).toMatchObject({
    datos_reporte_analisis_agua: [{ ph: '', saturacion: '', cloraminas: '' }],
    datos_generales_equipos_calidad_agua: [{ nombre_comercial: null, foto_entrada: image }],
    datos_cedula_general: [{ geolocalizacion_entrada: '19.43,-99.13' }],
  });
  const [sent] = await worker.received('Nautek/guardarParametricosQuimicos.php');
  // Both reports come from one arrival. Its time depends on the clock, so the first report's value
  // is what the second is held to.
  const [arrival] = water!.datos_cedula_general as { fecha_entrada: string }[];
  expect(sent).toMatchObject({
    datos_reporte_parametricos_quimicos: [
      { ph: '7.40', solidos_disueltos_totales: '1500', turbidez: '3.5 NTU', calculo_total: '1496.50' },
    ],
    datos_generales_parametricos_Quimicos: [{ nombre_comercial: null, foto_entrada: image }],
    datos_cedula_general: [{ horario_programado: '2000-01-01 00:00:00', fecha_entrada: arrival!.fecha_entrada }],
  });
});

test('a high-voltage substation is photographed and its materials ordered', async ({ worker }) => {
  const { tap, type, takePhoto, reads, sign, goBack, page } = worker;
  await worker.signIn('energia');
  await tap('Nueva Cédula');
  await type('Nombre del cliente:', 'Cementos Sol');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Alta tensión');

  await tap('Puesta a tierra');
  await worker.pick('Libre de grietas:', 'Sí');
  await takePhoto('Puesta a tierra');
  // Each save adds a reading, and the form shows the latest one when opened again. The answer and
  // the photo are given once but expected in both rows.
  for (const reading of ['4 ohms', '9 ohms']) {
    await type('Lectura de tierra:', reading);
    await tap('Guardar');
    await reads('Registros guardados');
    await goBack();
    await tap('Puesta a tierra');
    await expect(page.getByLabel('Lectura de tierra:')).toHaveValue(reading);
  }
  await goBack();
  await tap('Cuarto de control');
  await type('Banco de baterías:', '48 V');
  await tap('Guardar');
  await reads('Registros guardados');
  // The value must come from what was stored, as nothing held in the page's memory outlives a
  // reload.
  await page.reload();
  await expect(page.getByLabel('Banco de baterías:')).toHaveValue('48 V');
  await goBack();
  await tap('Pedido de materiales');
  // Part of a code in small letters is enough to be offered TC-0115.
  await type('Código de material:', 'tc-01');
  await tap('TC-0115');
  await tap('Agregar');
  await reads('Registros guardados');
  await type('Código de material:', 'CB-0012');
  // Adding a material twice makes two rows with the same id, not one with a quantity.
  for (const _ of [1, 2]) {
    await tap('Agregar');
    await reads('Registros guardados');
  }
  // This code is sent as it was typed, while the materials before it are sent by the ids 31 and
  // 32.
  await type('Código de material:', 'XP-77');
  await tap('Agregar');
  await reads('Registros guardados');
  await expect(page.locator('#total')).toHaveText('$48,672.50');
  await goBack();

  await tap('Cierre');
  await type('Nombre de quién recibe el servicio:', 'Eva Luna');
  await sign();
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  await tap('Terminar');
  // A notice and no refusal: the report is sent all the same, with an empty foto_salida.
  await reads('La foto de salida esta vacía');
  await reads('Enviado!');

  const [sent] = await worker.received('energia/guardarAltaTension.php');
  // A part that was never opened, such as vista_subestacion, is still sent as an empty list.
  expect(sent).toMatchObject({
    datos_alta_tension: [{ Valor: 0, foto_entrada: image, firma_cliente: image, foto_salida: '' }],
    puesta_tierra: [
      { lectura_tierra: '4 ohms', libre_grietas: 'Sí', foto_puesta_tierra: image },
      { lectura_tierra: '9 ohms', libre_grietas: 'Sí', foto_puesta_tierra: image },
    ],
    vista_subestacion: [],
    cuarto_pedido: [
      { Valor: 0, id_material: '31' },
      { Valor: 1, id_material: '32' },
      { Valor: 2, id_material: '32' },
      { Valor: 3, id_material: 'XP-77' },
    ],
  });
});

test('a medium-voltage inspection goes to the product’s server', async ({ worker }) => {
  const { tap, type, takePhoto, reads, rate, sign, leave } = worker;
  await worker.signIn('energia');
  await tap('Nueva Cédula');
  await type('Nombre del cliente:', 'Cementos Sol');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Media tensión');
  await tap('Cuarto de control');
  await type('Marca:', 'Norte');
  // The save leads back, and the worker was quicker: one page, not two.
  await worker.page.getByRole('button', { name: 'Guardar' }).evaluate((button: HTMLElement) => {
    // Both calls run in one script inside the page, closer together than two actions of a test
    // could be.
    button.click();
    history.back();
  });
  await reads('Evidencia cuarto_control_media Guardada');
  // Found only if the page is still the report's tour; a second step back would have left it.
  await tap('Cierre');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await type('Puesto:', 'Gerente');
  await rate(5);
  await sign();
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  await leave();
  // This path starts at the server's root, unlike those of the other reports here.
  const [sent] = await worker.received('/app/energia/guardar_media_tension.php');
  expect(sent).toMatchObject({
    datmediaTensionENER: [{ nombre_cliente: 'Cementos Sol', puesto: 'Gerente' }],
    cuartoControlENER: [{ marca: 'Norte', foto_uno: '' }],
    materialesMediaENER: [],
  });
});
