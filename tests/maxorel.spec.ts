/*
 * Drives a maintenance worker's phone application through browser tests, from sign-in to the data
 * the server receives. Two tables supply the variants: `cold`, `combi` and `hot` describe visits
 * to a single machine, `sites` visits to several. A loop under each table registers one test per
 * entry and calls the entry's steps at fixed points, so a step must leave the page where the loop
 * goes on. What was typed on the way is compared at the end with the entry's `sent`. Three further
 * tests cover rescheduling, renewing the lists of parts and keeping the notes of two machines
 * apart.
 */
import { expect, image, test, type worker } from './worker';

/**
 * Taken from the signature of `worker`, so the steps below follow its helpers without a second
 * declaration. The import is type-only; at run time the object comes from the `worker` fixture of
 * the tests.
 */
type Worker = ReturnType<typeof worker>;

/**
 * Types the answers one after another, in the order the object lists them. A label can occur once
 * per call, because it is a key. `type` is taken off the worker and called bare, so it must not
 * depend on `this`.
 */
const fill = async ({ type }: Worker, answers: Record<string, string>) => {
  for (const [label, answer] of Object.entries(answers)) await type(label, answer);
};

/** A day with a visit to a combi oven. */
const TODAY = new Date('2030-03-05T10:00:00-06:00');

/** Arrives at a visit of the programme; `chooses` is what its worker does on the way. */
async function arrivesAt(worker: Worker, customer: RegExp, chooses = async () => {}) {
  const { page } = worker;
  // The clock is set before signing in, so the application sees this day from its first page on.
  // 10:00 at -06:00 is 16:00 UTC.
  await page.clock.setFixedTime(TODAY);
  await worker.signIn('maxorel');
  // Local storage belongs to an origin, so this waits until signing in has opened a page of the
  // application. It precedes opening the programme.
  await page.evaluate(() => localStorage.setItem('programa', '1'));
  await worker.tap('Programa de visitas');
  await page.getByRole('button', { name: customer }).click();
  await worker.tap('Iniciar visita');
  // Runs between starting the visit and reporting the arrival. `hot` adds its machine here;
  // without an argument nothing happens.
  await chooses();
  await worker.tap('Ya llegué');
}

/**
 * One kind of visit to a single machine. The loop below calls `arrives`, `found`, `slip` and
 * `afterwards` in that order, with steps common to the three roads in between.
 */
interface Road {
  /**
   * Left out, it counts as 'Correctivo'. It also selects the endpoint whose data is read at the
   * end, `guardar_Correctivo.php` or `guardar_Preventivo.php`.
   */
  type?: string;
  /** How the visit begins, up to its sections. */
  arrives(worker: Worker): Promise<void>;
  /**
   * Starts with the section on the machine's condition open and its photo added. It must end in
   * that same section with its answers unsaved, because the loop reloads the page and then taps
   * 'Guardar'.
   */
  found(worker: Worker): Promise<void>;
  /**
   * Starts after the delivery section was saved. It must end where '¿Considerar viáticos?' can be
   * answered and saved, with the other required answers given.
   */
  slip(worker: Worker): Promise<void>;
  /**
   * Compared by `toMatchObject`: fields not listed here are ignored, but arrays must agree in
   * length. `papeleta: []` therefore demands that no part is sent.
   */
  sent: object;
  /** What is left to do once the server has the visit. */
  afterwards?(worker: Worker): Promise<void>;
}

/**
 * An unscheduled corrective visit that needs a slip at once. It takes the refusals of the part
 * forms one by one and ends with one requested part and one installed part.
 */
