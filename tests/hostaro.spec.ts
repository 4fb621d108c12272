/*
 * Fills in whole reports on the page as a worker signed in to hostaro and compares what the server
 * received with what was entered. The monitoring reports share one course of arrival, general
 * data, tour, evaluation and two signatures, so a table holds what differs and a loop makes a test
 * of each entry. Many steps are refused on purpose before they are done properly, to show that an
 * incomplete form is not saved. The fumigation has a course of its own, and is afterwards opened
 * from the history and mailed.
 */
import { all, expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

/**
 * The time comes from the clock, so just its form is checked; months, days and hours may have a
 * single digit.
 */
const moment = expect.stringMatching(/^\d{4}-\d{1,2}-\d{1,2} \d{1,2}:\d{1,2}:\d{1,2}$/);
const SAVED = 'Datos guardados correctamente';

/**
 * Waits for the synchronisation to be announced before a report is opened, because the site is
 * typed and then tapped as one of the choices. Ends where the services or the tour are offered.
 */
async function arrive({ page, signIn, tap, type, takePhoto }: Worker, site: string) {
  await signIn('hostaro');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await type('Cliente:', site);
  await tap(site);
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
}

/**
 * In an entry, site is customer and store joined by " · ", script is the address the report goes
 * to, and header names its list of general data. The parts chosen, general, observe and
 * general_sent may be left out.
 */
const monitorings = [
  {
    type: 'monitoreo_roedor',
    site: 'Súper La Canasta · Del Valle',
    // Saves four devices and one finding. The cord number 12 is typed for the first device alone,
    // yet all four rows are expected to carry it.
    async fill({ tap, type, choose, pick, reads, goBack }: Worker) {
      await tap('Dispositivos');
      // A mechanical trap needs no bait, and a glue board takes none. What the next device has in common stays.
      await choose('Tipo de dispositivo:', 'Trampa mecánica');
      await type('Número de cordón:', '12');
      await tap('Guardar datos');
      await reads('Se guardo correctamente tipo');
      await choose('Tipo de dispositivo:', 'Cebadero');
      // The choice shows a code and a name, but the name alone is expected in cod_material. The
      // pest service further down sends the code instead.
      await choose('Material:', 'M-101 Rodentrex bloque');
      await type('Lote:', 'L7');
      await tap('Guardar datos');
      await reads('Se guardo correctamente tipo');
      // Leaving the page and opening it again must not lose what is carried over to the next
      // device.
      await goBack();
      await tap('Dispositivos');
      await choose('Tipo de dispositivo:', 'Goma');
      await tap('Guardar datos');
      await reads('Se guardo correctamente tipo');
      // Material and lot are not entered again. The last row must still have Rodentrex bloque and
      // L7, although the glue board in between was saved with null and an empty lot.
      await choose('Tipo de dispositivo:', 'Cebadero');
      await tap('Guardar datos');
      await reads('Se guardo correctamente tipo');
      await goBack();
      await tap('Hallazgos');
      await pick('¿Qué encontraste?', 'Insecto');
      await choose('Tipo de insecto:', 'Grillo');
      await type('Número de insectos:', '3');
      // A second pick takes the insect back: the row sent has an empty tipo_insecto and
      // no_insectos, although Grillo and 3 had been entered.
      await pick('¿Qué encontraste?', 'Insecto');
      await pick('¿Qué encontraste?', 'Roedor');
      await choose('Tipo de roedor:', 'Rata negra');
      await type('Número de roedores:', '2');
      await choose('Equipo:', 'Cebadero');
      await type('Número de equipo:', '12');
      await tap('Guardar datos');
      await reads(SAVED);
    },
    script: 'guardar_dispositivos_monroedor',
    header: 'datos_generales_monroedor',
    sent: {
      datos_monitoreo_roedor: [
        {
          Valor: 0,
          tipo_molusco: '',
          no_moluscos: '',
          equipo: 'Cebadero',
          material: '',
          tipo_insecto: '',
          no_insectos: '',
          tipo_roedor: 'Rata negra',
          no_roedores: '2',
          fecha_envio: moment,
          comodatos: '',
          cantidad_comodato: '',
          no_equipo: '12',
        },
      ],
      tipo_dispositivo: [
        { tipo_dispositivo: 'Trampa mecánica', cod_material: null, lote: '' },
        { tipo_dispositivo: 'Cebadero', cod_material: 'Rodentrex bloque', lote: 'L7' },
        { tipo_dispositivo: 'Goma', cod_material: null, lote: '' },
        { tipo_dispositivo: 'Cebadero', cod_material: 'Rodentrex bloque', lote: 'L7' },
      ].map((device, Valor) => ({ Valor, no_dispositivo: null, no_cordon: '12', ...device })),
    },
  },
  {
    type: 'monitoreo_dispositivo_uv',
    site: 'Súper La Canasta · Lindavista',
    async fill({ tap, type, choose, pick, reads }: Worker) {
      await tap('Dispositivos UV');
      // The number chosen decides how many insects must be filled in. With 2, the second pair is
      // required and tipo_insecto3 goes out empty.
      await choose('¿Cuántos tipos de insecto encontraste?', '2');
      await type('Área:', 'Andén');
      await pick('Limpieza:', 'Sucio');
      await pick('Trampa:', 'Se cambió');
      await type('Número de bulbos:', '2');
      await pick('Estado de los bulbos:', 'Funcionan');
      await choose('Insecto 1:', 'Mosca');
      await type('Cantidad del insecto 1:', '14');
      // Refused because the second insect is still missing; the same button works once its kind
      // and quantity are given.
      await tap('Guardar datos');
      await reads('Todos los campos son obligatorios');
      await choose('Insecto 2:', 'Palomilla');
      await type('Cantidad del insecto 2:', '1');
      await tap('Guardar datos');
      await reads(SAVED);
    },
    script: 'guardar_dispositivos_uv',
    header: 'datos_generales_uv',
    sent: {
      datos_monitoreo_uv: [
        expect.objectContaining({
          nombre_area: 'Andén',
          limpieza: 'Sucio',
          trampa: 'Se cambió',
          bulbos: '2',
          estado_bulbo: 'Funcionan',
          tipo_insecto1: 'Mosca',
          no_insectos1: '14',
          tipo_insecto2: 'Palomilla',
          no_insectos2: '1',
          tipo_insecto3: '',
        }),
      ],
    },
  },
  {
    type: 'monitoreo_servicios_plag',
    site: 'Panificadora La Espiga · Planta Toluca',
    // Choosing the other option asks for a text, and that text is sent as establecimiento in place
    // of the choice.
    async general({ choose, type }: Worker) {
      await choose('Establecimiento:', 'Otra opción');
      await type('¿Cuál?', 'Hotel escuela');
    },
    async fill({ page, tap, type, choose, reads, goBack }: Worker) {
      await tap('Aplicaciones');
      await choose('Área:', 'Almacén');
      await choose('Hallazgo:', 'Hormigas');
      await choose('Método de aplicación:', 'Gel');
      // Here the code M-231 is what arrives as cod_material, without the name.
      await choose('Material:', 'M-231 Blatigel');
      await type('Lote:', 'B2');
      await type('Dosis:', '0.5 g');
      await type('Cantidad utilizada:', '20 g');
      await tap('Guardar datos');
      await reads(SAVED);
      // The next area is treated like this one.
      await choose('Área:', 'Cocina');
      // Nothing but the area was changed, so both rows sent differ only in Valor and nombre_area.
      await tap('Guardar datos');
      await reads(SAVED);
      await goBack();
      await tap('Equipo en comodato');
      // Fills all the counts with 0, as an untouched one would not be the same as none.
      for (const equipment of await all(page.getByRole('spinbutton'))) await equipment.fill('0');
      await tap('Guardar');
      await reads('Datos guardados correctamente!');
      await goBack();
      await tap('Equipo en comodato');
      // One count is changed on the way back in; the other seven must have kept their 0. The
      // second save adds a row and leaves the first as it was, so the server gets 0 and then 3 in
      // cant_comod8.
      await type('Señalamientos:', '3');
      await tap('Guardar');
      await reads('Datos guardados correctamente!');
    },
    // Runs after the rating and the customer's signature, so the two gaps counted below are the
    // observation and the photo supplied next. The motive for the low rating is asked for only
    // when these are filled.
    async observe({ page, pick, tap, reads, takePhoto }: Worker) {
      await tap('Terminar servicio');
      await reads('Todos los campos son obligatorios');
      await expect(page.locator('[data-missing]')).toHaveCount(2);
      await pick('Observaciones:', 'Reparar guardapolvos, puertas y mosquiteros');
      // It begins like one that can be chosen.
      await page.getByLabel('Otra Observación:').pressSequentially('Retirar cartón del almacén 3');
      await takePhoto('Fotografía del servicio:');
      // Typing key by key passes through texts that match the start of an offered choice, and the
      // box ticked before must survive that. Both observations are sent in one text, joined by a
      // comma.
      await expect(page.getByLabel('Reparar guardapolvos, puertas y mosquiteros')).toBeChecked();
    },
    script: 'guardar_servicios_plag',
    header: 'datos_generales_servicios_plag',
    general_sent: {
      establecimiento: 'Hotel escuela',
      observaciones: 'Reparar guardapolvos, puertas y mosquiteros,Retirar cartón del almacén 3',
      foto_extra: image,
    },
    sent: {
      monitoreo_servicio_plag: ['Almacén', 'Cocina'].map((nombre_area, Valor) => ({
        Valor,
        nombre_area,
        hallazgo: 'Hormigas',
        metodo: 'Gel',
        cod_material: 'M-231',
        lote: 'B2',
        dosis: '0.5 g',
        cant_uti: '20 g',
      })),
      eqComodatoSP: ['0', '3'].map((cant_comod8, Valor) => ({
        Valor,
        ...Object.fromEntries(Array.from({ length: 7 }, (_, kind) => [`cant_comod${kind + 1}`, '0'])),
        cant_comod8,
      })),
    },
  },
  {
    type: 'mantenimiento_maquinaria',
    site: 'Bodegas del Puerto · Veracruz',
    chosen: 'Mantenimiento de Maquinaria',
    // This entry expects no list besides the two general ones, and the whole body is compared, so
    // the saved equipment must not add one.
    async fill({ tap, type, reads }: Worker) {
      await tap('Equipos');
      await type('Código:', 'N-4');
      await tap('Guardar datos');
      await reads(SAVED);
    },
    script: 'guardar_mant_maquinaria',
    header: 'datos_generales_',
    sent: {},
  },
  {
    type: 'tratamiento_transportes',
    site: 'Transportes Del Bajío · Patio Querétaro',
    async fill({ page, tap, type, choose, pick, reads, goBack }: Worker) {
      await tap('Transportes');
      await type('Matrícula:', 'QRO-11-22');
      // Another one is written, not chosen from the list.
      await expect(page.getByLabel('Material aplicado:')).not.toContainText('Otro material');
      await choose('Material aplicado:', 'M-204');
      await pick('¿Se trató?', 'No');
      await pick('¿Tiene residuos orgánicos?', 'No');
      await pick('¿Tiene daño estructural?', 'Sí');
      await pick('¿Cumple con la limpieza?', 'Sí');
      await choose('Hallazgo:', 'Otra opción');
      // The finding is the other option and its text is still empty, so saving is refused and the
      // focus must go to that field.
      await tap('Guardar datos');
      await reads('Todos los campos son obligatorios');
      await expect(page.getByLabel('¿Cuál?')).toBeFocused();
      await type('¿Cuál?', 'Nido de aves');
      await tap('Guardar datos');
      await reads(SAVED);
      // The next vehicle is like this one, but for what was typed; so it is after a look at the tour.
      await type('Matrícula:', 'QRO-33-44');
      await goBack();
      await tap('Transportes');
      // Replaces the other option, so Nido de aves must not follow into the second row, while the
      // material and the four yes or no answers do.
      await choose('Hallazgo:', 'Sin hallazgo');
      await tap('Guardar datos');
      await reads(SAVED);
    },
    script: 'guardar_transportes_hsx',
    header: 'datos_generales_trat_transportes',
    sent: {
      tratamiento_transportes_hsx: [
        ['QRO-11-22', 'Nido de aves'],
        ['QRO-33-44', 'Sin hallazgo'],
      ].map(([numero_matricula, hallazgo], Valor) => ({
        Valor,
        numero_matricula,
        codigo_material: 'M-204',
        tratado: 'No',
        residuos_org: 'No',
        da_estructural: 'Sí',
        cumple_limpieza: 'Sí',
        hallazgo,
        tratamiento: '',
      })),
    },
  },
];
// Makes one test for each entry; the type in the title tells them apart.
for (const { type, site, chosen, general, fill, observe, script, header, general_sent, sent } of monitorings) {
  test(`a ${type} report reaches the server`, async ({ worker }) => {
    const { tap, reads, goBack } = worker;
    // For Súper La Canasta · Del Valle the customer is the first part and the store the second,
    // which is expected as id_cliente.
    const [customer, store] = site.split(' · ');
    await arrive(worker, site);
    if (chosen) await tap(chosen);

    await tap('Datos generales');
    await worker.type('Número de cliente:', '77');
    await worker.type('Número de tienda:', '4');
    await worker.choose('Tipo de evento:', 'Programado');
    // Comes before the first save, so that the route and the date are what is left to complain
    // about.
    await general?.(worker);
    await tap('Guardar');
    await reads('Todos los campos son obligatorios');
    await worker.type('Ruta:', 'R3');
    // A leap day, which must arrive unchanged.
    await worker.type('Fecha del servicio:', '2024-02-29');
    await tap('Guardar');
    await reads('Se guardaron los datos correctamente');
    await goBack();

    // A fill starts on the tour and ends one page below it, because a single step back follows.
    await fill(worker);
    await goBack();

    await tap('Evaluación y cierre');
    await worker.type('Nombre de quién recibió el servicio:', 'Eva Luna');
    // A 2 needs a motive and a 3 does not: the service cannot be ended until the rating is raised,
    // and the 3 is what the server must get.
    await worker.rate(2);
    await worker.sign();
    await observe?.(worker);
    await tap('Terminar servicio');
    await reads('Por favor, ingresa el motivo de tu calificación');
    await worker.rate(3);
    await tap('Terminar servicio');
    await reads('Guardado correctamente');
    await tap('Terminar');
    await reads('Todos los campos son obligatorios');
    // The second signature is the specialist's. The customer's was given before the service was
    // ended and does not count for this step.
    await worker.sign();
    await tap('Terminar');
    await reads('Enviado!');

    const [received] = await worker.received(`hostaro/${script}.php`);
    // Transport reports name these two numbers differently. The store comes first in both pairs,
    // to match the 4 and the 77 below.
    const numbers =
      type === 'tratamiento_transportes' ? ['numero_tienda', 'numero_cliente'] : ['no_tienda', 'no_cliente'];
    // The lists are compared in full, so one too many fails the test, while the general rows may
    // hold further fields.
    expect(received).toEqual({
      datosCedulaGeneral: [
        expect.objectContaining({ tipo_cedula: type, id_cliente: store, nombre_cliente: customer, calificacion: 3 }),
      ],
      [header]: [
        expect.objectContaining({
          nombre_cliente: customer,
          [numbers[0]!]: '4',
          [numbers[1]!]: '77',
          ruta: 'R3',
          fecha_servicio: '2024-02-29',
          tipo_evento: 'Programado',
          foto_entrada: image,
          firma_cliente: image,
          firma_especialista: image,
          nombre_especialista: 'Ana Ruiz',
          ...general_sent,
        }),
      ],
      ...sent,
    });
  });
}

test('a fumigation is noted phase by phase and reaches the server', async ({ page, worker }) => {
  const { tap, type, choose, takePhoto, reads, goBack, leave } = worker;
  await arrive(worker, 'Hotel Plaza Real · Reforma');
  await tap('Antes');
  await takePhoto('Quimico a utilizar:');
  // The photo is stored as soon as it is taken; there is no button to save this phase.
  await expect(page.getByText('Foto quimico hostaro fue guardada correctamente')).toBeVisible();
  await goBack();
  await tap('Durante');
  await type('Producto utilizado:', 'Cipertán');
  await choose('Tipo de aplicación:', 'Gel');
  await type('Nombre Área:', 'Lavandería');
  await takePhoto('Foto Área:');
  await tap('Guardar área');
  await reads('Se guardaron los datos correctamente');
  await goBack();
  await tap('Evaluación y cierre');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién recibió el servicio:', 'Lucía Barrera');
  await worker.rate(5);
  await worker.sign();
  await tap('Terminar servicio');
  await reads('Guardado correctamente');
  await leave();

  const [sent] = await worker.received('hostaro/guardar_fumigacion.php');
  // Chemical, product and signature were entered on three different pages and must meet in one
  // row. The photo list has to hold exactly one entry, from the phase in which an area was saved.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'fumigacion', id_cliente: '', horario_programado: '2023-01-01 00:00:00' }],
    fumigacion_hostaro: [
      {
        foto_entrada: image,
        sucursal: 'Reforma',
        persona_recibe: 'Lucía Barrera',
        alcance_servicio: 'Interior y perímetro',
        foto_quimico: image,
        producto_utilizado: 'Cipertán',
        tipo_aplicacion: 5,
        descripcion_tipo: 'Gel',
        firma_evalua: image,
        foto_salida: image,
      },
    ],
    fotos_fumigacion_hostaro: [{ fase: 'durante', nombre_area: 'Lavandería', foto_area: image }],
  });

  // The report just sent must now come back from the server's history.
  await tap('Historial de visitas');
  await page.getByRole('button', { name: 'Hotel Plaza Real' }).click();
  const mail = page.waitForRequest('**/EnviarCorreoZRT.php*');
  await tap('Enviar PDF');
  await type('Ingresa el correo electronico', 'eva@norte.mx');
  await tap('OK');
  await tap('Aceptar');
  const asked = new URL((await mail).url()).searchParams;
  // The order counts too. This mail goes to another script than the one in the history tests and
  // takes three parameters, not five.
  expect([...asked.keys()]).toEqual(['name', 'IdCedula', 'IdUsuario']);
});
