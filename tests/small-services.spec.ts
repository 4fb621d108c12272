/*
 * Plays whole visits in a browser, from signing in to the upload, under four different sign-ins.
 * The worker fixture supplies the gestures, and its received call gives what an endpoint was sent,
 * which four of the five tests compare with what was entered. The steps of a test build on each
 * other: arrival opens the sections, stored sections feed the closing, and the closing comes
 * before the upload. Reloads and steps back are put between them on purpose, to show that entries
 * outlive both. Messages are awaited with reads before going on, since storing takes time.
 */
import { expect, image, test } from './worker';

test('a cleaning is documented for a customer of the list, a survey for anybody', async ({ worker }) => {
  const { tap, type, pick, takePhoto, reads, rate, sign, goBack, page } = worker;
  await worker.signIn('nrx');
  const name = await page.evaluate(() => localStorage.getItem('nombre')!);
  await tap('Nueva Cédula');
  await pick('¿Qué vas a realizar?', 'Limpieza');
  await type('Cliente:', 'Café Nuevo');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  // A cleaning takes only a customer from the list: the typed name is refused and the field gets
  // the focus back. The survey at the end of this test gets past arrival with the very same name.
  await reads('No se tiene registro de ese cliente');
  await expect(page.getByLabel('Cliente:')).toBeFocused();
  await type('Cliente:', 'cantera');
  await tap('Oficinas Cantera');
  await tap('Ya llegué');

  // All is known, but for who does the work.
  await expect(page.locator('.tour .next')).toHaveText('Datos generales');
  await tap('Datos generales');
  await expect(page.getByLabel('Quién realiza el servicio:')).toHaveValue(name);
  await type('Quién realiza el servicio:', 'Hugo');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();
  // One save is enough for the section to count as done, yet it can be opened again. The phone
  // number added on the second visit joins the name from the first in a single row, so saving
  // again must update and not append.
  await expect(page.locator('.tour .done')).toHaveText('Datos generales');
  await tap('Datos generales');
  await type('Teléfono:', '5544102031');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();
  await tap('Validación');
  await tap('Guardar');
  await reads('La fotografía es requerida');
  await type('Ubicación:', 'Piso 2');
  await takePhoto('Fotografía:');
  await tap('Guardar');
  await reads('correctamente');
  await goBack();
  await tap('Cierre');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await type('Puesto:', 'Gerente');
  await rate(4);
  await sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await takePhoto('Fotografía de salida:');
  await type('Resumen:', 'Todo limpio');
  await tap('Terminar');
  await reads('Enviado!');
  const [cleaned] = await worker.received('guardarLimpiezaNRX.php');
  // Properties that are not named here are ignored, but arrays are compared element by element, so
  // a duplicate row would fail and datdurantelimpNRX has to be empty. The names differ from the
  // labels on the screen: the phone number arrives as sucursal and the location as no_tarimas. No
  // observation was typed, and its row carries a default text.
  expect(cleaned).toMatchObject({
    datlimpiezaNRX: [{ remitente: 'Hugo', sucursal: '5544102031', resumen: 'Todo limpio', foto_salida: image }],
    datinilimpNRX: [{ no_tarimas: 'Piso 2', observacion: 'Sin Observaciones', page: '1', foto: image }],
    datdurantelimpNRX: [],
  });

  await tap('Nueva Cédula');
  await pick('¿Qué vas a realizar?', 'Levantamiento');
  await type('Cliente:', 'Café Nuevo');
  await takePhoto('Fotografía de llegada:');
  // Reloaded before arrival is confirmed, so the customer can only come back from what the page
  // stored while it was being typed.
  await page.reload();
  await expect(page.getByLabel('Cliente:')).toHaveValue('Café Nuevo');
  await tap('Ya llegué');
  await tap('Datos generales');
  await expect(page.getByLabel('Quién realiza el levantamiento:')).toHaveValue(name);
});