const cold: Road = {
  async arrives(worker) {
    await worker.signIn('maxorel');
    await worker.tap('Nueva Cédula');
    await worker.tap('Visita sin programar');
    await worker.type('Cliente:', 'espiga');
    await worker.page.getByRole('button', { name: /Espiga/ }).click();
    await worker.takePhoto('Fotografía de llegada:');
    await worker.tap('Ya llegué');
    await worker.tap('Refrigeración');
    await expect(worker.page.locator('.whose')).toContainText('Comedor La Espiga');
    await worker.tap('Datos generales');
    // Saved empty on purpose, to see the refusal before the fields are filled.
    await worker.tap('Guardar');
    await worker.reads('Debes llenar estos campos para poder guardar: Ciudad');
    // The branch is typed with a trailing space. `sent` expects 'Comedor La Espiga Angelópolis'
    // without one, so the space has to be dropped on the way.
    await fill(worker, { 'Ciudad:': 'Puebla', 'Sucursal:': 'Angelópolis ' });
    await worker.tap('Guardar');
    await worker.reads('Guardado correctamente');
    await worker.goBack();
  },
  async found(worker) {
    // This choice demands a description in '¿Cuáles?', so the first save is refused. It arrives as
    // `como_encontro: 3`, with 'Sin tapa' in `otras_condiciones`.
    await worker.choose('¿Cómo encontró el equipo?', 'En otras condiciones');
    await fill(worker, { 'Voltaje:': '127', 'Amperaje:': '4', 'W.C.:': '7', 'Tierra física:': 'Sí' });
    await worker.tap('Guardar');
    await worker.reads('Debes indicar en que condiciones se encontró el equipo.');
    // Leaves after the refused save and comes back. The voltage is not typed again, yet `sent`
    // expects '127', so the entries must survive leaving the section.
    await worker.goBack();
    await worker.tap('Cómo encontré el equipo');
    await worker.type('¿Cuáles?', 'Sin tapa');
  },
  // Begins with a pending slip, whose rules are looser, and then changes the answer to see the
  // stricter ones applied to the same part.
  async slip(worker) {
    const { page } = worker;
    // While the slip is pending, a part is accepted without a quantity and with a number the
    // catalogue lacks. After the change to 'Sí' below, saving the part requires a catalogue
    // number.
    await worker.pick('¿Se requiere papeleta?', 'Pendiente');
    await fill(worker, { 'Número de parte:': 'QX-9988', 'Descripción:': 'Compresor' });
    await worker.choose('Prioridad:', 'Funcionalidad');
    await worker.type('Motivo de la prioridad:', 'No enfría');
    await worker.takePhoto('Foto de la pieza:');
    await worker.tap('Agregar a la papeleta');
    await worker.reads('Datos guardados correctamente');
    await expect(page.locator('#table_papeleta')).toContainText('Compresor (QX-9988)');
    // It is needed after all: which part that is can still be said.
    await worker.pick('¿Se requiere papeleta?', 'Sí');
    await worker.tap('Editar');
    // Text that merely finds parts is not a number, so saving it is refused.
    await worker.type('Número de parte:', 'compresor');
    await worker.type('Cantidad:', '1');
    await worker.tap('Guardar');
    await worker.reads('no es un número de parte del catálogo');
    // Some know the number by heart. It brings its own description.
    await worker.type('Número de parte:', 'TM-0215');
    // Removes the final 5 and types it again. The field ends at TM-0215 as before, and the
    // description must show after such keystrokes too, not just after the whole value is set at
    // once.
    for (const key of ['End', 'Backspace', '5']) await page.getByLabel('Número de parte:').press(key);
    await expect(page.getByText('Termostato digital con sonda', { exact: true })).toBeVisible();
    // The part finally kept. `sent` expects the catalogue's 'Compresor 1/2 HP R-290', which
    // replaces the 'Compresor' typed by hand earlier.
    await worker.type('Número de parte:', 'CP-4410');
    await worker.tap('Guardar');
    await worker.reads('Datos guardados correctamente');
    await worker.pick('¿Se instalaron refacciones?', 'Sí');
    // The slip and the installed parts use the same labels on one page. `.last()` takes the field
    // that comes later in the document, which is the one for installed parts.
    await page.getByLabel('Número de parte:').last().fill('termostato');
    await page.getByLabel('Cantidad:').last().fill('2');
    await worker.takePhoto('Foto de la refacción:');
    await worker.tap('Agregar refacción');
    await worker.reads('«termostato» no es un número de parte del catálogo');
    // Choosing the suggestion replaces the search text with a real part. The photo is not taken
    // again after the refusal, and `foto_refa` still has to arrive.
    await page.getByRole('button', { name: /TM-0215/ }).click();
    // The slip loses its parts when it is saved without need of them, and not before.
    await worker.pick('¿Se requiere papeleta?', 'No');
    // Saves an installed part while the slip's answer stands at 'No'. That must not drop the
    // requested part: CP-4410 is still expected in `sent.papeleta`.
    await worker.tap('Agregar refacción');
    await worker.reads('Datos guardados correctamente');
    await worker.pick('¿Se requiere papeleta?', 'Sí');
    // The same part once more, in one go.
    await page.getByLabel('Número de parte:').last().fill('TM-0215');
    // One description belongs to the installed part already listed, the other to the number just
    // filled in.
    await expect(page.getByText('Termostato digital con sonda', { exact: true })).toHaveCount(2);
    // Emptied so that no second installed part is left begun; `sent.refacciones` holds a single
    // entry.
    await page.getByLabel('Número de parte:').last().fill('');
    // Chosen so that the total passes a whole day: 23:00 of travel, 00:00 of waiting and 02:30 of
    // work must add up to 25:30, not wrap round to 01:30.
    await worker.choose('Tiempo de viaje, horas', '23 h');
    await worker.choose('Tiempo de trabajo, horas', '02 h');
    await worker.choose('Tiempo de trabajo, minutos', '30 min');
    // Refused because a required slip needs remarks. They are added last, and the save that
    // succeeds is the one in the loop.
    await worker.tap('Guardar');
    await worker.reads("Por favor llena el campo de 'Observaciones'");
    await worker.type('Observaciones:', 'Urge');
  },
  sent: {
    datosCedulaGeneral: [{ tipo_cedula: 'Correctivo', nombre_cliente: 'Comedor La Espiga Angelópolis' }],
    visita_maxorel: [
      {
        no_orden: 'OS-5100',
        foto_llegada: image,
        type_equipo: 'Frio',
        falla_reportada: 'No baja de 9 °C y el compresor no para',
        como_encontro: 3,
        otras_condiciones: 'Sin tapa',
        voltaje: '127',
        papeleta: 'Sí',
        estatus_ced: 1,
        H_viaje: '23:00',
        H_espera: '00:00',
        H_trabajo: '02:30',
        H_totales: '25:30',
      },
    ],
    papeleta: [
      {
        numero_parte: 'CP-4410',
        descripcion: 'Compresor 1/2 HP R-290',
        cantidad: '1',
        prioridad: 2,
        foto_papeleta: image,
        id_equipo: 0,
      },
    ],
    refacciones: [{ numero_parte: 'TM-0215', parte: '2', foto_refa: image }],
    fotos_diagnostico: [{ tipo: 'Correctivo', foto: image }],
  },
  // Opens the finished visit from the history. The report sits in the `srcdoc` of a frame, so its
  // text is checked as an attribute, and it must carry the same order number as `sent`.
  async afterwards(worker) {
    const { page } = worker;
    await worker.tap('Historial de visitas');
    await page.getByRole('button', { name: /^Comedor La Espiga/ }).click();
    await expect(page.getByTitle('Reporte')).toHaveAttribute('srcdoc', /Orden OS-5100/);
    await worker.tap('Enviar PDF');
    await worker.type('Ingresa el correo electrónico', 'chef@ejemplo.mx');
    await worker.tap('OK');
    await worker.tap('Aceptar');
    await worker.reads('Se ha enviado el reporte correctamente.');
  },
};

