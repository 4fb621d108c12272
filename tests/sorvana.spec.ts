import { expect, image, test, type worker } from './worker';

type Worker = ReturnType<typeof worker>;

const SAVED = 'Se guardaron los datos correctamente';

async function arrive({ page, signIn, tap, type, takePhoto }: Worker, kind: string) {
  await signIn('sorvana');
  await expect(page.getByText('Última sincronización de datos: 20')).toBeVisible();
  await tap('Nueva Cédula');
  await type('Cliente:', 'arcos');
  await tap('1400 · Hotel Arcos del Río');
  await takePhoto('Fotografía de llegada:');
  await tap('Ya llegué');
  await tap(kind);
}
const customer = {
  foto_inicio: image,
  id_cliente: '1400',
  nombre_cliente: 'Hotel Arcos del Río',
  nombre_contacto: 'Miriam Solano',
  correo: 'compras1400@ejemplo.mx',
};

/** Takes a photo that a stored row still lacks. */
async function photographLater({ page, tap }: Worker, phase: string) {
  const camera = page.waitForEvent('filechooser');
  await tap(phase);
  await (await camera).setFiles('tests/photo.jpg');
  await expect(page.getByRole('button', { name: phase, exact: true })).toHaveCount(0);
}

async function evaluate({ page, tap, type, rate, sign }: Worker, stars: number) {
  await tap('Evaluación y cierre');
  await page.getByRole('tab', { name: 'Cierre' }).click();
  await type('Nombre de quién recibió el servicio:', 'Miriam Solano');
  await rate(stars);
  await sign();
  await tap('Terminar servicio');
}

async function leave({ takePhoto, tap, reads }: Worker) {
  await reads('Guardado correctamente');
  await takePhoto('Fotografía de salida:');
  await tap('Terminar');
  await reads('Enviado!');
}

test('a customer visit reaches the server', async ({ page, worker }) => {
  const { tap, type, choose, pick, takePhoto, reads, goBack } = worker;
  await arrive(worker, 'Visita a cliente');

  await tap('Equipos');
  await tap('Despachador higiénico');
  await pick('Estado:', 'Mal estado');
  await choose('Motivo:', 'Mantenimiento correctivo');
  await type('Cantidad:', '2');
  await type('Ubicación:', 'Lobby');
  // The application is closed before the entry is saved.
  await goBack();
  await page.reload();
  await tap('Equipos');
  await expect(page.getByLabel('Equipo:')).toHaveValue('Despachador higiénico');
  await type('Comentarios:', 'Gotea');
  await takePhoto('Foto del antes:');
  await tap('Guardar datos');
  await reads(SAVED);
  await photographLater(worker, 'Durante');
  await goBack();
  await tap('Evaluación y cierre');
  await reads('Te hacen falta fotografías en el módulo de: EQUIPO no puedes continuar.');
  await tap('Equipos');
  await expect(page.getByLabel('Equipo:')).toHaveValue('');
  await photographLater(worker, 'Después');
  await goBack();

  await tap('Almacén');
  await pick('¿El cliente autorizo las fotografías de su almacén?:', 'No');
  await goBack();
  await tap('Pedido');
  await type('Producto:', 'suaviz');
  await tap('Suavizante para blancos, cubeta de 20 litros');
  await type('Inventario del día:', '1');
  await type('Cantidad solicitada:', '4');
  await type('Comentarios:', 'Urge');
  await tap('Guardar datos');
  await reads(SAVED);
  await type('Observaciones generales:', 'Entregar por la mañana');
  await tap('Guardar observaciones');
  await reads('Comentario General Guardado Correctamente');
  await goBack();

  await evaluate(worker, 3);
  await reads('Elige una opción para el estado de cuenta');
  await pick('Solicitar estado de cuenta', 'Sí');
  await type('Nombre de la persona:', 'Raúl Meza');
  await tap('Terminar servicio');
  await reads('Agrega una persona y correo para el estado de cuenta');
  await type('Correo de la persona:', 'raul@ejemplo.mx');
  await tap('Terminar servicio');
  await reads('Por favor, ingresa el motivo de tu calificacion');
  await type('¿Porqué coloco esa calificacion?', 'Llegaron tarde');
  await tap('Terminar servicio');
  await leave(worker);

  const [sent] = await worker.received('sorvana/guardar_visitaSorvana.php');
  expect(sent).toMatchObject({
    datosCedulaGeneral: [{ calificacion: 3, nombre_evalua: 'Miriam Solano', comentario_cliente: 'Llegaron tarde' }],
    visitaSorvana: [
      {
        ...customer,
        id_visita: null,
        estatus_cliente: 'Estatus',
        observaciones_generales: 'Entregar por la mañana',
        permite_almacen: 'No',
        estado_cuenta: 'Sí',
        persona_cuenta: 'Raúl Meza',
        correo_cuenta: 'raul@ejemplo.mx',
        firma_cliente: image,
        foto_salida: image,
      },
    ],
    equiposSQ: [
      {
        equipo: 'DH-10',
        descripcion: 'Despachador higiénico',
        cantidad: '2',
        ubicacion: 'Lobby',
        estado: 'Mal Estado',
        motivo: '3',
        comentarios: 'Gotea',
        foto: image,
        foto_durante: image,
        foto_despues: image,
      },
    ],
    pedidosSQ: [{ codigo: 'QL-02', descripcion: 'Suavizante 20 L', inventario_dia: '1', cantidad_solicitada: '4' }],
  });
});

const errands = [
  {
    kind: 'Entrega',
    evidence: 'Evidencias de la entrega',
    async result() {},
    path: 'guardar_Entregas.php',
    received: { DatosentregasSQ: [customer], entregasSQ: [{ comentarios: '2 cubetas', foto_entrega: image }] },
  },
  {
    kind: 'Cobranza',
    evidence: 'Cobranza de la factura',
    async result({ goBack, reads, pick, type }: Worker) {
      await goBack();
      await reads('Favor de indicar si se cobro la factura.');
      await pick('¿Se cobró la factura?', 'No');
      await type('Comentarios de la entrega de la factura:', 'Paga el viernes');
    },
    path: 'guardar_Cobranza.php',
    received: {
      DatoscobranzasSQ: [{ ...customer, cobro: 2, porque_cobro: 'Paga el viernes', firma_cliente: image }],
      cobranzasSQ: [{ comentarios: '2 cubetas', foto_entrega: image }],
    },
  },
];
for (const { kind, evidence, result, path, received } of errands) {
  test(`${kind}: whoever receives it signs`, async ({ worker }) => {
    const { tap, type, takePhoto, reads, goBack } = worker;
    await arrive(worker, kind);
    await tap(evidence);
    await result(worker);
    await type('Comentarios:', '2 cubetas');
    await tap('Guardar datos');
    await reads('Debes de tomar una fotografía e ingresar un comentario');
    await takePhoto('Fotografía:');
    await tap('Guardar datos');
    await reads(SAVED);
    await goBack();
    await tap('Cierre');
    await type('Nombre y firma de quien recibe:', 'Almacén');
    await tap('Terminar servicio');
    await reads('Todos los campos son obligatorios para poder terminar');
    await worker.sign();
    await tap('Terminar servicio');
    await reads('Enviado!');
    const [sent] = await worker.received(path);
    expect(sent).toMatchObject({
      datosCedulaGeneral: [{ nombre_evalua: 'Almacén', geolocalizacion_salida: '19.43,-99.13' }],
      ...received,
      pedidosSQ: [],
    });
  });
}
