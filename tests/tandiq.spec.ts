import { expect, image, test } from './worker';

const reports = [
  {
    project: 'Torre Norte',
    customer: 'BELQUIN',
    script: 'guardarReporteFotograficoTandiq.php',
    choices: { 'Etapa del proyecto:': 'Obra civil', 'Sección:': 'Cimentación', 'Concepto:': 'Colado (4)' },
    photo: {
      nombre_tracking: 'Obra civil',
      nombre_seccion: 'Cimentación',
      nombre_concepto: 'Colado',
      observacion: 'Colado',
    },
    last: 'cliente',
  },
  {
    project: 'Enlace San Jacinto',
    customer: 'KALNET',
    script: 'reporteFotograficoSemanal.php',
    choices: { 'Etapa del proyecto:': 'Montaje' },
    photo: { nombre_tracking: 'Montaje', comentario: 'Sin novedad' },
    last: 'cliente',
  },
  {
    project: 'Subestación Sur 3',
    customer: 'UVNTE',
    script: 'reporteFotograficoUvn.php',
    photo: { comentario: 'Sin novedad' },
    last: 'firma_cliente',
  },
];

for (const { project, customer, script, choices = {}, photo, last } of reports) {
  test(`the photos of a site of ${customer} reach the server`, async ({ worker }) => {
    const { tap, type, choose, takePhoto, reads, sign, goBack } = worker;
    await worker.signIn('tandiq');
    await tap('Nueva Cédula');
    await type('Cliente:', project);
    await tap(`${project} ${customer}`);
    await takePhoto('Fotografía de llegada:');
    await tap('Ya llegué');

    await tap('Toma de evidencias');
    for (const [label, option] of Object.entries<string>(choices)) await choose(label, option);
    if (photo.comentario) await type('Comentario:', photo.comentario);
    await takePhoto('Fotografía:');
    await tap('Guardar evidencia');
    await reads('Se guardaron los datos correctamente');
    await goBack();

    await tap('Cierre');
    await type('Nombre de quién recibe el trabajo:', 'Eva Luna');
    await sign();
    await tap('Guardar cierre');
    await reads('Guardado correctamente');
    await tap('Terminar');
    await reads('Enviado!');

    const [sent] = await worker.received(script);
    expect(sent).toMatchObject({
      datosCedulaGeneral: [
        {
          nombre_cliente: `${project} ${customer}`,
          fecha_entrada: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/),
          calificacion: 'N/A',
          nombre_evalua: 'Eva Luna',
        },
      ],
      reporteFotografico: [
        { nombre_cliente: project, proceso: 'Obra civil', foto_entrada: image, firma_cliente: image, foto_salida: '' },
      ],
      evidenciaFotografica: [{ Valor: 0, coordenadas: '19.43,-99.13', foto: image, ...photo }],
    });
    expect(Object.keys((sent!.reporteFotografico as object[])[0]!).at(-1)).toBe(last);
  });
}

test('a programmed visit starts without a network, and without photos it is not closed', async ({ worker }) => {
  await worker.signIn('tandiq');
  await worker.goOffline();
  await worker.tap('Programa de visitas');
  await worker.page.getByText('Enlace San Jacinto KALNET').click();
  await worker.tap('Iniciar visita');
  await worker.takePhoto('Fotografía de llegada:');
  await worker.tap('Ya llegué');
  await worker.tap('Cierre');
  await worker.reads('Te hacen falta fotografías');
});
