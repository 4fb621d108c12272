/*
 * Fills the forms that are no repair, from arrival at the customer to what the server received.
 * Most tests go through arrives and diagnoses, then work in the form, and end with closes or with
 * leaving directly. The preventive visits to several machines run from a table, whose entries
 * supply what differs: the machine, the hours, the steps in between and the data expected. The
 * received list is compared whole, so a visit sent twice would fail.
 */
import { all, expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

/** A worker arrives at a hotel to fill one of the forms that are no repair. */
async function arrives(worker: Worker, form: string) {
  await worker.signIn('maxorel');
  await worker.tap('Nueva Cédula');
  await worker.tap('Visita sin programar');
  // Part of the name in small letters is enough to bring up the customer, whose button is then
  // tapped. The data of the visit come with that choice, unlike those of a customer who is in no
  // list.
  await worker.type('Cliente:', 'miravalle');
  await worker.page.getByRole('button', { name: /Miravalle/ }).click();
  await worker.tap('Ya llegué');
  await worker.tap('Otros formularios');
  await worker.tap(form);
}

async function diagnoses({ page, ...worker }: Worker) {
  await page.getByRole('button', { name: 'Diagnóstico', exact: true }).click();
  // A photo alone does not complete the diagnosis. The first saving must be refused until the
  // question is answered, and the photo has to survive that refusal, as the sent visit shows.
  await worker.addPhoto('Fotos del diagnóstico:');
  await worker.tap('Guardar');
  await worker.reads('Para avanzar necesitas contestar la pregunta');
  await worker.pick('¿El equipo funciona?', 'No');
  await worker.type('Comentario:', 'Apagado desde ayer');
  await worker.tap('Guardar');
  await worker.reads('Se guardaron los datos correctamente');
}

/** The customer signs, and the worker leaves. */
async function closes(worker: Worker) {
  await worker.page.getByRole('tab', { name: 'Cierre' }).click();
  await worker.type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await worker.sign();
  await worker.tap('Terminar servicio');
  await worker.reads('Guardado correctamente');
  await worker.leave({ signing: true });
}

test('a technician who helped leaves an older preventive visit without closing it', async ({ worker }) => {
  await arrives(worker, 'PMP horno combinado');
  await diagnoses(worker);
  await worker.goBack();
  // This way out skips the closing, with its name and signature of the customer. The visit is
  // still sent, with firma_cliente null and the technician given as 'Apoyo'.
  await worker.tap('Salir como técnico de apoyo');
  await worker.leave({ signing: true });
  expect(await worker.received('guardar_PMP_Rational.php')).toMatchObject([
    {
      visita_maxorel: [{ tipo_servicio: 'PMP_Rational', cliente: 'Hotel Miravalle', firma_cliente: null }],
      fotos_diagnostico: [{ tipo: 'Rational', foto: image }],
      diagnostico_maxorelQVX: [{ pregunta: 2, comentario: 'Apagado desde ayer' }],
      datos_generales_serv: [{ no_orden: 'OS-5101', tecnico: 'Apoyo' }],
    },
  ]);
});

test('a visit to a customer in no list is put off and signed', async ({ worker }) => {
  await worker.signIn('maxorel');
  await worker.tap('Nueva Cédula');
  await worker.tap('Visita sin programar');
  // No suggestion is tapped: the typed name itself becomes the customer. As no list knows its
  // details, the test fills them in below.
  await worker.type('Cliente:', 'Fonda Amapola');
  await worker.tap('Ya llegué');
  await worker.tap('Otros formularios');
  await worker.tap('PMP horno combinado');
  await worker.tap('Datos generales');
  const data = [
    'Dirección:',
    'Ciudad:',
    'Teléfono:',
    'Correo:',
    'Equipo:',
    'Marca:',
    'Modelo:',
    'Número de serie:',
    'ML:',
  ];
  for (const label of data) await worker.type(label, '1');
  await worker.tap('Guardar');
  await worker.reads('Guardado correctamente');
  await worker.goBack();
  // Opened a second time because putting off the visit is done from the general data, which have
  // just been saved.
  await worker.tap('Datos generales');
  await worker.tap('Reprogramar visita');
  await worker.tap('Aceptar');
  await worker.reads('Visita reprogramada');
  await worker.tap('Registrar horas y comentario');
  await worker.type('Comentario general:', 'Cocina cerrada');
  await worker.choose('Tiempo de viaje, horas', '01 h');
  await worker.tap('Guardar');
  await worker.reads('Guardado correctamente');
  // A visit put off is signed like any other: the signature is expected along with estatus_ced 4.
  // The order number stays empty, as the customer came from no list.
  await closes(worker);
  expect(await worker.received('guardar_PMP_Rational.php')).toMatchObject([
    { visita_maxorel: [{ cliente: 'Fonda Amapola', no_orden: '', estatus_ced: 4, firma_cliente: image }] },
  ]);
});

/**
 * What differs between the forms for several machines; the loop below does the rest.
 */
interface Several {
  /**
   * Used twice: the visit is received at guardar_TYPE.php, and the same word is its tipo_servicio.
   */
  type: string;
  /**
   * Serves both as the choice in the list and as the heading expected once the machine is added.
   */
  machine: string;
  /** How long it took. */
  hours: '00:00' | '03:00';
  /** What the worker notes of the machine. */
  notes?(worker: Worker): Promise<void>;
  /**
   * Just the part of the sent visit that belongs to this form; the loop checks type and hours
   * itself.
   */
  sent: object;
  /** What is left to do once the server has the visit. */
  afterwards?(worker: Worker): Promise<void>;
}

/**
 * The key is the label of the form, which arrives taps, and it also names the test.
 */
const several: Record<string, Several> = {
  'PMP comedor industrial': {
    type: 'PMP',
    machine: 'Equipo caliente',
    hours: '00:00',
    // Starts on the machine's page. It must end where two steps back lead to the visit, because
    // the loop takes them next.
    async notes(worker) {
      await worker.tap('Refacciones');
      await worker.pick('¿Se instalaron refacciones?', 'Sí');
      // No catalogue has it.
      await worker.type('Número de parte:', 'QX-9988');
      await worker.type('Descripción:', 'Perilla');
      await worker.type('Cantidad:', '1');
      await worker.takePhoto('Foto de la refacción:');
      await worker.tap('Agregar refacción');
      await worker.reads('Datos guardados correctamente');
      await worker.goBack();
    },
    sent: { datos_eq: [{ fase: 1 }], refacciones: [{ numero_parte: 'QX-9988', descripcion: 'Perilla' }] },
  },
  'Supermercado QVX': {
    type: 'QVX',
    machine: 'Freidora',
    hours: '03:00',
    async notes(worker) {
      const { page } = worker;
      await worker.tap('Refacciones');
      await worker.pick('¿Se instalaron refacciones?', 'Sí');
      // Here the part is searched by its name and taken from the catalogue, which supplies
      // TP-3307. The quantity is sent under parte, as the text '2'.
      await worker.type('Número de parte:', 'termopar');
      await page.getByRole('button', { name: /TP-3307/ }).click();
      await worker.type('Cantidad:', '2');
      await worker.takePhoto('Foto de la refacción:');
      await worker.tap('Continuar');
      // 'Pendiente' leaves a papeleta open after the visit; afterwards looks for it in the menu.
      await worker.pick('¿Requiere refacción?', 'Pendiente');
      await worker.pick('¿Considerar viáticos?', 'No');
      await worker.tap('Guardar');
      await worker.reads('Se guardaron los datos correctamente');
    },
    sent: {
      datos_eq: [{ fase: 31, refacciones: 'Sí', papeleta: '3' }],
      refacciones: [{ numero_parte: 'TP-3307', parte: '2', foto_refa: image }],
    },
    async afterwards(worker) {
      const { page } = worker;
      await worker.tap('Menú');
      await page.getByRole('button', { name: 'Papeletas pendientes' }).click();
      await page
        .locator('#pendientes_preventivo')
        .getByRole('button', { name: /Freidora/ })
        .click();
      await worker.type('Número de parte:', 'gas');
      await page.getByRole('button', { name: /VG-3302/ }).click();
      await worker.choose('Prioridad:', 'Seguridad');
      await worker.type('Motivo de la prioridad:', 'Fuga');
      await worker.type('Cantidad:', '1');
      await worker.tap('Agregar a la papeleta');
      await worker.reads('Datos guardados correctamente');
      await worker.type('Observaciones:', 'Urge');
      await worker.tap('Enviar papeleta');
      await worker.reads('Ya se envio tu papeleta');
      // The test cannot know the ids in advance, so it asks only that both are digits.
      const number = expect.stringMatching(/^\d+$/);
      expect(await worker.received('guardar_papeleta.php')).toMatchObject([
        {
          papeleta: [
            {
              numero_parte: 'VG-3302',
              nombre: 'Freidora',
              id_servidor: number,
              id_servidor2: number,
              observaciones_papeleta_equipo: 'Urge',
            },
          ],
        },
      ]);
    },
  },
};

// Runs one test per form. The visit must have been received before afterwards starts, since the
// papeleta carries ids from the server.
for (const [form, { type, machine, hours, notes, sent, afterwards }] of Object.entries(several)) {
  test(`an older preventive visit to several machines: ${form}`, async ({ page, worker }) => {
    // Triples the time allowed, as these visits go through many pages.
    test.slow();
    await arrives(worker, form);
    await diagnoses(worker);
    await worker.goBack();
    await worker.tap('Equipos');
    await worker.choose('Tipo de equipo:', machine);
    await worker.tap('Agregar equipo');
    // A canteen may have several of a kind: each gets a name.
    if (type === 'PMP') await worker.tap('OK');
    await expect(page.getByRole('heading', { name: machine })).toBeVisible();
    await notes?.(worker);
    await worker.goBack();
    await worker.goBack();
    // Tried with nothing filled in: the message speaks of the time, while the page must mark the
    // three open fields, in this order.
    await worker.tap('Cerrar visita');
    await worker.reads('Ingresa el tiempo de trabajo');
    const open = ['Fotos después del mantenimiento', 'Tiempo de trabajo', '¿Qué trabajo se realizó?'];
    await expect(page.locator('[data-missing]')).toContainText(open);
    await worker.addPhoto('Fotos después del mantenimiento:');
    await worker.type('¿Qué trabajo se realizó?', 'Limpieza y ajuste');
    // Takes the hours out of the expected total: '03:00' chooses '03 h', '00:00' chooses '00 h'.
    await worker.choose('Tiempo de trabajo, horas', `${hours.slice(0, 2)} h`);
    await worker.tap('Guardar');
    // Zero hours bring an extra notice but do not prevent saving.
    if (hours === '00:00') await worker.reads("Tus horas totales estan en '0'");
    await worker.reads('Guardado correctamente');
    await page.getByRole('tab', { name: 'Trabajo' }).click();
    await expect(page.locator('#mantenimiento_posterior figure')).toHaveCount(1);
    await closes(worker);
    const received = await worker.received(`guardar_${type}.php`);
    expect(received).toMatchObject([sent]);
    expect(received).toMatchObject([{ visita_maxorel: [{ tipo_servicio: type, H_totales: hours }] }]);
    await afterwards?.(worker);
  });
}

test('an audit of a technician, from arrival to the server', async ({ page, worker }) => {
  await arrives(worker, 'Auditoría del supervisor');

  const markAll = async (mark: string) => {
    // The dash means that nothing is marked yet. Waiting for it ensures that the new form is there
    // before its groups are collected, so this works on an unmarked form only.
    await expect(page.locator('#GEN')).toHaveText('—');
    for (const section of await all(page.getByRole('group'))) await section.getByText(mark, { exact: true }).click();
  };
  await page.getByRole('button', { name: /^Trabajo del técnico/ }).click();
  await markAll('10');
  await worker.pick('Limpieza del área', '9');
  // As a plain mean this fits eight marks, seven of 10 and one of 9: 79 / 8 = 9.875, shown as
  // 9.88.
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
  // With the same mark throughout, the mean is that mark: 6.00, which is graded 'ATENCION' below.
  await markAll('6');
  await worker.sign('Firma del técnico');
  await worker.tap('Guardar');
  await worker.reads('Se guardaron los datos correctamente');
  // The technician has signed inside the form, so the two other signatures are what is still
  // missing.
  await worker.tap('Terminar auditoría');
  await worker.reads('Falta: Firma de quien audita');
  const open = ['Firma de quien audita', 'Firma del cliente'];
  await expect(page.locator('[data-missing]')).toContainText(open);
  for (const signer of open) await worker.sign(signer);
  // Leaves the page and comes back before finishing, so both signatures must have been kept.
  await worker.goBack();
  await worker.tap('Terminar auditoría');
  await worker.leave();
  // The two forms arrive as separate rows of Aud_General, each with its own mean. SV_Fotos must
  // have exactly four images, as many as the added photo and the three signatures make, in this
  // order.
  expect(await worker.received('guardar_AuditoriaSupervisorTecnico.php')).toMatchObject([
    {
      datosCedulaGeneral: [{ nombre_cliente: 'Hotel Miravalle Reforma' }],
      Aud_Tec: [{ AT_P8: 10, AT_P13: 9, AT_P17: 6, AT_P18: 6 }],
      Aud_General: [
        { AG_Auditoria: 2, AG_CaliGen: '9.88', AG_Cali: 'MUY BIEN', AG_Tecnico: 'Iván Rojas' },
        { AG_Auditoria: 3, AG_CaliGen: '6.00', AG_Cali: 'ATENCION' },
      ],
      SV_Fotos: [17, 100, 200, 300].map((SV_Proceso) => ({ SV_Recorrido: 3, SV_Proceso, SV_Foto: image })),
      visita_maxorel: [{ tipo_servicio: 'AuditoriaSupervisorTecnico', foto_salida: image }],
    },
  ]);
});
