/*
 * Plays a field worker's visits in the browser and compares what the test server received with
 * what was typed. The worker fixture does the tapping, typing and photographing, and its received
 * gives the requests that reached one address. Each test begins with arrive, which leaves it on
 * the menu of the chosen kind of visit; then the forms are filled, the visit is closed and sent,
 * and the request is examined. Many steps leave a form incomplete on purpose, to read the refusal,
 * and then add just what was lacking, so their order matters.
 */
import { expect, image, test, type worker } from './worker';

/**
 * Derived from the fixture's own factory, so arrive follows any change to the fixture without a
 * second declaration.
 */
type Worker = ReturnType<typeof worker>;

const SAVED = 'Se guardaron los datos correctamente';

/** Signs in, waits until the lists have arrived, and starts a visit to a customer, for a ticket or without one. */
async function arrive({ page, signIn, tap, type, takePhoto }: Worker, kind: string, company = 'ovk', ticket = '') {
  await signIn(company);
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await type('Cliente:', 'jaca');
  await tap('Hoteles Jacaranda SA de CV · 4101');
  await takePhoto('Fotografía de llegada:');
  if (ticket) {
    // Without its first character 'TK-5217' becomes 'K-5217', which is no complete ticket. The app
    // then asks before going on, and Cancelar returns to the form, where the whole number is
    // typed.
    await type('Ticket:', ticket.slice(1));
    await tap('Ya llegué');
    await tap('Cancelar');
    // They know it by heart: there is nothing to tap.
    await type('Ticket:', ticket);
  }
  await tap('Ya llegué');
  await tap(kind);
}

