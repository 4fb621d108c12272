/*
 * Drives the app in a browser as a visiting worker would, and checks what reached the server
 * afterwards. For kinds of report that two companies receive differently, a table holds each
 * script path with its expected payload, and a loop registers one test per row. Such a test
 * arrives at a customer, fills the sections of one kind of visit, closes and leaves, and then asks
 * worker.received for what came in at that path. Payloads are compared with toMatchObject:
 * expected objects may leave fields out, but lists must match in length and order. The remaining
 * tests follow single paths, such as working offline, deleting a machine or a server that fails.
 */
import { expect, image, test, type worker } from './worker';

/**
 * Derived from what the fixture's factory returns, so the helpers below follow its changes without
 * a second list of members. The helpers and tests take functions off this object by destructuring,
 * so those functions must work without being called on it.
 */
type Worker = ReturnType<typeof worker>;

/**
 * Shared by the screens that confirm with exactly this sentence. Other screens word their
 * confirmation differently, so those texts stand where they are awaited.
 */
const SAVED = 'Se guardaron los datos correctamente';

/** What the servers of two companies get of the same report. A third one's goes the way of the second. */
const companies = (kolmar: [script: string, sent: object], trulo: [script: string, sent: object]) => [
  { company: 'kolmar', path: `kolmar/${kolmar[0]}.php`, sent: kolmar[1] },
  { company: 'trulo', path: `truloKitchens/${trulo[0]}.php`, sent: trulo[1] },
];

/** The newer companies' servers take a phase's number as a text. */
const phaseAsText = <A extends { fase: number }>(answer: A) => ({ ...answer, fase: String(answer.fase) });

/** Signs in, waits until the lists have arrived, and starts a visit of a kind. */
async function arrive({ page, signIn, tap, type, pick, takePhoto }: Worker, company: string, kind: string) {
  await signIn(company);
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  // The first company's arrival is not asked this. For the others, 'No' is what later puts an
  // entry into datos_por_programar; a programmed visit leaves that list empty.
  if (company !== 'kolmar') await pick('¿La visita está programada?', 'No');
  // Half a name brings up the full one to tap. Tapping it settles the customer, whose id the
  // technical report then carries as '702'.
  await type('Cliente:', 'santa');
  await tap('Hospital Santa Inés');
  // The photo has to be there before arrival is declared; reports carry it as foto_entrada.
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap(kind);
}

/** Has somebody receive the visit, who fills what the kind asks beside their name, and leaves. */
async function closeAndLeave({ page, tap, type, reads, leave }: Worker, sign?: () => Promise<unknown>) {
  await tap('Cierre');
  // The same word names the section and a tab inside it, so the second click goes by role.
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién recibió el servicio:', 'Julia Prado');
  // Runs while the closing form is open and before it is finished. A callback may therefore tap
  // 'Terminar servicio' itself to provoke a refusal and then supply what was lacking, because the
  // tap below finishes the visit. Visits without a callback go out unsigned.
  await sign?.();
  await tap('Terminar servicio');
  // Leaving waits for this confirmation, and the tests ask for the received report only after
  // leaving.
  await reads('Guardado correctamente');
  await leave();
}

/** Saves a project's general data, whose stage decides whether the visit is rated. */
async function fillProject({ tap, type, choose, reads, goBack }: Worker, company: string) {
  await tap('Datos generales');
  // Saved empty first, to see the refusal before the fields are filled.
  await tap('Guardar');
  await reads('Debes llenar todos los campos');
  // The minutes show how differently this choice travels: the first company's option is sent as
  // '3', the other's as its own text.
  await choose('Empresa:', company === 'kolmar' ? 'KOLMAR S.A. DE C.V' : 'TRULO');
  // Sent as coordinador_obra '6' in the minutes.
  await choose('Coordinador de Obra:', 'Entrega');
  await type('Proyecto:', 'Cocina central');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
}

