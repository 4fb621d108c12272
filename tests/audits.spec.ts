/*
 * Plays two audits through the pages as a worker would and checks what is shown, and in the first
 * test also what the server receives. The first goes from the arrival through a questionnaire and
 * the closing to the upload and the percentages. The second begins in the programme and changes
 * the kind of supplier. Within a test each step builds on what earlier ones stored, so their order
 * cannot be changed freely.
 */
import { all, expect, image, test } from './worker';

test('an audit reaches the server with the result of its questionnaire', async ({ worker }) => {
  const { page, tap, type, choose, takePhoto, reads, sign, goBack } = worker;
  await worker.signIn('ezr');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  // Tapped without a photo first, to see the refusal, and again once the photo is there.
  await tap('Iniciar auditoría');
  await reads('La fotografía es requerida para continuar con el proceso');
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar auditoría');

  await tap('Datos generales');
  // Part of the name is enough to find the supplier. The upload has to show the id of this choice,
  // 8802, together with the corrected name typed below.
  await type('Proveedor:', 'peñ');
  await tap('Constructora Peñasco (Obra)');
  await type('Contacto:', 'Elsa Prado');
  // Who corrects the name means the same supplier.
  await type('Proveedor:', 'Peñasco Norte');
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
  await goBack();

  await tap('Cuestionarios');
  await tap('Análisis Administrativo Sin terminar');
  const questions = page.locator('summary');
  await expect(questions).toHaveCount(6);
  // The first three questions get the three answers listed, and from the fourth on the fallback is
  // CUMPLE. That makes four times CUMPLE at 20 each, while Mayor and No Aplica give 0: the 80%
  // expected afterwards.
  for (const [index, question] of (await all(questions)).entries()) {
    await worker.unfold(question);
    // Saving the third question while it is still empty must be refused. The message counts from
    // 1, so index 2 is question 3.
    if (index === 2) {
      await tap('Guardar respuesta');
      await reads('Por favor, seleccione una opción válida en la pregunta 3 antes de guardar su respuesta.');
    }
    await choose('Respuesta:', ['CUMPLE', 'Mayor', 'No Aplica'][index] ?? 'CUMPLE');
    // The second question gets a text and a photo before the reload. Both must survive it, because
    // they are only saved further down and are expected in the upload.
    if (index === 1) {
      await type('Desviaciones:', 'Sin suplente');
      await takePhoto('Evidencia fotográfica:');
      // The phone throws the page away under the camera, and comes back to the question in hand.
      await page.reload();
    }
    // The fifth answer is not saved by its own button. The whole questionnaire is saved instead,
    // which is refused as the sixth question is still open, and the rest of this round is skipped.
    if (index === 4) {
      await tap('Guardar cuestionario');
      await reads('Por favor, asegúrate de responder todas las preguntas.');
      // What was answered and not saved is stored by that: only the last question is open.
      await expect(page.locator('[aria-invalid]')).toHaveCount(1);
      continue;
    }
    // The last question is saved with the questionnaire, which now has all its answers and
    // succeeds.
    await tap(index < 5 ? 'Guardar respuesta' : 'Guardar cuestionario');
    await reads(
      index < 5
        ? `Las respuestas a la pregunta ${index + 1} se han guardado correctamente.`
        : 'Se guardaron los datos correctamente',
    );
  }
  await goBack();
  // The name of the button carries the result, so finding it also proves that the questionnaire
  // counts as finished.
  await tap('Análisis Administrativo 80%');
  // What was answered is there again, and saving it once more loses no photo.
  await questions.nth(1).click();
  // The label can occur in other questions too, so the filter keeps to the field that is visible.
  await expect(page.getByLabel('Desviaciones:').filter({ visible: true })).toHaveValue('Sin suplente');
  await tap('Guardar respuesta');
  await reads('Se guardaron los datos correctamente');
  // A photo that comes late goes with its answer.
  await questions.first().click();
  // The first question was saved without a photo. The upload below expects an image for it, which
  // can only come from this step.
  await takePhoto('Evidencia fotográfica:');
  await tap('Guardar cuestionario');
  await reads('Se guardaron los datos correctamente');
  await goBack();
  await goBack();

  await tap('Cierre');
  await expect(page.getByRole('img', { name: 'Promedio general: 16%' })).toBeVisible();
  await type('Nombre de quién firma:', 'Elsa Prado');
  await sign();
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  await tap('Terminar');
  await reads('Enviado!');

  const [sent] = await worker.received('ezr/guardar_Auditoria.php');
  // What a CUMPLE without a photo looks like. The first answer spreads it and then puts its own
  // image over the empty one.
  const answer = { valor_respuesta: '20', valor_desviaciones: '', foto_evidencia: '' };
  // Further properties in what was sent are ignored, but arrays must agree in length: exactly six
  // answers, and no row at all for ezr_obra.
  expect(sent).toMatchObject({
    datos_cedula_general: [
      {
        tipo_cedula: 'Auditoria',
        horario_programado: '2000-01-01 00:00:00',
        id_cliente: '8802',
        nombre_cliente: 'Peñasco Norte',
        nombre_evalua: 'Elsa Prado',
        comentario_cliente: 'N/A',
      },
    ],
    ezr_auditoria_datos_generales: [
      {
        id_cliente: '8802',
        cliente: 'Peñasco Norte',
        razonSocial: 'Peñasco Obras SA de CV',
        contacto: 'Elsa Prado',
        tipo_proveedor: 'Obra',
        fechaAuditoria: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
        foto_entrada: image,
        firma_cliente: image,
      },
    ],
    ezr_auditoria_promedios: [{ promedio_analisis_administrativo: 80, promedio_analisis_legal: null }],
    ezr_estado_servicio: [{ estado_analisis_administrativo: 1, estado_analisis_legal: 0, estado_obra: null }],
    ezr_analisis_administrativo: [
      { ...answer, indice_pregunta: 0, texto_respuesta: 'CUMPLE', foto_evidencia: image },
      { texto_respuesta: 'Mayor', valor_respuesta: '0', valor_desviaciones: 'Sin suplente', foto_evidencia: image },
      { texto_respuesta: 'No Aplica', valor_respuesta: '0' },
      answer,
      answer,
      answer,
    ],
    ezr_obra: [],
  });

  // The list of percentages is made to fail so that the error and the retry can be seen. The call
  // without arguments ends this before the retry.
  await worker.failing('page', 'listaCedulasPorcentaje.php');
  await tap('Porcentajes de auditorías');
  await reads('El resultado es erroneo');
  await worker.failing();
  await tap('Reintentar');
  await page.getByRole('button', { name: 'Peñasco Norte' }).click();
  await expect(page.getByRole('img', { name: 'Promedio general: 20%' })).toBeVisible();
  await choose('Ver el promedio de:', 'Analisis Administrativo');
  await expect(page.getByRole('img', { name: 'Analisis Administrativo: 80%' })).toBeVisible();
});