test('a sales visit brings its project forward', async ({ worker }) => {
  const { tap, type, choose, pick, reads, goBack } = worker;
  await arrive(worker, 'Visita de venta');
  // The commercial activity stays shut until the general data are there, so this first tap only
  // brings up the notice.
  await tap('Actividad comercial');
  await reads('Favor de primero llenar los datos generales');

  await tap('Datos generales');
  await tap('Nuevo proyecto');
  await type('Nombre del proyecto:', 'Lavandería central');
  await choose('Segmento:', 'Hotelería');
  // Picking a second solution adds to the first. Both reach the server in one text, the '2,4'
  // expected at the end.
  await pick('Soluciones:', 'Lavandería');
  await pick('Soluciones:', 'Pisos');
  await tap('Guardar proyecto');
  await reads(SAVED);
  await goBack();
  // Saving a new project does not select it: the general data are refused until it is chosen from
  // the list.
  await tap('Guardar');
  await reads('Favor de seleccionar un proyecto');
  await choose('Proyecto:', 'Lavandería central');
  await type('Persona que te atiende:', 'Elena Duarte');
  await type('Puesto:', 'Ama de llaves');
  await type('Teléfono:', '5552003110');
  // Going back with unsaved fields raises a question. Cancelar stays on the form with the name,
  // position and telephone still in it, so only the mail address remains to be typed.
  await goBack();
  await worker.tap('Cancelar');
  await type('Correo:', 'elena@jacaranda.mx');
  await tap('Guardar');
  await reads(SAVED);
  await tap('Otros contactos');
  await type('Nombre:', 'Raúl Meza');
  await type('Puesto:', 'Compras');
  await type('Teléfono:', '5552003111');
  await type('Correo:', 'raul@jacaranda.mx');
  await tap('Guardar contacto');
  await reads(SAVED);
  await goBack();
  await goBack();

  await tap('Actividad comercial');
  await pick('Tipo de visita:', 'Llamada virtual');
  await choose('Actividad comercial:', 'Cotización');
  await type('Pendientes del vendedor:', 'Enviar muestras');
  // The level is saved twice, and the second save replaces the first even though it is lower:
  // nivel arrives as '2'.
  for (const level of ['Nivel 5 - Cierre y alta de datos', 'Nivel 2 - Ya hubo contacto']) {
    await choose('Nivel del proyecto:', level);
    await tap('Guardar');
    await reads(SAVED);
  }
  await goBack();
  await tap('Minuta');
  await type('Tema:', 'Costo por kilo');
  await type('Compromiso:', 'Prueba de 30 días');
  await type('Fecha compromiso:', '2026-12-28');
  await type('Hora de inicio:', '10:00');
  // The end time is still empty, so the minutes are refused. What was typed before stays, and the
  // end time alone completes them.
  await tap('Guardar');
  await reads('Todos los campos son obligatorios');
  await type('Hora de fin:', '10:40');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();

  await tap('Checklist TPM');
  await tap('Despachadores 0%');
  await worker.page.getByLabel('¿Tienen su etiqueta?').check();
  await worker.page.getByLabel('¿Están limpios y firmes en la pared?').check();
  // Unticking a box is an answer too: this question is sent with valor 0, not left out.
  await worker.page.getByLabel('¿Tienen su etiqueta?').uncheck();
  await goBack();
  // Two boxes were touched but one is ticked, and the progress counts the ticked one. There was no
  // save button to tap, so the ticks must have been kept as they were made.
  await tap('Despachadores 20%');
  await expect(worker.page.getByRole('checkbox', { checked: true })).toHaveCount(1);
  await goBack();
  await goBack();

  await tap('Cierre');
  // The name is carried over from the person entered in the general data.
  await expect(worker.page.getByLabel('Nombre de quién recibió la visita:')).toHaveValue('Elena Duarte');
  await worker.rate(4);
  await type('Correo de apoyo:', 'jefe@ovk.mx');
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  await tap('Terminar');
  await reads('Enviado!');

  // The arrival has a request of its own, separate from the finished visit.
  const [arrival] = await worker.received('guardardatosVenta.php');
  expect(arrival).toMatchObject({ datos_v: [{ id_cliente: '4101', nombre_cliente: 'Hoteles Jacaranda SA de CV' }] });
  // Expected twice: in the visit itself and in the later request that carries the projects. The
  // second is polled for, because it may arrive after the app has reported the visit as sent.
  const contact = { nombre_cliente: 'Elena Duarte', telefono: '5552003110', correo: 'elena@jacaranda.mx' };
  const [sent] = await worker.received('ovk/guardar_VentasOVK_ConV.php');
  // Objects may hold more fields than are listed, but each array must have exactly the length
  // shown. So there is one visit, one other contact and two checklist answers, in the order in
  // which the boxes were first touched.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ id_cliente: '4101', nombre_evalua: 'Elena Duarte', calificacion: 4 }],
    ventas_quenmors: [
      {
        ...contact,
        foto_inicio: image,
        foto_salida: null,
        id_proyecto: expect.any(Number),
        tipo_visita: 'Llamada virtual',
        nivel: '2',
        pendiente_vendedor: 'Enviar muestras',
        actividadSelect: '4',
        correo_apoyo: 'jefe@ovk.mx',
      },
    ],
    minuta: [{ tema: 'Costo por kilo', fecha: '2026-12-28', h_inicio: '10:00', h_fin: '10:40' }],
    datos_contacto: [{ nombre_cliente: 'Raúl Meza', id_proyecto: expect.any(Number) }],
    tpms: [
      { id_tpm: '28', pregunta_tpm: '4', valor: 0 },
      { id_tpm: '28', pregunta_tpm: '2', valor: 1 },
    ],
  });
  // The server builds its lists anew from the projects as the visits leave them.
  await expect
    .poll(async () => (await worker.received('OVK-Gestion.php')).at(-1))
    .toMatchObject({ datos: [{ ...contact, nombre_proyecto: 'Lavandería central', estrategia: '2,4', nivel: '2' }] });
});

