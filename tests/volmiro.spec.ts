/*
 * Drives the volmiro application in a browser along four roads: a maintenance visit, a spare part
 * noted while a list is still on its way, an expense allowance, and a customer's report. The steps
 * come from the `worker` fixture, and `reads` both finds a message and closes it with its last
 * button, so the messages must come in the order written here. Refusals are provoked along the
 * way, and the road then goes on from what was filled in before them. What the server got is
 * fetched with `received` and compared at the end of a road or after a sending.
 */
import { expect, image, test } from './worker';

const SAVED = 'Se guardaron los datos correctamente';
/**
 * One digit or two are accepted for month, day and time, so an unpadded `2000-1-5 9:5:0` matches,
 * while a `T` between day and hour does not.
 */
const moment = expect.stringMatching(/^\d{4}-\d{1,2}-\d{1,2} \d{1,2}:\d{1,2}:\d{1,2}$/);
const stamp = { position: '19.43,-99.13', moment };

test('a technician’s maintenance reaches the server machine by machine', async ({ worker }) => {
  const { page, tap, type, choose, pick, takePhoto, reads, sign, goBack, leave } = worker;
  // A click on a `summary` toggles it, so calling this for a machine that is already open would
  // fold it.
  const open = (machine: string) => page.locator('summary').filter({ hasText: machine }).click();
  await worker.signIn('volmiro');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await takePhoto('Fotografía de llegada:');
  await type('Cliente:', 'centro sur');
  // "centro sur" was typed but no suggestion was taken, and text alone is no customer: the start
  // is refused until one is tapped.
  await tap('Iniciar mantenimiento');
  await reads('El debe de seleccionar a un cliente usando el autocomplete');
  await tap('Café Andares - Centro Sur');
  await tap('Iniciar mantenimiento');

  // Parts belong to machines, so the section turns the worker away while there are none. Closing
  // the message leaves them where machines are added: the loop goes on with no tap in between.
  await tap('Refacciones');
  await reads('Por favor agrege los equipos antes de continuar con este modulo.');
  for (const machine of [
    'Cafetera de 2 grupos · CAF-2G',
    'Molino automático · MOL-A1',
    'Horno de convección · HOR-C4',
  ]) {
    await choose('Equipo:', machine);
    await takePhoto('Fotografía antes del servicio:');
    await tap('Agregar equipo');
    await reads(SAVED);
  }
  // The choice is empty again after a machine is saved, so this tap must be refused instead of
  // adding the oven twice.
  await tap('Agregar equipo');
  await reads('La seleccion del equipo es obligatoria para continuar con el proceso.');
  await open('Horno de convección');
  await tap('Eliminar equipo');
  // Names of buttons are matched exactly, so this is the confirmation and not `Eliminar equipo`
  // once more.
  await tap('Eliminar');
  await reads('El registro se elimino satisfactoriamente');
  await open('Molino automático');
  // Typed once, before the attempt that is refused for want of a photo, and still expected at the
  // server as `comentario_equipo_antes`: a refusal must not empty the form.
  await type('Comentario:', 'Muelas gastadas');
  await tap('Actualizar');
  await reads('La fotografia es obligatoria para continuar con el proceso de actualización.');
  await takePhoto('Foto:');
  await tap('Actualizar');
  await reads('Se actualizaron los datos correctamente');
  await goBack();

  await tap('Revisión de equipos');
  // An untouched checklist can be saved, but that does not mark a machine as done.
  await tap('Guardar');
  await reads(SAVED);
  await expect(page.locator('summary .done')).toHaveCount(0);
  await open('Cafetera de 2 grupos');
  await pick('Tipo de mantenimiento', 'Preventivo');
  // Unticking a system clears its parts, and ticking it again does not bring them back. The report
  // must show `Sistema eléctrico` as true with both parts false, while the systems left alone have
  // theirs true.
  await page.getByRole('checkbox', { name: 'Sistema eléctrico' }).uncheck();
  await page.getByRole('checkbox', { name: 'Sistema eléctrico' }).check();
  await type('Observaciones del equipo:', '  Fuga en el grupo 2 ');
  await page.getByRole('checkbox', { name: 'Voltaje regulado' }).check();
  await pick('Estado al llegar', 'Detenido');
  // Changing the type over a checklist filled in by hand asks first. After `Cancelar` the
  // preventive ticks must still be there, which the comparison of `jsonCheckListGeneral` confirms.
  await pick('Tipo de mantenimiento', 'Correctivo');
  await page.getByRole('dialog').getByRole('button', { name: 'Cancelar' }).click();
  await open('Molino automático');
  await pick('Tipo de mantenimiento', 'Preventivo');
  // Nothing was filled in by hand here, so the type changes without a question, and the mill's
  // general checklist must arrive without a single `true`.
  await pick('Tipo de mantenimiento', 'Correctivo');
  await goBack();

  await tap('Refacciones');
  await open('Cafetera de 2 grupos');
  await type('Número de parte:', 'CE-22');
  await type('Cantidad:', '3');
  // A search must leave alone what was typed by hand; it is taking a result that replaces it.
  await type('Buscar refacción:', 'bomba');
  await expect(page.getByLabel('Número de parte:').filter({ visible: true })).toHaveValue('CE-22');
  await expect(page.getByLabel('Cantidad:').filter({ visible: true })).toHaveValue('3');
  await tap('CE-220 Bomba rotativa 150 L/h');
  // Taking the pump set the quantity back to 0, so the 3 typed before is gone and the part is
  // refused. The two marks stand for the quantity and the photo, which are supplied next.
  await tap('Agregar refacción');
  await reads('Por favor valide la cantidad ingresada sea mayor a 0.');
  await expect(page.locator('[data-missing]')).toHaveCount(2);
  await type('Cantidad:', '1.5');
  await takePhoto('Fotografía de la refacción:');
  await tap('Agregar refacción');
  await reads(SAVED);
  await type('Buscar refacción:', 'regadera');
  await tap('CE-031 Regadera de grupo');
  await expect(page.getByLabel('Cantidad:').filter({ visible: true })).toHaveValue('0');
  // CE-031 is filled in but never added with its own button. It must become a line all the same,
  // or the deletion further down would take CE-220, which the report needs.
  await type('Cantidad:', '2');
  await takePhoto('Fotografía de la refacción:');
  await type('Filtros de agua (piezas):', '2');
  // `type` needs exactly one visible field with its label, so opening the mill has to fold the
  // coffee machine, which is opened again before its part is deleted.
  await open('Molino automático');
  await type('Buscar refacción:', 'tolva');
  await tap('MO-204 Tolva de 1.2 kg');
  await type('Cantidad:', '1');
  await tap('Guardar');
  await reads('La fotografia es obligatoria');
  // MO-204 has no photo and blocks the saving. Emptying the search gives the part up, so the
  // mill's list of parts arrives as `'[]'`.
  await type('Buscar refacción:', '');
  await open('Cafetera de 2 grupos');
  await tap('Eliminar refacción');
  await reads('La fotografía se pierde con el registro');
  await reads('Se elimino la información correctamente');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();

  await tap('Equipos después del servicio');
  // The coffee machine gets no photo after the service, and its `foto_equipo_despues` must arrive
  // as null.
  await open('Molino automático');
  await type('Comentario:', 'Muelas nuevas');
  await takePhoto('Foto:');
  await tap('Actualizar');
  await reads('Se actualizaron los datos correctamente');
  await goBack();

  await tap('Cierre');
  await reads('Falta información en Datos Generales');
  // Six marks for the six fields filled in below; the visit can be closed once they are saved.
  await expect(page.locator('[data-missing]')).toHaveCount(6);
  await type('Sucursal:', ' Centro Sur ');
  await type('Número de sucursal:', '12');
  await type('Dirección:', 'Prol. López Mateos 5565');
  await choose('Propiedad del equipo:', 'Cliente');
  await choose('Tipo de orden:', 'Preventivo');
  await type('Folio:', 'F-881');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await tap('Cierre');
  await type('Nombre de quién recibe el servicio:', 'Jorge Millán');
  await type('Puesto:', 'Gerente');
  await sign();
  // Refused for the missing photo, while the name, the post and the signature stay for the second
  // attempt.
  await tap('Guardar cierre');
  await reads('La fotografia del punto del venta es obligatoria');
  await takePhoto('Fotografía del punto de venta:');
  await tap('Guardar cierre');
  await reads('Guardado correctamente');
  await leave();

  const [sent] = await worker.received('guardarServicioMantenimiento.php');
  // `toMatchObject` lets fields be left out but wants lists of equal length, so two machines here
  // also prove that the deleted oven is absent. The customer is the number 7002 in one list and
  // the text '7002' in another, and the comparison tells them apart.
  expect(sent).toMatchObject({
    datos_generales: [
      {
        id_cliente: 7002,
        nombre_comercial: 'Café Andares',
        sucursal: 'Centro Sur',
        numero_reporte: '',
        folio: 'F-881',
        nombre_evalua: 'Jorge Millán',
        puesto: 'Gerente',
        foto_entrada: image,
        foto_salida: image,
        firma_cliente: image,
        foto_punto_venta: image,
        geolocation_foto_punto_venta: stamp.position,
        fecha_foto_punto_venta: moment,
      },
    ],
    datos_equipos: [
      {
        calendario: 0,
        id_equipo: 1,
        codigo_equipo: 'CAF-2G',
        foto_equipo_antes: image,
        fecha_foto_antes: moment,
        geolocation_foto_antes: stamp.position,
        foto_equipo_despues: null,
      },
      {
        codigo_equipo: 'MOL-A1',
        comentario_equipo_antes: 'Muelas gastadas',
        comentario_equipo_despues: 'Muelas nuevas',
        foto_equipo_despues: image,
        geolocation_foto_despues: stamp.position,
        checkListEquiposPage: [{ jsonCheckListGeneral: expect.not.stringContaining('true') }],
        refaccionesEquiposPage: [{ jsonRefaccionesAtendidas: '[]' }],
      },
    ],
    datos_cedula_general: [
      {
        tipo_cedula: 'volmiro_mantenimento',
        id_cliente: '7002',
        horario_programado: '2000-01-01 00:00:00',
        calificacion: 'N/A',
        comentario_cliente: 'N/A',
      },
    ],
  });

  // `received` parses the form's own fields, but the `json…` columns inside them are still text
  // and need a `JSON.parse` of their own.
  const [machine] = sent!.datos_equipos as { [page: string]: Record<string, string>[] }[];
  expect(machine!.checkListEquiposPage).toHaveLength(1);
  const [checked] = machine!.checkListEquiposPage!;
  const done = (titulo: string, checked: boolean) => ({ titulo, checked });
  expect(JSON.parse(checked!.jsonCheckListUnicos!)[1].radioList).toEqual([
    { labelRadio: 'Operando', checked: false },
    { labelRadio: 'Detenido', checked: true },
  ]);
  // Compared as text, so the order of the keys and the lack of spaces count.
  expect(checked!.jsonCheckListUnicos).toContain('"titulo":"Voltaje regulado","checked":true');
  expect(checked!.jsonCheckListUnicos).toContain('"textareaList":[{"valueTextarea":""}]');
  // `toEqual` allows no further entries, and the remark must have lost the spaces typed around it.
  expect(JSON.parse(checked!.jsonCheckListGeneral!)).toEqual([
    {
      titulo: 'Componentes y sistemas',
      checkList: [
        {
          ...done('Sistema hidráulico', true),
          checkList: ['Limpieza', 'Cambio de empaques', 'Prueba de presión'].map((titulo) => done(titulo, true)),
        },
        {
          ...done('Sistema eléctrico', true),
          checkList: ['Reapriete de terminales', 'Medición de consumo'].map((titulo) => done(titulo, false)),
        },
        { ...done('Carcasa', true), checkList: ['Limpieza', 'Ajuste'].map((titulo) => done(titulo, true)) },
      ],
      textareaList: [{ titulo: 'Observaciones del equipo:', valueTextarea: 'Fuga en el grupo 2' }],
    },
  ]);
  const [fitted] = machine!.refaccionesEquiposPage!;
  expect(fitted!.jsonCheckListUnicos).toContain(
    '[{"label_value":""},{"titulo":"Filtros de agua (piezas):","label_value":"2"}]',
  );
  expect(JSON.parse(fitted!.jsonRefaccionesAtendidas!)).toEqual([
    {
      id_dato: expect.any(Number),
      fecha_captura: moment,
      codigo_equipo: 'CAF-2G',
      Part_Number: 'CE-220',
      Description: 'Bomba rotativa 150 L/h',
      cantidad: 1.5,
      Observation: '',
      foto: image,
      geolocationimagenC1: stamp.position,
      fechaCapturaimagenC1: moment,
    },
  ]);
});