test.describe('a technical report', () => {
  const equipo = 'Freidora';
  // Gathered from several steps: foto_entrada from the arrival, tipo_servicio '1' from choosing
  // 'Correctivo', puesto and the signature from the closing. The name typed at the closing is
  // expected with 'Nut.' in front of it.
  const service = {
    foto_entrada: image,
    atencion: 'Nut. Julia Prado',
    tipo_servicio: '1',
    puesto: 'Nutrióloga',
    firma_cliente: image,
    foto_salida: image,
  };
  const machine = { equipo, marca: 'Hornax', modelo: 'FG-20', no_serie: '771' };
  // Used twice in each row, because the machine is photographed twice before the work.
  const before = { fase: 'antes', equipo, foto: image };
  const after = { fase: 'despues', equipo, foto: image };
  const part = { fase: '1', clave: 'VG-12', cantidad: '1', foto: image };
  // A ticked box is sent as '1' and an unticked one as '0', so boxes nobody touched are expected
  // too.
  const maintained = { equipo, quemadores: '1', paneles: '0' };
  const working = { equipo, termostato: '1', quemadores: '0', fuga: '1', fuga_tuberia: '0' };
  // The reading stays the text that was typed, and answering 'No' to whether it is correct becomes
  // '0'.
  const reading = { equipo, presion_gas: '0.3', estado_presion_gas: '0', evidencia_presion_gas: image };

  // Both rows are built from the same pieces, so they differ in keys and grouping. The first
  // company gets all machine photos in one list, before, before, after; the second gets the
  // earlier and later ones apart. Keep the order of the keys as well, since this test compares it.
  const rows = companies(
    [
      'guardarReporteTecnico',
      {
        datosCedulaGeneral: [{ id_cliente: '702', calificacion: 3, nombre_evalua: 'Julia Prado' }],
        servicioTecnico: [service],
        datosEquipo: [machine],
        evidenciaEquipo: [before, before, after],
        evidenciaRefacciones: [part],
        checkList: [maintained],
        checkList2: [working],
        datosEquipoDespues: [reading],
      },
    ],
    [
      'guardarReporteTecnico_7_5_17',
      {
        datos_generales: [service],
        datos_equipo: [{ Valor: 0, ...machine, fecha_registro: expect.any(String) }],
        datos_evidencia_equipo: [after],
        datos_evidencia_antes: [before, before],
        datos_evidencia_refacciones: [part],
        datos_check_list: [maintained],
        datos_check_list2: [working],
        datos_equipo_despues: [reading],
        datos_por_programar: [{ visita_programada: 'No', id_cliente: '702', categoria: 'Reporte tecnico' }],
        datos_cedula_general: [{ id_cliente: '702', calificacion: 3, nombre_evalua: 'Julia Prado' }],
      },
    ],
  );
  for (const { company, path, sent } of rows) {
    test(`of ${company} has a machine photographed, measured and maintained`, async ({ worker }) => {
      // Triples the time limit, as this test walks through far more screens than the others.
      test.slow();
      const { tap, type, choose, pick, takePhoto, reads, goBack } = worker;
      await arrive(worker, company, 'Reporte técnico');
      await tap('Datos generales');
      await choose('Tipo de servicio:', 'Correctivo');
      await tap('Guardar');
      await reads(SAVED);
      await goBack();

      // The spare part is saved before any machine is registered, and the report expects it
      // without a machine's name.
      await tap('Revisión y refacciones');
      await choose('Refacciones:', 'A cotizar');
      await type('Clave:', 'VG-12');
      await type('Cantidad:', '1');
      await type('Descripción:', 'Válvula de gas');
      await takePhoto('Foto Pieza:');
      await tap('Guardar Refaccion');
      await reads('Registro guardado exitosamente');
      await goBack();

      await tap('Mantenimiento');
      // With no machine registered, this section shows the registration form instead of its
      // checklist. That is why the loop can fill the form without going to another screen.
      await reads('Registra primero los equipos');
      // Once more the same machine: there is a second photo of it, not a second machine.
      for (let photo = 0; photo < 2; photo++) {
        await type('Nombre del equipo:', equipo);
        // This option opens the free text field '¿Cuál?', and the text typed there is what marca
        // holds in the report.
        await choose('Marca:', 'Otra opción');
        await type('¿Cuál?', 'Hornax');
        await type('Modelo:', 'FG-20');
        await type('Número de serie:', '771');
        await takePhoto('Foto del equipo:');
        await tap('Guardar Equipo');
        await reads('Registro guardado');
      }
      await goBack();

      // The section is visited again because a reading belongs to a machine, and there is one to
      // choose only now.
      await tap('Revisión y refacciones');
      await choose('Equipo:', equipo);
      await worker.page.getByText('Presión de gas').click();
      await type('Lectura:', '0.3');
      await pick('¿Es correcta?', 'No');
      await takePhoto('Evidencia:');
      await tap('Guardar Evidencia');
      await reads('Evidencia del equipo Guardada');
      await goBack();

      await tap('Mantenimiento');
      await choose('Equipo:', equipo);
      // The label occurs in two lists, and first() takes the maintenance one. Hence quemadores is
      // '1' in the first checklist and '0' in the second, where the thermostat and the gas leak
      // are ticked.
      await worker.page.getByLabel('Quemadores').first().check();
      await worker.page.getByLabel('Termostato').check();
      await worker.page.getByLabel('Fuga de gas').check();
      await tap('Guardar Comprobacion');
      await reads('Comprobacion Guardada');
      await goBack();

      await tap('Equipos después del trabajo');
      await choose('Equipo:', equipo);
      // The same label as at registration, but from this screen the photo goes out with fase
      // 'despues'.
      await takePhoto('Foto del equipo:');
      await tap('Guardar Foto');
      await reads('Registro guardado');
      await goBack();

      await closeAndLeave(worker, async () => {
        await type('Puesto:', 'Nutrióloga');
        await worker.sign();
        // A 3 is refused until a reason is given. The tap below provokes that refusal, the reason
        // is typed, and closeAndLeave then finishes for good.
        await worker.rate(3);
        await tap('Terminar servicio');
        await reads('Por favor, ingresa el motivo de tu calificacion');
        await type('¿Porqué coloco esa calificacion?', 'Falta la válvula');
      });
      const [received] = await worker.received(path);
      // Wrapped in an array so that a missing report fails here as a mismatch, which is what makes
      // the non-null assertion on the next line hold.
      expect([received]).toMatchObject([sent]);
      // toMatchObject lets extra keys pass and does not look at their order. Comparing the key
      // lists catches an added top-level list as well as a changed order.
      expect(Object.keys(received!)).toEqual(Object.keys(sent));
    });
  }
});

