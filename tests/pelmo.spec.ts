/*
 * Drives the application in a browser through whole visits, from signing in to the last signature,
 * and compares what the server received with what was entered. A table of forms feeds one shared
 * scenario: each entry brings its own filling, sometimes a rating, and the detail and images
 * expected of it, while arriving, signing, correcting the name and finishing are common to all.
 * Every step relies on the screen that the step before it left. A programmed sanitation has a test
 * of its own, which follows photos into named groups.
 */
import { all, expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

const SAVED = 'Se guardaron los datos correctamente';
/**
 * Parts may have one digit or two, so both 2030-3-5 9:0:0 and 2030-03-05 09:00:00 pass.
 */
const moment = expect.stringMatching(/^\d{4}-\d{1,2}-\d{1,2} \d{1,2}:\d{1,2}:\d{1,2}$/);
/**
 * The closing anchor makes this fail on a value that also carries a time, which keeps it apart
 * from moment.
 */
const today = expect.stringMatching(/^\d{4}-\d{1,2}-\d{1,2}$/);
/**
 * Customer and area arrive joined by a plain space, although the choice tapped on the phone shows
 * a dot between them.
 */
const site = 'Hospital Santa Elena Urgencias';

async function arrive({ page, signIn, tap, type, takePhoto }: Worker, report: string) {
  await signIn('pelmo');
  // Waits for the notice that today's data has come; without it the search for a customer could
  // start too early.
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await type('Cliente:', 'urgencias');
  await tap('Hospital Santa Elena · Urgencias');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap(report);
}

/** Fills what a page lacks, in the order in which it is asked for. */
async function insist({ tap, reads }: Worker, steps: [missing: string, fill: () => Promise<unknown>][]) {
  // Each round saves while something is still missing and has to be told of that gap before it is
  // filled. Two steps therefore make three taps on Guardar, the last one after the loop.
  for (const [missing, fill] of steps) {
    await tap('Guardar');
    await reads(missing);
    await fill();
  }
  await tap('Guardar');
}

/**
 * Serves for the photos within a form and for the one taken on leaving.
 */
const NO_PHOTO = 'La fotografia es obligatoria';

/**
 * What one kind of report adds to the shared scenario. The name does more than title the test: it
 * is the stem of the server's script and of tipo_cedula, and, except for visitaB, the key under
 * which the detail is sent. The menu text is what gets tapped on the phone.
 */
interface Form {
  name: string;
  menu: string;
  fill(worker: Worker): Promise<unknown>;
  /** What is asked at the closing beside name and signature. */
  rate?(worker: Worker): Promise<unknown>;
  /**
   * Where it is given, the closing labels the customer's name differently and has a field for the
   * position too.
   */
  position?: string;
  /**
   * Compared with toMatchObject: a field left out here is not checked, but one listed as null has
   * to be null.
   */
  detail: object;
  /** The photos and signatures: title, and the two numbers. */
  images: [titulo: string, recorrido: number, procesos: number][];
}

const forms: Form[] = [
  {
    name: 'recorrido',
    menu: 'Recorrido',
    async fill(worker) {
      const { tap, type, pick, takePhoto, reads, goBack } = worker;
      await tap('Instalaciones del cliente');
      // The area's name becomes the title of its photo, which is why Lobby and Estantes stand
      // among the images.
      await insist(worker, [
        [NO_PHOTO, () => takePhoto('Fotografía:')],
        ['Agregar Nombre del Area', () => type('Nombre del área:', 'Lobby')],
      ]);
      await reads(SAVED);
      await goBack();
      await tap('Bodega del cliente');
      await takePhoto('Fotografía:');
      await type('Nombre del área:', 'Estantes');
      // The answer No is expected as '2' in pregunta_bodega. The fields ending in maq, maq1 and
      // maq2 stay null, as nothing here fills them.
      await insist(worker, [
        ['Agregar comentarios', () => type('Comentarios:', 'Falta jabón')],
        [
          'Para avanzar necesitas contestar la pregunta 2.1',
          () => pick('2.1 ¿La bodega está limpia y ordenada?', 'No'),
        ],
      ]);
      await reads(SAVED);
      await goBack();
    },
    position: 'Jefa de piso',
    detail: {
      comentarios_bodega: 'Falta jabón',
      comentarios_maq: null,
      nombre_remitente: 'Ana Ruiz',
      nombre_sitio: site,
      pregunta_bodega: '2',
      pregunta_maq1: null,
      pregunta_maq2: null,
      fecha_envio: moment,
      ubicacion: '19.43,-99.13',
      nombre_cliente: 'Eva Luna',
      puesto: 'Jefa de piso',
      puesto_re: 'tecnico',
    },
    images: [
      ['Foto de entrada R', 100, 100],
      ['Lobby', 1, 1],
      ['Estantes', 2, 1],
      ['Firma Cliente R', 200, 200],
      ['Foto Salida R', 300, 300],
      ['Firma Responsable R', 350, 350],
    ],
  },
  {
    name: 'visita',
    menu: 'Visita',
    async fill(worker) {
      await worker.tap('Datos generales');
      await insist(worker, [
        ['Debes de llenar todos los campos', () => worker.type('Motivo de la visita:', 'Revisión mensual')],
      ]);
      await worker.reads(SAVED);
      await worker.goBack();
    },
    async rate({ page, tap, type, pick, reads }) {
      await page.getByRole('tab', { name: 'Recorrido' }).click();
      await pick('Calificación de Limpieza:', '10');
      await pick('Calificación Impacto de la visita', '7');
      await type('Comentarios Generales:', 'Todo en orden');
      // Two of the five answers are still missing here, and one message stands for both.
      await tap('Guardar');
      await reads('Todos los campos son obligatorios');
      await pick('Califique la atención', '9');
      await type('Comentarios o compromisos con el Cliente:', 'Más jabón');
      await tap('Guardar');
      await reads('Evaluacion fue guardada correctamente');
      // A tap that the customer has not submitted.
      await pick('Calificación de Limpieza:', '2');
    },
    detail: {
      nombre_cliente: 'Eva Luna',
      nombre_remitente: 'Ana Ruiz',
      fecha_envio: today,
      ubcacion: '19.43,-99.13',
      nombre_sitio: site,
      motivo_visita: 'Revisión mensual',
      cali_limpieza: '10',
      cali_ejecutivo: '7',
      cali_gerente: '9',
      comentarios: 'Todo en orden',
      compromiso: 'Más jabón',
    },
    images: [
      ['Foto de entrada V', 400, 400],
      ['Firma Cliente V', 500, 500],
      ['Foto Salida V', 600, 600],
      ['Firma Responsable V', 650, 650],
    ],
  },
  {
    name: 'encuesta',
    menu: 'Encuesta a cliente',
    async fill(worker) {
      const { page, tap, type, reads, goBack } = worker;
      await tap('Encuesta');
      // Questions count from 1 and nth from 0, so question 2 is nth(1). Question 1 is left open,
      // which lets the next steps run into its messages.
      for (const number of [2, 3, 4, 5])
        await page
          .getByLabel('No aplica')
          .nth(number - 1)
          .check();
      // The fourth radio button, nth(3), is expected as '4' in pregunta1. N/A is typed by hand for
      // this question's comment, while the comments of questions 2 to 5 are expected as N/A
      // without any typing.
      await insist(worker, [
        [
          'Ingresa la calificación de la pregunta 1',
          () =>
            page
              .getByRole('radiogroup', { name: /pregunta 1/ })
              .getByRole('radio')
              .nth(3)
              .click(),
        ],
        ['Ingresa el comentario de la pregunta 1', () => type('Comentario:', 'N/A')],
        ['Ingresa el comentario general', () => type('Comentario general:', 'Sigan así')],
      ]);
      await reads('La encuesta fue guardada correctamente');
      await goBack();
      // Saving has to clear the unsaved mark, and opening the survey again has to bring back what
      // was stored.
      await expect(page.getByText('Sin guardar')).toHaveCount(0);
      await tap('Encuesta');
      await expect(page.getByLabel('No aplica').last()).toBeChecked();
      // The locator is strict, so this also proves that questions marked as not applicable add no
      // second field with this label.
      await expect(page.getByLabel('Comentario:')).toHaveValue('N/A');
      // A slip of the finger, taken back.
      await page.getByLabel('No aplica').first().check();
      await page.getByLabel('No aplica').first().uncheck();
      // Taking back the mark of question 2 gives it a comment field, and that field must be empty
      // instead of holding the N/A that stood for the missing comment.
      await page.getByLabel('No aplica').nth(1).uncheck();
      await expect(page.getByLabel('Comentario:').last()).toHaveValue('');
      // This restores what was saved, so leaving must show nothing as unsaved, although the form
      // was changed several times on the way.
      await page.getByLabel('No aplica').nth(1).check();
      await goBack();
      await expect(page.getByText('Sin guardar')).toHaveCount(0);
    },
    detail: {
      nombre_remitente: 'Ana Ruiz',
      fecha_envio: today,
      ubicacion: '19.43,-99.13',
      pregunta1: '4',
      pregunta2: 'N/A',
      pregunta3: 'N/A',
      pregunta4: 'N/A',
      pregunta5: 'N/A',
      pregunta6: '',
      pregunta7: null,
      nombre_cliente: 'Eva Luna',
      comentario1: 'N/A',
      comentario2: 'N/A',
      comentario3: 'N/A',
      comentario4: 'N/A',
      comentario5: 'N/A',
      comentario6: '',
      comentario7: 'Sigan así',
      nombre_sitio: site,
      version: 3,
    },
    images: [
      ['Foto de entrada E', 700, 700],
      ['Firma Cliente E', 800, 800],
      ['Firma Responsable E', 950, 950],
      ['Foto Salida E', 900, 900],
    ],
  },
  {
    name: 'visitaB',
    menu: 'Visita B',
    async fill({ page, tap, type, takePhoto, reads, goBack }) {
      await tap('Gestión');
      // The first group is skipped, so the save that follows is incomplete. Regular is expected as
      // '2' and Mal, given to the first group afterwards, as '3'.
      for (const item of (await all(page.getByRole('group'))).slice(1)) await item.getByText('Regular').click();
      await tap('Guardar');
      await reads('Encuesta incompleta');
      await page.getByRole('group').first().getByText('Mal').click();
      await type('9. ¿Qué hay que mejorar en la gestión?', 'Bitácoras');
      await tap('Guardar');
      await reads(SAVED);
      await goBack();
      await tap('Almacén');
      await takePhoto('Fotografía:');
      // The other questions of this page stay blank: almacen1 is expected as an empty string,
      // whereas recorrido1, which nothing here fills, is expected as null.
      await type('¿Qué material hace falta?', 'Bolsas');
      await tap('Guardar');
      await reads(SAVED);
      await goBack();
    },
    detail: {
      responsable: 'Ana Ruiz',
      fecha: today,
      sitio: site,
      gestion1: '3',
      gestion2: '2',
      gestion8: '2',
      gestion9: 'Bitácoras',
      almacen1: '',
      almacen4: 'Bolsas',
      recorrido1: null,
      nombre_cliente: 'Eva Luna',
    },
    images: [
      ['Foto de entrada VB', 400, 400],
      ['Almacen', 4, 3],
      ['Firma Cliente VB', 1000, 1000],
      ['Firma Responsable VB', 1150, 1150],
      ['Foto Salida VB', 1100, 1100],
    ],
  },
  {
    name: 'seguimiento',
    menu: 'Seguimiento',
    async fill(worker) {
      await worker.tap('Evidencias');
      // The comment doubles as the title of the photo, so Mancha quitada is looked for among the
      // images and not in the detail.
      await insist(worker, [
        [NO_PHOTO, () => worker.takePhoto('Fotografía:')],
        ['Favor de ingresar un comentario', () => worker.type('Comentario:', 'Mancha quitada')],
      ]);
      await worker.reads(SAVED);
      await worker.goBack();
    },
    async rate({ page, tap, type, reads }) {
      await page.getByRole('tab', { name: 'Recorrido' }).click();
      // The labels do not match the names they are sent under: the remarks of whoever receives the
      // service go into comentarios, and the commitments of the next line into observacion.
      await type('Observaciones de quien recibe el servicio:', 'Sin quejas');
      await type('Comentarios o compromisos con el Cliente:', 'Volver el lunes');
      await tap('Guardar');
      await reads('Evaluacion fue guardada correctamente');
    },
    detail: {
      comentarios: 'Sin quejas',
      fecha: today,
      motivo: null,
      nombre_cliente: 'Eva Luna',
      observacion: 'Volver el lunes',
      sitio: site,
    },
    images: [
      ['Foto de entrada S', 500, 500],
      ['Mancha quitada', 1, 5],
      ['Firma Cliente S', 1200, 1200],
      ['Firma Cliente S', 1200, 1200],
      ['Firma Responsable S', 1350, 1350],
      ['Foto Salida S', 1300, 1300],
    ],
  },
];
for (const { name, menu, fill, rate, position, detail, images } of forms) {
  test(`a ${name} report reaches the server`, async ({ page, worker }) => {
    const { tap, type, takePhoto, reads, sign, goBack } = worker;
    // The phone finds its place only after the form was chosen.
    await page.addInitScript(() => {
      // The function has to be bound, as browsers refuse it when it is called without its object.
      // The script is registered before arriving because it affects only documents loaded
      // afterwards. Details that list a location still expect it, so a position that comes three
      // seconds late must not be lost.
      const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);
      navigator.geolocation.getCurrentPosition = (...asked) => setTimeout(() => find(...asked), 3000);
    });
    await arrive(worker, menu);
    await fill(worker);

    // The button to the closing bears one of two names, depending on the form; the anchors keep
    // longer names from matching.
    const close = () => page.getByRole('button', { name: /^(Evaluación y cierre|Cierre con cliente)$/ }).click();
    const signing = () => page.getByRole('tab', { name: 'Cierre' }).click();
    await close();
    // Forms without a rating go straight on to the signature.
    await rate?.(worker);
    await signing();
    await type(position ? 'Nombre del Cliente:' : 'Nombre de quién recibió el servicio:', 'Eva');
    if (position) await type('Puesto', position);
    // The name alone is not enough: the same tap is refused before the signature and accepted
    // after it.
    await tap('Terminar servicio');
    await reads('Todos los campos son obligatorios');
    await sign();
    await tap('Terminar servicio');
    await reads('Guardado correctamente');

    // Whoever signed corrects their name: the signature is still there, once. Only a new one is kept beside it.
    await goBack();
    await close();
    await signing();
    // This is why the customer's signature stands twice among the images of seguimiento, both
    // times with 1200 and 1200, and once in every other form.
    if (name === 'seguimiento') await sign();
    await type(position ? 'Nombre del Cliente:' : 'Nombre de quién recibió el servicio:', 'Eva Luna');
    await tap('Terminar servicio');
    await reads('Guardado correctamente');

    // Terminar is tapped three times: without a photo, without a signature, and then with both.
    await tap('Terminar');
    await reads(NO_PHOTO);
    await takePhoto('Fotografía de salida:');
    await tap('Terminar');
    await reads('La firma es obligatoria');
    await sign();
    await tap('Terminar');
    // The rating of this form ended with a 2 that was not saved. The warning tells of it, the
    // report goes out all the same, and cali_limpieza is still expected as '10'.
    if (name === 'visita') await reads('Hay datos sin guardar en: Evaluación y cierre');
    await reads('Enviado!');

    const [sent] = await worker.received(`${name}PELMO.php`);
    // Objects may hold more than is listed, but arrays must agree in length, so there has to be
    // exactly one general row and one row of detail.
    expect(sent).toMatchObject({
      datosCedulaGeneral: [
        { tipo_cedula: `${name}PELMO`, id_cliente: '6102', nombre_cliente: site, calificacion: null },
      ],
      [name === 'visitaB' ? 'VisitaB_PELMO' : name]: [detail],
    });
    // Unlike the check above, this one fixes the number and order of the images, since Valor is
    // the position in the list. Position 0 counts as false, so the arrival photo is dated by day
    // alone, except in recorrido, where it has a time like the rest. In visita, image 0 matches
    // today and image 1 matches moment.
    expect(sent!.fotos).toEqual(
      images.map(([titulo, recorrido, procesos], Valor) => ({
        Valor,
        titulo,
        foto: image,
        fecha: Valor || name === 'recorrido' ? moment : today,
        recorrido,
        procesos,
      })),
    );
  });
}