test('a spare part is noted down before the list of the usual ones has come', async ({ worker }) => {
  const { page, tap, type, choose, takePhoto, reads, goBack } = worker;
  // Set up before signing in, so that no request for the list can slip past the route.
  const usualOnesCome = await worker.answersLate('checkListRefaccionesGenericasEquipos.json');
  await worker.signIn('volmiro');
  await tap('Nueva Cédula');
  await type('Cliente:', 'centro sur');
  await tap('Café Andares - Centro Sur');
  await takePhoto('Fotografía de llegada:');
  await tap('Iniciar mantenimiento');
  await tap('Equipos antes del servicio');
  await choose('Equipo:', 'Cafetera de 2 grupos · CAF-2G');
  await takePhoto('Fotografía antes del servicio:');
  await tap('Agregar equipo');
  await reads(SAVED);
  await goBack();
  await tap('Refacciones');
  await page.locator('summary').click();
  await type('Número de parte:', 'CE-22');
  await type('Cantidad:', '1');
  await takePhoto('Fotografía de la refacción:');
  await tap('Agregar refacción');
  await reads(SAVED);
  // The held request is let go once the part is stored. The next step then waits for the field
  // that comes with the list.
  usualOnesCome();
  await type('Filtros de agua (piezas):', '2');
  await expect(page.locator('.lines li')).toContainText('CE-22');
});