test.describe('a coordinator’s minutes', () => {
  // Keys are compared as they are spelled here. The first company's delivery has coordinador where
  // this header has coordonador, so the two headers cannot be merged.
  const header = { coordinador_obra: '6', proyecto: 'Cocina central', coordonador: 'Ana Ruiz', puesto: 'Nutrióloga' };
  // Two saves under one name give two zones. This is unlike the machines, where saving the same
  // one again adds a photo and no second entry.
  const zones = [{ nombre: 'Lavado' }, { nombre: 'Lavado' }];
  // The text already contains '#$', and the report adds ' #$ S' after it. Whoever takes the ending
  // off must cut at the last mark: the page is expected to show 'Planos el martes #$ firmados'
  // whole.
  const agreement = { acuerdo: 'Planos el martes #$ firmados #$ S', foto: image };
  // Unlike the technical report, both rows expect the customer's full name as id_cliente. Sections
  // that nobody filled are still expected, as empty lists.
  const rows = companies(
    [
      'guardarMinutaCoordinador',
      {
        datosCedulaGeneral: [{ id_cliente: 'Hospital Santa Inés', calificacion: 4, comentario_cliente: '' }],
        minutaCoordinador: [{ ...header, empresa: '3' }],
        zonasCoordinador: zones,
        equiposCoordinador: [],
        datosCoordinador: [],
        observaciones: [agreement],
        notas: [],
      },
    ],
    [
      'guardarMinutaCoordinador_7_5_17',
      {
        datos_cedula_general: [{ id_cliente: 'Hospital Santa Inés', calificacion: 4, comentario_cliente: '' }],
        datos_generales: [{ ...header, empresa: 'TRULO' }],
        datos_zonas: zones,
        datos_observaciones: [agreement],
        datos_notas: [],
      },
    ],
  );
  for (const { company, path, sent } of rows) {
    test(`of ${company} tell zones and agreements`, async ({ worker, page }) => {
      const { tap, type, takePhoto, reads, goBack } = worker;
      await arrive(worker, company, 'Minuta de coordinador');
      await fillProject(worker, company);

      await tap('Zonas de trabajo');
      await type('Nombre de la zona:', 'Lavado');
      // The zone's name was typed once, before the loop, so the second save succeeds only if the
      // form keeps it after the first.
      for (let photo = 0; photo < 2; photo++) {
        await takePhoto('Foto de la zona:');
        await tap('Guardar Zona');
        await reads('Registro guardado');
      }
      await goBack();

      await tap('Acuerdos');
      await type('Acuerdo:', 'Planos el lunes #$ firmados');
      // Listening starts before the tap and is awaited after it. Awaiting here would hang, since
      // nothing has opened the chooser yet, and listening after the tap could miss the event.
      const gallery = page.waitForEvent('filechooser');
      await tap('Elegir de la galería');
      await (await gallery).setFiles('tests/photo.jpg');
      // The chosen file has to show up in the form before it is saved.
      await expect(page.getByAltText('Foto:')).toBeVisible();
      await tap('Guardar');
      await reads('Acuerdo guardado');
      // A single space counts as an empty agreement and is refused; the second round then makes
      // the real correction. The const assertion keeps each pair a fixed tuple of two texts.
      for (const [corrected, answer] of [
        [' ', 'Todos los campos son requeridos'],
        ['Planos el martes #$ firmados', 'Registro Actualizado Exitosamente!!'],
      ] as const) {
        await tap('Corregir');
        await page.getByRole('dialog').getByLabel('Acuerdo:').fill(corrected);
        // Looked up inside the dialog, because the form behind it has a button of the same name.
        await page.getByRole('dialog').getByRole('button', { name: 'Guardar' }).click();
        await reads(answer);
      }
      await expect(page.getByText('Planos el martes #$ firmados', { exact: true })).toBeVisible();
      await goBack();

      await closeAndLeave(worker, async () => {
        await type('Puesto:', 'Nutrióloga');
        await worker.sign();
        // A 2 asks for a reason, as the 3 in the technical report does, but raising it to 4 is
        // enough to finish without one. That is why comentario_cliente is expected to be an empty
        // text.
        await worker.rate(2);
        await tap('Terminar servicio');
        await reads('Por favor, ingresa el motivo de tu calificacion');
        await worker.rate(4);
      });
      // The whole list is compared with one entry, so a report that arrived twice would fail here.
      expect(await worker.received(path)).toMatchObject([sent]);
    });
  }
});

test.describe('a delivery', () => {
  const header = { proyecto: 'Cocina central', firma_cliente: image, foto_salida: image };
  // The typed note gets ' #$ C' added, where an agreement in the minutes gets ' #$ S'. The
  // registration time differs from run to run, so any text will do.
  const note = { Valor: 0, nota: 'Se entregan manuales #$ C', foto: image, fecha_registro: expect.any(String) };
  // A visit that is not rated reaches the first company with null for rating and comment, and the
  // second with 'N/A' for both.
  const rows = companies(
    [
      'guardarEntrega',
      {
        datosCedulaGeneral: [{ calificacion: null, comentario_cliente: null }],
        entregaKolmar: [{ ...header, coordinador: 'Ana Ruiz' }],
        zonasEntrega: [],
        datosEntrega: [],
        notasEntrega: [note],
      },
    ],
    [
      'guardarEntrega_7_5_17',
      {
        datos_cedula_general: [{ calificacion: 'N/A', comentario_cliente: 'N/A' }],
        datos_generales: [{ ...header, coordonador: 'Ana Ruiz' }],
        datos_observaciones: [],
        datos_notas: [note],
      },
    ],
  );
  for (const { company, path, sent } of rows) {
    test(`of ${company} is received and not rated`, async ({ worker }) => {
      const { tap, type, takePhoto, reads, goBack } = worker;
      await arrive(worker, company, 'Entrega');
      await fillProject(worker, company);
      await tap('Notas');
      await type('Nota:', 'Se entregan manuales');
      await takePhoto('Foto:');
      await tap('Guardar');
      // The confirmation differs between the companies although the same note is expected from
      // both.
      await reads(company === 'kolmar' ? 'Nota guardada' : 'Acuerdo guardado');
      await goBack();
      await closeAndLeave(worker, async () => {
        // Checked inside the callback, because that is when the closing form, where a rating would
        // be asked for, is open.
        await expect(worker.page.getByText('Evalúe nuestro servicio')).toHaveCount(0);
        await type('Puesto:', 'Nutrióloga');
        // Name and position are filled but the signature is missing, so the first attempt is
        // refused. Signing afterwards lets closeAndLeave finish.
        await tap('Terminar servicio');
        await reads('Todos los campos son obligatorios');
        await worker.sign();
      });
      expect(await worker.received(path)).toMatchObject([sent]);
    });
  }
});