/**
 * A scheduled corrective visit whose slip stays pending. The visit goes to the server without
 * parts, and `afterwards` completes and sends the slip by itself.
 */
const combi: Road = {
  async arrives(worker) {
    const { page } = worker;
    await arrivesAt(worker, /^Banquetes/);
    await page.getByRole('button', { name: 'Revisión de Ciclos de Lavado' }).click();
    await worker.tap('Historial de lavados');
    // An id that begins with a digit cannot be written as a plain `#` selector, hence the
    // attribute form.
    await expect(page.locator('[id="5-input"]')).toHaveText('24');
    // Two steps back: out of the history of washes, then out of the section that holds it.
    await worker.goBack();
    await worker.goBack();
  },
  async found(worker) {
    await worker.choose('¿Cómo encontró el equipo?', 'Sin funcionar');
    await worker.type('Software instalado:', 'LM1-08');
    // The ticked box is expected as `usbInfo: 1`, while the one left alone arrives as `usbHa: 0`,
    // not as a missing field.
    await worker.page.getByLabel('Información de servicio').check();
  },
  // Adds a part with a photo and a priority but no number, description or quantity, which a
  // pending slip accepts. These gaps are what later holds up sending the slip.
  async slip(worker) {
    await worker.pick('¿Se requiere papeleta?', 'Pendiente');
    await worker.choose('Prioridad:', 'Seguridad');
    await worker.type('Motivo de la prioridad:', 'Fuga de vapor');
    await worker.takePhoto('Foto de la pieza:');
    await worker.tap('Agregar a la papeleta');
    await worker.reads('Datos guardados correctamente');
    await worker.goBack();
    // Closing too early must lead back to the open questions, so that they can be answered right
    // there.
    await worker.tap('Cerrar visita');
    await worker.reads("una opción de 'Refacciones Instaladas'");
    const open = ['¿Se instalaron refacciones?', '¿Considerar viáticos?'];
    // With an array, `toContainText` looks for elements containing these texts in this order;
    // further marked fields would not make it fail. The second question is left for the loop to
    // answer.
    await expect(worker.page.locator('[data-missing]')).toContainText(open);
    await worker.pick('¿Se instalaron refacciones?', 'No');
    await worker.choose('Tiempo de trabajo, horas', '01 h');
  },
  sent: {
    datosCedulaGeneral: [{ tipo_cedula: 'Correctivo', nombre_cliente: 'Banquetes Altamira Santa Fe' }],
    visita_maxorel: [{ id_visita_calendario: '352', type_equipo: 'Rational', papeleta: 'Pendiente', estatus_ced: 3 }],
    diagnostico_maxorel: [{ diagnostico: 2, sw: 'LM1-08', usbInfo: 1, usbHa: 0 }],
    papeleta: [],
    refacciones: [],
  },
  // Takes the pending slip through refusals, an unfinished edit, a failed attempt and a slow
  // answer, until the server has it and the counter is back at 0.
  async afterwards(worker) {
    const { page } = worker;
    // Opens the pending slip from the menu and checks that the counter shows 1. Its second call,
    // after the failed attempt, thereby proves that the slip was kept.
    const continues = async () => {
      await worker.tap('Menú');
      await expect(page.locator('#contpapeleta')).toHaveText('1');
      await page.getByRole('button', { name: 'Papeletas pendientes' }).click();
      await page.getByRole('button', { name: /^OS-/ }).click();
    };
    await continues();
    // The slip must still open after a reload, from what the phone has stored.
    await page.reload();
    // Refused because the part added during the visit still lacks its number and quantity.
    await worker.tap('Enviar papeleta');
    await worker.reads('Existen campos vacios en los registros');
    await worker.tap('Editar');
    await worker.type('Número de parte:', 'electro');
    // The suggestion completes the search text; the number expected at the end is 'Electroválvula
    // de agua doble', not 'electro'.
    await page.getByRole('button', { name: /Electroválvula/ }).click();
    await worker.type('Cantidad:', '2');
    await worker.tap('Guardar');
    await worker.reads('Datos guardados correctamente');
    await worker.type('Número de parte:', 'bomba');
    await worker.choose('Prioridad:', 'Programa');
    await fill(worker, { 'Motivo de la prioridad:': 'Ruidosa', 'Cantidad:': '1' });
    await worker.tap('Agregar a la papeleta');
    await worker.reads('no es un número de parte del catálogo');
    // This number belongs to several parts, so it does not settle which one is meant. The part has
    // to be picked by its description before it can be added.
    await worker.type('Número de parte:', 'BL-6008');
    await worker.tap('Agregar a la papeleta');
    await worker.reads('Hay varias partes «BL-6008»');
    await page.getByRole('button', { name: /Bomba de lavado/ }).click();
    await worker.tap('Agregar a la papeleta');
    await worker.reads('Datos guardados correctamente');
    await worker.type('Observaciones:', 'Entregar en cocina');
    await worker.tap('Editar');
    await worker.type('Cantidad:', '3');
    // Leaves with the new quantity unsaved. The 3 is not typed again, so the later '3' in the
    // received slip proves that the begun edit was kept.
    await worker.goBack();
    await worker.tap('Enviar papeleta');
    // An unsaved edit makes sending ask first. Cancelling leaves the slip pending, so the edit can
    // be saved and the sending tried again.
    await worker.tap('Cancelar');
    await worker.tap('Editar');
    await worker.tap('Guardar');
    await worker.reads('Datos guardados correctamente');
    // Without a status the route answers 200, so the application has to recognise the failure by
    // the body. `times: 1` removes the route after one request, and the next attempt reaches the
    // usual server.
    await page.route('**/guardar_papeleta.php', (route) => route.fulfill({ body: 'ERROR' }), { times: 1 });
    await worker.tap('Enviar papeleta');
    await worker.reads('Ha ocurrido un error inesperado');
    await continues();
    // One day is 24 × 60 × 60 × 1000 = 86,400,000 ms. The slip must then be listed under
    // 06-03-2030, the day it is sent, and not under the day of the visit.
    await page.clock.setFixedTime(TODAY.getTime() + 24 * 60 * 60 * 1000);
    // Set up before the tap, since the request leaves with it. The function returned is called
    // further down, once the empty list of pending slips has been checked.
    const answer = await worker.answersLate('guardar_papeleta.php');
    await worker.tap('Enviar papeleta');
    // Nobody waits for the answer, is reminded of the slip or can send it twice; whatever was begun meanwhile goes on.
    await worker.tap('Menú');
    await page.getByRole('button', { name: 'Papeletas pendientes' }).click();
    await expect(page.locator('#pendientes_correctivo')).toBeEmpty();
    answer();
    await worker.reads('Ya se envio tu papeleta');
    await expect(page.locator('#enviadas')).toContainText('06-03-2030');
    // `toEqual` admits exactly one received slip with exactly these two outer fields, while
    // `objectContaining` leaves the parts open to further ones. 'Seguridad' arrives as priority 1,
    // and the pump, added without a photo, carries `null`.
    expect(await worker.received('guardar_papeleta.php')).toEqual([
      {
        papeleta: [
          expect.objectContaining({
            numero_parte: 'Electroválvula de agua doble',
            cantidad: '2',
            prioridad: 1,
            foto_papeleta: image,
          }),
          expect.objectContaining({
            numero_parte: 'BL-6008',
            descripcion: 'Bomba de lavado',
            cantidad: '3',
            foto_papeleta: null,
            type_equipo: 'Rational',
            id_servidor: expect.stringMatching(/^\d+$/),
            observaciones_papeleta: 'Entregar en cocina',
          }),
        ],
        db_development: '',
      },
    ]);
    await worker.goBack();
    await worker.tap('Menú');
    await expect(page.locator('#contpapeleta')).toHaveText('0');
  },
};