test('an allowance is spent, corrected, sent and closed', async ({ worker }) => {
  const { page, tap, type, takePhoto, reads, goBack } = worker;
  // Stops short of the message, so that a refusal or a question can follow; `spent` is for an
  // expense that goes through.
  const spend = async (what: string, amount: string) => {
    await type('Descripción:', what);
    await type('Monto:', amount);
    await tap('Guardar gasto');
  };
  const spent = async (what: string, amount: string) => {
    await spend(what, amount);
    await reads('Su gasto fue registrado con exito');
  };
  const left = (amount: string) => expect(page.locator('.counts')).toContainText(`Restante${amount}`);
  await worker.signIn('volmiro');
  await tap('Control de gastos');
  await tap('Mis viáticos');
  const begin = (total: number) =>
    page.getByRole('button', { name: new RegExp(`Iniciar registro · \\$ ${total}`) }).click();
  // Looking into an allowance must not begin it: at the end this one still offers `Iniciar
  // registro` and has its 1200 left.
  await begin(1200);
  await goBack();
  await page.evaluate(() => {
    // Without `bind` the browser's method would lose its object and throw. Until the page is
    // reloaded positions come three seconds late, yet both expenses of the first sending must
    // carry one.
    const find = navigator.geolocation.getCurrentPosition.bind(navigator.geolocation);
    navigator.geolocation.getCurrentPosition = (...asked) => setTimeout(() => find(...asked), 3000);
  });
  await begin(500);

  await spend('Casetas', '0');
  await reads('El monto del gasto es requerido');
  await takePhoto('Fotografía (opcional):');
  await spent('Casetas', '200.10');
  // 500 − 200.10 leaves 299.9, and 100.20 less leaves 199.7, shown without a closing zero.
  await left('$299.9');
  await spent('Comida', '100.20');
  await left('$199.7');
  // The last expense is `Comida`, so its 100.20 becomes 50: 500 − 200.10 − 50 = 249.9.
  await page.getByRole('button', { name: 'Editar gasto' }).last().click();
  await type('Monto:', '50');
  await tap('Actualizar');
  await reads('Su gasto fue actualizado con exito');
  await left('$249.9');
  await spent('Propina', '20');
  await page.getByRole('button', { name: 'Eliminar gasto' }).last().click();
  await reads('El registro se elimino satisfactoriamente');
  await left('$249.9');
  // A correction that is not stored would come too late.
  await page.getByRole('button', { name: 'Editar gasto' }).last().click();
  await type('Monto:', '55');
  await goBack();
  await goBack();
  await reads('¿Deseas enviar la información?');
  // Names the expense whose 55 was typed but not stored. Going on sends the stored 50.
  await reads('Hay cambios sin guardar en: Comida');
  await reads('Sus datos han sido enviados con exitó');
  await page.getByRole('button', { name: /Continuar registro/ }).click();
  await expect(page.getByText('Enviado', { exact: true })).toHaveCount(2);

  await worker.goOffline();
  // Exactly what is left: 249.9 − 249.90 = 0, and a used-up allowance brings up the question of
  // closing it.
  await spend('Hotel', '249.90');
  await reads('¿Quieres cerrar este número de viátios y solicitar otro?');
  await reads('Ocurrió un error: No hay conexión con el servidor');
  // Whoever begins the next one is not asked to close the allowance over it.
  await type('Descripción:', 'Taxi');
  // The reload happens offline, so both the page and the draft have to come from the phone.
  await page.reload();
  await expect(page.getByLabel('Descripción:')).toHaveValue('Taxi');
  await type('Descripción:', '');
  await worker.goOnline();
  await goBack();
  // Declining just puts the closing off: the question returns when the allowance is opened again.
  await page.getByRole('dialog').getByRole('button', { name: 'No' }).click();
  await page.getByRole('button', { name: /Continuar registro/ }).click();
  // Nobody corrects an expense or closes the allowance once more while both are on their way.
  let arrive = () => {};
  // In place before the closing is confirmed. The handler hands its `resolve` to `arrive`, which
  // keeps the request waiting until the test calls it.
  await page.route('**/guardarViaticos.php', async (route) => {
    await new Promise<void>((resolve) => {
      arrive = resolve;
    });
    await route.continue();
  });
  await reads('¿Quieres cerrar este número de viátios y solicitar otro?');
  const sending = page.getByRole('dialog').filter({ hasText: 'Enviando...' });
  await sending.waitFor();
  // A browser may close a dialog on the second Escape even if the page prevented the first, so one
  // press would prove too little.
  for (const key of ['Escape', 'Escape']) await page.keyboard.press(key);
  await expect(sending).toBeVisible();
  arrive();
  await reads('Su cierre y petición han sido enviados con exitó');
  await tap('Control de gastos');
  await tap('Historial');
  await expect(page.getByRole('button', { name: /Visualizar reporte/ })).toHaveCount(2);
  await goBack();
  await tap('Mis viáticos');
  await begin(1200);
  await left('$1200');

  // Two deliveries and no more: the attempt without a network must not turn up as a third.
  const [first, closing, ...more] = await worker.received('guardarViaticos.php');
  expect(more).toEqual([]);
  // Amounts travel as text, 200.10 as '200.1'. An expense without a photo sends an empty text for
  // it but still has a position.
  expect(first).toMatchObject({
    pendientes: [
      {
        descripcion_gasto: 'Casetas',
        monto_gastado: '200.1',
        fotografia_gasto: image,
        fecha_registro: moment,
        geolocalizacion_foto: stamp.position,
      },
      { descripcion_gasto: 'Comida', monto_gastado: '50', fotografia_gasto: '', geolocalizacion_foto: stamp.position },
    ],
    opciones_solicitud: [],
  });
  // The other two expenses went with the first sending, so `Hotel` goes alone. The entry in
  // `opciones_solicitud` sets a closing apart from a plain sending.
  expect(closing).toMatchObject({
    pendientes: [{ descripcion_gasto: 'Hotel' }],
    opciones_solicitud: [{ id_viatico: expect.any(String), opcion_solicitud: 1 }],
  });
});