test('a delivery has machines measured zone by zone', async ({ worker }) => {
  const { tap, type, choose, takePhoto, reads, goBack } = worker;
  await arrive(worker, 'kolmar', 'Entrega');
  // The zone has to be saved first, since the review of machines offers it by name.
  await tap('Zonas de trabajo');
  await type('Nombre de la zona:', 'Lavado');
  await takePhoto('Foto de la zona:');
  await tap('Guardar Zona');
  await reads('Registro guardado');
  await goBack();
  await tap('Revisión de equipos');
  await choose('Zona de trabajo:', 'Lavado');
  // A zone alone is not enough: the refusal asks for the machine as well.
  await tap('Guardar Datos Equipo');
  await reads('Los campos de Zona y Equipo son requeridos');
  await type('Nombre del equipo:', 'Lavaloza');
  await takePhoto('Foto del equipo:');
  await type('Falla reportada:', 'No calienta');
  // Measurements and photo are saved by two buttons on the same screen. This one takes the
  // reported fault and leaves the photo for the other.
  await tap('Guardar Datos Equipo');
  await reads('Evidencia del equipo Guardada');
  // The photo waits under the machine's name.
  await tap('Guardar Equipo');
  await reads('Registro guardado');
  await goBack();
  await closeAndLeave(worker, async () => {
    await type('Puesto:', 'Nutrióloga');
    await worker.sign();
  });
  const [sent] = await worker.received('kolmar/guardarEntrega.php');
  // The two saves end up in separate lists, tied together by zone and machine name. A measurement
  // nobody took is expected as null.
  expect(sent).toMatchObject({
    zonasEntrega: [{ nombre: 'Lavado', foto: image }],
    equiposEntrega: [{ zona: 'Lavado', equipo: 'Lavaloza', foto: image }],
    datosEntrega: [{ zona: 'Lavado', equipo: 'Lavaloza', falla_reportada: 'No calienta', estado_voltaje: null }],
  });
});

test.describe('a survey', () => {
  const general = { nombre_cliente: 'Cocina central', nombre_evalua: 'Julia Prado' };
  // mombre carries the full name of the customer chosen on arrival, while proyecto is what the
  // general data say.
  const header = { proyecto: 'Cocina central', mombre: 'Hospital Santa Inés', foto_salida: image };
  // One entry per question, with the last answer given. The maneuver was first 'Propia' and ends
  // as 'Por el cliente'; the documents were typed, but changing the question above them to 'No'
  // leaves an empty text.
  const answers = [
    { fase: 2, pregunta: 'maniobra', valor: 'Por el cliente', tipo: 'SELECT', id: 'maniobra' },
    { fase: 2, pregunta: '2-7', valor: '0', tipo: 'radio', id: 'radio2_7-0' },
    { fase: 2, pregunta: 'documentos', valor: '', tipo: 'TEXTAREA', id: 'documentos' },
  ];
  // No comment is typed for this photo; 'Sin Comentarios' is what the report says in that case.
  const evidence = { area: 'Lavado', comentario: 'Sin Comentarios', recorrido: '1', foto: image };
  // Nobody signs a survey: the first company gets an empty text for the signature, the second
  // 'N/A'. phaseAsText turns the phase from 2 into '2' for the second, leaving the rest of each
  // answer alone.
  const rows = companies(
    [
      'guardarCheckList',
      {
        datosCedulaGeneral: [{ ...general, comentario_cliente: '' }],
        datosGeneralesKolmar: [{ ...header, firma_cliente: '' }],
        checklistKolmar: answers,
        evidenciasKolmar: [evidence],
      },
    ],
    [
      'guardarCheckListLevantamiento_7_5_17',
      {
        datos_cedula_general: [{ ...general, calificacion: 'N/A', comentario_cliente: 'N/A' }],
        datos_check_list: answers.map(phaseAsText),
        datos_evidencias: [evidence],
        datos_generales: [{ ...header, firma_cliente: 'N/A', nombre_puesto: null }],
        datos_por_programar: [{ categoria: 'Check list levantamiento' }],
      },
    ],
  );
  for (const { company, path, sent } of rows) {
    test(`of ${company} keeps each answer as it is given`, async ({ worker, page }) => {
      const { tap, type, choose, pick, takePhoto, reads, goBack } = worker;
      await arrive(worker, company, 'Checklist de levantamiento');
      await tap('Datos generales');
      await tap('Guardar');
      // This form names the field that is missing, unlike the general data that fillProject saves.
      await reads('Debes llenar estos campos para poder guardar: Proyecto');
      await type('Proyecto:', 'Cocina central');
      await tap('Guardar');
      await reads('Guardado correctamente');
      await goBack();

      await tap('Carga y descarga');
      await choose('¿Quién hace la maniobra?', 'Propia');
      await pick('¿Piden documentos para entrar?', 'Sí');
      await type('Documentos que piden:', 'Alta en el IMSS');
      // Answering 'Sí' opened the field for the documents. Going back to 'No' must hide it and
      // empty what was typed into it.
      await pick('¿Piden documentos para entrar?', 'No');
      await choose('¿Quién hace la maniobra?', 'Por el cliente');
      await goBack();
      // Nothing was saved by a button here; leaving and reopening the section shows that answers
      // are kept as they are given.
      await tap('Carga y descarga');
      await expect(page.getByLabel('¿Quién hace la maniobra?')).toHaveValue('Por el cliente');
      // Which follow-up questions appear depends on who does the maneuver: with the customer doing
      // it, the equipment is asked for and the people are not.
      await expect(page.getByLabel('Equipo para la maniobra:')).toBeVisible();
      await expect(page.getByLabel('Personas para la maniobra:')).toHaveCount(0);
      await expect(page.getByLabel('Documentos que piden:')).toHaveCount(0);
      await goBack();

      await tap('Evidencias');
      await takePhoto('Foto:');
      await tap('Guardar');
      await reads('Debes seleccionar una área');
      // The refused save must not lose the photo, as it is not taken again before the next one.
      await choose('Área:', 'Lavado');
      await tap('Guardar');
      await reads(SAVED);
      await goBack();
      await closeAndLeave(worker);
      expect(await worker.received(path)).toMatchObject([sent]);
    });
  }
});