test('work on projects and support to a companion reach the server', async ({ worker }) => {
  const { tap, type, reads } = worker;
  await arrive(worker, 'Trabajo en proyectos');
  await type('Nombre del proyecto:', 'Spa');
  await tap('Guardar proyecto');
  await reads(SAVED);
  await tap('Terminar');
  await reads('Enviado!');
  const [work] = await worker.received('ovk/guardar_VentasOVK_SinV.php');
  // The entry carries id_proyecto 0 although a project was saved a moment before.
  expect(work).toMatchObject({ ventas_quenmors: [{ id_proyecto: 0 }] });

  // A second report in the same session, so there is no new sign-in. For this customer the worker
  // goes on without an arrival photo.
  await tap('Nueva Cédula');
  await type('Cliente:', 'proyecto');
  await tap('PROYECTO SALES · 9999');
  await tap('Ya llegué');
  await tap('Apoyo a un compañero');
  await tap('Apoyo');
  await type('Proyecto:', 'Comedor Sur');
  await type('Compañero:', 'Iván Solís');
  await tap('Terminar');
  await reads('Todos los campos son obligatorios');
  await type('Comentarios:', 'Negociación de precio');
  await tap('Terminar');
  await reads('Enviado!');
  const [support] = await worker.received('guardarDatosVentasOVK.php');
  // The date changes from day to day, so only its shape is checked: three groups of digits joined
  // by hyphens.
  expect(support).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'VentasOVK_Acompa', fecha_salida: expect.stringMatching(/^\d+-\d+-\d+$/) }],
    apoyo: [{ Valor: 0, proyecto: 'Comedor Sur', companero: 'Iván Solís', comentario: 'Negociación de precio' }],
  });
});

test('a machine is looked at closely, without a network', async ({ worker }) => {
  const { page, tap, type, reads } = worker;
  await arrive(worker, 'Visita de venta');
  await tap('Imágenes de máquinas');
  // The network goes before a machine is chosen, so the search, the route and the picture must all
  // work from what the device already holds.
  await worker.goOffline();
  await tap('Abrir');
  await reads('Busca una opción');
  await type('Máquina:', 'secadora');
  await tap('Secadora de ropa · 6');
  await expect(page.getByLabel('Ruta:')).toHaveValue('maquinas/6.svg');
  await tap('Abrir');
  const picture = page.getByRole('img', { name: 'Máquina' });
  // Measured before the click, because the click changes the size that the comparison starts from.
  const { width } = (await picture.boundingBox())!;
  await picture.click({ position: { x: 300, y: 300 } });
  // One click triples the width: a picture 400 wide becomes 1200. The size is read once and not
  // polled, so a gradual enlargement would make this fail.
  expect((await picture.boundingBox())!.width).toBeCloseTo(3 * width);
});

/**
 * What the customer list supplies without being typed. Three tests expect it in their requests;
 * the supervision report replaces the contact's name.
 */
const customer = {
  id_cliente: '4101',
  nombre_cliente: 'Hoteles Jacaranda SA de CV',
  nombre_comercial: 'Hotel Jacaranda Reforma',
  nombre_contacto: 'Elena Duarte',
  estatus_cliente: 'Estatus',
};