/** What is maintained, not repaired, by a worker whose phone has no list of parts. */
const hot: Road = {
  type: 'Preventivo',
  async arrives(worker) {
    // Registered before `arrivesAt` signs in, so that a request for the list is met with an empty
    // one from the beginning.
    await worker.page.route('**/getPartesServ.json', (route) => route.fulfill({ json: [] }));
    await arrivesAt(worker, /^Cafetería/, async () => {
      await worker.tap('Elegir el equipo');
      await worker.page.getByRole('button', { name: /^Freidora/ }).click();
      await worker.tap('Agregar');
      await worker.reads('Equipo agregado');
    });
    // The wrong machine, as long as no question holds an answer.
    await worker.tap('Refrigeración');
    await worker.page
      .getByRole('button', { name: /0 de 8 preguntas/ })
      .first()
      .click();
    // A locator is evaluated anew at each use, so this one still works after leaving the question
    // and coming back.
    const grade = worker.page.locator('select', { hasText: 'Dañado' }).first();
    await grade.selectOption('Dañado');
    await worker.type('Observaciones:', 'Es otro equipo');
    await worker.goBack();
    await worker.tap('Aceptar');
    // Takes the grade back. With no question answered, the form may still be exchanged, which is
    // what the steps below do.
    await grade.selectOption('Selecciona…');
    await worker.goBack();
    await worker.tap('Datos generales');
    await expect(worker.page.getByLabel('Dirección:')).toHaveValue('Av. México 57 Del Carmen');
    await worker.type('Ciudad:', 'CDMX');
    await worker.goBack();
    await worker.tap('Elegir otro equipo o formulario');
    // The exchange warns of what is lost. After 'Cocción' the visit must arrive with `type_equipo:
    // 'Caliente'`, without a trace of the first choice.
    await worker.reads('se pierde');
    await worker.tap('Cocción');
  },
  async found(worker) {
    await worker.choose('¿Cómo encontró el equipo?', 'En funcionamiento');
    await fill(worker, { 'Voltaje:': '127', 'Amperaje:': '4', 'W.C.:': '7', 'Tierra física:': 'Sí' });
  },
  async slip(worker) {
    // A part that was begun before the answer changed holds up nothing.
    await worker.pick('¿Se requiere papeleta?', 'Sí');
    await worker.takePhoto('Foto de la pieza:');
    await worker.pick('¿Se requiere papeleta?', 'No');
    await worker.pick('¿Se instalaron refacciones?', 'Sí');
    // With an empty list there is no catalogue to check against, so a number and a description
    // typed by hand are accepted and sent as they are.
    await fill(worker, { 'Número de parte:': 'TP-3307', 'Descripción:': 'Termopar', 'Cantidad:': '1' });
    await worker.takePhoto('Foto de la refacción:');
    await worker.tap('Agregar refacción');
    await worker.reads('Datos guardados correctamente');
    await worker.choose('Tiempo de trabajo, horas', '01 h');
  },
  sent: {
    datosCedulaGeneral: [{ tipo_cedula: 'Preventivo', nombre_cliente: 'Cafetería Dos Patios Coyoacán' }],
    visita_maxorel: [
      {
        tipo_servicio: 'PMP/GLM 1 equipo',
        type_equipo: 'Caliente',
        equipo: 'Freidora de gas',
        orden_prospecto: 'OP-351',
        papeleta: 'No',
      },
    ],
    refacciones: [{ numero_parte: 'TP-3307', descripcion: 'Termopar' }],
    fotos_diagnostico: [{ tipo: 'mantenimiento_previo', foto: image }],
  },
};

