import { expect, image, test } from './worker';

test('an audit of a technician, from arrival to the server', async ({ page, worker }) => {
  await worker.signIn('maxorel');
  await worker.tap('Nueva Cédula');
  await worker.type('Cliente:', 'miravalle');
  await page.getByRole('button', { name: /Miravalle/ }).click();
  await worker.tap('Ya llegué');
  await worker.tap('Otros formularios');
  await worker.goBack();
  await worker.tap('Otros formularios');
  await worker.tap('Auditoría del supervisor');

  const markAll = async (mark: string) => {
    await expect(page.locator('#GEN')).toHaveText('—');
    for (const section of await page.getByRole('group').all()) await section.getByText(mark, { exact: true }).click();
  };
  await page.getByRole('button', { name: /^Trabajo del técnico/ }).click();
  await markAll('10');
  await worker.pick('Limpieza del área', '9');
  await expect(page.locator('#GEN')).toHaveText('9.88');
  await worker.tap('Guardar');
  await worker.reads('Debes llenar estos campos para poder guardar: Puesto del técnico');
  await worker.type('Puesto del técnico:', 'Técnico A');
  await worker.type('Número del técnico:', '118');
  await worker.type('Nombre del técnico:', 'Iván Rojas');
  await worker.tap('Guardar');
  await worker.reads('Se guardaron los datos correctamente');
  await expect(page.getByText('9.88 · MUY BIEN')).toBeVisible();

  await page.getByRole('button', { name: /^Evidencias y firmas/ }).click();
  await worker.addPhoto('Fotos de la camioneta');
  await markAll('6');
  for (const signer of ['Firma del técnico', 'Firma de quien audita']) await worker.sign(signer);
  await worker.tap('Guardar');
  await worker.reads('Se guardaron los datos correctamente');
  await worker.tap('Terminar auditoría');
  await worker.reads('Falta: Firma del cliente');
  await worker.sign('Firma del cliente');
  await worker.goBack();
  await worker.tap('Terminar auditoría');
  await worker.takePhoto('Fotografía de salida:');
  await worker.tap('Terminar');
  await worker.reads('Enviado!');
  expect(await worker.received('guardar_AuditoriaSupervisorTecnico.php')).toMatchObject([
    {
      datosCedulaGeneral: [{ nombre_cliente: 'Hotel Miravalle Reforma' }],
      Aud_Tec: [{ P8: 10, P13: 9, P17: 6, P18: 6 }],
      Aud_General: [
        { AG_Auditoria: 2, AG_CaliGen: '9.88', AG_Cali: 'MUY BIEN', AG_Tecnico: 'Iván Rojas' },
        { AG_Auditoria: 3, AG_CaliGen: '6.00', AG_Cali: 'ATENCION' },
      ],
      SV_Fotos: [17, 100, 200, 300].map((SV_Proceso) => ({ SV_Recorrido: 3, SV_Proceso, SV_Foto: image })),
      visita_maxorel: [{ tipo_servicio: 'AuditoriaSupervisorTecnico', foto_salida: image }],
    },
  ]);
});
