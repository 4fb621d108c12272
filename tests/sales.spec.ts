/*
 * Sellers' visits are played through in the browser, from signing in to sending, and then compared
 * with what the server received. The steps build on each other: a customer and an arrival open the
 * visit, general data tie it to a project, and the activity and the closing follow. The helpers
 * above the tests hold the steps that visits share.
 */
import { expect, image, test, type worker } from './worker';

const SAVED = 'Se guardaron los datos correctamente';

async function choosesCustomer(
  { page, signIn, tap, type }: ReturnType<typeof worker>,
  company: string,
  number: string,
  name: string,
) {
  await signIn(company);
  // Waits until the day's lists are reported as synchronised before a customer is looked up. The
  // test in which a list fails signs in without this helper.
  await expect(page.getByText('Última sincronización de datos: hoy')).toBeVisible();
  await tap('Nueva Cédula');
  await type('Cliente:', number);
  await tap(`${name} · ${number}`);
}

/** Who receives the seller, at the end of the general data. */
async function isAttended({ type, tap, reads }: ReturnType<typeof worker>) {
  await type('Persona que te atiende:', 'Bruno Lira');
  await type('Puesto:', 'Chef');
  await type('Teléfono:', '5552003113');
  await type('Correo:', 'bruno@sierra.mx');
  await tap('Guardar');
  await reads(SAVED);
}

// The parts stay in this order because each relies on what the one before has saved. The same
// visit changes its project twice, and what is sent at the end must follow the last choice.
test('a seller photographs a visit but not a call', async ({ worker }) => {
  const { page, tap, type, choose, pick, reads, takePhoto, goBack, leave } = worker;
  await choosesCustomer(worker, 'sales_pelmo', '4104', 'Alimentos Sierra Alta SAPI');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap('Visita de venta');

  await tap('Datos generales');
  await tap('Nuevo proyecto');
  await type('Nombre del proyecto:', 'Comedor');
  await choose('Segmento:', 'Industria');
  await tap('Guardar proyecto');
  await reads(SAVED);
  await goBack();
  await choose('Proyecto:', 'Comedor');
  // The segment was given with the project, and choosing the project brings it back.
  await expect(page.locator('#segmento')).toHaveText('Industria');
  await isAttended(worker);
  await tap('Otros contactos');
  await type('Nombre:', 'Raúl Meza');
  await type('Puesto:', 'Compras');
  await type('Teléfono:', '5552003111');
  await type('Correo:', 'raul@sierra.mx');
  await tap('Guardar contacto');
  await reads(SAVED);
  await goBack();
  // The general data were saved with this project, so deleting it is refused while the visit is
  // unsent.
  await tap('Nuevo proyecto');
  await tap('Eliminar');
  await reads('La visita a Alimentos Sierra Alta SAPI es sobre este proyecto y aún no se ha enviado.');
  await goBack();
  await goBack();

  await tap('Actividad comercial');
  await pick('Tipo de visita:', 'Visita presencial');
  await choose('Nivel del proyecto:', 'Nivel 3 - En presentación y/o LIP');
  await choose('Actividad comercial:', 'Presentación');
  await type('Pendientes del vendedor:', 'Enviar propuesta');
  await tap('Guardar');
  await reads('La foto es requerida');
  await pick('Tipo de visita:', 'Llamada telefónica');
  // A call needs no photo, so the mark on the missing one has to go as soon as the type changes,
  // before the next attempt to save.
  await expect(page.locator('[data-missing]')).toHaveCount(0);
  await tap('Guardar');
  await reads(SAVED);
  await goBack();

  // A slip on the list of projects, and one more in the name of a new one.
  await tap('Datos generales');
  await tap('Nuevo proyecto');
  await type('Nombre del proyecto:', 'Comdeor');
  await tap('Guardar proyecto');
  await reads(SAVED);
  await goBack();
  await choose('Proyecto:', 'Comdeor');
  await tap('Nuevo proyecto');
  await tap('Eliminar');
  // Nothing is tapped between the question and the notice of success: reading the question also
  // answers it.
  await reads('¿Deseas eliminar este proyecto?');
  await reads('El registro se elimino satisfactoriamente');
  await goBack();
  // The deleted project was the chosen one. The form is left without any and cannot be saved until
  // another is picked.
  await tap('Guardar');
  await reads('Favor de seleccionar un proyecto');
  await choose('Proyecto:', 'Comedor');
  await type('Teléfono:', '5552003114');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await tap('Actividad comercial');
  await expect(page.getByLabel('Nivel del proyecto:')).toHaveValue('3');
  await goBack();

  // The visit was about another project after all: how far it has come is said already.
  await tap('Datos generales');
  await tap('Nuevo proyecto');
  await type('Nombre del proyecto:', 'Comedor');
  await tap('Guardar proyecto');
  await reads(SAVED);
  await goBack();
  // Two projects now share a name. The list tells them apart by who attends: the older one shows
  // Bruno Lira, the new one has nobody yet.
  await choose('Proyecto:', 'Comedor · hoy');
  await type('Persona que te atiende:', 'Ana Gil');
  await type('Puesto:', 'Gerente');
  // Looking at the other project and coming back must not cost the person just typed; the report
  // below expects Ana Gil.
  await choose('Proyecto:', 'Comedor · Bruno Lira · hoy');
  await choose('Proyecto:', 'Comedor · hoy');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();
  await tap('Actividad comercial');
  await expect(page.getByLabel('Nivel del proyecto:')).toHaveValue('3');
  await goBack();

  await tap('Cierre');
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  await tap('Terminar');
  await reads('La fotografia es obligatoria');
  // No step here takes the photo of departure, yet it is expected below: leaving supplies it.
  await leave();

  // Comedor was project 1, the deleted Comdeor 2 and the second Comedor 3. The number of a deleted
  // project is not given out again.
  const other = { id_proyecto: 3 };
  const [sent] = await worker.received('sales_pelmo/guardar_VentasOVK_ConV.php');
  // The contact was saved while the visit was about project 1, but must be sent under 3. The photo
  // of the visit is empty because it ended up as a call.
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ nombre_cliente: 'Alimentos Sierra Alta SAPI', nombre_evalua: 'Ana Gil' }],
    ventas_quenmors_QY: [
      {
        foto_inicio: image,
        foto_salida: image,
        foto_visita: '',
        nivel: '3',
        tipo_visita: 'Llamada telefonica',
        ...other,
      },
    ],
    datos_contacto_QY: [{ nombre_cliente: 'Raúl Meza', ...other }],
  });
  // The level belongs to the project the visit ended on, so the first one is at 0. The list must
  // have exactly these two entries, which also shows that the deleted project is not sent.
  const projects = [{ nivel: '0' }, { ...other, nivel: '3' }];
  await expect.poll(() => worker.received('Sales_pelmo-Gestion.php')).toMatchObject([{ datos: projects }]);
});