// The key becomes part of the test's title. The tests differ in the road's own steps; the
// refusals, the survey, the signatures and the second comparison are common to them.
for (const [name, road] of Object.entries({ cold, combi, hot })) {
  const { type = 'Correctivo', arrives, found, slip, sent, afterwards } = road;
  test(`a visit to a ${name} machine, from arrival to the server`, async ({ worker }) => {
    // Triples the time limit, since the whole visit runs as a single test.
    test.slow();
    await arrives(worker);
    // Tried right after the arrival: the refusal names the first incomplete section and opens it,
    // which is where `found` then starts.
    await worker.tap('Cerrar visita');
    await worker.reads("en el módulo 'Cómo encontro el equipo'");
    await expect(worker.page.locator('[data-missing]').first()).toContainText('Fotos del equipo:');
    await worker.addPhoto('Fotos del equipo:');
    await found(worker);
    // The phone threw the application away: the next section is still known.
    await worker.page.reload();
    // Nothing is typed again after the reload. The save can succeed only if the answers given in
    // `found` were kept.
    await worker.tap('Guardar');
    await worker.reads('Datos Guardados correctamente');

    const grade = worker.page.locator('select', { hasText: 'Dañado' }).first();
    await grade.selectOption('Dañado');
    // The fault is noted but its photo is missing, so leaving asks for confirmation and the
    // question is marked as unsaved.
    await worker.type('Observaciones:', 'Fuga en la conexión, se cambia');
    await worker.goBack();
    await worker.tap('Aceptar');
    // A slip of the finger: what was begun waits for the fault.
    const unsaved = worker.page.getByRole('button').filter({ hasText: 'Sin guardar' });
    await expect(unsaved).toBeVisible();
    await grade.selectOption('Bien');
    await expect(unsaved).toBeHidden();
    // The fault returns with the remarks noted before; they are not typed again, and `fotos_check`
    // expects them. 'Dañado' arrives as `valor: '3'`.
    await grade.selectOption('Dañado');
    await worker.takePhoto('Foto:');
    await worker.tap('Guardar');
    await worker.reads('Datos guardados correctamente');
    await worker.goBack();
    await worker.tap('Continuar');
    // A preventive visit requires the whole list of questions to be answered, and neither
    // 'Continuar' nor 'Siguiente sección' gets past the gaps. The other roads go on with one
    // question answered.
    if (type === 'Preventivo') {
      await worker.reads('Debes llenar todos los campos');
      await expect(worker.page.locator('[data-missing]').first()).toBeVisible();
      await worker.tap('Siguiente sección');
      await worker.reads('Debes llenar todos los campos');
    }
    await worker.goBack();

    await worker.tap('Entrega de servicio');
    await worker.type('¿Qué trabajo se realizó?', 'Cambio de pieza, limpieza y prueba');
    await worker.type('Comentarios generales:', 'Queda en observación');
    await worker.pick('¿El diagnóstico fue correcto?', 'Sí');
    await worker.choose('¿Cómo se entregó el equipo?', 'En funcionamiento');
    await worker.pick('¿Se resolvió en la primera visita?', 'No');
    // Leaves the section unsaved, so that closing the visit has to name it and open it for saving.
    await worker.goBack();
    await worker.tap('Cerrar visita');
    await worker.reads('Hay datos sin guardar en: Entrega de servicio.');
    await worker.tap('Guardar');
    await worker.reads('Guardado correctamente');

    await slip(worker);
    await worker.pick('¿Considerar viáticos?', 'No');
    await worker.tap('Guardar');
    await worker.reads('Guardado correctamente');
    await worker.addPhoto('Fotos después del servicio:');
    await worker.tap('Continuar');
    await worker.tap('Cerrar visita');

    await worker.page.getByRole('tab', { name: 'Cierre' }).click();
    await worker.tap('Contestar la encuesta');
    // Five questions, each answered with 9. The exact match keeps a longer text that contains a 9
    // from being hit.
    for (const asked of ['recomiende', 'Rapidez', 'Capacidad', 'Atención', 'Satisfacción']) {
      await worker.page.getByRole('group', { name: asked }).getByText('9', { exact: true }).click();
    }
    await worker.tap('Guardar');
    await worker.reads('Encuesta guardada');
    await expect(worker.page.getByText('Encuesta realizada')).toBeVisible();
    await fill(worker, { 'Nombre de quién recibió el servicio:': 'Eva Luna', 'Puesto:': 'Chef' });
    // The customer's signature. The one further down is the technician's, and without it
    // 'Terminar' is refused.
    await worker.sign();
    await worker.tap('Terminar servicio');
    await worker.reads('Guardado correctamente');
    await worker.takePhoto('Fotografía de salida:');
    await worker.tap('Terminar');
    await worker.reads('La firma es obligatoria');
    await worker.sign();
    await worker.tap('Terminar');
    await worker.reads('Enviado!');

    const received = await worker.received(`guardar_${type}.php`);
    // The array of one also proves that the visit arrived exactly once. This comparison covers
    // what is particular to the road, the next one what the three have in common.
    expect(received).toMatchObject([sent]);
    expect(received).toMatchObject([
      {
        visita_maxorel: [
          {
            trabajo_realizado: 'Cambio de pieza, limpieza y prueba',
            como_entrego: 1,
            nombre_comercial: 0,
            puesto: 'Chef',
            firma_cliente: image,
            firma_tecnico: image,
            foto_salida: image,
          },
        ],
        checklist_maxorel: [{ pregunta: '1', tipo: 'select', valor: '3', id_equipo: 0 }],
        fotos_check: [{ pregunta: '1', observaciones: 'Fuga en la conexión, se cambia', foto: image }],
        fotos_posteriores: [{ foto: image }],
        encuesta_serv: [{ recomienda: 9, satisfaccion: 9 }],
      },
    ]);
    // `hot` has nothing left to do, so the call is optional.
    await afterwards?.(worker);
  });
}

/**
 * One form for a visit with several machines. The key in `sites` is both the button that opens the
 * form and the `tipo_servicio` expected by the server.
 */