test.describe('a release', () => {
  const header = { nombre_puesto: 'Residente', firma_cliente: '' };
  // What remains of the steps below: of two gas outlets the second, numbered '2' with pressure
  // '0.5', then one lamp that is not finished, '0', and what it lacks. The gas answers come first,
  // as that section is filled first, although its phase is the higher number. The last entry
  // leaves pregunta out, so that key is not compared.
  const answers = [
    { fase: 11, pregunta: 'input-7-6-4', valor: '2' },
    { fase: 11, pregunta: 'input-7-6-5', valor: '0.5' },
    { fase: 10, pregunta: 'input_6-1', valor: 'Campana' },
    { fase: 10, pregunta: '6-10-1', valor: '0' },
    { fase: 10, valor: 'El foco' },
  ];
  const rows = companies(
    [
      'guardarCheckList',
      { datosCedulaGeneral: [{ calificacion: null }], datosGeneralesKolmar: [header], checklistKolmar: answers },
    ],
    ['guardarCheckListLiberacion_7_5_17', { datos_generales: [header], datos_check_list: answers.map(phaseAsText) }],
  );
  for (const { company, path, sent } of rows) {
    test(`of ${company} has as many lamps and gas outlets as the site`, async ({ worker, page }) => {
      const { tap, type, pick, goBack } = worker;
      await arrive(worker, company, 'Checklist de liberación');
      await tap('Gas');
      await tap('Agregar salida');
      await tap('Agregar salida');
      // entries() counts from 0, as nth() does: the first outlet gets '1' and '0.3', the second
      // '2' and '0.5'.
      for (const [outlet, pressure] of ['0.3', '0.5'].entries()) {
        await page
          .getByLabel('Salida:')
          .nth(outlet)
          .fill(String(outlet + 1));
        await page.getByLabel('Presión:').nth(outlet).fill(pressure);
      }
      await goBack();
      // Reopened before anything is removed, so the removal works on stored answers and not just
      // on what the form still held.
      await tap('Gas');
      await page.getByRole('button', { name: 'Quitar' }).first().click();
      await expect(page.getByLabel('Presión:')).toHaveCount(1);
      // The outlet that is left must keep its own pressure and not slip into the place of the
      // removed one, which had '0.3'.
      await expect(page.getByLabel('Presión:')).toHaveValue('0.5');
      await tap('Agregar salida');
      // A new outlet starts empty, without picking up values from the one removed before. It is
      // taken away again so that the report has a single outlet.
      await expect(page.getByLabel('Presión:').last()).toHaveValue('');
      await page.getByRole('button', { name: 'Quitar' }).last().click();
      await goBack();
      await tap('Eléctrico');
      await tap('Agregar luminaria');
      await type('Nombre:', 'Campana');
      // Loading the page anew must bring back this same section with the lamp in it, since the
      // next step answers a question there without any navigation.
      await page.reload();
      await pick('¿Terminado?', 'No');
      await type('¿Qué falta?', 'El foco');
      await goBack();
      await closeAndLeave(worker, () => type('Puesto:', 'Residente'));
      expect(await worker.received(path)).toMatchObject([sent]);
    });
  }
});