test('a customer reports a problem as a visit of the technicians who come for it, and registers a branch', async ({
  worker,
}) => {
  const { page, tap, type, choose, takePhoto, reads, goBack } = worker;
  await worker.signIn('volmiro-cliente');
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  // A count of zero also holds for a page not drawn yet, so the wait for the date of
  // synchronisation has to come first.
  await expect(page.getByRole('button', { name: 'Nueva Cédula' })).toHaveCount(0);
  await tap('Alta Sucursal');
  await type('Sucursal:', 'Andares');
  await type('Dirección:', 'Av. Patria 2085');
  await tap('Registrar sucursal');
  await reads('Debes llenar todos los campos');
  await type('Número de sucursal:', '14');
  await tap('Registrar sucursal');
  await reads('La sucursal fue registrada');
  // A single entry, so the attempt without a branch number never reached the server.
  expect(await worker.received('guardarSucursal.php')).toMatchObject([{ sucursal: 'Andares', numero_sucursal: '14' }]);

  await tap('Reportar problema');
  await choose('Buscar por:', 'Número de serie');
  await type('Cliente:', '8fg1537');
  await page.getByRole('button', { name: /OS2041/ }).click();
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Servicio');
  await goBack();
  // The visit is left halfway and must be found again among those to continue.
  await tap('Menú');
  await page.getByRole('button', { name: 'Continuar cédula' }).click();
  await page
    .getByRole('button', { name: /Bodega Norte/ })
    .first()
    .click();
  await expect(page.getByRole('button', { name: 'Datos generales' })).toBeVisible();
});