test('the vehicles washed at a worker’s site are logged', async ({ worker }) => {
  const { tap, type, takePhoto, reads, rate, sign, goBack, page, leave } = worker;
  await worker.signIn('wrenlo');
  await tap('Nueva Cédula');
  await expect(page.getByText('Marvisto Norte')).toBeVisible();
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');

  await tap('Insumos iniciales');
  await page.getByLabel('Abrillantador:').click();
  // Typed key by key, and the page is left straight afterwards with no blur in between. The
  // quantity must be stored all the same: it is expected below as cantidad 12.
  await page.keyboard.type('12');
  await goBack();
  await tap('Vehículos lavados');
  await type('Vehículo:', 'abc-12');
  // The search ignores case and finds a plate by its beginning: abc-12 offers ABC-12-34. Choosing
  // the vehicle fills in the plate and locks it, because it now belongs to the record from the
  // list.
  await tap('E-204 ABC-12-34 Camioneta');
  await expect(page.getByLabel('Placa:')).toBeDisabled();
  await takePhoto('Fotografía de evidencia:');
  // Another vehicle than the one that was chosen: nothing of that one stays.
  await type('Vehículo:', 'NUE-00-01');
  await expect(page.getByLabel('Placa:')).toHaveValue('');
  await expect(page.getByRole('img', { name: 'Fotografía de evidencia:' })).toHaveCount(0);
  await type('Vehículo:', 'abc-12');
  await tap('E-204 ABC-12-34 Camioneta');
  await tap('Guardar vehículo');
  await reads('Datos guardados correctamente');
  await expect(page.getByLabel('Vehículo:')).toHaveValue('');
  // What is observed of one vehicle says nothing of the next.
  for (const vehicle of ['E-204 ABC-12-34 Camioneta', 'E-317 XYZ-98-76 Tractocamión']) {
    // The first five characters are the economic number, so the rounds search for E-204 and E-317.
    // Each round looks before it types: on the second one, the remark just entered for E-204 must
    // be gone.
    await type('Vehículo:', vehicle.slice(0, 5));
    await tap(vehicle);
    await expect(page.getByLabel('Observaciones:')).not.toHaveValue('Rayado');
    await type('Observaciones:', 'Rayado');
  }
  // E-317 was chosen but not saved, so switching to a new vehicle drops it. The payload shows this
  // twice: bitacora has two rows, neither for E-317, and the new vehicle has empty observaciones
  // instead of the remark typed before.
  await tap('Nuevo');
  await type('Placa:', 'NUE-00-01');
  await tap('Guardar vehículo');
  await reads('Datos guardados correctamente');
  await expect(page.getByText('Sin Número Económico')).toBeVisible();
  await goBack();
  await tap('Insumos finales');
  // Taken back while it is still being stored.
  for (const quantity of ['5', '']) {
    await type('Desengrasante:', quantity);
    await page.getByLabel('Desengrasante:').blur();
  }
  for (const supply of ['Shampoo', 'Abrillantador']) await type(`${supply}:`, '250');
  await goBack();
  await page.getByRole('dialog').waitFor();
  // The phone's own key takes the question back, and not the page.
  await page.evaluate(() => history.back());
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByLabel('Unidad:').first().selectOption('Unidades');
  // Units are not free to choose for each supply. The refused choice must also be undone in the
  // list itself, or the screen would show Unidades while Mililitros is what gets sent.
  await reads('Selecciona una unidad válida');
  await expect(page.getByLabel('Unidad:').first()).toHaveValue('Mililitros');
  // The last quantity still has the keyboard when the phone's own key is used.
  await type('Desengrasante:', '0');
  await page.evaluate(() => history.back());

  await tap('Cierre');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await expect(page.getByLabel('Nombre de quién recibió el servicio:')).toHaveValue('Raúl Tapia');
  // The name is filled in beforehand with the supervisor of the site. Emptying it neither stops
  // the closing nor erases the supervisor, who is still expected in supervisor_marvisto.
  await type('Nombre de quién recibió el servicio:', '');
  await rate(5);
  await sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();
  const [sent] = await worker.received('guardarBitcoraWrenlo.php');
  expect(sent).toMatchObject({
    datos_generales_Wrenlo: [{ ubicacion: 'MV-NORTE', supervisor_marvisto: 'Raúl Tapia', foto_entrada: image }],
    insumos: [
      { nombre: 'Shampoo', cantidad: 0, fin: 250, Unidad_fin: 'Mililitros' },
      { nombre: 'Abrillantador', cantidad: 12, fin: 250 },
      { nombre: 'Desengrasante', fin: 0 },
    ],
    bitacora: [
      { id_vehiculo: '12', eco: 'E-204', nuevo: 0, clave_sitio: 'MV-NORTE' },
      { id_vehiculo: '', eco: '', placa: 'NUE-00-01', observaciones: '', nuevo: 1 },
    ],
    materiales: [],
  });
});

test('who arrives before the list of sites is told so, and starts once it is there', async ({ worker }) => {
  const { tap, takePhoto, page } = worker;
  // The promise runs its function at once, so arrive is already the real resolve when the route
  // below is set up. The empty function only gives the variable a value until then.
  let arrive = () => {};
  const late = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // Set up before signing in, so that no request for the list slips through. All of them wait for
  // the same promise; once arrive is called, those held back go on and later ones pass without
  // delay.
  await page.route('**/Datos_Sitio_Wrenlo.json', (route) => late.then(() => route.continue()));
  await worker.signIn('wrenlo');
  // The site follows from rol in local storage. The reload makes the page start again with the
  // changed value, while the list that would give its name is still held back.
  await page.evaluate(() => localStorage.setItem('rol', 'MV-SUR'));
  await page.reload();
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  // Arriving without the list is possible, but only after a question. Cancelling leaves the visit
  // where it was, so the same button works again once the list has come.
  await page.getByRole('dialog').filter({ hasText: 'se queda sin sitio' }).getByText('Cancelar').click();
  arrive();
  await expect(page.getByText('Marvisto Sur')).toBeVisible();
  await tap('Ya llegué');
  // Whoever works there alone has nothing to add.
  await expect(page.locator('.tour .done')).toHaveText('Datos generales');
  await tap('Datos generales');
  await expect(page.getByText('MV-SUR')).toBeVisible();
});