test.describe('while the list of activities does not arrive', () => {
  test.use({ complaints: ['ERR_FAILED'] });

  test('a seller says how far the visit came', async ({ worker }) => {
    const { page, tap, type, choose, pick, reads, goBack } = worker;
    // Set up before signing in, so that no request for the list can slip past it.
    await page.route('**/Gestion-SE-QW.json', (route) => route.abort());
    await worker.signIn('sales_vantu');
    await tap('Nueva Cédula');
    await type('Cliente:', '9999');
    await tap('PROYECTO SALES · 9999');
    await tap('Ya llegué');
    await tap('Visita de venta');
    await tap('Datos generales');
    await tap('Nuevo proyecto');
    await type('Nombre del proyecto:', 'Comedor');
    await tap('Guardar proyecto');
    await reads(SAVED);
    await goBack();
    await choose('Proyecto:', 'Comedor');
    await isAttended(worker);
    await goBack();
    await tap('Actividad comercial');
    await pick('Tipo de visita:', 'Llamada telefónica');
    // Level and activity are not chosen here, since their list is missing. Saving still insists on
    // the seller's pending matters, and once these are filled in it goes through.
    await tap('Guardar');
    await reads('Todos los campos son requeridos para continuar');
    await type('Pendientes del vendedor:', 'Enviar propuesta');
    await tap('Guardar');
    await reads(SAVED);
  });
});

test('one address takes arrivals and the support to a companion', async ({ worker }) => {
  const { tap, type, reads } = worker;
  await choosesCustomer(worker, 'sales_vantu', '9999', 'PROYECTO SALES');
  await tap('Ya llegué');
  await tap('Apoyo a un compañero');
  await tap('Apoyo');
  await type('Proyecto:', 'Comedor Sur');
  await type('Compañero:', 'Iván Solís');
  await type('Comentarios:', 'Negociación de precio');
  await tap('Terminar');
  await reads('Enviado!');
  // Both messages reach the same script, the arrival first and the support second, so the order of
  // this list matters.
  expect(await worker.received('guardarDatosVentasSales_vantu_D.php')).toMatchObject([
    { datos_v: [{ nombre_cliente: 'PROYECTO SALES' }] },
    {
      datosCedulaGeneral: [{ tipo_cedula: 'VentasOVK_Acompa', geolocalizacion_salida: null }],
      apoyo: [{ companero: 'Iván Solís' }],
    },
  ]);
});