interface Site {
  /**
   * The text of the option that adds the machine, and the name it gets unless `add` is given
   * another.
   */
  machine: string;
  /** How its worker names a machine, where they are asked to. */
  names?(worker: Worker, name: string): Promise<void>;
  /** What follows when the same kind of machine is added again. */
  again(worker: Worker, add: (name?: string) => Promise<void>): Promise<void>;
  /** What its worker notes of the machine, from its data to its slip, until they are back at the list. */
  notes(worker: Worker): Promise<void>;
  /**
   * Compared like `sent` of a road. `datos_eq` must have as many entries as there are machines
   * left at the end, one in both forms.
   */
  sent: object;
}

const sites: Record<string, Site> = {
  'Preventivo QVX': {
    machine: 'Molino de café',
    // This form takes a kind of machine once. The second attempt is refused and the list stays at
    // one.
    async again(worker, add) {
      await add();
      await worker.reads('Ya tienes un registro con ese checklist');
    },
    async notes(worker) {
      // The breaker capacity is left out on purpose: the first save must name it.
      const data = ['Marca:', 'Modelo:', 'Número de serie:', 'Número ID:', 'Volts:', 'Amperaje:', 'Tierra física:'];
      for (const label of data) await worker.type(label, 'M-1');
      await worker.tap('Guardar');
      await worker.reads('Ingresa la capacidad breaker');
      await worker.type('Capacidad del breaker:', '15 A');
      await worker.tap('Guardar');
      await worker.reads('Se guardaron los datos correctamente');
      await worker.page.locator('.graded', { hasText: '10. Motor' }).getByRole('button').click();
      await worker.tap('Continuar');
      await worker.reads('Faltan campos por contestar');
      await worker.addPhoto('Fotos del equipo:');
      await worker.choose('¿Cómo se encontró el equipo?', 'En funcionamiento');
      await worker.type('Comentarios generales del equipo:', 'Muelas gastadas');
      await worker.tap('Guardar');
      await worker.reads('Se guardaron los datos correctamente');
      // While pending, the part needs no quantity. After the change to 'Sí' the save is refused
      // and the gap is scrolled into view; back at 'Pendiente' it succeeds, and that answer
      // arrives as `papeleta: '3'`.
      await worker.pick('¿Requiere refacción?', 'Pendiente');
      // Whoever doesn't know the part says what it is, wherever they type it.
      await worker.type('Número de parte:', 'Muela de acero');
      await worker.choose('Prioridad:', 'Seguridad');
      await worker.type('Motivo de la prioridad:', 'Hace ruido');
      await worker.takePhoto('Foto de la pieza:');
      await worker.pick('¿Considerar viáticos?', 'No');
      await worker.tap('Agregar a la papeleta');
      await worker.reads('Datos guardados correctamente');
      await expect(worker.page.locator('#table_papeleta')).toContainText('Descripción Muela de acero');
      await worker.pick('¿Requiere refacción?', 'Sí');
      await worker.tap('Guardar');
      await worker.reads('Existen campos vacios en los registros');
      await expect(worker.page.getByText('Sin cantidad')).toBeInViewport();
      await worker.pick('¿Requiere refacción?', 'Pendiente');
      await worker.tap('Guardar');
      await worker.reads('Se guardaron los datos correctamente');
      await worker.goBack();
    },
    sent: {
      visita_maxorel: [{ type_equipo: 'Preventivo QVX', papeleta: 'Pendiente', estatus_ced: 3 }],
      papeleta: [],
      datos_eq: [
        {
          fase: 27,
          nombre: 'Molino de café',
          breaker: '15 A',
          estatus: 1,
          otras_condiciones: 'N/A',
          papeleta: '3',
          viaticos: '2',
        },
      ],
      checklist_maxorel: [{ fase: '27', pregunta: '10', valor: '1' }],
      fotos_check: [{ fase: '27', observaciones: '?Molino de cafe', foto: image }],
    },
  },
  'Comedor industrial': {
    machine: 'Horno combinado',
    async names(worker, name) {
      await worker.type('Ingrese nombre del equipo', name);
      await worker.tap('OK');
    },
    // Here a second machine of the same kind is allowed under its own name. It stays in the list
    // until `notes` has compared it with the first and deleted it.
    async again(worker, add) {
      await add('Horno del fondo');
      await expect(worker.page.getByRole('heading', { name: 'Horno del fondo' })).toBeVisible();
      await worker.goBack();
    },
    async notes(worker) {
      // The ground connection is missing from these labels, so that the first save is refused for
      // it.
      const data = ['Marca:', 'Modelo:', 'Serie:', 'ML:', 'Voltaje:', 'Amperaje:', 'WC:'];
      for (const label of data) await worker.type(label, 'H-1');
      await worker.tap('Guardar');
      await worker.reads('Ingresa el campo Tierra Física');
      await worker.type('Tierra Física:', 'Sí');
      await worker.tap('Guardar');
      await worker.reads('Datos actualizados');
      // Belongs to the machine, not to the visit: `sent` expects `filtro: 0` in `datos_eq` and
      // `null` in `visita_maxorel`.
      await worker.pick('¿Tiene filtro de agua?', 'No');
      await worker.goBack();
      await worker.tap('Entrega de trabajo');
      await worker.choose('¿Cómo se entregó el equipo?', 'Sin funcionar');
      // This comment has 24 characters and is refused; with 'nueva' added it has 30 and passes.
      await worker.type('Comentarios generales:', 'Falta la bomba de lavado');
      await worker.pick('¿Se resolvió en la primera visita?', 'No');
      await worker.tap('Guardar');
      await worker.reads('Los comentarios generales debe ser mayor a 25 caracteres');
      await worker.type('Comentarios generales:', 'Falta la bomba de lavado nueva');
      // Reloads with the longer comment unsaved. The save that follows works on what the phone
      // kept.
      await worker.page.reload();
      await worker.tap('Guardar');
      await worker.reads('Datos actualizados');
      await worker.pick('¿Requiere refacción?', 'Sí');
      await fill(worker, { 'Descripción:': 'Sello', 'Número de parte:': 'X-77', 'Cantidad:': '1' });
      await worker.choose('Prioridad:', 'Seguridad');
      await worker.type('Motivo de la prioridad:', 'Gotea');
      await worker.takePhoto('Foto de la pieza:');
      await worker.tap('Agregar a la papeleta');
      await worker.reads('Papeleta guardada');
      await worker.tap('Editar');
      await worker.type('Descripción:', 'Sello hecho a la medida');
      await worker.tap('Guardar');
      await worker.reads('Datos guardados correctamente');
      await worker.type('Observaciones de la papeleta:', 'Urge');
      await worker.pick('¿Considerar viáticos?', 'Sí');
      await worker.tap('Guardar');
      await worker.reads('Ingresa las horas de trabajo');
      // Minutes alone are enough to satisfy the demand for working hours, and the total becomes
      // '00:45'.
      await worker.choose('Tiempo de trabajo, minutos', '45 min');
      await worker.tap('Guardar');
      await worker.reads('Datos guardados correctamente');
      await worker.goBack();
      // The machine beside it has none of that, and takes none of it along.
      await worker.page.getByRole('button', { name: /^Horno del fondo/ }).click();
      await worker.tap('Datos del equipo');
      await expect(worker.page.getByLabel('Marca:')).toHaveValue('');
      await worker.goBack();
      await worker.tap('Papeleta');
      await worker.pick('¿Requiere refacción?', 'Sí');
      await expect(worker.page.getByText('Piezas por cotizar')).toBeVisible();
      await expect(worker.page.locator('#table_papeleta li')).toHaveCount(0);
      await worker.goBack();
      await worker.goBack();
      // Deleted so that one machine remains, as the loop's count and the single entry in
      // `sent.datos_eq` require.
      await worker.tap('Eliminar Horno del fondo');
      await worker.tap('Continuar');
      await worker.reads('El registro se elimino satisfactoriamente');
    },
    sent: {
      visita_maxorel: [{ type_equipo: 'Comedor industrial', papeleta: 'Sí', estatus_ced: 1, filtro: null }],
      papeleta: [{ numero_parte: 'X-77', descripcion: 'Sello hecho a la medida' }],
      datos_eq: [
        {
          fase: 3,
          ml: 'H-1',
          filtro: 0,
          como_entrego: 2,
          solucion_visita: '0',
          viaticos: 'Sí',
          horas_totales: '00:45',
        },
      ],
    },
  },
};