test('the office hears at once of what a site does not comply with', async ({ worker }) => {
  const { tap, type, pick, takePhoto, reads, goBack, page } = worker;
  await worker.signIn('pelvio');
  await tap('Nueva Cédula');
  await type('Nombre del sitio:', 'Torre Sur');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Checklist');
  const open = (title: string) => worker.unfold(page.locator('summary', { hasText: title }));
  await open('Estacionamiento');

  // The label has to match exactly, because a partial match for No could also hit longer labels.
  // The locator is looked up anew at each use, so one helper serves to check the answer before and
  // after it changes.
  const answer = (text: string) => page.getByRole('group', { name: 'Está limpio' }).getByLabel(text, { exact: true });
  const reason = page.getByRole('dialog').getByRole('textbox');
  // The first answer is still being stored when the next one is tapped.
  await pick('Está iluminado', 'Sí');
  await pick('Está limpio', 'No');
  await page.getByRole('dialog').getByRole('button', { name: 'Cancelar' }).click();
  await expect(answer('No')).not.toBeChecked();
  for (const [known, motivo] of [
    ['', 'Hay basura'],
    ['Hay basura', 'Hay basura y agua'],
  ] as const) {
    await pick('Está limpio', 'No');
    // Tapping No again opens the question with the reason stored last: empty on the first round,
    // since cancelling kept nothing, and Hay basura on the second. Each confirmed reason sends its
    // own alert.
    await expect(reason).toHaveValue(known);
    // The wait begins before the button is tapped and is awaited only afterwards. Started later,
    // it could miss a request that had already gone out.
    const alert = page.waitForRequest(/EnviarVANTU_Pelvio/);
    await reason.fill(motivo);
    await page.getByRole('dialog').getByRole('button').last().click();
    const { searchParams } = new URL((await alert).url());
    expect(Object.fromEntries(searchParams)).toMatchObject({
      apartado_con_seccion: 'Estacionamiento - Exterior',
      nombre_sitio: 'Torre Sur',
      motivo,
    });
    await expect(page.getByText(`Motivo: ${motivo}`)).toBeVisible();
  }
  await expect(answer('No')).toBeChecked();

  // A comment alone leaves the photo for its own.
  await takePhoto('Fotografía:');
  await type('Comentario:', 'Ya avisé');
  await tap('Guardar solo el comentario');
  await reads('Se guardaron los datos correctamente');
  await type('Comentario:', 'La basura');
  await tap('Guardar evidencia');
  await reads('Se guardaron los datos correctamente');
  await open('Documentos');
  for (const comment of ['Falta un permiso', 'Ya están todos']) {
    await type('Comentario:', comment);
    await tap('Guardar comentario');
    await reads('Se guardaron los datos correctamente');
  }
  await goBack();
  await tap('Cierre');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await worker.rate(5);
  await worker.sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await worker.leave();
  const [sent] = await worker.received('pelvio/guardar_Checklist.php');
  expect(sent).toMatchObject({
    checks_pelvio: [
      { apartado: 5, value: 1, descripcion: 'N/A' },
      { apartado: 4, value: 0, descripcion: 'Hay basura y agua', page: 'Estacionamiento - Exterior' },
    ],
    fotos_pelvio: [
      { apartado: 2, foto: '', observaciones: 'Ya avisé' },
      { apartado: 2, foto: image, observaciones: 'La basura' },
      { apartado: 15, foto: '', observaciones: 'Ya están todos' },
    ],
  });
});