test('a programmed sanitation reaches the server with its groups', async ({ page, worker }) => {
  const { tap, type, takePhoto, addPhoto, reads, goBack, leave } = worker;
  // Fixes the date on which the programme is opened. Only the clock's reading stands still; timers
  // go on running.
  await page.clock.setFixedTime(new Date('2030-03-05T10:00:00-06:00'));
  await worker.signIn('pelmo');
  await tap('Programa de visitas');
  await page.locator('#rutas').getByRole('button').first().click();
  // Days that cannot be chosen are disabled buttons, so the first enabled one is taken.
  await page.locator('#calendar-items button:enabled').first().click();
  await tap('Iniciar visita');
  // Without a photo the arrival is refused, and the same tap works once there is one.
  await tap('Ya llegué');
  await reads('La fotografía es requerida para este proceso');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');

  // The next stage stays closed until the six photos named in the loop have been taken.
  await tap('Durante');
  await reads('Primero toma las seis fotos de antes');
  for (const label of ['EPP:', 'Maquina:', 'Aspersor:', 'Quimico a utilizar:', 'Accesos y avisos:', 'Delimita área:'])
    await takePhoto(label);
  await goBack();

  await tap('Durante');
  // No group has been added yet, so this photo falls to Grupo 1. The one after Agregar grupo falls
  // to Grupo 2, which is then the chosen group.
  await addPhoto('Fotografía:');
  await tap('Agregar grupo');
  await reads('El grupo fue agregado correctamente');
  await addPhoto('Fotografía:');
  // The phone throws the application away while the group is still chosen.
  await page.goto('about:blank');
  await page.goto('menu.html');
  await tap('Menú');
  await tap('Continuar cédula 1');
  await page.locator('#sanitizacion .row').click();
  // This stage has groups of its own: the photo goes to its Grupo 1, although Grupo 2 was chosen
  // in the other stage.
  await tap('Fómites');
  await addPhoto('Fotografía:');
  await goBack();

  await tap('Grupos');
  // A name already in use is refused and changes nothing, so Grupo 1 can still be found for the
  // second row. Both stages have a Grupo 1 and first() takes the one of Durante, which leaves that
  // of Fómites with its old name.
  for (const [group, name, answer] of [
    ['Grupo 1', 'Grupo 2', 'Ya hay un grupo con el nombre Grupo 2'],
    ['Grupo 1', 'Cocina', 'Registro Actualizado Exitosamente!!'],
    ['Grupo 2', 'Baños', 'Registro Actualizado Exitosamente!!'],
  ] as const) {
    await page.getByRole('button', { name: group }).first().click();
    await type('Nombre del grupo:', name);
    await tap('OK');
    await reads(answer);
  }
  await goBack();
  await tap('Durante');
  // Expected under Baños: the choice of the second group has to outlast both the reload and the
  // new name.
  await addPhoto('Fotografía:');
  await goBack();

  await tap('Evaluación y cierre');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién recibió el servicio:', 'Eva Luna');
  await type('Puesto', 'Gerente');
  // With a 3 the closing asks for a reason, which is sent as comentario_cliente.
  await worker.rate(3);
  await worker.sign();
  await tap('Terminar servicio');
  await reads('Por favor, ingresa el motivo de tu calificacion');
  await type('¿Porqué coloco esa calificacion?', 'Llegaron tarde');
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();

  const [sent] = await worker.received('pelmo/guardar_sanitizacionPELMO.php');
  // The indice counts anew in each stage, so Cocina and Grupo 1 both have 1 and Baños has 2. The
  // evidence stands in the order in which the photos were taken, under the names that the groups
  // bear at the end.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ calificacion: 3, nombre_evalua: 'Eva Luna', comentario_cliente: 'Llegaron tarde' }],
    sanitizacion_Pelmo: [
      {
        foto_entrada: image,
        nombre_usuario: 'Ana Ruiz',
        correo: expect.stringContaining('@ejemplo.mx'),
        foto_epp: image,
        foto_delimita_area: image,
        puesto: 'Gerente',
        firma_cliente: image,
        foto_salida: image,
      },
    ],
    grupos: [
      { nombre_grupo: 'Cocina', fases: 'durante', indice: 1 },
      { nombre_grupo: 'Grupo 1', fases: 'fomites', indice: 1 },
      { nombre_grupo: 'Baños', fases: 'durante', indice: 2 },
    ],
    evidencia: [
      { nombre_grupo: 'Cocina', fases: 'durante', foto_evidencia: image, fecha_foto: moment },
      { nombre_grupo: 'Baños', fases: 'durante' },
      { nombre_grupo: 'Grupo 1', fases: 'fomites' },
      { nombre_grupo: 'Baños', fases: 'durante' },
    ],
  });
});