test('support at a customer’s reaches the server', async ({ worker }) => {
  const { tap, type, choose, takePhoto, reads, goBack } = worker;
  // A slip on the menu is no work that could be lost.
  await arrive(worker, 'Visita a cliente');
  await goBack();
  await tap('Llamada a cliente');
  await goBack();
  await tap('Apoyo en campo');
  await tap('Apoyo en Campo');
  await tap('Guardar Datos');
  await reads('Selecciona un tipo de apoyo');
  await choose('Tipos', 'Otros');
  // With 'Otros' the specification is what gets sent: tipo_apoyo arrives as 'Inventario'. A listed
  // type such as 'Cobranza' goes out under its own name.
  await type('Especificación del tipo de apoyo:', 'Inventario');
  await type('Comentarios:', 'Dos almacenes');
  await takePhoto('Foto:');
  await tap('Guardar Datos');
  await reads('Datos guardados correctamente');
  // The form is ready for another entry after saving, and both entries travel in one list, in the
  // order they were saved.
  await choose('Tipos', 'Cobranza');
  await type('Comentarios:', 'Factura 88');
  await takePhoto('Foto:');
  await tap('Guardar Datos');
  await reads('Datos guardados correctamente');
  await goBack();

  await tap('Cierre');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  // A 3 needs a reason and a 4 does not. The refusal keeps the name and the signature, so changing
  // the rating is enough to finish.
  await worker.rate(3);
  await worker.sign();
  await tap('Terminar cierre');
  await reads('Por favor, ingresa el motivo de tu calificacion');
  await worker.rate(4);
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  // The departure photo expected below is taken in here, since the test takes none itself.
  await worker.leave();

  const [sent] = await worker.received('ovk/guardar_ApoyoOVK.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ calificacion: 4, nombre_evalua: 'Eva Luna' }],
    apoyo_quenmors: [{ ...customer, foto_entrada: image, firma_cliente: image, foto_salida: image }],
    fotos_apoyo: [
      { tipo_apoyo: 'Inventario', comentario: 'Dos almacenes', foto: image },
      { tipo_apoyo: 'Cobranza', comentario: 'Factura 88' },
    ],
  });
});

test('a supervision report tells the server its answers by their numbers', async ({ page, worker }) => {
  const { tap, type, pick, reads, goBack } = worker;
  // The visit begins as another kind, with a contact, a rating and a signature, so that the later
  // change has something to keep and something to drop.
  await arrive(worker, 'Apoyo en campo');
  await tap('Datos generales');
  await type('Contacto:', 'Raúl Meza');
  await tap('Guardar');
  await reads('Datos actualizados correctamente');
  await goBack();
  await tap('Cierre');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await worker.rate(5);
  await worker.sign();
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  await goBack();
  await goBack();
  // Whom one can turn to stays. What they have signed was something else.
  await tap('Reporte de supervisión');
  // The notice warns that data the new kind does not share are deleted. Below, the contact is
  // still Raúl Meza while firma_cliente is null.
  await reads('se eliminan los que el nuevo no comparte');
  await tap('Control presupuestal');
  await pick('¿El inventario del cliente alcanza hasta el siguiente pedido?', 'N/A');
  // The label here is 'Si' without an accent, unlike the 'Sí' of the other forms. The second pick
  // replaces the first, so one row with 'No' is sent for this question.
  await pick('¿El almacén está libre de producto caduco?', 'Si');
  await pick('¿El almacén está libre de producto caduco?', 'No');
  // The first comment field is that of the question answered 'No': its text arrives with radio5,
  // while the 'N/A' answer has an empty comment.
  await page.getByLabel('Comentario:').first().fill('Tres garrafas');
  await tap('Guardar');
  // The refusal does not discard the answers given so far: both are in the request although this
  // form was never saved as complete.
  await reads('Debes llenar todos los campos');
  await goBack();
  await tap('Cierre');
  // Neither name, rating nor signature is entered again after the change of kind. The closing asks
  // for a reason and, once it has one, goes through unsigned.
  await tap('Terminar cierre');
  await reads('Por favor, ingresa el motivo de tu calificacion');
  await type('¿Porqué coloco esa calificacion?', 'No estaba el encargado');
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  await worker.leave();

  const [sent] = await worker.received('OVK/guardarReporteSupervision.php');
  // Comparing the keys as a list fixes their order too, and lets no further part slip in.
  expect(Object.keys(sent!)).toEqual(['datosCheckReporte', 'datosGeneralesSupervision', 'datosCedulaGeneral']);
  const answer = { id_dato: expect.any(Number), id_cedula: expect.any(Number), fase: 2, tipo: 'radio' };
  // Exact, unlike toMatchObject: an extra field in an answer would fail.
  expect(sent!.datosCheckReporte).toEqual([
    { ...answer, respuesta: 'N/A', comentario: '', id_check: 'radio9' },
    { ...answer, respuesta: 'No', comentario: 'Tres garrafas', id_check: 'radio5' },
  ]);
  // The customer's number is split off because the header is expected without it, while the other
  // fields must be there.
  const { id_cliente, ...known } = { ...customer, nombre_contacto: 'Raúl Meza' };
  const header = { Valor: 0, ...known, firma_cliente: null, fecha_cliente: null, foto_salida: image };
  expect(sent!.datosGeneralesSupervision).toMatchObject([header]);
  // An empty list would pass this as well, so it means something only together with the line
  // before it.
  expect(sent!.datosGeneralesSupervision).not.toMatchObject([{ id_cliente }]);
});