// Registers one test per form. It handles the visit as a whole, while `again` and `notes` handle
// its machines.
for (const [site, { machine, names, again, notes, sent }] of Object.entries(sites)) {
  test(`a preventive visit to several machines: ${site}`, async ({ page, worker }) => {
    test.slow();
    await arrivesAt(worker, /^Cafetería/);
    await worker.tap(site);
    await worker.tap('Cerrar visita');
    await worker.reads('Selecciona el funcionamiento de los equipos PMP');
    await expect(page.locator('[data-missing]')).toContainText(['Fotos antes', '¿Cómo funcionaban los equipos']);
    await worker.addPhoto('Fotos antes del mantenimiento:');
    await worker.pick('¿Cómo funcionaban los equipos al llegar?', 'Con fallas');
    await worker.tap('Guardar');
    await worker.reads('Se guardaron los datos correctamente');
    await worker.goBack();
    // Once answers are saved, the form can no longer be exchanged. `hot` shows the opposite case,
    // where the button is offered while nothing is answered.
    await expect(page.getByRole('button', { name: 'Elegir otro equipo o formulario' })).toBeHidden();
    await worker.tap('Reporte general');
    // Left unsaved until the end. It must outlast the work on the machines and the restart from
    // the menu, and arrive as `trabajo_realizado`.
    await worker.type('¿Qué trabajo se realizó?', 'Limpieza y ajuste');
    await worker.goBack();
    await worker.tap('Equipos');

    // Adds a machine from the list. The name matters just where the site has `names`; otherwise it
    // is ignored.
    const add = async (name = machine) => {
      await worker.choose('Tipo de equipo:', machine);
      await worker.tap('Agregar equipo');
      await names?.(worker, name);
    };
    await add();
    await expect(page.getByRole('heading', { name: machine })).toBeVisible();
    await worker.goBack();
    await expect(page.locator('#equipos li')).toHaveCount(1);
    await again(worker, add);
    // Anchored at the start, because a delete button such as 'Eliminar Horno del fondo' contains a
    // machine's name as well.
    await page.getByRole('button', { name: new RegExp(`^${machine}`) }).click();
    await worker.tap('Datos del equipo');
    await notes(worker);
    await expect(page.locator('#equipos li')).toHaveCount(1);
    await worker.goBack();
    await expect(page.getByText('Sin guardar')).toBeVisible();

    // The phone was put away; the worker goes on with the same visit.
    await page.goto('menu.html');
    await worker.tap('Menú');
    await worker.tap('Continuar cédula 1');
    await page.getByRole('button', { name: /^OS-/ }).click();
    await worker.tap('Reporte general');
    await worker.addPhoto('Fotos después del mantenimiento:');
    await worker.tap('Guardar');
    await worker.reads('Ingresa el total de las horas');
    // One hour of travel gives the visit '01:00'. The 45 minutes noted at a machine of 'Comedor
    // industrial' stay in its own total and are not added here.
    await worker.choose('Tiempo de viaje, horas', '01 h');
    await worker.tap('Guardar');
    await page.getByRole('tab', { name: 'Cierre' }).click();
    await worker.type('Nombre de quién recibió el servicio:', 'Eva Luna');
    await worker.sign();
    await worker.tap('Terminar servicio');
    await worker.reads('Guardado correctamente');
    await worker.leave({ signing: true });

    const received = await worker.received('guardar_Preventivo.php');
    expect(received).toMatchObject([sent]);
    expect(received).toMatchObject([
      {
        visita_maxorel: [{ tipo_servicio: site, trabajo_realizado: 'Limpieza y ajuste', H_totales: '01:00' }],
        diagnostico_maxorelQVX: [{ pregunta: 2, comentario: 'N/A' }],
        fotos_diagnostico: [{ tipo: 'mantenimiento_previo' }, { tipo: 'mantenimiento_posterior', foto: image }],
      },
    ]);
  });
}