test('an audit from the programme knows its supplier', async ({ worker }) => {
  const { page, tap, choose, takePhoto, reads, goBack } = worker;
  // The clock stands still from before the sign-in, so the calendar does not depend on the day the
  // test runs.
  await page.clock.setFixedTime(new Date('2030-03-05T10:00:00-06:00'));
  await worker.signIn('ezr');
  await page.evaluate(() => localStorage.setItem('programa', '1'));
  await tap('Programa de visitas');
  await page.locator('#calendar-items button').first().click();
  // The name is taken from the visit on the screen and compared later with the supplier's field,
  // so it need not be written into the test.
  const name = await page.locator('#visitsContainer dd').nth(2).textContent();
  await tap('Iniciar visita');
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar auditoría');
  // The general data count as done before anybody has opened them, because the visit brought them
  // along.
  await expect(page.locator('.done').filter({ hasText: 'Datos generales' })).toBeVisible();
  await tap('Datos generales');
  await expect(page.getByLabel('Proveedor:', { exact: true })).toHaveValue(name!);

  // What was begun for another kind of supplier is not missed.
  async function calls(kind: string) {
    // Needs the general data to be open, and ends one page back, where the sections are.
    await choose('Tipo de proveedor:', kind);
    await tap('Guardar');
    await reads('Se guardaron los datos correctamente');
    await goBack();
  }
  await calls('Obra');
  await tap('Cuestionarios');
  await tap('Obra Sin terminar');
  await worker.unfold(page.locator('summary').first());
  await choose('Respuesta:', 'CUMPLE');
  // Left without saving, so that an answer which was only begun remains for the checks below.
  await goBack();
  await goBack();
  // A locator is looked up afresh at each expectation, so this one serves for all the changes of
  // kind.
  const unsaved = page.getByText('Sin guardar');
  await expect(unsaved).toBeVisible();
  // With Servicios the begun questionnaire for Obra no longer matters and the notice goes away.
  // Back at Obra it must show again, which proves that the answer was kept and not deleted.
  for (const kind of ['Servicios', 'Obra']) {
    await tap('Datos generales');
    await calls(kind);
    await expect(unsaved).toBeVisible({ visible: kind === 'Obra' });
  }
});