test.describe('an inspection', () => {
  // The grades travel as numbers in text: 'Correcto' is '1' and 'Peligroso' is '3'. The floors
  // were graded and then set back to 'Selecciona…', which is still sent, as '0'.
  const answers = [
    { fase: 9, pregunta: 'pisos', valor: '0', tipo: 'SELECT' },
    { fase: 9, pregunta: 'senalizacion', valor: '1', tipo: 'SELECT' },
    { fase: 9, pregunta: 'extintores', valor: '3', tipo: 'SELECT' },
  ];
  // A photo is tied to its question by the full wording, and recorrido is expected to equal the
  // grade given, '3'.
  const photo = { area: 'Extintores vigentes y a la mano', recorrido: '3', foto: image };
  const evidence = [photo, { ...photo, comentario: 'Vencido' }];
  const header = { foto_entrada: image, firma_cliente: '' };
  const rows = companies(
    [
      'guardarInspeccion',
      {
        datosCedulaGeneral: [{ calificacion: null, comentario_cliente: null, nombre_evalua: 'Julia Prado' }],
        datosGeneralesHse: [header],
        checklistSeguridadHigiene: answers,
        fotoEvidenciaSeguridadHigiene: evidence,
      },
    ],
    [
      'guardarSeguridadHigiene',
      {
        datos_cedula_general: [{ calificacion: null, comentario_cliente: null }],
        datos_check_list: answers.map(phaseAsText),
        datos_evidencias: evidence,
        datos_generales: [header],
      },
    ],
  );
  for (const { company, path, sent } of rows) {
    test(`of ${company} asks for a photo of whatever is not as it should be`, async ({ worker }) => {
      const { tap, choose, takePhoto, reads, goBack } = worker;
      await arrive(worker, company, 'Seguridad e higiene');
      await tap('Condiciones generales');
      for (const grade of ['Correcto', 'Selecciona…']) await choose('Pisos secos y sin desniveles', grade);
      await choose('Señalización', 'Correcto');
      await choose('Extintores vigentes y a la mano', 'Peligroso');
      await goBack();
      // Going back with a dangerous grade and no photo does not simply leave: there is something
      // to cancel, and the photo can be taken after that.
      await tap('Cancelar');
      await takePhoto('Foto:');
      await tap('Guardar');
      await reads(SAVED);
      // What was begun for a fault waits there.
      await takePhoto('Foto:');
      // Leaves the second photo unsaved on purpose, so that the following steps can find it as a
      // draft.
      await goBack();
      await expect(worker.page.locator('[data-code="3"]')).toBeVisible();
      // The button's text is the question directly followed by its unsaved mark, hence no space
      // between them. The draft still has its photo, so adding the remark is enough to save it as
      // the second piece of evidence.
      await worker.page.getByRole('button').filter({ hasText: 'Extintores vigentes y a la manoSin guardar' }).click();
      await worker.type('Observaciones:', 'Vencido');
      await tap('Guardar');
      await reads(SAVED);
      await goBack();
      // The first step back leaves the photo, this one the section.
      await goBack();
      await closeAndLeave(worker);
      expect(await worker.received(path)).toMatchObject([sent]);
    });
  }
});

test.describe('an arrival', () => {
  test('asks which customer is meant by half a name, and notes one unprogrammed visit', async ({ worker, page }) => {
    const { tap, type, pick, takePhoto, reads, goBack } = worker;
    await worker.signIn('trulo');
    await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
    await tap('Nueva Cédula');
    await type('Cliente:', 'santa');
    await takePhoto('Fotografía de llegada:');
    // The name was typed but no suggestion was tapped. The missing answer about the programme is
    // complained of first; once that is given, the next attempt asks which customer is meant.
    await tap('Ya llegué');
    await reads('Indica si la visita está programada');
    await pick('¿La visita está programada?', 'No');
    await tap('Ya llegué');
    await tap('Elegir');
    // This name is not picked from a list, so the report is expected to carry it as both id and
    // name of the customer.
    await type('Cliente:', 'Cocina Luz');
    await tap('Ya llegué');
    // Two kinds are opened and left again before the third is kept. The list of unprogrammed
    // visits must still hold one entry, under the last kind.
    for (const kind of ['Minuta de coordinador', 'Seguridad e higiene']) {
      await tap(kind);
      await goBack();
    }
    await tap('Entrega');
    await tap('Datos generales');
    await expect(page.getByLabel('Cliente:')).toHaveValue('Cocina Luz');
    await goBack();
    await closeAndLeave(worker, async () => {
      await type('Puesto:', 'Residente');
      await worker.sign();
    });
    const [sent] = await worker.received('truloKitchens/guardarEntrega_7_5_17.php');
    expect(sent).toMatchObject({
      datos_cedula_general: [{ id_cliente: 'Cocina Luz' }],
      datos_por_programar: [{ nombre_cliente: 'Cocina Luz', categoria: 'Entrega', id_usuario: expect.any(String) }],
    });
  });

  test('at a programmed visit needs no network', async ({ worker, page }) => {
    const { tap, type, pick, takePhoto } = worker;
    await worker.signIn('kestaserv');
    await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
    // The network goes after the lists have arrived, so finding the customer and arriving must
    // work from what the phone has stored.
    await worker.goOffline();
    await tap('Nueva Cédula');
    await pick('¿La visita está programada?', 'Sí');
    await type('Cliente:', 'nogal');
    await tap('Restaurante El Nogal');
    await takePhoto('Fotografía de llegada:');
    await tap('Ya llegué');
    await tap('Checklist de levantamiento');
    // Back before closing, because the report has to reach the server for the check below.
    await worker.goOnline();
    await closeAndLeave(worker);
    const [sent] = await worker.received('KestaServ/PRUEBAS/guardarCheckListLevantamiento_7_5_17.php');
    // An empty list matches only an empty list, so this also proves that a programmed visit is not
    // noted as unprogrammed.
    expect(sent).toMatchObject({ datos_cedula_general: [{ id_cliente: '703' }], datos_por_programar: [] });
  });
});