test('a visit for a ticket is made, audited and signed', async ({ page, worker }) => {
  // Triples the time limit, as this test walks through nearly every form.
  test.slow();
  const { tap, type, choose, pick, takePhoto, reads, goBack } = worker;
  await arrive(worker, 'Llamada a cliente', 'ovk-j', 'TK-5217');
  await tap('Equipos');
  await pick('¿Hay equipos que revisar con el cliente?', 'Sí');
  await type('Ubicación:', 'Cocina');
  // Answering 'No' sets the typed location aside, so the menu shows nothing unsaved. The text
  // itself is not lost: after the change to a visit it counts as unsaved again, and 'Cocina' is
  // not typed a second time.
  await pick('¿Hay equipos que revisar con el cliente?', 'No');
  await goBack();
  await expect(page.getByText('Sin guardar')).toHaveCount(0);
  await goBack();
  // The worker goes there all the same.
  await tap('Visita a cliente');
  await expect(page.getByRole('button', { name: 'Equipos' })).toContainText('Sin guardar');

  await tap('Equipos');
  await type('Equipo:', 'túnel');
  await tap('TN-700 Túnel de lavado');
  await pick('Estado del equipo:', 'Mal estado');
  await pick('¿El equipo está en comodato?', 'No');
  await choose('Motivo:', 'Cambio de Pilas');
  // The reason belongs to a machine in bad condition. Once the condition is good it no longer
  // counts, and motivo is sent as 0 instead of the choice made above.
  await pick('Estado del equipo:', 'Buen estado');
  await type('Cantidad:', '2');
  await type('Comentarios:', 'Recién instalado');
  await tap('Guardar equipo');
  // On a visit the photo of the machine is compulsory; over the telephone the same form is saved
  // without one.
  await reads('La fotografia es obligatoria para continuar');
  await takePhoto('Foto del equipo:');
  await tap('Guardar equipo');
  await reads(SAVED);
  await goBack();

  await tap('Imagen');
  await choose('Tipo:', 'Imagen del Cliente');
  await pick('Estado:', 'Mal estado');
  await type('Cantidad:', '1');
  await type('Ubicación:', 'Lobby');
  await type('Comentarios:', 'Rota');
  await takePhoto('Foto:');
  await tap('Guardar datos');
  await reads(SAVED);
  await goBack();

  await tap('Almacén');
  await type('Observaciones:', 'No permiten fotos');
  // A remark is enough to save the warehouse without a photo. It shows up under the order as an
  // entry marked 'Sin foto'.
  await tap('Guardar Datos');
  await goBack();

  await tap('Pedido');
  // They do, after all: the photo takes the place of what was noted without one.
  await expect(page.getByText('Sin foto')).toBeVisible();
  await worker.addPhoto('Foto del almacén:');
  await page.locator('#fotos_pedidos').getByRole('button', { name: 'Eliminar' }).first().click();
  await reads('El registro se elimino satisfactoriamente');
  // The locator must match a single element, so exactly one picture may be left after the
  // deletion.
  await expect(page.locator('#fotos_pedidos img')).toBeVisible();
  await type('Producto:', 'jabón');
  await type('Inventario del día:', '3');
  // Zero is a valid quantity and is sent as '0'. The refusal that follows is lifted by tapping the
  // product alone: a typed search word does not count as a choice.
  await type('Cantidad solicitada:', '0');
  await type('Comentarios:', 'Sin prisa');
  await tap('Guardar producto');
  await reads('Debes llenar todos los campos');
  await tap('Jabón antibacterial 5 L · JB-05');
  await tap('Guardar producto');
  await reads(SAVED);
  await type('Observaciones generales:', 'Cliente contento');
  await tap('Guardar observaciones');
  await reads('Comentario General Guardado Correctamente');
  await goBack();

  await tap('Auditoría');
  await tap('Hotel');
  await page.getByText('¿El personal se lava las manos').click();
  await pick('Respuesta:', 'No');
  await type('Recomendación:', 'Poner letrero');
  await worker.addPhoto('Evidencia:');
  await tap('Guardar y Salir');
  // The refusal also leads to the question it names: the 'Sí' picked next is sent as answer 1
  // under orden 3, while orden 2 remains null.
  await reads('Debe de contestar las pregunta numero: 3');
  await pick('Respuesta:', 'Sí');
  await goBack();
  await reads('¿Que acción desea realizar?');

  await tap('Cierre');
  // An unfinished audit is pointed out but does not prevent the closing. Its remaining questions
  // are sent as well, so the request holds six.
  await reads('Tienes la auditoria incompleta.');
  await page.getByRole('tab', { name: 'Visita' }).click();
  // The one failure counted is question 1, answered 'No', which carries the factor C in the
  // request.
  await expect(page.locator('#FC')).toHaveText('1');
  await expect(page.locator('#FI')).toHaveText('0');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await pick('Solicitar estado de cuenta', 'Sí');
  await type('Nombre de la persona:', 'Raúl Meza');
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await worker.rate(5);
  await worker.sign();
  await tap('Terminar cierre');
  // Asking for a statement of account makes both the name and the mail address compulsory, so the
  // name alone is refused.
  await reads('Agrega una persona y correo para el estado de cuenta');
  await type('Correo de la persona:', 'raul@jacaranda.mx');
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  await takePhoto('Fotografía de salida:');
  await tap('Terminar');
  // Finishing is refused until this question is answered; the answer travels with the ticket, as
  // visita_companero.
  await reads('Selecciona si realizaste la visita de algún compañero');
  await pick('¿Realizaste la visita de algún compañero?', 'Sí');
  await tap('Terminar');
  await reads('Enviado!');

  // A visit with a ticket goes to an address of its own; the test after this one uses the address
  // for visits without.
  const [sent] = await worker.received('ovk/guardar_OVK_ticket.php');
  expect(sent).toMatchObject({
    datosOVK: [
      {
        ...customer,
        tipo_visita: 'Visita',
        tipo_empresa: 1,
        observaciones_generales: 'Cliente contento',
        estado_cuenta: 'Sí',
        persona_cuenta: 'Raúl Meza',
        correo_cuenta: 'raul@jacaranda.mx',
        foto_inicio: image,
        firma_cliente: image,
        foto_salida: image,
      },
    ],
    equiposOVK: [
      {
        equipo: 'TN-700',
        descripcion: 'Túnel de lavado',
        cantidad: '2',
        estado: 'Buen Estado',
        motivo: 0,
        comoDato: 'No',
        foto: image,
      },
    ],
    // It was not among the customer's own.
    equiposCargados: [{ id_cliente: '4101', codigo: 'TN-700', descripcion: 'Túnel de lavado', enviado: 0 }],
    imagenOVK: [{ tipo: 3, estado: 'Mal Estado', ubicacion: 'Lobby' }],
    entrenaOVK: [],
    pedidosOVK: [
      { codigo: 'JB-05', descripcion: 'Jabón antibacterial 5 L', inventario_dia: '3', cantidad_solicitada: '0' },
    ],
    tickets_emergentes: [{ id_ticket: 'TK-5217', visita_companero: 'Sí' }],
    OVK_Respuesta: [
      { orden: 1, respuesta: 0, recomendacion: 'Poner letrero', factor: 'C' },
      { orden: 2, respuesta: null },
      { orden: 3, respuesta: 1 },
      { orden: 4 },
      { orden: 5 },
      { orden: 6 },
    ],
    OVK_Fotos: [{ orden: 1, Foto: image }],
  });
});