// Starts like `cold`, which leaves a visit with its branch saved as 'Angelópolis'. That name is
// what the rescheduling asks for.
test('a visit that cannot be made ends with its hours and a comment', async ({ page, worker }) => {
  await cold.arrives(worker);
  // No section leads there any more: the worker is asked before, and not at the door.
  await worker.tap('Entrega de servicio');
  // Left unsaved on purpose, so that the rescheduling has something to warn about. The comment
  // that arrives in the end is 'Cocina cerrada', not this one.
  await worker.type('Comentarios generales:', 'Sin acceso');
  await worker.goBack();
  await worker.tap('Datos generales');
  // An empty answer and one in lower case are both refused: the branch must match including its
  // capital. The warning about unsaved data returns on each attempt.
  for (const branch of ['', 'angelópolis', 'Angelópolis']) {
    await worker.tap('Reprogramar visita');
    await worker.tap('Aceptar');
    await worker.reads('Hay datos sin guardar en: Entrega de servicio');
    await page.getByLabel(/Ingresa la Sucursal/).fill(branch);
    await worker.tap('OK');
    await worker.reads(branch === 'Angelópolis' ? 'Visita reprogramada' : 'La Sucursal del Cliente no coincide.');
  }
  // Rescheduling closes the ordinary way through the visit; what remains is a section with a
  // required comment.
  await expect(page.getByRole('button', { name: 'Siguiente sección' })).toBeHidden();
  await worker.goBack();
  await expect(page.getByRole('button', { name: 'Cerrar visita' })).toBeHidden();
  await worker.tap('Visita reprogramada');
  await worker.tap('Guardar');
  await worker.reads('Favor de ingresar un comentario general.');
  await worker.type('Comentario general:', 'Cocina cerrada');
  await worker.tap('Guardar');
  await worker.tap('Aceptar');
  await worker.reads('Guardado correctamente');
  await worker.leave({ signing: true });
  expect(await worker.received('guardar_Correctivo.php')).toMatchObject([
    { visita_maxorel: [{ estatus_ced: 4, comentarios_entrega: 'Cocina cerrada', H_totales: '00:00' }] },
  ]);
});

test.describe('when the server is out of order', () => {
  // Applies to this group alone. The test below provokes a response with status 500 on purpose.
  test.use({ complaints: ['status of 500'] });

  test('the worker learns whether the lists of parts were renewed', async ({ page, worker }) => {
    await worker.signIn('maxorel');
    for (const said of ['Error al conectar con la Base de Datos', 'Productos Actualizados']) {
      const times = said.startsWith('Error') ? 1 : 0;
      // Only the first round installs the route, and it serves one request. The second round
      // repeats the same taps against the usual server and must succeed.
      if (times) await page.route('**/getPartesServ_desc.php', (route) => route.fulfill({ status: 500 }), { times });
      await worker.tap('Menú');
      await worker.tap('Actualizar Productos');
      await worker.reads(said);
    }
    // A phone that tries the test data has lists of its own.
    await page.evaluate(() => localStorage.setItem('db_dev_serv', 'true'));
    // The waiting starts before the tap, so a quick response cannot be missed; it is awaited once
    // the message has appeared.
    const renewed = page.waitForResponse('**/getPartesServ_desc_dev.php');
    await worker.tap('Menú');
    await worker.tap('Actualizar Productos');
    await worker.reads('Productos Actualizados Entorno Desarrollo');
    expect((await renewed).ok()).toBe(true);
  });
});

// Notes the same fault on two machines of the same kind. The second round is the one that proves
// the separation, since by then the first machine holds a grade, remarks and an unsaved line.
test('what is noted of one machine is not there at the next', async ({ page, worker }) => {
  await arrivesAt(worker, /^Cafetería/);
  await worker.tap('Comedor industrial');
  await worker.tap('Equipos');
  const grade = page.locator('select', { hasText: 'Dañado' }).first();
  const evidence = page.locator('.lines li');
  for (const name of ['Horno uno', 'Horno dos']) {
    await worker.choose('Tipo de equipo:', 'Horno combinado');
    await worker.tap('Agregar equipo');
    await worker.type('Ingrese nombre del equipo', name);
    await worker.tap('OK');
    await page.getByRole('button', { name: /^Revisión de Suministros/ }).click();
    await expect(grade).toHaveValue('');
    await grade.selectOption('Dañado');
    await expect(page.getByLabel('Observaciones:')).toHaveValue('');
    await worker.type('Observaciones:', `Fuga en la conexión de ${name}`);
    await worker.takePhoto('Foto:');
    await worker.tap('Guardar');
    await worker.reads('Datos guardados correctamente');
    // Begun after the save and left lying. It must neither show up among the saved evidence nor
    // fill the remarks of the second machine.
    await worker.type('Observaciones:', 'Sin guardar todavía');
    await worker.goBack();
    // `toHaveText` with an array demands exactly as many lines as patterns: one line, bearing this
    // machine's name and not the other's.
    await expect(evidence).toHaveText([new RegExp(name)]);
    // Two steps back to the list of machines, where the next round adds its own.
    await worker.goBack();
    await worker.goBack();
  }
});