test('a machine goes with its last photo, and takes along what was noted down on it', async ({ worker, page }) => {
  const { tap, type, choose, takePhoto, reads, goBack } = worker;
  await arrive(worker, 'kolmar', 'Checklist de levantamiento');
  await tap('Datos generales');
  await type('Proyecto:', 'Cocina central');
  await tap('Guardar');
  await reads('Guardado correctamente');
  await goBack();
  await goBack();
  // Both checklists ask the same; any other kind asks before that goes.
  await tap('Checklist de liberación');
  await reads('Si cambias el tipo, se eliminan');
  await tap('Datos generales');
  // The project was saved under the other checklist and must survive this change of kind.
  await expect(page.getByLabel('Proyecto:')).toHaveValue('Cocina central');
  await goBack();
  await goBack();
  await tap('Entrega');
  await reads('Si cambias el tipo, se eliminan');
  // Gives the delivery data of its own, so that there is something to lose when the kind changes
  // again.
  await fillProject(worker, 'kolmar');
  await goBack();
  await tap('Reporte técnico');
  await reads('Si cambias el tipo, se eliminan');
  await tap('Registro de equipos');
  // The two machines are alike except for the serial number, which is enough to make them two and
  // not one with two photos.
  for (const number of ['771', '772']) {
    await type('Nombre del equipo:', 'Horno');
    await choose('Marca:', 'Brasa');
    await type('Modelo:', 'H-2');
    await type('Número de serie:', number);
    await takePhoto('Foto del equipo:');
    await tap('Guardar Equipo');
    await reads('Registro guardado');
    // The detour in the rest of the round happens while there is just one machine, which then goes
    // by its bare name 'Horno'.
    if (number === '772') break;
    await goBack();
    await tap('Equipos después del trabajo');
    await choose('Equipo:', 'Horno');
    await goBack();
    await tap('Registro de equipos');
  }
  await goBack();
  await tap('Equipos después del trabajo');
  // The machine was chosen as plain 'Horno'. Now that a second one shares the name, the same
  // choice must show brand, model and serial number, and still mean 771.
  await expect(page.getByLabel('Equipo:')).toHaveValue('Horno · Brasa · H-2 · 771');
  await takePhoto('Foto del equipo:');
  await tap('Guardar Foto');
  await reads('Registro guardado');
  await goBack();
  await tap('Mantenimiento');
  for (const number of ['771', '772']) {
    await choose('Equipo:', `Horno · Brasa · H-2 · ${number}`);
    await tap('Guardar Comprobacion');
    await reads('Comprobacion Guardada');
  }
  await choose('Equipo:', 'Horno · Brasa · H-2 · 771');
  // Ticked and deliberately not saved, which leaves a draft on machine 771 for the deletion to
  // take along.
  await page.getByLabel('Quemadores').first().check();
  await goBack();
  await expect(page.getByText('Sin guardar')).toBeVisible();
  await tap('Registro de equipos');
  await page.getByRole('listitem').filter({ hasText: '771' }).getByRole('button', { name: 'Eliminar' }).click();
  // Confirms the deletion that the button in the list asked for.
  await tap('Eliminar');
  await reads('El registro se elimino satisfactoriamente');
  // One pattern in the array demands exactly one item. The lookahead refuses 'Horno ·', so the
  // remaining machine must be back to its short name now that nothing else shares it.
  await expect(page.getByRole('listitem')).toHaveText([/Horno(?! ·)/]);
  await goBack();
  await expect(page.getByText('Registro de equipos')).toBeVisible();
  // The draft belonged to the deleted machine, so its mark has to vanish with it.
  await expect(page.getByText('Sin guardar')).toHaveCount(0);
  await closeAndLeave(worker, async () => {
    await type('Puesto:', 'Nutrióloga');
    await worker.sign();
    await worker.rate(5);
  });
  // Two machines had photos and checklists, and 771 also had a photo taken after the work. One
  // entry in each list shows that all of this went with the deletion and that 772 kept its own.
  expect(await worker.received('kolmar/guardarReporteTecnico.php')).toMatchObject([
    {
      datosCedulaGeneral: [{ id_cliente: '702', nombre_cliente: 'Hospital Santa Inés' }],
      datosEquipo: [{ no_serie: '772' }],
      evidenciaEquipo: [{ equipo: 'Horno' }],
      checkList: [{ equipo: 'Horno' }],
      checkList2: [{ equipo: 'Horno' }],
    },
  ]);
});

test('KestaServ’s own programme tells of a visit and starts it', async ({ worker, page }) => {
  const { tap, takePhoto } = worker;
  // A day with a visit that was done, and one that was not.
  await page.clock.setFixedTime(new Date('2020-03-10T10:00:00-06:00'));
  await worker.signIn('kestaserv');
  await tap('Nueva Cédula');
  await worker.pick('¿La visita está programada?', 'Sí');
  await tap('Abrir el programa de visitas');
  // A locator is looked up afresh at each use, so it stays valid after the visit's details were
  // opened and left. The first button is the visit that was done, the last the one still open.
  const visits = page.locator('#calendar-items').getByRole('button');
  await visits.first().click();
  await expect(page.getByText('Esta visita ya se realizó.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Iniciar visita' })).toHaveCount(0);
  await worker.goBack();
  await visits.last().click();
  await expect(page.getByText('Persona que recibe')).toBeVisible();
  // Starting from the programme brings the customer along, which is why no name is typed before
  // arriving.
  await tap('Iniciar visita');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Entrega');
  await closeAndLeave(worker, async () => {
    await worker.type('Puesto:', 'Residente');
    await worker.sign();
  });
  const [sent] = await worker.received('KestaServ/PRUEBAS/guardarEntrega_7_5_17.php');
  // The customer comes from the programme, so the id is checked by shape: '70' and one more digit,
  // such as '703'.
  expect(sent).toMatchObject({
    datos_cedula_general: [{ id_cliente: expect.stringMatching(/^70\d$/) }],
    datos_generales: [{ empresa: expect.any(String), direccion: expect.any(String) }],
    datos_por_programar: [],
  });
});

