/*
 * Walks two kinds of branch visit from sign-in to the record the server receives. Both tests begin
 * with arrive and end with close and the exit photo, and the shared matcher signed describes what
 * these steps leave in the record. In between they fill in questionnaires, articles or contracts,
 * and findings, with refusals, reloads and changes of mind on the way. What was typed earlier is
 * often checked only at the end, in the record, so a changed input usually needs a changed
 * expectation there.
 */
import { expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

/**
 * Months, days and times may come without leading zeros: 2026-3-5 9:7:3 matches,
 * 2026-03-05T09:07:03 does not.
 */
const moment = expect.stringMatching(/^\d{4}-\d{1,2}-\d{1,2} \d{1,2}:\d{1,2}:\d{1,2}$/);
const KEPT = 'El registro se guardo satisfactoriamente';
const SAVED = 'Se guardaron los datos correctamente';
const place = '19.43,-99.13';

/**
 * Leaves the worker inside the started visit. The first tap on the start button comes before a
 * kind of visit is chosen and has to be refused; the second one starts the visit.
 */
async function arrive({ page, signIn, tap, takePhoto, reads }: Worker, visit: string, branch: string) {
  await signIn('cavendra');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await tap('Iniciar recorrido');
  await reads('Seleccione el tipo de visita para continuar');
  await page.getByText(visit, { exact: true }).click();
  await page.getByRole('button', { name: branch }).click();
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar recorrido');
}

/**
 * Expects the closing page to be open, and leaves the exit photo to the test. The first attempt
 * lacks only the zonal manager's signature, so the message must name that one.
 */
async function close({ tap, type, reads, sign }: Worker) {
  // The spaces around the name must be gone in the record, where signed expects 'Eva Luna'.
  await type('Nombre del gerente:', ' Eva Luna ');
  await sign('Firma del gerente:');
  await type('Nombre del gerente zonal:', 'Hugo Sanz');
  await tap('Guardar cierre');
  await reads('La firma del gerente zonal es obligatoria para continuar con el proceso');
  await sign('Firma del gerente zonal:');
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
}

/**
 * Holds what arrive, close and the exit photo add to both kinds of review, so the name here has to
 * follow the one typed in close.
 */
const signed = {
  foto_entrada: image,
  foto_salida: image,
  firma_persona1: image,
  firma_persona2: image,
  nombrePersona_evalua: 'Eva Luna',
  puestoPersona2_evalua: 'Gerente Zonal',
  fecha_firma: moment,
};

test('a pawn review reaches the server with its answers, contracts and findings', async ({ worker }) => {
  const { page, tap, type, pick, takePhoto, reads, goBack } = worker;
  await arrive(worker, 'Programada', 'Sucursal Reforma');

  await tap('Cuestionarios');
  await tap('Avances y resultados');
  // The record has to hold '120', without the spaces.
  await page.getByLabel('Real').first().fill(' 120 ');
  await tap('Guardar');
  await reads(KEPT);
  await goBack();

  await tap('Cartera de hace un año');
  // This answer makes a reason necessary, so the save below is refused until there is one.
  await pick('3) Se contacta a los clientes que no regresaron', 'No');
  await tap('Guardar');
  await reads('Es necesario ingresar 3.1 Motivo para continuar con el proceso de guardado.');
  await type('3.1 Motivo:', 'Sin teléfono');
  // Where the phone needs a while for a newer place, the photo has the known one.
  await page.evaluate(() => {
    // Calls neither callback, so a new position never comes and the photo can only get the one
    // already known; the record still expects place. The reload further down brings the browser's
    // own function back.
    navigator.geolocation.getCurrentPosition = () => {};
  });
  await takePhoto('3.2 Evidencia fotográfica:');
  await tap('Guardar');
  await reads(KEPT);
  await goBack();
  // The photo is there again, and goes along when something else is saved.
  await tap('Cartera de hace un año');
  await expect(page.getByRole('img', { name: '3.2 Evidencia fotográfica:' })).toBeVisible();
  // Changes an answer and takes it back, so the save must pass without asking for a reason for
  // question 7.
  await pick('7) El equipo conoce la meta del mes', 'No');
  await pick('7) El equipo conoce la meta del mes', 'Sí');
  await tap('Guardar');
  await reads(KEPT);
  // So it is with its reason when the answer was another one in between.
  for (const answer of ['Sí', 'No']) {
    // The second round saves 'No' without a new reason or photo. Both must have outlived the 'Sí'
    // saved in between, as the record expects 'Sin teléfono' and the image.
    await pick('3) Se contacta a los clientes que no regresaron', answer);
    await tap('Guardar');
    await reads(KEPT);
  }
  await goBack();

  await tap('Llamadas a clientes');
  // Typed but never saved. That is why the closing page later names this section as unfinished,
  // the end of the visit warns of unsaved data, and the record has an empty string for it.
  await type('1) Avance en llamadas de cargo', '80 %');
  await goBack();
  await tap('Controles');
  // Two characters are one short of the minimum of three, so nothing may be added yet.
  await type('Contrato:', 'A1');
  await tap('Agregar');
  await reads('Es necesario ingresar: Contrato para continuar. Minimo 3 caracteres');
  await type('Contrato:', 'A1077');
  await takePhoto('Evidencia fotográfica:');
  await tap('Agregar');
  await reads(SAVED);
  await expect(page.getByText('A1077')).toBeVisible();
  await goBack();
  await goBack();

  await tap('Atender hallazgos 2 de 2 por atender');
  await page.getByText('Faltan dos extintores').click();
  await type('Comentario de atención:', 'Ya llegaron');
  // What is written of one finding is not said of another.
  await page.getByText('La vitrina de relojes').click();
  await expect(page.getByLabel('Comentario de atención:')).toHaveValue('');
  // The phone throws the page away, and comes back to the finding in hand.
  await page.reload();
  // The finding in hand is the one about the watches, which has no comment; the text for the
  // extinguishers must be found under its own finding below.
  await expect(page.getByLabel('Comentario de atención:')).toHaveValue('');
  await page.getByText('Faltan dos extintores').click();
  await expect(page.getByLabel('Comentario de atención:')).toHaveValue('Ya llegaron');
  // Taken after the reload, with the browser's own geolocation, and expected to carry the same
  // place.
  await takePhoto('Evidencia fotográfica:');
  await tap('Guardar atención');
  await reads("Seleciona una opción de '¿Se resolvio?' para continuar con el proceso.");
  await pick('¿Se resolvio?', 'Sí');
  await tap('Guardar atención');
  await reads(SAVED);
  await goBack();

  await expect(page.getByText('1 de 2 por atender')).toBeVisible();
  await tap('Cierre');
  // A reminder rather than a barrier: the rating can be given all the same.
  await reads('Falta terminar: Llamadas a clientes.');
  await worker.rate(2);
  await page.getByText('Mala atención brindada (Evaluador)').click();
  // Another rating takes the complaint back.
  await worker.rate(3);
  // Only this complaint may arrive as checked; the one picked under the rating of 2 has to be
  // false again.
  await page.getByText('Se demoró en ser atendido ticket').click();
  await goBack();
  // Leaving and coming back must not lose the rating or the complaint: neither is entered again,
  // and both are expected in the record.
  await tap('Cierre');
  await reads('Falta terminar: Llamadas a clientes.');
  await page.getByRole('button', { name: 'Firmar' }).first().click();
  await tap('Guardar Firma');
  await reads('No puedes dejar la firma vacia');
  await close(worker);
  await takePhoto('Fotografía de salida:');
  await tap('Terminar');
  // The warning does not hold the report back, which is sent with the unsaved section empty.
  await reads('Hay datos sin guardar en: Llamadas a clientes.');
  await reads('Enviado!');

  const [sent] = await worker.received('cavendra/guardar_cavendra_revision_empenos.php');
  // Objects may have further keys here, but arrays must match in length. So the empty list proves
  // that no finding was raised, and the single attended one that the finding about the watches was
  // not sent along.
  expect(sent).toMatchObject({
    datos_cedula_general: [
      {
        tipo_cedula: 'cavendra_revision_empenos',
        id_cliente: '410',
        nombre_cliente: 'Sucursal Reforma',
        calificacion: 3,
        nombre_evalua: 'Eva Luna',
      },
    ],
    datos_generales: [
      {
        ...signed,
        calendario: '1',
        datos_cliente: { id_sucursal: 410 },
        mejoraServicio: JSON.stringify([
          { checked: false, mensaje: 'No llegaron en un horario convenido' },
          { checked: false, mensaje: 'Mala atención brindada (Evaluador)' },
          { checked: true, mensaje: 'Se demoró en ser atendido ticket' },
        ]),
      },
    ],
    cavendra_revisionEmpenos_avancesResultados: {
      tbody_tr_td: expect.arrayContaining([
        expect.objectContaining({ row: expect.arrayContaining([{ titulo: 'Real', label_value: '120' }]) }),
      ]),
    },
    cavendra_revisionEmpenos_callsClients: '',
    cavendra_leventarHallazgos: [],
    cavendra_atencionHallazgos: [
      {
        id_hallazgo: '74',
        descripcion_hallazgo_atencion: 'Ya llegaron',
        hallazgo_resuelto: 'SI',
        fecha_foto: moment,
        geolocalizacion_foto: place,
        foto_evidencia: image,
      },
    ],
  });
  const answers = sent!.cavendra_revisionEmpenos_carteraYearAgo as object[];
  // Questions count from 0, so question 3 is answers[2]. The first was never touched and still
  // arrives as 'SI' with no evidence.
  expect(answers).toHaveLength(7);
  expect(answers[0]).toMatchObject({
    indice_pregunta: 0,
    texto_respuesta: 'SI',
    html_input: 'checkbox',
    evidencias: [],
  });
  // The server takes the keys in this order.
  expect(Object.entries(answers[2]!)).toEqual([
    ['indice_pregunta', 2],
    ['texto_pregunta', '3) Se contacta a los clientes que no regresaron'],
    ['texto_respuesta', 'NO'],
    ['html_input', 'checkbox'],
    ['evidencias', [{ fechaCaptura: moment, geolocation: place, motivo: 'Sin teléfono', imagen: image }]],
  ]);
  const [contract] = sent!.cavendra_revisionEmpenos_controlesContratos as { formData: string }[];
  // The form travels as JSON text inside the record and has to be parsed before it can be
  // compared; a comment left blank is an empty string in it.
  expect(JSON.parse(contract!.formData)).toMatchObject({ contrato: 'A1077', comentario_contrato: '', imagenC1: image });
});

test('a sales review reaches the server with the articles that are too old', async ({ worker }) => {
  const { page, tap, type, pick, takePhoto, reads, goBack } = worker;
  await arrive(worker, 'Revisión de ventas', 'Sucursal Lindavista');

  await tap('Cuestionarios');
  await tap('Antigüedad');
  for (const [label, value] of Object.entries({
    'Material:': '88',
    'Descripción:': 'Reloj de pulso',
    'Precio actual:': '1900',
    'Precio de liquidación:': '1200',
  })) {
    await type(label, value);
  }
  await takePhoto('Evidencia fotográfica:');
  await tap('Agregar');
  await reads(SAVED);
  // Adding an article empties the material but keeps the description for the next one.
  await expect(page.getByLabel('Descripción:')).toHaveValue('Reloj de pulso');
  await expect(page.getByLabel('Material:')).toHaveValue('');
  // What stays for the next article is nothing unsaved, nor is it to empty that.
  await type('Precio actual:', '');
  await goBack();
  await tap('Alhajas y relojes');
  await pick('1) Las Alhajas se encuentran limpias', 'No');
  await tap('Guardar');
  await reads('Es necesario ingresar 1.2 Evidencia fotográfica para continuar con el proceso de guardado.');
  // Who changes their mind leaves nothing unsaved, after a restart either.
  await page.reload();
  // The 'No' was refused when saved and is taken back only after the reload. This section is then
  // left without saving.
  await pick('1) Las Alhajas se encuentran limpias', 'Sí');
  await goBack();
  await tap('Puntos importantes');
  // Saved without touching a single answer, so the record expects eight times 'SI' without
  // evidence.
  await tap('Guardar');
  await reads(KEPT);
  await goBack();
  // Text given as one string needs exactly one matching element, so this also proves that no other
  // section counts as done.
  await expect(page.locator('.done')).toHaveText('Puntos importantes');
  await goBack();

  await tap('Levantar hallazgos');
  await type('Descripción del hallazgo:', 'Báscula sin calibrar');
  await takePhoto('Evidencia fotográfica:');
  await tap('Guardar hallazgo');
  await reads(SAVED);
  await goBack();
  // With no findings waiting at this branch, the entry must be missing altogether.
  await expect(page.getByText('Atender hallazgos')).toHaveCount(0);
  await tap('Cierre');
  // A letter or two are no other comment, and what the manager takes back is not sent.
  for (const comment of ['Muy lento', 'No']) {
    await type('¿Quieres decir algo más?', comment);
    await type('Nombre del gerente:', 'Eva');
  }
  // 'No' is too short and gives way to the earlier comment, while the empty text below is accepted
  // and sent as ''.
  await expect(page.getByLabel('¿Quieres decir algo más?')).toHaveValue('Muy lento');
  await type('¿Quieres decir algo más?', '');
  await close(worker);
  await worker.leave();

  const [sent] = await worker.received('cavendra/guardar_cavendra_revision_ventas.php');
  // This visit is expected with calendario '0' and a scheduled time in the year 2000, where the
  // programmed one has '1'. The list of old articles keeps revisionEmpenos in its key, in a sales
  // review too.
  expect(sent).toMatchObject({
    datos_cedula_general: [{ horario_programado: '2000-01-01 00:00:00', nombre_cliente: 'Sucursal Lindavista' }],
    datos_generales: [{ ...signed, calendario: '0', comentarios_cliente: '' }],
    cavendra_revisionVentas_puntosImportantes: Array.from({ length: 8 }, () =>
      expect.objectContaining({ texto_respuesta: 'SI', evidencias: [] }),
    ),
    cavendra_leventarHallazgos: [{ descripcion_hallazgo: 'Báscula sin calibrar', foto_evidencia: image }],
    cavendra_revisionEmpenos_antiguedadArticulos: [
      { formData: expect.stringContaining('"precioLiquidacion_material":"1200"'), fecha_guardado: moment },
    ],
  });
});
