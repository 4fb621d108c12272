import { expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

const SAVED = 'Se guardaron los datos correctamente';

/** Signs in, waits until the lists have arrived, and starts a visit to a customer. */
async function arrive({ page, signIn, tap, type, takePhoto }: Worker, kind: string) {
  await signIn('ovk');
  await expect(page.getByText('Última sincronización de datos: 20')).toBeVisible();
  await tap('Nueva Cédula');
  await type('Cliente:', 'jaca');
  await tap('Hoteles Jacaranda SA de CV');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap(kind);
}

test('a sales visit brings its project forward', async ({ worker }) => {
  const { tap, type, choose, pick, reads, goBack } = worker;
  await arrive(worker, 'Visita de venta');
  await tap('Actividad comercial');
  await reads('Favor de primero llenar los datos generales');

  await tap('Datos generales');
  await tap('Nuevo proyecto');
  await type('Nombre del proyecto:', 'Lavandería central');
  await choose('Segmento:', 'Hotelería');
  await pick('Soluciones:', 'Lavandería');
  await pick('Soluciones:', 'Pisos');
  await tap('Guardar proyecto');
  await reads(SAVED);
  await goBack();
  await tap('Guardar');
  await reads('Favor de seleccionar un proyecto');
  await choose('Proyecto:', 'Lavandería central');
  await type('Persona que te atiende:', 'Elena Duarte');
  await type('Puesto:', 'Ama de llaves');
  await type('Teléfono:', '5552003110');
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
  await tap('Guardar');
  await reads('Todos los campos son obligatorios');
  await type('Hora de fin:', '10:40');
  await tap('Guardar');
  await reads(SAVED);
  await goBack();

  await tap('Cierre');
  await expect(worker.page.getByLabel('Nombre de quién recibió la visita:')).toHaveValue('Elena Duarte');
  await type('Correo de apoyo:', 'jefe@ovk.mx');
  await tap('Terminar cierre');
  await reads('Guardado correctamente');
  await tap('Terminar');
  await reads('Enviado!');

  const [arrival] = await worker.received('guardardatosVenta.php');
  expect(arrival).toMatchObject({ datos_v: [{ id_cliente: '4101', nombre_cliente: 'Hoteles Jacaranda SA de CV' }] });
  const contact = { nombre_cliente: 'Elena Duarte', telefono: '5552003110', correo: 'elena@jacaranda.mx' };
  const [sent] = await worker.received('ovk/guardar_VentasOVK_ConV.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ id_cliente: '4101', nombre_evalua: 'Elena Duarte', geolocalizacion_salida: '19.43,-99.13' }],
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
  expect(work).toMatchObject({ ventas_quenmors: [{ id_proyecto: 0 }] });

  await tap('Nueva Cédula');
  await type('Cliente:', 'proyecto');
  await tap('PROYECTO SALES');
  await tap('Ya llegué');
  await tap('Apoyo a un compañero');
  await type('Proyecto:', 'Comedor Sur');
  await type('Compañero:', 'Iván Solís');
  await tap('Terminar');
  await reads('Todos los campos son obligatorios');
  await type('Comentarios:', 'Negociación de precio');
  await tap('Terminar');
  await reads('El proyecto se guardo correctamente');
  await reads('Enviado!');
  const [support] = await worker.received('guardarDatosVentasOVK.php');
  expect(support).toMatchObject({
    datosCedulaGeneral: [{ tipo_cedula: 'VentasOVK_Acompa', fecha_salida: expect.stringMatching(/^\d+-\d+-\d+$/) }],
    apoyo: [{ Valor: 0, proyecto: 'Comedor Sur', companero: 'Iván Solís', comentario: 'Negociación de precio' }],
  });
});
