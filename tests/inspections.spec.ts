import { expect, image, test } from './worker';

test('a pool’s water is analysed, and its customer named on the way', async ({ worker }) => {
  const { tap, type, takePhoto, reads, sign, goBack, page, leave } = worker;
  await worker.signIn('nautek');
  await tap('Nueva Cédula');
  await tap('Ya llegué');
  await reads('La fotografía es requerida para continuar con el proceso');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Equipos de calidad de agua');

  await tap('Datos generales');
  await type('Cliente:', 'Club Delfín ');
  await type('Sucursal:', 'Centro');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();

  await tap('Análisis de agua');
  await type('PH:', '9');
  await page.getByLabel('PH:').blur();
  await reads('El valor permitido para el campo PH es de 6.5 - 8.5');
  await expect(page.getByLabel('PH:')).toHaveValue('');
  const readings = { 'Cloro libre:': '2', 'Cloro total:': '3.1', 'PH:': '7.2', 'Alcalinidad total:': '100' };
  for (const [label, value] of Object.entries(readings)) await type(label, value);
  await tap('Guardar');
  await reads('El valor de Dureza de Calcio no es valido');
  const others = { 'Dureza de calcio:': '250', 'CYA:': '40', 'SDT:': '900', 'Índice de saturación:': '0.1' };
  for (const [label, value] of Object.entries(others)) await type(label, value);
  await tap('Guardar');
  await reads('correctamente');
  await goBack();

  await tap('Stock de químicos');
  await worker.choose('Químico o reactivo:', 'Otra opción');
  await type('¿Cuál?', 'Sulfato de cobre');
  await worker.pick('Tipo de stock:', 'Químico');
  await type('Cantidad:', '4');
  await type('Observaciones:', 'En bodega');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();

  await tap('Cierre');
  await type('Nombre del supervisor:', 'Eva Luna');
  await type('Cargo:', 'Gerente');
  await sign();
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  await leave();

  const [sent] = await worker.received('Nautek/guardarEquiposCalidadAgua.php');
  expect(sent).toMatchObject({
    datos_generales_equipos_calidad_agua: [
      { id_cliente: 0, nombre_comercial: 'Club Delfín', puesto: 'Gerente', foto_entrada: image, foto_salida: image },
    ],
    datos_reporte_analisis_agua: [{ ph: '7.2', cloraminas: '1.1' }],
    datos_revision_cuarto_maquinas: [],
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

test('a pool at which nothing was measured is reported with empty readings', async ({ worker }) => {
  const { tap, type, takePhoto, reads, sign, leave } = worker;
  await worker.signIn('nautek');
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Parámetros químicos');
  await tap('Cierre');
  await type('Nombre del supervisor:', 'Eva Luna');
  await type('Cargo:', 'Gerente');
  await sign();
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  await leave();
  const [sent] = await worker.received('Nautek/guardarParametricosQuimicos.php');
  expect(sent).toMatchObject({
    datos_reporte_parametricos_quimicos: [{ ph: '', turbidez: '', calculo_total: '' }],
    datos_generales_parametricos_Quimicos: [{ nombre_comercial: null, foto_entrada: image }],
    datos_cedula_general: [{ horario_programado: '2000-01-01 00:00:00' }],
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
  await type('Lectura de tierra:', '4 ohms');
  await takePhoto('Puesta a tierra');
  await tap('Guardar');
  await reads('Registros guardados');
  await goBack();
  await tap('Pedido de materiales');
  for (const code of ['TC-0115', 'CB-0012']) {
    await type('Código de material:', code.slice(0, 5).toLowerCase());
    await tap(code);
    await tap('Agregar');
    await reads('Registros guardados');
  }
  await expect(page.locator('#total')).toHaveText('$48,586.50');
  await goBack();

  await tap('Cierre');
  await type('Nombre de quién recibe el servicio:', 'Eva Luna');
  await sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await tap('Terminar');
  await reads('Enviado!');

  const [sent] = await worker.received('energia/guardarAltaTension.php');
  expect(sent).toMatchObject({
    datos_alta_tension: [{ Valor: 0, foto_entrada: image, firma_cliente: image }],
    puesta_tierra: [{ lectura_tierra: '4 ohms', foto_puesta_tierra: image }],
    vista_subestacion: [],
    cuarto_pedido: [
      { Valor: 0, id_material: '31' },
      { Valor: 1, id_material: '32' },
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
  await tap('Guardar');
  await reads('Evidencia cuarto_control_media Guardada');
  await tap('Cierre');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await type('Puesto:', 'Gerente');
  await rate(5);
  await sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();
  const [sent] = await worker.received('/app/energia/guardar_media_tension.php');
  expect(sent).toMatchObject({
    datmediaTensionENER: [{ nombre_cliente: 'Cementos Sol', puesto: 'Gerente' }],
    cuartoControlENER: [{ marca: 'Norte', foto_uno: '' }],
    materialesMediaENER: [],
  });
});