test('a customer on the telephone is asked less, and signs nothing', async ({ worker }) => {
  const { tap, type, pick, reads, goBack } = worker;
  await arrive(worker, 'Llamada a cliente');
  await tap('Equipos');
  await pick('¿Hay equipos que revisar con el cliente?', 'Sí');
  await tap('Guardar equipo');
  await reads('Selecciona un equipo');
  // The refusal also puts the cursor in the field that is lacking.
  await expect(worker.page.getByLabel('Equipo:')).toBeFocused();
  // This machine is offered without a search, so nothing has to be typed first.
  await tap('Dosificador de lavavajillas · DL-500');
  await tap('Guardar equipo');
  await reads('Debes de llenar todos los campos');
  // Fills in everything but the machine, which must be chosen beforehand, so it serves for both
  // machines.
  const review = async () => {
    await pick('Estado del equipo:', 'Buen estado');
    await type('Cantidad:', '1');
    await type('Ubicación:', 'Cocina');
    await type('Comentarios:', 'Sin fallas');
    await tap('Guardar equipo');
    await reads(SAVED);
  };
  await review();
  // This one is not theirs after all.
  await tap('TN-700 Túnel de lavado');
  await review();
  // The deletion must also undo the machine's addition to the customer's own: equiposCargados is
  // empty below, and only DL-500 is left.
  await tap('Eliminar');
  await reads('El registro se elimino satisfactoriamente');
  await goBack();
  await tap('Capacitaciones');
  await pick('¿Se capacitó al personal del cliente?', 'Sí');
  await tap('Guardar datos');
  // No training is saved, yet the 'Sí' above is kept and sent as pregunta_entrena.
  await reads('Selecciona un tipo de capacitación');
  await goBack();
  await tap('Pedido');
  await pick('¿El cliente desea hacer un pedido?', 'Sí');
  await type('Producto:', 'jabón');
  await tap('Jabón antibacterial 5 L · JB-05');
  // They think better of it: nothing of that is unsaved.
  await pick('¿El cliente desea hacer un pedido?', 'No');
  // The warehouse photo does not depend on the order: it is sent although the customer wants none.
  await worker.addPhoto('Foto del almacén:');
  await goBack();
  await tap('Cierre');
  await worker.page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await worker.rate(5);
  // No signature is given and none is asked for, unlike on a visit in person; firma_cliente is
  // sent as null.
  await tap('Terminar cierre');
  await reads('Elige una opción para el estado de cuenta');
  // With 'No' there is no person to name, and persona_cuenta is filled with 'N/A'.
  await pick('Solicitar estado de cuenta', 'No');
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  await pick('¿Realizaste la visita de algún compañero?', 'No');
  await worker.leave();

  const [sent] = await worker.received('ovk/guardar_OVK.php');
  // The question about images is null because that form was never opened, which the server can
  // tell from a 'No'.
  const asked = { pregunta_equipo: 'Sí', pregunta_imagen: null, pregunta_entrena: 'Sí' };
  expect(sent).toMatchObject({
    datosOVK: [{ tipo_visita: 'Llamada', ...asked, persona_cuenta: 'N/A', firma_cliente: null }],
    equiposOVK: [{ equipo: 'DL-500', comoDato: 'NA', foto: null }],
    almacenOVK: [{ foto: image }],
    equiposCargados: [],
    tickets_emergentes: [{ id_ticket: null, visita_companero: 'No' }],
  });
});