test('an audit keeps the answers of each stage apart, and is closed after its three tours', async ({ worker }) => {
  const { tap, type, choose, pick, takePhoto, reads, sign, goBack, page } = worker;
  await worker.signIn('vesmara');
  await tap('Nueva Cédula');
  await type('Nombre del cliente:', 'Comedor Central');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Ciclo de charola');
  await tap('Antes de la máquina');
  await takePhoto('Fotografía:');
  await type('Responsable:', 'Hugo Cano');
  await page.reload();
  await expect(page.getByLabel('Responsable:')).toHaveValue('Hugo Cano');
  await choose('Escala:', 'Bueno');
  await type('Área de oportunidad:', 'Orden');
  await type('Comentarios:', 'Bien');
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');

  // The next stage is there by itself, and what is entered belongs to it, whatever happens to the phone.
  await expect(page.getByText('2 de 9')).toBeVisible();
  await expect(page.getByLabel('Responsable:')).toHaveValue('');
  await expect(page.locator('.lines li')).toHaveCount(0);
  // It was meant for the last one.
  await takePhoto('Fotografía:');
  await tap('Eliminar la foto');
  await tap('Eliminar');
  await type('Responsable:', 'Eva Luna');
  await page.reload();
  await expect(page.getByText('2 de 9')).toBeVisible();
  await expect(page.getByLabel('Responsable:')).toHaveValue('Eva Luna');
  await choose('Etapa:', '✔ Recolección de charolas');
  await expect(page.getByLabel('Responsable:')).toHaveValue('Hugo Cano');
  await page.reload();
  await expect(page.getByLabel('Responsable:')).toHaveValue('Hugo Cano');
  await expect(page.locator('.lines li')).toHaveCount(1);
  // The mark in front of a stage tells whether it was saved, and is part of the text to choose by.
  // The draft of the second stage must survive a look at the first one, but it is not uploaded:
  // Ciclo_Charola ends up with one row.
  await choose('Etapa:', '✘ Traslado al área de lavado');
  await expect(page.getByLabel('Responsable:')).toHaveValue('Eva Luna');
  await goBack();
  // A tour may be finished with stages still open; the second tap confirms it. The closing stays
  // shut until this was done for all three, even for one in which nothing was entered.
  await tap('Terminar recorrido Ciclo de charola');
  await tap('Terminar');
  await tap('Cierre');
  await reads('Termina primero los tres recorridos');
  await tap('Factor Humano');
  await tap('Factor humano');
  for (const ticked of ['Seguridad', 'Higiene', 'Ninguna']) await page.getByLabel(ticked, { exact: true }).check();
  await pick('¿Cuenta con manuales?', 'No');
  await type('Observación:', 'Faltan guantes');
  await tap('Guardar');
  await reads('Se guardaron los datos correctamente');
  // Choosing a post already saved loads it for correction. The message speaks of an update, and
  // Factor_Humano must hold one row with the later observation.
  await choose('Puesto:', '✔ Gerente');
  await type('Observación:', 'Ya tienen guantes');
  await tap('Guardar');
  await reads('Se actualizaron los datos correctamente');
  await goBack();
  await tap('Terminar recorrido Factor Humano');
  await tap('Terminar');
  await tap('Sanitizacion de sistema de lavado');
  await tap('Terminar recorrido Sanitizacion');
  await tap('Terminar');
  await reads('¿Quieres Finalizar la cedula?');
  await type('¿Porqué coloco esa calificacion?', 'Muy completos');
  // Whoever signs again adds a signature; the first one stays.
  for (const _ of [1, 2]) {
    await sign();
    await tap('Terminar servicio');
    await reads('Guardado correctamente');
    await goBack();
    await tap('Cierre');
  }
  // The third save comes without a new signature and must not add one: after two signed rounds,
  // exactly two firma_cliente rows are expected.
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await worker.takePhoto('Fotografía de salida:');
  await sign();
  // A hasty finger taps twice, where the question then has its answer.
  await worker.page.getByRole('button', { name: 'Terminar' }).dblclick({ position: { x: 280, y: 24 }, delay: 100 });
  // This button exists only while the question is open. Had the second tap of the double click
  // answered it, there would be nothing left to tap here.
  await tap('Terminar así');
  await reads('Enviado!');

  const [sent] = await worker.received('vesmara/guardar_Vesmara.php');
  // The rows of VR_Fotos are compared in order, from arrival to departure. The photo deleted from
  // the second stage must not be among them, and the saved stage keeps the check mark of its
  // option in F_titulo.
  expect(sent).toMatchObject({
    DG_Vesmara: [{ DG_Empresa: 'Comedor Central', CC: 1, FH: 1, SN: 1, Comentarios_Cierre: 'Muy completos' }],
    VR_Fotos: [
      { F_titulo: 'foto_llegada', F_Foto: image },
      { F_Recorrido: 1, F_Proceso: '1', F_titulo: '✔ Recolección de charolas' },
      { F_titulo: 'firma_cliente' },
      { F_titulo: 'firma_cliente' },
      { F_titulo: 'Firma Tecnico', F_Foto: image },
      { F_titulo: 'Foto Salida' },
    ],
    Factor_Humano: [{ FH_Capacitacion: '3,4,', FH_Certificacion: '3,', FH_Observacion: 'Ya tienen guantes' }],
    Ciclo_Charola: [{ CC_tipo: '1', CC_Etapa: 1, CC_Responsable: 'Hugo Cano', CC_Escala: '3' }],
  });
});