test.describe('an online meeting', () => {
  // The browser reports this error when a connection closes without any answer. Both tests of this
  // group have the server drop a sending.
  test.use({ complaints: ['ERR_EMPTY_RESPONSE'] });

  test('waits for the server and is sent when the worker says so', async ({ worker, page }) => {
    const { tap, type, reads, goBack } = worker;
    // The phone is slower than whoever writes down a word or two.
    await page.addInitScript(() => {
      // Bound to its object, because the browser's function throws when called detached from it.
      // It has to be kept before the next line replaces it.
      const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);
      // Passes the arguments on unchanged after two seconds. The report is still expected to say
      // where the meeting was entered, although typing begins before the position is known.
      navigator.geolocation.getCurrentPosition = (...asked) => setTimeout(() => find(...asked), 2000);
    });
    await worker.signIn('kolmar');
    await tap('Ciber Juntas');
    await tap('Notas');
    await reads('Llena por lo menos un campo en datos generales');
    await tap('Datos generales');
    await type('Cliente:', 'Hotel Bahía Coral');
    await goBack();
    await tap('Notas');
    // Typed data do not count until they are saved: the notes stay closed and the message names
    // the section.
    await reads('Hay datos sin guardar en: Datos generales.');
    await tap('Datos generales');
    await tap('Guardar');
    await reads('Datos guardados correctamente');
    await goBack();
    await tap('Notas');
    await type('Nota:', 'Revisar la campana');
    await tap('Guardar');
    await reads('Registro guardado');
    // Left unsaved on purpose. It is mentioned at each sending, and must not appear in what the
    // server receives.
    await type('Nota:', 'A medias');
    await goBack();

    await worker.failing('refuse', 'guardarCiberJuntas_7_6_67.php');
    await tap('Enviar');
    await reads('Hay datos sin guardar en: Notas.');
    await reads('El servidor no aceptó la junta');
    // After a refusal the meeting stays open for changes, and the project added here has to be
    // part of what is finally sent.
    await tap('Datos generales');
    await type('Proyecto:', 'Barra');
    await tap('Guardar');
    await reads('Datos actualizados correctamente');
    await goBack();
    // A lost connection ends differently from a refusal: the meeting moves to the waiting ones.
    await worker.failing('drop', 'guardarCiberJuntas_7_6_67.php');
    await tap('Enviar');
    await reads('Hay datos sin guardar en: Notas.');
    await reads('Se ha perdido la comunicación con el servidor');
    await reads('tu información quedará en espera');
    // The form is empty again because its contents are waiting now, so there is nothing to send
    // from here.
    await tap('Enviar');
    await reads('aun no llenas ningún campo');
    await worker.failing('refuse', 'guardarCiberJuntas_7_6_67.php');
    // A refused meeting must go on waiting; the same button is needed again for the attempt that
    // succeeds.
    await tap('Mandar Nota');
    await reads('El servidor no aceptó la junta');
    // Without arguments the server answers normally again.
    await worker.failing();
    await tap('Mandar Nota');
    await reads('Ya se envio tu información!');
    await expect(page.getByRole('button', { name: 'Mandar Nota' })).toHaveCount(0);
    // Several attempts leave one received meeting: neither the refused ones nor the dropped one
    // may show up here. It has the saved note alone, without the draft.
    expect(await worker.received('guardarCiberJuntas_7_6_67.php')).toMatchObject([
      {
        datosGenerales: [
          {
            nombre_cliente: 'Hotel Bahía Coral',
            proyecto: 'Barra',
            geolocalizacion_entrada: '19.43,-99.13',
            fecha_salida: expect.stringMatching(/\d/),
          },
        ],
        datosNotas: [{ nota: 'Revisar la campana' }],
      },
    ]);
  });

  test('that waits can be sent by whoever has the phone', async ({ worker, page }) => {
    const { tap, type, reads, goBack } = worker;
    await worker.signIn('kolmar');
    await tap('Ciber Juntas');
    await tap('Datos generales');
    await type('Cliente:', 'Hotel Bahía Coral');
    await tap('Guardar');
    await reads('Datos guardados correctamente');
    await goBack();
    await worker.failing('drop', 'guardarCiberJuntas_7_6_67.php');
    await tap('Enviar');
    await reads('Se ha perdido la comunicación con el servidor');
    await reads('tu información quedará en espera');
    await worker.failing();
    // Puts another user's id in place of the one who wrote the meeting. The reload makes the app
    // start with it, and the waiting meeting must still be offered and sent.
    await page.evaluate(() => localStorage.setItem('id_usuario', '999999'));
    await page.reload();
    await tap('Ciber Juntas');
    await tap('Mandar Nota');
    await reads('Ya se envio tu información!');
  });
});
